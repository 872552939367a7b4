#include "bonus_room/shop_windows.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "interface/closable.h"

void ShopMessageWindow::OnCreated() {
    _okButton->OnClick.Add(this, &ShopMessageWindow::OnOkYesClick);
    _yesButton->OnClick.Add(this, &ShopMessageWindow::OnOkYesClick);
    _noButton->OnClick.Add(this, &ShopMessageWindow::Close);
    PressedByBackKey::AddTo(_okButton);
    PressedByBackKey::AddTo(_noButton);
}

void ShopMessageWindow::Open(const std::string& message, bool toShowOnlyOkButton,
                             std::function<void()> buttonOkYesListener) {
    _messageText->SetText(message);
    _listener = std::move(buttonOkYesListener);
    _okButton->Object().SetActive(toShowOnlyOkButton);
    _yesButton->Object().SetActive(!toShowOnlyOkButton);
    _noButton->Object().SetActive(!toShowOnlyOkButton);
    Fade(true);
}

void ShopMessageWindow::OnOkYesClick() {
    if (const auto listener = _listener)
        listener();
    else
        Close();
}

void ShopMessageWindow::Close() { Fade(false); }

void ShopCoinsInfoWindow::OnCreated() {
    _btnClose->OnClick.Add(this, &ShopCoinsInfoWindow::Hide);
    PressedByBackKey::AddTo(_btnClose);
}

void ShopCoinsInfoWindow::Hide() {
    Fade(false);
    OnHide();
}

REGISTER_COMPONENT(ShopMessageWindow);
REGISTER_COMPONENT(ShopCoinsInfoWindow);
