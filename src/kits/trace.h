#pragma once

#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "kits/places.h"
#include "kits/small_steps.h"

#include <algorithm>
#include <deque>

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
        if (input.WasPressed()) {
            const SceneObject* pressed = Pointer::Get().HitAt(pointer);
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

// Where two things are joined by pressing one and then the other, whoever leads the pointer from one to the next, and
// on, has pressed them, too. Ask it each frame.
class TracedPairs {
public:
    template <class Stage, class Piece, class Press>
    void Follow(Stage& stage, const std::vector<Ref<Piece>>& pieces, Press press) {
        const Input& input = Input::Get();
        if (input.WasPressed()) {
            _on = PieceAt(input.Position(), pieces);
            _hasLeft = false;
        } else if (_on != -1 && input.IsHeld()) {
            InSmallSteps(_last, input.Position(), [&](Vec2 place) { Lead(PieceAt(place, pieces)); });
        }
        _last = input.Position();
        if (_presses.empty() || !stage.IsActiveStage()) return;
        const auto [piece, isFirst] = _presses.front();
        if (isFirst && stage.HasPicked()) return stage.DropSelection();  // by a press before
        _presses.pop_front();
        if (isFirst || stage.HasPicked()) press(piece);
    }

private:
    template <class Piece>
    static int PieceAt(Vec2 place, const std::vector<Ref<Piece>>& pieces) {
        const SceneObject* hit = Pointer::Get().HitAt(place);
        const auto found = std::ranges::find_if(
            pieces, [hit](const Ref<Piece>& piece) { return hit && hit->IsWithin(ObjectOf(*piece)); });
        return found == pieces.end() ? -1 : static_cast<int>(found - pieces.begin());
    }
    void Lead(int piece) {
        if (!_hasLeft && piece == _on) return;
        if (!std::exchange(_hasLeft, true)) _presses.emplace_back(_on, true);
        Pointer::Get().CancelDrag();  // nothing is clicked at its end
        if (piece == -1) return;
        _presses.emplace_back(piece, false);
        _on = piece;
        _hasLeft = false;
    }

    int _on = -1;  // the last one that was reached
    bool _hasLeft = false;
    Vec2 _last;
    std::deque<std::pair<int, bool>> _presses;  // and whether it is the first of two
};
