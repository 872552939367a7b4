#include "minigames/passed_on/passed_on.h"

#include "engine/reflection/register.h"

#include <algorithm>

bool ClubWirePiece::ShowSparks(bool left, bool right) {
    bool isNew = false;
    for (const auto& [spark, isShown] : {std::pair(_leftSparkEffect, left), std::pair(_rightSparkEffect, right)}) {
        if (!spark || spark->IsActive() == isShown) continue;
        spark->SetActive(isShown);
        isNew |= isShown;
    }
    return isNew;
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

void MgClubSecretsManager::ShowState(const State& state) {
    Swapping::ShowState(state);
    ShowSparks();
}

// ---- play

bool MgClubSecretsManager::ShowSparks() {
    std::vector<ClubWirePiece*> row(_clubWirePieces.size());
    for (int i = 0; i < static_cast<int>(row.size()); ++i) row[PlaceOf(i)] = _clubWirePieces[i].Get();
    int joined = 0;
    while (joined < static_cast<int>(row.size()) && _clubWirePoints[joined]->CorrectClubWirePiece() == row[joined])
        ++joined;
    bool isNew = false;
    for (int i = 0; i < static_cast<int>(row.size()); ++i)
        isNew |= row[i]->ShowSparks(i > 0 && i < joined, i + 1 < joined);
    return isNew;
}

// The last sparks are seen before all is over.
Routine MgClubSecretsManager::Exchange(int first, int second) {
    co_await Swapping::Exchange(first, second);
    if (ShowSparks()) PlayIfSet(_matchAudio);
    if (CheckWin()) co_await Seconds(0.5f);
}

REGISTER_COMPONENT(ClubWirePiece);
REGISTER_COMPONENT(ClubDropPoint);
REGISTER_COMPONENT(MgClubSecretsManager);
