#pragma once

#include "core/simple_pool.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/image.h"
#include "kits/track.h"
#include "scenes/pointer_events_handler.h"

#include <optional>

enum class BallColor { Blue, Yellow, Green };
enum class BallType { ChainBall, PlayerBall };

// A marble. What was shot bears an arrow, also later in the chain.
class MgFightWithGhostsBall final : public Component {
    BOOST_DESCRIBE_CLASS(MgFightWithGhostsBall, (Component), (), (),
                         (BallSize, _greenImage, _blueImage, _yellowImage, _greenArrowImage, _blueArrowImage,
                          _yellowArrowImage))

public:
    float BallSize = 54;
    float Way = 0;  // how far along the path its middle is

    BallColor GetColor() const { return _ballColor; }
    float Radius() const;
    void SetBall(BallType type, BallColor color);

private:
    Asset<Sprite> _greenImage, _blueImage, _yellowImage;
    Asset<Sprite> _greenArrowImage, _blueArrowImage, _yellowArrowImage;  // point up

    BallColor _ballColor = BallColor::Blue;
};

// Makes marbles, and keeps those that are no longer needed for later.
class MgFightWithGhostsSpawnController final : public Component {
    BOOST_DESCRIBE_CLASS(MgFightWithGhostsSpawnController, (Component), (), (), (_ball))

public:
    MgFightWithGhostsBall& GetBall();        // for the chain: of any colour
    MgFightWithGhostsBall& GetPlayerBall();  // for the gun: there they take turns, whatever the chain holds
    void PushBall(MgFightWithGhostsBall& ball);
    float GetBallSize() const { return _ball->BallSize; }

private:
    MgFightWithGhostsBall& MakeBall();

    Ref<MgFightWithGhostsBall> _ball;  // the pattern

    SimplePool<MgFightWithGhostsBall> _ballsPool{[this]() -> MgFightWithGhostsBall& { return MakeBall(); }};
    int _currentPlayerBallIndex = 0;
};

// The gun. Its light turns after the pointer; a shot flies to where the pointer is, even if the light still lags.
class MgFightWithGhostsBallShootingController final : public Component {
    BOOST_DESCRIBE_CLASS(MgFightWithGhostsBallShootingController, (Component), (), (),
                         (_spawnController, _gundEndTransform, _distanceToTravel, _inputArea, _light, _greenLight,
                          _blueLight, _yellowLight, _arrow, _greenArrow, _blueArrow, _yellowArrow, _arrowLight,
                          _greenArrowLight, _blueArrowLight, _yellowArrowLight, _rotationSpeed))

public:
    void Init(const Asset<AudioClip>& clickSound);
    void StopShooting();
    void Step(float seconds, bool mayShoot);

    MgFightWithGhostsBall* Flying() const { return _isShooting ? _currentPlayerBall.Get() : nullptr; }
    Vec2 Flight(float seconds) const;
    void SetNewBall();  // the last one has been hit upon or lost

private:
    void OnMouseEnter(PointerEventsHandler&) { _isRotating = true; }
    void OnMouseExit(PointerEventsHandler&) { _isRotating = false; }
    void OnMouseClick(PointerEventsHandler&);
    void Aim();
    void Shoot();
    void ShowAim(bool isShown);

    Ref<MgFightWithGhostsSpawnController> _spawnController;
    Ref<SceneObject> _gundEndTransform;
    int _distanceToTravel = 10000;  // in fifteen seconds
    Ref<PointerEventsHandler> _inputArea;
    Ref<SceneObject> _light;  // points to the right at 0 degrees
    Asset<Sprite> _greenLight, _blueLight, _yellowLight;
    Ref<SceneObject> _arrow;
    Asset<Sprite> _greenArrow, _blueArrow, _yellowArrow;
    Ref<SceneObject> _arrowLight;
    Asset<Sprite> _greenArrowLight, _blueArrowLight, _yellowArrowLight;
    float _rotationSpeed = 25;

    Asset<AudioClip> _clickSound;
    Ref<MgFightWithGhostsBall> _currentPlayerBall;
    Vec2 _direction{0, 1};
    bool _isRotating = false, _isShooting = false;
    float _wished = 0;  // a press waits so long for the next marble
};

