#pragma once

#include "hidden_objects/framework/task_cells.h"

class Button;

// Where a panel's small marks stand beside the pictures.
struct ItemPanelSettings {
    bool IsWithCustomLockIndicatorOffset = false;
    Vec2 CustomLockIndicatorOffset{32, 32};
    bool IsWithCustomTextCounterOffset = false;
    Vec2 CustomTextCounterOffset{-25, 30};
};
BOOST_DESCRIBE_STRUCT(ItemPanelSettings, (),
                      (IsWithCustomLockIndicatorOffset, CustomLockIndicatorOffset, IsWithCustomTextCounterOffset,
                       CustomTextCounterOffset))

// Shows what is left to find as pictures, some at a time; arrows lead to the others. The pictures are the scene's
// own and go with their tasks.
class ItemPanelController final : public Component, public IHOTaskPanel {
    BOOST_DESCRIBE_CLASS(ItemPanelController, (Component), (ArrowClick), (),
                         (_titleTextComponent, _itemsRoot, _cellsCount, _cellsBetweenDistance, _arrowLeftButton,
                          _arrowRightButton, _lockSpritePrefab, _counterPrefab, _updateCellsTime))

public:
    void Init();

    void LoadItemPanelWithoutCopy(const ItemPanelSettings& settings, const std::vector<ItemPanelElementInfo>& taskList,
                                  const std::string& titleTextKey, const TaskIndicators& indicators);
    void ClearItemPanel();

    bool IsShown() const override { return _isShown; }
    bool HasTask(const std::string& taskName) const override { return FindTask(_cells.Items, taskName); }
    std::vector<std::string> GetAvailableTaskList() const override { return _cells.InView(_cellsCount); }
    void CompleteTask(const std::string& taskName, bool isWithAnimation) override;
    void SetTaskCount(const std::string& taskName, int count) override;  // the cells stay as they are
    void UpdateCells(bool isWithAnimation);
    bool IsTaskLock(const std::string& taskName) const;
    Vec3 GetTaskPositionInPanel(const std::string& taskName) const override;
    const CountedTask* LockedTaskAt(Vec2 place) const override {
        return LockedTaskIn(_cells.Items, _cells.Indicators, place);
    }

    void ArrowClick(const std::string& side);  // "left" or "right"

protected:
    void OnUpdate() override;

private:
    Vec3 GetCellPositionByID(int id) const;
    void SetLock(const std::string& taskName, TaskLock lock) override;
    ItemPanelObject* Find(const std::string& taskName);

    Ref<Text> _titleTextComponent;
    Ref<SceneObject> _itemsRoot;
    int _cellsCount = 6, _cellsBetweenDistance = 100;
    Ref<Button> _arrowLeftButton, _arrowRightButton;
    Ref<SceneObject> _lockSpritePrefab, _counterPrefab;
    float _updateCellsTime = 0.2f;

    TaskCells _cells;
    Vec2 _room;  // that the cells were placed in
    bool _isShown = false;
};
