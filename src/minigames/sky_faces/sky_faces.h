#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"

class Slider;
class UiRect;

struct MissingPerson {
    Ref<SceneObject> ItemGameObject;      // on the layer
    Ref<SceneObject> TargetPlace;         // where it must come to
    Ref<SceneObject> CompleteGameObject;  // shown there instead once it is found
};
BOOST_DESCRIBE_STRUCT(MissingPerson, (), (ItemGameObject, TargetPlace, CompleteGameObject))

struct MmgMissingpeopleState : IMgStageState {
    List<bool> MissingpeopleState;
};
BOOST_DESCRIBE_STRUCT(MmgMissingpeopleState, (), (MissingpeopleState))

// People are on a layer behind their places. Two sliders move it, or the hand that pulls it, until each has been at
// home once.
class MmgMissingpeopleStage final : public StageShell<MmgMissingpeopleState> {
    BOOST_DESCRIBE_CLASS(MmgMissingpeopleStage, (StageShell<MmgMissingpeopleState>), (OnSliderPointerUp), (),
                         (_items, _movingLayer, _sliderHorizontal, _horizontalMovement, _sliderVertical,
                          _verticalMovement, _completeDistance, _hideAnimationTime, _hideSounds))

public:
    using State = MmgMissingpeopleState;

    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<bool>(_items.size())}; }
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    bool CheckWin() override;
    void PutBack() override { _isPulled = false; }

    void OnSliderPointerUp() { CheckItems(); }  // by itself it hears of its two sliders

protected:
    State GetSolvedState() const override { return {{}, std::vector<bool>(_items.size(), true)}; }
    std::optional<Routine> JourneyTo(const State& state) override { return ShowChange(state); }

private:
    void OnSliderValueChanged(float);
    void Take();
    Vec2 PointerOnBoard() const;
    void Pull();
    void CheckItems();
    void ShowItems(const State& state, float seconds);
    void UpdateItem(const MissingPerson& item, bool isFound, float seconds);
    Routine ShowChange(State state);
    Vec2 LayerPosition() const;

    List<MissingPerson> _items;
    Ref<UiRect> _movingLayer;
    Ref<Slider> _sliderHorizontal, _sliderVertical;
    float _horizontalMovement = 500, _verticalMovement = 500;  // of the layer, for a value of 1
    float _completeDistance = 50, _hideAnimationTime = 0.2f;
    List<Asset<AudioClip>> _hideSounds;

    Vec2 _atFirst;  // how the sliders are authored
    Vec2 _grip;     // from the pointer that pulls the layer to that
    bool _isPulled = false;
    List<Subscription> _pulls;
};
