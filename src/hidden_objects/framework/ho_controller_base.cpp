#include "hidden_objects/framework/ho_controller_base.h"

#include "core/analytics.h"
#include "core/player_info.h"
#include "core/program_animations.h"
#include "core/sound/audio_system.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "hidden_objects/framework/ho_dialog_win_controller.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_notes.h"
#include "hidden_objects/framework/ho_zone_component.h"
#include "interface/interface_controller.h"
#include "scenes/zz_controller.h"

// ---- close-ups and notes

HOZoneComponent* HOControllerBase::GetTopZoneForGameObject(const SceneObjects& gameObjects) const {
    for (const auto& zone : childZonesOfScene)
        if (zone && zone->IsGameObjectsInThisZoneAndChildZones(gameObjects)) return zone.Get();
    return nullptr;
}

HOZoneComponent* HOControllerBase::GetOpenNote() {
    return HOManager::CurrentOpenedNote ? HOManager::CurrentOpenedNote->Object().Get<HOZoneComponent>() : nullptr;
}

HOZoneComponent* HOControllerBase::GetZoneInView() const {
    if (HOManager::CurrentOpenedNote) return GetOpenNote();
    if (!IsWholeScene() || !PlayerInfo::Instance) return nullptr;
    const auto* closeUp = dynamic_cast<const ZZController*>(PlayerInfo::Instance->ActiveZone().Get());
    return closeUp && closeUp->Gate() ? closeUp->Gate()->Get<HOZoneComponent>() : nullptr;
}

namespace {

// A note that is just moving doesn't listen, so it is told until it is closed. No note can hold up a win for long.
Routine CloseNote(Ref<HOSmallNoteController> note, std::function<void()> then) {
    constexpr float AtMost = 2;
    const auto isClosed = std::make_shared<bool>(false);
    const double begin = Clock::Get().Now();
    while (note && !*isClosed && Clock::Get().Now() - begin < AtMost) {
        note->CloseNote([isClosed] { *isClosed = true; }, true);
        if (!*isClosed) co_await NextFrame();
    }
    then();
}

}  // namespace

void HOControllerBase::CloseZones(bool isNoteClosed, bool isCloseUpClosed, std::function<void()> then) {
    const Ref<HOSmallNoteController> note = isNoteClosed ? HOManager::CurrentOpenedNote : nullptr;
    auto* closeUp =
        dynamic_cast<ZZController*>(PlayerInfo::Instance ? PlayerInfo::Instance->ActiveZone().Get() : nullptr);
    if (closeUp && isCloseUpClosed && IsWholeScene()) closeUp->CloseZone();
    if (note)
        StartRoutine(CloseNote(note, std::move(then)));
    else
        then();
}

// ---- what holds up the next stage, and the win

std::shared_ptr<const bool> HOControllerBase::HoldNextStage() {
    auto hold = _holdOfNextStage.lock();
    if (!hold) _holdOfNextStage = hold = std::make_shared<const bool>(true);
    return hold;
}

void HOControllerBase::Win() {
    AudioSystem::PlayEffectSound(CommonSounds::win_ho);
    if (WinType == HOWINTYPE::WithoutDialogWindow) return PressWinOkButton();

    HOManager::Instance->DialogWin->CurrentHOController = this;
    const Ref<HOControllerBase> self = this;
    ProgramAnimationsManager::StartTimer(0.5f, [self, lock = InputLock::Get().Take(this)]() mutable {
        lock.Release();
        if (self) self->ShowHOWin();
    });
}

namespace {

// Whoever left before the window came would leave what was won.
Routine HoldInputUntilWindow(const void* locker) {
    constexpr float AtMost = 5;
    const InputLock::Token lock = InputLock::Get().Take(locker);
    const double begin = Clock::Get().Now();
    while (!HOManager::Instance->DialogWin->Object().IsActive() && Clock::Get().Now() - begin < AtMost)
        co_await NextFrame();
}

}  // namespace

void HOControllerBase::ShowHOWin() {
    StartRoutine(HoldInputUntilWindow(this));
    InterfaceController::ShowHOWinRequest();
}

void HOControllerBase::PressWinOkButton() {
    if (WinObject)
        WinObject->SetActive(true);
    else
        Report::Error(Object().Path() + " has no win object");
    SendCompleteHoReport();
}

void HOControllerBase::SendCompleteHoReport() const {
    Analytics::ReportFinished(_hOName);
    Analytics::Report("CompleteHO", {{"ho_name", _hOName}});
}
