#include "hidden_objects/framework/mini_task_panel_controller.h"

#include "core/components/small_components.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/drawing/camera.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/universal/mini_ho_controller.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"

namespace {

constexpr float LargestSmallType = 31;
constexpr float FadeSeconds = 0.3f, UpdateCellsTime = 0.2f;

}  // namespace

void MiniTaskPanelController::Init() {
    if (_labelBig) _defaultTextFieldSize = _labelBig->Margins();
    SetNewFontValues(nullptr);
    root->SetActive(false);
    ClearPanel();
    SceneTransition::OnCovered.Add(this, &MiniTaskPanelController::HideImmediately);  // or it would go with the scene
}

void MiniTaskPanelController::SetNewFontValues(const FontSettings* data) {
    _wordColors = data ? TaskColors{data->_activeColor, data->_lockColor, data->_completeColor}
                       : TaskColors{_activeColor, _lockColor, _completeColor};
    if (!_labelBig) return;
    _labelBig->SetColor(data ? data->_defaultColor : _defaultColor);
    _labelBig->SetFont(data ? data->_font : _defaultFont);
    _labelBig->SetMargins(data ? data->_fieldSize : _defaultTextFieldSize);
}

// ---- coming and going

void MiniTaskPanelController::Show(const MiniTaskPanelSettings& panelSettings) {
    _fade.Kill();
    _isShown = true;
    SetNewFontValues(panelSettings.FontSettings.get());
    for (const auto& back : _panelsBacks)
        if (back) back->SetColor({1, 1, 1, panelSettings.ShowPanelBackground ? 1.0f : 0.0f});

    SceneObject* place = panelSettings.PanelPositionRoot.Get();
    const auto* scene = HOManager::CurrentHO();
    const auto* miniScene = dynamic_cast<const MiniHOController*>(scene);
    if (!place && miniScene) place = miniScene->miniPanelRoot.Get();
    const bool isPlaceGiven = place;
    if (!place && scene) place = &scene->Object();
    if (place)
        root->SetParent(place, Keep::LocalPlace);
    else
        Report::Warning("PanelPositionRoot is null!");
    root->SetLocalPosition({});
    root->SetLocalScale({1, 1, 1});
    root->SetLocalAngle(0);
    FillPlace(place, isPlaceGiven);
    root->SetActive(true);

    auto* group = root->Get<CanvasGroup>();
    if (!group) return;
    group->SetAlpha(0);
    _fade = Tween::Fade(group, 1, FadeSeconds).Ease(Ease::Linear).OnComplete([] {
        if (TutorialCanvas* tutorials = InterfaceController::Tutorials()) tutorials->ExpectTips("ho");
    });
}

// A place without a size leaves the panel its own one. Where a scene gives none, the panel stands on the left, or
// nothing could be found behind it.
void MiniTaskPanelController::FillPlace(const SceneObject* place, bool isPlaceGiven) const {
    auto* rect = root->Get<UiRect>();
    if (!rect) return;
    const auto* area = place ? place->Get<UiRect>() : nullptr;
    if (area && isPlaceGiven) return rect->SetSizeDelta({});
    constexpr float Margin = 20;
    const Vec2 size = UiRect::BoxOf(Object()).Size();
    rect->SetSize(size);
    const float left = area ? area->LocalBox().min.x : -View::DesignHeight * View::Widest / 2;
    if (!isPlaceGiven) root->SetLocalPosition({left + Margin + size.x / 2, 0});
}

void MiniTaskPanelController::Hide() {
    if (!_isShown || !root) return;  // it may have gone with the scene when the game ends
    _fade.Kill();
    _fade = Tween::Fade(root->Get<CanvasGroup>(), 0, FadeSeconds).Ease(Ease::Linear).OnComplete([self = Ref(this)] {
        if (self) self->PutBack();
    });
}

void MiniTaskPanelController::HideImmediately() {
    _fade.Kill();
    PutBack();
}

