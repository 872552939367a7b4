#include "core/player_info.h"
#include "core/scene_transition.h"
#include "core/time_manager.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/unanswered_presses.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "interactives/camera_manager.h"
#include "interface/achievements_controller.h"
#include "interface/bbt_controller.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "museum/exhibit.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/collectibles_puzzles_controller.h"
#include "scenes/finds.h"
#include "scenes/zone_controller_base.h"
#include "story/characters_info_controller.h"
#include "story/dialogue_manager.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"
#include "tests/frontend/newcomer.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <set>

// Players press quickly, twice, and before they have read what came up.

namespace {

void TapQuickly(Play& game, Vec2 place, bool byTouch = false) {
    Input& input = Input::Get();
    const Vec2 there = input.ToScreen(place);
    if (byTouch) {
        input.BeginTouch(there);
    } else {
        input.MovePointer(there);
        input.PressPointer();
    }
    game.Frames(2, 0.02f);
    byTouch ? input.EndTouch() : input.ReleasePointer();
    game.Frames(1, 0.02f);
}

// What could be pressed now, and where.
std::set<std::string> WhatCanBePressed(const Play& game) {
    std::set<std::string> state{SceneTransition::CurrentSceneName()};
    for (const Button* button : World::Get().FindAll<Button>())
        if (button->IsInteractable() && game.PlaceToPress(button->Object())) state.insert(button->Object().Path());
    return state;
}

struct PressedScreen {
    const char* name;
    const char* scene;
    std::function<void(Play&)> open;
};

void PrintTo(const PressedScreen& screen, std::ostream* out) { *out << screen.name; }

class DoubleClick : public testing::TestWithParam<PressedScreen> {
protected:
    static std::unique_ptr<Play> Open() {
        const PressedScreen& screen = GetParam();
        std::unique_ptr<Play> game;
        if (screen.scene == std::string("MainMenuPort"))
            game = std::make_unique<Newcomer>("Ada");
        else
            game = std::make_unique<Play>(screen.scene);
        game->Wait(1);
        if (screen.open) screen.open(*game);
        game->Wait(1);
        return game;
    }
};

}  // namespace

TEST_P(DoubleClick, DoesWhatOneClickDoes) {
    const std::set<std::string> buttons = WhatCanBePressed(*Open());
    EXPECT_GT(buttons.size(), 2u);
    for (const std::string& button : buttons) {
        std::set<std::string> afterOne;
        for (const int milliseconds : {0, 80, 160, 250}) {
            const auto game = Open();
            const SceneObject* object = nullptr;
            for (const Button* one : World::Get().FindAll<Button>())
                if (one->Object().Path() == button) object = &one->Object();
            const auto place = object ? game->PlaceToPress(*object) : std::nullopt;
            if (!place) break;
            TapQuickly(*game, *place);
            if (milliseconds) {
                game->Frames(milliseconds / 20 - 3, 0.02f);
                TapQuickly(*game, *place);
            }
            game->Wait(2.5f);
            if (Input::Get().IsQuitWanted()) break;
            const std::set<std::string> state = WhatCanBePressed(*game);
            if (milliseconds == 0) afterOne = state;
            EXPECT_EQ(state, afterOne) << button << " after " << milliseconds << " ms";
        }
    }
}

TEST(HastyPresses, AnswerAQuestionOnce) {
    Play game("rm_quay");
    for (const int milliseconds : {80, 250}) {
        int answers = 0;
        InterfaceController::OpenMessageWindow("Shall we?", false, [&] {
            ++answers;
            InterfaceController::CloseMessageWindow();
        });
        game.Wait(1);
        const Vec2 yes = *game.PlaceToPress(game.Find("message/box/yes"));
        TapQuickly(game, yes);
        game.Frames(milliseconds / 20 - 3, 0.02f);
        TapQuickly(game, yes);
        game.Wait(1);
        EXPECT_EQ(answers, 1);
    }
}

TEST(HastyPresses, OpenTheGuideOnceAPieceHasMoved) {
    Play game("mg_tiles");
    game.Wait(1).Press("tile_1").Settle().Press("tile_2").Wait(0.1f);
    ASSERT_TRUE(InputLock::Get().IsHeld());
    game.Press("buttons/guide").Wait(1);
    EXPECT_TRUE(game.IsShown("guide/book"));
}

TEST(HastyPresses, CountWhileATaskIsTold) {
    for (const bool byTouch : {false, true})
        for (const float after : {0.f, 0.3f, 1.2f, 2.6f, 3.6f, 4.4f}) {
            Play game("rm_quay", Play::Player::New);
            game.Wait(2);
            TapQuickly(game, {-300, 250}, byTouch);
            game.Wait(after);
            TapQuickly(game, *game.PlaceToPress(game.Find("into_crate")), byTouch);
            game.Wait(1);
            EXPECT_TRUE(game.IsShown("zz_crate")) << after << " s after the line, by " << (byTouch ? "touch" : "mouse");
        }
}

TEST(HastyPresses, ReachWhatATaskLiesOn) {
    Play game("rm_quay");
    game.Press("into_crate").Settle().Wait(0.5f);
    InterfaceController::ShowNewTaskRequest("search_workshop");
    game.Wait(2);
    const SceneObject& banner = game.Find("task_banner");
    ASSERT_TRUE(banner.IsActive());
    game.Press("task_banner").Wait(0.3f);
    EXPECT_TRUE(game.IsShown("zz_crate"));
}

TEST(HastyPresses, MeanTheGameAndNotATipThatIsOnlyJustComing) {
    Play game("mg_mosaic", Play::Player::New);
    const SceneObject& tips = InterfaceController::Tutorials()->Object();
    game.Until("a tip comes", [&] { return !tips.Children().empty(); }).Frames(3);
    TapQuickly(game, {0, 0});
    game.Wait(1.5f);
    EXPECT_FALSE(tips.Children().empty()) << "nobody has read it yet";
}

// A place looks free while something is only played there.
TEST(HastyPresses, CountWhileSomethingIsPlayed) {
    struct Case {
        const char *place, *item, *use, *pressed, *opened;
    };
    for (const Case& one : {Case{"rm_quay", "inv_storekey", "use_storekey", "hud/menu", "options_by_finger"},
                            Case{"rm_quay", "inv_storekey", "use_storekey", "buttons/map", "kept/awards"},
                            Case{"rm_quay", "inv_storekey", "use_storekey", "into_crate", "zz_crate"},
                            Case{"rm_workshop", "inv_herring", "use_herring", "hud/menu", "options_by_finger"}})
        for (const float after : {0.2f, 1.f, 2.f}) {
            Play game(one.place);
            game.Wait(2).HearOut();
            Give(game, one.item);
            game.Drag(one.item, one.use).Wait(after);
            EXPECT_TRUE(InputLock::Get().IsHeld());
            TapQuickly(game, *game.PlaceToPress(game.Find(one.pressed)), true);
            game.Wait(3);
            EXPECT_TRUE(game.IsShown(one.opened)) << one.pressed << " after " << after << " s";
        }
}

TEST(HastyPresses, TakeWhatLiesAboutAtOnce) {
    Play game("rm_workshop");
    game.Wait(2).HearOut();
    Give(game, "inv_herring");
    game.Drag("inv_herring", "use_herring").Wait(0.5f);
    int count = 0;
    for (const auto* find : World::Get().FindAll<CollectiblesPuzzlesController>()) {
        const auto place = game.PlaceToPress(find->Object());
        if (!place) continue;
        TapQuickly(game, *place, true);
        game.Wait(0.5f);
        count += FoundList(find->Type())[find->ID()] == FoundList::Found;
    }
    EXPECT_GT(count, 1);
    EXPECT_TRUE(InputLock::Get().IsHeld()) << "she still eats";
}

TEST(HastyPresses, PutALineAwayAsSoonAsItLooksWhole) {
    Play game("rm_quay");
    game.Wait(2).HearOut();
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    const auto& bubble = game.Get<CanvasGroup>("speech/bubble");
    game.Until("it looks whole", [&] { return bubble.Alpha() > 0.9f; });
    ASSERT_LT(bubble.Alpha(), 1);
    TapQuickly(game, game.Get<UiRect>("speech/bubble").WorldBox().Middle(), true);
    game.Wait(0.5f);
    EXPECT_FALSE(game.IsShown("bubble"));
}

