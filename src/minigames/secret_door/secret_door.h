#pragma once

#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"

#include <optional>

class Tintable;

namespace MG::MgSecretpassage {

// A carving that waits beside the door. It always goes back there: what it leaves on a tile is its print.
class DragObject final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(DragObject, (SlotPiece), (), (),
                         (_right, _wrong, _usedAlpha, _startDragSound, _dropSound, _useSound))

public:
    const Asset<Sprite>& Right() const { return _right; }
    const Asset<Sprite>& Wrong() const { return _wrong; }
    void PlayStart() const { PlayIfSet(_startDragSound); }
    void PlayDrop(bool isUsed) const { PlayIfSet(isUsed ? _useSound : _dropSound); }
    void SetInput(bool state);

private:
    Asset<Sprite> _right, _wrong;  // what a tile shows of it
    float _usedAlpha = 1;          // its own look once it lies right and can't be taken any more
    Asset<AudioClip> _startDragSound, _dropSound, _useSound;
};

// A tile of the door. A press clears it, unless it is right.
class TileController final : public DropZoneBase, public IPointerDown {
    BOOST_DESCRIBE_CLASS(TileController, (DropZoneBase), (), (), (_right, _clearSound))

public:
    Event<TileController&> OnPressed;

    DragObject* Right() const { return _right.Get(); }
    void OnPointerDown(const PointerEvent&) override { OnPressed(*this); }
    void Show(const DragObject* piece);  // at once; none: empty
    Routine SetImage(const DragObject& piece);
    Routine ClearCell();
    void Growl();  // so that one sees who is in the way

private:
    Tintable& Picture() const;
    void SetPicture(const DragObject& piece);
    void SetEmpty(float alpha);

    Ref<DragObject> _right;
    Asset<AudioClip> _clearSound;

    struct Look {
        Asset<Sprite> picture;
        Vec2 size;
        float alpha;
    };
    std::optional<Look> _empty;  // as the scene has it, once it has shown something
};

struct MgSecretpassageState : IMgStageState {
    List<int> Map;  // the piece that each tile shows, or -1
};
BOOST_DESCRIBE_STRUCT(MgSecretpassageState, (), (Map))

// One half of a door is carved. The other one has to become its reflection.
class MgSecretpassage final : public SlotStage<MgSecretpassageState, DragObject, TileController> {
    using Base = SlotStage<MgSecretpassageState, DragObject, TileController>;
    BOOST_DESCRIBE_CLASS(MgSecretpassage, (Base), (), (), (_tiles))

public:
    using State = MgSecretpassageState;

    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<int>(_tiles.size(), -1)}; }
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.Map == GetSolvedState().Map; }
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override;  // a reset clears tile by tile

    const List<Ref<DragObject>>& Pieces() const override { return _pieces; }
    const List<Ref<TileController>>& Slots() const override { return _tiles; }
    int SlotOf(int) const override { return -1; }
    void Put(int piece, int slot) override { _state.Map[slot] = piece; }
    int FindSlot(int piece) override { return NearestTouched(piece); }
    bool IsOpen(int slot, int piece) const override;
    bool MayTake(int piece) const override { return _state.Map[piece] != piece; }
    void OnTaken(DragObject& piece) override { piece.PlayStart(); }
    Routine Settle(DragObject& piece, int slot) override;

private:
    bool IsWrong(int tile) const { return _state.Map[tile] != -1 && _state.Map[tile] != tile; }
    void ShowWhoIsInTheWay(const DragObject& piece) const;
    void Press(TileController& tile);
    Routine Clear(int tile);
    Routine ClearAll();

    List<Ref<TileController>> _tiles;

    List<Ref<DragObject>> _pieces;  // by the tiles on which they are right
};

}  // namespace MG::MgSecretpassage
