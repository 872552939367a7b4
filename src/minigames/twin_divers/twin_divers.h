#pragma once

#include "engine/base/list.h"
#include "kits/direction_button.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/stages/stage_shell.h"
#include "kits/wishes.h"

struct MgReleaseState : IMgStageState {
    List<int> Rows;  // how far each is slid to the right
    int AxeY = -1;   // the row in which the divers stand; -1: above them all
};
BOOST_DESCRIBE_STRUCT(MgReleaseState, (), (Rows, AxeY))

// Rows slide to one end or the other. Whoever stands above them falls through the gaps, and all have to fall alike, or
// everything begins anew.
class MgReleaseFirstStage final : public StageShell<MgReleaseState> {
    BOOST_DESCRIBE_CLASS(MgReleaseFirstStage, (StageShell<MgReleaseState>), (), (),
                         (_layout, _scaler, _setRows, _setAxes, _axeColumns, _leftButtons, _rightButtons, _leftButton,
                          _rightButton, _axeFall, _apart, _splash))

public:
    using State = MgReleaseState;

    void Init() override;
    State GetDefaultState() override { return {.Rows = std::vector<int>(_setRows.size())}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void PutBack() override { _wishes.Clear(); }
    bool CheckWin() override { return _state.AxeY == Last(); }
    Routine Skip(bool isChained) override;

protected:
    std::optional<Routine> JourneyTo(const State& state) override { return Travel(state); }
    Routine Farewell() override;  // into the water

private:
    int Last() const { return static_cast<int>(_setRows.size()) - 1; }
    bool IsBusyCell(int column, int row) const;
    int FreeCells(int row, int way) const;
    int LevelOf(int axe) const;  // to which it falls
    Vec3 PlaceOfAxe(int axe, int level) const;
    Vec3 PlaceOfRow(int row, const State& state) const;
    void MoveRow(int row, int way);
    Routine SlideAll();
    Routine Slide(int row, int way);
    Routine Fall(int axe);
    void CheckAxes();
    Routine Travel(State state);

    List<std::string> _layout;  // row by row, '#' is a block
    float _scaler = 60;         // from cell to cell
    List<Ref<SceneObject>> _setRows, _setAxes;
    List<int> _axeColumns;
    List<Ref<DirectionButton>> _leftButtons, _rightButtons;
    Asset<AudioClip> _leftButton, _rightButton, _axeFall, _apart, _splash;

    List<Subscription> _presses;
    List<Vec3> _axeStarts, _rowStarts;
    List<int> _levels;  // of each diver; he may still be falling there
    int _falling = 0;   // so many of them
    Wishes _wishes;     // rows that are to be slid
    bool _isSliding = false;
};
