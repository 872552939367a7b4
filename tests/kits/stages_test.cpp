#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/dials_stage.h"
#include "kits/exchange_stage.h"
#include "kits/ordered_stage.h"
#include "kits/target_stage.h"
#include "tests/kits/kit_test.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

struct Numbers {
    std::vector<int> all;
};

// ---- cups that trade places

class Cups final : public ExchangeStage<Numbers, Table<Numbers>> {
    using Base = ExchangeStage<Numbers, Table<Numbers>>;
    BOOST_DESCRIBE_CLASS(Cups, (Base), (), (), ())

public:
    using Base::Press, Base::Picked;
    bool CheckWin() override { return std::is_sorted(_state.all.begin(), _state.all.end()); }
    std::string seen;
    bool movesPick = false;

protected:
    void ShowState(const Numbers&) override { seen += '|'; }
    bool MayExchange(int first, int second) const override { return std::abs(first - second) == 1; }
    bool MovesPick() const override { return movesPick; }
    Routine ShowPicked(int piece, bool isPicked) override {
        seen += (isPicked ? '+' : '-') + std::to_string(piece);
        co_return;
    }
    Routine Exchange(int first, int second) override {
        std::swap(_state.all[first], _state.all[second]);
        RaiseStateUpdateEvent();
        co_return;
    }
};

// ---- locks that turn their neighbours along

class Locks final : public DialsStage<Numbers, Table<Numbers>> {
    using Base = DialsStage<Numbers, Table<Numbers>>;
    BOOST_DESCRIBE_CLASS(Locks, (Base), (), (), ())

public:
    using Base::Press;
    void UpdateState(const Numbers&) override {}

protected:
    int Value(int dial) const override { return _state.all[dial] / 90; }  // kept as angles
    void SetValue(int dial, int value) override { _state.all[dial] = value * 90; }
    std::vector<int> Targets() const override { return {3, 0, 1}; }
    int Count(int) const override { return 4; }
    std::vector<int> Linked(int dial) const override { return dial == 0 ? std::vector{2} : std::vector<int>{}; }
    Routine ShowTurn(int, int) override { co_await Seconds(0.2f); }
};

// ---- doors that are each opened once, the last of them after the others

class Doors final : public OrderedStage<Numbers, Table<Numbers>> {
    using Base = OrderedStage<Numbers, Table<Numbers>>;
    BOOST_DESCRIBE_CLASS(Doors, (Base), (), (), ())

public:
    void Push(const char* door) { Press(*World::Get().Find(door)->Get<CanvasGroup>()); }
    void UpdateState(const Numbers&) override {}
    bool CheckWin() override { return _state.all.size() == 3; }

protected:
    static int NumberOf(const Component& door) { return door.Object().SiblingIndex(); }
    bool IsNext(const Component& door) const override {
        const auto& open = _state.all;
        return std::count(open.begin(), open.end(), NumberOf(door)) == 0 && (NumberOf(door) != 2 || open.size() == 2);
    }
    Routine DoNext(const Component& door) override {
        _state.all.push_back(NumberOf(door));
        RaiseStateUpdateEvent();
        co_return;
    }
};

REGISTER_COMPONENT(Cups);
REGISTER_COMPONENT(Locks);
REGISTER_COMPONENT(Doors);

class StagesTest : public KitTest {};

}  // namespace

TEST_F(StagesTest, TwoPickedPiecesTradePlaces) {
    Lay(R"([ { "name": "cups", "components": [ { "type": "Cups" } ] } ])");
    Cups& cups = The<Cups>("cups");
    cups.Begin({{2, 1, 3}});
    cups.Press(2);
    cups.Press(0);
    EXPECT_EQ(cups.Picked(), -1) << "too far away, so the first is let go";
    cups.movesPick = true;
    cups.Press(2);
    cups.Press(0);
    EXPECT_EQ(cups.Picked(), 0);
    EXPECT_EQ(cups.seen, "|+2-2+2-2+0");
    cups.Begin({{2, 1, 3}});
    EXPECT_EQ(cups.Picked(), -1) << "nothing stays picked over a reset";
    cups.Press(0);
    cups.Press(1);
    EXPECT_THAT(cups.State().all, ElementsAre(1, 2, 3));
    EXPECT_EQ(cups.wins, 1);
}

TEST_F(StagesTest, DialsTurnOthersAlong) {
    Lay(R"([ { "name": "locks", "components": [ { "type": "Locks" } ] } ])");
    Locks& locks = The<Locks>("locks");
    locks.Begin({{0, 90, 180}});
    locks.Press(0, -1);
    Frames(8);
    EXPECT_THAT(locks.State().all, ElementsAre(270, 90, 90));
    EXPECT_EQ(locks.moves, 1) << "saved once, however many have turned";
    locks.Press(1, -1);
    Frames(8);
    EXPECT_EQ(locks.wins, 1);
}

TEST_F(StagesTest, SeveralThingsCanBeNext) {
    Lay(R"([ { "name": "house", "components": [ { "type": "Doors" } ], "children": [
        { "name": "red", "components": [ { "type": "CanvasGroup" } ] }, { "name": "green", "components": [ { "type": "CanvasGroup" } ] },
        { "name": "cellar", "components": [ { "type": "CanvasGroup" } ] } ] } ])");
    Doors& doors = The<Doors>("house");
    doors.Begin({});
    doors.Push("cellar");
    doors.Push("green");
    doors.Push("green");
    EXPECT_EQ(doors.losses, 2);
    doors.Push("red");
    doors.Push("cellar");
    EXPECT_THAT(doors.State().all, ElementsAre(1, 0, 2));
    EXPECT_EQ(doors.wins, 1);
}
