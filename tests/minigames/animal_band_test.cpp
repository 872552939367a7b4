/*
 * Checks the puzzle in which gears and buttons carry elements from holder to holder until each
 * element sits on its target. One test plays the scene mg_animal_band from start to win; the
 * others build small stages from JSON through Part, so that the places before and after a turn can
 * be worked out by hand. A press starts a movement, and Settle has to follow before the elements
 * are compared with their holders.
 */
#include "kits/places.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

TEST(AnimalBand, IsWonWhenEverybodyHasTheirInstrument) {
    MiniGame game("mg_animal_band");
    // The order matters, as each control moves whatever the ones before it have brought there. The
    // game must not count as won before the last press.
    for (const char* control : {"right_gear", "rail", "left_gear", "rail", "right_gear", "left_gear"}) {
        EXPECT_FALSE(game.IsWon());
        game.Press(control).Wait(0.15f).Screenshot("animal_band_2_turns").Settle();
    }
    game.Wait(0.8f).Screenshot("animal_band_3_won").Wait(4);
    EXPECT_TRUE(game.IsWon());
}

namespace {

// Builds the JSON of one object. The text in "more" follows the type directly, so it has to begin
// with a comma, while "children" is a list without one at its ends. As "at" is pasted in unquoted,
// it can carry further fields behind the position, as the gear's angle does.
std::string Part(const std::string& name, const std::string& at, const std::string& type, const std::string& more = "",
                 const std::string& children = "") {
    return R"({ "name": ")" + name + R"(", "at": )" + at +
           R"(, "components": [ { "type": "UiRect", "_sizeDelta": [60, 60] }, { "type": "Image" }, { "type": "MG::Animals::)" +
           type + R"(")" + more + R"( } ], "children": [)" + children + "] }";
}

}  // namespace

// Six holders in a ring, of which every second one belongs to the gear, and a button for two pairs.
TEST(Gears, CarryTheirElementsToWhateverHolderLiesThere) {
    // Clockwise from the top, 60 degrees apart. The gear's turn of 120 degrees therefore takes an
    // element two holders on.
    const std::string places[] = {"[0, 200]", "[173, 100]", "[173, -100]", "[0, -200]", "[-173, -100]", "[-173, 100]"};
    std::string parts = Part("gear", R"([0, 0], "angle": 30)", "GearController",
                             R"(, "_holders": ["../holder_1", "../holder_3", "../holder_5"], "_rotateAngle": 120)") +
                        "," + Part("button", "[0, -90]", "ButtonController", R"(, "_sliders": ["../slide_*"])");
    for (int i = 1; i <= 6; ++i) {
        const std::string number = std::to_string(i);
        parts += "," + Part("holder_" + number, places[i - 1], "HolderController");
    }
    // Each slide leads one way only, from its holder to its way point, so swapping a pair takes
    // two of them. They are named after their start, which keeps the four names distinct for
    // "slide_*".
    for (const auto& [from, to] : {std::pair("1", "2"), {"2", "1"}, {"4", "5"}, {"5", "4"}})
        parts += "," + Part(std::string("slide_") + from, "[400, 0]", "SlideController",
                            std::string(R"(, "_holder": "../holder_)") + from + R"(", "_wayPoints": ["../holder_)" +
                                to + R"("])");
    // Each beast starts on the holder of its own number and belongs on 7 minus that number. No
    // number is its own counterpart, so none starts at its target.
    for (int i = 1; i <= 6; ++i)
        parts += "," + Part("beast_" + std::to_string(i), places[i - 1], "ElementController",
                            R"(, "_add": ".", "_targetHolder": "../holder_)" + std::to_string(7 - i) + R"(")");
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MG::Animals::MgAnimalsController",
        "_holders": ["holder_*"], "_elements": ["beast_*"], "_gears": ["gear"], "_buttons": ["button"] } ], "children": [)" +
        parts + "] } ]");
    // Compares places, not parents, so it only holds once the movement has ended.
    const auto holds = [&](int holder, int beast) {
        const Vec2 way = game.Find("holder_" + std::to_string(holder)).Position() -
                         game.Find("beast_" + std::to_string(beast)).Position();
        return way.Length() < 1;
    };
    // The angle the scene gives the gear must survive the start of the game.
    EXPECT_NEAR(game.Find("stage/gear").LocalAngle(), 30, 0.1f);
    game.Press("stage/gear").Settle();
    // Beast 1 goes from holder 1 to 3, beast 3 to 5, and beast 5 round to 1. The even holders
    // don't belong to the gear, so their beasts stay.
    EXPECT_TRUE(holds(3, 1) && holds(5, 3) && holds(1, 5)) << "two places on";
    EXPECT_TRUE(holds(2, 2) && holds(4, 4) && holds(6, 6));
    game.Press("stage/button").Settle();
    // The button swaps holders 1 and 2, and 4 and 5. After the gear these hold beasts 5, 2, 4 and
    // 3, so beast 5 comes to holder 2, beast 2 to 1, beast 4 to 5 and beast 3 to 4.
    EXPECT_TRUE(holds(2, 5) && holds(1, 2) && holds(5, 4) && holds(4, 3));
}