TEST(HastyPresses, TakeWhatLiesAboutWhileThereIsMoreToSay) {
    Play game("rm_quay");
    game.Wait(2).HearOut();
    const Vec2 bottle = *game.PlaceToPress(game.Find("bottle_1"));
    int read = 0;
    for (int line = 0; line < 3; ++line)
        InterfaceController::Bbt()->ShowBbt("bbt_default_wrong_drop", "", false, [&read] { ++read; });
    game.Wait(1);
    TapQuickly(game, bottle, true);
    game.Wait(0.5f);
    const auto& find = game.Get<CollectiblesPuzzlesController>("bottle_1");
    EXPECT_EQ(FoundList(find.Type())[find.ID()], FoundList::Found);
    EXPECT_EQ(read, 1);
}

TEST(HastyPresses, MeanThePlaceBehindACloseUpThatCloses) {
    for (const float after : {0.3f, 0.4f, 0.6f})
        for (const char* bottle : {"bottle_1", "bottle_2"}) {
            Play game("rm_quay");
            game.Wait(2).HearOut();
            const Vec2 place = *game.PlaceToPress(game.Find(bottle));
            game.Press("into_crate").Settle().Wait(0.5f);
            TapQuickly(game, *game.PlaceToPress(game.Find("zz_crate/close")), true);
            game.Wait(after - 0.06f);
            TapQuickly(game, place, true);
            game.Wait(1);
            const auto& find = game.Get<CollectiblesPuzzlesController>(bottle);
            EXPECT_EQ(FoundList(find.Type())[find.ID()], FoundList::Found) << bottle << " after " << after << " s";
        }
}

// Both are pressed while something is still shown: a remark or a close-up's cross, and what lies behind.
TEST(HastyPresses, AreCarriedOutOneAfterTheOther) {
    for (const bool isInCloseUp : {false, true}) {
        Play game("rm_glasshouse");
        game.Wait(2).HearOut().Wait(1);
        const Vec2 pots{294, -176};  // the close-up before them has nothing to press there
        if (isInCloseUp) game.Press("into_name_tags").Settle().Wait(0.5f);
        const Vec2 first = *game.PlaceToPress(game.Find(isInCloseUp ? "zz_name_tags/close" : "leaves_left"));
        InputLock::Token show = InputLock::Get().Take(&game);
        for (const Vec2 place : {first, pots}) {
            game.Wait(0.34f);
            TapQuickly(game, place, true);
        }
        game.Wait(0.5f);
        show.Release();
        game.Wait(2);
        EXPECT_EQ(InterfaceController::IsLineToBeRead(), !isInCloseUp);
        EXPECT_FALSE(game.IsShown("zz_name_tags"));
        EXPECT_TRUE(game.IsShown("zz_pots"));
    }
}

// Its cross was pressed while a success was still shown in it, and the next thing before it had gone.
TEST(HastyPresses, MeanThePlaceBehindACloseUpThatIsStillToClose) {
    for (const char* gate : {"gmg_mosaic", "into_pots"})
        for (const float after : {0.2f, 1.4f, 2.f}) {
            Play game("rm_glasshouse");
            game.Wait(2).HearOut().Wait(1).Press("into_name_tags").Wait(1.2f);
            const Vec2 behind = game.Find(gate).Position();
            game.Find("zz_name_tags/win_name_tags").SetActive(true);
            game.Wait(after);
            TapQuickly(game, game.Find("zz_name_tags/close").Position(), true);
            game.Wait(0.34f);
            TapQuickly(game, behind, true);
            game.Wait(3);
            TapQuickly(game, game.Get<UiRect>("speech/bubble").WorldBox().Middle(), true);
            game.Wait(2.5f);
            EXPECT_TRUE(SceneTransition::CurrentSceneName() == "mg_mosaic" || game.IsShown("zz_pots"))
                << gate << " after " << after << " s";
        }
}

// Who looks for a door presses whatever shines.
// As it goes by itself after the last thing to do in it, and then while what is said of that is read.
TEST(HastyPresses, MeanWhatTheLastThingInACloseUpHasOpened) {
    for (const float after : {1.6f, 2.f, 2.2f, 2.6f, 3.f}) {
        Play game("rm_lighthouse");
        PlayerInfo::Instance->SetEventDone("use_lens");
        game.Wait(2).HearOut().Wait(1);
        game.Find("into_eel_knot").SetActive(true);
        game.Press("into_eel_knot").Wait(1.2f).Find("zz_eel_knot/win_eel_knot").SetActive(true);
        game.Wait(after);
        const Vec2 bells = game.Find("gmg_bells").Position();
        TapQuickly(game, bells, true);
        game.Until("it is told", [] { return InterfaceController::IsLineToBeRead(); }).Wait(1.5f);
        TapQuickly(game, bells, true);
        game.Wait(2);
        EXPECT_EQ(SceneTransition::CurrentSceneName(), "mg_bells") << after << " s after the last move";
    }
}

TEST(HastyPresses, AreAnsweredByTheNeighboursWindow) {
    Play game("rm_quay");
    Screen::Get().SetSize({1600, 720});
    game.Wait(2).HearOut().Wait(1);
    TapQuickly(game, {671, 112}, true);
    game.Wait(1);
    EXPECT_TRUE(InterfaceController::IsLineToBeRead());
}

// The pots shut by themselves when the gear is taken, and whoever wants the twine in there opens them again.
TEST(HastyPresses, OpenAgainWhatHasMoreToLookAt) {
    Play game("rm_glasshouse");
    game.Wait(2).HearOut().Wait(1).Press("into_pots").Settle().Wait(0.5f).Screenshot("pots", 1600, 720);
    ZoneControllerBase& pots = game.Get<ZoneControllerBase>("zz_pots");
    for (const char* action : {"use_can", "get_gear"}) {
        PlayerInfo::Instance->SetEventDone(action);
        pots.RemoveActionFromList(game.Find(std::string("zz_pots/") + action));
    }
    game.Until("they are shut", [&] { return !game.IsShown("zz_pots"); }).Restart().Wait(2).HearOut().Wait(1);
    game.Press("into_pots").Settle().Wait(0.5f).Press("zz_pots/twine").Wait(1);
    EXPECT_TRUE(InterfaceController::IsLineToBeRead());
}

// The item is taken out of the bar as the close-up is still to close, and is used as soon as it has.
TEST(HastyPresses, UseAnItemBehindACloseUpThatIsStillToClose) {
    for (const float after : {0.2f, 0.8f, 1.4f, 2.6f}) {
        Play game("rm_glasshouse");
        game.Wait(2).HearOut().Wait(1);
        Give(game, "inv_seahorse");
        const Vec2 fountain = game.Find("use_seahorse").Position();
        game.Press("into_name_tags").Wait(1.2f);
        game.Find("zz_name_tags/win_name_tags").SetActive(true);
        game.Wait(after);
        TapQuickly(game, game.Find("zz_name_tags/close").Position(), true);
        game.Wait(0.34f);
        TapQuickly(game, *game.PlaceToPress(game.Find("inv_seahorse")), true);
        game.Wait(0.34f);
        TapQuickly(game, fountain, true);
        game.Wait(4).HearOut().Wait(2);
        EXPECT_TRUE(game.IsShown("middle/seahorse")) << after;
    }
}

// The next item is taken while the first one is still put to use.
TEST(HastyPresses, UseOneItemAfterTheOther) {
    Play game("rm_lighthouse");
    game.Wait(2).HearOut().Wait(1);
    Give(game, "inv_rope");
    Give(game, "inv_lens");
    game.Wait(1);
    const Vec2 bells = game.Find("use_rope_bells").Position(), lamp = game.Find("use_lens_lamp").Position();
    for (const Vec2 place :
         {*game.PlaceToPress(game.Find("inv_rope")), bells, *game.PlaceToPress(game.Find("inv_lens")), lamp}) {
        TapQuickly(game, place, true);
        game.Wait(0.34f);
    }
    game.Wait(2).HearOut().Wait(2).HearOut().Wait(1);
    EXPECT_TRUE(game.IsShown("into_light_levers"));
}

// Whoever takes another item has thought better of the first one, also in a hurry.
TEST(HastyPresses, SendTheOtherItemInstead) {
    for (const float apart : {0.1f, 0.2f, 0.34f}) {
        Play game("rm_lighthouse");
        game.Wait(2).HearOut().Wait(1);
        Give(game, "inv_oil");
        Give(game, "inv_lens");
        game.Wait(1);
        const Vec2 oil = *game.PlaceToPress(game.Find("inv_oil")), lens = *game.PlaceToPress(game.Find("inv_lens"));
        for (const Vec2 place : {oil, lens, Vec2(game.Find("use_lens_lamp").Position())}) {
            TapQuickly(game, place, true);
            game.Wait(apart);
        }
        game.Wait(2).HearOut();
        EXPECT_FALSE(game.IsShown("use_lens_lamp")) << apart << " s apart";
    }
}

