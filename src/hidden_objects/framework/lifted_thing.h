#pragma once

#include "engine/base/geometry.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

#include <functional>

class SpriteRenderer;

// A thing in the player's hand is drawn before everything else: one of the scene by its order of drawing, a picture by
// lying in the interface.
class LiftedThing {
public:
    void Lift(SceneObject& object, int higher);
    void LookLike(const Vec3& localScale, float localAngle) const;  // until it is put down
    void PutDown(bool withOrders = true);  // without them it stays above the others: it is about to vanish
    bool IsPicture() const { return _isPicture; }

private:
    Ref<SceneObject> _object, _parent;
    Vec3 _localScale;
    float _localAngle = 0;
    int _siblingIndex = 0;
    bool _isPicture = false;
    List<std::pair<Ref<SpriteRenderer>, int>> _orders;
};

// Beside a place that may be drawn above what lies on it: a press there takes that up all the same.
class GivesWhatLiesHere final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(GivesWhatLiesHere, (Component), (), (), ())

public:
    static void Tell(SceneObject& place, std::function<SceneObject*()> whatLiesHere);  // none: nothing to take up
    void OnPointerDown(const PointerEvent& event) override;

private:
    std::function<SceneObject*()> _whatLiesHere;
};
