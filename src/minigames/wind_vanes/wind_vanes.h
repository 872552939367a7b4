#pragma once

#include "engine/animation/clip_player.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/exchange_stage.h"
#include "kits/selection_controller.h"

namespace MG::MgCulpritinterrogation {

// A vane. It only trades winds with one of its kind.
class ElementController final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(ElementController, (Component), (), (), (_type, _rightAngle, _root, _breeze, _selection))

public:
    static constexpr float TURN_TIME = 0.5f;

    Event<ElementController&> OnSelect;

    int Type() const { return _type; }
    int RightAngle() const { return _rightAngle; }
    int StartAngle() const { return _startAngle; }  // as the scene lays it out

    int State() const;  // whole degrees, from 0 to 359
    void SetState(int angle);
    Tween Rotate(int rotateTo);  // the shorter way
    void SetSelected(bool isSelected);
    void Feel(bool isItsWind);  // it may sway in that

    void Init() { _startAngle = State(); }
    void OnPointerClick(const PointerEvent&) override { OnSelect(*this); }

private:
    int _type = 0, _rightAngle = 0;
    Ref<SceneObject> _root;  // what turns
    Ref<ClipPlayer> _breeze;
    Ref<SelectionController> _selection;

    int _startAngle = 0;
};

struct State : IMgStageState {
    List<int> Angles;
    bool IsSkipped = false;
    bool IsWin = false;  // and stays so
};
BOOST_DESCRIBE_STRUCT(State, (), (Angles, IsSkipped, IsWin))

// Vanes trade the winds in which they stand, until each points the right way.
class MgCulpritinterrogation final : public ExchangeStage<State> {
    BOOST_DESCRIBE_CLASS(MgCulpritinterrogation, (ExchangeStage<State>), (), (), (_elemtnts))

public:
    void Init() override;
    State GetDefaultState() override;
    bool CheckWin() override { return _state.IsWin || IsEachRight(); }
    Routine Skip(bool isChained) override;

protected:
    float FadeTime() const override { return 0.3f; }
    void ShowState(const State& state) override;
    bool MayExchange(int first, int second) const override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;

private:
    void Select(ElementController& selected);
    bool IsRight(int vane) const { return _state.Angles[vane] == _elemtnts[vane]->RightAngle(); }
    bool IsEachRight() const;
    void Report();

    List<Ref<ElementController>> _elemtnts;
};

}  // namespace MG::MgCulpritinterrogation
