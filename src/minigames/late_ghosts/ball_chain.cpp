#include "minigames/late_ghosts/ball_chain.h"

#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/bezier.h"
#include "kits/small_steps.h"
#include "kits/sounds.h"

std::pair<int, int> GetConnectedBalls(const std::vector<BallColor>& row, int index) {
    int first = index, last = index;
    while (first > 0 && row[first - 1] == row[index]) --first;
    while (last + 1 < static_cast<int>(row.size()) && row[last + 1] == row[index]) ++last;
    return {first, last};
}

void MgFightWithGhostsBall::SetBall(BallColor color) {
    _ballColor = color;
    Object().Need<Image>().SetSprite(_images[static_cast<int>(color)]);
}

// ---- the gun

void MgFightWithGhostsBallShootingController::Init() {
    _inputArea->OnMouseClick.Add(this, &MgFightWithGhostsBallShootingController::OnClick);
    _inputArea->OnEndMouseDrag.Add(this, &MgFightWithGhostsBallShootingController::OnClick);  // aimed with a finger
}

BallColor MgFightWithGhostsBallShootingController::NextColor() {
    const int color = _currentPlayerBallIndex;
    _currentPlayerBallIndex = (color + 1) % static_cast<int>(_lights.size());
    return static_cast<BallColor>(color);
}

void MgFightWithGhostsBallShootingController::Load(MgFightWithGhostsBall& ball) {
    _isShooting = false;
    _currentPlayerBall = ball;
    _light->SetSprite(_lights[static_cast<int>(ball.GetColor())]);
    ball.Object().SetLocalScale({0.4f, 0.4f, 1});
    Tween::Scale(ball.Object(), 1, 0.2f).Ease(Ease::BackOut);
}

void MgFightWithGhostsBallShootingController::Step(float seconds, bool mayShoot) {
    ShowLight(mayShoot && !_isShooting);
    if (!_isShooting) Aim();
    if (_wished > 0 && mayShoot && !_isShooting) Shoot();
    _wished -= seconds;
    const float wanted = DirectionOf(_direction), angle = _light->Object().LocalAngle();
    const float turn = std::remainder(wanted - angle, 360.0f);
    _light->Object().SetLocalAngle(angle + turn * std::min(1.0f, seconds * _rotationSpeed));
}

bool MgFightWithGhostsBallShootingController::Aim() {
    const Vec2 pointer = Input::Get().Position(), way = pointer - Vec2(Object().Position());
    if (!IsWithinReach(pointer) || way.Length() < 1) return false;
    _direction = way * (1 / way.Length());
    return true;
}

bool MgFightWithGhostsBallShootingController::IsWithinReach(Vec2 place) const {
    return _inputArea->Object().Need<UiRect>().WorldBox().Contains(place);
}

void MgFightWithGhostsBallShootingController::ShowLight(bool isShown) {
    const float alpha = isShown ? 1.0f : 0.0f;
    if (_light->GetColor().a != alpha) Tween::Fade(_light, alpha, 0);
}

void MgFightWithGhostsBallShootingController::OnClick(PointerEventsHandler&) {
    constexpr float Patience = 0.5f;
    _wished = Patience;
}

void MgFightWithGhostsBallShootingController::Shoot() {
    _wished = 0;
    if (!Aim()) return;
    PlayIfSet(_clickSound);
    _isShooting = true;
    Tween::PunchScale(Object(), {-0.12f, -0.12f, 0}, 0.25f);
}

// ---- the chain

void MgFightWithGhostsGameController::Clear() {
    _made.Clear();
    _balls.clear();
    _insertion.reset();
    _firstWaitingBall = -1;
}

void MgFightWithGhostsGameController::StartPath(int turn) {
    Clear();
    const PathContainer& container = _pathContainers[turn];
    std::vector<Vec2> points;
    _length = 0;
    for (const Vec3& point : MiniGames::mg_fightwithghosts::Scripts::Bezier::GetBezierPath(
             container._controlPoints, container.segmentsPerCurve)) {
        const float step = points.empty() ? 1 : (Vec2(point) - points.back()).Length();
        if (step < 0.5f) continue;  // where two curves meet
        if (!points.empty()) _length += step;
        points.emplace_back(point);
    }
    _path = Track(std::move(points));
    _isRollingIn = true;
    _shootingController->Load(MakeBall(_shootingController->NextColor(), _shootingController->Object().Position()));
}

MgFightWithGhostsBall& MgFightWithGhostsGameController::MakeBall(BallColor color, Vec2 place) {
    MgFightWithGhostsBall& ball = _made.Send(*_ball, *_ballsParent, place);
    ball.SetBall(color);
    return ball;
}

void MgFightWithGhostsGameController::Step(float seconds, bool mayShoot) {
    if (_insertion)
        MakeRoom(seconds);
    else if (IsClosingGap())
        CloseGap(seconds);
    else
        RollOn(seconds);
    CreateNewBalls();
    for (const auto& ball : _balls) ball->Object().SetPosition(PlaceAt(ball->Way));
    _shootingController->Step(seconds, mayShoot && !_isRollingIn && !_insertion && !IsClosingGap());
    FollowShot(seconds);
}

