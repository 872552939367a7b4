#include "minigames/sea_battle/sea_battle.h"

#include "core/drag_drop_help_methods.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/ui_rect.h"
#include "interface/pointer_enter_handler.h"
#include "kits/acting.h"
#include "kits/base_drag_n_drop.h"
#include "kits/in_front.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "kits/touching.h"

#include <algorithm>

// ---- units

void MgFinalBattleEnemyUnit::ShowHealth(int points) {
    Appear(Object());
    ShowIfSet(_deathIcon, {}, points == 0);
    if (_health) Appear(_health)->SetText(std::to_string(points));
}

bool MgFinalBattleEnemyUnit::Taunts(bool isLeft) {
    ShowIfSet(_taunt, {}, isLeft);
    return isLeft && _taunt;
}

void MgFinalBattlePlayerUnit::Init() {
    if (_pointerEnterHandler) _pointerEnterHandler->SetCursorType(CURSORTYPE::GET);
    CanvasGroup::Of(_zoneCollider->Object()).SetBlocksRaycasts(false);  // it reaches over others, who are pressed, too
}

void MgFinalBattlePlayerUnit::ShowArea(bool isNormal, bool isRed) {
    _zoneNormal->SetActive(isNormal);
    if (isNormal) Appear(_zoneCollider);
    if (_zoneRed) _zoneRed->SetActive(isRed);
}

Tween MgFinalBattlePlayerUnit::TurnSlowly(float angle) {
    return Tween::TurnLocal(_zoneNormal, angle, 0.2f).TiedTo(Object());
}

void MgFinalBattlePlayerUnit::SetPressable(bool isPressable) { TakePresses(*Appear(_image), isPressable); }

void MgFinalBattlePlayerUnit::OnPointerDown(const PointerEvent&) {
    if (_stage) _stage->Take(*this);  // or no stage lists it
}

void MgFinalBattleRifleman::Init() {
    MgFinalBattlePlayerUnit::Init();
    if (_arrow && _arrow->OnClick.Calls().empty())
        _arrow->OnClick.Add(this, &MgFinalBattleRifleman::CheckRotateShootingZone);
}

void MgFinalBattleRifleman::Turn(float angle) {
    for (const auto& area : {_zoneNormal, _zoneRed})
        if (area) area->SetLocalAngle(angle);
}

void MgFinalBattleRifleman::CheckRotateShootingZone() { _stage->TurnArea(*this); }

// ---- the state

void MgFinalBattleStage::Init() {
    for (const auto& unit : _playerUnits) {
        unit->Init();
        _bench.push_back(unit->Object().Position());
    }
    BringInFront(_playerUnits, _allZones);
    if (Appear(_showRules)) _showRules->OnClick.Add(this, &MgFinalBattleStage::ShowRules);
    if (_hideRules) _hideRules->OnClick.Add(this, &MgFinalBattleStage::HideRules);
}

MgFinalBattleState MgFinalBattleStage::GetDefaultState() {
    State state;
    for (const auto& enemy : _enemyUnits) {
        state.EnemyUnitInfos.push_back(enemy->Info());
        state.EnemyUnitInfos.back().CurrentHealhPoints = enemy->Info().StartHealthPoints;
    }
    for (std::size_t i = 0; i < _playerUnits.size(); ++i) {
        PlayerUnitInfo info = _playerUnits[i]->Info();
        info.Index = static_cast<int>(i);
        info.CurrentZoneRotationAngle = info.StartZoneRotationAngle;
        info.StartPosX = _bench[i].x;
        info.StartPosY = _bench[i].y;
        state.PlayerUnitInfos.push_back(info);
    }
    for (int i = 0; i < static_cast<int>(_allZones.size()); ++i) state.BaseZoneInfos.push_back({i});
    return state;
}

bool MgFinalBattleStage::IsValid(const State& state) const {
    return std::all_of(state.PlayerUnitInfos.begin(), state.PlayerUnitInfos.end(), [this](const PlayerUnitInfo& info) {
        return info.CurrentBaseIndex >= 0 && info.CurrentBaseIndex < static_cast<int>(_allZones.size());
    });
}

MgFinalBattleState MgFinalBattleStage::GetSolvedState() const {
    State state = _state;
    for (EnemyUnitInfo& enemy : state.EnemyUnitInfos) enemy.StartHealthPoints = enemy.CurrentHealhPoints = 0;
    return state;
}

