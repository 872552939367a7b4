#include "minigames/prompter/prompter.h"

#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "kits/acting.h"
#include "kits/pages.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MiniGames::mg_doctornotes::Scripts {

// ---- a word and a place

void MgDoctorNotesPiece::SetHighlightState(bool isShown) const {
    if (!_highlight) return;
    Tween::KillAllOf(_highlight);  // it may be about to go out after a wrong place
    if (_selectLight) _highlight->Need<Pictured>().SetSprite(_selectLight);
    ShowIfSet(_highlight, {}, isShown);
}

void MgDoctorNotesPiece::PlayWrongAnimation(float time) const {
    if (!_highlight || !_wrongLight) return;
    _highlight->Need<Pictured>().SetSprite(_wrongLight);
    _highlight->SetActive(true);
    Tween::After(_highlight, time, [light = _highlight] { light->SetActive(false); });
}

void MgDoctorNotesSlot::SetTextState(bool isShown) {
    Tween::Fade(&LookOfMark(*Appear(_text)), isShown ? 1 : 0, 0);
    if (!_wrongAdd) return;
    CanvasGroup& mark = LookOfMark(ObjectWith(*_wrongAdd));
    if (mark.Object().IsWithin(*_text)) mark.SetIgnoresParentGroups(true);  // it is seen where the text isn't
    FadeLight(mark, false, 0);
}

void MgDoctorNotesSlot::PlayWrongAnimation(float time) {
    if (!_wrongAdd) return;
    CanvasGroup& mark = LookOfMark(ObjectWith(*_wrongAdd));
    FadeLight(mark, true, 0);
    FadeLight(mark, false, 0.1f).Delay(time).TiedTo(Object());
}

// ---- the state

void MgDoctorNotesStage::Init() {
    std::vector<Ref<MgDoctorNotesSlot>> slots;
    for (const NotesGroup& group : _puzzlesGroups) {
        group._piece->SetStage(*this);
        slots.push_back(group._slot);
    }
    _presses = TellNumbers(slots, &PointerEventsHandler::OnMouseClick, [this](int group) { PressSlot(group); });
    for (const auto& [button, delta] : {std::pair(_leftButton, -1), std::pair(_rightButton, 1)}) {
        if (_pages.size() == 1) {
            if (button) button->Object().SetActive(false);
            continue;
        }
        _presses.push_back(button->OnClick.Listen([this, delta = delta] {
            if (IsActiveStage()) Play(TurnPage(delta));
        }));
    }
}

