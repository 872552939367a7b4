#pragma once

#include "engine/base/list.h"
#include "engine/ui/button.h"
#include "kits/acting.h"
#include "kits/cut_to_length.h"
#include "kits/dials_stage.h"
#include "minigames/wooden_hand/alphabet_note.h"

// What all wooden hands have in common: a press bends a finger on, and after its last position it is straight again.
// The state keeps the position of each finger in one of its members.
template <class State, class Finger, List<int> State::*POSITIONS>
class FingersStage : public DialsStage<State> {
    BOOST_DESCRIBE_CLASS(FingersStage, (DialsStage<State>), (ClickFinger), (),
                         (Fingers, ClickSounds, startState, winState))

public:
    void Init() override {
        CutToLengthOf(startState, winState, Fingers.size());
        for (int i = 0; i < FingerCount(); ++i)
            if (const auto& button = Fingers[i].ClickButton)
                _clicks.push_back(button->OnClick.Listen([this, i] { ClickFinger(i); }));
    }
    State GetDefaultState() override { return StateOf(startState); }
    bool IsValid(const State& state) const override {
        const List<int>& positions = state.*POSITIONS;
        for (int i = 0; i < FingerCount(); ++i)
            if (positions[i] < 0 || positions[i] >= this->Count(i)) return false;
        return true;
    }
    void UpdateState(const State& state) override {
        for (int i = 0; i < FingerCount(); ++i) {
            Appear(Fingers[i].ClickButton);
            UpdateFinger(i, (state.*POSITIONS)[i], 0);
            ShowIndicators(i, (state.*POSITIONS)[i] == winState[i]);
        }
    }
    void ClickFinger(int finger) {  // by its button, or by whatever else the scene has for it
        if (this->IsActiveStage()) SoundList{ClickSounds}.PlayRandomClip();
        this->Press(finger, 1);
    }

protected:
    virtual float ChangeTime() const { return 0.3f; }
    virtual void UpdateFinger(int finger, int position, float seconds) = 0;  // shows it there

    int FingerCount() const { return static_cast<int>(Fingers.size()); }
    State GetSolvedState() const override { return StateOf(winState); }
    std::vector<int> Targets() const override { return winState; }
    int Value(int finger) const override { return (this->_state.*POSITIONS)[finger]; }
    void SetValue(int finger, int position) override { (this->_state.*POSITIONS)[finger] = position; }
    Routine ShowTurn(int finger, int steps) override {
        return Bend(finger, this->StepOver(finger, Value(finger), steps));
    }
    std::optional<Routine> JourneyTo(const State& state) override { return BendAll(state.*POSITIONS); }

    List<Finger> Fingers;

private:
    static State StateOf(const std::vector<int>& positions) {
        State state;
        state.*POSITIONS = positions;
        return state;
    }
    void ShowIndicators(int finger, bool isShown) {
        for (const auto& indicator : Fingers[finger].CorrectStateIndicatorObjects) indicator->SetActive(isShown);
    }
    Routine Bend(int finger, int position) {
        ShowIndicators(finger, false);
        UpdateFinger(finger, position, ChangeTime());
        co_await Seconds(ChangeTime());
        ShowIndicators(finger, position == winState[finger]);
    }
    Routine BendAll(List<int> positions) {
        for (int i = 0; i < FingerCount(); ++i) this->StartRoutine(Bend(i, positions[i]));
        co_await Seconds(ChangeTime());
    }

    List<Asset<AudioClip>> ClickSounds;
    List<int> startState{0, 0, 0, 0, 0}, winState{2, 2, 2, 2, 2};

    List<Subscription> _clicks;
};

namespace MG::Fingerposition {

struct Finger {
    Ref<Button> ClickButton;
    List<Ref<SceneObject>> StateObjects;  // what is seen of it in each position
    List<Ref<SceneObject>> CorrectStateIndicatorObjects;
};
BOOST_DESCRIBE_STRUCT(Finger, (), (ClickButton, StateObjects, CorrectStateIndicatorObjects))

struct State : IMgStageState {
    List<int> FingerpositionState;
};
BOOST_DESCRIBE_STRUCT(State, (), (FingerpositionState))

// A hand makes a sign of the finger alphabet, which can be looked up in notes.
class MmgFingerpositionStage final : public FingersStage<State, Finger, &State::FingerpositionState> {
    using Base = FingersStage<State, Finger, &State::FingerpositionState>;
    BOOST_DESCRIBE_CLASS(MmgFingerpositionStage, (Base), (Win), (), (_changeTime, _alphaNotes))

public:
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    void OnStartAgain() override { CloseAlphaNotes(); }
    void Win() { Complete(); }

protected:
    float ChangeTime() const override { return _changeTime; }
    int Count(int finger) const override { return static_cast<int>(Fingers[finger].StateObjects.size()); }
    void UpdateFinger(int finger, int position, float seconds) override;
    void Complete() override;

private:
    void CloseAlphaNotes();

    float _changeTime = 0.3f;
    List<Ref<MmgFingerpositionSmallAlphaNote>> _alphaNotes;
};

}  // namespace MG::Fingerposition

namespace MG::Fingerposition2 {

struct Finger {
    Ref<Button> ClickButton;
    Ref<SceneObject> RotatableTransform;
    List<float> StateAngles;  // of each position
    List<Ref<SceneObject>> CorrectStateIndicatorObjects;
};
BOOST_DESCRIBE_STRUCT(Finger, (), (ClickButton, RotatableTransform, StateAngles, CorrectStateIndicatorObjects))

struct State : IMgStageState {
    List<int> Fingerposition2State;
};
BOOST_DESCRIBE_STRUCT(State, (), (Fingerposition2State))

// A hand whose fingers turn.
class MmgFingerposition2Stage final : public FingersStage<State, Finger, &State::Fingerposition2State> {
    using Base = FingersStage<State, Finger, &State::Fingerposition2State>;
    BOOST_DESCRIBE_CLASS(MmgFingerposition2Stage, (Base), (), (), ())

protected:
    int Count(int finger) const override { return static_cast<int>(Fingers[finger].StateAngles.size()); }
    void UpdateFinger(int finger, int position, float seconds) override;
};

}  // namespace MG::Fingerposition2
