#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "scenes/pointer_events_handler.h"

class Text;

namespace MiniGames::mg_vedovurudsstory::Scripts {

struct Dialogue {
    List<Asset<AudioClip>> _audioClips;  // for each line, or none at all
    List<std::string> _localizationKeys;
};
BOOST_DESCRIBE_STRUCT(Dialogue, (), (_audioClips, _localizationKeys))

// Shows what somebody tells, line by line, with a way back. A line is heard when it is reached for the first time.
class DialogueTranscription final : public Component {
    BOOST_DESCRIBE_CLASS(DialogueTranscription, (Component), (), (),
                         (_localizationTable, _dialogues, _textField, _nextDialogueLineButton,
                          _nextDialogueLineButtonLight, _previousDialogueLineButton, _dialogueLineLockTime))

public:
    Event<int> OnDialogueLineStart, OnDialogueEnd;  // of which dialogue
    Event<> OnDialogueLineEnd;                      // its voice has ended, or somebody has gone on

    void Init();
    void SetDialogueIndex(int index) { _dialogue = index, _line = _lastLine = 0; }
    void PlayDialogue();
    void Stop();
    float GetDialogueLineLockTime() const { return _dialogueLineLockTime; }

private:
    void PlayNextDialogueLine(PointerEventsHandler&);
    void PlayPreviousDialogueLine(PointerEventsHandler&);
    void ShowLine(int line);
    void EnterNext(PointerEventsHandler&) { ShowLight(_isOverNext = true); }
    void ExitNext(PointerEventsHandler&) { ShowLight(_isOverNext = false); }
    void ShowLight(bool isOver);
    Routine DialogueLineEndDelayedCall(float seconds);
    Routine HighlightNextDialogueLine(float seconds);

    std::string _localizationTable;
    List<Dialogue> _dialogues;
    Ref<Text> _textField;
    Ref<PointerEventsHandler> _nextDialogueLineButton;
    Ref<SceneObject> _nextDialogueLineButtonLight;  // shown under the pointer, once a voice has begun; may be missing
    Ref<PointerEventsHandler> _previousDialogueLineButton;
    float _dialogueLineLockTime = 0.5f;

    int _dialogue = 0, _line = 0, _lastLine = 0;   // shown now; the furthest one reached
    bool _isOverNext = false, _isLightOn = false;  // the light may be shown
    RoutineHandle _telling, _lighting;
};

}  // namespace MiniGames::mg_vedovurudsstory::Scripts
