#include "hidden_objects/framework/stage_panel.h"

#include "core/localization.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_manager.h"
#include "interface/interface_controller.h"

#include <boost/algorithm/string/replace.hpp>

namespace {

TaskPanelController& Words() { return *HOManager::Instance->TaskPanel; }
ItemPanelController& Pictures() { return *HOManager::Instance->ItemPanel; }
MiniTaskPanelController& Small() { return *HOManager::Instance->MiniTaskPanel; }

}  // namespace

void StagePanel::Init(HOControllerBase& scene, std::string titleKey, bool isSmall) {
    _scene = scene;
    _titleKey = std::move(titleKey);
    _isSmall = isSmall || !scene.IsWholeScene();
}

void StagePanel::InitAtEdge(HOControllerBase& scene, std::string titleKey) {
    _scene = scene;
    _titleKey = std::move(titleKey);
}

// ---- coming and going

void StagePanel::Show(Kind kind, const MiniTaskPanelSettings& settings) {
    if (_isSmall) {
        _panel = &Small();
        Small().Show(settings);
        return;
    }
    Small().Hide();  // that of the stage before
    if (kind == Kind::Words) {
        _panel = &Words();
        InterfaceController::ShowPanelRequest("hoTaskPanel");
    } else {
        _panel = &Pictures();
        Pictures().ClearItemPanel();  // this stage may want the same ones
        InterfaceController::ShowPanelRequest("hoItemPanel");
    }
}

void StagePanel::KeepAway() {
    _panel = &Words();
    InterfaceController::HidePanelRequest();
}

// A small scene gives back what it has taken from the place around it.
void StagePanel::Leave() {
    if (_panel && _isSmall) return Small().Hide();
    if (!_panel || _scene->IsWholeScene()) return;
    Words().ClearTaskPanel();
    InterfaceController::ShowPanelRequest("inventoryPanel");
}

// ---- filling it

void StagePanel::LoadNames(const std::vector<HOTask>& tasks, const TaskIndicators& indicators) {
    if (_isSmall)
        Small().LoadTaskPanel(_scene->HOName(), tasks, indicators);
    else
        Words().LoadTaskPanel(_scene->HOName(), tasks, _titleKey, indicators);
}

void StagePanel::LoadPictures(const std::vector<ItemPanelElementInfo>& pictures, const ItemPanelSettings& settings,
                              const TaskIndicators& indicators) {
    if (_isSmall)
        Small().LoadItemPanelWithoutCopy(pictures, &_scene->Object(), indicators);
    else
        Pictures().LoadItemPanelWithoutCopy(settings, pictures, _titleKey, indicators);
}

void StagePanel::LoadTasks(Kind kind, const std::vector<ItemPanelElementInfo>& tasks,
                           const ItemPanelSettings& settings) {
    if (kind == Kind::Pictures) return LoadPictures(tasks, settings);
    std::vector<HOTask> names;
    for (const ItemPanelElementInfo& task : tasks) {
        HOTask& name = names.emplace_back();
        name.TaskName = task.TaskName;
        name.ListTaskGameObjects = {nullptr};  // it counts as one
    }
    LoadNames(names);
}

void StagePanel::LoadCopiesOfPictures(const std::vector<HOTask>& tasks) { Small().LoadItemPanel(tasks, {}); }

void StagePanel::LoadCustom(SceneObject& panel, const std::vector<LabelsInCustomPanelInfo>& labels) {
    Words().LoadCustomPanel(_scene->HOName(), panel, labels, _titleKey);
}

// Of a find that is still on its way out another search may know nothing.
void StagePanel::ShowText(const std::string& text) {
    if (HOManager::CurrentHO() && HOManager::CurrentHO() != _scene.Get()) return;
    if (_isSmall)
        Small().ShowBigText(text);
    else
        Words().ShowBigText(text, _titleKey);
}

void StagePanel::ShowCounts(const std::string& stageName, int done, int total) {
    const std::string key = "tsk_" + _scene->HOName() + "_" + stageName;
    std::string text = LocalizationController::GetLocalizedString("level_ho_tasks", key);
    const std::string type = done == total ? "<type=complete>" : "<type=active>";
    for (const auto& [mark, number] : {std::pair{"<count1>", done}, {"<count2>", total}, {"<count3>", total - done}})
        boost::replace_all(text, mark, type + std::to_string(number) + "</type>");
    ShowText(text);
}

void StagePanel::SetCellsInView(int count) { Small().CellsCount = count; }
