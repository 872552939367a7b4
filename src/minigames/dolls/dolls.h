#pragma once

#include "engine/base/list.h"
#include "kits/pictures.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"
#include "scenes/actions/action_step.h"

class MgStoryOfSorrowItem final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgStoryOfSorrowItem, (SlotPiece), (), (), (_emptyGraphic))

public:
    void SetTakable(bool isTakable) const { TakePresses(_emptyGraphic ? *_emptyGraphic : Object(), isTakable); }

private:
    Ref<SceneObject> _emptyGraphic;  // takes its presses; its own picture if left out
};

// A step of the stair.
class MgStoryOfSorrowSlot final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(MgStoryOfSorrowSlot, (DropZoneBase), (), (), (_slot, _wrongLight))

public:
    void SetState(bool isBusy, bool isItemCorrect);

private:
    Ref<SceneObject> _slot, _wrongLight;
};

struct MgStoryOfSorrowState : IMgStageState {
    struct ItemInfo {
        int CurrentSlotId = -1, CorrectSlotId = 0;
    };
    List<ItemInfo> ItemInfos;
};
BOOST_DESCRIBE_STRUCT(MgStoryOfSorrowState::ItemInfo, (), (CurrentSlotId, CorrectSlotId))
BOOST_DESCRIBE_STRUCT(MgStoryOfSorrowState, (), (ItemInfos))

// Dolls climb a stair. Who stands right stays there; when all stand and one is wrong, they begin anew.
class MgStoryOfSorrowStage final : public SlotStage<MgStoryOfSorrowState, MgStoryOfSorrowItem, MgStoryOfSorrowSlot> {
    using Base = SlotStage<MgStoryOfSorrowState, MgStoryOfSorrowItem, MgStoryOfSorrowSlot>;
    BOOST_DESCRIBE_CLASS(MgStoryOfSorrowStage, (Base), (PlayEndStageAnimation), (),
                         (_items, _groups, _slots, _firstClick, _secondClick, _wrongPlacement, _loseSteps, _baseZone))

public:
    using State = MgStoryOfSorrowState;
    static constexpr float TWEEN_TIME = 0.6f;

    struct Group {
        Ref<MgStoryOfSorrowItem> _item;
        int _correctSlotId = 0;
    };

    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool IsLost() override { return AllStand() && !CheckWin(); }
    bool CheckWin() override;
    Routine Skip(bool) override { return FlyToSolved(TWEEN_TIME); }
    void PlayEndStageAnimation() { OnStageCompleted(); }
    void SkipFarewell() override;

protected:
    Routine Farewell() override;
    State GetSolvedState() const override;
    Fading::Pieces FadingPieces() const override { return _items ? Fading::Pieces{_items} : Fading::Pieces(); }
    float FadeTime() const override { return TWEEN_TIME; }
    void Judge() override;

    const List<Ref<MgStoryOfSorrowItem>>& Pieces() const override { return _dolls; }
    const List<Ref<MgStoryOfSorrowSlot>>& Slots() const override { return _slots; }
    int SlotOf(int piece) const override { return _state.ItemInfos[piece].CurrentSlotId; }
    void Put(int piece, int slot) override { _state.ItemInfos[piece].CurrentSlotId = slot; }
    int FindSlot(int piece) override { return UnderPointer(piece); }
    int SlotOnMiss(int piece) const override;
    bool MayTake(int piece) const override { return !IsRight(piece); }
    bool MayDriveOut(int piece, int) const override { return !IsRight(piece); }
    void OnTaken(MgStoryOfSorrowItem& piece) override;
    void Show(MgStoryOfSorrowItem& piece, int slot) override;
    Routine Settle(MgStoryOfSorrowItem& piece, int slot) override;

private:
    bool IsRight(int piece) const;
    bool AllStand() const;

    Ref<SceneObject> _items;  // what fades on a reset and on a skip; else the whole board
    List<Group> _groups;
    List<Ref<MgStoryOfSorrowSlot>> _slots;
    Asset<AudioClip> _firstClick, _secondClick;
    StepList _wrongPlacement;
    StepList _loseSteps;         // when all stand, but not as they should; may be left out
    Ref<SceneObject> _baseZone;  // where they wait

    List<Ref<MgStoryOfSorrowItem>> _dolls;
};
BOOST_DESCRIBE_STRUCT(MgStoryOfSorrowStage::Group, (), (_item, _correctSlotId))
