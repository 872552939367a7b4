/*
 * Keeps an object's links in the tree, its place and its components. Local position, angle and
 * scale are what is stored; the world matrix is derived from them when asked for and cached until
 * something above or here moves. Setters mark the tree below as stale through HasMoved, and
 * ToWorld brings the parents up to date first. Changes of activity or parent end in
 * World::Refresh.
 */
#include "engine/objects/scene_object.h"

#include "engine/objects/world.h"

#include <algorithm>

// Doesn't leave the parent's list, which would upset the loop over _children in the parent's own
// destructor.
SceneObject::~SceneObject() {
    for (Component* component : _components) delete component;
    for (SceneObject* child : _children) delete child;
}

std::string SceneObject::Path() const {
    if (_parent) return _parent->Path() + "/" + _name;
    return _scene ? _scene->Name() + ":" + _name : _name;
}

void SceneObject::SetActive(bool active) {
    if (_isActive == active) return;
    _isActive = active;
    World::Get().Refresh(*this);
}

void SceneObject::SetParent(SceneObject* parent, Keep keep) {
    // A parent from the object's own tree would close a loop that Path and ToWorld never get out
    // of.
    if (parent == _parent || (parent && parent->IsWithin(*this))) return;
    // Read before Detach, since all three depend on the old parent.
    const Vec3 position = Position(), scale = Scale();
    const float angle = Angle();

    Detach();
    _parent = parent;
    Siblings().push_back(this);
    if (parent && parent->_scene != _scene) World::Get().MoveToScene(*this, *parent->_scene);
    HasMoved();

    if (keep == Keep::WorldPlace) {
        const Vec3 outer = parent ? parent->Scale() : Vec3{1, 1, 1};
        // Under a parent scaled by 2, a world scale of 6 becomes 3. A parent scaled to 0 can't be
        // undone, so the value is kept instead of becoming infinite.
        const auto divide = [](float a, float b) { return b == 0 ? a : a / b; };
        SetLocalScale({divide(scale.x, outer.x), divide(scale.y, outer.y), divide(scale.z, outer.z)});
        SetAngle(angle);
        SetPosition(position);
    }
    World::Get().Refresh(*this);
}

SceneObject* SceneObject::FindChild(std::string_view path) const {
    const auto slash = path.find('/');
    const std::string_view name = path.substr(0, slash);
    for (SceneObject* child : _children) {
        if (child->_name != name) continue;
        if (slash == path.npos) return child;
        // If this child lacks the rest of the path, a later sibling of the same name is still
        // tried.
        if (SceneObject* found = child->FindChild(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

bool SceneObject::IsWithin(const SceneObject& ancestor) const {
    for (const SceneObject* object = this; object; object = object->_parent)
        if (object == &ancestor) return true;
    return false;
}

int SceneObject::SiblingIndex() const {
    return static_cast<int>(std::find(Siblings().begin(), Siblings().end(), this) - Siblings().begin());
}

void SceneObject::SetSiblingIndex(int index) {
    auto& siblings = Siblings();
    const auto from = siblings.begin() + SiblingIndex();
    const auto to = siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
    // Rotating shifts only those between: in A B C D, moving B to 3 gives A C D B, and moving D to
    // 1 gives A D B C.
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else
        std::rotate(to, from, from + 1);
    ++World::Get()._treeVersion;
}

void SceneObject::SetAsLastSibling() { SetSiblingIndex(static_cast<int>(Siblings().size()) - 1); }

std::vector<SceneObject*>& SceneObject::Siblings() const { return _parent ? _parent->_children : _scene->_roots; }

void SceneObject::Detach() {
    // Must come before _parent is cleared, as Siblings() chooses the list by it.
    std::erase(Siblings(), this);
    _parent = nullptr;
}

void SceneObject::SetLocalPosition(const Vec3& position) {
    if (_position == position) return;
    if (_position.z != position.z) ++World::Get()._treeVersion;
    _position = position;
    HasMoved();
}

void SceneObject::SetLocalAngle(float degrees) {
    // fmod keeps the sign, so -450 gives -90 and then 270.
    float angle = std::fmod(degrees, 360.0f);
    if (angle < 0) angle += 360;
    if (angle >= 360) angle = 0;  // a hair below zero rounds up to the full turn
    if (_angle == angle) return;
    _angle = angle;
    HasMoved();
}

void SceneObject::SetLocalScale(const Vec3& scale) {
    if (_scale == scale) return;
    _scale = scale;
    HasMoved();
}

void SceneObject::HasMoved() {
    // Holds because ToWorld refreshes the parent before the child, so no child is fresh under a
    // stale parent.
    if (_toWorldIsStale) return;  // then everything below is stale as well
    _toWorldIsStale = true;
    for (SceneObject* child : _children) child->HasMoved();
}

const Affine& SceneObject::ToWorld() const {
    if (_toWorldIsStale) {
        const Affine local = Affine::FromPlace(_position, _angle, _scale);
        _toWorld = _parent ? _parent->ToWorld() * local : local;
        _toWorldIsStale = false;
        ++_placeVersion;
    }
    return _toWorld;
}

unsigned SceneObject::PlaceVersion() const {
    // The version only moves on when the matrix is worked out, so a pending move has to be settled
    // first.
    ToWorld();
    return _placeVersion;
}

Vec3 SceneObject::Position() const {
    // Depth isn't taken from the matrix: a parent at z 10 with z scale 2 puts a local 3 at 16.
    const float z = _parent ? _parent->Position().z + _parent->Scale().z * _position.z : _position.z;
    return {ToWorld().origin, z};
}

float SceneObject::Angle() const {
    const float angle = _parent ? _parent->Angle() + _angle : _angle;
    // Both parts are below 360, so one turn off is enough: 350 + 20 gives 10.
    return angle >= 360 ? angle - 360 : angle;
}

Vec3 SceneObject::Scale() const {
    if (!_parent) return _scale;
    const Vec3 outer = _parent->Scale();
    return {outer.x * _scale.x, outer.y * _scale.y, outer.z * _scale.z};
}

void SceneObject::SetPosition(const Vec3& position) {
    if (!_parent) return SetLocalPosition(position);
    const float depth = _parent->Scale().z;
    // With a depth scale of 0 every local z lands on the parent's, so 0 does as well as any.
    const float z = depth == 0 ? 0 : (position.z - _parent->Position().z) / depth;
    SetLocalPosition({_parent->ToWorld().InversePoint(position), z});
}

void SceneObject::SetAngle(float degrees) { SetLocalAngle(_parent ? degrees - _parent->Angle() : degrees); }

Component& SceneObject::AddComponent(std::unique_ptr<Component> added) {
    // From here the object owns the component and deletes it in its destructor.
    Component& component = *added.release();
    component._object = this;
    _components.push_back(&component);
    World& world = World::Get();
    ++world._treeVersion;
    // _object is set and the component listed by now, so its callbacks can use both.
    if (_isActiveInHierarchy) {
        world.Create(component);
        world.Enable(component);
    }
    return component;
}
