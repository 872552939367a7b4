#include "kits/places.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

std::string Thing(const std::string& name, int x, const std::string& component, const std::string& children = "") {
    return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(x) +
           R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" })" +
           (component.empty() ? "" : ", { \"type\": " + component + " }") + R"( ], "children": [)" + children + "] }";
}

std::string Stage(const std::string& component, const std::string& children) {
    return R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": )" +
           component + R"( } ], "children": [)" + children + "] } ]";
}

const std::string Rim =
    R"({ "name": "rim", "components": [ { "type": "UiRect", "_sizeDelta": [600, 10] }, { "type": "Image", "_isRaycastTarget": false } ] })";

}  // namespace

TEST(Rims, LieOverAMapWhosePiecesHaveBeenTurned) {
    SmallGame game(Stage(
        R"("MG::MmgNewassignment::MmgNewassignment", "_tiles": [ { "RightPosition": 1, "Sprite": "map/one" }, { "RightPosition": 0, "Sprite": "map/two" }, { "RightPosition": 2, "Sprite": "map/three" } ],
            "_startTilesIndexes": [1, 0, 2], "_swapObjects": ["pin"], "_tileParentObject": "map")",
        R"({ "name": "map", "children": [)" + Thing("one", -100, "") + ", " + Thing("two", 0, "") + ", " +
            Thing("three", 100, "") + ", " + Rim + "] }, " +
            Thing(
                "pin", 200,
                R"("MG::MmgNewassignment::SwapObject", "_topCellIndex": 1, "_bottomCellIndex": 2, "_up": "a", "_down": "b")",
                R"({ "name": "a" }, { "name": "b" })")));
    game.Press("pin").Settle();
    EXPECT_EQ(game.Find("map/two").LocalPosition().x, 100);
    EXPECT_TRUE(IsOver(game.Find("map/rim"), game.Find("map/two")));
}

TEST(Rims, StandBeforeAllBooks) {
    const auto book = [](const std::string& name, int x, int right, int now) {
        return Thing(name, x,
                     R"("MG::BookShelf::SwapObject", "_rightPosition": )" + std::to_string(right) +
                         R"(, "_currentPosition": )" + std::to_string(now)) +
               ", ";
    };
    SmallGame game(Stage(
        R"("MG::BookShelf::BookShelfController", "_objects": ["one", "two", "three"], "_startObjectsIndexes": [2, 1, 0])",
        book("one", -100, 2, 0) + book("two", 0, 1, 1) + book("three", 100, 0, 2) + Rim));
    game.Press("stage/one").Settle().Press("stage/two").Settle();
    EXPECT_EQ(game.Find("stage/one").LocalPosition().x, 0);
    for (const char* name : {"stage/one", "stage/two", "stage/three"})
        EXPECT_TRUE(IsOver(game.Find("stage/rim"), game.Find(name))) << name;
}

TEST(Rims, LieOverAPieceThatHasBeenCarried) {
    const auto slot = [](const std::string& name, int x, const std::string& item) {
        return Thing(name, x, R"("MgSecretInformationSlot", "_targetItem": "../table/)" + item + "\"") + ", ";
    };
    SmallGame game(Stage(
        R"("MG::SecretInformation::MgSecretInformationStage", "_items": ["table/one", "table/two"], "_slots": ["left", "right"],
            "_backgroundBtn": "back", "_rotateBtn": "turn", "_dragRoot": "hand", "_piecesRoot": "table")",
        Thing("back", 0, R"("Button")") + ", " + Thing("turn", 300, R"("Button")") + ", " + slot("left", -100, "two") +
            slot("right", 100, "one") + R"({ "name": "table", "children": [)" +
            Thing("one", -100, R"("MgSecretInformationItem")") + ", " +
            Thing("two", 100, R"("MgSecretInformationItem")") + ", " + Rim + R"(] }, { "name": "hand" })"));
    game.Press(Vec2{-100, -20}).Settle().Press(Vec2{100, -20}).Settle();
    EXPECT_EQ(game.Find("table/one").LocalPosition().x, 100);
    EXPECT_TRUE(IsOver(game.Find("table/rim"), game.Find("table/one")));
}

// Or it would vanish behind the picture of the next slot.
TEST(Rims, APieceOfASlotBecomesOneOfTheOther) {
    const auto slot = [](const std::string& name, int x, const std::string& item) {
        return Thing(name, x, R"("MG::SkeletonArms::MmgSkeletonarmsSlot", "_connectedChains": ["../chain"])",
                     Thing(item, 0, R"("PointerEventsHandler")", R"({ "name": "glow" })"));
    };
    SmallGame game(Stage(
        R"("MG::SkeletonArms::MmgSkeletonarmsStage", "_items": ["left/cat", "right/dog"], "_slots": ["left", "right"])",
        Thing("chain", 300, R"("MG::SkeletonArms::MmgSkeletonarmsChain")") + ", " + slot("left", -100, "cat") + ", " +
            slot("right", 100, "dog")));
    const SceneObject& cat = game.Find("left/cat");
    game.Press("left/cat").Settle().Press("right/dog").Settle();
    EXPECT_EQ(cat.Parent(), &game.Find("stage/right"));
    EXPECT_EQ(cat.Position().x, 100);
}

TEST(Rims, LieOverWhoeverComesToAHolder) {
    const auto holder = [](const std::string& name, int x, const std::string& value) {
        const std::string area = R"("BoxCollider2D", "_size": [50, 50], "_isTrigger": true }, { "type": )";
        return Thing(name, x, area + R"("MG::MgDemining::Holder")",
                     Thing("piece_" + value, 0, area + R"("MG::MgDemining::Piece", "_value": )" + value) + ", " + Rim);
    };
    SmallGame game(
        Stage(R"("MG::MgDemining::MgDemining", "_listeners": ["sum"], "_dragLayer": "hand", "_winPosition": [2, 1])",
              holder("left", -100, "1") + ", " + holder("right", 100, "2") +
                  R"(, { "name": "hand" }, { "name": "sum", "components": [
                                { "type": "MG::MgDemining::Listener", "_targetValue": 7, "_holders": ["../left", "../right"] } ] })"));
    const SceneObject& piece = game.Find("piece_1");
    game.Drag(Vec2{-100, -20}, Vec2{100, -20}).Settle();
    EXPECT_EQ(piece.Parent(), &game.Find("stage/right"));
    EXPECT_TRUE(IsOver(game.Find("stage/right/rim"), piece));
}
