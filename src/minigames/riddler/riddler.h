#pragma once

#include "engine/base/list.h"
#include "kits/ordered_stage.h"
#include "scenes/pointer_events_handler.h"

class SkeletonAnimator;
class Text;

// A ring with a picture in it: an answer.
class MgUnknownVillainContainer final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgUnknownVillainContainer, (PointerEventsHandler), (), (), (_correctLight, _wrongLight))

public:
    void SetCorrectState(bool isCorrect);
    void ActivateWrongLight();

private:
    Ref<SceneObject> _correctLight, _wrongLight;

    Tween _wrong;
};

struct RiddleLine {
    Asset<AudioClip> LineVoice;  // how long it takes
    std::string LineBbt;
};
BOOST_DESCRIBE_STRUCT(RiddleLine, (), (LineVoice, LineBbt))

struct MgUnknownVillainState : IMgStageState {
    bool IsAnswered = false;
};
BOOST_DESCRIBE_STRUCT(MgUnknownVillainState, (), (IsAnswered))

// Somebody asks for several things at once. Their rings are pressed in that order; a wrong one changes nothing.
class MgUnknownVillainStage final : public OrderedStage<MgUnknownVillainState> {
    BOOST_DESCRIBE_CLASS(MgUnknownVillainStage, (OrderedStage<MgUnknownVillainState>), (), (),
                         (_turnSequence, _correctAnswersCount, _containersPack, _startDialogue, _endDialogue, _table,
                          _text, _skeleton, _static, _lipsync, _laugh, _rightSound, _wrongSound))

public:
    using State = MgUnknownVillainState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.IsAnswered; }

protected:
    State GetSolvedState() const override { return {.IsAnswered = true}; }
    Routine Run() override;
    Routine Farewell() override { return PlayDialogueSequence(_endDialogue); }
    bool IsNext(const Component& container) const override { return &container == _turnSequence[_answers].Get(); }
    Routine DoNext(const Component& container) override;
    Routine Miss(const Component& container) override;

private:
    void CheckContainerSelection(PointerEventsHandler& container) { Press(container); }
    void Write(const RiddleLine& line);
    Routine PlayDialogueSequence(const std::vector<RiddleLine>& lines);

    List<Ref<MgUnknownVillainContainer>> _turnSequence;  // the right answers first, in their order
    int _correctAnswersCount = 1;
    Ref<CanvasGroup> _containersPack;
    List<RiddleLine> _startDialogue, _endDialogue;  // the last line of the first one is the riddle
    std::string _table;
    Ref<Text> _text;
    Ref<SkeletonAnimator> _skeleton;  // who asks
    std::string _static, _lipsync, _laugh;
    Asset<AudioClip> _rightSound, _wrongSound;

    int _answers = 0;        // right ones so far
    bool _isAsked = false;   // after a reset the riddle only stands there
    char _conversation = 0;  // holds the input lock
};
