#include "engine/physics/physics.h"
#include "engine/objects/world.h"

#include "engine/physics/body.h"
#include "engine/physics/collider.h"
#include "engine/physics/contact_events.h"
#include "tests/engine/trace.h"

#include <gtest/gtest.h>

namespace {

struct Listener : Component, ITriggerEnter, ITriggerExit, ICollisionBegin, ICollisionEnd {
    void OnTriggerEnter(const Contact& contact) override { Write("enters ", contact); }
    void OnTriggerExit(const Contact& contact) override { Write("leaves ", contact); }
    void OnCollisionBegin(const Contact& contact) override { Write("hits ", contact); }
    void OnCollisionEnd(const Contact& contact) override { Write("parts from ", contact); }

private:
    void Write(const std::string& what, const Contact& contact) {
        s_trace += Object().Name() + " " + what + contact.other.Object().Name() + "; ";
    }
};

class PhysicsTest : public testing::Test {
protected:
    template <class Kind = BoxCollider2D>
    Kind& Make(std::string name, Vec2 at = {}, SceneObject* parent = nullptr) {
        SceneObject& object = World::Get().Create(std::move(name), parent);
        object.SetPosition(at);
        return object.AddComponent<Kind>();
    }
    Collider2D& MakeTrigger(std::string name, Vec2 at = {}) {
        Collider2D& collider = Make(std::move(name), at);
        collider.SetTrigger(true);
        return collider;
    }
    std::string Frame() {
        engine.Frame(0.02f);
        return TakeTrace();
    }
    void Pass(float seconds) {
        for (float t = 0; t < seconds; t += 0.02f) engine.Frame(0.02f);
    }
    void TearDown() override { TakeTrace(); }

    Engine engine;
    Physics& physics = Physics::Get();
};

std::string Names(const std::vector<Collider2D*>& colliders) {
    std::string names;
    for (const Collider2D* collider : colliders) names += collider->Object().Name() + " ";
    return names;
}

}  // namespace

TEST_F(PhysicsTest, ShapesFollowTheirObjectsAtOnce) {
    const auto at = [](Vec2 place, float angle = 0, Vec2 scale = {1, 1}) {
        return [=](SceneObject& object) {
            object.SetPosition(place);
            object.SetAngle(angle);
            object.SetLocalScale({scale.x, scale.y, 1});
        };
    };
    const struct {
        const char* what;
        std::function<void(SceneObject&)> place;
        bool touches;
    } cases[] = {
        {"edge to edge", at({100, 0}), true},
        {"a little apart", at({100.5f, 0}), false},
        {"corner turned towards it", at({120, 0}, 45), true},
        {"its corner just short of it", at({121, 0}, 45), false},
        {"grown", at({145, 0}, 0, {2, 1}), true},
        {"mirrored", at({99, 0}, 0, {-1, 1}), true},
        {"flattened to nothing", at({0, 0}, 0, {0, 1}), false},
    };
    Collider2D& table = Make("table");
    Collider2D& card = Make("card");
    for (const auto& c : cases) {
        c.place(card.Object());
        EXPECT_EQ(card.Touches(table), c.touches) << c.what;
        EXPECT_EQ(Names(physics.Overlapping(table)), c.touches ? "card " : "") << c.what;
    }
    at({0, 0})(card.Object());
    card.SetEnabled(false);
    EXPECT_FALSE(card.Touches(table) || table.Touches(card));
    EXPECT_EQ(Names(physics.Overlapping(table)), "");
}

