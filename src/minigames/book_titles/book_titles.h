#pragma once

#include "engine/base/list.h"
#include "kits/dials_stage.h"
#include "scenes/actions/action_step.h"

class AudioClip;
class PointerEventsHandler;

namespace MG::Friendsfears {

struct CellVariables {
    Ref<PointerEventsHandler> Zone;
    Ref<SceneObject> TextGO;
    Ref<SceneObject> WinBookGO, LossBookGO;  // one of them shows: whether the title is the right one
    List<int> Relations;                     // the books that change along
};
BOOST_DESCRIBE_STRUCT(CellVariables, (), (Zone, TextGO, WinBookGO, LossBookGO, Relations))

struct State : IMgStageState {
    List<int> CellsState;
};
BOOST_DESCRIBE_STRUCT(State, (), (CellsState))

// Books change their titles, and those of others, until each has its own.
class MgFriendsfearsStage final : public DialsStage<State> {
    BOOST_DESCRIBE_CLASS(MgFriendsfearsStage, (DialsStage<State>), (), (),
                         (cellInfos, startState, winState, updateCellTime, _clickSound, _textsIds,
                          _beforeDisappearActionSteps))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, startState}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    Routine Skip(bool isChained) override;

protected:
    std::vector<int> Targets() const override { return winState; }
    int Value(int book) const override { return _state.CellsState[book]; }
    void SetValue(int book, int title) override { _state.CellsState[book] = title; }
    int Count(int) const override { return static_cast<int>(_textsIds.size()); }
    std::vector<int> Linked(int book) const override { return cellInfos[book].Relations; }
    bool SavesFirst() const override { return true; }
    Routine ShowTurn(int book, int steps) override;

private:
    void OnZoneClick(int book);
    void ShowTitle(int book, int title);
    void ShowMarker(int book, bool isRight, float seconds);
    void ChangeTitle(int book, int title);

    List<CellVariables> cellInfos;
    List<int> startState, winState;
    float updateCellTime = 0.2f;
    Asset<AudioClip> _clickSound;
    List<std::string> _textsIds;           // in the table "Mg_info"; all books share them
    StepList _beforeDisappearActionSteps;  // scenes may name some; the titles change without them

    List<Subscription> _clicks;
};

}  // namespace MG::Friendsfears
