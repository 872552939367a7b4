#include "core/localization.h"
#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/text/text.h"
#include "tests/driver/give.h"

#include <gtest/gtest.h>

#include <optional>

namespace {

// Somebody who comes to a place with one thing in the bar.
class Visitor : public Play {
public:
    explicit Visitor(const std::string& place) : Play(place) { Wait(6).HearOut(); }

    // Everything is seen to happen before it is told, and is still there when the player returns. Who presses the place
    // meanwhile isn't told of later things, but may go in where it has opened.
    void SeeBeforeItIsTold(const std::string& moves, const std::string& stays, const std::string& name,
                           std::optional<Vec2> pressed = {}) {
        const std::string place = SceneTransition::CurrentSceneName();
        Until(
            moves + " moves", [&] { return IsShown(moves); }, 4);
        if (pressed) Press(*pressed);
        Wait(0.45f).Screenshot("payoff_" + name);
        EXPECT_FALSE(IsShown("bubble")) << name << " is told too early";
        Wait(3).HearOut().Wait(1).HearOut();
        EXPECT_TRUE(SceneTransition::CurrentSceneName() != place || IsShown(stays)) << name;
        Restart(place).Wait(1).HearOut();
        EXPECT_TRUE(IsShown(stays)) << name << " has gone";
    }
};

}  // namespace

TEST(Payoffs, OfThingsUsedAreSeenBeforeTheyAreTold) {
    struct Use {
        const char *place, *item, *on, *moves, *stays;
    };
    for (const Use& use : {
             Use{"rm_quay", "inv_storekey", "use_storekey", "storehouse_key", "storehouse_light"},
             Use{"rm_quay", "inv_chandlerykey", "use_chandlerykey", "door_key", "to_workshop"},
             Use{"rm_quay", "inv_boathook", "use_boathook_aboard", "boat/boathook", "boat/boathook"},
             Use{"rm_harbour_office", "inv_captain", "use_captain", "middle/captain", "middle/captain"},
             Use{"rm_workshop", "inv_herring", "use_herring", "cat_eats", "fishbone"},
             Use{"rm_workshop", "inv_oil", "use_oil", "oil_runs", "middle/drawer"},
             Use{"rm_workshop", "inv_workshopkey", "use_workshopkey", "glass_door_key", "glass_door_light"},
             Use{"rm_glasshouse", "inv_seahorse", "use_seahorse", "middle/seahorse", "trickle"},
             Use{"rm_lighthouse", "inv_lens", "use_lens_lamp", "lamp_light", "lamp_light"},
             Use{"rm_lighthouse", "inv_rope", "use_rope_bells", "loose_rope", "loose_rope"},
             Use{"rm_sea_cave", "inv_clapper", "use_clapper", "breath/clapper", "breath/clapper"},
         }) {
        Visitor game(use.place);
        if (game.IsShown("cats_eye/open")) game.Press("cats_eye/open").Wait(3).HearOut();
        Give(game, use.item);
        const Vec2 place = Vec2(game.Find(use.on).Position());
        game.Drag("items/" + std::string(use.item) + "_slot", use.on);
        game.SeeBeforeItIsTold(use.moves, use.stays, use.on, place);
    }
}

TEST(Payoffs, OfGamesWonAreSeenInTheirRooms) {
    struct Game {
        const char *place, *name, *moves, *stays;
    };
    for (const Game& won : {
             Game{"rm_harbour_office", "mg_jumpboard", "board_cleared", "board_cleared"},
             Game{"rm_glasshouse", "mg_mosaic", "middle/mosaic", "middle/mosaic"},
             Game{"rm_glasshouse", "mg_canal", "middle/water", "middle/water"},
             Game{"rm_lighthouse", "mg_bells", "middle/lever", "middle/lever"},
             Game{"rm_lighthouse", "mg_tiles", "tile_panel", "into_heart"},
         }) {
        Visitor game(won.place);
        game.Restart(won.name);
        PlayerInfo::Instance->SetEventDone(std::string("win_") + won.name, won.name);
        SceneTransition::SwitchToScene(won.place);
        game.ComeTo(won.place);
        game.SeeBeforeItIsTold(won.moves, won.stays, won.name);
    }
}

// The boat may be lit, and even have been in the cave, before the clock is mended.
TEST(Payoffs, TobiasTellsOnlyWhatHeCanHaveHeard) {
    Visitor game("rm_quay");
    game.Restart("rm_lighthouse").Restart("rm_harbour_office").Wait(6).HearOut();
    for (const char* done : {"lantern_told", "use_lantern"}) PlayerInfo::Instance->SetEventDone(done, "rm_quay");
    game.Wait(1).HearOut();
    for (const char* known : {"lamp_is_finns", "same_evening", "sea_borrowed"}) game.Press(known).Wait(0.3f).HearOut();
    game.Press("buttons/notebook").Wait(1).HearOut();
    for (const auto& [done, line] : {std::pair{"use_rope", "tobias_bells"},
                                     {"after_mg_bells", "tobias_heard_bells"},
                                     {"use_gear", "tobias_ticks"}}) {
        PlayerInfo::Instance->SetEventDone(done, "rm_lighthouse");
        game.Press("middle/talk").Wait(0.6f);
        EXPECT_EQ(game.Get<Text>("bubble/text").GetText(),
                  LocalizationController::GetLocalizedString("bbt_level_2", line));
        game.HearOut();
    }
}
