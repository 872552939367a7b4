#include "minigames/passed_on/passed_on.h"

#include "engine/reflection/register.h"

#include <algorithm>

void ClubWirePiece::SetSpark(Side side) const {
    const auto& spark = side == Side::Left ? _leftSparkEffect : _rightSparkEffect;
    if (!spark) return;
    spark->SetActive(false);
    spark->SetActive(true);
}

// ---- the state

void MgClubSecretsManager::Init() {
    for (int i = 0; i < static_cast<int>(_clubWirePoints.size()); ++i)
        _start[i] = IndexOf(_clubWirePieces, _clubWirePoints[i]->SetClubWirePiece());
    Swapping::Init();
}

bool MgClubSecretsManager::IsValid(const State& state) const {
    std::vector<int> points, pieces;
    for (const auto& [point, piece] : state.setPieces) {
        points.push_back(point);
        pieces.push_back(piece);
    }
    return pieces.empty() ||
           (pieces.size() == _clubWirePieces.size() && IsArrangement(points) && IsArrangement(pieces));
}

MgClubSecretsController MgClubSecretsManager::GetSolvedState() const {
    State state;
    for (int i = 0; i < static_cast<int>(_clubWirePoints.size()); ++i)
        state.setPieces[i] = IndexOf(_clubWirePieces, _clubWirePoints[i]->CorrectClubWirePiece());
    return state;
}

int MgClubSecretsManager::PlaceIn(const State& state, int piece) const {
    const auto& pieces = state.setPieces.empty() ? _start : state.setPieces;
    return std::ranges::find(pieces, piece, &std::pair<const int, int>::second)->first;
}

void MgClubSecretsManager::Put(int piece, int place) {
    if (_state.setPieces.empty()) _state.setPieces = _start;
    _state.setPieces[place] = piece;
}

void MgClubSecretsManager::Lay(int piece, int place) {
    SceneObject& ribbon = _clubWirePieces[piece]->Object();
    Tween::KillAllOf(ribbon);
    ribbon.SetLocalScale({1, 1, 1});
    Swapping::Lay(piece, place);
}

// ---- play

// Nothing else waits for the way of the two.
Routine MgClubSecretsManager::Exchange(int first, int second) {
    constexpr float UntilJudged = 1;
    const int points[]{PlaceOf(first), PlaceOf(second)};
    PlayIfSet(_selectAudio);
    Shake(second);
    co_await Swapping::Exchange(first, second);
    for (const int point : points) CheckSpark(point);
    co_await Seconds(UntilJudged - TravelTime());
}

Routine MgClubSecretsManager::ShowPicked(int piece, bool isPicked) {
    if (isPicked) Shake(piece);
    return Swapping::ShowPicked(piece, isPicked);
}

void MgClubSecretsManager::Shake(int piece) const {
    Tween::PunchScale(_clubWirePieces[piece]->Object(), {0.2f, 0.2f, 0}, 0.2f, {.vibrato = 2}).TiedTo(Object());
}

void MgClubSecretsManager::CheckSpark(int point) const {
    const auto pieceOn = [this](int place) { return _clubWirePieces[PieceOn(place)].Get(); };
    for (int i = point; i >= 0; --i)
        if (pieceOn(i) != _clubWirePoints[i]->CorrectClubWirePiece()) return;
    if (point > 0) {
        pieceOn(point)->SetSpark(ClubWirePiece::Side::Left);
        PlayIfSet(_matchAudio);
    }
    const int next = point + 1;
    if (next == static_cast<int>(_clubWirePoints.size())) return;
    if (pieceOn(next) != _clubWirePoints[next]->CorrectClubWirePiece()) return;
    pieceOn(point)->SetSpark(ClubWirePiece::Side::Right);
    PlayIfSet(_matchAudio);
}

REGISTER_COMPONENT(ClubWirePiece);
REGISTER_COMPONENT(ClubDropPoint);
REGISTER_COMPONENT(MgClubSecretsManager);
