#pragma once

#include "engine/base/list.h"
#include "interface/pointer_enter_handler.h"
#include "kits/pictures.h"
#include "kits/slot_stage.h"

#include <algorithm>

// A thing that is made for one slot. Several may be made for the same one.
class MatchingItem : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MatchingItem, (SlotPiece), (), (), (_itemRect, _targetRect, _pointerEnter))

public:
    const SceneObject* TargetRect() const { return _targetRect.Get(); }
    void SetPointerEnabled(bool isEnabled) {
        auto* hover = _pointerEnter ? _pointerEnter.Get() : Object().Get<PointerEnterHandler>();
        if (hover) hover->SetEnabled(isEnabled);
    }

private:
    Ref<SceneObject> _itemRect;  // for the author's eye: the item itself
    Ref<SceneObject> _targetRect;
    Ref<PointerEnterHandler> _pointerEnter;  // its own if it isn't set
};

struct MatchingState : IMgStageState {
    List<int> Slots;  // of each item, or -1
};
BOOST_DESCRIBE_STRUCT(MatchingState, (), (Slots))

// Things are dragged to the slots that they are made for, which reach as far as they are wide. Only one of them is
// right in each, and stays; the others are rejected there. A DropSlot names both, the Slot and its Item.
template <class Item, class DropSlot>
class MatchingStage : public SlotStage<MatchingState, Item, SceneObject> {
    using Base = SlotStage<MatchingState, Item, SceneObject>;
    BOOST_DESCRIBE_CLASS(MatchingStage, (Base), (), (), ())

public:
    void Init() override {
        for (const DropSlot& slot : DropSlots()) _places.push_back(slot.Slot);
        const auto isItem = [](const SceneObject& other) { return other.Get<MatchingItem>() != nullptr; };
        for (const auto& item : this->Pieces()) _covers.emplace_back(CoverOf(item->Object(), isItem));
        Base::Init();
    }
    MatchingState GetDefaultState() override { return {.Slots = std::vector<int>(this->Pieces().size(), -1)}; }
    bool IsValid(const MatchingState& state) const override {
        const List<DropSlot>& slots = DropSlots();
        for (int i = 0; i < static_cast<int>(this->Pieces().size()); ++i) {
            const int slot = state.Slots[i];
            if (slot < -1 || slot >= std::ssize(slots)) return false;
            if (slot != -1 && slots[slot].Item.Get() != this->Pieces()[i].Get()) return false;
        }
        return true;
    }
    void UpdateState(const MatchingState& state) override {
        Base::UpdateState(state);
        ShowWhatCanBeTaken();
    }
    void Drop(SlotPiece& item) override {
        _isRejected = false;
        Base::Drop(item);
    }
    bool CheckWin() override { return NextOpen() == -1; }
    std::vector<SceneObject*> GetHintObject() override {
        const int slot = NextOpen();
        if (slot == -1) return {};
        return {&DropSlots()[slot].Item->Object(), _places[slot].Get()};
    }

protected:
    virtual const List<DropSlot>& DropSlots() const = 0;

    const List<Ref<SceneObject>>& Slots() const override { return _places; }
    void Show(Item& item, int slot) override {
        Base::Show(item, slot);
        const auto& cover = _covers[IndexOf(this->Pieces(), &item)];
        if (slot != -1 && cover && IsOver(*cover, *_places[slot])) LieBelow(item.Object(), *cover);
    }
    int SlotOf(int item) const override { return this->_state.Slots[item]; }
    void Put(int item, int slot) override {
        this->_state.Slots[item] = slot;
        ShowWhatCanBeTaken();
    }
    bool MayTake(int item) const override {
        if (SlotOf(item) != -1) return false;
        const int target = TargetOf(item);
        return target == -1 || IndexOf(this->_state.Slots, target) == -1;
    }
    int FindSlot(int item) override {
        const bool isThere = IsAtTarget(*this->Pieces()[item]);
        const int slot = isThere ? SlotFor(item) : -1;
        _isRejected |= isThere && slot == -1;
        return slot;
    }
    bool IsHeldWhereTaken() const override { return true; }

    // -1: one in which nothing is right.
    virtual int TargetOf(int item) const { return IndexOf(_places, this->Pieces()[item]->TargetRect()); }
    static bool IsAtTarget(const MatchingItem& item) {
        const SceneObject* target = item.TargetRect();
        if (!target) return false;
        const Vec2 way = target->Position() - item.Object().Position();
        return way.Length() <= SizeOf(*target).x * target->Scale().x / 2;
    }
    bool IsRejected() const { return _isRejected; }  // the item that was dropped last
    int NextOpen() const {                           // -1: none
        for (int slot = 0; slot < static_cast<int>(_places.size()); ++slot)
            if (IndexOf(this->_state.Slots, slot) == -1) return slot;
        return -1;
    }

private:
    void ShowWhatCanBeTaken() {
        for (int item = 0; item < static_cast<int>(this->Pieces().size()); ++item)
            this->Pieces()[item]->SetPointerEnabled(MayTake(item));
    }
    int SlotFor(int item) const {  // where it is right
        const int slot = TargetOf(item);
        return slot != -1 && DropSlots()[slot].Item.Get() == this->Pieces()[item].Get() ? slot : -1;
    }

    List<Ref<SceneObject>> _places;
    List<Ref<const SceneObject>> _covers;  // what lies over each item in the scene, and may do so over its slot, too
    bool _isRejected = false;
};
