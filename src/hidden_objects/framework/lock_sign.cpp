#include "hidden_objects/framework/lock_sign.h"

#include "core/localization.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/clock.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_panel_controller.h"
#include "hidden_objects/framework/mini_task_panel_controller.h"
#include "hidden_objects/framework/task_panel_controller.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"
#include "interface/popup_controller.h"
#include "interface/tutorial_canvas.h"

namespace {

const std::string CoveredIsExplained = "CoveredTaskExplained";

const char* Why(TaskLock lock) {
    return lock == TaskLock::Covered     ? "task_is_covered"
           : lock == TaskLock::Elsewhere ? "task_is_elsewhere"
                                         : "task_comes_later";
}

void Tell(TaskLock lock, const SceneObject& panel, Vec2 about) {
    if (lock == TaskLock::Covered) SaverAdapter::CommonPlayerSetBool(CoveredIsExplained, true);
    if (const auto& labels = PopupController::Instance)
        labels->ShowBeside(LocalizationController::GetLocalizedString("Interface", Why(lock)),
                           panel.Need<UiRect>().WorldBox(), about);
}

}  // namespace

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

void LockSign::OnUpdate() {
    constexpr float LongEnough = 12;  // to find it out alone
    const auto* image = Object().Get<Image>();
    const auto* panel = Object().GetInParents<TellsWhyLocked>();
    if (!panel || !image || image->GetSprite() != _covered) return;
    const bool isBusy = !HOManager::CurrentHO() || InterfaceController::IsQuiet() ||
                        DialogueEvents::IsDialogueActive() || TutorialCanvas::IsTipShown() || InputLock::Get().IsHeld();
    if (!isBusy) _seen += Clock::Get().Delta();
    if (_seen < LongEnough || isBusy || SaverAdapter::CommonPlayerGetBool(CoveredIsExplained)) return;
    Tell(TaskLock::Covered, panel->Object(), Vec2(Object().Position()));
}

void TellsWhyLocked::OnPointerDown(const PointerEvent& event) {
    const auto& hub = HOManager::Instance;
    if (!hub) return;
    for (const IHOTaskPanel* panel : std::initializer_list<const IHOTaskPanel*>{
             hub->TaskPanel.Get(), hub->ItemPanel.Get(), hub->MiniTaskPanel.Get()}) {
        const CountedTask* task = panel ? panel->LockedTaskAt(event.position) : nullptr;
        if (!task) continue;
        Tell(task->Lock, Object(), Vec2(task->RootGameObjects->Position()));
        return;
    }
}

REGISTER_COMPONENT(LockSign);
REGISTER_COMPONENT(TellsWhyLocked);
