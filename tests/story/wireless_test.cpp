#include "core/localization.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/base/files.h"
#include "engine/reflection/saved_record.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "interface/bbt_controller.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "kits/interactive_manager.h"
#include "scenes/map/map_manager.h"
#include "story/cutscene_controller.h"
#include "story/dialogue_manager.h"
#include "story/phone/vesk_phone_manager.h"
#include "story/phone/vesk_phone_screens.h"
#include "tests/driver/give.h"
#include "tests/driver/play.h"
#include "tests/own_folder.h"
#include "tests/scenes/authored_place.h"

#include <gtest/gtest.h>

#include <cmath>
#include <set>

namespace {

using Ids = std::vector<std::string>;

// Tobias has lent it, and it has something to ask in four places.
class Wireless : public Play {
public:
    explicit Wireless(Player player = Player::Experienced) : Play("rm_harbour_office", player) {
        if (player == Player::New) InterfaceController::Tutorials()->SkipAll();
        Wait(4).HearOut().Wait(2).HearOut();
    }

    Wireless& Lend() {
        DialogueManager::Instance->StartDialogue("light");
        Wait(2).HearOut().Until("it rings", [this] { return IsShown("phone/rings"); }).Wait(0.5f);
        return *this;
    }
    Wireless& Reach(const std::string& place, const std::string& event) {
        Restart(place);
        PlayerInfo::Instance->SetEventDone(event);
        Restart().Wait(4).HearOut().Wait(6).HearOut().Wait(2).HearOut();
        return *this;
    }

    static bool IsAsking() { return VeskPhoneManager::Instance->IsActive(); }
    bool CanAnswer() const {
        const auto next = VeskPhoneManager::Instance->GetHintObject();
        return IsAsking() && !next.empty() && PlaceToPress(*next.front());
    }
    // One press, where the hint button would point.
    Wireless& Answer() {
        const auto next = VeskPhoneManager::Instance->GetHintObject();
        EXPECT_EQ(next.size(), 1U);
        const auto there = next.empty() ? std::nullopt : PlaceToPress(*next.front());
        EXPECT_TRUE(there) << (next.empty() ? "" : next.front()->Path()) << " is out of reach";
        if (there) Press(*there).Wait(0.7f);
        return *this;
    }
    Wireless& AnswerAll() {
        for (int presses = 0; IsAsking() && presses < 30; ++presses) Answer().HearOut().Wait(2).HearOut();
        EXPECT_FALSE(IsAsking());
        return *this;
    }

    static Ids Done() {
        VeskPhoneManager::State state;
        EXPECT_EQ(FromJson(SaverAdapter::GetString(VeskPhoneManager::PHONE_STATE_KEY), state), Ids());
        return state.CompletedTasks;
    }
};

struct Place {
    const char *name, *event;
    Ids tasks;
};
const std::vector<Place> Asking = {{"rm_lighthouse", "use_lens", {"lamp_seen", "photo_of_chart", "strips"}},
                                   {"rm_sea_cave", "arrival", {"thump", "compare", "good_night", "plays_voice"}},
                                   {"rm_quay", "use_lantern", {"forecast", "cuckoo"}}};

}  // namespace