void MgFinalBattleStage::UpdateState(const State&) {
    _drag.Stop();
    _fidgeting.Stop();
    _onTop.reset();
    _carried = -1;
    if (_gameGroup) _gameGroup->SetActive(true);
    for (const auto& enemy : _enemyUnits) enemy->Taunts(false);
    if (_rules) {
        _rules->SetAlpha(0);
        _rules->SetBlocksRaycasts(false);
    }
    for (int i = 0; i < static_cast<int>(_playerUnits.size()); ++i) {
        _playerUnits[i]->SetStage(*this);
        Show(i);
    }
    UpdateHealth();
}

void MgFinalBattleStage::Show(int unit) {
    const PlayerUnitInfo& info = _state.PlayerUnitInfos[unit];
    MgFinalBattlePlayerUnit& piece = *Appear(_playerUnits[unit]);
    piece.Object().SetPosition(info.IsPlaced ? Vec2(_allZones[info.CurrentBaseIndex]->Object().Position())
                                             : _bench[unit]);
    piece.Turn(static_cast<float>(info.CurrentZoneRotationAngle));
    piece.ShowArea(info.IsPlaced, false);
    piece.SetPlaced(info.IsPlaced);
    piece.SetPressable(true);
}

// Damage isn't kept: it is what covers an enemy right now, a unit on its way included.
void MgFinalBattleStage::UpdateHealth() {
    auto& units = _state.PlayerUnitInfos;
    for (std::size_t i = 0; i < units.size(); ++i) {
        units[i].BoostValue = 0;
        units[i].BoostUnits.clear();
        for (std::size_t k = 0; k < units.size() && !_playerUnits[i]->IsNika(); ++k) {
            if (!_playerUnits[k]->IsNika() || !_playerUnits[k]->Area().Touches(_playerUnits[i]->Area())) continue;
            units[i].BoostValue += units[k].AttackValue;
            units[i].BoostUnits.push_back(static_cast<int>(k));
        }
        _playerUnits[i]->ShowBoost(units[i].BoostValue > 0);
    }
    for (std::size_t i = 0; i < _enemyUnits.size(); ++i) {
        EnemyUnitInfo& enemy = _state.EnemyUnitInfos[i];
        const auto& body = AreaOf(_enemyUnits[i]->Object());
        enemy.PlayerUnitIndexes.clear();
        enemy.CurrentHealhPoints = enemy.StartHealthPoints;
        for (std::size_t k = 0; k < units.size(); ++k) {
            if (_playerUnits[k]->IsNika() || !_playerUnits[k]->Area().Touches(body)) continue;
            enemy.PlayerUnitIndexes.push_back(static_cast<int>(k));
            enemy.CurrentHealhPoints -= units[k].AttackValue + units[k].BoostValue;
        }
        enemy.CurrentHealhPoints = std::max(enemy.CurrentHealhPoints, 0);
        _enemyUnits[i]->ShowHealth(enemy.CurrentHealhPoints);
    }
}

bool MgFinalBattleStage::CheckWin() {
    UpdateHealth();
    return std::all_of(_state.EnemyUnitInfos.begin(), _state.EnemyUnitInfos.end(),
                       [](const EnemyUnitInfo& enemy) { return enemy.CurrentHealhPoints == 0; });
}

bool MgFinalBattleStage::AreAllPlaced() const {
    return std::all_of(_state.PlayerUnitInfos.begin(), _state.PlayerUnitInfos.end(),
                       [](const PlayerUnitInfo& unit) { return unit.IsPlaced; });
}

// ---- play

void MgFinalBattleStage::Take(const MgFinalBattlePlayerUnit& unit) {
    if (!IsActiveStage() || _carried != -1) return;
    _carried = IndexOf(_playerUnits, &unit);
    MgFinalBattlePlayerUnit& piece = *_playerUnits[_carried];
    _startPos = piece.Object().Position();
    PlayIfSet(_firstClick);
    piece.SetPlaced(false);
    piece.SetPressable(false);
    piece.Object().SetAsLastSibling();
    _onTop.emplace(piece.Object());
    _drag = StartRoutine(
        DragDropHelpMethods::DragCoroutine([this](DRAGTYPE) { Follow(); }, [this](DRAGTYPE) { PutDown(); }));
    _fidgeting = StartRoutine(BaseDragNDrop::Fidget(piece.Picture()));
}

