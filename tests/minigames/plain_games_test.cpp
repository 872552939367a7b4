#include "engine/animation/tintable.h"
#include "engine/drawing/drawable.h"
#include "engine/input/input_lock.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/mask.h"
#include "kits/acting.h"
#include "kits/puppet.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <array>
#include <cmath>
#include <set>

// Small games of plain pictures, with nothing in them that a scene may leave out: no marks, no groups, no strands.

namespace {

struct PlainGame {
    std::string name, stages;
    std::vector<std::string> presses;  // which win it
    friend std::ostream& operator<<(std::ostream& out, const PlainGame& game) { return out << game.name; }
};

class PlainGames : public testing::TestWithParam<PlainGame> {};

std::string Thing(const std::string& name, Vec2 at, const std::string& components, const std::string& children = "") {
    return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(at.x) + "," + std::to_string(at.y) +
           R"(], "components": [)" + components + R"(], "children": [)" + children + "] }";
}

// It can be pressed if something listens there.
std::string Picture(const std::string& name, Vec2 at, const std::string& more = "", const std::string& children = "") {
    return Thing(name, at,
                 R"({ "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image", "_isRaycastTarget": )" +
                     std::string(more.empty() ? "false }" : "true }, ") + more,
                 children);
}

std::string Sprite(const std::string& name, Vec2 at, const std::string& more) {
    return Thing(name, at,
                 R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" },
                    { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true }, )" +
                     more);
}

std::string Stage(const std::string& component, const std::string& children) {
    return "[" +
           Thing("stage", {},
                 R"({ "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" }, )" + component,
                 children) +
           "]";
}

std::string Bound(const std::string& stage, const std::string& method, const std::string& argument = "") {
    return R"({ "type": "Button", "OnClick": [ { "target": "/game/stage:)" + stage + R"(", "method": ")" + method +
           "\"" + (argument.empty() ? "" : R"(, "argument": )" + argument) + " } ] }";
}

const std::string Listens = R"({ "type": "PointerEventsHandler" })";

PlainGame Web() {
    return {"Web",
            Stage(R"({ "type": "MmgMushroomsStage", "_dots": ["dot_*"], "_character": "girl", "_speed": 300,
                       "_relations": [ { "Dots": ["dot_1", "dot_2"] }, { "Dots": ["dot_3", "dot_2"] } ] })",
                  Picture("dot_1", {-200, 0}, Listens) + "," + Picture("dot_2", {0, 0}, Listens) + "," +
                      Picture("dot_3", {200, 0}, Listens) + "," + Picture("girl", {-200, 0})),
            {"dot_2", "dot_3"}};
}

// They meet in the wrong figure first, and say so.
PlainGame Gathering() {
    return {
        "Gathering",
        Stage(
            R"({ "type": "MgPoweroflightStage", "_board": "board", "_mainRoot": "board/together", "_window": "lost" })",
            Picture("tile", {0, 2000}, R"({ "type": "MgPoweroflightTile" })") + "," +
                Thing("first", {}, R"({ "type": "MgPoweroflightFigure" })") + "," +
                Thing("other", {}, R"({ "type": "MgPoweroflightFigure", "Type": 1 })") + "," +
                Thing("board", {}, R"({ "type": "MgPoweroflightBoard", "_layout": ["0..", "..1"],
                                "WinPositions": ["01.", "..."], "_tile": "../tile", "_patterns": { "0": "../first", "1": "../other" } })",
                      Thing("together", {}, "")) +
                R"(, { "name": "lost", "active": false, "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] },
                             { "type": "EmptyGraphic" }, { "type": "MgPoweroflightWindow" } ] })"),
        {"tile_1_0", "tile_2_0", "lost", "tile_0_1", "tile_1_1", "tile_1_0", "tile_0_0"}};
}

// Its glow-worms are patterns in tables, column by column. The last tile to press has one on it.
PlainGame Meadow() {
    const auto worm = [](const std::string& name, int type) {
        return Picture(name, {}, R"({ "type": "MgPoweroflightFigure", "Type": )" + std::to_string(type) + " }") + ",";
    };
    return {"Meadow",
            Stage(R"({ "type": "MgPoweroflightStage", "_board": "turf", "_mainRoot": "turf/together" })",
                  R"({ "name": "patterns", "active": false, "children": [ )" + worm("first", 0) + worm("other", 1) +
                      Picture("tile", {}, R"({ "type": "MgPoweroflightTile" })") + " ] }," +
                      Thing("turf", {},
                            R"({ "type": "MgPoweroflightBoard", "_tile": "../patterns/tile", "DefaultPosition": [
                          [null, null], ["../patterns/first", null], [null, "../patterns/other"] ], "WinPositions": [
                          [null, null], ["../patterns/first", null], ["../patterns/other", null] ] })",
                            Thing("together", {}, ""))),
            {"tile_1_1", "tile_0_1", "tile_0_0", "tile_1_0"}};
}

PlainGame Leaves() {
    return {"Leaves",
            Stage(R"({ "type": "MgCluesresearchStage", "_mainRoot": "hill", "_board": "board", "_traces": ["print"] })",
                  Picture("point", {0, 2000}, R"({ "type": "MgCluesresearchPoint" })") + "," +
                      Picture("leaf", {0, 2000}) + "," + Thing("hill", {}, "") + "," +
                      Thing("board", {}, R"({ "type": "MgCluesresearchBoard", "_layout": ["o.o"], "_point": "../point",
                                "_patterns": { "o": "../leaf" } })") +
                      "," +
                      Picture("print", {0, 200}, R"({ "type": "MgCluesresearchTrace", "_addSelected": "found" })",
                              Picture("found", {}))),
            {"point_1_0", "print"}};
}

// The same board, whose points and leaves lie in the scene.
PlainGame LaidLeaves() {
    const std::string point = R"({ "type": "MgCluesresearchPoint" })";
    return {"LaidLeaves",
            Stage(R"({ "type": "MgCluesresearchStage", "_mainRoot": "hill", "_board": "board", "_traces": ["print"] })",
                  Thing("hill", {}, "") + "," +
                      Thing("board", {}, R"({ "type": "MgCluesresearchBoard", "_rowsCount": 1, "_columnsCount": 3,
                                "_points": [["left"], ["middle"], ["right"]], "_trashes": [["leaf"], [], ["other"]] })",
                            Picture("left", {-100, 0}, point) + "," + Picture("middle", {0, 0}, point) + "," +
                                Picture("right", {100, 0}, point) + "," + Picture("leaf", {-100, 0}) + "," +
                                Picture("other", {100, 0})) +
                      "," + Picture("print", {0, 200}, R"({ "type": "MgCluesresearchTrace" })")),
            {"middle", "print"}};
}

PlainGame Maze() {
    const auto arrow = [](const std::string& name, Vec2 at) {
        return Sprite(name, at, R"({ "type": "DirectionButton" })");
    };
    return {"Maze",
            Stage(R"({ "type": "MG::Escape::EscapeController", "_map": "board", "_player": "girl" })",
                  Sprite("trap", {0, 2000}, R"({ "type": "MG::Escape::EventCell", "_sprite": "." })") + "," +
                      Thing("board", {-200, 0}, R"({ "type": "MG::Escape::EscapeScheme", "_layout": ["xS..W"],
                                "_patterns": { "x": "../trap" } })") +
                      "," +
                      Thing("girl", {}, R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" },
                                { "type": "MG::Escape::FigurineController", "_sprites": ["."], "_moveUp": "way_up", "_moveDown": "way_down",
                                  "_moveLeft": "way_left", "_moveRight": "way_right" })",
                            arrow("way_up", {0, 60}) + "," + arrow("way_down", {0, -60}) + "," +
                                arrow("way_left", {-60, 0}) + "," + arrow("way_right", {60, 0}))),
            {"way_left", "way_right"}};
}

// Its circles tell of each press themselves, and the scene does, too. The first pipe lies on the last one.
PlainGame Pipes() {
    const auto circle = [](const std::string& name, float x, int index) {
        return Picture(name, {x, -344},
                       Listens + R"(, { "type": "PointerEnterHandler" }, )" +
                           Bound("MgGetoutofpoolStage", "OnCircleClick", std::to_string(index)),
                       Picture("light", {}));
    };
    return {
        "Pipes",
        Stage(R"({ "type": "MgGetoutofpoolStage", "_columnsCounter": 3, "_underwaterCircles": ["circle_*"],
                       "_boards": [ { "BoardTransform": "plan", "ConnectedArrow": "dive", "Pairs": [ [[0, 1]], [[1, 2]] ] } ],
                       "_underwaterPipe": "pipe", "_rightPipe": "pipe", "_wrongPipe": "pipe",
                       "_underwaterGeneratedPipesParents": ["pipes"], "_oxygenBar": "air", "_goUpButton": "come_up",
                       "_waterAnimToMove": "water", "_fader": "fader" })",
              Thing("plan", {0, 500}, "",
                    Picture("end_1", {}) + "," + Picture("end_2", {60, 0}) + "," + Picture("end_3", {120, 0})) +
                  "," + Picture("pipe", {0, 2000}, R"({ "type": "CanvasGroup" })") + "," + Picture("air", {0, 2000}) +
                  "," + Picture("water", {0, 2000}) + "," + Picture("fader", {0, 2000}) + "," +
                  circle("circle_1", -100, 0) + "," + circle("circle_2", 100, 1) + "," + circle("circle_3", 0, 2) +
                  "," + Thing("pipes", {0, -344}, "") + "," +
                  Picture("dive", {0, 344}, Bound("MgGetoutofpoolStage", "OnArrowClick", "0")) + "," +
                  Picture("come_up", {0, -244}, Bound("MgGetoutofpoolStage", "OnArrowUpClick"))),
        {"dive", "circle_1", "circle_2", "circle_3", "circle_2", "come_up"}};
}

PlainGame Trail() {
    return {
        "Trail",
        Stage(
            R"({ "type": "MgFollowTracesStageController", "_spots": ["start", "end"], "_actors": ["dog"], "_window": "window" })",
            Picture("start", {-200, 0}, R"({ "type": "MgFollowTracesSpot" })") + "," +
                Picture("end", {200, 0}, R"({ "type": "MgFollowTracesSpot", "_spotViewForWindow": "cat",
                                  "_correctActor": "../dog", "_removeObstacleAnimation": "../rock" })",
                        Picture("cat", {})) +
                "," + Picture("rock", {200, 0}, R"({ "type": "Animator", "_clips": ["clips/fades_away"] })") + "," +
                Picture("dog", {-200, 80}, R"({ "type": "MgFollowTracesActor", "_actionIcons": ["art/ui/glow"] })") +
                "," +
                Thing("window", {}, R"({ "type": "UiRect" }, { "type": "CanvasGroup" },
                                { "type": "MgFollowTracesSpotWindow", "_canvasGroup": ".", "_closeBtn": "close",
                                  "_actions": [ { "Button": "bark", "Icon": "bark/icon" } ], "_spotViewRoot": "frame" })",
                      Thing("frame", {}, "") + "," + Picture("close", {0, 200}, Listens) + "," +
                          Picture("bark", {0, -200}, Listens, Picture("icon", {})))),
        {"end", "bark"}};
}

// Only the scene tells of presses on them.
PlainGame Puppets() {
    const std::string stage = "MG::Figures::MmgFiguresStage";
    const std::string press = Bound(stage, "OnFigureClick", R"(".")");
    return {"Puppets",
            Stage(R"({ "type": ")" + stage + R"(", "_figures": ["king", "crocodile"], "_shadows": ["shadow_*"],
                       "_winFiguresOrder": ["crocodile", "king"] })",
                  Picture("king", {-100, 0}, press) + "," + Picture("crocodile", {100, 0}, press) + "," +
                      Picture("shadow_1", {-100, -100}) + "," + Picture("shadow_2", {100, -100})),
            {"king", "crocodile"}};
}

// They come into view together.
PlainGame Strands() {
    const std::string zone = Picture("zone", {}, R"({ "type": "Button" }, { "type": "MmgBarbedwireClickZone",
                                                     "completeGO": "../../../cut" })");
    return {"Strands",
            Stage(R"({ "type": "MmgBarbedwireStage", "Wires": ["view/wire"], "canvasGroup": "view" })",
                  Thing("view", {}, R"({ "type": "CanvasGroup", "_alpha": 0 })",
                        Thing("wire", {}, R"({ "type": "MmgBarbedwireWire", "clickZones": ["zone"] })", zone)) +
                      "," + Picture("cut", {0, 200})),
            {"zone"}};
}

// The scene tells of presses on the ship, too. The buoys wait in a colour that can't be seen.
PlainGame Harbour() {
    const auto buoy = [](const std::string& name, float x, const std::string& next) {
        return Thing(name, {x, 0},
                     R"({ "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image", "_color": [1, 1, 1, 0] },
                        { "type": "MmgShipsDotController", "_adjacentDots": ["../)" +
                         next + R"("] })");
    };
    return {"Harbour",
            Stage(R"({ "type": "MmgShipsStage", "_dots": ["buoy_*"], "_movingObjects": ["ship"] })",
                  buoy("buoy_1", -100, "buoy_2") + "," + buoy("buoy_2", 100, "buoy_1") + "," +
                      Picture("ship", {},
                              R"({ "type": "MmgShipsMovingObjController", "_isWinObj": true,
                               "_startPosition": "../buoy_1", "_winPosition": "../buoy_2" }, )" +
                                  Bound("MmgShipsStage", "OnMovingObjClick", R"(".")"))),
            {"ship", "buoy_2"}};
}

PlainGame Traces() {
    const std::string look = R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" })";
    return {"Traces",
            Stage(R"({ "type": "MgTracesExaminationStage1Controller", "_magnifyingGlass": "glass",
                       "_magnifiedBackground": "enlarged", "_traces": ["trace"] })",
                  Thing("glass", {}, look) + "," + Thing("enlarged", {}, look) + "," +
                      Thing("trace", {100, 0},
                            look + R"(, { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true },
                                { "type": "MgTracesExaminationStage1Item", "_revealableTrace": "found", "_addEffect": "light" })",
                            Thing("found", {}, look) + "," + Thing("light", {}, look))),
            {"trace"}};
}

// The light of the link lies over one of them.
PlainGame Portraits() {
    const std::string family = R"({ "type": "MG::Thegrayfamily::MgThegrayfamily)";
    return {"Portraits",
            Stage(family + R"(Stage", "_items": ["aunt", "uncle"], "_slots": ["nail_*"],
                       "_edges": [ { "Slot1": "nail_1", "Slot2": "nail_2", "SelectLight": "link" } ], "_startState": [1, 0], "_winState": [0, 1] })",
                  Thing("nail_1", {-100, 0}, family + R"(Slot" })") + "," +
                      Thing("nail_2", {100, 0}, family + R"(Slot" })") + "," +
                      Picture("aunt", {}, family + R"(Item" })") + "," + Picture("uncle", {}, family + R"(Item" })") +
                      "," + Picture("link", {100, 0}, R"({ "type": "CanvasGroup" })")),
            {"aunt", "uncle"}};
}

PlainGame Scenery() {
    const std::string button = R"({ "type": "Button" })";
    return {
        "Scenery",
        Stage(
            R"({ "type": "MG::Newvision::MgNewvisionStage", "_partsYOffset": 400, "_rope": "rope", "_miniParts": "strip",
                       "_yValues": { "MinRopeY": 0, "MaxRopeY": 100, "MinMiniPartsY": -50, "MaxMiniPartsY": 50 },
                       "_partsInWinOrder": [ { "SmallPart": "strip/small_hill", "BigPart": "hill" },
                                             { "SmallPart": "strip/small_tree", "BigPart": "tree" } ] })",
            Picture("hill", {}) + R"(, { "active": false, )" + Picture("tree", {}).substr(1) + "," +
                Thing("strip", {300, 0}, "",
                      Picture("small_hill", {}, button) + "," + Picture("small_tree", {0, 100}, button)) +
                "," + Picture("rope", {-300, 0}, R"({ "type": "MG::Newvision::MgNewvisionRope" })")),
        {"small_hill", "small_tree"}};
}

PlainGame Film() {
    const auto frame = [](const std::string& name, float x, const std::string& start) {
        return Picture(name, {x, 0},
                       R"({ "type": "MgVideochronicleItem", "_image": ".", "_selectionAdd": "light",
                                          "_index": )" +
                           start + " }",
                       Picture("light", {}));
    };
    return {
        "Film",
        Stage(
            R"({ "type": "MgVideochronicleStage", "_tiles": ["strip/frame_*"], "_gridRoot": "strip", "_swapRoot": "hand",
                       "_lever": "lever" })",
            Thing("strip", {}, "", frame("frame_1", -100, "1") + "," + frame("frame_2", 100, "0")) + "," +
                Thing("hand", {}, "") + "," + Picture("lever", {0, 200}, R"({ "type": "MgVideochronicleLever" })")),
        {"frame_1", "frame_2"}};
}

// What can be chosen lies beside each port, and the route over both.
PlainGame Routes() {
    const auto port = [](const std::string& name, float x) {
        return Picture(name, {x, 0},
                       R"({ "type": "MgLondonmapPoint", "_activeImage": ".", "_addImage": "light",
                            "_choicesCanvasGroup": "../goods_)" +
                           name + R"(", "_choices": ["../goods_)" + name + "/tea_" + name + R"("] })",
                       Picture("light", {})) +
               "," +
               Thing("goods_" + name, {x, 100}, R"({ "type": "UiRect" }, { "type": "CanvasGroup" })",
                     Picture("tea_" + name, {}, R"({ "type": "MgLondonmapChoice" })"));
    };
    return {"Routes",
            Stage(R"({ "type": "MgLondonmapStage", "_points": ["harbour", "lagoon"], "_pointsConnector": "chart",
                       "_line": "line", "_winRelations": [ { "Points": ["harbour", "lagoon"], "RelationLine": "route" } ] })",
                  port("harbour", -200) + "," + port("lagoon", 200) + "," +
                      Thing("chart", {}, R"({ "type": "MgLondonmapPointsConnector" })") + "," + Picture("line", {}) +
                      "," + Thing("route", {}, R"({ "type": "UiRect", "_sizeDelta": [600, 60] }, { "type": "Image" },
                                            { "type": "CanvasGroup" })")),
            {"harbour", "tea_harbour", "lagoon", "tea_lagoon"}};
}

// The line between the outer ones covers the one in their middle.
PlainGame Stars() {
    const auto star = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, R"({ "type": "MgIntosecondstoryStar", "_activeImage": "light" })",
                       Picture("light", {}));
    };
    return {"Stars",
            Stage(R"({ "type": "MgIntosecondstoryStage", "_cosmosController": "sky", "_stars": ["sky/star_*"],
                       "_winRelationsForStages": [ { "Stars": ["sky/star_1", "sky/star_3"] },
                                                   { "Stars": ["sky/star_1", "sky/star_2"] } ],
                       "_linesRoot": "sky/lines", "_line": "line" })",
                  Thing("sky", {}, R"({ "type": "MgIntosecondstoryCosmosController",
                                        "_positionColums": [ { "Positions": [[0, 0]] } ] })",
                        star("star_1", -200) + "," + star("star_2", 0) + "," + star("star_3", 200) + "," +
                            R"({ "name": "lines", "active": false, "components": [ { "type": "UiRect" } ] })") +
                      "," +
                      Thing("line", {0, 900}, R"({ "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" })")),
            {"star_1", "star_3", "star_2", "star_1"}};
}

// Pieces and marks are copied into each cell, whose pattern waits switched off. The other side begins, and then has no
// way left.
PlainGame ShortMatch() {
    return {
        "ShortMatch",
        Stage(R"({ "type": "MG::Battlewithtrickster::MmgBattlewithtricksterStage", "_fieldWidth": 5, "_fieldHeight": 1,
                       "_defaultState": [[2, 0, 0, 0, 1]], "_cellRoot": "cell", "_playerIcon": "moon", "_enemyIcon": "cog",
                       "_selectedIcon": "light", "_select1": "near", "_select2": "far", "_selectEnemy": "hand",
                       "_playerScoreText": "score", "_enemyScoreText": "score" })",
              R"({ "active": false, )" + Picture("cell", {-128, 0}, Listens).substr(1) + "," +
                  Thing("moon", {}, R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" })") + "," +
                  Picture("cog", {}) + "," + Picture("light", {}) + "," + Picture("near", {}) + "," +
                  Picture("far", {}) + "," + Picture("hand", {}) + "," +
                  Thing("score", {0, 200}, R"({ "type": "UiRect" }, { "type": "Text" })")),
        {"cell_4_0", "cell_2_0"}};
}

// The pattern of its squares stands beside the board, switched off, and is only a picture. The rook's picture covers
// all of them, but it is touched only inside its collider.
PlainGame Chess() {
    const std::string kind = R"({ "type": "MG::MgGameofgreats::)";
    return {"Chess",
            Stage(kind + R"(MgGameofgreatsController", "_board": "board", "_cell": "square",
                            "_figurines": ["board/rook"] })",
                  R"({ "name": "square", "active": false, "components": [
                         { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" } ] }, )" +
                      Thing("board", {}, R"({ "type": "DrawnBoard", "_layout": ["a.A"] })",
                            Thing("rook", {},
                                  R"({ "type": "UiRect", "_sizeDelta": [400, 60] }, { "type": "Image" },
                                { "type": "BoxCollider2D", "_size": [60, 60] }, )" +
                                      kind + R"(Figurine" })"))),
            {"rook", "square_2_0"}};
}

// The cells lie in the scene. Whoever waits switched off on one of them leaves it free.
PlainGame Promotion() {
    const std::string kind = R"({ "type": "MG::MgGameofgreats::)",
                      area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, )";
    const auto cell = [&](const std::string& name, float x, const std::string& figure) {
        return Picture(name, {x, 0}, area + kind + R"(Cell" })", figure);
    };
    const std::string pawn =
                          Picture("pawn", {}, area + kind + R"(Figurine", "_startCell": "..", "_rightMove": "../../end",
                                                                 "_move": [["../../end"]] })"),
                      queen = Picture("queen", {}, area + kind + R"(Figurine", "_startCell": ".." })");
    return {
        "Promotion",
        Stage(kind + R"(MgGameofgreatsController", "_map": ["start", "end"], "_figurines": ["start/pawn", "end/queen"],
                            "_rightMoves": ["start/pawn"] })",
              cell("start", -100, pawn) + "," + cell("end", 100, R"({ "active": false, )" + queen.substr(1))),
        {"pawn", "end"}};
}

// Under a cover, which is only seen while the stage comes and goes.
PlainGame Paving() {
    return {
        "Paving",
        Stage(R"({ "type": "MgPursuitStage", "_puzzles": ["slab"], "_startRotations": [2], "_puzzleField": "field",
                       "_canvasGroup": "field", "_fader": "cover" })",
              Picture("slab", {}, R"({ "type": "MgPursuitPuzzle" }, )" + Bound("MgPursuitStage", "SelectPuzzle", "0")) +
                  "," + Picture("turn", {0, 100}, Bound("MgPursuitStage", "RotatePuzzle")) + "," +
                  Thing("field", {}, R"({ "type": "CanvasGroup" })") + "," +
                  Thing("cover", {}, R"({ "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "Image" },
                                             { "type": "CanvasGroup" })")),
        {"slab", "turn"}};
}

// The parts of the picture have no groups to fade with, and the needle lies on one of them.
PlainGame Colours() {
    const std::string kind = "MG::Mansionowner::MmgMansionowner";
    return {"Colours",
            Stage(R"({ "type": ")" + kind + R"(Stage", "_pictureParts": ["sky"], "_winColorIndexes": [0],
                       "_colors": ["blue"], "_thread": "thread", "_threadSprites": ["art/ui/glow"], "_animationObject": "needle" })",
                  Sprite("sky", {}, R"({ "type": ")" + kind + R"(Object" })") + "," +
                      Picture("blue", {0, 100}, R"({ "type": "PointerEnterHandler" })") + "," +
                      Picture("thread", {0, 200}) + "," + Picture("needle", {}, R"({ "type": "CanvasGroup" })")),
            {"sky"}};
}

// The rod lies on the button that it comes from.
PlainGame Rods() {
    const std::string kind = "MG::Enigmadeciphering::MgEnigmadeciphering";
    return {"Rods",
            Stage(R"({ "type": ")" + kind + R"(Stage", "_gears": ["cog"], "_wire": "rod", "_speed": 600,
                       "_topLeftCorner": "upper_left", "_bottomRightCorner": "lower_right", "_rowsCounter": 1,
                       "_columnsCounter": 2, "_defaultState": [0], "_winCellIndexes": [1] })",
                  Thing("upper_left", {-100, 50}, "") + "," + Thing("lower_right", {100, -50}, "") + "," +
                      Picture("cog", {}, R"({ "type": ")" + kind + R"(Gear", "_correctPositionImage": "fits" })",
                              Picture("fits", {})) +
                      "," +
                      Picture("button", {-200, 0},
                              R"({ "type": ")" + kind + R"(Button", "_movementType": "LeftToRight", "_length": 1 }, )" +
                                  Bound(kind + "Stage", "OnButtonClick", R"(".")")) +
                      "," + Picture("rod", {-200, 0}, R"({ "type": "CanvasGroup" })")),
            {"button"}};
}

// Buoys that show nothing of their lines.
PlainGame Lines() {
    const std::string buoy = R"({ "type": "MgLightPowerCell", "_maxLineCount": 1 })";
    return {"Lines",
            Stage(R"({ "type": "MgLightPowerStage", "_cells": ["buoy_*"], "_lines": ["line"] })",
                  Picture("buoy_1", {-100, 0}, buoy) + "," + Picture("buoy_2", {100, 0}, buoy) + "," +
                      Picture("line", {}, R"({ "type": "MgLightPowerLine" })")),
            {"buoy_1", "buoy_2"}};
}

// The second stage waits switched off.
PlainGame Remedies() {
    const auto remedy = [](const std::string& name, float x) {
        return R"("components": [ { "type": "MgAntidotepreparationPotionStage", "_rightOrder": [")" + name +
               R"("] } ], "children": [)" + Picture(name, {x, 0}, R"({ "type": "ClickZone" })") + "]";
    };
    return {"Remedies",
            R"([ { "name": "morning", )" + remedy("pill", -100) + R"( }, { "name": "evening", "active": false, )" +
                remedy("drops", 100) + " } ]",
            {"pill", "drops"}};
}

// Nothing but the hints has a group.
PlainGame Haggling() {
    const auto remark = [](const std::string& name, const std::string& answer, float y) {
        return Thing(name, {0, y}, R"({ "type": "MgNegotiationsDialogue", "answers": [")" + answer + R"("] })",
                     Picture(answer, {}, R"({ "type": "MgNegotiationsAnswer", "_hintCanvasGroup": "hint" })",
                             Thing("hint", {}, R"({ "type": "CanvasGroup" })")));
    };
    return {"Haggling",
            Stage(R"({ "type": "MgNegotiationsStage", "_dialogues": ["offer", "parting"], "_winAnswers": [0, 0],
                       "_tryAgainBtn": "again" })",
                  remark("offer", "too_dear", 100) + "," + remark("parting", "well_then", -100) + "," +
                      Picture("again", {0, 200}, R"({ "type": "Button" })")),
            {"too_dear", "well_then"}};
}

// A pebble makes no ring where it falls, and a wreck lies under the rock.
PlainGame Pond() {
    return {"Pond",
            Stage(R"({ "type": "MgGetKeyStage", "_fieldObjects": ["boat", "wreck"],
                       "_fieldObstacleObjects": ["rock"], "_fieldSize": [4, 1],
                       "_cellSize": [100, 100], "_fieldOffset": [-100, 0], "_winObject": "boat", "_winCells": [[2, 0]],
                       "_throwObject": "pebble", "_throwStartPoint": "hand" })",
                  Thing("boat", {}, R"({ "type": "MgGetKeyFieldObject", "_defaultCell": [1, 0] })") + "," +
                      Thing("wreck", {200, 0}, R"({ "type": "MgGetKeyFieldObject", "_defaultCell": [3, 0] })") + "," +
                      Thing("rock", {200, 0}, R"({ "type": "MgGetKeyFieldObject", "_defaultCell": [3, 0] })") + "," +
                      Picture("pebble", {}) + "," + Thing("hand", {0, -200}, "") + "," +
                      Picture("water", {-100, 0}, R"({ "type": "CanvasGroup" })")),
            {"water"}};
}

// He has arrows of his own.
PlainGame Floor() {
    const std::string arrow = R"({ "type": "DirectionButton" })", kind = R"({ "type": "MG::Criminalsymbols::)";
    return {
        "Floor",
        Stage(kind + R"(CriminalsymbolsController", "_board": "board", "_figurines": ["king"] })",
              Thing("board", {}, R"({ "type": "DrawnBoard", "_layout": ["..", "#."] })") + "," +
                  Picture("king", {}, kind + R"(FigurineController", "_winX": 1, "_winY": 1, "_moveDown": "arrow_down",
                                        "_moveRight": "arrow_right" })",
                          Picture("arrow_down", {0, -60}, arrow) + "," + Picture("arrow_right", {60, 0}, arrow))),
        {"king", "arrow_right", "king", "arrow_down"}};
}

// It is made of squares that lie in the scene, with a hole.
PlainGame Squares() {
    const std::string kind = R"({ "type": "MG::Criminalsymbols::)", arrow = kind + R"(DirectionButton" })";
    return {
        "Squares",
        Stage(kind + R"(CriminalsymbolsController", "_map": [["square_1", "square_2"], [null, "square_3"]],
                            "_figurines": ["king"] })",
              Picture("square_1", {-100, 0}) + "," + Picture("square_2", {0, 0}) + "," +
                  Picture("square_3", {0, -100}) + "," +
                  Picture("king", {}, kind + R"(FigurineController", "_winX": 1, "_winY": 1, "_moveDown": "arrow_down",
                                        "_moveRight": "arrow_right" })",
                          Picture("arrow_down", {0, -60}, arrow) + "," + Picture("arrow_right", {60, 0}, arrow))),
        {"king", "arrow_right", "king", "arrow_down"}};
}

