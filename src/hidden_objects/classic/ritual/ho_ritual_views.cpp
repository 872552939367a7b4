#include "hidden_objects/classic/ritual/ho_ritual_views.h"

#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"

namespace HOSystem::HoRitual {

namespace {

constexpr float FadeTime = 0.5f;

void Show(const Ref<CanvasGroup>& group, bool isVisible, bool needAnim = true) {
    Tween::Fade(group, isVisible ? 1 : 0, needAnim ? FadeTime : 0);
}

}  // namespace

// ---- hearts

void HoRitualHealthView::SetValue(int healthValue) {
    _currentValue = healthValue;
    for (int i = 0; i < static_cast<int>(_hearts.size()); ++i)
        if (_hearts[i]) _hearts[i]->SetActive(i < healthValue);
}

void HoRitualHealthView::Decrease() {
    if (_currentValue > 0) SetValue(_currentValue - 1);
}

void HoRitualHealthView::SetVisible(bool isVisible) { Show(_canvasGroup, isVisible); }
void HoRitualHealthView::Conceal() { Show(_canvasGroup, false, false); }

// ---- the panel

void HoRitualItemPanelView::SetCollected(bool isCollected, bool needAnim) {
    Tween::Fade(_addImg, isCollected ? 1 : 0, needAnim ? FadeTime / 2 : 0);
}

void HoRitualStage1ItemTaskPanel::SetTasks(int symbol, bool needAnim) {
    for (const TasksInSymbol& other : _symbols)
        Show(other.CanvasGroup, false, needAnim && other.CanvasGroup == _activeSymbolGroup);
    _itemPanelObjects.clear();
    if (symbol < 0 || symbol >= static_cast<int>(_symbols.size())) return;
    for (const auto& view : _symbols[symbol].Tasks) {
        if (!view) continue;
        Appear(view)->SetCollected(false, false);
        _itemPanelObjects[view->Object().Name()] = view;
    }
    _activeSymbolGroup = _symbols[symbol].CanvasGroup;
    Show(_activeSymbolGroup, true, needAnim);
}

void HoRitualStage1ItemTaskPanel::CompleteTask(const std::string& taskName, bool needAnim) {
    const auto view = _itemPanelObjects.find(taskName);
    if (view == _itemPanelObjects.end())
        return Report::Warning("Not found ItemPanelObject for task '" + taskName + "' in ItemPanel!");
    view->second->SetCollected(true, needAnim);
}

void HoRitualStage1ItemTaskPanel::SetVisible(bool isVisible) { Show(_canvasGroup, isVisible); }
void HoRitualStage1ItemTaskPanel::Conceal() { Show(_canvasGroup, false, false); }

}  // namespace HOSystem::HoRitual

REGISTER_COMPONENT(HOSystem::HoRitual::HoRitualHealthView);
REGISTER_COMPONENT(HOSystem::HoRitual::HoRitualItemPanelView);
REGISTER_COMPONENT(HOSystem::HoRitual::HoRitualStage1ItemTaskPanel);
