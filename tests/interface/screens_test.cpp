#include "core/settings.h"
#include "engine/drawing/camera.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "interface/achievements_controller.h"
#include "interface/interface_controller.h"
#include "interface/open_paper.h"
#include "interface/secret_room_slot_controller.h"
#include "inventory/inventory.h"
#include "tests/driver/give.h"
#include "tests/interface/readable.h"
#include "tests/interface/screen_shapes.h"

#include <gtest/gtest.h>

// Every kind of screen on every shape of screen. To lay pictures of them side by side:
//     build/tests --gtest_also_run_disabled_tests --gtest_filter='*SideBySide*'

namespace {

struct Kind {
    const char *name, *scene, *window;
    std::function<void(Play&)> open;
    Play::Player player = Play::Player::Experienced;
};
void PrintTo(const Kind& kind, std::ostream* out) { *out << kind.name; }

void GiveSome(Play& game) {
    for (const char* item : {"inv_crank", "inv_oil", "inv_rope", "inv_musicbox", "inv_gear", "inv_lens", "inv_can"})
        Give(game, item);
}

const std::vector<Kind> Kinds = {
    {"menu", "MainMenuPort", "create/box", [](Play& game) { game.Wait(1); }},
    {"options", "rm_quay", "panel", [](Play& game) { game.Press("hud/menu").Wait(0.6f); }},
    {"guide", "rm_toy_loft", "book/page",
     [](Play& game) { game.Press("hud/menu").Wait(0.6f).Press("panel/guide").Wait(0.6f); }},
    {"guide_contents", "rm_toy_loft", "contents/list/content/tide_clock",
     [](Play& game) { game.Press("hud/menu").Wait(0.6f).Press("panel/guide").Wait(0.6f); }},
    {"terms", "rm_quay", "terms_paper/paper",
     [](Play& game) { game.Press("hud/menu").Wait(0.6f).Press("panel/terms").Wait(0.6f); }},
    {"modes", "rm_quay", "modes/ok",
     [](Play& game) { game.Press("hud/menu").Wait(0.6f).Press("panel/mode").Wait(0.6f); }},
    {"options_by_finger", "rm_quay", "options_by_finger/panel",
     [](Play& game) { game.Touch(game.Find("hud/menu").Position()).Wait(0.6f); }},
    {"sounds", "rm_quay", "options_by_finger/sounds",
     [](Play& game) {
         for (const char* button : {"hud/menu", "options_by_finger/panel/sound"})
             game.Touch(game.Find(button).Position()).Wait(0.6f);
     }},
    {"map", "rm_quay", "view/legend", [](Play& game) { game.Press("buttons/map").Wait(1); }},
    {"place", "rm_workshop", "hud", GiveSome},
    {"closeup", "rm_quay", "hud",
     [](Play& game) {
         GiveSome(game);
         game.Press("into_crate").Settle().Wait(0.6f);
     }},
    {"item", "rm_quay", "hud",
     [](Play& game) {
         GiveSome(game);
         game.Press("items/inv_musicbox_slot").Settle().Wait(0.6f);
     }},
    {"bubble", "rm_workshop", "bubble", [](Play& game) { game.Press("bookshelf").Wait(0.8f); }},
    {"game", "mg_tiles", "hud", [](Play& game) { game.Wait(1); }},
    {"words", "ho_storehouse", "hud", [](Play& game) { game.Wait(1); }},
    {"pictures", "ho_night", "hud/buttons", [](Play& game) { game.Wait(1); }},
    {"message", "rm_quay", "message",
     [](Play& game) {
         InterfaceController::OpenMessageWindow("Do you want to leave the harbour and begin again?", false);
         game.Wait(0.6f);
     }},
    {"tutorial", "rm_quay", "windows",
     [](Play& game) {
         InterfaceController::ShowTutorialRequest("HintTutorial");
         game.Wait(2);
     },
     Play::Player::New},
    {"keepsakes", "BonusRoom", "doors/tell_again",
     [](Play& game) { game.Wait(1).Press("play_again/music").Wait(0.5f); }},
    {"picture", "ShopScreen", "frame/picture", [](Play& game) { game.Wait(1).Press("doors/gift/look").Wait(0.8f); }},
    {"shop", "ShopScreen", "doors", [](Play& game) { game.Wait(1); }},
    {"lots", "ShopScreen", "lots/box", [](Play& game) { game.Wait(1).Press("doors/wallpapers").Wait(0.6f); }},
    {"credits", "rm_credits", "page_1", [](Play& game) { game.Wait(1); }},
    {"next_story", "rm_credits", "next_story",
     [](Play& game) {
         game.Find("next_story").SetActive(true);
         game.Wait(6);
     }},
    {"museum", "rm_museum_hall", "hud", [](Play& game) { game.Wait(1); }},
    {"museum_map", "rm_museum_hall", "view/legend", [](Play& game) { game.Press("buttons/map").Wait(1); }},
};

}  // namespace

