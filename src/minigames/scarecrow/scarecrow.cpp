#include "minigames/scarecrow/scarecrow.h"

#include "core/own_size.h"
#include "engine/base/clock.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/acting.h"
#include "kits/grid.h"
#include "kits/looped_sound.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

// ---- who is about

void MgRunawayEnemy::Show(float seconds, float scale) {
    const int last = static_cast<int>(_points.size()) - 1;
    const auto place = [this](int point) { return Vec2(_points[point]->Position()); };
    if (last == 0) return Object().SetPosition(place(0));
    bool isForward = _direction || _isWayLooped;
    int from = 0, to = 1;
    float legTime = 0;
    for (;;) {
        constexpr float Shortest = 0.01f;
        legTime = std::max(Shortest, (place(to) - place(from)).Length() / (_speed * scale));
        const bool isEnd = !_isWayLooped && (to == 0 || to == last);
        const float rest = isEnd ? _delayInEnd : 0;
        if (seconds <= legTime + rest) break;
        seconds -= legTime + rest;
        if (isEnd) isForward = to == 0;
        from = std::exchange(to, isForward ? to + 1 : to - 1);
        if (to > last) to = 0;
    }
    const Vec2 way = place(to) - place(from);
    Object().SetPosition(place(from) + way * std::min(1.0f, seconds / legTime));
    if (!_looks) return;
    if (std::abs(way.x) > 1) LookLeft(*_looks, way.x < 0);
    _looks->SetLocalPosition({0, 5 * std::abs(std::sin(seconds * 6))});
}

// ---- the state

void MgRunawayStage::Init() {
    for (const auto& step : _steps) PutAway(step);
    for (const auto& tree : _trees) tree->PutOut();
    _presses = TellNumbers<MgRunawayTree, PointerEventsHandler>(_trees, &PointerEventsHandler::OnMouseClick,
                                                                [this](int tree) { Press(tree); });
}

bool MgRunawayStage::IsValid(const State& state) const {
    return state.CurrentTree >= 0 && state.CurrentTree < static_cast<int>(_trees.size());
}

void MgRunawayStage::UpdateState(const State& state) {
    _isWatched = true;
    Appear(_character);
    for (const auto& enemy : _enemies) {
        enemy->Object().SetActive(true);
        CanvasGroup::Of(enemy->Object()).Restore();
        enemy->SetAlarmed(false, 0);
        enemy->Show(0, Object().Scale().y);
    }
    for (int i = 0; i < static_cast<int>(_trees.size()); ++i) _trees[i]->SetActive(i == state.CurrentTree);
    Stand();
    RefreshTargets(0);
}

void MgRunawayStage::Stand() {
    SetRunning(false);
    for (const auto& shown : {_character, _running})
        if (shown) shown->SetPosition(_trees[_state.CurrentTree]->Object().Position());
}

void MgRunawayStage::SetRunning(bool isRunning) {
    CanvasGroup::Of(*_character).SetAlpha(isRunning && _running ? 0 : 1);
    if (_running) _running->SetActive(isRunning);
}

// ---- on patrol

Routine MgRunawayStage::Run() {
    for (float seconds = 0;; seconds += Clock::Get().Delta()) {
        for (const auto& enemy : _enemies) enemy->Show(seconds, Object().Scale().y);
        co_await NextFrame();
    }
}

MgRunawayEnemy* MgRunawayStage::FindWitness() const {
    const Vec3 place = Runner().Position();
    const float near = _dangerousDistance * Object().Scale().x;
    for (const auto& enemy : _enemies)
        if (Vec2(enemy->Object().Position() - place).Length() < near) return enemy.Get();
    return nullptr;
}

// ---- a run

std::vector<Vec2> MgRunawayStage::Way(int from, int to) const {
    for (const TreeRelation& relation : _relations) {
        std::vector<Vec2> way;
        for (const auto& point : relation.Waypoints) way.emplace_back(point->Position());
        if (relation.TreeIds == std::array{to, from})
            std::ranges::reverse(way);
        else if (relation.TreeIds != std::array{from, to})
            continue;
        way.emplace_back(_trees[to]->Object().Position());
        return way;
    }
    return {};
}

std::vector<int> MgRunawayStage::TreesNear(int tree) const {
    std::vector<int> trees;
    for (int i = 0; i < static_cast<int>(_trees.size()); ++i)
        if (!Way(tree, i).empty()) trees.push_back(i);
    return trees;
}

void MgRunawayStage::ShowTargets(const std::vector<int>& trees, float seconds) {
    for (int i = 0; i < static_cast<int>(_trees.size()); ++i) _trees[i]->SetOpen(IndexOf(trees, i) != -1, seconds);
}

