#include "minigames/dolls_house/dolls_house.h"

#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"

// ---- the state

void MgLabyrinthStage::Init() {
    for (const auto& event : _events) event->Init();
    _plays = TellNumbers(_events, &AMgLabyrinthEvent::OnPlayed, [this](int event) { Press(event); });
    LetPressesThrough(_blackScreen);
    if (!_screensController) return;
    _screensController->Init();
    _screensController->OnGone.Add(this, &MgLabyrinthStage::SaveScreenPage);
}

MgLabyrinthState MgLabyrinthStage::GetDefaultState() {
    State state = WithAll(false);
    if (_screensController) state.ScreenPage = _screensController->GetStartScreenID();
    return state;
}

MgLabyrinthState MgLabyrinthStage::GetSolvedState() const {
    State state = WithAll(true);
    if (_screensController) state.ScreenPage = _screensController->GetWinScreenID();
    return state;
}

bool MgLabyrinthStage::IsValid(const State& state) const {
    return !_screensController || (state.ScreenPage >= 0 && state.ScreenPage < _screensController->Count());
}

void MgLabyrinthStage::UpdateState(const State& state) {
    if (std::exchange(_isBrokenOff, false)) _resetSteps.Show();
    OnceStage::UpdateState(state);
    if (_blackScreen && !IsUnderWay()) _blackScreen->SetAlpha(0);
    if (_screensController) Appear(_screensController)->Load(state.ScreenPage, IsUnderWay());
}

void MgLabyrinthStage::ShowDone(int event, bool isDone) {
    isDone ? _events[event]->LoadCompleteSteps() : _events[event]->UndoCompleteSteps();
}

void MgLabyrinthStage::SaveScreenPage(int screenPage) {
    _state.ScreenPage = screenPage;
    RaiseStateUpdateEvent();
}

// ---- play

bool MgLabyrinthStage::WaitsFor(int event, int other) const {
    return IndexOf(_events[other]->BlockEvents(), _events[event].Get()) >= 0;
}

Routine MgLabyrinthStage::Do(int event) {
    _events[event]->SetInput(false);
    _isBrokenOff = true;
    co_await _events[event]->ExecuteCompleteSteps();
    _isBrokenOff = false;
    SetDone(event);
}

// ---- reset and skip

void MgLabyrinthStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    Show(isVisible).OnComplete(std::move(onComplete));
}

Tween MgLabyrinthStage::Show(bool isVisible) {
    const bool isCovered = _resetAndSkipScreenMode == ResetAndSkipScreenMode::WithBlackScreen;
    return Tween::Fade(isCovered ? _blackScreen.Get() : &Board(), isVisible != isCovered ? 1 : 0, 0.5f)
        .TiedTo(Object());
}

Routine MgLabyrinthStage::Skip(bool) {
    co_await Show(false);
    ChangeTo(GetSolvedState());
    co_await Show(true);
    CompleteIfWon();
    co_await NextFrame();
}

REGISTER_COMPONENT(MgLabyrinthStage);
