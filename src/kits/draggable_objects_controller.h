#pragma once

#include "core/drag_drop_help_methods.h"
#include "core/singleton.h"

// A thing that can be dragged. It asks for that by itself, unless something else IsDraggingNow, and finds out by
// IsGameObjectsIntersects where it was dropped.
class DraggableObjectBase {
public:
    virtual void StopDrag() = 0;
    virtual void SetPosition(const Vec3& position) = 0;  // in the world
    virtual void GoBack() { StopDrag(); }                // the scene closes or time stops: nobody has missed anything

protected:
    ~DraggableObjectBase() = default;
};

// Carries the things of a scene or a close-up, one at a time. The one that came into view last counts.
class DraggableObjectsController final : public StaticInstance<DraggableObjectsController> {
    BOOST_DESCRIBE_CLASS(DraggableObjectsController, (StaticInstance<DraggableObjectsController>),
                         (ExecuteEarlyStopDrag), (), ())

public:
    static bool IsDraggingNow() { return Instance && Instance->CurrentDraggableObject(); }
    static void StartDrag(DraggableObjectBase& dragObject);
    static bool IsGameObjectsIntersects(const SceneObject* first, const SceneObject* second);  // touching counts

    void StopDrag(DRAGTYPE dragType);
    void UpdateObjectPosition(DRAGTYPE dragType);
    void ExecuteEarlyStopDrag();  // as a miss

    DraggableObjectBase* CurrentDraggableObject() const { return _component ? _currentDraggableObject : nullptr; }
    static Vec3 PointerPosition();

protected:
    void OnEnabled() override;
    void OnDisabled() override { PutBack(); }

private:
    void OnTimeScaleChanged(float scale);
    bool IsAnotherAt(Vec2 place) const;
    void PutBack();
    DraggableObjectBase* LetGo();

    DraggableObjectBase* _currentDraggableObject = nullptr;
    Ref<Component> _component;  // the same, which may be destroyed on the way
    RoutineHandle _dragging, _fidgeting;
};
