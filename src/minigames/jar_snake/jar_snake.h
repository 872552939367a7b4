#pragma once

#include "engine/base/list.h"
#include "engine/ui/ui_rect.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"

class MemoryPiece final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MemoryPiece, (SlotPiece), (), (), (_clickAudio, _dropAudio))

public:
    void PlayClick() const { PlayIfSet(_clickAudio); }
    void PlayDrop() const { PlayIfSet(_dropAudio); }

private:
    Asset<AudioClip> _clickAudio, _dropAudio;
};

struct MgMemoriesState : IMgStageState {
    List<int> PiecesState;  // the point on which each stands, or -1
};
BOOST_DESCRIBE_STRUCT(MgMemoriesState, (), (PiecesState))

// Pieces go into a spiral at its centre. Each pushes those before it one point further out, and the last one stays in
// the middle: so what belongs outside has to come first.
class MgMemoriesStage final : public SlotStage<MgMemoriesState, MemoryPiece, SceneObject> {
    using Base = SlotStage<MgMemoriesState, MemoryPiece, SceneObject>;
    BOOST_DESCRIBE_CLASS(MgMemoriesStage, (Base), (), (),
                         (_dragLayer, _piecesLayer, _points, _memoryPieces, _waypoints, _dropArea, _avalibleRect,
                          _isWithWaypoints, _timeOfFly))

public:
    using State = MgMemoriesState;

    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<int>(_memoryPieces.size(), -1)}; }
    bool IsValid(const State& state) const override;
    bool IsLost() override { return IsFull() && !CheckWin(); }
    bool CheckWin() override { return _state.PiecesState == InOrder(_memoryPieces.size()); }
    Routine Skip(bool isChained) override;

    void Drop(SlotPiece& dropped) override;

protected:
    const List<Ref<MemoryPiece>>& Pieces() const override { return _memoryPieces; }
    const List<Ref<SceneObject>>& Slots() const override { return _points; }
    int SlotOf(int piece) const override { return _state.PiecesState[piece]; }
    void Put(int piece, int slot) override { _state.PiecesState[piece] = slot; }
    bool MayTake(int piece) const override { return SlotOf(piece) == -1; }
    void OnTaken(MemoryPiece& piece) override;
    std::optional<Routine> JourneyTo(const State&) override { return ShakeHome(); }

private:
    static constexpr float REACH = 150, SHAKE_TIME = 0.5f, SKIP_TIME = 0.2f;

    bool IsFull() const { return IndexOf(_state.PiecesState, -1) == -1; }
    Routine MovePiecesInSpiral(int current);
    Tween MoveOut(int piece, int from);
    Routine MoveHome(float seconds);
    Routine ShakeHome();

    Ref<SceneObject> _dragLayer, _piecesLayer;  // of all pieces, carried and at rest; may be missing
    List<Ref<SceneObject>> _points;             // the centre, the entry, and on outwards
    List<Ref<MemoryPiece>> _memoryPieces;
    List<Ref<SceneObject>> _waypoints;  // the first lies between the points 1 and 2
    Ref<SceneObject> _dropArea;         // the centre unless another one is named
    Ref<UiRect> _avalibleRect;          // who is carried out of it goes home; may be missing
    bool _isWithWaypoints = true;
    float _timeOfFly = 0.4f;
};
