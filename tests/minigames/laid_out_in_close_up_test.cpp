#include "engine/drawing/screen.h"
#include "engine/ui/ui_rect.h"
#include "scenes/zz_controller.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

// Scenes give them places and distances of the world, as it is with the close-up in its authored place and size.
TEST(AnyTwinDiversAndLongBather, AreAsLargeAsTheirCloseUp) {
    const std::string button = R"({ "type": "Button" })";
    const std::string divers = Stage(
        R"({ "type": "MgReleaseFirstStage", "_setBoard": "board", "_setAxes": ["diver"] })",
        Thing("board", {}, R"({ "type": "MgReleaseBoard", "_pivot": "../first", "_setBlockPrefab": "../block",
              "_setRowPrefab": "../row", "_setButtonPackPrefab": "../pack", "_buttonCanvas": "../buttons",
              "_scaler": 60, "_rows": 2, "_columns": 3, "CustomCellDrawing": [[true, true]] })") +
            "," + Thing("buttons", {}, "") + "," + Thing("first", {-60, 0}, "") + "," +
            Thing("block", {}, R"({ "type": "MgReleaseBlock" })") + "," +
            Thing("row", {}, R"({ "type": "MgReleaseRow" })") + "," +
            Thing("pack", {}, R"({ "type": "MgReleaseButtonPack", "_leftButton": "left", "_rightButton": "right" })",
                  Picture("left", {-300, 0}, button) + "," + Picture("right", {300, 0}, button)) +
            "," +
            Thing("diver", {-60, 60}, R"({ "type": "MgReleaseAxe", "_setStage": "..", "_setBoard": "../board" })"));
    const auto piece = [](const std::string& name, int from, int to) {
        const auto column = [](int number) { return "{ \"PieceX\": " + std::to_string(number) + " }"; };
        return Picture(name, {},
                       R"({ "type": "MgVideoPiece", "InitialPosition": )" + column(from) + R"(, "CorrectPosition": )" +
                           column(to) + " }");
    };
    const std::string bather = Stage(
        R"({ "type": "MgVideoStage", "_videoPieceManager": "grid" })",
        Thing("grid", {}, R"({ "type": "MgVideoPieceManager", "_mgVideoStage": "..", "VideoPieces": ["head", "feet"],
              "_rowPoints": [[0, 45, 0]], "_columnPoints": [[-300, 0, 0], [300, 0, 0]] })",
              piece("head", 1, 0) + "," + piece("feet", 0, 1)));

    struct Case {
        std::string stages;
        const char* thing;
        Vec2 place;  // in the close-up
    };
    for (const Vec2 screen : {Vec2{1366, 768}, Vec2{1600, 720}})
        for (const auto& [stages, thing, place] :
             {Case{divers, "row_2/block_1", {-60, -60}}, Case{divers, "pack_2/right", {300, -60}},
              Case{bather, "head", {300, 0}}}) {
            SmallGame game(stages, R"({ "type": "ZZController" }, { "type": "MgStagedManager" })", false);
            Screen::Get().SetSize(screen);
            game.Get<ZZController>("game").OpenZone();
            const Vec2 found = game.Wait(1).Find(thing).Position();
            EXPECT_LT((game.Find("game").ToWorld().InversePoint(found) - place).Length(), 1) << thing << screen.x;
        }
}

TEST(AnySignRings, FollowTheHandInACloseUp) {
    GameInCloseUp game(Stage(
        R"({ "type": "MG::Floormosaic2::MgFloormosaic2Controller", "_circles": ["ring"], "_symbols": ["sign"] })",
        Picture("ring", {}, R"({ "type": "MG::Floormosaic2::CircleController", "NumberOfElements": 8,
                                 "_position": [0, 45] })") +
            "," +
            Picture("sign", {200, 0}, R"({ "type": "MG::Floormosaic2::SymbolController", "_rightAngle": 180 })")));
    const Vec2 middle = game.Find("ring").Position();
    game.Drag(middle + Vec2{20, 0}, middle + Vec2{0, 20}).Settle();
    EXPECT_NEAR(game.Find("ring").Angle(), 90, 0.1f);
}

// What is saved is shown while it opens again.
TEST(AnyGame, IsFoundAgainInACloseUpThatWasShut) {
    for (const char* scene : {"mg_bad_memory", "mg_coins_in_wind", "mg_last_scene", "mg_mole", "mg_toy_boats"}) {
        MiniGame game(scene);
        auto& closeUp = game.Find("game").AddComponent<ZZController>();
        closeUp.OpenZone();
        game.Wait(1);
        game.MakeAnyMove().Wait(1);
        closeUp.CloseZone();
        game.Wait(1);
        closeUp.OpenZone();
        game.Wait(1);
        for (const UiRect* picture : closeUp.Object().GetAllInChildren<UiRect>())
            EXPECT_LT(Vec2(picture->Object().Position()).Length(), 2000) << picture->Object().Path();
    }
}
