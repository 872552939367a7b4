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
                         (_highlightFx, _correctHighlightSprite, _incorrectHighlightSprite, _wrongSteps, _suit))

public:
    const std::string& Suit() const { return _suit; }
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
    std::string _suit;  // what goes together has the same; only asked for where the whole is judged
};

struct DropSlot {
    Ref<SceneObject> Slot;
    Ref<InteractiveDragDropItem> Item;
};
BOOST_DESCRIBE_STRUCT(DropSlot, (), (Slot, Item))

// A figure is dressed. It tries on whatever it is given, but keeps nothing that doesn't suit it, and the whole puzzle
// vanishes once it wears what does. Or it wears anything until it has something on everywhere, and only then takes off
// what doesn't go with the rest.
class InteractiveDragDrop final : public MatchingStage<InteractiveDragDropItem, DropSlot> {
    using Base = MatchingStage<InteractiveDragDropItem, DropSlot>;
    BOOST_DESCRIBE_CLASS(InteractiveDragDrop, (Base), (), (),
                         (_items, _slots, _growWithSlots, _isJudgedWhole, _beginDragSFX, _endDragSFX, _figure, _looks,
                          _incorrect, _incorrectSFX, _dressed))

public:
    void UpdateState(const MatchingState& state) override {
        Base::UpdateState(state);
        if (_incorrect) FadeLight(_incorrect, false, 0);
        ShowLook(0);
        for (std::size_t i = 0; i < _items.size(); ++i) _items[i]->SetCorrectEffect(state.Slots[i] != -1).Complete();
        if (!IsActiveStage()) Board().SetAlpha(0);  // until it begins
    }

