#pragma once

#include "engine/base/list.h"
#include "kits/drawn_board.h"
#include "kits/long_reset.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class Collider2D;
class SkeletonAnimator;

namespace MG::Basementlabyrinth {

struct Position {
    int Column = -1, Row = -1;
    bool operator==(const Position&) const = default;
};
BOOST_DESCRIBE_STRUCT(Position, (), (Column, Row))

// "." can be entered, "S" is the start, "F" the finish. Each key, "a", "b"…, opens the door with its capital letter.
// Or a table says, column by column, where one can go.
class MgBasementlabyrinthScheme final : public DrawnBoard {
    BOOST_DESCRIBE_CLASS(MgBasementlabyrinthScheme, (DrawnBoard), (), (),
                         (Scheme, Start, Finish, TopLeftCorner, BottomLeftCorner, TopRightCorner, BottomRightCorner))

protected:
    void Draw() override;

private:
    List<List<bool>> Scheme;
    Position Start, Finish;
    Ref<SceneObject> TopLeftCorner, BottomLeftCorner, TopRightCorner, BottomRightCorner;
};

// The steps open the door, and close it again. A key that has no letter on the board lies where its scene puts it, and
// is found by touch.
struct KeyDoor {
    Ref<SceneObject> Key;
    Position CellBlockedByDoor;  // unless it has its letter
    StepList StepsOnKeyFound, StepsOnReset;
};
BOOST_DESCRIBE_STRUCT(KeyDoor, (), (Key, CellBlockedByDoor, StepsOnKeyFound, StepsOnReset))

// Its patrol is a looping animation, and whatever its limbs carry is dangerous.
struct Enemy {
    List<Ref<Collider2D>> EnemyColliders;
    Ref<SkeletonAnimator> SpineAnimator;
    std::string ClipName;
};
BOOST_DESCRIBE_STRUCT(Enemy, (), (EnemyColliders, SpineAnimator, ClipName))

// Another kind walks round and round. His light runs ahead of him, so that one sees where he goes next; it counts as
// himself.
class MgBasementlabyrinthEnemy final : public Component {
    BOOST_DESCRIBE_CLASS(MgBasementlabyrinthEnemy, (Component), (), (), (_corners, _secondsForACell, _body, _light))

public:
    void Init(const DrawnBoard& board);
    float RoundTime() const { return _secondsForACell * static_cast<float>(_way.size()); }
    void Show(float animTime);
    bool Touches(Vec2 place, float later = 0) const;  // a place on the board, in so many seconds

private:
    Vec2 PlaceAt(float animTime) const;
    Vec2 LightAt(float animTime) const { return PlaceAt(animTime + _secondsForACell * 1.2f); }

    List<std::array<int, 2>> _corners;  // of his way; it begins with the first one and comes back to it
    float _secondsForACell = 0.7f;
    Ref<SceneObject> _body, _light;

    List<Vec2> _way;  // cell by cell
    float _reach = 0, _animTime = 0;
};

class MgBasementlabyrinthCharacter final : public Component {
    BOOST_DESCRIBE_CLASS(MgBasementlabyrinthCharacter, (Component), (), (), ())

public:
    CanvasGroup& Looks() const { return CanvasGroup::Of(Object()); }
    bool Touches(const Collider2D* other) const;
};

struct State : IMgStageState {
    std::array<int, 2> CharPos{};  // column and row
    List<int> KeysState;           // 1: found
    List<float> EnemiesAnimTime;   // how far each patrol is, first those of the skeletons
};
BOOST_DESCRIBE_STRUCT(State, (), (CharPos, KeysState, EnemiesAnimTime))

// Through a labyrinth in which some are on patrol. Keys open doors on the way.
class MgBasementlabyrinthStage final : public LongReset<StageShell<State>> {
    BOOST_DESCRIBE_CLASS(MgBasementlabyrinthStage, (LongReset<StageShell<State>>), (OnArrowClick), (),
                         (_board, _character, _startled, _arrows, _keysAndDoors, _enemies, _walkers,
                          _enemiesParentCanvasGroup, _characterSpeed, _stepSound, _caughtSound))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return CellNow() == _board->Find('F'); }
    Routine Skip(bool isChained) override;

    void OnArrowClick(const std::string& direction);  // "UP", "RIGHT", "DOWN" or "LEFT", from buttons of the scene

protected:
    Fading::Pieces FadingPieces() const override;
    float FadeTime() const override { return _characterSpeed; }
    Routine AlsoReset(bool isVisible) override;
    Routine Run() override;
    void OnDisabled() override;
    bool LocksInput() const override { return false; }

private:
    void Turn(int direction);
    Routine Walk(int direction);
    Routine StepOnto(Cell cell);
    void TouchKeys();
    void FindKey(int key);
    Routine OnKeyFound(int key);
    bool MoveEnemies(float seconds);  // whether one of them has caught the character
    int DoorAt(Cell cell) const;      // -1: none
    bool IsOpen(Cell cell) const;
    Cell CellNow() const { return {_state.CharPos[0], _state.CharPos[1]}; }

    Ref<MgBasementlabyrinthScheme> _board;  // else it lies beside the stage
    Ref<MgBasementlabyrinthCharacter> _character;
    Ref<CanvasGroup> _startled;               // how it may look when it is caught
    List<Ref<PointerEventsHandler>> _arrows;  // up, right, down, left
    List<KeyDoor> _keysAndDoors;
    List<Enemy> _enemies;
    List<Ref<MgBasementlabyrinthEnemy>> _walkers;
    Ref<CanvasGroup> _enemiesParentCanvasGroup;
    float _characterSpeed = 0.5f;  // seconds for a step, and for each fade
    Asset<AudioClip> _stepSound, _caughtSound;

    List<Subscription> _presses;
    int _next = -1;  // the arrow pressed during a step
    bool _isCaught = false;
};

}  // namespace MG::Basementlabyrinth
