#pragma once

#include "engine/base/service.h"
#include "engine/objects/scene_object.h"

#include <memory>
#include <string>
#include <vector>

// A loaded scene: the roots of its object trees. Its objects sleep until the scene is woken.
class Scene {
public:
    const std::string& Name() const { return _name; }
    const std::vector<SceneObject*>& Roots() const { return _roots; }
    bool IsAwake() const { return _isAwake; }

private:
    friend class World;
    friend class SceneObject;
    explicit Scene(std::string name) : _name(std::move(name)) {}

    std::string _name;
    std::vector<SceneObject*> _roots;
    bool _isAwake = false;
};

// Owns all objects and leads them through their lives. The callbacks of a tree run in two passes, all
// `created`, then all `enabled`, parents first; `disabled` and `destroyed` run children first.
class World : public Service<World> {
public:
    World();
    ~World();

    // Scenes.
    Scene& AddScene(std::string name);
    void Wake(Scene& scene);
    void Unload(Scene& scene);  // destroys its objects at once
    Scene* FindScene(std::string_view name) const;
    std::vector<Scene*> Scenes() const;                   // without the one of kept objects
    Scene& ActiveScene() const { return *_activeScene; }  // where new objects without a parent go
    void SetActiveScene(Scene& scene) { _activeScene = &scene; }
    void KeepAlive(SceneObject& object);  // its root outlives every scene change
    void MoveToScene(SceneObject& object, Scene& scene);
    Scene& Workshop() { return *_workshop; }  // always asleep: trees are built here, and patterns for copies kept
    bool IsKept(const SceneObject& object) const { return &object.GetScene() == _scenes.front().get(); }

    // Objects.
    SceneObject& Create(std::string name, SceneObject* parent = nullptr);
    SceneObject& Create(std::string name, Scene& scene);
    void Destroy(SceneObject& object);  // takes effect before this frame is drawn
    void Destroy(Component& component);
    void DestroyNow(SceneObject& object);  // the memory stays until the frame's end, too
    void DestroyNow(Component& component);

    // Look-ups over all woken scenes, in tree order.
    SceneObject* Find(std::string_view name, Search search = Search::ActiveOnly) const;
    template <class T>
    std::vector<T*> FindAll(Search search = Search::ActiveOnly) const;
    template <class Visit>
    void ForEachRoot(Visit visit) const;  // in woken scenes, active or not

    unsigned TreeVersion() const { return _treeVersion; }  // changes with every object, order, depth or activity

    // The phases of a frame.
    void StartNew();
    void Update();
    void LateUpdate();
    void FixedUpdate();
    void DestroyMarked();
    void FreeDead();

private:
    friend class SceneObject;
    friend class Component;
    using Callback = void (Component::*)();

    void Refresh(SceneObject& object);
    void WakeTrees(const std::vector<SceneObject*>& roots);
    void Create(Component& component);
    void Enable(Component& component);
    void Disable(Component& component);
    void PutToSleep(SceneObject& object);
    void Call(Component& component, Callback callback, const char* moment);
    template <bool Component::*Wants>
    void UpdateAll(Callback callback, const char* moment);
    std::vector<SceneObject*> AllRoots(Search search) const;
    template <class Matches>
    std::vector<SceneObject*> FindObjects(Search search, Matches matches) const;

    std::vector<std::unique_ptr<Scene>> _scenes;  // the first one holds the kept objects
    std::unique_ptr<Scene> _workshop{new Scene("workshop")};
    Scene* _activeScene;
    unsigned _treeVersion = 0;

    std::vector<Ref<Component>> _toStart;
    std::vector<Component*> _updated;
    std::vector<Ref<SceneObject>> _dyingObjects;
    std::vector<Ref<Component>> _dyingComponents;
    std::vector<SceneObject*> _deadObjects;
    std::vector<Component*> _deadComponents;
    std::vector<std::unique_ptr<Scene>> _deadScenes;
};

template <class T>
std::vector<T*> World::FindAll(Search search) const {
    std::vector<T*> found;
    for (const SceneObject* root : AllRoots(search)) root->Collect(found, search);
    return found;
}

template <class Visit>
void World::ForEachRoot(Visit visit) const {
    for (const auto& scene : _scenes)
        if (scene->IsAwake())
            for (SceneObject* root : scene->Roots()) visit(*root);
}
