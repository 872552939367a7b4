#include "minigames/flowerpots/flowerpots.h"

#include "engine/base/clock.h"
#include "engine/reflection/register.h"
#include "kits/places.h"
#include "kits/sounds.h"

// ---- the state

void MgTrespasserStage::Init() {
    _initialPosition = _setPlayer->Object().Position();
    _setPlayer->Object().Need<MgTrespasserPiece>().OnPressed.Add(this, &MgTrespasserStage::OnPlayerPressed);
    _house->OnPressed.Add(this, &MgTrespasserStage::OnHousePressed);
    _startSlots.assign(_ladderSlots.size(), -1);
    for (int i = 0; i < static_cast<int>(_setLadders.size()); ++i) {
        _setLadders[i]->OnPressed.Add(this, &MgTrespasserStage::OnLadderPressed);
        for (std::size_t slot = 0; slot < _ladderSlots.size(); ++slot)
            if ((_ladderSlots[slot]->Position() - _setLadders[i]->Object().Position()).Length() < 1)
                _startSlots[slot] = i;
    }
}

// Whoever begins again finds the ladders as he left them.
MgTrespasserState MgTrespasserStage::GetDefaultState() {
    return {.PlayerHealth = static_cast<int>(_healthSlot.size()),
            .SlotStates = _state.SlotStates.empty() ? _startSlots : _state.SlotStates};
}

MgTrespasserState MgTrespasserStage::GetSolvedState() const {
    State solved = _state;
    solved.PlayerFloorLevel = 4;
    return solved;
}

bool MgTrespasserStage::IsValid(const State& state) const {
    std::vector<int> ladders = state.SlotStates;
    std::erase(ladders, -1);
    return state.PlayerFloorLevel >= 0 && state.PlayerFloorLevel <= 4 &&
           state.PlayerHealth <= static_cast<int>(_healthSlot.size()) && ladders.size() == _setLadders.size() &&
           IsArrangement(ladders);
}

void MgTrespasserStage::UpdateState(const State& state) {
    _stones.Clear();
    _wantedX.reset();
    _isClimbing = false;
    _safe = 0;
    ShowHealth();
    _gift->SetActive(CheckWin());
    for (std::size_t slot = 0; slot < _ladderSlots.size(); ++slot)
        if (const int ladder = state.SlotStates[slot]; ladder != -1) {
            Tween::KillAllOf(_setLadders[ladder]->Object());
            _setLadders[ladder]->Object().SetPosition(_ladderSlots[slot]->Position());
        }
    Tween::KillAllOf(_setPlayer->Object());
    _setPlayer->Object().SetPosition(PlaceOn(state.PlayerFloorLevel));
    _setPlayer->Play("idle", true);
    _setEnemy->Play("idle", true);
}

Vec2 MgTrespasserStage::PlaceOn(int floor) const {
    return _initialPosition + Vec2{0, _moveDistance * static_cast<float>(floor)};
}

void MgTrespasserStage::ShowHealth() {
    for (int i = 0; i < static_cast<int>(_healthSlot.size()); ++i) _healthSlot[i]->SetActive(i < _state.PlayerHealth);
}

std::optional<Routine> MgTrespasserStage::JourneyTo(const State& state) { return Travel(state.PlayerFloorLevel); }

Routine MgTrespasserStage::Travel(int floor) {
    _stones.Clear();
    _setPlayer->Play(floor > 0 ? "climb" : "idle", true);
    co_await Tween::Move(_setPlayer->Object(), PlaceOn(floor), 1).TiedTo(Object());
}

// ---- what the player holds

void MgTrespasserStage::OnPlayerPressed(MgTrespasserPiece&) {
    if (IsActiveStage()) PlayIfSet(_playerUpSfx);
    _walks.clear();
    Hold(Player);
}

void MgTrespasserStage::OnLadderPressed(MgTrespasserPiece& ladder) {
    if (IsActiveStage()) PlayIfSet(_ladderUpSfx);
    Hold(IndexOf(_setLadders, &ladder));
}

