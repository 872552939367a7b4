#pragma once

#include "engine/base/list.h"
#include "kits/leaning_slot.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/stages/stage_shell.h"

class AudioClip;
class Button;

namespace MG::SecretInformation {

// A piece is lifted from its slot onto a turntable, turned there and laid into another slot, if it is turned as that
// wants it. Whoever lay there comes onto the turntable next. It goes on until one fits the slot left empty.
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
    void PutBack() override;  // onto the turntable
    Routine Skip(bool isChained) override { return ShowSolved(!isChained); }

protected:
    State GetSolvedState() const override { return State::Solved(_slots, _items); }

private:
    static constexpr float REACH = 60;  // from the middle of a slot

    bool IsCorrect(int slot) const { return _slots[slot]->TargetItem() == _items[_state.Slots[slot].ItemIndex].Get(); }
    int Carried() const { return _selected == -1 ? -1 : _state.Slots[_selected].ItemIndex; }

    void OnSlotClick(int slot);
    void OnItemClick(int item) { OnSlotClick(_state.SlotOf(item)); }
    void OnRotateBtnClick();
    void OnBackgroundClick();
    Routine Lift(int slot);
    Routine Lay(int slot);
    Routine BackToTurntable();
    Routine Refuse();
    Routine Turn();
    Tween ToTurntable(int item);
    void ShowCarried();

    void Take(int item);
    void Drag(int item);
    void Drop(int item);

    Ref<Button> _backgroundBtn, _rotateBtn;
    List<Ref<MgSecretInformationItem>> _items;
    List<Ref<MgSecretInformationSlot>> _slots;
    float _deltaRotation = 90;
    Ref<SceneObject> _dragRoot, _piecesRoot;  // the turntable, and the parent of all that lie in slots
    Asset<AudioClip> _itemUpSfx, _itemDownSfx, _refusalSfx;

    int _selected = -1;  // the slot from which a piece was lifted; -1: none was
    int _dragged = -1;
    Vec3 _hold;  // from the pointer to the piece
    List<Subscription> _hears;
};

}  // namespace MG::SecretInformation
