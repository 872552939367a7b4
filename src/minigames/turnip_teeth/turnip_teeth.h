#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "kits/stages/fades_in.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

class Tintable;

namespace MG {

// A candle. Each press lights it or puts it out.
class MmgEvilPumpkinsToggle final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgEvilPumpkinsToggle, (PointerEventsHandler), (), (), (Light))

public:
    Event<MmgEvilPumpkinsToggle&> OnStateChanged;

    bool State() const { return _isBurning; }
    void SetState(bool isBurning);

private:
    Ref<SceneObject> Light;  // its flame; may be left out

    bool _isBurning = false;
};

// A lantern that is content when exactly so many of its candles burn.
class MmgEvilPumpkinsPumkin final : public Component {
    BOOST_DESCRIBE_CLASS(MmgEvilPumpkinsPumkin, (Component), (), (),
                         (toggles, activeTogglesCountToWin, _addLight, _tooMuch))

public:
    Event<MmgEvilPumpkinsPumkin&> OnPumpkinStateChanged;

    void Init();
    bool IsCompleted() const { return _isCompleted; }
    void SetState(bool isLit);

private:
    void OnToggleStateChanged(MmgEvilPumpkinsToggle&);

    List<Ref<MmgEvilPumpkinsToggle>> toggles;
    int activeTogglesCountToWin = 0;
    Ref<Tintable> _addLight;    // may be left out, as the next one
    Ref<SceneObject> _tooMuch;  // the face it makes then

    bool _isCompleted = false;
};

struct MmgEvilPumpkinsState : IMgStageState {
    List<bool> Toggles;
    bool IsSkipped = false;
};
BOOST_DESCRIBE_STRUCT(MmgEvilPumpkinsState, (), (Toggles, IsSkipped))

// Candles stand between lanterns, each of which wants its own number of them.
class MmgEvilPumpkinsStageController final : public StageShell<MmgEvilPumpkinsState>, public IMgFadesIn {
    BOOST_DESCRIBE_CLASS(MmgEvilPumpkinsStageController, (StageShell<MmgEvilPumpkinsState>), (), (),
                         (Candles, Pumpkins, canvasGroup, _toggleSound, _contentSound))

public:
    using State = MmgEvilPumpkinsState;

    void Init() override;
    State GetDefaultState() override { return {.Toggles = std::vector<bool>(Candles.size())}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    void BeginStage(Callback onComplete) override;
    Routine Skip(bool isChained) override;
    void WaitUnseen() override { Board().SetAlpha(0); }
    void SkipFarewell() override { Board().SetAlpha(0); }

protected:
    Routine Farewell() override;

private:
    void OnCandleClick(PointerEventsHandler& candle);
    void LightAll();
    long CountContent() const;

    List<Ref<MmgEvilPumpkinsToggle>> Candles;
    List<Ref<MmgEvilPumpkinsPumkin>> Pumpkins;
    Ref<CanvasGroup> canvasGroup;  // its own unless another one is named
    Asset<AudioClip> _toggleSound, _contentSound;
};

}  // namespace MG