void MgFinalBattleStage::Follow() {
    const bool isOverZone = FindZone(_carried) != -1;
    _playerUnits[_carried]->ShowArea(isOverZone, !isOverZone);
    _playerUnits[_carried]->Object().SetPosition(DragDropHelpMethods::GetPointerPosition());
}

// A sprite has no rectangle, but its collider.
bool MgFinalBattleBaseZone::IsUnder(Vec2 pointer) const {
    const auto* area = Object().Get<UiRect>() ? nullptr : Object().Get<Collider2D>();
    return area ? area->Contains(pointer) : Object().Need<UiRect>().Contains(pointer);
}

int MgFinalBattleStage::FindZone(int unit) const {
    const Vec2 pointer = DragDropHelpMethods::GetPointerPosition();
    for (int i = 0; i < static_cast<int>(_allZones.size()); ++i) {
        const bool isShipZone = IndexOf(_shipZones, _allZones[i].Get()) != -1;
        if (_playerUnits[unit]->MayStandOn(isShipZone) && _allZones[i]->IsUnder(pointer)) return i;
    }
    return -1;
}

void MgFinalBattleStage::PutDown() {
    _fidgeting.Stop();
    PlayIfSet(_secondClick);
    _onTop.reset();
    const int unit = std::exchange(_carried, -1), zone = FindZone(unit);
    if (zone == -1) return Play(ReturnToStart(unit));
    _state.PlayerUnitInfos[unit].IsPlaced = true;
    _state.PlayerUnitInfos[unit].CurrentBaseIndex = zone;
    Show(unit);
    UpdateHealth();
    RaiseStateUpdateEvent();
    Judge();
}

Routine MgFinalBattleStage::ReturnToStart(int unit) {
    _playerUnits[unit]->ShowArea(_state.PlayerUnitInfos[unit].IsPlaced, false);
    co_await Tween::Move(_playerUnits[unit]->Object(), _startPos, 0.5f).TiedTo(Object());
    Show(unit);
}

void MgFinalBattleStage::TurnArea(const MgFinalBattlePlayerUnit& piece) {
    const int unit = IndexOf(_playerUnits, &piece);
    if (IsActiveStage() && _carried == -1 && _state.PlayerUnitInfos[unit].IsPlaced) Play(TurnQuarter(unit));
}

Routine MgFinalBattleStage::TurnQuarter(int unit) {
    int& angle = _state.PlayerUnitInfos[unit].CurrentZoneRotationAngle;
    angle = (angle + 270) % 360;
    co_await _playerUnits[unit]->TurnSlowly(static_cast<float>(angle));
    Show(unit);
    UpdateHealth();
    RaiseStateUpdateEvent();
}

void MgFinalBattleStage::Judge() {
    if (CheckWin())
        OnStageCompleted();
    else if (AreAllPlaced())
        Play(BeginAnew());
}

// When the last one stands in vain, all are back on the bench. It is saved with the next move.
Routine MgFinalBattleStage::BeginAnew() {
    bool isAnyHeard = false;
    for (std::size_t i = 0; i < _enemyUnits.size(); ++i)
        isAnyHeard |= _enemyUnits[i]->Taunts(_state.EnemyUnitInfos[i].CurrentHealhPoints > 0);
    if (isAnyHeard) co_await Seconds(1.6f);
    const auto showBench = [this] {
        _state = GetDefaultState();
        UpdateState(_state);
    };
    co_await ShowChange({}, showBench, true, 0);
}

Routine MgFinalBattleStage::FadeRules(bool isVisible) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await Tween::Fade(_rules, isVisible ? 1 : 0, 0.5f).TiedTo(Object());
    _rules->SetBlocksRaycasts(isVisible);
}

REGISTER_COMPONENT(MgFinalBattleBaseZone);
REGISTER_COMPONENT(MgFinalBattleEnemyUnit);
REGISTER_COMPONENT(MgFinalBattleRifleman);
REGISTER_COMPONENT(MgFinalBattleSeaman);
REGISTER_COMPONENT(MgFinalBattleSwordsman);
REGISTER_COMPONENT(MgFinalBattleNika);
REGISTER_COMPONENT(MgFinalBattleStage);