class Screens : public testing::TestWithParam<Kind> {
protected:
    Screens() : game(GetParam().scene, GetParam().player) {
        game.Wait(4);
        if (GetParam().player == Play::Player::Experienced) game.HearOut();
        GetParam().open(game);
    }
    Play game;
};

TEST_P(Screens, AreWholeOnEveryShape) {
    for (const ScreenShape& shape : {Desktop, Tablet, Phone}) {
        SCOPED_TRACE(shape.name);
        Turn(game, shape);
        game.Wait(0.3f);
        ExpectReadable(game.Find(GetParam().window));
    }
}

TEST_P(Screens, DISABLED_SideBySide) {
    for (const ScreenShape& shape : {Desktop, Tablet, Phone}) {
        Turn(game, shape);
        game.Wait(0.3f).Screenshot(std::string("screens_") + GetParam().name + "_" + shape.name,
                                   static_cast<int>(shape.size.x), static_cast<int>(shape.size.y));
    }
}

INSTANTIATE_TEST_SUITE_P(, Screens, testing::ValuesIn(Kinds), [](const auto& info) { return info.param.name; });

TEST(Shapes, OnAPhoneControlsLieBesideThePictureAndFitAThumb) {
    constexpr float Thumb = 80;
    Play game("rm_quay");
    Turn(game, Phone);
    const Box picture = View::Current().World();
    for (const char* button :
         {"hud/menu", "buttons/map", "buttons/hint", "inventoryPanel/left", "inventoryPanel/right"}) {
        const Box box = game.Get<UiRect>(button).WorldBox();
        EXPECT_FALSE(picture.Overlaps(box)) << button;
        EXPECT_TRUE(View::Current().WorldOnScreen().Contains(box.min)) << button;
        EXPECT_TRUE(View::Current().WorldOnScreen().Contains(box.max)) << button;
        EXPECT_GE(std::max(box.Size().x, box.Size().y), Thumb) << button;
    }
}

// With a message of a find out, too, and the place of the chapter's tool.
TEST(Shapes, HaveRoomForAllButtonsAtOnce) {
    Play game("rm_quay");
    const std::vector<std::string> buttons = {"buttons/back",     "buttons/characterInfoButton",
                                              "buttons/notebook", "beside_panel/companion",
                                              "buttons/tool",     "buttons/task",
                                              "hud/menu",         "buttons/map",
                                              "buttons/hint",     "buttons/guide",
                                              "find_messages",    "labels/coins"};
    for (const std::string& button : buttons) game.Find(button).SetActive(true);
    game.Press("bottle_1").Wait(0.6f);
    for (const ScreenShape& shape : {Desktop, Tablet, Phone}) {
        Turn(game, shape);
        game.Wait(0.1f).Screenshot(std::string("all_buttons_") + shape.name, static_cast<int>(shape.size.x),
                                   static_cast<int>(shape.size.y));
        for (std::size_t i = 0; i < buttons.size(); ++i) {
            const Box box = game.Get<UiRect>(buttons[i]).WorldBox();
            EXPECT_TRUE(View::Current().WorldOnScreen().Contains(box.Middle())) << buttons[i] << shape.name;
            for (std::size_t j = 0; j < i; ++j)
                EXPECT_FALSE(box.Overlaps(game.Get<UiRect>(buttons[j]).WorldBox()))
                    << buttons[i] << " lies on " << buttons[j] << " on " << shape.name;
        }
    }
}

