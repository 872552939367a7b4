#pragma once

#include "kits/base_drag_n_drop.h"
#include "kits/places.h"
#include "kits/stages/stage_shell.h"

class SlotPiece;

// What the pieces of a slot game tell their stage.
struct ISlotStage {
    virtual void Take(SlotPiece& piece) = 0;
    virtual void Drop(SlotPiece& piece) = 0;

protected:
    ~ISlotStage() = default;
};

class SlotPiece : public DragObjectBase {
    BOOST_DESCRIBE_CLASS(SlotPiece, (DragObjectBase), (), (), ())

public:
    void SetStage(ISlotStage& stage) { _stage = &stage; }
    void OnPointerDown(const PointerEvent&) override { _stage->Take(*this); }
    void CheckBehavior() override { _stage->Drop(*this); }
    using DragObjectBase::Intersections;

private:
    ISlotStage* _stage = nullptr;
};

// Pieces are dragged onto slots, each of which holds one. A game says which slots are open to a piece, whether
// it may drive out another one, which the player then carries on, and how pieces look where they lie.
template <class T, class Piece, class Slot>
class SlotStage : public StageShell<T>, public ISlotStage {
    BOOST_DESCRIBE_CLASS(SlotStage, (StageShell<T>), (), (), (_pieces, _slots))

public:
    void Init() override {
        for (const auto& piece : _pieces) piece->SetStage(*this);
    }
    void UpdateState(const T&) override {
        BaseDragNDrop::ForceDropWithNoCheckBehaviour();
        ShowAll();
    }

    void Take(SlotPiece& piece) override {
        if (!this->IsActiveStage() || !BaseDragNDrop::StartDrag(piece)) return;
        piece.Object().SetAsLastSibling();
        OnTaken(static_cast<Piece&>(piece));
    }

    void Drop(SlotPiece& dropped) override {
        OnDropped(static_cast<Piece&>(dropped));
        const int piece = IndexOf(_pieces, &dropped), from = SlotOf(piece);
        const int slot = FindSlot(piece), other = slot == -1 ? -1 : PieceOn()[slot];
        if (slot != -1) {
            PieceOn()[from] = other;
            PieceOn()[slot] = piece;
        }
        HasMoved();
        this->RaiseStateUpdateEvent();
        ShowAll(other);
        if (other == -1)
            this->CompleteIfWon();
        else
            this->StartRoutine(TakeNext(*_pieces[other]));
    }

protected:
    virtual std::vector<int>& PieceOn() = 0;  // the piece on each slot, -1: free
    virtual bool IsOpen(int /*slot*/, int /*piece*/) const { return true; }
    virtual bool MayDriveOut(int /*piece*/, int /*slot*/) const { return false; }  // the one on the slot
    virtual void HasMoved() {}                                                     // other pieces may follow from that
    virtual void Show(Piece& piece, int slot) = 0;                                 // -1: it lies nowhere
    virtual void OnTaken(Piece&) {}
    virtual void OnDropped(Piece&) {}

    int SlotOf(int piece) {
        const auto found = std::find(PieceOn().begin(), PieceOn().end(), piece);
        return found == PieceOn().end() ? -1 : static_cast<int>(found - PieceOn().begin());
    }

    std::vector<Ref<Piece>> _pieces;
    std::vector<Ref<Slot>> _slots;

private:
    // The first one touched that takes the piece; -1: it goes back.
    int FindSlot(int piece) {
        for (const DropZoneBase* zone : _pieces[piece]->Intersections()) {
            const int slot = IndexOf(_slots, zone);
            if (slot == -1 || PieceOn()[slot] == piece || !IsOpen(slot, piece)) continue;
            if (PieceOn()[slot] == -1 || MayDriveOut(PieceOn()[slot], slot)) return slot;
        }
        return -1;
    }

    void ShowAll(int except = -1) {
        for (int i = 0; i < static_cast<int>(_pieces.size()); ++i)
            if (i != except) Show(*_pieces[i], SlotOf(i));
    }

    // The former drag has to be over.
    Routine TakeNext(SlotPiece& piece) {
        const Ref<SlotPiece> next = piece;
        const InputLock::Token lock = InputLock::Get().Take(this);
        co_await NextFrame();
        if (next) Take(*next);
    }
};