// So is this path, with a trap at its end.
PlainGame Path() {
    const std::string kind = R"({ "type": "MG::Escape::)", cell = kind + R"(EventCell" })";
    return {"Path",
            Stage(kind + R"(EscapeController", "_cellsInfo": [["trap", "stone_1", "stone_2"]], "_player": "girl" })",
                  Picture("trap", {-200, 0}, kind + R"(EventCell", "_type": "trap", "_sprite": "." })") + "," +
                      Picture("stone_1", {-100, 0}, cell) + "," + Picture("stone_2", {100, 0}, cell) + "," +
                      Picture("girl", {}, kind + R"(FigurineController", "_sprites": ["."], "_startX": 1, "_winX": 2,
                                        "_moveRight": "way_right" })",
                              Picture("way_right", {60, 0}, kind + R"(DirectionButton" })"))),
            {"way_right"}};
}

// There is no clip of the whole melody.
PlainGame Tune() {
    return {"Tune",
            Stage(R"({ "type": "MmgThereminPlayingStage", "_clickArrows": ["horn"], "_arrows": ["note"],
                       "_arrowSequence": ["Left"] })",
                  Picture("horn", {}, R"({ "type": "MmgThereminPlayingArrow" })") + "," + Picture("note", {0, 100})),
            {"horn"}};
}

// What flashes with each press lies over the button.
PlainGame Waves() {
    const std::string kind = R"({ "type": "MG::SubdueGhoul::)",
                      line = R"({ "type": "LineRenderer" }, )" + kind +
                             R"(SinewaveLine", "_length": 100, "_pointsPerLength": 5 })";
    return {
        "Waves",
        Stage(
            kind + R"(MgSubdueGhoul", "_sineWaveRenderer": "wave", "_sineWaveTargetRenderer": "wanted", "_parameters": [
                       { "MinMax": [0, 2], "Target": 1, "ValueErrorRange": 0.1, "Control": "knobs" } ] })",
            Thing("wave", {}, line) + "," + Thing("wanted", {}, line) + "," +
                Thing(
                    "knobs", {0, -200},
                    kind + R"(ValueButtonsControl", "_addBtn": "more", "_subBtn": "less", "_clickAddImage": "flash" })",
                    Picture("more", {100, 0}, Listens) + "," + Picture("less", {-100, 0}, Listens) + "," +
                        Picture("flash", {100, 0}, R"({ "type": "CanvasGroup" })"))),
        {"more"}};
}

// Its arrows are told of by the scene, its key lies where it was put, and its door has no letter.
PlainGame Cellar() {
    const std::string area = R"({ "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true })",
                      stage = "MG::Basementlabyrinth::MgBasementlabyrinth";
    return {"Cellar",
            Stage(R"({ "type": ")" + stage + R"(Scheme", "_layout": ["S.#", "##F"], "_offset": [100, 100] },
                     { "type": ")" +
                      stage + R"(Stage", "_character": "ghost", "_enemiesParentCanvasGroup": ".", "_keysAndDoors": [
                        { "Key": "key", "CellBlockedByDoor": { "Column": 1, "Row": 1 } } ] })",
                  Thing("ghost", {}, area + R"(, { "type": ")" + stage + R"(Character" })") + "," +
                      Thing("key", {100, 0}, area) + "," +
                      Picture("arrow_right", {300, 0}, Bound(stage + "Stage", "OnArrowClick", R"("RIGHT")")) + "," +
                      Picture("arrow_down", {300, -100}, Bound(stage + "Stage", "OnArrowClick", R"("DOWN")"))),
            {"arrow_right", "arrow_down", "arrow_right"}};
}

// Easy mode is an ordinary switch, and each order a copy of the same picture.
PlainGame Orders() {
    const std::string kind = R"({ "type": "MG::Findaway::MgFindaway)";
    return {
        "Orders",
        Stage(kind + R"(Stage", "_waypoints": ["start", "goal"], "_playerMark": "mouse", "_controlsView": "panel" })",
              Thing("start", {},
                    kind + R"(Waypoint", "_connectedWaypoints": [ { "Direction": "Up", "Waypoint": "../goal" } ] })") +
                  "," + Thing("goal", {0, 50}, kind + R"(Waypoint" })") + "," +
                  Thing("mouse", {}, R"({ "type": "CanvasGroup" })") + "," +
                  Thing("panel", {}, kind + R"(ControlsView", "_leftBtn": "left", "_rightBtn": "right", "_upBtn": "up",
                                      "_downBtn": "down", "_goBtn": "go", "_easyModeTgl": "at_once",
                                      "_commandsContainer": "card", "_commandImg": "order", "_upDirSprite": "art/ui/glow" })",
                        Picture("left", {-100, -200}, Listens) + "," + Picture("right", {100, -200}, Listens) + "," +
                            Picture("up", {0, -100}, Listens) + "," + Picture("down", {0, -200}, Listens) + "," +
                            Picture("go", {200, -200}, R"({ "type": "Button" })") + "," +
                            Picture("at_once", {300, -200}, R"({ "type": "Toggle" })") + "," +
                            Thing("card", {0, 200}, "") + "," + Picture("order", {0, 2000}))),
        {"at_once", "up"}};
}

// Its board is a table, column by column, between corners.
PlainGame Snow() {
    const auto corner = [](const std::string& name, Vec2 at) { return Thing(name, at, "") + ","; };
    return {
        "Snow",
        Stage(R"({ "type": "MG::Trip::MmgTripStage", "_movingObject": "snow/sledge", "_board": "snow" })",
              Thing("snow", {0, 50}, R"({ "type": "UiRect" }, { "type": "MG::Trip::MmgTripScheme",
                            "Scheme": [ [1, 3], [1, 0], [2, 0] ], "UpperLeftCorner": "a", "BottomLeftCorner": "b",
                            "UpperRightCorner": "c" })",
                    corner("a", {-200, 100}) + corner("b", {-200, -100}) + corner("c", {200, 100}) +
                        Picture("sledge", {},
                                R"({ "type": "MG::Trip::MmgTripObject", "_arrows": ["up", "right", "down", "left"] })",
                                Picture("up", {0, 70}, Listens) + "," + Picture("right", {70, 0}, Listens) + "," +
                                    Picture("down", {0, -70}, Listens) + "," + Picture("left", {-70, 0}, Listens)))),
        {"sledge/left", "sledge/down"}};
}

// Its board is a table, too, and nobody hunts there.
PlainGame Flagstones() {
    const std::string kind = R"({ "type": "MG::Pursuit2::MgPursuit)";
    return {"Flagstones",
            Stage(kind + R"(Stage", "_board": "floor", "_character": "candle", "_defaultPosition": { "X": 0, "Y": 0 },
                            "_winPosition": { "X": 3, "Y": 1 } })",
                  Thing("floor", {}, kind + R"(Board", "CustomCellDrawing": [ [0, 0], [0, 1], [0, 0], [1, 0] ],
                                               "_patterns": { ".": "../stone", "#": "../wall" } })") +
                      "," +
                      Picture("stone", {}, kind + R"(ActiveTile", "_darkTile": "dark" })",
                              Thing("dark", {}, R"({ "type": "CanvasGroup" })")) +
                      "," +
                      Picture("wall", {}, kind + R"(Tile", "_darkTile": "dark" })",
                              Thing("dark", {}, R"({ "type": "CanvasGroup" })")) +
                      "," + Thing("candle", {}, R"({ "type": "CanvasGroup" })")),
            {"stone_2_0", "stone_3_1"}};
}

// Its leaves lie in the scene, and say where they belong. All of it waits switched off.
PlainGame Ditch() {
    const auto leaf = [](const std::string& name, int x, int type) {
        return Picture(name, {90.0f * static_cast<float>(x), 0},
                       R"({ "type": "MmgToadonleavesTile", "X": )" + std::to_string(x) + R"(, "Type": )" +
                           std::to_string(type) + " }") +
               ",";
    };
    return {"Ditch",
            Stage(R"({ "type": "MmgToadonleavesStage", "_board": "ditch", "_character": "ditch/toad" })",
                  R"({ "active": false, )" +
                      Thing("ditch", {-100, 50}, R"({ "type": "MmgToadonleavesBoard", "_tiles": ["leaf_*"] })",
                            leaf("leaf_3", 3, 1) + leaf("leaf_1", 0, 2) + leaf("leaf_2", 1, 0) +
                                Picture("toad", {}, R"({ "type": "CanvasGroup", "_blocksRaycasts": false })"))
                          .substr(1)),
            {"leaf_2", "leaf_3"}};
}

// Its leaves are patterns in a table, column by column.
PlainGame Brook() {
    const auto leaf = [](const std::string& name, int type) {
        return Picture(name, {}, R"({ "type": "MmgToadonleavesTile", "Type": )" + std::to_string(type) + " }");
    };
    return {"Brook",
            Stage(R"({ "type": "MmgToadonleavesStage", "_board": "brook", "_character": "toad" })",
                  R"({ "name": "patterns", "active": false, "children": [ )" + leaf("shore", 2) + "," +
                      leaf("leaf", 0) + "," + leaf("flower", 1) + " ] }," +
                      Thing("brook", {-100, 50}, R"({ "type": "MmgToadonleavesBoard", "_offset": 90, "Positions": [
                          ["../patterns/shore", null], ["../patterns/leaf", "../patterns/flower"] ] })") +
                      "," + Picture("toad", {}, R"({ "type": "CanvasGroup", "_blocksRaycasts": false })")),
            {"leaf_1_0", "flower_1_1"}};
}

// All that stands on it lies in the scene, and nothing of it in a group.
PlainGame Draughts() {
    const auto tile = [](const std::string& name, float x, const std::string& value) {
        return Picture(name, {x, 0}, R"({ "type": "MmgGamblingTile", "Value": ")" + value + "\" }") + ",";
    };
    return {"Draughts",
            Stage(R"({ "type": "MmgGamblingStage", "_board": "board" })",
                  Thing("board", {}, R"({ "type": "MmgGamblingBoard", "_tiles": [["start"], ["middle"], ["end"]],
                                          "_enemies": ["foe"], "_main": "hero" })",
                        tile("start", -90, "Main") + tile("middle", 0, "Enemy") + tile("end", 90, "Empty") +
                            Thing("foe", {}, R"({ "type": "UiRect" }, { "type": "Image", "_isRaycastTarget": false },
                                                { "type": "MmgGamblingEnemy" })") +
                            "," + Picture("hero", {}))),
            {"end"}};
}

// A mark of the usual kind would take the presses itself.
std::string Mark(const std::string& name, Vec2 at, const std::string& more = "") {
    return Thing(name, at, R"({ "type": "UiRect", "_sizeDelta": [160, 90] }, { "type": "Image" })" + more);
}

// Its marks lie on the tiles.
PlainGame WayOverTheMap() {
    return {"WayOverTheMap",
            Stage(R"({ "type": "MgAlbum1Stage2Controller", "_columnsCount": 2, "_mapTiles": ["tile_*"],
                       "_correctOrder": ["tile_1", "tile_2", "tile_4"], "_tileHighlightersGroup": "next",
                       "_tileHighlighters": ["next/*"], "_targetHighlight": "home", "_road": "road" })",
                  Picture("tile_1", {-50, 50}, Listens) + "," + Picture("tile_2", {50, 50}, Listens) + "," +
                      Picture("tile_3", {-50, -50}, Listens) + "," + Picture("tile_4", {50, -50}, Listens) + "," +
                      Mark("home", {50, -50}) + "," + Mark("road", {0, 2000}) + "," +
                      Thing("next", {}, R"({ "type": "CanvasGroup" })", Mark("mark_1", {}) + "," + Mark("mark_2", {}))),
            {"tile_2", "tile_4"}};
}

// Its lines are drawn over the points.
PlainGame Ring() {
    return {"Ring",
            Stage(R"({ "type": "MG::MgGhoulbattle::MgGhoulbattleController", "_points": ["point_*"],
                       "_lines": ["line_*"], "_selected": "mark" })",
                  Picture("point_1", {-50, 0}, Listens) + "," + Picture("point_2", {50, 0}, Listens) + "," +
                      Picture("point_3", {0, 90}, Listens) + "," + Mark("line_1", {}) + "," + Mark("line_2", {25, 45}) +
                      "," + Mark("line_3", {-25, 45}) + "," + Mark("mark", {})),
            {"point_1", "point_2", "point_3", "point_1"}};
}

// Nothing of it lies in the interface.
PlainGame Blankets() {
    const auto sleeper = [](const std::string& name, float x, int index) {
        return Sprite(name, {x, 0},
                      R"({ "type": "MgTarotcardsSmallCard", "_cap": ".", "_bigCardSpriteIndex": )" +
                          std::to_string(index) + " }");
    };
    return {"Blankets",
            Stage(R"({ "type": "MgTarotcardsStage", "_bigCard": "sought", "_smallCards": ["bed_*"] })",
                  sleeper("bed_1", -100, 1) + "," + sleeper("bed_2", 100, 0) + "," +
                      Sprite("sought", {0, 200},
                             R"({ "type": "MgTarotcardsBigCard", "_sprites": ["art/ui/glow", "art/ui/badge"] })")),
            {"bed_2", "bed_1"}};
}

// The glass, and what is enlarged in it, lie over what is pressed.
PlainGame TracesUnderAGlass() {
    return {"TracesUnderAGlass",
            Stage(R"({ "type": "MgTracesExaminationStage1Controller", "_magnifyingGlass": "glass",
                       "_magnifiedBackground": "enlarged", "_traces": ["trace"] })",
                  Picture("trace", {}, R"({ "type": "MgTracesExaminationStage1Item", "_revealableTrace": "found" })",
                          Picture("found", {})) +
                      "," + Mark("enlarged", {}) + "," + Mark("glass", {})),
            {"trace"}};
}

// The marks lie in a layer over all that can be clicked.
PlainGame Stains() {
    const auto thing = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, R"({ "type": "ElementControllerState2", "_add": "../marks/)" + name + R"(" })") +
               ",";
    };
    return {"Stains",
            Stage(R"({ "type": "MgCulpritinterrogationState2", "_elemtnts": ["hat", "beard"] })",
                  thing("hat", -40) + thing("beard", 40) +
                      Thing("marks", {}, "", Mark("hat", {-40, 0}) + "," + Mark("beard", {40, 0}))),
            {"stage/beard", "stage/hat"}};
}

// Seven tenths one by one aren't quite 0.7.
PlainGame Ripples() {
    const std::string kind = R"({ "type": "MG::SubdueGhoul::)", line = R"({ "type": "LineRenderer" }, )" + kind;
    return {"Ripples",
            Stage(kind + R"(MgSubdueGhoul", "_sineWaveRenderer": "own", "_sineWaveTargetRenderer": "other",
                            "_parameters": [ { "MinMax": [0, 1], "Target": 0.7, "Control": "buttons" } ] })",
                  Thing("own", {}, line + R"(SinewaveLine", "_length": 100 })") + "," +
                      Thing("other", {}, line + R"(SinewaveLine", "_length": 100 })") + "," +
                      Thing("buttons", {},
                            kind + R"(ValueButtonsControl", "_addBtn": "more", "_subBtn": "less", "_stepValue": 0.1 })",
                            Picture("more", {100, -100}, Listens) + "," + Picture("less", {-100, -100}, Listens))),
            std::vector<std::string>(7, "more")};
}

// All in one row, whose last place is free.
PlainGame Benches() {
    return {
        "Benches",
        Stage(R"({ "type": "MG::Staffcomplaints::MmgStaffcomplaintsStage", "_numberOfRows": 1, "_numberOfColumns": 3,
                       "_tiles": ["pew_1", "pew_2"], "_emptySlotIndex": 2, "_winSlotIndexes": [1, 2] })",
              Picture("pew_1", {-100, 0}, Listens) + "," + Picture("pew_2", {0, 0}, Listens)),
        {"pew_2", "pew_1"}};
}

// The first match that is pressed lies as none in the figure, until the other one has turned it.
PlainGame Matches() {
    const auto box = [](const std::string& name, float x, const std::string& types) {
        return Picture(
            name, {x, 0},
            R"({ "type": "MG::Sandstormghosts::MgSandstormghostsHexagon", "_stick": "match", "_typesRotation": )" +
                types + " }",
            Picture("match", {}));
    };
    return {"Matches",
            Stage(R"({ "type": "MG::Sandstormghosts::MgSandstormghostsStage", "_angleStep": 180, "_types": [1, 2],
                       "_hexagons": ["box_1", "box_2"], "_sticks": ["figure/1", "figure/2"], "_centerSticksParent": "figure",
                       "_isPossibleToOverlaySticks": false })",
                  box("box_1", -200, "[3, 2]") + "," + box("box_2", 200, "[1, 1]") + "," +
                      Thing("figure", {}, "", Picture("1", {}) + "," + Picture("2", {}))),
            {"box_1", "box_2", "box_1"}};
}

// Sprites are shut by their colliders, which others want to touch all the same.
PlainGame Honeycomb() {
    const auto hex = [](const std::string& name, float x) {
        return Sprite(name, {x, 0}, R"({ "type": "MgFightwithkelpieHex", "_floor": "." })") + ",";
    };
    return {"Honeycomb",
            Stage(R"({ "type": "MgFightwithkelpieStage", "_numberOfMovesAllowed": 5, "_movingObjects": ["bee"],
                       "_hexes": ["hex_*"], "_changingSprites": ["art/ui/glow"] })",
                  hex("hex_1", 0) + hex("hex_2", 35) + hex("hex_3", 70) +
                      Picture("bee", {}, R"({ "type": "MgFightwithkelpieMovingObject", "_defaultHex": "../hex_1",
                                              "_targetHex": "../hex_3" })")),
            {"bee", "hex_2", "hex_3"}};
}

PlainGame Corridor() {
    const auto cell = [](const std::string& name, float x) {
        return Sprite(name, {x, 0}, R"({ "type": "MG::MgChest::CellController" })") + ",";
    };
    return {
        "Corridor",
        Stage(
            R"({ "type": "MG::MgChest::MgChestStage", "cells": ["cell_*"], "finalCell": "cell_3", "player": "mouse" })",
            cell("cell_1", 0) + cell("cell_2", 100) + cell("cell_3", 200) +
                Thing("mouse", {}, R"({ "type": "MG::MgChest::PlayerController" })",
                      Thing("whiskers", {100, 0}, R"({ "type": "BoxCollider2D", "_size": [10, 10], "_isTrigger": true },
                                                           { "type": "MG::MgChest::MovePointController" })"))),
        {"cell_2", "cell_3"}};
}

// The whole picture shoots, whatever is seen on it.
PlainGame Range() {
    return {"Range",
            Stage(R"({ "type": "MmgAccuracy", "_aim": "cross", "_target": "duck", "_shootObj": "reeds" })",
                  Picture("reeds", {}, Listens) + "," + Picture("duck", {}, R"({ "type": "CanvasGroup" })") + "," +
                      Picture("cross", {}, R"({ "type": "CanvasGroup" })")),
            {"reeds"}};
}

// The paper round the gift goes with the knot. It lies over what comes next.
PlainGame Wrapping() {
    const std::string element = R"({ "type": "ElementControllerState2Sequential", "_add": ".")";
    return {"Wrapping",
            Stage(R"({ "type": "MgCulpritinterrogationState2Sequential", "_elemtnts": ["knot", "gift"] })",
                  Picture("knot", {-200, 0}, element + R"(, "_removedImages": ["../paper"] })") + "," +
                      Picture("gift", {}, element + " }") + "," +
                      Thing("paper", {}, R"({ "type": "UiRect", "_sizeDelta": [200, 200] }, { "type": "Image" })")),
            {"knot", "gift"}};
}

INSTANTIATE_TEST_SUITE_P(Small, PlainGames,
                         testing::Values(Web(), Gathering(), Meadow(), Leaves(), LaidLeaves(), Maze(), Pipes(), Trail(),
                                         Puppets(), Harbour(), Traces(), Portraits(), Scenery(), Film(), Routes(),
                                         Stars(), ShortMatch(), Chess(), Promotion(), Paving(), Colours(), Lines(),
                                         Remedies(), Haggling(), Pond(), Floor(), Squares(), Path(), Waves(), Tune(),
                                         Cellar(), Orders(), Snow(), Ditch(), Brook(), Draughts(), Rods(),
                                         WayOverTheMap(), Ring(), Blankets(), Strands(), TracesUnderAGlass(), Stains(),
                                         Ripples(), Benches(), Matches(), Honeycomb(), Corridor(), Range(),
                                         Flagstones(), Wrapping()),
                         [](const auto& game) { return game.param.name; });

}  // namespace

TEST_P(PlainGames, CanBeWon) {
    SmallGame game(GetParam().stages);
    for (const std::string& thing : GetParam().presses) {
        EXPECT_FALSE(game.IsWon()) << "before " << thing;
        game.Press(thing).Wait(0.5f).Settle();
    }
    game.Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainPlaces, AreThereOnlyWhileOneCanGoThere) {
    SmallGame game(Harbour().stages);
    const auto isSeen = [&] {
        return CanvasGroup::AlphaOf(game.Find("buoy_2")) > 0 && game.Get<Tintable>("buoy_2").GetColor().a > 0;
    };
    EXPECT_FALSE(isSeen());
    game.Press("ship").Wait(0.5f);
    EXPECT_TRUE(isSeen());
}

TEST(PlainArrows, PointWhereTheyLead) {
    SmallGame game(Snow().stages);
    game.Press("sledge/left").Settle();
    EXPECT_LT(game.Find("sledge/down").Position().y, game.Find("sledge").Position().y);
}

// On ordinary floors, which aren't slippery, and from one to the next.
TEST(PlainFigures, WalkAtTheirSpeed) {
    const std::string room = Thing("room", {}, R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" },
        { "type": "BoxCollider2D", "_size": [400, 100], "_isTrigger": true }, { "type": "MapPiceController", "_sprites": ["."] })");
    SmallGame game(
        Stage(R"({ "type": "MgPastTwoController", "_player": "girl", "_spawn": "start", "_winObject": "end",
                   "_mapPices": ["left/room", "right/room"], "_slots": ["left", "right"] })",
              Thing("left", {-200, 0}, "", room) + "," + Thing("right", {200, 0}, "", room) + "," +
                  Thing("start", {-200, 0}, "") + "," +
                  Thing("floor", {-225, -30}, R"({ "type": "BoxCollider2D", "_size": [450, 20] })") + "," +
                  Thing("next_floor", {225, -30}, R"({ "type": "BoxCollider2D", "_size": [450, 20] })") + "," +
                  Thing("end", {400, 0}, R"({ "type": "BoxCollider2D", "_size": [20, 90], "_isTrigger": true },
                                            { "type": "Obstacle", "_type": "winTrigger" })") +
                  "," + Thing("girl", {}, R"({ "type": "BoxCollider2D", "_size": [40, 40] },
                                { "type": "MG::PastTwo::Figurine", "_direction": "right", "_walkSpeed": 100, "_gravity": 250,
                                  "_windPower": 10 })")));
    const float start = game.Find("girl").Position().x;
    game.Wait(3);
    EXPECT_NEAR(game.Find("girl").Position().x, start + 300, 20);
}

TEST(PlainFigures, AreSeenThoughTheyWaitSwitchedOff) {
    const std::string kind = R"({ "type": "MG::Fightwithcyanide::MmgFightwithcyanide)";
    SmallGame game(Stage(
        kind + R"(Stage", "_canvasGroup": ".", "_character": "beetle", "_startPoint": "start", "_winPoint": "end" })",
        Thing("start", {-100, 0}, "") + "," + Thing("end", {100, 0}, "") + R"(, { "active": false, )" +
            Sprite("beetle", {}, R"({ "type": "Body2D", "_gravityScale": 0 }, )" + kind + R"(Character" })")
                .substr(1)));
    game.Drag("beetle", "end").Wait(1);
    EXPECT_TRUE(game.IsWon());
}

// Whoever runs into a wall is turned by it.
TEST(PlainFigures, StandAtTheirStartAsTheyWereDrawn) {
    const std::string kind = R"({ "type": "MG::Fightwithcyanide::MmgFightwithcyanide)";
    SmallGame game(Stage(kind + R"(Stage", "_character": "beetle", "_startPoint": "start", "_winPoint": "end" })",
                         Thing("start", {-100, 0}, "") + "," + Thing("end", {400, 0}, "") + "," +
                             Thing("wall", {0, -60}, R"({ "type": "BoxCollider2D", "_size": [30, 100] })") +
                             R"(, { "angle": 10, )" +
                             Sprite("beetle", {},
                                    R"({ "type": "Body2D", "_gravityScale": 0 },
                                    { "type": "CircleCollider2D", "_radius": 25 }, )" +
                                        kind + R"(Character" })")
                                 .substr(1)));
    game.Drag("beetle", "wall").Wait(0.5f);
    EXPECT_GT(std::abs(game.Find("beetle").Angle() - 10), 1);
    game.Reset();
    EXPECT_NEAR(game.Find("beetle").Angle(), 10, 0.1f);
}

// The second board waits to fade in at the same place, and the first one has faded out there.
TEST(PlainFigures, MeetNoWallsOfOtherBoards) {
    const auto maze = [](const std::string& name, float wall, const std::string& tasks, const std::string& isVisible) {
        const std::string kind = R"({ "type": "MG::Fightwithcyanide::MmgFightwithcyanide)";
        return Thing(name, {},
                     kind + R"(Stage", "_character": "beetle", "_startPoint": "start", "_winPoint": "end", ")" + tasks +
                         R"(": [ { "type": "MgStageTaskFade", "_canvasGroup": ".", "_isVisible": )" + isVisible +
                         R"(, "_duration": 0.2 } ] }, { "type": "CanvasGroup" })",
                     Thing("start", {-200, wall}, "") + "," + Thing("end", {200, wall}, "") + "," +
                         Thing("wall", {0, -wall}, R"({ "type": "BoxCollider2D", "_size": [30, 100] })") + "," +
                         Sprite("beetle", {},
                                R"({ "type": "Body2D", "_gravityScale": 0 },
                                    { "type": "CircleCollider2D", "_radius": 25 }, )" +
                                    kind + R"(Character" })"));
    };
    SmallGame game("[" + maze("first", 100, "_endTasks", "false") + "," + maze("second", -100, "_beginTasks", "true") +
                   "]");
    for (const std::string board : {"first", "second"}) game.Drag(board + "/beetle", board + "/end").Wait(1).Settle();
    EXPECT_TRUE(game.IsWon());
}

// What carries the glow-worms together waits switched off.
TEST(PlainFigures, AreSeenWhenTheyAreCarried) {
    std::string stages = Meadow().stages;
    const std::string carrier = R"("name": "together")";
    stages.replace(stages.find(carrier), carrier.size(), carrier + R"(, "active": false)");
    SmallGame game(stages);
    game.Press("tile_1_1").Settle();
    EXPECT_TRUE(game.IsShown("turf/together"));
}

// Letters on a wire, of which only those are seen that have been pressed.
TEST(PlainFigures, MayWaitUntilTheyArePressed) {
    const auto letter = [](const std::string& name) {
        return R"({ "active": false, )" +
               Picture(name, {-200, 0}, "", Thing("text", {}, R"({ "type": "UiRect" }, { "type": "Text" })")).substr(1);
    };
    SmallGame game(Stage(
        R"({ "type": "MmgAuthordreamStage", "_lettersInPressOrder": "AB", "_movingLetters": ["wire/letter_*"],
                              "_movingLettersParentCanvas": "wire", "_positions": [ { "Waypoints": ["first"] }, { "Waypoints": ["second"] } ] })",
        Thing("first", {}, "") + "," + Thing("second", {200, 0}, "") + "," +
            Thing("wire", {}, R"({ "type": "CanvasGroup" })", letter("letter_1") + "," + letter("letter_2")) + "," +
            Picture("a", {0, 200}, Bound("MmgAuthordreamStage", "OnButtonClick", R"("name:Text")"),
                    Thing("name", {}, R"({ "type": "UiRect" }, { "type": "Text", "_text": "A" })"))));
    EXPECT_FALSE(game.IsShown("letter_1"));
    game.Press("stage/a").Wait(1);
    EXPECT_TRUE(game.IsShown("letter_1") && !game.IsShown("letter_2"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("letter_1"));
}

// Some act, and one is only turned round.
TEST(PlainFigures, AppearWhereTheyAct) {
    const auto off = [](const std::string& name, const std::string& components) {
        return R"(, { "name": ")" + name + R"(", "active": false, )" + components + " }";
    };
    SmallGame game(Stage(
        R"({ "type": "MgTarotcardsStage", "_bigCard": "sought", "_smallCards": ["bed"], "_rotatingGroups": ["row"] })",
        Sprite("bed", {}, R"({ "type": "MgTarotcardsSmallCard", "_cap": "." })") + "," +
            Sprite("sought", {0, 200}, R"({ "type": "MgTarotcardsBigCard", "_sprites": ["art/ui/glow"] })") +
            off("row", R"("components": [])") +
            off("boxers", R"("components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/boxing" } ])") +
            off("gate", R"("components": [ { "type": "Animator", "_clips": ["clips/grows"] } ])") +
            off("berta",
                R"("prefab": "puppets/puppet", "components": [ { "type": "SkeletonAnimator", "_skins": ["berta"] } ])")));
    EXPECT_TRUE(game.IsShown("stage/row"));

    for (const auto& [figure, animation] : {std::pair("boxers", "tam_strikes"), std::pair("gate", "grows")}) {
        EXPECT_FALSE(game.IsShown(figure));
        EXPECT_GT(Act(game.Find(figure), animation), 0);
        EXPECT_TRUE(game.IsShown(figure));
    }
    game.Get<Puppet>("berta").Act("glad");
    EXPECT_TRUE(game.IsShown("berta"));
}

TEST(PlainGroups, MayWaitSwitchedOff) {
    SmallGame game(Stage(
        R"({ "type": "MgDogAssemblingStage", "_puzzleGroup": "loose", "_leftButton": "left", "_rightButton": "right",
                   "_boneDependencies": [ { "PuzzlePiece": "loose/bone", "Bone": "place", "Zone": "place" } ] })",
        Picture("left", {-200, 0}, R"({ "type": "Button" })") + "," +
            Picture("right", {200, 0}, R"({ "type": "Button" })") + "," +
            Picture("place", {0, 100}, R"({ "type": "MgDogAssemblingBaseZone" })") +
            R"(, { "name": "loose", "active": false, "components": [ { "type": "CanvasGroup" } ], "children": [)" +
            Picture("bone", {0, -100}, R"({ "type": "MgDogAssemblingPuzzlePiece" })") + "] }"));
    EXPECT_TRUE(game.IsShown("bone"));
}

