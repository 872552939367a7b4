#include "minigames/flowerpots/flowerpots.h"

#include "engine/base/clock.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "interface/cursor_manager.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"

// ---- where ladders stand

void MgTrespasserLadderSlot::SetLadder(const Ref<MgTrespasserLadder>& ladder) {
    _heldLadder = ladder;
    if (_ladderSlotSprite != &Object()) return ShowIfSet(_ladderSlotSprite, {}, !ladder);
    const Ref<Tintable> mark = OwnPicture(Object());  // only that goes: the ladder may be taken by its slot
    if (!mark) return;
    if (!_markColor) _markColor = mark->GetColor();
    mark->SetColor(_markColor->WithAlpha(ladder ? 0 : _markColor->a));
}

void MgTrespasserLadderSlot::OnPointerEnter(const PointerEvent&) {
    if (_heldLadder && CursorManager::Instance) CursorManager::Instance->ShowCursor(CURSORTYPE::GET, false);
}

void MgTrespasserLadderSlot::OnPointerExit(const PointerEvent&) {
    if (CursorManager::Instance) CursorManager::Instance->ShowCursor(CURSORTYPE::DEFAULT, false);
}

// ---- the state

void MgTrespasserStage::Init() {
    _setPlayer->Init();
    _setPlayer->OnPressed.Add(this, &MgTrespasserStage::OnPlayerPressed);
    _setPlayer->OnHit.Add(this, &MgTrespasserStage::TakeHit);
    if (_house) _house->OnPressed.Add(this, &MgTrespasserStage::OnHousePressed);
    for (int i = 0; i < static_cast<int>(_setLadders.size()); ++i)
        _presses.push_back(_setLadders[i]->OnPressed.Listen([this, i](MgTrespasserPiece&) { TakeLadder(i); }));
    for (int i = 0; i < static_cast<int>(_ladderSlots.size()); ++i) {
        _startSlots.push_back(IndexOf(_setLadders, _ladderSlots[i]->HeldLadder().Get()));
        _presses.push_back(_ladderSlots[i]->OnPressed.Listen([this, i](MgTrespasserPiece&) {
            if (_state.SlotStates[i] != -1) TakeLadder(_state.SlotStates[i]);
        }));
    }
}

// Whoever begins again finds the ladders as he left them.
MgTrespasserState MgTrespasserStage::GetDefaultState() {
    return {.PlayerHealth = static_cast<int>(_healthSlot.size()),
            .SlotStates = _state.SlotStates.empty() ? _startSlots : _state.SlotStates};
}

bool MgTrespasserStage::IsValid(const State& state) const {
    std::vector<int> ladders = state.SlotStates;
    std::erase(ladders, -1);
    return state.PlayerFloorLevel >= 0 && state.PlayerFloorLevel <= 4 &&
           state.PlayerHealth <= static_cast<int>(_healthSlot.size()) && ladders.size() == _setLadders.size() &&
           IsArrangement(ladders);
}

void MgTrespasserStage::UpdateState(const State& state) {
    ShowHealth();
    Appear(_house);
    for (std::size_t slot = 0; slot < _ladderSlots.size(); ++slot) {
        const int ladder = state.SlotStates[slot];
        _ladderSlots[slot]->SetLadder(ladder == -1 ? Ref<MgTrespasserLadder>() : _setLadders[ladder]);
        if (ladder == -1) continue;
        SceneObject& object = _setLadders[ladder]->Object();
        Tween::KillAllOf(object);
        object.SetActive(true);
        object.SetPosition(_ladderSlots[slot]->Object().Position());
    }
    _setPlayer->StandOn(state.PlayerFloorLevel);
    _setEnemy->Object().SetActive(true);
    _setEnemy->StopEnemy();
}

void MgTrespasserStage::ShowHealth() {
    for (int i = 0; i < static_cast<int>(_healthSlot.size()); ++i)
        ShowIfSet(_healthSlot[i], {}, i < _state.PlayerHealth);
}

// ---- what the player holds

void MgTrespasserStage::OnPlayerPressed() {
    if (IsActiveStage()) PlayIfSet(_playerUpSfx);
    Hold(Player);
}

void MgTrespasserStage::TakeLadder(int ladder) {
    if (!IsActiveStage()) {
        _called = ladder;
        if (_setPlayer->IsOnHisWay() && CanSendHimTo(ladder)) _setPlayer->SendTo(FootOf(ladder));
        return;
    }
    PlayIfSet(_ladderUpSfx);
    Tween::KillAllOf(_setLadders[ladder]->Object());  // it may still find its place
    _grip = Vec2(_setLadders[ladder]->Object().Position()) - Input::Get().Position();
    _ladderSlots[IndexOf(_state.SlotStates, ladder)]->SetLadder(nullptr);
    Hold(ladder);
}

void MgTrespasserStage::OnHousePressed(MgTrespasserPiece&) {
    const Vec2 place = Input::Get().Position();
    if (IsActiveStage())
        PlayOpen(SendTo(place));
    else if (_setPlayer->IsOnHisWay())
        _setPlayer->SendTo(place);  // he thinks again
}

void MgTrespasserStage::PutBack() {
    HoldStage::PutBack();
    _setPlayer->StopWalking();
}

void MgTrespasserStage::Follow(int thing, Vec2 pointer) {
    if (thing == Player)
        _setPlayer->LeadTo(pointer);
    else
        _setLadders[thing]->Object().SetPosition(pointer + _grip);
}

Routine MgTrespasserStage::LetGo(int thing) {
    if (thing != Player) return SetLadder(thing);
    PlayIfSet(_playerDownSfx);
    return TryClimbLadder();
}

