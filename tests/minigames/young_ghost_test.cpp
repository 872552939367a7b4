#include "minigames/young_ghost/young_ghost.h"

#include "engine/ui/canvas_group.h"
#include "tests/minigames/goes_on.h"
#include "tests/minigames/saved_state.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <array>
#include <cstdlib>
#include <queue>
#include <set>

using namespace MG::Basementlabyrinth;

namespace {

const GoesOn youngGhost("mg_young_ghost");

constexpr int Wait = 4;
constexpr const char* Arrows[] = {"arrows/up", "arrows/right", "arrows/down", "arrows/left"};

// Looks where the watchmen will be, and says what a careful player does next: one of the arrows, or nothing yet.
class Lookout {
public:
    explicit Lookout(MiniGame& game) : _board(game.Get<MgBasementlabyrinthScheme>("board")) {
        for (const char* watchman : {"watchman_1", "watchman_2", "watchman_3"})
            _enemies.push_back(&game.Get<MgBasementlabyrinthEnemy>(watchman));
    }
    int Next(Cell cell, int keys) const {
        struct Moment {
            Cell At;
            int Keys, Time;
            int First;
        };
        std::queue<Moment> moments;
        std::set<std::array<int, 4>> known;
        moments.push({cell, keys, 0, -1});
        for (; !moments.empty(); moments.pop()) {
            const Moment now = moments.front();
            if (_board.At(now.At) == 'F') return now.First == -1 ? Wait : now.First;
            if (now.Time > 200) return Wait;
            constexpr std::array<Cell, 5> Ways = {{{0, -1}, {1, 0}, {0, 1}, {-1, 0}, {0, 0}}};
            for (int way = 0; way <= Wait; ++way) {
                const Cell onto = now.At + Ways[way];
                const char sign = _board.At(onto);
                if (sign == '#' || sign == ' ' || (sign >= 'A' && sign <= 'C' && !(now.Keys & 1 << (sign - 'A'))))
                    continue;
                if (IsSeen(now.At, onto, now.Time)) continue;
                const int rest = way == Wait ? 0 : _rest, time = now.Time + 1 + rest;
                bool isSeenAtRest = false;
                for (int i = 1; i <= rest; ++i) isSeenAtRest |= IsSeen(onto, onto, now.Time + i);
                if (isSeenAtRest) continue;
                const int found = sign >= 'a' && sign <= 'c' ? now.Keys | 1 << (sign - 'a') : now.Keys;
                if (known.insert({onto.column, onto.row, found, time}).second)
                    moments.push({onto, found, time, now.First == -1 ? way : now.First});
            }
        }
        return Wait;
    }

private:
    static constexpr float StepTime = 0.4f;  // with the press

    bool IsSeen(Cell from, Cell onto, int time) const {
        const Vec2 start = _board.PlaceOf(from), end = _board.PlaceOf(onto);
        for (float share = 0; share <= 1; share += 0.2f)
            for (const float haste : {-0.4f, 0.0f, 0.4f})  // nobody is as exact as that
                for (const auto* enemy : _enemies)
                    if (enemy->Touches(start + (end - start) * share,
                                       std::max(0.0f, (static_cast<float>(time) + share) * StepTime + haste)))
                        return true;
        return false;
    }

    const int _rest = std::getenv("SLOW_HANDS") ? 2 : 0;  // steps after each press
    const MgBasementlabyrinthScheme& _board;
    std::vector<const MgBasementlabyrinthEnemy*> _enemies;
};

}  // namespace

TEST(YoungGhost, GoesThroughItsFirstWall) {
    MiniGame game("mg_young_ghost");
    State state;
    const auto read = [&] { state = SavedState<State>(game); };
    bool hasRested = false;
    for (int steps = 0; steps < 200 && !game.IsWon(); ++steps) {
        read();
        int keys = 0;
        for (int i = 0; i < 3; ++i) keys |= state.KeysState[i] << i;
        if (keys == 3 && !hasRested) {
            hasRested = true;
            game.Screenshot("young_ghost_1_half").Restart();
            read();
            EXPECT_EQ(state.KeysState, (std::vector{1, 1, 0}));
        }
        const int next = Lookout(game).Next({state.CharPos[0], state.CharPos[1]}, keys);
        if (next == Wait)
            game.Wait(0.4f);
        else
            game.Press(Arrows[next]).Wait(0.36f);
    }
    game.Wait(0.5f).Screenshot("young_ghost_2_through").Settle();
    EXPECT_TRUE(game.IsWon());
}

