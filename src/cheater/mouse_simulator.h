#pragma once

// Moves the real mouse, for a system that lets programs do so. There is none such among those on which the game runs.
class MouseSimulator {
public:
    struct MousePoint {
        int X = 0, Y = 0;
    };
    enum class MouseEventFlags { LeftDown = 2, LeftUp = 4 };

    static void SetCursorPosition(int /*x*/, int /*y*/) {}
    static MousePoint GetCursorPosition() { return {}; }
    static void MouseEvent(MouseEventFlags) {}
};
