#include "minigames/turnip_teeth/turnip_teeth.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG {

// ---- candles and lanterns

void MmgEvilPumpkinsToggle::SetState(bool isBurning) {
    _isBurning = isBurning;
    ShowIfSet(Light, {}, isBurning);
    OnStateChanged(*this);
}

void MmgEvilPumpkinsPumkin::Init() {
    Conceal(_addLight);
    for (const auto& candle : toggles) candle->OnStateChanged.Add(this, &MmgEvilPumpkinsPumkin::OnToggleStateChanged);
}

void MmgEvilPumpkinsPumkin::SetState(bool isLit) {
    _isCompleted = isLit;
    FadeLight(_addLight, isLit, 0.25f);
    if (_tooMuch && isLit) _tooMuch->SetActive(false);
}

void MmgEvilPumpkinsPumkin::OnToggleStateChanged(MmgEvilPumpkinsToggle&) {
    const auto burning = std::ranges::count_if(toggles, [](const auto& candle) { return candle->State(); });
    ShowIfSet(_tooMuch, {}, burning > activeTogglesCountToWin);
    SetState(burning == activeTogglesCountToWin);
    OnPumpkinStateChanged(*this);
}

// ---- the state

void MmgEvilPumpkinsStageController::Init() {
    if (canvasGroup) _canvasGroup = canvasGroup;
    for (const auto& pumpkin : Pumpkins) pumpkin->Init();
    for (const auto& candle : Candles) candle->OnMouseClick.Add(this, &MmgEvilPumpkinsStageController::OnCandleClick);
}

void MmgEvilPumpkinsStageController::UpdateState(const State& state) {
    for (std::size_t i = 0; i < Candles.size(); ++i) Candles[i]->SetState(state.Toggles[i]);
    if (state.IsSkipped) LightAll();
    if (CheckWin()) Board().SetAlpha(0);
}

void MmgEvilPumpkinsStageController::LightAll() {
    for (const auto& pumpkin : Pumpkins) pumpkin->SetState(true);
}

long MmgEvilPumpkinsStageController::CountContent() const {
    return std::ranges::count_if(Pumpkins, [](const auto& pumpkin) { return pumpkin->IsCompleted(); });
}

bool MmgEvilPumpkinsStageController::CheckWin() { return CountContent() == static_cast<long>(Pumpkins.size()); }

// ---- play

void MmgEvilPumpkinsStageController::BeginStage(Callback onComplete) {
    Tween::Fade(Board(), 1, 0.5f).TiedTo(Object());
    StageShell::BeginStage(std::move(onComplete));
}

void MmgEvilPumpkinsStageController::OnCandleClick(PointerEventsHandler& candle) {
    if (!IsActiveStage()) return;
    const int index = IndexOf(Candles, &candle);
    const long before = CountContent();
    PlayIfSet(_toggleSound);
    Candles[index]->SetState(!Candles[index]->State());
    _state.Toggles[index] = Candles[index]->State();
    RaiseStateUpdateEvent();
    if (CountContent() > before) PlayIfSet(_contentSound);
    CompleteIfWon();
}

// Each counts as content then, whatever burns.
Routine MmgEvilPumpkinsStageController::Skip(bool) {
    LightAll();
    co_await Seconds(0.5f);
    _state.IsSkipped = true;
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

Routine MmgEvilPumpkinsStageController::Farewell() { co_await Tween::Fade(Board(), 0, 1).TiedTo(Object()); }

}  // namespace MG

REGISTER_COMPONENT(MG::MmgEvilPumpkinsToggle);
REGISTER_COMPONENT(MG::MmgEvilPumpkinsPumkin);
REGISTER_COMPONENT(MG::MmgEvilPumpkinsStageController);
