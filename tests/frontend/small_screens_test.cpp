#include "frontend/small_screens.h"

#include "engine/base/clock.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "tests/driver/play.h"
#include "tests/kits/kit_test.h"

using SmallScreens = KitTest;

TEST_F(SmallScreens, TheLastButtonEndsTheGame) {
    Lay(R"([ { "name": "outro", "components": [ { "type": "OutroController", "_buttonOk": "ok" } ],
        "children": [ { "name": "ok", "components": [ { "type": "Button" } ] } ] } ])");
    EXPECT_FALSE(Input::Get().IsQuitWanted());
    The<Button>("ok").OnClick();
    Frames(1);
    EXPECT_TRUE(Input::Get().IsQuitWanted());
}

TEST_F(SmallScreens, ANewChapterIsToldInAPauseToo) {
    BonusLevelIsAvailableWindowScript::ShowWindow("early");  // the menu isn't there yet
    Lay(R"([ { "name": "window", "components": [ { "type": "CanvasGroup", "_alpha": 0, "_blocksRaycasts": false },
        { "type": "BonusLevelIsAvailableWindowScript", "_messageText": "text", "_okButton": "ok" } ], "children": [
        { "name": "text", "components": [ { "type": "Text" } ] },
        { "name": "ok", "components": [ { "type": "Button" } ] } ] } ])");
    const auto& group = The<CanvasGroup>("window");
    Clock::Get().SetScale(0);
    BonusLevelIsAvailableWindowScript::ShowWindow("There is more to tell.");
    Frames(5);
    EXPECT_NEAR(group.Alpha(), 0.45f, 0.1f);
    EXPECT_TRUE(group.BlocksRaycasts());
    Frames(8);
    EXPECT_EQ(group.Alpha(), 1);
    EXPECT_EQ(The<Text>("text").GetText(), "There is more to tell.");
    The<Button>("ok").OnClick();
    Frames(13);
    EXPECT_EQ(group.Alpha(), 0);
    EXPECT_FALSE(group.BlocksRaycasts());
}

TEST(Office, LeadsToTheShopAndToTheMenu) {
    Play game("BonusRoom");
    World::Get().Create("office").AddComponent<OfficeController>().OnShopButtonPressed();
    game.ComeTo("ShopScreen").Settle();
    World::Get().Create("office").AddComponent<OfficeController>().OnBackButtonPressed();
    game.ComeTo("MainMenuPort").Settle();
}