TEST_F(PhysicsTest, EveryKindOfShapeKnowsItsInside) {
    auto& circle = Make<CircleCollider2D>("circle");
    auto& moon = Make<PolygonCollider2D>("moon");
    moon.SetPoints({{-100, -100}, {100, -100}, {100, 100}, {0, -50}, {-100, 100}});  // a deep notch from above
    auto& wire = Make<EdgeCollider2D>("wire");
    wire.SetPoints({{-100, 0}, {0, 0}, {0, 100}});
    auto& many = Make<PolygonCollider2D>("many-sided");
    std::vector<Vec2> corners;
    for (int i = 0; i < 20; ++i) corners.push_back({100 * std::sin(i * Pi / 10), 100 * std::cos(i * Pi / 10)});
    many.SetPoints(corners);

    const struct {
        Collider2D& collider;
        Vec2 point;
        bool isInside;
    } cases[] = {{circle, {0, 50}, true}, {circle, {40, 40}, false}, {moon, {0, 0}, false},
                 {moon, {80, 0}, true},   {moon, {-80, 0}, true},    {moon, {0, -80}, true},
                 {wire, {0, 50}, false},  {many, {90, 20}, true},    {many, {80, 80}, false}};
    for (const auto& c : cases)
        EXPECT_EQ(c.collider.Contains(c.point), c.isInside)
            << c.collider.Object().Name() << " at " << c.point.x << ", " << c.point.y;

    EXPECT_TRUE(wire.Touches(circle));
    moon.SetOffset({500, 0});
    EXPECT_EQ(moon.Bounds(), (Box{{400, -100}, {600, 100}}));
}

TEST_F(PhysicsTest, AnswersComeInHierarchyOrder) {
    SceneObject& board = World::Get().Create("board");
    Make("c", {}, &board);
    Make("a", {}, &board).Object().SetAsFirstSibling();
    SceneObject& b = Make("b").Object();
    b.SetParent(&board);
    b.SetSiblingIndex(1);
    EXPECT_EQ(Names(physics.At({0, 0})), "a b c ");
    EXPECT_EQ(Names(physics.Overlapping(Box{{45, 45}, {90, 90}})), "a b c ");
    EXPECT_EQ(Names(physics.Overlapping(Box{{51, 51}, {90, 90}})), "");
}

TEST_F(PhysicsTest, ARayMeetsWhatStandsInItsWay) {
    Collider2D& source = Make("source");
    Collider2D& mirror = Make("mirror", {300, 0});
    mirror.Object().SetAngle(180);
    Make<CircleCollider2D>("target", {600, 0});

    const auto first = physics.Cast({0, 0}, {2, 0}, 1000);
    ASSERT_TRUE(first);
    EXPECT_EQ(first->collider, &mirror) << "not what it begins in";
    EXPECT_NEAR(first->distance, 250, 0.01f);
    EXPECT_NEAR(first->point.x, 250, 0.01f);
    EXPECT_NEAR(first->normal.x, -1, 0.001f);

    mirror.SetEnabled(false);
    EXPECT_EQ(physics.Cast({0, 0}, {1, 0}, 1000)->collider->Object().Name(), "target");
    EXPECT_FALSE(physics.Cast({0, 0}, {1, 0}, 500));
    mirror.SetEnabled(true);
    EXPECT_EQ(physics.CastAll({-100, 0}, {1, 0}, 1000).size(), 3u);
    EXPECT_EQ(physics.CastAll({-100, 0}, {1, 0}, 1000, [&](const auto& c) { return &c != &source; }).size(), 2u);
}

TEST_F(PhysicsTest, ContactsAreToldInOrderOfEntry) {
    Collider2D& left = MakeTrigger("left", {-110, 0});
    Collider2D& right = MakeTrigger("right", {110, 0});
    Collider2D& piece = MakeTrigger("piece", {0, 200});
    piece.Object().AddComponent<Listener>();
    EXPECT_EQ(Frame(), "");

    piece.Object().SetPosition({50, 0});
    EXPECT_EQ(Frame(), "piece enters right; ");
    piece.Object().SetLocalScale({3, 1, 1});
    physics.RefreshContacts();  // as before a drop
    EXPECT_EQ(TakeTrace(), "piece enters left; ");
    EXPECT_EQ(Frame(), "");

    right.SetEnabled(false);
    EXPECT_EQ(Frame(), "piece leaves right; ");
    right.SetEnabled(true);
    EXPECT_EQ(Frame(), "piece enters right; ");
    World::Get().Destroy(left.Object());
    EXPECT_EQ(Frame(), "piece leaves left; ");
    piece.Object().SetActive(false);
    EXPECT_EQ(Frame(), "piece leaves right; ");
}

