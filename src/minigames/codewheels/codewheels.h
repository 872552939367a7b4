#pragma once

#include "kits/dials_stage.h"
#include "kits/wishes.h"
#include "minigames/codewheels/scroller.h"

namespace MG::MgTraps {

struct State : IMgStageState {
    List<int> Values;
};
BOOST_DESCRIBE_STRUCT(State, (), (Values))

// Code wheels are rolled until each shows its own sign.
class MgTrapsController final : public DialsStage<State, WishStage<StageShell<State>>> {
    using Dials = DialsStage<State, WishStage<StageShell<State>>>;
    BOOST_DESCRIBE_CLASS(MgTrapsController, (Dials), (), (), (_scrollers))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, All(&Scroller::StartIndex)}; }
    void UpdateState(const State& state) override;
    Routine Skip(bool isChained) override;

protected:
    float FadeTime() const override { return 0.3f; }
    int Value(int dial) const override { return _state.Values[dial]; }
    void SetValue(int dial, int value) override { _state.Values[dial] = value; }
    std::vector<int> Targets() const override { return All(&Scroller::WinIndex); }
    int Count(int dial) const override { return _scrollers[dial]->Count(); }
    Routine ShowTurn(int dial, int steps) override;
    Routine Farewell() override;

private:
    std::vector<int> All(int (Scroller::*value)() const) const;
    void OnPress(Scroller& wheel, int steps);
    Routine ScrollTo(int dial, int target);

    List<Ref<Scroller>> _scrollers;
};

}  // namespace MG::MgTraps
