#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/places.h"
#include "kits/target_stage.h"
#include "minigames/framework/staged_manager.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

class MgPerformingritualLine;

// A firework. Where several fuses lead to the same other one, the spark takes the first of its list.
class MgPerformingritualCrystal final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgPerformingritualCrystal, (PointerEventsHandler), (), (), (_lines))

public:
    const List<Ref<MgPerformingritualLine>>& Lines() const { return _lines; }
    void SetLines(std::vector<Ref<MgPerformingritualLine>> lines) { _lines = std::move(lines); }

private:
    List<Ref<MgPerformingritualLine>> _lines;  // left out: all that touch it
};

// A fuse between two fireworks. Those of one type are braided alike.
class MgPerformingritualLine final : public Component {
    BOOST_DESCRIBE_CLASS(MgPerformingritualLine, (Component), (), (), (_type, _crystals))

public:
    int Type() const { return _type; }
    const List<Ref<MgPerformingritualCrystal>>& Crystals() const { return _crystals; }

    std::pair<Vec2, Vec2> EndsFrom(Vec2 place) const;  // the nearer one first
    Tween BurnAlong(Vec2 from, float seconds);
    void Show(bool isThere, float seconds);

private:
    bool IsUpright() const;  // it burns along its longer side
    std::pair<Vec2, Vec2> Ends() const;

    int _type = 0;
    List<Ref<MgPerformingritualCrystal>> _crystals;
};

struct MgPerformingritualState : IMgStageState {
    List<int> Crystals;  // where the spark has been since it left its first place
};
BOOST_DESCRIBE_STRUCT(MgPerformingritualState, (), (Crystals))

// A spark walks along fuses. Where it arrives, all fuses of the kind it came by are gone. So its way to the last
// firework must be thought out.
class MgPerformingritualStage final : public TargetStage<MgPerformingritualState> {
    BOOST_DESCRIBE_CLASS(MgPerformingritualStage, (TargetStage<MgPerformingritualState>), (), (),
                         (_numberOfLineTypes, _crystals, _lines, _startCrystal, _endCrystal, _energy, _open,
                          _stepsAfterFirstMove, _resetSteps, _clickAndMoveSound, _resetSound))

public:
    using State = MgPerformingritualState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    bool CheckWin() override { return Current() == IndexOf(_crystals, _endCrystal.Get()); }
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    void OnStartAgain() override { _resetSteps.Run(); }
    Routine Skip(bool isChained) override;
    void SetWinState();  // the spark stays where it is

protected:
    bool ShowsItsLoss() const override { return true; }
    bool HasGrowingLists() const override { return true; }
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& places, float seconds) override;
    Routine GoTo(int crystal) override;
    void OnDisabled() override;

private:
    int Current() const;
    int LineBetween(const std::vector<bool>& isThere, int crystal, int other) const;
    bool Touches(int line, int crystal) const;
    std::vector<bool> LinesLeft() const;
    void BurnAt(std::vector<bool>& isThere, int crystal, int type) const;
    void ShowLines(float seconds);
    Routine ShowAgain(Callback onComplete);

    int _numberOfLineTypes = 0;  // for whoever draws the board
    List<Ref<MgPerformingritualCrystal>> _crystals;
    List<Ref<MgPerformingritualLine>> _lines;
    Ref<MgPerformingritualCrystal> _startCrystal, _endCrystal;
    Ref<Tintable> _energy;
    List<Ref<Tintable>> _open;  // round each crystal, while the spark can go there
    StepList _stepsAfterFirstMove, _resetSteps;
    Asset<AudioClip> _clickAndMoveSound, _resetSound;

    List<Subscription> _presses;
    bool _isReset = false;  // its fuses come back slowly
};

// A skip ends the whole game at once.
class MgPerformingritualStagedManager final : public MgStagedManager {
    BOOST_DESCRIBE_CLASS(MgPerformingritualStagedManager, (MgStagedManager), (), (), ())

public:
    void SkipMg() override;
};
