#pragma once

#include "engine/input/pointer_events.h"
#include "kits/hold_stage.h"

class Body2D;

namespace MG::Fightwithcyanide {

// Is drawn to the pointer while it is held. Walls stop it.
class MmgFightwithcyanideCharacter final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MmgFightwithcyanideCharacter, (Component), (), (), (_moveSpeed))

public:
    Event<> OnPressed;

    void Init();
    void OnPointerDown(const PointerEvent&) override { OnPressed(); }
    void StartDrag(Vec2 pointer);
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

private:
    float _radius = 50;  // in which it is picked up
    Ref<CanvasGroup> _canvasGroup;
};

struct State : IMgStageState {
    float CharacterPositionX = 0, CharacterPositionY = 0;
    std::vector<bool> IsCoinFound;
};
BOOST_DESCRIBE_STRUCT(State, (), (CharacterPositionX, CharacterPositionY, IsCoinFound))

// All coins have to be picked up in a maze, and brought to its end.
class MmgFightwithcyanideStage final : public HoldStage<State> {
    BOOST_DESCRIBE_CLASS(MmgFightwithcyanideStage, (HoldStage<State>), (), (),
                         (_character, _startPoint, _winPoint, _winDistance, _coins, _coinSound))

public:
    void Init() override;
    State GetDefaultState() override;
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    void Follow(int, Vec2 pointer) override;
    Routine LetGo(int) override;
    void Judge() override {}  // each step of the way does

private:
    void OnPressed();
    void CheckGetCoins();
    void Stop();
    void Remember();

    Ref<MmgFightwithcyanideCharacter> _character;
    Ref<SceneObject> _startPoint, _winPoint;
    float _winDistance = 50;
    std::vector<Ref<MmgFightwithcyanideCoin>> _coins;
    Asset<AudioClip> _coinSound;

    bool _isDragged = false;
};

}  // namespace MG::Fightwithcyanide
