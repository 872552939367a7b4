#pragma once

#include "hidden_objects/framework/item_panel_controller.h"
#include "hidden_objects/framework/mini_task_panel_controller.h"
#include "hidden_objects/framework/task_panel_controller.h"

class HOControllerBase;

// Where a stage shows its tasks. Whole scenes have a panel of words and one of pictures at the edge of the screen,
// small ones have one for both that lies in the scene; stages needn't know.
class StagePanel {
public:
    enum class Kind { Words, Pictures };

    void Init(HOControllerBase& scene, std::string titleKey, bool isSmall = false);  // else by the scene
    void InitAtEdge(HOControllerBase& scene, std::string titleKey);                  // even if the scene is small

    // Coming and going. The panels of whole scenes stay until something else takes their place.
    void Show(Kind kind, const MiniTaskPanelSettings& settings = {});
    void KeepAway();  // nothing tells the player what to look for
    void Leave();

    // Each takes the place of what was shown before.
    void LoadNames(const std::vector<HOTask>& tasks, const TaskIndicators& indicators = {});
    void LoadPictures(const std::vector<ItemPanelElementInfo>& pictures, const ItemPanelSettings& settings = {},
                      const TaskIndicators& indicators = {});
    void LoadTasks(Kind kind, const std::vector<ItemPanelElementInfo>& tasks,
                   const ItemPanelSettings& settings = {});       // of one thing each, as names or pictures
    void LoadCopiesOfPictures(const std::vector<HOTask>& tasks);  // in small scenes, whose own ones stay where they are
    void LoadCustom(SceneObject& panel, const std::vector<LabelsInCustomPanelInfo>& labels);  // the stage's own
    void ShowText(const std::string& text);
    void ShowCounts(const std::string& stageName, int done, int total);  // in the stage's text
    void SetCellsInView(int count);                                      // of pictures, in small scenes

    IHOTaskPanel* operator->() const { return _panel; }

private:
    Ref<HOControllerBase> _scene;
    std::string _titleKey;
    bool _isSmall = false;
    IHOTaskPanel* _panel = nullptr;  // it outlives every scene
};
