#include "core/own_size.h"
#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "interactives/matching_stage.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/raised.h"
#include "kits/sounds.h"

namespace Interactives::DragDropToSlot {

// Something to wear. Others may be made for the same part of the figure.
class InteractiveDragDropItem final : public MatchingItem {
    BOOST_DESCRIBE_CLASS(InteractiveDragDropItem, (MatchingItem), (), (),
                         (_highlightFx, _correctHighlightSprite, _incorrectHighlightSprite, _wrongSteps))

public:
    const StepList& WrongSteps() const { return _wrongSteps; }  // when it has been tried on, and isn't right
    Tween SetCorrectEffect(bool isCorrect) { return Highlight(_correctHighlightSprite, isCorrect, 0.2f); }
    Tween SetIncorrectEffect(bool isVisible) {
        return Highlight(_incorrectHighlightSprite, isVisible, isVisible ? 0.2f : 0.5f);
    }

private:
    Tween Highlight(const Asset<Sprite>& sprite, bool isVisible, float seconds) {
        if (!_highlightFx) return {};
        _highlightFx->Need<Pictured>().SetSprite(sprite);
        return FadeLight(OwnPicture(*_highlightFx), isVisible, seconds).TiedTo(Object());
    }

    Ref<SceneObject> _highlightFx;  // over it
    Asset<Sprite> _correctHighlightSprite, _incorrectHighlightSprite;
    StepList _wrongSteps;
};

struct DropSlot {
    Ref<SceneObject> Slot;
    Ref<InteractiveDragDropItem> Item;
};
BOOST_DESCRIBE_STRUCT(DropSlot, (), (Slot, Item))

// A figure is dressed. It tries on whatever it is given, but keeps nothing that doesn't suit it, and the whole puzzle
// vanishes once it wears what does.
class InteractiveDragDrop final : public MatchingStage<InteractiveDragDropItem, DropSlot> {
    using Base = MatchingStage<InteractiveDragDropItem, DropSlot>;
    BOOST_DESCRIBE_CLASS(InteractiveDragDrop, (Base), (), (),
                         (_items, _slots, _growWithSlots, _undressesIfWrong, _beginDragSFX, _endDragSFX, _figure,
                          _incorrect, _incorrectSFX, _dressed))

public:
    void UpdateState(const MatchingState& state) override {
        Base::UpdateState(state);
        if (_incorrect) FadeLight(_incorrect, false, 0);
        for (std::size_t i = 0; i < _items.size(); ++i) _items[i]->SetCorrectEffect(state.Slots[i] != -1).Complete();
        if (!IsActiveStage()) Board().SetAlpha(0);  // until it begins
    }

protected:
    const List<Ref<InteractiveDragDropItem>>& Pieces() const override { return _items; }
    const List<DropSlot>& DropSlots() const override { return _slots; }
    Routine Run() override { co_await Tween::Fade(Board(), 1, FADE_TIME).TiedTo(Object()); }

    // What is worn may grow with its slot, and lies the hat above the scarf and that above the coat.
    void Show(InteractiveDragDropItem& item, int slot) override {
        Base::Show(item, slot);
        item.Object().SetLocalScale(SizeOn(slot, item));
        const auto isItem = [](const SceneObject& other) { return other.Get<InteractiveDragDropItem>() != nullptr; };
        for (int worn = static_cast<int>(_slots.size()) - 1; worn >= 0; --worn)
            if (worn == slot)
                RaiseAmong(item.Object(), isItem);
            else if (const int on = IndexOf(_state.Slots, worn); on != -1)
                RaiseAmong(_items[on]->Object(), isItem);
    }
    void OnTaken(InteractiveDragDropItem&) override { PlayIfSet(_beginDragSFX); }
    void OnDropped(InteractiveDragDropItem&) override { PlayIfSet(_endDragSFX); }
    Routine Settle(InteractiveDragDropItem& item, int slot) override {
        if (slot != -1) item.SetCorrectEffect(true);
        if (slot != -1 || !IsRejected()) co_return co_await GoTo(item, slot, 0.25f);

        const RoutineHandle tryingOn = StartRoutine(TryOn(item));
        co_await item.SetIncorrectEffect(true);
        co_await tryingOn;
        co_await ShakeHead(item);
        RunSteps(item.WrongSteps());
        const Tween fading = item.SetIncorrectEffect(false);
        if (_undressesIfWrong) Undress();
        co_await GoTo(item, -1, 0.25f);
        co_await fading;
    }
    Routine Farewell() override {
        co_await Seconds(0.5f);
        if (_dressed) Appear(_dressed);
        co_await Tween::Fade(Board(), 0, FADE_TIME).TiedTo(Object());
    }

private:
    static constexpr float FADE_TIME = 0.25f;

