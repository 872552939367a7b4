#pragma once

#include "engine/base/list.h"
#include "kits/cycle_stage.h"
#include "kits/objects_of.h"
#include "kits/touching.h"

class AudioClip;
class Tintable;

namespace MG::Animals {

class HolderController final : public Component {
    BOOST_DESCRIBE_CLASS(HolderController, (Component), (), (), ())
};

class ElementController final : public Component {
    BOOST_DESCRIBE_CLASS(ElementController, (Component), (), (), (_targetHolder, _add))

public:
    const Ref<HolderController>& TargetHolder() const { return _targetHolder; }
    void SetAddVisible(bool isVisible, float seconds);

private:
    Ref<HolderController> _targetHolder;
    Ref<Tintable> _add;  // seen where it belongs
};

// Turns by its angle, and carries along what its holders have. Whichever holder each comes to lie on then takes it.
class GearController final : public PointerEventsHandler, public IHitFilter {
    BOOST_DESCRIBE_CLASS(GearController, (PointerEventsHandler), (), (), (_holders, _rotationTime, _rotateAngle))

public:
    bool TakesHit(Vec2 position) const override { return IsInShapeOf(Object(), position); }
    const List<Ref<HolderController>>& Holders() const { return _holders; }
    float RotationTime() const { return _rotationTime; }
    float RotateAngle() const { return _rotateAngle; }

private:
    List<Ref<HolderController>> _holders;
    float _rotationTime = 0.3f, _rotateAngle = 90;
};

// Takes what a holder has along a rail, to whichever holder lies at its end.
class SlideController final : public Component {
    BOOST_DESCRIBE_CLASS(SlideController, (Component), (), (), (_holder, _moveTime, _wayPoints))

public:
    const Ref<HolderController>& Holder() const { return _holder; }
    float MoveTime() const { return _moveTime; }
    const List<Ref<SceneObject>>& WayPoints() const { return _wayPoints; }

private:
    Ref<HolderController> _holder;
    float _moveTime = 0.3f;
    List<Ref<SceneObject>> _wayPoints;
};

class ButtonController final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(ButtonController, (PointerEventsHandler), (), (), (_sliders))

public:
    const List<Ref<SlideController>>& Sliders() const { return _sliders; }

private:
    List<Ref<SlideController>> _sliders;  // they move together
};

struct State : IMgStageState {
    List<int> Elements;  // the element in each holder
};
BOOST_DESCRIBE_STRUCT(State, (), (Elements))

// Animals sit in holders. Gears turn with all that sit on them, and rails join what lies far apart.
class MgAnimalsController final : public CycleStage<State, ElementController> {
    using Cycling = CycleStage<State, ElementController>;
    BOOST_DESCRIBE_CLASS(MgAnimalsController, (Cycling), (), (),
                         (_holders, _elements, _gears, _buttons, _gearSound, _railSound, _addSound))

public:
    void Init() override;
    State GetDefaultState() override { return {.Elements = _startElements}; }
    bool IsValid(const State& state) const override { return IsArrangement(state.Elements); }

protected:
    State GetSolvedState() const override;
    const List<Ref<ElementController>>& Pieces() const override { return _elements; }
    Place Spot(int holder, const SceneObject& element) const override {
        return SpotOn(_holders[holder]->Object(), element);
    }
    int PlaceOf(int element) const override { return IndexOf(_state.Elements, element); }
    void Put(int element, int holder) override { PutPiece(_state.Elements, element, holder); }
    bool IsRight(int element) const override {
        return _holders[PlaceOf(element)] == _elements[element]->TargetHolder();
    }
    void ShowState(const State& state) override;
    void Light(int element, bool isRight, float seconds) override;
    Routine Travel(const std::vector<Move>& moves) override;
    Fading::Pieces FadingPieces() const override { return ObjectsOf(_elements); }
    float FadeTime() const override { return 0.3f; }

private:
    struct Ride {  // of what a holder has
        int from;
        Path way;  // in the world, since elements may lie in their holders
        float seconds;
    };
    void SitOnHolders(SceneObject& element) const;
    void PressGear(GearController& gear);
    void PressButton(const ButtonController& button);
    bool SetOut(std::vector<Ride> rides);  // unless two would come to lie on each other
    int HolderAt(Vec2 place) const;        // of the stage's; gears and sliders may have others, which lie on them

    List<Ref<HolderController>> _holders;
    List<Ref<ElementController>> _elements;
    List<Ref<GearController>> _gears;
    List<Ref<ButtonController>> _buttons;
    Asset<AudioClip> _gearSound, _railSound, _addSound;

    List<int> _startElements;  // the element in each holder, as the scene lays them out
    List<float> _startAngles;  // of the gears
    std::vector<Ride> _rides;  // of the move under way
};

}  // namespace MG::Animals
