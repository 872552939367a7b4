#include "hidden_objects/universal/mini_ho_controller.h"

#include "core/player_info.h"
#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"
#include "scenes/actions/hint_way.h"

// ---- opening and closing

void MiniHOController::OnCreated() {
    _hOName = Object().Name();
    childZonesOfScene = HOManager::AddAndInitAndReturnWithounParentHOZonesMiniHO(Object());
    InitStages(Stages);
    ShowWhatWasDone();
}

bool MiniHOController::IsMiniHOActive() const {
    const auto isDone = [](const Ref<SceneObject>& event) { return event && PlayerInfo::IsEventDone(*event); };
    for (const auto& event : EventsBeforeStartMiniHO)
        if (!isDone(event)) return false;
    return !isDone(WinObject);
}

void MiniHOController::TryLoad() {
    if (!HOManager::IsComplete()) return Report::Error(Object().Path() + " can't be played without its panel");
    if (IsMiniHOActive() && HOManager::CurrentHO() != this) Load();
}

void MiniHOController::Load() {
    HOManager::SetCurrentHO(this);
    AudioSystem::PlayEffectSound(CommonSounds::start_mmg);
    PlayFirstOpenStage();
}

void MiniHOController::PressWinOkButton() {
    HOControllerBase::PressWinOkButton();
    Close();
}

void MiniHOController::Close() {
    StopPlaying();
    if (HOManager::CurrentHO() == this) HOManager::SetCurrentHO(nullptr);
    if (HOStageBase* stage = CurrentStage()) stage->OnHOClose();
}

void MiniHOController::TryClose() {
    if (HOManager::CurrentHO() == this && IsMiniHOActive()) Close();
}

void MiniHOController::OnDisabled() {
    TryClose();
    StagedHOController::OnDisabled();
}

void OnMiniHOLoadOnEnableEvent::OnEnabled() {
    MiniHOController->TryLoad();
    if (MiniHOController->IsMiniHOActive() || !PlayerInfo::Instance) return;
    _untilItsTurn = PlayerInfo::Instance->OnEventSaved.Listen([this](const std::string&) {
        if (!MiniHOController->IsMiniHOActive()) return;
        _untilItsTurn.End();
        MiniHOController->TryLoad();
    });
}

// ---- hints

bool MiniHOController::IsHintable() {
    const bool canGoOn = !CurrentStage() || CurrentStage()->CanGoOn();
    return HintWay(Object()).IsOpen(HintWay::Item::Complete) && Object().IsActive() && IsMiniHOActive() && canGoOn;
}

// In front of it, what begins it is pressed.
std::vector<SceneObject*> MiniHOController::GetHintTarget(bool& isResetHint) {
    isResetHint = false;
    for (const auto* opener : World::Get().FindAll<OnMiniHOLoadClickEvent>())
        if (opener->MiniHOController == this && HOManager::CurrentHO() != this) return {&opener->Object()};
    const HintWay way(Object());
    if (way.Zone()) return way.NextThing(HintWay::Item::Found);
    Report::Warning("MiniHOController: " + GetName() + " has no root and is inactive in hierarchy");
    return {};
}

REGISTER_COMPONENT(MiniHOController);
REGISTER_COMPONENT(OnMiniHOLoadClickEvent);
REGISTER_COMPONENT(OnMiniHOLoadOnEnableEvent);
