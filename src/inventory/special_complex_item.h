#pragma once

#include "core/singleton.h"
#include "interface/inventory_object_data.h"

#include <string>

// For a while, an item in the bar may be another one that opens: it lies first, and shines.
class SpecialComplexItemController final : public StaticInstance<SpecialComplexItemController> {
    BOOST_DESCRIBE_CLASS(SpecialComplexItemController, (StaticInstance<SpecialComplexItemController>),
                         (ActivateSpecialComplexItem, DeactivateSpecialComplexItem), (),
                         (_specialComplexInv, _originalInv, _highlightPrefab))

public:
    void ActivateSpecialComplexItem();
    void DeactivateSpecialComplexItem();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void CheckAndActivateSpecialComplexItem(const std::string& addedInvName);  // whichever of the two has come

    Asset<InventoryObjectData> _specialComplexInv, _originalInv;
    Ref<SceneObject> _highlightPrefab;
};

// Lets the events of a scene do so.
class SpecialComplexItemActivator final : public Component {
    BOOST_DESCRIBE_CLASS(SpecialComplexItemActivator, (Component), (Activate, Deactivate), (), ())

public:
    void Activate();
    void Deactivate();
};
