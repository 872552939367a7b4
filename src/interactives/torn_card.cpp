#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "interactives/fades_in.h"
#include "interactives/waited_for.h"
#include "kits/edge.h"
#include "kits/own_place_stage.h"

#include <algorithm>

namespace {

class DragObjectPuzzle final : public AwaitedPiece {
    BOOST_DESCRIBE_CLASS(DragObjectPuzzle, (AwaitedPiece), (), (), ())
};

class DropZonePuzzle final : public WaitingZone {
    BOOST_DESCRIBE_CLASS(DropZonePuzzle, (WaitingZone), (), (), (_puzzleController))

    Ref<SceneObject> _puzzleController;  // for the author's eye: the puzzle lists its slots
};

struct PuzzleState : IMgStageState {
    List<bool> IsPlaced;
};
BOOST_DESCRIBE_STRUCT(PuzzleState, (), (IsPlaced))

// Pieces are carried to their own places, in any order, and caught as soon as they touch them. Whoever leaves the
// picture with one lets go of it.
class InteractivePuzzle final : public OwnPlaceStage<PuzzleState, DragObjectPuzzle, DropZonePuzzle> {
    using Base = OwnPlaceStage<PuzzleState, DragObjectPuzzle, DropZonePuzzle>;
    BOOST_DESCRIBE_CLASS(InteractivePuzzle, (Base), (), (),
                         (_puzzlePices, _puzzleSlots, _area, _startDragSound, _endDragSound, _placedSound))

public:
    void Init() override {
        for (std::size_t i = 0; i < _puzzlePices.size(); ++i) {
            _puzzlePices[i]->GoToStart();
            const auto own = std::ranges::find(_puzzleSlots, &_puzzlePices[i]->Object(),
                                               [](const auto& slot) { return slot->ObjectToWaitingFor(); });
            if (own != _puzzleSlots.end()) std::swap(*own, _puzzleSlots[i]);
        }
        Base::Init();
    }
    PuzzleState GetDefaultState() override { return {.IsPlaced = List<bool>(_puzzlePices.size())}; }
    void UpdateState(const PuzzleState& state) override {
        Base::UpdateState(state);
        for (std::size_t i = 0; i < _puzzlePices.size(); ++i)
            if (!state.IsPlaced[i]) _puzzleSlots[i]->ActionSteps().Undo();
        for (std::size_t i = 0; i < _puzzlePices.size(); ++i)
            if (state.IsPlaced[i])
                _puzzleSlots[i]->ActionSteps().Show();
            else if (_isOpening)
                FadeIn(_puzzlePices[i]->Object());
        _isOpening = false;
    }
    std::vector<SceneObject*> GetHintObject() override {
        for (std::size_t i = 0; i < _puzzlePices.size(); ++i)
            if (!IsPlaced(static_cast<int>(i))) return {&_puzzlePices[i]->Object(), &_puzzleSlots[i]->Object()};
        return {};
    }

protected:
    void OnEnabled() override { _isOpening = true; }
    const List<Ref<DragObjectPuzzle>>& Pieces() const override { return _puzzlePices; }
    const List<Ref<DropZonePuzzle>>& Slots() const override { return _puzzleSlots; }
    bool IsPlaced(int piece) const override { return _state.IsPlaced[piece]; }
    void SetPlaced(int piece, bool isPlaced) override { _state.IsPlaced[piece] = isPlaced; }

    void OnTaken(DragObjectPuzzle& piece) override {
        piece.PlayTaken(_startDragSound);
        const DropZonePuzzle& slot = *_puzzleSlots[IndexOf(_puzzlePices, &piece)];
        const SceneObject* board = slot.Object().Parent();  // which may lean, unlike what holds the piece now
        piece.Object().SetAngle((board ? board->Angle() : 0) + piece.Lean());
        const auto* area = _area ? _area.Get() : Object().Get<UiRect>();
        if (area) StartRoutine(DropBeyond(area->WorldBox(), piece));
    }
    void OnDropped(DragObjectPuzzle& piece) override { piece.PlayDropped(_endDragSound); }
    void OnPlaced(DragObjectPuzzle& piece) override {
        PlayIfSet(_placedSound);
        const DropZonePuzzle& slot = *_puzzleSlots[IndexOf(_puzzlePices, &piece)];
        LayDown(piece.Object(), slot.Object());
        RunSteps(slot.ActionSteps());
    }

private:
    // Below those that still lie about, and on its slot.
    static void LayDown(SceneObject& piece, SceneObject& slot) {
        const auto& all = piece.Parent()->Children();
        const auto isPiece = [](const SceneObject* each) { return each->Get<DragObjectPuzzle>() != nullptr; };
        const int lowest = static_cast<int>(std::ranges::find_if(all, isPiece) - all.begin());
        piece.SetSiblingIndex(lowest);
        if (slot.Parent() == piece.Parent() && slot.SiblingIndex() > lowest) slot.SetSiblingIndex(lowest);
    }

    List<Ref<DragObjectPuzzle>> _puzzlePices;
    List<Ref<DropZonePuzzle>> _puzzleSlots;  // piece by piece, unless they say themselves whom they wait for
    Ref<UiRect> _area;                       // its own if it isn't set
    Asset<AudioClip> _startDragSound, _endDragSound, _placedSound;

    bool _isOpening = false;
};

REGISTER_COMPONENT(DragObjectPuzzle);
REGISTER_COMPONENT(DropZonePuzzle);
REGISTER_COMPONENT(InteractivePuzzle);

}  // namespace
