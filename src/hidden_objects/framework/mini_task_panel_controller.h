#pragma once

#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "hidden_objects/framework/task_cells.h"
#include "hidden_objects/framework/task_labels.h"

class CanvasGroup;
class Font;
class FontSettings;
class HOTask;
class Image;
class UiRect;

struct MiniTaskPanelSettings {
    bool ShowPanelBackground = true;
    Ref<SceneObject> PanelPositionRoot;  // none: where the scene that is played keeps it
    Asset<::FontSettings> FontSettings;  // of the big text
};
BOOST_DESCRIBE_STRUCT(MiniTaskPanelSettings, (), (ShowPanelBackground, PanelPositionRoot, FontSettings))

// The panel of small scenes inside a close-up. While it is out it lies in the scene and fills the rectangle given to it
// there: a column of names, a column of pictures, or one text with coloured words.
class MiniTaskPanelController final : public Component, public IHOTaskPanel {
    BOOST_DESCRIBE_CLASS(MiniTaskPanelController, (Component), (CellsCount), (),
                         (_taskAndItemRoot, _bigTextRoot, _labelsRoot, _labelPrefab, _defaultColor, _lockColor,
                          _completeColor, _activeColor, _lockSpritePrefab, _counterPrefab, _labelBig, root,
                          _panelsBacks, _defaultFont))

public:
    int CellsCount = 3;  // pictures in view

    void Init();
    void Show(const MiniTaskPanelSettings& panelSettings = {});
    void Hide();
    void HideImmediately();

    // Each takes the place of what was shown before.
    void LoadTaskPanel(const std::string& hoName, const std::vector<HOTask>& taskList,
                       const TaskIndicators& indicators);
    void LoadItemPanel(const std::vector<HOTask>& taskList, const TaskIndicators& indicators);  // copies
    void LoadItemPanelWithoutCopy(const std::vector<ItemPanelElementInfo>& taskList, SceneObject* parentForDetach,
                                  const TaskIndicators& indicators);
    void ShowBigText(const std::string& text);

    bool IsShown() const override { return _isShown; }
    bool HasTask(const std::string& taskName) const override;
    std::vector<std::string> GetAvailableTaskList() const override;
    void CompleteTask(const std::string& taskName, bool isWithAnimation) override;
    void SetTaskCount(const std::string& taskName, int count) override;
    void UpdateCells(bool isWithAnimation);
    Vec3 GetTaskPositionInPanel(const std::string& taskName) const override;
    const CountedTask* LockedTaskAt(Vec2 place) const override;

private:
    void FillPlace(const SceneObject* place, bool isPlaceGiven) const;
    void PutBack();
    void ClearPanel();
    void SetNewFontValues(const FontSettings* data);
    void Begin(const TaskIndicators& indicators, CanvasGroup* shown);
    Vec3 GetCellPositionByID(int id) const;
    void SetLock(const std::string& taskName, TaskLock lock) override;
    TaskColors Colors() const { return {_defaultColor, _lockColor, _completeColor}; }
    void WarnOfMissing(const std::string& taskName) const;

    Ref<CanvasGroup> _taskAndItemRoot, _bigTextRoot;
    Ref<UiRect> _labelsRoot;
    Ref<SceneObject> _labelPrefab;
    Color _defaultColor{1, 1, 1, 1}, _lockColor{1, 0, 1, 1}, _completeColor{0.5f, 0.5f, 0.5f, 1},
        _activeColor{0, 1, 0, 1};
    Ref<SceneObject> _lockSpritePrefab, _counterPrefab;
    Ref<Text> _labelBig;
    Ref<SceneObject> root;
    List<Ref<Image>> _panelsBacks;
    Asset<Font> _defaultFont;

    List<TaskPanelObject> _taskPanelObjects;
    TaskCells _cells;
    TaskColors _wordColors;
    Vec4 _defaultTextFieldSize;
    Tween _fade;
    bool _isShown = false;
};
