#include "frontend/small_screens.h"

#include "core/scene_transition.h"
#include "engine/base/report.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "interface/closable.h"

void OutroController::OnEnabled() { _buttonOk->OnClick.Add(this, &OutroController::QuitGame); }
void OutroController::QuitGame() { Input::Get().WantQuit(); }

void OfficeController::OnShopButtonPressed() { SceneTransition::SwitchToScene("ShopScreen", {}, true); }
void OfficeController::OnBackButtonPressed() { SceneTransition::SwitchToScene("MainMenuPort", {}, true); }

void BonusContentScript::GoBack() {
    Report::Note("back");
    SceneTransition::SwitchToScene("MainMenuPort");
}

// ---- the bonus chapter has opened

void BonusLevelIsAvailableWindowScript::OnCreated() {
    Instance = this;
    _okButton->OnClick.Add(this, &BonusLevelIsAvailableWindowScript::Close);
    PressedByBackKey::AddTo(_okButton);
}

void BonusLevelIsAvailableWindowScript::ShowWindow(const std::string& messageText) {
    if (!Instance) return Report::Warning("Instance is null!");
    Instance->_messageText->SetText(messageText);
    Instance->UIController::Show({});
}

// At one speed, from wherever the former fade was broken off; a pause doesn't hold it up.
Routine BonusLevelIsAvailableWindowScript::Show(bool state, std::function<void()>) {
    constexpr float Speed = 3;
    CanvasGroup& group = *Object().Get<CanvasGroup>();
    group.SetBlocksRaycasts(state);
    const float to = state ? 1 : 0;
    co_await Tween::Fade(group, to, std::abs(to - group.Alpha()) / Speed).Ease(Ease::Linear).Unscaled();
}

REGISTER_COMPONENT(OutroController);
REGISTER_COMPONENT(OfficeController);
REGISTER_COMPONENT(BonusContentScript);
REGISTER_COMPONENT(BonusLevelIsAvailableWindowScript);
