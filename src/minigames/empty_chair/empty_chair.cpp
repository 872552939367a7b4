#include "minigames/empty_chair/empty_chair.h"

#include "core/spine_utils.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"

namespace MiniGames::mg_cardfight {

// ---- the state

void MgCardFightStage::Init() {
    _battleManager->Init(*this, _gameGroup ? *_gameGroup : Object(), _maxScore);
    _battleManager->OnDeckClick().Add(this, &MgCardFightStage::OnDeckClick);
}

State MgCardFightStage::GetDefaultState() {
    State state = Deal(_battleManager->ZonesCount());
    state.IsCardDistributed = _isCardDistributed;
    return state;
}

bool MgCardFightStage::IsValid(const State& state) const {
    return IsDeal(state, _battleManager->ZonesCount(), _battleManager->MaxHandCardCount());
}

bool MgCardFightStage::IsLost() { return !CheckWin() && (_state.EnemyScore >= _maxScore || IsOut(_state)); }

void MgCardFightStage::UpdateState(const State& state) {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    _isCardDistributed |= state.IsCardDistributed;
    ShowIfSet({}, _gameOver, false);
    for (const auto& group : {_gameGroup, _scoreTable})
        if (group) group->SetActive(true);
    if (_gameGroup) CanvasGroup::Of(*_gameGroup).SetAlpha(CheckWin() ? 0 : 1);
    _battleManager->Show(state);
    if (_main && _isCardDistributed) SpineUtils::TryPlayAnimation(Appear(_main), "static_with_cards", true, &Object());
}

Fading::Pieces MgCardFightStage::FadingPieces() const {
    Fading::Pieces pieces;
    for (const auto& group : {_gameGroup, _scoreTable})
        if (group) pieces.push_back(group);
    return pieces;
}

// ---- the cards are dealt

Routine MgCardFightStage::Run() {
    if (_state.IsCardDistributed) co_return;
    if (_main)
        co_await Distribute();
    else
        Play(Distribute());
}

Routine MgCardFightStage::Distribute() {
    if (_main) {
        const auto dealing = SpineUtils::TryPlayAnimation(Appear(_main), "card_distribution", false, &Object());
        if (dealing) co_await Until([&dealing] { return dealing->IsComplete(); });
        SpineUtils::TryPlayAnimation(_main, "static_with_cards", true, &Object());
    } else {
        co_await _battleManager->ShowDealt(_state);
    }
    _isCardDistributed = _state.IsCardDistributed = true;
    RaiseStateUpdateEvent();
}

void MgCardFightStage::OnDeckClick(PointerEventsHandler&) {
    const int inHand = static_cast<int>(_state.PlayerHandCardSettings.size());
    if (IsActiveStage() && inHand < _battleManager->MaxHandCardCount() && !_state.DeckCardSettings.empty())
        Play(DrawCards());
}

// One, or a whole new hand.
Routine MgCardFightStage::DrawCards() {
    std::vector<CardSettings>&deck = _state.DeckCardSettings, &hand = _state.PlayerHandCardSettings;
    const std::size_t wanted = hand.empty() ? _battleManager->MaxHandCardCount() : hand.size() + 1;
    while (hand.size() < wanted && !deck.empty()) Draw(deck, hand, CardType::Player);
    RaiseStateUpdateEvent();
    co_await _battleManager->ShowDrawn(_state, CardType::Player);
}

// ---- a card is laid

void MgCardFightStage::Take(SlotPiece& card) {
    if (IsActiveStage() && MayBeTaken(card) && BaseDragNDrop::StartDrag(card)) _battleManager->Carry(_state, card);
}

void MgCardFightStage::Drop(SlotPiece& card) {
    const int zone = _battleManager->ZoneUnder(card);
    if (zone == -1)
        _battleManager->ReturnCard(_state);
    else
        Play(LayInTurn({_battleManager->InPlayersHand(_state, card), zone}));
}

void MgCardFightStage::PutBack() {
    if (_battleManager->IsCarrying()) UpdateState(_state);
}

// The enemy's answer is settled and saved before anything is shown, so nobody escapes it by leaving.
Routine MgCardFightStage::LayInTurn(Move move) {
    LayCard(_state, CardType::Player, move);
    const State mine = _state;
    State drawn = mine;
    const bool goesOn = !CheckWin() && !IsLost();
    if (goesOn) {
        if (_state.EnemyHandCardSettings.empty())
            Draw(_state.DeckCardSettings, _state.EnemyHandCardSettings, CardType::Enemy);
        drawn = _state;
        LayCard(_state, CardType::Enemy, ChooseZoneAndCard(_state));
    }
    const State his = _state;
    RaiseStateUpdateEvent();

    co_await _battleManager->ShowLaid(mine, CardType::Player);
    if (!goesOn) co_return;
    _battleManager->TellEnemyMove();
    if (mine.EnemyHandCardSettings.empty()) co_await _battleManager->ShowDrawn(drawn, CardType::Enemy);
    co_await _battleManager->ShowLaid(his, CardType::Enemy);
}

// ---- the end

void MgCardFightStage::Judge() {
    if (CheckWin())
        Complete();
    else if (IsLost())
        Play(DealAnew());
}

Routine MgCardFightStage::DealAnew() {
    if (_gameOver) {
        co_await Tween::Fade(_gameOver, 1, 0.4f).TiedTo(Object());
        co_await Seconds(2);
    }
    co_await ShowChange(
        {}, [this] { ChangeTo(GetDefaultState()); }, true, 0);
}

Routine MgCardFightStage::Skip(bool) {
    _isCardDistributed = _state.IsCardDistributed = true;
    _state.PlayerScore = _maxScore;
    RaiseStateUpdateEvent();
    _battleManager->Show(_state);
    CompleteIfWon();
    co_return;
}

// The cards are put away meanwhile.
Routine MgCardFightStage::Farewell() {
    if (_gameGroup) Tween::Fade(CanvasGroup::Of(*_gameGroup), 0, 0.5f).TiedTo(Object());
    co_return;
}

}  // namespace MiniGames::mg_cardfight

REGISTER_COMPONENT(MiniGames::mg_cardfight::MgCardFightStage);
