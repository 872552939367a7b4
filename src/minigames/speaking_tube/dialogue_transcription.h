#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "scenes/pointer_events_handler.h"

class Text;

// Shows what somebody tells, line by line, with a way back. A line is heard when it is reached for the first time.
class DialogueTranscription final : public Component {
    BOOST_DESCRIBE_CLASS(DialogueTranscription, (Component), (), (),
                         (_localizationTable, _localizationKeys, _audioClips, _textField, _nextDialogueLineButton,
                          _nextDialogueLineButtonLight, _previousDialogueLineButton, _dialogueLineLockTime))

public:
    Event<> OnDialogueLineStart, OnDialogueLineEnd, OnDialogueEnd;

    void Init();
    void PlayDialogue();  // from its first line
    void Stop();
    float GetDialogueLineLockTime() const { return _dialogueLineLockTime; }

private:
    void PlayNextDialogueLine(PointerEventsHandler&);
    void PlayPreviousDialogueLine(PointerEventsHandler&);
    void ShowLine(int line);
    Routine Tell();

    std::string _localizationTable;
    List<std::string> _localizationKeys;
    List<Asset<AudioClip>> _audioClips;  // for each line, or none at all
    Ref<Text> _textField;
    Ref<PointerEventsHandler> _nextDialogueLineButton;
    Ref<SceneObject> _nextDialogueLineButtonLight;  // shown once a line has been told
    Ref<PointerEventsHandler> _previousDialogueLineButton;
    float _dialogueLineLockTime = 0.5f;

    int _line = 0, _lastLine = 0;  // shown now; the furthest one reached
    RoutineHandle _telling;
};
