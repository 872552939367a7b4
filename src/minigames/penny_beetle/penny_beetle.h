#pragma once

#include "core/drag_drop_help_methods.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/hold_stage.h"
#include "kits/meter.h"
#include "scenes/pointer_events_handler.h"

class Body2D;

namespace MG::Fightwithcyanide {

// Is drawn to the pointer while it is held. Walls stop it.
class MmgFightwithcyanideCharacter final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MmgFightwithcyanideCharacter, (Component), (), (), (DragType, _moveSpeed))

public:
    Event<> OnPressed;
    DRAGTYPE DragType = DRAGTYPE::DEFAULT;

    void Init();
    void OnPointerDown(const PointerEvent&) override { OnPressed(); }
    void StartDrag(Vec2 pointer);
    void WalkTowards(Vec2 place, float scale);  // which is the board's
    void PullTo(Vec2 pointer);
    void OnStopDrag();

private:
    float _moveSpeed = 50;  // the part of its way that it would make in a second

    Ref<Body2D> _rigidbody2D;
    Vec2 _startDeltaCursorPosition;  // from it to the pointer
};

class MmgFightwithcyanideCoin final : public Component {
    BOOST_DESCRIBE_CLASS(MmgFightwithcyanideCoin, (Component), (), (), (_radius, _canvasGroup))

public:
    float Radius() const { return _radius; }
    void SetVisible(bool isVisible, bool isAnimated);
    void FlyTo(const SceneObject& magnet);  // and be gone

private:
    static constexpr float SET_VISIBLE_ANIMATION_TIME = 0.2f;

    float _radius = 50;  // in which it is picked up
    Ref<CanvasGroup> _canvasGroup;

    std::optional<Vec3> _place;  // in the scene, once it has left that
};

struct State : IMgStageState {
    float CharacterPositionX = 0, CharacterPositionY = 0;
    List<bool> IsCoinFound;
};
BOOST_DESCRIBE_STRUCT(State, (), (CharacterPositionX, CharacterPositionY, IsCoinFound))

// All coins have to be picked up in a maze, and brought to its end. Who doesn't like to drag presses where he should
// go: he walks straight on until a wall stops him.
class MmgFightwithcyanideStage final : public HoldStage<State> {
    BOOST_DESCRIBE_CLASS(MmgFightwithcyanideStage, (HoldStage<State>), (), (),
                         (_character, _ground, _startPoint, _winPoint, _winDistance, _coins, _coinSound, _purse))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    void Follow(int, Vec2 pointer) override;
    bool IsOnlyPointedAt(int) const override { return _character->DragType == DRAGTYPE::REALDRAG; }
    Routine LetGo(int) override;
    void PutBack() override;
    void Judge() override {}  // each step of the way does

private:
    void OnPressed();
    void OnGroundPressed(PointerEventsHandler&);
    Routine Walk();
    void LookAround();
    void CheckGetCoins();
    void ShowPurse(bool isAnimated) const;
    void Stop();
    void Remember();

    Ref<MmgFightwithcyanideCharacter> _character;
    Ref<PointerEventsHandler> _ground;  // may be left out: he is only led then
    Ref<SceneObject> _startPoint, _winPoint;
    float _winDistance = 50;
    List<Ref<MmgFightwithcyanideCoin>> _coins;
    Asset<AudioClip> _coinSound;
    Ref<MgProgressBar> _purse;  // how many he has; may be left out

    bool _isDragged = false;
    std::optional<Vec2> _goal;  // that he walks to
};

}  // namespace MG::Fightwithcyanide
