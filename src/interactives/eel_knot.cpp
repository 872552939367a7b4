#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "interactives/fades_in.h"
#include "interactives/waited_for.h"
#include "interface/pointer_enter_handler.h"
#include "kits/needed.h"
#include "kits/own_place_stage.h"
#include "scenes/actions/action_step.h"
#include "scenes/actions/on_enable_event.h"

#include <algorithm>
#include <optional>

namespace {

// Both name their turn only for the author's eye: it knows them.
class DragObjectSequentialPuzzle final : public AwaitedPiece {
    BOOST_DESCRIBE_CLASS(DragObjectSequentialPuzzle, (AwaitedPiece), (), (), (_stageParent))

public:
    void AnswerPointer(bool answers) const {  // by a light, but not in the hand
        if (auto* pointer = Object().Get<PointerEnterHandler>()) pointer->SetEnabled(answers);
    }

private:
    Ref<SceneObject> _stageParent;
};
class DropZoneSequentialPuzzle final : public WaitingZone {
    BOOST_DESCRIBE_CLASS(DropZoneSequentialPuzzle, (WaitingZone), (), (), (_stageOfDropZone))

    Ref<SceneObject> _stageOfDropZone;
};

// One turn: a piece, and the place where it belongs.
class SequentialDragAndDropStage final : public Component {
    BOOST_DESCRIBE_CLASS(SequentialDragAndDropStage, (Component), (), (),
                         (_stageNumber, _puzzlePiece, _puzzleSlot, _wrongDragStepForStage, _eventForLoading))

public:
    int StageNumber() const { return _stageNumber; }
    const Ref<DragObjectSequentialPuzzle>& PuzzlePiece() const { return _puzzlePiece; }
    const Ref<DropZoneSequentialPuzzle>& PuzzleSlot() const { return _puzzleSlot; }
    const StepList& WrongDragStepsForStage() const { return _wrongDragStepForStage; }
    void ShowDone() const { (_eventForLoading ? _eventForLoading->ActionSteps() : _puzzleSlot->ActionSteps()).Show(); }

private:
    int _stageNumber = 1;
    Ref<DragObjectSequentialPuzzle> _puzzlePiece;
    Ref<DropZoneSequentialPuzzle> _puzzleSlot;
    StepList _wrongDragStepForStage;
    Ref<OnEnableLoadEvent> _eventForLoading;  // shows what it has left behind, if its slot's steps shouldn't do that
};

// Where a rope bends. Once its end has been led past the far side of a post it lies round that, and however its end
// comes back it goes behind it: then its end may be let go anywhere. Until then the rope is straight.
class RopeRoundPost final : public Component {
    BOOST_DESCRIBE_CLASS(RopeRoundPost, (Component), (), (), (_from, _end, _farSide, _slot))

    void OnEnabled() override {
        _isRound = false;
        if (!_slotAt) _slotAt = _slot->LocalPosition();
        _slot->SetLocalPosition(*_slotAt);
        Object().SetPosition(_end->Position());
    }
    void OnLateUpdate() override {
        const Vec2 from(_from->LocalPosition()), side(_farSide->LocalPosition()), end(_end->LocalPosition());
        _isRound = _isRound || end.x > side.x;
        if (!_isRound || end.x >= side.x) return Object().SetPosition(_end->Position());
        // It is taut, and slips along the post.
        const float there = side.x - from.x, back = side.x - end.x;
        const float y = (from.y * back + end.y * there) / (there + back);
        Object().SetLocalPosition({side.x, y, 0});
        _slot->SetPosition(_end->Position());
    }

