#include "minigames/other_side/other_side.h"

#include "core/collections.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/base/clock.h"
#include "engine/content/instantiate.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "kits/sounds.h"

// ---- the level, made once

void MmgOldarcadeStage::Init() {
    _playButton->OnMouseClick.Add(this, &MmgOldarcadeStage::OnPlayButtonClick);
    _joystick->OnMouseClick.Add(this, &MmgOldarcadeStage::OnJoystickClick);
    _screen->OnMouseClick.Add(this, &MmgOldarcadeStage::OnScreenClick);
    _characterStartPosition = _character->Object().LocalPosition();
    GenerateGround();
    GenerateBack();
    GenerateObstacles();
}

SceneObject& MmgOldarcadeStage::Copy(const SceneObject& model, Vec2 place) {
    SceneObject& copy = Instantiate(model, model.Parent());
    copy.SetLocalPosition(place);
    copy.SetActive(true);
    return copy;
}

void MmgOldarcadeStage::GenerateGround() {
    const Vec2 start = _startGroundTile->Object().LocalPosition();
    const float width = _groundPrototype->Size().x;
    for (int i = 1; i < _numberOfGroundTiles - 1; ++i)
        Copy(_groundPrototype->Object(), start + Vec2{width * static_cast<float>(i), 0});
    _finishGroundTile->Object().SetLocalPosition(start + Vec2{width * static_cast<float>(_numberOfGroundTiles - 1), 0});
}

void MmgOldarcadeStage::GenerateBack() {
    const float width = _movingBack->Size().x;
    const int count =
        static_cast<int>(std::ceil(_backSpeed * static_cast<float>(_numberOfGroundTiles) / _groundSpeed + 1));
    const Vec2 start = _movingBack->Object().LocalPosition();
    for (int i = 1; i < count; ++i) Copy(_movingBack->Object(), start + Vec2{width * static_cast<float>(i), 0});
}

// None stands where the last steps are run.
void MmgOldarcadeStage::GenerateObstacles() {
    const float half = _startGroundTile->Size().x / 2, start = _startGroundTile->Object().LocalPosition().x;
    const float end = _finishGroundTile->Object().LocalPosition().x - half - (start - _characterStartPosition.x);
    float x = start + half;
    while (x < end) {
        const auto& model = CollectionExtensions::GetRandomElement(_obstaclesPrototypes);
        _obstacles.push_back(Copy(*model, {x, model->LocalPosition().y}).Get<Collider2D>());
        x += Random::Get().Range(_minDistanceBetweenObstacles, _maxDistanceBetweenObstacles);
    }
}

float MmgOldarcadeStage::GetGroundDestinationX() const {
    return _finishGroundTile->Object().LocalPosition().x - _startGroundTile->Object().LocalPosition().x;
}

// ---- the state

void MmgOldarcadeStage::UpdateState(const State& state) {
    _isGameRunning = _isPlayPressed = false;
    _way = state.IsWon ? GetGroundDestinationX() : 0;
    _jump = -1;
    ShowCourse();
    if (state.IsWon) _character->Object().SetPosition(FinishPlace());
    Tween::Fade(_winImage, state.IsWon ? 1 : 0, 0);
    _character->Play("idle", true);
}

void MmgOldarcadeStage::ShowCourse() {
    const float share = _way / _groundPrototype->Size().x / _groundSpeed * _backSpeed;  // of pieces of the background
    _parentForInstantiatedGroundTiles->SetLocalPosition(Vec2{-_way, 0});
    _parentForInstantiatedBackTiles->SetLocalPosition(Vec2{-share * _movingBack->Size().x, 0});
    const float t = std::max(0.0f, _jump) / _jumpTime;
    _character->Object().SetLocalPosition(_characterStartPosition + Vec2{0, 4 * _jumpHeight * t * (1 - t)});
}

// ---- play

void MmgOldarcadeStage::OnPlayButtonClick(PointerEventsHandler&) {
    if (_isGameRunning) return;
    _isPlayPressed = true;
    Tween::PunchScale(_playButton->Object(), {-0.15f, -0.15f, 0}, 0.3f);
}

void MmgOldarcadeStage::OnJoystickClick(PointerEventsHandler&) {
    if (!_isGameRunning || _jump >= 0) return;
    _jump = 0;
    Tween::PunchAngle(_joystick->Object(), -14, 0.4f);
    PlayIfSet(_jumpAudio);
    _character->Play("jump", false);
}

void MmgOldarcadeStage::OnScreenClick(PointerEventsHandler& screen) {
    _isGameRunning ? OnJoystickClick(screen) : OnPlayButtonClick(screen);
}

Routine MmgOldarcadeStage::Run() {
    const float destination = GetGroundDestinationX();
    while (_way < destination) {
        co_await Until([this] { return _isPlayPressed; });
        _isPlayPressed = false;
        _isGameRunning = true;
        co_await RunCourse();
        _isGameRunning = false;
    }
    _state.IsWon = true;
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

Routine MmgOldarcadeStage::RunCourse() {
    _way = 0;
    _jump = -1;
    _character->Play("run", true);
    const float speed = _groundPrototype->Size().x * _groundSpeed / 100;
    while (_way < GetGroundDestinationX()) {
        ShowCourse();
        if (HasCollided()) {
            PlayIfSet(_collisionAudio);
            _character->Play("collide", false);
            co_return;
        }
        co_await NextFrame();
        const float seconds = Clock::Get().Delta();
        _way += speed * seconds;
        if (_jump >= 0 && (_jump += seconds) >= _jumpTime) {
            _jump = -1;
            _character->Play("run", true);
        }
    }
}

bool MmgOldarcadeStage::HasCollided() const {
    const auto touched = Physics::Get().Overlapping(*_character->Object().Get<Collider2D>());
    return std::ranges::any_of(touched, [this](const Collider2D* collider) {
        return std::ranges::find(_obstacles, collider, &Ref<Collider2D>::Get) != _obstacles.end();
    });
}

// ---- the end

Vec2 MmgOldarcadeStage::FinishPlace() const {
    return {_finishGroundTile->Object().Position().x, _character->Object().Position().y};
}

Routine MmgOldarcadeStage::Arrive() {
    _way = GetGroundDestinationX();
    _jump = -1;
    ShowCourse();
    _character->Play("run", true);
    co_await Tween::Move(_character->Object(), FinishPlace(), 1).TiedTo(Object());
    _character->Play("win", true);
    for (const float alpha : {1, 0, 1, 0, 1}) co_await Tween::Fade(_winImage, alpha, 0.25f).TiedTo(Object());
}

REGISTER_COMPONENT(MmgOldarcadeStage);
