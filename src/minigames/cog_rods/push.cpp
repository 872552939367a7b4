#include "minigames/cog_rods/push.h"

#include "kits/places.h"

namespace MG::Enigmadeciphering {

namespace {

class Pushing {
public:
    Pushing(const CogGrid& grid, const std::vector<int>& cogs, const Rod& rod)
        : _grid(grid),
          _isUpright(rod.type == MovementType::TopToBottom || rod.type == MovementType::BottomToTop),
          _push{cogs, {}, rod.length} {
        const bool isForward = rod.type == MovementType::TopToBottom || rod.type == MovementType::LeftToRight;
        _step = (_isUpright ? grid.columns : 1) * (isForward ? 1 : -1);
    }

    // From the far end of the line back to the rod: each cog has to leave it. Who can't costs the rod some way.
    Push Run(const Rod& rod) {
        for (int way = 1; way <= rod.length && _push.length > 0; ++way)
            if (const int cog = IndexOf(_push.cogs, rod.firstCell + (rod.length - way) * _step); cog != -1)
                PushOut(cog, way);
        return _push;
    }

private:
    void PushOut(int cog, int way) {
        for (; !Move(cog, way); --way) {
            const bool isLast = _push.length == 1 || way == 1;
            --_push.length;
            if (isLast) return;
        }
    }

    bool Move(int cog, int way) {
        const int from = _push.cogs[cog], to = from + way * _step;
        if (to < 0 || to >= _grid.rows * _grid.columns) return false;
        if (!_isUpright && to / _grid.columns != from / _grid.columns) return false;
        const int next = IndexOf(_push.cogs, to);
        if (next != -1 && !Move(next, 1)) return false;
        _push.cogs[cog] = to;
        if (IndexOf(_push.moved, cog) == -1) _push.moved.push_back(cog);
        return true;
    }

    CogGrid _grid;
    bool _isUpright;
    int _step;
    Push _push;
};

}  // namespace

Push PushInto(const CogGrid& grid, const std::vector<int>& cogs, const Rod& rod) {
    return Pushing(grid, cogs, rod).Run(rod);
}

}  // namespace MG::Enigmadeciphering