TEST(HastyPresses, StillCountWhenSomethingIsTakenMeanwhile) {
    Play game("rm_glasshouse");
    game.Wait(2).HearOut().Wait(1);
    const Vec2 pots = *game.PlaceToPress(game.Find("into_pots")), bottle = *game.PlaceToPress(game.Find("bottle_7"));
    InputLock::Token show = InputLock::Get().TakeToPlay(&game);
    for (const Vec2 place : {pots, bottle}) {
        game.Wait(0.34f);
        TapQuickly(game, place, true);
    }
    const auto& find = game.Get<CollectiblesPuzzlesController>("bottle_7");
    EXPECT_EQ(FoundList(find.Type())[find.ID()], FoundList::Found);
    show.Release();
    game.Wait(1.5f);
    EXPECT_TRUE(game.IsShown("zz_pots"));
}

// What is said meanwhile wants to be read before anybody leaves, to its last line.
TEST(HastyPresses, AreMadeAgainOnceALineIsRead) {
    for (const bool isMoreSaid : {false, true}) {
        Play game("rm_glasshouse");
        game.Wait(3).HearOut().Wait(1);
        const Vec2 mosaic = *game.PlaceToPress(game.Find("gmg_mosaic"));
        {
            const InputLock::Token lock = InputLock::Get().Take(&game);
            game.Wait(0.2f);
            TapQuickly(game, mosaic, true);
            for (int line = 0; line <= isMoreSaid; ++line)
                InterfaceController::Bbt()->ShowBbt("bbt_default_wrong_drop", "", false, [] {});
        }
        game.Wait(1);
        for (int line = 0; line <= isMoreSaid; ++line) {
            EXPECT_TRUE(InterfaceController::IsLineToBeRead());
            EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_glasshouse");
            TapQuickly(game, mosaic, true);
            game.Wait(2);
        }
        EXPECT_EQ(SceneTransition::CurrentSceneName(), "mg_mosaic");
    }
}

// Whoever has put the key in and presses the door again wants to go in.
TEST(HastyPresses, MeanWhatHasJustBeenOpened) {
    Play game("rm_quay");
    game.Wait(2).HearOut();
    Give(game, "inv_storekey");
    const Vec2 door = game.Find("use_storekey").Position();
    game.Touch(*game.PlaceToPress(game.Find("inv_storekey"))).Wait(0.5f).Touch(door);
    game.Until("it is told", InterfaceController::IsLineToBeRead).Wait(0.5f);
    game.Touch(door).ComeTo("ho_storehouse");
}

// The place looks free while a success is still shown there, and is told of a moment later. The door that it opens can
// be pressed by then: it is gone through once that is read.
TEST(HastyPresses, MeanWhatASuccessOpens) {
    struct Success {
        const char *place, *shown, *pressed, *leadsTo;
    };
    const auto isReached = [](const Play& game, const std::string& where) {
        if (where.starts_with("zz_")) return game.IsShown(where);
        return SceneTransition::CurrentSceneName() == where || SceneTransition::IsLoadingInProgress();
    };
    for (const Success& one : {Success{"rm_lighthouse", "use_rope", "gmg_bells", "mg_bells"},
                               Success{"rm_lighthouse", "after_mg_tiles", "into_heart", "zz_heart"},
                               Success{"rm_glasshouse", "after_mg_canal", "to_lighthouse", "rm_lighthouse"}})
        for (const float after : {0.2f, 1.f, 1.8f, 2.6f}) {
            Play game(one.place);
            PlayerInfo::Instance->SetEventDone("use_lens", "rm_lighthouse");
            game.Wait(2).HearOut().Wait(1);
            const Vec2 place = game.Find(one.pressed).Position();
            SceneObject& shown = game.Find(one.shown);
            shown.SetActive(false);
            StepList& steps = shown.Need<OnEnableEvent>().ActionSteps();
            if (steps.front().IsLogicStep()) steps.erase(steps.begin());
            shown.SetActive(true);
            game.Wait(after);
            TapQuickly(game, place, true);
            game.Until("it is told", [&] { return isReached(game, one.leadsTo) || game.IsShown("bubble"); }).Wait(1);
            if (!isReached(game, one.leadsTo))
                TapQuickly(game, game.Get<UiRect>("speech/bubble").WorldBox().Middle(), true);
            game.Wait(1.5f);
            EXPECT_TRUE(isReached(game, one.leadsTo)) << one.pressed << " after " << after << " s";
        }
}

TEST(HastyPresses, MeanNothingThatACloseUpHid) {
    for (const Vec2 place : {Vec2{0, -223}, Vec2{100, 250}}) {
        Play game("rm_glasshouse");
        game.Wait(3).HearOut().Wait(1).Press("into_pots").Settle().Wait(0.5f);
        PlayerInfo::Instance->ActiveZone()->CloseZone();
        game.Frames(1);
        ASSERT_TRUE(InputLock::Get().IsHeld());
        TapQuickly(game, place, true);
        game.Wait(3);
        EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_glasshouse");
    }
}

// As soon as a thing of wonder is awake, the next one can be pressed. What the first one says is heard before.
TEST(HastyPresses, MeanTheNextExhibit) {
    for (const float after : {0.4f, 1.f, 1.6f, 2.4f}) {
        Play game("rm_toy_loft");
        std::vector<std::string> exhibits;
        for (const auto* exhibit : World::Get().FindAll<Exhibit>()) exhibits.push_back(exhibit->Object().Name());
        ASSERT_GT(exhibits.size(), 1u);
        const std::string won = exhibits[0].substr(1), next = exhibits[1];
        game.Restart(won).Wait(1);
        PlayerInfo::Instance->SetEventDone("win_" + won, won);
        SceneTransition::SwitchToScene("rm_toy_loft");
        game.ComeTo("rm_toy_loft").Wait(after);
        TapQuickly(game, *game.PlaceToPress(game.Find(next)), true);
        const auto isReached = [&] { return SceneTransition::CurrentSceneName() == next.substr(1); };
        for (int press = 0; press < 4 && !isReached(); ++press) {
            game.Wait(1.5f);
            if (InterfaceController::Bbt()->IsToBeRead())
                TapQuickly(game, game.Get<UiRect>("speech/bubble").WorldBox().Middle(), true);
        }
        EXPECT_TRUE(isReached()) << next << " after " << after << " s";
    }
}

// The cave is lit as soon as its eye stirs, a moment before it is talked of.
TEST(HastyPresses, TakeWhatHasJustComeOutOfTheDark) {
    for (const float after : {0.4f, 0.8f, 1.2f}) {
        Play game("rm_sea_cave");
        game.Wait(10).HearOut();
        game.Press("cats_eye/open").Wait(after);
        for (const char* name : {"piece_12", "bottle_12"}) {
            TapQuickly(game, game.Find(name).Position(), true);
            game.Wait(0.34f);
            const auto& find = game.Get<CollectiblesPuzzlesController>(name);
            EXPECT_EQ(FoundList(find.Type())[find.ID()], FoundList::Found) << name << " after " << after << " s";
        }
    }
}

// Whoever still takes what lies about sees only then that somebody asks something.
TEST(HastyPresses, AnswerNothingUnread) {
    for (const float after : {0.02f, 0.2f, 0.36f}) {
        Play game("rm_sea_cave");
        Screen::Get().SetSize({1600, 720});
        game.Wait(10).HearOut();
        game.Press("cats_eye/open").Until("they talk", DialogueEvents::IsDialogueActive).Wait(after);
        const Vec2 bell{-229, -30};
        for (int press = 0; press < 2; ++press) {
            TapQuickly(game, bell - Vec2{0, 40.f * static_cast<float>(press)}, true);
            game.Wait(0.34f);
        }
        ASSERT_TRUE(game.IsShown("Answer0")) << after;
        game.Wait(0.2f).Press("Answer0").Wait(0.5f);
        EXPECT_FALSE(World::Get().Find("Answer0")) << after;
    }
}

// A talk can begin by itself. Whoever looks on has seen at a glance what can be answered.
TEST(HastyPresses, AnswerAtAGlance) {
    Play game("rm_sea_cave");
    game.Wait(10).HearOut();
    game.Press("cats_eye/open").Until("they talk", DialogueEvents::IsDialogueActive).Wait(0.5f);
    TapQuickly(game, game.Find("Answer0").Position(), true);
    game.Wait(0.3f);
    EXPECT_FALSE(World::Get().Find("Answer0"));
}

