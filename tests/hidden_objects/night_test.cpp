#include "core/saving/saver_adapter.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/physics/collider.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_panel_controller.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"
#include "kits/draggable_objects_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

namespace {

// The way is clear, and Tobias has told what a lantern needs.
class NightWithPictures : public HiddenScene {
public:
    NightWithPictures() : HiddenScene("ho_night") {
        EXPECT_TRUE(FindEverything(1, [] { return HOManager::Instance->ItemPanel->IsShown(); }));
        Settle().Wait(1);
    }
    bool CanBeDragged(const char* picture) const {
        const auto& collider = *Find(picture).Get<Collider2D>();
        return collider.IsEnabled();
    }
};

}  // namespace

TEST(Night, CanBeWonInAnyOrder) {
    HiddenScene game("ho_night");
    for (unsigned seed = 0; seed < 34; ++seed) {
        ASSERT_TRUE(game.FindEverything(seed));
        game.Wait(2).Press("win/box/ok");
        game.ComeTo("rm_quay").Settle();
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

// Who goes there as soon as the task is told.
TEST(Night, TheNoteComesWithTheRoom) {
    HiddenScene game("rm_quay");
    game.HearOut().Find("gho_night").SetActive(true);
    InterfaceController::ShowNewTaskRequest("light_boat");
    game.Wait(0.5f).Press("gho_night").ComeTo("ho_night").Wait(1);
    EXPECT_TRUE(game.IsShown("task_banner")) << "it may still be read";
    EXPECT_TRUE(InterfaceController::IsPanelActive("hoTaskPanel"));
}

TEST(Night, TobiasTellsWhatALanternNeeds) {
    HiddenScene game("ho_night");
    ASSERT_TRUE(game.FindEverything(1, DialogueEvents::IsDialogueActive));
    game.Wait(2).Screenshot("night_2_talk").TalkOn().Restart().Wait(1);
    EXPECT_TRUE(HOManager::Instance->ItemPanel->IsShown()) << "the talk went on where it was, and is over";
}

// A part is looked for first, and then lies on the panel until it is put where it belongs.
TEST(Night, PartsArePutTogether) {
    NightWithPictures game;
    game.Screenshot("night_3_pictures").Screenshot("night_3_pictures_phone", 1707, 768);
    EXPECT_FALSE(game.CanBeDragged("glass_picture"));
    const float missing = game.Get<Tintable>("glass_picture").GetColor().a;
    game.Press("lantern_glass").Wait(0.4f).Screenshot("night_4_flight").Wait(1);
    ASSERT_TRUE(game.CanBeDragged("glass_picture"));
    EXPECT_GT(game.Get<Tintable>("glass_picture").GetColor().a, 1.5f * missing) << "it looks found";

    const SceneObject& glass = game.Find("glass_picture");
    const Vec2 home = glass.Position();
    game.Drag(home, {-450, 60}).Wait(0.5f);
    ASSERT_EQ(Vec2(glass.Position()), home) << "no lantern stands there";
    EXPECT_EQ(game.Controller().GetCurrentValueForCounter(true), 1);

    for (const bool isNewStart : {false, true}) {
        if (isNewStart)
            game.Restart();
        else
            game.GoTo("rm_quay").GoTo("ho_night").HearOut().Wait(4);
        EXPECT_TRUE(game.CanBeDragged("glass_picture")) << "it was found";
    }
    game.Drag(home, game.Find("glass_place").Position()).Wait(1).Screenshot("night_5_glass");
    EXPECT_EQ(game.Controller().GetCurrentValueForCounter(true), 2);
    EXPECT_FALSE(World::Get().Find("glass_picture")) << "it has left the panel";

    ASSERT_TRUE(game.FindEverything(3, [&] { return game.IsShown("bubble"); }));
    game.Screenshot("night_6_last_corner").Screenshot("night_6_last_corner_phone", 1707, 768);
}

TEST(Night, PartsCanBeUsedBeforeTheyHaveArrived) {
    for (const float after : {0.2f, 0.5f, 0.9f}) {
        NightWithPictures game;
        const Vec2 home = game.Find("glass_picture").Position();
        game.Press("lantern_glass").Wait(after).Drag(home, game.Find("glass_place").Position()).Wait(2);
        EXPECT_EQ(game.Controller().GetCurrentValueForCounter(true), 2) << after << " s after it was found";
    }
}

// On its way a picture lies elsewhere in the interface, which outlives the scene.
TEST(Night, PicturesCanBeTakenFromThePanel) {
    NightWithPictures game;
    game.Press("lantern_glass").Press("lantern_matches").Wait(1.5f);
    const SceneObject& picture = game.Find("matches_picture");
    const SceneObject* panel = picture.Parent();
    const Vec2 home = picture.Position();
    const auto take = [&](Vec2 from) { game.Point(from).Hold().Frames(3).Point({0, 200}).Frames(2); };
    take(home);
    game.Screenshot("night_7_dragged").Release();
    EXPECT_EQ(Vec2(picture.Position()), home);
    EXPECT_EQ(picture.Parent(), panel);

    take(home);
    HOManager::Instance->ItemPanel->CompleteTask("glass", true);
    game.Wait(0.5f);
    EXPECT_EQ(Vec2(picture.Position()), (Vec2{0, 200}));
    game.Release().Wait(0.5f);
    EXPECT_EQ(Vec2(picture.Position()), home) << "each keeps its place, so that nobody presses beside it";

    take(home);
    game.GoTo("rm_quay").Release();
    EXPECT_FALSE(World::Get().Find("matches_picture", Search::WithInactive));
    EXPECT_FALSE(DraggableObjectsController::IsDraggingNow());
}

// The lantern used to be found in more pieces, and nobody spoke. Whoever had begun then is as far as before.
TEST(Night, OldSavesGoOn) {
    constexpr int Note = 0xff, Roof = 1 << 10, Sailcloth = 1 << 17, Everything = 0x3ffff;
    HiddenScene game("ho_night");
    const auto open = [&](int done) {
        SaverAdapter::SetInt("ho_night_0", done);
        SaverAdapter::Save();
        game.Restart();
    };
    open(Note & 0x2d);
    EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 4);
    open(Note | Roof | Sailcloth);
    EXPECT_FALSE(game.Get<SpriteRenderer>("lantern_roof").IsEnabled());
    EXPECT_FALSE(game.IsShown("pull_sailclothClickZone"));
    EXPECT_TRUE(game.Get<Collider2D>("roof_picture").IsEnabled());
    open(Everything);
    game.HearOut().Until("it is won", HiddenScene::IsWon);
}
