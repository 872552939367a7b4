#include "minigames/ink_octopus/ink_octopus.h"

#include "engine/animation/skeleton_animator.h"
#include "engine/drawing/particle_system.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "engine/ui/mask.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"

#include <algorithm>

namespace MG::GhostFight {

namespace {

std::string NameOf(int kind) { return "Piece_" + std::to_string(kind); }

auto CountFull(const std::map<std::string, float>& kinds) {
    return std::ranges::count_if(kinds, [](const auto& kind) { return kind.second >= 1; });
}

}  // namespace

// ---- the window

void SpatteredGlass::OnCreated() {
    if (!_isWipedByHand) return;
    for (const auto& each : _blots) {
        auto& blot = PointerEventsHandler::Of(each->Object());
        blot.OnMouseClick.Add(this, &SpatteredGlass::Dab);
        blot.OnBeginMouseDrag.Add(this, &SpatteredGlass::BeginToRub);
        blot.OnMouseDrag.Add(this, &SpatteredGlass::Rub);
    }
}

void SpatteredGlass::Clean() {
    _isSeen.assign(_blots.size(), false);
    Read(-1);
    for (const auto& blot : _blots) {
        Tween::KillAllOf(blot->Object());
        LetPressesThrough(blot);
        blot->SetAlpha(0);
    }
}

// What falls close to another one is lost in it.
void SpatteredGlass::Spatter(Vec2 place) {
    const auto* window = Object().GetInParents<Mask>();
    if (window && !window->TakesHit(place)) return;  // some burst on their way to the board
    constexpr float Apart = 110;
    int free = -1;
    for (int i = 0; i < static_cast<int>(_blots.size()); ++i) {
        if (!_isSeen[i])
            free = i;
        else if ((Vec2(_blots[i]->Object().Position()) - place).Length() < Apart * Object().Scale().y)
            return;
    }
    if (free == -1) return;
    _isSeen[free] = true;
    SceneObject& blot = _blots[free]->Object();
    blot.SetPosition(place);
    Tween::KillAllOf(_blots[free]);  // it may still be fading
    _blots[free]->SetBlocksRaycasts(_isWipedByHand);
    Tween::Fade(_blots[free], 1, 0.15f).TiedTo(Object());
    Tween::PunchScale(blot, {0.25f, 0.25f, 0}, 0.4f).TiedTo(Object());
}

void SpatteredGlass::Wipe(Vec2 place) {
    const auto distance = [&](int i) { return (Vec2(_blots[i]->Object().Position()) - place).Length(); };
    int nearest = -1;
    for (int i = 0; i < static_cast<int>(_blots.size()); ++i)
        if (_isSeen[i] && (nearest == -1 || distance(i) < distance(nearest))) nearest = i;
    if (nearest != -1) Remove(nearest);
}

void SpatteredGlass::Remove(int blot) {
    _isSeen[blot] = false;
    const Ref<CanvasGroup> ink = _blots[blot];  // whoever wipes once more meets nothing under it
    Tween::Fade(ink, 0, 0.5f).TiedTo(Object()).OnComplete([ink] { ink->SetBlocksRaycasts(false); });
}

void SpatteredGlass::Read(int line) {
    _line = line;
    for (int i = 0; i < std::ssize(_letter); ++i) Tween::Fade(_letter[i], i == line ? 1 : 0, line == -1 ? 0 : 0.3f);
}

void SpatteredGlass::Dab(PointerEventsHandler& blot) {
    PlayIfSet(_wipeSound);
    Thin(IndexOf(_blots, blot.Object().Get<CanvasGroup>()), 0.35f);
}

void SpatteredGlass::BeginToRub(PointerEventsHandler&) {
    PlayIfSet(_wipeSound);
    _hand = Input::Get().Position();
}

// One stroke may go over several.
void SpatteredGlass::Rub(PointerEventsHandler& first) {
    constexpr float Enough = 130;
    const Vec2 last = std::exchange(_hand, Input::Get().Position());
    const SceneObject* hit = Pointer::Get().HitAt(_hand);
    const auto isHit = [hit](const Ref<CanvasGroup>& blot) { return hit && hit->IsWithin(blot->Object()); };
    const auto under = std::ranges::find_if(_blots, isHit);
    const int blot = under != _blots.end() ? static_cast<int>(under - _blots.begin())
                                           : IndexOf(_blots, first.Object().Get<CanvasGroup>());
    Thin(blot, (_hand - last).Length() / (Enough * BoardScaleOf(Object())));
}

// What is left of it in the end goes by itself.
void SpatteredGlass::Thin(int blot, float share) {
    if (!_isSeen[blot]) return;
    Tween::KillAllOf(_blots[blot]);
    _blots[blot]->SetAlpha(_blots[blot]->Alpha() - share);
    if (_blots[blot]->Alpha() >= 0.5f) return;
    Remove(blot);
    if (_line + 1 < std::ssize(_letter)) Read(_line + 1);
}

// ---- the state

MgGhostFightController MgGhostFightManager::GetDefaultState() {
    State state;
    for (const auto& row : PlayerPanel().Rows()) state.Player[NameOf(row->Type())] = 0;
    for (const auto& row : EnemyPanel().Rows()) state.Enemy[NameOf(row->Type())] = 0;
    return state;
}

bool MgGhostFightManager::IsValid(const State& state) const {
    const auto isFill = [](const auto& kind) { return kind.second >= 0; };
    return std::ranges::all_of(state.Player, isFill) && std::ranges::all_of(state.Enemy, isFill);
}

void MgGhostFightManager::UpdateState(const State&) {
    const auto show = [](const GhostFightPanel& panel, std::map<std::string, float>& values) {
        for (const auto& row : panel.Rows()) row->SetValue(values[NameOf(row->Type())]);  // 0 if it came after the save
    };
    show(PlayerPanel(), _state.Player);
    show(EnemyPanel(), _state.Enemy);
    _isAnimationPlaying = false;
    for (const auto& [skeleton, name] :
         {std::pair(_playerAnimation, _playerStaticName), std::pair(_enemyAnimation, _enemyStaticName),
          std::pair(_failSkeleton, _failStaticName)})
        if (skeleton) skeleton->Play(name, true);
    for (const auto& fighter : {_playerAnimation, _enemyAnimation}) Appear(fighter);
    for (const auto& effect : {_playerParticle, _enemyParticle})
        if (effect) effect->Object().SetActive(false);
    Match3Board().LoadBoard(Match3Board().GetStart());
    if (_window) Appear(_window)->Clean();
}

bool MgGhostFightManager::IsLost() { return CountFull(_state.Enemy) >= 3; }

bool MgGhostFightManager::CheckWin() { return !IsLost() && CountFull(_state.Player) == std::ssize(_state.Player); }

// ---- a hit

// What starts an animation shows no effect. What bursts meanwhile does.
void MgGhostFightManager::OnPiecePopped(GamePiece& piece) {
    Ref<ParticleSystem> effect;
    Asset<AudioClip> sound;
    const Vec2 place = piece.Object().Position();
    const auto hit = [&](const auto& attacker, const auto& attack, const auto& attackerStatic, const auto& other,
                         const auto& attacked, const auto& otherStatic) {
        const bool attacks = TryToPlay(attacker, attack, attackerStatic, 1);
        const bool isHit = !attacked.empty() && TryToPlay(other, attacked, otherStatic, 1);
        _isAnimationPlaying = attacks || isHit;
    };
    if (Fill(PlayerPanel(), _state.Player, piece.Type())) {
        hit(_playerAnimation, _playerAttackName, _playerStaticName, _enemyAnimation, _enemyAttackedName,
            _enemyStaticName);
        effect = _playerParticle;
        sound = _playerAttackSound;
        if (_window) _window->Wipe(place);
    }
    if (Fill(EnemyPanel(), _state.Enemy, piece.Type())) {
        hit(_enemyAnimation, _enemyAttackName, _enemyStaticName, _playerAnimation, _playerAttackedName,
            _playerStaticName);
        effect = _enemyParticle;
        sound = _enemyAttackSound;
        if (_window) _window->Spatter(place);
    }
    if (effect && !_isAnimationPlaying) StartRoutine(ShowEffect(effect));
    PlayIfSet(sound);
}

bool MgGhostFightManager::Fill(GhostFightPanel& panel, std::map<std::string, float>& values, int kind) {
    const auto value = values.find(NameOf(kind));
    if (value == values.end()) return false;
    panel.FillRow(kind, value->second += _drop);
    return true;
}

bool MgGhostFightManager::TryToPlay(const Ref<SkeletonAnimator>& skeleton, const std::string& name,
                                    const std::string& staticName, float seconds) {
    if (!skeleton || _isAnimationPlaying) return false;
    StartRoutine(PlayOnce(Appear(skeleton), name, staticName, seconds));
    return true;
}

Routine MgGhostFightManager::PlayOnce(Ref<SkeletonAnimator> skeleton, std::string name, std::string staticName,
                                      float seconds) {
    Appear(skeleton)->Play(name, false);
    co_await Seconds(seconds);
    skeleton->Play(staticName, true);
    _isAnimationPlaying = false;
}

Routine MgGhostFightManager::ShowEffect(Ref<ParticleSystem> effect) {
    effect->Object().SetActive(true);
    co_await Seconds(effect->Duration() + 0.5f);
    effect->Object().SetActive(false);
}

// ---- reset and skip

// Whoever has won gloats over a new board.
Routine MgGhostFightManager::ShowReset(bool isVisible, Callback onComplete) {
    if (!isVisible) {
        _hasFailed = IsLost();
        co_await Match3Board().PopAll();
    } else {
        co_await Match3Board().SlideIn();
        if (std::exchange(_hasFailed, false)) PlayFailure();
    }
    onComplete();
}

void MgGhostFightManager::PlayFailure() {
    const SkeletonAnimation* failure = _failSkeleton ? _failSkeleton->FindAnimation(_failAttackName) : nullptr;
    if (failure) _isAnimationPlaying = TryToPlay(_failSkeleton, _failAttackName, _failStaticName, failure->length);
}

void MgGhostFightManager::FillPlayersGlasses() {
    for (auto& [kind, value] : _state.Player) value = 1;
}

}  // namespace MG::GhostFight

REGISTER_COMPONENT(MG::GhostFight::SpatteredGlass);
REGISTER_COMPONENT(MG::GhostFight::MgGhostFightManager);
