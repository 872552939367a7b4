#include "minigames/late_ghosts/ball_chain.h"

#include "core/own_size.h"
#include "engine/animation/tween.h"
#include "engine/base/random.h"
#include "engine/content/instantiate.h"
#include "engine/drawing/camera.h"
#include "engine/input/input.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/acting.h"
#include "kits/bezier.h"
#include "kits/pictures.h"
#include "kits/small_steps.h"
#include "kits/sounds.h"
#include "scenes/actions/pointer_input.h"

namespace {

constexpr int Colors = 3;

const Asset<Sprite>& Of(BallColor color, const Asset<Sprite>& blue, const Asset<Sprite>& yellow,
                        const Asset<Sprite>& green) {
    return color == BallColor::Blue ? blue : color == BallColor::Yellow ? yellow : green;
}

}  // namespace

std::pair<int, int> GetConnectedBalls(const std::vector<BallColor>& row, int index) {
    int first = index, last = index;
    while (first > 0 && row[first - 1] == row[index]) --first;
    while (last + 1 < static_cast<int>(row.size()) && row[last + 1] == row[index]) ++last;
    return {first, last};
}

// ---- marbles

float MgFightWithGhostsBall::Radius() const { return Object().Need<CircleCollider2D>().Radius(); }

void MgFightWithGhostsBall::SetBall(BallType type, BallColor color) {
    _ballColor = color;
    Object().SetLocalAngle(0);
    Object().SetLocalScale(OwnSize(Object()));
    Tween::Fade(OwnPicture(Object()), 1, 0);
    Object().Need<Pictured>().SetSprite(type == BallType::ChainBall
                                            ? Of(color, _blueImage, _yellowImage, _greenImage)
                                            : Of(color, _blueArrowImage, _yellowArrowImage, _greenArrowImage));
}

MgFightWithGhostsBall& MgFightWithGhostsSpawnController::MakeBall() {
    PutAway(_ball);
    MgFightWithGhostsBall& ball = Instantiate(*_ball, &Object());
    return ball;
}

MgFightWithGhostsBall& MgFightWithGhostsSpawnController::GetBall() {
    MgFightWithGhostsBall& ball = _ballsPool.Pop();
    ball.SetBall(BallType::ChainBall, static_cast<BallColor>(Random::Get().Range(0, Colors)));
    return ball;
}

MgFightWithGhostsBall& MgFightWithGhostsSpawnController::GetPlayerBall() {
    MgFightWithGhostsBall& ball = _ballsPool.Pop();
    ball.SetBall(BallType::PlayerBall, static_cast<BallColor>(_currentPlayerBallIndex));
    _currentPlayerBallIndex = (_currentPlayerBallIndex + 1) % Colors;
    return ball;
}

void MgFightWithGhostsSpawnController::PushBall(MgFightWithGhostsBall& ball) {
    ball.Object().SetParent(&Object());
    _ballsPool.Push(ball);
}

// ---- the gun

void MgFightWithGhostsBallShootingController::Init(const Asset<AudioClip>& clickSound) {
    using Gun = MgFightWithGhostsBallShootingController;
    Object().SetActive(true);
    _clickSound = clickSound;
    if (_isShooting) StopShooting();
    _inputArea->Object().SetActive(true);
    _inputArea->OnMouseEnter.Add(this, &Gun::OnMouseEnter);
    _inputArea->OnMouseExit.Add(this, &Gun::OnMouseExit);
    _inputArea->OnMouseClick.Add(this, &Gun::OnMouseClick);
    _inputArea->OnEndMouseDrag.Add(this, &Gun::OnMouseClick);  // aimed with a finger
    _isRotating = true;
    _wished = 0;
    if (!_currentPlayerBall) SetNewBall();
}

