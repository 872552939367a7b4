#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/pattern_table.h"
#include "kits/target_stage.h"

class Animator;
class CanvasGroup;

// A leaf on the pond. It can be pressed only while the frog can get there.
class MmgToadonleavesTile final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MmgToadonleavesTile, (Component), (X, Y, Type), (), (_onActiveImage))

public:
    Event<MmgToadonleavesTile&> OnClick;

    int X = 0, Y = 0;  // column and row
    int Type = 0;      // 1: the last one; 2: where the frog begins

    void SetActive(bool isActive, float seconds);
    void OnPointerClick(const PointerEvent&) override { OnClick(*this); }

private:
    Ref<CanvasGroup> _onActiveImage;  // may be missing
};

// The pond: "o" a leaf, "B" the one where the frog begins, "E" the last one.
class MmgToadonleavesBoard final : public PatternTable {
    BOOST_DESCRIBE_CLASS(MmgToadonleavesBoard, (PatternTable), (), (), (_tiles))

public:
    void Generate();
    const List<Ref<MmgToadonleavesTile>>& Tiles() const { return _leaves; }  // by the cell's index

protected:
    void Draw() override;
    char SignOf(const SceneObject& leaf) const override;

private:
    List<Ref<MmgToadonleavesTile>> _tiles;  // those that lie in the scene, in place of a layout

    List<Ref<MmgToadonleavesTile>> _leaves;
};

struct MmgToadonleavesState : IMgStageState {
    List<List<int>> Map;            // the TileType of each leaf still afloat, column by column
    std::array<int, 2> Position{};  // column and row of the frog
};
BOOST_DESCRIBE_STRUCT(MmgToadonleavesState, (), (Map, Position))

// A frog hops one or two leaves far, and the leaf that it leaves sinks. It has to use them all, the flower last.
class MmgToadonleavesStage final : public TargetStage<MmgToadonleavesState> {
    BOOST_DESCRIBE_CLASS(MmgToadonleavesStage, (TargetStage<MmgToadonleavesState>), (), (),
                         (_board, _character, _clickAudio, _failAudio, _characterAnimator, _moveAnimation, _animTime,
                          _emptyValue))

public:
    enum class TileType { Default, End, Begin };
    using State = MmgToadonleavesState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    std::vector<int> FindTargets() const override;
    void ShowTargets(const std::vector<int>& places, float seconds) override;
    Routine GoTo(int place) override;
    void Lose() override;

private:
    void OnClickTile(MmgToadonleavesTile& tile);
    Cell Position() const { return {_state.Position[0], _state.Position[1]}; }
    const Ref<MmgToadonleavesTile>& TileAt(Cell cell) const { return _board->Tiles()[_board->Size().IndexOf(cell)]; }
    bool IsAfloat(Cell cell) const { return _state.Map[cell.column][cell.row] != _emptyValue; }
    Routine AnimateMove(Cell onto);
    float BeginLeap() const;  // how long it takes

    Ref<MmgToadonleavesBoard> _board;
    Ref<CanvasGroup> _character;
    Asset<AudioClip> _clickAudio, _failAudio;
    Ref<Animator> _characterAnimator;  // may be missing
    std::string _moveAnimation;        // a hop takes as long as this clip
    float _animTime = 0.5f;            // or that long
    int _emptyValue = -1;
};
