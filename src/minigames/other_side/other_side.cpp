#include "minigames/other_side/other_side.h"

#include "core/collections.h"
#include "engine/base/clock.h"
#include "engine/content/instantiate.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"

void MmgOldarcadeCharacter::SetAnimationTrigger(const std::string& newTrigger) {
    if (auto* animator = Object().Get<Animator>()) {
        for (const char* trigger : {"idle", "run", "jump", "collide", "win"}) animator->ResetTrigger(trigger);
        animator->SetTrigger(newTrigger);
    } else if (newTrigger == "jump" || newTrigger == "collide") {
        Act(Object(), newTrigger);
    } else {
        ActOn(Object(), newTrigger);
    }
}

// ---- the level, made once

void MmgOldarcadeStage::Init() {
    if (_playButton)
        _presses.push_back(_playButton->OnMouseClick.Listen([this](PointerEventsHandler&) { OnPlayButtonClick(); }));
    if (_joystick)
        _presses.push_back(_joystick->OnMouseClick.Listen([this](PointerEventsHandler&) { OnJoystickClick(); }));
    if (_screen) _screen->OnMouseClick.Add(this, &MmgOldarcadeStage::OnScreenClick);
    for (const auto& pressed : {_playButton, _joystick, _screen}) Appear(pressed);
    Appear(_character);
    _characterStartPosition = _character->Object().LocalPosition();
    _groundStart = _parentForInstantiatedGroundTiles->LocalPosition();
    _backStart = _parentForInstantiatedBackTiles->LocalPosition();
    GenerateGround();
    GenerateBack();
    GenerateObstacles();
}

SceneObject& MmgOldarcadeStage::Copy(const SceneObject& model, SceneObject& parent, Vec2 place) {
    SceneObject& copy = Instantiate(model, &parent);
    copy.SetLocalPosition(place);
    copy.SetActive(true);
    return copy;
}

void MmgOldarcadeStage::GenerateGround() {
    const Vec2 next{SizeOf(*_groundPrototype).x, 0};
    Vec2 place = Vec2(_startGroundTile->LocalPosition()) + Vec2{SizeOf(*_startGroundTile).x, 0};
    _groundPrototype->SetLocalPosition(place);
    for (const auto& seen : {_parentForInstantiatedGroundTiles, _startGroundTile, _groundPrototype, _finishGroundTile})
        seen->SetActive(true);
    for (int i = 3; i < _numberOfGroundTiles; ++i)
        Copy(*_groundPrototype, *_parentForInstantiatedGroundTiles, place = place + next);
    _finishGroundTile->SetLocalPosition(place + next);
}

void MmgOldarcadeStage::GenerateBack() {
    const float width = SizeOf(*_movingBack).x;
    const int count =
        static_cast<int>(std::ceil(_backSpeed * static_cast<float>(_numberOfGroundTiles) / _groundSpeed + 1));
    const Vec2 start = _movingBack->LocalPosition();
    for (const auto& seen : {_parentForInstantiatedBackTiles, _movingBack}) seen->SetActive(true);
    for (int i = 1; i < count; ++i)
        Copy(*_movingBack, *_parentForInstantiatedBackTiles, start + Vec2{width * static_cast<float>(i), 0});
}

// None stands where the last steps are run.
void MmgOldarcadeStage::GenerateObstacles() {
    const float start = _startGroundTile->LocalPosition().x;
    const float lastSteps = start - PlaceOn(_character->Object(), *_startGroundTile).position.x;
    const float end = _finishGroundTile->LocalPosition().x - SizeOf(*_finishGroundTile).x / 2 - lastSteps;
    const float ground = _groundPrototype->LocalPosition().y;
    float x = start + SizeOf(*_startGroundTile).x / 2;
    while (x < end) {
        const auto& model = CollectionExtensions::GetRandomElement(_obstaclesPrototypes);
        _obstacles.push_back(Copy(*model, *_parentForInstantiatedGroundTiles, {x, ground}).GetInChildren<Collider2D>());
        x += std::max(10.0f, Random::Get().Range(_minDistanceBetweenObstacles, _maxDistanceBetweenObstacles));
    }
    for (const auto& model : _obstaclesPrototypes) PutAway(model);
}

float MmgOldarcadeStage::GetGroundDestinationX() const {
    return _finishGroundTile->LocalPosition().x - _startGroundTile->LocalPosition().x;
}

// ---- the state

void MmgOldarcadeStage::UpdateState(const State& state) {
    SetRunning(false);
    _isPlayPressed = false;
    _way = state.IsWon ? GetGroundDestinationX() : 0;
    _jump = -1;
    ShowCourse();
    if (state.IsWon) _character->Object().SetLocalPosition(FinishPlace());
    Tween::Fade(_winImage, state.IsWon ? 1 : 0, 0);
    CanvasGroup::Of(_character->Object()).Restore();
    _character->SetAnimationTrigger("idle");
}