void MgFightWithGhostsBallShootingController::SetNewBall() {
    _isShooting = false;
    _currentPlayerBall = _spawnController->GetPlayerBall();
    SceneObject& ball = _currentPlayerBall->Object();
    ball.SetParent(_gundEndTransform.Get());
    ball.SetPosition(_gundEndTransform->Position());
    ball.SetLocalScale(OwnSize(ball) * 0.4f);
    Tween::Scale(ball, OwnSize(ball), 0.2f).Ease(Ease::BackOut).TiedTo(ball);

    const BallColor color = _currentPlayerBall->GetColor();
    const auto show = [](const Ref<SceneObject>& mark, const Asset<Sprite>& picture) {  // or its own serves all colours
        if (mark && picture) mark->Need<Pictured>().SetSprite(picture);
    };
    show(_light, Of(color, _blueLight, _yellowLight, _greenLight));
    show(_arrow, Of(color, _blueArrow, _yellowArrow, _greenArrow));
    show(_arrowLight, Of(color, _blueArrowLight, _yellowArrowLight, _greenArrowLight));
    ShowAim(true);
}

// They lie over what is pressed.
void MgFightWithGhostsBallShootingController::ShowAim(bool isShown) {
    for (const auto& mark : {_light, _arrow, _arrowLight}) {
        if (mark) SetInputStepMethods::SetInput(*mark, false);
        ShowIfSet(mark, {}, isShown);
    }
}

void MgFightWithGhostsBallShootingController::StopShooting() {
    if (_currentPlayerBall) _spawnController->PushBall(*_currentPlayerBall);
    _currentPlayerBall = nullptr;
    _isShooting = false;
    ShowAim(false);
    _inputArea->Object().SetActive(false);
}

void MgFightWithGhostsBallShootingController::Aim() {
    const Vec2 way = Input::Get().Position() - Vec2(_gundEndTransform->Position());
    if (way.Length() >= 1) _direction = way * (1 / way.Length());
}

void MgFightWithGhostsBallShootingController::Step(float seconds, bool mayShoot) {
    if (_isRotating) Aim();
    if (_wished > 0 && mayShoot && !_isShooting) Shoot();
    _wished -= seconds;
    const float lag = std::remainder(DirectionOf(_direction) - _light->Angle(), 360.0f);
    const float turn = lag * std::min(1.0f, seconds * _rotationSpeed);
    const Vec2 middle = _gundEndTransform->Position();
    _light->SetPosition(Affine::FromPlace(middle, turn, {1, 1}).Point(Vec2(_light->Position()) - middle));
    _light->SetAngle(_light->Angle() + turn);
}

// A finger is lifted where it has aimed; whoever has left the area by then, or is on the gun itself,
// doesn't want to shoot.
void MgFightWithGhostsBallShootingController::OnMouseClick(PointerEventsHandler&) {
    constexpr float Patience = 0.5f;
    const Vec2 way = Input::Get().Position() - Vec2(_gundEndTransform->Position());
    if (!_isRotating || way.Length() < _spawnController->GetBallSize() * _spawnController->Object().Scale().y) return;
    Aim();
    _wished = Patience;
}

void MgFightWithGhostsBallShootingController::Shoot() {
    _wished = 0;
    _isShooting = true;
    PlayIfSet(_clickSound);
    _currentPlayerBall->Object().SetParent(&_spawnController->Object());
    _currentPlayerBall->Object().SetAngle(_light->Angle() - 90);
    ShowAim(false);
    Tween::PunchScale(Object(), {-0.12f, -0.12f, 0}, 0.25f);
}

Vec2 MgFightWithGhostsBallShootingController::Flight(float seconds) const {
    return _direction * (static_cast<float>(_distanceToTravel) / 15 * seconds);
}

// ---- the chain

std::vector<Vec2> PathContainer::GetPath() const {
    std::vector<Vec2> path;
    for (const Vec3& point :
         MiniGames::mg_fightwithghosts::Scripts::Bezier::GetBezierPath(_controlPoints, segmentsPerCurve))
        if (path.empty() || (Vec2(point) - path.back()).Length() >= 0.5f)  // twice where two curves meet
            path.emplace_back(point);
    return path;
}

