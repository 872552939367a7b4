#include "interface/ui_controller.h"

#include "engine/objects/scene_object.h"

void UIController::Show(std::function<void()> onComplete) {
    Object().SetActive(true);
    _performingCoroutine.Stop();
    _performingCoroutine = StartRoutine(Show(true, std::move(onComplete)));
}

void UIController::Hide(std::function<void()> onComplete) {
    if (!Object().IsActiveInHierarchy()) {
        if (onComplete) onComplete();
        return;
    }
    _performingCoroutine.Stop();
    _performingCoroutine = StartRoutine(Show(false, std::move(onComplete)));
}
