#pragma once

#include "hidden_objects/framework/ho_stage_base.h"
#include "hidden_objects/framework/stage_dialogue.h"

// People talk, and when they have done so the search goes on.
class HOStageDialogue final : public HOStageBase {
    BOOST_DESCRIBE_CLASS(HOStageDialogue, (HOStageBase), (), (), (_isStoryModeOnly, _dialogueName))

public:
    static constexpr const char* SAVE_KEY = "dialog_complete";

    void LoadStage() override;
    void TaskFound(SceneObject* none, Callback functionEnd) override;
    bool IsWin() const override { return IsEventDone(SAVE_KEY); }
    void OnHOClose() override { _dialogue.Leave(); }

    HOHint GetHintInfo() override { return {}; }
    int GetTotalValueForCounter() const override { return 1; }
    int GetCurrentValueForCounter() const override { return IsWin(); }
    int GetTotalCorrectClicksCount() const override { return GetTotalValueForCounter(); }
    int GetCurrentCorrectClicksCount() const override { return GetCurrentValueForCounter(); }
    std::vector<std::string> GetIDListForSaveInBit() const override { return {IdOf(SAVE_KEY)}; }

private:
    bool _isStoryModeOnly = true;
    std::string _dialogueName;  // a talk of the search's own scene
    StageDialogue _dialogue;
};