void MgFightWithGhostsGameController::Clear() {
    if (_insertion) _exploding.push_back(_insertion->ball);
    for (const auto* balls : {&_balls, &_exploding})
        for (const auto& ball : *balls) _spawnController->PushBall(*ball);
    _balls.clear();
    _exploding.clear();
    _insertion.reset();
    _firstWaitingBall = -1;
}

void MgFightWithGhostsGameController::StartNewTurn(int turn) {
    Clear();
    PutAway(_explosionParticle);
    std::vector<Vec2> path = _pathController->GetPathToIndex(turn);
    for (Vec2& point : path) point = Object().ToWorld().InversePoint(point);
    _length = 0;
    for (std::size_t i = 1; i < path.size(); ++i) _length += (path[i] - path[i - 1]).Length();
    _path = Track(std::move(path));
    _isRushingIn = _rushesInUntil > 0;
}

void MgFightWithGhostsGameController::Step(float seconds, bool mayShoot) {
    if (_insertion)
        InsertPlayerBall(seconds);
    else if (IsClosingGap())
        CloseGap(seconds);
    else
        RollOn(seconds);
    if (!_insertion) CreateNewBalls();  // or one would come to lie where there will be a guest
    for (const auto& ball : _balls) ball->Object().SetPosition(PlaceAt(ball->Way));
    _shootingController->Step(seconds, mayShoot && !_insertion && !IsClosingGap());
    FollowShot(seconds);
}

void MgFightWithGhostsGameController::RollOn(float seconds) {
    const float way = Way(seconds, _isRushingIn ? _boostSpeedForRemove : 1);
    for (const auto& ball : _balls) ball->Way += way;
    if (_balls.empty()) return;
    const float head = _balls.front()->Way;
    if (head > _length * _rushesInUntil) _isRushingIn = false;
    if (head >= _length) OnPathEnd();
}

// Behind a gap they come from the beginning of the path; elsewhere each follows the one before it.
void MgFightWithGhostsGameController::CreateNewBalls() {
    const float distance = DistanceBetweenBalls();
    const auto isGapLast = [this] { return _firstWaitingBall + 1 == static_cast<int>(_balls.size()); };
    while (_balls.empty() || _balls.back()->Way >= distance) {
        const float way = isGapLast() ? 0 : _balls.back()->Way - distance;
        MgFightWithGhostsBall& ball = _spawnController->GetBall();
        ball.Way = way;
        _balls.emplace_back(ball);
    }
}

void MgFightWithGhostsGameController::CloseGap(float seconds) {
    const int next = _firstWaitingBall + 1;
    if (next >= static_cast<int>(_balls.size())) return;
    const float gap = _balls[_firstWaitingBall]->Way - DistanceBetweenBalls() - _balls[next]->Way;
    const float way = std::min(gap, Way(seconds, _boostSpeedForRemove));
    for (std::size_t i = next; i < _balls.size(); ++i) _balls[i]->Way += way;
    if (way < gap) return;
    const int ahead = std::exchange(_firstWaitingBall, -1);
    if (Row()[ahead] == Row()[ahead + 1] && BurstWhatHasMet(ahead)) OnMeeting();
}

bool MgFightWithGhostsGameController::BurstWhatHasMet(int index) {
    constexpr int Fewest = 3;
    const auto [first, last] = GetConnectedBalls(Row(), index);
    if (!_doMeetingBallsBurst || last - first + 1 < Fewest) return false;
    RemoveConnectedBalls(first, last);
    return true;
}

