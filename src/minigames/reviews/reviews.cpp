#include "minigames/reviews/reviews.h"

#include "core/own_size.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "kits/acting.h"
#include "kits/pages.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

namespace MiniGames::mg_interimresult::Scripts {

// ---- a photograph and its place

void MgInterimResultPiece::Init(SceneObject& hand) {
    _currentPieceIndex = Object().SiblingIndex();
    if (!_dragLayer) _dragLayer = hand;
}

void MgInterimResultPiece::ReturnToList() {
    Lay();
    Object().SetSiblingIndex(_currentPieceIndex);
}

Tween MgInterimResultSlot::SetTextState(bool isShown, float seconds) {
    return Tween::Fade(&LookOfMark(*_text), isShown ? 1 : 0, seconds);
}

// ---- the state

void MgInterimResultStage::Init() {
    _photoScroll->SetDirections(false, false);  // photograph by photograph, by the buttons
    for (const PuzzlesGroups& group : _puzzlesGroups) {
        group._piece->Init(*Ref(_photoScroll->Content())->Object().Parent()->Parent());
        _pieces.push_back(group._piece);
        _slots.push_back(group._slot);
    }
    const auto hear = [this](const Ref<Button>& button, Routine (MgInterimResultStage::*move)(int), int delta) {
        if (!button) return;  // a short list or a single page needs none
        _presses.push_back(button->OnClick.Listen([this, move, delta] {
            if (IsActiveStage()) Play((this->*move)(delta));
        }));
    };
    hear(_upButton, &MgInterimResultStage::Scroll, -1);
    hear(_downButton, &MgInterimResultStage::Scroll, 1);
    hear(_leftButton, &MgInterimResultStage::TurnPage, -1);
    hear(_rightButton, &MgInterimResultStage::TurnPage, 1);
    if (_slider) _slider->OnValueChanged.Add(this, &MgInterimResultStage::ScrollTo);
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
    KeepList(false);
    pages::Show(_pages, state.CurrentPageIndex);
    SetCurrentPhoto(0);
    LoadButtons();
}

void MgInterimResultStage::Show(MgInterimResultPiece& piece, int slot) {
    const int index = IndexOf(_pieces, &piece);
    Tween::KillAllOf(piece.Object());
    piece.ReturnToList();
    piece.Object().SetLocalScale(OwnSize(piece.Object()));
    piece.Object().SetActive(slot == -1);
    _slots[index]->SetTextState(slot != -1, 0);
}

void MgInterimResultStage::LoadButtons() const {
    if (_slider) {
        Appear(_slider)->SetRange(0, static_cast<float>(LastPhoto()));
        _slider->SetValueWithoutNotify(static_cast<float>(_state.CurrentPhotoIndex));
    }
    if (_upButton) Appear(_upButton)->SetInteractable(_state.CurrentPhotoIndex > 0);
    if (_downButton) Appear(_downButton)->SetInteractable(_state.CurrentPhotoIndex < LastPhoto());
    if (_leftButton && _rightButton)
        pages::ShowButtons(*_leftButton, *_rightButton, _state.CurrentPageIndex, _pages.size());
}

float MgInterimResultStage::ScrollStep() const {
    return SizeOf(_pieces.front()->Object()).y + _verticalLayout->Spacing();
}

Tween MgInterimResultStage::SetCurrentPhoto(float seconds) const {
    const UiRect& list = *_photoScroll->Content();
    const Vec2 place{list.AnchoredPosition().x, ScrollStep() * static_cast<float>(_state.CurrentPhotoIndex)};
    return Tween::MoveAnchored(_photoScroll->Content(), place, seconds).TiedTo(Object());
}

// As long as a photograph is away its gap stays, also in a list that is as long as what hangs in it.
void MgInterimResultStage::KeepList(bool isKept) const {
    for (Layout* layout : _verticalLayout->Object().GetAll<Layout>()) layout->SetEnabled(!isKept);
    if (!isKept) _verticalLayout->Rebuild();
}

// Those below the one that is gone move up.
Tween MgInterimResultStage::CloseGap(float seconds) const {
    std::vector<Vec3> before;
    for (const auto& photo : _pieces) before.push_back(photo->Object().LocalPosition());
    KeepList(false);
    Tween last;
    for (std::size_t i = 0; i < _pieces.size(); ++i) {
        SceneObject& photo = _pieces[i]->Object();
        const Vec3 place = photo.LocalPosition();
        photo.SetLocalPosition(before[i]);
        last = Tween::MoveLocal(photo, place, seconds).TiedTo(photo);
    }
    return last;
}

// ---- play

Routine MgInterimResultStage::Scroll(int delta) {
    _state.CurrentPhotoIndex = std::clamp(_state.CurrentPhotoIndex + delta, 0, LastPhoto());
    RaiseStateUpdateEvent();
    PlayIfSet(_phoneButtonClickSound);
    LoadButtons();
    co_await SetCurrentPhoto(0.2f);
}

// As fast as the hand that leads the slider.
void MgInterimResultStage::ScrollTo(float photo) {
    if (!IsActiveStage()) return;
    _state.CurrentPhotoIndex = static_cast<int>(std::lround(photo));
    RaiseStateUpdateEvent();
    LoadButtons();
    SetCurrentPhoto(0.2f);
}

Routine MgInterimResultStage::TurnPage(int delta) {
    const Ref<CanvasGroup> former = _pages[_state.CurrentPageIndex];
    _state.CurrentPageIndex = std::clamp(_state.CurrentPageIndex + delta, 0, static_cast<int>(_pages.size()) - 1);
    RaiseStateUpdateEvent();
    PlayIfSet(_bookButtonClickSound);
    LoadButtons();
    co_await pages::Turn(former, _pages[_state.CurrentPageIndex], TWEEN_TIME);
}

void MgInterimResultStage::OnTaken(MgInterimResultPiece& piece) {
    KeepList(true);
    piece.Remember(_photoScroll->Content()->Object());
    Tween::Scale(piece.Object(), OwnSize(piece.Object()) * 0.5f, 0.2f);
}

// It is above the list until it has arrived.
Routine MgInterimResultStage::Settle(MgInterimResultPiece& piece, int slot) {
    piece.Lift();
    if (slot == -1) {
        Tween::Scale(piece.Object(), OwnSize(piece.Object()), TWEEN_TIME);
        const SceneObject& list = _photoScroll->Content()->Object();  // it may be scrolled just now
        co_await Tween::Move(piece.Object(), piece.StartPosition(list), TWEEN_TIME).TiedTo(Object());
        piece.ReturnToList();
        piece.Object().SetLocalScale(OwnSize(piece.Object()));  // the list may have another than the hand's
        piece.Object().SetPosition(piece.StartPosition(list));
        co_return;
    }
    PlayIfSet(_onPiecePlaced);
    co_await Tween::Scale(piece.Object(), 0, 0.2f).TiedTo(Object());
    Show(piece, slot);
    _slots[slot]->SetTextState(false, 0);
    LoadButtons();
    CloseGap(TWEEN_TIME);
    SetCurrentPhoto(TWEEN_TIME);
    co_await _slots[slot]->SetTextState(true, TWEEN_TIME);
    if (CheckWin()) co_await Seconds(1.5f);
}

}  // namespace MiniGames::mg_interimresult::Scripts

REGISTER_COMPONENT(MiniGames::mg_interimresult::Scripts::MgInterimResultPiece);
REGISTER_COMPONENT(MiniGames::mg_interimresult::Scripts::MgInterimResultSlot);
REGISTER_COMPONENT(MiniGames::mg_interimresult::Scripts::MgInterimResultStage);
