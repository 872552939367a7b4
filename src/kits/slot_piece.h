#pragma once

#include "engine/base/list.h"
#include "kits/base_drag_n_drop.h"
#include "kits/places.h"

class SlotPiece;

// What the pieces of a slot game tell their stage.
struct ISlotStage {
    virtual void Take(SlotPiece& piece) = 0;
    virtual void Drop(SlotPiece& piece) = 0;
    virtual void PutBack() = 0;  // the one that is carried
    virtual bool MayBeTaken(const SlotPiece& /*piece*/) const { return true; }
    virtual bool IsOfUseHere(const SlotPiece& /*piece*/) { return true; }

protected:
    ~ISlotStage() = default;
};

// A piece that its stage lets be dragged. Where it lies in the scene is its home.
class SlotPiece : public DragObjectBase {
    BOOST_DESCRIBE_CLASS(SlotPiece, (DragObjectBase), (), (), (_straightens))

public:
    void SetStage(ISlotStage& stage);  // several may use it one after another
    bool HasStage() const { return !_stages.empty(); }
    const Place& Home() const { return _home; }
    float Lean() const { return _straightens ? 0 : _home.angle; }  // in a slot
    void Lift();                         // above the others, into its drag layer if it has one
    void Lay();                          // back to where it belongs at rest
    void RestIn(SceneObject& layer);     // there from now on
    void Sink(const SceneObject* slot);  // at home below whatever covered it there, else above its slot
    void LieAtHome();
    void SetDragLayer(const Ref<SceneObject>& layer) { _dragLayer = layer; }

    void OnPointerDown(const PointerEvent&) override {
        if (HasStage()) PresentStage().Take(*this);
    }
    void CheckBehavior() override { PresentStage().Drop(*this); }
    void PutBack() override { PresentStage().PutBack(); }
    bool MayBeTaken() const override { return HasStage() && PresentStage().MayBeTaken(*this); }
    bool IsOfUseHere() override { return PresentStage().IsOfUseHere(*this); }
    using DragObjectBase::Intersections;

private:
    ISlotStage& PresentStage() const;

    bool _straightens = false;  // where it belongs; it only lies about askew
    List<ISlotStage*> _stages;
    Ref<SceneObject> _layer;
    Place _home;
    Ref<const SceneObject> _coverAtHome;
};

// Which slot a piece was dropped on, of those that take it; -1: none.
namespace slots {

using Takes = std::function<bool(int slot)>;
using Objects = List<SceneObject*>;

int FirstTouched(const Objects& slots, const SlotPiece& piece, const Takes& takes);  // they need a DropZoneBase
int Nearest(const Objects& slots, const SlotPiece& piece, float reach, const Takes& takes);
int NearestTouched(const Objects& slots, const SlotPiece& piece, const Takes& takes);  // to the pointer; by colliders
int UnderPointer(const Objects& slots, const Takes& takes);
int Around(const Objects& slots, const SlotPiece& piece, const Takes& takes);  // whose box holds its place

}  // namespace slots
