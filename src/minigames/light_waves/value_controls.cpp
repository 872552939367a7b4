#include "minigames/light_waves/value_controls.h"

#include "engine/reflection/register.h"
#include "engine/ui/slider.h"
#include "kits/acting.h"
#include "kits/pictures.h"

namespace MG::SubdueGhoul {

void AValueControl::Initialize(float min, float max, float value) {
    _minValue = min;
    _maxValue = max;
    SetValue(value);
}

// ---- buttons

void ValueButtonsControl::Initialize(float min, float max, float value) {
    AValueControl::Initialize(min, max, value);
    _more = Appear(_addBtn)->OnMouseClick.Listen([this](PointerEventsHandler&) { Change(_stepValue); });
    _less = Appear(_subBtn)->OnMouseClick.Listen([this](PointerEventsHandler&) { Change(-_stepValue); });
    Conceal(_clickAdd);
    Conceal(_clickAddImage);
}

void ValueButtonsControl::Change(float step) {
    const float value = _value + step, sliver = std::abs(step) / 100;  // of sums that aren't quite exact
    const bool goesTooFar = step > 0 ? value > _maxValue + sliver : value < _minValue - sliver;
    if (!_isInteractable || goesTooFar) return;  // who begins outside may come in
    _flash.Run(_clickAdd ? _clickAdd : _clickAddImage);
    _value = value;
    OnValueChanged(*this, _value);
}

// ---- a slider

void ValueSliderControl::Initialize(float min, float max, float value) {
    _minValue = min;
    _maxValue = max;
    _slider->SetRange(min, max);
    SetValue(value);
    _slider->OnValueChanged.Add(this, &ValueSliderControl::Change);
}

void ValueSliderControl::SetInteractable(bool isInteractable) {
    AValueControl::SetInteractable(isInteractable);
    _slider->SetInteractable(isInteractable);
}

void ValueSliderControl::SetValue(float value) {
    AValueControl::SetValue(value);
    _slider->SetValueWithoutNotify(_value);
}

float ValueSliderControl::GetSnappedValue(float value) const {
    const float step = (_maxValue - _minValue) / static_cast<float>(_steps);
    return _minValue + std::nearbyint((value - _minValue) / step) * step;
}

void ValueSliderControl::Change(float value) {
    if (!_isInteractable) return;
    const float before = _value;
    SetValue(value);
    if (_value != before) OnValueChanged(*this, _value);
}

}  // namespace MG::SubdueGhoul

REGISTER_COMPONENT(MG::SubdueGhoul::ValueButtonsControl);
REGISTER_COMPONENT(MG::SubdueGhoul::ValueSliderControl);
