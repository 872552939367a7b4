#pragma once

#include "engine/base/list.h"
#include "engine/drawing/draw_order.h"
#include "kits/hold_stage.h"
#include "kits/objects_of.h"
#include "kits/touching.h"

#include <list>
#include <optional>

namespace MG::Librarians {

// A loose thing on the board.
class ElementController final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(ElementController, (Component), (), (), ())

public:
    Event<> OnPressed;
    void OnPointerDown(const PointerEvent&) override { OnPressed(); }

    void LieOn(SceneObject& board);  // below what covers it there in the scene
    Tween Fade(bool isShown);

private:
    std::optional<Ref<const SceneObject>> _cover;
};

// Takes along whatever lies on it when it is pressed.
class Carrier : public Component, public IPointerDown, public IHitFilter {
    BOOST_DESCRIBE_CLASS(Carrier, (Component), (), (NumberOfElements), (_elementsParent))

public:
    Event<Carrier&> OnPressed;
    void OnPointerDown(const PointerEvent&) override { OnPressed(*this); }
    bool TakesHit(Vec2 position) const override { return AreaOf(Object()).Contains(position); }

    void PickUp(const List<Ref<ElementController>>& elements);  // none of another board at the same place
    void SetDown(SceneObject& board);
    void SetActive(bool isActive);  // whether the pointer finds it

    virtual void Init() {}
    virtual float Start() const = 0;  // the value that it has in a new game
    virtual void Show(float value) = 0;
    virtual void Grip(Vec2 pointer) = 0;
    virtual void Follow(Vec2 pointer) = 0;
    virtual float Nearest() const = 0;           // of its positions
    virtual float Next(Vec2 pointer) const = 0;  // where a mere press there sends it
    virtual Tween Go(float value, float seconds) = 0;

protected:
    int NumberOfElements = 1;  // of its positions

private:
    Ref<SceneObject> _elementsParent;

    List<Ref<ElementController>> _connectedElements;
    std::list<OnTop> _onTop;  // they are seen whatever crosses their way
};

// Turns about its middle.
class CircleController final : public Carrier {
    BOOST_DESCRIBE_CLASS(CircleController, (Carrier), (), (), ())

public:
    float Start() const override { return 0; }
    void Show(float angle) override;
    void Grip(Vec2 pointer) override;
    void Follow(Vec2 pointer) override;
    float Nearest() const override;
    float Next(Vec2) const override { return Nearest() - 360.0f / static_cast<float>(NumberOfElements); }
    Tween Go(float angle, float seconds) override;

private:
    float _grip = 0;  // from the direction of the pointer to its angle
};

// Slides from side to side.
class StickController final : public Carrier {
    BOOST_DESCRIBE_CLASS(StickController, (Carrier), (), (), (_slidingSlot, _minXpoint, _maxXpoint))

public:
    void Init() override { _startPosition = Object().LocalPosition().x; }
    float Start() const override { return _startPosition; }
    void Show(float x) override;
    void Grip(Vec2 pointer) override { _last = pointer; }
    void Follow(Vec2 pointer) override;
    float Nearest() const override;
    float Next(Vec2 pointer) const override;
    Tween Go(float x, float seconds) override;

private:
    float Step() const { return (_maxXpoint - _minXpoint) / static_cast<float>(NumberOfElements - 1); }

    Ref<SceneObject> _slidingSlot;  // in which it is seen to slide
    float _minXpoint = 0, _maxXpoint = 0;

    float _startPosition = 0;
    Vec2 _last;  // of the pointer
};

struct State : IMgStageState {
    List<float> CircleAngles, StickCoordinates;
    List<float> ElementX, ElementY;  // on the board
};
BOOST_DESCRIBE_STRUCT(State, (), (CircleAngles, StickCoordinates, ElementX, ElementY))

// Loose things lie on a board that is crossed by wheels and rods. Where these cross, a thing passes from one to the
// other. All win positions have to be taken, no matter by which.
class MgLibrariansController final : public HoldStage<State> {
    BOOST_DESCRIBE_CLASS(MgLibrariansController, (HoldStage<State>), (), (),
                         (_elementsRoot, _winPositions, _circles, _sticks, _elements, _moveSound))

public:
    void Init() override;
    State GetDefaultState() override { return _start; }
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    void OnReset() override { _angles = _startAngles; }
    Routine Skip(bool isChained) override;

protected:
    float FadeTime() const override { return 0.3f; }
    Fading::Pieces FadingPieces() const override { return ObjectsOf(_elements); }
    void Follow(int carrier, Vec2 pointer) override { _carriers[carrier]->Follow(pointer); }
    bool IsOnlyPointedAt(int) const override { return true; }
    Routine LetGo(int carrier) override;
    void Complete() override;

private:
    void OnPressed(Carrier& carrier);
    void PressBelow();  // what a loose thing lies on
    float& ValueOf(int carrier);
    void Remember();  // where everything lies
    void SetActive(bool isActive);

    Ref<SceneObject> _elementsRoot;
    List<Vec2> _winPositions;
    List<Ref<CircleController>> _circles;
    List<Ref<StickController>> _sticks;
    List<Ref<ElementController>> _elements;
    Asset<AudioClip> _moveSound;

    List<Ref<Carrier>> _carriers;              // both
    std::vector<float> _angles, _startAngles;  // of the elements, which aren't saved
    State _start;
};

}  // namespace MG::Librarians
