#include "interface/pause_window.h"

#include "core/bot_activity.h"
#include "core/kept_objects.h"
#include "core/time_manager.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"

void PauseWindow::OnCreated() {
    DontDestroyOnLoadObjectsHandler::Add(Object());
    Input::Get().FocusChanged.Add(this, &PauseWindow::OnApplicationFocus);
}

void PauseWindow::OnApplicationFocus(bool hasFocus) {
    if (BotActivity::IsActive) return;
    if (std::exchange(_isAway, !hasFocus) == !hasFocus) return;
    if (!hasFocus) {
        _isAlreadyPaused = TimeManager::Pause();
        TimeManager::SetPause(true);
        _hiding.Stop();
        if (_pauseMenuWindow) _pauseMenuWindow->Object().SetActive(true);
    } else {
        if (!_isAlreadyPaused) TimeManager::SetPause(false);
        _hiding = StartRoutine(HideWithNextFrame());
    }
}

// So that the press that brings the player back reaches nothing behind it.
Routine PauseWindow::HideWithNextFrame() {
    co_await NextFrame();
    if (_pauseMenuWindow) _pauseMenuWindow->Object().SetActive(false);
}

REGISTER_COMPONENT(PauseWindow);
