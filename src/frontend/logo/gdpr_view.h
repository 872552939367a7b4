#pragma once

#include "frontend/logo/logo_scene_pipeline.h"

class Button;

// Asks the player to agree to the terms of use and the privacy policy. Once they have, it stays away.
class GdprView final : public Component, public ILogoSceneProcess {
    BOOST_DESCRIBE_CLASS(GdprView, (Component), (AcceptClick, TermsOfUseClick, PrivacyPolicyClick), (),
                         (_acceptButton, _termsOfUseButton, _privacyPolicyButton, _termsOfUse, _privacyPolicy))

public:
    Routine Process() override;
    void AcceptClick();
    void TermsOfUseClick();
    void PrivacyPolicyClick();

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    Ref<Button> _acceptButton;
    Ref<Button> _termsOfUseButton, _privacyPolicyButton;  // for papers on the web; without them the game has its own
    std::string _termsOfUse, _privacyPolicy;              // where those lie
};
