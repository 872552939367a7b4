#include "minigames/town_crest/town_crest.h"

#include "engine/reflection/register.h"

#include <algorithm>

namespace MG::Crest {

void MgCrestStage::Init() {
    for (int type = 0; type < static_cast<int>(_puzzleTypes.size()); ++type)
        for (const auto& piece : _puzzleTypes[type].WinOrder) {
            _pieces.push_back(piece);
            _types.push_back(type);
            _parents.push_back(piece->Object().Parent());
        }
    ShineByFirstChild(_pieces);
    Swapping::Init();
}

State MgCrestStage::GetDefaultState() {
    State state;
    for (const PuzzleType& type : _puzzleTypes) {
        state.Puzzles.emplace_back();
        for (const auto& piece : type.WinOrder) state.Puzzles.back().push_back(IndexOf(type.DefaultOrder, piece.Get()));
    }
    return state;
}

bool MgCrestStage::IsValid(const State& state) const {
    return std::ranges::equal(state.Puzzles, _puzzleTypes, [](const std::vector<int>& places, const PuzzleType& type) {
        return places.size() == type.WinOrder.size() && IsArrangement(places);
    });
}

State MgCrestStage::GetSolvedState() const {
    State state;
    for (const PuzzleType& type : _puzzleTypes) state.Puzzles.push_back(InOrder(type.WinOrder.size()));
    return state;
}

int MgCrestStage::PlaceIn(const State& state, int piece) const {
    const int type = _types[piece], first = FirstOf(type);
    return first + state.Puzzles[type][piece - first];
}

void MgCrestStage::Put(int piece, int place) {
    const int type = _types[piece], first = FirstOf(type);
    _state.Puzzles[type][piece - first] = place - first;
}

void MgCrestStage::Lay(int piece, int place) {
    _pieces[piece]->Object().SetParent(_parents[place].Get());
    Swapping::Lay(piece, place);
}

Routine MgCrestStage::Travel(const std::vector<Move>& moves) {
    for (const Move& move : moves) _pieces[move.piece]->Object().SetParent(_parents[move.place].Get());
    return Swapping::Travel(moves);
}

std::optional<Routine> MgCrestStage::JourneyTo(const State& state) {
    if (state.Puzzles != _state.Puzzles) PlayIfSet(_swapObjectsAudio);
    return Swapping::JourneyTo(state);
}

}  // namespace MG::Crest

REGISTER_COMPONENT(MG::Crest::MgCrestPuzzle);
REGISTER_COMPONENT(MG::Crest::MgCrestStage);
