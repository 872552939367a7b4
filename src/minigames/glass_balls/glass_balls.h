#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "kits/cut_to_length.h"
#include "kits/slot_stage.h"

class Text;

enum class DragDropGroup { A, B, C, D, E, F, G, H, I, J };
BOOST_DESCRIBE_ENUM(DragDropGroup, A, B, C, D, E, F, G, H, I, J)

class DragObjectDemonicball final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(DragObjectDemonicball, (SlotPiece), (), (),
                         (_defaultViews, _inZoneViews, _dragDropGroup, _titleName, _startDragSound, _correctDropSounds,
                          _wrongDropSounds))

public:
    DragDropGroup Group() const { return _dragDropGroup; }
    void ShowInZone(bool isInZone);
    void SetInput(bool isOpen);
    void PlayStart() const { _startDragSound.PlayRandomClip(); }
    void PlayDrop(bool isCorrect) const { (isCorrect ? _correctDropSounds : _wrongDropSounds).PlayRandomClip(); }
    std::string GetTitleName() const;

private:
    List<Ref<SceneObject>> _defaultViews, _inZoneViews;
    DragDropGroup _dragDropGroup = DragDropGroup::A;
    LocalizedString _titleName;
    SoundList _startDragSound, _correctDropSounds, _wrongDropSounds;
};

class DropZoneDemonicball final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(DropZoneDemonicball, (DropZoneBase), (), (), (_dragDropGroup))

public:
    DragDropGroup Group() const { return _dragDropGroup; }

private:
    DragDropGroup _dragDropGroup = DragDropGroup::A;  // only things of the same one can lie here
};

struct MgDemonicballState : IMgStageState {
    List<int> DemonicballState;  // the zone of each object, or -1
};
BOOST_DESCRIBE_STRUCT(MgDemonicballState, (), (DemonicballState))

// Things are put into glass balls, several in each. A ball is right when all that lies in it belongs together.
class MgDemonicballStage final : public SlotStage<MgDemonicballState, DragObjectDemonicball, DropZoneDemonicball> {
    using Base = SlotStage<MgDemonicballState, DragObjectDemonicball, DropZoneDemonicball>;
    BOOST_DESCRIBE_CLASS(MgDemonicballStage, (Base), (UpdateGameField), (),
                         (dragObjectDemonicballs, dropZoneDemonicballs, startState, winState, _slots,
                          _correctDragObjectsSet))

public:
    using State = MgDemonicballState;

    struct Slot {
        List<Ref<DropZoneDemonicball>> DropZones;
        List<Ref<SceneObject>> CorrectIndicatorGameObjects, WrongIndicatorGameObjects;
        Ref<Text> TitleWithNamesText;
    };
    struct CorrectDragObjectsSet {
        List<Ref<DragObjectDemonicball>> DragObjects;
        LocalizedString Common;  // what they share, to be read instead of their names; may be left out
    };

    void Init() override {
        Base::Init();
        CutToLengthOf(startState, winState);
    }
    State GetDefaultState() override { return {{}, startState}; }
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    void UpdateGameField() { UpdateState(_state); }
    bool IsDropZoneHaveCorrectObject(const DropZoneDemonicball& zone) const;

protected:
    State GetSolvedState() const override { return {{}, winState}; }
    const List<Ref<DragObjectDemonicball>>& Pieces() const override { return dragObjectDemonicballs; }
    const List<Ref<DropZoneDemonicball>>& Slots() const override { return dropZoneDemonicballs; }
    int SlotOf(int piece) const override { return _state.DemonicballState[piece]; }
    void Put(int piece, int slot) override { _state.DemonicballState[piece] = slot; }
    bool IsOpen(int slot, int piece) const override {
        return dropZoneDemonicballs[slot]->Group() == dragObjectDemonicballs[piece]->Group();
    }
    int FindSlot(int piece) override;
    int SlotOnMiss(int piece) const override {
        const int own = OwnIfTouched(piece);
        return own == -1 ? FreeAtHome(piece) : own;
    }
    bool MayTake(int piece) const override { return !IsInCorrectSlot(piece); }
    bool MayDriveOut(int piece, int) const override { return !IsInCorrectSlot(piece); }
    void OnTaken(DragObjectDemonicball& piece) override;
    void OnDropped(DragObjectDemonicball& piece) override;
    void Show(DragObjectDemonicball& piece, int slot) override;
    Routine Settle(DragObjectDemonicball& piece, int slot) override;

private:
    std::vector<const DragObjectDemonicball*> GetObjectsListInSlot(const Slot& slot) const;
    bool IsSlotFull(const Slot& slot) const { return GetObjectsListInSlot(slot).size() == slot.DropZones.size(); }
    const CorrectDragObjectsSet* SetIn(const Slot& slot) const;  // none unless it is right
    bool IsSlotCorrect(const Slot& slot) const { return SetIn(slot); }
    bool IsInCorrectSlot(int piece) const;
    void UpdateSlots() const;

    List<Ref<DragObjectDemonicball>> dragObjectDemonicballs;
    List<Ref<DropZoneDemonicball>> dropZoneDemonicballs;
    List<int> startState{-1, -1, -1, -1}, winState{0, 1, 2, 3};
    List<Slot> _slots;
    List<CorrectDragObjectsSet> _correctDragObjectsSet;

    Ref<DragObjectDemonicball> _carried;  // which lies nowhere
};
BOOST_DESCRIBE_STRUCT(MgDemonicballStage::Slot, (),
                      (DropZones, CorrectIndicatorGameObjects, WrongIndicatorGameObjects, TitleWithNamesText))
BOOST_DESCRIBE_STRUCT(MgDemonicballStage::CorrectDragObjectsSet, (), (DragObjects, Common))