    bool IsValid(const MatchingState& state) const override {
        if (!_isJudgedWhole) return Base::IsValid(state);
        for (int i = 0; i < std::ssize(_items); ++i) {
            const int slot = state.Slots[i];
            if (slot != -1 && (slot != TargetOf(i) || std::ranges::count(state.Slots, slot) > 1)) return false;
        }
        return true;
    }
    bool CheckWin() override {
        const auto isRight = [this](const DropSlot& slot) { return SlotOf(IndexOf(_items, slot.Item.Get())) != -1; };
        return std::ranges::all_of(_slots, isRight);
    }
    std::vector<SceneObject*> GetHintObject() override {
        for (const DropSlot& slot : _slots)
            if (SlotOf(IndexOf(_items, slot.Item.Get())) == -1) return {&slot.Item->Object(), slot.Slot.Get()};
        return {};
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
    bool MayTake(int item) const override { return _isJudgedWhole || Base::MayTake(item); }
    bool MayDriveOut(int, int) const override { return _isJudgedWhole; }
    bool IsCarriedOn(int) const override { return false; }
    int SlotOnMiss(int item) const override { return _isJudgedWhole ? -1 : Base::SlotOnMiss(item); }
    int FindSlot(int item) override {
        if (!_isJudgedWhole) return Base::FindSlot(item);
        return IsAtTarget(*_items[item]) ? TargetOf(item) : -1;
    }
    Routine Settle(InteractiveDragDropItem& item, int slot) override {
        if (slot != -1 || _isJudgedWhole) item.SetCorrectEffect(slot != -1);
        ShowLook(0.3f);
        if (_isJudgedWhole) {
            co_await GoTo(item, slot, 0.25f);
            if (slot != -1 && NextOpen() == -1 && !CheckWin()) co_await TakeOffWhatDoesNotFit();
            co_return;
        }
        if (slot != -1 || !IsRejected()) co_return co_await GoTo(item, slot, 0.25f);

        const RoutineHandle tryingOn = StartRoutine(TryOn(item));
        co_await item.SetIncorrectEffect(true);
        co_await tryingOn;
        std::vector<InteractiveDragDropItem*> worn = Worn();
        worn.push_back(&item);
        co_await ShakeHead(worn);
        RunSteps(item.WrongSteps());
        const Tween fading = item.SetIncorrectEffect(false);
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
    Routine ShakeHead(std::vector<InteractiveDragDropItem*> worn) {
        PlayIfSet(_incorrectSFX);
        if (_incorrect) Tween::Fade(_incorrect, 1, 0.2f);
        if (_figure) {
            std::vector<std::pair<Ref<SceneObject>, Vec3>> places;
            for (auto* item : worn)
                places.emplace_back(item->Object(), item->Object().Position() - _figure->Position());
            Tween shaking = Tween::ShakePosition(_figure, {8, 0, 0}, 0.6f).TiedTo(Object());
            shaking.OnUpdate([this, places] {
                for (const auto& [thing, place] : places) thing->SetPosition(_figure->Position() + place);
            });
            co_await shaking;
            co_await Seconds(_isJudgedWhole ? 1.2f : 0.4f);  // by then it has been seen what is wrong
        }
        if (_incorrect) Tween::Fade(_incorrect, 0, 0.5f);
    }
    std::vector<InteractiveDragDropItem*> Worn() const {  // from the first slot on
        std::vector<InteractiveDragDropItem*> worn;
        for (int slot = 0; slot < std::ssize(_slots); ++slot)
            if (const int item = IndexOf(_state.Slots, slot); item != -1) worn.push_back(_items[item].Get());
        return worn;
    }

    // It keeps on what most of it goes with, though that may be wrong, too. Where everything goes together, it knows
    // better. It wonders about the first of the others, and says so.
    Routine TakeOffWhatDoesNotFit() {
        const std::vector<InteractiveDragDropItem*> worn = Worn();
        const auto countLike = [&worn](const InteractiveDragDropItem* one) {
            return std::ranges::count_if(worn, [one](const auto* other) { return other->Suit() == one->Suit(); });
        };
        const std::string suit = (*std::ranges::max_element(worn, {}, countLike))->Suit();
        std::vector<InteractiveDragDropItem*> unfit;
        for (auto* item : worn)
            if (item->Suit() != suit) unfit.push_back(item);
        if (unfit.empty())
            for (std::size_t slot = 0; slot < worn.size(); ++slot)
                if (worn[slot] != _slots[slot].Item.Get()) unfit.push_back(worn[slot]);

        for (const auto* item : unfit) Put(IndexOf(_items, item), -1);
        RaiseStateUpdateEvent();
        co_await unfit.front()->SetIncorrectEffect(true);
        co_await ShakeHead(worn);
        RunSteps(unfit.front()->WrongSteps());
        ShowLook(0.3f);
        RoutineHandle last;
        for (auto* item : unfit) {
            item == unfit.front() ? item->SetIncorrectEffect(false) : item->SetCorrectEffect(false);
            last = StartRoutine(GoTo(*item, -1, 0.4f));
        }
        co_await last;
    }

    void ShowLook(float seconds) {
        const auto worn = std::ranges::count_if(_state.Slots, [](int slot) { return slot != -1; });
        for (int i = 0; i < std::ssize(_looks); ++i) FadeLight(_looks[i], i < worn, seconds);
    }

    List<Ref<InteractiveDragDropItem>> _items;
    List<DropSlot> _slots;
    bool _growWithSlots = false;
    bool _isJudgedWhole = false;  // or it could be dressed by trying one thing after the other
    Asset<AudioClip> _beginDragSFX, _endDragSFX;
    Ref<SceneObject> _figure;       // shakes its head at what doesn't suit it, if there is one
    List<Ref<CanvasGroup>> _looks;  // one over the other with each thing that it has on; may be left out
    Ref<CanvasGroup> _incorrect;    // and how it looks when it shakes its head
    Asset<AudioClip> _incorrectSFX;
    Ref<SceneObject> _dressed;  // comes to light below the puzzle as that fades
};

}  // namespace Interactives::DragDropToSlot

REGISTER_COMPONENT(Interactives::DragDropToSlot::InteractiveDragDropItem);
REGISTER_COMPONENT(Interactives::DragDropToSlot::InteractiveDragDrop);
