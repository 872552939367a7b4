#pragma once

#include "engine/base/list.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/rounds_stage.h"
#include "minigames/up_his_sleeve/table.h"

// A mark for each stage that is passed.
class MmgGameWithGhostStageIndicator final : public Component {
    BOOST_DESCRIBE_CLASS(MmgGameWithGhostStageIndicator, (Component), (), (), (_checkMarks))

public:
    void Show(int passed) {
        Appear(Object());
        Mark(passed);
    }
    void Mark(int passed) {
        for (int i = 0; i < std::ssize(_checkMarks); ++i) ShowIfSet(_checkMarks[i], {}, i < passed);
    }

private:
    List<Ref<SceneObject>> _checkMarks;
};

struct MmgGameWithGhostsState : IMgStageState {
    int lastPassedStage = 0;
};
BOOST_DESCRIBE_STRUCT(MmgGameWithGhostsState, (), (lastPassedStage))

// A ghost swaps cards, and one has to be followed. At last he cheats: then the right card is none of those on the
// table.
class MmgGameWithGhostsStage final : public RoundsStage<MmgGameWithGhostsState> {
    BOOST_DESCRIBE_CLASS(MmgGameWithGhostsStage, (RoundsStage<MmgGameWithGhostsState>), (), (),
                         (MaxStages, _stageIndicator))

public:
    using State = MmgGameWithGhostsState;

    void OnCardPressed(int card) { Answer(card); }

    void Init() override {
        _table = MmgGameWithGhostsManager::Of(*this);
        _table->Init();
        _stageIndicator->Mark(0);  // also while another ghost is played with
    }
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override {
        return state.lastPassedStage >= 0 && state.lastPassedStage <= MaxStages;
    }
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.lastPassedStage >= MaxStages; }
    Routine Skip(bool isChained) override;

protected:
    Routine Ask() override;
    Routine Reply(int card) override;

private:
    bool IsFinalStage() const { return _state.lastPassedStage == MaxStages - 1; }
    void PassStages(int passed);

    int MaxStages = 1;  // the last one is the trick
    Ref<MmgGameWithGhostStageIndicator> _stageIndicator;

    Ref<MmgGameWithGhostsManager> _table;
    bool _isRevealed = false;  // the player knows which card to follow
};
