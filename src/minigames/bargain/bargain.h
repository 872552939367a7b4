#pragma once

#include "engine/base/list.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "kits/rounds_stage.h"

class MgNegotiationsAnswer final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MgNegotiationsAnswer, (Component), (), (), (_hintCanvasGroup))

public:
    Event<MgNegotiationsAnswer&> OnClick;

    void OnPointerClick(const PointerEvent&) override { OnClick(*this); }
    void SetVisible(bool isVisible) { Object().SetActive(isVisible); }
    void HideHint();
    Tween ShowHint();  // tells why it was the wrong one

private:
    Ref<CanvasGroup> _hintCanvasGroup;
};

// Something that is said, and what could be said to that.
class MgNegotiationsDialogue final : public Component {
    BOOST_DESCRIBE_CLASS(MgNegotiationsDialogue, (Component), (), (), (answers))

public:
    List<Ref<MgNegotiationsAnswer>> answers;

    void SetVisible(bool isVisible, bool isOpen);  // at once
    Tween FadeIn(bool isOpen);
    bool IsVisible() const { return Group().Alpha() == 1; }
    void LeaveOnly(int answer);  // -1: all are there

private:
    CanvasGroup& Group() const { return CanvasGroup::Of(Object()); }
};

struct MgNegotiationsState : IMgStageState {
    List<int> Answers;  // for each dialogue, -1: not yet
    int CurDialogue = 0;
};
BOOST_DESCRIBE_STRUCT(MgNegotiationsState, (), (Answers, CurDialogue))

// A bargain, line by line. Only the last answer shows whether all of them were good; who fails is told why.
class MgNegotiationsStage final : public RoundsStage<MgNegotiationsState> {
    BOOST_DESCRIBE_CLASS(MgNegotiationsStage, (RoundsStage<MgNegotiationsState>), (), (),
                         (_dialogues, _winAnswers, _tryAgainBtn))

public:
    using State = MgNegotiationsState;

    void Init() override;
    State GetDefaultState() override { return {.Answers = std::vector<int>(_dialogues.size(), -1)}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.Answers == _winAnswers; }
    Routine Skip(bool isChained) override;

protected:
    Routine Ask() override;
    Routine Reply(int answer) override;

private:
    bool IsAnswered() const { return _state.CurDialogue == static_cast<int>(_dialogues.size()); }
    void ProcessAnswerClick(int answer);
    Routine ShowFailHints();
    CanvasGroup& TryAgainGroup() const { return CanvasGroup::Of(_tryAgainBtn->Object()); }

    List<Ref<MgNegotiationsDialogue>> _dialogues;
    List<int> _winAnswers;
    Ref<Button> _tryAgainBtn;

    List<Subscription> _presses;
};
