#pragma once

#include "engine/input/pointer.h"
#include "engine/routines/routine.h"
#include "kits/base.h"
#include "kits/drag_presses_both.h"

#include <boost/describe/class.hpp>

// Two pieces that are pressed one after the other trade places. The same piece pressed again is let go, though not by a
// double click.
template <class T, class Base = StageShell<T>>
class ExchangeStage : public Base, public IPicksPieces {
    BOOST_DESCRIBE_CLASS(ExchangeStage, (Base), (), (), ())

public:
    void UpdateState(const T& state) final {
        _picked = -1;
        ShowState(state);
    }

    bool HasPicked() const final { return Picked() != -1; }
    void DropSelection() final {  // as by a press beside the pieces
        const int picked = Picked();
        if (picked == -1 || !this->IsActiveStage()) return;
        LetGo();
        this->Play(ShowPicked(picked, false));
    }

protected:
    void Press(int piece) {
        if (!this->IsActiveStage() || Pointer::Get().IsSecondHalf()) return;
        const int first = Picked();
        if (first == -1) {
            Pick(piece);
            this->Play(ShowPicked(piece, true));
        } else if (first == piece || !MayExchange(first, piece)) {
            const bool moves = first != piece && MovesPick();
            Pick(moves ? piece : -1);
            this->Play(moves ? MovePick(first, piece) : ShowPicked(first, false));
        } else {
            Pick(-1);
            this->Play(Exchange(first, piece));
        }
    }

    virtual void ShowState(const T& state) = 0;  // at once; nothing is picked
    virtual bool MayExchange(int /*first*/, int /*second*/) const { return true; }
    virtual bool MovesPick() const { return false; }  // a second piece that is refused becomes the picked one
    virtual Routine ShowPicked(int piece, bool isPicked) = 0;
    virtual Routine Exchange(int first, int second) = 0;  // both looks and state; the first one lets go

    // The picked piece, -1: none. A game that saves it keeps it in its state.
    virtual int Picked() const { return _picked; }
    virtual void Pick(int piece) { _picked = piece; }  // its looks are the caller's
    void LetGo() { Pick(-1); }

private:
    Routine MovePick(int from, int to) {
        const RoutineHandle former = this->StartRoutine(ShowPicked(from, false));
        co_await ShowPicked(to, true);
        co_await former;
    }

    int _picked = -1;
};
