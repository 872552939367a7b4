#include "minigames/flowerpots/figures.h"

#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/places.h"
#include "kits/sounds.h"

// ---- who climbs

bool MgTrespasserPlayer::IsInDoorway() const {
    return (Vec2(Object().Position()) - _initialPosition).Length() < _doorway * BoardScale();
}

Vec2 MgTrespasserPlayer::PlaceOn(int floor) const {
    return _initialPosition + SheetOf(Object()).Direction({0, _moveDistance * static_cast<float>(floor)});
}

bool MgTrespasserPlayer::IsOnFloorOf(Vec2 foot) const {
    return std::abs(SheetOf(Object()).InversePoint(foot).y - Object().LocalPosition().y) < _moveDistance / 2;
}

float MgTrespasserPlayer::WithinRange(Vec2 place) const {
    const Affine sheet = SheetOf(Object());
    const auto along = [&sheet](Vec2 point) { return sheet.InversePoint(point).x; };
    return std::clamp(along(place), along(_leftRangeTransform->Position()), along(_rightRangeTransform->Position()));
}

void MgTrespasserPlayer::PutAt(float x) {
    const Vec3 place = Object().LocalPosition();
    Object().SetLocalPosition({x, place.y, place.z});
}

void MgTrespasserPlayer::StandOn(int floor) {
    Tween::KillAllOf(Object());
    Object().SetActive(true);
    Object().SetPosition(PlaceOn(floor));
    _isClimbing = false;
    _safe = 0;
    Rest();
}

void MgTrespasserPlayer::Rest() {
    _wantedX.reset();
    _lastX = Object().LocalPosition().x;
    ActOn(Figure(), _walks = "idle");
}

void MgTrespasserPlayer::LeadTo(Vec2 pointer) {
    _wantedX.reset();
    if (!_isClimbing) PutAt(WithinRange(pointer));
}

void MgTrespasserPlayer::SendTo(Vec2 place) { _wantedX = WithinRange(place); }

void MgTrespasserPlayer::Walk(float seconds) {
    _safe = std::max(0.0f, _safe - seconds);
    if (_isClimbing) return;
    if (_wantedX) {
        const float from = Object().LocalPosition().x, way = *_wantedX - from, step = _walkSpeed * seconds;
        PutAt(from + std::clamp(way, -step, step));
        if (std::abs(way) <= step) _wantedX.reset();
    }
    const float x = Object().LocalPosition().x;
    Look(x - std::exchange(_lastX, x), seconds);
}

// A hand that hesitates for a moment doesn't let him stand.
void MgTrespasserPlayer::Look(float way, float seconds) {
    constexpr float Hesitates = 0.2f, Staggers = 0.2f;
    _stoodFor = std::abs(way) > 0.1f ? 0 : _stoodFor + seconds;
    if (_safe > Staggers || (_stoodFor > 0 && _stoodFor < Hesitates)) return;
    const char* animation = _stoodFor > 0 ? "idle" : way > 0 ? "run_to_right" : "run_to_left";
    if (_walks != animation) ActOn(Figure(), _walks = animation);
}

Routine MgTrespasserPlayer::ClimbFrom(Vec2 foot) {
    _isClimbing = true;
    Climb();
    const Affine sheet = SheetOf(Object());
    co_await Tween::MoveLocalX(Object(), sheet.InversePoint(foot).x, 0.2f).TiedTo(Object());
    const Vec2 top = foot + sheet.Direction({0, _moveDistance});
    co_await Tween::Move(Object(), top, 1).Ease(Ease::Linear).TiedTo(Object());
    _isClimbing = false;
    Rest();
}

void MgTrespasserPlayer::Climb() { ActOn(Figure(), "climb_the_ladder"); }

void MgTrespasserPlayer::OnTriggerEnter(const Contact& contact) {
    auto* stone = contact.other.Object().GetInParents<MgTrespasserProjectile>();
    if (stone && !_isClimbing && _safe <= 0) OnHit(*stone);
}

void MgTrespasserPlayer::BeHit() {
    _safe = 1;
    Act(Figure(), "get_hit", _walks = "idle");
}

void MgTrespasserPlayer::Win() {
    if (!_winAnimKey.empty()) ActOn(Figure(), _winAnimKey);
}

void MgTrespasserPlayer::Lose() {
    if (!_loseAnimKey.empty()) Act(Figure(), _loseAnimKey);
}

void MgTrespasserPlayer::SkipMove(SceneObject& movePoint) {
    _wantedX.reset();
    Tween::Move(Object(), movePoint.Position(), 1).TiedTo(Object());
}

// ---- who throws

void MgTrespasserEnemy::OnCreated() { PutAway(_setProjectile); }

void MgTrespasserEnemy::StartEnemy() {
    _walk.Stop();
    _walk = StartRoutine(MovementRoutine());
}

void MgTrespasserEnemy::StandStill() {
    _walk.Stop();
    Tween::KillAllOf(Object());
}

void MgTrespasserEnemy::StopEnemy() {
    StandStill();
    ActOn(Figure(), "idle");
}

Routine MgTrespasserEnemy::MovementRoutine() {
    ActOn(Figure(), "idle");
    for (;;) {
        const Affine sheet = SheetOf(Object());
        const float x = Random::Get().Range(sheet.InversePoint(_leftRangeTransform->Position()).x,
                                            sheet.InversePoint(_rightRangeTransform->Position()).x);
        co_await Tween::MoveLocalX(Object(), x, _movementTime).Ease(Ease::SineInOut).TiedTo(Object());
        Act(Figure(), "attack", "idle");
        if (_swingTime > 0) co_await Seconds(_swingTime);
        ThrowStone();
    }
}

void MgTrespasserEnemy::ThrowStone() {
    constexpr float FallTime = 4, OutOfSight = 1000;
    const Vec2 from = Object().Position();
    SceneObject* others = _setProjectile->Object().Parent();  // none: the pattern is a prefab
    MgTrespasserProjectile& stone = _stones.Send(*_setProjectile, others ? *others : *Object().Parent(), from);
    PlayIfSet(_throwSfx);
    Tween::TurnThrough(stone.Object(), from.x > 0 ? 300.0f : -300.0f, FallTime).TiedTo(Object());
    const float ground = _ground ? SheetOf(stone.Object()).InversePoint(_ground->Position()).y
                                 : stone.Object().LocalPosition().y - OutOfSight;
    Tween::MoveLocalY(stone.Object(), ground, FallTime).Ease(Ease::QuadIn).TiedTo(Object()).OnComplete([this, &stone] {
        _stones.FadeOut(stone, 0.2f);
    });
}

void MgTrespasserEnemy::Win() {
    if (!_loseAnimKey.empty()) ActOn(Figure(), _loseAnimKey);
}

void MgTrespasserEnemy::Lose() {
    if (!_winAnimKey.empty()) ActOn(Figure(), _winAnimKey);
}

// ---- the banner

void MgTrespasserLevelWindow::OnEnabled() {
    _setCanvasGroup->SetAlpha(0);
    Sequence()
        .Append(Tween::Fade(_setCanvasGroup, 1, 1))
        .Append(Tween::Fade(_setCanvasGroup, 0, 1))
        .TiedTo(Object())
        .OnComplete([this] { Object().SetActive(false); });
}

REGISTER_COMPONENT(MgTrespasserProjectile);
REGISTER_COMPONENT(MgTrespasserPlayer);
REGISTER_COMPONENT(MgTrespasserEnemy);
REGISTER_COMPONENT(MgTrespasserLevelWindow);
