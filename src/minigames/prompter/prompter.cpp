#include "minigames/prompter/prompter.h"

#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "kits/pages.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MiniGames::mg_doctornotes::Scripts {

// ---- a place

void MgDoctorNotesSlot::SetTextState(bool isShown) {
    Tween::Fade(_text, isShown ? 1 : 0, 0);
    Tween::Fade(_wrongAdd, 0, 0);
}

void MgDoctorNotesSlot::PlayWrongAnimation(float time) {
    Tween::Fade(_wrongAdd, 1, 0);
    Tween::Fade(_wrongAdd, 0, 0.1f).Delay(time).TiedTo(Object());
}

// ---- the state

void MgDoctorNotesStage::Init() {
    for (const NotesGroup& group : _puzzlesGroups) group._piece->SetStage(*this);
    for (const auto& [button, delta] : {std::pair(_leftButton, -1), std::pair(_rightButton, 1)})
        _presses.push_back(button->OnMouseClick.Listen([this, delta = delta](PointerEventsHandler&) {
            if (IsActiveStage()) Play(TurnPage(delta));
        }));
}

MgDoctorNotesState MgDoctorNotesStage::GetDefaultState() {
    State state;
    for (int i = 0; i < static_cast<int>(_puzzlesGroups.size()); ++i)
        if (_puzzlesGroups[i]._slot) state.PiecesIndexes.push_back(i);
    return state;
}

bool MgDoctorNotesStage::IsValid(const State& state) const {
    const int pages = static_cast<int>(_pages.size());
    return IsArrangement(state.PiecesIndexes, static_cast<int>(_puzzlesGroups.size())) &&
           std::ranges::all_of(state.PiecesIndexes,
                               [this](int group) { return _puzzlesGroups[group]._slot.Get() != nullptr; }) &&
           state.CurrentPageIndex >= 0 && state.CurrentPageIndex < pages;
}

// Words that fit nowhere lie about until the end.
bool MgDoctorNotesStage::IsNeeded(const SlotPiece& piece) const {
    if (_state.PiecesIndexes.empty()) return false;
    bool hasSlot = false;
    for (int i = 0; i < static_cast<int>(_puzzlesGroups.size()); ++i) {
        const NotesGroup& group = _puzzlesGroups[i];
        if (group._piece.Get() != &piece || !group._slot) continue;
        if (IndexOf(_state.PiecesIndexes, i) != -1) return true;
        hasSlot = true;
    }
    return !hasSlot;
}

void MgDoctorNotesStage::UpdateState(const State& state) {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    for (int i = 0; i < static_cast<int>(_puzzlesGroups.size()); ++i) {
        MgDoctorNotesPiece& piece = *_puzzlesGroups[i]._piece;
        Tween::KillAllOf(piece.Object());
        piece.Lay();
        PutOn(piece.Object(), piece.Home());
        piece.Object().SetActive(IsNeeded(piece));
        if (_puzzlesGroups[i]._slot) _puzzlesGroups[i]._slot->SetTextState(IndexOf(state.PiecesIndexes, i) == -1);
    }
    pages::Show(_pages, state.CurrentPageIndex);
    LoadButtons();
}

void MgDoctorNotesStage::PutBack() {
    if (BaseDragNDrop::IsDragging()) UpdateState(_state);
}

void MgDoctorNotesStage::LoadButtons() const {
    pages::ShowButtons(*_leftButton, *_rightButton, _state.CurrentPageIndex, _pages.size());
}

// ---- play

Routine MgDoctorNotesStage::TurnPage(int delta) {
    const int last = static_cast<int>(_pages.size()) - 1;
    const Ref<CanvasGroup> former = _pages[_state.CurrentPageIndex];
    _state.CurrentPageIndex = std::clamp(_state.CurrentPageIndex + delta, 0, last);
    RaiseStateUpdateEvent();
    PlayIfSet(_bookButtonClickSound);
    LoadButtons();
    co_await pages::Turn(former, _pages[_state.CurrentPageIndex], TWEEN_TIME);
}

void MgDoctorNotesStage::Take(SlotPiece& piece) {
    if (!IsActiveStage() || !BaseDragNDrop::StartDrag(piece)) return;
    piece.Lift();
    PlayIfSet(_selectionSound);
}

void MgDoctorNotesStage::Drop(SlotPiece& piece) {
    piece.Lay();
    slots::Objects places;
    std::vector<int> groups;
    for (const int group : _state.PiecesIndexes) {
        places.push_back(&_puzzlesGroups[group]._slot->Object());
        groups.push_back(group);
    }
    const int place = slots::UnderPointer(places, [](int) { return true; });
    Play(CheckPieceDrag(piece, place == -1 ? -1 : groups[place]));
}

// Two places may want the same word, each of which has a group of its own.
Routine MgDoctorNotesStage::CheckPieceDrag(Ref<SlotPiece> piece, int group) {
    if (group != -1 && _puzzlesGroups[group]._piece.Get() == piece.Get()) {
        std::erase(_state.PiecesIndexes, group);
        RaiseStateUpdateEvent();
        PlayIfSet(_onPiecePlaced);
        _puzzlesGroups[group]._slot->SetTextState(true);
        piece->Object().SetActive(IsNeeded(*piece));
    } else if (group != -1) {
        PlayIfSet(_onPieceWrongPlaced);
        _puzzlesGroups[group]._slot->PlayWrongAnimation(TWEEN_TIME);
    }
    co_await SendTo(piece->Object(), piece->Home(), TWEEN_TIME).TiedTo(Object());
    if (!CheckWin()) co_return;
    for (const NotesGroup& other : _puzzlesGroups) other._piece->Object().SetActive(false);
    co_await Seconds(1);
}

}  // namespace MiniGames::mg_doctornotes::Scripts

REGISTER_COMPONENT(MiniGames::mg_doctornotes::Scripts::MgDoctorNotesPiece);
REGISTER_COMPONENT(MiniGames::mg_doctornotes::Scripts::MgDoctorNotesSlot);
REGISTER_COMPONENT(MiniGames::mg_doctornotes::Scripts::MgDoctorNotesStage);
