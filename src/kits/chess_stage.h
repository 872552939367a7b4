#pragma once

#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "kits/acting.h"
#include "kits/drawn_board.h"
#include "kits/figure_stage.h"
#include "kits/long_reset.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "kits/touching.h"
#include "scenes/actions/action_step.h"

#include <boost/describe/enum.hpp>

#include <optional>

enum class ChessMoves { King, Queen, Rook, Bishop, Knight, Pawn };
BOOST_DESCRIBE_ENUM(ChessMoves, King, Queen, Rook, Bishop, Knight, Pawn)

// A cell that lies in the scene. Something on it bounces while a figure may go there.
class ChessCell : public OpenPlace {
    BOOST_DESCRIBE_CLASS(ChessCell, (OpenPlace), (), (), ())

public:
    void SetOpen(bool isOpen, float seconds) override;
    virtual SceneObject* Landing() const { return nullptr; }  // where exactly a figure comes to stand

protected:
    virtual SceneObject* Mark() const = 0;  // may be missing, or wait switched off

private:
    Tween _bounce;
    std::optional<Vec3> _home;  // of what bounces
};

// Moves as in chess, or along lines of its own. Nothing is taken: whatever stands in the way ends a line.
class ChessFigure : public PointerEventsHandler, public IHitFilter {
    BOOST_DESCRIBE_CLASS(ChessFigure, (PointerEventsHandler), (), (),
                         (_moves, _move, _startCell, _rightMove, _onRightMove, _clickSound, _moveSound))

public:
    using CellList = List<Ref<SceneObject>>;

    bool TakesHit(Vec2 position) const override { return IsInShapeOf(Object(), position); }
    std::vector<int> Reach(const Grid& grid, Cell from, const std::function<bool(Cell)>& isFree) const;
    std::vector<int> Reach(const CellList& cells, const std::function<bool(int)>& isFree) const;
    const SceneObject* StartCell() const { return _startCell.Get(); }
    const SceneObject* RightMove() const { return _rightMove.Get(); }
    const StepList& OnRightMove() const { return _onRightMove; }
    const Asset<AudioClip>& ClickSound() const { return _clickSound; }
    const Asset<AudioClip>& MoveSound() const { return _moveSound; }

private:
    ChessMoves _moves = ChessMoves::Rook;
    List<CellList> _move;                     // its lines, on a board whose cells lie in the scene
    Ref<SceneObject> _startCell, _rightMove;  // likewise
    StepList _onRightMove;
    Asset<AudioClip> _clickSound, _moveSound;
};

// Each figure has one move to make, to its own cell. Any other one is noticed at once, and all begins anew; so it does
// where nobody can move any more.
//
// The board names who stands where: "a" the first figure, "A" the cell that it has to go to, "." free ones. In place of
// a drawn board cells may lie in the scene, and the figures name them.
template <class T>
class ChessStage : public LongReset<FigureStage<T>> {
    using Choosing = LongReset<FigureStage<T>>;
    BOOST_DESCRIBE_CLASS(ChessStage, (Choosing), (), (),
                         (_board, _cell, _map, _figurines, _onReset, _alarm, _failSound))

public:
    void Init() override {
        if (_map.empty())
            DrawCells();
        else
            TakeCells();
        this->Gather(_figurines, _cells);
    }
    bool IsLost() override { return _isNoticed || Choosing::IsLost(); }
    void OnReset() override { this->ShowSteps(_onReset); }  // they have run already, but all was taken back since

protected:
    virtual bool HasMoved(int figurine) const = 0;
    virtual bool IsItsTurn(int /*figurine*/) const { return true; }
    virtual void SetMoved(int figurine) = 0;  // in the state
    virtual void ShowMoved(int /*figurine*/, bool /*hasMoved*/, float /*seconds*/) {}
    virtual Routine Travel(int figurine, Vec3 to) = 0;
    // What hangs on a right move also follows a wrong one, and what hangs on a reset also its end.
    virtual bool RunsAllSteps() const { return false; }

    int Count() const { return static_cast<int>(_figurines.size()); }
    ChessFigure& FigureAt(int index) const { return *_figurines[index]; }
    // Cells go by their index. -1: none.
    int StartOf(int figurine) const {
        return _map.empty() ? FindCell('a', figurine) : IndexOf(_map, _figurines[figurine]->StartCell());
    }
    int RightMove(int figurine) const {
        return _map.empty() ? FindCell('A', figurine) : IndexOf(_map, _figurines[figurine]->RightMove());
    }
    int CellOf(int figurine) const { return HasMoved(figurine) ? RightMove(figurine) : StartOf(figurine); }

