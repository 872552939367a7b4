#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"

#include <algorithm>

namespace Interactives::DragDropToSlot {

// Something to wear. Others may be made for the same part of the figure.
class InteractiveDragDropItem final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(InteractiveDragDropItem, (SlotPiece), (), (), (_targetRect))

public:
    const SceneObject* TargetRect() const { return _targetRect.Get(); }

private:
    Ref<SceneObject> _targetRect;
};

struct DropSlot {
    Ref<SceneObject> Slot;
    Ref<InteractiveDragDropItem> Item;
};
BOOST_DESCRIBE_STRUCT(DropSlot, (), (Slot, Item))

struct State : IMgStageState {
    std::vector<int> Slots;  // of each item, or -1
};
BOOST_DESCRIBE_STRUCT(State, (), (Slots))

// A figure is dressed. It lets itself be talked into nothing that doesn't suit it.
class InteractiveDragDrop final : public SlotStage<State, InteractiveDragDropItem, SceneObject> {
    using Base = SlotStage<State, InteractiveDragDropItem, SceneObject>;
    BOOST_DESCRIBE_CLASS(InteractiveDragDrop, (Base), (), (),
                         (_items, _slots, _figure, _incorrect, _beginDragSFX, _endDragSFX, _incorrectSFX))

public:
    void Init() override {
        for (const DropSlot& slot : _slots) _places.push_back(slot.Slot);
        Base::Init();
    }
    State GetDefaultState() override { return {.Slots = std::vector<int>(_items.size(), -1)}; }
    bool IsValid(const State& state) const override {
        for (int i = 0; i < static_cast<int>(_items.size()); ++i)
            if (state.Slots[i] != -1 && state.Slots[i] != SlotFor(i)) return false;
        return true;
    }
    void UpdateState(const State& state) override {
        Tween::Fade(_incorrect, 0, 0);
        Base::UpdateState(state);
    }
    bool CheckWin() override { return NextOpen() == -1; }
    std::vector<SceneObject*> GetHintObject() override {
        const int slot = NextOpen();
        if (slot == -1) return {};
        return {&_slots[slot].Item->Object(), _slots[slot].Slot.Get()};
    }

protected:
    const std::vector<Ref<InteractiveDragDropItem>>& Pieces() const override { return _items; }
    const std::vector<Ref<SceneObject>>& Slots() const override { return _places; }
    int SlotOf(int item) const override { return _state.Slots[item]; }
    void Put(int item, int slot) override { _state.Slots[item] = slot; }
    bool MayTake(int item) const override { return IndexOf(_state.Slots, TargetOf(item)) == -1; }
    bool IsOpen(int slot, int item) const override { return slot == TargetOf(item); }
    int FindSlot(int item) override {
        const int slot = Nearest(item, REACH);
        _isRejected = slot != -1 && SlotFor(item) == -1;
        return _isRejected ? -1 : slot;
    }
    // A slot's size is that of what is worn there, the hat above the scarf and that above the coat.
    void Show(InteractiveDragDropItem& item, int slot) override {
        Base::Show(item, slot);
        item.Object().SetLocalScale(slot == -1 ? Vec3{1, 1, 1} : _places[slot]->LocalScale());
        for (int worn = static_cast<int>(_slots.size()) - 1; worn >= 0; --worn)
            if (const int on = IndexOf(_state.Slots, worn); on != -1) _items[on]->Object().SetAsLastSibling();
    }
    void OnTaken(InteractiveDragDropItem&) override { PlayIfSet(_beginDragSFX); }
    void OnDropped(InteractiveDragDropItem&) override { PlayIfSet(_endDragSFX); }
    Routine Settle(InteractiveDragDropItem& item, int slot) override {
        if (slot == -1 && _isRejected) {
            PlayIfSet(_incorrectSFX);
            Tween::Fade(_incorrect, 1, 0.2f);
            co_await Tween::ShakePosition(_figure, {8, 0, 0}, 0.6f).TiedTo(Object());
            Tween::Fade(_incorrect, 0, 0.5f);
        }
        if (slot != -1) Tween::Scale(item.Object(), _places[slot]->LocalScale(), 0.25f).TiedTo(Object());
        co_await Fly(item, slot, 0.25f);
        if (CheckWin()) co_await Seconds(0.5f);
    }

private:
    static constexpr float REACH = 110;

    int TargetOf(int item) const { return IndexOf(_places, _items[item]->TargetRect()); }
    int SlotFor(int item) const {  // where it is right
        const int slot = TargetOf(item);
        return _slots[slot].Item.Get() == _items[item].Get() ? slot : -1;
    }
    int NextOpen() const {
        for (int slot = 0; slot < static_cast<int>(_slots.size()); ++slot)
            if (IndexOf(_state.Slots, slot) == -1) return slot;
        return -1;
    }

    std::vector<Ref<InteractiveDragDropItem>> _items;
    std::vector<DropSlot> _slots;
    Ref<SceneObject> _figure;
    Ref<CanvasGroup> _incorrect;  // how it looks at what doesn't suit it
    Asset<AudioClip> _beginDragSFX, _endDragSFX, _incorrectSFX;

    std::vector<Ref<SceneObject>> _places;
    bool _isRejected = false;
};

}  // namespace Interactives::DragDropToSlot

REGISTER_COMPONENT(Interactives::DragDropToSlot::InteractiveDragDropItem);
REGISTER_COMPONENT(Interactives::DragDropToSlot::InteractiveDragDrop);
