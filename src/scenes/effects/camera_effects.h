#pragma once

#include "engine/drawing/camera.h"

#include <boost/describe/class.hpp>

// Keeps its object's size and place on the screen while the camera zooms and moves.
class OrthographicSizeScaler final : public Component {
    BOOST_DESCRIBE_CLASS(OrthographicSizeScaler, (Component), (Init), (), (_scaleFactor, _scaleSize, _scalePosition))

public:
    void Init();  // what it looks like from here on is kept

protected:
    void OnCreated() override;
    void OnLateUpdate() override;

private:
    float _scaleFactor = 1;
    bool _scaleSize = true, _scalePosition = true;

    Ref<Camera> _mainCamera;
    Vec3 _initialOffset;
    float _initialOrthographicSize = 1;
    bool _wasInited = false;
};

// Another rule for what lies behind what, for as long as it is enabled.
class OverrideTransparencySortOrder final : public Component {
    BOOST_DESCRIBE_CLASS(OverrideTransparencySortOrder, (Component), (), (), (_sortMode, _sortAxis))

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    TransparencySort _sortMode = TransparencySort::Default, _savedMode = TransparencySort::Default;
    Vec3 _sortAxis{0, 0, 1}, _savedAxis;
    Ref<Camera> _savedCamera;
};
