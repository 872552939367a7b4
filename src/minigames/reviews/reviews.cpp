#include "minigames/reviews/reviews.h"

#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/slider.h"
#include "kits/pages.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

namespace MiniGames::mg_interimresult::Scripts {

// ---- the state

void MgInterimResultStage::Init() {
    for (const PuzzlesGroups& group : _puzzlesGroups) {
        _pieces.push_back(group._piece);
        _slots.push_back(group._slot);
    }
    const auto hear = [this](const Ref<PointerEventsHandler>& button, Routine (MgInterimResultStage::*move)(int),
                             int delta) {
        _presses.push_back(button->OnMouseClick.Listen([this, move, delta](PointerEventsHandler&) {
            if (IsActiveStage()) Play((this->*move)(delta));
        }));
    };
    hear(_upButton, &MgInterimResultStage::Scroll, -1);
    hear(_downButton, &MgInterimResultStage::Scroll, 1);
    hear(_leftButton, &MgInterimResultStage::TurnPage, -1);
    hear(_rightButton, &MgInterimResultStage::TurnPage, 1);
    _slider->OnValueChanged.Add(this, &MgInterimResultStage::ScrollTo);
    Base::Init();
}

bool MgInterimResultStage::IsValid(const State& state) const {
    const int photos = static_cast<int>(_puzzlesGroups.size()), pages = static_cast<int>(_pages.size());
    return IsArrangement(state.PiecesIndexes, photos) && state.CurrentPhotoIndex >= 0 &&
           state.CurrentPhotoIndex < photos && state.CurrentPageIndex >= 0 && state.CurrentPageIndex < pages;
}

void MgInterimResultStage::SetPlaced(int piece, bool isPlaced) {
    if (isPlaced) std::erase(_state.PiecesIndexes, piece);
    _state.CurrentPhotoIndex = std::min(_state.CurrentPhotoIndex, LastPhoto());
}

void MgInterimResultStage::UpdateState(const State& state) {
    Base::UpdateState(state);
    pages::Show(_pages, state.CurrentPageIndex);
    HangPhotos(0);
    LoadButtons();
}

void MgInterimResultStage::Show(MgInterimResultPiece& piece, int slot) {
    const int index = IndexOf(_pieces, &piece);
    Tween::KillAllOf(piece.Object());
    Base::Show(piece, -1);
    piece.Object().SetLocalScale({1, 1, 1});
    piece.Object().SetActive(slot == -1);
    _slots[index]->SetTextState(slot != -1, 0);
}

void MgInterimResultStage::LoadButtons() const {
    _slider->SetRange(0, static_cast<float>(LastPhoto()));
    _slider->SetValueWithoutNotify(static_cast<float>(_state.CurrentPhotoIndex));
    _slider->Object().SetActive(LastPhoto() > 0);
    _upButton->Object().SetActive(_state.CurrentPhotoIndex > 0);
    _downButton->Object().SetActive(_state.CurrentPhotoIndex < LastPhoto());
    pages::ShowButtons(*_leftButton, *_rightButton, _state.CurrentPageIndex, _pages.size());
}

Tween MgInterimResultStage::HangPhotos(float seconds) const {
    Tween last;
    for (int i = 0; i < static_cast<int>(_state.PiecesIndexes.size()); ++i) {
        const float y = _scrollStep * static_cast<float>(_state.CurrentPhotoIndex - i);
        last = Tween::MoveLocalY(_photoPlaces[_state.PiecesIndexes[i]], y, seconds).TiedTo(Object());
    }
    return last;
}

// ---- play

Routine MgInterimResultStage::Scroll(int delta) {
    _state.CurrentPhotoIndex = std::clamp(_state.CurrentPhotoIndex + delta, 0, LastPhoto());
    RaiseStateUpdateEvent();
    PlayIfSet(_phoneButtonClickSound);
    LoadButtons();
    co_await HangPhotos(0.2f);
}

// As fast as the hand that leads the slider.
void MgInterimResultStage::ScrollTo(float photo) {
    if (!IsActiveStage()) return;
    _state.CurrentPhotoIndex = static_cast<int>(std::lround(photo));
    RaiseStateUpdateEvent();
    LoadButtons();
    HangPhotos(0.2f);
}

Routine MgInterimResultStage::TurnPage(int delta) {
    const Ref<CanvasGroup> former = _pages[_state.CurrentPageIndex];
    _state.CurrentPageIndex = std::clamp(_state.CurrentPageIndex + delta, 0, static_cast<int>(_pages.size()) - 1);
    RaiseStateUpdateEvent();
    PlayIfSet(_bookButtonClickSound);
    LoadButtons();
    co_await pages::Turn(former, _pages[_state.CurrentPageIndex], TWEEN_TIME);
}

Routine MgInterimResultStage::Settle(MgInterimResultPiece& piece, int slot) {
    if (slot == -1) {
        Tween::Scale(piece.Object(), 1, TWEEN_TIME);
        co_await Fly(piece, -1, TWEEN_TIME);
        co_return;
    }
    PlayIfSet(_onPiecePlaced);
    co_await Tween::Scale(piece.Object(), 0, 0.2f).TiedTo(Object());
    Show(piece, slot);
    _slots[slot]->SetTextState(false, 0);
    LoadButtons();
    HangPhotos(TWEEN_TIME);
    co_await _slots[slot]->SetTextState(true, TWEEN_TIME);
    if (CheckWin()) co_await Seconds(1.5f);
}

}  // namespace MiniGames::mg_interimresult::Scripts

REGISTER_COMPONENT(MiniGames::mg_interimresult::Scripts::MgInterimResultPiece);
REGISTER_COMPONENT(MiniGames::mg_interimresult::Scripts::MgInterimResultSlot);
REGISTER_COMPONENT(MiniGames::mg_interimresult::Scripts::MgInterimResultStage);
