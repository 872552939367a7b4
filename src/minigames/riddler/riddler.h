#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class PointerEnterHandler;
class SkeletonAnimator;
class Text;

namespace MiniGames::mg_unknownvillain::Scripts {

// Two rings that turn against each other, with an answer in them.
class MgUnknownVillainContainer final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgUnknownVillainContainer, (PointerEventsHandler), (), (),
                         (_correctLight, _wrongLight, _innerCircle, _outerCircle, _pointerEnterHandler, targetAngle,
                          rotationDuration))

public:
    void StartRotation();
    void StopRotation();
    void SetCorrectState(bool state);
    void ActivateWrongLight();

private:
    Ref<SceneObject> _correctLight, _wrongLight, _innerCircle, _outerCircle;
    Ref<PointerEnterHandler> _pointerEnterHandler;
    float targetAngle = 90, rotationDuration = 1;

    Tween _innerRotation, _outerRotation, _wrong;
};

struct CharacterLine {
    Asset<AudioClip> _lineVoice;  // how long it takes
    std::string _lineBbT;
    std::string _lipsingAnimationName;
};
BOOST_DESCRIBE_STRUCT(CharacterLine, (), (_lineVoice, _lineBbT, _lipsingAnimationName))

struct DialogueSequence {
    List<CharacterLine> _charactersLines;
};
BOOST_DESCRIBE_STRUCT(DialogueSequence, (), (_charactersLines))

struct Turn {
    List<Ref<MgUnknownVillainContainer>> _turnSequence;  // the right answers first, in their order
    List<DialogueSequence> _dialogueSequences;           // the first one asks; the very last one ends the game
    Ref<CanvasGroup> _containersPack;
    int _correctAnswersCount = 1;
};
BOOST_DESCRIBE_STRUCT(Turn, (), (_turnSequence, _dialogueSequences, _containersPack, _correctAnswersCount))

struct State : IMgStageState {
    int CurrentTurn = 0;
    bool IsLastConversationMade = false;
};
BOOST_DESCRIBE_STRUCT(State, (), (CurrentTurn, IsLastConversationMade))

// Somebody asks, turn after turn, and is answered by pressing things in the right order. Each turn is skipped by
// itself.
class MgUnknownVillainStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MgUnknownVillainStage, (StageShell<State>), (), (),
                         (_turns, _screens, _skeleton, _manager, _static, _laugh, _question, _rightSound, _wrongSound))

public:
    void Init() override;
    State GetDefaultState() override { return {.CurrentTurn = _turnBeforeReset}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.IsLastConversationMade; }
    void OnReset() override { _turnBeforeReset = _state.CurrentTurn; }
    Routine Skip(bool isChained) override;

protected:
    Fading::Pieces FadingPieces() const override { return {Now()._containersPack->Object()}; }
    Routine Run() override;
    void Judge() override;
    void OnDisabled() override;

private:
    const Turn& Now() const { return _turns[_state.CurrentTurn]; }
    void ShowContainers();
    void Rest();
    void CheckContainerSelection(PointerEventsHandler& container);
    Routine EndTurn();
    Routine PlayDialogueSequence(const DialogueSequence& sequence);
    void Write(const CharacterLine& line);

    List<Turn> _turns;
    Ref<CanvasGroup> _screens;
    Ref<SkeletonAnimator> _skeleton;  // who asks
    Ref<SceneObject> _manager;        // which runs the stage, for the author
    std::string _static, _laugh;      // the latter at a wrong answer
    Ref<Text> _question;              // where what was said last can be read, the riddle while one answers
    Asset<AudioClip> _rightSound, _wrongSound;

    int _answers = 0;       // right ones so far
    bool _isAsked = false;  // and isn't asked again after a reset
    int _turnBeforeReset = 0;
};

}  // namespace MiniGames::mg_unknownvillain::Scripts
