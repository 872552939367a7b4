#include "minigames/passed_on/passed_on.h"

#include "engine/reflection/register.h"
#include "kits/pictures.h"

#include <algorithm>

void ClubWirePiece::SetSpark(Side side) const {
    const auto& spark = side == Side::Left ? _leftSparkEffect : _rightSparkEffect;
    if (!spark) return;
    spark->SetActive(false);
    ShowIfSet(spark, {}, true);
}

void ClubWirePiece::HideSparks() const {
    for (const auto& spark : {_leftSparkEffect, _rightSparkEffect}) ShowIfSet(spark, {}, false);
}

void ClubWirePiece::Shake() {
    StopShaking();
    _shaking = Tween::PunchScale(Object(), {0.2f, 0.2f, 0}, 0.2f, {.vibrato = 2});
}

// ---- the state

void MgClubSecretsBoard::Init() {
    _game = Object().GetInParents<MgClubSecretsManager>(Search::WithInactive);
    for (int i = 0; i < static_cast<int>(_game->Points().size()); ++i)
        _start[i] = IndexOf(Pieces(), Point(i).Initial());
    Swapping::Init();
}

const List<Ref<ClubWirePiece>>& MgClubSecretsBoard::Pieces() const { return _game->Pieces(); }

const ClubDropPoint& MgClubSecretsBoard::Point(int place) const { return *_game->Points()[place]; }

bool MgClubSecretsBoard::IsValid(const State& state) const {
    std::vector<int> points, pieces;
    for (const auto& [point, piece] : state.setPieces) {
        points.push_back(point);
        pieces.push_back(piece);
    }
    return pieces.empty() || (pieces.size() == Pieces().size() && IsArrangement(points) && IsArrangement(pieces));
}

MgClubSecretsController MgClubSecretsBoard::GetSolvedState() const {
    State state;
    for (int i = 0; i < static_cast<int>(_game->Points().size()); ++i)
        state.setPieces[i] = IndexOf(Pieces(), Point(i).Correct());
    return state;
}

int MgClubSecretsBoard::PlaceIn(const State& state, int piece) const {
    const auto& pieces = state.setPieces.empty() ? _start : state.setPieces;
    return std::ranges::find(pieces, piece, &std::pair<const int, int>::second)->first;
}

void MgClubSecretsBoard::Put(int piece, int place) {
    if (_state.setPieces.empty()) _state.setPieces = _start;
    _state.setPieces[place] = piece;
}

void MgClubSecretsBoard::Lay(int piece, int place) {
    Pieces()[piece]->StopShaking();
    Pieces()[piece]->HideSparks();
    Tween::KillAllOf(Pieces()[piece]->Object());
    Swapping::Lay(piece, place);
}

// ---- play

// A point answers for its piece.
List<Ref<PointerEventsHandler>> MgClubSecretsBoard::Handlers() const {
    List<Ref<PointerEventsHandler>> handlers{_game->Points().begin(), _game->Points().end()};
    handlers.insert(handlers.end(), Pieces().begin(), Pieces().end());
    return handlers;
}

int MgClubSecretsBoard::PieceOf(int handler) const {
    const int points = static_cast<int>(_game->Points().size());
    return handler < points ? PieceOn(handler) : handler - points;
}

const Asset<AudioClip>& MgClubSecretsBoard::SwapSound() const { return _game->ReplaceAudio(); }

// Nothing else waits for the way of the two.
Routine MgClubSecretsBoard::Exchange(int first, int second) {
    constexpr float UntilJudged = 1;
    const int points[]{PlaceOf(first), PlaceOf(second)};
    TellPress(second);
    co_await Swapping::Exchange(first, second);
    for (const int point : points) CheckSpark(point);
    co_await Seconds(UntilJudged - TravelTime());
}

Routine MgClubSecretsBoard::ShowPicked(int piece, bool isPicked) {
    if (isPicked || Picked() == -1) TellPress(piece);
    return Swapping::ShowPicked(piece, isPicked);
}

void MgClubSecretsBoard::TellPress(int piece) const {
    PlayIfSet(Point(PlaceOf(piece)).SelectAudio());
    Pieces()[piece]->Shake();
}

void MgClubSecretsBoard::CheckSpark(int point) const {
    const auto pieceOn = [this](int place) { return Pieces()[PieceOn(place)].Get(); };
    for (int i = point; i >= 0; --i)
        if (pieceOn(i) != Point(i).Correct()) return;
    const ClubWirePiece& piece = *pieceOn(point);
    const auto spark = [&](ClubWirePiece::Side side) {
        piece.SetSpark(side);
        PlayIfSet(_game->MatchAudio());
    };
    if (point > 0 && piece.CorrectToTheLeft() == pieceOn(point - 1)) spark(ClubWirePiece::Side::Left);
    const int next = point + 1;
    if (next < static_cast<int>(_game->Points().size()) && piece.CorrectToTheRight() == pieceOn(next))
        spark(ClubWirePiece::Side::Right);
}

REGISTER_COMPONENT(ClubWirePiece);
REGISTER_COMPONENT(ClubDropPoint);
REGISTER_COMPONENT(MgClubSecretsBoard);
REGISTER_COMPONENT(MgClubSecretsManager);
