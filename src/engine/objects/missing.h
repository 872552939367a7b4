#pragma once

#include <cstddef>

class Mortal;
class SceneObject;

// What a scene leaves out ends only the call that needs it: using a Ref or an Asset that isn't set throws, and so does
// asking a List for more than it has. The message names the component and its field, and play goes on. So what a class
// can't do without needs no guard; what is optional is asked for: if (_sound) …

// `place` is where the reference or the list lies.
[[noreturn]] void ThrowUnset(const void* place, const char* function, bool wasSet = false);
[[noreturn]] void ThrowBeyondList(const void* place, std::size_t count, std::size_t index);
[[noreturn]] void ThrowLacking(const SceneObject& object, const char* function);  // a component

// In a catch (...) round each call into somebody else's code: tells what was thrown. "... failed while MOMENT: ...".
void ReportFailure(const Mortal* who, const char* moment) noexcept;
