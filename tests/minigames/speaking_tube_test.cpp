#include "engine/animation/skeleton_animator.h"
#include "interface/skip_hint_timer_manager.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

namespace {

using Homes = std::vector<std::pair<std::string, std::string>>;

const Homes Kitchen = {{"moon", "sky"},  {"clock", "wall"},  {"hat", "hook"},   {"kettle", "stove"},
                       {"fish", "bowl"}, {"bread", "plate"}, {"cat", "basket"}, {"boots", "mat"}};
const Homes Ship = {{"flag", "mast"},    {"pipe", "mouth"}, {"parrot", "shoulder"}, {"cannonball", "cannon"},
                    {"cheese", "table"}, {"wheel", "helm"}, {"anchor", "chain"}};

class SpeakingTube : public testing::Test {
protected:
    // What was moved about has faded, but nobody looks at a bare picture.
    void ExpectMended(const std::string& picture, const Homes& homes) {
        for (const auto& [item, _] : homes) EXPECT_TRUE(game.IsShown(picture + "/mended/" + item + "_well")) << item;
    }
    void HearTale(int lines) {
        for (int line = 0; line < lines; ++line) game.Press("tale").Settle().Wait(0.2f);
    }
    void PutRight(const Homes& homes) {
        for (const auto& [item, home] : homes)
            for (const auto& [other, _] : homes)
                if (other != item && (game.Find(other).Position() - game.Find(home).Position()).Length() < 1) {
                    EXPECT_FALSE(game.IsWon());
                    game.Press(item).Press(other).Wait(0.9f);
                }
    }

    MiniGame game{"mg_speaking_tube"};
};

}  // namespace

TEST_F(SpeakingTube, MixesUpItsWordsTwice) {
    game.Wait(1).Screenshot("speaking_tube_1_tells").Press("tale").Settle();
    EXPECT_TRUE(game.IsShown("tale/back"));
    game.Wait(4).Screenshot("speaking_tube_1_told");
    game.Press("tale/back").Settle();
    EXPECT_FALSE(game.IsShown("tale/back"));
    game.Restart();  // told again from its beginning
    HearTale(4);
    game.Wait(0.2f)
        .Press("tale")
        .Wait(1.4f)
        .Screenshot("speaking_tube_2_falls")
        .Settle()
        .Screenshot("speaking_tube_3_misheard");
    game.Restart();  // but not once it is over
    EXPECT_FALSE(game.IsShown("kitchen/tale"));
    game.Press("cat").Press("fish").Settle();
    game.Reset();
    PutRight(Kitchen);
    game.Wait(2).Screenshot("speaking_tube_4_right");
    ExpectMended("kitchen", Kitchen);
    game.Settle().Wait(2).Screenshot("speaking_tube_5_sea");

    for (int line = 0; line < 6; ++line) game.Press("ship/tale").Settle().Wait(0.2f);
    game.Settle().Screenshot("speaking_tube_6_at_sea");
    PutRight(Ship);
    game.Wait(2).Screenshot("speaking_tube_7_ring").Settle().Screenshot("speaking_tube_7_won");
    EXPECT_TRUE(game.IsWon());
    EXPECT_TRUE(game.IsShown("ring")) << "it hangs on the tube from now on";
    ExpectMended("ship", Ship);
}

TEST_F(SpeakingTube, PutsRightWhatNobodyHasHeardOut) {
    game.Wait(1);
    game.Skip().Settle().Wait(4);
    EXPECT_TRUE(game.IsShown("ship"));
    game.Skip().Settle().Wait(2).Screenshot("speaking_tube_8_skipped");
    EXPECT_TRUE(game.IsWon());
    ExpectMended("ship", Ship);
}

// Told without a voice: two things that lie in each other's places.
TEST(Tale, IsHeardOutBeforeItCanBeSkipped) {
    const std::string press = R"("components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image" }, )";
    const std::string thing =
        press +
        R"({ "type": "MgVedovurudsStorySwapItem", "_clickLight": "chosen", "_correctOutLine": "well" } ], "children": [
        { "name": "chosen" }, { "name": "well" } ] })";
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "CanvasGroup" }, { "type": "MgVedovurudsStoryFirstStage",
            "_swapController": "items", "_containersInfo": [ ["items/place_1", "items/place_2"], ["items/place_2", "items/place_1"] ], "_swapElements": "items", "_dialoguePanel": "tale",
            "_dialogueTranscription": "tale:DialogueTranscription", "_main": "teller:SkeletonAnimator", "_blockSkipBbtKey": "inactive_bbt",
            "_firstStageAnimationNames": { "vedovurudStatic": "rests", "VedovurudLipSyncs": ["tells_of_home"] } } ], "children": [
        { "name": "teller", "active": false, "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/speaking_tube", "_animation": "rests" } ] },
        { "name": "items", "components": [ { "type": "CanvasGroup" }, { "type": "MgVedovurudsStorySwapController", "_tempParent": "moving" } ], "children": [
            { "name": "place_1", "at": [-200, 100], "components": [ { "type": "MgVedovurudsStoryContainer", "_swapItem": "told_cat" } ], "children": [ { "name": "told_cat", "at": [0, -250], )" +
            thing + R"( ] },
            { "name": "place_2", "at": [200, 100], "components": [ { "type": "MgVedovurudsStoryContainer", "_swapItem": "told_hat" } ], "children": [ { "name": "told_hat", "at": [0, -250], )" +
            thing + R"( ] }, { "name": "moving" } ] },
        { "name": "tale", "components": [ { "type": "CanvasGroup" }, { "type": "DialogueTranscription", "_localizationTable": "games/speaking_tube",
            "_dialogues": [ { "_localizationKeys": ["kitchen_1", "kitchen_2"] } ], "_textField": "line", "_nextDialogueLineButton": "forth",
            "_nextDialogueLineButtonLight": "light", "_previousDialogueLineButton": "former" } ], "children": [
            { "name": "line", "components": [ { "type": "UiRect" }, { "type": "Text", "_isRaycastTarget": false } ] }, { "name": "light" },
            { "name": "forth", "at": [100, 0], )" +
            press + R"({ "type": "PointerEventsHandler" } ] },
            { "name": "former", "active": false, "at": [-100, 0], )" +
            press + R"({ "type": "PointerEventsHandler" } ] } ] }
        ] } ])",
        "MgVedovurudsStoryStagedManager");
    const auto teller = [&] { return game.Get<SkeletonAnimator>("teller").Current()->Name(); };
    const std::string start = game.Saved();
    EXPECT_TRUE(game.IsShown("teller"));
    EXPECT_EQ(teller(), "tells_of_home");
    SkipHintTimerManager::InstantSkipLoad();
    game.Press("buttons/skip").HearOut();
    game.Reset().HearOut();
    EXPECT_TRUE(SkipHintTimerManager::IsSkipLoaded()) << "it isn't spent";
    EXPECT_TRUE(game.Saved() == start && !game.IsWon());

    game.Press("forth").Settle().Press("tale/former").Settle();
    EXPECT_EQ(teller(), "rests") << "it was heard before";
    game.Press("forth").Settle().Press("forth").Wait(0.6f);
    EXPECT_LT(game.Find("told_cat").Position().y, 0) << "it flies from where the scene has it";
    game.Wait(1.2f);
    EXPECT_EQ(game.Find("told_cat").Position(), game.Find("items/place_1").Position());
    game.Press("told_cat").Press("told_hat").Wait(1.2f);
    game.Settle();
    EXPECT_TRUE(game.IsWon());
    game.CloseAndReopen();
    EXPECT_FALSE(game.IsShown("told_cat")) << "it has faded out";
}
