#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "hidden_objects/framework/marked_stage.h"
#include "scenes/actions/action_step.h"

// Two things that belong together. That one of them is picked is shown by its light, or by its steps.
struct HOPairTask {
    std::string Name;
    Ref<SceneObject> Object1, Light1;
    StepList OpenActionSteps1, CloseActionSteps1;
    Ref<SceneObject> Object2, Light2;
    StepList OpenActionSteps2, CloseActionSteps2;
    List<std::unique_ptr<AdditionalHideEffectBase>> CompletedTaskEffects;

    bool Has(const SceneObject* object) const { return object && (Object1 == object || Object2 == object); }
    SceneObjects Both() const { return {Object1, Object2}; }

    Routine ShowCompletedTask() const;
    void LoadCompletedTask() const;
};
BOOST_DESCRIBE_STRUCT(HOPairTask, (),
                      (Name, Object1, Light1, OpenActionSteps1, CloseActionSteps1, Object2, Light2, OpenActionSteps2,
                       CloseActionSteps2, CompletedTaskEffects))

// The player presses two things, one after the other. If they are a pair, both leave; if not, both are let go.
class PairStage : public MarkedStage {
public:
    enum class SelectionMode { ChangeLight, PlaySteps };
    BOOST_DESCRIBE_NESTED_ENUM(SelectionMode, ChangeLight, PlaySteps)

private:
    BOOST_DESCRIBE_CLASS(PairStage, (MarkedStage), (PairTaskList), (),
                         (_selectionMode, animLightTime, _isNotPlayStepsAfterSuccessFind, _showLightSound,
                          _hideLightSound, _correctPairSound, _wrongPairSound))

public:
    List<HOPairTask> PairTaskList;

    void Init(StagedHOController& controller) override;
    bool IsWin() const override { return CountDone() == static_cast<int>(PairTaskList.size()); }
    void WinStage(Callback functionEnd) override;

    void TaskFound(SceneObject* sprite, Callback functionEnd) override;
    void UpdateInputs() override;
    HOHint GetHintInfo() override;  // with one picked, the other

    int GetTotalValueForCounter() const override { return static_cast<int>(PairTaskList.size()); }
    int GetCurrentValueForCounter() const override { return CountDone(); }
    int GetTotalCorrectClicksCount() const override { return GetTotalValueForCounter(); }
    int GetCurrentCorrectClicksCount() const override { return CountDone(); }
    std::vector<std::string> GetIDListForSaveInBit() const override;

protected:
    void ShowDoneTasks(bool isWithChangesInPanel) override;
    bool IsDone(const HOPairTask& pair) const { return IsEventDone(pair.Name); }
    int CountDone() const;
    const HOPairTask* PairOf(const SceneObject* object) const;
    SceneObject* Picked() const { return _selectedSprite.Get(); }
    void PutLightsOut();  // nothing is picked any more
    std::vector<HOToDo> WhatIsLeft() const override;
    std::vector<std::string> AvailableTasks() const override;  // all: a text that counts shows none

    // What kinds of this stage do in their own way.
    virtual void ShowInPanel(const HOPairTask& completed, bool isWithAnimation) = 0;
    virtual float LightWhen(bool isPicked) const { return isPicked ? 1.0f : 0.0f; }
    virtual bool IsLitWhenFound() const { return false; }
    virtual float PauseBeforeLettingGo(bool /*isPair*/) const { return 0; }  // with both lights on
    virtual bool WaitsForEffects() const { return false; }          // until it tells of the find; the player never does
    virtual bool IsOneLetGoAfterTheOther() const { return false; }  // before they leave, where it takes steps
    virtual void Vanish(SceneObject& object);

    Routine ShowPicked(Ref<SceneObject> object, bool isPicked);

private:
    Routine Press(Ref<SceneObject> object, Callback functionEnd);
    Routine LetGo(Ref<SceneObject> first, Ref<SceneObject> second, bool areLit);
    Routine Part(const HOPairTask& pair);
    void SetLight(const Ref<SceneObject>& lamp, bool isPicked) const;  // at once
    void LeaveTogether(const HOPairTask& pair);

    SelectionMode _selectionMode = SelectionMode::ChangeLight;
    float animLightTime = 0.2f;
    bool _isNotPlayStepsAfterSuccessFind = true;
    Asset<AudioClip> _showLightSound, _hideLightSound, _correctPairSound, _wrongPairSound;

    Ref<SceneObject> _selectedSprite;
};
