#pragma once

#include "engine/base/list.h"
#include "kits/lit_swap_stage.h"
#include "kits/objects_of.h"

#include <cmath>

class Button;

namespace MG::Stash {

// Wants one tile, turned one way. It is pressed for what lies in it, and has a button that turns that.
class MmgStashSlot final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgStashSlot, (PointerEventsHandler), (), (),
                         (_targetItem, _targetRotation, _rotateBtn, _deltaRotation, _selectionAdd, _rotateClickSfx))

public:
    SceneObject* TargetItem() const { return _targetItem.Get(); }
    float TargetRotation() const { return std::fmod(std::fmod(_targetRotation, 360.f) + 360, 360.f); }
    bool IsRightAt(float angle) const;  // whole turns don't count

    Button* RotateBtn() const { return _rotateBtn.Get(); }
    float Turned(float angle) const;
    void PlayRotateSfx() const { PlayIfSet(_rotateClickSfx); }
    void SetSelected(bool isSelected, bool useAnim);

private:
    Ref<SceneObject> _targetItem;
    Ref<Button> _rotateBtn;  // none: what lies here can't be turned
    float _targetRotation = 0, _deltaRotation = 90;
    Ref<Tintable> _selectionAdd;  // shines while the slot is picked
    Asset<AudioClip> _rotateClickSfx;

    MG::FadingLight _light;
};

struct Slot {
    int ItemIndex = 0;
    float Rotation = 0;  // of the tile, which takes it along
};
BOOST_DESCRIBE_STRUCT(Slot, (), (ItemIndex, Rotation))

struct State : IMgStageState {
    List<Slot> Slots;
};
BOOST_DESCRIBE_STRUCT(State, (), (Slots))

// Tiles of a picture trade places, and are turned where they lie. Those beyond the number of slots stay where they are.
class MmgStashStage final : public LitSwapStage<State, SceneObject> {
    using Swapping = LitSwapStage<State, SceneObject>;
    BOOST_DESCRIBE_CLASS(MmgStashStage, (Swapping), (), (), (_items, _slots, _itemClickSfx, _swapSfx))

public:
    static constexpr float TILES_SWAP_DURATION = 0.5f;

    void Init() override;
    State GetDefaultState() override { return _start; }
    bool IsValid(const State& state) const override;
    Routine Skip(bool isChained) override { return ShowSolved(!isChained); }

protected:
    State GetSolvedState() const override;
    const List<Ref<SceneObject>>& Pieces() const override { return _items; }
    List<Ref<PointerEventsHandler>> Handlers() const override { return {_slots.begin(), _slots.end()}; }
    int PieceOf(int slot) const override { return PieceOn(slot); }
    SceneObject* TravelLayer() const override { return _slots.front()->Object().Parent(); }
    Place Spot(int place, const SceneObject& piece) const override;
    void Lay(int piece, int place) override;
    int PlaceIn(const State& state, int piece) const override;
    void Put(int piece, int place) override;
    bool IsRight(int piece) const override;
    bool SoundsLetGo() const override { return false; }
    float TravelTime() const override { return TILES_SWAP_DURATION; }
    float Swelling() const override { return 1.1f; }
    List<Ref<SceneObject>> SlotsWithSize() const override { return ObjectsOf(_slots); }
    std::optional<Routine> JourneyTo(const State&) override { return {}; }
    const Asset<AudioClip>& PickSound() const override { return _itemClickSfx; }
    const Asset<AudioClip>& SwapSound() const override { return _swapSfx; }

    void ShowState(const State& state) override;
    void Light(int piece, bool isOn, bool useAnim) override;

private:
    Routine Turn(int slot);
    bool IsSpare(int piece) const { return PlaceOf(piece) == static_cast<int>(_slots.size()); }

    List<Ref<SceneObject>> _items;
    List<Ref<MmgStashSlot>> _slots;
    Asset<AudioClip> _itemClickSfx, _swapSfx;

    State _start;
    List<float> _rotations;  // of the tiles
    List<Subscription> _turns;
};

}  // namespace MG::Stash
