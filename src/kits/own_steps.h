#pragma once

#include "scenes/actions/action_list.h"

#include <typeinfo>

// What a thing brings about when its turn has come. The event of its press may stand beside it and is such a list, too,
// but only passes the press on.
inline ActionList* OwnSteps(const SceneObject& thing) {
    for (ActionList* list : thing.GetAll<ActionList>())
        if (typeid(*list) == typeid(ActionList)) return list;
    return thing.Get<ActionList>();
}
