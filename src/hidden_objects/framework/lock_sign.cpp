#include "hidden_objects/framework/lock_sign.h"

#include "core/localization.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_panel_controller.h"
#include "hidden_objects/framework/mini_task_panel_controller.h"
#include "hidden_objects/framework/task_panel_controller.h"
#include "interface/popup_controller.h"

bool CountedTask::Holds(Vec2 place) const {
    if (!RootGameObjects || !RootGameObjects->IsActiveInHierarchy()) return false;
    const auto& world = RootGameObjects->ToWorld();
    return !world.IsFlat() && UiRect::BoxOf(*RootGameObjects).Contains(world.InversePoint(place));
}

void LockSign::Show(SceneObject* mark, TaskLock lock) {
    if (!mark) return;
    mark->SetActive(lock != TaskLock::None);
    const auto* sign = mark->Get<LockSign>();
    auto* image = mark->Get<Image>();
    if (!sign || !image || lock == TaskLock::None) return;
    image->SetSprite(lock == TaskLock::Covered     ? sign->_covered
                     : lock == TaskLock::Elsewhere ? sign->_elsewhere
                                                   : sign->_notYet);
}

void TellsWhyLocked::OnPointerDown(const PointerEvent& event) {
    const auto& hub = HOManager::Instance;
    if (!hub) return;
    for (const IHOTaskPanel* panel : std::initializer_list<const IHOTaskPanel*>{
             hub->TaskPanel.Get(), hub->ItemPanel.Get(), hub->MiniTaskPanel.Get()}) {
        const CountedTask* task = panel ? panel->LockedTaskAt(event.position) : nullptr;
        if (!task) continue;
        const char* why = task->Lock == TaskLock::Covered     ? "task_is_covered"
                          : task->Lock == TaskLock::Elsewhere ? "task_is_elsewhere"
                                                              : "task_comes_later";
        if (const auto& labels = PopupController::Instance)
            labels->ShowBeside(LocalizationController::GetLocalizedString("Interface", why),
                               Object().Need<UiRect>().WorldBox(), Vec2(task->RootGameObjects->Position()));
        return;
    }
}

REGISTER_COMPONENT(LockSign);
REGISTER_COMPONENT(TellsWhyLocked);
