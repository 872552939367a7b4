#include "core/kept_objects.h"

#include <utility>

void DontDestroyOnLoadObjectsHandler::Add(SceneObject& object) {
    std::erase(s_objects, nullptr);
    s_objects.push_back(object);
    World::Get().KeepAlive(object);
}

void DontDestroyOnLoadObjectsHandler::DestroyAll() {
    for (const Ref<SceneObject>& object : std::exchange(s_objects, {}))
        if (object) World::Get().DestroyNow(*object);
}
