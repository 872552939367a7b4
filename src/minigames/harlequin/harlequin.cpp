#include "minigames/harlequin/harlequin.h"

#include "engine/reflection/register.h"
#include "kits/kept_focus.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "scenes/actions/pointer_input.h"

#include <algorithm>

namespace MG::Mansionowner {

// ---- the state

void MmgMansionownerStage::Init() {
    _presses = TellNumbers(_pictureParts, &PointerEventsHandler::OnMouseClick,
                           [this](int part) { Press(*_pictureParts[part]); });
    if (_animationObject) SetInputStepMethods::SetInput(*_animationObject, false);  // it rests on the picture
}

bool MmgMansionownerStage::IsValid(const State& state) const {
    const auto isKnown = [](int value) { return value == 0 || value == 1; };
    return std::ranges::all_of(state.PicturePartsState, isKnown) && state.CurrentColor >= 0 &&
           state.CurrentColor < std::ssize(_colors);
}

void MmgMansionownerStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _pictureParts.size(); ++i) {
        _pictureParts[i]->Object().SetActive(true);  // it is pressed before it is seen
        _pictureParts[i]->Show(state.PicturePartsState[i], 0);
        _pictureParts[i]->SetRaycast(state.PicturePartsState[i] == StartValue());
    }
    SetAnimationCoords(true);
    ShowColor();
}

bool MmgMansionownerStage::CheckWin() { return IndexOf(_state.PicturePartsState, StartValue()) == -1; }

// ---- colours

void MmgMansionownerStage::ChangeThreadColor(int index) {
    if (!IsActiveStage()) return;
    _state.CurrentColor = index;
    RaiseStateUpdateEvent();
    ShowColor();
}

void MmgMansionownerStage::ShowColor() {
    for (int i = 0; i < std::ssize(_colors); ++i)
        KeepFocus(_colors[i]->Need<PointerEnterHandler>(), i == _state.CurrentColor);
    ShowIfSet(ObjectWith(*_thread), {}, true);  // it may have waited for its colour
    _thread->SetSprite(_threadSprites[_state.CurrentColor]);
}

// ---- parts

int MmgMansionownerStage::NumberOf(const Component& part) const {
    return IndexOf(_pictureParts, static_cast<const MmgMansionownerObject*>(&part));
}

bool MmgMansionownerStage::IsNext(const Component& part) const {
    return _winColorIndexes[NumberOf(part)] == _state.CurrentColor;
}

// It is saved before anything is seen.
Routine MmgMansionownerStage::DoNext(const Component& part) {
    _currentPicturePart = NumberOf(part);
    _state.PicturePartsState[_currentPicturePart] = DoneValue();
    RaiseStateUpdateEvent();
    _pictureParts[_currentPicturePart]->SetRaycast(false);
    _isShown = false;
    const RoutineHandle steps = RunSteps(_correctColorSteps);
    co_await Until([&] { return !steps.IsRunning() || (_isShown && !CheckWin()); });
}

Routine MmgMansionownerStage::Miss(const Component& part) {
    _currentPicturePart = NumberOf(part);
    co_await RunSteps(_wrongColorSteps);
}

void MmgMansionownerStage::SetAnimationCoords(bool setZero) {
    const auto place = [this] {
        return PlaceOn(_pictureParts[_currentPicturePart]->Object(), *_animationObject).position;
    };
    if (_animationObject) _animationObject->SetLocalPosition(setZero ? Vec3() : place());
}

void MmgMansionownerStage::ShowColoredPartAlphaAndResetAnimation() {
    SetAnimationCoords(true);
    _pictureParts[_currentPicturePart]->Show(DoneValue(), TWEEN_DURATION);
    _isShown = true;
}

// On a reset and a skip, only those that change.
Routine MmgMansionownerStage::FadeTo(State state) {
    Tween last;
    for (std::size_t i = 0; i < _pictureParts.size(); ++i)
        if (state.PicturePartsState[i] != _state.PicturePartsState[i])
            last = _pictureParts[i]->Show(state.PicturePartsState[i], TWEEN_DURATION);
    co_await last;
}

}  // namespace MG::Mansionowner

REGISTER_COMPONENT(MG::Mansionowner::MmgMansionownerObject);
REGISTER_COMPONENT(MG::Mansionowner::MmgMansionownerStage);
