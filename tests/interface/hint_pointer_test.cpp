#include "engine/drawing/sprite_renderer.h"
#include "hints/hint_animation_controller.h"
#include "hints/hint_controller.h"
#include "interface/skip_hint_timer_manager.h"
#include "tests/driver/give.h"
#include "tests/scenes/authored_place.h"

#include <gmock/gmock.h>

namespace {

std::vector<std::string> Marked() {
    std::vector<std::string> names;
    for (const auto* pointer : World::Get().FindAll<HintAnimationController>(Search::WithInactive))
        names.push_back(pointer->Object().Parent()->Name());
    return names;
}

}  // namespace

TEST(HintPointer, LeadsOutOfACloseUpWhereNothingIsLeft) {
    Play game("rm_quay");
    game.Press("into_gauge").Settle().Wait(0.6f).Press("buttons/hint").Wait(0.5f).Screenshot("hint_close_up");
    EXPECT_EQ(Marked(), std::vector<std::string>{"close"});
    EXPECT_TRUE(SkipHintTimerManager::IsHintLoaded());
}

// The bar takes a while to show the item, and the place may change meanwhile.
TEST(HintPointer, IsForgottenWithATargetThatIsHidden) {
    Play game("rm_lighthouse");
    for (const char* item : {"inv_lens", "inv_chandlerykey", "inv_crank", "inv_oil", "inv_workshopkey", "inv_seahorse",
                             "inv_can", "inv_gear", "inv_herring"})
        Give(game, item);
    game.Wait(2).Settle().Press("buttons/hint").Frames(2);
    EXPECT_EQ(Marked(), (std::vector<std::string>{"inv_lens", "use_lens_lamp"}));
    game.Find("use_lens_lamp").SetActive(false);
    game.Wait(1.2f).Screenshot("hint_target_hidden");
    EXPECT_EQ(Marked(), std::vector<std::string>{"inv_lens"});
}

TEST(HintPointer, DoesNotLieOverWhatItsTargetOpens) {
    Play game("rm_quay");
    game.Press("buttons/hint").Wait(0.3f);
    EXPECT_EQ(Marked(), std::vector<std::string>{"into_crate"});
    game.Press("into_crate").Frames(3);
    EXPECT_EQ(Marked(), std::vector<std::string>{});
}

// Whoever plays by what is told must hear of all there is, also of what is still seen from the hint before.
TEST(HintPointer, TellsWhatItPointsAt) {
    Play game("rm_lighthouse");
    Give(game, "inv_lens");
    game.Wait(2).Settle();
    std::vector<std::pair<std::string, std::string>> told;
    const Subscription listener = HintController::LogTarget.Listen(
        [&](const std::string& first, const std::string& second) { told.emplace_back(first, second); });
    game.Press("buttons/hint").Until("it points", [&] { return !told.empty(); });
    EXPECT_THAT(told, testing::ElementsAre(std::pair("inv_lens", "use_lens_lamp")));
    told.clear();
    HintController::Instance->ShowAnimation(&game.Find("use_lens_lamp"));
    game.Until("it points again", [&] { return !told.empty(); });
    EXPECT_THAT(told, testing::ElementsAre(std::pair("inv_lens", ""), std::pair("use_lens_lamp", "")));
    EXPECT_THAT(Marked(), testing::SizeIs(2));
}

TEST(HintPointer, PointsAtWhatIsLeftToFind) {
    Play game("rm_quay");
    EXPECT_TRUE(HintController::Instance->ShowExpeditionHint());
    EXPECT_THAT(Marked(), testing::ElementsAre("bottle_1"));
    game.Wait(1).Screenshot("hint_find");
}

class PlainHintPointer : public AuthoredPlace {};

TEST_F(PlainHintPointer, IsAnyAnimationAndNeedsNoCanvas) {
    Add(R"({ "name": "target", "children": [ { "name": "pointer", "active": false, "components": [
               { "type": "HintAnimationController", "vfxHint": "points", "vfxHintEnd": "sparks" } ], "children": [
             { "name": "points", "active": false, "components": [
               { "type": "SpriteRenderer" }, { "type": "Animator", "_clips": [ "clips/vfx_hint" ] } ] },
             { "name": "sparks", "active": false } ] } ] })");
    Wake();
    auto& pointer = Get<HintAnimationController>("pointer");
    pointer.TargetName = "target";
    pointer.SetLayer(12);
    EXPECT_EQ(Get<SpriteRenderer>("points").SortingOrder(), 12);
    Find("pointer").SetActive(true);
    Wait(0.3f);
    EXPECT_TRUE(Find("points").IsActive());
    Wait(5);
    EXPECT_TRUE(Find("sparks").IsActive());
}
