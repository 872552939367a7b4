#pragma once

#include "engine/input/input.h"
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
        const int first = Picked();
        const bool hasDoneIt = first == piece || std::exchange(_hasTraded, false);
        if (!this->IsActiveStage() || (hasDoneIt && Pointer::Get().IsSecondHalf())) return;
        if (first == -1) {
            Pick(piece);
            this->Play(ShowPicked(piece, true));
        } else if (first == piece || !MayExchange(first, piece)) {
            const bool moves = first != piece && MovesPick();
            Pick(moves ? piece : -1);
            this->Play(moves ? MovePick(first, piece) : ShowPicked(first, false));
        } else {
            Pick(-1);
            _hasTraded = true;
            this->Play(Exchange(first, piece));
        }
    }

    // For pieces that hear of a press as soon as it begins. A second one may yet be dragged onto a third: then the
    // first isn't meant any more.
    void BeginPress(int piece) {
        const bool isSecond = Picked() != -1 && Picked() != piece && this->IsActiveStage();
        if (isSecond && Input::Get().IsHeld())
            this->StartRoutine(SeeWhatIsMeant(piece));
        else
            Press(piece);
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
    Routine SeeWhatIsMeant(int piece) {
        const auto isOnIt = [hit = Pointer::Get().HitAt(Input::Get().Position())] {
            return Pointer::Get().HitAt(Input::Get().Position()) == hit;
        };
        while (Input::Get().IsHeld() && isOnIt()) co_await NextFrame();
        if (isOnIt()) {
            Press(piece);
        } else if (Picked() != -1 && this->IsActiveStage()) {
            const int former = Picked();
            Pick(piece);
            this->Play(MovePick(former, piece));
        }
    }
    Routine MovePick(int from, int to) {
        const RoutineHandle former = this->StartRoutine(ShowPicked(from, false));
        co_await ShowPicked(to, true);
        co_await former;
    }

    int _picked = -1;
    bool _hasTraded = false;  // by the last press
};
