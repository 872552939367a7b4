#include "engine/physics/collider.h"
#include "tests/minigames/small_game.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

class SnailTicket : public testing::Test {
protected:
    SnailTicket() { SetWay(); }

    void SetWay() {  // between the two edges of each part of the slit
        _way.clear();
        for (int part = 1; part <= 5; ++part) {
            const SceneObject& slit = game.Find("machine/slit_" + std::to_string(part));
            const std::vector<Vec2> points = slit.Get<PolygonCollider2D>()->Points();
            for (std::size_t i = 1; i + 1 < points.size() / 2; ++i)
                _way.push_back((points[i] + points[points.size() - 1 - i]) / 2 + slit.Position());
        }
    }
    // With a finger that goes so far in a second.
    void Lead(float speed, float part = 1) {
        game.Point(Ticket()).Hold().Frames(4);
        Vec2 finger = Ticket();
        for (std::size_t i = 0; i < static_cast<float>(_way.size()) * part && !game.IsWon(); ++i)
            while ((_way[i] - finger).Length() > 1) {
                const float left = (_way[i] - finger).Length(), step = speed * Play::FrameTime;
                finger = left < step ? _way[i] : finger + (_way[i] - finger) * (step / left);
                game.Point(finger);
            }
        game.Wait(0.6f).Release().Settle();
    }
    Vec2 Ticket() { return game.Find(trip + "/ticket").Position(); }

    MiniGame game{"mg_snail_ticket"};
    std::vector<Vec2> _way;
    std::string trip = "machine";
};

}  // namespace

TEST_F(SnailTicket, IsStampedForThoseWhoTakeTheirTime) {
    game.Screenshot("snail_ticket_1_start");
    const Vec2 start = Ticket();
    Lead(160, 0.4f);
    game.Restart().Screenshot("snail_ticket_2_rests");
    EXPECT_GT((Ticket() - start).Length(), 50) << "it may rest on its way";
    const auto next = std::ranges::min_element(_way, {}, [&](Vec2 place) { return (place - Ticket()).Length(); });
    _way.erase(_way.begin(), next);
    Lead(120);
    game.Wait(2).Settle().Screenshot("snail_ticket_3_stamped");
    EXPECT_FALSE(game.IsWon()) << "it is a return ticket";

    trip = "return";
    SetWay();
    std::ranges::reverse(_way);
    Lead(110);
    EXPECT_TRUE(game.IsWon());
}

TEST_F(SnailTicket, GoesBackToThoseWhoHurryOrLeaveTheSlit) {
    const Vec2 start = Ticket();
    Lead(900);
    EXPECT_LT((Ticket() - start).Length(), 1);
    game.Drag(start, start + Vec2{0, 90}).Settle();
    EXPECT_LT((Ticket() - start).Length(), 1);
    EXPECT_FALSE(game.IsWon());
}

TEST_F(SnailTicket, IsAlsoLedByPresses) {
    const Vec2 start = Ticket();
    game.Touch(start).Frames(6);
    for (const std::size_t i : {2, 4, 6}) game.Touch(_way[i]).Wait(0.5f);
    EXPECT_LT((Ticket() - _way[6]).Length(), 12);
    game.Touch(Ticket()).Wait(0.3f).Restart();
    EXPECT_LT((Ticket() - _way[6]).Length(), 12) << "it was let go there";
    EXPECT_GT((Ticket() - start).Length(), 50);
}

// Its slit leads far away from the stage that is left of it.
TEST(AnySnailTicket, RestsWhereverItsWayLeads) {
    const std::string moving = R"(, { "type": "MG::Gettingaccesscard::MmgGettingaccesscard)";
    SmallGame game("[" +
                   Thing("stage", {-600, 0},
                         R"({ "type": "MG::Gettingaccesscard::MmgGettingaccesscardStage",
                              "_item": "ticket", "_startPoint": "start", "_winPoint": "end" })",
                         Thing("start", {100, 0}, "") + "," + Thing("end", {1100, 0}, "") + "," +
                             Thing("slit", {600, 0},
                                   R"({ "type": "BoxCollider2D", "_size": [1200, 60],
                                                          "_isTrigger": true })" +
                                       moving + R"(Zone" })") +
                             "," + Picture("ticket", {100, 0}, Area + moving + R"(Item" })")) +
                   "]");
    game.Point({-500, 0}).Hold().Frames(2);
    for (float x = -500; x < 300; x += 25) game.Point({x, 0}).Frames(2);
    game.Wait(0.5f).Release().Settle();
    const Vec2 place = game.Find("ticket").Position();
    EXPECT_GT(place.x, 200);
    game.CloseAndReopen();
    EXPECT_EQ(Vec2(game.Find("ticket").Position()), place);
}