// When a film in the place is over but for the way back to it, what lies there can be pressed.
TEST(HastyPresses, CountWhileThePictureDrawsBack) {
    Play game("rm_lighthouse");
    game.Wait(2).HearOut().Wait(1);
    const Vec2 chart = game.Find("into_chart").Position();
    game.Find("use_lens").SetActive(true);
    game.Wait(0.3f + 3.2f + 4.4f + 1.2f);
    TapQuickly(game, chart, true);
    game.Wait(2.5f);
    EXPECT_TRUE(game.IsShown("zz_chart"));
}

// While something is said, that takes all presses, and what they pass on to lies below the counter.
TEST(HastyPresses, MeanWhatACounterSlidesOver) {
    for (int twentieths = -20; twentieths <= 12; twentieths += 2) {
        Play game("rm_quay");
        Screen::Get().SetSize({1600, 720});
        game.Wait(2).HearOut();
        game.Find("second_boat").SetActive(true);
        game.Wait(0.5f).Press("into_tide_table").Until("it opens", [&] { return game.IsShown("zz_tide_table"); });
        InterfaceController::ShowPuzzlePanel(1);
        game.Wait(2.8f + static_cast<float>(twentieths) / 20);
        TapQuickly(game, game.Find("zz_tide_table/starfish").Position(), true);
        game.Wait(0.34f);
        TapQuickly(game, game.Find("zz_tide_table/close").Position(), true);
        game.Wait(1);
        EXPECT_FALSE(game.IsShown("zz_tide_table")) << twentieths;
        EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_quay") << twentieths;
    }
}

// What is told by itself meanwhile doesn't keep the player waiting for it.
TEST(HastyPresses, ShowTheTaskAtOnce) {
    for (const float after : {0.4f, 1.4f}) {
        Play game("rm_quay");
        InterfaceController::ShowNewTaskRequest("wake_fountain");
        game.Wait(2).HearOut().Wait(5);
        TapQuickly(game, *game.PlaceToPress(game.Find("bottle_1")), true);
        game.Until("it is told", [&] { return game.IsShown("find_messages/message_1"); }).Wait(after);
        TapQuickly(game, *game.PlaceToPress(game.Find("buttons/task")), true);
        game.Wait(1.2f).Screenshot("task_beside_a_find", 1366, 768);
        const Box banner = game.Get<UiRect>("task_banner/back").WorldBox();
        EXPECT_TRUE(View::Current().World().Contains(banner.Middle())) << after;
        EXPECT_TRUE(game.IsShown("find_messages/message_1")) << "both can be read";
    }
}

// Whoever is as quick as that hears of the next one instead.
TEST(HastyPresses, AreToldOfNoTaskThatIsBeingDone) {
    Play game("rm_lighthouse");
    game.Wait(2).HearOut().Wait(1);
    InterfaceController::ShowNewTaskRequest("give_heart");
    const SceneObject& banner = game.Find("task_banner");
    {
        const InputLock::Token lock = InputLock::Get().TakeToPlay(&game);
        game.Wait(2);
        EXPECT_EQ(View::Current().World().Contains(game.Get<UiRect>("task_banner/back").WorldBox().Middle()), false);
        InterfaceController::ShowNewTaskRequest("ring_tide");
        game.Wait(0.5f);
    }
    game.Wait(1.5f).Screenshot("next_task", 1600, 720);
    EXPECT_TRUE(banner.IsActive());
    EXPECT_TRUE(View::Current().World().Contains(game.Get<UiRect>("task_banner/back").WorldBox().Middle()));
}

TEST(HastyPresses, AreAnsweredWhileATaskIsTold) {
    for (const bool isFindTold : {false, true})
        for (const float after : {0.f, 1.f, 3.f}) {
            Play game("rm_quay");
            game.Wait(2).HearOut().Wait(1);
            if (isFindTold) game.Press("bottle_1").Wait(1);
            InterfaceController::ShowNewTaskRequest("wake_fountain");
            game.Wait(after);
            TapQuickly(game, *game.PlaceToPress(game.Find("empty_crates")), true);
            game.Wait(0.5f);
            EXPECT_TRUE(InterfaceController::IsLineToBeRead()) << after << " s after the task" << isFindTold;
        }
}

// Its picture is seen flying to its place in the bar.
TEST(HastyPresses, TakeAnItemOutOfTheBarBeforeItHasArrived) {
    for (const float after : {0.3f, 0.5f, 0.8f, 1.1f}) {
        Play game("rm_glasshouse");
        game.Wait(2).HearOut().Wait(1);
        game.Find("get_seahorse").SetActive(true);
        game.Press("get_seahorse").Wait(after);
        game.Screenshot("item_on_its_way_" + std::to_string(static_cast<int>(after * 10)));
        game.Drag("items/inv_seahorse_slot", "use_seahorse").Wait(0.3f);
        EXPECT_TRUE(game.IsShown("middle/seahorse")) << after << " s after it was taken";
        game.Wait(5).HearOut();
        EXPECT_FALSE(World::Get().Find("inv_seahorse_slot"));
    }
}

// The item goes back into the bar.
TEST(HastyPresses, MeanTheWayBackThoughAnItemIsInTheHand) {
    Play game("rm_workshop");
    game.Wait(2).HearOut().Wait(1);
    Give(game, "inv_crank");
    game.Touch(*game.PlaceToPress(game.Find("inv_crank"))).Wait(0.5f);
    game.Touch(*game.PlaceToPress(game.Find("buttons/back"))).Wait(0.5f);
    EXPECT_TRUE(SceneTransition::IsLoadingInProgress() || SceneTransition::CurrentSceneName() == "rm_quay");
    game.ComeTo("rm_quay").Wait(1);
    EXPECT_TRUE(game.PlaceToPress(game.Find("inv_crank")));
}

// Who talks isn't interrupted, however early the boat was pressed.
TEST(HastyPresses, SayNothingOnTopOfATalk) {
    for (int tenths = 0; tenths <= 30; ++tenths) {
        Play game("rm_quay");
        game.Wait(2).HearOut();
        Give(game, "inv_boathook");
        game.Find("into_boat").SetActive(false);  // nothing is left to do in it
        const Vec2 boat = game.Find("use_boathook_aboard").Position();
        game.Drag("items/inv_boathook_slot", "use_boathook_aboard").Wait(static_cast<float>(tenths) / 10);
        TapQuickly(game, boat, true);
        bool hasTalked = false;
        for (int frame = 0; frame < 150; ++frame) {
            game.Frames(1);
            hasTalked |= DialogueEvents::IsDialogueActive();
            ASSERT_FALSE(hasTalked && game.IsShown("speech/bubble")) << tenths << " tenths of a second after the drop";
        }
        EXPECT_TRUE(hasTalked) << tenths;
    }
}

// Whoever took something as the talk began meant it for the place.
TEST(HastyPresses, SayNothingOfAnItemOnTopOfATalk) {
    for (const int framesLater : {-4, 2, 4, 8, 12}) {
        Play game("rm_workshop");
        game.Wait(2).HearOut();
        Give(game, "inv_oil");
        const Vec2 oil = *game.PlaceToPress(game.Find("inv_oil"));
        const auto take = [&] { game.Point(oil).Hold().Frames(2).Point({0, 100}).Frames(2); };
        if (framesLater < 0) take();
        DialogueManager::Instance->StartDialogue("cat");
        if (framesLater > 0) game.Frames(framesLater), take();
        game.Frames(10).Release().Wait(0.5f);
        EXPECT_TRUE(DialogueEvents::IsDialogueActive());
        EXPECT_FALSE(game.IsShown("speech/bubble")) << framesLater;
    }
}

