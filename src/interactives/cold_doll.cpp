#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "interactives/matching_stage.h"
#include "kits/sounds.h"

namespace Interactives::DragDropToSlot {

// Something to wear. Others may be made for the same part of the figure.
class InteractiveDragDropItem final : public MatchingItem {
    BOOST_DESCRIBE_CLASS(InteractiveDragDropItem, (MatchingItem), (), (), ())
};

struct DropSlot {
    Ref<SceneObject> Slot;
    Ref<InteractiveDragDropItem> Item;
};
BOOST_DESCRIBE_STRUCT(DropSlot, (), (Slot, Item))

// A figure is dressed. It lets itself be talked into nothing that doesn't suit it.
class InteractiveDragDrop final : public MatchingStage<InteractiveDragDropItem, DropSlot> {
    using Base = MatchingStage<InteractiveDragDropItem, DropSlot>;
    BOOST_DESCRIBE_CLASS(InteractiveDragDrop, (Base), (), (),
                         (_items, _slots, _figure, _incorrect, _beginDragSFX, _endDragSFX, _incorrectSFX))

public:
    void UpdateState(const MatchingState& state) override {
        Tween::Fade(_incorrect, 0, 0);
        Base::UpdateState(state);
    }

protected:
    const List<Ref<InteractiveDragDropItem>>& Pieces() const override { return _items; }
    const List<DropSlot>& DropSlots() const override { return _slots; }
    float Reach() const override { return 110; }
    // A slot's size is that of what is worn there, the hat above the scarf and that above the coat.
    void Show(InteractiveDragDropItem& item, int slot) override {
        Base::Show(item, slot);
        item.Object().SetLocalScale(slot == -1 ? Vec3{1, 1, 1} : Slots()[slot]->LocalScale());
        for (int worn = static_cast<int>(_slots.size()) - 1; worn >= 0; --worn)
            if (const int on = IndexOf(_state.Slots, worn); on != -1) _items[on]->Object().SetAsLastSibling();
    }
    void OnTaken(InteractiveDragDropItem&) override { PlayIfSet(_beginDragSFX); }
    void OnDropped(InteractiveDragDropItem&) override { PlayIfSet(_endDragSFX); }
    Routine Settle(InteractiveDragDropItem& item, int slot) override {
        if (slot == -1 && IsRejected()) {
            PlayIfSet(_incorrectSFX);
            Tween::Fade(_incorrect, 1, 0.2f);
            co_await Tween::ShakePosition(_figure, {8, 0, 0}, 0.6f).TiedTo(Object());
            Tween::Fade(_incorrect, 0, 0.5f);
        }
        if (slot != -1) Tween::Scale(item.Object(), Slots()[slot]->LocalScale(), 0.25f).TiedTo(Object());
        co_await Fly(item, slot, 0.25f);
        if (CheckWin()) co_await Seconds(0.5f);
    }

private:
    List<Ref<InteractiveDragDropItem>> _items;
    List<DropSlot> _slots;
    Ref<SceneObject> _figure;
    Ref<CanvasGroup> _incorrect;  // how it looks at what doesn't suit it
    Asset<AudioClip> _beginDragSFX, _endDragSFX, _incorrectSFX;
};

}  // namespace Interactives::DragDropToSlot

REGISTER_COMPONENT(Interactives::DragDropToSlot::InteractiveDragDropItem);
REGISTER_COMPONENT(Interactives::DragDropToSlot::InteractiveDragDrop);
