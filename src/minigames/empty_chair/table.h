#pragma once

#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "interface/pointer_enter_handler.h"
#include "kits/slot_piece.h"
#include "minigames/empty_chair/card_fight.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class MgProgressBar;
class Text;

// What is seen of the card battle.
namespace MiniGames::mg_cardfight {

class MgCardFightCard final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgCardFightCard, (SlotPiece), (), (),
                         (_image, _pointerEnterHandler, _focusObject, _rectTransform))

public:
    void SetImage(const Asset<Sprite>& face) { Face().Need<Pictured>().SetSprite(face); }
    void SetCardType(CardType type);       // only what is in the player's hand can be taken
    void SetPointerState(bool isHearing);  // whether it shines under the pointer

protected:
    void OnCreated() override;

private:
    SceneObject& Face() const { return _image ? *_image : Object(); }

    Ref<SceneObject> _image;  // its own unless another one is named, and so with the next one
    Ref<PointerEnterHandler> _pointerEnterHandler;
    Ref<SceneObject> _focusObject;
    Ref<SceneObject> _rectTransform;  // only an editor asks for it
};

// Holds cards in a fan.
class MgCardFightHand : public Component {
    BOOST_DESCRIBE_CLASS(MgCardFightHand, (Component), (), (), (_offset, _timeMove, _angle, _size))

public:
    Place PlaceAt(int index, int count) const;  // in the world
    float TimeMove() const { return _timeMove; }
    float Size() const { return _size; }

private:
    float _offset = 8, _angle = 6;  // units for a degree, degrees from card to card
    float _timeMove = 0.5f;
    float _size = 1;
};

class MgCardFightPlayerHand final : public MgCardFightHand {
    BOOST_DESCRIBE_CLASS(MgCardFightPlayerHand, (MgCardFightHand), (), (), ())
};
class MgCardFightEnemyHand final : public MgCardFightHand {
    BOOST_DESCRIBE_CLASS(MgCardFightEnemyHand, (MgCardFightHand), (), (), ())
};

// Lies on a pile as long as it pays or costs somebody something.
class MgCardFightPoint final : public Component {
    BOOST_DESCRIBE_CLASS(MgCardFightPoint, (Component), (), (), (_coin, _earns, _costs))

public:
    void Show(int point);
    void Pay() { Tween::PunchScale(*_coin, {0.35f, 0.35f, 0}, 0.5f).TiedTo(Object()); }

private:
    Ref<SceneObject> _coin;
    Asset<Sprite> _earns, _costs;
};

class MgCardFightBaseZone final : public Component {
    BOOST_DESCRIBE_CLASS(MgCardFightBaseZone, (Component), (), (),
                         (_playerBase, _enemyBase, _playerPointText, _enemyPointText, _tempParent, _earnsColor,
                          _costsColor, _playerPoint, _enemyPoint, _turnedUp))

public:
    const SceneObject& BaseOf(CardType type) const {
        return type == CardType::PlayerDefault ? *_playerBase : *_enemyBase;
    }
    void Show(const BaseZoneInfo& info);
    void MoveZonePoints(const BaseZoneInfo& info, SceneObject& playerScore, SceneObject& enemyScore, float pause,
                        float tweenTime);

protected:
    void OnCreated() override;

private:
    void TurnUp(int value);

    Ref<SceneObject> _playerBase, _enemyBase;
    Ref<Text> _playerPointText, _enemyPointText;  // they fly to the scores
    Ref<SceneObject> _tempParent;                 // below which they do that
    Color _earnsColor{0, 1, 0}, _costsColor{1, 0, 0};
    Ref<MgCardFightPoint> _playerPoint, _enemyPoint;  // may be left out
    Ref<CanvasGroup> _turnedUp;                       // tells what the first card had to beat; may be left out, too

    int _faceDown = 0;  // what nobody has seen yet
    Ref<SceneObject> _playerPointPlace, _enemyPointPlace;
};

// The table: cards in hands, on piles and on the deck, and the scores.
class MgCardFightBattleManager final : public Component {
    BOOST_DESCRIBE_CLASS(MgCardFightBattleManager, (Component), (), (),
                         (_isBarMode, _maxHandCardCount, _cardPrefab, _cards, _playerHand, _enemyHand, _baseZones,
                          _deck, _deckAdd, _deckSpawn, _playerScoreText, _enemyScoreText, _playerScoreBar,
                          _enemyScoreBar, _getNewCardFromDeck, _cardPlacement, _enemyMove, _enemy, _pause, _tweenTime))

public:
    void Init(ISlotStage& stage, SceneObject& table, int maxScore);
    int ZonesCount() const { return static_cast<int>(_baseZones.size()); }
    int MaxHandCardCount() const { return _maxHandCardCount; }
    Event<PointerEventsHandler&>& OnDeckClick() const { return _deck->OnMouseClick; }

    // A state, at once or as it comes about.
    void Show(const State& state);
    Routine ShowDealt(State state);
    Routine ShowDrawn(State state, CardType by);
    Routine ShowLaid(State state, CardType by);  // and what all piles pay for it
    void TellEnemyMove() const;

    // The cards in the player's hand.
    int InPlayersHand(const State& state, const SlotPiece& card) const;  // -1: it isn't there
    void Carry(const State& state, SlotPiece& card);
    int ZoneUnder(const SlotPiece& card) const;  // -1: none
    void ReturnCard(const State& state) { ShowCards(state, true); }
    bool IsCarrying() const;

private:
    void ShowCards(const State& state, bool moves);
    void ShowHand(const MgCardFightHand& hand, const std::vector<CardSettings>& cards, bool moves);
    void ShowDeck(const State& state);
    void ShowZones(const State& state);
    void UpdateScoreTable(const State& state, bool moves);
    void Put(const CardSettings& card, const Place& place, float size, float seconds);

    bool _isBarMode = false;
    int _maxHandCardCount = 5;
    Ref<MgCardFightCard> _cardPrefab;
    List<Asset<Sprite>> _cards;
    Ref<MgCardFightPlayerHand> _playerHand;
    Ref<MgCardFightEnemyHand> _enemyHand;
    List<Ref<MgCardFightBaseZone>> _baseZones;
    Ref<PointerEventsHandler> _deck;
    Ref<SceneObject> _deckAdd, _deckSpawn;  // its light, and where drawn cards appear
    Ref<Text> _playerScoreText, _enemyScoreText;
    Ref<MgProgressBar> _playerScoreBar, _enemyScoreBar;
    Asset<AudioClip> _getNewCardFromDeck, _cardPlacement, _enemyMove;
    Ref<SceneObject> _enemy;  // nods when it is his turn; may be left out

    // Drawn cards and points are looked at first, then they fly.
    float _pause = 0.5f, _tweenTime = 1.2f;

    List<Ref<MgCardFightCard>> _onTable;  // by their SpriteIndex
};

}  // namespace MiniGames::mg_cardfight
