#pragma once

#include "interface/ui_controller.h"

class Button;

// The bar with the things that the player carries.
class InventoryPanelController : public UIController {
    BOOST_DESCRIBE_CLASS(InventoryPanelController, (UIController), (), (), (_hiddenPosition, _btnBack))

public:
    void Init() {}
    void ResetLockOption() {}
    void NotifyAboutAddingToInventory(bool /*isAdding*/) {}  // something is on its way: it stays out meanwhile
    void HideImmediately() override;
    Button* BtnBack() const { return _btnBack.Get(); }

protected:
    Routine Show(bool state, std::function<void()> onComplete) override;

private:
    int _hiddenPosition = -200;
    Ref<Button> _btnBack;  // out of an expedition
};
