#pragma once

#include "frontend/logo/logo_scene_pipeline.h"

class Button;

// Asks the player to agree to the terms of use and the privacy policy. Once they have, it stays away.
class GdprView final : public Component, public ILogoSceneProcess {
    BOOST_DESCRIBE_CLASS(GdprView, (Component), (AcceptClick), (), (_acceptButton))

public:
    Routine Process() override;
    void AcceptClick();

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    Ref<Button> _acceptButton;
};
