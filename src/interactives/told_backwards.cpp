#include "core/spine_utils.h"
#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "interactives/matching_stage.h"
#include "interface/interface_controller.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "scenes/actions/late_steps.h"

namespace InteractivesLibrary::InteractiveDialogueDragDrop::Scripts {

// A part of the tale, or something that never happened.
class InteractiveDialogueDragDropItem final : public MatchingItem {
    BOOST_DESCRIBE_CLASS(InteractiveDialogueDragDropItem, (MatchingItem), (), (), (_incorrectLight, _highLight))

public:
    Tween SetIncorrectEffect(bool isVisible) {
        if (!_incorrectLight) return {};
        return FadeLight(_incorrectLight, isVisible, isVisible ? 0.2f : 0.5f).TiedTo(Object());
    }
    void SetHighLightVisible(bool isVisible) {  // while it lies right
        if (!_highLight) return;
        ObjectWith(*_highLight).SetActive(isVisible);
        _highLight->SetColor(_highLight->GetColor().WithAlpha(isVisible ? 1 : 0));
    }

private:
    Ref<Tintable> _incorrectLight, _highLight;
};

struct DropSlot {
    Ref<SceneObject> Slot;
    Ref<InteractiveDialogueDragDropItem> Item;
};
BOOST_DESCRIBE_STRUCT(DropSlot, (), (Slot, Item))

// What is asked for at a time, and what stays of it once it is told.
struct ATurn {
    List<Ref<InteractiveDialogueDragDropItem>> Items;
    List<DropSlot> Slots;
    Ref<CanvasGroup> ItemsGroup;
    Ref<SceneObject> Told;  // if something does
};
BOOST_DESCRIBE_STRUCT(ATurn, (), (Items, Slots, ItemsGroup, Told))

// A tale in pictures, told by turns. Each turn asks for some of them, and is answered once they lie in their places.
class InteractiveDialogueDragDropBase : public MatchingStage<InteractiveDialogueDragDropItem, DropSlot> {
    using Base = MatchingStage<InteractiveDialogueDragDropItem, DropSlot>;
    BOOST_DESCRIBE_CLASS(InteractiveDialogueDragDropBase, (Base), (), (), (_beginDragSFX, _endDragSFX, _wrongDragSteps))

public:
    void Init() override {
        for (int turn = 0; turn < GetTurnsCount(); ++turn) {
            const auto& [items, slots, group, told] = GetTurn(turn);
            for (const auto& item : items)
                if (IndexOf(_items, item.Get()) == -1) _items.push_back(item);
            _slots.insert(_slots.end(), slots.begin(), slots.end());
        }
        Base::Init();
    }
    void UpdateState(const MatchingState& state) override {
        Base::UpdateState(state);
        for (const auto& item : _items) item->SetIncorrectEffect(false).Complete();
        for (int turn = 0; turn < GetTurnsCount(); ++turn) {
            GetTurn(turn).ItemsGroup->Restore();
            ShowTurn(turn);
        }
        if (!CheckWin()) ShowTurn(CurrentTurn());  // its group may be that of others, too
    }

protected:
    virtual const ATurn& GetTurn(int index) const = 0;
    virtual int GetTurnsCount() const = 0;
    virtual Routine Answer(int turn) = 0;

    const List<Ref<InteractiveDialogueDragDropItem>>& Pieces() const override { return _items; }
    const List<DropSlot>& DropSlots() const override { return _slots; }
    int TargetOf(int item) const override {  // each turn may ask for the same slots again
        int slot = 0;
        for (int turn = TurnOf(*_items[item]); turn > 0; --turn)
            slot += static_cast<int>(GetTurn(turn - 1).Slots.size());
        while (slot < std::ssize(_slots) && _slots[slot].Slot != _items[item]->TargetRect()) ++slot;
        return slot < std::ssize(_slots) ? slot : -1;
    }
    void Show(InteractiveDialogueDragDropItem& item, int slot) override {
        Base::Show(item, slot);
        item.SetHighLightVisible(slot != -1);
    }
    void OnTaken(InteractiveDialogueDragDropItem&) override { PlayIfSet(_beginDragSFX); }
    void OnDropped(InteractiveDialogueDragDropItem& item) override {
        PlayIfSet(_endDragSFX);
        _turn = TurnOf(item);
    }
    Routine Settle(InteractiveDialogueDragDropItem& item, int slot) override {
        Tween fading;
        if (slot == -1 && IsRejected()) {
            co_await item.SetIncorrectEffect(true);
            RunSteps(_wrongDragSteps);
            fading = item.SetIncorrectEffect(false);
        }
        co_await Fly(item, slot, 0.25f);
        co_await fading;
        if (CurrentTurn() != _turn) co_await CompleteTurn();
    }

    int CurrentTurn() const {  // after the last one: their number
        int turn = 0;
        for (int open = NextOpen(); turn < GetTurnsCount(); ++turn) {
            const int slots = static_cast<int>(GetTurn(turn).Slots.size());
            if (open != -1 && open < slots) break;
            open -= open == -1 ? 0 : slots;
        }
        return turn;
    }

private:
    // The present one, if it offers the item: the same may be offered again and again.
    int TurnOf(const InteractiveDialogueDragDropItem& item) const {
        const auto offers = [&](int turn) { return IndexOf(GetTurn(turn).Items, &item) != -1; };
        int turn = CurrentTurn();
        if (turn == GetTurnsCount() || !offers(turn)) turn = 0;
        while (!offers(turn)) ++turn;
        return turn;
    }
    void ShowTurn(int turn) {
        GetTurn(turn).ItemsGroup->Object().SetActive(turn == CurrentTurn());
        ShowIfSet(GetTurn(turn).Told, {}, turn < CurrentTurn());
    }

