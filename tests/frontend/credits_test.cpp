#include "engine/ui/canvas_group.h"
#include "frontend/credits_controller.h"
#include "tests/scenes/authored_place.h"

using CreditsTest = AuthoredPlace;

TEST_F(CreditsTest, ScreensFollowOneAnother) {
    AddAll(R"([
        { "name": "credits", "components": [
          { "type": "CreditsController", "_creditsType": "SwapScreens", "_screens": ["/first", "/second"], "_waitTime": 2 } ] },
        { "name": "first", "components": [ { "type": "CanvasGroup" } ] },
        { "name": "second", "components": [ { "type": "CanvasGroup" } ] } ])");
    Wake();
    const auto looks = [this] {
        return std::pair(Get<CanvasGroup>("first").Alpha(), Get<CanvasGroup>("second").Alpha());
    };
    Wait(0.1f);
    EXPECT_LT(looks().first, 0.5f);
    Wait(1);
    EXPECT_EQ(looks(), std::pair(1.f, 0.f));
    Wait(3.4f);
    EXPECT_EQ(looks(), std::pair(0.f, 1.f));
}
