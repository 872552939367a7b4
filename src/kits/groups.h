#pragma once

#include "engine/objects/scene_object.h"

// What is shown by and by may wait in a group on the board that is switched off as a whole.
inline void ShowGroupsOf(const SceneObject& object, const SceneObject& board) {
    if (&object == &board || !object.IsWithin(board)) return;
    for (SceneObject* group = object.Parent(); group != &board; group = group->Parent()) group->SetActive(true);
}
