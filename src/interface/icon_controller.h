#pragma once

#include "engine/objects/scene_object.h"
#include "engine/physics/contact_events.h"
#include "interface/icon_controller_base.h"
#include "minigames/framework/drag_drop_help_methods.h"

#include <string>
#include <vector>

class OnClickEvent;
class OnDropEvent;

// An item in the bar. The player drags it onto something in the scene, held or from click to click. Where it
// belongs it is used; anywhere else it says so and flies back into its slot.
class IconController : public IconControllerBase, public ITriggerEnter, public ITriggerExit {
    BOOST_DESCRIBE_CLASS(IconController, (IconControllerBase), (), (), ())

public:
    void Init(const InventoryObjectData& item) override;
    bool IsReadyToDrag() const { return _isReadyToDrag; }
    int NumberOfUses() const { return _numberOfUses; }
    SceneObject* Slot() const override;

    void OnPointerDown(const PointerEvent& event) override;
    void OnTriggerEnter(const Contact& contact) override;
    void OnTriggerExit(const Contact& contact) override;

protected:
    void SetReadyToDrag(bool isReady) { _isReadyToDrag = isReady; }
    void SetUse(const std::string& dropBbt, int numberOfUses);

private:
    void StartDragging();
    void UpdateObjectPosition();
    void CheckStopDrag(DRAGTYPE dragType);
    bool TryUseOn(SceneObject& target, OnClickEvent*& clicked);
    void Use(OnDropEvent& drop);
    void HandleMultipleUses(OnDropEvent& drop);
    void Delete(OnDropEvent& drop);
    void TellThatItIsOfNoUse(OnClickEvent* clicked);
    void DropToInventory() { StartRoutine(FlyBack()); }
    Routine FlyBack();
    void Rest();  // in its slot

    std::string _dropBbt;
    int _numberOfUses = 1;
    bool _isReadyToDrag = true;
    Ref<SceneObject> _startParent;
    std::vector<Ref<SceneObject>> _intersections;  // what it touches and could react, in the order of touching
};

// The icon of an item that is collected part by part.
class MultiIconController final : public IconController {
    BOOST_DESCRIBE_CLASS(MultiIconController, (IconController), (), (), (_counterText))

public:
    void Init(const InventoryObjectData& item) override;
    void IncrementCounter();

private:
    void ShowCounter();

    Ref<class Text> _counterText;
    int _counter = 0, _partCount = 0;
};