// An item that is taken while the place still opens waits for the next press, which means nothing else.
TEST(HastyPresses, TellAnItemWhereToGoAndNothingMore) {
    for (const float apart : {0.4f, 0.5f, 0.6f}) {
        Play game("rm_quay");
        game.Wait(2).HearOut();
        Give(game, "inv_boathook");
        for (const char* aboard : {"clk_lid", "get_paperboat", "get_crank"}) PlayerInfo::Instance->SetEventDone(aboard);
        const Vec2 boat = game.Find("use_boathook_aboard").Position();
        const Vec2 boathook = *game.PlaceToPress(game.Find("inv_boathook"));
        SceneTransition::SwitchToScene("rm_workshop");
        game.ComeTo("rm_workshop").Wait(2).HearOut().Wait(1);
        TapQuickly(game, *game.PlaceToPress(game.Find("buttons/back")), true);
        for (const Vec2 place : {boathook, boat}) {
            game.Wait(apart);
            TapQuickly(game, place, true);
        }
        for (int frame = 0; frame < 150 && !DialogueEvents::IsDialogueActive(); ++frame) {
            game.Frames(1);
            ASSERT_FALSE(game.IsShown("speech/bubble")) << apart << " s apart";
        }
        EXPECT_TRUE(DialogueEvents::IsDialogueActive()) << apart << " s apart";
    }
}

TEST(HastyPresses, OpenTheMenuWheneverTheyCome) {
    for (const char* place : {"rm_quay", "mg_mosaic"})
        for (const float after : {0.2f, 0.5f, 0.8f}) {
            Play game("rm_workshop");
            game.Wait(2).HearOut();
            SceneTransition::SwitchToScene(place);
            game.ComeTo(place).Wait(after);
            const auto menu = game.PlaceToPress(game.Find("hud/menu"));
            ASSERT_TRUE(menu);
            TapQuickly(game, *menu, true);
            game.Wait(1.5f);
            EXPECT_TRUE(game.IsShown("options_by_finger")) << after << " s after coming to " << place;
        }
}

// An item is pressed in its bar as it lies there, wherever the player is.
TEST(HastyPresses, CarryItemsWhileThePlaceGreetsThePlayer) {
    Play game("rm_quay");
    game.Wait(2).HearOut();
    Give(game, "inv_herring");
    SceneTransition::SwitchToScene("rm_workshop");
    game.ComeTo("rm_workshop");
    const InputLock::Token lock = InputLock::Get().Take(&game);
    game.Wait(2);
    Input& input = Input::Get();
    input.BeginTouch(input.ToScreen(*game.PlaceToPress(game.Find("inv_herring"))));
    game.Frames(3);
    input.MoveTouch(input.ToScreen(*game.PlaceToPress(game.Find("use_herring"))));
    game.Frames(3);
    input.EndTouch();
    game.Wait(0.5f);
    InputLock::Get().Release(&game);
    game.Wait(1);
    EXPECT_FALSE(game.IsShown("use_herring")) << "she has it";
}

TEST(HastyPresses, LeaveAGameThatIsAboutToBeWon) {
    Play game("mg_jumpboard");
    game.Wait(2).HearOut();
    {
        const InputLock::Token lock = InputLock::Get().Take(&game);
        TapQuickly(game, *game.PlaceToPress(game.Find("buttons/back")), true);
        game.Wait(3);
    }
    game.Find("win_mg_jumpboard").SetActive(true);
    game.Wait(0.5f);
    EXPECT_TRUE(SceneTransition::IsLoadingInProgress());
}

// The way back leads away with what was won, however early it was pressed, and no window outlives its search.
TEST(HastyPresses, LeaveNoSearchBeforeItsWinIsTold) {
    for (int tenths = 0; tenths <= 30; tenths += 3) {
        HiddenScene game("ho_night");
        game.Wait(3).HearOut().Wait(1);
        const Vec2 back = *game.PlaceToPress(game.Find("buttons/back"));
        {
            const InputLock::Token lock = InputLock::Get().Take(&game);
            game.Wait(0.2f);
            TapQuickly(game, back, true);
            game.Controller().Win();
        }
        game.Wait(static_cast<float>(tenths) / 10);
        TapQuickly(game, back, true);
        game.Wait(3);
        if (game.IsShown("win/box/ok")) game.Touch(*game.PlaceToPress(game.Find("win/box/ok"))).Wait(2);
        EXPECT_FALSE(game.IsShown("win/box/ok")) << tenths;
        game.ComeTo("rm_quay");
        EXPECT_TRUE(PlayerInfo::IsEventDone("ho_night", "win_ho_night")) << tenths;
    }
}

// What was found is seen for a moment all the same. And who still presses on in the search hasn't seen it.
TEST(HastyPresses, CloseTheWindowOfAWin) {
    for (const bool isOnButton : {false, true})
        for (const float after : {0.1f, 0.4f, 0.7f, 1.3f}) {
            HiddenScene game("ho_night");
            game.Wait(3).HearOut().Wait(1);
            game.Controller().Win();
            game.Until("it comes", [&] { return game.IsShown("win/box/ok"); }).Wait(after);
            TapQuickly(game, isOnButton ? Vec2(game.Find("win/box/ok").Position()) : Vec2{500, -300}, true);
            EXPECT_TRUE(game.IsShown("win/box/ok")) << after;
            game.Wait(2);
            EXPECT_EQ(game.IsShown("win/box/ok"), after < 0.3f) << after << isOnButton;
        }
}

TEST(HastyPresses, OpenNoMapOverATalk) {
    for (int frames = 0; frames < 16; ++frames) {
        Play game("rm_harbour_office");
        game.HearOut().Press("desk_drawers").Wait(1.5f);
        const Vec2 map = game.PlaceToPress(game.Find("buttons/map")).value();
        game.Press(game.PlaceToPress(game.Find("talk")).value()).Frames(frames).Press(map).Wait(1.5f);
        EXPECT_NE(game.IsShown("map/view"), DialogueEvents::IsDialogueActive()) << frames;
    }
}

TEST(HastyPresses, LeadNobodyOutOfATalkThatHasJustBegun) {
    for (int frames = 1; frames < 6; ++frames) {
        Play game("rm_workshop");
        SceneTransition::SwitchToScene("rm_quay");
        game.ComeTo("rm_quay").Settle().HearOut();
        const Vec2 way = game.PlaceToPress(game.Find("gates/to_office")).value();
        InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
        game.Wait(1.5f);
        IDialogueLeader::Current->StartDialogue("lantern");
        game.Frames(frames).Point(way).Hold().Frames(1).Release().Wait(3);
        EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_quay") << frames;
    }
}

// Either nobody can leave any more, or the talk waits in its place.
TEST(HastyPresses, LoseNoTalkByTheMap) {
    for (const bool isLeft : {false, true}) {
        Play game("rm_workshop");
        SceneTransition::SwitchToScene("rm_quay");
        game.ComeTo("rm_quay").Settle().HearOut();
        game.Point(game.PlaceToPress(game.Find("buttons/map")).value()).Hold();
        if (isLeft) game.Release();
        IDialogueLeader::Current->StartDialogue("lantern");
        game.Release().Wait(1);
        EXPECT_NE(DialogueEvents::IsDialogueActive(), isLeft);
        EXPECT_EQ(game.IsShown("map/view"), isLeft);
        if (!isLeft) continue;
        game.Press("view/island/workshop").ComeTo("rm_workshop").Settle().Wait(1);
        EXPECT_FALSE(DialogueEvents::IsDialogueActive());
        SceneTransition::SwitchToScene("rm_quay");
        game.ComeTo("rm_quay").Until("it begins there", &DialogueEvents::IsDialogueActive);
    }
}

TEST(HastyPresses, OnFourDialsOfAPlaceTurnEachOfThem) {
    constexpr float Quickly = 1 / 60.f;
    for (const int frames : {2, 4, 8}) {
        Play game("rm_locksmith");
        game.HearOut().Press("into_mirror_lock").Wait(1.5f).HearOut();
        for (const char* dial : {"dial_1", "dial_2", "dial_3", "dial_4"}) {
            Input::Get().BeginTouch(Input::Get().ToScreen(game.Find(dial).Position()));
            game.Frames(frames, Quickly);
            Input::Get().EndTouch();
            game.Frames(1, Quickly);
        }
        game.Wait(3);
        for (const char* next : {"dial_1/snail_left", "dial_2/duck_right", "dial_3/duck_left", "dial_4/snail_right"})
            EXPECT_EQ(game.Get<Image>(next).GetColor().a, 1) << next << " after " << frames;
    }
}

TEST(HastyPresses, LeaveAGameWhileAPieceStillMoves) {
    for (const float after : {0.05f, 0.2f, 0.4f}) {
        Play game("mg_tiles");
        game.Wait(2).HearOut();
        const Vec2 back = *game.PlaceToPress(game.Find("buttons/back"));
        game.Press("tile_1").Press("tile_2").Wait(after);
        TapQuickly(game, back, true);
        game.Wait(1);
        EXPECT_TRUE(SceneTransition::IsLoadingInProgress() || SceneTransition::CurrentSceneName() != "mg_tiles")
            << after;
    }
}

