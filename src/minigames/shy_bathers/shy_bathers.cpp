#include "minigames/shy_bathers/shy_bathers.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/presses.h"

#include <algorithm>

namespace MG::Darktradition {

constexpr float TWEEN_TIME = 0.3f;

Tween MgDarktraditionClickableObject::SetColor(const Color& color, float seconds) {
    return Tween::Tint(_image, color, seconds).TiedTo(Object());
}

void MgDarktraditionClickableObject::SetHidden(bool isHidden, float seconds) {
    Tween::Fade(_shadow, isHidden ? 0 : 1, seconds).TiedTo(Object());
}

// ---- the state

void MgDarktraditionStage::Init() {
    _presses =
        TellNumbers(_clickableObjects, &PointerEventsHandler::OnMouseClick, [this](int pane) { Press(pane, 1); });
    _optionalCheckColorsButton->OnMouseClick.Add(this, &MgDarktraditionStage::OnCheckColorsButtonClick);
}

bool MgDarktraditionStage::IsValid(const State& state) const {
    return std::ranges::all_of(state.ObjectsColor, [this](int value) { return value >= -1 && value < Count(0); });
}

void MgDarktraditionStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _clickableObjects.size(); ++i) {
        _clickableObjects[i]->SetColor(ColorOf(state.ObjectsColor[i]), 0);
        _clickableObjects[i]->SetHidden(state.ObjectsColor[i] == _winColorIndexes[i], 0);
    }
    _optionalCheckColorsButton->Object().SetActive(state.ObjectsColor != _winColorIndexes);
}

// ---- play

Routine MgDarktraditionStage::ShowTurn(int pane, int steps) {
    _clicks.Play(_clickImageAudios);
    const int value = StepOver(pane, Value(pane), steps);
    _clickableObjects[pane]->SetHidden(value == _winColorIndexes[pane], TWEEN_TIME);
    co_await _clickableObjects[pane]->SetColor(ColorOf(value), TWEEN_TIME);
}

Routine MgDarktraditionStage::Tint(std::vector<int> values) {
    for (std::size_t i = 0; i < values.size(); ++i) {
        _clickableObjects[i]->SetColor(ColorOf(values[i]), TWEEN_TIME);
        _clickableObjects[i]->SetHidden(values[i] == _winColorIndexes[i], TWEEN_TIME);
    }
    co_await Seconds(TWEEN_TIME);
}

void MgDarktraditionStage::Complete() {
    _optionalCheckColorsButton->Object().SetActive(false);
    DialsStage::Complete();
}

void MgDarktraditionStage::OnCheckColorsButtonClick(PointerEventsHandler&) {
    if (IsActiveStage()) Play(HintCorrectColors());
}

Routine MgDarktraditionStage::HintCorrectColors() {
    co_await Tint(_winColorIndexes);
    co_await Seconds(2);
    co_await Tint(_state.ObjectsColor);
}

}  // namespace MG::Darktradition

REGISTER_COMPONENT(MG::Darktradition::MgDarktraditionClickableObject);
REGISTER_COMPONENT(MG::Darktradition::MgDarktraditionStage);
