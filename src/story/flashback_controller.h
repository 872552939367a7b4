#pragma once

#include "engine/animation/tween.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

class Button;
class Canvas;

// Somebody remembers: a few short films, one after another. The last picture of each drifts until the player presses
// on. It begins when its object is switched on, and only once.
class FlashbackController final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(FlashbackController, (Component), (), (),
                         (_winObject, _back, _videoKeys, _skipButton, _saveKey, _speedOfShake))

public:
    void OnPointerClick(const PointerEvent&) override;
    void OnSkipClick();
    static void SkipCurrentFlashback();
    static bool IsAnyShown() { return bool(_currentFlashback); }

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    std::string SeenKey() const;
    void LiftSkipButton();
    void LowerSkipButton();
    void ShowVideo(std::size_t index);
    void FinishVideo();
    Routine Drift();
    void StopDrift();
    void End();
    void Leave();

    Ref<SceneObject> _winObject;  // switched on at the end
    Ref<SceneObject> _back;       // switched off
    List<std::string> _videoKeys;
    Ref<Button> _skipButton;
    float _speedOfShake = 10;  // scenes may say it; each drift takes its time all the same
    std::string _saveKey;

    static inline Ref<FlashbackController> _currentFlashback;
    bool _isPlaying = false;
    std::size_t _next = 0;  // of the films
    Subscription _skip, _press;
    RoutineHandle _drift;
    Tween _tweens[2];
    Ref<Canvas> _lift;  // of the skip button, if its own canvas lies below the films
};
