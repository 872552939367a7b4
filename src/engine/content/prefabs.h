#pragma once

#include "engine/base/service.h"
#include "engine/objects/scene_object.h"

#include <map>
#include <string>

// The trees in content/prefabs/. Each is built once, asleep, as a pattern for Instantiate.
class Prefabs : public Service<Prefabs> {
public:
    SceneObject* Find(const std::string& key);  // "slots/slot"; none, which has been reported
    SceneObject* Find(const std::string& key, std::string& problem);

    // Has a large one ready before it is asked for, without a long frame.
    Routine Prepare(std::string key);

private:
    std::map<std::string, Ref<SceneObject>> _patterns;
};
