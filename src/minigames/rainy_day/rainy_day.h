#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class Fillable;

struct MgNegotiationState : IMgStageState {
    List<int> ScalesState;
    List<bool> ButtonsState;  // still to be pressed
    int PlatformState = 0;    // how many steps the row was pushed along
};
BOOST_DESCRIBE_STRUCT(MgNegotiationState, (), (ScalesState, ButtonsState, PlatformState))

struct MgNegotiationButton {
    Ref<PointerEventsHandler> Input;
    List<int> Relations;  // what it adds to each scale
};
BOOST_DESCRIBE_STRUCT(MgNegotiationButton, (), (Input, Relations))

// Buttons hang in a row that can be pushed along, since only some of them are in view. Each has to be pressed once
// and changes the scales. Some of these must not run over.
class MgNegotiationStage final : public StageShell<MgNegotiationState> {
    BOOST_DESCRIBE_CLASS(MgNegotiationStage, (StageShell<MgNegotiationState>), (), (),
                         (_buttons, _scales, _platform, _leftArrow, _rightArrow, _scalesFillAmounts, _overflowingScales,
                          _maxScalesValue, _distanceBetweenButtons, _visibleButtons, _staysInPlace, _animationDuration,
                          _failSparcles, _beginState, _clickSound, _clickArrowSound))

public:
    using State = MgNegotiationState;
    using Button = MgNegotiationButton;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _currentButtonsCount < 1 && !CheckFail(); }
    Routine Skip(bool isChained) override;

protected:
    void OnDisabled() override;

private:
    bool IsOverScales(Vec2 place) const;
    void OnButtonClick(int buttonId);
    void OnArrowClick(int direction);
    Routine PressButton(int buttonId);
    Routine PushPlatform(int direction);
    Routine AnimScalesAndButtons(int buttonId);
    void CloseUp(int gone);
    float PlaceInRow(const SceneObject& button, int number) const;
    void UpdateArrowsInput();
    float FillFor(int value) const;
    void ShowScales();
    bool IsOverflowing(std::size_t scale) const;
    bool CheckFail() const;
    void FailAnim();
    Routine Animate(float animationLength);

    List<Button> _buttons;
    List<Ref<Fillable>> _scales;
    Ref<SceneObject> _platform;                         // needless where all buttons are in view
    Ref<PointerEventsHandler> _leftArrow, _rightArrow;  // likewise
    List<float> _scalesFillAmounts;                     // for each value
    List<int> _overflowingScales;                       // that must not run over
    int _maxScalesValue = 0;
    float _distanceBetweenButtons = 0;
    int _visibleButtons = 0;
    bool _staysInPlace = false;  // the row doesn't close up
    float _animationDuration = 0;
    Ref<SceneObject> _failSparcles;  // may be missing
    List<int> _beginState;
    Asset<AudioClip> _clickSound, _clickArrowSound;

    List<Subscription> _presses;
    int _currentButtonsCount = 0;
    Vec3 _defaultPlatformPosition, _firstPlace;
};
