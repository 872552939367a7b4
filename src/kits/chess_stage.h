#pragma once

#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "kits/drawn_board.h"
#include "kits/figure_stage.h"
#include "kits/long_reset.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "scenes/actions/action_step.h"

#include <boost/describe/enum.hpp>

enum class ChessMoves { King, Queen, Rook, Bishop, Knight, Pawn };
BOOST_DESCRIBE_ENUM(ChessMoves, King, Queen, Rook, Bishop, Knight, Pawn)

// Moves as in chess, or along lines of its own. Nothing is taken: whatever stands in the way ends a line.
class ChessFigure : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(ChessFigure, (PointerEventsHandler), (), (),
                         (_moves, _move, _onRightMove, _clickSound, _moveSound))

public:
    std::vector<int> Reach(const Grid& grid, Cell from, const std::function<bool(Cell)>& isFree) const;
    const StepList& OnRightMove() const { return _onRightMove; }
    const Asset<AudioClip>& ClickSound() const { return _clickSound; }
    const Asset<AudioClip>& MoveSound() const { return _moveSound; }

private:
    ChessMoves _moves = ChessMoves::Rook;
    List<List<std::array<int, 2>>> _move;  // column and row of each cell, in the order in which it passes them
    StepList _onRightMove;
    Asset<AudioClip> _clickSound, _moveSound;
};

// Each figure has one move to make, to its own cell. Any other one is noticed at once, and all begins anew; so it does
// where nobody can move any more.
//
// The board names who stands where: "a" the first figure, "A" the cell that it has to go to, "." free ones.
template <class T>
class ChessStage : public LongReset<FigureStage<T>> {
    using Choosing = LongReset<FigureStage<T>>;
    BOOST_DESCRIBE_CLASS(ChessStage, (Choosing), (), (), (_board, _cell, _figurines, _onReset, _alarm, _failSound))

public:
    void Init() override {
        const Grid& grid = _board->Size();
        for (int i = 0; i < grid.Count(); ++i) {
            const Cell cell = grid.CellAt(i);
            _cells.emplace_back(_board->At(cell) == ' ' ? nullptr : &OpenPlace::Of(_board->Add(*_cell, cell)));
            if (_cells.back()) _cells.back()->BeItsOwnMark();
        }
        this->Gather(_figurines, _cells);
    }
    bool IsLost() override { return _isNoticed || Choosing::IsLost(); }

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
    int CellIndex(Cell cell) const { return _board->Size().IndexOf(cell); }
    Cell StartOf(int figurine) const { return _board->Find(static_cast<char>('a' + figurine)); }
    Cell RightMove(int figurine) const { return _board->Find(static_cast<char>('A' + figurine)); }
    Cell CellOf(int figurine) const { return HasMoved(figurine) ? RightMove(figurine) : StartOf(figurine); }

    void ShowState(const T&) override {
        _isNoticed = false;
        ShowIfSet({}, _alarm, false);
        for (int i = 0; i < Count(); ++i) {
            _figurines[i]->Object().SetLocalPosition(_board->PlaceOf(CellOf(i)));
            ShowMoved(i, HasMoved(i), 0);
            if (HasMoved(i)) _figurines[i]->OnRightMove().Show();
        }
        this->SortByDepth();
    }
    bool MayPick(int figurine) const override { return !HasMoved(figurine); }
    Asset<AudioClip> ClickSound(int figurine) const override { return _figurines[figurine]->ClickSound(); }
    std::vector<int> TargetsOf(int figurine) const override {
        return _figurines[figurine]->Reach(_board->Size(), CellOf(figurine), [this](Cell cell) {
            for (int i = 0; i < Count(); ++i)
                if (CellOf(i) == cell) return false;
            return _board->At(cell) != ' ';
        });
    }

    Routine GoTo(int figurine, int cell) override {
        this->LetGo();
        const Cell target = _board->Size().CellAt(cell);
        PlayIfSet(_figurines[figurine]->MoveSound());
        co_await Travel(figurine, _board->PlaceOf(target));
        this->SortByDepth();
        const bool isRight = target == RightMove(figurine);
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
    Ref<SceneObject> _cell;  // is copied
    List<Ref<ChessFigure>> _figurines;
    StepList _onReset;
    Ref<CanvasGroup> _alarm;  // shown when it is noticed
    Asset<AudioClip> _failSound;

    List<Ref<OpenPlace>> _cells;  // by their index
    bool _isNoticed = false;
};
