#include "core/lock_controller.h"
#include "engine/engine.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

TEST(LockController, LocksForWhoeverAsksAndForNobodyWhoIsGone) {
    Engine engine;
    auto& controller = World::Get().Create("lock").AddComponent<LockController>();
    std::string told;
    const auto heard = controller.OnLockStateChanged.Listen([&](bool isLocked) { told += isLocked ? '1' : '0'; });
    SceneObject &door = World::Get().Create("door"), &window = World::Get().Create("window");

    EXPECT_TRUE(controller.Lock(&door));
    EXPECT_FALSE(controller.Lock(&window));
    EXPECT_FALSE(controller.Lock(&door));
    EXPECT_FALSE(controller.UnLock(&door));
    EXPECT_FALSE(controller.UnLock(&door));
    EXPECT_TRUE(controller.UnLock(&window));
    EXPECT_EQ(told, "10");

    controller.Lock(&door);
    World::Get().DestroyNow(door);
    engine.Frame(0.1f);
    EXPECT_FALSE(LockController::IsLocked());

    controller.Lock(&window);
    controller.Lock(&controller.Object());
    const auto forgotten = InputLock::Get().Take(&engine);
    controller.ClearLockerObjects();
    EXPECT_FALSE(LockController::IsLocked());
    EXPECT_TRUE(controller.Lock(&window));
    EXPECT_EQ(told, "1010101") << "and it's told each time";
}
