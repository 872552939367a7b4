#include "core/player_info.h"
#include "core/saving/saved_lists.h"
#include "engine/objects/world.h"
#include "museum/exhibit.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

namespace {

class ToyLoft : private ErrorsFail, public Play {
public:
    ToyLoft() : Play("rm_toy_loft") { HearOut(); }

    std::vector<std::string> Games() const {
        std::vector<std::string> names;
        for (const Exhibit* exhibit : World::Get().FindAll<Exhibit>())
            if (exhibit->Object().Name().starts_with("gmg_")) names.push_back(exhibit->Object().Name());
        return names;
    }
};

}  // namespace

TEST(ToyLoft, ComesAliveToyByToy) {
    ToyLoft loft;
    loft.Screenshot("toy_loft_1_asleep").Screenshot("toy_loft_1_asleep_phone", 1707, 768);
    const std::vector<std::string> exhibits = loft.Games();
    for (const std::string& exhibit : exhibits) {
        EXPECT_TRUE(loft.PlaceToPress(loft.Find(exhibit))) << exhibit << " is covered";
        const std::string game = "mg_" + exhibit.substr(4);
        SavedLists::Add(game + "_events", {"win_" + game});
        PlayerInfo::Instance->SetEventDone("win_" + game, game);
    }
    loft.Restart().HearOut();
    for (const std::string& exhibit : exhibits) EXPECT_TRUE(loft.Get<Exhibit>(exhibit).IsAwake()) << exhibit;
    loft.Wait(2).Screenshot("toy_loft_2_awake").Screenshot("toy_loft_2_awake_phone", 1707, 768);
}