TEST(PlainGroups, OfLinesMayWaitSwitchedOff) {
    SmallGame game(Stars().stages);
    game.Press("star_1").Wait(0.5f).Press("star_3").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("lines"));
}

TEST(PlainGroups, OfLooseAndPlacedPiecesMayWaitSwitchedOff) {
    const std::string area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true })";
    const std::string waits = R"("active": false, "components": [ { "type": "CanvasGroup" } ])";
    SmallGame game(
        Stage(R"({ "type": "MgPaulsstoryStage", "_puzzlesGroup": "loose", "_puzzlesInPlaceGroup": "placed",
                              "_puzzlesData": [ { "Puzzle": "loose/scrap" } ] })",
              Thing("hole", {200, 0}, area) + R"(, { "name": "placed", )" + waits + R"( }, { "name": "loose", )" +
                  waits + R"(, "children": [)" +
                  Picture("scrap", {-200, 0},
                          area + R"(, { "type": "MgPaulsstoryPuzzle", "_targetCollider": "/game/stage/hole" })") +
                  "] }"));
    game.Drag({-200, 0}, {200, 0}).Wait(1);
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("placed/scrap"));
}

// The figure doesn't lie on the board, which is smaller, and what closes its knots waits switched off.
TEST(PlainBoards, MayBeSmallerThanWhatLiesElsewhere) {
    const std::string closes = R"("active": false, "components": [ { "type": "UiRect" }, { "type": "Image" } ] })";
    SmallGame game(
        Stage(R"({ "type": "MgKnotsStage", "_dots": ["net/knot_*"], "_dotsAdd": ["net/closes_*"], "_character": "girl",
                   "_relations": [ { "Dots": ["net/knot_1", "net/knot_2"] }, { "Dots": ["net/knot_2", "net/knot_3"] } ] })",
              R"({ "name": "net", "at": [50, 0], "scale": 0.6, "children": [)" + Picture("knot_1", {-200, 0}, Listens) +
                  "," + Picture("knot_2", {0, 0}, Listens) + "," + Picture("knot_3", {200, 0}, Listens) +
                  R"(, { "name": "closes_1", )" + closes + R"(, { "name": "closes_2", )" + closes +
                  R"(, { "name": "closes_3", )" + closes + "] }," + Picture("girl", {})));
    EXPECT_NEAR(game.Find("girl").Position().x, game.Find("knot_1").Position().x, 0.1f);
    EXPECT_FALSE(game.IsShown("closes_1"));
    game.Press("knot_2").Wait(0.5f).Settle();
    EXPECT_TRUE(game.IsShown("closes_1"));
    EXPECT_FALSE(game.IsShown("closes_2"));
}

// The car begins on the cell that says so, and never comes anew.
TEST(PlainBoards, MayBeMadeOfCellsThatLieInTheScene) {
    const std::string kind = R"({ "type": "MG::GhostFight::)";
    std::string cells;
    for (int i = 0; i < 16; ++i)
        cells += Picture("cell_" + std::to_string(10 + i), {80.0f * (i / 4), 80.0f * (i % 4)},
                         kind + "Tile\"" + (i == 5 ? R"(, "_defaultPiece": "../car" })" : " }")) +
                 ",";
    const auto piece = [](const std::string& name, int type) {
        return Picture(name, {}, R"({ "type": "GamePiece", "_setPieceType": )" + std::to_string(type) + " }");
    };
    SmallGame game(
        Stage(kind + R"(MgDodgeCarStage", "_match3Board": "road", "_targetType": 9, "_targetTiles": ["road/cell_10"],
                                   "_failTiles": ["road/cell_25"] })",
              Thing("road", {-300, -100}, kind + R"(BoardCustom", "_width": 4, "_height": 4, "_grid": ["cell_*"],
                                                               "_pieces": ["a", "b", "c", "d"] })",
                    cells + piece("a", 1) + "," + piece("b", 2) + "," + piece("c", 3) + "," + piece("d", 4) + "," +
                        piece("car", 9))));
    int cars = 0;
    for (const SceneObject* thing : game.Find("road").Children()) {
        if (!thing->Name().starts_with("car") || !thing->IsActive()) continue;
        ++cars;
        EXPECT_NEAR((Vec2(thing->Position()) - Vec2(game.Find("cell_15").Position())).Length(), 0, 0.1f);
    }
    EXPECT_EQ(cars, 1);
    game.Skip();
    EXPECT_TRUE(game.IsWon());
}

// The cells' pictures lie over the pieces here.
TEST(PlainBoards, HearPressesOnTheirCells) {
    const std::string kind = R"({ "type": "MG::GhostFight::)";
    const auto piece = [](const std::string& name, int type) {
        return Picture(name, {}, R"({ "type": "GamePiece", "_setPieceType": )" + std::to_string(type) + " }");
    };
    const std::vector<std::string> start = {"c", "a", "b", "a", "c", "car", "b", "a", "c"};  // column by column
    std::string cells;
    for (int i = 0; i < 9; ++i)
        cells += (i ? "," : "") + Picture("cell_" + std::to_string(i), {80.0f * (i / 3), 80.0f * (i % 3)},
                                          kind + R"(Tile", "_defaultPiece": "../../road/)" + start[i] + "\" }");
    SmallGame game(
        Stage(kind +
                  R"(MgDodgeCarStage", "_match3Board": "road", "_targetType": 9,
                                 "_targetTiles": ["cells/cell_3", "cells/cell_4"] })",
              Thing("road", {}, kind + R"(BoardCustom", "_width": 3, "_height": 3, "_grid": ["../cells/cell_*"],
                                    "_pieces": ["a", "b", "c"] })",
                    piece("a", 1) + "," + piece("b", 2) + "," + piece("c", 3) + "," + piece("car", 9)) +
                  "," + Thing("cells", {}, "", cells)));
    game.Drag(game.Find("cell_3").Position(), game.Find("cell_4").Position()).Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainLosses, LeaveNothingBehind) {
    std::string stages = Pipes().stages;
    const std::string first = R"("_columnsCounter": 3)";
    stages.replace(stages.find(first), first.size(),
                   first + R"(, "_poolTime": 2, "_stepsOnHighWater": [ { "REMOVEFROMLOCATION": "dive" } ])");
    SmallGame game(stages);
    game.Until(
            "the water has taken it", [&] { return !game.IsShown("dive"); }, 5)
        .Wait(2);
    EXPECT_TRUE(game.IsShown("dive"));
}

// What carries its parts as they slide waits switched off, and so does what moves in the end.
TEST(PlainBoards, CanBeFoldedWithoutStages) {
    std::string tiles;
    for (int i = 0; i < 8; ++i) tiles += (i ? "," : "") + Picture("tile_" + std::to_string(i), {});
    const auto place = [](const std::string& name) { return R"({ "active": false, "name": ")" + name + "\" },"; };
    for (const std::string marks : {"", R"("_selectorCursor": "hand", "_selectorRect": "frame",)"}) {
        SmallGame game(
            "[" +
                Thing("map", {},
                      R"({ "type": "UiRect" }, { "type": "CanvasGroup" }, { "type": "MgRoadMapController", )" + marks +
                          R"(
                                             "_tiles": ["whole/tile_*"], "_columnsCount": 2, "_targetRemoveRows": [1, 2],
                                             "_rowsHandlers": ["fold"], "_mainRoot": "whole", "_backgroundRoot": "below",
                                             "_moveFirstRoot": "upper", "_moveSecondRoot": "lower",
                                             "_animation": "flag", "_animWinClipName": "grows" })",
                      Thing("whole", {}, "", tiles) + "," + place("below") + place("upper") + place("lower") +
                          place("hand") + Picture("frame", {}) + "," + Picture("fold", {}, Listens) +
                          R"(, { "name": "flag", "active": false, "components": [
                             { "type": "ClipPlayer", "_clips": ["clips/grows"] } ] })") +
                "]",
            "MgRoadManager");
        game.Press("fold").Wait(0.1f);
        EXPECT_TRUE(game.IsShown("upper/tile_0"));
        game.Wait(2).Settle();
        EXPECT_TRUE(game.IsWon());
    }
}

TEST(PlainBoards, LeadWhatLiesElsewhere) {
    const std::string kind = R"({ "type": "MG::Safebreaking::MmgSafebreaking)";
    SmallGame game(Stage(kind + R"(Stage", "_movingObj": "hand", "_dots": ["dial/dot"], "_winDotIndex": 1 })",
                         R"({ "name": "dial", "at": [50, 0], "scale": 0.6, "children": [)" +
                             Thing("dot", {100, 0}, kind + R"(Dot" })") + "] }, " + Picture("hand", {})));
    EXPECT_NEAR(game.Find("hand").Position().x, 110, 0.1f);
}

TEST(PlainBoards, CarryWhoeverLivesElsewhere) {
    const auto leaf = [](const std::string& name, int x, int type) {
        return Picture(name, {90.0f * static_cast<float>(x), 0},
                       R"({ "type": "MmgToadonleavesTile", "X": )" + std::to_string(x) + R"(, "Type": )" +
                           std::to_string(type) + " }");
    };
    SmallGame game(Stage(R"({ "type": "MmgToadonleavesStage", "_board": "pond", "_character": "toad" })",
                         R"({ "name": "pond", "at": [50, 80], "scale": 0.6, "components": [
                              { "type": "MmgToadonleavesBoard", "_tiles": ["leaf_*"] } ], "children": [)" +
                             leaf("leaf_1", 0, 2) + "," + leaf("leaf_2", 1, 0) + "," + leaf("leaf_3", 2, 1) + "] }," +
                             Picture("toad", {}, R"({ "type": "CanvasGroup", "_blocksRaycasts": false })")));
    EXPECT_EQ(game.Find("toad").Position(), game.Find("leaf_1").Position());
    game.Press("leaf_2").Wait(0.5f).Settle();
    EXPECT_EQ(game.Find("toad").Position(), game.Find("leaf_2").Position());
}

TEST(PlainBoards, HoldPiecesOfSeveralParents) {
    const auto shelf = [](const std::string& book, const std::string& place, const std::string& lies) {
        return "{ " + lies + R"(, "children": [)" +
               Picture(book, {},
                       R"({ "type": "MG::BookShelf::SwapObject", "_add": "mark", "_rightPosition": )" + place +
                           R"(, "_currentPosition": )" + place + " }",
                       Thing("mark", {}, "")) +
               "] }";
    };
    SmallGame game(Stage(R"({ "type": "MG::BookShelf::BookShelfController", "_objects": ["low/thin", "high/thick"],
                              "_startObjectsIndexes": [1, 0] })",
                         shelf("thin", "0", R"("name": "low", "at": [-200, 0], "scale": 0.5)") + "," +
                             shelf("thick", "1", R"("name": "high", "at": [200, 50], "scale": 2, "angle": 90)")));
    const Vec2 low{-200, 0}, high{200, 50};
    EXPECT_LT((Vec2(game.Find("thin").Position()) - high).Length(), 0.1f);
    EXPECT_LT((Vec2(game.Find("thick").Position()) - low).Length(), 0.1f);
    game.Press("thin").Settle().Press("thick").Settle();
    EXPECT_LT((Vec2(game.Find("thin").Position()) - low).Length(), 0.1f);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainBoards, AreWalkedOnByWhoeverLiesBesideThem) {
    SmallGame game(Maze().stages);
    EXPECT_NEAR(game.Find("girl").Position().x, -100, 0.1f);  // the second cell of a board that begins at -200
    game.Press("way_right").Wait(1.5f);
    EXPECT_NEAR(game.Find("girl").Position().x, 200, 0.1f);
}

// The corners are those of a picture that is smaller than the room, and may be turned.
TEST(PlainBoards, LieBetweenCornersAnywhere) {
    const std::string kind = R"({ "type": "MG::Basementlabyrinth::MgBasementlabyrinth)";
    for (const auto& [angle, start] : {std::pair("0", Vec2(0, 0)), std::pair("90", Vec2(50, -50))}) {
        SmallGame game(
            Stage(kind + R"(Stage", "_character": "girl" }, )" + kind + R"(Scheme", "Scheme": [[true], [true]],
                                  "Finish": { "Column": 1, "Row": 0 }, "Start": { "Column": 0, "Row": 0 },
                                  "TopLeftCorner": "picture/a", "BottomLeftCorner": "picture/b", "TopRightCorner": "picture/c" })",
                  R"({ "name": "picture", "at": [50, 0], "scale": 0.5, "angle": )" + std::string(angle) +
                      R"(, "children": [)" + Thing("a", {-200, 100}, "") + "," + Thing("b", {-200, -100}, "") + "," +
                      Thing("c", {200, 100}, "") + "] }," + Picture("girl", {}, kind + R"(Character" })")));
        EXPECT_LT((Vec2(game.Find("girl").Position()) - start).Length(), 0.1f) << angle;
    }
}

TEST(PlainCovers, AreSeenThoughTheyWaitSwitchedOff) {
    SmallGame game(Stage(R"({ "type": "MgOntheboatStage", "_backRootGameObject": "shore", "_barriersRoot": "shore",
                              "_buttonLeft": "left", "_buttonRight": "right", "_blackScreen": "dark" })",
                         Thing("shore", {}, "") + "," + Picture("left", {-100, 0}, R"({ "type": "Button" })") + "," +
                             Picture("right", {100, 0}, R"({ "type": "Button" })") +
                             R"(, { "name": "dark", "active": false, "components": [
                                { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
                                { "type": "Image" } ] })"));
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("stage/dark")), 0);
    game.Manager().ResetMg();
    game.Wait(0.4f);
    EXPECT_TRUE(game.IsShown("stage/dark"));
    EXPECT_GT(CanvasGroup::AlphaOf(game.Find("stage/dark")), 0);
}

TEST(PlainScenery, KeepsItsSizeAsItComesNearer) {
    SmallGame game(Stage(R"({ "type": "MgOntheboatStage", "_backRootGameObject": "shore", "_barriersRoot": "course",
                              "_buttonLeft": "left", "_buttonRight": "right" })",
                         R"({ "name": "shore", "scale": 0.5, "active": false }, )" + Thing("course", {}, "") + "," +
                             Picture("left", {-100, 0}, R"({ "type": "Button" })") + "," +
                             Picture("right", {100, 0}, R"({ "type": "Button" })")));
    EXPECT_TRUE(game.Find("stage/shore").IsActive());
    EXPECT_NEAR(game.Find("stage/shore").LocalScale().x, 0.5f, 0.05f);
}

TEST(PlainScenery, IsMovedThoughTheGameIsLeft) {
    SmallGame game(
        Stage(R"({ "type": "MmgBypassTrapStage", "_back": "wall" })",
              Picture("wall", {}) + "," + Thing("aside", {100, 0}, "") + "," +
                  Picture("push", {0, 200}, Bound("MmgBypassTrapStage", "MoveBack", R"("/game/stage/aside")"))));
    game.Press("push").Wait(0.2f);
    game.CloseAndReopen();
    game.Wait(1);
    EXPECT_NEAR(game.Find("stage/wall").Position().x, 100, 0.1f);
}

// Two cups on each other's places. At first the light of each lies over the other one.
std::string Cups(bool areLightsOn) {
    const std::string kind = R"({ "type": "MgBridgecrossingSt)";
    const auto cup = [&](const std::string& name, float x) {
        return Picture(
            name, {x, 0}, kind + R"(one", "_correctPositionAdd": "steam" })",
            R"({ "name": "steam", "active": )" + std::string(areLightsOn ? "true" : "false") + R"(, "at": [)" +
                std::to_string(2 * x) +
                R"(, 0], "components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" } ] })");
    };
    return Stage(kind + R"(age", "_stones": ["cup_*"], "_swapIndexes": [ { "SwapIndexes": [0, 1] },
                        { "SwapIndexes": [0, 1] } ] })",
                 cup("cup_1", -100) + "," + cup("cup_2", 100));
}

TEST(PlainScenery, IsSeenThoughItWaitsSwitchedOff) {
    SmallGame game(Scenery().stages);
    game.Press("small_tree").Wait(1);
    EXPECT_TRUE(game.IsShown("stage/tree"));
}

TEST(PlainLights, AreSeenThoughTheyWaitSwitchedOff) {
    SmallGame game(Cups(false));
    EXPECT_FALSE(game.IsShown("cup_1/steam"));
    game.Press("cup_1").Wait(2);
    EXPECT_TRUE(game.IsShown("cup_1/steam"));
}

TEST(PlainLights, MayBeCopiesOfOneThatWaitsUnseen) {
    const std::string kind = R"({ "type": "MG::Atticrenovation::MgAtticrenovation)";
    for (const std::string waits : {R"("active": false, "components": [ { "type": "Image" } ])",
                                    R"("components": [ { "type": "Image", "_color": [1, 1, 1, 0] } ])"}) {
        SmallGame game(Stage(kind + R"(Stage", "_board": "floor", "_dragables": ["lamp"], "_lightImage": "light",
                                  "_winPositions": [ { "X": 0, "Y": 0 } ], "_speed": 800, "_minDistanceToDrop": 60 })",
                             Thing("floor", {}, kind + R"(Board", "_tiles": [["tile"], ["other"]] })",
                                   Picture("tile", {}) + "," + Picture("other", {100, 0})) +
                                 "," + Picture("lamp", {0, 200}, kind + R"(Dragable" })") + R"(, { "name": "light", )" +
                                 waits + " }"));
        game.Drag("stage/lamp", "floor/tile").Wait(1);
        for (const char* light : {"tile/light", "other/light"})
            EXPECT_TRUE(game.IsShown(light) && game.Get<Tintable>(light).GetColor().a > 0) << light << waits;
    }
}

TEST(PlainBoards, MaySayOnlyWhereTheyHaveTiles) {
    const std::string kind = R"({ "type": "MG::Atticrenovation::MgAtticrenovation)";
    SmallGame game(Stage(kind + R"(Stage", "_board": "floor", "_dragables": ["lamp"], "_lightImage": "light",
                              "_winPositions": [ { "X": 1, "Y": 1 } ] })",
                         Thing("floor", {}, kind + R"(Board", "CustomCellDrawing": [[false, true], [true, true]],
                                                 "_patterns": { "#": "/game/stage/tile" } })") +
                             "," + Picture("tile", {}) + "," + Picture("light", {}) + "," +
                             Picture("lamp", {0, 200}, kind + R"(Dragable" })")));
    game.Drag("stage/lamp", "floor/tile_1_1").Wait(2);
    EXPECT_TRUE(game.IsWon());
}

// What is copied, or shown later, may lie about in the scene.
TEST(PlainLights, GoOutWhereTheyWereLeftOn) {
    const std::string doors = R"({ "type": "MG::Doorbreaking::MmgDoorbreaking)";
    const std::array games = {
        Stage(R"({ "type": "MgPursuitStage", "_puzzles": ["piece"], "_startRotations": [1], "_puzzleField": "piece" })",
              Picture("piece", {}, R"({ "type": "MgPursuitPuzzle", "_add": "/game/stage/light" })") + "," +
                  Picture("light", {})),
        Stage(R"({ "type": "MgSettingtrapStage", "_taskImages": ["task"], "_clickCircles": ["trap"],
                   "_progressBar": "bar", "_fallingObjectPrefabs": ["light"], "_fallingObjectsParent": "air" })",
              Picture("task", {}) + "," + Picture("trap", {}, R"({ "type": "MgSettingtrapClickObject" })") + "," +
                  Thing("bar", {}, R"({ "type": "UiRect" }, { "type": "RectMask" })") + "," + Thing("air", {}, "") +
                  "," + Picture("light", {}, R"({ "type": "MgSettingtrapFallingObject" })")),
        Stage(doors + R"(Stage", "_beginSignObject": "begin", "_endSignObject": "end", "_connectionVfx": "light" })",
              Thing("begin", {}, doors + R"(SignObject" })") + "," + Thing("end", {}, doors + R"(SignObject" })") +
                  "," + Picture("light", {}))};
    for (const std::string& stages : games) {
        SmallGame game(stages);
        game.Warned("is solved before it is played");  // the last one
        EXPECT_FALSE(game.IsShown("stage/light")) << stages;
    }
}

// Nobody sees them go out when the game is opened.
TEST(PlainLights, AreOutFromTheBeginning) {
    SmallGame game(Stage(
        R"({ "type": "MG::MmgEvilPumpkinsStageController", "Candles": ["candle"], "Pumpkins": ["lantern"] })",
        Picture("candle", {}, R"({ "type": "MG::MmgEvilPumpkinsToggle" })") + "," +
            Picture("lantern", {0, 200},
                    R"({ "type": "MG::MmgEvilPumpkinsPumkin", "toggles": ["../candle"], "activeTogglesCountToWin": 1,
                         "_addLight": "glow" })",
                    Picture("glow", {}))));
    EXPECT_EQ(game.Get<Tintable>("lantern/glow").GetColor().a, 0);
}

// They are there before they can be seen.
TEST(PlainLights, TakeNoPresses) {
    SmallGame game(Cups(true));
    game.Press("cup_1").Wait(2);
    EXPECT_TRUE(game.IsWon());
}

// Nothing says of them that they are no raycast targets.
TEST(PlainLights, MayLieInALayerAboveAll) {
    const std::string kind = R"({ "type": "MG::BookShelf::)";
    const std::string wide = R"({ "type": "UiRect", "_sizeDelta": [400, 200] }, { "type": "Image" })";
    const auto book = [&](const std::string& place) {
        return Picture("book_" + place, {place == "0" ? 0.f : 100.f, 0},
                       kind + R"(SwapObject", "_add": "/game/stage/marks/mark_)" + place + R"(", "_rightPosition": )" +
                           place + R"(, "_currentPosition": )" + place + " }");
    };
    SmallGame game(Stage(kind + R"(BookShelfController", "_objects": ["shelf/book_*"], "_startObjectsIndexes": [1, 0],
                                   "_endTasks": [ { "type": "MgStageTaskFade", "_canvasGroup": "end", "_isVisible": true } ] })",
                         Thing("shelf", {}, "", book("0") + "," + book("1")) + "," +
                             Thing("marks", {}, "", Thing("mark_0", {}, wide) + "," + Thing("mark_1", {}, wide)) + "," +
                             Thing("end", {}, wide + R"(, { "type": "CanvasGroup", "_alpha": 0 })")));
    game.Press(Vec2{0, 0}).Wait(0.5f);
    EXPECT_TRUE(game.IsShown("mark_1"));
    game.Press(Vec2{100, 0}).Wait(2);
    EXPECT_TRUE(game.IsWon());
}

// The last piece lies right from the start, where nothing can be chosen.
TEST(PlainLights, ShineOnlyOnWhatIsChosen) {
    const std::string kind = R"({ "type": "MgSecretInformation)";
    const auto slot = [&](const std::string& name, float x, const std::string& piece) {
        return Picture(name, {x, 0},
                       kind + R"(Slot", "_targetItem": "../)" + piece + R"(", "_selectionController": "." },
                              { "type": "SelectionController", "_selectionAdd": "light" })",
                       Picture("light", {}));
    };
    const std::string piece = kind + R"(Item" })", button = R"({ "type": "Button" })";
    SmallGame game(Stage(kind + R"(Stage", "_items": ["piece_*"], "_slots": ["slot_*"], "_backgroundBtn": "back",
                                    "_rotateBtn": "turn", "_dragRoot": ".", "_piecesRoot": "." })",
                         Picture("back", {0, 200}, button) + "," + Picture("turn", {0, -200}, button) + "," +
                             slot("slot_1", -100, "piece_2") + "," + slot("slot_2", 0, "piece_1") + "," +
                             slot("slot_3", 100, "piece_3") + "," + Picture("piece_1", {}, piece) + "," +
                             Picture("piece_2", {}, piece) + "," + Picture("piece_3", {}, piece)));
    for (const char* light : {"slot_1/light", "slot_3/light"}) EXPECT_FALSE(game.IsShown(light)) << light;
}

// Nothing says of them that they wait for a pointer or a press.
TEST(PlainLights, ShineOnlyOnWhatIsPointedAt) {
    const std::string kind = R"({ "type": "MmgRoadToParis)";
    SmallGame game(Stage(
        kind + R"(Stage", "_slots": ["near", "far"], "_setPins": ["sheep"] })",
        Thing("near", {-100, 0}, kind + R"(Slot", "_possiblePaths": ["../far"] })") + "," +
            Thing("far", {100, 0}, kind + R"(Slot" })") + "," +
            Picture("sheep", {}, kind + R"(Pin", "_initialPath": "../near", "_correctPathPoint": "../far",
                                                  "_highlight": "light" })",
                    Picture("light", {})) +
            "," +
            Picture("tab", {0, 200},
                    R"({ "type": "MiniGames::mmg_proof::Scripts::MmgProofPhoneButton", "_add": "flash" })",
                    Picture("flash", {})) +
            "," + Picture("drop", {0, -200}, R"({ "type": "GamePiece", "_light": "light" })", Picture("light", {}))));
    for (const char* light : {"sheep/light", "tab/flash", "drop/light"}) EXPECT_FALSE(game.IsShown(light)) << light;
    game.Point({-100, 0}).Frames(2);
    EXPECT_TRUE(game.IsShown("sheep/light"));
    game.Press("tab").Frames(2);
    EXPECT_TRUE(game.IsShown("tab/flash") && !game.IsShown("sheep/light"));
}

// Both stages are in view from the start.
TEST(PlainLights, WaitForTheirStage) {
    const auto stage = [](const std::string& name) {
        return Thing(name, {}, R"({ "type": "MmgEvidenceStage", "dragObjectEvidences": ["shell"],
                                    "dropZoneEvidences": ["cushion"], "startState": [-1], "winState": [0] })",
                     Picture("shell", {}, R"({ "type": "DragObjectEvidence" })") + "," +
                         Picture("cushion", {200, 0}, R"({ "type": "DropZoneEvidence", "_currectLight": "light" })",
                                 Picture("light", {})));
    };
    SmallGame game("[" + stage("first") + "," + stage("second") + "]");
    for (const char* light : {"first/cushion/light", "second/cushion/light"})
        EXPECT_FALSE(game.IsShown(light)) << light;
}

// The scene has them upright, as they are in the end.
TEST(PlainBoards, ThatLieBesideTheFirstAreSeenAsTheyBegin) {
    const auto stage = [](const std::string& name) {
        return Thing(name, {}, R"({ "type": "MgAlbumSevenStage", "_puzzlePieces": ["photo"] })",
                     Picture("photo", {}, R"({ "type": "MgAlbumSevenPuzzlePiece", "_startAngle": 240 })"));
    };
    SmallGame game("[" + stage("first") + "," + stage("second") + "]");
    for (const char* photo : {"first/photo", "second/photo"}) EXPECT_NEAR(game.Find(photo).Angle(), 240, 0.1f) << photo;
}

// The second stage fades in before its tasks begin, one of which switches its board on.
TEST(PlainBoards, MayWaitSwitchedOffForTheirTask) {
    const std::string isNext = R"(, "_beginTasks": [ { "type": "MgStageTaskSetActive", "_target": "..",
                                                       "_isActive": true } ])";
    const auto board = [](const std::string& name, const std::string& tasks) {
        return Thing(name, {}, "",
                     Thing(name + "_stage", {},
                           R"({ "type": "MgPursuitStage", "_puzzles": ["path"], "_startRotations": [1],
                                                     "_puzzleField": "." )" +
                               tasks + " }",
                           Picture("path", {}, R"({ "type": "MgPursuitPuzzle" })")));
    };
    std::string second = board("second", isNext);
    second.insert(1, R"( "active": false, )");
    SmallGame game("[" + board("first", "") + "," + second + "]");
    game.Skip();
    EXPECT_TRUE(game.IsShown("second/second_stage/path"));
    game.CloseAndReopen();
    game.Skip();
    EXPECT_TRUE(game.IsWon());
}

// The scene draws them all, and nobody whom they like stands below the first.
TEST(PlainLights, BurnOnlyWhereTheyShould) {
    const std::string kind = R"({ "type": "MG::SkeletonArms::MmgSkeletonarms)";
    const auto lamp = [&](const std::string& name, float x, const std::string& liked) {
        return Picture(name, {x, 100}, kind + R"(Chain", "_targetItems": ["../)" + liked + R"("] })") + "," +
               Thing("below_" + name, {x, 0}, kind + R"(Slot", "_connectedChains": ["../)" + name + R"("] })") + ",";
    };
    SmallGame game(Stage(kind + R"(Stage", "_items": ["ann", "ben", "cid"],
                                    "_slots": ["below_lamp_*"] })",
                         lamp("lamp_1", -100, "ben") + lamp("lamp_2", 0, "ann") + lamp("lamp_3", 100, "cid") +
                             Picture("ann", {}, Listens) + "," + Picture("ben", {}, Listens) + "," +
                             Picture("cid", {}, Listens)));
    EXPECT_EQ(game.Get<Tintable>("lamp_1").GetColor().a, 0);
    EXPECT_EQ(game.Get<Tintable>("lamp_3").GetColor().a, 1);
}

// The light comes with the pointer and lies over what it shines on. A chip may be its own body.
TEST(PlainLights, StayOnWhatIsChosen) {
    const std::string kind = R"({ "type": "MG::Corners::MmgCorners)";
    const std::string light = R"({ "name": "light", "active": false, "components": [
                                   { "type": "UiRect" }, { "type": "Image" } ] })";
    const auto lit = [&](const std::string& path) {
        return Listens + R"(, { "type": "PointerEnterHandler", "_focusObject": ")" + path + "\" }";
    };
    SmallGame game(Stage(kind + R"(Stage", "_board": "board", "_chips": ["whole", "part"] })",
                         Thing("board", {}, kind + R"(Scheme", "Scheme": [[1], [1]], "UpperLeftCorner": "../a",
                                                     "UpperRightCorner": "../b", "BottomLeftCorner": "../c" })") +
                             "," + Thing("a", {-100, 50}, "") + "," + Thing("b", {100, 50}, "") + "," +
                             Thing("c", {-100, -50}, "") + "," +
                             Picture("whole", {}, kind + R"(Chip", "_chip": "." }, )" + lit("light"), light) + "," +
                             Thing("part", {}, kind + R"(Chip", "_chip": "body" })",
                                   Picture("body", {}, lit("../light")) + "," + light)));
    const auto isLit = [&](const char* chip) { return game.IsShown("stage/" + std::string(chip) + "/light"); };
    game.Point(game.Find("part/body").Position()).Wait(0.5f).Press("part/body").Wait(0.5f);
    EXPECT_TRUE(isLit("part"));
    game.Press("whole").Wait(0.5f);
    EXPECT_TRUE(isLit("whole") && !isLit("part"));
}

