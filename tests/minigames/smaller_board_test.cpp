#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/ui/ui_rect.h"
#include "minigames/framework/staged_manager.h"
#include "tests/minigames/mini_game.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

#include <functional>

// A game may be part of any scene. Where its board is smaller, leans and lies elsewhere, whatever moves there needs the
// same time for its way, and whatever has to be near has to be as near, measured by the board.

namespace {

// As its own scene has it, or in another author's, who wants it at a part of its size.
class Board : public Play {
public:
    Board(const std::string& scene, const std::filesystem::path& content) : Play(scene, Player::Experienced, content) {}

    // In the board's own measure.
    Vec2 At(const SceneObject& thing) const { return ToWorld().InversePoint(thing.Position()); }
    Vec2 At(std::string_view thing) const { return At(Find(thing)); }
    Vec2 ToPress(Vec2 place) const { return ToWorld().Point(place); }

private:
    const Affine& ToWorld() const { return Find("game").ToWorld(); }
};

struct Moment {
    std::string scene;
    std::function<Vec2(Board&)> look;  // plays up to a moment, and tells where something is
    int lean = 8;
    friend std::ostream& operator<<(std::ostream& out, const Moment& moment) { return out << moment.scene; }
};

class SmallerBoard : public testing::TestWithParam<Moment> {
protected:
    ~SmallerBoard() override { std::filesystem::remove_all(_folder); }

    std::filesystem::path Shrink(const std::string& scene, int lean) const {
        const std::string file = "scenes/" + scene + ".json", game = R"("name": "game", )";
        std::string text = *files::Read(Folders::Content() / file);
        text.insert(text.find(game) + game.size(),
                    R"("at": [40, 25], "scale": 0.6, "angle": )" + std::to_string(lean) + ", ");
        std::filesystem::create_directories(_folder / "scenes");
        files::Write(_folder / file, text);
        return _folder;
    }

private:
    const std::filesystem::path _folder = OwnFolder("smaller_board");
};

Vec2 LastOf(const Board& game, std::string_view things) { return game.At(*game.Find(things).Children().back()); }

const Moment Moments[] = {
    {"mg_boxing", [](Board& game) { return game.Press("pull_left").Wait(0.7f), game.At("lamp"); }},
    {"mg_coins_in_wind", [](Board& game) { return game.Press("field").Wait(0.6f), game.At("coin"); }},
    {"mg_fallen_leaves", [](Board& game) { return game.At("terrace_1"); }},
    {"mg_flowerpots",
     [](Board& game) {
         return game.Press(game.ToPress({200, -200})).Wait(0.4f), game.At("postman");
     }},
    {"mg_late_ghosts", [](Board& game) { return game.Wait(3), LastOf(game, "balls"); }},
    {"mg_long_bather", [](Board& game) { return game.At("piece_13"); }},
    {"mg_long_distance",
     [](Board& game) {
         const Vec2 plug = game.At("plug_1");
         game.Drag(game.ToPress(plug), game.ToPress(plug + Vec2{0, -150})).Wait(0.15f);
         return game.At("plug_1");
     }},
    {"mg_penny_beetle",
     [](Board& game) {
         return game.Press(game.ToPress({-377, -80})).Wait(0.2f), game.At("beetle");
     }},
    {"mg_pigeon_post", [](Board& game) { return game.Wait(1), game.At("gull_4"); }},
    {"mg_popcorn",
     [](Board& game) {
         game.Wait(3.5f).Get<MgStagedManager>("game").ResetMg();
         return game.Wait(0.5f), LastOf(game, "pot");
     }},
    {"mg_soup_log",  // too far from its row
     [](Board& game) {
         game.Drag(Vec2(game.Find("scrap_1").Position()), game.ToPress({60, 290})).Settle();
         return game.At("scrap_1");
     }},
    {"mg_trail",
     [](Board& game) {
         game.Press("way_there/clue_1").Press("way_there/clue_2").Settle();
         return game.Get<UiRect>("way_there/arrow_1").Size();
     }},
    {"mg_windup", [](Board& game) { return game.Wait(1), game.At("penguin"); }, 0},  // which falls straight down
};

}  // namespace

TEST_P(SmallerBoard, IsPlayedAlike) {
    const auto& [scene, look, lean] = GetParam();
    const auto play = [&](const std::filesystem::path& content) {
        Board game(scene, content);
        game.Settle();
        return look(game);
    };
    const Vec2 usual = play({}), smaller = play(Shrink(scene, lean));
    EXPECT_NEAR(smaller.x, usual.x, 1);
    EXPECT_NEAR(smaller.y, usual.y, 1);
}

INSTANTIATE_TEST_SUITE_P(, SmallerBoard, testing::ValuesIn(Moments),
                         [](const auto& moment) { return moment.param.scene; });

// Whoever is led from a start to an end stands on each, though an author keeps those in another part of the scene.
TEST(WaysOfOtherAuthors, BeginAndEndInAnotherParent) {
    struct Way {
        const char *scene, *start, *end, *who;
    };
    for (const auto& [scene, start, end, who] :
         {Way{"mg_penny_beetle", "from", "slot", "beetle"}, Way{"mg_snail_ticket", "start", "stamp", "ticket"},
          Way{"mg_wire_cat", "start", "tip", "amber"}}) {
        MiniGame game(scene);
        SceneObject& aside = World::Get().Create("aside", game.Find(start).Parent());
        aside.SetLocalPosition({90, -40});
        aside.SetLocalScale({0.5f, 0.5f, 1});
        const auto isOn = [&](const char* point) {
            return (Vec2(game.Find(who).Position()) - game.Find(point).Position()).Length() < 1;
        };
        for (const char* point : {start, end}) game.Find(point).SetParent(&aside);
        game.Reset();
        EXPECT_TRUE(isOn(start)) << scene;
        game.Skip();
        EXPECT_TRUE(isOn(end)) << scene;
    }
}
