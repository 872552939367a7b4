#pragma once

#include "engine/base/event.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "engine/ui/image.h"
#include "interface/gives_way.h"

#include <functional>
#include <string>

class Text;

// The part of the banner that cuts it short.
class GameTaskSkipButton final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(GameTaskSkipButton, (Component), (SetInput), (), ())

public:
    Event<> OnSkip;
    void SetInput(bool state);
    void OnPointerDown(const PointerEvent&) override { OnSkip(); }
};

// What the player is to do in the story just now. A banner slides in to tell it, stays a while, for as long as
// the pointer rests on it, and goes.
class GameTaskController final : public Component, public IPointerEnter, public IPointerExit, public IHitFilter {
    BOOST_DESCRIBE_CLASS(GameTaskController, (Component), (OnButtonClick, Skip), (), (_button, _title, _text))

public:
    static inline Event<bool&> IsHeldBack;  // whoever covers the place says so: a new task waits
    Event<> OnTaskHidden;                   // the banner has gone, or had nothing new to tell
    Event<> OnOthersGoOn;                   // it waits itself, or the player has pressed something meanwhile

    void Init();
    void Load();
    // What somebody waits for is held back by nothing that goes on only once they do.
    void ShowNewTask(const std::string& taskId, std::function<void()> onComplete, bool isWaitedFor);
    void OnButtonClick();  // shows the task again
    void Skip() { _mustSkip = true; }
    bool IsSeen() const { return _isCoroutineRunning && Object().LocalPosition().x != _hideDestinationX; }

    static std::string GetCurrentTaskString();  // empty if there is none

    void OnPointerEnter(const PointerEvent&) override { _isPause = true; }
    void OnPointerExit(const PointerEvent&) override { _isPause = false; }
    bool TakesHit(Vec2 place) const override { return !IsMeantForWhatLiesBelow(place); }

protected:
    void OnUpdate() override;
    void OnDisabled() override;

private:
    void Run(const std::function<void()>& onComplete);
    bool IsWaitedForHere() const;
    bool IsOutOfPlace() const;
    bool IsAnythingElseGoingOn() const;
    bool IsOldNews() const;
    Routine ShowBanner();
    Routine Slide(float toX);
    float ShowDestinationX() const;
    void SetTexts(const std::string& titleKey, const std::string& taskId);

    Ref<GameTaskSkipButton> _button;
    Ref<Text> _title, _text;
    std::function<void()> _onComplete;
    Ref<ZoneControllerBase> _closeUp;  // in which it came
    std::string _place;                // likewise
    double _begunAt = 0;
    bool _isPause = false;  // the pointer is over it
    bool _isCoroutineRunning = false;
    bool _isAskedFor = false;  // by the player, whom nothing keeps waiting
    bool _isWaitedFor = false;
    float _hideDestinationX = 0;
    bool _mustSkip = false;
};
