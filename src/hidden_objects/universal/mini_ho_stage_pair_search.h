#pragma once

#include "hidden_objects/framework/pair_stage.h"

// Pairs in a small scene, whose pictures may lie on several pages.
class MiniHOStagePairSearch final : public PairStage {
public:
    enum class TaskFoundDisappearModeEnum { HideWithFx, No };
    BOOST_DESCRIBE_NESTED_ENUM(TaskFoundDisappearModeEnum, HideWithFx, No)

private:
    BOOST_DESCRIBE_CLASS(MiniHOStagePairSearch, (PairStage),
                         (TaskFoundDisappearMode, removeWrongLightPauseTime, removeCorrectLightPauseTime), (), ())

public:
    TaskFoundDisappearModeEnum TaskFoundDisappearMode = TaskFoundDisappearModeEnum::HideWithFx;
    float removeWrongLightPauseTime = 0.2f;
    float removeCorrectLightPauseTime = 0;

    void LoadStage() override;
    void TaskFound(SceneObject* sprite, Callback functionEnd) override;
    HOHint GetHintInfo() override;  // one step towards a pair, which may lie on two pages
    void OnHOClose() override;      // what was picked is let go

protected:
    void SetTaskLocked(const std::string&, TaskLock) override {}
    void ShowInPanel(const HOPairTask&, bool) override {}  // the count is right before they have left
    float PauseBeforeLettingGo(bool isPair) const override {
        return isPair ? removeCorrectLightPauseTime : removeWrongLightPauseTime;
    }
    bool WaitsForEffects() const override { return true; }
    bool IsOneLetGoAfterTheOther() const override { return true; }
    void Vanish(SceneObject& object) override;

private:
    void ShowWhatIsLeft();
};