void MgTrespasserStage::OnHousePressed(MgTrespasserPiece&) {
    const Vec2 place = Input::Get().Position();
    if (IsActiveStage())
        PlayOpen(SendTo(place));
    else if (_wantedX)
        Follow(Player, place);  // he thinks again
}

void MgTrespasserStage::PutBack() {
    HoldStage::PutBack();
    _wantedX.reset();
}

void MgTrespasserStage::Follow(int thing, Vec2 pointer) {
    if (thing == Player)
        _wantedX = std::clamp(pointer.x, _leftRangeTransform->Position().x, _rightRangeTransform->Position().x);
    else
        _setLadders[thing]->Object().SetPosition(pointer - Vec2{0, _moveDistance / 2});
}

Routine MgTrespasserStage::LetGo(int thing) { return thing == Player ? TryClimbLadder() : SetLadder(thing); }

Routine MgTrespasserStage::SetLadder(int ladder) {
    const int former = IndexOf(_state.SlotStates, ladder);
    int slot = former;
    float nearest = _moveDistance;
    for (int i = 0; i < static_cast<int>(_ladderSlots.size()); ++i) {
        const float far = (_ladderSlots[i]->Position() - _setLadders[ladder]->Object().Position()).Length();
        if (far >= nearest || (_state.SlotStates[i] != -1 && i != former)) continue;
        nearest = far;
        slot = i;
    }
    PlayIfSet(_ladderDownSfx);
    if (slot != former) {
        std::swap(_state.SlotStates[former], _state.SlotStates[slot]);
        RaiseStateUpdateEvent();
    }
    const Vec2 foot = _ladderSlots[slot]->Position();
    co_await Tween::Move(_setLadders[ladder]->Object(), foot, 0.25f).TiedTo(Object());
    if (slot == former && IsOnHisFloor(ladder)) co_await SendTo(foot);
}

bool MgTrespasserStage::IsOnHisFloor(int ladder) const {
    const float foot = _ladderSlots[IndexOf(_state.SlotStates, ladder)]->Position().y;
    return std::abs(foot - _setPlayer->Object().Position().y) < _moveDistance / 2;
}

// ---- on his way

void MgTrespasserStage::Walk(float seconds) {
    if (!_wantedX || _isClimbing) return;
    SceneObject& player = _setPlayer->Object();
    const float way = *_wantedX - player.Position().x, step = _walkSpeed * seconds;
    const char* animation = std::abs(way) < 2 ? "idle" : way > 0 ? "run_to_right" : "run_to_left";
    if (_walks != animation) _setPlayer->Play(_walks = animation, true);
    player.SetPosition(Vec2(player.Position()) + Vec2{std::clamp(way, -step, step), 0});
}

int MgTrespasserStage::GetClosestLadder() const {
    const Vec2 place = _setPlayer->Object().Position();
    for (int i = 0; i < static_cast<int>(_ladderSlots.size()); ++i)
        if (_state.SlotStates[i] != -1 && (Vec2(_ladderSlots[i]->Position()) - place).Length() < _minSnapDistance)
            return i;
    return -1;
}

Routine MgTrespasserStage::SendTo(Vec2 place) {
    _walks.clear();
    Follow(Player, place);
    co_await TryClimbLadder();
}

// He first gets to where he has been sent, unless it is over meanwhile: then nobody moves him any more.
Routine MgTrespasserStage::TryClimbLadder() {
    while (_throwing.IsRunning() && _wantedX && std::abs(*_wantedX - _setPlayer->Object().Position().x) > 1)
        co_await NextFrame();
    _wantedX.reset();
    const int slot = IsLost() || !_throwing.IsRunning() ? -1 : GetClosestLadder();
    if (slot == -1) {
        _setPlayer->Play("idle", true);
        co_return;
    }
    _isClimbing = true;
    const Vec2 foot = _ladderSlots[slot]->Position();
    _setPlayer->Play("climb", true);
    co_await Tween::Move(_setPlayer->Object(), foot, 0.2f).TiedTo(Object());
    co_await Tween::Move(_setPlayer->Object(), foot + Vec2{0, _moveDistance}, 0.7f).Ease(Ease::Linear).TiedTo(Object());
    _setPlayer->Play("idle", true);
    _isClimbing = false;
    ++_state.PlayerFloorLevel;
    RaiseStateUpdateEvent();
}