// A puppet's first child is its light, and the scene has left it on.
TEST(PlainLights, NeedNobodyWhoHearsThePointer) {
    const auto puppet = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, Bound("MmgFiguresStage", "OnFigureClick", "\"/game/stage/" + name + "\""),
                       Picture("light", {}));
    };
    SmallGame game(Stage(R"({ "type": "MmgFiguresStage", "_figures": ["ann", "ben"], "_shadows": ["shade_1", "shade_2"],
                              "_winFiguresOrder": ["ben", "ann"] })",
                         puppet("ann", -100) + "," + puppet("ben", 100) + "," + Picture("shade_1", {-100, -100}) + "," +
                             Picture("shade_2", {100, -100})));
    EXPECT_FALSE(game.IsShown("ann/light") || game.IsShown("ben/light"));
    game.Press("ann").Settle();
    EXPECT_TRUE(game.IsShown("ann/light") && !game.IsShown("ben/light"));
}

// No way is marked between their places.
TEST(PlainPieces, TakeTheShortWay) {
    const std::string bird = R"({ "type": "MgSecretorderItem" })";
    SmallGame game(Stage(R"({ "type": "MgSecretorderStage", "_items": ["gull", "wren"], "_defaultState": [1, 0],
                              "_relations": [ { "First": 0, "Second": 1 } ] })",
                         Picture("gull", {-100, 0}, bird) + "," + Picture("wren", {100, 0}, bird)));
    game.Press("gull").Settle().Press("wren").Settle();
    EXPECT_NEAR(game.Find("gull").Position().x, -100, 0.1f);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainBoards, OfOneLayerNeedNoLever) {
    const std::string tile = R"({ "type": "MgVideochronicleItem", "_index": )";
    SmallGame game(Stage(R"({ "type": "MgVideochronicleStage", "_tiles": ["ebb", "flood"] })",
                         Picture("ebb", {-100, 0}, tile + "1 }") + "," + Picture("flood", {100, 0}, tile + "0 }")));
    game.Press("ebb").Settle().Press("flood").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainBoards, OfOneSectionNeedNotMove) {
    const std::string place = R"({ "type": "MgKingdomhistoryObject" })";
    SmallGame game(Stage(R"({ "type": "MgKingdomhistoryStage", "_objectsPlaces": ["ebb", "flood"],
                              "_winObjectsPlaces": ["flood", "ebb"], "_placeHolder": "hand" })",
                         Picture("ebb", {-100, 0}, place, Picture("cat", {}, "", Picture("light", {}))) + "," +
                             Picture("flood", {100, 0}, place, Picture("dog", {}, "", Picture("light", {}))) + "," +
                             Thing("hand", {0, 200}, "")));
    for (const char* next : {"ebb", "flood", "ebb"}) game.Press(next).Settle();
    EXPECT_TRUE(game.IsWon());
}

// They are plain pictures that lie on the book, and the one that isn't true yet waits switched off.
TEST(PlainLights, TellHowABookStands) {
    SmallGame game(Stage(R"({ "type": "MgFriendsfearsStage", "_textsIds": ["mg_tiles", "mg_bells"],
                              "cellInfos": [ { "Zone": "book", "TextGO": "title", "WinBookGO": "right", "LossBookGO": "wrong" },
                                             { "Zone": "other", "TextGO": "title", "WinBookGO": "other", "LossBookGO": "other" } ],
                              "startState": [0, 0], "winState": [1, 1] })",
                         Picture("book", {}, Listens) + "," + Picture("other", {200, 0}, Listens) + "," +
                             R"({ "name": "title", "active": false, "components": [
                                { "type": "UiRect" }, { "type": "Text" } ] },)" +
                             Thing("wrong", {}, R"({ "type": "UiRect" }, { "type": "Image" })") +
                             R"(, { "name": "right", "active": false, "components": [
                                { "type": "UiRect" }, { "type": "Image" } ] })"));
    const auto isSeen = [&](const char* mark) {
        return game.IsShown(mark) && CanvasGroup::AlphaOf(game.Find(mark)) > 0;
    };
    EXPECT_TRUE(game.IsShown("stage/title") && isSeen("stage/wrong") && !isSeen("stage/right"));
    game.Press("stage/book").Wait(1);
    EXPECT_TRUE(isSeen("stage/right") && !isSeen("stage/wrong"));
}

// Signs of sprites, and a bar that lies behind a mask.
TEST(PlainSigns, AreMadeByWhoeverHangsOnARope) {
    const std::string kind = R"({ "type": "MG::Defense::MgDefense)";
    const std::string look = R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" })";
    std::string dots;
    for (int i = 1; i <= 5; ++i) dots += "," + Picture("dot_" + std::to_string(i), {}, kind + R"(DotController" })");
    SmallGame game(Stage(kind + R"(", "_topLeftCorner": "first", "_bottomRightCorner": "last", "_dots": ["dot_*"],
                                    "_symbols": ["sign"], "_symbolsLights": ["light"], "_lines": ["rope"],
                                    "_progressBar": "gauge" })",
                         Thing("first", {-300, 200}, "") + "," + Thing("last", {300, -200}, "") + "," +
                             Thing("sign", {}, look) + "," + Thing("light", {}, look) + "," +
                             Thing("rope", {},
                                   R"({ "type": "LineRenderer" }, )" + kind +
                                       R"(LineController", "point0": "../dot_1", "point2": "../dot_2" })") +
                             "," +
                             Thing("gauge", {0, -250},
                                   R"({ "type": "UiRect", "_sizeDelta": [200, 20] },
                                      { "type": "RectMask", "_padding": [0, 0, 200, 0] })",
                                   Picture("filled", {})) +
                             dots),
                   "MgSingleStageManager");
    const auto hiddenBar = [&] { return game.Find("gauge").Get<RectMask>()->Padding().z; };
    EXPECT_GT(hiddenBar(), 0);
    game.Load(R"({ "State": [33, 27, 62, 3, 70], "Stage": 0 })");
    EXPECT_EQ(hiddenBar(), 0);
    game.Skip();
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainSigns, AreAWholeGame) {
    std::string dots;
    for (int i = 1; i <= 5; ++i)
        dots += "," + Picture("dot_" + std::to_string(i), {}, R"({ "type": "MG::Defense::MgDefenseDotController" })");
    SmallGame game(
        R"([ { "name": "sheet", "angle": 30, "children": [ )" + Thing("first", {-300, 200}, "") + "," +
            Thing("last", {300, -200}, "") + dots +
            R"( ] }, { "name": "gauge", "active": false, "components": [ { "type": "UiRect" },
                              { "type": "Image", "_fillMethod": "Horizontal" } ] } ])",
        R"({ "type": "MG::Defense::MgDefense", "_topLeftCorner": "sheet/first", "_bottomRightCorner": "sheet/last",
                        "_dots": ["sheet/dot_*"], "_progressBar": "gauge", "_mgName": "mg_tin_hearts" })");
    const std::string saved = game.Saved();
    EXPECT_EQ(game.CloseAndReopen().Saved(), saved);
    game.Skip();
    EXPECT_TRUE(game.IsShown("gauge")) << "though it waited switched off";
    EXPECT_NEAR(game.Find("sheet/dot_1").LocalPosition().y, 171, 1) << "the field leans";
    EXPECT_TRUE(game.IsWon());
}

// Each side is one sprite, with another one over it.
TEST(PlainDuel, IsFoughtWithSpritesAndAButton) {
    const std::string kind = R"({ "type": "MG::Fightwithsorcerer::)",
                      look = R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" })";
    const auto side = [&](const std::string& name, float x, const std::string& input) {
        return Thing(name, {x, 0},
                     look + "," + kind + R"(HealthBar", "_view": ["."] },)" + kind +
                         R"(HealthPointController", "_point": "cover" },)" + kind +
                         R"(ActionController", "_hideAction": "cover" },)" + kind +
                         R"(ActionQueueController", "_actions": ["."] },)" + kind + input,
                     Thing("cover", {}, look));
    };
    const auto fighter = [](const std::string& name) {
        return R"({ "_healthLimit": 1, "_actions": { "attack": "art/ui/glow", "heal": "art/ui/glow", "defence": "art/ui/glow" },
                    "_healthBar": ")" +
               name + R"(", "_actionFields": ")" + name + R"(", "_input": ")" + name + "\" }";
    };
    std::string moves;
    for (const char* move : {"Static", "AttackAttack", "AttackHeal", "AttackDefence"})
        moves += (moves.empty() ? "\"" : ", \"") + std::string(move) + R"(": "tam_strikes")";
    SmallGame game(Stage(
        kind + R"(MgFightwithsorcererController", "_canvasGroup": ".", "_skeleton": "puppets", "_player": )" +
            fighter("mine") + R"(, "_enemy": )" + fighter("his") + R"(, "_animationNames": { )" + moves + " } }",
        R"({ "name": "puppets", "active": false, "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/boxing" } ] },)" +
            side("mine", -200, R"(PlayerInputController", "_buttons": ["../strike"], "_actions": ["attack"] })") + "," +
            side("his", 200, R"(EnemyInputController", "_hp": ".", "_actions": "." })") + "," +
            Picture("strike", {0, -200}, R"({ "type": "Button" })")));
    for (int turn = 0; turn < 30 && !game.IsWon(); ++turn) game.Press("strike").Settle();  // until he doesn't hide
    EXPECT_TRUE(game.IsWon());
}

std::string Waiting(const std::string& name, const std::string& components) {
    return R"(, { "name": ")" + name + R"(", "active": false, "components": [ )" + components + " ] }";
}

// Whoever plays, and what tells of the play.
TEST(PlainPlayers, AreSeenThoughTheyWaitSwitchedOff) {
    const std::string look = R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" })";
    const std::string spark = R"({ "type": "MgPerformingritual)", decoding = R"({ "type": "MmgMessagedecodingStage")";
    const std::pair<std::string, std::string> games[] = {
        {"spark", Stage(spark + R"(Stage", "_crystals": ["rocket_*"], "_lines": ["fuse"], "_startCrystal": "rocket_1",
                                   "_endCrystal": "rocket_2", "_energy": "spark" })",
                        Picture("rocket_1", {-100, 0}, spark + R"(Crystal" })") + "," +
                            Picture("rocket_2", {100, 0}, spark + R"(Crystal" })") + "," +
                            Picture("fuse", {}, spark + R"(Line", "_crystals": ["../rocket_1", "../rocket_2"] })") +
                            Waiting("spark", look))},
        {"clock",
         Stage(decoding + R"(, "_isTimerAvailable": true, "_timerText": "clock", "startState": [], "winState": [],
                                       "_viewSlots": [ { "DropZones": ["zone"] } ] })",
               Thing("zone", {}, R"({ "type": "DropZoneMessagedecoding" })") +
                   Waiting("clock", R"({ "type": "UiRect" }, { "type": "Text" })"))}};
    for (const auto& [seen, stage] : games) {
        SmallGame game(stage);
        EXPECT_TRUE(game.IsShown("stage/" + seen)) << seen;
    }
}

TEST(PlainPlayers, SwimInAPondWithoutRings) {
    PlainGame pond = Pond();
    const auto change = [&pond](const std::string& from, const std::string& to) {
        pond.stages.replace(pond.stages.find(from), from.size(), to);
    };
    change(R"("_throwObject")", R"("_throwCompleteEffect": "ring", "_throwObject")");
    change(R"({ "name": "boat",)", R"({ "name": "ring", "components": [ { "type": "Animator" } ] },
                                      { "name": "boat", "active": false,)");
    SmallGame game(pond.stages);
    EXPECT_TRUE(game.IsShown("stage/boat")) << "though it waits switched off";
    EXPECT_FALSE(game.IsShown("stage/ring")) << "before a pebble falls";
}

TEST(PlainPlayers, SetOutFromWhereTheyWaitedSwitchedOff) {
    SmallGame game(Stage(
        R"({ "type": "MgFightWithRaccoonStage", "_main": "gull", "_healthBar": "bar",
             "_actionGroups": [ { "_isAttack": true, "_button": "strike", "_arrow": "arrow" } ] })",
        Picture("bar", {0, 200}) + "," + Picture("strike", {0, -200}, R"({ "type": "Button" })") +
            R"(, { "name": "end", "at": [300, 0] },
                 { "name": "gull", "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/chip_gull" } ] },
                 { "name": "arrow", "at": [-300, 0], "active": false, "components": [
                   { "type": "MgFightWithRaccoonArrow", "_target": "../end" } ] })"));
    game.Wait(0.1f);
    EXPECT_LT(game.Find("stage/arrow").Position().x, -200);
}

// A trap that was met, and whoever met it.
TEST(PlainTraps, AreSeenThoughTheyWaitedSwitchedOff) {
    const std::string look = R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" })";
    const std::string cell = R"({ "type": "MG::Escape::EventCell")";
    const auto mark = [&](const std::string& name) { return Waiting(name, look).substr(1); };
    SmallGame game(Stage(
        R"({ "type": "MG::Escape::EscapeController", "_player": "girl", "_cellsInfo": [["start", "trap", "end"]] })",
        Thing("start", {-100, 0}, cell + " }") + "," +
            Thing("trap", {},
                  R"({ "type": "Animator", "_clips": ["clips/wobbles"] }, )" + cell +
                      R"(, "_type": "trap", "_sprite": "mark", "_animationName": "wobbles" })",
                  mark("mark")) +
            "," + Thing("end", {100, 0}, cell + " }") + "," +
            Thing(
                "girl", {},
                R"({ "type": "MG::Escape::FigurineController", "_sprites": ["look"], "_moveRight": "right", "_winX": 2 })",
                mark("look") + "," + Sprite("right", {60, 0}, R"({ "type": "DirectionButton" })"))));
    EXPECT_TRUE(game.IsShown("girl/look"));
    game.Press("girl/right").Wait(1.3f);
    EXPECT_TRUE(game.IsShown("trap/mark")) << "as it springs";
    game.Wait(3).Settle();
    EXPECT_TRUE(game.IsShown("trap/mark"));
}

namespace {

// Two slots for one ladder, which are their own marks. The guard stays above the thief.
std::string HouseWithLadder() {
    const auto slot = [](const std::string& name, float x, const std::string& more) {
        return Sprite(name, {x, -100}, R"({ "type": "MgTrespasserLadderSlot", "_ladderSlotSprite": ".")" + more + " }");
    };
    const std::string area = R"({ "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true },)";
    const auto figure = [&](const std::string& name, float y, const std::string& component) {
        return R"({ "name": ")" + name + R"(", "at": [0, )" + std::to_string(y) + R"(], "components": [ )" + area +
               R"({ "type": "SkeletonAnimator", "_skeleton": "skeletons/flowerpots", "_animation": "idle", "_skins": ["postman"] },
                  { "_setAnimator": ".", "_leftRangeTransform": "../left", "_rightRangeTransform": "../right", )" +
               component + " } ] },";
    };
    return Stage(
        R"({ "type": "MgTrespasserStage", "_setPlayer": "thief", "_setEnemy": "guard", "_healthSlot": ["heart"],
                      "_setLadders": ["ladder"], "_ladderSlots": ["full", "free"] })",
        figure("thief", -300, R"("type": "MgTrespasserPlayer")") +
            figure("guard", 300, R"("type": "MgTrespasserEnemy", "_setProjectile": "../stone")") +
            R"({ "name": "heart" }, { "name": "left", "at": [-9, 0] }, { "name": "right", "at": [9, 0] },
                        { "name": "ladder", "components": [ { "type": "MgTrespasserLadder" } ] },
                        { "name": "stone", "active": false, "components": [ )" +
            area + R"({ "type": "MgTrespasserProjectile" } ] },)" +
            slot("full", 50, R"(, "_heldLadder": "../ladder")") + "," + slot("free", -50, ""));
}

}  // namespace

// It goes as a ladder comes, but the ladder is still taken by its slot.
TEST(PlainMarks, MayBeThePictureOfTheirPlace) {
    SmallGame game(HouseWithLadder());
    const auto alpha = [&](const std::string& name) { return game.Find(name).Get<Tintable>()->GetColor().a; };
    EXPECT_EQ(alpha("full"), 0);
    EXPECT_EQ(alpha("free"), 1);
    game.Drag("full", "free").Wait(1);
    EXPECT_EQ(game.Find("ladder").Position().x, -50);
    EXPECT_EQ(alpha("full"), 1);
    EXPECT_EQ(alpha("free"), 0);
}

TEST(PlainStones, HitWhoeverHasNoDoorwayToStandIn) {
    SmallGame game(HouseWithLadder());
    game.Until("a stone has hit him", [&] { return !game.IsShown("heart"); });
}

// Of a card that is no higher than the other one.
TEST(PlainVerdicts, AreSeenThoughTheyWaitSwitchedOff) {
    const std::string kind = R"({ "type": "MgMayorsCatEscaped)";
    for (const std::string look : {"Image", "SpriteRenderer"}) {
        SmallGame game(Stage(
            kind +
                R"(", "_opponentCardNominals": [0], "_playerHandCardNominals": [0], "_cardNominalSprites": ["art/ui/glow"],
                       "_cardsPool": "pack", "_opponentCardsGroup": "table", "_playerCardsGroup": "table", "_playerHandCardsRoot": "hand",
                       "_opponentCardSlots": ["table/theirs"], "_playerCardSlots": ["table/mine"], "_playerHandSlots": ["hand/first"],
                       "_wrongCardColor": "#ff0000", "_stageFailSteps": [ { "WAITFORSECONDS": 3 } ] })",
            Thing("pack", {}, kind + R"(CardsPool", "_cardPrefab": "../card" })") + "," +
                Thing("table", {}, R"({ "type": "CanvasGroup" })",
                      Thing("theirs", {0, 200}, "") + "," + Thing("mine", {}, "")) +
                "," + Thing("hand", {}, "", Thing("first", {}, "")) +
                R"(, { "name": "card", "active": false, "components": [ { "type": "UiRect" }, )" + kind +
                R"(CardView", "_image": "face", "_addImage": "verdict" } ], "children": [)" +
                Picture("face", {}, R"({ "type": "CanvasGroup" })") +
                R"(, { "name": "verdict", "active": false, "components": [ { "type": "UiRect" }, { "type": ")" + look +
                R"(" } ] } ] })"));
        game.Press("first/card").Wait(1.5f);
        EXPECT_TRUE(game.IsShown("mine/card/verdict")) << look;
    }
}

TEST(PlainPieces, FadeOnAReset) {
    SmallGame game(Harbour().stages);
    game.Manager().ResetMg();
    game.Wait(0.2f);
    const auto* fading = game.Find("ship").Get<IFader>();
    ASSERT_TRUE(fading);
    EXPECT_LT(fading->Opacity(), 1);
}

TEST(PlainPieces, FadeWithoutTheirBoardWhereTheSceneSaysSo) {
    const std::string kind = R"({ "type": "MgCastleScheme)";
    SmallGame game(Stage(kind + R"(Stage", "_slotsGroup": "cupboard", "_slots": ["shelf_*"],
                                   "_pieceGroups": [ { "_piece": "cupboard/tray", "_correctSlotId": 1 } ] })",
                         Thing("cupboard", {}, "", Picture("tray", {}, kind + R"(Piece" })")) + "," +
                             Picture("shelf_1", {}, kind + R"(Slot" })") + "," +
                             Picture("shelf_2", {60, 0}, kind + R"(Slot" })")));
    game.Manager().ResetMg();
    game.Wait(0.2f);
    const auto* fading = game.Find("cupboard").Get<IFader>();
    ASSERT_TRUE(fading);
    EXPECT_LT(fading->Opacity(), 1);
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("stage")), 1);
}

// The group doesn't lie below the stage. While it can't be seen, or is no longer played with, it is deaf.
TEST(PlainPieces, FadeWithTheGroupThatTheirStageNames) {
    SmallGame game("[" +
                   Thing("stage", {}, R"({ "type": "UiRect" }, { "type": "MgInvitationStage", "_gameGroup": "../both",
                                               "_back": "../both/back", "_zoneGroups": [ { "_zones": ["../both/zone"] } ] })") +
                   "," +
                   Thing("both", {}, R"({ "type": "UiRect" }, { "type": "CanvasGroup" })",
                         Picture("back", {200, 0}, Listens) + "," +
                             Picture("zone", {},
                                     R"({ "type": "MgInvitationZone", "_emptyGraphic": ".", "_correctImage": "mark" })",
                                     Picture("mark", {}))) +
                   "]");
    game.Manager().ResetMg();
    game.Wait(0.3f);
    EXPECT_LT(game.Get<CanvasGroup>("both").Alpha(), 0.7f);
    game.Settle().Press("both/zone").Wait(1).Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(game.PlaceToPress(game.Find("both/back")));
}

// Its stage has no group. What could still be pressed would shine under the pointer.
TEST(PlainPieces, HearNothingOnceTheirBoardIsSolved) {
    const std::string kind = R"({ "type": "MG::SkeletonArms::MmgSkeletonarms)";
    const auto place = [&](const std::string& name, Vec2 at, const std::string& wanted) {
        return Thing(name, at, kind + R"(Slot", "_connectedChains": ["lamp"] })",
                     Picture("lamp", {0, 60}, kind + R"(Chain", "_targetItems": ["../../)" + wanted + R"("] })"));
    };
    SmallGame game("[" +
                   Thing("stage", {}, kind + R"(Stage", "_items": ["sun", "moon"], "_slots": ["left", "right"] })",
                         place("left", {-100, 0}, "moon") + "," + place("right", {100, 0}, "sun") + "," +
                             Picture("sun", {}, Listens) + "," + Picture("moon", {}, Listens)) +
                   "]");
    ASSERT_TRUE(game.PlaceToPress(game.Find("sun")));
    game.Press("sun").Press("moon").Wait(1.5f).Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(game.PlaceToPress(game.Find("sun")));
}

// The right place lies further back.
TEST(PlainPieces, AreAsLargeAsTheirPlacesWhereTheseDiffer) {
    const std::string kind = R"({ "type": "MG::SkeletonArms::MmgSkeletonarms)";
    const auto place = [&](const std::string& name, Vec2 at, const std::string& scale) {
        return R"({ "scale": )" + scale + ", " +
               Thing(name, at, kind + R"(Slot", "_connectedChains": ["lamp"] })",
                     Picture("lamp", {0, 60}, kind + R"(Chain", "_targetItems": ["../../sun"] })"))
                   .substr(1);
    };
    SmallGame game(Stage(kind + R"(Stage", "_items": ["sun", "moon"], "_slots": ["left", "right"] })",
                         place("left", {-100, 0}, "1") + "," + place("right", {100, 0}, "0.5") + "," +
                             Picture("sun", {}, Listens) + "," + Picture("moon", {}, Listens)));
    const auto sizeOf = [&](const char* piece) { return game.Find(piece).Scale().x; };
    EXPECT_FLOAT_EQ(sizeOf("moon"), 0.5f);
    game.Press("sun").Press("moon").Wait(1.5f).Settle();
    EXPECT_FLOAT_EQ(sizeOf("sun"), 0.5f);
    EXPECT_FLOAT_EQ(sizeOf("moon"), 1);
}

// Drawers in a chest, where the lower one lies further back.
TEST(PlainPieces, TakeTheSizeOfTheirSlotOnTheWayThere) {
    const std::string suitcase = R"({ "type": "MmgSuitcaseLock)";
    const auto slot = [](const std::string& name, Vec2 at, const std::string& scale, const std::string& more = "",
                         const std::string& children = "") {
        return R"({ "scale": )" + scale + ", " + Picture(name, at, more, children).substr(1);
    };
    const auto drawer = [&](const std::string& name) {
        return Picture(name, {}, suitcase + R"(SwapItem", "_image": "." })");
    };
    SmallGame chest(
        Stage(suitcase + R"(Stage", "_swapItemContainers": [
                              { "_swapItem": "high/a", "_container": "high", "_correctContainerIndex": 1 },
                              { "_swapItem": "low/b", "_container": "low" } ] })",
              slot("high", {0, 100}, "1", "", drawer("a")) + "," + slot("low", {0, -100}, "0.5", "", drawer("b"))));
    chest.Press("a").Press("b").Wait(0.4f);
    EXPECT_GT(chest.Find("a").Scale().x, 0.5f);
    EXPECT_LT(chest.Find("a").Scale().x, 1);
    chest.Settle();
    EXPECT_FLOAT_EQ(chest.Find("a").Scale().x, 0.5f);
    EXPECT_FLOAT_EQ(chest.Find("b").Scale().x, 1);
}

TEST(PlainPieces, TakeTheSizeOfTheirSlotHoweverTheyAreTurned) {
    const auto slot = [](const std::string& name, float x, const std::string& scale, const std::string& target) {
        return R"({ "scale": )" + scale + ", " +
               Picture(name, {x, 0},
                       R"({ "type": "MmgStashSlot", "_selectionAdd": "light", "_targetItem": "../)" + target + "\" }",
                       Picture("light", {}))
                   .substr(1);
    };
    SmallGame game(Stage(R"({ "type": "MmgStashStage", "_items": ["sun", "moon"], "_slots": ["near", "far"] })",
                         slot("near", -100, "1", "moon") + "," + slot("far", 100, "0.5", "sun") + "," +
                             Picture("sun", {}) + "," + Picture("moon", {})));
    game.Press("near").Settle().Press("far").Wait(1).Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_FLOAT_EQ(game.Find("sun").Scale().x, 0.5f);
    EXPECT_FLOAT_EQ(game.Find("moon").Scale().x, 1);
}

TEST(PlainPieces, StayBelowButtonsThatLieOverThem) {
    const std::string slot =
        R"({ "type": "MmgStashSlot", "_selectionAdd": "light", "_targetItem": "../sun", "_rotateBtn": "../turn", "_deltaRotation": 90 })";
    SmallGame game(Stage(R"({ "type": "MmgStashStage", "_items": ["sun"], "_slots": ["nest"] })",
                         Picture("nest", {}, slot, Picture("light", {})) + R"(, { "angle": 270, )" +
                             Picture("sun", {}).substr(1) + R"(, { "scale": 0.4, )" +
                             Picture("turn", {20, 20}, R"({ "type": "Button" })").substr(1)));
    game.Press("nest").Wait(1).Press("turn").Settle();
    EXPECT_TRUE(game.IsWon()) << game.Saved();
}

TEST(PlainPieces, CanBeDraggedInAnyScene) {
    const std::string area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, )";
    SmallGame game(
        Stage(R"({ "type": "MgLabyrinthStage", "_events": ["opens"] })",
              Thing("opens", {},
                    R"({ "type": "MgLabyrinthEventDragDrop", "_dragObject": "../key", "_dropZone": "../lock" })") +
                  "," + Picture("key", {-200, 0}, area + R"({ "type": "MgLabyrinthEventDragDropObject" })") + "," +
                  Thing("lock", {200, 0}, area + R"({ "type": "MgLabyrinthEventDragDropZone" })")));
    game.Drag({-200, 0}, {200, 0}).Wait(1);
    EXPECT_TRUE(game.IsWon());
}

// Nothing says where it belongs at rest, and the layer waits switched off.
TEST(PlainPieces, TouchTheirPlacesWithWhatLiesBelowThem) {
    const std::string area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true })";
    SmallGame game(
        Stage(R"({ "type": "MmgEvidenceStage", "dragObjectEvidences": ["shell"], "dropZoneEvidences": ["cushion"],
                   "startState": [-1], "winState": [0] })",
              Thing("shell", {-200, 0}, R"({ "type": "DragObjectEvidence" })", Picture("look", {}, area)) + "," +
                  Thing("cushion", {200, 0}, R"({ "type": "DropZoneEvidence" })", Picture("seat", {}, area))));
    game.Drag("stage/shell", "stage/cushion").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainPieces, MayBePressedForWhatCarriesThem) {
    const std::string area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true })";
    SmallGame game(Stage(R"({ "type": "MG::Librarians::MgLibrariansController", "_elementsRoot": "board",
                              "_winPositions": [[100, 0]], "_sticks": ["rod"], "_elements": ["board/pearl"] })",
                         Picture("rod", {}, R"({ "type": "MG::Librarians::StickController", "NumberOfElements": 2,
                                                 "_minXpoint": 0, "_maxXpoint": 80, "_elementsParent": "load" })",
                                 R"({ "name": "load" }, )" + Picture("knob", {}, area)) +
                             R"(, { "name": "board", "active": false, "children": [)" +
                             Picture("pearl", {20, 0}, R"({ "type": "MG::Librarians::ElementController" })",
                                     Picture("shine", {}, area)) +
                             "] }"));
    game.Press("pearl").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainPieces, ComeBackFromTheLayerAboveAll) {
    const std::string area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, )";
    SmallGame game(Stage(
        R"({ "type": "MgDifferenberdhouses", "_eventObjects": ["shelf/key"] })",
        R"({ "name": "above", "active": false },)" + Thing("lock", {200, 0}, area + R"({ "type": "DropZoneUI" })") +
            "," +
            Thing(
                "shelf", {0, -100}, "",
                Picture("key", {-200, 0},
                        area + R"({ "type": "DropEventUI", "_target": "../../lock", "_dragLayer": "../../above" })"))));
    game.Drag({-200, -100}, {0, 100}).Wait(1);
    EXPECT_EQ(Vec2(game.Find("key").Position()), Vec2(-200, -100));
}