void MiniTaskPanelController::PutBack() {
    if (!root) return;
    root->SetParent(&Object(), Keep::LocalPlace);
    root->SetLocalPosition({});
    root->SetLocalScale({1, 1, 1});
    root->SetActive(false);
    ClearPanel();
    SetNewFontValues(nullptr);
    if (std::exchange(_isShown, false) && InterfaceController::Tutorials()) InterfaceController::Tutorials()->EndTips();
}

// ---- filling it

void MiniTaskPanelController::ClearPanel() {
    if (_taskAndItemRoot) _taskAndItemRoot->SetAlpha(0);
    if (_bigTextRoot) _bigTextRoot->SetAlpha(0);
    for (const TaskPanelObject& label : _taskPanelObjects)
        if (label.RootGameObjects) World::Get().DestroyNow(*label.RootGameObjects);
    _taskPanelObjects.clear();

    _cells.Clear();
    if (_labelBig) {
        _labelBig->SetEnabled(false);
        _labelBig->SetText("");
    }
}

void MiniTaskPanelController::Begin(const TaskIndicators& indicators, CanvasGroup* shown) {
    ClearPanel();
    _cells.Indicators = indicators;
    if (shown) shown->SetAlpha(1);
}

void MiniTaskPanelController::LoadTaskPanel(const std::string& hoName, const std::vector<HOTask>& taskList,
                                            const TaskIndicators& indicators) {
    Begin(indicators, _taskAndItemRoot.Get());
    const Vec2 room = _labelsRoot->Size() - Vec2{12, 0};  // the paper's frame
    const float step = room.y / taskList.size();
    const bool isHigh = step > 4 * LargestSmallType;  // for a padlock above a name of two lines
    for (std::size_t i = 0; i < taskList.size(); ++i) {
        auto label = TaskPanelObject::Make(taskList[i], hoName, *_labelPrefab, _labelsRoot->Object(), _defaultColor);
        label.UpdateText(indicators, Colors());
        label.FitInto({room.x, step}, {0, room.y / 2 - step * (i + 0.5f)}, LargestSmallType, isHigh);
        _taskPanelObjects.push_back(std::move(label));
    }
    WriteAlike(_taskPanelObjects);
}

void MiniTaskPanelController::LoadItemPanel(const std::vector<HOTask>& taskList, const TaskIndicators& indicators) {
    std::vector<ItemPanelElementInfo> elements;
    for (const HOTask& task : taskList) {
        const SceneObject* picture =
            HOManager::FindInSceneOf(HOManager::CurrentHO()->Object(), task.TaskName + "ItemPanelObject");
        if (!picture || !picture->IsActiveInHierarchy()) continue;
        SceneObject& copy = Instantiate(*picture, &_labelsRoot->Object());
        HOManager::SetVisibleGameObject(&copy, true);
        elements.push_back({task.TaskName, static_cast<int>(task.ListTaskGameObjects.size()), copy});
    }
    LoadItemPanelWithoutCopy(elements, nullptr, indicators);
}

void MiniTaskPanelController::LoadItemPanelWithoutCopy(const std::vector<ItemPanelElementInfo>& taskList,
                                                       SceneObject* parentForDetach, const TaskIndicators& indicators) {
    Begin(indicators, _taskAndItemRoot.Get());
    _cells.Home = parentForDetach;
    const TaskCells::Patterns patterns{_lockSpritePrefab, _counterPrefab, _lockSpritePrefab->LocalPosition(),
                                       _counterPrefab->LocalPosition()};
    for (const ItemPanelElementInfo& info : taskList) _cells.Add(info, _labelsRoot->Object(), patterns);
    UpdateCells(false);
}

void MiniTaskPanelController::ShowBigText(const std::string& text) {
    Begin({}, _bigTextRoot.Get());
    if (!_labelBig) return;
    _labelBig->SetEnabled(true);
    _labelBig->SetText(PaintWords(text, _wordColors));
}

