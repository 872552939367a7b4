#include "minigames/greasepaint/greasepaint.h"

#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::Applymakeup {

// ---- a tool

void DragObjectApplymakeup::Init() {
    if (_look) _lookPlace = _look->Object().LocalPosition();
}

void DragObjectApplymakeup::ShowLook(bool isOn) const {
    if (!_look) return;
    Tween::KillAllOf(_look->Object());
    _look->Object().SetLocalPosition(_lookPlace);
    Tween::Fade(_look, isOn ? 1 : 0, 0);
}

Tween DragObjectApplymakeup::PutOnLook() const {
    if (!_look) return {};
    _look->Object().SetLocalPosition(_lookPlace);
    return Tween::Fade(_look, 1, 0.4f);
}

Tween DragObjectApplymakeup::BlowOffLook() const {
    if (!_look) return {};
    Tween::MoveLocal(_look->Object(), _lookPlace + Vec3{60, -190, 0}, 0.7f).Ease(Ease::QuadIn);
    return Tween::Fade(_look, 0, 0.7f);
}

void DragObjectApplymakeup::SetUsable(bool isUsable) const {
    for (const auto& image : _backImages) image->SetColor(isUsable ? Color{1, 1, 1, 1} : Color{0.35f, 0.35f, 0.35f, 1});
}

void DragObjectApplymakeup::PlayStart() const { PlayIfSet(_startDragSound); }
void DragObjectApplymakeup::PlayCorrectDrop() const { PlayIfSet(_correctDropSound); }

// ---- a drawer

void MmgApplymakeupDropDownMenu::Init() {
    for (const auto& object : _movableObjects) _movableObjectsStartLocalPositions.push_back(object->LocalPosition());
}

Tween MmgApplymakeupDropDownMenu::SetOpened(bool isOpened, float seconds) {
    _isOpened = isOpened;
    _movableObjectsCanvasGroup->SetBlocksRaycasts(isOpened);
    Tween last;
    for (std::size_t i = 0; i < _movableObjects.size(); ++i) {
        const float way = isOpened ? _distance * static_cast<float>(i + 1) : 0;
        last = Tween::MoveLocal(_movableObjects[i], _movableObjectsStartLocalPositions[i] + Vec3{way, 0, 0}, seconds);
    }
    return last;
}

// ---- the state

void MmgApplymakeupStage::Init() {
    for (const auto& tool : _dragObjectApplymakeups) {
        tool->Init();
        _zones.push_back(tool->DropZone());
    }
    for (const auto& menu : _menus) menu->Init();
    _presses = TellNumbers(_menus, &PointerEventsHandler::OnMouseClick, [this](int menu) {
        if (IsActiveStage()) Play(Press(menu));
    });
    Base::Init();
}

MmgApplymakeupState MmgApplymakeupStage::GetSolvedState() const {
    State state;
    for (const auto& tool : _dragObjectApplymakeups)
        state.ApplymakeupState.push_back(tool->IsRequiredForCompleteStage());
    return state;
}

void MmgApplymakeupStage::UpdateState(const State& state) {
    Base::UpdateState(state);
    for (std::size_t i = 0; i < _dragObjectApplymakeups.size(); ++i)
        _dragObjectApplymakeups[i]->ShowLook(state.ApplymakeupState[i]);
    for (const auto& menu : _menus) menu->SetOpened(false, 0);
    Tween::Fade(_sneeze, 0, 0);
    _blownOff.clear();
    ShowUsable();
}

bool MmgApplymakeupStage::CheckWin() {
    for (int i = 0; i < static_cast<int>(_dragObjectApplymakeups.size()); ++i)
        if (_dragObjectApplymakeups[i]->IsRequiredForCompleteStage() && !IsPlaced(i)) return false;
    return true;
}

bool MmgApplymakeupStage::IsDragObjectBlocked(int tool) const {
    for (int other = 0; other < static_cast<int>(_dragObjectApplymakeups.size()); ++other)
        if (!IsPlaced(other) &&
            IndexOf(_dragObjectApplymakeups[other]->BlockDragObject(), _dragObjectApplymakeups[tool].Get()) != -1)
            return true;
    return false;
}

void MmgApplymakeupStage::ShowUsable() const {
    for (int i = 0; i < static_cast<int>(_dragObjectApplymakeups.size()); ++i)
        _dragObjectApplymakeups[i]->SetUsable(MayTake(i));
}

// ---- play

Routine MmgApplymakeupStage::Press(int menu) {
    const bool opens = !_menus[menu]->IsOpened();
    for (const auto& other : _menus)
        if (other->IsOpened()) other->SetOpened(false);
    if (opens) _menus[menu]->SetOpened(true);
    co_await Seconds(0.4f);
}

void MmgApplymakeupStage::SetPlaced(int tool, bool isDone) {
    _state.ApplymakeupState[tool] = isDone;
    if (!isDone) return;
    for (const auto& other : _dragObjectApplymakeups[tool]->Undoes()) {
        const int undone = IndexOf(_dragObjectApplymakeups, other.Get());
        if (!IsPlaced(undone)) continue;
        _state.ApplymakeupState[undone] = false;
        _blownOff.push_back(undone);
    }
}

// Tools always go back to the table. What they did stays on the face.
void MmgApplymakeupStage::Show(DragObjectApplymakeup& tool, int) { Base::Show(tool, -1); }

Routine MmgApplymakeupStage::Settle(DragObjectApplymakeup& tool, int zone) {
    Show(tool, -1);
    if (zone == -1) {
        PlayIfSet(_wrongSound);
        co_await Tween::PunchAngle(_head, 5, 0.4f).TiedTo(Object());
        co_return;
    }
    tool.PlayCorrectDrop();
    co_await tool.PutOnLook();
    if (!_blownOff.empty()) co_await Sneeze();
    ShowUsable();
}

Routine MmgApplymakeupStage::Sneeze() {
    co_await Tween::PunchAngle(_head, -4, 0.5f).TiedTo(Object());
    PlayIfSet(_sneezeSound);
    Tween::Fade(_sneeze, 1, 0.08f);
    for (const int tool : _blownOff) _dragObjectApplymakeups[tool]->BlowOffLook();
    _blownOff.clear();
    co_await Tween::PunchAngle(_head, 12, 0.6f).TiedTo(Object());
    co_await Tween::Fade(_sneeze, 0, 0.3f).TiedTo(Object());
}

}  // namespace MG::Applymakeup

REGISTER_COMPONENT(MG::Applymakeup::DropZoneApplymakeup);
REGISTER_COMPONENT(MG::Applymakeup::DragObjectApplymakeup);
REGISTER_COMPONENT(MG::Applymakeup::MmgApplymakeupDropDownMenu);
REGISTER_COMPONENT(MG::Applymakeup::MmgApplymakeupStage);
