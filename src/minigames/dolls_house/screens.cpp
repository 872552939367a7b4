#include "minigames/dolls_house/screens.h"

#include "engine/animation/tween.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/places.h"

void MgLabyrinthScreensController::Init() {
    LetPressesThrough(_blackScreen);
    for (const auto& gate : _gates) gate->OnPressed.Add(this, &MgLabyrinthScreensController::GoToScreen);
    if (_goToParentScreenButton)
        _goToParentScreenButton->OnClick.Add(this, &MgLabyrinthScreensController::GoToParentScreen);
}

void MgLabyrinthScreensController::Load(int savedScreen, bool isCovered) {
    Show(*_screens[savedScreen]);
    if (!isCovered) _blackScreen->SetAlpha(0);
}

int MgLabyrinthScreensController::GetScreenID(const Screen* screen) const { return IndexOf(_screens, screen); }

// ---- from room to room

void MgLabyrinthScreensController::GoToScreen(Screen& screen) { StartRoutine(Go(screen)); }

void MgLabyrinthScreensController::GoToParentScreen() {
    if (Screen* parent = _currentScreen ? _currentScreen->ParentScreen() : nullptr) GoToScreen(*parent);
}

Routine MgLabyrinthScreensController::Go(Screen& screen) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    const Tween darkens = Tween::Fade(_blackScreen, 1, 0.5f).TiedTo(Object());
    OnGone(GetScreenID(&screen));
    co_await darkens;
    Show(screen);
    co_await Tween::Fade(_blackScreen, 0, 0.5f).TiedTo(Object());
}

void MgLabyrinthScreensController::Show(Screen& screen) {
    for (const auto& other : _screens) other->Object().SetActive(other.Get() == &screen);
    _currentScreen = screen;
    if (_goToParentScreenButton) _goToParentScreenButton->Object().SetActive(screen.ParentScreen());
}

REGISTER_COMPONENT(MgLabyrinthScreensControllerScreen);
REGISTER_COMPONENT(MgLabyrinthScreensGate);
REGISTER_COMPONENT(MgLabyrinthScreensController);