TEST_F(PhysicsTest, BothSidesHearOfAContactAndSoDoesTheBodyAbove) {
    SceneObject& knight = World::Get().Create("knight");
    knight.AddComponent<Body2D>().SetKind(BodyKind::Kinematic);
    knight.AddComponent<Listener>();
    Make("sword", {}, &knight);
    Make("shield", {}, &knight);
    MakeTrigger("gate").Object().AddComponent<Listener>();
    Make("wall", {0, 100}).Object().AddComponent<Listener>();
    EXPECT_EQ(Frame(),
              "knight enters gate; gate enters sword; knight enters wall; wall enters sword; "
              "knight enters gate; gate enters shield; knight enters wall; wall enters shield; gate enters wall; "
              "wall enters gate; ")
        << "a wall can't stop who isn't pushed";
}

TEST_F(PhysicsTest, WhatIsCarriedEntersAreasThatNobodyCalledTriggers) {
    Make("zone", {300, 0});
    Collider2D& piece = Make("piece");
    piece.Object().AddComponent<Listener>();
    EXPECT_EQ(Frame(), "");
    piece.Object().SetPosition({300, 0});
    EXPECT_EQ(Frame(), "piece enters zone; ");
    piece.Object().AddComponent<Body2D>();
    EXPECT_EQ(Frame(), "piece leaves zone; piece hits zone; ");
}

TEST_F(PhysicsTest, ABallFallsOntoTheFloorAndRests) {
    Make("floor", {0, -50}).SetSize({1000, 100});
    auto& ball = Make<CircleCollider2D>("ball", {0, 250});
    ball.Object().AddComponent<Listener>();
    auto& body = ball.Object().AddComponent<Body2D>();

    Pass(0.2f);
    EXPECT_LT(body.Velocity().y, -100);
    Pass(1);
    EXPECT_EQ(TakeTrace(), "ball hits floor; ");
    EXPECT_EQ(body.Velocity(), Vec2());
    EXPECT_NEAR(ball.Object().Position().y, 50, 1);

    ball.Object().SetPosition({100, 150});
    Pass(0.1f);
    EXPECT_LT(body.Velocity().y, 0) << "put back into the air, it falls again";
    EXPECT_NEAR(ball.Object().Position().x, 100, 0.01f);
}

TEST_F(PhysicsTest, FrozenAxesAndKindsHoldABody) {
    SceneObject& slope = Make("slope").Object();
    slope.Get<BoxCollider2D>()->SetSize({1000, 100});
    slope.SetAngle(30);
    auto& ball = Make<CircleCollider2D>("ball", {0, 300});
    auto& body = ball.Object().AddComponent<Body2D>();
    body.Freeze(true, false, true);
    Pass(2);
    EXPECT_EQ(ball.Object().Position().x, 0);
    EXPECT_EQ(ball.Object().Angle(), 0);
    EXPECT_EQ(body.Velocity(), Vec2());

    World::Get().DestroyNow(slope);
    const float y = ball.Object().Position().y;
    body.Freeze(true, true, true);
    Pass(0.1f);
    EXPECT_EQ(ball.Object().Position().y, y);
    body.Freeze(false, false, true);
    body.SetKind(BodyKind::Kinematic);
    body.SetVelocity({100, 0});
    Pass(0.5f);
    EXPECT_NEAR(ball.Object().Position().x, 50, 3);
    EXPECT_EQ(ball.Object().Position().y, y);
    body.SetKind(BodyKind::Dynamic);
    Pass(0.5f);
    EXPECT_LT(ball.Object().Position().y, y - 50);
}

