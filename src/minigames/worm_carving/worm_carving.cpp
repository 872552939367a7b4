#include "minigames/worm_carving/worm_carving.h"

#include "engine/reflection/register.h"
#include "engine/ui/raw_image.h"

#include <algorithm>

void PuzzlePiece::OnPointerEnter(const PointerEvent& event) {
    PointerEventsHandler::OnPointerEnter(event);
    PlayIfSet(_pointerEnterAudio);
}

// ---- the state

void MgCrestBoard::Init() {
    _game = Object().GetInParents<MgCrest>(Search::WithInactive);
    _pieces.resize(_game->DefaultState().size());
    for (PuzzlePiece* piece : _game->Object().GetAllInChildren<PuzzlePiece>(Search::WithInactive)) {
        if (piece->MiniGameManager() && _game != piece->MiniGameManager()) continue;
        const int id = piece->Id() == -1 ? static_cast<int>(_places.size()) : piece->Id();
        _pieces[id] = piece;
        _places.emplace_back(piece->Object());
    }
    Swapping::Init();
    ShineByFirstChild(_pieces);
}

MgCrestStateController MgCrestBoard::GetDefaultState() { return {.State = _game->DefaultState()}; }

// No piece may be where only other types fit.
bool MgCrestBoard::IsValid(const MgCrestStateController& state) const {
    if (state.State.size() != _pieces.size() || !IsArrangement(state.State)) return false;
    return std::ranges::all_of(InOrder(_pieces.size()),
                               [&](int piece) { return MayExchange(piece, state.State[piece]); });
}

void MgCrestBoard::ShowState(const MgCrestStateController& state) {
    _isGoingHome = false;
    Swapping::ShowState(state);
    ShowPartners(-1, 0);
}

// ---- journeys

// Heavy things don't hurry.
Routine MgCrestBoard::Travel(const std::vector<Move>& moves) {
    Tween last;
    for (const Move& move : moves) {
        SceneObject& piece = _pieces[move.piece]->Object();
        piece.SetAsLastSibling();
        last = Tween::MoveLocal(piece, Spot(move.place, piece).position, TravelTime())
                   .Ease(Ease::Linear)
                   .TiedTo(piece)
                   .OnComplete([onTop = std::make_shared<OnTop>(piece)] {});
    }
    co_await last;
}

std::optional<Routine> MgCrestBoard::JourneyTo(const MgCrestStateController& state) {
    _isGoingHome = true;
    return Swapping::JourneyTo(state);
}

// It is written down before they set out.
Routine MgCrestBoard::Skip(bool /*isChained*/) {
    const MgCrestStateController solved = GetSolvedState();
    Routine way = std::move(*JourneyTo(solved));
    _state = solved;
    RaiseStateUpdateEvent();
    co_await std::move(way);
    UpdateState(_state);
    CompleteIfWon();
}

// ---- play

const Asset<AudioClip>& MgCrestBoard::SwapSound() const { return _game->SwapObjectsAudio(); }

Routine MgCrestBoard::ShowPicked(int piece, bool isPicked) {
    if (isPicked || Picked() == -1) ShowPartners(isPicked ? piece : -1, 0.2f);
    return Swapping::ShowPicked(piece, isPicked);
}

Routine MgCrestBoard::Exchange(int first, int second) {
    ShowPartners(-1, 0.2f);
    return Swapping::Exchange(first, second);
}

void MgCrestBoard::ShowPartners(int picked, float seconds) {
    if (!_darkensOthers) return;
    for (int i = 0; i < static_cast<int>(_pieces.size()); ++i) {
        const float light = picked == -1 || MayExchange(picked, i) ? 1 : 0.55f;
        Tween::Tint(Ref<RawImage>(_pieces[i]->Object().Get<RawImage>()), {light, light, light, 1}, seconds);
    }
}

REGISTER_COMPONENT(PuzzlePiece);
REGISTER_COMPONENT(MgCrestBoard);
REGISTER_COMPONENT(MgCrest);
