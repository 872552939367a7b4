#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "interactives/interactive_lens.h"
#include "interactives/lens_controller.h"
#include "interface/interface_button_options.h"
#include "interface/interface_controller.h"
#include "tests/interactives/small_puzzle.h"
#include "tests/play/beginner.h"

#include <gtest/gtest.h>

namespace {

constexpr char Gallery[] = "rm_crooked_gallery";

void TakeLens(Play& game) { game.HearOut().Press("get_lens").Wait(2).HearOut().Wait(2).Settle().Wait(1); }
void LookThroughIt(Play& game) { game.Press(Vec2(game.Find("tool/lens/icon").Position())).Wait(2).Settle(); }
int Found() { return SaverAdapter::GetInt("get_painted"); }

}  // namespace

TEST(Lens, ShowsWhatWasPaintedOver) {
    Play game(Gallery);
    game.HearOut();
    EXPECT_FALSE(game.IsShown("tool/lens") || game.IsShown("lens_lock")) << "nobody is offered what they don't have";
    TakeLens(game);
    game.Screenshot("lens_1_offered").Press(Vec2(300, 0)).Wait(0.6f).Screenshot("lens_2_first_that");
    EXPECT_TRUE(game.IsShown("speech/bubble"));
    game.HearOut();
    LookThroughIt(game);
    EXPECT_FALSE(game.IsShown("lens_lock"));
    game.Wait(1).Screenshot("lens_3_open").Screenshot("lens_3_phone", 1600, 720).Screenshot("lens_3_tablet", 1024, 768);
    game.Press("get_painted/hedgehog").Wait(0.3f).Screenshot("lens_4_wrong").Press("get_painted/neighbour").Wait(1);
    EXPECT_EQ(Found(), 0);
    game.Press("get_painted/goat").Wait(1).HearOut();
    game.Press(Vec2(game.Find("get_painted/goat").Position())).Wait(0.5f);
    EXPECT_EQ(Found(), 1) << "it can't be found twice";

    game.Restart(Gallery).HearOut().Wait(2).Settle().Wait(1);
    EXPECT_TRUE(game.IsShown("get_painted")) << "what was begun comes by itself";
    for (const char* thing : {"pedal_boat", "neighbour", "paws", "marks"})
        game.Press(std::string("get_painted/") + thing).Wait(1).HearOut();
    game.Wait(3).HearOut().Settle().Wait(1);
    EXPECT_TRUE(PlayerInfo::IsEventDone(Gallery, "win_painted"));
    EXPECT_FALSE(game.IsShown("get_painted") || game.IsShown("hud_canvas/lens"));
    EXPECT_TRUE(game.IsShown("buttons/map")) << "everything is as before";
    game.Press("tool/lens/icon").Wait(0.5f).Screenshot("lens_5_nothing_more");
    EXPECT_TRUE(game.IsShown("speech/bubble"));
}

TEST(Lens, WaitsUntilAllIsSaid) {
    Play game(Gallery);
    TakeLens(game);
    for (const char* line : {"locker_bbt", "inactive_bbt"}) InterfaceController::ShowBbtRequest(line, "", false, [] {});
    game.Wait(1);
    LookThroughIt(game);
    EXPECT_TRUE(game.IsShown("speech/bubble"));
    EXPECT_TRUE(game.IsShown("lens_lock")) << "that press was for the next line";
    LookThroughIt(game);
    EXPECT_FALSE(game.IsShown("speech/bubble") || game.IsShown("lens_lock"));
}

// Something else may open just as it comes into the hand, and hides the buttons.
TEST(Lens, LocksNobodyIntoACloseUp) {
    Play game(Gallery);
    game.HearOut().Press("get_lens").Wait(2);
    const Vec2 portraits = game.Find("into_gazes").Position();
    game.Touch(portraits).Wait(1);
    for (int presses = 0; presses < 8 && !PlayerInfo::Instance->ActiveZone(); ++presses) game.Touch(portraits).Wait(1);
    ASSERT_TRUE(PlayerInfo::Instance->ActiveZone());
    game.Wait(8).Screenshot("lens_in_closeup", 1600, 720).Press("zz_gazes/close").Settle().Wait(1);
    EXPECT_FALSE(PlayerInfo::Instance->ActiveZone());
    EXPECT_TRUE(game.IsShown("lens_lock"));
    LookThroughIt(game);
    EXPECT_FALSE(game.IsShown("lens_lock"));
}

TEST(Lens, BarsNoWayOutWhileItIsOut) {
    Play game(Gallery);
    TakeLens(game);
    LookThroughIt(game);
    game.Press("buttons/back").Wait(3).HearOut();
    EXPECT_EQ(PlayerInfo::Instance->GetCurrentScene(), "rm_museum_hall");
    EXPECT_TRUE(game.IsShown("buttons/map"));
    EXPECT_FALSE(game.IsShown("hud_canvas/lens"));
    game.Press("tool/lens/icon").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("speech/bubble")) << "there is nothing under the paint here";
}