TEST_F(PhysicsTest, ATurningMazeCarriesTheBallWithoutLosingIt) {
    SceneObject& maze = World::Get().Create("maze");
    for (int side = 0; side < 4; ++side) {
        SceneObject& wall = Make("wall", {}, &maze).Object();
        wall.Get<BoxCollider2D>()->SetSize({440, 20});
        wall.SetAngle(90.0f * side);
        wall.SetPosition(Affine::FromPlace({}, 90.0f * side, {1, 1}).Point({0, -210}));
    }
    auto& ball = Make<CircleCollider2D>("ball", {0, -150});
    ball.SetRadius(20);
    auto& body = ball.Object().AddComponent<Body2D>();
    Pass(1);
    for (int step = 0; step < 50; ++step) {
        maze.SetAngle(maze.Angle() + 1.8f);
        engine.Frame(0.02f);
    }
    Pass(3);
    EXPECT_NEAR(ball.Object().Position().y, -180, 1);
    EXPECT_LT(std::abs(ball.Object().Position().x), 181);
    EXPECT_EQ(body.Velocity().y, 0);
}

TEST_F(PhysicsTest, AWallThatComesToRestBesideAFallingBodyDoesntHoldIt) {
    auto& wall = Make("wall", {40, 0});
    wall.SetSize({20, 2000});
    auto& ball = Make<CircleCollider2D>("ball");
    ball.SetRadius(20);
    ball.Object().AddComponent<Body2D>().Freeze(true, false, true);
    for (const float x : {31.0f, 30.5f, 30.0f}) {
        wall.Object().SetPosition({x, 0});
        engine.Frame(0.02f);
    }
    Pass(0.5f);
    EXPECT_LT(ball.Object().Position().y, -50);
}

TEST_F(PhysicsTest, ABoxThatWasTurnedAlongComesToRest) {
    Make("floor", {0, -100}).SetSize({1000, 100});
    auto& box = Make("box", {0, 100});
    box.SetSize({40, 40});
    auto& body = box.Object().AddComponent<Body2D>();
    body.Freeze(true, true, true);
    for (int step = 0; step < 50; ++step) {
        box.Object().SetAngle(box.Object().Angle() + 1.8f);
        engine.Frame(0.02f);
    }
    body.Freeze(true, false, true);
    Pass(2);
    EXPECT_EQ(body.Velocity(), Vec2());
    EXPECT_NEAR(box.Object().Position().y, -30, 2);
}

TEST_F(PhysicsTest, ABodyOnARailPassesWhereItFitsExactly) {
    for (const float angle : {0.0f, 15.0f}) {
        SceneObject& board = World::Get().Create("board");
        board.SetAngle(angle);
        const auto lay = [&](const std::string& name, Vec2 place) -> SceneObject& {
            auto& stone = Make(name, board.ToWorld().Point(place), &board);
            stone.SetSize({40, 40});
            return stone.Object();
        };
        for (int i = 0; i < 8; ++i)
            for (const float x : {-40.0f, 40.0f}) lay("stone", {x, -40.0f * static_cast<float>(i)});
        SceneObject& box = lay("box", {});
        box.AddComponent<Body2D>().Freeze(true, false, true);
        Pass(0.5f);
        EXPECT_LT(box.LocalPosition().y, -100) << angle;
        EXPECT_NEAR(box.LocalPosition().x, 0, 0.01f) << angle;
        World::Get().DestroyNow(board);
    }
}

TEST_F(PhysicsTest, ABodyTurnsOnCommandUnlessSomethingIsInTheWay) {
    auto& bar = Make("bar");
    bar.SetSize({200, 20});
    auto& body = bar.Object().AddComponent<Body2D>();
    body.Freeze(true, true, false);
    const auto turn = [&](int steps) {
        for (int i = 0; i < steps; ++i) {
            body.TurnTo(body.Angle() + 2);
            engine.Frame(0.02f);
        }
    };
    body.SetAngle(350);
    turn(10);
    EXPECT_NEAR(body.Angle(), 370, 0.1f) << "it counts on over the full turn";
    EXPECT_NEAR(bar.Object().Angle(), 10, 0.1f);
    EXPECT_NEAR(bar.Object().Position().x, 0, 0.5f);
    Make("stop", {0, 100});
    turn(60);
    EXPECT_LT(body.Angle(), 420);
}