    void ShowState(const T&) override {
        _isNoticed = false;
        Appear(_board);
        ShowIfSet({}, _alarm, false);
        for (int i = 0; i < Count(); ++i) {
            _figurines[i]->Object().SetLocalPosition(PlaceOn(CellOf(i), i));
            ShowMoved(i, HasMoved(i), 0);
            if (!HasMoved(i)) _figurines[i]->OnRightMove().Undo();
        }
        for (int i = 0; i < Count(); ++i)
            if (HasMoved(i)) _figurines[i]->OnRightMove().Show();
        this->SortByDepth();
    }
    bool MayPick(int figurine) const override { return !HasMoved(figurine); }
    Asset<AudioClip> ClickSound(int figurine) const override { return _figurines[figurine]->ClickSound(); }
    std::vector<int> TargetsOf(int figurine) const override {
        const auto isFree = [this](int cell) {
            for (int i = 0; i < Count(); ++i)
                if (CellOf(i) == cell && (HasMoved(i) || _figurines[i]->Object().IsActive())) return false;
            return static_cast<bool>(_cells[cell]);
        };
        if (!_map.empty()) return _figurines[figurine]->Reach(_map, isFree);
        const Grid& grid = _board->Size();
        return _figurines[figurine]->Reach(grid, grid.CellAt(CellOf(figurine)),
                                           [&](Cell cell) { return isFree(grid.IndexOf(cell)); });
    }

    Routine GoTo(int figurine, int cell) override {
        this->LetGo();
        PlayIfSet(_figurines[figurine]->MoveSound());
        co_await Travel(figurine, PlaceOn(cell, figurine));
        this->SortByDepth();
        const bool isRight = cell == RightMove(figurine);
        if (isRight || RunsAllSteps()) co_await this->RunSteps(_figurines[figurine]->OnRightMove());
        _isNoticed = !isRight || !IsItsTurn(figurine);
        if (_isNoticed) co_return;
        SetMoved(figurine);
        ShowMoved(figurine, true, 0.3f);
    }
    Routine AlsoReset(bool isVisible) override {
        if (!isVisible || RunsAllSteps()) co_await this->RunSteps(_onReset);
    }
    void Lose() override { this->StartRoutine(Fail()); }

private:
    void DrawCells() {
        const Grid& grid = _board->Size();
        for (int i = 0; i < grid.Count(); ++i) {
            const Cell cell = grid.CellAt(i);
            _cells.emplace_back(_board->At(cell) == ' ' ? nullptr : &OpenPlace::Of(_board->Add(*_cell, cell)));
            if (_cells.back()) _cells.back()->BeItsOwnMark();
        }
    }
    int FindCell(char first, int figurine) const {
        return _board->Size().IndexOf(_board->Find(static_cast<char>(first + figurine)));
    }
    void TakeCells() {
        for (const auto& cell : _map) _cells.emplace_back(OpenPlace::Of(*cell))->SetOpen(false, 0);
        for (const auto& figurine : _figurines) {
            SceneObject& object = figurine->Object();
            const SceneObject* cell = figurine->StartCell();
            if (cell && object.IsWithin(*cell)) object.SetParent(cell->Parent());  // or the next cell would cover it
            _homes.push_back(object.LocalPosition());
        }
    }
    // Seen from the figure's parent. On cells of the scene it stands as it does on its first one.
    Vec3 PlaceOn(int cell, int figurine) const {
        if (_map.empty()) return _board->PlaceOf(_board->Size().CellAt(cell), _figurines[figurine]->Object());
        const Vec3 home = _homes[figurine];
        const SceneObject *start = _figurines[figurine]->StartCell(), &object = _figurines[figurine]->Object();
        if (cell == -1 || _map[cell].Get() == start) return home;
        const auto* laidOut = dynamic_cast<const ChessCell*>(_cells[cell].Get());
        const SceneObject* landing = laidOut ? laidOut->Landing() : nullptr;
        const Vec2 place = ::PlaceOn(landing ? *landing : *_map[cell], object).position;
        const Vec2 aside = landing || !start ? Vec2() : Vec2(home) - Vec2(::PlaceOn(*start, object).position);
        return {place.x + aside.x, place.y + aside.y, home.z};
    }

    Routine Fail() {
        const InputLock::Token lock = InputLock::Get().Take(&_alarm);
        if (_isNoticed) PlayIfSet(_failSound);
        if (_isNoticed && _alarm) {
            co_await Tween::Fade(_alarm, 1, 0.3f);
            co_await Seconds(1.2f);
        }
        this->OnStageFailed();
    }

    Ref<DrawnBoard> _board;
    Ref<SceneObject> _cell;       // is copied
    List<Ref<SceneObject>> _map;  // in place of both
    List<Ref<ChessFigure>> _figurines;
    StepList _onReset;
    Ref<CanvasGroup> _alarm;  // shown when it is noticed
    Asset<AudioClip> _failSound;

    List<Ref<OpenPlace>> _cells;  // by their index
    List<Vec3> _homes;            // of the figures, among cells of the scene
    bool _isNoticed = false;
};
