#include "inventory/special_complex_item.h"

#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "inventory/icon_controller_base.h"
#include "inventory/inventory.h"

void SpecialComplexItemController::OnEnabled() {
    Inventory::OnAddToInventory.Add(this, &SpecialComplexItemController::CheckAndActivateSpecialComplexItem);
}

void SpecialComplexItemController::OnDisabled() {
    Inventory::OnAddToInventory.Remove(this, &SpecialComplexItemController::CheckAndActivateSpecialComplexItem);
}

void SpecialComplexItemController::ActivateSpecialComplexItem() {
    Inventory::Instance->ReplaceInvItem(_originalInv, _specialComplexInv, 0);
}

void SpecialComplexItemController::DeactivateSpecialComplexItem() {
    Inventory::Instance->ReplaceInvItem(_specialComplexInv, _originalInv, 0);
}

void SpecialComplexItemController::CheckAndActivateSpecialComplexItem(const std::string& addedInvName) {
    const bool isSpecial = _specialComplexInv && _specialComplexInv->FileName() == addedInvName;
    if (!isSpecial && !(_originalInv && _originalInv->FileName() == addedInvName)) return;
    SceneObject* icon = Inventory::Instance->FindObjectInInventory(addedInvName);
    if (isSpecial && _highlightPrefab) Instantiate(*_highlightPrefab, icon).SetActive(true);
    icon->Need<IconControllerBase>().Slot()->SetAsFirstSibling();
    Inventory::Instance->ScrollToStart();
}

void SpecialComplexItemActivator::Activate() { SpecialComplexItemController::Instance->ActivateSpecialComplexItem(); }
void SpecialComplexItemActivator::Deactivate() {
    SpecialComplexItemController::Instance->DeactivateSpecialComplexItem();
}

REGISTER_COMPONENT(SpecialComplexItemController);
REGISTER_COMPONENT(SpecialComplexItemActivator);
