#include "interface/inventory.h"
#include "core/player_info.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

TEST(InventoryBar, WhatIsFoundIsUsedWhereItBelongs) {
    Play game("rm_quay");
    game.Press("into_crate").Settle();
    for (const char* fish : {"clk_fish_1", "clk_fish_2", "clk_fish_3"}) game.Press(fish).Settle();
    game.Press("get_key").Wait(3).Settle();
    ASSERT_TRUE(Inventory::Instance->FindObjectInInventory("chandlery_key"));
    game.Screenshot("inventory_key");
    EXPECT_FALSE(game.IsShown("to_workshop"));

    game.Drag("items/chandlery_key_slot", "boat").Wait(1.5f).Settle();
    game.Screenshot("inventory_no_use");
    EXPECT_TRUE(Inventory::Instance->FindObjectInInventory("chandlery_key")) << "it flies back";

    game.Restart();
    ASSERT_TRUE(Inventory::Instance->FindObjectInInventory("chandlery_key"));
    game.Drag("items/chandlery_key_slot", "use_key").Wait(1).Settle();
    EXPECT_FALSE(Inventory::Instance->FindObjectInInventory("chandlery_key"));
    EXPECT_TRUE(game.IsShown("to_workshop"));

    game.Restart();
    EXPECT_FALSE(Inventory::Instance->FindObjectInInventory("chandlery_key"));
    EXPECT_TRUE(game.IsShown("to_workshop"));
}
