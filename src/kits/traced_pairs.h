#pragma once

#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"
#include "kits/places.h"
#include "kits/small_steps.h"

#include <algorithm>
#include <deque>

// Where two things are joined by pressing one and then the other, whoever leads the pointer from one to the next, and
// on, has pressed them, too. Ask it each frame. What is only brushed, further than `reach` from its middle, isn't
// meant.
class TracedPairs {
public:
    template <class Stage, class Piece, class Press>
    void Follow(Stage& stage, const std::vector<Ref<Piece>>& pieces, float reach, Press press) {
        const Input& input = Input::Get();
        if (const auto place = UnansweredPresses::Get().PressedNow()) {
            _on = PieceAt(*place, pieces);
            _hasLeft = false;
        } else if (_on != -1 && (input.IsHeld() || (input.WasReleased() && input.Position() != _last))) {
            const float scale = BoardScaleOf(ObjectOf(*pieces[_on])), step = scale / 2;
            InSmallSteps(_last * (1 / step), input.Position() * (1 / step), [&](Vec2 steps) {
                const Vec2 passed = steps * step;
                const int piece = PieceAt(passed, pieces);
                Lead(piece,
                     piece != -1 && (Vec2(ObjectOf(*pieces[piece]).Position()) - passed).Length() < reach * scale);
            });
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
    void Lead(int piece, bool isMeant) {
        if (!_hasLeft && piece == _on) return;
        if (!std::exchange(_hasLeft, true)) _presses.emplace_back(_on, true);
        Pointer::Get().CancelDrag();               // nothing is clicked at its end
        UnansweredPresses::Get().ForgetPresent();  // nor drawn once more if it came too early
        if (!isMeant) return;
        _presses.emplace_back(piece, false);
        _on = piece;
        _hasLeft = false;
    }

    int _on = -1;  // the last one that was reached
    bool _hasLeft = false;
    Vec2 _last;
    std::deque<std::pair<int, bool>> _presses;  // and whether it is the first of two
};
