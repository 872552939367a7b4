#include "hidden_objects/framework/task_cells.h"

#include "core/program_animations.h"
#include "engine/content/instantiate.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"
#include "engine/text/text.h"
#include "engine/ui/selectable.h"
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

// Its click would be lost if the input was locked before the release.
static bool IsButtonHeld() {
    const SceneObject* pressed = Pointer::Get().Hovered();
    return Input::Get().IsHeld() && pressed && pressed->GetInParents<Selectable>();
}

void TaskCells::Place(int cells, const PlaceOfCell& placeOf, float seconds) const {
    std::vector<Picture> before, after;
    bool isMoving = false;
    for (const ItemPanelObject& item : Items) {
        const Ref<SceneObject> object = item.RootGameObjects;
        const int cell = item.Cell - Offset;
        const bool isInView = cell >= 0 && cell < cells;
        const Vec3 place = placeOf(cell), scale = isInView ? item.LocalScale : Vec3();
        if (!object || object->Parent() != _root.Get()) continue;
        if (seconds > 0) {
            constexpr float Rounding = 0.1f;
            isMoving |= (Vec2(object->LocalPosition()) - Vec2(place)).Length() > Rounding;
            if (object->LocalScale() != Vec3()) before.push_back({object, object->LocalPosition()});
            if (isInView) after.push_back({object, place});
            ProgramAnimationsManager::AnimateLocalPosition(object, object->LocalPosition(), place, seconds);
            ProgramAnimationsManager::AnimateLocalScale(object, object->LocalScale(), scale, seconds);
        } else {
            object->SetLocalPosition(place);
            object->SetLocalScale(scale);
        }
    }
    if (!isMoving || IsButtonHeld()) return;
    before.insert(before.end(), after.begin(), after.end());
    LetPressesWait(std::move(before), (Vec2(placeOf(1)) - Vec2(placeOf(0))).Length() / 2, seconds);
}

// A hand on its way to a picture can't follow when that moves: it means what lay there before or, where nothing is
// left, what comes there.
void TaskCells::LetPressesWait(std::vector<Picture> pictures, float reach, float seconds) const {
    const auto takeUp = [pictures = std::move(pictures), reach, seconds, root = _root] {
        UnansweredPresses::Get().TakeUp(seconds, [&](const UnansweredPress& press) -> SceneObject* {
            const Vec2 place = root ? root->ToWorld().InversePoint(press.place) : Vec2();
            const auto isThere = [&](const Picture& one) { return (one.place - place).Length() < reach; };
            const auto meant = std::ranges::find_if(pictures, isThere);
            return root && meant != pictures.end() ? meant->object.Get() : nullptr;
        });
    };
    ProgramAnimationsManager::StartTimer(seconds, [takeUp, lock = InputLock::Get().Take(this)]() mutable {
        lock.Release();
        takeUp();
    });
}
