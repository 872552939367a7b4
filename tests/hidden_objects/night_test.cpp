#include "core/scene_transition.h"
#include "engine/physics/collider.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "hidden_objects/framework/draggable_object.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/item_panel_controller.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

namespace {

// The note has been done with: pictures show what else is needed.
class NightWithPictures : public HiddenScene {
public:
    NightWithPictures() : HiddenScene("ho_night") {
        EXPECT_TRUE(FindEverything(1, [] { return HOManager::Instance->ItemPanel->IsShown(); }));
        Settle().Wait(1);
    }
};

}  // namespace

TEST(Night, CanBeWonInAnyOrder) {
    HiddenScene game("ho_night");
    for (unsigned seed = 0; seed < 34; ++seed) {
        ASSERT_TRUE(game.FindEverything(seed));
        game.Wait(2).Press("win/box/ok");
        game.Until("the player is led back", [] { return SceneTransition::CurrentSceneName() == "rm_quay"; }).Settle();
        game.BeginAnew("ho_night");
    }
}

// First a text, whose words change with what is found.
TEST(Night, TheNoteCountsWhatIsLeft) {
    HiddenScene game("ho_night");
    const Text& note = *World::Get().Find("text")->Get<Text>();
    EXPECT_NE(note.GetText().find("play a tune (x3)</color>"), std::string::npos) << note.GetText();
    game.Screenshot("night_1_note").Screenshot("night_1_note_phone", 1707, 768).Press("owl").Press("violin");
    EXPECT_NE(note.GetText().find("play a tune (x2)</color>"), std::string::npos) << note.GetText();
    EXPECT_NE(note.GetText().find("crept in by itself</color>"), std::string::npos) << "one left needs no number";
}

// Then what the lantern needs. Only what is in view on the panel can be found.
TEST(Night, PagingThePanelChangesWhatCanBeFound) {
    NightWithPictures game;
    const auto canBeFound = [&](const char* thing) { return game.PlaceToPress(game.Find(thing)).has_value(); };
    EXPECT_TRUE(canBeFound("lantern_chimney"));
    EXPECT_TRUE(canBeFound("thread"));
    EXPECT_FALSE(canBeFound("bolt_1"));
    EXPECT_FALSE(game.Get<Button>("hoItemPanel/root/left").IsInteractable());
    game.Screenshot("night_2_pictures").Screenshot("night_2_pictures_phone", 1707, 768);
    game.Press("hoItemPanel/root/right").Settle();
    EXPECT_FALSE(canBeFound("lantern_chimney"));
    EXPECT_TRUE(canBeFound("bolt_1"));
    game.Press("bolt_1").Wait(0.4f).Screenshot("night_3_flight").Wait(1).Press("thread").Wait(1.5f);
    EXPECT_FALSE(game.Get<Button>("hoItemPanel/root/right").IsInteractable()) << "the row has no holes";
    EXPECT_EQ(HOManager::Instance->ItemPanel->GetAvailableTaskList().size(), 6u);
    for (const bool isNewStart : {false, true}) {
        if (isNewStart)
            game.Restart();
        else
            game.GoTo("rm_quay").GoTo("ho_night").HearOut().Wait(4).Screenshot("night_4_back");
        EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 8 + 2);
        EXPECT_EQ(HOManager::Instance->ItemPanel->GetAvailableTaskList().size(), 6u);
        EXPECT_TRUE(game.IsShown("boltItemPanelObject")) << "one is left";
        EXPECT_FALSE(World::Get().Find("threadItemPanelObject"));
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
    NightWithPictures game;
    SceneObject& picture = LetDrag(game, "lantern_matches").Object();
    const SceneObject* panel = picture.Parent();
    const Vec2 home = picture.Position(), first = game.Find("lantern_chimneyItemPanelObject").Position();
    const auto take = [&](Vec2 from) { game.Point(from).Hold().Frames(3).Point({0, 100}).Frames(2); };
    take(home);
    game.Screenshot("night_5_dragged").Release();
    EXPECT_EQ(Vec2(picture.Position()), home);
    EXPECT_EQ(picture.Parent(), panel);

    take(home);
    HOManager::Instance->ItemPanel->CompleteTask("lantern_chimney", true);
    game.Wait(0.5f);
    EXPECT_EQ(Vec2(picture.Position()), (Vec2{0, 100}));
    game.Release().Wait(0.5f);
    EXPECT_EQ(Vec2(picture.Position()), first) << "the others have closed ranks meanwhile";

    take(first);
    game.GoTo("rm_quay").Release();
    EXPECT_FALSE(World::Get().Find("lantern_matchesItemPanelObject", Search::WithInactive));
    EXPECT_FALSE(DraggableObjectsController::IsDraggingNow());
}

TEST(Night, CanBeWonByDraggingToo) {
    NightWithPictures game;
    auto& thread = game.Get<OnHOSpriteFoundClickEvent>("thread");
    thread.SetIsClickAvailable(false);
    const Subscription drop = LetDrag(game, "thread").DropEvent.Listen([&] { thread.TaskFound(); });
    ASSERT_TRUE(game.FindEverything(2));
}