// It goes to the nearest slot that is free.
Routine MgTrespasserStage::SetLadder(int ladder) {
    const int former = IndexOf(_state.SlotStates, ladder);
    int slot = former;
    float nearest = _setPlayer->MoveDistance();
    for (int i = 0; i < static_cast<int>(_ladderSlots.size()); ++i) {
        const Vec2 place = _ladderSlots[i]->Object().Position();
        const float far = (place - _setLadders[ladder]->Object().Position()).Length();
        if (far >= nearest || (_state.SlotStates[i] != -1 && i != former)) continue;
        nearest = far;
        slot = i;
    }
    PlayIfSet(_ladderDownSfx);
    _ladderSlots[slot]->SetLadder(_setLadders[ladder]);
    if (slot != former) {
        std::swap(_state.SlotStates[former], _state.SlotStates[slot]);
        RaiseStateUpdateEvent();
    }
    const Tween settling = Tween::Move(_setLadders[ladder]->Object(), FootOf(ladder), 0.4f).TiedTo(Object());
    if (slot != former || !WasOnlyPressed()) co_return;  // meanwhile the next one can be taken
    _called = ladder;
    co_await settling;
    if (_called != -1 && CanSendHimTo(_called)) co_await SendTo(FootOf(_called));
}

Vec2 MgTrespasserStage::FootOf(int ladder) const {
    return _ladderSlots[IndexOf(_state.SlotStates, ladder)]->Object().Position();
}

// Where he goes by himself a ladder of his own floor is only pointed at.
bool MgTrespasserStage::CanSendHimTo(int ladder) const { return _house && _setPlayer->IsOnFloorOf(FootOf(ladder)); }

// ---- on his way

Routine MgTrespasserStage::Run() {
    _isOut = true;
    const auto ends = std::shared_ptr<void>(nullptr, [this](void*) {
        _isOut = false;
        if (_setEnemy) _setEnemy->StandStill();
    });
    _setEnemy->StartEnemy();
    for (;;) {
        co_await NextFrame();
        _setPlayer->Walk(Clock::Get().Delta());
    }
}

Routine MgTrespasserStage::SendTo(Vec2 place) {
    _setPlayer->SendTo(place);
    co_await TryClimbLadder();
}

int MgTrespasserStage::GetClosestLadder() const {
    const Vec2 place = _setPlayer->Object().Position();
    const float reach = _minSnapDistance * Object().Scale().y;
    for (int i = 0; i < static_cast<int>(_ladderSlots.size()); ++i)
        if (_state.SlotStates[i] != -1 && (Vec2(_ladderSlots[i]->Object().Position()) - place).Length() < reach)
            return i;
    return -1;
}

// He first gets to where he has been sent, unless it is over meanwhile: then nobody moves him any more.
Routine MgTrespasserStage::TryClimbLadder() {
    while (_isOut && _setPlayer->IsOnHisWay()) co_await NextFrame();
    const int slot = _isOut && !IsLost() ? GetClosestLadder() : -1;
    if (slot == -1) co_return;
    const InputLock::Token lock = InputLock::Get().Take(this);  // what is pressed or dragged meanwhile comes after it
    co_await _setPlayer->ClimbFrom(_ladderSlots[slot]->Object().Position());
    ++_state.PlayerFloorLevel;
    RaiseStateUpdateEvent();
}

void MgTrespasserStage::TakeHit(MgTrespasserProjectile& stone) {
    _setEnemy->Remove(stone);
    if (!_isOut || IsLost() || _setPlayer->IsInDoorway()) return;
    PlayIfSet(_hitSfx);
    --_state.PlayerHealth;
    ShowHealth();
    RaiseStateUpdateEvent();
    if (!IsLost()) return _setPlayer->BeHit();
    _setPlayer->Lose();
    _setEnemy->Win();
    OnStageFailed();
}

// ---- reset, skip and the end

Routine MgTrespasserStage::GoBackToStart() {
    if (!IsLost()) _setPlayer->Rest();
    co_await Tween::Move(_setPlayer->Object(), _setPlayer->PlaceOn(0), 1).TiedTo(Object());
}

Routine MgTrespasserStage::Skip(bool) {
    _state.PlayerFloorLevel = 4;
    RaiseStateUpdateEvent();
    _setPlayer->Climb();
    const Vec2 top = _movePoint ? Vec2(_movePoint->Position()) : _setPlayer->PlaceOn(_state.PlayerFloorLevel);
    co_await Tween::Move(_setPlayer->Object(), top, 1).TiedTo(Object());
    CompleteIfWon();
}

Routine MgTrespasserStage::WinRoutine() {
    _setEnemy->StopEnemy();
    if (_stageCompleteOptionals) {
        co_await Tween::Move(_setEnemy->Object(), _enemyMovePoint->Position(), 1).TiedTo(Object());
        _setEnemy->Lose();
        co_await Seconds(2);
        _setEnemy->Object().SetActive(false);
        co_await Tween::Move(_setPlayer->Object(), _playerMovePoint->Position(), 1).TiedTo(Object());
        _setPlayer->Win();
        co_await Seconds(2);
        _setPlayer->Object().SetActive(false);
    } else {
        _setPlayer->Win();
        _setEnemy->Lose();
    }
    co_await Seconds(1.5f);
}

REGISTER_COMPONENT(MgTrespasserPiece);
REGISTER_COMPONENT(MgTrespasserLadder);
REGISTER_COMPONENT(MgTrespasserLadderSlot);
REGISTER_COMPONENT(MgTrespasserStage);