TEST(PlainPieces, LieInEverySlotAsTheyAreTurned) {
    const std::string area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, )";
    const std::string piece =
        Picture("tilted", {-200, 0}, area + R"({ "type": "DragObjectFightingthedragon" })").substr(1);
    SmallGame game(Stage(R"({ "type": "MmgFightingthedragonStage", "dragObjectFightingthedragons": ["tilted"],
                              "dropZoneFightingthedragons": ["zone"], "startState": [-1], "winState": [0] })",
                         R"({ "angle": 20, )" + piece + "," +
                             Thing("zone", {200, 0}, area + R"({ "type": "DropZoneFightingthedragon" })")));
    game.Drag({-200, 0}, {200, 0}).Wait(1);
    EXPECT_NEAR(game.Find("tilted").Angle(), 20, 0.1f);
}

// The steps that tell of a mistake go on while nobody is there.
TEST(PlainBoard, IsSeenByWhoeverLeftWhileItFailed) {
    const auto nail = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, R"({ "type": "PointController", "_passedImage": "mark" })", Picture("mark", {}));
    };
    SmallGame game(Stage(R"({ "type": "MmgFightStage", "_allPoints": ["nail_*"], "_strokesInOrderToAppear": ["thread"],
                              "_pointsInOrderToClick": ["nail_1", "nail_2"],
                              "_onSymbolFail": [ { "WAITFORSECONDS": 1 } ] })",
                         nail("nail_1", -200) + "," + nail("nail_2", 0) + "," + nail("nail_3", 200) + "," +
                             Picture("thread", {-100, 0})));
    game.Press("nail_3").Wait(0.2f);
    game.CloseAndReopen().Wait(2);
    EXPECT_EQ(game.Get<CanvasGroup>("stage").Alpha(), 1);
}

// Each leans with the shelf on which it lies, as soon as it has come there.
TEST(PlainPieces, LeanWithThePlaceToWhichTheyGo) {
    const auto piece = [](const std::string& name, Vec2 at) {
        return Picture(name, at, R"({ "type": "MgFinalriddleItem" })");
    };
    SmallGame game(Stage(R"({ "type": "MgFinalriddleStage", "_items": ["shelf/cup", "jar", "pot"],
                              "_longWays": ["way", "way", "way"], "_circleWays": ["way", "way", "way"],
                              "_defaultState": [1, 2, 0] })",
                         R"({ "name": "shelf", "angle": 30, "children": [)" + piece("cup", {-200, 0}) + "] }," +
                             piece("jar", {200, 0}) + "," + piece("pot", {0, 200}) + "," + Thing("way", {}, "")));
    game.Press("pot").Settle();
    for (const char* name : {"cup", "jar", "pot"}) {
        const float angle = game.Find(name).Angle();
        game.CloseAndReopen();
        EXPECT_NEAR(game.Find(name).Angle(), angle, 0.1f) << name;
    }
}

// Their stage has no group that could fade them.
TEST(PlainPieces, MakeRoomForWhatTheEndShows) {
    const std::string kind = R"({ "type": "MgStoryOfSorrow)";
    SmallGame game("[" +
                   Thing("stage", {}, kind + R"(Stage", "_groups": [ { "_item": "../doll" } ], "_slots": ["../step"],
                                                "_baseZone": "../floor" })") +
                   "," + Picture("floor", {-200, 0}) + "," +
                   Thing("step", {200, 0},
                         R"({ "type": "UiRect", "_sizeDelta": [60, 60] }, )" + kind +
                             R"(Slot", "_slot": "open", "_wrongLight": "wrong" })",
                         Picture("open", {}, Listens) + "," + Picture("wrong", {})) +
                   "," + Picture("doll", {-200, 0}, kind + R"(Item" })") + "]");
    game.Drag({-200, 0}, {200, 0}).Wait(1);
    EXPECT_TRUE(game.IsWon());
    EXPECT_FALSE(game.IsShown("doll"));
}

TEST(PlainWords, AreMarkedWhereTheyAreWrong) {
    const std::string kind = R"({ "type": "MiniGames::mg_doctornotes::Scripts::MgDoctorNotes)";
    SmallGame game(Stage(
        kind + R"(Stage", "_puzzlesGroups": [ { "_piece": "word", "_slot": "gap" }, { "_piece": "other" } ],
                  "_pages": ["page"] })",
        Thing("page", {}, R"({ "type": "CanvasGroup" })") + "," +
            Picture("gap", {200, 0}, kind + R"(Slot", "_text": ".", "_wrongAdd": "wrong" })", Picture("wrong", {})) +
            "," +
            Picture("word", {-200, 0}, kind + R"(Piece", "_image": ".", "_highlight": "chosen" })",
                    Picture("chosen", {})) +
            "," + Picture("other", {-200, 100}, kind + R"(Piece", "_image": "." })")));
    EXPECT_FALSE(game.IsShown("word/chosen"));
    game.Drag({-200, 100}, {200, 0}).Wait(0.1f);
    EXPECT_EQ(CanvasGroup::AlphaOf(game.Find("gap/wrong")), 1);
}

// Switched off, and in a colour that can't be seen.
TEST(PlainWords, MayWaitUnseen) {
    const std::string kind = R"({ "type": "MiniGames::mg_doctornotes::Scripts::MgDoctorNotes)";
    SmallGame game(
        Stage(kind + R"(Stage", "_puzzlesGroups": [ { "_piece": "word", "_slot": "gap" } ], "_pages": ["page"] })",
              Thing("page", {}, R"({ "type": "CanvasGroup" })") + "," +
                  Picture("gap", {200, 0}, kind + R"(Slot", "_text": "found" })",
                          R"({ "name": "found", "active": false, "components": [
                                { "type": "UiRect" }, { "type": "Text", "_color": "#ffffff00" } ] })") +
                  "," + Picture("word", {-200, 0}, kind + R"(Piece", "_image": "." })")));
    game.Drag({-200, 0}, {200, 0}).Wait(3);
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("gap/found") && game.Get<Tintable>("gap/found").GetColor().a == 1);
}

// It has a group of its own, by which it waits unseen.
TEST(PlainCover, HidesHowPiecesComeHome) {
    SmallGame game(
        Stage(R"({ "type": "MmgMessagedecodingStage", "_dragObjectMessagedecodings": ["piece"],
                              "_dropZoneMessagedecodings": ["zone"], "_viewSlots": [ { "DropZones": ["zone"], "CompleteMark": "mark" } ],
                              "startState": [-1], "winState": [0], "_isTimerAvailable": true, "_timerText": "time",
                              "_timerStartValue": 0.5, "_blackScreen": "cover" })",
              Picture("piece", {-200, 0}, R"({ "type": "DragObjectMessagedecoding", "ViewSlotNumber": 0 })") + "," +
                  Thing("zone", {200, 0}, R"({ "type": "DropZoneMessagedecoding" })") + "," + Picture("mark", {}) +
                  "," + Thing("time", {}, R"({ "type": "UiRect" }, { "type": "Text" })") + "," +
                  Picture("cover", {}, R"({ "type": "CanvasGroup", "_alpha": 0 })")));
    game.Until("it is dark", [&] {
        const SceneObject& cover = game.Find("cover");
        return CanvasGroup::AlphaOf(cover) * cover.Need<Tintable>().GetColor().a > 0.9f;
    });
}

// The press that ends the first attempt is none of the next one, though nothing on the board can fade.
TEST(PlainBoard, BeginsAnewOnce) {
    const auto nail = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, R"({ "type": "PointController", "_passedImage": "thread" })",
                       Picture("thread", {}));
    };
    SmallGame game("[" +
                   Thing("stage", {}, R"({ "type": "MmgFightStage", "_allPoints": ["nail_*"],
                         "_pointsInOrderToClick": ["nail_1", "nail_2"], "_strokesInOrderToAppear": ["between"] })",
                         nail("nail_1", -100) + "," + nail("nail_2", 0) + "," + nail("nail_3", 100) + "," +
                             Picture("between", {-50, 0})) +
                   "]");
    const std::string start = game.Saved();
    game.Press("nail_1").Wait(0.4f);
    EXPECT_NE(game.Saved(), start);
    game.Press("nail_3").Wait(1.5f).Settle();
    EXPECT_EQ(game.Saved(), start);
}

// What a scene says in units is meant in those of its board.
TEST(PlainPieces, LieAsFarApartAsTheirBoardIsLarge) {
    const std::string kind = R"({ "type": "MG::Oscarssupplies::MgOscarssupplies)";
    SmallGame game(R"([ { "name": "half", "scale": 0.5, "children": )" +
                   Stage(kind + R"(Stage", "_itemsPrefabs": ["ink", "milk"], "_mainRoot": "jars", "_pivot": "jars",
                                   "_offsetX": 100, "_offsetY": 100,
                                   "_winPositions": [ { "WinPositions": [0, 1] }, { "WinPositions": [1, 0] } ] })",
                         Picture("ink", {}, kind + R"(Item" })") + "," + Picture("milk", {}, kind + R"(Item" })") +
                             "," + Thing("jars", {}, "")) +
                   "} ]");
    std::set<float> columns;
    for (const char* jar : {"ink_1", "ink_2", "milk_1", "milk_2"}) columns.insert(game.Find(jar).Position().x);
    EXPECT_EQ(columns, (std::set<float>{0, 50}));
}

TEST(PlainPieces, MeshWhereTheirBoardIsSmaller) {
    const std::string kind = R"({ "type": "MG::Elevatorstart::)";
    const auto cog = [&](const std::string& name, int axle, const std::string& more) {
        return Picture(name, {},
                       kind +
                           R"(DragObjectElevatorstart", "_winDropZones": ["../axle_3"], "_startDropZone": "../axle_)" +
                           std::to_string(axle) + "\"" + more + " }");
    };
    const std::string axle = kind + R"(DropZoneElevatorstart" })";
    SmallGame game(
        R"([ { "name": "half", "scale": 0.5, "children": )" +
        Stage(kind + R"(MmgElevatorstartStage", "_dragObjects": ["motor", "wheel"], "_dropZones": ["axle_*"] })",
              Thing("axle_1", {}, axle) + "," + Thing("axle_2", {100, 0}, axle) + "," +
                  Thing("axle_3", {400, 0}, axle) + "," + cog("motor", 1, R"(, "_isAlwaysRotating": true)") + "," +
                  cog("wheel", 2, "")) +
        "} ]");
    const float angle = game.Find("wheel").Angle();
    game.Wait(0.5f);
    EXPECT_NE(game.Find("wheel").Angle(), angle);
}

TEST(PlainPieces, StayOnTheirBoardWhereItIsSmaller) {
    const std::string kind = R"({ "type": "MG::Enigmadeciphering::MgEnigmadeciphering)";
    SmallGame game(
        R"([ { "name": "half", "scale": 0.5, "children": )" +
        Stage(kind +
                  R"(Stage", "_gears": ["cog"], "_wire": "rod", "_topLeftCorner": "first", "_bottomRightCorner": "last",
                        "_rowsCounter": 3, "_columnsCounter": 3, "_defaultState": [2], "_winCellIndexes": [0] })",
              Picture("cog", {}, kind + R"(Gear" })") + "," + Picture("rod", {}) + "," +
                  Thing("first", {-150, 150}, "") + "," + Thing("last", {150, -150}, "")) +
        "} ]");
    EXPECT_EQ(Vec2(game.Find("cog").Position()), Vec2(50, 50));
}

TEST(PlainPieces, KeepTheirSizeWhereverTheyTradePlaces) {
    const auto frame = [](const std::string& name, float x, int start) {
        return Picture(name, {x, 0},
                       R"({ "type": "MgVideochronicleItem", "_image": ".", "_selectionAdd": "light", "_index": )" +
                           std::to_string(start) + " }",
                       Picture("light", {}));
    };
    SmallGame game(Stage(R"({ "type": "MgVideochronicleStage", "_tiles": ["strip/frame_*"], "_gridRoot": "strip",
                              "_swapRoot": "hand", "_lever": "lever", "_hideCorrectTiles": false })",
                         R"({ "name": "strip", "scale": 0.5, "children": [)" + frame("frame_1", -200, 1) + "," +
                             frame("frame_2", 0, 2) + "," + frame("frame_3", 200, 0) + "] }," + Thing("hand", {}, "") +
                             "," + Picture("lever", {0, 200}, Listens)));
    game.Press("frame_1").Wait(0.5f).Press("frame_2").Wait(0.5f).Settle();
    EXPECT_NEAR(game.Find("frame_1").LocalScale().x, 1, 0.01f);
}

TEST(PlainPieces, WalkOnATrailThatIsSmallerThanThey) {
    const std::string kind = R"({ "type": "MgFollowTraces)", spot = kind + R"(Spot" })";
    SmallGame game(
        Stage(kind + R"(StageController", "_spots": ["hill/spot_*"], "_actors": ["dog"], "_window": "window" })",
              R"({ "name": "hill", "scale": 0.5, "children": [ )" + Picture("spot_1", {-200, 0}, spot) + "," +
                  Picture("spot_2", {}, spot) + "," + Picture("spot_3", {200, 0}, spot) + "] }," +
                  Picture("dog", {-100, 80}, kind + R"(Actor" })") + "," +
                  Picture("window", {0, 2000}, kind + R"(SpotWindow", "_closeBtn": "." })")));
    game.Press("spot_2").Wait(1);
    EXPECT_EQ(Vec2(game.Find("dog").Position()), Vec2(0, 80));
}

// The one who is awaited stands in the middle, and needs a single move of those around.
TEST(PlainPieces, AreWhereTheyWereLaidOut) {
    const auto piece = [](int kind) {
        return Picture("piece_" + std::to_string(kind), {0, 2000},
                       R"({ "type": "GamePiece", "_setPieceType": )" + std::to_string(kind) + " }");
    };
    const std::string kind = R"({ "type": "MG::GhostFight::)";
    SmallGame game(Stage(kind + R"(MgDodgeCarStage", "_match3Board": "board", "_targetType": "Piece_9",
                                   "_tiles": ["....", "....", "..o.", "x..."] })",
                         Thing("board", {},
                               R"({ "type": "UiRect", "_sizeDelta": [400, 400] }, )" + kind +
                                   R"(ABoard", "_layout": ["2312", "3293", "2312", "1123"], "_fallDirection": 1,
                                      "_pieces": ["piece_*"], "_shares": [1, 1, 1, 0] })",
                               piece(1) + "," + piece(2) + "," + piece(3) + "," + piece(9))));
    game.Drag(Vec2{50, -50}, Vec2{50, -150}).Wait(4);
    EXPECT_TRUE(game.IsWon());
}

// A single move lets the one who is awaited fall onto the cell below. The third kind leans.
static std::string FullRoad() {
    std::string pieces;
    for (const int kind : {1, 2, 3, 4, 9})
        pieces += (kind == 1 ? "" : ",") + (R"({ "angle": )" + std::string(kind == 3 ? "15, " : "0, ")) +
                  Picture("piece_" + std::to_string(kind), {0, 2000},
                          R"({ "type": "GamePiece", "_setPieceType": )" + std::to_string(kind) + " }")
                      .substr(1);
    const std::string kind = R"({ "type": "MG::GhostFight::)";
    return Stage(kind + R"(MgDodgeCarStage", "_match3Board": "board", "_targetType": "Piece_9",
                           "_tiles": ["....", "....", "....", ".o.."] })",
                 Thing("board", {},
                       R"({ "type": "UiRect", "_sizeDelta": [400, 400] }, )" + kind +
                           R"(ABoard", "_layout": ["3434", "4343", "2922", "1131"], "_fallDirection": "Down",
                              "_pieces": ["piece_*"], "_shares": [1, 1, 1, 1, 0] })",
                       pieces));
}

TEST(PlainPieces, StayAsFaintAsTheSceneHasThem) {
    const auto ghost = [](int place) {
        const std::string number = std::to_string(place);
        return Picture("ghost_" + number, {place * 100.f, 0},
                       R"({ "type": "CanvasGroup", "_alpha": 0.5 }, { "type": "MG::BookShelf::SwapObject",
                            "_rightPosition": )" +
                           number + R"(, "_currentPosition": )" + number + " }");
    };
    SmallGame game(Stage(R"({ "type": "MG::BookShelf::BookShelfController", "_objects": ["ghost_*"],
                              "_startObjectsIndexes": [1, 2, 0] })",
                         ghost(0) + "," + ghost(1) + "," + ghost(2)));
    EXPECT_EQ(game.Get<CanvasGroup>("ghost_0").Alpha(), 0.5f);
    game.Press("ghost_0").Wait(0.5f).Press("ghost_1").Wait(0.5f).Settle();
    EXPECT_EQ(game.Get<CanvasGroup>("ghost_0").Alpha(), 0.5f);
}

TEST(PlainPieces, LeanAsTheirKindWhereverTheyTradePlaces) {
    SmallGame game(FullRoad());
    game.Drag(Vec2{50, -150}, Vec2{150, -150}).Wait(1.5f);
    for (const SceneObject* thing : game.Find("board").Children())
        EXPECT_NEAR(thing->LocalAngle(), thing->Name().starts_with("piece_3") ? 15 : 0, 0.1f) << thing->Name();
}

TEST(PlainPieces, CanBeLedAnewAfterAWayThatLedNowhere) {
    for (const Vec2 first : {Vec2{50, -150}, Vec2{50, -50}}) {
        SmallGame game(FullRoad());
        game.Drag(first, first + Vec2{100, 100}).Drag(Vec2{50, -150}, Vec2{150, -150}).Wait(4);
        EXPECT_TRUE(game.IsWon());
    }
}

TEST(PlainPieces, AreSeenFromNearAsSpritesToo) {
    const std::string kind = R"({ "type": "AccidentPicture)";
    SmallGame game(Stage(
        kind + R"(SecondStage", "_setPieces": ["thing"] })",
        Picture("thing", {}, kind + R"(Piece", "_setSlot": "../box", "_initialPoint": "../shelf", "_distanceToSlot": 40,
                                            "_minOpenPosition": 40, "_zoomController": "../near",
                                            "_zoomedImage": "art/storehouse/anchor" })") +
            "," + Thing("shelf", {}, "") + "," + Thing("box", {300, 0}, "") + "," + R"({ "active": false, )" +
            Thing("near", {}, kind + R"(ZoomImage", "_zoomedImage": "large", "_textField": "line" })",
                  R"({ "name": "large", "active": false, "components": [ { "type": "SpriteRenderer" } ] },
                                      { "name": "line", "at": [0, 300], "components": [ { "type": "UiRect" }, { "type": "Text" } ] })")
                .substr(1)));
    game.Press("stage/thing").Wait(1.5f);
    EXPECT_TRUE(game.IsShown("near/large"));
}

// On a plan whose beds lean, too.
TEST(PlainPieces, LeanAsTheyWereLaidOut) {
    const std::string kind = R"({ "type": "MgCastleScheme)",
                      area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true })";
    const auto bed = [&](const std::string& name, float x) {
        return R"({ "angle": 10, )" + Picture(name, {x, 0}, area + "," + kind + R"(Slot" })").substr(1);
    };
    SmallGame game(Stage(kind + R"(Stage", "_slots": ["bed_*"], "_pieceGroups": [
                                  { "_piece": "tray", "_startSlotId": 0, "_correctSlotId": 1 } ] })",
                         bed("bed_1", -100) + "," + bed("bed_2", 100) + R"(, { "angle": 20, )" +
                             Picture("tray", {0, 200}, area + "," + kind + R"(Piece" })").substr(1)));
    EXPECT_NEAR(game.Find("stage/tray").Angle(), 30, 0.1f);
    game.Skip();
    EXPECT_NEAR(game.Find("stage/tray").Angle(), 30, 0.1f);
}

TEST(PlainPieces, DontFallOffTheBoard) {
    SmallGame game(
        Stage(R"({ "type": "MG::WhosNext::MgWhosNextPuzzleStage", "_puzzles": ["loose/scrap"], "_puzzlesGroup": "loose",
                   "_puzzlesInPlaceGroup": "loose" })",
              Thing("loose", {}, R"({ "type": "CanvasGroup" })",
                    Picture("scrap", {}, R"({ "type": "BoxCollider2D", "_size": [60, 60] }, { "type": "Body2D" },
                                            { "type": "PuzzleImage" })"))));
    game.Wait(1);
    EXPECT_EQ(Vec2(game.Find("scrap").Position()), Vec2());
}

TEST(PlainPieces, LeanInEveryHolderAsTheyWereDrawn) {
    const std::string kind = R"({ "type": "MG::MgDemining::)",
                      area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, )";
    const auto holder = [&](const std::string& number, float x, const std::string& wanted) {
        return Thing("holder_" + number, {x, 0}, area + kind + R"(Holder" })",
                     R"({ "angle": 20, )" +
                         Picture("piece_" + number, {}, area + kind + R"(Piece", "_value": )" + number + " }")
                             .substr(1)) +
               "," +
               Thing("listener_" + number, {},
                     kind + R"(Listener", "_holders": ["../holder_)" + number + R"("], "_targetValue": )" + wanted +
                         " }");
    };
    SmallGame game(Stage(kind + R"(MgDemining", "_winPosition": [2, 1], "_listeners": ["listener_*"] })",
                         holder("1", -200, "2") + "," + holder("2", 200, "1")));
    EXPECT_NEAR(game.Find("piece_1").Angle(), 20, 0.1f);
    game.Drag("piece_2", "holder_1").Wait(0.5f).Press(Vec2(200, 0)).Wait(2.5f);
    EXPECT_NEAR(game.Find("piece_2").Angle(), 20, 0.1f);
    EXPECT_TRUE(game.IsWon());
}

// Though the shapes that they touch are only just waking up.
TEST(PlainLights, ShineAsSoonAsTheirGameOpens) {
    const std::string kind = R"({ "type": "MG::Signaltodorian::MgSignaltodorian)",
                      area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true })";
    const auto beacon = [&](const std::string& name, float x) {
        return Thing(name, {x, 0}, R"({ "type": "CanvasGroup" })",
                     Picture("ray", {}, area + "," + kind + R"(LightRay" })"));
    };
    SmallGame game(Stage(kind + R"(Stage", "_boardCollider": "cloud",
                                   "_movingObjects": [ { "Object": "near", "LightRays": ["near/ray"] } ],
                                   "_movingObjectInCenter": { "Object": "far", "LightRays": ["far/ray"] } })",
                         beacon("near", 0) + "," + beacon("far", 300) + "," + Thing("cloud", {}, area)));
    const auto isLit = [&](const char* ray) { return game.Find(ray).Get<Tintable>()->GetColor().a > 0; };
    EXPECT_TRUE(isLit("near/ray"));
    EXPECT_FALSE(isLit("far/ray"));
}

// Sprites that lie over the button.
TEST(PlainPictures, ShowHowAFingerIsBent) {
    const auto look = [](const std::string& name) {
        return Thing(name, {}, R"({ "type": "SpriteRenderer", "_sprite": "art/ui/glow" },
                                  { "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true })");
    };
    SmallGame game(
        Stage(R"({ "type": "MG::Fingerposition::MmgFingerpositionStage", "startState": [0], "winState": [1],
                              "Fingers": [ { "ClickButton": "finger", "StateObjects": ["straight", "bent"] } ] })",
              Picture("finger", {}, R"({ "type": "Button" })") + "," + look("straight") + "," + look("bent")));
    const auto isSeen = [&](const char* name) { return game.Find(name).Get<Tintable>()->GetColor().a > 0; };
    EXPECT_TRUE(isSeen("straight") && !isSeen("bent"));
    game.Press("finger").Wait(0.5f);
    EXPECT_TRUE(!isSeen("straight") && isSeen("bent"));
    EXPECT_TRUE(game.IsWon());
}

// Only their bounds count. What lies under them is the table.
TEST(PlainPlaces, LeaveThePressesToWhatTheyLieOn) {
    const std::string kind = R"({ "type": "MG::Organizationformermember::MmgOrganizationformermember)";
    SmallGame game(Stage(
        kind + R"(Stage", "_puzzles": ["loose/scrap"], "_targets": ["place"], "_defaultAngles": [0],
                                   "_rotateBtn": "turn", "_backgroundBtn": "table", "_puzzlesGroup": "loose",
                                   "_puzzlesInPlaceGroup": "placed" })",
        R"({ "scale": 10, )" + Picture("table", {}, R"({ "type": "Button" })").substr(1) + "," +
            Picture("turn", {0, 400}, R"({ "type": "Button" })") + "," +
            Thing("place", {200, 0}, R"({ "type": "BoxCollider2D", "_size": [60, 60] })") + "," +
            Thing("loose", {}, R"({ "type": "CanvasGroup" })", Picture("scrap", {-200, 0}, kind + R"(Puzzle" })")) +
            "," + Thing("placed", {}, R"({ "type": "CanvasGroup" })")));
    game.Drag({-200, 0}, {200, 0}).Wait(0.5f).Press(Vec2{200, 0}).Wait(1);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainPieces, LeanInTheirOwnPlaceAsTheyWereDrawn) {
    const std::string kind = R"({ "type": "MG::Pendryarchive::MmgPendryarchive)";
    SmallGame game(Stage(
        kind + R"(Stage", "_pieces": ["scrap"], "_winParent": "page", "_winCoordinates": [[0, 0]] })",
        Thing("page", {}, "") + R"(, { "angle": 30, )" + Picture("scrap", {-300, 0}, kind + R"(Piece" })").substr(1)));
    game.Drag({-300, 0}, {0, 0}).Wait(0.5f);
    EXPECT_NEAR(game.Find("scrap").Angle(), 30, 0.1f);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainPieces, MayBePressedQuicklyBesideTheirStage) {
    const auto tile = [](const std::string& name, float x, int color, const std::string& slot) {
        return Picture(name, {x, 0},
                       R"({ "type": "MgFloormosaicItem", "_colorID": )" + std::to_string(color) +
                           R"(, "_startSlot": "../)" + slot + "\" }");
    };
    const auto slot = [](const std::string& name, float x, int color) {
        return Thing(name, {x, 0}, R"({ "type": "MgFloormosaicSlot", "_colorID": )" + std::to_string(color) + " }");
    };
    SmallGame game("[" + Thing("stage", {}, R"({ "type": "MgFloormosaicStage", "_items": ["../tile_*"],
                                           "_slots": ["../slot_*"] })") +
                   "," + slot("slot_1", -100, 1) + "," + slot("slot_2", 100, 2) + "," +
                   tile("tile_1", -100, 2, "slot_1") + "," + tile("tile_2", 100, 1, "slot_2") + "]");
    game.Press(Vec2{-100, 0}).Press(Vec2{100, 0}).Wait(1);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainPieces, AreSeenInAHandThatWaitsSwitchedOff) {
    SmallGame game(
        Stage(R"({ "type": "MgMilvertonsFearsFirstStage", "_dragPieceRoot": "hand", "_setPieces": ["mask"],
                              "_setPoints": ["peg"] })",
              R"({ "name": "hand", "active": false }, )" + Thing("peg", {}, R"({ "type": "MgMilvertonsFearsPoint" })") +
                  "," + Picture("mask", {}, R"({ "type": "MgMilvertonsFearsPiece", "_correctPoint": "../peg" })")));
    game.Press("mask").Wait(0.3f);
    EXPECT_TRUE(game.IsShown("hand/mask"));
}

TEST(PlainPapers, AreAWholeGameByThemselves) {
    SmallGame game(
        "[" + Thing("page", {}, R"({ "type": "BoxCollider2D", "_size": [200, 200] }, { "type": "ActionList" },
                                              { "type": "PaperPendryarchive", "_puzzles": ["../tray/scrap"] })") +
            "," + Thing("tray", {-300, 0}, "", Sprite("scrap", {}, R"({ "type": "PuzzlePendryarchive" })")) + "]",
        R"({ "type": "MmgPendryarchive", "_papers": ["page"] })");
    EXPECT_FALSE(game.IsWon());
    game.Drag({-300, 0}, {0, 0}).Wait(1);
    EXPECT_TRUE(game.IsWon());
}

// Though it lies over everything and ends where the pointer is.
TEST(PlainArrows, FallWhenThePlanBehindThemIsPressed) {
    SmallGame game(Stage(R"({ "type": "MgTracesExaminationStage3Controller", "_bubbles": ["first", "last"],
                              "_arrows": ["arrow_1", "arrow_2"], "_backButton": "plan" })",
                         Thing("plan", {}, R"({ "type": "UiRect", "_sizeDelta": [600, 300] }, { "type": "Image" },
                                              { "type": "Button" })") +
                             "," + Picture("first", {-200, 0}, Listens) + "," + Picture("last", {200, 0}, Listens) +
                             "," + Thing("arrow_1", {}, R"({ "type": "UiRect", "_sizeDelta": [60, 20] },
                                                           { "type": "Image" }, { "type": "DraggableArrowUI" })") +
                             "," + Picture("arrow_2", {}, R"({ "type": "DraggableArrowUI" })")));
    const auto isSeen = [&] { return game.Get<CanvasGroup>("arrow_1").Alpha() > 0; };
    game.Press("first").Wait(0.5f).Point({0, 100}).Wait(0.5f);
    EXPECT_TRUE(isSeen());
    game.Press(Vec2{0, 100}).Wait(0.5f);
    EXPECT_FALSE(isSeen());
}

