#pragma once

#include "engine/base/list.h"
#include "kits/drawn_board.h"
#include "kits/open_place.h"
#include "kits/sounds.h"
#include "kits/target_stage.h"

class SpriteRenderer;

namespace MG::Snakecatch {

enum class cellType { empty, figurine, obstacle, blocked, win, lose };
BOOST_DESCRIBE_ENUM(cellType, empty, figurine, obstacle, blocked, win, lose)

// The way that the figurine has in mind: from its cell to the nearest exit, good or bad. Empty if there is none.
// Cells count row by row, and odd rows lie half a cell to the left.
std::vector<int> GetBestWay(const std::vector<cellType>& map, int columns, int figurine);

// Part of the floor, for boards that aren't drawn.
class CellController : public OpenPlace {
    BOOST_DESCRIBE_CLASS(CellController, (OpenPlace), (), (), (_type, _sprites))

public:
    cellType Type() const { return _type; }
    void SetLayer(int layer);

private:
    cellType _type = cellType::empty;  // "figurine" where it begins
    List<Ref<SpriteRenderer>> _sprites;
};

// Something can be put there. Its animator may show that, and the figurine as it comes and goes.
class ActiveCellController final : public CellController {
    BOOST_DESCRIBE_CLASS(ActiveCellController, (CellController), (), (),
                         (_enterFirurineAnimationName, _exitFirurineAnimationName, _blockCellAnimationName,
                          _clickSounds, _things, _step))

public:
    Routine EnterFigurine() { return PlayAnimation(_enterFirurineAnimationName); }
    Routine ExitFigurine() { return PlayAnimation(_exitFirurineAnimationName); }
    const List<Asset<AudioClip>>& ClickSounds() const { return _clickSounds; }
    Routine BlockCell(int number);                              // its own
    void Reset(bool isBlocked, int number, bool wasFigurines);  // at once; it stood there at first
    void SetOnTheWay(bool isOnTheWay, float seconds);

private:
    Routine PlayAnimation(std::string name);
    void ShowEnd(const std::string& name);
    SceneObject* ThingFor(int number) const;  // so that neighbours bear different ones
    void ShowThing(const SceneObject* thing);

    std::string _enterFirurineAnimationName, _exitFirurineAnimationName, _blockCellAnimationName;
    List<Asset<AudioClip>> _clickSounds;  // the stage's if left out
    List<Ref<SceneObject>> _things;       // of which one is put there, if any is
    Ref<CanvasGroup> _step;               // the figurine means to come by
};

struct State : IMgStageState {
    List<int> BlocedCellIndexes;
    int FigurineIndex = 0;
};
BOOST_DESCRIBE_STRUCT(State, (), (BlocedCellIndexes, FigurineIndex))

// Somebody is on the way to the nearest exit. Each turn one cell is blocked, and he takes one step. So he has to be
// led to the right exit by making all others the longer way.
class SnakecatchController final : public TargetStage<State> {
    BOOST_DESCRIBE_CLASS(SnakecatchController, (TargetStage<State>), (), (),
                         (_board, _map, _columns, _winCells, _loseCells, setLayersAutomatically, _figurine, _aim,
                          _clickSounds, _stepSound, _loseAnimationName, _loseSound))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, {}, _start}; }
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _types[_state.FigurineIndex] == cellType::win; }
    bool IsLost() override { return _isOffended || _types[_state.FigurineIndex] == cellType::lose; }
    void FailAgain() override { Lose(); }

protected:
    State GetSolvedState() const override;
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& cells, float seconds) override;
    Routine GoTo(int cell) override;
    bool ShowsItsLoss() const override { return true; }
    void Lose() override;

private:
    void TakeDrawnBoard();
    void TakeMap();
    Vec3 PlaceFor(const SceneObject& thing, int cell) const;
    std::vector<int> WayOfFigurine() const;
    void LookAhead(float seconds);
    Routine Fail();

    Ref<DrawnBoard> _board;          // "." floor, "#" wall, "S" the start, "W" the right exit, "L" wrong ones
    List<Ref<CellController>> _map;  // in place of it, row by row
    int _columns = 0;
    List<Ref<CellController>> _winCells, _loseCells;  // the exits
    bool setLayersAutomatically = false;              // later cells cover earlier ones
    Ref<SceneObject> _figurine;                       // looks to the right, unless the cells show it
    Ref<SceneObject> _aim;                            // may mark the exit that it has in mind
    List<Asset<AudioClip>> _clickSounds;
    std::string _loseAnimationName;  // of the stage's own animator, if it has one
    Asset<AudioClip> _stepSound, _loseSound;

    List<Ref<ActiveCellController>> _cells;  // none where nothing can be put
    List<cellType> _types;
    int _start = -1;
    List<Subscription> _presses;
    SoundRound _clicks;
    bool _isOffended = false;
};

}  // namespace MG::Snakecatch
