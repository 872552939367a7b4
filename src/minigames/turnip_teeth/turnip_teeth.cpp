#include "minigames/turnip_teeth/turnip_teeth.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MG {

// ---- candles and lanterns

void MmgEvilPumpkinsToggle::SetState(bool isBurning) {
    _isBurning = isBurning;
    Light->SetActive(isBurning);
    OnStateChanged(*this);
}

void MmgEvilPumpkinsPumkin::Init() {
    for (const auto& candle : toggles) candle->OnStateChanged.Add(this, &MmgEvilPumpkinsPumkin::OnToggleStateChanged);
}

void MmgEvilPumpkinsPumkin::SetState(bool isLit) {
    _isCompleted = isLit;
    Tween::Fade(_addLight, isLit ? 1 : 0, 0.25f);
}

void MmgEvilPumpkinsPumkin::OnToggleStateChanged(MmgEvilPumpkinsToggle&) {
    const auto burning = std::ranges::count_if(toggles, [](const auto& candle) { return candle->State(); });
    _tooMuch->SetActive(burning > activeTogglesCountToWin);
    SetState(burning == activeTogglesCountToWin);
    OnPumpkinStateChanged(*this);
}

// ---- the state

void MmgEvilPumpkinsStageController::Init() {
    for (const auto& pumpkin : Pumpkins) pumpkin->Init();
    for (const auto& candle : Candles) candle->OnMouseClick.Add(this, &MmgEvilPumpkinsStageController::OnCandleClick);
}

void MmgEvilPumpkinsStageController::UpdateState(const State& state) {
    for (std::size_t i = 0; i < Candles.size(); ++i) Candles[i]->SetState(state.Toggles[i]);
}

long MmgEvilPumpkinsStageController::CountContent() const {
    return std::ranges::count_if(Pumpkins, [](const auto& pumpkin) { return pumpkin->IsCompleted(); });
}

bool MmgEvilPumpkinsStageController::CheckWin() { return CountContent() == static_cast<long>(Pumpkins.size()); }

// ---- play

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

// They are lit one after another, and those that are too many go out.
Routine MmgEvilPumpkinsStageController::Skip(bool /*isChained*/) {
    for (std::size_t i = 0; i < Candles.size(); ++i) {
        const bool burns = IndexOf(_solution, Candles[i].Get()) != -1;
        if (Candles[i]->State() == burns) continue;
        PlayIfSet(_toggleSound);
        Candles[i]->SetState(burns);
        _state.Toggles[i] = burns;
        co_await Seconds(0.12f);
    }
    RaiseStateUpdateEvent();
    co_await Seconds(0.5f);
    CompleteIfWon();
}

}  // namespace MG

REGISTER_COMPONENT(MG::MmgEvilPumpkinsToggle);
REGISTER_COMPONENT(MG::MmgEvilPumpkinsPumkin);
REGISTER_COMPONENT(MG::MmgEvilPumpkinsStageController);