// A ghost shows the wrong card and the right one, and then swaps them for longer than a press can wait.
TEST(HastyPresses, LeaveAGameThatShowsItsTask) {
    constexpr float BothAreSeen = 7;
    for (const float after : {2.f, 8.f}) {
        Play game("mg_up_his_sleeve");
        game.Press("card_1").Wait(after);
        ASSERT_TRUE(InputLock::Get().IsHeld());
        TapQuickly(game, game.Find("buttons/back").Position(), true);
        game.Wait(std::max(BothAreSeen - after, 0.f) + 1);
        EXPECT_TRUE(SceneTransition::IsLoadingInProgress() || SceneTransition::CurrentSceneName() != "mg_up_his_sleeve")
            << after;
    }
}

// Whoever knows the place presses there before it can be seen again.
TEST(HastyPresses, CountWhileAPlaceOpens) {
    for (const float after : {0.2f, 0.4f, 0.7f, 1.f}) {
        Play game("rm_lighthouse");
        game.Wait(2).HearOut().Wait(1);
        game.Find("dark_chart").SetActive(false);
        game.Find("into_chart").SetActive(true);
        PlayerInfo::Instance->SetEventDone("use_lens");
        const Vec2 chart = *game.PlaceToPress(game.Find("into_chart"));
        SceneTransition::SwitchToScene("mg_bells");
        game.ComeTo("mg_bells").Wait(1.5f);
        TapQuickly(game, *game.PlaceToPress(game.Find("buttons/back")), true);
        game.Wait(after);
        TapQuickly(game, chart, true);
        game.ComeTo("rm_lighthouse").Wait(2);
        EXPECT_TRUE(game.IsShown("zz_chart")) << after << " s after the way back";
    }
}

// It can be seen, with all its buttons, though something still happens there. What that says is read first.
TEST(HastyPresses, LeaveAPlaceThatIsStillAtIt) {
    for (const bool isMoreSaid : {false, true}) {
        Play game("rm_glasshouse");
        game.Wait(3).HearOut().Wait(1);
        SceneTransition::SwitchToScene("rm_workshop");
        game.Until("nobody sees it yet", [] { return SceneTransition::IsLoadingInProgress(); });
        {
            const InputLock::Token lock = InputLock::Get().Take(&game);
            game.ComeTo("rm_workshop").Wait(1.5f);
            TapQuickly(game, game.Find("buttons/back").Position(), true);
            game.Wait(0.5f);
            if (isMoreSaid) InterfaceController::Bbt()->ShowBbt("bbt_default_wrong_drop", "", false, [] {});
        }
        game.Wait(1);
        if (isMoreSaid) {
            EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_workshop");
            game.Touch(game.Find("speech/bubble").Position()).Wait(1.5f);
        }
        EXPECT_NE(SceneTransition::CurrentSceneName(), "rm_workshop");
    }
}

TEST(HastyPresses, MeanNothingBehindADoorThatIsPressedTwice) {
    for (const float after : {0.35f, 0.45f}) {
        Play game("rm_lighthouse");
        game.Wait(2).HearOut().Wait(1);
        SceneTransition::SwitchToScene("rm_glasshouse");
        game.ComeTo("rm_glasshouse").Wait(2).HearOut().Wait(1);
        game.Find("to_lighthouse").SetActive(true);
        const Vec2 gate = *game.PlaceToPress(game.Find("to_lighthouse"));
        TapQuickly(game, gate, true);
        game.Wait(after);
        TapQuickly(game, gate, true);
        game.ComeTo("rm_lighthouse").Wait(2);
        EXPECT_FALSE(InterfaceController::IsLineToBeRead()) << after << " s: the clock lies there";
    }
}

// Only who presses while the win can already be seen has seen it.
TEST(HastyPresses, LeaveAWonGame) {
    for (const float after : {0.1f, 0.6f, 1.5f}) {
        Play game("mg_jumpboard");
        game.Wait(2).HearOut();
        game.Find("win_mg_jumpboard").SetActive(true);
        game.Wait(after);
        TapQuickly(game, {0, 0}, true);
        game.Wait(std::max(0.3f, 1.1f - after));
        EXPECT_EQ(SceneTransition::IsLoadingInProgress(), after > 0.5f) << after;
    }
}

// Whoever was told that it is too early, and presses again when it no longer is, means the bell and not the words.
TEST(HastyPresses, RingTheBellInTime) {
    Play game("rm_sea_cave");
    game.Wait(2).HearOut();
    for (const char* name : {"rock/dark", "use_clapper"}) game.Find(name).SetActive(false);
    for (const char* name : {"now", "clk_ring_1"}) game.Find(name).SetActive(true);
    const SceneObject& tooEarly = game.Find("clk_ring_1/not_yet");
    game.Until("it is too early", [&] { return tooEarly.IsActive(); });
    const Vec2 bell = *game.PlaceToPress(tooEarly);
    TapQuickly(game, bell);
    game.Wait(0.6f);
    ASSERT_TRUE(InterfaceController::IsLineToBeRead());
    game.Until("it is time", [&] { return !tooEarly.IsActive(); }).Wait(0.2f);
    TapQuickly(game, bell);
    game.Wait(8);
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_sea_cave", "clk_ring_1"));

    const SceneObject& nextTooEarly = game.Find("clk_ring_2/not_yet");
    game.Until("it is too early again", [&] { return nextTooEarly.IsActive(); });
    game.Until("it is time again", [&] { return !nextTooEarly.IsActive(); }).Wait(0.2f);
    ASSERT_TRUE(InterfaceController::IsLineToBeRead());
    TapQuickly(game, bell);
    game.Wait(1).HearOut();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_sea_cave", "clk_ring_2"));
}

// Most of the picture is the sleeper: whoever has read the line presses there, and is asked something the next moment.
TEST(HastyPresses, SayNothingOverAChoice) {
    for (const float reading : {0.6f, 1.f, 2.f, 4.f})
        for (const bool byTouch : {false, true}) {
            Play game("rm_sea_cave");
            game.Wait(2).HearOut();
            for (const char* name : {"rock/dark", "use_clapper"}) game.Find(name).SetActive(false);
            for (const char* name : {"now", "clk_ring_2"}) game.Find(name).SetActive(true);
            game.Until("it glows", [&game] { return game.IsShown("now/glow"); });
            TapQuickly(game, game.Find("breath/bell").Position(), byTouch);
            game.Until("there is something to read", InterfaceController::IsLineToBeRead).Wait(reading);
            TapQuickly(game, {213, 270}, byTouch);
            game.Wait(3);
            EXPECT_TRUE(game.IsShown("hold_my_breath"));
            EXPECT_FALSE(InterfaceController::IsLineToBeRead()) << reading << (byTouch ? " by touch" : "");
        }
}

TEST(HastyPresses, RingTheBellWheneverItGlows) {
    for (const char* choice : {"ring_at_once", "hold_my_breath", "cover_the_lamp"}) {
        Play game("rm_sea_cave");
        game.Wait(2).HearOut();
        for (const char* name : {"rock/dark", "use_clapper"}) game.Find(name).SetActive(false);
        for (const char* name : {"now", "clk_ring_1"}) game.Find(name).SetActive(true);
        const auto watch = [&game](float seconds) {
            for (float time = 0; time < seconds; time += Play::FrameTime) {
                game.Frames(1);
                EXPECT_FALSE(game.IsShown("now/glow") && InputLock::Get().IsHeld() &&
                             !InterfaceController::IsLineToBeRead());
            }
        };
        const auto ring = [&] {
            game.Until("it glows", [&game] { return game.IsShown("now/glow"); });
            TapQuickly(game, game.Find("breath/bell").Position(), true);
            watch(8);
        };
        ring();
        EXPECT_TRUE(PlayerInfo::IsEventDone("rm_sea_cave", "clk_ring_1"));
        ring();
        TapQuickly(game, game.Get<UiRect>("speech/bubble").WorldBox().Middle(), true);
        game.Wait(2).Press(choice);
        watch(4);
        game.HearOut();
        ring();
        game.HearOut();
        EXPECT_TRUE(PlayerInfo::IsEventDone("rm_sea_cave", "clk_ring_3")) << choice;
    }
}

