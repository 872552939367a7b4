#pragma once

#include "engine/base/geometry.h"

#include <string>

// Things as an author writes them, for scenes that stand only in a test. What follows a place are further components,
// one after another with commas between them, and children, likewise.

std::string Thing(const std::string& name, Vec2 at, const std::string& components, const std::string& children = "");

// Of 60 by 60. It can be pressed if it has further components, for then something may listen there.
std::string Picture(const std::string& name, Vec2 at, const std::string& components = "",
                    const std::string& children = "");

// Outside the interface, where its collider is touched.
std::string Cutout(const std::string& name, Vec2 at, const std::string& components);

// The same thing with other fields, as its size, or switched off.
std::string With(const std::string& fields, const std::string& thing);
std::string Off(const std::string& thing);

inline const std::string Listens = R"({ "type": "PointerEventsHandler" })";
inline const std::string Area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true })";