// ---- from above

Routine MgTrespasserStage::Run() {
    _throwing = StartRoutine(ThrowStones());
    const auto ends = std::shared_ptr<void>(nullptr, [stones = _throwing](void*) mutable { stones.Stop(); });
    for (;;) {
        co_await NextFrame();
        const float seconds = Clock::Get().Delta();
        _safe = std::max(0.0f, _safe - seconds);
        Walk(seconds);
        TakeHits();
    }
}

// Every second one is meant for him.
Routine MgTrespasserStage::ThrowStones() {
    for (bool isMeant = false;; isMeant = !isMeant) {
        SceneObject& enemy = _setEnemy->Object();
        const float left = _leftRangeTransform->Position().x, right = _rightRangeTransform->Position().x;
        const float x =
            isMeant && !IsSheltered() ? _setPlayer->Object().Position().x : Random::Get().Range(left, right);
        co_await Tween::MoveX(enemy, x, _movementTime).Ease(Ease::SineInOut).TiedTo(Object());
        _setEnemy->Play("attack", false);
        _setEnemy->Queue("idle", true);
        co_await Seconds(0.7f);
        ThrowStone();
    }
}

void MgTrespasserStage::ThrowStone() {
    constexpr float FallTime = 4;
    const Vec2 from = _setEnemy->Object().Position();
    MgTrespasserProjectile& stone = _stones.Send(*_setProjectile, *_setProjectile->Object().Parent(), from);
    PlayIfSet(_throwSfx);
    Tween::TurnThrough(stone.Object(), from.x > 0 ? 300.0f : -300.0f, FallTime).TiedTo(Object());
    Tween::MoveY(stone.Object(), _ground->Position().y, FallTime)
        .Ease(Ease::QuadIn)
        .TiedTo(Object())
        .OnComplete([this, &stone] { _stones.FadeOut(stone, 0.2f); });
}

void MgTrespasserStage::TakeHits() {
    if (_isClimbing || _safe > 0 || _state.PlayerHealth <= 0 || CheckWin()) return;
    constexpr Vec2 Reach{42, 46};  // of his middle
    const Vec2 middle = Vec2(_setPlayer->Object().Position()) + Vec2{0, 40};
    for (const auto& stone : _stones.InTheAir()) {
        const Vec2 way = Vec2(stone->Object().Position()) - middle;
        if (std::abs(way.x) > Reach.x || std::abs(way.y) > Reach.y) continue;
        _stones.FadeOut(*stone, 0.15f);
        if (!IsSheltered()) TakeHit();
        return;
    }
}

// In the doorway, so that one can look at the house first.
bool MgTrespasserStage::IsSheltered() const {
    constexpr float Doorway = 25;
    return (Vec2(_setPlayer->Object().Position()) - _initialPosition).Length() < Doorway;
}

void MgTrespasserStage::TakeHit() {
    _safe = 1;
    PlayIfSet(_hitSfx);
    _setPlayer->Play("get_hit", false);
    _setPlayer->Queue("idle", true);
    --_state.PlayerHealth;
    ShowHealth();
    RaiseStateUpdateEvent();
    if (_state.PlayerHealth == 0) OnStageFailed();
}

// ---- the end

Routine MgTrespasserStage::Win() {
    _stones.Clear();
    Tween::KillAllOf(_setEnemy->Object());
    const float x = _setPlayer->Object().Position().x;
    const float beside = x > 0 ? x - 90 : x + 90;
    co_await Tween::MoveX(_setEnemy->Object(), beside, 0.6f).TiedTo(Object());
    _setPlayer->Play("win", true);
    _setEnemy->Play("win", true);
    _gift->SetActive(true);
    co_await Seconds(1.5f);
}

REGISTER_COMPONENT(MgTrespasserPiece);
REGISTER_COMPONENT(MgTrespasserProjectile);
REGISTER_COMPONENT(MgTrespasserStage);
