#pragma once

#include "engine/animation/tween.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/physics/collider.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/slider.h"

enum class OBSTACLESTYPE { ROCK, MOSQUIT, FENCE };
BOOST_DESCRIBE_ENUM(OBSTACLESTYPE, ROCK, MOSQUIT, FENCE)

// Tells what the rider meets and, of what can't be ridden round, what comes into sight.
class MgRidingahorseObstaclesWatcher final : public Component {
    BOOST_DESCRIBE_CLASS(MgRidingahorseObstaclesWatcher, (Component), (), (),
                         (_rocks, _mosquitos, _fences, _visibleDistance))

public:
    Event<OBSTACLESTYPE> OnIntersect, OnVisible;

    void StartCheckInteractions();  // all is still ahead
    void CheckInteractions(const Collider2D& character);

private:
    struct Obstacle {
        OBSTACLESTYPE Type;
        Ref<Collider2D> Collider;
        bool WasVisible = false, WasMet = false;
    };

    List<Ref<Collider2D>> _rocks, _mosquitos, _fences;
    float _visibleDistance = 683;  // from the middle of the screen to its edge

    List<Obstacle> _obstacles;
};

// What lies behind the road comes more slowly, over and over.
struct FarLayer {
    Ref<SceneObject> Layer;
    float Pace = 0.5f;     // of the road's
    float Repeats = 1366;  // its picture, after so much
};
BOOST_DESCRIBE_STRUCT(FarLayer, (), (Layer, Pace, Repeats))

// Comes along under the rider.
class MgRidingahorseRoadView final : public Component {
    BOOST_DESCRIBE_CLASS(MgRidingahorseRoadView, (Component), (), (),
                         (_endOfRide, _background, _trees, _progrssBar, _farLayers))

public:
    void Init();
    float Length() const { return _fullDistance; }
    float Way() const { return _way; }  // that has been ridden
    void SetWay(float way);
    Tween RollTo(float way, float speed);

private:
    Ref<SceneObject> _endOfRide;  // as far to the right as the road is long
    Ref<SceneObject> _background, _trees;
    Ref<Slider> _progrssBar;
    List<FarLayer> _farLayers;

    Vec2 _startPosition, _startOfTrees;
    float _fullDistance = 0, _way = 0;
};

// Wakes when it is wanted.
class MgRidingahorseIconButton final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MgRidingahorseIconButton, (Component), (), (), (_outline, _type))

public:
    Event<OBSTACLESTYPE> OnClick;

    void SetActive(bool isActive, float seconds = 0.3f);
    void OnPointerClick(const PointerEvent&) override;

private:
    Ref<SceneObject> _outline;
    OBSTACLESTYPE _type = OBSTACLESTYPE::FENCE;
};

// Says for a moment what a button is for.
class MgRidingahorseDialogueWindow final : public Component {
    BOOST_DESCRIBE_CLASS(MgRidingahorseDialogueWindow, (Component), (), (), (_canvasGroup))

public:
    void Show();
    void Stop(float seconds);

private:
    Ref<CanvasGroup> _canvasGroup;

    Tween _showing;
};
