#include "core/own_size.h"
#include "engine/base/list.h"
#include "engine/drawing/particle_system.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "kits/acting.h"
#include "kits/picture_place.h"
#include "kits/raised.h"
#include "kits/sounds.h"
#include "kits/swap_stage.h"
#include "scenes/actions/action_step.h"

#include <algorithm>

namespace {

constexpr float TWEEN_TIME = 1, SCALE_VALUE = 1.2f;

class InteractiveThinkingOverClickItem final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(InteractiveThinkingOverClickItem, (PointerEventsHandler), (), (), (_image, _goesToSlot))

public:
    bool GoesToSlot() const { return _goesToSlot; }
    void SetItemPlaced(bool isPlaced) {
        TakePresses(_image ? *_image : Object(), !isPlaced);
        if (_goesToSlot) Object().SetActive(!isPlaced);
    }

private:
    Ref<SceneObject> _image;   // itself if it isn't set
    bool _goesToSlot = false;  // or it stays where it lies
};

// A card with a picture on its back. Open, it shows its text as well.
class InteractiveThinkingOverSwapItem final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(InteractiveThinkingOverSwapItem, (PointerEventsHandler), (), (),
                         (_emptyGraphic, _text, _itemOnBack, _item, _itemEndPosition, _textBack, _placed))

public:
    SceneObject& GetItemOnBack() const { return *_itemOnBack; }
    void SetPlaced(bool isPlaced) {
        TakePresses(_emptyGraphic ? *_emptyGraphic : Object(), !isPlaced);
        ShowIfSet(_placed, {}, isPlaced);
    }

    void SetOpen(bool isOpen) {  // at once
        _text->Object().SetActive(isOpen);
        FillTo(_textBack, isOpen ? 1 : 0, 0);
        _item->SetActive(true);
        _item->SetPosition(isOpen ? _itemEndPosition->Position() : _itemOnBack->Position());
    }
    Routine SetUpPosition(float tweenTime) {
        constexpr float JUMP_POWER = 30;
        constexpr int JUMPS_COUNT = 1;
        co_await Move(1, *_itemEndPosition, tweenTime);
        _text->Object().SetActive(true);
        co_await Tween::Jump(_item, _itemEndPosition->Position(), JUMP_POWER, JUMPS_COUNT, tweenTime)
            .Ease(Ease::QuadOut)
            .TiedTo(Object());
    }
    Routine ReturnToStartPosition(float tweenTime) {
        _text->Object().SetActive(false);
        co_await Move(0, *_itemOnBack, tweenTime);
        _item->SetActive(false);
    }

private:
    Tween Move(float fill, const SceneObject& to, float tweenTime) {
        FillTo(_textBack, fill, tweenTime).TiedTo(Object());
        return Tween::Move(_item, to.Position(), tweenTime).TiedTo(Object());
    }

    Ref<SceneObject> _emptyGraphic;  // takes its presses, or it does so itself
    Ref<Text> _text;
    Ref<SceneObject> _itemOnBack;  // where the picture rests
    Ref<SceneObject> _item, _itemEndPosition;
    Ref<Fillable> _textBack;   // fills as it opens
    Ref<SceneObject> _placed;  // shown while it is where it belongs
};

struct ClickDependency {
    Ref<InteractiveThinkingOverClickItem> _clickItem;
    Ref<SceneObject> _slot;
    Asset<Sprite> _correctImage;
    Ref<ParticleSystem> _movingParticle;  // if there is one, it has to end first
};
BOOST_DESCRIBE_STRUCT(ClickDependency, (), (_clickItem, _slot, _correctImage, _movingParticle))

struct SwapDependency {
    Ref<InteractiveThinkingOverSwapItem> _swapItem;
    int _correctIndex = 0;
};
BOOST_DESCRIBE_STRUCT(SwapDependency, (), (_swapItem, _correctIndex))

struct ClickSwapDependency {
    ClickDependency _clickDependency;
    SwapDependency _swapDependency;
};
BOOST_DESCRIBE_STRUCT(ClickSwapDependency, (), (_clickDependency, _swapDependency))

