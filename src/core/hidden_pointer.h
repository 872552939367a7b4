#pragma once

// Whoever carries something keeps one, and the mouse pointer isn't seen meanwhile: in the routine that carries it, or
// in a std::optional of the tool that follows the pointer. So it comes back however that ends. Over the interface, and
// while time stands still, it is seen all the same (CursorManager).
class HiddenPointer {
public:
    HiddenPointer() { ++s_count; }
    ~HiddenPointer() { --s_count; }
    HiddenPointer(const HiddenPointer&) = delete;
    HiddenPointer& operator=(const HiddenPointer&) = delete;

    static bool IsWanted() { return s_count > 0; }

private:
    static inline int s_count = 0;
};
