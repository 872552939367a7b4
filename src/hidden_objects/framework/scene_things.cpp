#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/physics/collider.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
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

void HOManager::SetVisibleGameObjectWithoutChild(SceneObject& obj, bool isVisible) {
    if (auto* sprite = obj.Get<SpriteRenderer>())
        sprite->SetEnabled(isVisible);
    else if (auto* image = obj.Get<Image>())
        image->SetEnabled(isVisible);
    if (auto* text = obj.Get<Text>()) text->SetEnabled(isVisible);
}

void HOManager::SetVisibleGameObject(SceneObject* obj, bool isVisible) {
    if (!obj) return;
    SetVisibleGameObjectWithoutChild(*obj, isVisible);
    for (SceneObject* child : obj->Children()) SetVisibleGameObject(child, isVisible);
}

void HOManager::Reveal(SceneObject* obj) {
    if (!obj) return;
    obj->SetActive(true);
    SetVisibleGameObject(obj, true);
}

void HOManager::ConvertSpriteRendererToImage(SceneObject& obj) {
    for (SpriteRenderer* sprite : obj.GetAllInChildren<SpriteRenderer>()) {
        SceneObject& part = sprite->Object();
        if (!part.Get<UiRect>()) part.AddComponent<UiRect>();
        Image& image = part.AddComponent<Image>();
        image.SetSprite(sprite->GetSprite());
        image.SetNativeSize();
        image.SetRaycastTarget(false);
        World::Get().DestroyNow(*sprite);
    }
}

// ---- by name

namespace {

SceneObject* Existing(SceneObject* object, const std::string& name) {
    if (!object) Report::Warning("Object with name '" + name + "' not found!");
    return object;
}

SceneObject* FindAmong(const std::vector<SceneObject*>& objects, const std::string& name) {
    for (SceneObject* object : objects) {
        if (object->Name() == name) return object;
        if (SceneObject* below = FindAmong(object->Children(), name)) return below;
    }
    return nullptr;
}

}  // namespace

void HOManager::SetVisibleGameObjectByName(const std::string& name, bool isVisible) {
    SetVisibleGameObject(Existing(FindObjectsByName(name), name), isVisible);
}

void HOManager::SetInputGameObjectByName(const std::string& name, bool isInput) {
    SetInputGameObject(Existing(World::Get().Find(name), name), isInput);
}

void HOManager::SetActiveGameObjectByName(const std::string& name, bool isActive) {
    if (SceneObject* object = Existing(World::Get().Find(name), name)) object->SetActive(isActive);
}

SceneObject* HOManager::FindObjectsByName(const std::string& name) {
    return World::Get().Find(name, Search::WithInactive);
}

SceneObject* HOManager::FindInSceneOf(const SceneObject& neighbour, const std::string& name) {
    return FindAmong(neighbour.GetScene().Roots(), name);
}

SceneObject* HOManager::FindGameObjectOnSceneByName(const std::string& name, SceneObject* rootForFind) {
    return rootForFind ? FindAmong({rootForFind}, name) : FindObjectsByName(name);
}

SceneObject& HOManager::FindGameObjectOnSceneByNameOrCreateIfNotFound(const std::string& objectName,
                                                                      const SceneObject* pattern, SceneObject* parent,
                                                                      const Vec3& localPosition,
                                                                      SceneObject* rootForFind) {
    if (SceneObject* found = Existing(FindGameObjectOnSceneByName(objectName, rootForFind), objectName)) return *found;
    SceneObject& made = pattern ? Instantiate(*pattern, nullptr) : World::Get().Create(objectName);
    made.SetName(objectName);
    made.SetParent(parent);
    made.SetLocalPosition(localPosition);
    return made;
}
