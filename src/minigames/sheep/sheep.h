#pragma once

#include "engine/base/list.h"
#include "kits/cycle_stage.h"
#include "kits/objects_of.h"
#include "kits/pictures.h"
#include "scenes/actions/action_step.h"

class AudioClip;

namespace MG::Clueslocation {

// Some of them are what is looked for. Inside they show it.
class MgClueslocationTile final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgClueslocationTile, (PointerEventsHandler), (), (),
                         (_isWinTile, _winAdd, _winSteps, _skipSteps))

public:
    bool IsWinTile() const { return _isWinTile; }
    const StepList& WinSteps() const { return _winSteps; }
    const StepList& SkipSteps() const { return _skipSteps; }
    void SwitchWinAdd(bool isOn) { ShowIfSet(_winAdd, {}, isOn && _isWinTile); }

private:
    bool _isWinTile = false;
    Ref<SceneObject> _winAdd;
    StepList _winSteps, _skipSteps;
};

struct InternalSlot {
    Ref<SceneObject> InternalSlotTransform;
    List<int> ExternalSlotsIndexes;  // whose tiles come in here; who leaves goes to the first
};
BOOST_DESCRIBE_STRUCT(InternalSlot, (), (InternalSlotTransform, ExternalSlotsIndexes))

struct State : IMgStageState {
    List<int> ExternalSlots, InternalSlots;  // the tile on each
};
BOOST_DESCRIBE_STRUCT(State, (), (ExternalSlots, InternalSlots))

// Tiles go round on a ring, and trade places with those inside it where there is a door. Those that are looked for have
// to come in.
class MgClueslocationStage final : public CycleStage<State, MgClueslocationTile> {
    using Cycling = CycleStage<State, MgClueslocationTile>;
    BOOST_DESCRIBE_CLASS(MgClueslocationStage, (Cycling), (OnTileClick, OnArrowClick), (),
                         (_tiles, _externalSlots, _internalSlots, _arrows, _turnSound, _doorSound))

public:
    void Init() override;
    State GetDefaultState() override;  // another one each time
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

    void OnTileClick(MgClueslocationTile& tile);
    void OnArrowClick(int direction);  // above 0: forward

protected:
    State GetSolvedState() const override;
    const List<Ref<MgClueslocationTile>>& Pieces() const override { return _tiles; }
    Place Spot(int slot, const SceneObject& tile) const override;  // the inner ones come after the ring
    List<Ref<SceneObject>> SlotsWithSize() const override;
    int PlaceOf(int tile) const override;
    void Put(int tile, int slot) override;
    bool IsRight(int) const override { return false; }
    Fading::Pieces FadingPieces() const override { return ObjectsOf(_tiles); }
    void ShowState(const State& state) override;

private:
    int Outside() const { return static_cast<int>(_externalSlots.size()); }
    bool IsInside(int tile) const { return PlaceOf(tile) >= Outside(); }
    Routine ComeIn(int tile, int inner, int outer);

    List<Ref<MgClueslocationTile>> _tiles;
    List<Ref<SceneObject>> _externalSlots;
    List<InternalSlot> _internalSlots;
    List<Ref<PointerEventsHandler>> _arrows;  // forward and back; other things may call OnArrowClick
    Asset<AudioClip> _turnSound, _doorSound;
};

}  // namespace MG::Clueslocation
