#include "hidden_objects/framework/item_panel_controller.h"

#include "core/scene_transition.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/task_labels.h"

void ItemPanelController::Init() {
    Object().SetActive(false);
    SceneTransition::OnCovered.Add(this, &ItemPanelController::ClearItemPanel);  // its pictures belong to the scene
}

void ItemPanelController::LoadItemPanelWithoutCopy(const ItemPanelSettings& settings,
                                                   const std::vector<ItemPanelElementInfo>& taskList,
                                                   const std::string& titleTextKey, const TaskIndicators& indicators) {
    ClearItemPanel();
    _isShown = true;
    WriteTitle(_titleTextComponent, titleTextKey, "ItemList");
    _cells.Indicators = indicators;
    const ItemPanelSettings usual;
    const TaskCells::Patterns patterns{
        _lockSpritePrefab, _counterPrefab,
        (settings.IsWithCustomLockIndicatorOffset ? settings : usual).CustomLockIndicatorOffset,
        (settings.IsWithCustomTextCounterOffset ? settings : usual).CustomTextCounterOffset};
    for (const ItemPanelElementInfo& info : taskList) {
        if (const auto& picture = info.TaskItemPanelObject; picture && !_cells.Home)  // a later stage may want it, too
            _cells.Home = picture->Parent() ? picture->Parent() : picture->GetScene().Roots().back();
        _cells.Add(info, *_itemsRoot, patterns);
    }
    UpdateCells(false);
}

void ItemPanelController::ClearItemPanel() {
    _cells.Clear();
    _isShown = false;
}

// ---- the cells

Vec3 ItemPanelController::GetCellPositionByID(int id) const {
    const int inView = std::min(_cellsCount, _cells.Cells);
    const auto way = static_cast<float>(id * _cellsBetweenDistance - _cellsBetweenDistance * (inView - 1) / 2);
    const Vec2 room = UiRect::BoxOf(*_itemsRoot).Size();
    return room.y > room.x ? Vec3{0, -way} : Vec3{way, 0};
}

void ItemPanelController::UpdateCells(bool isWithAnimation) {
    const auto placeOf = [this](int id) { return GetCellPositionByID(id); };
    _cells.Place(_cellsCount, placeOf, isWithAnimation ? _updateCellsTime : 0);
    if (_arrowLeftButton) _arrowLeftButton->SetInteractable(_cells.Offset != 0);
    if (_arrowRightButton) _arrowRightButton->SetInteractable(_cells.Offset != _cells.LastOffset(_cellsCount));
    HOManager::UpdateInputs();
}

void ItemPanelController::OnUpdate() {
    const Vec2 room = _itemsRoot ? UiRect::BoxOf(*_itemsRoot).Size() : Vec2{};
    if (std::exchange(_room, room) != room) UpdateCells(false);
}

void ItemPanelController::ArrowClick(const std::string& side) {
    _cells.Page(side == "left" ? -1 : side == "right" ? 1 : 0, _cellsCount);
    UpdateCells(true);
}

// ---- the tasks

ItemPanelObject* ItemPanelController::Find(const std::string& taskName) {
    ItemPanelObject* item = FindTask(_cells.Items, taskName);
    if (!item) Report::Warning("Not found ItemPanelObject for task '" + taskName + "' in ItemPanel!");
    return item;
}

void ItemPanelController::CompleteTask(const std::string& taskName, bool isWithAnimation) {
    const ItemPanelObject* item = Find(taskName);
    if (!item) return;
    SetTaskCount(taskName, item->Count - 1);
    UpdateCells(isWithAnimation);
}

void ItemPanelController::SetTaskCount(const std::string& taskName, int count) {
    ItemPanelObject* item = Find(taskName);
    if (item && _cells.SetCount(*item, count)) _cells.Remove(*item, _cellsCount);
}

void ItemPanelController::SetLock(const std::string& taskName, TaskLock lock) {
    if (ItemPanelObject* item = Find(taskName)) _cells.SetLock(*item, lock);
}

bool ItemPanelController::IsTaskLock(const std::string& taskName) const {
    const ItemPanelObject* item = FindTask(_cells.Items, taskName);
    return item && item->IsLock();
}

Vec3 ItemPanelController::GetTaskPositionInPanel(const std::string& taskName) const {
    const ItemPanelObject* item = FindTask(_cells.Items, taskName);
    if (item && item->RootGameObjects) return item->RootGameObjects->Position();
    return _itemsRoot ? _itemsRoot->Position() : Vec3();
}

REGISTER_COMPONENT(ItemPanelController);