// A finger that is as straight in its last position as in its first.
TEST(PlainPictures, MayWaitOnSomethingSwitchedOff) {
    SmallGame game(Stage(R"({ "type": "MG::Fingerposition::MmgFingerpositionStage", "startState": [1], "winState": [0],
                   "Fingers": [ { "ClickButton": "finger", "StateObjects": ["straight", "bent", "straight"] } ] })",
                         Picture("finger", {}, R"({ "type": "Button" })") + "," + Picture("bent", {}) +
                             R"(, { "name": "straight", "active": false, "children": [)" + Picture("nail", {}) +
                             "] }"));
    game.Press("finger").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("nail") && game.Get<Tintable>("nail").GetColor().a == 1);
    game.Press("finger").Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainTellers, AreSeenThoughTheyWaitSwitchedOff) {
    const std::string figure = R"({ "name": "figure", "active": false, "components": [ { "type": "UiRect" },
                                    { "type": "Image" }, { "type": "CanvasGroup" } ] })",
                      shoe = R"({ "type": "MG::Safebreaking::MmgSafebreaking)";
    const std::array games = {
        Stage(R"({ "type": "MmgAccuracy", "_aim": "figure", "_target": ".", "_shootObj": "trigger" })",
              Picture("trigger", {}, Listens) + "," + figure),
        Stage(shoe + R"(Stage", "_movingObj": "figure", "_dots": ["dot"], "_winDotIndex": 1 })",
              Thing("dot", {}, shoe + R"(Dot" })") + "," + figure),
        Stage(
            R"({ "type": "MgFightWithJesterStage", "_clickSequence": [ { "_task": "art/ui/glow" } ], "_task": "figure",
                   "_clickItems": ["item"], "_playerProgressBar": "bar", "_enemyProgressBar": "bar" })",
            Picture("item", {}, R"({ "type": "MgFightWithJesterClickItem", "_image": "." })") + "," +
                Picture("bar", {}) + "," + figure),
        Stage(R"({ "type": "MiniGames::mmg_breakinglock2::Scripts::MmgBreakingLock2Stage", "_hairClip": "pin",
                   "_cells": ["cell"], "_brooch": "cell", "_boltez": "cell", "_well": "cell", "_arrows": "figure" })",
              Picture("pin", {}, Listens) + "," + Picture("cell", {}) + "," + figure),
        Stage(R"({ "type": "MG::Getoutofchest::MgGetoutofchestStage", "_dragable": "figure", "_startPoint": ".",
                   "_winPoint": "tip" })",
              Picture("tip", {200, 0}) + R"(, { "name": "figure", "active": false, "components": [
                  { "type": "UiRect" }, { "type": "MG::Getoutofchest::MgGetoutofchestDragable" } ] })")};
    for (const std::string& stages : games) {
        SmallGame game(stages);
        game.Warned("is solved before it is played");  // the last one
        EXPECT_TRUE(game.IsShown("figure")) << stages;
    }
}

// What was upright from the beginning, too.
TEST(PlainPieces, AreAllFastAfterASkip) {
    const auto piece = [](const std::string& name, float x, const std::string& angle) {
        return Picture(name, {x, 0},
                       R"({ "type": "MiniGames::mg_album_7::Scripts::MgAlbumSevenPuzzlePiece", "_correctAdd": "mark",
                            "_startAngle": )" +
                           angle + " }",
                       R"({ "name": "mark", "active": false, "components": [ { "type": "UiRect" },
                            { "type": "Image", "_color": [1, 1, 1, 0] } ] })");
    };
    SmallGame game(Stage(
        R"({ "type": "MiniGames::mg_album_7::Scripts::MgAlbumSevenStage", "_puzzlePieces": ["upright", "turned"] })",
        piece("upright", -100, "0") + "," + piece("turned", 100, "60")));
    game.Skip();
    for (const char* mark : {"upright/mark", "turned/mark"})
        EXPECT_TRUE(game.IsShown(mark) && game.Get<Tintable>(mark).GetColor().a == 1) << mark;
}

TEST(PlainPieces, StayWhereTheyWereLedOnATurnedBoard) {
    SmallGame game(Stage(
        R"({ "type": "MmgBreakinglockStage", "_objects": ["board/dog"], "_target": "board/dog", "_winPosition": "end" })",
        R"({ "name": "board", "angle": 90, "children": [)" +
            Picture("dog", {}, R"({ "type": "BoxCollider2D", "_size": [50, 50] }, { "type": "MmgBreakinglockObject" },
                                  { "type": "Body2D", "_kind": "Static", "_gravityScale": 0 })") +
            "] }, " + Thing("end", {0, 900}, "")));
    game.Drag({0, 0}, {300, 0}).Wait(0.5f);
    const Vec2 place = game.Find("dog").Position();
    EXPECT_GT(place.x, 10);
    game.CloseAndReopen();
    EXPECT_LT((Vec2(game.Find("dog").Position()) - place).Length(), 0.1f);
}

// The third slider is only there to be seen.
TEST(PlainSliders, TakeAlongWhatIsNoPartOfTheCode) {
    const auto slider = [](const std::string& name, float y, const std::string& more) {
        return Thing(name, {0, y},
                     R"({ "type": "UiRect", "_sizeDelta": [400, 40] }, { "type": "Image" },
                        { "type": "Slider", "_handle": "handle" }, { "type": "MG::Opensafe::MmgOpensafeSlider")" +
                         more + " }",
                     Picture("handle", {}));
    };
    SmallGame game(Stage(
        R"({ "type": "MG::Opensafe::MmgOpensafeStage", "_sliders": ["hat"], "_winState": [4] })",
        slider("hat", 0, R"(, "Dependencies": [ { "Slider": "../shadow" } ])") + "," + slider("shadow", -100, "")));
    game.Drag(Vec2(game.Find("hat/handle").Position()), Vec2{300, 0}).Wait(0.5f);
    EXPECT_GT(game.Find("shadow/handle").Position().x, 100);
    EXPECT_TRUE(game.IsWon());
}

// Its floor tells only how far its stones are apart, and each hunter is one picture.
TEST(PlainHunt, LiesInHexagonsAndKeepsWhoSleepsInTheDark) {
    const std::string kind = R"({ "type": "MG::Pursuit2::MgPursuit)";
    const auto hunter = [&](const std::string& name) {
        return Picture(name, {}, R"({ "type": "CanvasGroup" }, )" + kind + R"(Enemy" })");
    };
    SmallGame game(Stage(
        kind + R"(Stage", "_board": "floor", "_character": "candle", "_enemies": ["near", "far"],
                  "_defaultPosition": { "X": 0, "Y": 0 }, "_winPosition": { "X": 1, "Y": 0 } })",
        Thing("floor", {}, kind + R"(Board", "CustomCellDrawing": [ [0], [0], [3], [0], [0], [0], [3] ],
                                     "_offsetX": 80, "_offsetY": 100, "_patterns": { ".": "../stone", "m": "../stone" } })") +
            "," +
            Picture("stone", {}, kind + R"(ActiveTile", "_darkTile": "dark" })",
                    Thing("dark", {}, R"({ "type": "CanvasGroup" })")) +
            "," + hunter("near") + "," + hunter("far") + "," + Thing("candle", {}, R"({ "type": "CanvasGroup" })")));
    EXPECT_EQ(game.Find("stone_0_0").Position().y - game.Find("stone_1_0").Position().y, 50);
    EXPECT_EQ(game.Find("stone_0_0").Position().y, game.Find("stone_2_0").Position().y);
    EXPECT_EQ(game.Find("near").Need<CanvasGroup>().Alpha(), 1);
    EXPECT_EQ(game.Find("far").Need<CanvasGroup>().Alpha(), 0);
}

TEST(PlainStrands, TakeBackWhatTheyHaveShown) {
    SmallGame game(Stage(
        R"({ "type": "MmgBarbedwireStage", "Wires": ["thorns", "ivy"] })",
        Thing("thorns", {},
              R"({ "type": "MmgBarbedwireWire", "clickZones": ["zone"], "onEnableEventAfterComplete": "../bloom" })",
              Picture("zone", {}, R"({ "type": "Button" }, { "type": "MmgBarbedwireClickZone" })")) +
            "," +
            Thing("ivy", {0, 100}, R"({ "type": "MmgBarbedwireWire", "clickZones": ["zone"] })",
                  Picture("zone", {}, R"({ "type": "Button" }, { "type": "MmgBarbedwireClickZone" })")) +
            R"(, { "name": "rose", "active": false }, { "name": "bloom", "active": false, "components": [
                 { "type": "OnEnableEvent", "_actionSteps": [ { "PUTONLOCATION": "../rose" } ] } ] })"));
    game.Press("thorns/zone").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("rose"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("rose"));
}

// The right part has shown it, but nobody has come to know of it.
TEST(PlainLocks, HaveFailedIfTheirTrialIsBrokenOff) {
    const std::string stage = "MG::Lockfitting::MmgLockfittingStage";
    SmallGame game(Stage(R"({ "type": ")" + stage + R"(", "_bulbsParents": ["first", "last"], "_winState": [0, 1],
                              "_winStepsForEachPart": [ { "Steps": [ { "PUTONLOCATION": "lid" } ] } ],
                              "_failStepsForEachPart": [ { "Steps": [ { "REMOVEFROMLOCATION": "lid" } ] } ] })",
                         Thing("first", {}, "") + "," + Thing("last", {}, "", Picture("bulb", {})) + "," +
                             Picture("more", {200, 0}, Bound(stage, "OnRightButtonClick", "1")) + "," +
                             Picture("try", {0, 100}, Bound(stage, "OnTryOpenClick")) +
                             R"(, { "name": "lid", "active": false })"));
    game.Press("try").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("lid"));
    game.CloseAndReopen();
    EXPECT_FALSE(game.IsShown("lid"));

    game.Press("more").Press("try").Settle();
    EXPECT_TRUE(game.IsWon());
    game.CloseAndReopen();
    EXPECT_TRUE(game.IsShown("lid")) << "it is open for good";
}

TEST(PlainRows, CloseUpWhateverTheirButtonsHangOn) {
    SmallGame game(Stage(
        R"({ "type": "MgNegotiationStage", "_buttons": [ { "Input": "cloud" }, { "Input": "small/sun" } ],
             "_platform": ".", "_leftArrow": "left", "_rightArrow": "right", "_distanceBetweenButtons": 100,
             "_animationDuration": 0.2, "_failSparcles": "thunder" })",
        Picture("cloud", {}, Listens) + R"(, { "name": "small", "scale": 0.5, "children": [)" +
            Picture("sun", {}, Listens) + "] }, " + Picture("left", {-300, 0}, Listens) + "," +
            Picture("right", {300, 0}, Listens) + "," + Picture("thunder", {0, 200})));
    EXPECT_FALSE(game.IsShown("thunder"));
    EXPECT_NEAR(game.Find("sun").Position().x, 100, 0.1f);
    game.Press("cloud").Wait(0.5f);
    EXPECT_NEAR(game.Find("sun").Position().x, 0, 0.1f);
}

// It may be written there for the first time, and stays a while.
TEST(PlainAnswers, LeaveThePressesToTheNextQuestions) {
    const auto window = [](const std::string& name) {
        return R"({ "name": ")" + name +
               R"(", "active": false, "components": [ { "type": "SuspectDialogue", "_dialogueLines": ["line"] } ],
                    "children": [)" +
               Picture("line", {}, R"({ "type": "Button" }, { "type": "SuspectDialogueLines", "_isTruth": true,
                                       "_dialogueButton": ".", "_answerManager": "/game/answer" })") +
               "] }";
    };
    SmallGame game(
        "[" +
            Picture("clown", {0, 200}, R"({ "type": "Button" }, { "type": "SuspectInfo", "_suspectButton": ".",
                                       "_dialogueManager": "../talk", "_suspectFillBar": "bar" })",
                    Picture("bar", {0, 50})) +
            R"(, { "name": "frame" }, )" +
            Thing("talk", {}, R"({ "type": "SuspectDialogueManager", "_suspectDialogues": ["first", "second", "third"],
                                "_dialogueFrame": "../frame", "_interrogationManager": ".." })",
                  window("first") + "," + window("second") + "," + window("third")) +
            "," +
            Thing(
                "answer", {},
                R"({ "type": "UiRect", "_sizeDelta": [400, 100] }, { "type": "Image" }, { "type": "CanvasGroup" },
                                  { "type": "AnswerManager", "_answerGroup": ".", "_answerText": "words" })",
                R"({ "name": "words", "active": false, "components": [ { "type": "UiRect" }, { "type": "Text" } ] })") +
            "]",
        R"({ "type": "MGAcquaintanceInterrogationManager", "_suspectInfos": ["clown"] })");
    game.Press("clown").Settle().Press("first/line").Wait(0.6f);
    EXPECT_TRUE(game.Find("words").IsActive());
    game.Press("second/line").Wait(0.6f).Press("third/line").Wait(7);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainRows, MoveByTheirOwnSteps) {
    SmallGame game(
        Stage(R"({ "type": "MgNegotiationStage", "_buttons": [ { "Input": "row/cloud" }, { "Input": "row/sun" } ],
                   "_platform": "row", "_leftArrow": "left", "_rightArrow": "right", "_distanceBetweenButtons": 100,
                   "_visibleButtons": 1, "_animationDuration": 0.2 })",
              R"({ "name": "row", "scale": 0.5, "children": [)" + Picture("cloud", {}, Listens) + "," +
                  Picture("sun", {}, Listens) + "] }, " + Picture("left", {-300, 0}, Listens) + "," +
                  Picture("right", {300, 0}, Listens)));
    game.Press("stage/right").Wait(0.5f);
    EXPECT_NEAR(game.Find("sun").Position().x, 0, 0.1f);
}

// The arrows may be painted on the board, with nothing to be seen over them.
TEST(PlainRows, AddNoPaintToTheirArrowsAndShowTheirScales) {
    const std::string clear =
        R"({ "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image", "_color": "#ffffff00" }, )" + Listens;
    SmallGame game(Stage(R"({ "type": "MgNegotiationStage", "_buttons": [ { "Input": "cloud" } ], "_platform": ".",
                              "_leftArrow": "left", "_rightArrow": "right", "_scales": ["water"], "_beginState": [1],
                              "_scalesFillAmounts": [0, 0.5], "_maxScalesValue": 1 })",
                         Picture("cloud", {}, Listens) + "," + Thing("left", {-300, 0}, clear) + "," +
                             Thing("right", {300, 0}, clear) +
                             R"(, { "name": "water", "active": false, "components": [ { "type": "Image" } ] })"));
    for (const std::string arrow : {"stage/left", "stage/right"})
        EXPECT_EQ(game.Find(arrow).Need<Tintable>().GetColor().a, 0) << arrow;
    EXPECT_TRUE(game.IsShown("stage/water"));
}

// Whatever turns on from where it stands would stay askew.
TEST(PlainGears, StandStraightAfterABreak) {
    const std::string stage = "MG::Penetration::MmgPenetrationStage";
    SmallGame game(
        Stage(R"({ "type": ")" + stage + R"(", "_sticks": ["first", "last"], "_gear": "gear", "_step": 50 })",
              Thing("first", {-100, 0}, R"({ "type": "BoxCollider2D" })") + "," +
                  Thing("last", {100, 0}, R"({ "type": "BoxCollider2D" })") + R"(, { "name": "gear", "angle": 10 }, )" +
                  Picture("lever", {0, 100}, Bound(stage, "MoveGear"))),
        "MgStagedManagerResettable");
    game.Press("lever").Wait(0.2f);
    game.CloseAndReopen();
    EXPECT_NEAR(std::remainder(game.Find("gear").LocalAngle() - 10, 90.0f), 0, 0.1f);
    game.Press("lever").Settle();
    game.Reset();
    EXPECT_NEAR(game.Find("gear").LocalAngle(), 10, 0.1f);
}

