#pragma once

#include "engine/base/list.h"
#include "hidden_objects/classic/covers.h"
#include "hidden_objects/classic/ho_stage_pair_search.h"

// Pairs behind doors, of which only a few stay open. When they close by themselves, what was picked is let go.
class HOStagePairSearchWithCover final : public HOStagePairSearch {
    BOOST_DESCRIBE_CLASS(HOStagePairSearchWithCover, (HOStagePairSearch), (), (), (_additionalMechanics))

public:
    void Init(StagedHOController& controller) override;
    void LoadStage() override;
    void CompletePreviousTasks(bool isWithChangesInPanel) override;
    void WinStage(Callback functionEnd) override;
    void UpdateInputs() override;
    HOHint GetHintInfo() override;

protected:
    std::vector<std::string> AvailableTasks() const override { return PairStage::AvailableTasks(); }  // named or not
    void SetTaskLocked(const std::string&, TaskLock) override {}
    void Vanish(SceneObject& object) override;

private:
    void ShowLights(bool areVisible) const;
    void StartMechanics();
    void LetGoOfPicked();
    Ref<SceneObject> HintFor(const Ref<SceneObject>& object) const;  // or the door before it
    static int CountOpen(const HOPairTask& pair);

    List<std::unique_ptr<HOAdditionalMechanic>> _additionalMechanics;
};