TEST(Shapes, HaveRoomForATaskBesideTheCounter) {
    Play game("rm_lighthouse");
    game.Wait(1).HearOut();
    InterfaceController::ShowNewTaskRequest("mend_clock");
    game.Wait(1.3f).Get<SecretRoomSlotController>("piece_counter/slot").ShowSlot(9);
    game.Wait(0.7f);
    for (const ScreenShape& shape : {Desktop, Tablet, Phone}) {
        Turn(game, shape);
        ASSERT_TRUE(game.IsShown("piece_counter/slot") && game.IsShown("task_banner"));
        EXPECT_FALSE(game.Get<UiRect>("piece_counter/slot/back")
                         .WorldBox()
                         .Overlaps(game.Get<UiRect>("task_banner/back").WorldBox()))
            << shape.name;
    }
}

TEST(Shapes, LeaveACloseUpsCrossBesideTheCounter) {
    Play game("rm_glasshouse");
    Turn(game, Phone);
    game.Wait(2).HearOut().Wait(1).Press("into_pots").Settle().Wait(0.5f);
    game.Get<SecretRoomSlotController>("piece_counter/slot").ShowSlot(9);
    game.Wait(1);
    EXPECT_FALSE(
        game.Get<UiRect>("piece_counter/slot/back").WorldBox().Overlaps(game.Get<UiRect>("zz_pots/close").WorldBox()));
}

TEST(Shapes, LeaveWhatACloseUpAsksForBesideAnAward) {
    for (const ScreenShape& shape : {Desktop, Phone}) {
        Play game("rm_card_room");
        Turn(game, shape);
        game.HearOut().Press("mho_cards").Settle().Wait(1);
        AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::THREEITEMSEC);
        game.Until("it is told", [&] { return game.IsShown("find_messages/message_1"); }).Wait(1);
        const SceneObject& message = game.Find("find_messages/message_1");
        const Box award = message.Need<UiRect>().WorldBox();
        for (const Text* text : World::Get().FindAll<Text>())
            EXPECT_TRUE(text->Object().IsWithin(message) ||
                        !award.Overlaps(text->Object().ToWorld().BoundsOf(text->Bounds())))
                << text->GetText() << shape.name;
    }
}

TEST(Shapes, LeaveWhatIsSaidWhole) {
    Play game("ho_night");
    InterfaceController::ShowPanelRequest("hoItemPanel");
    game.Find("find_messages").SetActive(true);
    for (const ScreenShape& shape : {Desktop, Tablet, Phone})
        for (const char* about : {"things/drum", "things/kite"}) {  // below and above
            SCOPED_TRACE(std::string(about) + shape.name);
            Turn(game, shape);
            InterfaceController::ShowBbtRequest("last_corner", "", false, {}, "", game.Find(about));
            game.Wait(1).Screenshot("said_about_" + std::string(about).substr(7) + "_" + shape.name,
                                    static_cast<int>(shape.size.x), static_cast<int>(shape.size.y));
            const Box bubble = game.Get<UiRect>("bubble").WorldBox();
            EXPECT_FALSE(bubble.Overlaps(game.Get<UiRect>("find_messages").WorldBox()));
            const auto& title = game.Get<CanvasGroup>("hoItemPanel/title");
            const Box plate = game.Get<UiRect>("hoItemPanel/title").WorldBox();
            EXPECT_EQ(title.Alpha(), !bubble.Overlaps(plate));
            InterfaceController::HideBbt();
            game.Wait(1);
            EXPECT_EQ(title.Alpha(), 1);
        }
}