// Neither says how few there are.
TEST(PlainPieces, MayBeFewerThanUsual) {
    const std::string look = Picture("straight", {}) + "," + Picture("halfway", {}) + "," + Picture("bent", {});
    const auto finger = [&](const std::string& name, float x) {
        return Picture(name, {x, 0}, R"({ "type": "Button" })", look);
    };
    const auto bends = [](const std::string& name) {
        return R"({ "ClickButton": ")" + name + R"(", "StateObjects": [")" + name + R"(/*"] })";
    };
    SmallGame game(Stage(R"({ "type": "MG::Fingerposition::MmgFingerpositionStage", "Fingers": [)" + bends("thumb") +
                             "," + bends("little") + "] }",
                         finger("thumb", -100) + "," + finger("little", 100)));
    for (const char* name : {"thumb", "thumb", "little", "little"}) game.Press(name).Wait(0.5f);
    EXPECT_TRUE(game.IsWon());
}

// The second wave, or the second code, is set with the same buttons.
TEST(PlainStages, MayBePlayedWithTheSameThings) {
    const std::string kind = R"({ "type": "MG::SubdueGhoul::)", line = R"({ "type": "LineRenderer" }, )" + kind;
    const auto stage = [&](const std::string& name, const std::string& target) {
        return Thing(name, {},
                     kind + R"(MgSubdueGhoul", "_sineWaveRenderer": "../own", "_sineWaveTargetRenderer": "../other",
                                "_parameters": [ { "MinMax": [0, )" +
                         target + R"(], "Target": )" + target + R"(, "Control": "../buttons" } ] })");
    };
    SmallGame waves("[" + stage("first", "1") + "," + stage("second", "2") + "," +
                    Thing("own", {}, line + R"(SinewaveLine", "_length": 100 })") + "," +
                    Thing("other", {}, line + R"(SinewaveLine", "_length": 100 })") + "," +
                    Thing("buttons", {}, kind + R"(ValueButtonsControl", "_addBtn": "more", "_subBtn": "less" })",
                          Picture("more", {100, 0}, Listens) + "," + Picture("less", {-100, 0}, Listens)) +
                    "]");
    for (int i = 0; i < 3; ++i) {
        EXPECT_FALSE(waves.IsWon());
        waves.Press("more").Wait(1.5f);
    }
    EXPECT_TRUE(waves.IsWon());
}

TEST(PlainStages, MayAskForTheSameThingsInAnotherOrder) {
    const std::string kind = R"({ "type": "MmgClicksInTheRightOrder)";
    const auto stage = [&](const std::string& name, const std::string& first, const std::string& second) {
        return Thing(name, {},
                     R"({ "type": "UiRect" }, )" + kind + R"(Stage", "_clicksInTheRightOrder": [
                           { "ObjToClick": "../)" +
                         first + R"(" }, { "ObjToClick": "../)" + second + R"(" } ] })");
    };
    SmallGame game("[" + stage("stage_1", "low", "high") + "," + stage("stage_2", "high", "low") + "," +
                   Picture("low", {-100, 0}, kind + R"(Object" })") + "," +
                   Picture("high", {100, 0}, kind + R"(Object" })") + "]");
    for (const char* bell : {"low", "high", "high", "low"}) game.Press(bell).Wait(1);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainStages, MayAskForTheSamePiecesInOtherSlots) {
    const std::string area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, )";
    const auto stage = [](const std::string& name, const std::string& slot) {
        return Thing(
            name, {},
            R"({ "type": "MmgEvidenceStage", "dragObjectEvidences": ["../shell"], "dropZoneEvidences": ["../)" + slot +
                R"("], "startState": [-1], "winState": [0] })");
    };
    SmallGame game("[" + stage("stage_1", "box") + "," + stage("stage_2", "cushion") + "," +
                   Picture("box", {-200, 0}, area + R"({ "type": "DropZoneEvidence" })") + "," +
                   Picture("cushion", {200, 0}, area + R"({ "type": "DropZoneEvidence" })") + "," +
                   Picture("shell", {0, -200}, area + R"({ "type": "DragObjectEvidence" })") + "]");
    for (const float x : {-200.0f, 200.0f}) {
        EXPECT_FALSE(game.IsWon());
        game.Drag(Vec2(0, -200), Vec2(x, 0)).Wait(1);
    }
    EXPECT_TRUE(game.IsWon());
}

// They would be won at once, and nobody would know why.
TEST(PlainStages, SayWhatTheyLackIfNothingIsToBeDone) {
    SmallGame game(Stage(R"({ "type": "MgFloormosaicStage" })", ""));
    EXPECT_TRUE(
        game.Warned("is solved before it is played; MgFloormosaicStage of mg_tin_hearts:game/stage has no _items"));
}

TEST(PlainStages, StaySkippedIfTheGameIsClosedAtThatMoment) {
    SmallGame game(
        Stage(R"({ "type": "MgCCTVRecordingStage", "_tiles": ["left", "right"], "_tilesDefaultIndexes": [1, 0] })",
              Picture("left", {-100, 0}, R"({ "type": "MgCCTVRecordingItem", "_image": "." })") + "," +
                  Picture("right", {100, 0}, R"({ "type": "MgCCTVRecordingItem", "_image": "." })")),
        "MgSingleStageManager");
    const std::string start = game.Saved();
    game.Manager().SkipMg();
    game.Frames(2);
    game.CloseAndReopen().Wait(2);
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(game.Saved().size(), start.size()) << "only its state, as ever";
}

// The second board lies over the first.
TEST(PlainStages, WaitUnseenForTheirFadingIn) {
    const auto stage = [](const std::string& name) {
        return Thing(
            name, {},
            R"({ "type": "UiRect" }, { "type": "CanvasGroup" }, { "type": "MgPursuitStage", "_puzzles": ["field/piece"], "_startRotations": [1], "_puzzleField": "field", "_fader": "cover" })",
            Thing("field", {}, R"({ "type": "UiRect" })", Picture("piece", {}, R"({ "type": "MgPursuitPuzzle" })")) +
                "," + Picture("cover", {}, R"({ "type": "CanvasGroup" })"));
    };
    SmallGame game("[" + stage("stage_1") + "," + stage("stage_2") + "]");
    game.Wait(0.6f);
    EXPECT_TRUE(game.IsShown("stage_1/field/piece"));
    const auto& second = *game.Find("stage_2").Get<CanvasGroup>();
    EXPECT_EQ(second.Alpha(), 0);
    game.Manager().SkipMg();
    game.Wait(5).Settle();
    EXPECT_EQ(second.Alpha(), 1);
}

// A box catches on the edge of the next floor, though all are level.
TEST(PlainFigurines, WalkOverTheSeamsOfTheirFloors) {
    const auto floor = [](const std::string& name, float x) {
        return Thing(name, {x, 0}, R"({ "type": "BoxCollider2D", "_size": [100, 20] })") + ",";
    };
    for (const float start : {-140.0f, -133.0f, -126.0f}) {
        SmallGame game(Stage(
            R"({ "type": "MG::PastTwo::MgPastTwoController", "_player": "toy", "_spawn": "start", "_winObject": "door", "_mapPices": ["slot/room"], "_slots": ["slot"] })",
            floor("floor_1", -100) + floor("floor_2", 0) + floor("floor_3", 100) +
                Thing("slot", {0, 300}, "",
                      Thing("room", {},
                            R"({ "type": "BoxCollider2D", "_isTrigger": true }, { "type": "MapPiceController" })")) +
                "," + Thing("start", {start, 40}, "") + "," +
                Thing("door", {130, 40}, R"({ "type": "BoxCollider2D", "_size": [20, 60], "_isTrigger": true },
                                            { "type": "MG::PastTwo::Obstacle", "_type": "winTrigger" })") +
                "," + Picture("toy", {start, 40}, R"({ "type": "BoxCollider2D", "_size": [30, 50] },
                    { "type": "MG::PastTwo::Figurine", "_walkSpeed": 60, "_gravity": 200, "_windPower": 10 })")));
        game.Wait(6);
        EXPECT_GT(game.Find("toy").Position().x, 90) << start;
    }
}

TEST(PlainSliders, MayBeSetToASecondCode) {
    const std::string kind = R"({ "type": "MG::Opensafe::MmgOpensafe)";
    SmallGame game("[" + Thing("first", {}, kind + R"(Stage", "_sliders": ["../hat"], "_winState": [2] })") + "," +
                   Thing("second", {}, kind + R"(Stage", "_sliders": ["../hat"], "_winState": [4] })") + "," +
                   Thing("hat", {},
                         R"({ "type": "UiRect", "_sizeDelta": [400, 40] }, { "type": "Image" },
                                       { "type": "Slider", "_handle": "handle" }, )" +
                             kind + R"(Slider" })",
                         Picture("handle", {})) +
                   "]");
    for (const float x : {0.0f, 300.0f}) {
        EXPECT_FALSE(game.IsWon());
        game.Drag(Vec2(game.Find("hat/handle").Position()), Vec2{x, 0}).Wait(1);
    }
    EXPECT_TRUE(game.IsWon());
}

// Its animator forgets what it has played when somebody leaves.
TEST(PlainLamps, StillBurnForWhoeverComesBack) {
    const std::string kind = R"({ "type": "MG::MgDemining::)",
                      area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, )";
    const auto holder = [&](const std::string& name, float x, const std::string& value) {
        return Thing(name, {x, 0}, area + kind + R"(Holder" })",
                     Picture("piece", {}, area + kind + R"(Piece", "_value": )" + value + " }"));
    };
    const auto lamp = [&](const std::string& name, const std::string& target) {
        return Thing(name, {0, 200}, kind + R"(Listener", "_holders": ["../left"], "_targetValue": )" + target + R"( },
            { "type": "Animator", "_clips": ["clips/minigames/sun_comes", "clips/minigames/sun_goes"], "_start": "sun_goes",
              "_parameters": [ { "name": "activate", "isTrigger": true }, { "name": "deactivate", "isTrigger": true } ],
              "_transitions": [ { "from": "sun_goes", "to": "sun_comes", "parameter": "activate" },
                                { "from": "sun_comes", "to": "sun_goes", "parameter": "deactivate" } ] })",
                     Picture("sun", {}));
    };
    SmallGame game(Stage(kind + R"(MgDemining", "_winPosition": [2, 1], "_listeners": ["lamp", "other"] })",
                         holder("left", -200, "1") + "," + holder("right", 200, "2") + "," + lamp("lamp", "1") + "," +
                             lamp("other", "2")));
    game.Wait(1);
    EXPECT_EQ(game.Get<Tintable>("lamp/sun").GetColor().a, 1);
    game.CloseAndReopen().Wait(1);
    EXPECT_EQ(game.Get<Tintable>("lamp/sun").GetColor().a, 1);
}

// Those of the next stage lie at the same places.
TEST(PlainBoards, LeaveAloneWhatLiesOnAnother) {
    const std::string kind = R"({ "type": "MG::Librarians::)";
    const auto area = [](const std::string& size) {
        return R"({ "type": "BoxCollider2D", "_isTrigger": true, "_size": )" + size + " }, ";
    };
    const auto stage = [&](const std::string& name) {
        return R"({ "name": ")" + name + R"(", "components": [ { "type": "CanvasGroup", "_blocksRaycasts": false }, )" +
               kind +
               R"(MgLibrariansController", "_elementsRoot": "board", "_winPositions": [[900, 0]], "_circles": ["wheel"],
                    "_elements": ["board/snail"] } ], "children": [ )" +
               Thing("wheel", {},
                     R"({ "type": "UiRect", "_sizeDelta": [200, 200] }, { "type": "Image" }, )" + area("[200, 200]") +
                         kind + R"(CircleController", "_elementsParent": "." })") +
               "," + Thing("board", {}, "", Thing("snail", {}, area("[100, 100]") + kind + R"(ElementController" })")) +
               "] }";
    };
    SmallGame game("[" + stage("first") + "," + stage("second") + "]");
    game.Point({70, 0}).Hold().Frames(3);
    EXPECT_TRUE(game.IsShown("first/wheel/snail"));
    EXPECT_TRUE(game.IsShown("second/board/snail"));
    game.Release();
}

// It lies beside the figure, and its corners are marked on it.
TEST(PlainBoards, MayBeAFloorBelowTheirFigures) {
    const std::string type = "MmgBloodyaltarStage";
    const auto corner = [](const std::string& name, Vec2 at) { return Thing(name, at, ""); };
    SmallGame game(Stage(R"({ "type": ")" + type + R"(", "_columnsCount": 2, "_rowsCount": 1, "_figures": ["owl"],
                              "_figuresStartPositions": [[0, 0]], "_destinations": [[1, 0]],
                              "_bottomLeftCorner": "floor/corner_1", "_bottomRightCorner": "floor/corner_2",
                              "_topLeftCorner": "floor/corner_3", "_topRightCorner": "floor/corner_4" })",
                         Picture("floor", {100, 0}, "",
                                 corner("corner_1", {-100, -50}) + "," + corner("corner_2", {100, -50}) + "," +
                                     corner("corner_3", {-100, 50}) + "," + corner("corner_4", {100, 50})) +
                             "," + Picture("owl", {}) + "," +
                             Picture("arrow", {-200, 0}, Bound(type, "OnArrowClick", R"("right")"))));
    EXPECT_GT(game.Find("owl").SiblingIndex(), game.Find("floor").SiblingIndex());
    EXPECT_NEAR(game.Find("owl").Position().x, 50, 1);
    game.Press("arrow").Wait(0.6f);
    EXPECT_NEAR(game.Find("owl").Position().x, 150, 1);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainLights, MayWaitInACellSwitchedOff) {
    const std::string kind = R"({ "type": "MG::MgChest::)",
                      area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true })";
    const auto cell = [&](const std::string& name, float x) {
        return Picture(name, {x, 0}, area + "," + kind + R"(CellController" })",
                       R"({ "active": false, )" + Picture("light", {}).substr(1));
    };
    SmallGame game(
        Stage(kind + R"(MgChestStage", "cells": ["cell_*"], "finalCell": "cell_3", "player": "mouse" })",
              cell("cell_1", -100) + "," + cell("cell_2", 0) + "," + cell("cell_3", 100) + "," +
                  Thing("mouse", {-100, 0}, "",
                        R"({ "active": false, )" +
                            Thing("step", {100, 0}, area + "," + kind + R"(MovePointController" })").substr(1))));
    game.Wait(0.5f);
    EXPECT_TRUE(game.IsShown("cell_2/light"));
    EXPECT_FALSE(game.IsShown("cell_3/light")) << "one step is too short";
}

TEST(PlainProps, WaitUntilAnotherOneBringsThem) {
    const std::string kind = R"({ "type": "MG::MgDifferenberdhouses::DropEventUI", "_target": "../)",
                      area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true })";
    SmallGame game(
        Stage(R"({ "type": "MG::MgDifferenberdhouses::MgDifferenberdhouses", "_eventObjects": ["box", "key"] })",
              Thing("lid", {200, 0}, area + R"(, { "type": "DropZoneUI" })") + "," +
                  Picture("box", {-200, 0},
                          area + "," + kind + R"(lid", "_onComplete": [ { "PUTONLOCATION": "../key" } ] })") +
                  R"(, { "active": false, )" + Picture("key", {0, 200}, area + "," + kind + R"(lid" })").substr(1)));
    EXPECT_FALSE(game.IsShown("stage/key"));
    game.Drag("stage/box", "stage/lid").Settle();
    EXPECT_TRUE(game.IsShown("stage/key"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("stage/key"));
}

TEST(PlainProps, BelongOnAnAreaBelowTheirPlace) {
    const std::string area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true })";
    SmallGame game(
        Stage(R"({ "type": "MG::MgDifferenberdhouses::MgDifferenberdhouses", "_eventObjects": ["box"] })",
              Thing("chest", {200, 0}, R"({ "type": "DropZoneUI" })", Thing("lid", {}, area)) + "," +
                  Picture("box", {-200, 0},
                          area + R"(, { "type": "MG::MgDifferenberdhouses::DropEventUI", "_target": "../chest" })")));
    game.Drag(Vec2(-200, 0), Vec2(200, 0)).Settle();
    EXPECT_TRUE(game.IsWon());
}

// What is copied was left on, and they touch by colliders that lie below them.
TEST(PlainMonsters, AreCaughtByAreasBelow) {
    const std::string area = Thing("area", {}, R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true })");
    SmallGame game(Stage(R"({ "type": "MgDarkcreaturesStage", "_destroyCountToWin": 1, "_scale": "bar",
                              "_monsterController": "cave", "_dragable": "net" })",
                         Picture("bar", {0, 300}) + "," + Thing("exit", {400, 0}, "") + "," +
                             Thing("cave", {}, R"({ "type": "MgDarkcreaturesMonstersController",
                                                    "_monsterPrefabs": ["../bat"], "_endPositions": ["../exit"] })") +
                             "," + Picture("net", {}, R"({ "type": "MgDarkcreaturesDragable" })", area) + "," +
                             Picture("bat", {0, -300}, R"({ "type": "MgDarkcreaturesMonster" })", area)));
    game.Point({200, 0}).Wait(0.1f);
    EXPECT_FALSE(game.IsShown("stage/bat"));
    game.Wait(5);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainArrows, TakeNoPressesWhereTheyLeadNowhere) {
    SmallGame game(Stage(R"({ "type": "MgIntosecondstoryStage", "_cosmosController": "sky" })",
                         Thing("sky", {}, R"({ "type": "MgIntosecondstoryCosmosController", "_arrows": ["../arrow"],
                                               "_positionColums": [ { "Positions": [[0, 0]] } ] })") +
                             "," +
                             Picture("arrow", {}, R"({ "type": "MgIntosecondstoryArrow", "_arrowDirection": [1, 0] })",
                                     Thing("shine", {}, R"({ "type": "UiRect" }, { "type": "Image" })"))));
    EXPECT_FALSE(game.PlaceToPress(game.Find("arrow")));
    game.Warned("is solved before it is played");
}

TEST(PlainLines, LeaveThePressesToWhatTheyEndOn) {
    const auto buoy = [](const std::string& name, Vec2 at) {
        return Picture(name, at, R"({ "type": "MgLightPowerCell", "_maxLineCount": 2 })");
    };
    const std::string line = R"({ "type": "MgLightPowerLine" })";
    SmallGame game(Stage(R"({ "type": "MgLightPowerStage", "_cells": ["buoy_*"], "_lines": ["line_*"] })",
                         buoy("buoy_1", {-100, 0}) + "," + buoy("buoy_2", {100, 0}) + "," + buoy("buoy_3", {0, 200}) +
                             "," + Picture("line_1", {}, line) + "," + Picture("line_2", {}, line) + "," +
                             Picture("line_3", {}, line)));
    for (const char* buoy : {"buoy_1", "buoy_2", "buoy_2", "buoy_3", "buoy_3", "buoy_1"}) game.Press(buoy).Wait(0.4f);
    game.Wait(1);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainRopes, KeepTheColoursOfTheirScene) {
    const std::string knot = R"({ "type": "MysteriousKnot", "_correctPoint": "." })";
    const auto rope = [](const std::string& name, const std::string& from, const std::string& to) {
        return Thing(name, {},
                     R"({ "type": "LineRenderer", "_color": "#ffffff80" }, { "type": "MysteriousLineLogic",
                          "_lineStart": "../knot_)" +
                         from + R"(", "_lineEnd": "../knot_)" + to + R"(" })");
    };
    SmallGame game(Stage(R"({ "type": "MgMysteriousSystemsStage", "_knots": ["knot_*"], "_lines": ["rope_*"] })",
                         Picture("knot_1", {-100, -100}, knot) + "," + Picture("knot_2", {100, 100}, knot) + "," +
                             Picture("knot_3", {-100, 100}, knot) + "," + Picture("knot_4", {100, -100}, knot) + "," +
                             rope("rope_1", "1", "2") + "," + rope("rope_2", "3", "4")));
    EXPECT_NEAR(game.Find("rope_1").Need<Tintable>().GetColor().a, 0.5f, 0.01f);
}

TEST(PlainPatterns, ArentSeenThoughTheyWereLeftOn) {
    SmallGame game(
        Stage(R"({ "type": "MgVideoStage", "_videoPieceManager": "grid" })",
              Thing("grid", {},
                    R"({ "type": "MgVideoPieceManager", "_mgVideoStage": "..", "_setPiecePrefab": "piece",
                                    "_spawnTransform": "first", "_colomnCount": 2, "_rowCount": 1, "_sizeXScaler": 100,
                                    "_sizeYScaler": 100, "_startColumns": [1, 0], "_columnSelection": "light" })",
                    Thing("first", {-50, 0}, "") + "," + Picture("piece", {}, R"({ "type": "MgVideoPiece" })") + "," +
                        Picture("light", {}))));
    EXPECT_FALSE(game.IsShown("grid/piece"));
    EXPECT_FALSE(game.IsShown("grid/light"));
    EXPECT_TRUE(game.IsShown("grid/piece_2"));
    game.Drag("piece_1", "piece_2").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainPatterns, ArentSeenBesideABoardEither) {
    SmallGame game(Stage(
        R"({ "type": "MgCluesresearchStage", "_mainRoot": "hill", "_board": "board", "_traces": ["print"] })",
        Picture("point", {300, 0}, R"({ "type": "MgCluesresearchPoint" })") + "," + Picture("leaf", {300, 100}) + "," +
            Picture("print", {0, 200}, R"({ "type": "MgCluesresearchTrace" })") + "," + Thing("hill", {}, "") + "," +
            Thing("board", {}, R"({ "type": "MgCluesresearchBoard", "_layout": ["o.o"],
                                                     "_point": "../point", "_patterns": { "o": "../leaf" } })")));
    EXPECT_FALSE(game.IsShown("point"));
    EXPECT_FALSE(game.IsShown("leaf"));
    EXPECT_TRUE(game.IsShown("board/leaf_0_0"));
}

// Its orders are copies of one that was left on.
TEST(PlainPatterns, TakeNoPlaceInALine) {
    const auto arrow = [](const std::string& name, float x) { return Picture(name, {x, -200}, Listens) + ","; };
    SmallGame game(
        Stage(R"({ "type": "MG::Findaway::MgFindawayStage", "_waypoints": ["start", "goal"], "_playerMark": "mouse",
                   "_controlsView": "panel" })",
              Thing("start", {}, R"({ "type": "MG::Findaway::MgFindawayWaypoint", "_connectedWaypoints":
                                      [ { "Direction": "Right", "Waypoint": "../goal" } ] })") +
                  "," + Thing("goal", {100, 0}, R"({ "type": "MG::Findaway::MgFindawayWaypoint" })") + "," +
                  Picture("mouse", {}) + "," +
                  Thing("panel", {}, R"({ "type": "MG::Findaway::MgFindawayControlsView", "_leftBtn": "left",
                                          "_rightBtn": "right", "_upBtn": "up", "_downBtn": "down", "_goBtn": "go",
                                          "_commandsContainer": "orders", "_commandImg": "orders/order" })",
                        arrow("left", -200) + arrow("right", -100) + arrow("up", 0) + arrow("down", 100) +
                            arrow("go", 200) + Thing("orders", {0, 200}, "", Picture("order", {})))));
    EXPECT_FALSE(game.IsShown("panel/orders/order"));
    game.Press("panel/right").Press("panel/go").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainColliders, MayLieWithTheLooksOfAThing) {
    SmallGame game(
        Stage(R"({ "type": "MmgBreakinglockStage", "_objects": ["dog"], "_target": "dog", "_winPosition": "door" })",
              Thing("door", {200, 0}, "") + "," +
                  Thing("dog", {},
                        R"({ "type": "Body2D", "_kind": "Static", "_gravityScale": 0, "_isRotationFrozen": true },
                           { "type": "MmgBreakinglockObject", "_startPosition": [-200, 0], "_skipPosition": [200, 0] })",
                        Picture("looks", {}, R"({ "type": "BoxCollider2D", "_size": [60, 60] })"))));
    game.Point({-200, 0}).Hold().Point({200, 0}).Wait(2).Release();
    game.Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainBoards, TakeTheirWheelsAlongWhereTheyLean) {
    SmallGame game(Stage(
        R"({ "type": "MG::Floormosaic2::MgFloormosaic2Controller", "_circles": ["sky/ring"], "_symbols": ["sign"] })",
        R"({ "name": "sky", "angle": 20, "children": [)" +
            Picture("ring", {}, R"({ "type": "MG::Floormosaic2::CircleController", "NumberOfElements": 4 })") + "] }," +
            Picture("sign", {200, 0}, R"({ "type": "MG::Floormosaic2::SymbolController", "_rightAngle": 90 })")));
    EXPECT_NEAR(game.Find("sky/ring").Angle(), 20, 0.1f);
    game.Drag(Vec2(20, 0), Vec2(0, 20)).Settle();
    EXPECT_NEAR(game.Find("sky/ring").Angle(), 110, 0.1f);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainFigures, LookWhereTheyWalkOnALeaningNet) {
    SmallGame game(
        Stage(R"({ "type": "MmgMushroomsStage", "_dots": ["net/dot_*"], "_character": "net/girl", "_speed": 300,
                              "_facesItsWay": true, "_relations": [ { "Dots": ["net/dot_1", "net/dot_2"] },
                                                                    { "Dots": ["net/dot_2", "net/dot_3"] } ] })",
              R"({ "name": "net", "angle": 20, "children": [)" + Picture("dot_1", {-200, 0}, Listens) + "," +
                  Picture("dot_2", {0, 0}, Listens) + "," + Picture("dot_3", {200, 0}, Listens) + "," +
                  Picture("girl", {}) + "] }"));
    game.Press("dot_2").Settle();
    EXPECT_NEAR(std::remainder(game.Find("girl").LocalAngle() + 90, 360), 0, 0.1f);
}

TEST(PlainFigures, StayBelowWhatLiesOverTheirBoard) {
    const auto leaf = [](const std::string& name, int x, int type) {
        return Picture(name, {90.0f * static_cast<float>(x), 0},
                       R"({ "type": "MmgToadonleavesTile", "X": )" + std::to_string(x) + R"(, "Type": )" +
                           std::to_string(type) + " }") +
               ",";
    };
    SmallGame pond(
        Stage(R"({ "type": "MmgToadonleavesStage", "_board": "pond", "_character": "pond/toad" })",
              Thing("pond", {-100, 50}, R"({ "type": "MmgToadonleavesBoard", "_tiles": ["leaf_*"] })",
                    Picture("toad", {}) + "," + leaf("leaf_1", 0, 2) + leaf("leaf_2", 1, 1) + Picture("reeds", {}))));
    pond.Press("leaf_2").Settle();
    EXPECT_GT(pond.Find("toad").SiblingIndex(), pond.Find("leaf_2").SiblingIndex());
    EXPECT_LT(pond.Find("toad").SiblingIndex(), pond.Find("reeds").SiblingIndex());
}

// The first child of a figure is its light, whether its handler names it or not.
TEST(PlainLights, AreThoseOfTheirFigures) {
    const auto figure = [](const std::string& name, float x) {
        return Picture(name, {x, 0}, Listens + R"(, { "type": "PointerEnterHandler" })", Picture("light", {}));
    };
    SmallGame game(Stage(R"({ "type": "MmgFiguresStage", "_figures": ["hat", "boot"], "_shadows": ["first", "other"],
                              "_winFiguresOrder": ["boot", "hat"] })",
                         figure("hat", -100) + "," + figure("boot", 100) + "," + Picture("first", {-100, -100}) + "," +
                             Picture("other", {100, -100})));
    EXPECT_FALSE(game.IsShown("hat/light"));
    game.Press("hat").Settle().Point({0, 300}).Wait(0.5f);
    EXPECT_TRUE(game.IsShown("hat/light"));
    EXPECT_FALSE(game.IsShown("boot/light"));
}

TEST(PlainMoves, ShowWhatTheirFirstPressBrought) {
    const auto frame = [](const std::string& name, float x, int start) {
        return Picture(name, {x, 0},
                       R"({ "type": "MgVideochronicleItem", "_image": ".", "_selectionAdd": "light", "_index": )" +
                           std::to_string(start) +
                           R"(, "_onFirstClick": [ { "PUTONLOCATION": "/game/stage/note" } ] })",
                       Picture("light", {}));
    };
    SmallGame game(Stage(R"({ "type": "MgVideochronicleStage", "_tiles": ["frame_1", "frame_2"], "_lever": "lever" })",
                         frame("frame_1", -200, 1) + "," + frame("frame_2", 0, 0) + "," +
                             Picture("lever", {0, 200}, Listens) + R"(, { "active": false, )" +
                             Picture("note", {0, -200}).substr(1)));
    game.Press("frame_1").Settle();
    EXPECT_TRUE(game.IsShown("note"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("note"));
    game.Load(R"({"_serializedStageStates":["{\"Tiles\":[1,0],\"IsFirstLayer\":true,\"IsClicked\":[true,false]}"],)"
              R"("CurrentStageIndex":0,"SkippingStageIndex":-1})");
    EXPECT_TRUE(game.IsShown("note"));
}

// Nothing else puts out what has been lit.
TEST(PlainMoves, AreUndoneByAWrongOne) {
    const auto key = [](const std::string& name, float x, int value) {
        return Picture(name, {x, 0}, R"({ "type": "MgEntercodeButton", "_value": )" + std::to_string(value) + " }");
    };
    SmallGame game(
        Stage(R"({ "type": "MgEntercodeStage", "_buttons": ["key_*"], "_isFailResets": false, "_codeElements": [
                   { "Value": 1, "EnteredSteps": [ { "PUTONLOCATION": "/game/stage/shine" } ] }, { "Value": 2 } ] })",
              key("key_1", -100, 1) + "," + key("key_2", 0, 2) + "," + key("key_3", 100, 3) +
                  R"(, { "active": false, )" + Picture("shine", {0, 100}).substr(1)));
    game.Press("key_1").Settle();
    EXPECT_TRUE(game.IsShown("stage/shine"));
    game.Press("key_3").Settle();
    EXPECT_FALSE(game.IsShown("stage/shine"));
    game.Press("key_1").Settle();
    game.Reset();
    EXPECT_FALSE(game.IsShown("stage/shine"));
}

TEST(PlainMoves, TakeBackWhatTheyHaveShown) {
    const std::string kind = R"({ "type": "MG::MgGameofgreats::)";
    const auto square = [&](const std::string& name, float x, const std::string& figure = "") {
        return Picture(name, {x, 0}, kind + R"(Cell" })", figure);
    };
    const auto figure = [&](const std::string& name, const std::string& to) {
        return Picture(name, {},
                       kind + R"(Figurine", "_startCell": "..", "_move": [["../../)" + to +
                           R"("]], "_rightMove": "../../)" + to +
                           R"(", "_onRightMove": [ { "PUTONLOCATION": "crown" } ] })",
                       R"({ "active": false, )" + Picture("crown", {}).substr(1));
    };
    SmallGame game(Stage(
        kind + R"(MgGameofgreatsController", "_map": ["a", "b", "c", "d"], "_figurines": ["a/pawn", "c/king"],
                        "_onReset": [ { "PUTONLOCATION": "flag" } ] })",
        square("a", -150, figure("pawn", "b")) + "," + square("b", -50) + "," + square("c", 50, figure("king", "d")) +
            "," + square("d", 150) + R"(, { "active": false, )" + Picture("flag", {0, 200}).substr(1)));
    game.Press("pawn").Settle().Press("b").Settle();
    EXPECT_TRUE(game.IsShown("pawn/crown"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("pawn/crown"));
    EXPECT_TRUE(game.IsShown("flag")) << "what the reset itself brings stays";

    game.Press("pawn").Settle().Press("b").Wait(0.5f);  // it is half gone
    game.CloseAndReopen();
    EXPECT_EQ(game.Find("pawn").Need<CanvasGroup>().Alpha(), 1);
}

namespace {

const std::string Area = R"({ "type": "BoxCollider2D", "_size": [60, 60], "_isTrigger": true }, )";

std::string Hidden(const std::string& name) { return R"({ "active": false, )" + Picture(name, {0, 200}).substr(1); }

}  // namespace

TEST(PlainSteps, AreTakenBackByAReset) {
    SmallGame game(Stage(
        R"({ "type": "MgStoryOfSorrowStage", "_groups": [ { "_item": "box/doll", "_correctSlotId": 1 } ],
             "_slots": ["left", "right"], "_wrongPlacement": [ { "PUTONLOCATION": "moth" } ] })",
        Picture("left", {-200, 0}, R"({ "type": "MgStoryOfSorrowSlot" })") + "," +
            Picture("right", {200, 0}, R"({ "type": "MgStoryOfSorrowSlot" })") + "," +
            Thing("box", {0, -200}, "", Picture("doll", {}, R"({ "type": "MgStoryOfSorrowItem" })")) + "," +
            Hidden("moth")));
    game.Drag(Vec2(0, -200), Vec2(-200, 0)).Frames(2);
    EXPECT_TRUE(game.IsShown("moth"));
    game.Settle();
    game.Reset();
    EXPECT_FALSE(game.IsShown("moth"));
}

TEST(PlainSteps, OfAResetOutliveIt) {
    PlainGame match = ShortMatch();
    const std::string field = R"("_fieldWidth": 5)";
    match.stages.replace(match.stages.find(field), field.size(),
                         field + R"(, "OnResetActionSteps": [ { "PUTONLOCATION": "flag" } ])");
    const std::string cell = R"({ "active": false, )";
    match.stages.insert(match.stages.find(cell), Hidden("flag") + ",");
    SmallGame game(match.stages);
    EXPECT_FALSE(game.Find("game/stage/flag").IsActive());
    EXPECT_TRUE(game.Reset().Find("game/stage/flag").IsActive());
}

TEST(PlainSteps, AreTakenBackInAllStagesWhenTheGameStartsAgain) {
    const auto trap = [](const std::string& name, const std::string& more) {
        return Thing(name, {},
                     R"({ "type": "CanvasGroup" }, { "type": "MG::Traps::MgTrapDragDropStage", "_speed": 2000,
            "_dragables": [ { "Dragable": "net", "Zones": [ { "Zone": "path", "OnCorrectDropSteps": [ {
            "PUTONLOCATION": "laid" } ] }, { "Zone": "door" } ] } ], )" +
                         more + "}",
                     Picture("path", {-200, 0}, R"({ "type": "BoxCollider2D", "_size": [60, 60] })") + "," +
                         Picture("door", {200, 0}, R"({ "type": "BoxCollider2D", "_size": [60, 60] })") + "," +
                         Picture("net", {0, -200}, Area + R"({ "type": "MG::Traps::MgTrapsDragable" })") + "," +
                         Hidden("laid"));
    };
    SmallGame game("[" + trap("evening", R"("_endTasks": [ { "type": "MgStageTaskFade", "_canvasGroup": "." },
                                          { "type": "MgStageTaskSteps", "_steps": [ { "REMOVEFROMLOCATION": "." } ] } ])") +
                       "," + trap("night", R"("_beginTasks": [ { "type": "MgStageTaskSteps", "_steps": [
                                        { "PUTONLOCATION": "../moon" } ] } ])") +
                       "," + Hidden("moon") + "]",
                   "MgStagedManagerResettable");
    game.Drag(Vec2(0, -200), Vec2(-200, 0)).Settle();
    game.Drag(Vec2(0, -200), Vec2(200, 0)).Wait(2);
    game.Drag(Vec2(0, -200), Vec2(-200, 0)).Settle();
    EXPECT_TRUE(game.IsShown("night/laid"));
    EXPECT_TRUE(game.IsShown("moon"));
    game.Reset().Wait(1);
    EXPECT_FALSE(game.IsShown("night/laid"));
    EXPECT_FALSE(game.IsShown("moon"));
    EXPECT_TRUE(game.IsShown("evening/net"));
    EXPECT_FALSE(game.IsShown("evening/laid"));
}

// However the former stages were solved, a skip included.
TEST(PlainRestarts, BeginWithTheFirstStageUnsolved) {
    const auto picture = [](const std::string& name) {
        return Thing(name, {},
                     R"({ "type": "MgCCTVRecordingStage", "_tiles": ["left", "right"], "_tilesDefaultIndexes": [1, 0],
                          "_stageCompleteSteps": [ { "PUTONLOCATION": "lamp" } ] })",
                     Picture("left", {-100, 0}, R"({ "type": "MgCCTVRecordingItem", "_image": "." })") + "," +
                         Picture("right", {100, 0}, R"({ "type": "MgCCTVRecordingItem", "_image": "." })") + "," +
                         Hidden("lamp"));
    };
    SmallGame game("[" +
                       Thing("bolts", {}, R"({ "type": "MmgBreakinglockStage", "_objects": ["bolt"], "_target": "bolt",
                                               "_winPosition": "far" })",
                             Picture("far", {300, 0}) + "," +
                                 Picture("bolt", {}, R"({ "type": "BoxCollider2D", "_size": [60, 60] },
                                     { "type": "Body2D" }, { "type": "MmgBreakinglockObject" })")) +
                       "," + picture("day") + R"(, { "active": false, )" + picture("night").substr(1) + "]",
                   "MgStagedManagerResettable");
    game.Skip().Wait(1);
    game.Skip().Wait(1);
    EXPECT_TRUE(game.IsShown("day/lamp"));
    EXPECT_TRUE(game.IsShown("night"));
    game.Reset().Wait(1);
    EXPECT_FALSE(game.IsShown("day/lamp"));
    EXPECT_FALSE(game.IsShown("night")) << "it waits again";
    EXPECT_NE(game.Saved().find(R"("CurrentStageIndex":0)"), std::string::npos) << game.Saved();
}

TEST(PlainRestarts, DoWhatTheResetOfAStageDoes) {
    const std::string kind = "Cleansingsnakesandyourself";
    SmallGame game(Stage(R"({ "type": "MG::)" + kind + "::Mmg" + kind + R"(Stage", "_clickObject)" + kind +
                             R"(s": ["box"], "_resetSteps": [ { "PUTONLOCATION": "flag" } ] })",
                         Picture("box", {}, R"({ "type": "MG::)" + kind + "::ClickObject" + kind + R"(" })") + "," +
                             Hidden("flag")),
                   "MgStagedManagerResettable");
    EXPECT_FALSE(game.IsShown("flag"));
    EXPECT_TRUE(game.Reset().IsShown("flag"));
}

TEST(PlainStages, ThatFadeInMayAlsoWaitForABeginTask) {
    SmallGame game(Stage(R"({ "type": "MmgBarbedwireStage", "Wires": ["strand"], "_beginTasks": [
                              { "type": "MgStageTaskSetActive", "_target": ".", "_isActive": true } ] })",
                         Thing("strand", {}, R"({ "type": "MmgBarbedwireWire", "clickZones": ["cut"] })",
                               Picture("cut", {}, R"({ "type": "Button" }, { "type": "MmgBarbedwireClickZone" })"))));
    game.Wait(1).Press("strand/cut").Wait(2);
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainSteps, OfATurnedPageAreSeenAgain) {
    const std::string kind = R"({ "type": "MiniGames::mg_doctornotes::Scripts::)";
    SmallGame game(Stage(kind + R"(MgDoctorNotesStage", "_puzzlesGroups": [ { "_piece": "word", "_slot": "one/gap" } ],
                 "_pages": ["one", "two", "three"], "_leftButton": "back", "_rightButton": "on",
                 "_pagesAnimation": [ { "ForwardSteps": [ { "PUTONLOCATION": "ribbon" } ] }, {}, {} ] })",
                         Picture("one", {}, "",
                                 Picture("gap", {}, kind + R"(MgDoctorNotesSlot", "_text": "text" })",
                                         Thing("text", {}, R"({ "type": "UiRect" }, { "type": "Text" })"))) +
                             "," + Picture("two", {}) + "," + Picture("three", {}) + "," +
                             Picture("word", {-200, 0}, kind + R"(MgDoctorNotesPiece" })") + "," +
                             Picture("back", {-100, -200}, R"({ "type": "Button" })") + "," +
                             Picture("on", {100, -200}, R"({ "type": "Button" })") + "," + Hidden("ribbon")));
    const std::string first = game.Saved();
    game.Press("stage/on").Settle();
    EXPECT_TRUE(game.IsShown("stage/ribbon"));
    const std::string turned = game.Saved();
    game.Load(first);
    EXPECT_FALSE(game.IsShown("stage/ribbon"));
    game.Load(turned);
    EXPECT_TRUE(game.IsShown("stage/ribbon"));
}

TEST(PlainSteps, GoOnWhenTheGameIsClosed) {
    const std::string kind = R"({ "type": "MG::MgDifferenberdhouses::)";
    SmallGame game(
        Stage(R"({ "type": "MgDifferenberdhouses", "_eventObjects": ["bird", "other"] })",
              Picture("home", {200, 0}, Area + R"({ "type": "DropZoneUI" })") + "," +
                  Picture("bird", {-200, 0}, Area + kind + R"(DropEventUI", "_target": "../home", "_onComplete": [
                                         { "PUTONLOCATION": "../song" }, { "WAITFORSECONDS": 1, "locked": false } ] })") +
                  "," + Picture("other", {0, 200}, Area + kind + R"(DropEventUI", "_target": "../home" })") + "," +
                  Hidden("song")));
    game.Drag(Vec2(-200, 0), Vec2(200, 0)).Wait(0.2f);
    game.Reopen().Wait(2);
    EXPECT_TRUE(game.IsShown("stage/song"));
    EXPECT_FALSE(game.IsShown("stage/bird"));
}

TEST(PlainButtons, TakeBackWhatTheyHaveShown) {
    SmallGame game(Stage(
        R"({ "type": "MG::Studylegends::StudylegendsController", "_cellsObjects": ["switch", "other"] })",
        Picture("switch", {}, R"({ "type": "MG::Studylegends::Button", "_steps": [
                                                  { "PUTONLOCATION": "../legend" } ] })") +
            "," + Picture("other", {200, 0}, R"({ "type": "MG::Studylegends::Button" })") + "," + Hidden("legend")));
    game.Press("stage/switch").Settle();
    EXPECT_TRUE(game.IsShown("stage/legend"));
    game.CloseAndReopen();
    game.Reset();
    EXPECT_FALSE(game.IsShown("stage/legend"));
}

// Its wrinkles aren't needed.
TEST(PlainPaint, ComesOffWithAResetAndASkip) {
    const auto brush = [](const std::string& name, float x, const std::string& more) {
        return Picture(
            name, {x, -200},
            Area + R"({ "type": "MG::Applymakeup::DragObjectApplymakeup", "_dropZone": "../face", )" + more + " }");
    };
    SmallGame game(
        Stage(R"({ "type": "MG::Applymakeup::MmgApplymakeupStage", "_dragObjectApplymakeups": ["grey", "red"] })",
              Picture("face", {}, Area + R"({ "type": "MG::Applymakeup::DropZoneApplymakeup" })") + "," +
                  brush("grey", -100, R"("_isRequiredForCompleteStage": false,
                                   "_correctDropSteps": [ { "PUTONLOCATION": "../wrinkles" } ])") +
                  "," + brush("red", 100, R"("_correctDropSteps": [ { "PUTONLOCATION": "../cheeks" } ])") + "," +
                  Hidden("wrinkles") + "," + Hidden("cheeks")));
    const auto wrinkle = [&] {
        game.Drag(Vec2(-100, -200), Vec2()).Settle();
        EXPECT_TRUE(game.IsShown("wrinkles"));
    };
    wrinkle();
    game.Reset();
    EXPECT_FALSE(game.IsShown("wrinkles"));
    wrinkle();
    game.Skip();
    EXPECT_FALSE(game.IsShown("wrinkles"));
    EXPECT_TRUE(game.IsShown("cheeks"));
}

TEST(PlainScraps, LieOnTheirPlaceThoughItIsDrawnLater) {
    SmallGame game(Stage(
        R"({ "type": "MG::SnatchyNote::MmgSnatchyNotesStage", "PuzzlePieces": ["scraps/scrap"], "PuzzleSlots": ["place"] })",
        Thing("scraps", {}, "",
              Picture("scrap", {-200, 0}, Area + R"({ "type": "MG::SnatchyNote::DragObjectPuzzleMG" })")) +
            "," +
            Picture(
                "place", {200, 0},
                Area +
                    R"({ "type": "MG::SnatchyNote::DropZonePuzzleMG", "_objectToWaitingFor": "../scraps/scrap" })")));
    game.Drag(Vec2(-200, 0), Vec2(200, 0)).Settle();
    EXPECT_TRUE(game.IsWon());
    EXPECT_GT(game.Find("scraps").SiblingIndex(), game.Find("place").SiblingIndex());
}

TEST(PlainMaps, MoveByTheirArrowsUnbound) {
    const std::string kind = R"({ "type": "MG::PaulTrips::MgPaulTrips)", button = R"({ "type": "Button" })";
    SmallGame game(Stage(kind + R"(Stage1", "_map": "town", "_mapXAxisMoveDelta": 100, "_dots": ["town/inn"],
                                   "_addresses": ["inn"], "_noteTexts": ["line"], "_leftArrow": "west",
                                   "_rightArrow": "east" })",
                         Thing("town", {}, "", Picture("inn", {}, kind + R"(Dot" })")) + "," +
                             Thing("line", {}, R"({ "type": "Text" }, )" + kind + R"(Notetext" })") + "," +
                             Picture("west", {-200, 0}, button) + "," + Picture("east", {200, 0}, button)));
    game.Press("east").Settle();
    EXPECT_EQ(game.Find("town").Position().x, -100);
    game.Press("west").Settle();
    EXPECT_EQ(game.Find("town").Position().x, 0);
}

TEST(PlainLights, ThatWereLeftOnBeginDark) {
    SmallGame game(Stage(R"({ "type": "MgSettingtrapStage", "_taskImages": ["task"], "_clickCircles": ["net"],
                              "_progressBar": "bar", "_fallingObjectPrefabs": ["toy"], "_fallingObjectsParent": "sky" })",
                         Picture("task", {}) + "," + Thing("bar", {}, R"({ "type": "RectMask" })") + "," +
                             Thing("sky", {}, "") + "," +
                             Picture("toy", {}, R"({ "type": "MgSettingtrapFallingObject" })") + "," +
                             Picture("net", {}, R"({ "type": "MgSettingtrapClickObject",
                                                     "_correctClickFocusImages": ["flash"] })",
                                     Picture("flash", {}))));
    EXPECT_EQ(game.Get<Tintable>("flash").GetColor().a, 0);
}

TEST(PlainTraps, MayBeTheirOwnPictures) {
    const auto trap = [](const std::string& name, float x, const std::string& more) {
        return Picture(name, {x, 0},
                       R"({ "type": "MmgBypassTrapItem", "_holeActive": ".", "_spike": "spike", )" + more +
                           R"("_spikeTopPosition": "top" })",
                       Picture("spike", {}) + "," + Thing("top", {0, 80}, ""));
    };
    SmallGame game(Stage(
        R"({ "type": "MmgBypassTrapStage", "_clickItems": ["trap", "safe"], "_dangerScreen": "red" })",
        trap("trap", -100, "") + "," + trap("safe", 100, R"("_isCorrect": true, )") + "," + Picture("red", {0, 300})));
    game.Press("trap").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("safe/spike"));
    game.Settle().Press("safe").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(PlainPlaces, MayBeMarkedInTheScene) {
    const std::string kind = R"({ "type": "MgIntosecondstory)";
    SmallGame game(Stage(
        kind + R"(Stage", "_cosmosController": "sky", "_stars": ["sky/a", "sky/b"], "_line": "line",
                  "_winRelationsForStages": [ { "Stars": ["sky/a", "sky/b"] } ] })",
        Picture("line", {}) + "," + Thing("here", {-40, 0}, "") + "," + Thing("there", {60, 20}, "") + "," +
            Picture("arrow", {0, -200}, kind + R"(Arrow", "_arrowDirection": [1, 0] })") + "," +
            Thing(
                "sky", {},
                kind +
                    R"(CosmosController", "_positionColums": [ { "Positions": ["../here"] }, { "Positions": ["../there"] } ],
                            "_arrows": ["../arrow"] })",
                Picture("a", {-100, 0}, kind + R"(Star" })") + "," + Picture("b", {100, 0}, kind + R"(Star" })"))));
    EXPECT_EQ(Vec2(game.Find("sky").LocalPosition()), Vec2(-40, 0));
    game.Press("arrow").Settle();
    EXPECT_EQ(Vec2(game.Find("sky").LocalPosition()), Vec2(60, 20));
}

// Each port shows what was chosen there on a picture that is empty before, and would be a white square.
TEST(PlainPictures, AreSeenOnceTheyShowSomething) {
    const std::string kind = R"({ "type": "MgLondonmap)";
    const auto port = [&](const std::string& name, float x) {
        return Picture(
            name, {x, 0},
            kind + R"(Point", "_activeImage": "chosen", "_choicesCanvasGroup": "goods", "_choices": ["goods/tea"] })",
            Picture("chosen", {}) + "," +
                Thing("goods", {}, R"({ "type": "CanvasGroup" })",
                      Thing("tea", {0, 100},
                            R"({ "type": "UiRect", "_sizeDelta": [60, 60] },
                                          { "type": "Image", "_sprite": "art/ui/glow" }, )" +
                                kind + R"(Choice" })")));
    };
    SmallGame game(Stage(kind + R"(Stage", "_points": ["harbour", "lagoon"], "_pointsConnector": ".", "_line": "line",
                                   "_winRelations": [ { "Points": ["harbour", "lagoon"], "RelationLine": "route" } ] }, )" +
                             kind + R"(PointsConnector" })",
                         port("harbour", -200) + "," + port("lagoon", 200) + "," + Picture("line", {}) + "," +
                             Thing("route", {}, R"({ "type": "CanvasGroup" })")));
    EXPECT_FALSE(game.IsShown("harbour/chosen"));
    game.Press("harbour").Settle().Press("harbour/goods/tea").Settle();
    EXPECT_TRUE(game.IsShown("harbour/chosen"));
    EXPECT_FALSE(game.IsShown("lagoon/chosen"));
}

TEST(PlainLocks, TakeBackWhatAVainTrialHasShown) {
    const std::string stage = "MG::Lockfitting::MmgLockfittingStage";
    SmallGame game(Stage(
        R"({ "type": ")" + stage + R"(", "_bulbsParents": ["first", "last"], "_winState": [0, 2],
                              "_checkWinSteps": [ { "PUTONLOCATION": "key" } ],
                              "_winStepsForEachPart": [ { "Steps": [ { "PUTONLOCATION": "lid" } ] } ] })",
        Thing("first", {}, "") + "," +
            Thing("last", {}, "", Sprite("bulb", {}, Listens) + "," + Sprite("other", {50, 0}, Listens)) + "," +
            Picture("more", {200, 0}, Bound(stage, "OnRightButtonClick", "1")) + "," +
            Picture("try", {0, 100}, Bound(stage, "OnTryOpenClick")) + "," + Hidden("key") + "," + Hidden("lid")));
    game.Press("more").Press("try").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("lid"));
    game.Settle();
    EXPECT_FALSE(game.IsShown("lid"));
    EXPECT_FALSE(game.IsShown("key"));
}

TEST(PlainShots, MayBeMoreOrFewerThanTheCracks) {
    const auto shot = [](const std::string& name, float x) {
        return Thing(name, {x, -200}, R"({ "type": "MgMarksmenshipBomb", "_fullBomb": "full", "_emptyBomb": "empty" })",
                     Picture("full", {}) + "," + Picture("empty", {}));
    };
    const auto crack = [](const std::string& name, float x) {
        return Picture(name, {x, 100}, R"({ "type": "MgMarksmenshipCrack" })");
    };
    const auto gallery = [&](const std::string& things) {
        return Stage(R"({ "type": "MgMarksmanshipFirstStage", "_crackCount": 1, "_setBombs": ["shot_*"],
                          "_setCracks": ["crack_*"], "_setTargets": ["duck"], "_bombStepsContainers": [ {} ] })",
                     Picture("duck", {}, R"({ "type": "MgMarksmenshipTarget", "_isCorrect": true })") + "," + things);
    };
    {
        SmallGame more(gallery(shot("shot_1", 0) + "," + shot("shot_2", 100) + "," + crack("crack_1", 0)));
        EXPECT_TRUE(more.IsShown("shot_2/full"));
        EXPECT_FALSE(more.IsShown("shot_2/empty"));
    }
    SmallGame fewer(gallery(shot("shot_1", 0) + "," + crack("crack_1", 0) + "," + crack("crack_2", 100)));
    EXPECT_FALSE(fewer.IsShown("crack_2"));
    fewer.Press("duck").Settle();
    EXPECT_TRUE(fewer.IsWon());
}

TEST(PlainNotes, LieFoldedThoughTheyWereLeftOpen) {
    SmallGame game(Stage(
        R"({ "type": "MG::Fingerposition::MmgFingerpositionStage", "startState": [0], "winState": [1],
             "Fingers": [ { "ClickButton": "thumb", "StateObjects": ["thumb/bent", "thumb/up"] } ],
             "_alphaNotes": ["note"] })",
        Picture("thumb", {}, R"({ "type": "Button" })", Picture("bent", {}) + "," + Picture("up", {})) + "," +
            Picture("note", {200, 0},
                    R"({ "type": "MmgFingerpositionSmallAlphaNote", "_bigAlphaNote": "../unfolded" })") +
            "," + Picture("unfolded", {}, R"({ "type": "MmgFingerpositionBigAlphaNote" })")));
    EXPECT_FALSE(game.IsShown("unfolded"));
    game.Press("note").Settle();
    EXPECT_TRUE(game.IsShown("unfolded"));
}

TEST(PlainRiders, NeedNoAnimation) {
    SmallGame game(Stage(
        R"({ "type": "MgRidingahorseObstaclesWatcher" },
           { "type": "MgRidingahorseRoadView", "_endOfRide": "end", "_background": "road", "_trees": "trees" },
           { "type": "MgRidingahorseStage", "_obstaclesWatcher": ".", "_roadView": ".", "_startButton": "start",
             "_ways": ["way_1", "way_2"], "_characterCollider": "rider", "_speed": 400, "_lifesCount": 1 })",
        Thing("end", {800, 0}, "") + "," + Thing("road", {}, "") + "," + Thing("trees", {}, "") + "," +
            Picture("way_1", {-300, 100}, Listens) + "," + Picture("way_2", {-300, 0}, Listens) + "," +
            Sprite("rider", {-300, 0}, Listens) + "," + Picture("start", {}, Listens)));
    game.Press("start").Wait(1);
    EXPECT_LT(game.Find("road").Position().x, -300);
}

// Its body is as a scene has it that says nothing more.
TEST(PlainBolts, StayOnTheirWay) {
    const auto bolt = [](const std::string& name, const std::string& more) {
        return Thing(name, {},
                     R"({ "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" }, { "type": "Body2D" },
                                  { "type": "BoxCollider2D", "_size": [60, 60] }, )" +
                         more);
    };
    SmallGame game(Stage(
        R"({ "type": "MmgBreakinglockStage", "_objects": ["bolt", "bar"], "_target": "bolt", "_winPosition": "hole" })",
        bolt("bolt", R"({ "type": "MmgBreakinglockObject", "_startPosition": [-200, 0] })") + "," +
            bolt("bar",
                 R"({ "type": "MmgBreakinglockObject", "_startPosition": [0, 20], "_dragDirection": "Vertical" })") +
            "," + Thing("hole", {200, 0}, "")));
    game.Drag(Vec2(-200, 0), Vec2(100, 0)).Settle();
    const Vec2 place = game.Find("bolt").LocalPosition();
    EXPECT_GT(place.x, -100);
    EXPECT_EQ(place.y, 0);
    game.CloseAndReopen();
    EXPECT_NEAR(game.Find("bolt").LocalPosition().x, place.x, 0.1f);
}

// None of them takes part in the order, and no steps of the scene take anything back.
TEST(PlainTriggers, LeaveNothingAfterAReset) {
    SmallGame game(Stage(R"({ "type": "MgAntidotepreparationPotionStage", "_rightOrder": ["cure"] })",
                         Picture("cure", {-200, 0}, R"({ "type": "ClickZone" })") + "," +
                             Picture("lemon", {200, 0},
                                     R"({ "type": "ClickZone", "_actionSteps": [ { "PUTONLOCATION": "../face" } ] })") +
                             "," + Hidden("face")));
    game.Press("lemon").Settle();
    EXPECT_TRUE(game.IsShown("face"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("face"));
}

TEST(PlainTasks, LeaveNothingAfterALoss) {
    std::string tiles;
    for (int i = 0; i < 8; ++i) tiles += (i ? "," : "") + Picture("tile_" + std::to_string(i), {});
    SmallGame game(
        "[" +
            Thing("map", {}, R"({ "type": "UiRect" }, { "type": "CanvasGroup" }, { "type": "MgRoadMapController",
                                 "_tiles": ["whole/tile_*"], "_columnsCount": 2, "_targetRemoveRows": [2],
                                 "_rowsHandlers": ["fold"], "_mainRoot": "whole", "_backgroundRoot": "below",
                                 "_moveFirstRoot": "upper", "_moveSecondRoot": "lower", "_selectorCursor": "hand",
                                 "_selectorRect": "frame", "_failTasks": [ { "type": "MgStageTaskSteps", "_steps": [
                                     { "PUTONLOCATION": "rain" }, { "WAITFORSECONDS": 1 } ] } ] })",
                  Thing("whole", {}, "", tiles) + "," + Thing("below", {}, "") + "," + Thing("upper", {}, "") + "," +
                      Thing("lower", {}, "") + "," + Thing("hand", {}, "") + "," + Picture("frame", {}) + "," +
                      Picture("fold", {}, Listens) + "," + Hidden("rain")) +
            "]",
        "MgRoadManager");
    game.Press("fold").Wait(0.8f);
    EXPECT_TRUE(game.IsShown("rain"));
    game.Wait(2).Settle();
    EXPECT_FALSE(game.IsShown("rain"));
}

namespace {

std::string SavedAs(const std::string& state) {  // its quotes escaped
    return R"({"_serializedStageStates":[")" + state + R"("],"CurrentStageIndex":0,"SkippingStageIndex":-1})";
}

}  // namespace

// After a restart nobody knows any more that these steps have run.
TEST(PlainMoves, AreTakenBackThoughTheyWereMadeLongAgo) {
    const std::string kind = R"({ "type": "MmgClicksInTheRightOrder)";
    SmallGame game(Stage(kind + R"(Stage", "_clicksInTheRightOrder": [
                                   { "ObjToClick": "first", "ActionSteps": [ { "PUTONLOCATION": "note" } ] },
                                   { "ObjToClick": "second" } ] })",
                         Picture("first", {-200, 0}, kind + R"(Object" })") + "," +
                             Picture("second", {200, 0}, kind + R"(Object" })") + "," + Hidden("note")));
    game.Load(SavedAs(R"({\"ClicksCounter\":1})"));
    EXPECT_TRUE(game.IsShown("note"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("note"));
}

TEST(PlainArrivals, AreSeenByWhoeverComesBack) {
    const std::string kind = R"({ "type": "MG::Safebreaking::MmgSafebreaking)";
    SmallGame game(
        Stage(kind + R"(Stage", "_movingObj": "walker", "_dots": ["home", "pond", "shoe"], "_winDotIndex": 2 })",
              Thing("home", {}, kind + R"(Dot" })") + "," +
                  Thing("pond", {100, 0}, kind + R"(Dot", "_onArrival": [ { "PUTONLOCATION": "../duck" } ] })") + "," +
                  Thing("shoe", {200, 0}, kind + R"(Dot" })") + "," + Picture("walker", {}) + "," + Hidden("duck")));
    game.Load(SavedAs(R"({\"ObjPositionIndex\":1,\"ObjDirection\":0})"));
    EXPECT_TRUE(game.IsShown("duck"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("duck"));
}

TEST(PlainSliders, TakeBackWhatTheirEndHasShown) {
    const auto handle = [](const std::string& name, float x) {
        const std::string from = std::to_string(x);
        return Picture(name, {x, 0},
                       R"({ "type": "SlideEvent", "_start": [)" + from + R"(, 0], "_end": [)" + from +
                           R"(, 100], "_onSlideToEnd": [ { "PUTONLOCATION": "../moon" } ] })");
    };
    SmallGame game(Stage(R"({ "type": "MG::MgDifferenberdhouses::MgDifferenberdhouses", "_eventObjects": ["a", "b"] })",
                         handle("a", -200) + "," + handle("b", 200) + "," + Hidden("moon")));
    game.Press("stage/a").Wait(1);
    EXPECT_TRUE(game.IsShown("moon"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("moon"));
}

TEST(PlainLosses, AreOnlyLamentedForAWhile) {
    const auto thing = [](const std::string& name, float x, const std::string& number) {
        return Picture(name, {x, 0},
                       R"({ "type": "ClickZone", "_actionSteps": [ { "BOUNDEVENT": [ {
                           "target": "/game:MmgEnchantment", "method": "Save", "argument": )" +
                           number + " } ] } ] }");
    };
    SmallGame game(
        "[" + thing("first", -200, "0") + "," + thing("second", 200, "1") + "," + Hidden("alas") + "]",
        R"({ "type": "MmgEnchantment", "_rightStructOrder": [ { "Actions": "first" }, { "Actions": "second" } ],
                        "_loseSteps": [ { "PUTONLOCATION": "alas" }, { "WAITFORSECONDS": 1 } ] })");
    game.Press("second").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("alas"));
    game.Wait(1).Settle();
    EXPECT_FALSE(game.IsShown("alas"));
}

TEST(PlainLosses, AreToldAsLongAsTheWrongWordStands) {
    const auto letter = [](const std::string& name) {
        return Picture(name, {-200, 0}, "", Thing("text", {}, R"({ "type": "UiRect" }, { "type": "Text" })"));
    };
    SmallGame game(Stage(
        R"({ "type": "MmgAuthordreamStage", "_lettersInPressOrder": "AB", "_movingLetters": ["wire/letter_*"],
             "_movingLettersParentCanvas": "wire", "_positions": [ { "Waypoints": ["first"] }, { "Waypoints": ["second"] } ],
             "_stepsOnFail": [ { "PUTONLOCATION": "alas" } ] })",
        Thing("first", {}, "") + "," + Thing("second", {200, 0}, "") + "," + Hidden("alas") + "," +
            Thing("wire", {}, R"({ "type": "CanvasGroup" })", letter("letter_1") + "," + letter("letter_2"))));
    const std::string wrong = SavedAs(R"({\"Letters\":\"BA\"})");
    game.Load(wrong);
    EXPECT_TRUE(game.IsShown("alas"));
    game.Reset();
    EXPECT_FALSE(game.IsShown("alas"));
    game.Load(wrong);
    game.Skip();
    EXPECT_FALSE(game.IsShown("alas"));
}

// Whoever comes back to the second stage sees nothing more of the first, which goes by itself at its end.
TEST(PlainStages, AreGoneForWhoeverComesBackToALaterOne) {
    const std::string pumpkins = Stage(
        R"({ "type": "MmgEvilPumpkinsStageController", "Candles": ["candle"], "Pumpkins": ["pumpkin"] })",
        Picture("candle", {}, R"({ "type": "Button" }, { "type": "MmgEvilPumpkinsToggle" })") + "," +
            Picture("pumpkin", {0, 100},
                    R"({ "type": "MmgEvilPumpkinsPumkin", "toggles": ["../candle"], "activeTogglesCountToWin": 1 })"));
    const std::string kind = R"({ "type": "MmgClicksInTheRightOrder)";
    SmallGame game(pumpkins.substr(0, pumpkins.size() - 1) + "," +
                   Thing("later", {}, kind + R"(Stage", "_clicksInTheRightOrder": [ { "ObjToClick": "door" } ] })",
                         Picture("door", {200, 0}, kind + R"(Object" })")) +
                   "]");
    game.Load(R"({"_serializedStageStates":["","{\"ClicksCounter\":0}"],"CurrentStageIndex":1})").Wait(1);
    EXPECT_EQ(game.Find("stage").Need<CanvasGroup>().Alpha(), 0);
    game.Press("later/door").Wait(1);
    EXPECT_TRUE(game.IsWon());
}

// Two boards lie beside each other: the lights of the second wait, and the first one stays as its end has left it.
TEST(PlainStages, AreSeenBesideEachOther) {
    const auto altar = [](const std::string& name) {
        return Thing(
            name, {}, R"({ "type": "MmgImproveAltarStageController", "_figures": "all", "_crystal": "crystal" })",
            Picture("owl", {}, R"({ "type": "Figure", "_outline": "rim" })", Picture("rim", {})) + "," +
                Picture("near", {}, R"({ "type": "Corner", "_endCorners": ["../far"], "_cornerInfo": {
                             "StartFigureType": "Green", "CorrectFigureType": "None" } })") +
                "," + Picture("far", {200, 0}, R"({ "type": "Corner", "_endCorners": ["../near"], "_cornerInfo": {
                             "StartFigureType": "None", "CorrectFigureType": "Green" } })") +
                "," + Thing("all", {}, R"({ "type": "FiguresController", "_corners": ["../near", "../far"],
                             "_figures": ["../owl"], "_speed": 2 })") +
                "," + Picture("crystal", {0, 200}, R"({ "type": "CanvasGroup" })"));
    };
    SmallGame game("[" + altar("first") + "," + altar("second") + "]");
    EXPECT_FALSE(game.IsShown("second/owl/rim"));
    game.Skip().Wait(2);
    EXPECT_EQ(game.Find("first/crystal").Need<CanvasGroup>().Alpha(), 0);
    const std::string saved = game.Saved();
    game.Load(saved).Wait(1);
    EXPECT_EQ(game.Find("first/crystal").Need<CanvasGroup>().Alpha(), 0);
    EXPECT_EQ(game.Find("second/crystal").Need<CanvasGroup>().Alpha(), 1);
}

// The second frog might lie over the first pond.
TEST(PlainStages, WaitForTheirTurnWithWhatIsSwitchedOff) {
    const auto pond = [](const std::string& name, const std::string& frog) {
        const std::string leaf = R"({ "type": "MmgToadonleavesTile", )";
        return Thing(name, {}, R"({ "type": "MmgToadonleavesStage", "_board": "pond", "_character": "frog" })",
                     Thing("pond", {}, R"({ "type": "MmgToadonleavesBoard", "_pivot": ".", "_offset": 100,
                                            "_rowsCount": 1, "_columnsCount": 2, "_tiles": ["first", "last"] })",
                           Picture("first", {}, leaf + R"("Type": 2 })") + "," +
                               Picture("last", {100, 0}, leaf + R"("X": 1, "Type": 1 })")) +
                         "," + frog);
    };
    SmallGame game("[" + pond("one", Picture("frog", {})) + "," + pond("two", Hidden("frog")) + "]");
    EXPECT_FALSE(game.IsShown("two/frog"));
    game.Skip().Wait(1);
    EXPECT_TRUE(game.IsShown("two/frog"));
}

TEST(PlainStages, ShowWhatAWonOneHasLeft) {
    const auto deal = [](const std::string& name, const std::string& steps) {
        return Thing(name, {},
                     R"({ "type": "MgMayorsCatEscaped", "_opponentCardNominals": [0], "_playerHandCardNominals": [1],
            "_cardsPool": "/game/pool", "_opponentCardsGroup": "theirs", "_playerCardsGroup": "mine",
            "_playerHandCardsRoot": "hand", "_cardNominalSprites": ["art/ui/glow", "art/ui/glow"], "_opponentCardSlots":
            ["theirs"], "_playerCardSlots": ["mine"], "_playerHandSlots": ["hand/first"], "_stageCompleteSteps": [)" +
                         steps + "] }",
                     Thing("theirs", {0, 200}, "") + "," + Thing("mine", {}, "") + "," +
                         Thing("hand", {0, -200}, "", Thing("first", {}, "")));
    };
    SmallGame game("[" +
                   Thing("pool", {}, R"({ "type": "MgMayorsCatEscapedCardsPool", "_cardPrefab": "card" })",
                         Picture("card", {}, R"({ "type": "MgMayorsCatEscapedCardView", "_image": ".",
                                                       "_addImage": "tint" })",
                                 Picture("tint", {}))) +
                   "," + deal("first", R"({ "PUTONLOCATION": "../cup" })") + "," + deal("second", "") + "," +
                   Hidden("cup") + "]");
    game.Load(R"({"_serializedStageStates":["","{\"CardsInHandSelected\":[0]}"],"CurrentStageIndex":1})");
    EXPECT_TRUE(game.IsShown("cup"));
}

// Who leaves a lost game before its reset finds it begun anew, and nothing of the loss.
TEST(PlainLosses, LeaveNothingBehindForWhoeverComesBack) {
    const auto target = [](const std::string& name, float y, const std::string& more) {
        return Picture(name, {0, y}, R"({ "type": "MgMarksmenshipTarget", "_image": ".", )" + more + " }");
    };
    SmallGame game(Stage(R"({ "type": "MgMarksmanshipMultipleWaysStage", "_targets": ["first", "dead_end", "last"],
                              "_wrongClickSteps": [ { "PUTONLOCATION": "fog" }, { "WAITFORSECONDS": 1 } ] })",
                         target("first", -100, R"("_isCorrect": true, "_childTargets": ["../dead_end", "../last"])") +
                             "," + target("dead_end", 0, R"("_isCorrect": false)") + "," +
                             target("last", 100, R"("_isCorrect": true)") + "," + Hidden("fog")));
    game.Press("first").Settle().Press("dead_end").Wait(0.3f);
    EXPECT_TRUE(game.IsShown("fog"));
    game.CloseAndReopen().Wait(1);
    EXPECT_FALSE(game.IsShown("fog"));
    EXPECT_FALSE(game.IsShown("last"));
}

TEST(PlainEvents, CanBeMadeAgainIfTheHouseWasLeftTooEarly) {
    SmallGame game(Stage(R"({ "type": "MgLabyrinthStage", "_events": ["find"] })",
                         Picture("barrel", {}, R"({ "type": "MgLabyrinthEventClickObject" })") + "," +
                             Thing("find", {}, R"({ "type": "MgLabyrinthEventClick", "_clickObject": "../barrel",
                "_completeSteps": [ { "WAITFORSECONDS": 0.5 }, { "REMOVEFROMLOCATION": "../barrel" } ] })")));
    game.Press("barrel").Wait(0.2f);
    game.CloseAndReopen().Wait(1);
    EXPECT_TRUE(game.IsShown("barrel"));
    game.Press("barrel").Wait(1);
    EXPECT_FALSE(game.IsShown("barrel"));
    EXPECT_TRUE(game.IsWon());
}

// The scene may name the units first.
TEST(PlainUnits, StandOnTheirZonesNotBelow) {
    SmallGame game(Stage(R"({ "type": "MgFinalBattleStage", "_playerUnits": ["bench/diver", "bench/other"],
                              "_enemyUnits": ["enemy"], "_allZones": ["sea"] })",
                         Thing("bench", {0, -200}, "",
                               Picture("diver", {}, R"({ "type": "MgFinalBattleSeaman", "_image": ".",
                                   "_zoneNormal": "area", "_zoneCollider": "area" })",
                                       Picture("area", {}, Area + R"({ "type": "CanvasGroup" })")) +
                                   "," +
                                   Picture("other", {100, 0}, R"({ "type": "MgFinalBattleSeaman", "_image": ".",
                                   "_zoneNormal": "area", "_zoneCollider": "area" })",
                                           Picture("area", {}, Area + R"({ "type": "CanvasGroup" })"))) +
                             "," + Picture("sea", {}, R"({ "type": "MgFinalBattleBaseZone" })") + "," +
                             Picture("enemy", {300, 0}, Area + R"({ "type": "MgFinalBattleEnemyUnit",
                                 "EnemyUnitInfo": { "StartHealthPoints": 1 } })")));
    const SceneObject& diver = game.Find("bench/diver");
    game.Drag(diver.Position(), Vec2{}).Settle();
    EXPECT_EQ(Vec2(diver.Position()), Vec2());
    EXPECT_TRUE(game.PlaceToPress(diver)) << "it can be taken again";
}

// Stages of a later block may wait switched off, and those of a former one are gone if they went by themselves.
TEST(PlainBlocks, AreSeenInTheirTurn) {
    const std::string kind = R"({ "type": "MmgClicksInTheRightOrder)";
    const auto clicks = [&](const std::string& name) {
        return Thing(name, {}, kind + R"(Stage", "_clicksInTheRightOrder": [ { "ObjToClick": "bell" } ] })",
                     Picture("bell", {}, kind + R"(Object" })"));
    };
    SmallGame game("[" + clicks("day") + R"(, { "active": false, )" + clicks("night").substr(1) + "]",
                   R"({ "type": "MgParallelStagedManager", "_parallelStagesBlocks": [
                       { "_parallelStagesLines": [ { "_stageControllers": ["day"] } ] },
                       { "_parallelStagesLines": [ { "_stageControllers": ["night"] } ] } ] })");
    game.Wait(0.5f);
    EXPECT_FALSE(game.IsShown("night"));
    game.Press("day/bell").Wait(0.5f);
    EXPECT_TRUE(game.IsShown("night"));
    game.Press("night/bell").Wait(0.5f);
}

TEST(PlainShots, AreForgottenByAResetThoughTheirStepsStillRun) {
    SmallGame game(
        Stage(R"({ "type": "MgMarksmanshipFirstStage", "_crackCount": 2, "_setTargets": ["frog"],
                              "_setCracks": ["first", "second"], "_bombStepsContainers": [ { "Steps": [
                              { "WAITFORSECONDS": 1 }, { "PUTONLOCATION": "flag" } ] }, {} ] })",
              Picture("frog", {}, R"({ "type": "MgMarksmenshipTarget", "_isCorrect": true, "_image": "." })") + "," +
                  Thing("first", {}, R"({ "type": "MgMarksmenshipCrack" })") + "," +
                  Thing("second", {}, R"({ "type": "MgMarksmenshipCrack" })") + "," + Hidden("flag")));
    game.Press("frog").Wait(0.2f);
    game.Reset().Wait(2);
    EXPECT_FALSE(game.IsShown("flag"));
    game.Press("frog").Wait(2);
    EXPECT_TRUE(game.IsShown("flag"));
}

TEST(PlainWins, AreNotTakenBackByAResetThatComesTooLate) {
    const std::string kind = R"({ "type": "MgTracesExaminationStage2)";
    SmallGame game(Stage(kind + R"(Controller", "_items": ["hat"] })",
                         Picture("peg", {0, 100}) + "," +
                             Thing("hat", {0, -100}, kind + R"(Item", "_itemRect": "felt", "_targetRect": "../peg" })",
                                   Picture("felt", {}, R"({ "type": "CanvasGroup" })"))));
    const SceneObject &felt = game.Find("felt"), &peg = game.Find("peg");
    game.Drag(felt.Position(), peg.Position());
    game.Manager().ResetMg();
    game.Wait(2);
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(Vec2(felt.Position()), Vec2(peg.Position()));
}

// The last press counts, although its steps are cut short.
TEST(PlainWins, LeaveTheInputFreeAfterAHastyResetOrSkip) {
    for (const auto press : {&MgManager::ResetMg, &MgManager::SkipMg}) {
        SmallGame game(
            Stage(R"({ "type": "MgEntercodeStage", "_buttons": ["key"], "_codeElements": [ { "Value": 1,
                                  "EnteredSteps": [ { "WAITFORSECONDS": 1 }, { "PUTONLOCATION": "flag" } ] } ] })",
                  Picture("key", {}, R"({ "type": "MgEntercodeButton", "_value": 1 })") + "," + Hidden("flag")));
        game.Press("key").Wait(0.2f);
        (game.Manager().*press)();
        game.Wait(1);
        EXPECT_TRUE(game.IsWon());
        EXPECT_TRUE(game.IsShown("flag"));
        EXPECT_FALSE(InputLock::Get().IsHeld());
    }
}
