#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/time_manager.h"
#include "engine/assets/folders.h"
#include "engine/content/strings.h"
#include "engine/input/input_lock.h"
#include "engine/text/text.h"
#include "engine/ui/ui_rect.h"
#include "hints/hint_controller.h"
#include "minigames/framework/staged_manager.h"
#include "tests/driver/forged.h"
#include "tests/minigames/begins_otherwise.h"
#include "tests/minigames/mini_game.h"
#include "tests/minigames/random_play.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <optional>

// What every mini-game must bear, now and later: one test for each mg_ scene there is.

namespace {

std::vector<std::string> AllGames() {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator(Folders::Content() / "scenes"))
        if (const std::string name = file.path().stem(); name.starts_with("mg_")) names.push_back(name);
    std::sort(names.begin(), names.end());
    return names;
}

class EveryGame : public testing::TestWithParam<std::string> {
protected:
    // There is nothing between start and win: a cat is stroked, a road crossed or a course run in one go.
    static bool IsOneMove() {
        const auto games = {"mg_wire_cat", "mg_other_side", "mg_stop_stop", "mg_straight_on"};
        return std::ranges::count(games, GetParam()) > 0;
    }

    // Nobody has to hear a tale or a riddle again, and bones and inks lie otherwise each time.
    static bool IsOtherwiseEachTime() {
        const auto games = {"mg_speaking_tube", "mg_riddler",     "mg_toy_dog",      "mg_loose_end",    "mg_growing_up",
                            "mg_sheep",         "mg_ink_twins",   "mg_bath_war",     "mg_ink_octopus",  "mg_bath_boat",
                            "mg_soap_dice",     "mg_empty_chair", "mg_pillow_fight", "mg_up_his_sleeve"};
        return std::ranges::count(games, GetParam()) > 0 || BeginsOtherwise::All().contains(GetParam());
    }

    // A view, a slider, a drawer or somebody's way of standing is none of what is saved.
    static bool IsFoundTidied() {
        const auto games = {"mg_acrobats",        "mg_animal_band",   "mg_basin",      "mg_bookshelf",
                            "mg_clockwork_mouse", "mg_cog_rods",      "mg_frog",       "mg_greasepaint",
                            "mg_jumpboard",       "mg_last_scene",    "mg_many_feet",  "mg_owl_choir",
                            "mg_pigeon_post",     "mg_sky_faces",     "mg_snail_mail", "mg_spider_web",
                            "mg_spyglass",        "mg_star_crossbow", "mg_stamps",     "mg_star_signs",
                            "mg_ticklish_lock",   "mg_worm_carving"};
        return std::ranges::count(games, GetParam()) > 0;
    }

    // Most games by one skip, one turn by turn, and one tale by tale.
    static void SkipToItsEnd(MiniGame& game) {
        const int turns = GetParam() == "mg_riddler" ? 3 : GetParam() == "mg_speaking_tube" ? 2 : 1;
        for (int i = 0; i < turns && !game.IsWon(); ++i) game.Skip();
    }

    static void ExpectAlike(const Look& now, const Look& then, const char* when) {
        const bool isLeftToChance = IsOtherwiseEachTime() || GetParam() == "mg_falling_toys";  // somebody's wish
        EXPECT_EQ(isLeftToChance ? "" : now.DifferencesFrom(then), "") << when;
    }
};

// On a phone the picture is 68 mm high. Below this size its texts ask for glasses.
void ExpectLargeType(const std::string& scene) {
    constexpr float PhoneScale = 720 / 768.0f, Smallest = 25;
    for (const Text* text : World::Get().FindAll<Text>()) {
        if (text->Object().GetScene().Name() != scene) continue;
        float size = 0;
        for (const Letter& letter : text->Letters()) size = std::max(size, letter.size);
        size *= text->Object().ToWorld().up.Length() * PhoneScale;
        EXPECT_TRUE(size < 1 || size >= Smallest) << text->Object().Path() << " is written in " << size;
    }
}

INSTANTIATE_TEST_SUITE_P(MiniGames, EveryGame, testing::ValuesIn(AllGames()),
                         [](const auto& game) { return game.param; });

}  // namespace

