#pragma once

#include "engine/base/list.h"
#include "inventory/icon_controller_base.h"
#include "inventory/inv_zone_controller.h"

#include <string>

// The icon of an item that is never dragged: pressing it opens the item's close-up, or leads into a scene while
// that is a gate. It shows a stack of parts that the story switches on and off.
class ComplexIconController final : public IconControllerBase {
    BOOST_DESCRIBE_CLASS(ComplexIconController, (IconControllerBase), (), (), ())

public:
    void Init(const InventoryObjectData& item) override;
    const List<Asset<Sprite>>& Icons() const { return _icons; }  // its parts

    InvZoneController* InvZone() const { return _invZone.Get(); }
    void SetInvZone(const Ref<InvZoneController>& zone) { _invZone = zone; }

    const std::string& GateToScene() const { return _gateToScene; }
    void SetGateToScene(const std::string& sceneName) { _gateToScene = sceneName; }
    bool IsItCurrentlyGate() const { return !_gateToScene.empty(); }
    void TransformIntoGate(bool toGate, const std::string& sceneName);

    void OpenCloseUp();

    void OnPointerDown(const PointerEvent& event) override;

protected:
    void OnEnabled() override;  // marks are forgotten while the bar is away

private:
    List<Asset<Sprite>> _icons;
    Ref<InvZoneController> _invZone;
    std::string _gateToScene;
};
