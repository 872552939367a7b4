#include "bonus_room/shop_lots.h"
#include "core/player_currency_controller.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/sound/audio_system.h"
#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/ports/ports.h"
#include "engine/ui/image.h"
#include "tests/core/failing_disk.h"
#include "tests/driver/written_things.h"
#include "tests/interface/readable.h"
#include "tests/minigames/mini_game.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <fstream>

namespace fs = std::filesystem;

namespace {

class Shop : private ErrorsFail, public Play {
public:
    Shop() : Play("ShopScreen") {
        PlayerCurrencyController::SetCount(20);
        Wait(1);
    }
    Play& Ask(const char* object, const char* answer) {
        return Press(object).Wait(0.6f).Press(std::string("interface/windows/message/box/") + answer).Wait(0.6f);
    }

    const OwnHome home{"shop"};
};

}  // namespace

TEST(Shop, SellsForCoinsWhatIsSavedAsAFile) {
    Shop game;
    game.Press("keeper/bell").Press("keeper").Press("keeper").Wait(0.2f);
    game.Screenshot("shop_1").Screenshot("shop_1_wide", 1707, 768).Press("doors/wallpapers").Wait(0.6f);
    game.Screenshot("shop_2_wallpapers").Press("lot_4/card").Wait(1).Screenshot("shop_3_looked_at");
    game.Press("near_by/picture/close").Wait(0.5f);
    EXPECT_FALSE(game.IsShown("lot_4/keep")) << "it isn't paid for";
    game.Ask("lot_4/buy", "no").Press("lot_4/buy").Wait(0.6f);
    game.Screenshot("shop_4_asks").Press("interface/windows/message/box/yes").Wait(0.6f).Screenshot("shop_5_bought");
    EXPECT_EQ(PlayerCurrencyController::Count(), 2);
    EXPECT_FALSE(game.IsShown("lot_4/buy"));

    game.Ask("lot_1/buy", "yes").Screenshot("shop_6_too_few").Press("interface/windows/message/box/ok").Wait(0.6f);
    EXPECT_EQ(PlayerCurrencyController::Count(), 2);
    game.Ask("lot_4/keep", "yes").Wait(0.6f).Screenshot("shop_7_saved");
    EXPECT_TRUE(fs::exists(game.home.path / "Pictures/The Tide Clock/Wallpaper 4.png"));

    game.Press("interface/windows/message/box/ok").Wait(0.6f).Press("lots/box/close").Wait(0.6f);
    game.Screenshot("shop_8_no_credit");
    game.Ask("doors/gift", "yes").Wait(0.6f);
    EXPECT_TRUE(fs::exists(game.home.path / "Pictures/The Tide Clock/Free.png"));
    game.Press("interface/windows/message/box/ok").Wait(0.6f).Press("doors/coins").Wait(0.8f);
    game.Screenshot("shop_9_coins").Press("coins_info/sheet/close").Wait(0.8f);
}

TEST(Shop, ReachesEveryLotOfALongShelf) {
    const OwnHome home{"long_shelf"};
    const fs::path content = home.path / "content";
    fs::create_directories(content);
    std::string lots = files::Read(Folders::Content() / "ShopLotsDatabase_CE.json").value();
    const std::string second = R"({ "Id": "real_wallpaper",)";
    std::string more;
    for (const char* id : {"one_more", "another"})
        more +=
            R"({ "Id": ")" + std::string(id) +
            R"(", "Price": 1, "Type": "Wallpaper", "Object": "art/shop/real_wallpaper", "Card": "art/shop/real_wallpaper_card" }, )";
    lots.insert(lots.find(second), more);
    std::ofstream(content / "ShopLotsDatabase_CE.json") << lots;

    Play game("ShopScreen", Play::Player::Experienced, content);
    PlayerCurrencyController::SetCount(1);
    game.Wait(1).Press("doors/wallpapers").Wait(0.6f).Screenshot("shop_long_shelf");
    ExpectReadable(game.Find("lots/box"));
    EXPECT_FALSE(game.PlaceToPress(game.Find("lot_8/buy")));
    game.Drag(Vec2{0, -100}, Vec2{0, 200}).Wait(1).Screenshot("shop_long_shelf_below");
    EXPECT_TRUE(game.PlaceToPress(game.Find("lot_8/buy")));
}