TEST(Wireless, IsLentAndExplainsItself) {
    Wireless game(Play::Player::New);
    EXPECT_FALSE(game.IsShown("buttons/phone"));
    EXPECT_TRUE(game.IsShown("layers/middle/wireless"));
    game.Lend().Screenshot("wireless_1_rings").Screenshot("wireless_1_rings_phone", 1600, 720);
    EXPECT_FALSE(game.IsShown("layers/middle/wireless"));
    EXPECT_TRUE(game.IsShown("phone/rings"));
    game.Answer().Wait(1).Screenshot("wireless_2_call").Screenshot("wireless_2_call_phone", 1600, 720);
    EXPECT_FALSE(game.IsShown("phone/rings"));
    game.HearOut().Wait(2);
    EXPECT_FALSE(game.IsShown("held/call"));
    game.HearOut();
    game.Answer().Wait(1).Screenshot("wireless_2_contacts");
    EXPECT_FALSE(game.PlaceToPress(game.Find("list/content/weather"))) << "nobody is waiting there";
    game.Press("list/content/pell").Wait(1);
    EXPECT_EQ(Assets::Get().KeyOf(game.Get<Image>("call/set/photo").GetSprite().get()), "art/wireless/pell");
    game.HearOut().Wait(2).HearOut();
    game.AnswerAll();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_harbour_office", "win_wireless"));
    game.Press("buttons/phone").Wait(1);
    EXPECT_TRUE(game.IsShown("bubble")) << "nobody wants anything";
    EXPECT_FALSE(game.IsShown("held/locker"));
    for (const char* place : {"ho_storehouse", "mg_bells", "rm_quay"}) {
        game.Restart(place).Wait(3);
        EXPECT_EQ(game.IsShown("buttons/phone"), std::string(place) == "rm_quay") << "nobody calls into a game";
    }
}

// Whatever it asks for can be done by following the hints, and looks well everywhere.
TEST(Wireless, AsksForSomethingInFourPlaces) {
    Wireless game;
    game.Lend().AnswerAll();
    Ids all = {"first_call", "pell_knows"};
    int pictures = 2, strips = 0;
    for (const Place& place : Asking) {
        game.Reach(place.name, place.event);
        for (int presses = 0; game.IsAsking() && presses < 30; ++presses) {
            strips += game.IsShown("held/messages");
            game.Answer();
            const std::string picture = "wireless_" + std::to_string(++pictures) + "_" + place.name;
            game.Screenshot(picture)
                .Screenshot(picture + "_phone", 1600, 720)
                .Screenshot(picture + "_tablet", 1024, 768);
            game.HearOut().Wait(2).HearOut();
        }
        all.insert(all.end(), place.tasks.begin(), place.tasks.end());
        EXPECT_EQ(game.Done(), all);
        EXPECT_TRUE(PlayerInfo::IsEventDone(place.name, "win_wireless")) << place.name;
    }
    EXPECT_EQ(strips, 3) << "each was read before they were put away";
}

TEST(Wireless, PhotographsWhatStandsAtEitherEdge) {
    Wireless game;
    for (const float x : {510.0f, -520.0f, 0.0f}) {
        game.Find("held/photography").Get<VeskPhonePhotographyView>()->Show({x, 60});
        EXPECT_LT(std::abs(game.Find("lens/shutter").Position().x), 600) << "with something at " << x;
    }
}

// However often and wherever it dies: each call is held to its end, and none twice.
TEST(Wireless, GoesOnAfterEverySuddenDeath) {
    Wireless game(Play::Player::New);  // whom nobody talks through it
    game.Lend();
    int deaths = 0;
    const auto dieUntilAllIsDone = [&](const std::string& place) {
        for (int attempts = 0; !PlayerInfo::IsEventDone(place, "win_wireless"); ++attempts) {
            ASSERT_LT(attempts, 60) << place;
            for (int steps = 0; steps <= attempts / 3; ++steps) {
                if (DialogueManager::IsDialogueActive())
                    game.TalkOn();
                else if (game.CanAnswer() && !game.IsShown("bubble"))
                    game.Answer();
                game.Wait(0.13f * static_cast<float>(++deaths % 6));
            }
            game.Restart().Wait(3);
            if (!DialogueManager::IsDialogueActive()) game.HearOut().Wait(1);
        }
    };
    dieUntilAllIsDone("rm_harbour_office");
    for (const Place& place : Asking) {
        game.Reach(place.name, place.event);
        dieUntilAllIsDone(place.name);
    }
    const Ids done = game.Done();
    EXPECT_EQ(std::set(done.begin(), done.end()).size(), done.size()) << "something was asked for twice";
    EXPECT_EQ(done.size(), 11U);
}

