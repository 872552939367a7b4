#include "minigames/night_out/night_out.h"

#include "core/helpers.h"
#include "core/own_size.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/sounds.h"

void MgInvitationZone::SetZoneState(bool isOpen) {
    Object().SetActive(true);
    ShowIfSet(_correctImage, {}, !isOpen);
    TakePresses(*Appear(_emptyGraphic), isOpen);
    Tween::KillAllOf(Object());
    Object().SetLocalScale(OwnSize(Object()));
}

void MgInvitationStage::Init() {
    if (_gameGroup) _canvasGroup = _gameGroup;
    for (int i = 0; i < Count(); ++i)
        Keep(_presses,
             TellNumbers(_zoneGroups[i]._zones, &PointerEventsHandler::OnMouseClick, [this, i](int) { Press(i); }));
    _back->OnMouseClick.Add(this, &MgInvitationStage::OnBackClick);
}

void MgInvitationStage::UpdateState(const State& state) {
    OnceStage::UpdateState(state);
    ShowIfSet(_redSparkle, nullptr, false);
    UpdateDifferencesLeftText();
}

void MgInvitationStage::ShowDone(int group, bool isDone) {
    for (const auto& zone : _zoneGroups[group]._zones) zone->SetZoneState(!isDone);
}

void MgInvitationStage::UpdateDifferencesLeftText() {
    if (!_differencesLeft) return;
    const auto found = std::ranges::count(_state.ClickedGroups, true);
    Appear(_differencesLeft)->SetText(std::to_string(found) + "/" + std::to_string(Count()));
}

Routine MgInvitationStage::Do(int group) {
    PlayIfSet(_foundSound);
    ShowDone(group, true);
    SetDone(group);
    UpdateDifferencesLeftText();
    for (const auto& zone : _zoneGroups[group]._zones)
        Tween::PunchScale(zone->Object(), {0.25f, 0.25f}, 0.4f).TiedTo(Object());
    if (CheckWin()) co_await Seconds(0.6f);
}

Routine MgInvitationStage::Skip(bool) {
    ChangeTo(GetSolvedState());
    CompleteIfWon();
    co_return;
}

void MgInvitationStage::OnBackClick(PointerEventsHandler&) {
    if (IsActiveStage()) Play(WrongClickAnimation());
}

Routine MgInvitationStage::WrongClickAnimation() {
    PlayIfSet(_missedSound);
    if (!_redSparkle) co_return;
    _redSparkle->SetPosition(Helpers::GetMouseWorldPositionZeroZ());
    _redSparkle->SetActive(true);
    co_await Seconds(0.2f);
    _redSparkle->SetActive(false);
}

REGISTER_COMPONENT(MgInvitationZone);
REGISTER_COMPONENT(MgInvitationStage);
