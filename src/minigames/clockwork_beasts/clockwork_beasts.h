#pragma once

#include "engine/base/list.h"
#include "kits/fading_stage.h"
#include "kits/slot_stage.h"
#include "kits/stages/asks_for_win.h"
#include "scenes/actions/action_step.h"

class Button;

class MmgEvilPrincessDraggableObject final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MmgEvilPrincessDraggableObject, (SlotPiece), (), (), ())

public:
    void Init() { _startParent = Object().Parent(); }
    void UpdateParent(SceneObject* parent) { RestIn(parent ? *parent : *_startParent); }

private:
    Ref<SceneObject> _startParent;
};

// A beast, and what happens when the lever sends it a tool.
class MmgEvilPrincessDropZone final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(MmgEvilPrincessDropZone, (DropZoneBase), (), (), (_correctSteps, _wrongSteps))

public:
    const StepList& Steps(bool areCorrect) const { return areCorrect ? _correctSteps : _wrongSteps; }

private:
    StepList _correctSteps, _wrongSteps;
};

struct MmgEvilPrincessState : IMgStageState {
    List<int> Selected;  // the tool in each zone, counted from 1, or 0
};
BOOST_DESCRIBE_STRUCT(MmgEvilPrincessState, (), (Selected))

// Each beast gets a tool. The lever tries them one after another, up to the first that is wrong.
class MmgEvilPrincessStage final
    : public FadingStage<SlotStage<MmgEvilPrincessState, MmgEvilPrincessDraggableObject, MmgEvilPrincessDropZone>>,
      public IMgAsksForWin {
    using Base = FadingStage<SlotStage<MmgEvilPrincessState, MmgEvilPrincessDraggableObject, MmgEvilPrincessDropZone>>;
    BOOST_DESCRIBE_CLASS(MmgEvilPrincessStage, (Base), (), (),
                         (_draggableObjects, _dropZones, _weapons, _enemies, _winSelection, _leverBtn,
                          _onLeverClickSteps, _onLeverClickEndSteps))

public:
    using State = MmgEvilPrincessState;

    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<int>(_dropZones.size())}; }
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.Selected == _winSelection; }
    Routine Skip(bool isChained) override;

protected:
    void Judge() override {}  // the lever does

    const List<Ref<MmgEvilPrincessDraggableObject>>& Pieces() const override { return _draggableObjects; }
    const List<Ref<MmgEvilPrincessDropZone>>& Slots() const override { return _dropZones; }
    int SlotOf(int piece) const override { return IndexOf(_state.Selected, piece + 1); }
    void Put(int piece, int slot) override;
    int SlotOnMiss(int) const override { return -1; }
    void Show(MmgEvilPrincessDraggableObject& tool, int slot) override;

private:
    void OnLeverClick();
    Routine PullLever();
    Routine CheckAll();
    Routine ShowPair(int zone, int weapon, float alpha);

    List<Ref<MmgEvilPrincessDraggableObject>> _draggableObjects;
    List<Ref<MmgEvilPrincessDropZone>> _dropZones;
    List<Ref<CanvasGroup>> _weapons, _enemies;  // as they are seen during the check
    List<int> _winSelection;
    Ref<Button> _leverBtn;
    StepList _onLeverClickSteps, _onLeverClickEndSteps;

    RoutineHandle _lever;  // until the check begins
};
