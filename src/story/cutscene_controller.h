#pragma once

#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer_events.h"
#include "story/cutscene_tasks.h"

#include <functional>
#include <memory>

class Button;
class CanvasGroup;
class Text;

struct CutsceneStage {
    CutsceneTasks Tasks;
    std::string SubtitleKey;  // of the table "Voiceovers"
    Ref<CanvasGroup> Picture;
    float Duration = 0;  // until the next stage, whether its tasks are done or not
    Asset<AudioClip> Voice;
};
BOOST_DESCRIBE_STRUCT(CutsceneStage, (), (Tasks, SubtitleKey, Picture, Duration, Voice))

// A scene without the player, told stage by stage over the location, which the camera may come near to.
class CutsceneController final : public Component, public IHitFilter, public IPressedMeanwhile {
    BOOST_DESCRIBE_CLASS(CutsceneController, (Component), (), (),
                         (_stages, _skipButton, _textOutput, _textOutput2, _shade))

public:
    using Stage = CutsceneStage;

    void Show(std::function<void()> onComplete);
    void LoadTasks() const;  // shows at once what it leaves behind
    void Skip();
    static void SkipCurrentCutscene();
    static bool IsAnyShown() { return bool(_currentCutscene); }

    // When all is told and the place is only drawn back into view, whoever presses something there means that.
    bool TakesHit(Vec2 position) const override;
    bool IsPressedMeanwhile() const override { return true; }  // the way to skip it

protected:
    void OnCreated() override;
    void OnDisabled() override;
    void OnDestroyed() override { StopTasks(); }

private:
    Routine Play();
    void BringWordsInFront() const;
    void PutInterfaceAway();
    void Begin(const Stage& stage);
    static Routine See(const Stage& stage);
    void ShowSubtitle(const std::string& key);
    void StopTasks();
    void Complete();
    void Close();

    List<Stage> _stages;
    Ref<Button> _skipButton;
    Ref<Text> _textOutput, _textOutput2;
    Ref<SceneObject> _shade;  // behind their words, over the pictures; may be left out

    static inline Ref<CutsceneController> _currentCutscene;
    std::shared_ptr<void> _quiet;  // while it is shown
    std::function<void()> _onComplete;
    bool _isShown = false, _isEnding = false, _isOddText = false;
    bool _isInTalk = false;  // for which the interface has gone already, and stays away
    Subscription _skip, _talkEnd;
    InputLock::Token _wayBack;          // held as soon as all is told
    std::vector<RoutineHandle> _tasks;  // some may outlast the cut-scene
};
