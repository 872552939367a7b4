#pragma once

#include "engine/base/service.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/tell.h"

#include <functional>
#include <vector>

struct ITouchable;
struct UnansweredPress;

// Finds what lies under the pointer and tells it what the player does. Only the topmost hit counts. A
// press, click, drag or scroll goes to its nearest ancestor that handles that kind, to all components
// there that do; entering and leaving is told to the hit object and to all its ancestors. What comes up under a double
// click doesn't hear its second half.
class Pointer : public Service<Pointer> {
public:
    void Dispatch();

    // What a press at a point of the world meets, whatever the input lock says. With a filter: the topmost that counts.
    using Filter = std::function<bool(const SceneObject&)>;
    SceneObject* HitAt(Vec2 world, const Filter& filter = {});
    std::vector<SceneObject*> AllHitsAt(Vec2 world);         // front to back, as many as allowed
    bool IsFree(const SceneObject* hit) const;               // the input lock lets presses reach it
    static bool IsPressedMeanwhile(const SceneObject& hit);  // while something is only played, see IPressedMeanwhile
    int MaxHits() const { return _maxHits; }                 // 0: all
    void SetMaxHits(int count) { _maxHits = count; }

    SceneObject* Hovered() const { return _hovered.empty() ? nullptr : _hovered.front().Get(); }
    bool IsHovered(const SceneObject& object) const;  // it or something below it

    void CancelDrag();                                         // the present drag goes on for nobody and ends unheard
    bool IsSecondHalf() const { return _press.isSecondHalf; }  // the present press, of a double click

    static bool IsHeard(SceneObject* hit);         // a press on it reaches somebody
    bool FillsPicture(const SceneObject& object);  // nobody aims at it: it is there for presses beside everything else
    bool HasLastHeardAt(Vec2 place) const;         // a press that reached somebody
    void Answer(const UnansweredPress& press);     // as if it came only now

    // A hand is never quite still.
    static bool IsSamePlace(Vec2 one, Vec2 other) { return (one - other).Length() < 30; }
    static bool IsDrag(Vec2 from, Vec2 to) { return (to - from).Length() >= 10; }

    // Tells one object of an event by code: Send(door, &IPointerDown::OnPointerDown).
    // False if nothing on it wants to know.
    template <class Handler>
    bool Send(SceneObject& object, void (Handler::*method)(const PointerEvent&)) {
        return Send(object, method, Now());
    }
    template <class Handler>
    static bool Send(SceneObject& object, void (Handler::*method)(const PointerEvent&), const PointerEvent& event,
                     Whom whom = Whom::Active) {
        return Tell<Handler>(object, whom, [&](Handler& handler) { (handler.*method)(event); });
    }

private:
    struct Touch {
        SceneObject* object;
        Component* component;
        const ITouchable* area;
    };
    struct Press {
        Ref<SceneObject> taker, clicked, dragged;
        Vec2 place;
        bool isSecondHalf = false;
        bool isDragging = false, wasDragged = false;
    };

    PointerEvent Now() const;
    void Hover(SceneObject* hit, PointerEvent event);
    bool FindTaker(const PointerEvent& event, bool isSecondHalf);
    void Begin(PointerEvent event, double age = 0);
    bool HasJustHeard(Vec2 place) const;
    bool IsMeantTwice(const SceneObject* control) const;
    void Drag(PointerEvent event);
    void End(PointerEvent event);
    void Scroll(PointerEvent event, float wheel);

    void FindTouches();
    bool IsHit(const Touch& touch, Vec2 world) const;

    std::vector<Touch> _touches;  // front to back
    unsigned _orderVersion = 0;   // the drawing order they were found in
    int _maxHits = 0;

    std::vector<Ref<SceneObject>> _hovered;  // the hit object and its ancestors
    Press _press;
    struct {
        Ref<SceneObject> control;
        bool wasControl = false;  // it may be gone since
        Vec2 place;
        double time = -1;
    } _heard;  // the last press that reached somebody
};