TEST_P(EveryGame, CanBeLeftAndTakenUpAgain) {
    MiniGame game(GetParam());
    EXPECT_NE(game.Get<Text>("mgPanel/root/info").GetText(), "NOT FOUND!") << "the panel tells how it is played";
    ExpectLargeType(GetParam());
    const std::string start = game.Saved();
    if (IsOneMove()) return;
    const Look atFirst = game.Looks();
    const std::string moved = game.MakeAnyMove().SavedMoves();
    EXPECT_EQ(game.CloseAndReopen().SavedMoves(), moved);
    const Look reopened = game.Looks();
    const std::string left = game.SavedMoves();  // some save now and then how much time is left
    game.Restart();
    EXPECT_EQ(game.SavedMoves(), left);
    const Look afterMove = game.Looks();
    ExpectAlike(reopened, afterMove, "opened again, and entered again");
    game.Manager().ResetMg();
    game.Wait(0.35f);
    const std::string now = game.CloseAndReopen().SavedMoves();
    const Look broken = game.Looks();
    ExpectAlike(broken, now == moved ? afterMove : now == start ? atFirst : broken, "after a broken reset");
    EXPECT_NE(game.MakeAnyMove().SavedMoves(), now) << "it can still be played";
    game.Reset();
    EXPECT_TRUE(game.Saved() == start || IsOtherwiseEachTime()) << game.Saved();
    ExpectAlike(game.Looks(), atFirst, "after a reset");
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

// A number can also win the game.
TEST_P(EveryGame, SurvivesAnyNumberInItsSave) {
    std::optional<MiniGame> game(GetParam());
    const std::string start = game->Saved(), saved = IsOneMove() ? start : game->MakeAnyMove().Saved();
    for (const std::string& forged : Forged(saved)) {
        game->Load(forged).Frames(3);
        if (game->IsWon()) game.emplace(GetParam());
    }
    game->Load(saved).Reset();
    EXPECT_TRUE(game->Saved() == start || IsOtherwiseEachTime()) << game->Saved();
}

TEST_P(EveryGame, IsNotWonWithoutLooking) {
    MiniGame game(GetParam());
    const auto things = game.ThingsToPress();
    game.Wait(30);
    EXPECT_FALSE(game.IsWon()) << "by nobody";
    for (int i = 0; i < 900 && !game.IsWon(); ++i) {
        const float turn = static_cast<float>(i) * 0.4f, far = 330 + 250 * std::sin(static_cast<float>(i) * 0.03f);
        game.Point(Vec2{std::cos(turn), std::sin(turn) * 0.55f} * far);
    }
    EXPECT_FALSE(game.IsWon()) << "by swirling";
    const std::size_t step = std::max<std::size_t>(1, things.size() / 3);
    for (std::size_t i = 0; i < things.size() && !game.IsWon(); i += step) {
        game.Reset();
        const std::string name = things[i] ? things[i]->Path() : "";
        for (int presses = 0; presses < 60 && !game.IsWon(); ++presses)
            if (const auto place = things[i] ? game.PlaceToPress(*things[i]) : std::nullopt)
                game.Press(*place).Frames(2);
            else
                game.Frames(5);
        EXPECT_FALSE(game.IsWon()) << "by hammering on " << name;
    }
}

TEST_P(EveryGame, LetsGoOfWhateverIsHeldWhenTimeStops) {
    MiniGame game(GetParam());
    const auto things = game.ThingsToPress();
    const std::size_t step = std::max<std::size_t>(1, things.size() / 4);
    for (std::size_t i = 0; i < things.size() && !game.IsWon(); i += step) {
        const auto place = things[i] ? game.PlaceToPress(*things[i]) : std::nullopt;
        if (!place) continue;
        const std::string name = things[i]->Path();
        game.Press(*place);
        if (const auto map = game.PlaceToPress(game.Find("buttons/map"))) game.Press(*map).Wait(0.6f);
        if (game.IsShown("map/view")) game.Press("map/view/close").Wait(0.6f);
        game.Point(*place).Hold().Wait(0.3f).Point(*place + Vec2{60, 0}).PressKey(Key::Escape).Wait(0.5f);
        const Vec2 left = things[i] ? things[i]->Position() : Vec3();
        game.Point(*place + Vec2{-150, -90}).Frames(2);
        const float way = TimeManager::Pause() && things[i] ? (things[i]->Position() - left).Length() : 0;
        EXPECT_LT(way, 5) << name << " still follows the pointer";
        game.Release();
        for (int open = 0; open < 3; ++open) {  // the map may have waited for the move's end
            game.Frames(3);
            if (TimeManager::Pause()) game.PressKey(Key::Escape).Wait(0.5f);
            game.Settle();
        }
        EXPECT_FALSE(TimeManager::Pause()) << name;
    }
}

TEST_P(EveryGame, StaysWorthAHintUntilItIsWon) {
    MiniGame game(GetParam());
    const auto leave = [&] {
        SceneTransition::SwitchToScene("rm_quay");
        game.Until("the scene is there", [] { return !SceneTransition::IsLoadingInProgress(); }).Settle();
    };
    leave();
    EXPECT_FALSE(HintController::GetAvailableEvents(GetParam()).empty()) << "it has been looked at and left";
    game.Restart(GetParam());
    SkipToItsEnd(game);
    leave();
    EXPECT_TRUE(HintController::GetAvailableEvents(GetParam()).empty());
}

// Another seed plays otherwise: for i in {1..50}; do GTEST_RANDOM_SEED=$i ./test -R WhateverIsDone; done
TEST_P(EveryGame, BearsWhateverIsDoneToIt) {
    MiniGame game(GetParam());
    RandomPlay hands(game);
    for (int round = 0; round < 3 && !game.IsWon(); ++round) {
        hands.Play(8);
        SCOPED_TRACE(hands.Told());
        hands.Settle();
        if (game.IsWon()) break;
        const Look left = game.Looks();
        const std::string saved = game.SavedMoves();
        game.CloseAndReopen();
        if (game.IsWon()) break;
        EXPECT_EQ(game.SavedMoves(), saved);
        const bool isToBeAlike = !IsOneMove() && !IsOtherwiseEachTime() && !IsFoundTidied();
        EXPECT_EQ(isToBeAlike ? left.MovesFrom(game.Looks()) : "", "") << "it looks otherwise when it is opened again";
    }
    hands.Play(1);
    SCOPED_TRACE(hands.Told());
    if (InputLock::Get().IsHeld()) hands.Settle();  // nobody reaches the button before
    SkipToItsEnd(game);
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

// At any moment of a move, of the skip and of the reset.
TEST_P(EveryGame, BearsBeingClosedInTheMiddleOfAnything) {
    MiniGame game(GetParam());
    const std::function<void()> things[] = {[&] { game.Manager().ResetMg(); }, [&] { game.Manager().SkipMg(); }};
    for (const auto& begin : things)
        for (const float moment : {0.05f, 0.3f, 0.7f}) {
            begin();
            game.Wait(moment);
            game.CloseAndReopen();
            if (game.IsWon()) return;
        }
    FAIL() << "a skip that was broken off must go on";
}

TEST_P(EveryGame, IsWonByASkipAndStaysWon) {
    MiniGame game(GetParam());
    SkipToItsEnd(game);
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(InputLock::Get().IsHeld());
    const std::string won = game.Saved();

    game.Restart();
    EXPECT_TRUE(game.IsWon());
    game.Skip().Reset();
    EXPECT_EQ(game.Saved(), won);
    game.Screenshot(GetParam() + "_won");
    game.Until("the player is led back", [] { return SceneTransition::CurrentSceneName() != GetParam(); });
}

// Whoever has solved it needn't wait for all that is still shown. The win counts all the same.
TEST_P(EveryGame, IsLeftWhileItsEndIsStillShown) {
    MiniGame game(GetParam());
    const Vec2 back = *game.PlaceToPress(game.Find("buttons/back"));
    const auto isSolved = [&] {
        const auto& stages = game.Manager().StageControllers();
        return game.IsWon() || (game.Manager().State().CurrentStageIndex + 1 == static_cast<int>(stages.size()) &&
                                !stages.back()->IsUnderWay());
    };
    while (!isSolved()) {
        game.Manager().SkipMg();
        game.Until(
            "its next stage, or its end", [&] { return isSolved() || !InputLock::Get().IsHeld(); }, 40);
    }
    game.Touch(back).Wait(0.3f);
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(SceneTransition::IsLoadingInProgress() || SceneTransition::CurrentSceneName() != GetParam());
    game.Until("the place it was in", [] { return !SceneTransition::IsLoadingInProgress(); }).HearOut().Wait(1);
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

// Otherwise one skip may lead through several.
TEST_P(EveryGame, EachOfItsStagesIsSolvedByASkip) {
    MiniGame game(GetParam());
    const auto stages = game.Manager().StageControllers();
    for (const auto& stage : stages) stage->IsSkippableInChain = false;
    for (std::size_t i = 0; i < stages.size() && !game.IsWon(); ++i) SkipToItsEnd(game);
    EXPECT_TRUE(game.IsWon());
}

TEST_P(EveryGame, SavesOnlyTheTimeWhenItIsPlayedAgain) {
    MiniGame game(GetParam());
    PlayerInfo::Instance->IsStoryMode = false;
    PlayerInfo::SetCurrentLevelMode(LevelMode::replayMG);
    SceneTransition::SwitchToScene(GetParam());
    game.Until("the scene is there", [] { return !SceneTransition::IsLoadingInProgress(); }).Settle();

    const std::string name = game.Manager().MgName();
    game.Wait(3.5f);
    SkipToItsEnd(game);
    EXPECT_FALSE(SaverAdapter::HasKey(name, LevelMode::replayMG));
    EXPECT_GE(SaverAdapter::CommonPlayerGetInt("replay_timer_" + name), 3);
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST(Games, AreToldInTwoLargeLines) {
    const Play game("mg_tiles");
    const auto& panel = game.Get<Text>("mgPanel/root/info");
    const Vec2 room = panel.Object().Get<UiRect>()->Size();
    for (const auto& file : std::filesystem::directory_iterator(Folders::Content() / "strings/en/games")) {
        std::ifstream texts(file.path());
        const std::string all(std::istreambuf_iterator<char>(texts), {}),
            table = "games/" + file.path().stem().string();
        const std::regex key("\"(info\\w*)\":");
        for (std::sregex_iterator found(all.begin(), all.end(), key), end; found != end; ++found) {
            game.Get<Text>("mgPanel/root/info").SetText(*Strings::Get().Find(table, (*found)[1]));
            EXPECT_LE(panel.PreferredSize(room.x).y, room.y) << table << " " << (*found)[1];
        }
    }
}
