#include "core/saving/saver_adapter.h"
#include "engine/assets/folders.h"
#include "engine/base/clock.h"
#include "engine/base/files.h"
#include "engine/text/text.h"
#include "interface/achievements_controller.h"
#include "tests/driver/wind_vanes.h"
#include "tests/hidden_objects/hidden_scene.h"
#include "tests/minigames/mini_game.h"
#include "tests/own_folder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

using enum ACHIEVEMENTTYPE;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Awards = std::vector<ACHIEVEMENTTYPE>;

Awards Earned() {
    Awards earned;
    const AchievementsContainer& all = AchievementsController::Instance->Container();
    for (int i = 0; i < all.Count(); ++i)
        if (AchievementsController::IsEarned(all[i].Type())) earned.push_back(all[i].Type());
    return earned;
}

using A = AchievementsController;

void FinishSearch(const std::string& name, float seconds) {
    A::CheckHintSkipAchievement(name, false);
    A::CheckTimeAchievement(name, seconds);
    A::GiveHintSkipAchievement(name);
    A::GiveTimeAchievements(name);
}

}  // namespace

// A story may have fewer searches than the lesser awards want.
TEST(Awards, ForMoreSearchesThanThereAreAreNotGivenByTheWall) {
    const auto folder = OwnFolder("few_searches");
    std::filesystem::create_directories(folder / "prefabs");
    std::string systems = files::Read(Folders::Content() / "prefabs/game_systems.json").value();
    systems.insert(systems.find("\"_container\": \"Achievements\""), "\"_mgHoNamesContainer\": \"Few\", ");
    std::ofstream(folder / "prefabs/game_systems.json") << systems;
    std::ofstream(folder / "Few.json")
        << R"({ "type": "AchievementsMgHoNamesContainer", "_hoNames": [ "ho_hats", "ho_ducks" ] })";
    {
        Play game("rm_quay", Play::Player::Experienced, folder);
        for (const char* search : {"ho_hats", "ho_ducks"}) FinishSearch(search, 300);
        game.Restart("BonusRoom").Wait(1).Press("doors/awards").Wait(1.5f);
        EXPECT_THAT(Earned(), ElementsAre(ONEHONOHINT, ALLHONOHINT));
    }
    std::filesystem::remove_all(folder);
}

// ---- by playing

TEST(Awards, ComeOnceForAPuzzleSolved) {
    MiniGame game("mg_wind_vanes");
    SolveWindVanes(game);
    game.Until("the awards come", [] { return A::IsEarned(ONEMINUTEMG); });
    EXPECT_THAT(Earned(), ElementsAre(ONEMGNOSKIP, ONEMINUTEMG));
    EXPECT_FALSE(game.IsShown("find_messages/message_1")) << "first the win is seen";
    const auto title = [&] { return game.Get<Text>("find_messages/message_1/name").GetText(); };
    game.Wait(4).HearOut().Until("an award is told", [&] { return game.IsShown("find_messages/message_1"); });
    const std::string first = title();
    game.Wait(0.8f).Screenshot("award_told");
    game.Until("the other one follows", [&] { return title() != first; });
    game.Wait(5).Restart("rm_quay").Wait(1);
    EXPECT_FALSE(game.IsShown("find_messages/message_1")) << "they are told once";
    EXPECT_THAT(Earned(), ElementsAre(ONEMGNOSKIP, ONEMINUTEMG));
}

TEST(Awards, AreNotForPuzzlesThatWereSkipped) {
    MiniGame game("mg_wind_vanes");
    game.Wait(125).Press("buttons/skip").Settle().Wait(6);
    EXPECT_TRUE(game.IsWon());
    EXPECT_THAT(Earned(), IsEmpty());
}

TEST(Awards, ComeForASearch) {
    HiddenScene game("ho_night");
    ASSERT_TRUE(game.FindEverything(1));
    EXPECT_FALSE(A::IsEarned(ONEHONOHINT)) << "not before the player has seen the win";
    const bool hasMissed = SaverAdapter::GetBool("ho_night_missclicked");
    game.Restart().Until("the win is shown again", HiddenScene::IsWon).Wait(2).Press("win/box/ok").Settle();
    EXPECT_TRUE(A::IsEarned(ONEHONOHINT));
    EXPECT_TRUE(A::IsEarned(ONEMINUTEHO));
    EXPECT_EQ(A::IsEarned(NOMISSCLICKHO), !hasMissed);
}

