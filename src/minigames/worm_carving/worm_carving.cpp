#include "minigames/worm_carving/worm_carving.h"

#include "engine/reflection/register.h"
#include "engine/ui/raw_image.h"

#include <algorithm>

void MgCrest::Init() {
    Swapping::Init();
    _enters = TellNumbers(_pieces, &PointerEventsHandler::OnMouseEnter, [this](int) { PlayIfSet(_pointerEnterAudio); });
}

// No piece may be where only other types fit.
bool MgCrest::IsValid(const MgCrestStateController& state) const {
    if (state.State.size() != _pieces.size() || !IsArrangement(state.State)) return false;
    return std::ranges::all_of(InOrder(_pieces.size()),
                               [&](int piece) { return MayExchange(piece, state.State[piece]); });
}

void MgCrest::ShowState(const MgCrestStateController& state) {
    _isGoingHome = false;
    Swapping::ShowState(state);
    ShowPartners(-1, 0);
}

std::optional<Routine> MgCrest::JourneyTo(const MgCrestStateController& state) {
    _isGoingHome = true;
    return Swapping::JourneyTo(state);
}

// It is written down before they set out.
Routine MgCrest::Skip(bool /*isChained*/) {
    const MgCrestStateController solved = GetSolvedState();
    Routine way = std::move(*JourneyTo(solved));
    _state = solved;
    RaiseStateUpdateEvent();
    co_await std::move(way);
    UpdateState(_state);
    CompleteIfWon();
}

Routine MgCrest::ShowPicked(int piece, bool isPicked) {
    if (isPicked || Picked() == -1) ShowPartners(isPicked ? piece : -1, 0.2f);
    return Swapping::ShowPicked(piece, isPicked);
}

Routine MgCrest::Exchange(int first, int second) {
    ShowPartners(-1, 0.2f);
    return Swapping::Exchange(first, second);
}

void MgCrest::ShowPartners(int picked, float seconds) {
    if (!_darkensOthers) return;
    for (int i = 0; i < static_cast<int>(_pieces.size()); ++i) {
        const float light = picked == -1 || MayExchange(picked, i) ? 1 : 0.55f;
        Tween::Tint(Ref<RawImage>(_pieces[i]->Object().Get<RawImage>()), {light, light, light, 1}, seconds);
    }
}

REGISTER_COMPONENT(PuzzlePiece);
REGISTER_COMPONENT(MgCrest);
