#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/own_place_stage.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"

#include <algorithm>

namespace {

class DragObjectSequentialPuzzle final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(DragObjectSequentialPuzzle, (SlotPiece), (), (), ())
};

// Its steps tell what a drop on it brings about.
class DropZoneSequentialPuzzle final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(DropZoneSequentialPuzzle, (DropZoneBase), (), (), ())
};

struct SequentialDragAndDropState : IMgStageState {
    int CurrentStage = 0;
    List<bool> StagesState;  // which are complete
};
BOOST_DESCRIBE_STRUCT(SequentialDragAndDropState, (), (CurrentStage, StagesState))

// One turn follows another. Each has its own picture, with one piece and the place where that belongs.
class InteractiveSequentialDragAndDrop final
    : public OwnPlaceStage<SequentialDragAndDropState, DragObjectSequentialPuzzle, DropZoneSequentialPuzzle> {
    using Base = OwnPlaceStage<SequentialDragAndDropState, DragObjectSequentialPuzzle, DropZoneSequentialPuzzle>;
    BOOST_DESCRIBE_CLASS(InteractiveSequentialDragAndDrop, (Base), (), (),
                         (_interactiveStages, _puzzlePieces, _puzzleSlots, _wrongDragSteps, _startDragSound,
                          _endDragSound))

public:
    SequentialDragAndDropState GetDefaultState() override {
        return {.StagesState = std::vector<bool>(_interactiveStages.size())};
    }
    bool IsValid(const SequentialDragAndDropState& state) const override {
        const auto complete = std::ranges::count(state.StagesState, true);
        return std::ranges::is_sorted(state.StagesState, std::greater()) &&
               state.CurrentStage == std::min(complete, std::ssize(_interactiveStages) - 1);
    }
    void UpdateState(const SequentialDragAndDropState& state) override {
        Base::UpdateState(state);
        for (std::size_t i = 0; i < _interactiveStages.size(); ++i)
            if (state.StagesState[i]) Executor::Load(_puzzleSlots[i]->ActionSteps(), _puzzleSlots[i]->Object());
        ShowCurrentStage();
    }
    std::vector<SceneObject*> GetHintObject() override {
        return {&_puzzlePieces[_state.CurrentStage]->Object(), &_puzzleSlots[_state.CurrentStage]->Object()};
    }

protected:
    const List<Ref<DragObjectSequentialPuzzle>>& Pieces() const override { return _puzzlePieces; }
    const List<Ref<DropZoneSequentialPuzzle>>& Slots() const override { return _puzzleSlots; }
    bool IsPlaced(int piece) const override { return _state.StagesState[piece]; }
    void SetPlaced(int piece, bool isPlaced) override {
        _state.StagesState[piece] = isPlaced;
        _state.CurrentStage = std::min(piece + 1, static_cast<int>(_interactiveStages.size()) - 1);
    }
    int FindSlot(int piece) override { return Nearest(piece, 90); }

    void OnTaken(DragObjectSequentialPuzzle&) override { PlayIfSet(_startDragSound); }
    void OnDropped(DragObjectSequentialPuzzle&) override { PlayIfSet(_endDragSound); }
    Routine Settle(DragObjectSequentialPuzzle& piece, int slot) override {
        if (slot == -1) {
            Executor::Execute(_wrongDragSteps, Object());
            co_await Fly(piece, -1, 0.3f);
            co_return;
        }
        ShowCurrentStage();
        co_await Executor::Execute(_puzzleSlots[slot]->ActionSteps(), _puzzleSlots[slot]->Object());
    }

private:
    void ShowCurrentStage() {
        for (int i = 0; i < static_cast<int>(_interactiveStages.size()); ++i)
            _interactiveStages[i]->SetActive(i == _state.CurrentStage && !IsPlaced(i));
    }

    List<Ref<SceneObject>> _interactiveStages;
    List<Ref<DragObjectSequentialPuzzle>> _puzzlePieces;  // of each
    List<Ref<DropZoneSequentialPuzzle>> _puzzleSlots;
    StepList _wrongDragSteps;
    Asset<AudioClip> _startDragSound, _endDragSound;
};

REGISTER_COMPONENT(DragObjectSequentialPuzzle);
REGISTER_COMPONENT(DropZoneSequentialPuzzle);
REGISTER_COMPONENT(InteractiveSequentialDragAndDrop);

}  // namespace
