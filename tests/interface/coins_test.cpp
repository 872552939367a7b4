#include "core/player_currency_controller.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/clock.h"
#include "engine/text/text.h"
#include "interface/obel_get_money_manager.h"
#include "tests/driver/wind_vanes.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class Purse : private ErrorsFail, public Play {
public:
    using Play::Play;
    static int Coins() { return PlayerCurrencyController::Count(); }
};

}  // namespace

TEST(Coins, ArePaidByTheLatestResult) {
    Purse game("rm_quay");
    const auto search = [](const std::string& name, int misses) {
        for (int i = 0; i < misses; ++i) ObelGetMoneyManager::IncreaseHOMissClickCount(name);
        ObelGetMoneyManager::CheckHOMissClickCount(name);
        return ObelGetMoneyManager::ReceivedCoins(name);
    };
    for (const auto& [misses, coins] : {std::pair{0, 3}, {1, 2}, {4, 2}, {5, 1}, {10, 1}, {11, 0}})
        EXPECT_EQ(search("ho_tried", misses), coins) << misses << " misses";
    EXPECT_EQ(Purse::Coins(), 0);
    search("ho_tried", 0);
    search("ho_other", 6);
    EXPECT_EQ(Purse::Coins(), 4);
    search("ho_tried", 6);
    EXPECT_EQ(Purse::Coins(), 2) << "played again, and worse";

    PlayerCurrencyController::SetCount(1);
    EXPECT_EQ(search("ho_other", 11), 0);
    EXPECT_EQ(search("ho_tried", 11), 1) << "it is spent";
    EXPECT_EQ(Purse::Coins(), 0);
    search("ho_tried", 6);
    EXPECT_EQ(Purse::Coins(), 0) << "and isn't earned again";
    search("ho_tried", 0);
    EXPECT_EQ(Purse::Coins(), 2);

    PlayerInfo::Instance->LoadPlayer(1);
    EXPECT_EQ(Purse::Coins(), 0) << "somebody else has a purse of their own";
    search("ho_tried", 0);
    PlayerInfo::Instance->LoadPlayer(0);
    EXPECT_EQ(Purse::Coins(), 2);
}

TEST(Coins, ArePaidForTimeWhichGoesOnAfterABreak) {
    Purse game("rm_quay");
    const auto wait = [&](int seconds) {
        for (int i = 0; i < 20 * seconds; ++i) Clock::Get().BeginFrame(0.05f);
    };
    for (const auto& [seconds, coins] : {std::pair{599, 3}, {602, 2}, {899, 2}, {902, 1}}) {
        ObelGetMoneyManager::StartTrackMgTime("mg_tried");
        wait(400);
        ObelGetMoneyManager::PauseTrackMgTime();
        wait(1000);
        ObelGetMoneyManager::StartTrackMgTime("mg_tried");
        wait(seconds - 400);
        ObelGetMoneyManager::StopAndCheckTrackMgTime();
        EXPECT_EQ(Purse::Coins(), coins) << seconds << " seconds";
    }
    ObelGetMoneyManager::StartTrackMgTime("mg_tried");
    ObelGetMoneyManager::BreakTrackMgTime();
    ObelGetMoneyManager::StopAndCheckTrackMgTime();
    EXPECT_EQ(Purse::Coins(), 1) << "skipped: what was earned before stays";
}

TEST(Coins, LieWhereAGameWasWon) {
    Purse game("mg_wind_vanes");
    game.Wait(1);
    SolveWindVanes(game);
    game.Wait(1).Screenshot("coins_earned").Screenshot("coins_earned_phone", 1707, 768);
    game.Screenshot("coins_earned_tablet", 1024, 768);
    EXPECT_EQ(Purse::Coins(), 3);
    EXPECT_TRUE(game.IsShown("labels/coins"));
    game.Press("buttons/map").Wait(4);
    EXPECT_FALSE(game.IsShown("labels/coins")) << "it would lie over the map";
    game.Restart("mg_wind_vanes").Wait(1);
    EXPECT_EQ(Purse::Coins(), 3) << "looked at once more, it pays nothing";

    ObelGetMoneyManager::CheckHOMissClickCount("ho_storehouse");
    ObelGetMoneyManager::CheckHOMissClickCount("ho_night");
    game.Restart("rm_quay").HearOut().Press("buttons/map").Wait(1).Screenshot("coins_on_the_map");
    EXPECT_EQ(game.Get<Text>("island/quay/coins/count").GetText(), "6");
    EXPECT_FALSE(game.IsShown("island/workshop/coins"));

    for (const char* game : {"mg_windup", "mg_sheep", "mg_dolls"}) {
        ObelGetMoneyManager::StartTrackMgTime(game);
        ObelGetMoneyManager::StopAndCheckTrackMgTime();
    }
    game.Restart("rm_toy_loft").HearOut().Press("buttons/map").Wait(1).Screenshot("coins_in_the_museum");
}

TEST(Coins, AreNotPaidForASkip) {
    for (const bool isBrokenOff : {false, true}) {
        Purse game("mg_wind_vanes");
        game.Wait(120).Press("buttons/skip").Frames(4);
        if (isBrokenOff) game.Restart();  // the skip goes on
        game.Until("it is solved", [] { return PlayerInfo::IsEventDone("mg_wind_vanes", "win_mg_wind_vanes"); });
        EXPECT_EQ(Purse::Coins(), 0) << (isBrokenOff ? "broken off" : "");
    }
}
