#include "minigames/dusty_shelf/dusty_shelf.h"

#include "core/own_size.h"
#include "engine/animation/pictured.h"
#include "engine/input/unanswered_presses.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "scenes/actions/pointer_input.h"

static constexpr float Small = 0.2f;  // as it comes and goes

// ---- from near

void AccidentPictureZoomImage::OnCreated() {
    if (_zoomedImage) _zoomedImage->SetActive(false);  // until something is looked at
    if (_textField) {
        Tween::Fade(Ref<Tintable>(*_textField), 0, 0);
        TakePresses(_textField->Object(), false);  // it stays where it is, and things may lie below it
    }
    if (!_backCollider) return;
    SetInputStepMethods::SetInput(*_backCollider, false);
    const Ref<Tintable> shade = OwnPicture(*_backCollider);
    if (!shade) return;
    _shade = shade->GetColor().a;
    shade->SetColor(shade->GetColor().WithAlpha(0));
}

void AccidentPictureZoomImage::ZoomImage(const Asset<Sprite>& sprite, const std::string& key) {
    _sequence.Kill();
    Appear(Object());
    Object().SetAsLastSibling();  // what has been carried came to lie above it
    _textField->SetLocalizedText({"Additional", key});
    _zoomedImage->Need<Pictured>().SetSprite(sprite);
    _zoomedImage->SetActive(true);
    Tween::Fade(Ref<Tintable>(*_textField), 1, 0);
    Tween::Fade(_zoomedImage->Need<Tintable>(), 1, 0);
    ShowBack(true);
    SceneObject& picture = *_zoomedImage;
    const Vec3 size = OwnSize(picture);
    picture.SetLocalScale(size * Small);
    Tween::Scale(picture, size, 1);
}

void AccidentPictureZoomImage::Close() {
    if (!_zoomedImage || !_zoomedImage->IsActive()) return;
    _sequence.Kill();
    ShowBack(false);
    _sequence = Sequence();
    _sequence.Interval(0.2f)
        .Append(Tween::Scale(_zoomedImage, OwnSize(*_zoomedImage) * Small, 1))
        .Join(Tween::Fade(Ref<Tintable>(*_textField), 0, 1))
        .Join(Tween::Fade(_zoomedImage->Need<Tintable>(), 0, 1))
        .OnComplete([picture = _zoomedImage] {
            if (picture) picture->SetActive(false);
        });
}

void AccidentPictureZoomImage::OnPointerDown(const PointerEvent& event) {
    Close();
    const auto covers = [&event](const SceneObject& seen) {
        const auto* area = seen.Get<UiRect>();
        return area && area->Contains(event.position);
    };
    if (covers(*_zoomedImage) || covers(_textField->Object())) return;
    UnansweredPresses::Get().PassOn(Object());
    UnansweredPresses::Get().TakeUp(0);
}

void AccidentPictureZoomImage::ShowBack(bool isThere) {
    if (!_backCollider) return;
    if (isThere) Appear(_backCollider);
    SetInputStepMethods::SetInput(*_backCollider, isThere);
    if (const Ref<Tintable> shade = OwnPicture(*_backCollider)) Tween::Fade(shade, isThere ? _shade : 0, 0.3f);
}

// ---- a thing

// As far as the shelf sees it.
bool AccidentPicturePiece::IsNear(const SceneObject& place, float reach) const {
    return (Object().Position() - place.Position()).Length() < reach * Object().Parent()->Scale().x;
}

// It may be caught on its way home.
void AccidentPicturePiece::Take() {
    _flight.Kill();
    PlayIfSet(_takeSound);
}

Tween AccidentPicturePiece::FlyTo(const SceneObject& place) {
    _flight.Kill();
    return _flight = SendTo(Object(), PlaceLeaningOn(place, Object()), 1);
}

void AccidentPicturePiece::LieOn(const SceneObject& place) {
    _flight.Kill();
    PutOn(Object(), PlaceLeaningOn(place, Object()));
}

void AccidentPicturePiece::Zoom() const {
    if (!_zoomController) return;
    PlayIfSet(_openImage);
    _zoomController->ZoomImage(_zoomedImage, _zoomImageKey);
}

void AccidentPicturePiece::CloseZoom() const {
    if (_zoomController) _zoomController->Close();
}

// ---- the stage

bool AccidentPictureSecondStage::IsValid(const State& state) const {
    for (std::size_t i = 0; i < _setPieces.size(); ++i)
        if (state.piecesState[i] && !_setPieces[i]->SetSlot()) return false;
    return true;
}

bool AccidentPictureSecondStage::CheckWin() {
    for (int i = 0; i < static_cast<int>(_setPieces.size()); ++i)
        if (_setPieces[i]->SetSlot() && !IsPlaced(i)) return false;
    return true;
}

void AccidentPictureSecondStage::UpdateState(const State& state) {
    Base::UpdateState(state);
    for (int i = 0; i < static_cast<int>(_setPieces.size()); ++i)
        _setPieces[i]->LieOn(IsPlaced(i) ? *_setPieces[i]->SetSlot() : _setPieces[i]->InitialPoint());
}

// Those that have found their places return there.
void AccidentPictureSecondStage::BeginStage(Callback onComplete) {
    for (int i = 0; i < static_cast<int>(_setPieces.size()); ++i) {
        if (!IsPlaced(i)) continue;
        _setPieces[i]->LieOn(_setPieces[i]->InitialPoint());
        _setPieces[i]->FlyTo(*_setPieces[i]->SetSlot());
    }
    Base::BeginStage(std::move(onComplete));
}

Routine AccidentPictureSecondStage::Farewell() {
    Object().SetActive(false);
    co_return;
}

Routine AccidentPictureSecondStage::FlyAll(State state) {
    CloseZoom();
    Tween last;
    for (std::size_t i = 0; i < _setPieces.size(); ++i)
        last = _setPieces[i]->FlyTo(state.piecesState[i] ? *_setPieces[i]->SetSlot() : _setPieces[i]->InitialPoint());
    co_await last;
}

void AccidentPictureSecondStage::Drop(int piece) {
    AccidentPicturePiece& thing = *_setPieces[piece];
    thing.PlayPlace();
    if (thing.IsAtSlot()) {
        _state.piecesState[piece] = true;
        RaiseStateUpdateEvent();
        thing.FlyTo(*thing.SetSlot());
        if (CheckWin()) PlayOpen(WaitForLast());
        return;
    }
    if (thing.IsAtRest()) thing.Zoom();
    thing.FlyTo(thing.InitialPoint());
}

Routine AccidentPictureSecondStage::WaitForLast() { co_await Seconds(1.5f); }

// Nothing covers what moves by itself.
void AccidentPictureSecondStage::CloseZoom() const {
    for (const auto& piece : _setPieces) piece->CloseZoom();
}

Routine AccidentPictureSecondStage::Skip(bool) {
    CloseZoom();
    for (int i = 0; i < static_cast<int>(_setPieces.size()); ++i) {
        if (!_setPieces[i]->SetSlot() || IsPlaced(i)) continue;
        _state.piecesState[i] = true;
        _setPieces[i]->FlyTo(*_setPieces[i]->SetSlot());
    }
    RaiseStateUpdateEvent();
    co_await Seconds(1.5f);
    CompleteIfWon();
}

REGISTER_COMPONENT(AccidentPictureZoomImage);
REGISTER_COMPONENT(AccidentPicturePiece);
REGISTER_COMPONENT(AccidentPictureSecondStage);
