#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "kits/base_drag_n_drop.h"

class AudioClip;
class SpriteRenderer;

class DropZone;

// A piece that always goes back to where it was. What its drop brings about, the zones that wait for it do.
class DragObject final : public DragObjectBase {
    BOOST_DESCRIBE_CLASS(DragObject, (DragObjectBase), (), (),
                         (_sprites, _increseLayerWhileDragBy, _pickUpSound, _dropSound))

public:
    void OnPointerDown(const PointerEvent& event) override;
    void CheckBehavior() override;
    void PutBack() override;
    bool IsOfUseHere() override { return !Waiting().empty(); }

protected:
    void OnCreated() override;

private:
    void Raise(int layers);
    std::vector<DropZone*> Waiting() const;  // for it, of the zones that it touches

    List<Ref<SpriteRenderer>> _sprites;
    int _increseLayerWhileDragBy = 0;
    Asset<AudioClip> _pickUpSound, _dropSound;
};

// Runs its steps when the piece that it waits for is dropped on it.
class DropZone final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(DropZone, (DropZoneBase), (), (), (_objectToWaitingFor))

public:
    Event<> OnDropEventComplete;   // the steps have ended
    Event<DropZone&> OnSaveEvent;  // after that

    DragObject* ObjectToWaitingFor() const { return _objectToWaitingFor.Get(); }
    void ExecuteSteps();

private:
    Ref<DragObject> _objectToWaitingFor;
};
