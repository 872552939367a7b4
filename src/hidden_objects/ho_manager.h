#pragma once

#include "core/singleton.h"
#include "engine/base/event.h"
#include "hidden_objects/ho_dialog_win_controller.h"

// Knows which hidden-object scene is played just now.
class HOManager : public Singleton<HOManager> {
public:
    static inline Ref<Component> CurrentHO;
    static inline Event<> OnCurrentHoClosed;

    HODialogWinController* DialogWin() const { return _dialogWin.Get(); }

private:
    Ref<HODialogWinController> _dialogWin;
};
