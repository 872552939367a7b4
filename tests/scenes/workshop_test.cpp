#include "core/camera_controller.h"
#include "core/localization.h"
#include "core/player_info.h"
#include "core/sound/audio_system.h"
#include "engine/assets/assets.h"
#include "engine/input/input_lock.h"
#include "engine/text/text.h"
#include "inventory/inventory.h"
#include "scenes/actions/executor.h"
#include "tests/driver/give.h"

#include <gtest/gtest.h>

namespace {

bool IsHeard(const std::string& sound) {
    const auto clip = Assets::Get().Load<AudioClip>(sound);
    for (const auto& source : AudioSystem::Instance->EffectSources())
        if (source->IsPlaying() && source->Clip() == clip) return true;
    return false;
}

ActionStep ZoomTo(const Vec3& view) {
    ActionStep step;
    step.Steptype = STEPTYPE::ZOOMCAMERA;
    step.PositionVector = view;
    step.Float1 = step.Float2 = 0.5f;
    return step;
}

}  // namespace

TEST(Workshop, TheDrawerGivesItsKeyOnce) {
    Play game("rm_workshop");
    game.Press("use_oil").Settle().Screenshot("workshop_stuck");
    EXPECT_FALSE(game.IsShown("get_key"));
    Give(game, "inv_oil");
    game.Drag("inv_oil", "use_oil").Settle().Wait(1).Press("drawer");
    EXPECT_TRUE(IsHeard("sound/drawer"));
    game.Settle();
    EXPECT_TRUE(game.IsShown("get_key"));
    EXPECT_FALSE(Executor::Instance->IsExecuteInProgress());

    game.Restart();
    EXPECT_TRUE(game.IsShown("get_key"));
    EXPECT_FALSE(IsHeard("sound/drawer"));
    EXPECT_FALSE(Executor::Instance->IsExecuteInProgress());
    EXPECT_FALSE(game.PlaceToPress(game.Find("drawer"))) << "it takes no more presses";
    game.Screenshot("workshop_drawer").Press("get_key").Wait(2).Settle();
    EXPECT_FALSE(game.IsShown("get_key"));
    EXPECT_TRUE(Inventory::Instance->FindObjectInInventory("inv_workshopkey"));
}

// Who has read the letter isn't sent to look for it.
TEST(Workshop, TheCabinetKnowsWhetherItsOrderIsKnown) {
    Play game("rm_workshop");
    const auto says = [&](const std::string& line) {
        game.Press("cabinet_doors").Wait(1);
        EXPECT_EQ(game.Get<Text>("bubble/text").GetText(),
                  LocalizationController::GetLocalizedString("bbt_level_1", line));
        game.HearOut();
    };
    says("cabinet_doors");
    PlayerInfo::Instance->SetEventDone("get_letter");
    says("cabinet_order");
}

TEST(Workshop, TheCameraLooksCloserAndComesBack) {
    Play game("rm_workshop");
    const Camera& camera = *CameraController::Instance->GetCamera();
    const float depth = camera.Object().Position().z;
    for (const Vec3 view : {Vec3(-100, 20, 200), Vec3(0, 0, 384)}) {
        Executor::Execute({ZoomTo(view)});
        EXPECT_TRUE(InputLock::Get().IsHeld());
        game.Settle();
        EXPECT_EQ(camera.Object().Position(), Vec3(view, depth));
        EXPECT_EQ(camera.Size(), view.z);
        EXPECT_FALSE(Executor::Instance->IsExecuteInProgress());
    }
}
