#pragma once

#include "engine/base/list.h"
#include "kits/cycle_stage.h"

class AudioClip;
class Tintable;

namespace MG::Bridgecrossing {

class MgBridgecrossingStone final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgBridgecrossingStone, (PointerEventsHandler), (), (), (_correctPositionAdd))

public:
    void SwitchAdd(bool isOn, float seconds);

private:
    Ref<Tintable> _correctPositionAdd;  // on its own place
};

struct StonesSwapIndexes {
    List<int> SwapIndexes;  // two places
};
BOOST_DESCRIBE_STRUCT(StonesSwapIndexes, (), (SwapIndexes))

struct State : IMgStageState {
    List<int> StonesPositions;  // the place of each
};
BOOST_DESCRIBE_STRUCT(State, (), (StonesPositions))

// Stepping stones in a row. Where a stone lies says which two places trade theirs when it is pressed.
class MgBridgecrossingStage final : public CycleStage<State, MgBridgecrossingStone> {
    using Cycling = CycleStage<State, MgBridgecrossingStone>;
    BOOST_DESCRIBE_CLASS(MgBridgecrossingStage, (Cycling), (OnStoneClick), (),
                         (_stones, _swapIndexes, _scaleDelta, _xDelta, _yDelta, _swapDuration, _swapStepDuration,
                          _onClickAudio))

public:
    void Init() override;
    State GetDefaultState() override;  // another one each time, and no stone on its own place
    bool IsValid(const State& state) const override { return IsArrangement(state.StonesPositions); }

    void OnStoneClick(MgBridgecrossingStone& stone) { Swap(IndexOf(_stones, &stone)); }

protected:
    State GetSolvedState() const override { return {.StonesPositions = InOrder(_stones.size())}; }
    const List<Ref<MgBridgecrossingStone>>& Pieces() const override { return _stones; }
    int PlaceOf(int stone) const override { return _state.StonesPositions[stone]; }
    void Put(int stone, int place) override { _state.StonesPositions[stone] = place; }
    void Lay(int stone, int place) override;
    void Light(int stone, bool isRight, float seconds) override { _stones[stone]->SwitchAdd(isRight, seconds); }
    Routine Travel(const std::vector<Move>& moves) override;
    std::optional<Routine> JourneyTo(const State& state) override { return Journey(state); }

private:
    void Swap(int stone);
    bool IsSolvedBy(int stone, std::vector<int> places) const;
    Routine Journey(State state);

    List<Ref<MgBridgecrossingStone>> _stones;  // from the nearest to the farthest; in the scene on their places
    List<StonesSwapIndexes> _swapIndexes;      // for each place
    float _scaleDelta = 0.35f;                 // they grow on their way
    float _xDelta = 50, _yDelta = 0;           // and bend it, for each place between them
    float _swapDuration = 0.6f, _swapStepDuration = 0.3f;
    Asset<AudioClip> _onClickAudio;
};

}  // namespace MG::Bridgecrossing
