#include "engine/objects/world.h"

#include "engine/objects/missing.h"
#include "engine/routines/routines.h"

#include <algorithm>

namespace {

const char KeptScene[] = "kept";

void CollectTree(SceneObject& object, std::vector<SceneObject*>& objects) {
    objects.push_back(&object);
    for (SceneObject* child : object.Children()) CollectTree(*child, objects);
}

}  // namespace

World::World() {
    Wake(AddScene(KeptScene));
    _activeScene = _scenes.front().get();
}

World::~World() {
    while (_scenes.size() > 1) Unload(*_scenes.back());
    Unload(*_scenes.front());
    while (!_workshop->_roots.empty()) DestroyNow(*_workshop->_roots.back());
    FreeDead();
}

// ---- scenes

Scene& World::AddScene(std::string name) {
    _scenes.push_back(std::unique_ptr<Scene>(new Scene(std::move(name))));
    return *_scenes.back();
}

void World::Wake(Scene& scene) {
    scene._isAwake = true;
    WakeTrees(scene._roots);
}

void World::Unload(Scene& scene) {
    const auto isIt = [&](const auto& owned) { return owned.get() == &scene; };
    if (std::none_of(_scenes.begin(), _scenes.end(), isIt)) return;  // gone already, with all the others
    while (!scene._roots.empty() && !scene._roots.back()->_isGoing) DestroyNow(*scene._roots.back());
    if (_activeScene == &scene) _activeScene = _scenes.front().get();
    const auto owned = std::find_if(_scenes.begin(), _scenes.end(), isIt);  // others may have gone meanwhile
    if (owned == _scenes.end()) return;
    _deadScenes.push_back(std::move(*owned));  // its dead objects may still name it in messages
    _scenes.erase(owned);
}

Scene* World::FindScene(std::string_view name) const {
    for (const auto& scene : _scenes)
        if (scene->Name() == name) return scene.get();
    return nullptr;
}

std::vector<Scene*> World::Scenes() const {
    std::vector<Scene*> scenes;
    for (std::size_t i = 1; i < _scenes.size(); ++i) scenes.push_back(_scenes[i].get());
    return scenes;
}

void World::KeepAlive(SceneObject& object) {
    SceneObject* root = &object;
    while (root->_parent) root = root->_parent;
    MoveToScene(*root, *_scenes.front());
}

void World::MoveToScene(SceneObject& object, Scene& scene) {
    if (object._scene == &scene) return;
    if (!object._parent) {
        std::erase(object._scene->_roots, &object);
        scene._roots.push_back(&object);
    }
    std::vector<SceneObject*> tree;
    CollectTree(object, tree);
    for (SceneObject* moved : tree) moved->_scene = &scene;
    Refresh(object);
}

// ---- births

SceneObject& World::Create(std::string name, SceneObject* parent) {
    SceneObject& object = Create(std::move(name), parent ? *parent->_scene : *_activeScene);
    object.SetParent(parent, Keep::LocalPlace);
    return object;
}

SceneObject& World::Create(std::string name, Scene& scene) {
    auto* object = new SceneObject(std::move(name));
    object->_scene = &scene;
    scene._roots.push_back(object);
    Refresh(*object);
    return *object;
}

// Brings an object's tree in line with its active flags, its parent and its scene.
void World::Refresh(SceneObject& object) {
    ++_treeVersion;
    const SceneObject* parent = object._parent;
    const bool active = object._isActive && (parent ? parent->_isActiveInHierarchy : object._scene->_isAwake);
    if (active == object._isActiveInHierarchy) return;
    if (active)
        WakeTrees({&object});
    else
        PutToSleep(object);
}

void World::WakeTrees(const std::vector<SceneObject*>& roots) {
    std::vector<Ref<Component>> woken;
    const auto wake = [&](auto& self, SceneObject& object) -> void {
        if (!object._isActive || object._isActiveInHierarchy) return;
        object._isActiveInHierarchy = true;
        woken.insert(woken.end(), object._components.begin(), object._components.end());
        for (SceneObject* child : object._children) self(self, *child);
    };
    for (SceneObject* root : roots) wake(wake, *root);
    ++_treeVersion;

    auto created = woken;
    std::stable_sort(created.begin(), created.end(),
                     [](const auto& a, const auto& b) { return a->CreationOrder() < b->CreationOrder(); });
    for (const auto& component : created)
        if (component) Create(*component);
    for (const auto& component : woken)
        if (component) Enable(*component);
}

void World::Create(Component& component) {
    if (component._wasCreated || !component._object->_isActiveInHierarchy) return;
    component._wasCreated = true;
    Call(component, &Component::OnCreated, "being created");
}

void World::Enable(Component& component) {
    if (component._isRunning || !component._wasCreated || !component.IsActiveAndEnabled()) return;
    component._isRunning = true;
    if (!component._wasStarted) _toStart.push_back(&component);
    if (!component._isListed) {
        component._isListed = true;
        _updated.push_back(&component);
    }
    Call(component, &Component::OnEnabled, "being enabled");
}

// ---- deaths

