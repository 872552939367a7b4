#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/arrange_stage.h"
#include "kits/dials_stage.h"
#include "kits/once_stage.h"
#include "kits/ordered_stage.h"
#include "kits/rounds_stage.h"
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
    std::vector<int> Linked(int dial) const override { return std::vector<std::vector<int>>{{2}, {}, {0, 0}}[dial]; }
    Routine ShowTurn(int, int) override { co_await Seconds(0.2f); }
};

// ---- doors that are each opened once, the last of them after the others

class Doors final : public OrderedStage<Numbers, Table<Numbers>> {
    using Base = OrderedStage<Numbers, Table<Numbers>>;
    BOOST_DESCRIBE_CLASS(Doors, (Base), (), (), ())

public:
    using Base::Press;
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

class StreetDoor final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(StreetDoor, (Component), (), (), ())

public:
    void OnPointerDown(const PointerEvent&) override { Object().GetInParents<Doors>()->Press(*this); }
};

// ---- parcels that are each unpacked once; the last of them lies under the others

struct ParcelsState : IMgStageState {
    std::vector<int> open;
};
BOOST_DESCRIBE_STRUCT(ParcelsState, (), (open))

class Parcels final : public OnceStage<ParcelsState, &ParcelsState::open> {
    using Base = OnceStage<ParcelsState, &ParcelsState::open>;
    BOOST_DESCRIBE_CLASS(Parcels, (Base), (), (), ())

public:
    using Base::Press;
    void Init() override {}
    std::string inReach = "   ";

protected:
    int Count() const override { return 3; }
    bool WaitsFor(int parcel, int other) const override { return parcel == 2 && other != 2; }
    Routine Do(int parcel) override {
        co_await Seconds(0.2f);
        SetDone(parcel);
    }
    void ShowDone(int, bool) override {}
    void ShowOpen(int parcel, bool isOpen) override { inReach[parcel] = isOpen ? '+' : '-'; }
};

// ---- riddles, each of which takes half a second to be asked

struct RiddleState : IMgStageState {
    int solved = 0;
};
BOOST_DESCRIBE_STRUCT(RiddleState, (), (solved))

class Riddles final : public RoundsStage<RiddleState> {
    BOOST_DESCRIBE_CLASS(Riddles, (RoundsStage<RiddleState>), (), (), ())

public:
    using RoundsStage<RiddleState>::Answer;
    int Solved() const { return _state.solved; }
    void Init() override {}
    RiddleState GetDefaultState() override { return {}; }
    void UpdateState(const RiddleState&) override {}
    bool CheckWin() override { return _state.solved == 9; }

protected:
    Routine Ask() override { co_await Seconds(0.5f); }
    Routine Reply(int answer) override {
        _state.solved += answer;
        RaiseStateUpdateEvent();
        co_return;
    }
};

// ---- books that lie right on any board of their colour

class Books final : public ArrangeStage<Numbers, CanvasGroup, Table<Numbers>> {
    using Base = ArrangeStage<Numbers, CanvasGroup, Table<Numbers>>;
    BOOST_DESCRIBE_CLASS(Books, (Base), (), (), (_books, _boards))

public:
    using Base::Press, Base::Cycle;
    std::string lights;

protected:
    const List<Ref<CanvasGroup>>& Pieces() const override { return _books; }
    Place Spot(int board, const SceneObject& book) const override {
        return _boards.empty() ? Base::Spot(board, book) : PlaceOn(*_boards[board], book);
    }
    int PlaceOf(int book) const override { return _state.all[book]; }
    void Put(int book, int board) override { _state.all[book] = board; }
    bool IsRight(int book) const override { return PlaceOf(book) / 2 == book / 2; }
    void ShowRight(int book, bool isRight) override { lights += (isRight ? '+' : '-') + std::to_string(book); }
    Routine ShowPicked(int, bool) override { co_return; }

private:
    List<Ref<CanvasGroup>> _books;
    std::vector<Ref<SceneObject>> _boards;
};

// ---- a frog that leaves each stone for good

