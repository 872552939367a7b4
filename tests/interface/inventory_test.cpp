#include "interface/inventory.h"
#include "engine/assets/assets.h"
#include "engine/input/input_lock.h"
#include "tests/driver/play.h"
#include "tests/engine/author.h"

#include <gtest/gtest.h>

TEST(InventoryBar, WhatIsFoundIsUsedWhereItBelongs) {
    Play game("rm_quay");
    game.Press("into_crate").Settle();
    for (const char* fish : {"clk_fish_1", "clk_fish_2", "clk_fish_3"}) game.Press(fish).Settle();
    game.Press("get_key").Wait(3).Settle();
    ASSERT_TRUE(Inventory::Instance->FindObjectInInventory("inv_chandlerykey"));
    game.Screenshot("inventory_key");
    EXPECT_FALSE(game.IsShown("to_workshop"));

    game.Drag("items/inv_chandlerykey_slot", "boat").Wait(1.5f).Settle();
    game.Screenshot("inventory_no_use");
    EXPECT_TRUE(Inventory::Instance->FindObjectInInventory("inv_chandlerykey")) << "it flies back";

    game.Restart();
    ASSERT_TRUE(Inventory::Instance->FindObjectInInventory("inv_chandlerykey"));
    game.Drag("items/inv_chandlerykey_slot", "use_chandlerykey").Wait(1).Settle();
    EXPECT_FALSE(Inventory::Instance->FindObjectInInventory("inv_chandlerykey"));
    EXPECT_TRUE(game.IsShown("to_workshop"));

    game.Restart();
    EXPECT_FALSE(Inventory::Instance->FindObjectInInventory("inv_chandlerykey"));
    EXPECT_TRUE(game.IsShown("to_workshop"));
}

namespace {

Asset<InventoryObjectData> Item(const std::string& name) {
    return Assets::Get().Load<InventoryObjectData>("items/" + name);
}

void Give(Play& game, const std::string& name) {
    Inventory::Instance->AddItemToInventory(Item(name))->Parent()->SetLocalScale({1, 1, 1});
    game.Wait(0.5f);
}

}  // namespace

TEST(InventoryBar, ShowsSixOfMoreAndScrolls) {
    Play game("rm_lighthouse");
    const char* items[] = {"inv_chandlerykey", "inv_crank",    "inv_oil", "inv_workshopkey",
                           "inv_lens",         "inv_seahorse", "inv_can"};
    for (const char* item : items) Give(game, item);
    game.Screenshot("inventory_full");
    EXPECT_FALSE(game.PlaceToPress(game.Find("items/inv_chandlerykey_slot"))) << "the newest is shown";
    EXPECT_TRUE(game.PlaceToPress(game.Find("items/inv_can_slot")));
    game.Press("inventoryPanel/left").Wait(0.5f);
    EXPECT_TRUE(game.PlaceToPress(game.Find("items/inv_chandlerykey_slot")));
    EXPECT_FALSE(game.PlaceToPress(game.Find("items/inv_can_slot")));
    EXPECT_FALSE(game.IsShown("inventoryPanel/left"));

    Inventory::Instance->DeleteItemFromInventory(Item("inv_crank"));
    game.Wait(0.5f);
    EXPECT_FALSE(game.IsShown("inventoryPanel/right")) << "all have room again";
    game.Restart();
    EXPECT_EQ(Inventory::Instance->InventoryList().size(), 6u);
    EXPECT_FALSE(Inventory::Instance->FindObjectInInventory("inv_crank"));
}

// Held, flicked or sent by a tap: what counts is where the item is put down.
TEST(InventoryBar, AnItemOfTwoUsesComesBackOnce) {
    Play game("rm_lighthouse");
    Author(const_cast<DefaultInventoryObjectData&>(dynamic_cast<const DefaultInventoryObjectData&>(*Item("inv_lens"))),
           "_numberOfUses", 2);
    Give(game, "inv_lens");
    const Vec2 lamp = game.Find("use_lens").Position();

    const Vec2 icon = *game.PlaceToPress(game.Find("items/inv_lens_slot"));
    game.Point(icon).Hold().Frames(3).Point(lamp).Release().Wait(2).Settle();  // a flick
    EXPECT_FALSE(game.IsShown("use_lens"));
    EXPECT_TRUE(Inventory::Instance->FindObjectInInventory("inv_lens")) << "it can be used once more";
    EXPECT_TRUE(game.PlaceToPress(game.Find("items/inv_lens_slot"))) << "and is back in its slot";

    game.Find("use_lens").SetActive(true);
    game.Point(icon).Hold().Frames(2).Release().Wait(0.3f);
    EXPECT_TRUE(InputLock::Get().IsHeld()) << "carried from tap to tap";
    game.Press(lamp).Wait(2).Settle();
    EXPECT_FALSE(Inventory::Instance->FindObjectInInventory("inv_lens"));
    game.Restart();
    EXPECT_FALSE(Inventory::Instance->FindObjectInInventory("inv_lens"));
}
