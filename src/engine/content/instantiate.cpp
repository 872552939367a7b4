#include "engine/content/instantiate.h"

#include "engine/base/report.h"
#include "engine/reflection/named_types.h"

#include <unordered_map>

namespace {

class Copying final : public Twins {
public:
    explicit Copying(Copied what) : _what(what) {}

    // First all objects and components, asleep, then their fields: these may point anywhere in the tree.
    SceneObject& Copy(const SceneObject& original) {
        SceneObject& copy = CopyTree(original, World::Get().Create(original.Name(), World::Get().Workshop()));
        for (const auto& [from, to] : _components)
            NamedTypes::Components()
                .Find(typeid(*from))
                ->info()
                .Copy(dynamic_cast<void*>(to), dynamic_cast<const void*>(from), *this);
        return copy;
    }

    Mortal* TwinOf(Mortal* original) const override {
        const auto twin = _twins.find(original);
        return twin == _twins.end() ? original : twin->second;
    }

private:
    SceneObject& CopyTree(const SceneObject& original, SceneObject& copy) {
        _twins[&original] = &copy;
        copy.SetTag(original.Tag());
        copy.SetActive(original.IsActive());
        copy.SetLocalPosition(original.LocalPosition());
        copy.SetLocalAngle(original.LocalAngle());
        copy.SetLocalScale(original.LocalScale());
        for (const Component* component : original.Components())
            if (_what == Copied::Everything || component->BelongsToLooks()) CopyComponent(*component, copy);
        for (const SceneObject* child : original.Children())
            CopyTree(*child, World::Get().Create(child->Name(), &copy));
        return copy;
    }

    void CopyComponent(const Component& original, SceneObject& owner) {
        const NamedType* type = NamedTypes::Components().Find(typeid(original));
        if (!type)
            return Report::Error(original.Object().Path() + ": " + ReadableName(typeid(original)) +
                                 " can't be copied, as it isn't registered");
        Component& copy = owner.AddComponent(std::unique_ptr<Component>(static_cast<Component*>(type->create())));
        copy.SetEnabled(original.IsEnabled());
        _twins[&original] = &copy;
        _components.emplace_back(&original, &copy);
    }

    Copied _what;
    std::unordered_map<const Mortal*, Mortal*> _twins;
    std::vector<std::pair<const Component*, Component*>> _components;
};

// Takes a finished copy out of the workshop. It wakes only once it is in place.
template <class Settle>
SceneObject& TakeOut(SceneObject& copy, Settle settle) {
    const bool isActive = copy.IsActive();
    copy.SetActive(false);
    settle();
    copy.SetActive(isActive);
    return copy;
}

void PutBelow(SceneObject& copy, SceneObject* parent) {
    if (parent)
        copy.SetParent(parent, Keep::LocalPlace);
    else
        World::Get().MoveToScene(copy, World::Get().ActiveScene());
}

}  // namespace

SceneObject& Instantiate(const SceneObject& original, SceneObject* parent, Copied what) {
    SceneObject& copy = Copying(what).Copy(original);
    return TakeOut(copy, [&] { PutBelow(copy, parent); });
}

SceneObject& Instantiate(const SceneObject& original, Scene& scene) {
    SceneObject& copy = Copying(Copied::Everything).Copy(original);
    return TakeOut(copy, [&] { World::Get().MoveToScene(copy, scene); });
}

SceneObject& Instantiate(const SceneObject& original, SceneObject* parent, const Vec3& worldPosition,
                         float worldAngle) {
    SceneObject& copy = Copying(Copied::Everything).Copy(original);
    return TakeOut(copy, [&] {
        PutBelow(copy, parent);
        copy.SetAngle(worldAngle);
        copy.SetPosition(worldPosition);
    });
}

Component& InstantiateComponent(const Component& original, SceneObject* parent) {
    Copying copying(Copied::Everything);
    SceneObject& copy = copying.Copy(original.Object());
    auto& component = dynamic_cast<Component&>(*copying.TwinOf(const_cast<Component*>(&original)));
    TakeOut(copy, [&] { PutBelow(copy, parent); });
    return component;
}
