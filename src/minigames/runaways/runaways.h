#pragma once

#include "engine/base/list.h"
#include "kits/cycle_stage.h"
#include "kits/sounds.h"

namespace MG::Teamsthings {

struct State : IMgStageState {
    List<int> Slots;  // the object on each, -1: none; first the centre, then the ring
};
BOOST_DESCRIBE_STRUCT(State, (), (Slots))

// Objects stand on a ring round a free place. One of them slides into whatever place is free beside it, until they
// stand in order and the centre is free again. Where the author names their figures, these look the way they run, to
// the right behind and to the left in front, and those far behind are smaller.
class MmgTeamsthingsStage final : public CycleStage<State, SceneObject> {
    using Cycling = CycleStage<State, SceneObject>;
    BOOST_DESCRIBE_CLASS(MmgTeamsthingsStage, (Cycling), (OnObjectClick), (),
                         (_objectsToMove, _winState, _centerPosition, _figures, _moveAudios, _highlightAudio))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void OnObjectClick(SceneObject& object);  // for buttons; who is a PointerEventsHandler is heard by itself

    Routine Skip(bool /*isChained*/) override { return ShowSolved(true, 1.5f); }

protected:
    State GetSolvedState() const override;
    Fading::Pieces FadingPieces() const override { return _objectsToMove; }
    const List<Ref<SceneObject>>& Pieces() const override { return _objectsToMove; }
    Place Spot(int slot, const SceneObject& object) const override;
    void Lay(int object, int slot) override;
    int PlaceOf(int object) const override { return IndexOf(_state.Slots, object); }
    void Put(int object, int slot) override { PutPiece(_state.Slots, object, slot); }
    bool IsRight(int object) const override;
    void Light(int object, bool isRight, float seconds) override;
    Routine Travel(const std::vector<Move>& moves) override;

private:
    int GetAdjacentEmptySlotIndex(int slot) const;  // -1: none
    Vec3 SizeOn(int slot) const;

    List<Ref<SceneObject>> _objectsToMove;  // each stands where it begins, in the order of the ring
    List<Ref<SceneObject>> _winState;       // who belongs on each place of the ring
    Ref<SceneObject> _centerPosition;
    List<Ref<SceneObject>> _figures;  // what turns round, of each object; may be left out
    List<Asset<AudioClip>> _moveAudios;
    Asset<AudioClip> _highlightAudio;

    SoundRound _moveSounds;
};

}  // namespace MG::Teamsthings