TEST(HastyPresses, LeaveNoItemInTheHandDuringATalk) {
    Play game("rm_workshop");
    game.Wait(2).HearOut();
    Give(game, "inv_oil");
    const Vec2 place = game.Find("inv_oil").Position();
    game.Touch(place).Wait(0.3f);
    ASSERT_NE(game.Find("inv_oil").Parent()->Name(), "inv_oil_slot");
    DialogueManager::Instance->StartDialogue("cat");
    game.Wait(1);
    EXPECT_TRUE(DialogueEvents::IsDialogueActive());
    EXPECT_EQ(game.Find("inv_oil").Parent()->Name(), "inv_oil_slot");
}

// Whoever presses while the room only plays something sees that it was heard, and that it comes after that.
TEST(HastyPresses, WaitInARing) {
    for (const bool isPlayed : {true, false}) {
        Play game("rm_glasshouse");
        game.Wait(2).HearOut().Wait(1);
        const Vec2 leaves = *game.PlaceToPress(game.Find("leaves_left"));
        InputLock::Token lock;
        if (isPlayed) lock = InputLock::Get().TakeToPlay(&game);
        game.Wait(0.2f);
        TapQuickly(game, leaves, true);
        game.Wait(0.6f);
        EXPECT_EQ(game.IsShown("heard/ring"), isPlayed);
        if (isPlayed) {
            EXPECT_LT((Vec2(game.Find("heard/ring").Position()) - leaves).Length(), 1);
            game.Screenshot("press_waits", 1600, 720);
        }
        lock = {};
        game.Wait(0.5f);
        EXPECT_FALSE(game.IsShown("heard/ring"));
        EXPECT_TRUE(InterfaceController::IsLineToBeRead()) << "it was carried out";
    }
}

// For a frame the room is free before it speaks.
TEST(HastyPresses, StillWaitInARingWhileALineIsRead) {
    Play game("rm_glasshouse");
    game.Wait(3).HearOut().Wait(1);
    InputLock::Token lock = InputLock::Get().TakeToPlay(&game);
    game.Wait(0.2f);
    TapQuickly(game, *game.PlaceToPress(game.Find("gmg_mosaic")), true);
    game.Wait(0.6f);
    lock = {};
    game.Frames(1);
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    game.Wait(1);
    EXPECT_TRUE(game.IsShown("heard/ring"));
    TapQuickly(game, game.Get<UiRect>("speech/bubble").WorldBox().Middle(), true);
    game.ComeTo("mg_mosaic");
}

// A name waits until the input is free, and by then the finger has gone.
TEST(HastyPresses, HurryWhatIsPlayed) {
    const auto secondsPlayed = [](bool isPressed) {
        Play game("rm_glasshouse");
        game.Wait(6).HearOut().Restart("mg_canal");
        PlayerInfo::Instance->SetEventDone("win_mg_canal", "mg_canal");
        SceneTransition::SwitchToScene("rm_glasshouse");
        game.ComeTo("rm_glasshouse").Until("it is played", [&] { return game.IsShown("middle/water"); });
        if (isPressed) TapQuickly(game, game.Find("armchair").Position(), true);
        const double begin = Clock::Get().Now();
        game.Until("it is told", [&] { return game.IsShown("speech/bubble"); });
        return Clock::Get().Now() - begin;
    };
    EXPECT_LT(secondsPlayed(true), secondsPlayed(false) * 0.7);
}

// The first half closes one line and brings up the next, which nobody has read by the second.
TEST(HastyPresses, OfADoubleClickLeaveWhatIsSaidToBeRead) {
    for (const bool byTouch : {false, true}) {
        Play game("rm_quay");
        game.Wait(2).HearOut();
        TapQuickly(game, *game.PlaceToPress(game.Find("far_boats")), byTouch);
        game.Wait(1);
        ASSERT_TRUE(InterfaceController::IsLineToBeRead());
        const Vec2 windows = *game.PlaceToPress(game.Find("house_windows"));
        TapQuickly(game, windows, byTouch);
        game.Frames(4, 0.02f);
        TapQuickly(game, windows, byTouch);
        game.Wait(1);
        EXPECT_TRUE(InterfaceController::IsLineToBeRead());
        TapQuickly(game, windows, byTouch);
        game.Wait(1);
        EXPECT_FALSE(InterfaceController::IsLineToBeRead());
    }
}

TEST(HastyPresses, LeaveNoNamesBehind) {
    for (const char* touched : {"inv_storekey", "to_office"}) {
        Play game("rm_quay");
        game.Wait(2).HearOut();
        Give(game, "inv_storekey");
        Give(game, "inv_herring");
        const Vec2 place = *game.PlaceToPress(game.Find(touched));
        const InputLock::Token lock = InputLock::Get().Take(&game);
        TapQuickly(game, place, true);
        UnansweredPresses::Get().Forget();
        InputLock::Get().Release(&game);
        game.Wait(0.7f);
        EXPECT_FALSE(InterfaceController::IsPopupShowing()) << touched;
    }
}

// An award comes when a line has been read, and who presses on the tip about it hasn't read the next one.
TEST(Notices, WaitForEachOther) {
    Play game("rm_quay", Play::Player::New);
    game.Wait(2).Press(Vec2{0, 380}).Wait(6);
    AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::FIRSTGETITEM);
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    for (int i = 0; i < 40; ++i) {
        game.Wait(0.1f);
        EXPECT_FALSE(game.IsShown("find_messages/message_1"));
    }
    EXPECT_TRUE(game.IsShown("bubble"));
    InterfaceController::ShowTutorialRequest("HintTutorial");
    game.Wait(1.5f).Press("accept").Wait(1);
    EXPECT_TRUE(game.IsShown("bubble")) << "nobody has read it";
}

TEST(Notices, TellOfAnAwardWithTheSecondPress) {
    Play game("rm_quay");
    game.Wait(6).HearOut().Wait(6);
    AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::FIRSTGETITEM);
    const auto say = [&] {
        InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
        game.Wait(0.9f);
    };
    say();
    for (int press = 0; press < 2; ++press) {
        EXPECT_FALSE(game.IsShown("find_messages/message_1")) << press;
        TapQuickly(game, {-300, 250});
        say();
    }
    ASSERT_TRUE(game.IsShown("find_messages/message_1"));
    EXPECT_TRUE(game.IsShown("bubble"));
    TapQuickly(game, game.Get<UiRect>("find_messages/message_1").WorldBox().Middle());
    game.Wait(1);
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_quay") << "the press is meant for the line";
}

// It has come up where somebody pressed who had just closed something.
TEST(Notices, AreNotMeantByPressesBeforeThem) {
    Play game("rm_quay");
    game.Wait(6).HearOut().Wait(6);
    game.Press("into_crate").Settle().Wait(0.5f).Press("zz_crate/close").Wait(0.2f);
    InputLock::Token token = InputLock::Get().Take(&game);
    TapQuickly(game, {0, 350});
    AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::FIRSTGETITEM);
    game.Until("it is told", [&] { return game.IsShown("find_messages/message_1"); }).Wait(1);
    ASSERT_TRUE(game.Get<UiRect>("find_messages/message_1").WorldBox().Contains({0, 350}));
    token.Release();
    game.Wait(3);
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_quay");
}

// Though a third press would bring it.
TEST(Notices, TellOfAnAwardAfterANewTask) {
    Play game("rm_quay");
    game.Wait(6).HearOut().Wait(6);
    InterfaceController::ShowNewTaskRequest("row_out");
    game.Wait(1.5f);
    AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::FIRSTGETITEM);
    for (int press = 0; press < 3; ++press) {
        TapQuickly(game, {0, 380});
        game.Wait(0.3f);
        ASSERT_TRUE(InterfaceController::IsTaskTold());
        EXPECT_FALSE(game.IsShown("find_messages/message_1")) << press;
    }
    game.Until("it is told", [&] { return game.IsShown("find_messages/message_1"); });
}

// It may be opened before an award is told, or just then.
TEST(Notices, LetALetterBeRead) {
    for (const bool isTold : {false, true}) {
        Play game("rm_quay", Play::Player::New);
        TutorialCanvas::FindOut("InventoryTutorial");
        game.Wait(6).HearOut().Press("into_boat").Settle().Press("clk_lid").Settle().Wait(1).Press("get_crank");
        const auto isUp = [&] { return game.IsShown("find_messages/message_1"); };
        if (isTold) game.Until("it is told", isUp);
        game.Press("get_paperboat").Wait(isTold ? 3 : 1);
        for (float time = 0; time < 5; time += 0.1f) {
            game.Wait(0.1f);
            ASSERT_TRUE(game.IsShown("unfolded/paper"));
            ASSERT_FALSE(isUp() || TutorialCanvas::IsTipShown()) << isTold << ", " << time;
        }
        if (!isTold) game.Press("unfolded/paper").Settle().HearOut().Until("it is told", isUp);
    }
}

