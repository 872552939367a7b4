#pragma once

#include "core/drag_drop_help_methods.h"
#include "engine/base/list.h"
#include "engine/drawing/draw_order.h"
#include "engine/input/pointer_events.h"
#include "engine/physics/contact_events.h"
#include "scenes/actions/action_list.h"

#include <functional>
#include <optional>
#include <vector>

// Marks what a piece can be dropped on.
class DropZoneBase : public ActionList {
    BOOST_DESCRIBE_CLASS(DropZoneBase, (ActionList), (), (), ())
};

// What BaseDragNDrop carries.
struct ICarried {
    virtual void CheckBehavior() = 0;                 // it was dropped
    virtual void PutBack() = 0;                       // another one was meant: as if it had never been taken
    virtual bool MayBeTaken() const { return true; }  // or whoever drags it means the one that is carried
    virtual bool IsOfUseHere() { return true; }       // to drop it; or a tap on another one here means that

protected:
    ~ICarried() = default;
};

// A piece that is dragged from the press on. When it is dropped, CheckBehavior decides by the zones that it
// touches what that means. It needs a collider.
class DragObjectBase : public Component,
                       public ICarried,
                       public IPointerDown,
                       public ITriggerEnter,
                       public ITriggerExit {
    BOOST_DESCRIBE_CLASS(DragObjectBase, (Component), (), (), (_currentLayer, _dragLayer))

public:
    void OnPointerDown(const PointerEvent& event) override;
    void OnTriggerEnter(const Contact& contact) override;
    void OnTriggerExit(const Contact& contact) override;

protected:
    void OnCreated() override;
    std::vector<DropZoneBase*> Intersections() const;  // the zones it touches, in the order in which it came to them
    Vec3 PlaceAtRest() const;                          // where it lies now, seen from the layer where it belongs

    Ref<SceneObject> _currentLayer, _dragLayer;  // where it belongs at rest and while it is dragged; may be empty
    Vec3 _startPosition;                         // in that layer, from its first press

private:
    List<Ref<DropZoneBase>> _intersections;
};

// The same for pieces that are picked up by a click and keep their own list of what they touch.
class NotUIDragObjectBase : public Component,
                            public ICarried,
                            public IPointerClick,
                            public ITriggerEnter,
                            public ITriggerExit {
    BOOST_DESCRIBE_CLASS(NotUIDragObjectBase, (Component), (), (), ())
};

// Carries the one piece that is being dragged.
class BaseDragNDrop {
    static constexpr float GlidingSeconds = 0.12f;

public:
    // False if another piece is being dragged; then nothing has happened.
    static bool StartDrag(DragObjectBase& obj, int zPosition = 0);
    static bool StartDrag(NotUIDragObjectBase& obj, bool showCursor);  // the mouse pointer stays to be seen
    // So far from the pointer, or a finger would cover what lies below. It glides there.
    static void HoldAside(Vec2 way, float seconds = GlidingSeconds);
    static void HoldWhereTaken();  // else its middle comes to the pointer
    static void WaitAside();  // what a finger has driven out doesn't hide what drove it out, until it is touched again
    static void ForceDrop();  // now, with all that a drop means
    static void ForceDropWithNoCheckBehaviour();  // lets go of it where it is

    static bool IsDragging() { return s_coroutine.IsRunning(); }
    static bool IsDragging(const Component& piece) { return IsDragging() && s_piece == &piece; }
    static bool WasUnheld() { return s_wasUnheld; }  // it has waited for a click, and wasn't dragged all the time
    static Vec3 GetMousePos();
    // Asks how it would be judged there: until then the piece lies there, and touches what it would.
    static void AsIfAt(Vec2 place, SceneObject& piece, const std::function<void()>& judge);

    // What was picked up by a tap is seen to wait for the next one. For whoever else runs a DragCoroutine: beside that.
    static Routine Fidget(Ref<SceneObject> piece);

private:
    static void UpdateObjectPosition(DRAGTYPE);
    static void StopDrag(DRAGTYPE = DRAGTYPE::DEFAULT);
    static bool Start(Component& piece, ICarried& carried, int zPosition, bool showCursor);
    static bool IsAnotherAt(Vec2 place);  // that can be taken
    static bool IsInVainAt(Vec2 place);   // to drop the present one
    static void PutBack();

    static inline Ref<Component> s_piece;
    static inline ICarried* s_carried = nullptr;  // the same
    static inline std::optional<OnTop> s_onTop;
    static inline RoutineHandle s_coroutine, s_fidgeting;
    static inline int s_zPosition = 0;
    static inline bool s_wasUnheld = false;
    static inline Vec2 s_way;  // from the pointer to where the piece was taken up
    static inline float s_wayLeft = 0, s_glidingSeconds = 0;
    static inline Vec2 s_aside, s_waitingAside;
};
