#pragma once

#include "kits/slot_stage.h"

// Each piece has one place of its own, the slot with its number. There it stays; let go anywhere else it goes back
// home, unless the game says otherwise in Settle. A game keeps of each piece whether it lies there.
template <class T, class Piece, class Slot = DropZoneBase, class Base = StageShell<T>>
class OwnPlaceStage : public SlotStage<T, Piece, Slot, Base> {
    using Slots = SlotStage<T, Piece, Slot, Base>;
    BOOST_DESCRIBE_CLASS(OwnPlaceStage, (Slots), (), (), ())

public:
    bool CheckWin() override { return CountPlaced() == static_cast<int>(this->Pieces().size()); }

protected:
    virtual bool IsPlaced(int piece) const = 0;
    virtual void SetPlaced(int piece, bool isPlaced) = 0;
    virtual float FlightTime() const { return 0.25f; }

    int CountPlaced() const {
        int count = 0;
        for (int i = 0; i < static_cast<int>(this->Pieces().size()); ++i) count += IsPlaced(i);
        return count;
    }

    int SlotOf(int piece) const override { return IsPlaced(piece) ? piece : -1; }
    void Put(int piece, int slot) override { SetPlaced(piece, slot != -1); }
    bool MayTake(int piece) const override { return !IsPlaced(piece); }
    bool IsOpen(int slot, int piece) const override { return slot == piece; }
    bool IsHeldWhereTaken() const override { return true; }

    virtual void OnPlaced(Piece&) {}  // it has arrived there

    // While a piece glides to its place the next one can be taken. Only the last one is waited for.
    Routine Settle(Piece& piece, int slot) override {
        const RoutineHandle flight = this->StartRoutine(Glide(piece, slot));
        if (slot == -1 || this->CheckWin()) co_await flight;
    }

private:
    Routine Glide(Piece& piece, int slot) {
        co_await this->Fly(piece, slot, FlightTime());
        if (slot != -1) OnPlaced(piece);
    }
};
