#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "kits/own_place_stage.h"
#include "kits/sounds.h"

namespace {

class Flask final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(Flask, (SlotPiece), (), (), (_itemFocus))

public:
    void ShowFocus(bool isPicked) const { _itemFocus->SetActive(isPicked); }

private:
    Ref<SceneObject> _itemFocus;
};

struct RequiredFlaskState : IMgStageState {
    List<int> SetGroupsIndices;  // the flasks that stand right, as they came there
};
BOOST_DESCRIBE_STRUCT(RequiredFlaskState, (), (SetGroupsIndices))

// Each flask has one shelf that suits it. From the others it comes back.
class InteractiveRequiredFlask final : public OwnPlaceStage<RequiredFlaskState, Flask> {
    using Base = OwnPlaceStage<RequiredFlaskState, Flask>;
    BOOST_DESCRIBE_CLASS(InteractiveRequiredFlask, (Base), (), (),
                         (_items, _positions, _itemClickSound, _correctSound, _wrongSound))

public:
    RequiredFlaskState GetDefaultState() override { return {}; }
    bool IsValid(const RequiredFlaskState& state) const override {
        return IsArrangement(state.SetGroupsIndices, static_cast<int>(_items.size()));
    }
    void UpdateState(const RequiredFlaskState& state) override {
        Base::UpdateState(state);
        for (const auto& item : _items) item->ShowFocus(false);
    }
    std::vector<SceneObject*> GetHintObject() override {
        for (int i = 0; i < static_cast<int>(_items.size()); ++i)
            if (!IsPlaced(i)) return {&_items[i]->Object(), &_positions[i]->Object()};
        return {};
    }

protected:
    bool HasGrowingLists() const override { return true; }
    const List<Ref<Flask>>& Pieces() const override { return _items; }
    const List<Ref<DropZoneBase>>& Slots() const override { return _positions; }
    bool IsPlaced(int item) const override { return IndexOf(_state.SetGroupsIndices, item) != -1; }
    void SetPlaced(int item, bool isPlaced) override {
        if (isPlaced)
            _state.SetGroupsIndices.push_back(item);
        else
            std::erase(_state.SetGroupsIndices, item);
    }
    int FindSlot(int item) override { return Nearest(item, REACH); }
    void OnTaken(Flask& item) override {
        item.ShowFocus(true);
        PlayIfSet(_itemClickSound);
    }
    void OnDropped(Flask& item) override { item.ShowFocus(false); }

    Routine Settle(Flask& item, int slot) override {
        if (slot == -1) {
            const int wrong = slots::Nearest(Places(), item, REACH, [](int) { return true; });
            if (wrong != -1) co_await Refuse(item, *_positions[wrong]);
        }
        co_await Fly(item, slot, FlightTime());
        if (slot != -1) PlayIfSet(_correctSound);
    }

private:
    static constexpr float REACH = 90;

    slots::Objects Places() const {
        slots::Objects places;
        for (const auto& position : _positions) places.push_back(&position->Object());
        return places;
    }

    // It stands there for a moment, and the shelf has a word to say about it.
    Routine Refuse(Flask& item, const DropZoneBase& position) {
        co_await SendTo(item.Object(), position.Object(), 0.15f).TiedTo(Object());
        PlayIfSet(_wrongSound);
        co_await Tween::PunchAngle(item.Object(), 14, 0.5f).TiedTo(Object());
    }

    List<Ref<Flask>> _items;
    List<Ref<DropZoneBase>> _positions;  // of each of them
    Asset<AudioClip> _itemClickSound, _correctSound, _wrongSound;
};

REGISTER_COMPONENT(Flask);
REGISTER_COMPONENT(InteractiveRequiredFlask);

}  // namespace