TEST(Shop, KeepsItsListOpenWhileTheBackKeyAnswersAMessageOverIt) {
    const OwnHome home{"own_message"};
    const fs::path scenes = home.path / "content/scenes";
    fs::create_directories(scenes);
    std::string shop = files::Read(Folders::Content() / "scenes/ShopScreen.json").value();
    const std::string component = R"("type": "ShopScreen",)";
    shop.insert(shop.find(component) + component.size(), R"( "_messageWindow": "/over_all/own",)");
    const auto button = [](const char* name, float x) { return Picture(name, {x, -80}, R"({ "type": "Button" })"); };
    const std::string window = Thing("own", {}, R"({ "type": "UiRect", "_sizeDelta": [600, 300] }, { "type": "Image" },
        { "type": "ShopMessageWindow", "_messageText": "text", "_okButton": "ok", "_yesButton": "yes", "_noButton": "no" })",
                                     Thing("text", {}, R"({ "type": "Text" })") + "," + button("ok", 0) + "," +
                                         button("yes", -100) + "," + button("no", 100));
    shop.insert(shop.rfind(']'), "," + Thing("over_all", {}, R"({ "type": "UiRect", "_sizeDelta": [1366, 768] },
        { "type": "Canvas", "_mode": "Screen", "_sortingOrder": 70 })",
                                             Off(window)));
    std::ofstream(scenes / "ShopScreen.json") << shop;

    Play game("ShopScreen", Play::Player::Experienced, home.path / "content");
    game.Wait(1).Press("doors/wallpapers").Wait(0.6f);
    for (const bool isAnswered : {false, true}) {
        game.Press("lot_1/buy").Wait(0.7f);
        if (isAnswered) game.Press("own/yes").Wait(1.3f);  // there are no coins
        game.Screenshot("shop_own_message").PressKey(Key::Escape).Wait(0.7f);
        EXPECT_FALSE(game.IsShown("own"));
        EXPECT_TRUE(game.IsShown("near_by/lots"));
    }
    game.PressKey(Key::Escape).Wait(0.7f);
    EXPECT_FALSE(game.IsShown("near_by/lots"));
}

// The power fails at each moment of the purchase: either nothing has happened yet, or all of it.
TEST(ShopLots, AreBoughtWithTheirPriceOrNotAtAll) {
    Engine engine;
    FailingDisk disk;
    Report::Capture reports;
    bool hasFailed = true;
    int bought = 0;
    for (int steps = 0; hasFailed; steps += 23) {
        disk.contents.clear();
        SaverAdapter::Restart();
        SaverAdapter::CommonSetString("saveSlot0", "Ines");
        SaverAdapter::CommonSave();
        SaverAdapter::LoadPlayerFile(0);
        PlayerCurrencyController::SetCount(20);

        disk.FailAfter(steps);
        EXPECT_TRUE(ShopSoftCurrencyController().TryBuyLot("the_shelf"));
        hasFailed = disk.HasFailed();
        disk.Repair();
        SaverAdapter::Restart();
        SaverAdapter::LoadPlayerFile(0);
        const bool isOwned = ShopSoftCurrencyController().IsOwned("the_shelf");
        ASSERT_EQ(PlayerCurrencyController::Count(), isOwned ? 8 : 20) << "after " << steps;
        bought += isOwned;
    }
    EXPECT_GT(bought, 0);
}

TEST(Shop, LosesNoPurchaseAndTakesNothingTwice) {
    Shop game;
    game.Press("doors/soundtracks").Wait(0.6f).Press("lot_1/buy").Wait(0.6f);
    game.Press("interface/windows/message/box/yes").Frames(1);
    game.Restart().Wait(1).Press("doors/soundtracks").Wait(0.6f).Screenshot("shop_soundtracks");
    EXPECT_EQ(PlayerCurrencyController::Count(), 8);
    EXPECT_TRUE(game.IsShown("lot_1/keep"));
    EXPECT_TRUE(ShopSoftCurrencyController().TryBuyLot("the_cat_minds_the_shop")) << "a second yes";
    EXPECT_EQ(PlayerCurrencyController::Count(), 8);
    EXPECT_FALSE(ShopSoftCurrencyController().TryBuyLot("late_for_supper"));
    PlayerCurrencyController::SetCount(18);
    EXPECT_TRUE(ShopSoftCurrencyController().TryBuyLot("late_for_supper")) << "which is exactly what it costs";
    EXPECT_EQ(PlayerCurrencyController::Count(), 0);
}

