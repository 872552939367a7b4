#pragma once

#include "engine/animation/pictured.h"
#include "engine/base/list.h"
#include "engine/ui/canvas_group.h"
#include "kits/ordered_stage.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

struct Sprite;

namespace MG::Mansionowner {

// A part of the picture.
class MmgMansionownerObject final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgMansionownerObject, (PointerEventsHandler), (), (), ())

public:
    Tween Show(int value, float seconds) { return Tween::Fade(Group(), static_cast<float>(value), seconds); }
    void SetRaycast(bool isOpen) { Group().SetBlocksRaycasts(isOpen); }

private:
    CanvasGroup& Group() const { return CanvasGroup::Of(Object()); }
};

struct MmgMansionownerState : IMgStageState {
    List<int> PicturePartsState;  // 1: it is seen
    int CurrentColor = 0;
};
BOOST_DESCRIBE_STRUCT(MmgMansionownerState, (), (PicturePartsState, CurrentColor))

// Each part of a picture comes, or goes, by a press with the right colour. What a press brings about are steps. They
// place the animated object by SetAnimationCoords, and show the part by ShowColoredPartAlphaAndResetAnimation.
class MmgMansionownerStage final : public OrderedStage<MmgMansionownerState> {
    BOOST_DESCRIBE_CLASS(MmgMansionownerStage, (OrderedStage<MmgMansionownerState>),
                         (ChangeThreadColor, SetAnimationCoords, ShowColoredPartAlphaAndResetAnimation), (),
                         (_pictureParts, _winColorIndexes, _colors, _thread, _threadSprites, _wrongColorSteps,
                          _correctColorSteps, _animationObject, _isReversedMechanics))

public:
    static constexpr float TWEEN_DURATION = 0.5f;
    using State = MmgMansionownerState;

    void Init() override;
    State GetDefaultState() override { return WithAll(StartValue(), 0); }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;

    void ChangeThreadColor(int index);

    // For the steps.
    void SetAnimationCoords(bool setZero);  // back, or onto the part that was pressed
    void ShowColoredPartAlphaAndResetAnimation();

protected:
    State GetSolvedState() const override { return WithAll(DoneValue(), _state.CurrentColor); }
    std::optional<Routine> JourneyTo(const State& state) override { return FadeTo(state); }
    bool IsNext(const Component& part) const override;
    Routine DoNext(const Component& part) override;
    Routine Miss(const Component& part) override;

private:
    int StartValue() const { return _isReversedMechanics ? 1 : 0; }
    int DoneValue() const { return 1 - StartValue(); }
    State WithAll(int value, int color) const { return {{}, std::vector<int>(_pictureParts.size(), value), color}; }
    int NumberOf(const Component& part) const;
    void ShowColor();
    Routine FadeTo(State state);

    List<Ref<MmgMansionownerObject>> _pictureParts;
    List<int> _winColorIndexes;      // of each part
    List<Ref<SceneObject>> _colors;  // buttons, each with a PointerEnterHandler
    Ref<Pictured> _thread;
    List<Asset<Sprite>> _threadSprites;  // of each colour
    StepList _wrongColorSteps, _correctColorSteps;
    Ref<SceneObject> _animationObject;
    bool _isReversedMechanics = false;  // the parts are there at first, and go

    int _currentPicturePart = 0;
    bool _isShown = false;  // the part is; what the steps still do is only for the eye
    List<Subscription> _presses;
};

}  // namespace MG::Mansionowner