class Frog final : public TargetStage<Numbers, Table<Numbers>> {
    using Base = TargetStage<Numbers, Table<Numbers>>;
    BOOST_DESCRIBE_CLASS(Frog, (Base), (), (), ())

public:
    using Base::Press;
    void UpdateState(const Numbers&) override { RefreshTargets(0); }
    bool CheckWin() override { return _state.all.size() == 4; }
    std::vector<int> shown;

protected:
    std::vector<int> FindTargets() const override {
        std::vector<int> open;
        for (const int stone : {_state.all.back() - 1, _state.all.back() + 2})
            if (stone >= 0 && stone < 4 && IndexOf(_state.all, stone) == -1) open.push_back(stone);
        return open;
    }
    void ShowTargets(const std::vector<int>& places, float) override { shown = places; }
    Routine GoTo(int stone) override {
        _state.all.push_back(stone);
        co_return;
    }
};

REGISTER_COMPONENT(Frog);
REGISTER_COMPONENT(Books);
REGISTER_COMPONENT(Cups);
REGISTER_COMPONENT(Locks);
REGISTER_COMPONENT(Doors);
REGISTER_COMPONENT(StreetDoor);
REGISTER_COMPONENT(Parcels);
REGISTER_COMPONENT(Riddles);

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
    locks.Press(2, 1);
    Frames(8);
    EXPECT_THAT(locks.State().all, ElementsAre(90, 0, 180)) << "who is linked twice turns twice as far";
}

TEST_F(StagesTest, SeveralThingsCanBeNext) {
    Lay(R"([ { "name": "house", "components": [ { "type": "Doors" } ], "children": [
        { "name": "red", "at": [-200, 0], "components": [ { "type": "BoxCollider2D" }, { "type": "StreetDoor" } ] },
        { "name": "green", "components": [ { "type": "BoxCollider2D" }, { "type": "StreetDoor" } ] },
        { "name": "cellar", "at": [200, 0], "components": [ { "type": "BoxCollider2D" }, { "type": "StreetDoor" } ] } ] } ])");
    Doors& doors = The<Doors>("house");
    doors.Begin({});
    const auto push = [this](const char* door) {
        Press(PlaceOf(door));
        Release();
    };
    push("cellar");
    push("green");
    push("green");
    EXPECT_EQ(doors.losses, 1) << "nobody is wrong twice by a double click";
    Frames(12);
    push("green");
    EXPECT_EQ(doors.losses, 2);
    push("red");
    push("cellar");
    EXPECT_THAT(doors.State().all, ElementsAre(1, 0, 2));
    EXPECT_EQ(doors.wins, 1);
}

TEST_F(StagesTest, SeveralThingsCanBeUnderWay) {
    Lay(R"([ { "name": "parcels", "components": [ { "type": "Parcels" } ] } ])");
    Parcels& parcels = The<Parcels>("parcels");
    int wins = 0;
    std::vector<std::string> saves;
    const Subscription hears = parcels.OnStageCompleted.Listen([&] { ++wins; });
    const Subscription reads = parcels.OnStateUpdate.Listen([&](const std::string& state) { saves.push_back(state); });
    parcels.SetSerializedState("");
    parcels.Press(0);
    EXPECT_FALSE(parcels.IsBusy()) << "it hasn't begun yet";
    parcels.BeginStage({});
    EXPECT_EQ(parcels.inReach, "++-");
    for (const int parcel : {0, 2, 1, 0}) parcels.Press(parcel);
    Frames(10);
    EXPECT_THAT(saves, ElementsAre(R"({"open":[1,0,0]})", R"({"open":[1,1,0]})")) << "each of them once";
    EXPECT_EQ(parcels.inReach, "--+");
    EXPECT_EQ(wins, 0);
    parcels.Press(2);
    Frames(10);
    EXPECT_EQ(wins, 1);
    parcels.SetSerializedState(saves.front());
    EXPECT_EQ(parcels.inReach, "-+-");
}

TEST_F(StagesTest, OnlyAQuestionThatStandsCanBeAnswered) {
    Lay(R"([ { "name": "riddles", "components": [ { "type": "Riddles" } ] } ])");
    Riddles& riddles = The<Riddles>("riddles");
    riddles.SetSerializedState("");
    const auto expect = [&](int solved, const char* when) {
        riddles.Answer(1);
        EXPECT_EQ(riddles.Solved(), solved) << when;
    };
    riddles.BeginStage({});
    expect(0, "not asked yet");
    riddles.StartRun();
    Frames(5);
    expect(0, "still being asked");
    Frames(15);
    expect(1, "asked");
    expect(1, "the next one is being asked");
    Frames(20);
    expect(2, "asked again");
    Frames(20);
    riddles.Interrupt();
    expect(2, "a reset has begun");
}

