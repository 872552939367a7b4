#include "frontend/menu/main_menu_animation_controller.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"

#include <algorithm>

void MainMenuAnimationController::OnCreated() { _queue = std::make_unique<TaskQueue>(MainMenuTaskExecutors(*this)); }

void MainMenuAnimationController::OnEnabled() {
    for (const auto& control : _controls)
        if (control) control->OnExecute.Add(this, &MainMenuAnimationController::OnHandleClick);
    const int last = std::min(s_state, static_cast<int>(_states.size()) - 1);
    for (int i = 0; i <= last; ++i) _queue->Load(TasksOf(_states[i]._tasks));
}

void MainMenuAnimationController::OnDisabled() {
    for (const auto& control : _controls)
        if (control) control->OnExecute.Remove(this, &MainMenuAnimationController::OnHandleClick);
    _queue->InterruptActive();
}

void MainMenuAnimationController::OnHandleClick(AMainMenuAnimationControl& control) {
    if (_queue->IsActive()) return;
    const int count = static_cast<int>(_states.size()), next = control.GetNextState(s_state, count);
    if (next < 0 || next >= count) return Report::Error("Tried to execute invalid step");
    s_state = next;
    _queue->Execute(TasksOf(_states[next]._tasks));
}

REGISTER_COMPONENT(MainMenuAnimationGoToState);
REGISTER_COMPONENT(MainMenuAnimationNextState);
REGISTER_COMPONENT(MainMenuAnimationController);
