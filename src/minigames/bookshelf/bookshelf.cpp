#include "minigames/bookshelf/bookshelf.h"

#include "core/own_size.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"

#include <algorithm>

namespace MG::BookShelf {

// ---- the state

void BookShelfController::Init() {
    Arranging::Init();
    const auto isBook = [](const SceneObject& object) { return object.Get<SwapObject>() != nullptr; };
    for (const auto& book : _objects) {
        const SceneObject* cover = CoverOf(book->Object(), isBook);
        const auto isOver = [cover](const auto& other) { return IsOver(other->Object(), *cover); };
        if (cover && std::ranges::none_of(_objects, isOver)) _edge = cover;
    }
    _firstOn.resize(_objects.size());
    for (int i = 0; i < static_cast<int>(_objects.size()); ++i) {
        _firstOn[_objects[i]->CurrentPosition()] = i;
        _objects[i]->OnClick.Add(this, &BookShelfController::Select);
    }
}

bool BookShelfController::IsValid(const State& state) const {
    return state.Map.size() == _objects.size() && IsArrangement(state.Map);
}

int BookShelfController::PlaceOf(int piece) const { return IndexOf(_state.Map, _objects[piece]->RightPosition()); }

void BookShelfController::Lay(int piece, int place) {
    Arranging::Lay(piece, place);
    const SwapObject& book = *_objects[piece];
    book.Object().SetLocalScale(OwnSize(book.Object()));
    ShowIfSet(book.Add(), {}, false);
    Sort();
}

// Each stands before its neighbour on the right.
void BookShelfController::Sort() {
    for (int i = static_cast<int>(_objects.size()) - 1; i >= 0; --i) {
        SceneObject& book = _objects[PieceOn(i)]->Object();
        book.SetAsLastSibling();
        if (_edge) LieBelow(book, *_edge);
    }
}

// ---- play

void BookShelfController::Select(SwapObject& book) { Press(IndexOf(_objects, &book)); }

Routine BookShelfController::ShowPicked(int piece, bool isPicked) {
    SceneObject& book = _objects[piece]->Object();
    ShowIfSet(_objects[piece]->Add(), {}, isPicked);
    if (isPicked) book.SetAsLastSibling();
    co_await Tween::Scale(book, OwnSize(book) * (isPicked ? PICKED_SCALE : 1), TIME).TiedTo(Object());
    if (!isPicked) Sort();
}

Routine BookShelfController::Exchange(int first, int second) {
    co_await ShowPicked(second, true);
    co_await Arranging::Exchange(first, second);
}

// All stand in order at once.
Routine BookShelfController::Skip(bool /*isChained*/) {
    ChangeTo(GetSolvedState());
    CompleteIfWon();
    co_return;
}

}  // namespace MG::BookShelf

REGISTER_COMPONENT(MG::BookShelf::SwapObject);
REGISTER_COMPONENT(MG::BookShelf::BookShelfController);
