#include "minigames/sign_panel/sign_panel.h"

#include "core/sound/sound_list.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "kits/cut_to_length.h"
#include "kits/fade_look.h"

namespace MG::Secretsigns {

// ---- the state

void MmgSecretsignsStage::Init() {
    CutToLengthOf(startState, winState, Cells.size());
    for (int i = 0; i < static_cast<int>(Cells.size()); ++i) {
        ::Button& button = *Cells[i].Button;
        _subscriptions.push_back(button.OnClick.Listen([this, i] { ClickCell(i); }));
        if (auto* pointer = button.Object().Get<MmgSecretsignsPointerEnterExit>()) {
            _subscriptions.push_back(pointer->onPointerEnter.Listen([this, i] { ShowLights(i, true); }));
            _subscriptions.push_back(pointer->onPointerExit.Listen([this, i] {
                if (!Input::Get().IsTouch()) ShowLights(i, false);  // a finger covers them as long as it is there
            }));
        }
        Cells[i].Light->SetActive(false);
    }
}

void MmgSecretsignsStage::UpdateCell(int cell, bool isLit, float seconds) {
    FadeLook(*Cells[cell].ActiveObject, isLit, seconds);
    FadeLook(*Cells[cell].InactiveObject, !isLit, seconds);
}

void MmgSecretsignsStage::ShowAll(const State& state, float seconds) {
    for (int i = 0; i < static_cast<int>(Cells.size()); ++i) UpdateCell(i, state.SecretsignsState[i], seconds);
}

void MmgSecretsignsStage::Report() {
    if (isSavedStage || CheckWin()) RaiseStateUpdateEvent();
}

// ---- play

void MmgSecretsignsStage::ShowLights(int cell, bool isShown) {
    for (const Cell& other : Cells) other.Light->SetActive(false);
    Cells[cell].Light->SetActive(isShown);
    for (const int related : Cells[cell].relationIDs) Cells[related].Light->SetActive(isShown);
}

void MmgSecretsignsStage::ClickCell(int cell) {
    if (IsActiveStage()) SoundList{ClickSounds}.PlayRandomClip();
    Press(cell, 1);
}

Routine MmgSecretsignsStage::ShowTurn(int cell, int steps) {
    UpdateCell(cell, StepOver(cell, Value(cell), steps) != 0, _changeTime);
    co_await Seconds(_changeTime);
}

Routine MmgSecretsignsStage::FadeTo(State state) {
    ShowAll(state, _changeTime);
    co_await Seconds(_changeTime);
}

}  // namespace MG::Secretsigns

REGISTER_COMPONENT(MmgSecretsignsPointerEnterExit);
REGISTER_COMPONENT(MG::Secretsigns::MmgSecretsignsStage);