void MgFightWithGhostsGameController::RollOn(float seconds) {
    constexpr float RollingIn = 600, RollsInUntil = 0.35f;  // of its path, so that there is something to aim at
    const float way = seconds * (_isRollingIn ? RollingIn : _speed);
    for (const auto& ball : _balls) ball->Way += way;
    if (_balls.empty()) return;
    const float head = _balls.front()->Way;
    if (head > _length * RollsInUntil) _isRollingIn = false;
    if (head >= _length) OnPathEnd();
}

// Behind a gap they come from the beginning of the path; elsewhere each follows the one before it.
void MgFightWithGhostsGameController::CreateNewBalls() {
    const auto isGapLast = [this] { return _firstWaitingBall + 1 == static_cast<int>(_balls.size()); };
    while (_balls.empty() || _balls.back()->Way >= Spacing()) {
        const float way = isGapLast() ? 0 : _balls.back()->Way - Spacing();
        MgFightWithGhostsBall& ball = MakeBall(static_cast<BallColor>(Random::Get().Range(0, 3)), PlaceAt(way));
        ball.Way = way;
        _balls.emplace_back(ball);
    }
}

void MgFightWithGhostsGameController::CloseGap(float seconds) {
    const int next = _firstWaitingBall + 1;
    if (next >= static_cast<int>(_balls.size())) return;
    const float gap = _balls[_firstWaitingBall]->Way - Spacing() - _balls[next]->Way;
    const float way = std::min(gap, _boostSpeedForRemove * seconds);
    for (std::size_t i = next; i < _balls.size(); ++i) _balls[i]->Way += way;
    if (way >= gap) BurstWhatHasMet(std::exchange(_firstWaitingBall, -1));
}

void MgFightWithGhostsGameController::BurstWhatHasMet(int ahead) {
    constexpr int Fewest = 3;
    const auto [first, last] = GetConnectedBalls(Row(), ahead);
    if (last == ahead || last - first + 1 < Fewest) return;
    RemoveConnectedBalls(first, last);
    OnMeeting();
}

void MgFightWithGhostsGameController::MakeRoom(float seconds) {
    Insertion& guest = *_insertion;
    const float way = std::min(Spacing() - guest.room, _boostSpeedForInsert * seconds);
    guest.room += way;
    for (int i = 0; i <= guest.behind; ++i) _balls[i]->Way += way;
    guest.ball->Object().SetPosition(Lerp(guest.from, PlaceAt(guest.way), guest.room / Spacing()));
    if (guest.room < Spacing()) return;
    guest.ball->Way = guest.way;
    _balls.insert(_balls.begin() + guest.behind + 1, guest.ball);
    _insertion.reset();
    OnBallHit(false);
}

// ---- a shot

void MgFightWithGhostsGameController::FollowShot(float seconds) {
    MgFightWithGhostsBall* shot = _shootingController->Flying();
    if (!shot) return;
    const Vec2 from = shot->Object().Position();
    int touched = -1;
    InSmallSteps(from, from + _shootingController->Flight(seconds), [&](Vec2 place) {
        if (touched >= 0) return;
        shot->Object().SetPosition(place);
        float nearest = _ball->BallSize;
        for (int i = 0; i < static_cast<int>(_balls.size()); ++i)
            if (const float far = (PlaceAt(_balls[i]->Way) - place).Length(); far < nearest) {
                nearest = far;
                touched = i;
            }
    });
    if (touched >= 0)
        CheckCollisionBalls(touched, *shot);
    else if (!_shootingController->IsWithinReach(shot->Object().Position()))
        _made.FadeOut(*shot, 0.2f);
    else
        return;
    _shootingController->Load(MakeBall(_shootingController->NextColor(), _shootingController->Object().Position()));
}

void MgFightWithGhostsGameController::CheckCollisionBalls(int touched, MgFightWithGhostsBall& shot) {
    const std::vector<BallColor> row = Row();
    const auto [first, last] = GetConnectedBalls(row, touched);
    if (row[touched] != shot.GetColor() || first == last) {
        _insertion = {shot, touched, _balls[touched]->Way, shot.Object().Position()};
        return;
    }
    Explode(shot, 0);
    RemoveConnectedBalls(first, last);
    OnBallHit(true);
}

std::vector<BallColor> MgFightWithGhostsGameController::Row() const {
    std::vector<BallColor> row;
    for (const auto& ball : _balls) row.push_back(ball->GetColor());
    return row;
}

void MgFightWithGhostsGameController::RemoveConnectedBalls(int first, int last) {
    for (int i = first; i <= last; ++i) Explode(*_balls[i], 0.06f * static_cast<float>(i - first + 1));
    _balls.erase(_balls.begin() + first, _balls.begin() + last + 1);
    _firstWaitingBall = first - 1;
}

void MgFightWithGhostsGameController::Explode(MgFightWithGhostsBall& ball, float delay) {
    Tween::After(ball, delay, [this, &ball] {
        if (_explosionParticle) {
            SceneObject& explosion = Instantiate(*_explosionParticle, _ballsParent.Get());
            explosion.SetPosition(ball.Object().Position());
            explosion.SetActive(true);
        }
        PlayIfSet(_explosionSound);
        _made.FadeOut(ball, 0.2f);
        Tween::Scale(ball.Object(), 1.5f, 0.2f);
    });
}

REGISTER_COMPONENT(MgFightWithGhostsBall);
REGISTER_COMPONENT(MgFightWithGhostsBallShootingController);
REGISTER_COMPONENT(MgFightWithGhostsGameController);
