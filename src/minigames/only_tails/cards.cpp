#include "minigames/only_tails/cards.h"

#include "engine/animation/tween.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"

namespace {
constexpr Color Transparent{0, 0, 0, 0};
}

// ---- a card

void MgMayorsCatEscapedCardView::Init(const Asset<Sprite>& faceSprite, bool isBackSide) {
    Tween::KillAllOf(Object());
    Object().SetLocalAngle(0);
    _faceSprite = faceSprite;
    _isBackSide = isBackSide;
    ObjectWith(*_image).SetActive(true);  // the pattern's may wait switched off
    _image->SetSprite(isBackSide ? _backSideSprite : _faceSprite);
    if (!_plainSprite) _plainSprite = Cover().GetSprite();
    _isHighlighted = false;
    ForgetSelection();
}

Tween MgMayorsCatEscapedCardView::FlipCard() {
    const Vec3 scale = Object().LocalScale();
    return Sequence()
        .Append(Tween::Scale(Object(), {0, scale.y, 1}, 0.25f))
        .Callback([this] { TurnOver(); })
        .Append(Tween::Scale(Object(), scale, 0.25f))
        .TiedTo(Object());
}

void MgMayorsCatEscapedCardView::TurnOver() {
    _isBackSide = !_isBackSide;
    _image->SetSprite(_isBackSide ? _backSideSprite : _faceSprite);
}

void MgMayorsCatEscapedCardView::OnPointerEnter(const PointerEvent& event) {
    PointerEventsHandler::OnPointerEnter(event);
    if (!_isHighlighted) SetSelectionVisible(true);
}

void MgMayorsCatEscapedCardView::OnPointerExit(const PointerEvent& event) {
    PointerEventsHandler::OnPointerExit(event);
    if (!_isHighlighted) SetSelectionVisible(false);
}

void MgMayorsCatEscapedCardView::SetHighlighted(bool isCorrect, const Color& color) {
    _isHighlighted = true;
    _highlightColor = color;
    if (const Asset<Sprite>& sign = isCorrect ? _correctSprite : _wrongSprite) Cover().SetSprite(sign);
    SetSelectionVisible(true);
}

void MgMayorsCatEscapedCardView::SetSelectionVisible(bool isVisible) {
    const Color& shown = _isHighlighted ? _highlightColor : _selectCardColor;
    if (isVisible) ShowIfSet(ObjectWith(*_addImage), {}, true);
    Tween::Tint(_addImage, isVisible ? shown : Transparent, 0.5f).TiedTo(Object());
}

void MgMayorsCatEscapedCardView::ForgetSelection() {
    Cover().SetSprite(_plainSprite);
    Tween::Tint(_addImage, Transparent, 0);
}

Pictured& MgMayorsCatEscapedCardView::Cover() const { return ObjectWith(*_addImage).Need<Pictured>(); }

// ---- all cards

MgMayorsCatEscapedCardView& MgMayorsCatEscapedCardsPool::Pop() {
    if (!_cardsPool) {
        PutAway(_cardPrefab);
        _cardsPool.emplace([this]() -> MgMayorsCatEscapedCardView& { return Instantiate(*_cardPrefab, &Object()); });
    }
    return _cardsPool->Pop();
}

void MgMayorsCatEscapedCardsPool::Push(MgMayorsCatEscapedCardView& card) {
    card.Object().SetParent(&Object(), Keep::LocalPlace);
    _cardsPool->Push(card);
}

REGISTER_COMPONENT(MgMayorsCatEscapedCardView);
REGISTER_COMPONENT(MgMayorsCatEscapedCardsPool);