    // It was saved before that, so nobody has to hear an answer twice.
    Routine CompleteTurn() {
        ShowIfSet(GetTurn(_turn).Told, {}, true);
        co_await Tween::Fade(GetTurn(_turn).ItemsGroup, 0, 0.25f).TiedTo(Object());
        ShowTurn(_turn);
        co_await Answer(_turn);
        if (CheckWin()) co_return;
        const Ref<CanvasGroup>& next = GetTurn(CurrentTurn()).ItemsGroup;
        next->SetAlpha(0);
        ShowTurn(CurrentTurn());
        co_await Tween::Fade(next, next->OwnAlpha(), 0.25f).TiedTo(Object());
    }

    StepList _wrongDragSteps;
    Asset<AudioClip> _beginDragSFX, _endDragSFX;

    List<Ref<InteractiveDialogueDragDropItem>> _items;  // of all turns
    List<DropSlot> _slots;
    int _turn = 0;  // of the item that was dropped last
};

// ---- somebody answers

// It lasts as long as its voice; without one, until it is pressed away.
struct CharacterLine {
    Asset<AudioClip> _lineVoice;
    std::string _localizationKey;                             // among the Voiceovers
    std::string _staticAnimationName, _lipSyncAnimationName;  // either may be left out
    Ref<SkeletonAnimator> _skeleton;                          // of whoever says it
    std::string _face;                                        // beside it
};
BOOST_DESCRIBE_STRUCT(CharacterLine, (),
                      (_lineVoice, _localizationKey, _staticAnimationName, _lipSyncAnimationName, _skeleton, _face))

struct Turn : ATurn {
    List<CharacterLine> CharacterLines;
};
BOOST_DESCRIBE_STRUCT(Turn, (ATurn), (CharacterLines))

class InteractiveDialogueDragDrop final : public InteractiveDialogueDragDropBase {
    BOOST_DESCRIBE_CLASS(InteractiveDialogueDragDrop, (InteractiveDialogueDragDropBase), (), (), (_turns))

    const ATurn& GetTurn(int index) const override { return _turns[index]; }
    int GetTurnsCount() const override { return static_cast<int>(_turns.size()); }
    Routine Answer(int turn) override {
        for (const CharacterLine& line : _turns[turn].CharacterLines) {
            Animate(line, line._lipSyncAnimationName);
            if (line._lineVoice)
                co_await Speak(line);
            else
                co_await LetRead(line);
            Animate(line, line._staticAnimationName);
        }
    }
    static void Animate(const CharacterLine& line, const std::string& animation) {
        const bool isNamed = animation.find_first_not_of(' ') != animation.npos;
        if (isNamed) SpineUtils::TryPlayAnimation(Appear(line._skeleton), animation);
    }
    static Routine Speak(const CharacterLine& line) {
        AudioSystem::PlayVoice(line._lineVoice, true);
        if (!line._localizationKey.empty())  // a sigh needs no words
            InterfaceController::ShowBbtRequest(line._localizationKey, "", true, {}, line._face);
        co_await Seconds(line._lineVoice->Length());
        InterfaceController::HideBbt();
    }
    static Routine LetRead(const CharacterLine& line) {
        const auto isRead = std::make_shared<bool>(false);
        InterfaceController::ShowBbtRequest(
            line._localizationKey, "", true, [isRead] { *isRead = true; }, line._face);
        co_await Until{[&isRead] { return *isRead; }};
    }

    List<Turn> _turns;
};

// ---- something happens

struct TurnWithSteps {
    List<Ref<InteractiveDialogueDragDropItem>> _items;
    List<DropSlot> _slots;
    Ref<CanvasGroup> _itemsGroup;
    Ref<SceneObject> _told;
    StepList _actionSteps;
};
BOOST_DESCRIBE_STRUCT(TurnWithSteps, (), (_items, _slots, _itemsGroup, _told, _actionSteps))

class InteractiveDialogueDragDropWithSteps final : public InteractiveDialogueDragDropBase {
    BOOST_DESCRIBE_CLASS(InteractiveDialogueDragDropWithSteps, (InteractiveDialogueDragDropBase), (), (), (_turns))

    void Init() override {
        for (const auto& [items, slots, group, told, steps] : _turns) _asked.push_back({items, slots, group, told});
        InteractiveDialogueDragDropBase::Init();
    }
    void UpdateState(const MatchingState& state) override {
        InteractiveDialogueDragDropBase::UpdateState(state);
        for (int turn = CurrentTurn(); turn < GetTurnsCount(); ++turn) _turns[turn]._actionSteps.Undo();
        for (int turn = 0; turn < CurrentTurn(); ++turn) LateSteps::Load(_turns[turn]._actionSteps, nullptr);
    }
    const ATurn& GetTurn(int index) const override { return _asked[index]; }
    int GetTurnsCount() const override { return static_cast<int>(_turns.size()); }
    Routine Answer(int turn) override { co_await RunSteps(_turns[turn]._actionSteps); }

    List<TurnWithSteps> _turns;
    List<ATurn> _asked;  // in them
};

REGISTER_COMPONENT(InteractiveDialogueDragDropItem);
REGISTER_COMPONENT(InteractiveDialogueDragDrop);
REGISTER_COMPONENT(InteractiveDialogueDragDropWithSteps);

}  // namespace InteractivesLibrary::InteractiveDialogueDragDrop::Scripts
