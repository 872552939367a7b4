#pragma once

#include "kits/stages/stage_shell.h"

// Two pieces that are pressed one after the other trade places. The same piece pressed again is let go.
template <class T>
class ExchangeStage : public StageShell<T> {
    BOOST_DESCRIBE_CLASS(ExchangeStage, (StageShell<T>), (), (), ())

protected:
    void Press(int piece) {
        if (!this->IsActiveStage()) return;
        const int first = std::exchange(_picked, -1);
        if (first == -1) {
            _picked = piece;
            this->Play(ShowPicked(piece, true));
        } else if (first == piece || !MayExchange(first, piece)) {
            this->Play(ShowPicked(first, false));
        } else {
            this->Play(Exchange(first, piece));
        }
    }
    int Picked() const { return _picked; }  // -1: none
    void LetGo() { _picked = -1; }          // its looks are the caller's

    virtual bool MayExchange(int /*first*/, int /*second*/) const { return true; }
    virtual Routine ShowPicked(int piece, bool isPicked) = 0;
    virtual Routine Exchange(int first, int second) = 0;  // both looks and state; the first one lets go

private:
    int _picked = -1;
};