// ---- what counts

TEST(Awards, CountWhatWasDoneWithoutHelp) {
    Play game("rm_quay");
    const std::vector<std::string> games = A::Instance->MgHoNamesContainer().AllMgNames();
    ASSERT_GT(games.size(), 10u);
    A::CheckHintSkipAchievement(games[0], true);
    A::CheckHintSkipAchievement(games[0], false);
    A::GiveHintSkipAchievement(games[0]);
    EXPECT_THAT(Earned(), IsEmpty()) << "help was used in this story";
    SaverAdapter::ClearLevelProgress(LevelMode::standart);
    for (int i = 0; i < 3; ++i) A::CheckHintSkipAchievement(games[i], false);
    A::GiveHintSkipAchievement(games[2]);
    EXPECT_THAT(Earned(), ElementsAre(ONEMGNOSKIP, THREEMGNOSKIP)) << "two steps at once, in the next one";
    for (const std::string& name : games) A::CheckHintSkipAchievement(name, false);
    game.Restart().Wait(1);
    EXPECT_THAT(Earned(), ElementsAre(ONEMGNOSKIP, THREEMGNOSKIP, FIVEMGNOSKIP, TENMGNOSKIP, ALLMGNOSKIP))
        << "won, but the game was killed before it could be told";
}

TEST(Awards, CountTimeOnlyTheFirstTime) {
    Play game("rm_quay");
    const std::string search = A::Instance->MgHoNamesContainer().HoNames()[0];
    A::CheckTimeAchievement("mg_tiles", 61);
    A::CheckTimeAchievement("mg_tiles", 0);
    A::GiveTimeAchievements("mg_tiles");
    EXPECT_THAT(Earned(), IsEmpty()) << "left and begun again";
    SaverAdapter::SetBool(search + "_missclicked", true);
    A::GiveHONoMissclickAchievement(search);
    EXPECT_THAT(Earned(), IsEmpty());
    FinishSearch(search, 59);
    EXPECT_THAT(Earned(), ElementsAre(ONEHONOHINT, ONEMINUTEHO));
    A::GiveHONoMissclickAchievement(search);
    EXPECT_TRUE(A::IsEarned(NOMISSCLICKHO)) << "next time";
}

TEST(Awards, CountSearchesInARow) {
    Play game("rm_quay");
    const auto row = [] { return SaverAdapter::CommonPlayerGetString("HoInTimeRow"); };
    const std::vector<std::string>& searches = A::Instance->MgHoNamesContainer().HoNames();
    ASSERT_GE(searches.size(), 2u);
    FinishSearch(searches[0], 179.9f);
    EXPECT_EQ(row(), "/" + searches[0]);
    FinishSearch(searches[1], 180);
    EXPECT_EQ(row(), "/" + searches[0]) << "too slow to count, too good to break the row";
    SaverAdapter::CommonPlayerSetString("HoInTimeRow", "/ho_a/ho_b/ho_c");
    A::GiveTimeAchievements(searches[0]);
    EXPECT_TRUE(A::IsEarned(THREEHOFAST));
    EXPECT_FALSE(A::IsEarned(FIVEHOFAST));
    EXPECT_EQ(A::CanBeEarned(TENHOFAST), searches.size() >= 10) << "it hangs on the wall once there are as many";
}

TEST(Awards, CountThingsFoundQuickly) {
    Play game("rm_quay");
    A::CheckFastItemFoundHOAchievements();
    game.Wait(1.5f);
    A::CheckFastItemFoundHOAchievements();
    game.Wait(1.6f);
    A::CheckFastItemFoundHOAchievements();
    EXPECT_THAT(Earned(), IsEmpty());
    for (int i = 0; i < 7; ++i) A::CheckFastItemFoundHOAchievements();
    EXPECT_THAT(Earned(), ElementsAre(THREEITEMSEC, FIVEITEMSEC, TENITEMSEC));
}
