#pragma once

#include "engine/reflection/saved_record.h"
#include "kits/stages/staged_state.h"
#include "tests/minigames/mini_game.h"

// What a game's present stage has saved, for tests that think before they move.
template <class State>
State SavedState(const MiniGame& game) {
    MgStagedState all;
    FromJson(game.Saved(), all);
    State state;
    FromJson(all.GetSerializedCurrentStageState(), state);
    return state;
}

// The present stage goes on from there.
template <class State>
void LoadState(MiniGame& game, const State& state) {
    MgStagedState all;
    FromJson(game.Saved(), all);
    all.SerializeCurrentStageState(ToJson(state));
    game.Load(ToJson(all));
}
