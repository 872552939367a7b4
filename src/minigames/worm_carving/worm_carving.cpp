#include "minigames/worm_carving/worm_carving.h"

#include "engine/reflection/register.h"

#include <algorithm>

// No piece may be where only other types fit.
bool MgCrest::IsValid(const MgCrestStateController& state) const {
    if (state.State.size() != _pieces.size() || !IsArrangement(state.State)) return false;
    return std::ranges::all_of(InOrder(_pieces.size()),
                               [&](int piece) { return MayExchange(piece, state.State[piece]); });
}

REGISTER_COMPONENT(PuzzlePiece);
REGISTER_COMPONENT(MgCrest);