TEST(Shop, PlaysAPieceOfEachTrackAndThenItsOwnMusicAgain) {
    Shop game;
    const auto playing = [] { return AudioSystem::Instance->MusicSource().Clip()->Name(); };
    const auto isPlayed = [&](const char* lot) {
        const std::string icon = std::string(lot) + "/card/icon";
        return Assets::Get().KeyOf(game.Get<Image>(icon).GetSprite().get()) == "art/ui/pause";
    };
    game.Wait(5).Press("doors/soundtracks").Wait(0.5f);
    const float before = AudioSystem::Instance->MusicSource().Position();
    game.Press("lot_2/card").Wait(0.3f);
    EXPECT_TRUE(isPlayed("lot_2"));
    game.Press("lot_3/card").Wait(1.5f);
    EXPECT_EQ(playing(), "sound/music/whoever_wakes_them") << "chosen during the fade: the other one never plays";
    EXPECT_FALSE(isPlayed("lot_2"));
    EXPECT_TRUE(isPlayed("lot_3"));
    game.Wait(22.5f);
    EXPECT_EQ(playing(), "sound/music/the_cat_minds_the_shop");
    EXPECT_FALSE(isPlayed("lot_3"));
    EXPECT_NEAR(AudioSystem::Instance->MusicSource().Position(), before + 2, 1.5f) << "where it was";

    game.Press("lot_2/card").Wait(2).Press("lots/box/close").Wait(2.2f);
    EXPECT_EQ(playing(), "sound/music/the_cat_minds_the_shop");
    EXPECT_FLOAT_EQ(AudioSystem::Instance->MusicSource().Volume(), AudioSystem::Instance->AudioMusicVolume);
}

// A long track may take a while, and the player goes on shopping.
TEST(Shop, TellsOfASavedFileWhenNothingElseIsAsked) {
    struct Slow : ports::Gallery {
        explicit Slow(std::function<void()>& answer) : answer(answer) {}
        void Keep(ports::Media, const std::string&, const std::string&,
                  std::function<void(const std::filesystem::path&)> then) override {
            answer = [then] { then("/there"); };
        }
        std::function<void()>& answer;
    };
    Shop game;
    std::function<void()> answer;
    Ports::Get().gallery = std::make_unique<Slow>(answer);
    game.Ask("doors/gift", "yes").Press("doors/soundtracks").Wait(0.6f).Press("lot_1/buy").Wait(0.6f);
    answer();
    game.Wait(1).Press("interface/windows/message/box/yes").Wait(1);
    EXPECT_EQ(PlayerCurrencyController::Count(), 8) << "that was still the question";
    EXPECT_TRUE(game.IsShown("interface/windows/message/box/ok")) << "now it is told";
}

TEST(Shop, LeadsBackToWhereThePlayerCameFrom) {
    Shop game;
    game.Restart("rm_quay").HearOut();
    game.Press("buttons/map").Wait(1).Screenshot("shop_on_the_map").Press("kept/shop");
    game.ComeTo("ShopScreen").HearOut();
    EXPECT_FALSE(game.IsShown("buttons/map"));
    game.Wait(0.5f).Press("way_out/back");
    game.ComeTo("rm_quay").HearOut();
    game.Wait(1);
    EXPECT_TRUE(game.IsShown("buttons/map"));

    game.Restart("BonusRoom").Wait(1);
    PlayerInfo::Instance->IsStoryMode = false;
    game.Screenshot("shop_from_the_keepsake_room").Press("doors/shop");
    game.ComeTo("ShopScreen").HearOut();
    game.Wait(0.5f).Press("way_out/back");
    game.ComeTo("BonusRoom").HearOut();
}
