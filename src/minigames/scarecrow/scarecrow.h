#pragma once

#include "engine/base/list.h"
#include "kits/open_place.h"
#include "kits/pictures.h"
#include "kits/target_stage.h"

class AudioClip;

// A place to hide. It can be pressed while a way leads there.
class MgRunawayTree final : public OpenPlace {
    BOOST_DESCRIBE_CLASS(MgRunawayTree, (OpenPlace), (), (), (_activeImage))

public:
    void PutOut() { Conceal(_activeImage); }                                    // a scene may have left it lit
    void SetActive(bool isActive) { FadeLight(_activeImage, isActive, 0.3f); }  // the runaway is here

private:
    Ref<CanvasGroup> _activeImage;
};

// Goes from point to point, round and round or there and back.
class MgRunawayEnemy final : public Component {
    BOOST_DESCRIBE_CLASS(MgRunawayEnemy, (Component), (), (),
                         (_points, _speed, _delayInEnd, _isWayLooped, _direction, _looks, _alarm))

public:
    void Show(float seconds, float scale);  // where it is after that time, on a board of that scale
    void SetAlarmed(bool isAlarmed, float seconds) {
        if (_alarm) Tween::Fade(_alarm, isAlarmed ? 1 : 0, seconds);
    }

private:
    List<Ref<SceneObject>> _points;
    float _speed = 500;     // a second
    float _delayInEnd = 2;  // seconds
    bool _isWayLooped = false;
    bool _direction = true;   // or else it first goes back from the second point
    Ref<SceneObject> _looks;  // to the right; none: it doesn't turn round
    Ref<CanvasGroup> _alarm;  // once it has seen somebody
};

struct TreeRelation {
    std::array<int, 2> TreeIds{};
    List<Ref<SceneObject>> Waypoints;  // from the first to the second
};
BOOST_DESCRIBE_STRUCT(TreeRelation, (), (TreeIds, Waypoints))

struct MgRunawayState : IMgStageState {
    int CurrentTree = 0;
};
BOOST_DESCRIBE_STRUCT(MgRunawayState, (), (CurrentTree))

// Somebody runs from tree to tree, while others are about. Whoever is seen on the way is back behind the last tree.
class MgRunawayStage final : public TargetStage<MgRunawayState> {
    BOOST_DESCRIBE_CLASS(MgRunawayStage, (TargetStage<MgRunawayState>), (), (),
                         (_trees, _relations, _character, _running, _steps, _feet, _characterSpeed, _enemies,
                          _dangerousDistance, _clickSound, _stepsSound, _failSound, _enterToTreeSound))

public:
    using State = MgRunawayState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.CurrentTree == Goal(); }
    Routine Skip(bool isChained) override;

protected:
    Routine Run() override;
    std::vector<int> FindTargets() const override { return TreesNear(_state.CurrentTree); }
    void ShowTargets(const std::vector<int>& trees, float seconds) override;
    Routine GoTo(int tree) override;

private:
    int Goal() const { return static_cast<int>(_trees.size()) - 1; }
    std::vector<Vec2> Way(int from, int to) const;  // in the world; empty where none leads
    std::vector<int> TreesNear(int tree) const;
    bool LeadsOn(int tree, const std::vector<int>& passed) const;
    Routine Walk(std::vector<Vec2> way, float speed);
    MgRunawayEnemy* FindWitness() const;
    void Stand();
    void SetRunning(bool isRunning);
    SceneObject& Runner() const { return _running ? *_running : *_character; }
    void LeaveStep(Vec2 way);

    List<Ref<MgRunawayTree>> _trees;  // the start first, the goal last
    List<TreeRelation> _relations;
    Ref<SceneObject> _character;
    Ref<SceneObject> _running;      // how he looks on the way, if otherwise
    List<Ref<SceneObject>> _steps;  // left and right, wherever they wait
    Vec2 _feet;                     // where he leaves them, seen from his middle
    float _characterSpeed = 250;
    List<Ref<MgRunawayEnemy>> _enemies;
    float _dangerousDistance = 100;
    Asset<AudioClip> _clickSound, _stepsSound, _failSound, _enterToTreeSound;

    List<Subscription> _presses;
    MgRunawayEnemy* _witness = nullptr;
    std::size_t _stepsLeft = 0;
    bool _isWatched = true;
};
