#pragma once

#include "frontend/logo/logo_scene_pipeline.h"
#include "frontend/logo/logo_view_item.h"

class Button;
class CanvasGroup;

// Shows the logos one after another from behind a cover that fades away and comes back.
class LogoViewManager final : public Component, public ILogoSceneProcess {
    BOOST_DESCRIBE_CLASS(LogoViewManager, (Component), (OnClickSkipLogo), (),
                         (_logos, _fadeGroup, _skipButton, _fadeTime))

public:
    Routine Process() override;
    void OnClickSkipLogo();

protected:
    void OnCreated() override;

private:
    Routine ShowLogo(ALogoViewItem& item);

    std::vector<Ref<ALogoViewItem>> _logos;
    Ref<CanvasGroup> _fadeGroup;
    Ref<Button> _skipButton;
    float _fadeTime = 0.5f;
    int _currentLogoIndex = 0;
};
