#pragma once

#include "hidden_objects/framework/voice_extension.h"
#include "hidden_objects/framework/words_stage.h"

// Somebody tells what to look for: the text is read aloud, and a figure may speak it.
class HOStageHighlightedWords final : public WordsStage {
    BOOST_DESCRIBE_CLASS(HOStageHighlightedWords, (WordsStage), (), (),
                         (_isTasksInVoiceovers, _spineObject, _lipsyncAnimationName, _staticAnimationName,
                          _lipsyncAudioClip))

public:
    void LoadStage() override;
    void WinStage(Callback functionEnd) override;
    void OnHOClose() override;

protected:
    bool DoesPanelChangeAtOnce() const override { return true; }
    std::string Text() const override;

private:
    bool _isTasksInVoiceovers = true;  // the text's table, else it is that of all tasks
    Ref<SkeletonAnimator> _spineObject;
    std::string _lipsyncAnimationName, _staticAnimationName;  // speaking, and behind it
    Asset<AudioClip> _lipsyncAudioClip;
    UniversalHOVoiceExtension _voice;
};