TEST(Notices, LeaveTheBoardToThePlayer) {
    Play game("mg_mosaic");
    Screen::Get().SetSize({1600, 720});
    game.Wait(2).HearOut();
    AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::FIRSTGETITEM);
    game.Until("it is told", [&] { return game.IsShown("find_messages/message_1"); }).Wait(1.5f);
    const Box notice = game.Get<UiRect>("find_messages/message_1").WorldBox();
    const Vec2 place = notice.min + notice.Size() * Vec2{0.1f, 0.2f};  // on a stone
    ASSERT_TRUE(game.Get<UiRect>("floor/dolphin").Contains(place));
    TapQuickly(game, place, true);
    game.Wait(0.5f);
    EXPECT_FALSE(SceneTransition::IsLoadingInProgress());
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "mg_mosaic");
}

// It slides over pictures in which there is something to play. A hand that is on its way to one of them gets there; who
// has seen the notice means that.
TEST(Notices, LetWhoeverReachesForAGameGetThere) {
    for (const auto& [seconds, leadsTo] : std::map<float, std::string>{{0.8f, "mg_spider_web"}, {2.2f, "BonusRoom"}}) {
        SCOPED_TRACE(seconds);
        Play game("rm_room_of_signs");
        Screen::Get().SetSize({1024, 768});
        game.Wait(2).HearOut().Wait(1);
        const Vec2 picture = *game.PlaceToPress(game.Find("gmg_spider_web"));
        TapQuickly(game, *game.PlaceToPress(game.Find("bottle")), true);
        game.Until("it is told", [&] { return game.IsShown("find_messages/message_1"); }).Wait(seconds);
        ASSERT_TRUE(game.Get<UiRect>("find_messages/message_1").WorldBox().Contains(picture));
        TapQuickly(game, picture, true);
        game.ComeTo(leadsTo);
    }
}

// With the pointer on one it can be read at leisure, but nobody holds up what lies in their way.
TEST(Notices, StayWhileTheyAreRead) {
    Play game("rm_room_of_signs");
    Screen::Get().SetSize({1024, 768});
    game.Wait(2).HearOut().Wait(1);
    const SceneObject& notice = game.Find("find_messages/message_1");
    const Vec2 picture = *game.PlaceToPress(game.Find("gmg_spider_web"));
    for (const bool isInTheWay : {false, true}) {
        AchievementsController::GiveAchievement(isInTheWay ? ACHIEVEMENTTYPE::ONEMGNOSKIP
                                                           : ACHIEVEMENTTYPE::FIRSTGETITEM);
        game.Until("it is told", [&] { return notice.IsActive(); }).Wait(2.2f);
        const Box box = notice.Need<UiRect>().WorldBox();
        ASSERT_TRUE(box.Contains(picture));
        game.Point(isInTheWay ? picture : box.max - Vec2{12, 12}).Wait(5);
        EXPECT_EQ(notice.IsActive(), !isInTheWay);
        game.Point({0, -300}).Wait(4);
    }
}

static bool IsFindTold(const Play& game) {
    const auto texts = game.Find("find_messages").GetAllInChildren<Text>();
    return std::ranges::any_of(texts,
                               [](const Text* text) { return text->GetText().find("letter") != text->GetText().npos; });
}

// And never over the board of a game that is opened next.
TEST(Notices, TellOfAFindInItsPlace) {
    Play game("rm_glasshouse");
    Screen::Get().SetSize({1600, 720});
    game.Wait(2).HearOut().Wait(1);
    const auto isFindTold = [&game] { return IsFindTold(game); };
    TapQuickly(game, *game.PlaceToPress(game.Find("bottle_7")), true);
    game.Until("it is told", isFindTold, 1.5f);
    TapQuickly(game, *game.PlaceToPress(game.Find("bottle_8")), true);
    game.Wait(0.34f);
    SceneTransition::SwitchToScene("mg_mosaic");
    game.ComeTo("mg_mosaic");
    for (int i = 0; i < 50; ++i) {
        game.Wait(0.1f);
        ASSERT_FALSE(isFindTold()) << i;
    }
    SceneTransition::SwitchToScene("rm_glasshouse");
    game.ComeTo("rm_glasshouse").Until("the other one is told of", isFindTold);
}

TEST(Notices, TellOfAFindWhilePiecesAreStillCounted) {
    Play game("rm_glasshouse");
    game.Wait(2).HearOut().Wait(1);
    for (const char* find : {"piece_7", "piece_8", "bottle_7"})
        TapQuickly(game, *game.PlaceToPress(game.Find(find)), true);
    game.Until(
        "the bottle is told of", [&] { return IsFindTold(game); }, 3);
    EXPECT_TRUE(game.IsShown("piece_counter/slot"));
}

// Who has played a game since and comes to another place has forgotten it.
TEST(Notices, TellNoOldNews) {
    Play game("rm_glasshouse");
    game.Wait(2).HearOut().Wait(1);
    TapQuickly(game, *game.PlaceToPress(game.Find("bottle_7")), true);
    SceneTransition::SwitchToScene("mg_mosaic");
    game.ComeTo("mg_mosaic").Wait(20);
    SceneTransition::SwitchToScene("rm_quay");
    game.ComeTo("rm_quay");
    for (int i = 0; i < 50; ++i) {
        game.Wait(0.1f);
        ASSERT_FALSE(IsFindTold(game)) << i;
    }
}

TEST(Notices, TakeNoPressAsTheyLeave) {
    Play game("rm_quay");
    game.Wait(2).HearOut();
    AchievementsController::GiveAchievement(ACHIEVEMENTTYPE::FIRSTGETITEM);
    const SceneObject& notice = game.Find("find_messages/message_1");
    game.Until("it is told", [&] { return notice.IsActive(); }).Wait(1.5f);
    const float there = notice.LocalPosition().x;
    game.Until("it leaves", [&] { return notice.LocalPosition().x != there; }).Wait(0.2f);
    TapQuickly(game, notice.Need<UiRect>().WorldBox().Middle(), true);
    game.Wait(2);
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_quay");
}

// What comes in the frame after a press may hold the input, and wait for a time that stands still by then.
TEST(StoppedTime, GoesOnWhoeverHoldsTheInput) {
    const std::map<std::string, std::function<void(Play&)>> windows = {
        {"options", [](Play& game) { game.Press("hud/menu"); }},
        {"guide", [](Play& game) { game.Press("buttons/guide"); }},
        {"map", [](Play& game) { game.Press("buttons/map"); }},
        {"characters", [](Play& game) { game.Press("characterInfoButton"); }},
        {"album", [](Play&) { CameraObelManager::Instance->OnAlbumButtonClick(); }}};
    for (const auto& [name, open] : windows) {
        Play game("rm_quay");
        game.Wait(2).HearOut();
        CharactersInfoController::Instance->ChangeCharacterInfo("ADRIAN", "PEACEFUL", 1);
        game.Wait(1);
        open(game);
        Tween::After(&game.Find("hud"), 0.5f, [lock = InputLock::Get().Take(&name)]() mutable { lock.Release(); });
        game.Wait(1);
        EXPECT_TRUE(TimeManager::Pause()) << name;
        game.PressKey(Key::Escape).Wait(1.5f);
        EXPECT_FALSE(TimeManager::Pause()) << name;
        EXPECT_FALSE(InputLock::Get().IsHeld()) << name;
    }
}

INSTANTIATE_TEST_SUITE_P(
    Everywhere, DoubleClick,
    testing::Values(PressedScreen{"menu", "MainMenuPort", {}},
                    PressedScreen{"options", "MainMenuPort", [](Play& game) { game.Press("main_menu/options"); }},
                    PressedScreen{"place", "rm_quay", {}},
                    PressedScreen{"options_in_a_place", "rm_quay", [](Play& game) { game.Press("hud/menu"); }},
                    PressedScreen{"guide", "rm_quay", [](Play& game) { game.Press("buttons/guide"); }},
                    PressedScreen{"map", "rm_quay", [](Play& game) { game.Press("buttons/map"); }},
                    PressedScreen{"close_up", "rm_quay", [](Play& game) { game.Press("into_crate"); }},
                    PressedScreen{"keepsakes", "BonusRoom", {}}, PressedScreen{"shop", "ShopScreen", {}}),
    [](const auto& info) { return std::string(info.param.name); });
