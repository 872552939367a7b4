#include "hints/hint_animation_controller.h"
#include "interface/skip_hint_timer_manager.h"
#include "tests/driver/give.h"

#include <gtest/gtest.h>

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
