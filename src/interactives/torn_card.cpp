#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/edge.h"
#include "kits/own_place_stage.h"
#include "kits/sounds.h"

namespace {

class DragObjectPuzzle final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(DragObjectPuzzle, (SlotPiece), (), (), ())
};

struct PuzzleState : IMgStageState {
    List<bool> IsPlaced;
};
BOOST_DESCRIBE_STRUCT(PuzzleState, (), (IsPlaced))

// Pieces are carried to their own places, in any order. Whoever leaves the picture with one lets go of it.
class InteractivePuzzle final : public OwnPlaceStage<PuzzleState, DragObjectPuzzle, SceneObject> {
    using Base = OwnPlaceStage<PuzzleState, DragObjectPuzzle, SceneObject>;
    BOOST_DESCRIBE_CLASS(InteractivePuzzle, (Base), (), (),
                         (_puzzlePices, _puzzleSlots, _area, _reach, _startDragSound, _endDragSound, _placedSound))

public:
    PuzzleState GetDefaultState() override { return {.IsPlaced = std::vector<bool>(_puzzlePices.size())}; }
    std::vector<SceneObject*> GetHintObject() override {
        for (std::size_t i = 0; i < _puzzlePices.size(); ++i)
            if (!IsPlaced(static_cast<int>(i))) return {&_puzzlePices[i]->Object(), _puzzleSlots[i].Get()};
        return {};
    }

protected:
    const List<Ref<DragObjectPuzzle>>& Pieces() const override { return _puzzlePices; }
    const List<Ref<SceneObject>>& Slots() const override { return _puzzleSlots; }
    bool IsPlaced(int piece) const override { return _state.IsPlaced[piece]; }
    void SetPlaced(int piece, bool isPlaced) override { _state.IsPlaced[piece] = isPlaced; }
    int FindSlot(int piece) override { return Nearest(piece, _reach); }

    void OnTaken(DragObjectPuzzle& piece) override {
        PlayIfSet(_startDragSound);
        piece.Object().SetLocalAngle(0);
        StartRoutine(DropBeyond(_area->WorldBox(), piece));
    }
    void OnDropped(DragObjectPuzzle&) override { PlayIfSet(_endDragSound); }
    void OnPlaced(DragObjectPuzzle& piece) override {  // below those that still lie about
        PlayIfSet(_placedSound);
        piece.Object().SetAsFirstSibling();
    }

private:
    List<Ref<DragObjectPuzzle>> _puzzlePices;
    List<Ref<SceneObject>> _puzzleSlots;  // piece by piece
    Ref<UiRect> _area;
    float _reach = 50;
    Asset<AudioClip> _startDragSound, _endDragSound, _placedSound;
};

REGISTER_COMPONENT(DragObjectPuzzle);
REGISTER_COMPONENT(InteractivePuzzle);

}  // namespace
