#pragma once

#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "kits/base.h"
#include "kits/in_front.h"
#include "kits/slot_piece.h"

// Pieces are dragged onto slots, each of which holds one. A game says which slots are open to a piece, whether
// it may drive out another one, which the player then carries on, and how pieces look where they lie.
template <class T, class Piece, class Slot, class Base = StageShell<T>>
class SlotStage : public Base, public ISlotStage {
    BOOST_DESCRIBE_CLASS(SlotStage, (Base), (), (), ())

public:
    void Init() override {
        BringInFront(Pieces(), Slots());
        for (const auto& piece : Pieces()) {
            piece->SetStage(*this);
            _slotsAtHome.push_back(SlotUnder(*piece));
        }
    }
    void UpdateState(const T&) override {
        BaseDragNDrop::ForceDropWithNoCheckBehaviour();
        for (int i = 0; i < static_cast<int>(Pieces().size()); ++i) {
            Pieces()[i]->Lay();
            LayDown(i);
        }
    }

    void PutBack() override {
        const auto isCarried = [](const Ref<Piece>& piece) { return BaseDragNDrop::IsDragging(*piece); };
        if (std::ranges::none_of(Pieces(), isCarried)) return;
        this->UpdateState(this->_state);
        if (this->CheckWin()) this->StartRoutine(JudgeLater());
    }

    void Take(SlotPiece& piece) override {
        if (!this->IsActiveStage() || !MayBeTaken(piece)) return;
        Carry(piece);
        if (IsHeldWhereTaken() && BaseDragNDrop::IsDragging(piece)) BaseDragNDrop::HoldWhereTaken();
    }
    bool MayBeTaken(const SlotPiece& piece) const override { return MayTake(IndexOf(Pieces(), &piece)); }
    bool IsOfUseHere(const SlotPiece& dropped) override {
        const int piece = IndexOf(Pieces(), &dropped), slot = FindSlot(piece);
        return slot == -1 ? StaysInHand(piece) : slot != SlotOf(piece);
    }

    // What the player has done is judged before others follow, for they may undo a win.
    void Drop(SlotPiece& dropped) override {
        const int piece = IndexOf(Pieces(), &dropped);
        dropped.Lay();
        OnDropped(static_cast<Piece&>(dropped));
        const std::vector<int> before = AllSlots();

        const int found = IsHeldWhereTaken() ? FindSlotSeenOrPointedAt(piece) : FindSlot(piece);
        if (found == -1 && StaysInHand(piece)) {
            this->StartRoutine(CarryOn(dropped));
            return;
        }
        const int slot = found == -1 ? SlotOnMiss(piece) : found;
        const int other = slot == -1 || slot == before[piece] ? -1 : IndexOf(before, slot);
        if (other != -1) Put(other, before[piece]);
        if (slot != before[piece]) Put(piece, slot);
        if (!this->CheckWin()) HasMoved();
        this->RaiseStateUpdateEvent();

        for (int i = 0; i < static_cast<int>(before.size()); ++i)
            if (i != piece && i != other && SlotOf(i) != before[i]) LayDown(i);
        if (other == -1)
            this->Play(SettleDown(static_cast<Piece&>(dropped), slot));
        else if (!IsCarriedOn(other))
            this->Play(SettleBoth(piece, other));
        else
            this->StartRoutine(HandOver(static_cast<Piece&>(dropped), slot, *Pieces()[other]));
    }

protected:
    // Pieces and slots go by their index in these lists.
    virtual const List<Ref<Piece>>& Pieces() const = 0;
    virtual const List<Ref<Slot>>& Slots() const = 0;

    // Where the state keeps the slot of a piece; -1: at home.
    virtual int SlotOf(int piece) const = 0;
    virtual void Put(int piece, int slot) = 0;

    virtual bool MayTake(int /*piece*/) const { return true; }  // what lies right may be fixed
    virtual void OnTaken(Piece&) {}
    virtual void OnDropped(Piece&) {}

    // Where it is dropped. By the slots' colliders, unless another word is chosen.
    virtual int FindSlot(int piece) { return FirstTouched(piece); }
    int FirstTouched(int piece) const {  // not its own, which it can hardly help touching
        return slots::FirstTouched(SlotObjects(), *Pieces()[piece],
                                   [&](int slot) { return slot != SlotOf(piece) && Takes(slot, piece); });
    }
    int OwnIfTouched(int piece) const {  // for SlotOnMiss, where pieces else go home
        return slots::FirstTouched(SlotObjects(), *Pieces()[piece], [&](int slot) { return slot == SlotOf(piece); });
    }
    int FreeAtHome(int piece) const {  // likewise, where the scene may have laid them into slots
        const int slot = _slotsAtHome[piece], other = IndexOf(AllSlots(), slot);
        return slot != -1 && IsOpen(slot, piece) && (other == -1 || other == piece) ? slot : -1;
    }
    int Nearest(int piece, float reach) const {
        return slots::Nearest(SlotObjects(), *Pieces()[piece], reach, [&](int slot) { return Takes(slot, piece); });
    }
    int NearestTouched(int piece) const {
        return slots::NearestTouched(SlotObjects(), *Pieces()[piece], [&](int slot) { return Takes(slot, piece); });
    }
    int UnderPointer(int piece) const {
        return slots::UnderPointer(SlotObjects(), [&](int slot) { return Takes(slot, piece); });
    }
    int Around(int piece) const {  // the slot whose box holds the piece's place
        return slots::Around(SlotObjects(), *Pieces()[piece], [&](int slot) { return Takes(slot, piece); });
    }
    // Whoever fits a piece by its edges holds it where it was taken. Else its middle comes to the pointer.
    virtual bool IsHeldWhereTaken() const { return false; }
    virtual bool IsOpen(int /*slot*/, int /*piece*/) const { return true; }
    virtual bool MayDriveOut(int /*piece*/, int /*slot*/) const { return false; }  // the one on the slot
    virtual bool IsCarriedOn(int driven) const { return MayTake(driven); }  // else it goes where the other one was
    virtual int SlotOnMiss(int piece) const { return SlotOf(piece); }       // where it goes without a slot
    virtual bool StaysInHand(int /*piece*/) const { return false; }         // instead, until it comes to one

