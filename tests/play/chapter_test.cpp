#include "core/player_info.h"
#include "engine/assets/assets.h"
#include "engine/objects/world.h"
#include "interface/inventory.h"
#include "interface/skip_hint_timer_manager.h"
#include "scenes/actions/on_click_event.h"
#include "scenes/scene_transition.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

#include <iostream>

namespace {

// Plays the first chapter from its first evening to the credits, as content/CHAPTER.md tells it, by pointer
// events alone. The mini-games have tests of their own and are skipped here, by the button for that.
class Chapter : public HiddenScene {
public:
    Chapter() : HiddenScene("rm_quay") {}

    Chapter& Arrive(const std::string& scene) {
        Until("the player is in " + scene,
              [&] { return SceneTransition::CurrentSceneName() == scene && !SceneTransition::IsLoadingInProgress(); });
        Settle().Wait(0.5f).Screenshot("chapter_" + std::to_string(++_pictures) + "_" + scene);
        return *this;
    }
    Chapter& GoThrough(std::string_view gate, const std::string& scene) {
        Press(gate);
        return Arrive(scene);
    }
    Chapter& Take(std::string_view thing, const std::string& item) {
        Press(thing).Wait(3).Settle();
        EXPECT_TRUE(Inventory::Instance->FindObjectInInventory(item)) << item;
        return *this;
    }
    Chapter& Use(const std::string& item, std::string_view on) {
        Drag("items/" + item + "_slot", on).Wait(1.5f).Settle();
        EXPECT_FALSE(Inventory::Instance->FindObjectInInventory(item)) << item << " is used up";
        return *this;
    }
    Chapter& SkipGame(std::string_view gate, const std::string& scene, const std::string& back) {
        GoThrough(gate, scene);
        Until(
            "it can be skipped", [] { return SkipHintTimerManager::IsSkipLoaded(); }, 100);
        Press("buttons/skip").Wait(1).Settle();
        Until(scene + " is won", [&] { return PlayerInfo::IsEventDone(scene, "win_" + scene); });
        Settle().Wait(1);
        if (SceneTransition::CurrentSceneName() == scene) Press("buttons/back");
        return Arrive(back);
    }
    Chapter& LookInto(std::string_view gate) {
        Press(gate).Settle().Wait(0.6f).Screenshot("chapter_" + std::to_string(++_pictures) + "_" + std::string(gate));
        return *this;
    }
    Chapter& LookAway(std::string_view zone) {
        if (IsShown(zone)) Press(std::string(zone) + "/close").Settle().Wait(0.6f);
        return *this;
    }

private:
    int _pictures = 0;
};

}  // namespace

TEST(Chapter, IsPlayedToItsEnd) {
    Chapter game;
    game.Screenshot("chapter_0_arrival");

    game.LookInto("into_crate");
    for (const char* fish : {"clk_fish_1", "clk_fish_2", "clk_fish_3"}) game.Press(fish).Settle();
    game.Take("get_key", "inv_chandlerykey").LookAway("zz_crate");
    game.LookInto("into_boat").Press("clk_lid").Settle();
    game.Take("get_crank", "inv_crank").LookAway("zz_boat");
    game.LookInto("into_gauge").Use("inv_crank", "use_crank").Take("get_gear", "inv_gear").LookAway("zz_gauge");

    game.GoThrough("gho_storehouse", "ho_storehouse");
    ASSERT_TRUE(game.FindEverything(7));
    game.Wait(2).Press("win/box/ok").Settle().Wait(1);
    if (SceneTransition::CurrentSceneName() == "ho_storehouse") game.Press("buttons/back");
    game.Arrive("rm_quay");
    EXPECT_TRUE(Inventory::Instance->FindObjectInInventory("inv_oil"));

    game.Use("inv_chandlerykey", "use_chandlerykey").GoThrough("to_workshop", "rm_workshop");
    game.Use("inv_oil", "use_oil").Press("drawer").Settle().Wait(1);
    game.Take("get_key", "inv_workshopkey");
    game.LookInto("into_stove").Press("get_letter").Settle().Wait(1);
    game.LookAway("zz_stove").SkipGame("gmg_codewheels", "mg_codewheels", "rm_workshop");
    game.LookInto("into_cabinet");
    ASSERT_TRUE(game.FindEverything(7));
    game.Wait(2).Press("win/box/ok").Settle().Wait(3);
    EXPECT_TRUE(Inventory::Instance->FindObjectInInventory("inv_lens"));

    game.Use("inv_workshopkey", "use_workshopkey").GoThrough("to_glasshouse", "rm_glasshouse");
    game.SkipGame("gmg_mosaic", "mg_mosaic", "rm_glasshouse").Take("get_seahorse", "inv_seahorse");
    game.Use("inv_seahorse", "use_seahorse").SkipGame("gmg_canal", "mg_canal", "rm_glasshouse");
    game.Take("get_can", "inv_can").LookInto("into_pots").Use("inv_can", "use_can");
    game.Take("get_gear", "inv_gear").LookAway("zz_pots");

    game.GoThrough("to_lighthouse", "rm_lighthouse").Use("inv_lens", "use_lens");
    game.LookInto("into_chart").LookAway("zz_chart").SkipGame("gmg_bells", "mg_bells", "rm_lighthouse");
    game.SkipGame("gmg_tiles", "mg_tiles", "rm_lighthouse").LookInto("into_heart");
    game.Drag("items/inv_gear_slot", "use_gear").Wait(1).Screenshot("chapter_heart");
    game.Arrive("rm_outro").Wait(9).Screenshot("chapter_end");
    game.Arrive("rm_credits");
    std::cout << "The slowest frames, without drawing, in processor time of the main thread:\n" << game.SlowestFrames();
}

// Everything in a place that can be pressed says or does something, and an item tried on it comes back.
TEST(Chapter, EverythingAnswers) {
    for (const char* place : {"rm_quay", "rm_workshop", "rm_glasshouse", "rm_lighthouse"}) {
        Chapter game;
        game.Restart(place);
        Inventory::Instance->AddItemToInventory(Assets::Get().Load<InventoryObjectData>("items/inv_seahorse"))
            ->Parent()
            ->SetLocalScale({1, 1, 1});
        game.Wait(6);
        int answers = 0;
        for (const OnClickEvent* event : World::Get().FindAll<OnClickEvent>()) {
            const Ref<SceneObject> object = event->Object();
            const auto there = game.PlaceToPress(*object);
            if (!there || object->Tag() == "Action") continue;
            ++answers;
            game.Press(*there).Wait(0.6f);
            EXPECT_TRUE(game.IsShown("bubble")) << object->Path() << " has nothing to say";
            game.Press(Vec2{0, 380}).Wait(1).Settle();
            game.Drag(*game.PlaceToPress(game.Find("items/inv_seahorse_slot")), *there).Wait(2.5f).Settle();
            EXPECT_TRUE(Inventory::Instance->FindObjectInInventory("inv_seahorse")) << object->Path();
            game.Press(Vec2{0, 380}).Wait(1).Settle();
        }
        EXPECT_GT(answers, 1) << place;
    }
}
