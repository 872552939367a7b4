#pragma once

#include "engine/base/list.h"
#include "kits/leaning_slot.h"
#include "kits/lit_swap_stage.h"
#include "kits/objects_of.h"

namespace MG::MgInCatalogueStage {

// Pieces trade slots, and lean on their way as the new one does. Whoever has come to its own stays.
class MgInCatalogueStage final : public LitSwapStage<SecretInformationState, MgSecretInformationItem> {
    using Swapping = LitSwapStage<SecretInformationState, MgSecretInformationItem>;
    BOOST_DESCRIBE_CLASS(MgInCatalogueStage, (Swapping), (), (),
                         (_items, _slots, _swapRoot, _piecesRoot, _rightLights, _selectFirstSfx, _selectSecondSfx))

public:
    using State = SecretInformationState;

    void Init() override;
    State GetDefaultState() override { return State::InOrder(_slots.size()); }
    bool IsValid(const State& state) const override { return state.IsArranged(_slots.size()); }
    Routine Skip(bool isChained) override { return ShowSolved(!isChained); }

protected:
    State GetSolvedState() const override { return State::Solved(_slots, _items); }
    const List<Ref<MgSecretInformationItem>>& Pieces() const override { return _items; }
    Place Spot(int place, const SceneObject& piece) const override;
    List<Ref<SceneObject>> SlotsWithSize() const override { return ObjectsOf(_slots); }
    int PlaceIn(const State& state, int piece) const override { return state.SlotOf(piece); }
    void Put(int piece, int place) override { _state.Slots[place].ItemIndex = piece; }
    bool IsRight(int piece) const override { return _slots[PlaceOf(piece)]->TargetItem() == _items[piece].Get(); }
    bool IsFixed(int piece) const override { return IsRight(piece); }
    void Click(int piece) override {  // one that is fixed isn't even touched
        if (!IsFixed(piece)) Press(piece);
    }
    bool SoundsLetGo() const override { return false; }
    void ShowRight(int piece, bool isRight) override;
    void Light(int piece, bool isOn, bool useAnim) override;
    SceneObject* TravelLayer() const override { return _swapRoot.Get(); }
    float Swelling() const override { return 1.1f; }
    std::optional<Routine> JourneyTo(const State&) override { return {}; }
    const Asset<AudioClip>& PickSound() const override { return _selectFirstSfx; }
    const Asset<AudioClip>& SwapSound() const override { return _selectSecondSfx; }

private:
    List<Ref<MgSecretInformationItem>> _items;
    List<Ref<MgSecretInformationSlot>> _slots;
    Ref<SceneObject> _swapRoot, _piecesRoot;  // hold the pieces: on their way, and at rest; may be left out
    List<Ref<SceneObject>> _rightLights;      // of the pieces; may be left out
    Asset<AudioClip> _selectFirstSfx, _selectSecondSfx;

    List<Subscription> _presses;  // of the slots: pieces may let the pointer through
};

}  // namespace MG::MgInCatalogueStage