// ---- while it is worked on

Vec3 MiniTaskPanelController::GetCellPositionByID(int id) const {
    const float step = _labelsRoot->Size().y / CellsCount;
    return {0, step * (CellsCount - 1) * 0.5f - step * id};
}

void MiniTaskPanelController::UpdateCells(bool isWithAnimation) {
    const auto placeOf = [this](int id) { return GetCellPositionByID(id); };
    _cells.Place(CellsCount, placeOf, isWithAnimation ? UpdateCellsTime : 0);
    HOManager::UpdateInputs();
}

std::vector<std::string> MiniTaskPanelController::GetAvailableTaskList() const {
    std::vector<std::string> names = _cells.InView(CellsCount);
    for (const TaskPanelObject& label : _taskPanelObjects) names.push_back(label.TaskName);
    return names;
}

bool MiniTaskPanelController::HasTask(const std::string& taskName) const {
    return FindTask(_taskPanelObjects, taskName) || FindTask(_cells.Items, taskName);
}

void MiniTaskPanelController::WarnOfMissing(const std::string& taskName) const {
    if (!_taskPanelObjects.empty())
        Report::Warning("Not found TaskPanelObject for task '" + taskName + "' in MiniTaskPanel!");
    else if (!_cells.Items.empty())
        Report::Warning("Not found ItemPanelObject for task '" + taskName + "' in MiniItemPanel!");
}

void MiniTaskPanelController::CompleteTask(const std::string& taskName, bool isWithAnimation) {
    if (TaskPanelObject* label = FindTask(_taskPanelObjects, taskName)) {
        if (--label->Count == 0 && isWithAnimation) AudioSystem::PlayEffectSound(CommonSounds::holist_sfx);
        label->UpdateText(_cells.Indicators, Colors());
    } else if (const ItemPanelObject* item = FindTask(_cells.Items, taskName)) {
        SetTaskCount(taskName, item->Count - 1);
        UpdateCells(isWithAnimation);
    } else {
        WarnOfMissing(taskName);
    }
}

void MiniTaskPanelController::SetTaskCount(const std::string& taskName, int count) {
    if (TaskPanelObject* label = FindTask(_taskPanelObjects, taskName)) {
        if (count == 0 && label->Count != 0) AudioSystem::PlayEffectSound(CommonSounds::holist_sfx);
        label->Count = count;
        label->UpdateText(_cells.Indicators, Colors());
    } else if (ItemPanelObject* item = FindTask(_cells.Items, taskName); item && _cells.SetCount(*item, count)) {
        _cells.Remove(*item, CellsCount);
    }
}

void MiniTaskPanelController::SetLock(const std::string& taskName, TaskLock lock) {
    if (TaskPanelObject* label = FindTask(_taskPanelObjects, taskName)) {
        if (label->Lock == lock) return;
        label->SetLock(lock, _cells.Indicators, Colors());
        WriteAlike(_taskPanelObjects);
    } else if (ItemPanelObject* item = FindTask(_cells.Items, taskName)) {
        _cells.SetLock(*item, lock);
    } else {
        WarnOfMissing(taskName);
    }
}

Vec3 MiniTaskPanelController::GetTaskPositionInPanel(const std::string& taskName) const {
    if (const auto* label = FindTask(_taskPanelObjects, taskName)) return label->RootGameObjects->Position();
    const auto* item = FindTask(_cells.Items, taskName);
    if (item && item->RootGameObjects) return item->RootGameObjects->Position();
    return _bigTextRoot ? _bigTextRoot->Object().Position() : Vec3();
}

const CountedTask* MiniTaskPanelController::LockedTaskAt(Vec2 place) const {
    const CountedTask* label = LockedTaskIn(_taskPanelObjects, _cells.Indicators, place);
    return label ? label : LockedTaskIn(_cells.Items, _cells.Indicators, place);
}

REGISTER_COMPONENT(MiniTaskPanelController);
