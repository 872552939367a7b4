#include "minigames/bookshelf/bookshelf.h"

#include "engine/reflection/register.h"

#include <numeric>

namespace MG::BookShelf {

namespace {

constexpr float TIME = 0.3f, PICKED_SCALE = 1.1f;

}  // namespace

// ---- the state

void BookShelfController::Init() {
    _positions.resize(_objects.size());
    for (const auto& book : _objects) {
        _positions[book->CurrentPosition()] = ::PlaceOf(book->Object());
        book->OnClick.Add(this, &BookShelfController::Select);
    }
}

State BookShelfController::GetSolvedState() const {
    State state = _state;
    std::iota(state.Map.begin(), state.Map.end(), 0);
    return state;
}

bool BookShelfController::IsValid(const State& state) const {
    return state.Map.size() == _objects.size() && IsArrangement(state.Map);
}

int BookShelfController::PlaceOf(int piece) const { return IndexOf(_state.Map, _objects[piece]->RightPosition()); }

void BookShelfController::ShowState(const State& state) {
    Arranging::ShowState(state);
    for (const auto& book : _objects) {
        book->Object().SetLocalScale({1, 1, 1});
        book->Add()->SetActive(false);
        Tween::Fade(book->Fade(), 1, 0);
    }
    Sort();
}

// Each stands before its neighbour on the right.
void BookShelfController::Sort() {
    for (int place = static_cast<int>(_objects.size()) - 1; place >= 0; --place)
        _objects[PieceOn(place)]->Object().SetAsLastSibling();
}

// ---- play

void BookShelfController::Select(SwapObject& book) { Press(IndexOf(_objects, &book)); }

Routine BookShelfController::ShowPicked(int piece, bool isPicked) {
    _objects[piece]->Add()->SetActive(isPicked);
    co_await Tween::Scale(_objects[piece]->Object(), isPicked ? PICKED_SCALE : 1, TIME).TiedTo(Object());
}

Routine BookShelfController::Exchange(int first, int second) {
    co_await ShowPicked(second, true);
    co_await Arranging::Exchange(first, second);
}

Routine BookShelfController::Travel(const std::vector<Move>& moves) {
    const auto fade = [&](float alpha) {
        Tween last;
        for (const Move& move : moves) last = Tween::Fade(_objects[move.piece]->Fade(), alpha, TIME).TiedTo(Object());
        return last;
    };
    co_await fade(0);
    for (const Move& move : moves) {
        SceneObject& book = _objects[move.piece]->Object();
        PutOn(book, _positions[move.place]);
        book.SetLocalScale({1, 1, 1});
        _objects[move.piece]->Add()->SetActive(false);
    }
    Sort();
    co_await fade(1);
}

// All stand in order at once.
Routine BookShelfController::Skip(bool /*isChained*/) {
    _state = GetSolvedState();
    UpdateState(_state);
    RaiseStateUpdateEvent();
    CompleteIfWon();
    co_return;
}

}  // namespace MG::BookShelf

REGISTER_COMPONENT(MG::BookShelf::SwapObject);
REGISTER_COMPONENT(MG::BookShelf::BookShelfController);
