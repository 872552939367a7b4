#pragma once

#include "core/hidden_pointer.h"
#include "engine/base/list.h"
#include "kits/leaning_slot.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/stages/stage_shell.h"

#include <optional>

class AudioClip;
class Button;

namespace MG::SecretInformation {

// A piece that is lifted from its slot follows the pointer. Turned as another slot wants it, it can be laid there, and
// whoever lay there is carried next. It goes on until one fits the slot that was left empty.
class MgSecretInformationStage final : public StageShell<SecretInformationState> {
    BOOST_DESCRIBE_CLASS(MgSecretInformationStage, (StageShell<SecretInformationState>), (), (),
                         (_backgroundBtn, _items, _slots, _rotateBtn, _deltaRotation, _dragRoot, _piecesRoot,
                          _itemUpSfx, _itemDownSfx, _refusalSfx))

public:
    using State = SecretInformationState;

    void Init() override;
    State GetDefaultState() override { return State::InOrder(_slots.size()); }
    bool IsValid(const State& state) const override { return state.IsArranged(_slots.size()); }
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    void OnReset() override;
    Routine Skip(bool isChained) override { return ShowSolved(!isChained); }

protected:
    State GetSolvedState() const override { return State::Solved(_slots, _items); }
    void OnUpdate() override;
    void OnLateUpdate() override;
    void OnDisabled() override;

private:
    bool IsCorrect(int slot) const { return _slots[slot]->TargetItem() == &ItemIn(slot); }
    MgSecretInformationItem& ItemIn(int slot) const { return *_items[_state.Slots[slot].ItemIndex]; }
    void ShowSelected();

    void OnSlotClick(int slot);
    void OnRotateBtnClick();
    void OnBackgroundClick();
    void BeginDrag(int slot);
    void EndDrag();
    int SlotUnderPointer() const;
    bool IsTurnUnderPointer() const;
    bool IsCarriedAt(Vec2 place) const;

    void TakeUp(MgSecretInformationItem& item);
    void LayDown(MgSecretInformationItem& item, int slot);
    void Exchange(int slot);
    void LayBack();
    void LayBackAsBefore();
    Routine Turn();
    Routine Refuse();

    Ref<Button> _backgroundBtn, _rotateBtn;
    List<Ref<MgSecretInformationItem>> _items;
    List<Ref<MgSecretInformationSlot>> _slots;
    float _deltaRotation = 90;
    Ref<SceneObject> _dragRoot, _piecesRoot;  // the parents of what is carried and of what lies
    Asset<AudioClip> _itemUpSfx, _itemDownSfx, _refusalSfx;

    List<Ref<const SceneObject>> _covers;  // what lies over each piece in the scene

    int _selected = -1;            // the slot from which a piece was lifted; -1: none was
    Vec2 _behind;                  // how far that still is from the pointer
    std::optional<Vec2> _takenAt;  // with the button held since
    bool _isLedFromBeside = false;
    bool _isPressedApart = false;  // from the piece that is carried
    bool _isTurnPressed = false;
    std::optional<HiddenPointer> _hidden;
    List<Subscription> _hears;
};

}  // namespace MG::SecretInformation