// At the lower edge, at the upper one, and beside what is read in a letter.
TEST(Shapes, LeaveWhoeverSpeaksWholeAndNoButtonOnThem) {
    const std::vector<std::string> buttons = {"buttons/back",           "buttons/characterInfoButton",
                                              "buttons/notebook",       "buttons/tool",
                                              "beside_panel/companion", "buttons/task",
                                              "buttons/guide",          "hud/menu"};
    for (const ScreenShape& shape : {Desktop, Tablet, Phone}) {
        Play game("rm_quay");
        Turn(game, shape);
        for (const std::string& button : buttons) game.Find(button).SetActive(true);
        const auto say = [&](const std::string& face, const std::string& where) {
            SCOPED_TRACE(shape.name + (" " + face) + " " + where);
            std::optional<OpenPaper> letter;
            if (where == "beside") letter.emplace();
            InterfaceController::ShowBbtRequest("odile_has_gear", "", false, {}, face,
                                                game.Find(where == "below" ? "hud/menu" : "boat"));
            game.Wait(1.5f).Screenshot(std::string("says_") + shape.name + "_" + where + "_" + face.substr(0, 4),
                                       static_cast<int>(shape.size.x), static_cast<int>(shape.size.y));
            const Box screen = View::Current().WorldOnScreen();
            for (const char* part : {"bubble", "speaker/porthole"}) {
                if (!game.IsShown(part)) continue;
                const Box box = game.Get<UiRect>(part).WorldBox();
                EXPECT_TRUE(screen.Contains(box.min) && screen.Contains(box.max)) << box.min.x << ".." << box.max.x;
                for (const std::string& button : buttons)
                    EXPECT_FALSE(box.Overlaps(game.Get<UiRect>(button).WorldBox())) << button << " on " << part;
            }
            InterfaceController::HideBbt();
            game.Wait(0.6f);
        };
        game.Touch({0, 380});  // by finger all is larger
        for (const char* where : {"below", "above", "beside"})
            for (const char* face : {"tobias/worried", "finn/glad"}) say(face, where);
    }
}

// In a place, a close-up of it, that of a thing carried and a game there; or they are gone wholly.
TEST(Shapes, KeepButtonsInTheirPlacesAndCloseUpsWhole) {
    const std::vector<std::string> buttons = {"buttons/back",           "buttons/characterInfoButton",
                                              "buttons/notebook",       "buttons/tool",
                                              "beside_panel/companion", "buttons/task",
                                              "buttons/guide",          "hud/menu"};
    struct Way {
        const char *in, *picture, *out;
    };
    for (const ScreenShape& shape : {Desktop, Tablet, Phone}) {
        Play game("rm_quay");
        Turn(game, shape);
        GiveSome(game);
        for (const std::string& button : buttons) game.Find(button).SetActive(true);
        game.Wait(0.6f);
        std::map<std::string, Vec2> usual;
        for (const std::string& button : buttons) usual[button] = game.Find(button).Position();
        for (const Way& way : {Way{"into_crate", "zz_crate/picture", "zz_crate/close"},
                               Way{"items/inv_musicbox_slot", "inv_musicbox/open", "item_close_ups/close"}}) {
            game.Press(way.in).Settle().Wait(0.6f);
            game.Screenshot(std::string("buttons_over_") + std::string(way.picture).substr(0, 8) + "_" + shape.name,
                            static_cast<int>(shape.size.x), static_cast<int>(shape.size.y));
            const Box picture = game.Get<UiRect>(way.picture).WorldBox(), screen = View::Current().WorldOnScreen();
            for (const auto& [button, place] : usual) {
                const Box box = game.Get<UiRect>(button).WorldBox();
                EXPECT_FALSE(box.Overlaps(picture)) << button << " on " << way.picture << shape.name;
                const bool isThere = Vec2(game.Find(button).Position()) == place;
                EXPECT_TRUE(isThere || !box.Overlaps(screen)) << button << " on " << way.picture << shape.name;
            }
            game.Press(way.out).Settle().Wait(0.6f);
        }
    }
}