    Ref<SceneObject> _from, _end, _farSide, _slot;  // all beside it
    std::optional<Vec3> _slotAt;
    bool _isRound = false;
};

struct SequentialDragAndDropState : IMgStageState {
    int CurrentStage = 0;
    List<bool> StagesState;  // which are complete
};
BOOST_DESCRIBE_STRUCT(SequentialDragAndDropState, (), (CurrentStage, StagesState))

// One turn follows another. Each has its own picture, with one piece and the place where that belongs.
class InteractiveSequentialDragAndDrop final
    : public OwnPlaceStage<SequentialDragAndDropState, DragObjectSequentialPuzzle, DropZoneSequentialPuzzle>,
      public IPointerClick {
    using Base = OwnPlaceStage<SequentialDragAndDropState, DragObjectSequentialPuzzle, DropZoneSequentialPuzzle>;
    BOOST_DESCRIBE_CLASS(InteractiveSequentialDragAndDrop, (Base), (), (),
                         (_interactiveStages, _wrongDragSteps, _areWrongStepsOnEachStage, _takesPresses,
                          _startDragSound, _endDragSound))

public:
    void Init() override {
        std::ranges::stable_sort(_interactiveStages, {}, [](const auto& stage) { return stage->StageNumber(); });
        for (const auto& stage : _interactiveStages) {
            stage->PuzzlePiece()->GoToStart();
            _puzzlePieces.push_back(stage->PuzzlePiece());
            _puzzleSlots.push_back(stage->PuzzleSlot());
        }
        Base::Init();
    }
    SequentialDragAndDropState GetDefaultState() override {
        return {.StagesState = List<bool>(Needed(_interactiveStages).size())};
    }
    bool IsValid(const SequentialDragAndDropState& state) const override {
        const auto complete = std::ranges::count(state.StagesState, true);
        return std::ranges::is_sorted(state.StagesState, std::greater()) &&
               state.CurrentStage == std::min(complete, std::ssize(_interactiveStages) - 1);
    }
    void UpdateState(const SequentialDragAndDropState& state) override {
        Base::UpdateState(state);
        for (int i = static_cast<int>(_interactiveStages.size()) - 1; i >= 0; --i)
            if (!state.StagesState[i]) _puzzleSlots[i]->ActionSteps().Undo();
        for (std::size_t i = 0; i < _interactiveStages.size(); ++i) {
            _puzzlePieces[i]->Object().SetActive(!state.StagesState[i]);
            _puzzlePieces[i]->AnswerPointer(true);
            if (state.StagesState[i]) _interactiveStages[i]->ShowDone();
        }
        ShowCurrentStage();
    }
    std::vector<SceneObject*> GetHintObject() override {
        if (CheckWin()) return {};
        return {&_puzzlePieces[_state.CurrentStage]->Object(), &_puzzleSlots[_state.CurrentStage]->Object()};
    }

    // Whoever presses where a piece should go has said it, too.
    void OnPointerClick(const PointerEvent& event) override {
        if (!_takesPresses || !IsActiveStage() || BaseDragNDrop::IsDragging()) return;
        DragObjectSequentialPuzzle& piece = *_puzzlePieces[_state.CurrentStage];
        const SceneObject& slot = _puzzleSlots[_state.CurrentStage]->Object();
        if (event.hit && event.hit->IsWithin(piece.Object())) return;
        if (event.hit && event.hit->IsWithin(slot))
            Play(GoTo(piece, slot));
        else
            ExecuteWrongSteps();
    }

protected:
    const List<Ref<DragObjectSequentialPuzzle>>& Pieces() const override { return _puzzlePieces; }
    const List<Ref<DropZoneSequentialPuzzle>>& Slots() const override { return _puzzleSlots; }
    bool IsPlaced(int piece) const override { return _state.StagesState[piece]; }
    void SetPlaced(int piece, bool isPlaced) override {
        _state.StagesState[piece] = isPlaced;
        _state.CurrentStage = std::min(piece + 1, static_cast<int>(_interactiveStages.size()) - 1);
    }

    void OnTaken(DragObjectSequentialPuzzle& piece) override {
        piece.PlayTaken(_startDragSound);
        piece.AnswerPointer(false);
    }
    void OnDropped(DragObjectSequentialPuzzle& piece) override {
        piece.PlayDropped(_endDragSound);
        piece.AnswerPointer(true);
    }
    Routine Settle(DragObjectSequentialPuzzle& piece, int slot) override {
        if (slot == -1) {
            ExecuteWrongSteps();
            co_await Fly(piece, -1, 0.3f);
            co_return;
        }
        piece.Object().SetActive(false);
        co_await RunSteps(_puzzleSlots[slot]->ActionSteps());
        ShowCurrentStage();
    }

private:
    Routine GoTo(DragObjectSequentialPuzzle& piece, const SceneObject& slot) {
        piece.PlayTaken(_startDragSound);
        co_await SendTo(piece.Object(), slot, 0.35f);
        const int stage = _state.CurrentStage;
        Put(stage, stage);
        RaiseStateUpdateEvent();
        co_await Settle(piece, stage);
    }
    void ExecuteWrongSteps() {
        RunSteps(_areWrongStepsOnEachStage ? _interactiveStages[_state.CurrentStage]->WrongDragStepsForStage()
                                           : _wrongDragSteps);
    }
    void ShowCurrentStage() {
        for (int i = 0; i < static_cast<int>(_interactiveStages.size()); ++i) {
            SceneObject& stage = _interactiveStages[i]->Object();
            const bool begins = i == _state.CurrentStage && !IsPlaced(i) && _shownStage != i;
            stage.SetActive(i == _state.CurrentStage);
            if (begins) FadeIn(_puzzlePieces[i]->Object());
        }
        _shownStage = _state.CurrentStage;
    }
    void OnEnabled() override { _shownStage = -1; }

    List<Ref<SequentialDragAndDropStage>> _interactiveStages;
    StepList _wrongDragSteps;
    bool _areWrongStepsOnEachStage = false;  // instead of those
    bool _takesPresses = false;              // a press on the place does, and one elsewhere is wrong
    Asset<AudioClip> _startDragSound, _endDragSound;

    List<Ref<DragObjectSequentialPuzzle>> _puzzlePieces;
    List<Ref<DropZoneSequentialPuzzle>> _puzzleSlots;
    int _shownStage = -1;
};

REGISTER_COMPONENT(RopeRoundPost);
REGISTER_COMPONENT(DragObjectSequentialPuzzle);
REGISTER_COMPONENT(DropZoneSequentialPuzzle);
REGISTER_COMPONENT(SequentialDragAndDropStage);
REGISTER_COMPONENT(InteractiveSequentialDragAndDrop);

}  // namespace
