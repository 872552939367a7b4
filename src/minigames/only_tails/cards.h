#pragma once

#include "core/simple_pool.h"
#include "engine/animation/pictured.h"
#include "engine/animation/tween.h"
#include "engine/drawing/sprite.h"
#include "scenes/pointer_events_handler.h"

#include <optional>

class MgMayorsCatEscapedCardView final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgMayorsCatEscapedCardView, (PointerEventsHandler), (), (),
                         (_image, _addImage, _backSideSprite, _selectCardColor, _correctSprite, _wrongSprite))

public:
    void Init(const Asset<Sprite>& faceSprite, bool isBackSide);  // lies straight, without a verdict
    Tween FlipCard();
    void SetHighlighted(bool isCorrect, const Color& color);  // the verdict
    void ForgetSelection();                                   // at once

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;

private:
    void SetSelectionVisible(bool isVisible);
    void TurnOver();
    Pictured& Cover() const;

    Ref<Pictured> _image;
    Ref<Tintable> _addImage;  // lies over the card, with a colour
    Asset<Sprite> _backSideSprite;
    Color _selectCardColor{1, 1, 1, 0.3f};
    Asset<Sprite> _correctSprite, _wrongSprite;  // over it with the verdict, for those who see no colours

    Asset<Sprite> _faceSprite, _plainSprite;
    bool _isBackSide = false, _isHighlighted = false;
    Color _highlightColor;
};

// All deals of a game take their cards from here.
class MgMayorsCatEscapedCardsPool final : public Component {
    BOOST_DESCRIBE_CLASS(MgMayorsCatEscapedCardsPool, (Component), (), (), (_cardPrefab))

public:
    MgMayorsCatEscapedCardView& Pop();
    void Push(MgMayorsCatEscapedCardView& card);

private:
    Ref<MgMayorsCatEscapedCardView> _cardPrefab;

    std::optional<SimplePool<MgMayorsCatEscapedCardView>> _cardsPool;
};
