#include "frontend/personal_data_window.h"

#include "engine/ports/ports.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "interface/closable.h"
#include "services/restart_game_service.h"

void PersonalDataWindow::OnCreated() {
    for (const auto& [button, answer] : {std::pair(loadPersonalDataButton, &PersonalDataWindow::LoadData),
                                         {closePersonalDataWindow, &PersonalDataWindow::ClosePersonalDataWindow},
                                         {openAreYouSureWindow, &PersonalDataWindow::OpenAreYouSureWindow},
                                         {deleteButton, &PersonalDataWindow::DeleteData},
                                         {closeAreYouSureWindow, &PersonalDataWindow::CloseAreYouSureWindow},
                                         {noAreYouSureButton, &PersonalDataWindow::CloseAreYouSureWindow}})
        if (button) button->OnClick.Add(this, answer);
    for (const auto& button : {closePersonalDataWindow, closeAreYouSureWindow, noAreYouSureButton})
        PressedByBackKey::AddTo(button);
}

void PersonalDataWindow::OnEnabled() {
    userIDWindow->SetActive(false);
    CloseAreYouSureWindow();
}

void PersonalDataWindow::LoadData() {
    userIDText->SetText(Ports::Get().device->Id());
    userIDWindow->SetActive(true);
}

void PersonalDataWindow::OpenAreYouSureWindow() { areYouSureWindow->SetActive(true); }
void PersonalDataWindow::CloseAreYouSureWindow() { areYouSureWindow->SetActive(false); }
void PersonalDataWindow::DeleteData() { RestartGameService::RestartGame(); }
void PersonalDataWindow::ClosePersonalDataWindow() { Object().SetActive(false); }

REGISTER_COMPONENT(PersonalDataWindow);
