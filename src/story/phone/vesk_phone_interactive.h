#pragma once

#include "engine/base/list.h"
#include "kits/interactive_manager.h"
#include "story/phone/vesk_phone_manager.h"

// What is to be done by wireless in a place. Whoever leaves in the middle is called again.
class VeskPhoneInteractive final : public InteractiveManager {
    BOOST_DESCRIBE_CLASS(VeskPhoneInteractive, (InteractiveManager), (), (), (_tasks))

public:
    void Win();
    std::vector<SceneObject*> GetHintObject() override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    List<VeskPhoneManager::Task> _tasks;
};

// Whether the player has the wireless; for events of places.
class VeskPhoneStateSetter final : public Component {
    BOOST_DESCRIBE_CLASS(VeskPhoneStateSetter, (Component), (SetState), (), (_state))

public:
    void SetState();

private:
    VeskPhoneManager::ButtonState _state = VeskPhoneManager::ButtonState::Default;
};
