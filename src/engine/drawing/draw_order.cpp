#include "engine/drawing/draw_order.h"

#include "engine/objects/world.h"

#include <algorithm>

const std::vector<SceneObject*>& DrawOrder::BackToFront() {
    std::vector<SceneObject*> objects;
    const auto collect = [&](auto& self, SceneObject& object) -> void {
        if (!object.IsActiveInHierarchy()) return;
        objects.push_back(&object);
        for (SceneObject* child : object.Children()) self(self, *child);
    };
    std::vector<Scene*> scenes = World::Get().Scenes();
    scenes.push_back(World::Get().FindScene("DontDestroyOnLoad"));
    for (Scene* scene : scenes)
        for (SceneObject* root : scene->Roots()) collect(collect, *root);
    std::stable_sort(objects.begin(), objects.end(),
                     [](SceneObject* a, SceneObject* b) { return a->Position().z > b->Position().z; });
    if (objects != _backToFront) {
        _backToFront = std::move(objects);
        ++_version;
    }
    return _backToFront;
}