// Another interface's, which is its own button and has nothing that its glass could lie in.
TEST(Lens, MayBeItsOwnButton) {
    const auto picture = [](const std::string& name, const std::string& more = "") {
        return R"({ "name": ")" + name + R"(", "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] },
                   { "type": "Image", "_isRaycastTarget": false } ] )" +
               more + " }";
    };
    const std::string dial = R"({ "name": "turns", "components": [ { "type": "CanvasGroup", "_alpha": 0 } ] })";
    const std::string lock =
        R"({ "name": "bars", "active": false, "components": [ { "type": "PointerEventsHandler" } ] })";
    const std::string controller = R"(, { "type": "CanvasGroup", "_alpha": 0 }, { "type": "LensController",
        "_locker": "../bars", "_icon": "place/sign", "_iconRoot": "place", "_iconBack": "ribbon", "_cursorRoot": "turns",
        "_lensRoot": "large", "_lens": "large/ring", "_panelRoot": "../wanted", "_task": "../wanted" })";
    SmallPuzzle game(R"({ "type": "Interactive::Butterflies::InteractiveButterflies",
                          "_objectsToClick": [ { "GameObject": "own_lens" } ] })",
                     Patch("own_lens", {300, -100}, controller,
                           R"({ "name": "place", "children": [ )" + picture("sign") + " ] }, " + picture("ribbon") +
                               "," + dial + R"(, { "name": "large", "children": [ )" + picture("ring") + " ] }") +
                         "," + lock + "," + picture("wanted") +
                         R"(, { "name": "seen", "at": [90, 90], "active": false },
                         { "name": "first", "active": false, "components": [ { "type": "LensActivator",
                           "_type": "magicValueChange", "_magicValue": 90, "_backPrefab": "../seen" } ] })");
    game.Get<LensController>("tools").Unload();
    auto& lens = game.Get<LensController>("own_lens");
    lens.Load();
    InterfaceButtonOptions::LensOpen(&game.Find("seen"));
    game.Wait(2).Settle();
    EXPECT_EQ(game.Get<CanvasGroup>("own_lens").Alpha(), 1);
    game.Press(Vec2(300, -100)).Wait(0.5f);
    EXPECT_TRUE(game.IsShown("speech/bubble"));
    game.HearOut();
    game.Find("first").SetActive(true);
    game.Wait(1.4f);
    EXPECT_TRUE(game.IsShown("large/seen"));
    EXPECT_LT(Vec2(game.Find("large/seen").Position()).Length(), 1) << "in the middle of the picture";
    game.Wait(4);
    EXPECT_NEAR(game.Find("turns").LocalAngle(), 90, 0.01f);
}

TEST(Lens, IsOfferedWhatItsOwnPlaceHeldAllAlong) {
    SmallPuzzle game(R"({ "type": "Interactive::Butterflies::InteractiveButterflies",
                          "_objectsToClick": [ { "GameObject": "case" } ] })",
                     Patch("case", {300, 0}) + R"(, { "name": "held", "components": [ { "type": "LensActivator",
                         "_interactive": "../wanted" } ] },
                         { "name": "wanted", "active": false, "components": [ { "type": "InteractiveLens" } ] })");
    game.Wait(1);
    EXPECT_FALSE(game.IsShown("lens_lock")) << "there is no lens yet";
    InterfaceButtonOptions::LensOpen(&game.Find("case"));
    game.Wait(3);
    EXPECT_TRUE(game.IsShown("lens_lock"));
}

TEST(Lens, TurnsItsDialThoughThereIsNothingToSee) {
    SmallPuzzle game(R"({ "type": "Interactive::Butterflies::InteractiveButterflies",
                          "_objectsToClick": [ { "GameObject": "case" } ] })",
                     Patch("case", {300, 0}) + R"(, { "name": "turns_it", "active": false, "components": [
                         { "type": "LensActivator", "_type": "magicValueChange", "_magicValue": 90 } ] })");
    InterfaceButtonOptions::LensOpen(&game.Find("case"));
    game.Wait(3).Find("turns_it").SetActive(true);
    game.Wait(5);
    EXPECT_EQ(SaverAdapter::GetInt("lens_magic_value"), 90);
    game.Press("tool/lens/icon").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("speech/bubble")) << "it answers again";
}

TEST(Lens, MarksWhatWasFoundBefore) {
    const auto thing = [](const std::string& name) {
        return Patch(name, {}, R"(, { "type": "InteractiveLensButton", "_rightAdd": "mark",
                                   "_stepsWhenFound": [ { "PUTONLOCATION": "steps" } ] })",
                     R"({ "name": "mark", "components": [ { "type": "Image" } ] },
                           { "name": "steps", "active": false })");
    };
    SmallPuzzle game(R"({ "type": "Interactive::Butterflies::InteractiveButterflies",
                          "_objectsToClick": [ { "GameObject": "something" } ] })",
                     Patch("something", {300, 0}) +
                         R"(, { "name": "wanted", "active": false, "components": [ { "type": "InteractiveLens",
                              "_rightTasks": [ { "Button": "hat" }, { "Button": "fish" } ], "_allTasks": ["hat", "fish"] } ],
                              "children": [ )" +
                         thing("hat") + "," + thing("fish") + "] }");
    SaverAdapter::SetInt("wanted", 1);
    game.Find("wanted").SetActive(true);
    EXPECT_TRUE(game.Warned("not active")) << "nobody has pressed the lens";
    EXPECT_TRUE(game.IsShown("hat/mark") && game.IsShown("hat/steps"));
    EXPECT_EQ(game.Get<Image>("fish/mark").GetColor().a, 0);
    EXPECT_FALSE(game.IsShown("fish/steps"));
}

TEST(Lens, ForgetsWhatWasPressedInVainTwice) {
    SmallPuzzle game(R"({ "type": "Interactive::Butterflies::InteractiveButterflies",
                          "_objectsToClick": [ { "GameObject": "duck" } ] })",
                     Patch("duck", {300, 0}, R"(, { "type": "InteractiveLensButton", "_wrongAdd": "no" })",
                           R"({ "name": "no", "active": false, "components": [ { "type": "Image" } ] })"));
    for (int press = 0; press < 2; ++press) {
        game.Get<InteractiveLensButton>("duck").WrongSelect();
        game.Wait(0.25f);
        EXPECT_GT(game.Get<Image>("duck/no").GetColor().a, 0.5f);
    }
    game.Wait(1);
    EXPECT_EQ(game.Get<Image>("duck/no").GetColor().a, 0);
}
