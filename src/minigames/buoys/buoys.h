#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/exchange_stage.h"
#include "kits/fading_stage.h"
#include "kits/pictures.h"
#include "kits/strand.h"
#include "scenes/actions/action_step.h"

// A buoy that wants a number of lines. It shows how many it has, and whether they are right or too many.
class MgLightPowerCell final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MgLightPowerCell, (Component), (), (), (_maxLineCount, _add, _right, _overcup, _dots))

public:
    Event<MgLightPowerCell&> OnClick;

    int LineCount() const { return _lineCount; }
    void SetLineCount(int count);
    void ConnectionCreated() { SetLineCount(_lineCount + 1); }
    void ConnectionDestroyed() { SetLineCount(_lineCount - 1); }
    void ResetCell() { SetLineCount(0); }
    void SetMaxLines() { SetLineCount(_maxLineCount); }
    bool IsCorrectLineCount() const { return _lineCount == _maxLineCount; }
    void SelectCell(bool isSelected) { ShowIfSet(_add, {}, isSelected); }

    void OnPointerClick(const PointerEvent&) override { Press(); }
    void Press() {  // who has too many takes no more
        if (_lineCount <= _maxLineCount) OnClick(*this);
    }

private:
    int _maxLineCount = 0;
    Ref<SceneObject> _add, _right, _overcup;
    List<Ref<SceneObject>> _dots;

    int _lineCount = 0;
};

class MgLightPowerLine final : public Strand, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MgLightPowerLine, (Strand), (), (), ())

public:
    Event<MgLightPowerLine&> OnClick;

    MgLightPowerLine() { StretchHeight(); }
    void OnPointerClick(const PointerEvent& event) override;
};

struct MgLightPowerState : IMgStageState {
    List<List<int>> Connections;  // the two cells that each line joins; none while it is free
    List<int> Cells;              // how many lines each has
};
BOOST_DESCRIBE_STRUCT(MgLightPowerState, (), (Connections, Cells))

// Lines are laid between cells until each cell has as many as it wants. Which ones doesn't matter.
class MgLightPowerStage final : public FadingStage<ExchangeStage<MgLightPowerState>> {
    using Base = FadingStage<ExchangeStage<MgLightPowerState>>;
    BOOST_DESCRIBE_CLASS(MgLightPowerStage, (Base), (), (),
                         (_cells, _lines, _winConnections, _winSteps, _clickSfx, _setLineSfx, _removeLineSfx))

public:
    using State = MgLightPowerState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;
    void SkipFarewell() override;

protected:
    float FadeTime() const override { return 0.3f; }
    void ShowState(const State& state) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    Routine Farewell() override;
    Routine Run() override;

private:
    void OnCellClick(int cell);
    void OnLineClick(int line);
    void Join(int first, int second);
    void TakeAway(int line);
    bool AreJoined(int first, int second) const;
    int FreeLine() const;

    List<Ref<MgLightPowerCell>> _cells;
    List<Ref<MgLightPowerLine>> _lines;
    List<Vec2> _winConnections;  // cells by their index
    StepList _winSteps;
    Asset<AudioClip> _clickSfx, _setLineSfx, _removeLineSfx;

    List<Subscription> _presses;
};
