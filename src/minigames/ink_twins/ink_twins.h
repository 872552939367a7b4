#pragma once

#include "engine/base/list.h"
#include "kits/lit_swap_stage.h"
#include "scenes/actions/action_step.h"

class Tintable;

namespace MG::Oscarssupplies {

class MgOscarssuppliesItem final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgOscarssuppliesItem, (PointerEventsHandler), (), (), (_additionalImage, _calm, _cross))

public:
    void SetCurrent(bool isCurrent, bool useAnim);
    void SetCross(bool isCross);

    void OnPointerEnter(const PointerEvent&) override { Shine(true, true); }
    void OnPointerExit(const PointerEvent&) override { Shine(_isCurrent, true); }

private:
    void Shine(bool isOn, bool useAnim);

    Ref<Tintable> _additionalImage;  // shines under the pointer, and while the chip is picked
    Ref<SceneObject> _calm, _cross;  // the face it may make: the second one as long as its like is in sight
    bool _isCurrent = false;
};

// Belongs to a line, and has steps for when it becomes one of different kinds, or stops being that.
class MgOscarssuppliesLamp final : public Component {
    BOOST_DESCRIBE_CLASS(MgOscarssuppliesLamp, (Component), (), (), (_onCompleted, _onUncompleted))

public:
    RoutineHandle SetCompleted(bool isCompleted);
    void LoadCompleted(bool isCompleted);

private:
    StepList _onCompleted, _onUncompleted;
};

struct WinRow {
    List<int> WinPositions;
};
BOOST_DESCRIBE_STRUCT(WinRow, (), (WinPositions))

struct State : IMgStageState {
    List<List<int>> Positions;  // the kind in each cell, column by column from above
};
BOOST_DESCRIBE_STRUCT(State, (), (Positions))

using Matrix = List<List<int>>;
std::vector<bool> GetWinLines(const Matrix& matrix);  // which rows have no kind twice, then which columns

// N chips of each of N kinds trade places in a square, until no line has a kind twice.
class MgOscarssuppliesStage final : public LitSwapStage<State, MgOscarssuppliesItem> {
    using Swapping = LitSwapStage<State, MgOscarssuppliesItem>;
    BOOST_DESCRIBE_CLASS(MgOscarssuppliesStage, (Swapping), (), (),
                         (_itemsPrefabs, _swapRoot, _mainRoot, _lamps, _offsetX, _offsetY, _pivot, _winPositions,
                          _tileFirstClickSfx, _tileSecondClickSfx))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    const List<Ref<MgOscarssuppliesItem>>& Pieces() const override { return _items; }
    int PlaceIn(const State&, int piece) const override { return _places[piece]; }
    void Put(int piece, int place) override;
    SceneObject* TravelLayer() const override { return _swapRoot.Get(); }
    void Light(int piece, bool isOn, bool useAnim) override { _items[piece]->SetCurrent(isOn, useAnim); }
    std::optional<Routine> JourneyTo(const State&) override { return {}; }
    bool SoundsLetGo() const override { return false; }
    const Asset<AudioClip>& PickSound() const override { return _tileFirstClickSfx; }
    const Asset<AudioClip>& SwapSound() const override { return _tileSecondClickSfx; }

    void ShowState(const State& state) override;
    Routine Exchange(int first, int second) override;
    Routine Travel(const std::vector<Move>& moves) override;

private:
    int N() const { return static_cast<int>(_itemsPrefabs.size()); }
    void ShowFaces();

    List<Ref<MgOscarssuppliesItem>> _itemsPrefabs;  // one of each kind, which is copied
    Ref<SceneObject> _swapRoot;                     // holds those that fly; none: they stay where they are
    Ref<SceneObject> _mainRoot;                     // holds the copies
    List<Ref<MgOscarssuppliesLamp>> _lamps;         // of the rows, then of the columns
    float _offsetX = 0, _offsetY = 0;               // from cell to cell
    Ref<SceneObject> _pivot;                        // where the first one is, to the upper left
    List<WinRow> _winPositions;                     // what a skip shows, column by column
    Asset<AudioClip> _tileFirstClickSfx, _tileSecondClickSfx;

    List<Ref<MgOscarssuppliesItem>> _items;  // kind by kind; the first N stand in the first column
    List<int> _places;                       // of the chips
    List<bool> _oldWinLines;
};

}  // namespace MG::Oscarssupplies
