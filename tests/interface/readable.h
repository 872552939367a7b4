#pragma once

class SceneObject;

// Every text below the object lies whole on the screen and on the picture behind it, and neither texts nor
// buttons lie over one another.
void ExpectReadable(const SceneObject& window);
