#pragma once

#include "engine/base/list.h"
#include "kits/stages/stage_shell.h"
#include "kits/trace.h"
#include "scenes/pointer_events_handler.h"

class Tintable;

namespace MG::MgGhoulbattle {

struct MgGhoulbattleState : IMgStageState {
    List<int> Selected;  // in the order in which they were taken, the first one again at the end
    bool IsSkipped = false;
};
BOOST_DESCRIBE_STRUCT(MgGhoulbattleState, (), (Selected, IsSkipped))

// Each thing belongs between two others, and all of them form a ring. They are taken one after another, until the
// ring is closed, by presses or with the pointer held down. Whoever takes one that isn't next begins anew.
class MgGhoulbattleController final : public StageShell<MgGhoulbattleState> {
    BOOST_DESCRIBE_CLASS(MgGhoulbattleController, (StageShell<MgGhoulbattleState>), (), (),
                         (_points, _lines, _selected, _skipObject, _failObject))

public:
    using State = MgGhoulbattleState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return static_cast<int>(_state.Selected.size()) > Count(); }
    Routine Skip(bool isChained) override;

protected:
    float FadeTime() const override { return 0.3f; }
    bool HasGrowingLists() const override { return true; }
    Routine Run() override;

private:
    int Count() const { return static_cast<int>(_points.size()); }
    bool AreNeighbours(int point, int other) const;
    int LineBetween(int point, int other) const;
    bool IsNext(const std::vector<int>& taken, int point) const;
    int NextOnSkip() const;

    void CheckLines(int point);
    void Refuse();
    Tween Take(int point);  // shows it, too
    Routine End();

    List<Ref<PointerEventsHandler>> _points;  // round the ring
    List<Ref<Tintable>> _lines;               // from each point to the next one
    Ref<Tintable> _selected;                  // on the last one taken
    Ref<SceneObject> _skipObject, _failObject;

    Trace _chalk;
    bool _mayGoOn = false;  // the last one taken is pressed: a line may be led on from there
};

}  // namespace MG::MgGhoulbattle
