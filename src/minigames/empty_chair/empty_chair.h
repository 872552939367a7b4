#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/slot_piece.h"
#include "kits/stages/stage_shell.h"
#include "minigames/empty_chair/card_fight.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class Text;

namespace MiniGames::mg_cardfight {

class MgCardFightCard final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgCardFightCard, (SlotPiece), (), (), ())
};

// Holds cards in a fan.
class MgCardFightHand final : public Component {
    BOOST_DESCRIBE_CLASS(MgCardFightHand, (Component), (), (), (_offset, _angle, _size))

public:
    Place PlaceAt(int index, int count) const;  // in the world
    float Size() const { return _size; }

private:
    float _offset = 8, _angle = 6;  // units for a degree, degrees from card to card
    float _size = 1;
};

// What a pile pays one side: a coin that lies there, and its likeness that flies to the score.
class MgCardFightPoint final : public Component {
    BOOST_DESCRIBE_CLASS(MgCardFightPoint, (Component), (), (), (_coin, _flying, _earns, _costs))

public:
    void Show(int point);
    void Pay(int point, const SceneObject& score, float seconds);

private:
    Ref<Image> _coin, _flying;
    Asset<Sprite> _earns, _costs;
};

class MgCardFightBaseZone final : public Component {
    BOOST_DESCRIBE_CLASS(MgCardFightBaseZone, (Component), (), (), (_playerBase, _enemyBase, _playerPoint, _enemyPoint))

public:
    const SceneObject& BaseOf(CardType type) const {
        return type == CardType::PlayerDefault ? *_playerBase : *_enemyBase;
    }
    MgCardFightPoint& PlayerPoint() const { return *_playerPoint; }
    MgCardFightPoint& EnemyPoint() const { return *_enemyPoint; }

private:
    Ref<SceneObject> _playerBase, _enemyBase;
    Ref<MgCardFightPoint> _playerPoint, _enemyPoint;
};

// Cards are laid on piles in turn with somebody who isn't there. Whoever beats a pile is paid by it with every card
// that follows; who falls short pays. The first to reach the target wins.
class MgCardFightStage final : public StageShell<State>, public ISlotStage {
    BOOST_DESCRIBE_CLASS(MgCardFightStage, (StageShell<State>), (), (),
                         (_maxScore, _cardPrefab, _cards, _playerHand, _enemyHand, _baseZones, _deck, _deckAdd,
                          _playerScoreText, _enemyScoreText, _hat, _gameOver, _getNewCardFromDeck, _cardPlacement,
                          _enemyMove))

public:
    using State = mg_cardfight::State;

    void Init() override;
    State GetDefaultState() override { return Deal(static_cast<int>(_baseZones.size())); }
    bool IsValid(const State& state) const override { return IsDeal(state, static_cast<int>(_baseZones.size())); }
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.PlayerScore >= _maxScore; }
    bool IsLost() override;  // also when there is nothing left to be laid

    void Take(SlotPiece& card) override;
    void Drop(SlotPiece& card) override;
    void PutBack() override;

protected:
    bool HasGrowingLists() const override { return true; }
    State GetSolvedState() const override;
    Routine Run() override;
    void Judge() override;

private:
    Routine Distribute();
    void OnDeckClick(PointerEventsHandler&);
    Routine DrawCards();
    Routine LayInTurn(Move move);
    Routine ShowLaid(State state);
    Routine DealAnew();

    // A state as it lies on the table.
    void ShowCards(const State& state, float seconds);
    void ShowHand(const MgCardFightHand& hand, const std::vector<CardSettings>& cards, float seconds);
    void Put(const CardSettings& card, const Place& place, float size, float seconds);
    void ShowPoints(const State& state);
    void ShowScore(const State& state);
    int InPlayersHand(const SlotPiece& card) const;

    int _maxScore = 20;
    Ref<MgCardFightCard> _cardPrefab;  // the first of them all; it lies where the others come from
    List<Asset<Sprite>> _cards;
    Ref<MgCardFightHand> _playerHand, _enemyHand;
    List<Ref<MgCardFightBaseZone>> _baseZones;
    Ref<PointerEventsHandler> _deck;
    Ref<SceneObject> _deckAdd;  // a light: a card can be drawn
    Ref<Text> _playerScoreText, _enemyScoreText;
    Ref<SceneObject> _hat;  // all that is to be seen of him
    Ref<CanvasGroup> _gameOver;
    Asset<AudioClip> _getNewCardFromDeck, _cardPlacement, _enemyMove;

    List<Ref<MgCardFightCard>> _onTable;  // by their SpriteIndex
    Place _top;                           // of the deck
};

}  // namespace MiniGames::mg_cardfight