// The player may do anything else first.
TEST(Wireless, WaitsWhileThePlayerDoesSomethingElse) {
    Wireless game;
    game.Lend().AnswerAll().Reach("rm_lighthouse", "use_lens");
    game.Answer().HearOut().Wait(2).HearOut();

    game.Press("into_chart").Settle().Wait(1).HearOut();
    game.Answer();  // over the close-up
    EXPECT_TRUE(game.IsShown("lens/shutter"));
    game.Press("buttons/map").Wait(1).Settle().Press("view/island/harbour_office").Wait(2);
    EXPECT_EQ(SceneTransition::CurrentSceneName(), "rm_lighthouse") << "nobody travels with the lens open";

    SceneTransition::SwitchToScene("rm_harbour_office");
    game.ComeTo("rm_harbour_office").Wait(2).HearOut();
    EXPECT_FALSE(game.IsShown("held/locker"));
    EXPECT_FALSE(game.IsShown("phone/rings"));
    EXPECT_FALSE(game.IsAsking());

    game.Press("buttons/map").Wait(1).Settle().Press("view/island/lighthouse");  // it is open again
    game.ComeTo("rm_lighthouse").Wait(2).Until("it rings", [&] { return game.IsShown("phone/rings"); });
    EXPECT_TRUE(game.IsShown("bubble")) << "what is wanted is said once more";
    game.HearOut().Press("hud/menu").Wait(1).PressKey(Key::Escape).Wait(1).HearOut();
    game.AnswerAll();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_lighthouse", "win_wireless"));
}

TEST(Wireless, CallsNobodyAwayFromACloseUp) {
    Wireless game;
    game.Lend().AnswerAll().Reach("rm_lighthouse", "use_lens").Restart();
    game.Settle().Press("into_chart").Settle().Wait(4);
    EXPECT_FALSE(game.IsShown("phone/rings"));
    game.HearOut().PressKey(Key::Escape).Until("it rings", [&] { return game.IsShown("phone/rings"); });
}

TEST(Wireless, IsSilentWhileTheStoryIsTold) {
    Wireless game;
    game.Lend().AnswerAll().Reach("rm_lighthouse", "use_lens").Restart();
    game.Get<CutsceneController>("light_on_chart").Show({});
    for (; CutsceneController::IsAnyShown(); game.Wait(0.2f)) ASSERT_FALSE(InterfaceController::Bbt()->IsToBeRead());
    game.HearOut().Wait(2).HearOut();
    EXPECT_TRUE(game.IsShown("phone/rings"));
}

TEST(Wireless, CanBeLeftRinging) {
    Wireless game;
    game.Lend().AnswerAll().Reach("rm_lighthouse", "use_lens");
    const auto ways = MapManager::Instance->GetAllUnblockedLocations().size();
    game.Answer().HearOut().Until("it rings again", [&] { return game.IsShown("phone/rings"); });
    EXPECT_EQ(MapManager::Instance->GetAllUnblockedLocations().size(), ways);
}

// Who answers only later hears nothing that is old news by then, and tells what Tobias has waited for.
TEST(Wireless, WhatIsSaidFitsWhatHasHappened) {
    struct Case {
        const char *place, *event;
        Ids lines;
    };
    for (const Case& later :
         {Case{
              "rm_lighthouse", "after_mg_bells", {"my_mug", "on_the_chart", "heard_them", "by_the_chart", "know_them"}},
          Case{"rm_sea_cave",
               "comes_in",
               {"my_mug", "found_them", "kettle", "something_else", "on_the_chart", "know_them"}}}) {
        Wireless game;
        game.Lend().AnswerAll().Restart(later.place);
        PlayerInfo::Instance->SetEventDone(later.event);
        game.Reach("rm_lighthouse", "use_lens").Restart();
        game.Wait(4).HearOut().Until("it rings", [&] { return game.IsShown("phone/rings"); }).HearOut();
        game.Answer().Wait(1).Screenshot("wireless_after_" + std::string(later.event));
        for (const std::string& line : later.lines) {
            const std::string text =
                LocalizationController::GetLocalizedString("dialogues/rm_lighthouse/lamp_seen", line);
            EXPECT_NE(game.Get<Text>("talk_panel/text").GetText().find(text), std::string::npos) << line;
            game.TalkOn();
        }
        game.HearOut();
        game.AnswerAll();
        EXPECT_TRUE(PlayerInfo::IsEventDone("rm_lighthouse", "win_wireless"));
    }
}