// Whoever has turned to the last page has won, and comes back only if the whole game begins anew.
MgDoctorNotesState MgDoctorNotesStage::GetDefaultState() {
    State state{.CurrentPageIndex = HasSteps() && _currentPageIndex < LastPage() ? _currentPageIndex : 0};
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
bool MgDoctorNotesStage::IsNeeded(const SlotPiece& piece) {
    if (CheckWin()) return false;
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
    Appear(_noteBook);
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    Select(nullptr);
    for (int i = 0; i < static_cast<int>(_puzzlesGroups.size()); ++i) {
        MgDoctorNotesPiece& piece = *_puzzlesGroups[i]._piece;
        Tween::KillAllOf(piece.Object());
        piece.LieAtHome();
        piece.SetHighlightState(false);
        piece.Object().SetActive(IsNeeded(piece));
        if (_puzzlesGroups[i]._slot) _puzzlesGroups[i]._slot->SetTextState(IndexOf(state.PiecesIndexes, i) == -1);
    }
    if (HasSteps())
        ShowPagesTurned(state.CurrentPageIndex);
    else
        pages::Show(_pages, state.CurrentPageIndex);
    LoadButtons();
}

void MgDoctorNotesStage::ShowPagesTurned(int page) {
    for (int i = 0; i <= LastPage(); ++i) _pages[i]->Object().SetActive(i <= page);
    const int steps = static_cast<int>(_pagesAnimation.size());
    for (int i = steps - 1; i >= page; --i) _pagesAnimation[i].ForwardSteps.Undo();
    for (int i = 0; i < std::min(page, steps); ++i) ShowSteps(_pagesAnimation[i].ForwardSteps);
}

void MgDoctorNotesStage::PutBack() {
    if (BaseDragNDrop::IsDragging()) UpdateState(_state);
}

void MgDoctorNotesStage::LoadButtons() const {
    if (_pages.size() == 1) return;
    pages::ShowButtons(*_leftButton, *_rightButton, _state.CurrentPageIndex, _pages.size());
    if (!HasSteps()) return;
    if (_state.CurrentPageIndex == LastPage() - 1) _rightButton->SetInteractable(AreAllPiecesPlaced());
    for (const auto& button : {_leftButton, _rightButton}) button->Object().SetActive(!IsLastPage());
}

// ---- play

Routine MgDoctorNotesStage::TurnPage(int delta) {
    const int former = _state.CurrentPageIndex;
    _state.CurrentPageIndex = _currentPageIndex = std::clamp(former + delta, 0, LastPage());
    RaiseStateUpdateEvent();
    PlayIfSet(_bookButtonClickSound);
    LoadButtons();
    if (!HasSteps()) {
        co_await pages::Turn(_pages[former], _pages[_state.CurrentPageIndex], TWEEN_TIME);
        co_return;
    }
    const PageAnimation& turned = _pagesAnimation[former];
    co_await RunSteps(delta == 1 ? turned.ForwardSteps : turned.BackSteps);
}

void MgDoctorNotesStage::Take(SlotPiece& piece) {
    if (!IsActiveStage()) return;
    auto& word = static_cast<MgDoctorNotesPiece&>(piece);
    if (_isClickStage && _currentPiece == &word) return Select(nullptr);
    if (!_isClickStage && !BaseDragNDrop::StartDrag(piece)) return;
    if (!_isClickStage) {
        piece.Lift();
        DragDropHelpMethods::ShowPointer();
    }
    Select(&word);
    PlayIfSet(_selectionSound);
}

void MgDoctorNotesStage::Select(MgDoctorNotesPiece* piece) {
    if (_currentPiece) _currentPiece->SetHighlightState(false);
    _currentPiece = piece;
    if (piece) piece->SetHighlightState(true);
}

void MgDoctorNotesStage::PressSlot(int group) {
    if (!_isClickStage || !_currentPiece || !IsActiveStage()) return;
    if (IndexOf(_state.PiecesIndexes, group) != -1) Play(CheckPieceDrag(_currentPiece, group));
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
    Play(CheckPieceDrag(static_cast<MgDoctorNotesPiece&>(piece), place == -1 ? -1 : groups[place]));
}

// Two places may want the same word, each of which has a group of its own.
Routine MgDoctorNotesStage::CheckPieceDrag(Ref<MgDoctorNotesPiece> piece, int group) {
    Select(nullptr);
    if (group != -1 && _puzzlesGroups[group]._piece.Get() == piece.Get()) {
        std::erase(_state.PiecesIndexes, group);
        RaiseStateUpdateEvent();
        PlayIfSet(_onPiecePlaced);
        _puzzlesGroups[group]._slot->SetTextState(true);
        piece->Object().SetActive(IsNeeded(*piece));
        LoadButtons();
    } else if (group != -1) {
        PlayIfSet(_onPieceWrongPlaced);
        piece->PlayWrongAnimation(TWEEN_TIME);
        _puzzlesGroups[group]._slot->PlayWrongAnimation(TWEEN_TIME);
    }
    if (!_isClickStage) {
        co_await SendTo(piece->Object(), piece->Home(), TWEEN_TIME).TiedTo(Object());
        piece->LieAtHome();
    }
    if (!CheckWin()) co_return;
    HidePieces();
    co_await Seconds(1);
}

// ---- its end

void MgDoctorNotesStage::HidePieces() const {
    for (const NotesGroup& group : _puzzlesGroups) group._piece->Object().SetActive(false);
}

Routine MgDoctorNotesStage::Farewell() {
    HidePieces();
    co_return;
}

Routine MgDoctorNotesStage::Skip(bool) {
    if (!HasSteps()) co_return co_await ShowSolved();
    ChangeTo(GetSolvedState());
    CompleteIfWon();
}

}  // namespace MiniGames::mg_doctornotes::Scripts

REGISTER_COMPONENT(MiniGames::mg_doctornotes::Scripts::MgDoctorNotesPiece);
REGISTER_COMPONENT(MiniGames::mg_doctornotes::Scripts::MgDoctorNotesSlot);
REGISTER_COMPONENT(MiniGames::mg_doctornotes::Scripts::MgDoctorNotesStage);
