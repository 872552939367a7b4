#pragma once

#include "engine/base/list.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/stages/stage_shell.h"
#include "kits/strand.h"
#include "minigames/framework/manager_with_stage.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

class MgDeductionCircle final : public PointerEventsHandler, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgDeductionCircle, (PointerEventsHandler), (), (), ())

public:
    Event<MgDeductionCircle&> OnPress;

    void OnPointerDown(const PointerEvent&) override { OnPress(*this); }
};

class MgDeductionArrow final : public Strand {
    BOOST_DESCRIBE_CLASS(MgDeductionArrow, (Strand), (), (), (_sizeDeltaY))

public:
    static constexpr float TWEEN_TIME = 0.3f;

    Tween ChangeAlpha(float alpha, float seconds = TWEEN_TIME);
    void Stretch(Vec2 from, Vec2 to) override;

private:
    float _sizeDeltaY = 50;  // how thick it is
};

struct MgDeductionState : IMgStageState {
    int CurrentIndex = 0;  // how many arrows stand, and the circle where the next one begins
};
BOOST_DESCRIBE_STRUCT(MgDeductionState, (), (CurrentIndex))

// Circles are linked by arrows, each to the one that follows from it. One press begins an arrow, which then
// runs to the pointer, another one ends it; it stays if it is the next of the chain, which goes on from there.
class MgDeductionStage : public StageShell<MgDeductionState> {
    BOOST_DESCRIBE_CLASS(MgDeductionStage, (StageShell<MgDeductionState>),
                         (OnCircleClick, OnArrowEnterCircle, OnArrowExitCircle), (),
                         (_circles, _arrows, _onCircleClickSound, _onArrowRemoveSound, _onTooEarlySteps))

public:
    using State = MgDeductionState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.CurrentIndex == Count(); }
    Routine Skip(bool isChained) override;

    void Click(int circle) {
        if (_clicks.IsNew(_circles[circle].Get())) Press(circle);
    }
    void PointAt(int circle);  // -1: at none

    // For what else in a scene may do so.
    void OnCircleClick(MgDeductionCircle& circle) { Click(IndexOf(_circles, &circle)); }
    void OnArrowEnterCircle(MgDeductionCircle& circle) { PointAt(IndexOf(_circles, &circle)); }
    void OnArrowExitCircle() { PointAt(-1); }

protected:
    std::optional<Routine> JourneyTo(const State& state) override;
    void OnUpdate() override;

    int Count() const { return static_cast<int>(_arrows.size()); }
    void BeginAt(int circle);  // -1: no arrow is drawn
    Tween Draw(int arrow, float seconds = MgDeductionArrow::TWEEN_TIME);

    List<Ref<MgDeductionCircle>> _circles;  // in their order
    List<Ref<MgDeductionArrow>> _arrows;    // each from its circle to the next one
    Asset<AudioClip> _onArrowRemoveSound;

private:
    void Press(int circle);
    int End() const;  // of the chain, once it has begun; -1: it hasn't, or is whole
    void Lay(int arrow);
    void Stretch(int arrow, int from, int to);  // between two circles
    Routine Remove(int first, int last);
    void Lead();
    void Drop();

    Asset<AudioClip> _onCircleClickSound;
    StepList _onTooEarlySteps;  // an arrow from where the chain hasn't come yet

    int _from = -1;         // where the arrow that is drawn begins
    int _over = -1;         // the circle under the pointer
    bool _isLed = false;    // an arrow by the pointer, once the player has pressed a circle
    bool _isDrawn = false;  // with the button held since it was over the one where it begins
    Clicks _clicks;
    List<Subscription> _hears;
};

class MgDeduction1;

// The same by chalk, which takes its time: a skip draws slowly.
class MgDeduction1Stage final : public MgDeductionStage {
    BOOST_DESCRIBE_CLASS(MgDeduction1Stage, (MgDeductionStage), (), (), ())

public:
    void Init() override;
    Routine Skip(bool isChained) override;
};

// Any objects can be linked. They hear of the pointer by themselves, or by what the scene binds to it.
class MgDeduction1 final : public ManagerWithStage<MgDeduction1Stage> {
    BOOST_DESCRIBE_CLASS(MgDeduction1, (ManagerWithStage<MgDeduction1Stage>),
                         (ClickCircle, ArrowEnterCircle, ArrowExitCircle), (), (_circles, _arrows, _removeArrowAudio))

public:
    MgDeduction1() { _needBlockMapLocations = true; }

    void ClickCircle(SceneObject& circle) { _stage->Click(IndexOf(_circles, &circle)); }
    void ArrowEnterCircle(SceneObject& circle) { _stage->PointAt(IndexOf(_circles, &circle)); }
    void ArrowExitCircle() { _stage->PointAt(-1); }

    const List<Ref<SceneObject>>& Circles() const { return _circles; }
    const List<Ref<SceneObject>>& Arrows() const { return _arrows; }
    const Asset<AudioClip>& RemoveArrowAudio() const { return _removeArrowAudio; }

private:
    List<Ref<SceneObject>> _circles;  // in their order
    List<Ref<SceneObject>> _arrows;   // each from its circle to the next one
    Asset<AudioClip> _removeArrowAudio;
};
