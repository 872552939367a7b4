#pragma once

#include "engine/base/list.h"
#include "engine/objects/scene_object.h"
#include "hidden_objects/framework/ho_task.h"

// Marks what opens a close-up or a note, so that hints and locked tasks know what lies in there. Added while
// the scene starts; the markers form a tree as the places do.
class HOZoneComponent final : public Component {
public:
    void Init();  // once all markers are there

    SceneObject* BigZone() const { return _bigZone.Get(); }  // what opens
    HOZoneComponent* ParentHOZoneComponents() const { return _parent.Get(); }
    const List<Ref<HOZoneComponent>>& ChildHOZoneComponents() const { return _children; }

    bool IsGameObjectsInThisZone(const SceneObjects& gameObjects) const;
    bool IsGameObjectsInThisZoneAndChildZones(const SceneObjects& gameObjects) const;

private:
    Ref<SceneObject> _bigZone;
    Ref<HOZoneComponent> _parent;
    List<Ref<HOZoneComponent>> _children;
};
