#include "minigames/sky_faces/sky_faces.h"

#include "core/helpers.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/fade_look.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

// ---- the state

void MmgMissingpeopleStage::Init() {
    for (const auto& slider : {_sliderHorizontal, _sliderVertical}) {
        slider->OnValueChanged.Add(this, &MmgMissingpeopleStage::OnSliderValueChanged);
        slider->OnLetGo.Add(this, &MmgMissingpeopleStage::CheckItems);
    }
    auto& layer = PointerEventsHandler::Of(_movingLayer->Object());
    _pulls.push_back(layer.OnBeginMouseDrag.Listen([this](auto&&...) { Take(); }));
    _pulls.push_back(layer.OnMouseDrag.Listen([this](auto&&...) { Pull(); }));
    _pulls.push_back(layer.OnEndMouseDrag.Listen([this](auto&&...) { CheckItems(); }));
    _atFirst = {_sliderHorizontal->Value(), _sliderVertical->Value()};
    _movingLayer->SetAnchoredPosition(LayerPosition());
}

// Whoever comes back finds the sky as it was at first.
void MmgMissingpeopleStage::BeginStage(Callback onComplete) {
    _sliderHorizontal->SetValue(_atFirst.x);
    _sliderVertical->SetValue(_atFirst.y);
    StageShell::BeginStage(std::move(onComplete));
}

Vec2 MmgMissingpeopleStage::LayerPosition() const {
    return {_sliderHorizontal->Value() * _horizontalMovement, _sliderVertical->Value() * _verticalMovement};
}

void MmgMissingpeopleStage::UpdateState(const State& state) {
    Appear(_movingLayer);
    for (const auto& slider : {_sliderHorizontal, _sliderVertical}) Appear(slider);
    ShowItems(state, 0);
}

void MmgMissingpeopleStage::ShowItems(const State& state, float seconds) {
    for (std::size_t i = 0; i < _items.size(); ++i) UpdateItem(_items[i], state.MissingpeopleState[i], seconds);
}

void MmgMissingpeopleStage::UpdateItem(const MissingPerson& item, bool isFound, float seconds) {
    FadeLook(*item.ItemGameObject, !isFound, seconds);
    FadeLook(*item.CompleteGameObject, isFound, seconds);
}

bool MmgMissingpeopleStage::CheckWin() { return _state.MissingpeopleState == GetSolvedState().MissingpeopleState; }

// ---- play

void MmgMissingpeopleStage::OnSliderValueChanged(float) { _movingLayer->SetAnchoredPosition(LayerPosition()); }

Vec2 MmgMissingpeopleStage::PointerOnBoard() const {
    return _movingLayer->Object().Parent()->ToWorld().InversePoint(Input::Get().Position());
}

void MmgMissingpeopleStage::Take() {
    _isPulled = true;
    _grip = LayerPosition() - PointerOnBoard();
}

void MmgMissingpeopleStage::Pull() {
    if (!IsActiveStage() || !_isPulled) return;
    const Vec2 place = PointerOnBoard() + _grip;
    if (_horizontalMovement != 0) _sliderHorizontal->SetValue(place.x / _horizontalMovement);
    if (_verticalMovement != 0) _sliderVertical->SetValue(place.y / _verticalMovement);
}

void MmgMissingpeopleStage::CheckItems() {
    if (!IsActiveStage()) return;
    const float near = _completeDistance * Object().Scale().y;
    for (std::size_t i = 0; i < _items.size(); ++i) {
        const MissingPerson& item = _items[i];
        const Vec3 way = item.TargetPlace->Position() - item.ItemGameObject->Position();
        if (_state.MissingpeopleState[i] || Vec2(way).Length() >= near) continue;
        _state.MissingpeopleState[i] = true;
        UpdateItem(item, true, _hideAnimationTime);
        Helpers::PlayRandomEffectSoundFromArray(_hideSounds);
        RaiseStateUpdateEvent();
    }
    CompleteIfWon();
}

// A skip finds everybody where they are; a reset also moves the layer back.
Routine MmgMissingpeopleStage::ShowChange(State state) {
    ShowItems(state, _hideAnimationTime);
    if (state.MissingpeopleState != GetSolvedState().MissingpeopleState) {
        _sliderHorizontal->SetValueWithoutNotify(0);
        _sliderVertical->SetValueWithoutNotify(0);
        Tween::MoveAnchored(_movingLayer, LayerPosition(), _hideAnimationTime);
    }
    co_await Seconds(_hideAnimationTime);
}

REGISTER_COMPONENT(MmgMissingpeopleStage);
