#pragma once

#include "engine/base/list.h"
#include "hidden_objects/framework/drop_stage.h"

// What whole and small scenes call the things that are dragged.

struct HOTaskDragDrop {  // from the scene to the scene
    std::string TaskName;
    Ref<SceneObject> DropItemGameObjects, DropZoneGameObjects;
    Ref<SceneObject> CompletedGameObjects;  // seen when it is there
    Ref<SceneObject> ItemPanelGameObjects;  // its picture on a panel of pictures
};
BOOST_DESCRIBE_STRUCT(HOTaskDragDrop, (),
                      (TaskName, DropItemGameObjects, DropZoneGameObjects, CompletedGameObjects, ItemPanelGameObjects))

struct HOTaskDropFromItemPanel {  // the picture itself is dragged
    std::string TaskName;
    Ref<SceneObject> TaskZoneGameObjects, ItemPanelGameObjects, CompletedGameObjects;
};
BOOST_DESCRIBE_STRUCT(HOTaskDropFromItemPanel, (),
                      (TaskName, TaskZoneGameObjects, ItemPanelGameObjects, CompletedGameObjects))

struct HOTaskFindAndDropFromItemPanel {  // likewise, but only when it was found
    std::string TaskName;
    Ref<SceneObject> FindGameObjects, LightAfterFindGameObject, TaskZoneGameObjects, ItemPanelGameObjects,
        CompletedGameObjects;
};
BOOST_DESCRIBE_STRUCT(HOTaskFindAndDropFromItemPanel, (),
                      (TaskName, FindGameObjects, LightAfterFindGameObject, TaskZoneGameObjects, ItemPanelGameObjects,
                       CompletedGameObjects))

struct HOTaskDropInItemPanel {  // from the scene onto its picture
    std::string TaskName;
    Ref<SceneObject> DragItemGameObject, ItemPanelWithDropZoneGameObject, CompletedGameObject;
};
BOOST_DESCRIBE_STRUCT(HOTaskDropInItemPanel, (),
                      (TaskName, DragItemGameObject, ItemPanelWithDropZoneGameObject, CompletedGameObject))

// A stage with such a list.
template <class Task>
class DropStageOf : public DropStage {
    BOOST_DESCRIBE_CLASS(DropStageOf, (DropStage), (TaskList), (), ())

public:
    List<Task> TaskList;

protected:
    std::vector<Drop> Drops() const override {
        std::vector<Drop> drops;
        for (const Task& task : TaskList) drops.push_back(ToDrop(task));
        return drops;
    }

private:
    static Drop ToDrop(const HOTaskDragDrop& task) {
        return {task.TaskName, task.DropItemGameObjects, task.DropZoneGameObjects, task.CompletedGameObjects,
                task.ItemPanelGameObjects};
    }
    static Drop ToDrop(const HOTaskDropFromItemPanel& task) {
        return {task.TaskName, task.ItemPanelGameObjects, task.TaskZoneGameObjects, task.CompletedGameObjects,
                task.ItemPanelGameObjects};
    }
    static Drop ToDrop(const HOTaskFindAndDropFromItemPanel& task) {
        return {task.TaskName,
                task.ItemPanelGameObjects,
                task.TaskZoneGameObjects,
                task.CompletedGameObjects,
                task.ItemPanelGameObjects,
                task.FindGameObjects,
                task.LightAfterFindGameObject};
    }
    static Drop ToDrop(const HOTaskDropInItemPanel& task) {
        return {task.TaskName, task.DragItemGameObject, task.ItemPanelWithDropZoneGameObject, task.CompletedGameObject,
                task.ItemPanelWithDropZoneGameObject};
    }
};
