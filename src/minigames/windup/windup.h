#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "minigames/windup/figurine.h"
#include "minigames/windup/map_piece.h"
#include "minigames/windup/message_window.h"

namespace MG::PastTwo {

struct State : IMgStageState {
    int X = 0, Y = 0;  // of the figure
    int Direction = 0;
    List<int> MapIndexes;  // the piece in each slot
    List<bool> Loot;       // what it has picked up
    bool IsSkipped = false;
};
BOOST_DESCRIBE_STRUCT(State, (), (X, Y, Direction, MapIndexes, Loot, IsSkipped))

// A wind-up figure walks through a house whose rooms trade places. Once it has found everything it can go home.
class MgPastTwoController final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MgPastTwoController, (StageShell<State>), (StageComplete), (),
                         (_player, _spawn, _winObject, _loot, _mapPices, _slots, _message, _swapSound, _lootSound))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    void PutBack() override { BaseDragNDrop::ForceDropWithNoCheckBehaviour(); }  // it goes home
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _isWon; }
    Routine Skip(bool isChained) override;
    void SkipFarewell() override;
    void StageComplete();

protected:
    Routine Run() override;
    void Judge() override {}  // the exit does
    Routine Farewell() override;

private:
    void ShowLoot();
    bool IsAllFound() const;
    Vec2 PlaceIn(const State& state) const;  // of the figure, now
    void Remember();

    void StartDragHendler(MapPiceController& piece);
    Routine Carry(Ref<MapPiceController> piece);
    void SwapHendler(MapPiceController& draged, MapPiceController* condidate);
    Routine Swap(Ref<MapPiceController> draged, Ref<MapPiceController> condidate);
    void TriggerHendler(Obstacle& obstacle);
    Routine Fail();

    Ref<Figurine> _player;
    Ref<SceneObject> _spawn, _winObject;
    List<Ref<Obstacle>> _loot;
    List<Ref<MapPiceController>> _mapPices;
    List<Ref<SceneObject>> _slots;
    Ref<MessageWindowController> _message;
    Asset<AudioClip> _swapSound, _lootSound;

    bool _isWon = false;
    Direction _startDirection = Direction::right;
    RoutineHandle _carrying;
};

}  // namespace MG::PastTwo
