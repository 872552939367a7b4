#pragma once

#include "core/drag_drop_help_methods.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/input/unanswered_presses.h"
#include "engine/objects/scene_object.h"
#include "engine/physics/contact_events.h"
#include "interface/closable.h"
#include "inventory/icon_controller_base.h"

#include <string>
#include <vector>

class Button;
class OnClickEvent;
class OnDropEvent;
class StepList;
class ZoneControllerBase;
class ZZController;

// An item in the bar. The player drags it onto something in the scene, held or from click to click. Where it
// belongs it is used; anywhere else it says so and flies back into its slot.
class IconController : public IconControllerBase,
                       public ITriggerEnter,
                       public ITriggerExit,
                       public ISentByNextPress,
                       public Closable {
    BOOST_DESCRIBE_CLASS(IconController, (IconControllerBase), (), (), (_optionalHighlighter))

public:
    void Init(const InventoryObjectData& item) override;
    bool IsReadyToDrag() const { return _isReadyToDrag; }
    SceneObject* Slot() const override;
    void HighlightItem(bool state, SceneObject& requester);  // lit as long as anybody asks for it

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    bool IsSentByNextPress() const override { return _isReadyToDrag; }
    void OnTriggerEnter(const Contact& contact) override;
    void OnTriggerExit(const Contact& contact) override;

protected:
    void OnDisabled() override;
    void SetReadyToDrag(bool isReady) { _isReadyToDrag = isReady; }
    void SetUse(const std::string& dropBbt, int numberOfUses);

private:
    bool CanBeClosed() const override;
    void CloseByKey() override { DropToInventory(); }

    void Highlight(bool state, SceneObject& requester);
    void StartDragging();
    void UpdateObjectPosition();
    void CheckStopDrag(DRAGTYPE type);
    const SceneObject* Below(Vec2 place) const;
    Button* WayBackAt(Vec2 place) const;
    IconController* OtherItemAt(Vec2 place) const;  // that can be taken
    bool IsOnlyForWords(Vec2 place) const;
    void TakeOtherAt(Vec2 place) const;

    // What it is put down on; true if that ends it.
    bool UseOn(SceneObject& target);
    bool OpenCloseUpFor(SceneObject& target);
    bool OpenItemFor();
    bool IsGateToInactiveNestedZZ(const ZZController& zz) const;
    SceneObject* PlaceIn(const ZoneControllerBase& closeUp) const;  // where it is awaited
    Routine ComeAlong(Ref<ZoneControllerBase> closeUp);
    bool ReactWrongly(SceneObject& target);
    bool Answer(const StepList& steps, SceneObject& target);
    void TellThatItIsOfNoUse(OnClickEvent* clicked);

    void HandleMultipleUses(OnDropEvent& drop);
    void Delete(OnDropEvent& drop);
    void DropToInventory();
    Routine FlyBack();

    std::string _dropBbt;
    int _numberOfUses = 1, _usesUnderWay = 0;
    bool _isReadyToDrag = true;
    Ref<SceneObject> _startParent;          // its slot, while it is out
    List<Ref<SceneObject>> _intersections;  // what it touches and could react, in the order of touching
    RoutineHandle _drag;
    Subscription _talk;

    Ref<SceneObject> _optionalHighlighter;
    List<Ref<SceneObject>> _highlightRequests;
};

// The icon of an item that is collected part by part.
class MultiIconController final : public IconController {
    BOOST_DESCRIBE_CLASS(MultiIconController, (IconController), (), (), (_text))

public:
    void Init(const InventoryObjectData& item) override;
    void IncrementCounter();
    int Counter() const { return _counter; }  // of the parts that are there
    int PartCount() const { return _partCount; }

private:
    void ShowCounter();

    Ref<class Text> _text;
    int _counter = 0, _partCount = 0;
};