TEST(Shapes, ForAFingerWhatIsWrittenIsLargerOnAnyScreen) {
    Play game("rm_quay");
    InterfaceController::OpenMessageWindow("Stay a little?", true);
    const auto width = [&] { return game.Wait(0.6f).Get<UiRect>("message/box").WorldBox().Size().x; };
    const float withMouse = width();
    game.Touch({0, 380});
    EXPECT_GT(width(), 1.2f * withMouse);
}

TEST(Shapes, ForAFingerAWindowIsNoLargerThanATablet) {
    Play game("rm_quay");
    Turn(game, Tablet);
    for (const char* button : {"hud/menu", "options_by_finger/panel/mode"})
        game.Touch(game.Find(button).Position()).Wait(1);
    const Box window = game.Get<UiRect>("options_by_finger/modes").WorldBox(), screen = View::Current().WorldOnScreen();
    EXPECT_TRUE(screen.Contains(window.min)) << window.min.x;
    EXPECT_TRUE(screen.Contains(window.max)) << window.max.x;
}

TEST(Shapes, ForAFingerTheFirstChoiceIsAsLargeAsLaterOnes) {
    Play game("rm_quay");
    Turn(game, Phone);
    game.Touch({0, 380});
    Settings::Instance->ShowOptions(false, true);
    game.Wait(1).Screenshot("first_choice_phone", 1600, 720);
    EXPECT_GT(game.Find("options_by_finger/modes").LocalScale().x, 1.2f);
}

// A window is pulled wide and narrow, a phone is unfolded: in the middle of everything.
TEST(Shapes, MayChangeInTheMiddle) {
    Play game("rm_quay");
    Give(game, "inv_crank");
    const Vec2 menu = game.Find("hud/menu").Position(), slot = game.Find("items/inv_crank_slot").Position();
    Turn(game, Phone);
    game.Press("into_gauge").Settle().Wait(0.6f);
    game.Drag("items/inv_crank_slot", "use_crank_gauge").Wait(0.1f);
    Turn(game, Tablet);
    game.Wait(1.5f).HearOut();
    EXPECT_FALSE(Inventory::Instance->FindObjectInInventory("inv_crank"));
    Turn(game, Phone);
    game.Press("buttons/map").Wait(1);
    Turn(game, Desktop);
    game.Press("view/close").Wait(1).Settle();
    Give(game, "inv_oil");
    EXPECT_NEAR((Vec2(game.Find("hud/menu").Position()) - menu).Length(), 0, 0.5f);
    EXPECT_NEAR((Vec2(game.Find("items/inv_oil_slot").Position()) - slot).Length(), 0, 0.5f);
}

TEST(Shapes, OnAPhoneAnAwardHidesNoWordOfASearch) {
    Play game("ho_storehouse");
    Turn(game, Phone);
    game.Find("things").SetActive(false);  // it would wait until they are found
    AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::FIRSTGETITEM);
    const SceneObject& award = game.Find("find_messages/message_1");
    game.Until("it is told", [&] { return award.IsActive(); });
    float seen = 0;
    for (; award.IsActive(); game.Frames(1)) {
        const float alpha = CanvasGroup::AlphaOf(award);
        seen = std::max(seen, alpha);
        const Box words = game.Get<UiRect>("hoTaskPanel/root").WorldBox();
        EXPECT_TRUE(alpha < 0.15f || !award.Need<UiRect>().WorldBox().Overlaps(words)) << alpha;
    }
    EXPECT_EQ(seen, 1);
}