TEST(YoungGhost, BeginsAnewInALanternsLight) {
    MiniGame game("mg_young_ghost");
    const std::string start = game.Saved();
    game.Press("arrows/up").Wait(0.4f);
    EXPECT_EQ(game.Saved(), start) << "it can't do walls";
    game.Press("arrows/right").Press("arrows/left").Wait(0.8f);
    EXPECT_EQ(game.Find("ghost").Position().x, game.Find("board").Position().x - 418)
        << "there and back, pressed at once";
    game.Press("arrows/right").Wait(0.4f);
    EXPECT_NE(game.Saved(), start);
    game.Until("somebody comes along", [&] { return game.Get<CanvasGroup>("startled").Alpha() == 1; });
    game.Screenshot("young_ghost_3_caught", 1600, 720).Wait(1.5f).Settle();
    EXPECT_EQ(game.Saved(), start);
}

TEST(YoungGhost, FindsTheWatchmenWhereItLeftThem) {
    MiniGame game("mg_young_ghost");
    game.Wait(2.5f);
    const Vec2 left = game.Find("watchman_1/body").Position();
    game.CloseAndReopen();
    EXPECT_LT((Vec2(game.Find("watchman_1/body").Position()) - left).Length(), 20);
}

// Its arrows are told of by the scene, its key lies where it was put, and its door has no letter.
TEST(AnyYoungGhost, CanBeWonInAPlainScene) {
    const std::string area = R"({ "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true })",
                      stage = "MG::Basementlabyrinth::MgBasementlabyrinth";
    SmallGame game(Stage(
        R"({ "type": ")" + stage + R"(Scheme", "_layout": ["S.#", "##F"], "_offset": [100, 100] },
                                      { "type": ")" +
            stage + R"(Stage", "_character": "ghost", "_enemiesParentCanvasGroup": ".", "_keysAndDoors": [
                       { "Key": "key", "CellBlockedByDoor": { "Column": 1, "Row": 1 } } ] })",
        Thing("ghost", {}, area + R"(, { "type": ")" + stage + R"(Character" })") + "," + Thing("key", {100, 0}, area) +
            "," + Picture("arrow_right", {300, 0}, Bound(stage + "Stage", "OnArrowClick", R"("RIGHT")")) + "," +
            Picture("arrow_down", {300, -100}, Bound(stage + "Stage", "OnArrowClick", R"("DOWN")"))));
    game.WinBy({"arrow_right", "arrow_down", "arrow_right"});
}

// Its steps go on meanwhile.
TEST(AnyYoungGhost, KeepsAKeyThoughItLeavesBeforeTheDoorIsOpen) {
    const std::string kind = R"({ "type": "MG::Basementlabyrinth::MgBasementlabyrinth)";
    SmallGame game(Stage(kind + R"(Scheme", "_layout": ["SaAF"], "_offset": [100, 100] }, )" + kind +
                             R"(Stage", "_character": "girl", "_arrows": ["up", "right"],
                         "_keysAndDoors": [ { "Key": "key", "StepsOnKeyFound": [ { "WAITFORSECONDS": 1 } ] } ] })",
                         Picture("girl", {}, kind + R"(Character" })") + "," + Picture("key", {}) + "," +
                             Picture("up", {0, 200}) + "," +
                             Picture("right", {200, 200}, R"({ "type": "PointerEventsHandler" })")));
    game.Press("right").Wait(0.7f);
    game.CloseAndReopen().Wait(1.5f);
    game.WinBy({"right", "right"});
}

// The corners are those of a picture that is smaller than the room, and may be turned.
TEST(AnyYoungGhost, WalksBetweenCornersAnywhere) {
    const std::string kind = R"({ "type": "MG::Basementlabyrinth::MgBasementlabyrinth)";
    for (const auto& [angle, start] : {std::pair("0", Vec2(0, 0)), std::pair("90", Vec2(50, -50))}) {
        SmallGame game(
            Stage(kind + R"(Stage", "_character": "girl" }, )" + kind + R"(Scheme", "Scheme": [[true], [true]],
                        "Finish": { "Column": 1, "Row": 0 }, "Start": { "Column": 0, "Row": 0 },
                        "TopLeftCorner": "picture/a", "BottomLeftCorner": "picture/b", "TopRightCorner": "picture/c" })",
                  R"({ "name": "picture", "at": [50, 0], "scale": 0.5, "angle": )" + std::string(angle) +
                      R"(, "children": [)" + Thing("a", {-200, 100}, "") + "," + Thing("b", {-200, -100}, "") + "," +
                      Thing("c", {200, 100}, "") + "] }," + Picture("girl", {}, kind + R"(Character" })")));
        EXPECT_LT((Vec2(game.Find("girl").Position()) - start).Length(), 0.1f) << angle;
    }
}
