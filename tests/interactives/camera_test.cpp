#include "engine/drawing/camera.h"
#include "core/player_info.h"
#include "interactives/camera_interactive.h"
#include "interactives/shy_animal.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

namespace {

struct Room {
    const char *scene, *animal;
    friend std::ostream& operator<<(std::ostream& out, const Room& room) { return out << room.animal; }
};

// Somebody with a camera, who knows where the animal is.
class Photographer : public Play {
public:
    explicit Photographer(const Room& room) : Play("rm_museum_hall"), _room(room) {
        HearOut().Press("get_camera").Wait(1).HearOut();
        Restart(room.scene).HearOut();
    }
    bool IsOut() const { return Get<ShyAnimal>(_room.animal).IsAt(Head()); }
    Vec2 Head() const { return Vec2(Find(std::string(_room.animal) + "/hideout/animal/picture").Position()); }
    bool IsPhotographed() const { return PlayerInfo::IsEventDone(_room.scene, "win_photo"); }
    bool IsUp() const { return Find("get_photo").Get<CameraInteractive>()->IsUp(); }

    void TakeUp() {
        Press(IsShown("tool/old_camera") ? "tool/old_camera/open" : "tool/camera/open").Wait(1.5f);
        Point(View::Current().middle).Wait(0.1f);
    }
    bool IsOld() const { return _room.scene == std::string("rm_fairground"); }
    // Looks there for as long as it takes, with so quick a hand.
    void LookAt(float haste) {
        if (IsOld()) Hold();
        for (int i = 0; i < 2000 && !(IsOut() && Get<CameraInteractive>("get_photo").CheckWin()); ++i) {
            const Vec2 middle = View::Current().middle, way = Head() - middle;
            const float far = IsOut() ? std::min(way.Length(), haste) : 0;
            Point(middle + (far > 0 ? way * (far / way.Length()) : Vec2{})).Frames(1);
        }
        if (IsOld()) Release();
    }

private:
    Room _room;
};

class ShyAnimals : public testing::TestWithParam<Room> {};

INSTANTIATE_TEST_SUITE_P(Interactives, ShyAnimals,
                         testing::Values(Room{"rm_garden_of_steps", "fox"}, Room{"rm_tile_bath", "raccoon"},
                                         Room{"rm_lamp_room", "bat"}, Room{"rm_fairground", "dodo"}),
                         [](const auto& room) { return std::string(room.param.animal); });

}  // namespace

TEST_P(ShyAnimals, ComeToAPatientHand) {
    const std::string name = std::string("photo_") + GetParam().animal;
    Photographer player(GetParam());
    player
        .Until(
            "it looks out", [&] { return player.IsOut(); }, 60)
        .Wait(0.8f)
        .Screenshot(name + "_1_peeks");
    player.TakeUp();
    player.LookAt(45);
    player.Wait(0.5f).Screenshot(name + "_2_framed");
    ASSERT_TRUE(player.IsOut());
    if (player.IsOld())
        player.Press("viewfinder/bulb");
    else
        player.Press(View::Current().middle);
    player.Wait(1.5f).Screenshot(name + "_3_taken");
    player.Settle().Wait(1).HearOut();
    EXPECT_TRUE(player.IsPhotographed());
    EXPECT_FALSE(player.IsUp());
    EXPECT_EQ(View::Current().size, 384);
    EXPECT_EQ(View::Current().middle, Vec2());
    player.Restart(GetParam().scene).HearOut().Press("tool/camera/shut").Wait(1).Screenshot(name + "_4_album");
    player.Press("album/book/close").Wait(1);
    EXPECT_TRUE(player.IsShown("buttons/map"));
}

TEST(ShyAnimal, IsGoneAfterASuddenMove) {
    Photographer player({"rm_garden_of_steps", "fox"});
    player.TakeUp();
    player.Until(
        "it looks out", [&] { return player.IsOut(); }, 60);
    const View view = View::Current();
    player.Point(view.middle + Vec2{view.size * 0.9f, 0}).Wait(0.6f);
    EXPECT_FALSE(player.IsOut());
    player.Press("viewfinder/close").Wait(2).Settle();
    EXPECT_FALSE(player.IsUp());
    EXPECT_TRUE(player.IsShown("buttons/map"));
    EXPECT_EQ(View::Current().size, 384);
    player.TakeUp();
    EXPECT_TRUE(player.IsUp()) << "it can be taken up again";
}
