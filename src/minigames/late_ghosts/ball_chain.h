#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/spawner.h"
#include "kits/track.h"
#include "scenes/pointer_events_handler.h"

#include <optional>

class AudioClip;

enum class BallColor { Blue, Yellow, Green };

// A marble, in the chain or shot at it.
class MgFightWithGhostsBall final : public Component {
    BOOST_DESCRIBE_CLASS(MgFightWithGhostsBall, (Component), (), (), (BallSize, _images))

public:
    float BallSize = 54;
    float Way = 0;  // how far along the path its middle is

    BallColor GetColor() const { return _ballColor; }
    void SetBall(BallColor color);

private:
    List<Asset<Sprite>> _images;  // one for each colour

    BallColor _ballColor = BallColor::Blue;
};

// The way of one turn's chain: curves of four points each.
struct PathContainer {
    List<Ref<SceneObject>> _controlPoints;
    int segmentsPerCurve = 16;
};
BOOST_DESCRIBE_STRUCT(PathContainer, (), (_controlPoints, segmentsPerCurve))

// The gun. Its light turns after the pointer; a shot flies to where the pointer is, even if the light still lags.
class MgFightWithGhostsBallShootingController final : public Component {
    BOOST_DESCRIBE_CLASS(MgFightWithGhostsBallShootingController, (Component), (), (),
                         (_inputArea, _light, _lights, _rotationSpeed, _shotSpeed, _clickSound))

public:
    void Init();
    BallColor NextColor();  // they take turns, whatever the chain holds
    void Load(MgFightWithGhostsBall& ball);
    void Step(float seconds, bool mayShoot);
    MgFightWithGhostsBall* Flying() const { return _isShooting ? _currentPlayerBall.Get() : nullptr; }
    Vec2 Flight(float seconds) const { return _direction * (_shotSpeed * seconds); }
    bool IsWithinReach(Vec2 place) const;

private:
    void OnClick(PointerEventsHandler& area);
    void Shoot();
    bool Aim();
    void ShowLight(bool isShown);

    Ref<PointerEventsHandler> _inputArea;
    Ref<Image> _light;            // points to the right at 0 degrees
    List<Asset<Sprite>> _lights;  // one for each colour
    float _rotationSpeed = 25, _shotSpeed = 1000;
    Asset<AudioClip> _clickSound;

    Ref<MgFightWithGhostsBall> _currentPlayerBall;
    int _currentPlayerBallIndex = 0;
    Vec2 _direction{0, 1};
    bool _isShooting = false;
    float _wished = 0;  // a press waits so long for the next marble
};

// The chain that rolls along a path, the head first. A marble that hits two or more of its colour bursts with them, and
// what is behind the gap rushes on; any other stays where it has hit, and those ahead make room. Three or more of one
// colour that meet where a gap closes burst as well.
class MgFightWithGhostsGameController final : public Component {
    BOOST_DESCRIBE_CLASS(MgFightWithGhostsGameController, (Component), (), (),
                         (_pathContainers, _ball, _ballsParent, _shootingController, _speed, _gapBetweenBallsSize,
                          _boostSpeedForInsert, _boostSpeedForRemove, _explosionParticle, _explosionSound))

public:
    Event<> OnPathEnd;
    Event<bool> OnBallHit;  // whether it was a right one
    Event<> OnMeeting;      // of marbles that burst by themselves

    void StartPath(int turn);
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
    void MakeRoom(float seconds);
    void CloseGap(float seconds);
    void FollowShot(float seconds);
    void CreateNewBalls();
    void CheckCollisionBalls(int touched, MgFightWithGhostsBall& shot);
    void RemoveConnectedBalls(int first, int last);
    void BurstWhatHasMet(int ahead);
    std::vector<BallColor> Row() const;
    void Explode(MgFightWithGhostsBall& ball, float delay);
    MgFightWithGhostsBall& MakeBall(BallColor color, Vec2 place);
    Vec2 PlaceAt(float way) const { return _path.At(way / _length); }
    float Spacing() const { return _ball->BallSize + _gapBetweenBallsSize; }

    List<PathContainer> _pathContainers;  // one for each turn
    Ref<MgFightWithGhostsBall> _ball;
    Ref<SceneObject> _ballsParent;
    Ref<MgFightWithGhostsBallShootingController> _shootingController;
    float _speed = 20;
    float _gapBetweenBallsSize = 2, _boostSpeedForInsert = 400, _boostSpeedForRemove = 700;
    Ref<SceneObject> _explosionParticle;
    Asset<AudioClip> _explosionSound;

    Track _path;
    float _length = 0;
    List<Ref<MgFightWithGhostsBall>> _balls;
    Spawner<MgFightWithGhostsBall> _made;
    bool _isRollingIn = false;
    std::optional<Insertion> _insertion;
    int _firstWaitingBall = -1;  // just ahead of a gap
};

// Which of a row have the colour of one of them and are joined to it by others of that colour: the first and the last.
std::pair<int, int> GetConnectedBalls(const std::vector<BallColor>& row, int index);