    virtual void HasMoved() {}  // other pieces may follow from that

    // How it lies there, and how it gets there. A slot that lies askew doesn't turn it.
    virtual Place PlaceIn(const Piece& piece, int slot) const {
        if (slot == -1) return piece.Home();
        return {PlaceOn(*SlotObjects()[slot], piece.Object()).position, piece.Lean()};
    }
    virtual void Show(Piece& piece, int slot) { PutOn(piece.Object(), PlaceIn(piece, slot)); }
    virtual Routine Settle(Piece& piece, int slot) {
        Show(piece, slot);
        co_return;
    }
    Routine Fly(Piece& piece, int slot, float seconds) {  // for Settle
        co_await SendTo(piece.Object(), PlaceIn(piece, slot), seconds);
        Show(piece, slot);
        Sink(piece, slot);
    }
    Routine FlyToSolved(float seconds) {  // for Skip
        BaseDragNDrop::ForceDropWithNoCheckBehaviour();
        this->_state = this->GetSolvedState();
        this->RaiseStateUpdateEvent();
        RoutineHandle last;
        for (int i = 0; i < static_cast<int>(Pieces().size()); ++i) {
            Pieces()[i]->Lay();
            last = this->StartRoutine(Fly(*Pieces()[i], SlotOf(i), seconds));
        }
        co_await last;
        this->CompleteIfWon();
    }

private:
    // Whoever drove it out had solved the board, and was waited for no longer.
    Routine JudgeLater() {
        co_await Seconds(0.3f);
        if (this->IsActiveStage()) this->Play(Nothing());
    }
    static Routine Nothing() { co_return; }

    slots::Objects SlotObjects() const {
        slots::Objects objects;
        for (const auto& slot : Slots()) objects.push_back(&ObjectOf(*slot));
        return objects;
    }
    int SlotUnder(const Piece& piece) const {
        constexpr float Near = 1;
        const Vec2 home = piece.Home().position;
        const auto isUnder = [&](const Ref<Slot>& slot) {
            return slot && (Vec2(PlaceOn(ObjectOf(*slot), piece.Object()).position) - home).Length() < Near;
        };
        const auto slot = std::ranges::find_if(Slots(), isUnder);
        return slot == Slots().end() ? -1 : static_cast<int>(slot - Slots().begin());
    }
    std::vector<int> AllSlots() const {
        std::vector<int> all;
        for (int i = 0; i < static_cast<int>(Pieces().size()); ++i) all.push_back(SlotOf(i));
        return all;
    }
    bool Takes(int slot, int piece) const {
        if (!IsOpen(slot, piece)) return false;
        const int other = IndexOf(AllSlots(), slot);
        return other == -1 || other == piece || MayDriveOut(other, slot);
    }

    // Some aim with the piece, others with the finger that holds it at its edge. Both have found its place.
    int FindSlotSeenOrPointedAt(int piece) {
        int slot = FindSlot(piece);
        if (slot == -1)
            BaseDragNDrop::AsIfAt(DragDropHelpMethods::GetPointerPosition(), Pieces()[piece]->Object(),
                                  [&] { slot = FindSlot(piece); });
        return slot;
    }

    void Carry(SlotPiece& piece) {
        if (!BaseDragNDrop::StartDrag(piece)) return;
        piece.Lift();
        OnTaken(static_cast<Piece&>(piece));
    }

    void LayDown(int piece) {
        Show(*Pieces()[piece], SlotOf(piece));
        Sink(*Pieces()[piece], SlotOf(piece));
    }
    Routine SettleDown(Piece& piece, int slot) {
        co_await Settle(piece, slot);
        Sink(piece, slot);
    }
    void Sink(SlotPiece& piece, int slot) const {
        if (slot == -1) return piece.Sink(nullptr);
        const slots::Objects all = SlotObjects();  // none where a game has mere places
        piece.Sink(slot < std::ssize(all) ? all[slot] : nullptr);
    }

    // Who was driven out has come to its place.
    Routine SettleBoth(int piece, int other) {
        const RoutineHandle first = this->StartRoutine(SettleDown(*Pieces()[other], SlotOf(other)));
        co_await SettleDown(*Pieces()[piece], SlotOf(piece));
        co_await first;
    }

    Routine CarryOn(SlotPiece& piece) {
        const Ref<SlotPiece> carried = piece;
        const InputLock::Token lock = InputLock::Get().Take(this);
        co_await NextFrame();
        if (!carried || !this->IsActiveStage()) co_return;
        carried->Lift();
        BaseDragNDrop::StartDrag(*carried);
    }

    // The former drag has to be over before the player carries on who was driven out. Meanwhile the other one settles.
    Routine HandOver(Piece& piece, int slot, SlotPiece& driven) {
        const Ref<SlotPiece> next = driven;
        const InputLock::Token lock = InputLock::Get().Take(this);
        const RoutineHandle settling = this->StartRoutine(Settle(piece, slot));
        co_await NextFrame();
        if (next && this->IsActiveStage()) Carry(*next);
        if (next && BaseDragNDrop::IsDragging(*next)) BaseDragNDrop::WaitAside();
        co_await settling;
    }

    std::vector<int> _slotsAtHome;  // which lie where the scene has laid each piece; -1: none does
};
