#pragma once

#include "engine/base/list.h"
#include "kits/rounds_stage.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class Button;
class Fillable;
class SkeletonAnimator;
class AccidentPictureFirstStage;

class AccidentPictureAnswer final : public Component {
    BOOST_DESCRIBE_CLASS(AccidentPictureAnswer, (Component), (), (), (setPictureQuestionManager, _setButton, _isTruth))

protected:
    void OnCreated() override;

private:
    void Answer();

    Ref<AccidentPictureFirstStage> setPictureQuestionManager;
    Ref<Button> _setButton;
    bool _isTruth = false;
};

// Is asked whenever it is shown.
class AccidentPictureQuestion final : public Component {
    BOOST_DESCRIBE_CLASS(AccidentPictureQuestion, (Component), (), (), (_questionAudio, _animationName))

public:
    void SetStage(AccidentPictureFirstStage& stage) { _stage = stage; }

protected:
    void OnEnabled() override;

private:
    Routine Ask();

    Asset<AudioClip> _questionAudio;
    std::string _animationName;
    Ref<AccidentPictureFirstStage> _stage;
};

struct AccidentQuestionsState : IMgStageState {
    int lastPassedQuestion = 0, correctQuestions = 0;
};
BOOST_DESCRIBE_STRUCT(AccidentQuestionsState, (), (lastPassedQuestion, correctQuestions))

// Somebody asks, question after question. Two true answers are enough; with fewer it all begins again.
class AccidentPictureFirstStage final : public RoundsStage<AccidentQuestionsState> {
    BOOST_DESCRIBE_CLASS(AccidentPictureFirstStage, (RoundsStage<AccidentQuestionsState>), (), (),
                         (_questions, _fillImage, _trueSound, _falseSound, _setSkeletonAnimation))

public:
    using State = AccidentQuestionsState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    bool CheckWin() override { return _state.lastPassedQuestion >= Count() && _state.correctQuestions > 1; }

    void MoveNextQuestion(bool isTruth) { Answer(isTruth); }
    float PlayAnimation(const std::string& animationName, bool loop);  // its length; -1 if there is none
    void SkipFarewell() override { Object().SetActive(false); }

protected:
    State GetSolvedState() const override { return {.lastPassedQuestion = Count(), .correctQuestions = Count()}; }
    bool LocksInput() const override { return false; }
    Routine Ask() override;
    Routine Reply(int isTruth) override;
    Routine Farewell() override;

private:
    int Count() const { return static_cast<int>(_questions.size()); }
    void ActivateQuestion(int index);  // that one alone; -1: none
    void FillBar(float seconds);

    List<Ref<AccidentPictureQuestion>> _questions;
    Ref<Fillable> _fillImage;
    Asset<AudioClip> _trueSound, _falseSound;
    Ref<SkeletonAnimator> _setSkeletonAnimation;
};
