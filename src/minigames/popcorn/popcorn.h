#pragma once

#include "core/hidden_pointer.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/physics/collider.h"
#include "engine/sound/audio_clip.h"
#include "kits/spawner.h"
#include "kits/stages/stage_shell.h"

#include <optional>

class Fillable;

// Grows as it rushes outwards.
class MgDarkcreaturesMonster final : public Component {
    BOOST_DESCRIBE_CLASS(MgDarkcreaturesMonster, (Component), (), (), (_spawnSound))

public:
    Event<MgDarkcreaturesMonster&> OnMonsterPassed;  // it has got through

    void RushTo(Vec2 endPosition, float speed);
    float ReturnMonster();  // to the middle; how long that takes

private:
    Asset<AudioClip> _spawnSound;
    float _speed = 0;
};

// Sends them from where it stands.
class MgDarkcreaturesMonstersController final : public Component {
    BOOST_DESCRIBE_CLASS(MgDarkcreaturesMonstersController, (Component), (), (),
                         (_monsterPrefabs, _endPositions, _spawnDelay, _speedOfMonsters, _minDistanceToDestroyable,
                          _maxDistanceToDestroyable, _explosionParticle, _onKillMonsterSound))

public:
    Event<> OnMonsterPassed, OnMonsterDestroy;

    Routine StartMonsters(const Collider2D& dragable);  // without an end
    Routine ReturnMonsters();
    void StopMonsters();

private:
    void SendMonster();
    void MonsterPass(MgDarkcreaturesMonster& monster);
    void MonsterDestroy(MgDarkcreaturesMonster& monster);
    bool CanBeDestroyed(const MgDarkcreaturesMonster& monster) const;

    List<Ref<MgDarkcreaturesMonster>> _monsterPrefabs;
    List<Ref<SceneObject>> _endPositions;
    float _spawnDelay = 1, _speedOfMonsters = 400;
    float _minDistanceToDestroyable = 0, _maxDistanceToDestroyable = 1000;  // from the middle
    Ref<SceneObject> _explosionParticle;
    Asset<AudioClip> _onKillMonsterSound;

    Spawner<MgDarkcreaturesMonster> _currentMonsters;
};

// What the player holds against them: it follows the pointer, pressed or not.
class MgDarkcreaturesDragable final : public Component {
    BOOST_DESCRIBE_CLASS(MgDarkcreaturesDragable, (Component), (StartDrag, StopDrag), (), (_avalibleRect))

public:
    void StartDrag();
    void StopDrag();

protected:
    void OnUpdate() override;
    void OnDisabled() override { _hidden.reset(); }

private:
    Ref<SceneObject> _avalibleRect;
    bool _isFollowing = false;
    std::optional<HiddenPointer> _hidden;  // it stands for it
};

struct MgDarkcreaturesState : IMgStageState {
    float ScaleValue = 0;
};
BOOST_DESCRIBE_STRUCT(MgDarkcreaturesState, (), (ScaleValue))

// Each one that is caught counts for the player, each that gets through against.
class MgDarkcreaturesStage final : public StageShell<MgDarkcreaturesState> {
    BOOST_DESCRIBE_CLASS(MgDarkcreaturesStage, (StageShell<MgDarkcreaturesState>), (), (),
                         (_destroyCountToWin, _scale, _damageImages, _monsterController, _dragable, _onPassedSound))

public:
    using State = MgDarkcreaturesState;

    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override { return state.ScaleValue >= 0; }
    void UpdateState(const State& state) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    bool CheckWin() override { return _state.ScaleValue >= _destroyCountToWin; }
    Routine Skip(bool isChained) override;

protected:
    Routine Run() override;

private:
    void OnMonsterDestroy() { Count(1); }
    void OnMonsterPassed();
    void Count(float points);
    Tween ShowScale(float seconds);
    Routine Empty(Callback onComplete);
    void WinGame();

    float _destroyCountToWin = 10;
    Ref<Fillable> _scale;
    Ref<CanvasGroup> _damageImages;
    Ref<MgDarkcreaturesMonstersController> _monsterController;
    Ref<MgDarkcreaturesDragable> _dragable;
    Asset<AudioClip> _onPassedSound;
};
