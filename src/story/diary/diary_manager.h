#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "engine/sound/audio_clip.h"
#include "interface/open_paper.h"
#include "kits/presses.h"
#include "story/diary/diary_layer.h"

#include <memory>
#include <optional>

class Animator;

// Ines' notebook. It keeps letters, signs and what people said, and now and then it asks her for a conclusion: then it
// lies open until she has come to it. All that stands in it follows from the save.
class DiaryManager final : public Singleton<DiaryManager>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(DiaryManager, (Singleton<DiaryManager>), (DiaryUIState), (),
                         (_diaryLayers, _diaryUIButton, _diaryExitButton, _diaryInventoryExitButton, _diaryUiAnimator,
                          _unread, _diaryUI, _pickUpEffect, _diaryOpenSound, _diaryClosedSound, _pageSwitchSound,
                          _hintBbt, _correctBbt, _incorrectBbt, _initialBbt, _conclusionBbt, _conclusionLockBbt,
                          _mapButton))

public:
    // ---- notes

    void AddNote(DiaryName diaryName, const std::string& text);  // once; also a line of the table "Diary"
    void MoveToDiary(SceneObject* object);                       // flies there

    // ---- the window

    void DiaryUIState();  // its buttons open or close it; a scene may bind them to this, too
    void SetDiaryState(bool state);
    bool IsOpen() const { return _diaryOpen; }
    bool TryClose() {  // not while there is something to conclude
        if (_diaryOpen) Toggle();
        return !_diaryOpen;
    }
    void MoveTo(DiaryName lastElement, bool openTill);  // turns the tabs to there, on or back
    DiaryLayer* GetDiary(DiaryName name) const;
    std::vector<SceneObject*> DiaryHint() const;  // of the open page

    // ---- conclusions

    void ConclusionSequence();
    void UnlockExit();
    void ShowConclusionBbt(bool isCorrect) const;
    void ShowHintBbt() const;

    void Initialize() override;
    void Load() override;
    void Unload() override;

private:
    void OnSceneLoaded(const std::string& sceneName);
    void GoOnConcluding();
    void ShowAll();  // as saved

    void WriteWhatHappened(const std::string& = "");
    bool Begin();  // the notebook, if there is none yet
    Routine SayWhatFor() const;
    Routine Add(DiaryName name, std::string text);
    Routine Fly(Ref<SceneObject> object);

    void Toggle();
    void ShowButton() const;
    void ShowTabs();
    bool Turn(DiaryName lastElement, bool openTill);
    void HideAllDiaries() const;
    void TurnToNews();
    void StartTutorial() const;
    void CloseAtOnce();
    void GoBack(bool& isClosing);
    void HoldBackTask(bool& isHeldBack);

    List<Ref<DiaryLayer>> _diaryLayers;
    Ref<Button> _diaryUIButton;
    Ref<Button> _diaryExitButton, _diaryInventoryExitButton;  // two ways out; either may be left out
    Ref<Animator> _diaryUiAnimator;
    Ref<SceneObject> _unread;  // is seen on the button while there is something new
    Ref<SceneObject> _diaryUI, _pickUpEffect;
    Asset<AudioClip> _diaryOpenSound, _diaryClosedSound;
    List<Asset<AudioClip>> _pageSwitchSound;
    std::string _hintBbt, _correctBbt, _incorrectBbt, _initialBbt, _conclusionBbt, _conclusionLockBbt;
    Ref<Button> _mapButton;

    List<Subscription> _tabs;
    bool _diaryOpen = false, _isMapUsable = false;  // when it isn't open
    std::shared_ptr<void> _quiet;                   // while it is open
    std::optional<OpenPaper> _paper;
    Clicks _clicks;
};
