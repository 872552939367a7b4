#include "engine/drawing/camera.h"
#include "core/player_info.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/physics/collider.h"
#include "interactives/camera_interactive.h"
#include "interactives/shy_animal.h"
#include "tests/interactives/small_puzzle.h"
#include "tests/play/beginner.h"

#include <gtest/gtest.h>

namespace {

struct Room {
    const char *scene, *animal;
    friend std::ostream& operator<<(std::ostream& out, const Room& room) { return out << room.animal; }
};

// Somebody with a camera.
class Photographer : public Beginner {
public:
    explicit Photographer(const Room& room) : Beginner(0, "rm_museum_hall"), _room(room) {
        HearOut().Press("get_camera").Wait(1).HearOut();
        Restart(room.scene).HearOut();
    }
    bool IsOut() const { return Get<ShyAnimal>(_room.animal).IsOut(); }
    bool IsPhotographed() const { return PlayerInfo::IsEventDone(_room.scene, "win_photo"); }
    bool IsUp() const { return Find("get_photo").Get<CameraInteractive>()->IsUp(); }
    void TakeUp() { Press(IsShown("tool/old_camera") ? "tool/old_camera/open" : "tool/camera/open").Wait(1.5f); }

private:
    Room _room;
};

class ShyAnimals : public testing::TestWithParam<Room> {};

INSTANTIATE_TEST_SUITE_P(Interactives, ShyAnimals,
                         testing::Values(Room{"rm_garden_of_steps", "fox"}, Room{"rm_tile_bath", "raccoon"},
                                         Room{"rm_lamp_room", "bat"}, Room{"rm_fairground", "dodo"}),
                         [](const auto& room) { return std::string(room.param.animal); });

// One without a viewfinder of its own.
std::string CameraFor(const std::string& bird) {
    return R"(
        { "name": "camera", "components": [ { "type": "CameraInteractive", "_winAction": "../taken", "_targetObject": "../bird",
            "_focusImage": "../frame", "_focusImageTriggered": "../framed", "_startObject": "../opening", "_winSpineAnim": "../comes_out" } ] },
        { "name": "bird", "at": )" +
           bird +
           R"(, "active": false, "components": [ { "type": "BoxCollider2D", "_isTrigger": true, "_size": [120, 120] } ] },
        { "name": "frame" }, { "name": "framed" }, { "name": "comes_out" },
        { "name": "opening", "active": false, "components": [ { "type": "EnableZone", "_actionSteps": [
            { "BOUNDEVENT": [ { "target": "../camera:CameraInteractive", "method": "StartInteractive" } ] } ] } ] },
        { "name": "taken", "active": false, "components": [ { "type": "EnableZone", "_actionSteps": [
            { "BOUNDEVENT": [ { "target": "../camera:CameraInteractive", "method": "Win" } ] } ] } ] })";
}

}  // namespace

// It draws the picture along, far away quickly, and gently once the animal is in sight.
TEST(Camera, IsAimedByFinger) {
    Photographer player({"rm_fairground", "dodo"});
    player.TakeUp();
    player.Wait(1);
    const CameraInteractive& camera = *player.Find("get_photo").Get<CameraInteractive>();
    Vec2 finger;
    const auto touch = [&] { Input::Get().BeginTouch(finger = Input::Get().ToScreen(View::Current().middle)); };
    touch();
    for (int i = 0; i < 1500 && !camera.CheckWin(); ++i) {
        player.Frames(1);
        if (!camera.Target()->IsActiveInHierarchy()) continue;
        const View view = View::Current();
        const Vec2 animal = camera.Target()->Get<Collider2D>()->Bounds().Middle(), way = animal - view.middle;
        const float step = (view.World().Contains(animal) ? 100.0f : 500.0f) * Clock::Get().Delta();
        const Vec2 place = Input::Get().ToWorld(finger) - way * std::min(1.0f, step / way.Length());
        Input::Get().MoveTouch(finger = Input::Get().ToScreen(place));
        if (view.World().Contains(place)) continue;
        Input::Get().EndTouch();
        player.Frames(1);
        touch();
    }
    EXPECT_TRUE(camera.CheckWin());
    const Vec2 aimed = View::Current().middle;
    Input::Get().EndTouch();
    player.Wait(0.5f);
    EXPECT_EQ(View::Current().middle, aimed) << "it stays there";
}

TEST_P(ShyAnimals, ComeToAPatientHand) {
    const std::string name = std::string("photo_") + GetParam().animal;
    Photographer player(GetParam());
    player
        .Until(
            "it looks out", [&] { return player.IsOut(); }, 60)
        .Wait(0.8f)
        .Screenshot(name + "_1_peeks");
    player.TakeUp();
    player.Wait(1).Screenshot(name + "_2_up");
    player.FrameAnimal();
    player.Screenshot(name + "_2_framed");
    player.PressShutter();
    player.Wait(1.5f).Screenshot(name + "_3_taken");
    player.Settle().Wait(1).HearOut();
    EXPECT_TRUE(player.IsPhotographed());
    EXPECT_FALSE(player.IsUp());
    EXPECT_EQ(View::Current().size, 384);
    EXPECT_EQ(View::Current().middle, Vec2());
    player.Restart(GetParam().scene).HearOut().Press("tool/camera/shut").Wait(1).Screenshot(name + "_4_album");
    EXPECT_EQ(player.IsShown("album/book/right"), name == "photo_fox") << "what nobody has taken isn't there";
    player.Press("album/book/close").Wait(1);
    EXPECT_TRUE(player.IsShown("buttons/map"));
}

