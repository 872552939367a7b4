#pragma once

#include "engine/base/event.h"
#include "engine/drawing/camera.h"

#include <boost/describe/class.hpp>

struct CameraControllerSettings {
    int MaxRayIntersections = 0;  // how many things one touch may reach; 0: all
    float ZPosition = -100;
};
BOOST_DESCRIBE_STRUCT(CameraControllerSettings, (), (MaxRayIntersections, ZPosition))

// How many pictures are drawn in a second: no more than this or, below 1, as many as the screen shows.
struct TargetFrameRateSetter {
    int targetFrameRate = -1;

    int Get() const;
};
BOOST_DESCRIBE_STRUCT(TargetFrameRateSetter, (), (targetFrameRate))

// The one camera through which the whole game is seen. It outlives every scene.
class CameraController final : public Component {
    BOOST_DESCRIBE_CLASS(CameraController, (Component), (), (), (_camera, _targetFrameRateSetter))

public:
    static constexpr float DEFAULT_SIZE = 384;
    static inline Ref<CameraController> Instance;
    static inline Event<> OnInitialized;
    static bool IsInitialized() { return bool(Instance); }

    void Init();  // the first one to be initialized counts
    Camera* GetCamera() const;

    void SetSettings(const CameraControllerSettings& settings);
    void SetTempSettings(const CameraControllerSettings& settings) { SetSettings(settings); }
    void ResetSettings() { SetSettings(_defaults); }

    void ShowWhole();                             // whatever it has come near to
    void SetScreenResolution(bool isWidescreen);  // what doesn't fit into the design is framed

private:
    void OnSceneLoadBegun(const std::string&);

    Ref<Camera> _camera;  // the one on the same object if it isn't set
    TargetFrameRateSetter _targetFrameRateSetter;
    CameraControllerSettings _defaults;
};

// Other camera settings for as long as it is enabled.
class CameraSettingsTempSetter final : public Component {
    BOOST_DESCRIBE_CLASS(CameraSettingsTempSetter, (Component), (), (), (_settings))

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    CameraControllerSettings _settings;
};
