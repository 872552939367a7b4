#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "kits/base_drag_n_drop.h"

class Collider2D;
class SpriteRenderer;

namespace MG::PastTwo {

// A room of the map. It is carried, and trades places with the room on which it is dropped.
class MapPiceController final : public NotUIDragObjectBase, public IPointerDrag {
    BOOST_DESCRIBE_CLASS(MapPiceController, (NotUIDragObjectBase), (), (),
                         (_isLocked, _lockSprite, _sprites, _plusLayerWhileDrag))

public:
    Event<MapPiceController&> OnStartDrag;
    Event<MapPiceController&, MapPiceController*> OnSwap;  // with the one on which it is dropped, if any

    void Init();
    bool IsLocked() const { return _isLocked; }
    Collider2D& Collider() const { return *_collider; }

    void Lift();  // above the others, until it is laid down
    void Lay();
    void Select(bool state);   // as the one that will trade places with the carried one
    Routine CheckCondidate();  // finds that, frame by frame
    void SetVisible(bool state, float seconds);

    void OnPointerClick(const PointerEvent&) override { OnStartDrag(*this); }
    void OnBeginDrag(const PointerEvent&) override { OnStartDrag(*this); }  // it can be held all the way, too
    void OnDrag(const PointerEvent&) override {}
    void OnEndDrag(const PointerEvent&) override {}
    void OnTriggerEnter(const Contact& contact) override;
    void OnTriggerExit(const Contact& contact) override;
    void CheckBehavior() override { OnSwap(*this, Nearest()); }  // a quick hand has come there only now
    void PutBack() override { OnSwap(*this, nullptr); }
    bool MayBeTaken() const override { return !_isLocked; }

private:
    MapPiceController* Nearest() const;
    void Raise(int layers);
    void FadeSprites(float alpha, float seconds);

    bool _isLocked = false;
    Ref<SpriteRenderer> _lockSprite;
    List<Ref<SpriteRenderer>> _sprites;
    int _plusLayerWhileDrag = 0;

    Ref<Collider2D> _collider;
    List<Ref<MapPiceController>> _intersections;  // in the order in which it came to touch them
    Ref<MapPiceController> _currentCondidate;
    bool _isLifted = false;
};

}  // namespace MG::PastTwo
