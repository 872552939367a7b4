#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class Button;
class Text;

// Shows the player by what name the services know this device, and forgets all their data if they want it.
class PersonalDataWindow final : public Component {
    BOOST_DESCRIBE_CLASS(PersonalDataWindow, (Component),
                         (LoadData, DeleteData, OpenAreYouSureWindow, CloseAreYouSureWindow, ClosePersonalDataWindow),
                         (),
                         (userIDText, userIDWindow, areYouSureWindow, loadPersonalDataButton, closePersonalDataWindow,
                          deleteButton, openAreYouSureWindow, closeAreYouSureWindow, noAreYouSureButton))

public:
    void LoadData();
    void OpenAreYouSureWindow();
    void CloseAreYouSureWindow();
    void DeleteData();
    void ClosePersonalDataWindow();

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    Ref<Text> userIDText;
    Ref<SceneObject> userIDWindow, areYouSureWindow;
    Ref<Button> loadPersonalDataButton, closePersonalDataWindow;
    Ref<Button> openAreYouSureWindow, deleteButton, closeAreYouSureWindow, noAreYouSureButton;
};
