#include "engine/physics/collider.h"
#include "engine/ui/button.h"
#include "hidden_objects/framework/draggable_object.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/item_panel_controller.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

TEST(Night, CanBeWonInAnyOrder) {
    HiddenScene game("ho_night");
    for (unsigned seed = 0; seed < 34; ++seed) {
        ASSERT_TRUE(game.FindEverything(seed));
        game.Wait(2).Press("win/box/ok").Settle();
        game.BeginAnew("ho_night");
    }
}

// Only what is in view on the panel can be found.
TEST(Night, PagingThePanelChangesWhatCanBeFound) {
    HiddenScene game("ho_night");
    const auto canBeFound = [&](const char* thing) { return game.PlaceToPress(game.Find(thing)).has_value(); };
    EXPECT_TRUE(canBeFound("globe"));
    EXPECT_TRUE(canBeFound("banjo"));
    EXPECT_FALSE(canBeFound("boot"));
    EXPECT_FALSE(game.Get<Button>("hoItemPanel/root/left").IsInteractable());
    game.Screenshot("night_1").Press("hoItemPanel/root/right").Settle();
    EXPECT_FALSE(canBeFound("globe"));
    EXPECT_TRUE(canBeFound("boot"));
    game.Press("banjo").Wait(0.4f).Screenshot("night_2_flight").Wait(1).Press("boot").Wait(1.5f).Screenshot("night_3");
    game.Press("hoItemPanel/root/right").Settle().Press("hoItemPanel/root/right").Settle();
    game.Press("hoItemPanel/root/right").Settle().Press("teapot").Wait(1.5f);
    EXPECT_FALSE(game.Get<Button>("hoItemPanel/root/right").IsInteractable()) << "the row has no holes";
    EXPECT_EQ(HOManager::Instance->ItemPanel->GetAvailableTaskList().size(), 6u);
    for (const bool isNewStart : {false, true}) {
        if (isNewStart)
            game.Restart();
        else
            game.GoTo("rm_quay").GoTo("ho_night").HearOut().Wait(4).Screenshot("night_4_back");
        EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 3);
        EXPECT_EQ(HOManager::Instance->ItemPanel->GetAvailableTaskList().size(), 6u);
        EXPECT_TRUE(game.IsShown("globeItemPanelObject"));
        EXPECT_FALSE(World::Get().Find("bootItemPanelObject"));
    }
}

// Makes the picture of a thing one that is dragged onto it.
DraggableObject& LetDrag(const HiddenScene& game, const std::string& thing) {
    if (!DraggableObjectsController::Instance)
        World::Get().Create("carrier").AddComponent<DraggableObjectsController>();
    SceneObject& picture = game.Find(thing + "ItemPanelObject");
    picture.AddComponent<BoxCollider2D>().SetSize({40, 40});
    HOManager::SetInputImage(&picture, true);
    auto& dragged = picture.AddComponent<DraggableObject>();
    dragged.SetDropZone(&game.Find(thing));
    return dragged;
}

// On its way a picture lies elsewhere in the interface, which outlives the scene.
TEST(Night, PicturesCanBeTakenFromThePanel) {
    HiddenScene game("ho_night");
    SceneObject& picture = LetDrag(game, "compass").Object();
    const SceneObject* panel = picture.Parent();
    const Vec2 home = picture.Position(), first = game.Find("globeItemPanelObject").Position();
    const auto take = [&](Vec2 from) { game.Point(from).Hold().Frames(3).Point({0, 100}).Frames(2); };
    take(home);
    game.Screenshot("night_5_dragged").Release();
    EXPECT_EQ(Vec2(picture.Position()), home);
    EXPECT_EQ(picture.Parent(), panel);

    take(home);
    HOManager::Instance->ItemPanel->CompleteTask("globe", true);
    game.Wait(0.5f);
    EXPECT_EQ(Vec2(picture.Position()), (Vec2{0, 100}));
    game.Release().Wait(0.5f);
    EXPECT_EQ(Vec2(picture.Position()), first) << "the others have closed ranks meanwhile";

    take(first);
    game.GoTo("rm_quay").Release();
    EXPECT_FALSE(World::Get().Find("compassItemPanelObject", Search::WithInactive));
    EXPECT_FALSE(DraggableObjectsController::IsDraggingNow());
}

TEST(Night, CanBeWonByDraggingToo) {
    HiddenScene game("ho_night");
    auto& globe = game.Get<OnHOSpriteFoundClickEvent>("globe");
    globe.SetIsClickAvailable(false);
    const Subscription drop = LetDrag(game, "globe").DropEvent.Listen([&] { globe.TaskFound(); });
    ASSERT_TRUE(game.FindEverything(2));
}
