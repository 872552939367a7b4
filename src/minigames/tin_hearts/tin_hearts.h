#pragma once

#include "engine/base/list.h"
#include "kits/pictures.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"

class MmgTerribleToysHeart final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MmgTerribleToysHeart, (SlotPiece), (), (), (_highlightImage))

public:
    void HighlightImage(bool state) { ShowIfSet(_highlightImage, {}, state); }
    void Shine(bool isAtHome);  // on its way it takes no toy's gladness along

private:
    Ref<SceneObject> _highlightImage;
};

// The place in a toy's chest. A press anywhere on it takes the heart out.
class MmgTerribleToysSlot final : public DropZoneBase, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MmgTerribleToysSlot, (DropZoneBase), (), (), (_setHeart, _initialHeart, _correctHeart))

public:
    Event<MmgTerribleToysSlot&> OnPress;

    void OnPointerDown(const PointerEvent&) override { OnPress(*this); }
    const MmgTerribleToysHeart* InitialHeart() const { return (_initialHeart ? _initialHeart : _setHeart).Get(); }
    const MmgTerribleToysHeart* CorrectHeart() const { return _correctHeart.Get(); }

private:
    Ref<MmgTerribleToysHeart> _setHeart, _initialHeart;  // at first; one of them will do
    Ref<MmgTerribleToysHeart> _correctHeart;
};

struct MmgTerribleToysState : IMgStageState {
    List<int> slotHearts;  // the heart in each slot
};
BOOST_DESCRIBE_STRUCT(MmgTerribleToysState, (), (slotHearts))

// Tin toys have got each other's hearts.
class MmgTerribleToysFirstStage final
    : public SlotStage<MmgTerribleToysState, MmgTerribleToysHeart, MmgTerribleToysSlot> {
    using Base = SlotStage<MmgTerribleToysState, MmgTerribleToysHeart, MmgTerribleToysSlot>;
    BOOST_DESCRIBE_CLASS(MmgTerribleToysFirstStage, (Base), (), (),
                         (_heartSlots, _setHearts, _hearts, _takeSound, _correctSound))

public:
    using State = MmgTerribleToysState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override { return IsArrangement(state.slotHearts); }
    bool CheckWin() override { return _state.slotHearts == GetSolvedState().slotHearts; }

protected:
    State GetSolvedState() const override;
    std::optional<Routine> JourneyTo(const State& state) override { return Travel(state.slotHearts); }

    const List<Ref<MmgTerribleToysHeart>>& Pieces() const override { return _setHearts; }
    const List<Ref<MmgTerribleToysSlot>>& Slots() const override { return _heartSlots; }
    int SlotOf(int piece) const override { return IndexOf(_state.slotHearts, piece); }
    void Put(int piece, int slot) override { PutPiece(_state.slotHearts, piece, slot); }
    int FindSlot(int piece) override { return UnderPointer(piece); }
    bool MayDriveOut(int, int) const override { return true; }
    bool StaysInHand(int heart) const override;
    void OnTaken(MmgTerribleToysHeart&) override;
    void Show(MmgTerribleToysHeart& heart, int slot) override;
    Routine Settle(MmgTerribleToysHeart& heart, int slot) override;

private:
    Routine Travel(std::vector<int> hearts);
    Routine LieBesideMouse(MmgTerribleToysHeart& heart);
    int HeartAt(Vec2 place) const;  // -1: there is none
    void ShowLight(MmgTerribleToysHeart& heart, int slot) const;

    List<Ref<MmgTerribleToysSlot>> _heartSlots;
    List<Ref<MmgTerribleToysHeart>> _setHearts;
    Ref<SceneObject> _hearts;  // holds those that aren't carried; may be missing
    Asset<AudioClip> _takeSound, _correctSound;

    List<Subscription> _presses;
};
