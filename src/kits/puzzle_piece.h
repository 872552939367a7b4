#pragma once

#include "engine/drawing/draw_order.h"
#include "engine/physics/collider.h"
#include "kits/slot_piece.h"

// A piece that belongs inside one area. Dropped elsewhere it glides back. Its owner hears of both; in a stage of
// slots it does what that says instead.
class APuzzleBase : public SlotPiece {
    BOOST_DESCRIBE_CLASS(APuzzleBase, (SlotPiece), (), (), (_id, _targetCollider, _needSnapBackOnWrongDrop))

public:
    Event<APuzzleBase&> OnBeginDrag;
    Event<APuzzleBase&, bool> OnEndDrag;  // whether it lies right

    int Id() const { return _id; }
    void SetId(int id) { _id = id; }
    Collider2D* TargetCollider() const { return _targetCollider.Get(); }
    void SetTargetCollider(Collider2D& collider) { _targetCollider = collider; }
    bool IsPlaced() const;  // it can't be taken any more
    bool SnapsBack() const { return _needSnapBackOnWrongDrop; }

    void OnPointerDown(const PointerEvent& event) override;
    virtual void Init();
    virtual void SetClickable(bool isClickable);
    void MoveToTarget(std::function<void()> onComplete, float time);

protected:
    virtual void BeginDrag();
    virtual void ProcessCorrectDrop() { SetClickable(false); }
    virtual Routine WrongDropCoroutine();
    virtual void UpdateDragPosition(DRAGTYPE);

    Ref<Collider2D> _selfCollider;

private:
    void EndDrag();

    int _id = 0;
    Ref<Collider2D> _targetCollider;
    bool _needSnapBackOnWrongDrop = true;

    Vec3 _dragStart;  // in the world
    RoutineHandle _dragCoroutine;
    std::optional<OnTop> _onTop;  // while it is dragged
};

// Its picture answers only inside the shape of its collider.
class PuzzleImage : public APuzzleBase, public IHitFilter {
    BOOST_DESCRIBE_CLASS(PuzzleImage, (APuzzleBase), (), (), ())

public:
    void SetClickable(bool isClickable) override;
    bool TakesHit(Vec2 position) const override;

protected:
    void BeginDrag() override;
};