struct ThinkingOverState : IMgStageState {
    int CurrentTurn = 0;               // 0: things are found, 1: cards are put in order
    List<int> PlacedClickItemIndexes;  // in the order in which they were found
    List<int> CardPlaces;
};
BOOST_DESCRIBE_STRUCT(ThinkingOverState, (), (CurrentTurn, PlacedClickItemIndexes, CardPlaces))

// Things are found, and each fills its slot with a picture. Once all are there the pictures fly on to the backs of
// cards, which open, and trade places until they are in order.
class InteractiveThinkingOver final : public SwapStage<ThinkingOverState, InteractiveThinkingOverSwapItem> {
    using Swapping = SwapStage<ThinkingOverState, InteractiveThinkingOverSwapItem>;
    BOOST_DESCRIBE_CLASS(InteractiveThinkingOver, (Swapping), (), (),
                         (_clickSwapDependencies, _clickTurn, _swapTurn, _clickSound, _swapSound, _swapTurnStartSteps))

public:
    void Init() override {
        for (const auto& [click, swap] : _clickSwapDependencies) {
            _clickItems.push_back(click._clickItem);
            _cards.push_back(swap._swapItem);
            _slotHomes.push_back(::PlaceOf(*click._slot));
            _slots.emplace_back(*click._slot);
        }
        Swapping::Init();
        _finds = TellNumbers(_clickItems, &PointerEventsHandler::OnMouseClick, [this](int item) {
            if (IsActiveStage() && !IsFound(item)) Play(Find(item));
        });
    }
    ThinkingOverState GetDefaultState() override { return {.CardPlaces = InOrder(_cards.size())}; }
    bool IsValid(const ThinkingOverState& state) const override {
        return state.CardPlaces.size() == _cards.size() && IsArrangement(state.CardPlaces);
    }
    bool CheckWin() override { return _state.CurrentTurn == 1 && Swapping::CheckWin(); }

    std::vector<SceneObject*> GetHintObject() override {
        if (_state.CurrentTurn == 1) return Swapping::GetHintObject();
        for (int i = 0; i < static_cast<int>(_clickItems.size()); ++i)
            if (!IsFound(i)) return {&_clickItems[i]->Object()};
        return {};
    }

protected:
    bool HasGrowingLists() const override { return true; }
    const List<Ref<InteractiveThinkingOverSwapItem>>& Pieces() const override { return _cards; }
    int PlaceIn(const ThinkingOverState& state, int card) const override { return state.CardPlaces[card]; }
    void Put(int card, int place) override { _state.CardPlaces[card] = place; }
    bool IsRight(int card) const override {
        return PlaceOf(card) == _clickSwapDependencies[card]._swapDependency._correctIndex;
    }
    bool IsFixed(int card) const override { return _state.CurrentTurn == 0 || IsRight(card); }
    void ShowRight(int card, bool isRight) override { _cards[card]->SetPlaced(isRight); }
    void Click(int card) override {  // its text or picture may still take the press
        if (!IsFixed(card)) Swapping::Click(card);
    }
    float TravelTime() const override { return TWEEN_TIME; }

