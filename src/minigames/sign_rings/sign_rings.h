#pragma once

#include "engine/base/list.h"
#include "kits/hold_stage.h"

namespace MG::Floormosaic2 {

// Is turned round its middle and comes to rest at the nearest of its positions.
class CircleController final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(CircleController, (Component), (), (), (NumberOfElements, _position))

public:
    Event<CircleController&> OnStartRotate;

    Vec2 Position() const { return Object().Position(); }  // about which it turns
    float NearestAngle() const;                            // above -180, up to 180
    void OnPointerDown(const PointerEvent&) override { OnStartRotate(*this); }

private:
    int NumberOfElements = 1;
    Vec2 _position;  // the same, as scenes know it: it holds only as long as the board lies there
};

// Shows itself while some circle stands at its angle.
class SymbolController final : public Component {
    BOOST_DESCRIBE_CLASS(SymbolController, (Component), (), (), (_rightAngle))

public:
    float RightAngle() const { return _rightAngle; }
    void Show(bool isShown, float seconds);

private:
    float _rightAngle = 0;
};

struct State : IMgStageState {
    List<float> CircleAngles;
};
BOOST_DESCRIBE_STRUCT(State, (), (CircleAngles))

// Rings are turned until all hidden signs have been woken, each by another ring.
class MgFloormosaic2Controller final : public HoldStage<State> {
    BOOST_DESCRIBE_CLASS(MgFloormosaic2Controller, (HoldStage<State>), (), (), (_symbols, _circles, _turnSound))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, std::vector<float>(_circles.size())}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

protected:
    float FadeTime() const override { return TurnTime; }
    void Follow(int circle, Vec2 pointer) override;
    bool GoesBack() const override { return true; }
    Routine LetGo(int circle) override;

private:
    static constexpr float TurnTime = 0.3f;

    void Rotate(CircleController& circle);
    bool IsShown(const SymbolController& symbol) const;
    void ShowSymbols(float seconds);
    Tween TurnTo(int circle, float angle);

    List<Ref<SymbolController>> _symbols;
    List<Ref<CircleController>> _circles;
    Asset<AudioClip> _turnSound;

    float _grip = 0;  // from the direction of the pointer to the angle of the held circle
};

}  // namespace MG::Floormosaic2
