#include "minigames/harlequin/harlequin.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG::Mansionowner {

void MmgMansionownerObject::Show(bool isColored, float seconds) {
    Tween::Fade(_canvasGroup, isColored ? 1 : 0, seconds);
}

// ---- the state

void MmgMansionownerStage::Init() {
    _threadHome = _thread->LocalPosition();
    _presses =
        TellNumbers(_colors, &PointerEventsHandler::OnMouseClick, [this](int color) { ChangeThreadColor(color); });
    Keep(_presses, TellNumbers(_pictureParts, &PointerEventsHandler::OnMouseClick, [this](int part) {
             if (!_state.PicturePartsState[part]) Press(*_pictureParts[part]);
         }));
}

bool MmgMansionownerStage::IsValid(const State& state) const {
    const auto isKnown = [](int value) { return value == 0 || value == 1; };
    return std::ranges::all_of(state.PicturePartsState, isKnown) && state.CurrentColor >= 0 &&
           state.CurrentColor < static_cast<int>(_colors.size());
}

void MmgMansionownerStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _pictureParts.size(); ++i) _pictureParts[i]->Show(state.PicturePartsState[i], 0);
    _thread->SetLocalPosition(_threadHome);
    Tween::Fade(_hurt, 0, 0);
    Tween::Fade(_glad, CheckWin() ? 1 : 0, 0);
    ShowColor();
}

bool MmgMansionownerStage::CheckWin() { return IndexOf(_state.PicturePartsState, 0) == -1; }

// ---- play

void MmgMansionownerStage::ChangeThreadColor(int index) {
    if (!IsActiveStage()) return;
    _state.CurrentColor = index;
    RaiseStateUpdateEvent();
    ShowColor();
}

void MmgMansionownerStage::ShowColor() {
    for (int i = 0; i < static_cast<int>(_colorLights.size()); ++i)
        Tween::Fade(_colorLights[i], i == _state.CurrentColor ? 1 : 0, 0);
    _thread->Need<Image>().SetSprite(_threadSprites[_state.CurrentColor]);
}

bool MmgMansionownerStage::IsNext(const Component& part) const {
    const auto isPressed = [&part](const auto& other) { return other.Get() == &part; };
    const auto found = std::ranges::find_if(_pictureParts, isPressed) - _pictureParts.begin();
    return _winColorIndexes[found] == _state.CurrentColor;
}

Routine MmgMansionownerStage::DoNext(const Component& part) {
    const int index = IndexOf(_pictureParts, static_cast<const MmgMansionownerObject*>(&part));
    _state.PicturePartsState[index] = 1;
    RaiseStateUpdateEvent();
    PlayIfSet(_sewSound);
    _pictureParts[index]->Show(true, 0.5f);
    co_await Prick(part, 2);
    if (CheckWin()) co_await Tween::Fade(_glad, 1, 0.3f).TiedTo(Object());
}

Routine MmgMansionownerStage::Miss(const Component& part) {
    co_await Prick(part, 1);
    PlayIfSet(_hurtSound);
    Tween::Fade(_hurt, 1, 0.1f);
    co_await Tween::ShakePosition(*_hurt->Object().Parent(), {9, 6, 0}, 0.5f).TiedTo(Object());
    co_await Seconds(0.4f);
    co_await Tween::Fade(_hurt, 0, 0.2f).TiedTo(Object());
}

Routine MmgMansionownerStage::Prick(const Component& part, int stitches) {
    const Vec3 place = part.Object().Position();
    _thread->SetAsLastSibling();
    co_await Tween::Move(_thread, place, 0.2f).TiedTo(Object());
    for (int i = 0; i < stitches; ++i) co_await Tween::PunchPosition(_thread, {12, 18, 0}, 0.2f).TiedTo(Object());
    co_await Tween::MoveLocal(_thread, _threadHome, 0.2f).TiedTo(Object());
}

}  // namespace MG::Mansionowner

REGISTER_COMPONENT(MG::Mansionowner::MmgMansionownerObject);
REGISTER_COMPONENT(MG::Mansionowner::MmgMansionownerStage);