    void ShowState(const ThinkingOverState& state) override {
        Swapping::ShowState(state);
        const bool isSwapTurn = state.CurrentTurn == 1;
        ShowTurn(*_clickTurn, !isSwapTurn);
        ShowTurn(*_swapTurn, isSwapTurn);
        for (std::size_t i = 0; i < _cards.size(); ++i) {
            const auto& [item, slot, correctImage, particle] = _clickSwapDependencies[i]._clickDependency;
            const bool isFound = IsFound(static_cast<int>(i));
            item->SetItemPlaced(isFound);
            PutOn(*slot, _slotHomes[i]);
            slot->SetLocalScale(OwnSize(*slot));
            slot->SetActive(true);
            _slots[i].Show(isFound ? correctImage : nullptr);
            Swell(static_cast<int>(i), false);
            _cards[i]->SetOpen(isSwapTurn);
        }
        isSwapTurn ? _swapTurnStartSteps.Show() : _swapTurnStartSteps.Undo();
    }
    Routine ShowPicked(int card, bool isPicked) override {
        PlayIfSet(_clickSound);
        Swell(card, isPicked);
        co_return;
    }
    Routine Exchange(int first, int second) override {
        PlayIfSet(_swapSound);
        Swell(first, false);
        co_await Swapping::Exchange(first, second);
    }
    Routine Farewell() override { co_await All(&InteractiveThinkingOverSwapItem::ReturnToStartPosition); }

private:
    static void ShowTurn(SceneObject& turn, bool isShown) {  // it may have waited faded out
        turn.SetActive(isShown);
        if (auto* group = turn.Get<CanvasGroup>(); group && isShown) group->Restore();
    }
    bool IsFound(int item) const { return IndexOf(_state.PlacedClickItemIndexes, item) != -1; }
    void Swell(int card, bool isPicked) {
        SceneObject& object = _cards[card]->Object();
        object.SetLocalScale(OwnSize(object) * (isPicked ? SCALE_VALUE : 1));
        const auto isCard = [](const SceneObject& other) {
            return other.Get<InteractiveThinkingOverSwapItem>() != nullptr;
        };
        if (isPicked) RaiseAmong(object, isCard);
    }

    Routine Find(int index) {
        const auto& [item, slot, correctImage, particle] = _clickSwapDependencies[index]._clickDependency;
        PlayIfSet(_clickSound);
        if (particle) {
            Appear(particle)->Play();
            co_await RealSeconds(particle->Duration());
        }
        _state.PlacedClickItemIndexes.push_back(index);
        const bool isLast = _state.PlacedClickItemIndexes.size() == _clickItems.size();
        if (isLast) _state.CurrentTurn = 1;
        RaiseStateUpdateEvent();
        if (item->GoesToSlot()) co_await SendTo(item->Object(), *slot, TWEEN_TIME / 2);
        item->SetItemPlaced(true);
        _slots[index].Show(correctImage);
        if (isLast) co_await BeginSwapTurn();
    }

    Routine BeginSwapTurn() {
        const auto& [first, firstCard] = _clickSwapDependencies[0];
        const float scale = SizeOf(firstCard._swapItem->GetItemOnBack()).x / SizeOf(*first._slot).x;
        Tween last;
        for (const auto& [click, swap] : _clickSwapDependencies) {
            Tween::Scale(click._slot, scale, TWEEN_TIME).TiedTo(Object());
            last = SendTo(*click._slot, swap._swapItem->GetItemOnBack(), TWEEN_TIME).TiedTo(Object());
        }
        co_await last;
        for (const auto& [click, swap] : _clickSwapDependencies) click._slot->SetActive(false);
        Tween::Fade(CanvasGroup::Of(*_clickTurn), 0, TWEEN_TIME).TiedTo(Object());  // with what has stayed where it lay
        ShowTurn(*_swapTurn, true);
        co_await All(&InteractiveThinkingOverSwapItem::SetUpPosition);
        ShowTurn(*_clickTurn, false);
        co_await RunSteps(_swapTurnStartSteps);
    }
    Routine All(Routine (InteractiveThinkingOverSwapItem::*move)(float)) {
        List<RoutineHandle> moves;
        for (const auto& card : _cards) moves.push_back(StartRoutine(((*card).*move)(TWEEN_TIME)));
        for (const RoutineHandle& each : moves) co_await each;
    }

    List<ClickSwapDependency> _clickSwapDependencies;  // by the places on which the cards lie at first
    Ref<SceneObject> _clickTurn, _swapTurn;            // what belongs to each turn
    Asset<AudioClip> _clickSound, _swapSound;
    StepList _swapTurnStartSteps;  // once the cards have opened

    List<Ref<InteractiveThinkingOverClickItem>> _clickItems;
    List<Ref<InteractiveThinkingOverSwapItem>> _cards;
    List<Place> _slotHomes;
    List<PicturePlace> _slots;
    List<Subscription> _finds;
};

REGISTER_COMPONENT(InteractiveThinkingOverClickItem);
REGISTER_COMPONENT(InteractiveThinkingOverSwapItem);
REGISTER_COMPONENT(InteractiveThinkingOver);

}  // namespace
