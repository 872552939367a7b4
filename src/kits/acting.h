#pragma once

#include <string>

class SceneObject;

// Plays an animation of a figure, whether that is a skeleton or moved by clips. Both know them by name.
//
// A skeleton goes on with `then` afterwards, over and over; clips go on as their animator says. Tells how long it
// takes: 0, with a warning, if there is no such animation.
float Act(const SceneObject& figure, const std::string& animation, const std::string& then = "");
float ActOn(const SceneObject& figure, const std::string& animation);  // over and over
