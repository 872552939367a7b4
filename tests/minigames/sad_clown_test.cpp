#include "minigames/sad_clown/sad_clown.h"

#include "engine/animation/skeleton_animator.h"
#include "engine/text/text.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <set>

namespace {

class SadClown : public testing::Test {
public:
    static std::string Box(int number) { return "answer_" + std::to_string(number); }
    SadClown& Say(bool isJoy) {
        for (int i = 1; i <= 3; ++i) {
            if (game.Get<MgConversationWithDonalQuestion>(Box(i)).IsJoy() != isJoy) continue;
            const std::string said = game.Get<Text>(Box(i) + "/text").GetText();
            EXPECT_TRUE(_said.insert(said).second) << said << " comes twice";
            game.Press(Box(i)).Wait(2).Settle();
            break;
        }
        return *this;
    }
    int Lit(const char* sign, int of) {
        int lit = 0;
        for (int i = 1; i <= of; ++i) lit += game.Find(sign + std::to_string(i) + "/lit").IsActive();
        return lit;
    }

    MiniGame game{"mg_sad_clown"};

private:
    std::set<std::string> _said;
};

}  // namespace

TEST_F(SadClown, IsCheeredByFiveKindThings) {
    game.Screenshot("sad_clown_1_start");
    Say(true).Say(false);
    game.Press("answer_1").Frames(3).Press("answer_2").Press("answer_3").Screenshot("sad_clown_2_reply").Wait(2);
    EXPECT_EQ(Lit("sun_", 5) + Lit("drop_", 4), 3) << "only one of them counts";
    game.Restart();
    EXPECT_EQ(Lit("sun_", 5) + Lit("drop_", 4), 3);
    game.Wait(2);
    while (Lit("sun_", 5) < 5) Say(true);
    game.Settle().Screenshot("sad_clown_3_won", 1707, 768);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(SadClown, HasHeardEnoughAfterFourUnkindOnes) {
    Say(true).Say(false).Say(false).Say(false);
    EXPECT_EQ(Lit("drop_", 4), 3);
    Say(false);
    game.Wait(3);
    EXPECT_EQ(Lit("sun_", 5) + Lit("drop_", 4), 0) << "and begins anew";
}

TEST(SmallTalk, IsHeardOutWhenItHasWon) {
    SmallGame game(
        R"([ { "name": "stage", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" },
        { "type": "MgConversationWithDonalFirstStage", "_joyIndicator": "joy", "_griefIndicator": "grief", "_setCanvasGroup": "answers",
          "_setQuestions": ["answers/kind"], "_joyQuestions": ["sad_clown_joy_1"], "_setSkeletonAnimation": "clown", "_staticAnimation": "gloomy" } ], "children": [
          { "name": "joy", "components": [ { "type": "MgConversationWithDonalIndicator", "_indicatorBars": ["lit"] } ], "children": [ { "name": "lit" } ] },
          { "name": "grief", "components": [ { "type": "MgConversationWithDonalIndicator", "_indicatorBars": ["lit"] } ], "children": [ { "name": "lit" } ] },
          { "name": "clown", "components": [ { "type": "SkeletonAnimator", "_skeleton": "skeletons/puppet", "_animation": "gloomy", "_skins": ["dumble"] } ] },
          { "name": "answers", "components": [ { "type": "CanvasGroup" } ], "children": [
            { "name": "kind", "components": [ { "type": "UiRect" }, { "type": "EmptyGraphic" },
                { "type": "MgConversationWithDonalQuestion", "_isJoy": true, "_setVoice": "sound/puppet_speaks", "_animationName": "speaks" } ] } ] } ] } ])");
    const auto does = [&] { return game.Get<SkeletonAnimator>("clown").Current()->Name(); };
    game.Press("kind").Frames(3);
    EXPECT_TRUE(game.IsWon());
    EXPECT_EQ(does(), "speaks");
    game.Wait(2);
    EXPECT_EQ(does(), "gloomy");
}