void MgFightWithGhostsGameController::InsertPlayerBall(float seconds) {
    Insertion& guest = *_insertion;
    const float distance = DistanceBetweenBalls();
    const float way = std::min(distance - guest.room, Way(seconds, _boostSpeedForInsert));
    guest.room += way;
    for (int i = 0; i <= guest.behind; ++i) _balls[i]->Way += way;
    guest.ball->Object().SetPosition(Lerp(guest.from, PlaceAt(guest.way), guest.room / distance));
    if (guest.room < distance) return;
    guest.ball->Way = guest.way;
    guest.ball->Object().SetLocalAngle(0);
    const int place = guest.behind + 1;
    _balls.insert(_balls.begin() + place, guest.ball);
    _insertion.reset();
    OnBallHit(BurstWhatHasMet(place));
}

// ---- a shot

void MgFightWithGhostsGameController::FollowShot(float seconds) {
    MgFightWithGhostsBall* shot = _shootingController->Flying();
    if (!shot) return;
    const Vec2 from = shot->Object().Position();
    const float scale = Object().Scale().y;
    int touched = -1;
    InSmallSteps(from, from + _shootingController->Flight(seconds) * scale, [&](Vec2 place) {
        if (touched >= 0) return;
        shot->Object().SetPosition(place);
        float nearest = 2 * shot->Radius() * scale;
        for (int i = 0; i < static_cast<int>(_balls.size()); ++i)
            if (const float far = (PlaceAt(_balls[i]->Way) - place).Length(); far < nearest) {
                nearest = far;
                touched = i;
            }
    });
    if (touched >= 0)
        CheckCollisionBalls(touched, *shot);
    else if (!View::Current().World().Contains(shot->Object().Position()))
        _spawnController->PushBall(*shot);
    else
        return;
    _shootingController->SetNewBall();
}

void MgFightWithGhostsGameController::CheckCollisionBalls(int touched, MgFightWithGhostsBall& shot) {
    const std::vector<BallColor> row = Row();
    const auto [first, last] = GetConnectedBalls(row, touched);
    if (row[touched] != shot.GetColor() || first == last) {
        _insertion = {shot, touched, _balls[touched]->Way, shot.Object().Position()};
        return;
    }
    ExplodeBall(shot, 0);
    RemoveConnectedBalls(first, last);
    OnBallHit(true);
}

std::vector<BallColor> MgFightWithGhostsGameController::Row() const {
    std::vector<BallColor> row;
    for (const auto& ball : _balls) row.push_back(ball->GetColor());
    return row;
}

void MgFightWithGhostsGameController::RemoveConnectedBalls(int first, int last) {
    for (int i = first; i <= last; ++i) ExplodeBall(*_balls[i], 0.06f * static_cast<float>(i - first + 1));
    _balls.erase(_balls.begin() + first, _balls.begin() + last + 1);
    _firstWaitingBall = first - 1;
}

// One after another, though they have left the chain already.
void MgFightWithGhostsGameController::ExplodeBall(MgFightWithGhostsBall& ball, float delay) {
    _exploding.emplace_back(ball);
    const auto burst = [this, &ball] {
        if (_explosionParticle) {
            SceneObject& explosion = Instantiate(*_explosionParticle, &Object());
            explosion.SetPosition(ball.Object().Position());
            explosion.SetActive(true);
        }
        PlayIfSet(_explosionSound);
        Tween::Fade(OwnPicture(ball.Object()), 0, 0.2f).TiedTo(ball.Object());
        Tween::Scale(ball.Object(), OwnSize(ball.Object()) * 1.5f, 0.2f)
            .TiedTo(ball.Object())
            .OnComplete([this, &ball] {
                std::erase(_exploding, &ball);
                _spawnController->PushBall(ball);
            });
    };
    Tween::After(ball, delay, burst).TiedTo(ball.Object());
}

REGISTER_COMPONENT(MgFightWithGhostsBall);
REGISTER_COMPONENT(MgFightWithGhostsSpawnController);
REGISTER_COMPONENT(MgFightWithGhostsBallShootingController);
REGISTER_COMPONENT(PathController);
REGISTER_COMPONENT(MgFightWithGhostsGameController);
