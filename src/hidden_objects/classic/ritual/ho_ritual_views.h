#pragma once

#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"

#include <map>
#include <string>

namespace HOSystem::HoRitual {

// A row of hearts.
class HoRitualHealthView final : public Component {
    BOOST_DESCRIBE_CLASS(HoRitualHealthView, (Component), (SetVisible), (), (_canvasGroup, _hearts))

public:
    void SetValue(int healthValue);
    void Decrease();
    void SetVisible(bool isVisible);
    void Conceal();  // until its stage begins
    int Value() const { return _currentValue; }

private:
    Ref<CanvasGroup> _canvasGroup;
    List<Ref<SceneObject>> _hearts;
    int _currentValue = 0;
};

// One part of a sign on the panel. Its object is called as the task.
class HoRitualItemPanelView final : public Component {
    BOOST_DESCRIBE_CLASS(HoRitualItemPanelView, (Component), (), (), (_addImg))

public:
    void SetCollected(bool isCollected, bool needAnim);

private:
    Ref<Tintable> _addImg;  // seen when it has been collected
};

struct TasksInSymbol {
    Ref<::CanvasGroup> CanvasGroup;
    List<Ref<HoRitualItemPanelView>> Tasks;
};
BOOST_DESCRIBE_STRUCT(TasksInSymbol, (), (CanvasGroup, Tasks))

// Shows what the present sign is made of.
class HoRitualStage1ItemTaskPanel final : public Component {
    BOOST_DESCRIBE_CLASS(HoRitualStage1ItemTaskPanel, (Component), (SetVisible), (), (_canvasGroup, _symbols))

public:
    void SetTasks(int symbol, bool needAnim);
    void CompleteTask(const std::string& taskName, bool needAnim);
    void SetVisible(bool isVisible);
    void Conceal();  // until its stage begins

private:
    Ref<CanvasGroup> _canvasGroup;
    List<TasksInSymbol> _symbols;

    std::map<std::string, Ref<HoRitualItemPanelView>> _itemPanelObjects;  // of the sign that is shown
    Ref<CanvasGroup> _activeSymbolGroup;
};

}  // namespace HOSystem::HoRitual