// The way of one turn's chain: curves of four points each.
struct PathContainer {
    List<Ref<SceneObject>> _controlPoints;
    int segmentsPerCurve = 10;

    std::vector<Vec2> GetPath() const;
};
BOOST_DESCRIBE_STRUCT(PathContainer, (), (_controlPoints, segmentsPerCurve))

class PathController final : public Component {
    BOOST_DESCRIBE_CLASS(PathController, (Component), (), (), (_pathContainers))

public:
    std::vector<Vec2> GetPathToIndex(int currentTurn) const { return _pathContainers[currentTurn].GetPath(); }

private:
    List<PathContainer> _pathContainers;  // one for each turn
};

// The chain that rolls along a path, the head first. A marble that hits two or more of its colour bursts with them, and
// what is behind the gap rushes on; any other stays where it has hit, and those ahead make room.
class MgFightWithGhostsGameController final : public Component {
    BOOST_DESCRIBE_CLASS(MgFightWithGhostsGameController, (Component), (), (),
                         (_pathController, _spawnController, _shootingController, _timeMoveToIndexPath,
                          _gapBetweenBallsSize, _boostSpeedForInsert, _boostSpeedForRemove, _explosionParticle,
                          _explosionSound, _rushesInUntil, _doMeetingBallsBurst))

public:
    Event<> OnPathEnd;
    Event<bool> OnBallHit;  // whether it was a right one
    Event<> OnMeeting;      // of marbles that burst by themselves

    void StartNewTurn(int turn);
    void Clear();
    void Step(float seconds, bool mayShoot);
    const List<Ref<MgFightWithGhostsBall>>& Balls() const { return _balls; }
    bool IsClosingGap() const { return _firstWaitingBall >= 0; }

private:
    struct Insertion {
        Ref<MgFightWithGhostsBall> ball;
        int behind = 0;  // whom it has touched
        float way = 0;   // where that one was
        Vec2 from;
        float room = 0;  // made so far
    };

    void RollOn(float seconds);
    void InsertPlayerBall(float seconds);
    void CloseGap(float seconds);
    void FollowShot(float seconds);
    void CreateNewBalls();
    void CheckCollisionBalls(int touched, MgFightWithGhostsBall& shot);
    void RemoveConnectedBalls(int first, int last);
    bool BurstWhatHasMet(int index);
    std::vector<BallColor> Row() const;
    void ExplodeBall(MgFightWithGhostsBall& ball, float delay);
    Vec2 PlaceAt(float way) const { return Object().ToWorld().Point(_path.At(way / _length)); }
    float Way(float seconds, float boost = 1) const { return seconds * boost / std::max(_timeMoveToIndexPath, 0.001f); }
    float DistanceBetweenBalls() const {
        return std::max(1.0f, _spawnController->GetBallSize() + _gapBetweenBallsSize);
    }

    Ref<PathController> _pathController;
    Ref<MgFightWithGhostsSpawnController> _spawnController;
    Ref<MgFightWithGhostsBallShootingController> _shootingController;
    float _timeMoveToIndexPath = 1;  // for each unit of its way
    float _gapBetweenBallsSize = 5;
    float _boostSpeedForInsert = 5, _boostSpeedForRemove = 3;  // times as fast as usual
    Ref<SceneObject> _explosionParticle;
    Asset<AudioClip> _explosionSound;
    float _rushesInUntil = 0;           // that share of its path, so that there is something to aim at
    bool _doMeetingBallsBurst = false;  // three or more of one colour, where a gap closes or a shot comes to lie

    Track _path;  // in the board's own measure, as all ways along it
    float _length = 1;
    List<Ref<MgFightWithGhostsBall>> _balls, _exploding;
    bool _isRushingIn = false;
    std::optional<Insertion> _insertion;
    int _firstWaitingBall = -1;  // just ahead of a gap
};

// Which of a row have the colour of one of them and are joined to it by others of that colour: the first and the last.
std::pair<int, int> GetConnectedBalls(const std::vector<BallColor>& row, int index);