    Vec3 SizeOn(int slot, const InteractiveDragDropItem& item) const {
        const Vec3 own = OwnSize(item.Object());
        const Vec3 there = slot == -1 || !_growWithSlots ? Vec3{1, 1, 1} : Slots()[slot]->LocalScale();
        return {own.x * there.x, own.y * there.y, own.z * there.z};
    }
    Routine GoTo(InteractiveDragDropItem& item, int slot, float seconds) {
        Tween::Scale(item.Object(), SizeOn(slot, item), seconds).TiedTo(Object());
        co_await Fly(item, slot, seconds);
    }
    Routine TryOn(InteractiveDragDropItem& item) {
        const int slot = TargetOf(IndexOf(_items, &item));
        if (slot != -1) co_await GoTo(item, slot, 0.2f);
    }

    // With all that it has on.
    Routine ShakeHead(const InteractiveDragDropItem& triedOn) {
        PlayIfSet(_incorrectSFX);
        if (_incorrect) Tween::Fade(_incorrect, 1, 0.2f);
        if (_figure) {
            std::vector<std::pair<Ref<SceneObject>, Vec3>> worn;
            for (std::size_t i = 0; i < _items.size(); ++i)
                if (_state.Slots[i] != -1 || _items[i].Get() == &triedOn)
                    worn.emplace_back(_items[i]->Object(), _items[i]->Object().Position() - _figure->Position());
            Tween shaking = Tween::ShakePosition(_figure, {8, 0, 0}, 0.6f).TiedTo(Object());
            shaking.OnUpdate([this, worn] {
                for (const auto& [thing, place] : worn) thing->SetPosition(_figure->Position() + place);
            });
            co_await shaking;
            co_await Seconds(0.4f);  // by then it has been seen what is wrong
        }
        if (_incorrect) Tween::Fade(_incorrect, 0, 0.5f);
    }

    void Undress() {
        std::vector<InteractiveDragDropItem*> worn;
        for (std::size_t i = 0; i < _items.size(); ++i)
            if (_state.Slots[i] != -1) worn.push_back(_items[i].Get());
        for (auto* item : worn) {
            Put(IndexOf(_items, item), -1);
            item->SetCorrectEffect(false);
        }
        RaiseStateUpdateEvent();
        for (auto* item : worn) StartRoutine(GoTo(*item, -1, 0.4f));
    }

    List<Ref<InteractiveDragDropItem>> _items;
    List<DropSlot> _slots;
    bool _growWithSlots = false;
    bool _undressesIfWrong = false;  // or it could be dressed by trying one thing after the other
    Asset<AudioClip> _beginDragSFX, _endDragSFX;
    Ref<SceneObject> _figure;     // shakes its head at what doesn't suit it, if there is one
    Ref<CanvasGroup> _incorrect;  // and how it looks then
    Asset<AudioClip> _incorrectSFX;
    Ref<SceneObject> _dressed;  // comes to light below the puzzle as that fades
};

}  // namespace Interactives::DragDropToSlot

REGISTER_COMPONENT(Interactives::DragDropToSlot::InteractiveDragDropItem);
REGISTER_COMPONENT(Interactives::DragDropToSlot::InteractiveDragDrop);
