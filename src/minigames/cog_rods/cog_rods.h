#pragma once

#include "engine/base/at_least_one.h"
#include "engine/base/list.h"
#include "kits/places.h"
#include "kits/stages/stage_shell.h"
#include "minigames/cog_rods/push.h"

class Tintable;

namespace MG::Enigmadeciphering {

// Sends the rod in.
class MgEnigmadecipheringButton final : public Component {
    BOOST_DESCRIBE_CLASS(MgEnigmadecipheringButton, (Component), (), (), (_movementType, _adjacentCellIndex, _length))

public:
    Rod GetRod() const { return {_movementType, _adjacentCellIndex, _length}; }

private:
    MovementType _movementType = MovementType::TopToBottom;
    int _adjacentCellIndex = 0;  // the first of its line
    int _length = 1;             // how many cells the rod reaches
};

class MgEnigmadecipheringGear final : public Component {
    BOOST_DESCRIBE_CLASS(MgEnigmadecipheringGear, (Component), (), (), (_correctPositionImage))

public:
    void Fade(float value, bool isLoading);

private:
    Ref<Tintable> _correctPositionImage;
};

struct State : IMgStageState {
    List<int> GearsPositions;  // the cell of each
};
BOOST_DESCRIBE_STRUCT(State, (), (GearsPositions))

// Cogs lie on a grid. Rods push them along, from its edges, until all places of a train of cogs are taken.
class MgEnigmadecipheringStage final : public StageShell<State> {
    BOOST_DESCRIBE_CLASS(MgEnigmadecipheringStage, (StageShell<State>), (OnButtonClick), (),
                         (_speed, _gears, _wire, _topLeftCorner, _bottomRightCorner, _rowsCounter, _columnsCounter,
                          _canvasGroupForResetAndSkip, _defaultState, _winCellIndexes, _farewellAngle, _pushSound))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, _defaultState}; }
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;

    void OnButtonClick(const Ref<MgEnigmadecipheringButton>& data);

protected:
    float FadeTime() const override { return 0.3f; }
    State GetSolvedState() const override;
    void SetOpen(bool isOpen) override;
    Routine Farewell() override;

private:
    Affine Field() const { return SheetOf(*_topLeftCorner); }
    Vec2 GetCellPosition(int cell) const;
    bool IsWinCell(int cell) const;
    Vec2 Way(const Rod& rod) const;  // over one cell
    Routine PushCogs(Vec2 button, Rod rod);
    Routine PushGears(std::vector<int> gears, std::vector<int> cells, float cellLength);
    Routine MoveGear(int gear, int cell);
    Tween Go(SceneObject& object, Vec2 to);

    float _speed = 540;  // of rod and cogs, units a second
    List<Ref<MgEnigmadecipheringGear>> _gears;
    Ref<SceneObject> _wire, _topLeftCorner, _bottomRightCorner;
    AtLeastOne _rowsCounter = 1, _columnsCounter = 1;
    Ref<CanvasGroup> _canvasGroupForResetAndSkip;  // its own unless another one is named
    List<int> _defaultState, _winCellIndexes;
    float _farewellAngle = 0;  // through which all cogs turn once it is solved
    Asset<AudioClip> _pushSound;

    Place _wireHome;
    bool _isWireSeen = true;    // between the pushes; it may wait switched off
    Vec2 _cell;                 // its size on the field
    bool _isReturning = false;  // the rod
};

}  // namespace MG::Enigmadeciphering