// A scene may put elements into their holders, and into the gear holders of its own, which only carry.
TEST(Gears, MayHaveHoldersOfTheirOwn) {
    // The beast is a child of its holder, so its target path climbs twice: past the holder to the
    // stage, then down to the other side. One half turn thus solves the puzzle.
    const auto holder = [](const std::string& name, const std::string& at, const std::string& beast) {
        return Part(name, at, "HolderController", "",
                    Part(beast, "[0, 0]", "ElementController",
                         R"(, "_targetHolder": "../../)" + std::string(name == "left" ? "right" : "left") + R"(")"));
    };
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MG::Animals::MgAnimalsController",
        "_holders": ["left", "right"], "_elements": ["right/cat", "left/dog"], "_gears": ["gear"] } ], "children": [)" +
        holder("left", "[-100, 0]", "dog") + "," + holder("right", "[100, 0]", "cat") + "," +
        Part("gear", "[0, 0]", "GearController", R"(, "_holders": ["carrier_*"], "_rotateAngle": 180)",
             Part("carrier_1", "[-100, 0]", "HolderController") + "," +
                 Part("carrier_2", "[100, 0]", "HolderController")) +
        "] } ]");
    // Stops in the middle of the turn. A beast carried by the gear stays 100 from its centre all
    // the way, whereas one going straight across would come close to 0.
    game.Press("stage/gear").Wait(0.15f);
    for (const char* beast : {"stage/right/cat", "stage/left/dog"})
        EXPECT_NEAR(Vec2(game.Find(beast).Position()).Length(), 100, 5) << beast << " leaves the gear";
    game.Settle().Wait(1);
    EXPECT_TRUE(game.IsWon());
}

TEST(Gears, ShowWhatSitsOnTheirHolders) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MG::Animals::MgAnimalsController",
        "_holders": ["seats/*"], "_elements": ["beasts/*"], "_gears": ["gear"] } ], "children": [
        { "name": "beasts", "children": [)" +
        Part("cat", "[100, 0]", "ElementController", R"(, "_targetHolder": "../../seats/left")") + "," +
        Part("dog", "[-100, 0]", "ElementController", R"(, "_targetHolder": "../../seats/right")") +
        R"(] }, { "name": "seats", "children": [)" + Part("left", "[-100, 0]", "HolderController") + "," +
        Part("right", "[100, 0]", "HolderController") + "] }, " +
        Part("gear", "[0, 0]", "GearController", R"(, "_holders": ["../seats/*"], "_rotateAngle": 180)") + "] } ]");
    // The beasts are listed before the seats, and so would lie under them. They are looked up
    // below "seats", where the stage has moved them, and each has to be over both seats, as the
    // gear can take it to either.
    for (const char* beast : {"stage/seats/cat", "stage/seats/dog"})
        for (const char* seat : {"stage/seats/left", "stage/seats/right"})
            EXPECT_TRUE(IsOver(game.Find(beast), game.Find(seat))) << beast;
}
