#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "interactives/matching_stage.h"
#include "interface/interface_controller.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"

namespace InteractivesLibrary::InteractiveDialogueDragDrop::Scripts {

// A part of the tale, or something that never happened.
class InteractiveDialogueDragDropItem final : public MatchingItem {
    BOOST_DESCRIBE_CLASS(InteractiveDialogueDragDropItem, (MatchingItem), (), (), (_incorrectLight))

public:
    Tween SetIncorrectEffect(bool isVisible) {
        return Tween::Fade(_incorrectLight, isVisible ? 1 : 0, isVisible ? 0.2f : 0.5f).TiedTo(Object());
    }
    void HideIncorrectEffect() { Tween::Fade(_incorrectLight, 0, 0); }

private:
    Ref<CanvasGroup> _incorrectLight;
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
    Ref<SceneObject> Told;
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
            _items.insert(_items.end(), items.begin(), items.end());
            _slots.insert(_slots.end(), slots.begin(), slots.end());
        }
        Base::Init();
    }
    void UpdateState(const MatchingState& state) override {
        Base::UpdateState(state);
        for (const auto& item : _items) item->HideIncorrectEffect();
        for (int turn = 0; turn < GetTurnsCount(); ++turn) {
            GetTurn(turn).ItemsGroup->SetAlpha(1);
            ShowTurn(turn);
        }
    }

protected:
    virtual const ATurn& GetTurn(int index) const = 0;
    virtual int GetTurnsCount() const = 0;
    virtual Routine Answer(int turn) = 0;

    const List<Ref<InteractiveDialogueDragDropItem>>& Pieces() const override { return _items; }
    const List<DropSlot>& DropSlots() const override { return _slots; }
    float Reach() const override { return 100; }
    void OnTaken(InteractiveDialogueDragDropItem&) override { PlayIfSet(_beginDragSFX); }
    void OnDropped(InteractiveDialogueDragDropItem& item) override {
        PlayIfSet(_endDragSFX);
        _turn = TurnOf(item);
    }
    Routine Settle(InteractiveDialogueDragDropItem& item, int slot) override {
        if (slot == -1 && IsRejected()) {
            co_await item.SetIncorrectEffect(true);
            Executor::Execute(_wrongDragSteps, Object());
            item.SetIncorrectEffect(false);
        }
        co_await Fly(item, slot, 0.25f);
        if (CurrentTurn() != _turn) co_await CompleteTurn();
    }

private:
    int TurnOf(const InteractiveDialogueDragDropItem& item) const {
        int turn = 0;
        while (IndexOf(GetTurn(turn).Items, &item) == -1) ++turn;
        return turn;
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
    void ShowTurn(int turn) {
        GetTurn(turn).ItemsGroup->Object().SetActive(turn == CurrentTurn());
        GetTurn(turn).Told->SetActive(turn < CurrentTurn());
    }

    // It was saved before that, so nobody has to hear an answer twice.
    Routine CompleteTurn() {
        GetTurn(_turn).Told->SetActive(true);
        co_await Tween::Fade(GetTurn(_turn).ItemsGroup, 0, 0.25f).TiedTo(Object());
        ShowTurn(_turn);
        co_await Answer(_turn);
        if (CheckWin()) co_return;
        const Ref<CanvasGroup>& next = GetTurn(CurrentTurn()).ItemsGroup;
        next->SetAlpha(0);
        ShowTurn(CurrentTurn());
        co_await Tween::Fade(next, 1, 0.25f).TiedTo(Object());
    }

    StepList _wrongDragSteps;
    Asset<AudioClip> _beginDragSFX, _endDragSFX;

    List<Ref<InteractiveDialogueDragDropItem>> _items;  // of all turns
    List<DropSlot> _slots;
    int _turn = 0;  // of the item that was dropped last
};

// ---- somebody answers

struct CharacterLine {
    std::string _localizationKey;  // among the Voiceovers
    std::string _face;
};
BOOST_DESCRIBE_STRUCT(CharacterLine, (), (_localizationKey, _face))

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
            const auto isHeard = std::make_shared<bool>(false);
            InterfaceController::ShowBbtRequest(
                line._localizationKey, "", true, [isHeard] { *isHeard = true; }, line._face);
            co_await Until{[&isHeard] { return *isHeard; }};
        }
    }

    List<Turn> _turns;
};

// ---- something happens

struct TurnWithSteps : ATurn {
    StepList _actionSteps;
};
BOOST_DESCRIBE_STRUCT(TurnWithSteps, (ATurn), (_actionSteps))

class InteractiveDialogueDragDropWithSteps final : public InteractiveDialogueDragDropBase {
    BOOST_DESCRIBE_CLASS(InteractiveDialogueDragDropWithSteps, (InteractiveDialogueDragDropBase), (), (), (_turns))

    const ATurn& GetTurn(int index) const override { return _turns[index]; }
    int GetTurnsCount() const override { return static_cast<int>(_turns.size()); }
    Routine Answer(int turn) override { co_await Executor::Execute(_turns[turn]._actionSteps, Object()); }

    List<TurnWithSteps> _turns;
};

REGISTER_COMPONENT(InteractiveDialogueDragDropItem);
REGISTER_COMPONENT(InteractiveDialogueDragDrop);
REGISTER_COMPONENT(InteractiveDialogueDragDropWithSteps);

}  // namespace InteractivesLibrary::InteractiveDialogueDragDrop::Scripts
