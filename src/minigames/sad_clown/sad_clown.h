#pragma once

#include "engine/base/list.h"
#include "kits/rounds_stage.h"

class Puppet;
class SkeletonAnimator;
class Text;

// Signs that light up one after another.
class MgConversationWithDonalIndicator final : public Component {
    BOOST_DESCRIBE_CLASS(MgConversationWithDonalIndicator, (Component), (), (), (_indicatorBars))

public:
    const List<Ref<SceneObject>>& IndicatorBars() const { return _indicatorBars; }
    void FillTill(int value);
    void Reset();

private:
    List<Ref<SceneObject>> _indicatorBars;
};

// Something that could be said.
class MgConversationWithDonalQuestion final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgConversationWithDonalQuestion, (Component), (), (),
                         (_isJoy, _setVoice, _animationName, _textField, QuestionIndex))

public:
    Event<MgConversationWithDonalQuestion&> OnSelected;
    bool IsLocked = false;
    int QuestionIndex = 0;  // among the answers of its kind

    bool IsJoy() const { return _isJoy; }
    const Asset<AudioClip>& Voice() const { return _setVoice; }
    const std::string& AnimationName() const { return _animationName; }

    void Show(bool isJoy, int index, const std::string& key);
    void OnPointerDown(const PointerEvent&) override {
        if (!IsLocked) OnSelected(*this);
    }

protected:
    void OnCreated() override;

private:
    bool _isJoy = false;
    Asset<AudioClip> _setVoice;
    std::string _animationName;
    Ref<Text> _textField;
};

struct MgConversationWithDonalState : IMgStageState {
    List<int> selectedJoyQuestions, selectedGriefQuestions;
};
BOOST_DESCRIBE_STRUCT(MgConversationWithDonalState, (), (selectedJoyQuestions, selectedGriefQuestions))

// Somebody sad is talked to. Each time one of the answers helps and the others make it worse, and none is ever
// offered again once it was given.
class MgConversationWithDonalFirstStage final : public RoundsStage<MgConversationWithDonalState> {
    BOOST_DESCRIBE_CLASS(MgConversationWithDonalFirstStage, (RoundsStage<MgConversationWithDonalState>), (), (),
                         (_griefIndicator, _joyIndicator, _setSkeletonAnimation, _staticAnimation, _setCanvasGroup,
                          _setQuestions, _joyQuestions, _griefQuestions, _replies))

public:
    using State = MgConversationWithDonalState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    bool IsLost() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    bool LocksInput() const override { return false; }
    void SetOpen(bool isOpen) override { LockQuestions(!isOpen); }
    Routine Ask() override;
    Routine Reply(int answer) override;

private:
    void LockQuestions(bool isLocked);
    void Deal();

    Ref<MgConversationWithDonalIndicator> _griefIndicator, _joyIndicator;
    Ref<SkeletonAnimator> _setSkeletonAnimation;
    std::string _staticAnimation;
    Ref<CanvasGroup> _setCanvasGroup;
    List<Ref<MgConversationWithDonalQuestion>> _setQuestions;
    List<std::string> _joyQuestions, _griefQuestions;  // in the table "Mg_info"
    Ref<Puppet> _replies;                              // with the answer's entry and "_reply"

    bool _keepsFirstAnswers = true;  // a new game begins with those of the scene
    List<Subscription> _presses;
};