TEST_F(StagesTest, PiecesTradePlacesOrGoRound) {
    Lay(R"([ { "name": "shelf", "components": [ { "type": "Books", "_books": ["/a", "/b", "/c"], "_boards": ["/0", "/1", "/2", "/3"] } ] },
        { "name": "0" }, { "name": "1", "at": [100, 0] }, { "name": "2", "at": [200, 0] }, { "name": "3", "at": [300, 0] },
        { "name": "a", "components": [ { "type": "CanvasGroup" } ] }, { "name": "b", "components": [ { "type": "CanvasGroup" } ] },
        { "name": "c", "components": [ { "type": "CanvasGroup" } ] } ])");
    Books& books = The<Books>("shelf");
    books.Begin({{2, 1, 0}});
    EXPECT_EQ(books.lights, "-0+1-2");
    EXPECT_EQ(PlaceOf("a"), Vec2(200, 0));
    books.lights.clear();

    books.Cycle({3, 1, 2});  // nothing lies on the first
    EXPECT_THAT(books.State().all, ElementsAre(3, 2, 0));
    EXPECT_EQ(books.lights, "-1") << "out at once";
    Frames(8);
    EXPECT_TRUE(PlaceOf("b").x > 100 && PlaceOf("b").x < 200) << "on its way";
    Frames(12);
    books.Cycle({0, 3, 2});
    Frames(20);
    EXPECT_THAT(books.State().all, ElementsAre(2, 0, 3));
    EXPECT_EQ(books.wins, 0);
    books.lights.clear();
    books.Begin({{2, 1, 0}});
    books.Press(0);
    books.Press(2);
    Frames(20);
    EXPECT_THAT(books.State().all, ElementsAre(0, 1, 2));
    EXPECT_EQ(books.lights, "-0+1-2+0+2") << "on when they have come";
    EXPECT_EQ(books.wins, 1);
}

TEST_F(StagesTest, PlacesAreWherePiecesLieInTheScene) {
    Lay(R"([ { "name": "shelf", "components": [ { "type": "Books", "_books": ["/a", "/b"] } ] },
        { "name": "a", "components": [ { "type": "CanvasGroup" } ] },
        { "name": "b", "at": [100, 0], "components": [ { "type": "CanvasGroup" } ] } ])");
    Books& books = The<Books>("shelf");
    books.Begin({{1, 0}});
    EXPECT_EQ(PlaceOf("a"), Vec2(100, 0));
    books.Cycle({0, 1});
    Frames(20);
    EXPECT_EQ(PlaceOf("a"), Vec2(0, 0));
}

TEST_F(StagesTest, AFrameStaysOverThePiecesThatTradePlacesBehindIt) {
    Lay(R"([ { "name": "shelf", "components": [ { "type": "Books", "_books": ["/case/a", "/case/b"] } ] },
        { "name": "case", "children": [
            { "name": "a", "components": [ { "type": "CanvasGroup" } ] }, { "name": "light" },
            { "name": "b", "at": [100, 0], "components": [ { "type": "CanvasGroup" } ] }, { "name": "glass" }, { "name": "key" } ] } ])");
    Books& books = The<Books>("shelf");
    books.Begin({{1, 0}});
    books.Cycle({0, 1});
    Frames(20);
    const SceneObject& glass = *World::Get().Find("glass");
    EXPECT_EQ(glass.SiblingIndex(), 3);
    EXPECT_EQ(World::Get().Find("key")->SiblingIndex(), 4);
}

TEST_F(StagesTest, OnlyOpenPlacesCanBeGoneTo) {
    Lay(R"([ { "name": "frog", "components": [ { "type": "Frog" } ] } ])");
    Frog& frog = The<Frog>("frog");
    frog.Begin({{1}});
    EXPECT_THAT(frog.shown, ElementsAre(0, 3));
    frog.Press(2);
    EXPECT_EQ(frog.moves, 0);
    for (const int stone : {0, 2, 3}) frog.Press(stone);
    EXPECT_THAT(frog.State().all, ElementsAre(1, 0, 2)) << "3 is out of reach from there";
    EXPECT_EQ(frog.losses, 1) << "and there is no other way";
    frog.Begin({{1}});
    for (const int stone : {3, 2}) frog.Press(stone);
    EXPECT_EQ(frog.losses, 2);
    frog.Begin({{0}});
    for (const int stone : {2, 1, 3}) frog.Press(stone);
    EXPECT_EQ(frog.wins, 1);
    EXPECT_EQ(frog.losses, 2) << "a win leaves no way either";
}
