#pragma once

#include "engine/base/service.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/tell.h"

#include <functional>
#include <optional>
#include <vector>

struct ITouchable;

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

    void CancelDrag();  // the present drag goes on for nobody and ends unheard

    // The last press that the input lock kept off, while it waits.
    struct EarlyPress {
        Ref<SceneObject> hit;
        Vec2 place;
        double time = -1;  // there is none
        std::optional<Vec2> draggedTo;
        bool isSecondHalf = false;  // of a double click
        Ref<SceneObject> through;   // one more at the place of that
    };
    const EarlyPress& Early() const { return _early; }

    // It begins now, if it isn't older than that, and was meant for something that counts; if it has become a drag and
    // ended, all of it is repeated. Only the last one counts, and none that was merely the second half of a double
    // click, nor one that met something else than the one before it at the same place: that is how people click through
    // a talk.
    void TakeUpPress(float seconds, const Filter& counts = {});
    // Likewise the last two, one after the other, as where two pieces are pressed to trade places.
    void TakeUpPresses(float seconds, const Filter& counts = {});
    // On a board all of them count, one after the other, each as soon as the one before it has done: who taps three
    // times wants three steps. One more at the same place means what lies there by then, and so does one where nothing
    // lay.
    void TakeUpNextPress(float seconds, const Filter& counts);
    bool IsSecondHalf() const { return _press.isSecondHalf; }  // the present press, of a double click
    // The present press has ended what covered the place. It was also meant for what lies behind, and can be taken up,
    // unless it was one more at the same place. There it means only what it meant before, if that press reached nobody
    // or another part of that, or what comes next at its place, has come up since.
    void PassOn(const SceneObject& cover);
    // It has done nothing else: the one that came too early before it still counts.
    void KeepFormer() { _early = std::exchange(_last.former, {}); }
    void ExcusePress(float seconds);  // one that came too early has grown no older meanwhile
    // What has come up since at the place of such a press, if that isn't older than that, is meant by it, if it counts
    // in place of what was there, or if that was a window whose cross had been pressed before.
    using Successor = std::function<bool(const SceneObject* former, const SceneObject& present)>;
    void AimAnew(float seconds, const Successor& counts, const Filter& isCross);
    bool FillsPicture(const SceneObject& object);  // nobody aims at it: it is there for presses beside everything else
    void ForgetPress();                            // somebody who reads the input by himself has made use of it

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
        bool isSecondHalf = false, isWaiting = false;
        bool isDragging = false, wasDragged = false;
    };

    PointerEvent Now() const;
    void Hover(SceneObject* hit, PointerEvent event);
    void Begin(PointerEvent event, bool isSecondHalf);
    void Begin(const EarlyPress& press);
    bool HasJustHeard(Vec2 place) const;
    bool IsMeantTwice(const SceneObject* control) const;
    bool IsClickedThrough(const PointerEvent& event);
    bool IsMeantAgain(const SceneObject& behind) const;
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
        Ref<SceneObject> hit;     // by the first one at that place
        Ref<SceneObject> cover;   // that it met
        Ref<SceneObject> missed;  // by the one before it at that place, which reached nobody
        EarlyPress former;        // that one, if it may still be taken up
        Vec2 place;
        bool isClickedThrough = false;
    } _last;
    struct {
        Ref<SceneObject> control;
        bool wasControl = false;  // it may be gone since
        Vec2 place;
        double time = -1;
    } _heard;  // the last press that reached somebody
    EarlyPress _earlier, _early;
    std::vector<EarlyPress> _waiting;  // for a board
    double _takenUp = -1;              // the last one of them
};
