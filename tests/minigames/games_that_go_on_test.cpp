#include "engine/base/random.h"
#include "engine/input/input.h"
#include "kits/base_drag_n_drop.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <set>

namespace {

class GamesThatGoOn : public testing::TestWithParam<std::string> {
protected:
    using Things = std::vector<Ref<SceneObject>>;

    GamesThatGoOn() { Begin(); }

    void Begin() {
        Random::Get().Seed(1);
        game.CloseAndReopen();
        game.HearOut().Press(Vec2{0, 100});  // some wait for a press
        if (game.Wait(0.3f); BaseDragNDrop::IsDragging())
            game.Press(Vec2{0, 100}).Settle();  // it has picked something up
        game.Point({-600, 300});
    }

    Things Board() const {
        Things things = {game.Manager().Object()};
        for (std::size_t i = 0; i < things.size(); ++i)
            for (SceneObject* child : things[i]->Children())
                if (child->IsActive()) things.emplace_back(child);
        return things;
    }

    // How far everything on the board gets, taken together.
    float Bustle(float seconds, float frame = Play::FrameTime) {
        constexpr float Step = 0.1f;
        const int frames = static_cast<int>(std::lround(Step / frame));
        float way = 0;
        for (float passed = 0; passed < seconds; passed += Step) {
            std::vector<std::pair<Ref<SceneObject>, Vec3>> before;
            for (const auto& thing : Board()) before.emplace_back(thing, thing->Position());
            game.Frames(frames, Step / static_cast<float>(frames));
            for (const auto& [thing, place] : before)
                if (thing) way += Vec2(thing->Position() - place).Length();
        }
        return way;
    }

    MiniGame game{GetParam()};
};

INSTANTIATE_TEST_SUITE_P(MiniGames, GamesThatGoOn, testing::ValuesIn(GoesOn::All()),
                         [](const auto& game) { return game.param; });

}  // namespace

// Whatever takes longer than the longest frame, be it five seconds, counts as that.
TEST_P(GamesThatGoOn, PlayAlikeOnFastAndSlowMachines) {
    const auto bustle = [&](float frame) {
        Begin();
        return Bustle(16, frame);
    };
    const float usual = bustle(1 / 60.f);
    EXPECT_GT(usual, 0);
    for (const float frame : {Engine::LongestFrame, 1 / 30.f, 1 / 144.f})
        EXPECT_NEAR(bustle(frame), usual, 0.3f * usual) << "with frames of " << frame;
}

TEST_P(GamesThatGoOn, StandStillWhileTheWindowIsAside) {
    game.Wait(3);
    Input::Get().SetFocus(false);
    game.Frames(2);
    const std::string saved = game.Saved();
    EXPECT_EQ(Bustle(60), 0);
    EXPECT_EQ(game.Saved(), saved);
    Input::Get().SetFocus(true);
    EXPECT_GT(Bustle(3), 0);
}

TEST_P(GamesThatGoOn, BeginWithNothingOfTheFormerRound) {
    const std::string start = game.SavedMoves();
    const Things board = Board();
    // Whatever is on its way when they are reset comes all the same.
    const std::set<std::string> comeAllTheSame = {"mg_lantern", "mg_falling_toys", "mg_flowerpots"};
    const bool keepsComing = comeAllTheSame.contains(GetParam());
    const bool areTakenUpAgain = GetParam() == "mg_late_ghosts";
    for (const bool isReset : {false, !keepsComing}) {
        game.Wait(4);
        const Things now = Board();
        isReset ? game.Reset() : game.CloseAndReopen();
        game.Wait(0.3f);
        for (const auto& thing : now) {
            if (thing && thing->Path().ends_with("play/light")) continue;  // shines whenever nobody runs
            const bool hasCome = std::ranges::find(board, thing) == board.end();
            EXPECT_FALSE(hasCome && !areTakenUpAgain && thing && thing->IsActiveInHierarchy())
                << thing->Path() << " is still there";
        }
    }
    EXPECT_EQ(game.Reset().SavedMoves(), start);
}

TEST_P(GamesThatGoOn, StopWhenTheyAreWon) {
    game.Wait(3);
    game.Skip();
    const std::string won = game.Saved();
    EXPECT_EQ(Bustle(1), 0);
    EXPECT_EQ(game.Saved(), won);
}
