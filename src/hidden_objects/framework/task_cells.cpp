#include "hidden_objects/framework/task_cells.h"

#include "core/program_animations.h"
#include "engine/content/instantiate.h"
#include "engine/text/text.h"
#include "hidden_objects/framework/lock_sign.h"
#include "kits/pictures.h"

#include <algorithm>

namespace {

// The mark is no part of the picture's own size and turn: it keeps those of its pattern. Nothing here asks for places
// in the world, as the panel may just be growing out of nothing.
SceneObject& AddMark(const SceneObject& pattern, SceneObject& item, const std::string& name, Vec2 offset) {
    SceneObject& mark = Instantiate(pattern, &item);
    mark.SetName(name);
    const Vec3 size = item.LocalScale(), own = pattern.LocalScale();
    mark.SetLocalScale({own.x / size.x, own.y / size.y, own.z});
    const Vec2 place = Affine::FromPlace({}, item.LocalAngle(), size).InversePoint(offset);
    mark.SetLocalPosition({place.x, place.y, 0});
    mark.SetLocalAngle(pattern.LocalAngle() - item.LocalAngle());
    return mark;
}

Fillable* FindFillImage(const ItemPanelElementInfo& info) {
    if (info.FillImage) return info.FillImage.Get();
    const std::string name = info.TaskItemPanelObject->Name() + "_fill";
    for (Fillable* picture : info.TaskItemPanelObject->GetAllInChildren<Fillable>())
        if (ObjectWith(*picture).Name() == name) return picture;
    return nullptr;
}

}  // namespace

void TaskCells::Add(const ItemPanelElementInfo& info, SceneObject& root, const Patterns& patterns) {
    if (!info.TaskItemPanelObject) return;
    _root = root;
    SceneObject& object = *info.TaskItemPanelObject;
    object.SetParent(&root, Keep::LocalPlace);
    object.SetActive(true);

    ItemPanelObject item;
    item.TaskName = info.TaskName;
    item.RootGameObjects = object;
    item.StartCount = std::max(1, info.TaskGameObjectsCount);
    item.LocalScale = object.LocalScale();
    item.LockGameObjects = AddMark(*patterns.lock, object, info.TaskName + "LockSprite", patterns.lockOffset);
    item.LockGameObjects->SetActive(false);
    if (info.CounterMode == ItemPanelElementCounterMode::StandartText) {
        SceneObject& counter = AddMark(*patterns.counter, object, info.TaskName + "Counter", patterns.counterOffset);
        item.CountTextComponent = counter.GetInChildren<Text>();
    } else {
        item.IsRemoveFromPanelAfterFullFill = info.IsRemoveFromPanelAfterFullFill;
        item.FillImage = FindFillImage(info);
        if (item.FillImage)
            item.FillImage->SetFill(info.FillMode == FillMode::Vertical ? FillMethod::Vertical
                                                                        : FillMethod::Horizontal);
    }
    SetCount(item, info.TaskGameObjectsCount);
    item.Cell = Cells++;
    Items.push_back(std::move(item));
}

bool TaskCells::SetCount(ItemPanelObject& item, int count) {
    item.Count = count;
    if (item.FillImage) item.FillImage->SetFillAmount(1 - static_cast<float>(count) / item.StartCount);
    if (item.CountTextComponent) {
        item.CountTextComponent->SetText("x" + std::to_string(count));
        item.CountTextComponent->Object().SetActive(item.ShowsCount(Indicators));
    }
    return count == 0 && item.IsRemoveFromPanelAfterFullFill;
}

void TaskCells::LetGo(const ItemPanelObject& item) const {
    if (!item.RootGameObjects) return;
    SceneObject& picture = *item.RootGameObjects;
    picture.SetActive(false);
    if (!Home) return World::Get().Destroy(picture);
    picture.SetLocalScale(item.LocalScale);
    picture.SetParent(Home.Get(), Keep::LocalPlace);
    if (item.LockGameObjects) World::Get().Destroy(*item.LockGameObjects);
    if (item.CountTextComponent) World::Get().Destroy(item.CountTextComponent->Object());
}

void TaskCells::Clear() {
    for (const ItemPanelObject& item : Items) LetGo(item);
    *this = {};
}

void TaskCells::Remove(ItemPanelObject& item, int cells) {
    LetGo(item);
    const auto next = Items.erase(Items.begin() + (&item - Items.data()));
    if (Cells > cells) {
        std::for_each(next, Items.end(), [](ItemPanelObject& later) { --later.Cell; });
        --Cells;
    }
    Page(0, cells);
}

void TaskCells::SetLock(ItemPanelObject& item, TaskLock lock) const {
    item.Lock = lock;
    if (item.ShowsLock(Indicators)) LockSign::Show(item.LockGameObjects.Get(), lock);
}

std::vector<std::string> TaskCells::InView(int cells) const {
    std::vector<std::string> names;
    for (const ItemPanelObject& item : Items)
        if (item.Cell >= Offset && item.Cell < Offset + cells) names.push_back(item.TaskName);
    return names;
}

void TaskCells::Place(int cells, const PlaceOfCell& placeOf, float seconds) const {
    for (const ItemPanelObject& item : Items) {
        const Ref<SceneObject> object = item.RootGameObjects;
        const int cell = item.Cell - Offset;
        const Vec3 place = placeOf(cell), scale = cell >= 0 && cell < cells ? item.LocalScale : Vec3();
        if (!object || object->Parent() != _root.Get()) continue;
        if (seconds > 0) {
            ProgramAnimationsManager::AnimateLocalPosition(object, object->LocalPosition(), place, seconds);
            ProgramAnimationsManager::AnimateLocalScale(object, object->LocalScale(), scale, seconds);
        } else {
            object->SetLocalPosition(place);
            object->SetLocalScale(scale);
        }
    }
}
