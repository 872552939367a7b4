#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "interface/tutorial_target.h"
#include "interface/ui_controller.h"

class CanvasGroup;
class UiRect;

// Lies over what a tutorial points at: a press there ends the tutorial and reaches the thing itself.
class MaskClickHandler final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MaskClickHandler, (Component), (), (), (_doNotCalculatePosition, _coversTarget))

public:
    void Init(SceneObject* pointTo, std::function<void()> acceptAction);
    void OnPointerDown(const PointerEvent& event) override;
    const SceneObject* Follow();  // lies over the thing again, wherever that is now
    bool HasLostTarget() const;

private:
    bool _doNotCalculatePosition = false;
    bool _coversTarget = false;  // is a little larger than that; else as large as it was authored
    Ref<SceneObject> _pointTo;
    std::function<void()> _acceptAction;
};

// Points from the tutorial's text at a target, from just outside its mask.
class TutorialArrowController final : public Component {
    BOOST_DESCRIBE_CLASS(TutorialArrowController, (Component), (), (), (_doNotCalculatePosition))

public:
    void Init(const UiRect& mask, const Vec3& targetPosition, const Vec3& backPosition);
    void CalculatePosition(Vec2 back, Vec2 target);
    bool IsIntersect(Vec2 point) const;  // with the mask

protected:
    void OnCreated() override { StartRoutine(ArrowAnimation()); }

private:
    Routine ArrowAnimation();

    bool _doNotCalculatePosition = false;
    Vec3 _backPosition, _targetPosition;
    float _offsetX = 0, _offsetY = 0;  // half the mask
};

// A window that explains something and points at it.
class TutorialController final : public UIController, public IPointerDown, public IHitFilter {
    BOOST_DESCRIBE_CLASS(TutorialController, (UIController), (Accept, Skip, Special, SetTutorialDone), (),
                         (IsSpecial, IgnorePause, CanWait, _targets, _back))

public:
    bool IsSpecial = false;    // comes even if the player wants the special ones only
    bool IgnorePause = false;  // comes at once and in a pause, too
    bool CanWait = false;      // for its next occasion, if there has been another one only just now

    Event<const std::string&> OnDone;
    bool IsDone() const { return _isDone; }
    const List<Ref<MaskClickHandler>>& Masks() const { return _masks; }
    const List<Ref<TutorialArrowController>>& Arrows() const { return _arrows; }

    using UIController::Show;
    void Accept();
    void Skip();     // and all others
    void Special();  // and all others but the special ones
    void SetTutorialDone();
    void OnPointerDown(const PointerEvent&) override { Accept(); }
    bool TakesHit(Vec2) const override;

protected:
    void OnCreated() override;
    void OnDisabled() override { HoldTime(false); }
    Routine Show(bool state, std::function<void()> onComplete) override;

private:
    void PrepareTargets();
    void PointAt(SceneObject& target);
    void OnUpdate() override;
    void FollowTargets();  // they may still be sliding in
    bool CanBeShown() const;
    bool IsAnythingToTell() const;
    void HoldTime(bool isHeld);  // no game goes on while its player reads

    List<TutorialTarget> _targets;
    Ref<SceneObject> _back;  // arrows point away from here

    List<Ref<SceneObject>> _objectToShow;
    List<Ref<MaskClickHandler>> _masks;
    List<Ref<TutorialArrowController>> _arrows;
    std::function<void()> _onComplete;
    bool _isFading = false, _isComing = false, _isDone = false, _holdsTime = false;
};