// Whoever hangs the clapper first can still answer, and is told so before the first stroke.
TEST(Wireless, WaitsForTheFirstStrokeInTheCave) {
    Wireless game;
    game.Lend().AnswerAll().Reach("rm_lighthouse", "use_lens").AnswerAll().Reach("rm_sea_cave", "arrival");
    Give(game, "inv_clapper");
    game.Drag("items/inv_clapper_slot", "use_clapper").Wait(1.5f);
    const auto isSaid = [&](const char* line) {
        return game.IsShown("bubble") && game.Get<Text>("bubble/text").GetText() ==
                                             LocalizationController::GetLocalizedString("bbt_level_3", line);
    };
    EXPECT_TRUE(isSaid("odile_ring_1"));
    game.Press(Vec2{0, 380}).Wait(0.6f);
    EXPECT_TRUE(isSaid("wireless_waits"));
    game.Screenshot("wireless_waits").HearOut().Until("it rings", [&] { return game.IsShown("phone/rings"); });
    game.HearOut();
    game.AnswerAll();
    for (const char* done : {"compared", "win_wireless"}) EXPECT_TRUE(PlayerInfo::IsEventDone("rm_sea_cave", done));

    game.Until("the boat is lifted again", [&] { return !game.IsShown("clk_ring_1/not_yet"); });
    game.Press("clk_ring_1").Until("it rings", [&] { return isSaid("ring_1"); });
}

TEST(Wireless, IsSilentWhileSomethingHappens) {
    Wireless game;
    game.Lend().AnswerAll().Reach("rm_lighthouse", "use_lens").Restart("mg_tiles");
    PlayerInfo::Instance->SetEventDone("win_mg_tiles", "mg_tiles");
    SceneTransition::SwitchToScene("rm_lighthouse");
    game.ComeTo("rm_lighthouse").Until("something is said", [&] { return game.IsShown("bubble"); });
    EXPECT_EQ(game.Get<Text>("bubble/text").GetText(),
              LocalizationController::GetLocalizedString("bbt_level_1", "heart_opens"));
    game.HearOut().Until("it rings", [&] { return game.IsShown("phone/rings"); });
}

// The save may know that a call is over while the wireless doesn't yet.
TEST(Wireless, ACallThatIsOverEndsItsTask) {
    Wireless game;
    game.Lend().AnswerAll();
    SaverAdapter::SetString(VeskPhoneManager::PHONE_STATE_KEY, R"({"ButtonState": 0, "CompletedTasks": []})");
    PlayerInfo::Instance->SetEventDone("win_wireless", "rm_harbour_office", false);
    ASSERT_FALSE(PlayerInfo::IsEventDone("rm_harbour_office", "win_wireless"));
    game.Restart().Wait(3).HearOut();
    EXPECT_FALSE(game.IsAsking());
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_harbour_office", "win_wireless"));
}

TEST(Wireless, WhoIsFurtherInTheStoryIsLentItWhenTheyComeBy) {
    Wireless game;
    PlayerInfo::Instance->SetEventDone("light_told");
    SaverAdapter::DeleteKey(VeskPhoneManager::PHONE_STATE_KEY);
    game.Reach("rm_lighthouse", "use_lens");
    EXPECT_FALSE(game.IsAsking());
    EXPECT_FALSE(game.IsShown("buttons/phone"));
    game.Restart("rm_harbour_office").Wait(3).HearOut();
    EXPECT_TRUE(game.IsShown("buttons/phone"));
    game.AnswerAll();
}

TEST(Wireless, WhatIsAskedForWaitsUntilItIsLent) {
    Wireless game;
    game.Find("wireless/asks").SetActive(true);
    game.Wait(3);
    EXPECT_FALSE(game.IsAsking());
    EXPECT_FALSE(game.IsShown("bubble"));
    EXPECT_FALSE(InteractiveManager::OpenAndUnsolved()) << "hints would lead to a button that isn't there";
    VeskPhoneManager::Instance->SetButtonState(VeskPhoneManager::ButtonState::Default);
    game.Until("it rings", [&] { return game.IsShown("phone/rings"); });
    game.AnswerAll();
}

