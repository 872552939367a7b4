#include "minigames/popcorn/popcorn.h"

#include "core/own_size.h"
#include "core/time_manager.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "interface/cursor_manager.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "kits/touching.h"

// ---- one of them

void MgDarkcreaturesMonster::RushTo(Vec2 endPosition, float speed) {
    _speed = speed;
    const float seconds = 1200 / speed;
    Object().SetLocalScale(OwnSize(Object()) * 0);
    PlayIfSet(_spawnSound);
    Tween::Scale(Object(), OwnSize(Object()), seconds).Ease(Ease::SineIn).TiedTo(Object());
    Tween::Move(Object(), endPosition, seconds).Ease(Ease::SineIn).TiedTo(Object()).OnComplete([this] {
        OnMonsterPassed(*this);
    });
}

float MgDarkcreaturesMonster::ReturnMonster() {
    const float seconds = Vec2(Object().LocalPosition()).Length() / _speed;
    Tween::KillAllOf(Object());
    Tween::Scale(Object(), 0, seconds).Ease(Ease::SineIn).TiedTo(Object());
    Tween::MoveLocal(Object(), {}, seconds).Ease(Ease::SineIn).TiedTo(Object());
    return seconds;
}

// ---- where they come from

Routine MgDarkcreaturesMonstersController::StartMonsters(const Collider2D& dragable) {
    for (const auto& monster : _monsterPrefabs) PutAway(monster);
    PutAway(_explosionParticle);
    _currentMonsters.Clear();
    for (double next = 0;; co_await NextFrame()) {
        if (Clock::Get().Now() >= next) {
            next = Clock::Get().Now() + _spawnDelay;
            SendMonster();
        }
        for (const auto& monster : _currentMonsters.InTheAir())
            if (CanBeDestroyed(*monster) && AreaOf(monster->Object()).Bounds().Overlaps(dragable.Bounds()))
                MonsterDestroy(*monster);
    }
}

void MgDarkcreaturesMonstersController::SendMonster() {
    const auto any = [](const auto& list) { return list[Random::Get().Range(0, static_cast<int>(list.size()))]; };
    const Vec2 end = any(_endPositions)->Position();
    MgDarkcreaturesMonster& monster = _currentMonsters.Send(*any(_monsterPrefabs), Object(), Object().Position());
    monster.OnMonsterPassed.Add(this, &MgDarkcreaturesMonstersController::MonsterPass);
    monster.RushTo(end, _speedOfMonsters);
}

bool MgDarkcreaturesMonstersController::CanBeDestroyed(const MgDarkcreaturesMonster& monster) const {
    const float distance = Vec2(monster.Object().LocalPosition()).Length();
    return distance > _minDistanceToDestroyable && distance < _maxDistanceToDestroyable;
}

void MgDarkcreaturesMonstersController::MonsterPass(MgDarkcreaturesMonster& monster) {
    _currentMonsters.FadeOut(monster, 0.2f);
    OnMonsterPassed();
}

void MgDarkcreaturesMonstersController::MonsterDestroy(MgDarkcreaturesMonster& monster) {
    if (_explosionParticle) {
        SceneObject& explosion = Instantiate(*_explosionParticle, &Object());
        explosion.SetPosition(monster.Object().Position());
        explosion.SetActive(true);
    }
    PlayIfSet(_onKillMonsterSound);
    _currentMonsters.FadeOut(monster, 0.2f);
    OnMonsterDestroy();
}

Routine MgDarkcreaturesMonstersController::ReturnMonsters() {
    float longest = 0;
    for (const auto& monster : _currentMonsters.InTheAir()) longest = std::max(longest, monster->ReturnMonster());
    co_await Seconds(longest);
    _currentMonsters.Clear();
}

void MgDarkcreaturesMonstersController::StopMonsters() {
    for (const auto& monster : _currentMonsters.InTheAir()) _currentMonsters.FadeOut(*monster, 0.2f);
}

// ---- what the player holds

void MgDarkcreaturesDragable::StartDrag() {
    _isFollowing = true;
    if (!_hidden) _hidden.emplace();
    Object().SetActive(true);
    CanvasGroup::Of(Object()).Restore();
}

void MgDarkcreaturesDragable::StopDrag() {
    _isFollowing = false;
    _hidden.reset();
    CanvasGroup::Of(Object()).SetAlpha(0);
}

void MgDarkcreaturesDragable::OnUpdate() {
    if (!_isFollowing || TimeManager::Pause()) return;
    Vec2 place = Input::Get().Position();
    if (_avalibleRect) {
        const Box room = _avalibleRect->Need<UiRect>().WorldBox();
        place = {std::clamp(place.x, room.min.x, room.max.x), std::clamp(place.y, room.min.y, room.max.y)};
    }
    const bool isAway = CursorManager::Instance && CursorManager::Instance->IsOverInterface;
    CanvasGroup::Of(Object()).SetAlpha(isAway ? 0 : 1);
    Object().SetPosition(place);
}

// ---- the stage

void MgDarkcreaturesStage::Init() {
    Conceal(_damageImages);
    _monsterController->OnMonsterDestroy.Add(this, &MgDarkcreaturesStage::OnMonsterDestroy);
    _monsterController->OnMonsterPassed.Add(this, &MgDarkcreaturesStage::OnMonsterPassed);
}

void MgDarkcreaturesStage::UpdateState(const State&) { ShowScale(0); }

Tween MgDarkcreaturesStage::ShowScale(float seconds) {
    const float share = _state.ScaleValue / _destroyCountToWin;
    return FillTo(_scale, share, seconds);
}

Routine MgDarkcreaturesStage::Run() {
    _dragable->StartDrag();
    co_await _monsterController->StartMonsters(AreaOf(_dragable->Object()));
}

void MgDarkcreaturesStage::OnMonsterPassed() {
    if (!IsUnderWay()) return;
    PlayIfSet(_onPassedSound);
    Sequence().Append(Tween::Fade(_damageImages, 1, 0.2f)).Append(Tween::Fade(_damageImages, 0, 0.5f));
    Count(-1);
}

void MgDarkcreaturesStage::Count(float points) {
    if (!IsUnderWay()) return;  // another wave may have the same monsters
    _state.ScaleValue = std::clamp(_state.ScaleValue + points, 0.0f, _destroyCountToWin);
    ShowScale(0.3f).TiedTo(Object()).OnComplete([this] {
        RaiseStateUpdateEvent();
        if (CheckWin()) WinGame();
    });
}

// Each that was caught in the last moment tells of it, and the next wave may have begun by then.
void MgDarkcreaturesStage::WinGame() {
    if (!IsUnderWay()) return;
    _monsterController->StopMonsters();
    _dragable->StopDrag();  // before the next wave comes, for which it may be needed
    OnStageCompleted();
}

void MgDarkcreaturesStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible)
        onComplete();
    else
        StartRoutine(Empty(std::move(onComplete)));
}

Routine MgDarkcreaturesStage::Empty(Callback onComplete) {
    _state.ScaleValue = 0;
    ShowScale(0.3f);
    co_await _monsterController->ReturnMonsters();
    onComplete();
}

Routine MgDarkcreaturesStage::Skip(bool) {
    _state.ScaleValue = _destroyCountToWin;
    RaiseStateUpdateEvent();
    ShowScale(0.3f);
    co_await _monsterController->ReturnMonsters();
    WinGame();
}

REGISTER_COMPONENT(MgDarkcreaturesMonster);
REGISTER_COMPONENT(MgDarkcreaturesMonstersController);
REGISTER_COMPONENT(MgDarkcreaturesDragable);
REGISTER_COMPONENT(MgDarkcreaturesStage);
