#pragma once

class SceneObject;

// Every text below the object lies whole on the screen and on the picture behind it, and neither texts nor
// buttons lie over one another.
void ExpectReadable(const SceneObject& window);

// Nothing that is said or shown below the object is cut by the screen: texts, faces, the frames of a comic. Nor does a
// button or the bag of the interface lie over it, or a text without paper of its own on a picture's frame.
void ExpectWhole(const SceneObject& shown);
