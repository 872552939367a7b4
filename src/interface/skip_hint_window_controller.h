#pragma once

#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

class CanvasGroup;

// Says why a hint or a skip can't be had just now, until the next press.
class SkipHintWindowController final : public Component {
    BOOST_DESCRIBE_CLASS(SkipHintWindowController, (Component), (), (), (_textObjects))

public:
    static constexpr float TWEEN_DURATION = 0.3f;

    void Init();
    void SetText(const std::string& textType);  // the name of one of the texts
    void Show();
    void Hide();
    bool IsShown() const { return _isShown; }
    void SetShown(bool isShown) { _isShown = isShown; }

protected:
    void OnUpdate() override;

private:
    List<Ref<SceneObject>> _textObjects;

    Ref<CanvasGroup> _canvasGroup;
    Tween _fade;
    bool _isShown = false;
};