Routine MgRunawayStage::GoTo(int tree) {
    PlayIfSet(_clickSound);
    _trees[_state.CurrentTree]->SetActive(false);
    SetRunning(true);
    _witness = nullptr;
    {
        const LoopedSound steps(_stepsSound);
        co_await Walk(Way(_state.CurrentTree, tree), _characterSpeed);
    }
    if (_witness) {  // he stands as if he had always stood there
        PlayIfSet(_failSound);
        _witness->SetAlarmed(true, 0.1f);
        _character->SetPosition(Runner().Position());
        SetRunning(false);
        co_await Seconds(0.9f);
        _witness->SetAlarmed(false, 0.3f);
        co_await Tween::Fade(CanvasGroup::Of(*_character), 0, 0.25f).TiedTo(Object());
    } else {
        _state.CurrentTree = tree;
        PlayIfSet(_enterToTreeSound);
    }
    Stand();
    _trees[_state.CurrentTree]->SetActive(true);
}

Routine MgRunawayStage::Walk(std::vector<Vec2> way, float speed) {
    const float stepTime = 0.2f * _characterSpeed / speed;
    SceneObject& runaway = Runner();
    float sinceStep = 0;
    for (const Vec2 place : way) {
        const Vec2 ahead = place - Vec2(runaway.Position());
        if (_running && std::abs(ahead.x) > 1) LookLeft(runaway, ahead.x < 0);
        Tween walk = Tween::Move(runaway, place, ahead.Length() / (speed * Object().Scale().y))
                         .Ease(Ease::Linear)
                         .TiedTo(Object());
        for (; walk.IsActive(); sinceStep += Clock::Get().Delta()) {
            if (sinceStep > stepTime) {
                sinceStep = 0;
                LeaveStep(ahead);
            }
            if (_isWatched) _witness = FindWitness();
            if (_witness) {
                walk.Kill();
                co_return;
            }
            co_await NextFrame();
        }
    }
}

void MgRunawayStage::LeaveStep(Vec2 way) {
    constexpr float Beside = 10, FadeTime = 0.4f;
    if (_steps.empty()) return;
    const std::size_t number = _stepsLeft++ % _steps.size();
    const SceneObject& model = *_steps[number];
    const Vec2 left = Vec2{-way.y, way.x} / std::max(way.Length(), 0.00001f);
    SceneObject& step = Instantiate(model, &LayerOfCopies(model, Object()));
    const Vec2 beside = _feet + left * (number % 2 ? -Beside : Beside);
    step.SetPosition(Vec2(Runner().Position()) + beside * Object().Scale().y);
    step.SetAngle(std::atan2(way.y, way.x) * 180 / Pi - 90);
    const Ref<Tintable> print = OwnPicture(step);
    Tween::Fade(print, 0, 0);
    Sequence()
        .Append(Tween::Fade(print, 1, FadeTime))
        .Append(Tween::Fade(print, 0, FadeTime))
        .OnComplete([gone = Ref<SceneObject>(step)] {
            if (gone) World::Get().Destroy(*gone);
        });
}

// To the goal, without coming back to a tree that he has passed.
bool MgRunawayStage::LeadsOn(int tree, const std::vector<int>& passed) const {
    const auto hasPassed = [&passed](int other) { return IndexOf(passed, other) != -1; };
    const Reach ahead(tree, static_cast<int>(_trees.size()), [&](int from) {
        std::vector<int> trees = TreesNear(from);
        std::erase_if(trees, hasPassed);
        return trees;
    });
    return !hasPassed(tree) && ahead.StepsTo(Goal()) != -1;
}

// Nobody is looking, and he runs twice as fast: each time as far ahead as a way leads that doesn't end there.
Routine MgRunawayStage::Skip(bool /*isChained*/) {
    _isWatched = false;
    for (const auto& enemy : _enemies) Tween::Fade(CanvasGroup::Of(enemy->Object()), 0, 0.2f);
    ShowTargets({}, 0.1f);
    _trees[_state.CurrentTree]->SetActive(false);
    SetRunning(true);
    for (std::vector<int> passed; !CheckWin();) {
        passed.push_back(_state.CurrentTree);
        int next = Goal();  // where no way leads there he only turns up
        for (const int tree : FindTargets())
            if (LeadsOn(tree, passed)) next = tree;
        co_await Walk(Way(_state.CurrentTree, next), _characterSpeed * 2);
        _state.CurrentTree = next;
    }
    RaiseStateUpdateEvent();
    Stand();
    _trees[_state.CurrentTree]->SetActive(true);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgRunawayTree);
REGISTER_COMPONENT(MgRunawayEnemy);
REGISTER_COMPONENT(MgRunawayStage);