void World::PutToSleep(SceneObject& object) {
    std::vector<SceneObject*> tree;
    CollectTree(object, tree);
    std::vector<Ref<Component>> components;
    for (SceneObject* asleep : tree) {
        if (!asleep->_isActiveInHierarchy) continue;
        asleep->_isActiveInHierarchy = false;
        ++asleep->_timesSwitchedOff;
        components.insert(components.end(), asleep->_components.begin(), asleep->_components.end());
    }
    ++_treeVersion;
    for (auto component = components.rbegin(); component != components.rend(); ++component)
        if (*component) Disable(**component);
    for (const auto& component : components)
        if (component && !component->_object->_isActiveInHierarchy) component->StopAllRoutines();
}

void World::Disable(Component& component) {
    if (!component._isRunning) return;
    component._isRunning = false;
    Call(component, &Component::OnDisabled, "being disabled");
}

void World::Destroy(SceneObject& object) {
    if (std::exchange(object._isDying, true)) return;
    _dyingObjects.push_back(&object);
}

void World::Destroy(Component& component) {
    if (std::exchange(component._isDying, true)) return;
    _dyingComponents.push_back(&component);
}

void World::DestroyNow(SceneObject& object) {
    if (std::exchange(object._isGoing, true)) return;
    if (object._isActiveInHierarchy) PutToSleep(object);

    std::vector<SceneObject*> tree;
    CollectTree(object, tree);
    for (auto dying = tree.rbegin(); dying != tree.rend(); ++dying) {
        (*dying)->_isGoing = true;
        const auto components = (*dying)->_components;
        for (auto component = components.rbegin(); component != components.rend(); ++component)
            if ((*component)->_wasCreated) Call(**component, &Component::OnDestroyed, "being destroyed");
    }
    object.Detach();
    for (SceneObject* dead : tree) {
        for (Component* component : dead->_components) component->Die();
        dead->Die();
    }
    ++_treeVersion;
    _deadObjects.push_back(&object);
}

void World::DestroyNow(Component& component) {
    SceneObject& object = *component._object;
    if (std::exchange(component._isGoing, true) || object._isGoing) return;
    Disable(component);
    component.StopAllRoutines();
    if (component._wasCreated) Call(component, &Component::OnDestroyed, "being destroyed");
    std::erase(object._components, &component);
    component.Die();
    ++_treeVersion;
    _deadComponents.push_back(&component);
}

// ---- look-ups

SceneObject* World::Find(std::string_view name, Search search) const {
    const auto found = FindObjects(search, [&](const SceneObject& object) { return object.Name() == name; });
    return found.empty() ? nullptr : found.front();
}

template <class Matches>
std::vector<SceneObject*> World::FindObjects(Search search, Matches matches) const {
    std::vector<SceneObject*> all;
    for (SceneObject* root : AllRoots(search)) CollectTree(*root, all);
    std::erase_if(all, [&](const SceneObject* object) {
        return !matches(*object) || (search == Search::ActiveOnly && !object->IsActiveInHierarchy());
    });
    return all;
}

std::vector<SceneObject*> World::AllRoots(Search search) const {
    std::vector<SceneObject*> roots;
    for (const auto& scene : _scenes)
        for (SceneObject* root : scene->_roots)
            if (scene->_isAwake && (search == Search::WithInactive || root->_isActive)) roots.push_back(root);
    return roots;
}

// ---- the phases of a frame

void World::StartNew() {
    for (std::size_t i = 0; i < _toStart.size(); ++i) {  // a start may bring further ones
        const Ref<Component> component = _toStart[i];
        if (!component || component->_wasStarted || !component->_isRunning) continue;
        component->_wasStarted = true;
        Call(*component, &Component::OnStarted, "being started");
    }
    _toStart.clear();
}

void World::Update() { UpdateAll<&Component::_wantsUpdate>(&Component::OnUpdate, "being updated"); }
void World::LateUpdate() { UpdateAll<&Component::_wantsLateUpdate>(&Component::OnLateUpdate, "being updated late"); }
void World::FixedUpdate() {
    UpdateAll<&Component::_wantsFixedUpdate>(&Component::OnFixedUpdate, "being updated in a fixed step");
}

template <bool Component::*Wants>
void World::UpdateAll(Callback callback, const char* moment) {
    const std::size_t count = _updated.size();
    for (std::size_t i = 0; i < count; ++i) {
        Component& component = *_updated[i];
        if (component.*Wants && component._isRunning && component._wasStarted) Call(component, callback, moment);
    }
}

void World::DestroyMarked() {
    for (std::size_t i = 0; i < _dyingComponents.size(); ++i)
        if (const auto component = _dyingComponents[i]) DestroyNow(*component);
    _dyingComponents.clear();
    for (std::size_t i = 0; i < _dyingObjects.size(); ++i)
        if (const auto object = _dyingObjects[i]) DestroyNow(*object);
    _dyingObjects.clear();
}

void World::FreeDead() {
    std::erase_if(_updated, [](Component* component) {
        const bool stays = component->_isRunning &&
                           (component->_wantsUpdate || component->_wantsLateUpdate || component->_wantsFixedUpdate);
        component->_isListed = stays;
        return !stays;
    });
    for (Component* component : std::exchange(_deadComponents, {})) delete component;
    for (SceneObject* object : std::exchange(_deadObjects, {})) delete object;
    _deadScenes.clear();
}

void World::Call(Component& component, Callback callback, const char* moment) {
    try {
        (component.*callback)();
    } catch (...) {
        ReportFailure(&component, moment);
    }
}
