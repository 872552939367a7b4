#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"

class MgLabyrinthScreensControllerScreen final : public Component {
    BOOST_DESCRIBE_CLASS(MgLabyrinthScreensControllerScreen, (Component), (), (), (_parentScreen))

public:
    MgLabyrinthScreensControllerScreen* ParentScreen() const { return _parentScreen.Get(); }

private:
    Ref<MgLabyrinthScreensControllerScreen> _parentScreen;  // where the way back leads
};

class MgLabyrinthScreensGate final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgLabyrinthScreensGate, (Component), (), (), (_screen))

public:
    Event<MgLabyrinthScreensControllerScreen&> OnPressed;

    void OnPointerDown(const PointerEvent&) override { OnPressed(*_screen); }

private:
    Ref<MgLabyrinthScreensControllerScreen> _screen;
};

// Shows one room at a time. Gates lead to others, and a button back.
class MgLabyrinthScreensController final : public Component {
    BOOST_DESCRIBE_CLASS(MgLabyrinthScreensController, (Component), (), (),
                         (_blackScreen, _screens, _gates, _goToParentScreenButton, _startScreen, _winScreen))

public:
    using Screen = MgLabyrinthScreensControllerScreen;

    Event<int> OnGone;  // to that screen, which will be seen in a moment

    void Init();
    void Load(int savedScreen, bool isCovered);  // as during a reset
    int Count() const { return static_cast<int>(_screens.size()); }
    int GetStartScreenID() const { return GetScreenID(_startScreen.Get()); }
    int GetWinScreenID() const { return GetScreenID(_winScreen.Get()); }

private:
    int GetScreenID(const Screen* screen) const;
    void GoToScreen(Screen& screen);
    void GoToParentScreen();
    Routine Go(Screen& screen);
    void Show(Screen& screen);

    Ref<CanvasGroup> _blackScreen;
    List<Ref<Screen>> _screens;
    List<Ref<MgLabyrinthScreensGate>> _gates;
    Ref<Button> _goToParentScreenButton;
    Ref<Screen> _startScreen, _winScreen;

    Ref<Screen> _currentScreen;
};