// Whom the bells have woken, and who has waited for the clock.
TEST(Wireless, InesCallsWhoeverHeardOfIt) {
    Wireless game;
    game.Lend().AnswerAll();
    game.Reach("mg_bells", "win_mg_bells").Reach("rm_lighthouse", "after_mg_bells").AnswerAll();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_lighthouse", "woken"));
    game.Reach("rm_lighthouse", "get_clapper").AnswerAll();
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_lighthouse", "on_time"));
}

TEST(Wireless, ALongListShowsWhoIsToBeCalled) {
    Wireless game;
    game.Lend().AnswerAll();
    game.Reach("rm_sea_cave", "arrival").Reach("rm_quay", "use_lantern");
    game.Get<UiRect>("contacts/list").SetSize({480, 120});
    game.AnswerAll();  // the weather in the middle, the workshop at the end
}

// Calls in which one sees who it is, what one writes oneself, and a paper on which nothing is to be pressed.
TEST(Wireless, DoesMoreThanTheStoryAsksFor) {
    const auto folder = OwnFolder("any_wireless");
    files::Write(folder / "dialogues/rm_glasshouse/seen.json", R"({ "people": { "tobias": -450 } })");
    files::Write(folder / "dialogues/rm_glasshouse/called.json", R"({ "people": { "tobias": -450 } })");
    files::Write(folder / "scenes/rm_glasshouse.json", R"([
        { "name": "location", "components": [ { "type": "LocationController", "_areaEvents": [ "/won" ] } ] },
        { "name": "paper", "components": [ { "type": "UiRect" }, { "type": "VeskPhoneMessagesContainer" } ] },
        { "name": "answer", "components": [ { "type": "UiRect" }, { "type": "VeskPhoneMessagesContainer", "_onClickEvents": [ "says" ] } ],
          "children": [ { "name": "says", "components": [ { "type": "UiRect", "_sizeDelta": [200, 100] }, { "type": "Image" },
            { "type": "OnClickEvent" } ] } ] },
        { "name": "asks", "active": false, "components": [ { "type": "VeskPhoneInteractive", "_winAction": "/won", "_tasks": [
          { "Id": "strips", "Type": "MessageIncoming", "String1": "tobias", "Transform": "/paper" },
          { "Id": "forecast", "Type": "MessageOutcoming", "String1": "tobias", "Transform": "/answer" },
          { "Id": "lamp_seen", "Type": "VideoCallIncoming", "String2": "seen" },
          { "Id": "woken", "Type": "VideoCallOutcoming", "String1": "pell", "String2": "called" } ] } ] },
        { "name": "won", "tag": "Action", "active": false, "components": [
          { "type": "OnEnableEvent", "_actionSteps": [ { "SAVEACTION": "won" } ] } ] } ])");
    Play game("rm_glasshouse", Play::Player::Experienced, folder);
    const auto& wireless = VeskPhoneManager::Instance;
    wireless->SetButtonState(VeskPhoneManager::ButtonState::Default);
    game.Find("asks").SetActive(true);
    for (int presses = 0; wireless->IsActive() && presses < 15; ++presses) {
        game.Wait(2).HearOut();
        const auto next = wireless->GetHintObject();
        if (const auto place = next.empty() ? std::nullopt : game.PlaceToPress(*next.front())) game.Press(*place);
    }
    EXPECT_TRUE(PlayerInfo::IsEventDone("rm_glasshouse", "won"));
    std::filesystem::remove_all(folder);
}

TEST_F(AuthoredPlace, HidesWhatIsReadOnTheWireless) {
    Add(R"({ "name": "strips", "components": [ { "type": "VeskPhoneMessagesContainer" } ] })");
    Wake();
    EXPECT_FALSE(Find("strips").IsActive());
}
