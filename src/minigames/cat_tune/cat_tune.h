#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/image.h"
#include "kits/ordered_stage.h"

namespace MG::Entercode {

// A key that sounds as soon as it goes down.
class MgEntercodeButton final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgEntercodeButton, (Component), (), (), (_value, _sound, _down))

public:
    Event<MgEntercodeButton&> OnPressed;

    int Value() const { return _value; }
    void OnPointerDown(const PointerEvent&) override { OnPressed(*this); }
    void Sound();
    void Rest() { Tween::Fade(_down, 0, 0); }

private:
    int _value = -1;
    Asset<AudioClip> _sound;
    Ref<Image> _down;  // its look while it is down
};

struct CodeElement {
    int Value = -1;
    Ref<Image> Print;  // is gone once it has been entered
};
BOOST_DESCRIBE_STRUCT(CodeElement, (), (Value, Print))

struct State : IMgStageState {
    int EnteredCodeLength = 0;
};
BOOST_DESCRIBE_STRUCT(State, (), (EnteredCodeLength))

// Keys are pressed in the order in which somebody walked over them. After a wrong one all begins anew.
class MgEntercodeStage final : public OrderedStage<State> {
    BOOST_DESCRIBE_CLASS(MgEntercodeStage, (OrderedStage<State>), (), (),
                         (_buttons, _codeElements, _isFailResets, _asleep, _disturbed, _wrongSound))

public:
    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override {
        return state.EnteredCodeLength >= 0 && state.EnteredCodeLength <= Count();
    }
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.EnteredCodeLength >= Count(); }
    Routine Skip(bool isChained) override;

protected:
    bool LocksInput() const override { return false; }
    bool IsNext(const Component& button) const override;
    Routine DoNext(const Component& button) override;
    Routine Miss(const Component& button) override;
    std::optional<Routine> JourneyTo(const State& state) override { return ShowPrints(state.EnteredCodeLength, 0.3f); }

private:
    int Count() const { return static_cast<int>(_codeElements.size()); }
    void Enter();
    void Wake(bool isAwake);
    Routine ShowPrints(int entered, float seconds);

    List<Ref<MgEntercodeButton>> _buttons;
    List<CodeElement> _codeElements;
    bool _isFailResets = true;       // the whole game, not only what has been entered
    Ref<Image> _asleep, _disturbed;  // the composer, who sits up for a moment after a wrong key
    Asset<AudioClip> _wrongSound;

    List<Subscription> _presses;
};

}  // namespace MG::Entercode
