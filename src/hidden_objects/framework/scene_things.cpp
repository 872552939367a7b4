#include "engine/base/report.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/physics/collider.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_manager.h"

void HOManager::SetInputGameObject(SceneObject* obj, bool isInput) {
    if (!obj) return;
    for (Collider2D* collider : obj->GetAllInChildren<Collider2D>()) collider->SetEnabled(isInput);
    if (obj->Get<Image>()) SetInputImage(obj, isInput);
}

void HOManager::SetInputImage(SceneObject* obj, bool isInput) {
    if (!obj) return;
    for (Image* image : obj->GetAllInChildren<Image>()) image->SetRaycastTarget(isInput);
}

void HOManager::SetVisibleGameObject(SceneObject* obj, bool isVisible) {
    if (!obj) return;
    if (auto* sprite = obj->Get<SpriteRenderer>())
        sprite->SetEnabled(isVisible);
    else if (auto* image = obj->Get<Image>())
        image->SetEnabled(isVisible);
    if (auto* text = obj->Get<Text>()) text->SetEnabled(isVisible);
    for (SceneObject* child : obj->Children()) SetVisibleGameObject(child, isVisible);
}

void HOManager::SetVisibleGameObjectByName(const std::string& name, bool isVisible) {
    if (SceneObject* obj = FindObjectsByName(name))
        SetVisibleGameObject(obj, isVisible);
    else
        Report::Warning("Object with name '" + name + "' not found!");
}

SceneObject* HOManager::FindObjectsByName(const std::string& name) {
    return World::Get().Find(name, Search::WithInactive);
}

namespace {

SceneObject* FindAmong(const std::vector<SceneObject*>& objects, const std::string& name) {
    for (SceneObject* object : objects) {
        if (object->Name() == name) return object;
        if (SceneObject* below = FindAmong(object->Children(), name)) return below;
    }
    return nullptr;
}

}  // namespace

SceneObject* HOManager::FindInSceneOf(const SceneObject& neighbour, const std::string& name) {
    return FindAmong(neighbour.GetScene().Roots(), name);
}
