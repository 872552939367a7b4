#pragma once

#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"
#include "kits/places.h"
#include "kits/small_steps.h"

#include <algorithm>

// Things that are pressed one after another, or joined in one go: the pointer is pressed on one of them and led on to
// the next. Ask it each frame.
class Trace {
public:
    // Calls back with the number of each piece that is reached. A led pointer reaches it within `reach` of its middle,
    // as far as that is on the board.
    // A press may also meet the cell that a piece lies on, if these are given.
    template <class Piece, class Call>
    void Follow(const std::vector<Ref<Piece>>& pieces, float reach, Call call,
                const std::vector<Ref<SceneObject>>& cells = {}) {
        const Input& input = Input::Get();
        const Vec2 pointer = input.Position();
        if (const auto press = UnansweredPresses::Get().PressedNow()) {
            const SceneObject* pressed = Pointer::Get().HitAt(*press);
            _on = -1;
            for (int i = 0; pressed && i < static_cast<int>(pieces.size()); ++i)
                if (pressed->IsWithin(ObjectOf(*pieces[i])) ||
                    (!cells.empty() && cells[i] && pressed->IsWithin(*cells[i])))
                    _on = i;
            _isLed = _on != -1;
            if (_isLed) call(_on);
        } else if (_isLed) {
            InSmallSteps(_last, pointer, [&](Vec2 place) {
                if (!_isLed) return;
                const SceneObject& last = ObjectOf(*pieces[_on]);
                const Vec2 here = last.Position();
                const float near = reach * BoardScaleOf(last);
                for (int i = 0; i < static_cast<int>(pieces.size()); ++i) {
                    const Vec2 there = ObjectOf(*pieces[i]).Position();  // at least half of the way has to be led
                    if (i != _on && (there - place).Length() < std::min(near, (there - here).Length() / 2))
                        return call(_on = i);
                }
            });
        }
        _isLed &= input.IsHeld();
        _last = pointer;
    }
    void LetGo() { _isLed = false; }  // until the next press

private:
    bool _isLed = false;
    int _on = -1;  // the last one that was reached
    Vec2 _last;
};