void MmgOldarcadeStage::ShowCourse() {
    const float share = _way / SizeOf(*_groundPrototype).x / _groundSpeed * _backSpeed;  // of pieces of the background
    _parentForInstantiatedGroundTiles->SetLocalPosition(_groundStart - Vec2{_way, 0});
    _parentForInstantiatedBackTiles->SetLocalPosition(_backStart - Vec2{share * SizeOf(*_movingBack).x, 0});
    const float t = std::max(0.0f, _jump) / _jumpTime;
    _character->Object().SetLocalPosition(_characterStartPosition + Vec2{0, 4 * _jumpHeight * t * (1 - t)});
}

// ---- play

void MmgOldarcadeStage::SetRunning(bool isRunning) {
    _isGameRunning = isRunning;
    ShowIfSet(_playLight, {}, !isRunning && !_state.IsWon);
}

void MmgOldarcadeStage::OnPlayButtonClick() {
    if (_isGameRunning || _isPlayPressed) return;
    _isPlayPressed = true;
    if (_playButtonAnimator)
        Appear(_playButtonAnimator)->SetTrigger("onPlayButton");
    else if (_playButton)
        Tween::PunchScale(_playButton->Object(), {-0.15f, -0.15f, 0}, 0.3f);
}

void MmgOldarcadeStage::OnJoystickClick() {
    if (!_isGameRunning || _jump >= 0) return;
    _jump = 0;
    if (_joystickAnimator)
        Appear(_joystickAnimator)->SetTrigger("onJoystick");
    else if (_joystick)
        Tween::PunchAngle(_joystick->Object(), -14, 0.4f);
    PlayIfSet(_jumpAudio);
    _character->SetAnimationTrigger("jump");
}

void MmgOldarcadeStage::OnScreenClick(PointerEventsHandler&) {
    _isGameRunning ? OnJoystickClick() : OnPlayButtonClick();
}

Routine MmgOldarcadeStage::Run() {
    const float destination = GetGroundDestinationX();
    while (_way < destination) {
        co_await Until([this] { return _isPlayPressed; });
        _isPlayPressed = false;
        SetRunning(true);
        co_await RunCourse();
        SetRunning(false);
    }
    _state.IsWon = true;
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

Routine MmgOldarcadeStage::RunCourse() {
    _way = 0;
    _jump = -1;
    _character->SetAnimationTrigger("run");
    const float speed = GetGroundDestinationX() * _groundSpeed / (100 * static_cast<float>(_numberOfGroundTiles));
    while (_way < GetGroundDestinationX()) {
        ShowCourse();
        if (HasCollided()) {
            PlayIfSet(_collisionAudio);
            _character->SetAnimationTrigger("collide");
            co_return;
        }
        co_await NextFrame();
        const float seconds = Clock::Get().Delta();
        _way += speed * seconds;
        if (_jump >= 0 && (_jump += seconds) >= _jumpTime) {
            _jump = -1;
            _character->SetAnimationTrigger("run");
        }
    }
}

bool MmgOldarcadeStage::HasCollided() const {
    const auto touched = Physics::Get().Overlapping(*Ref(_character->Object().GetInChildren<Collider2D>()));
    return std::ranges::any_of(touched, [this](const Collider2D* collider) {
        return std::ranges::find(_obstacles, collider, &Ref<Collider2D>::Get) != _obstacles.end();
    });
}

// ---- reset, skip and the end

Routine MmgOldarcadeStage::Roll(float way) {
    _jump = -1;
    co_await Tween::Range(this, _way, way, 1,
                          [this](float there) {
                              _way = there;
                              ShowCourse();
                          })
        .Ease(Ease::Linear)
        .TiedTo(Object());
}

Routine MmgOldarcadeStage::RollBack(State start) {
    const Ref<CanvasGroup> character = CanvasGroup::Of(_character->Object());
    co_await Tween::Fade(character, 0, FadeTime()).TiedTo(Object());
    if (_way > 0) co_await Roll(0);
    UpdateState(start);
    character->SetAlpha(0);
    co_await Tween::Fade(character, character->OwnAlpha(), FadeTime()).TiedTo(Object());
}

Routine MmgOldarcadeStage::Skip(bool) {
    _state.IsWon = true;
    RaiseStateUpdateEvent();
    CanvasGroup& character = CanvasGroup::Of(_character->Object());
    co_await Tween::Fade(character, 0, FadeTime()).TiedTo(Object());
    co_await Roll(GetGroundDestinationX());
    _character->SetAnimationTrigger("idle");
    co_await Tween::Fade(character, character.OwnAlpha(), FadeTime()).TiedTo(Object());
    CompleteIfWon();
}

Vec2 MmgOldarcadeStage::FinishPlace() const {
    const SceneObject& character = _character->Object();
    return {PlaceOn(*_finishGroundTile, character).position.x, character.LocalPosition().y};
}

Routine MmgOldarcadeStage::Arrive() {
    _way = GetGroundDestinationX();
    _jump = -1;
    ShowCourse();
    _character->SetAnimationTrigger("run");
    co_await Tween::MoveLocal(_character->Object(), FinishPlace(), 1).TiedTo(Object());
    _character->SetAnimationTrigger("win");
    for (const float alpha : {1, 0, 1, 0, 1}) co_await Tween::Fade(_winImage, alpha, 0.25f).TiedTo(Object());
}

REGISTER_COMPONENT(MmgOldarcadeCharacter);
REGISTER_COMPONENT(MmgOldarcadeStage);
