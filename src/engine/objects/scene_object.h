#pragma once

#include "engine/base/geometry.h"
#include "engine/objects/component.h"

#include <concepts>
#include <memory>
#include <string>
#include <vector>

class Scene;

enum class Keep { WorldPlace, LocalPlace };      // what stays the same when an object gets a new parent
enum class Search { ActiveOnly, WithInactive };  // the object searched from always counts

// A thing in a scene: a name, a place in the tree and on the screen, and the components that make it
// do something. Created by World::Create, the scene reader or Instantiate.
class SceneObject final : public Mortal {
public:
    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    const std::string& Tag() const { return _tag; }
    void SetTag(std::string tag) { _tag = std::move(tag); }
    std::string Path() const;  // "scene:root/child/this", for messages
    Scene& GetScene() const { return *_scene; }

    // Activity. Switching runs the callbacks of the whole tree below before it returns.
    bool IsActive() const { return _isActive; }
    bool IsActiveInHierarchy() const { return _isActiveInHierarchy; }
    void SetActive(bool active);
    unsigned TimesSwitchedOff() const { return _timesSwitchedOff; }  // in the hierarchy, for whatever reason

    // The tree. The order of children is their drawing order; copy the list to change it while reading.
    SceneObject* Parent() const { return _parent; }
    void SetParent(SceneObject* parent, Keep keep = Keep::WorldPlace);  // nullptr: a root of its scene
    const std::vector<SceneObject*>& Children() const { return _children; }
    SceneObject* FindChild(std::string_view path) const;  // "name" or "name/name", inactive ones too
    bool IsWithin(const SceneObject& ancestor) const;     // true for itself
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling();

    // Place relative to the parent. Angles are degrees against the clock, read back in [0, 360).
    const Vec3& LocalPosition() const { return _position; }
    float LocalAngle() const { return _angle; }
    const Vec3& LocalScale() const { return _scale; }
    void SetLocalPosition(const Vec3& position);
    void SetLocalAngle(float degrees);
    void SetLocalScale(const Vec3& scale);

    // Place in the world.
    Vec3 Position() const;
    float Angle() const;
    Vec3 Scale() const;
    void SetPosition(const Vec3& position);
    void SetAngle(float degrees);
    const Affine& ToWorld() const;
    unsigned PlaceVersion() const;  // changes whenever ToWorld does

    // Components, in the order in which they were added; T may be a class, a base or an interface.
    template <std::derived_from<Component> T>
    T& AddComponent();
    Component& AddComponent(std::unique_ptr<Component> component);
    const std::vector<Component*>& Components() const { return _components; }
    template <class T>
    T* Get() const;
    template <class T>
    T& Need() const;  // likewise; throws where there is none
    template <class T>
    std::vector<T*> GetAll() const;
    template <class T>
    T* GetInParents(Search search = Search::ActiveOnly) const;  // this object first
    template <class T>
    T* GetInChildren(Search search = Search::ActiveOnly) const;  // this object first, depth first
    template <class T>
    std::vector<T*> GetAllInChildren(Search search = Search::ActiveOnly) const;

private:
    friend class World;
    friend class Scene;
    explicit SceneObject(std::string name) : _name(std::move(name)) {}
    ~SceneObject() override;

    std::vector<SceneObject*>& Siblings() const;
    void Detach();
    void HasMoved();
    template <class T>
    void Collect(std::vector<T*>& found, Search search) const;

    std::string _name, _tag = "Untagged";
    Scene* _scene = nullptr;
    SceneObject* _parent = nullptr;
    std::vector<SceneObject*> _children;
    std::vector<Component*> _components;

    unsigned _timesSwitchedOff = 0;
    bool _isActive = true, _isActiveInHierarchy = false;
    bool _isDying = false;  // will go at the end of the frame
    bool _isGoing = false;  // is being destroyed right now

    Vec3 _position, _scale{1, 1, 1};
    float _angle = 0;
    mutable Affine _toWorld;
    mutable bool _toWorldIsStale = true;
    mutable unsigned _placeVersion = 0;
};

template <std::derived_from<Component> T>
T& SceneObject::AddComponent() {
    return static_cast<T&>(AddComponent(std::make_unique<T>()));
}

template <class T>
T* SceneObject::Get() const {
    for (Component* component : _components)
        if (T* match = dynamic_cast<T*>(component)) return match;
    return nullptr;
}

template <class T>
T& SceneObject::Need() const {
    T* component = Get<T>();
    if (!component) [[unlikely]]
        ThrowLacking(*this, __PRETTY_FUNCTION__);
    return *component;
}

template <class T>
std::vector<T*> SceneObject::GetAll() const {
    std::vector<T*> found;
    for (Component* component : _components)
        if (T* match = dynamic_cast<T*>(component)) found.push_back(match);
    return found;
}

template <class T>
T* SceneObject::GetInParents(Search search) const {
    for (const SceneObject* object = this; object; object = object->_parent)
        if (object == this || search == Search::WithInactive || object->_isActiveInHierarchy)
            if (T* match = object->Get<T>()) return match;
    return nullptr;
}

template <class T>
T* SceneObject::GetInChildren(Search search) const {
    if (T* match = Get<T>()) return match;
    for (const SceneObject* child : _children)
        if (search == Search::WithInactive || child->_isActive)
            if (T* match = child->GetInChildren<T>(search)) return match;
    return nullptr;
}

template <class T>
std::vector<T*> SceneObject::GetAllInChildren(Search search) const {
    std::vector<T*> found;
    Collect(found, search);
    return found;
}

template <class T>
void SceneObject::Collect(std::vector<T*>& found, Search search) const {
    for (Component* component : _components)
        if (T* match = dynamic_cast<T*>(component)) found.push_back(match);
    for (const SceneObject* child : _children)
        if (search == Search::WithInactive || child->_isActive) child->Collect(found, search);
}