TEST(ShyAnimal, IsGoneAfterASuddenMove) {
    Photographer player({"rm_garden_of_steps", "fox"});
    player.TakeUp();
    player.Until(
        "it looks out", [&] { return player.IsOut(); }, 60);
    const View view = View::Current();
    player.Point(view.middle).Wait(0.1f).Point(view.middle + Vec2{view.size * 0.9f, 0}).Wait(0.6f);
    EXPECT_FALSE(player.IsOut());
    player.Press("viewfinder/close").Wait(2).Settle();
    EXPECT_FALSE(player.IsUp());
    EXPECT_TRUE(player.IsShown("buttons/map"));
    EXPECT_EQ(View::Current().size, 384);
    player.TakeUp();
    EXPECT_TRUE(player.IsUp()) << "it can be taken up again";
}

TEST(SmallCamera, NeedsOnlyItsFrames) {
    SmallPuzzle game(R"({ "type": "EmptyGraphic" })", CameraFor("[0, 0]"));
    EXPECT_TRUE(game.Warned("has no stages")) << "a camera needs none";
    auto& camera = game.Get<CameraInteractive>("intr_small/camera");
    const auto isNothingSeen = [&] {
        return !game.IsShown("bird") && !game.IsShown("frame") && !game.IsShown("framed") && !game.IsShown("comes_out");
    };
    EXPECT_TRUE(isNothingSeen());
    camera.TakeUp();
    game.Wait(0.5f);
    EXPECT_TRUE(game.IsShown("framed"));
    camera.OnCameraClick();
    game.Wait(1);
    EXPECT_TRUE(game.Find("taken").IsActive());
    EXPECT_FALSE(camera.IsUp());
    EXPECT_TRUE(isNothingSeen());
}

// It is opened without coming near.
TEST(SmallCamera, FramesWhatStandsAtTheSide) {
    SmallPuzzle game(R"({ "type": "EmptyGraphic" })", CameraFor("[420, 170]"));
    EXPECT_TRUE(game.Warned("has no stages"));
    auto& camera = game.Get<CameraInteractive>("intr_small/camera");
    camera.TakeUp();
    game.Point({0, 0}).Wait(0.2f);
    for (int i = 0; i < 20 && !camera.CheckWin(); ++i) game.Point(View::Current().middle + Vec2{200, 80}).Wait(0.5f);
    EXPECT_TRUE(camera.CheckWin());
    camera.OnCameraClick();
    const Box seen = View::Current().World();
    EXPECT_EQ(Vec2(game.Find("comes_out").Position()), Vec2(seen.min.x, seen.max.y));
}

// The pointer goes from the button to the edge of the view, and never near the middle.
TEST(SmallCamera, LooksWhereThePointerRests) {
    SmallPuzzle game(R"({ "type": "EmptyGraphic" })", CameraFor("[-400, 170]"));
    EXPECT_TRUE(game.Warned("has no stages"));
    auto& camera = game.Get<CameraInteractive>("intr_small/camera");
    game.Point({-357, 334});
    camera.TakeUp();
    game.Wait(1);
    EXPECT_EQ(View::Current().middle, Vec2()) << "it is still on the button";
    for (int i = 0; i < 20 && !camera.CheckWin(); ++i) game.Point(View::Current().middle + Vec2{-300, 130}).Wait(0.5f);
    EXPECT_TRUE(camera.CheckWin());
}

// What shows the photograph may lie there all the time.
TEST(SmallCamera, IsPutAwayWithoutAPhotograph) {
    SmallPuzzle game(R"({ "type": "EmptyGraphic" })", CameraFor("[420, 170]"));
    EXPECT_TRUE(game.Warned("has no stages"));
    game.Find("comes_out").SetActive(true);
    auto& camera = game.Get<CameraInteractive>("intr_small/camera");
    camera.TakeUp();
    game.Wait(0.5f);
    camera.OnExitClick();
    EXPECT_FALSE(camera.IsUp());
    EXPECT_FALSE(game.IsShown("bird"));
    camera.TakeUp();
    EXPECT_TRUE(camera.IsUp());
}

// What hears the presses may be all that it has of a viewfinder, and lie there all the time.
TEST(SmallCamera, LeavesThePlaceItsPressesUntilItIsUp) {
    std::string objects = CameraFor("[0, 0]");
    const std::string type = R"("type": "CameraInteractive",)";
    objects.replace(objects.find(type), type.size(), R"("type": "CameraObelInteractive", "_canvas": "../taps",)");
    for (std::size_t at; (at = objects.find("camera:CameraI")) != objects.npos;) objects.insert(at + 13, "Obel");
    SmallPuzzle game(R"({ "type": "EmptyGraphic" })",
                     objects + R"(, { "name": "taps", "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] },
                                      { "type": "EmptyGraphic" }, { "type": "CameraObelCanvas" } ] })");
    EXPECT_TRUE(game.Warned("has no stages"));
    EXPECT_FALSE(game.IsShown("taps"));
    auto& camera = game.Get<CameraInteractive>("intr_small/camera");
    camera.TakeUp();
    game.Wait(0.5f);
    EXPECT_TRUE(game.IsShown("taps"));
    camera.OnCameraClick();
    game.Wait(1);
    EXPECT_FALSE(game.IsShown("taps"));
}
