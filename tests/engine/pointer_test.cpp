#include "engine/input/pointer.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pressed_through.h"
#include "engine/input/touchable.h"
#include "engine/input/unanswered_presses.h"
#include "engine/objects/world.h"
#include "engine/physics/collider.h"
#include "tests/engine/trace.h"

#include <gtest/gtest.h>

namespace {

void Write(const Component& who, const char* what) { s_trace += who.Object().Name() + " " + what + "; "; }

struct Presses : Component, IPointerDown, IPointerUp, IPointerClick {
    std::function<void()> onDown;
    void OnPointerDown(const PointerEvent&) override {
        Write(*this, "down");
        if (onDown) onDown();
    }
    void OnPointerUp(const PointerEvent&) override { Write(*this, "up"); }
    void OnPointerClick(const PointerEvent&) override { Write(*this, "click"); }
};

struct Hovers : Component, IPointerEnter, IPointerExit {
    void OnPointerEnter(const PointerEvent&) override { Write(*this, "enter"); }
    void OnPointerExit(const PointerEvent& event) override { Write(*this, event.isFingerLifted ? "lift" : "exit"); }
};

struct Drags : Component, IPointerDrag {
    void OnBeginDrag(const PointerEvent&) override { Write(*this, "begin"); }
    void OnDrag(const PointerEvent&) override { Write(*this, "drag"); }
    void OnEndDrag(const PointerEvent&) override { Write(*this, "end"); }
};

struct Scrolls : Component, IPointerScroll {
    void OnPointerScroll(const PointerEvent&) override { Write(*this, "scroll"); }
};

// A picture of the interface, 100 units wide and high.
struct Picture : Component, ITouchable {
    bool isTarget = true;
    bool Contains(Vec2 world) const override {
        return isTarget && Box::Around(Object().Position(), {100, 100}).Contains(world);
    }
};

struct LeftHalfOnly : Component, IHitFilter {
    bool TakesHit(Vec2 position) const override { return position.x < Object().Position().x; }
};

class PointerTest : public testing::Test {
protected:
    PointerTest() { TakeTrace(); }

    // Later ones lie above earlier ones.
    template <class Area, class... Handlers>
    SceneObject& Make(std::string name, Vec2 at = {}, SceneObject* parent = nullptr) {
        SceneObject& object = World::Get().Create(std::move(name), parent);
        object.SetPosition(at);
        object.AddComponent<Area>();
        (object.AddComponent<Handlers>(), ...);
        return object;
    }

    std::string Frame() {
        engine.Frame(0.1f);
        return TakeTrace();
    }
    std::string MoveTo(Vec2 world) {
        input.MovePointer(input.ToScreen(world));
        return Frame();
    }
    std::string Press() {
        input.PressPointer();
        return Frame();
    }
    std::string Release() {
        input.ReleasePointer();
        return Frame();
    }
    std::string Click(Vec2 world) {
        MoveTo(world);
        std::string heard = Press();
        return heard += Release();
    }

    Engine engine;
    Input& input = Input::Get();
    InputLock& lock = InputLock::Get();
};

}  // namespace

TEST_F(PointerTest, OnlyTheTopmostTargetIsPressed) {
    SceneObject& low = Make<BoxCollider2D, Presses>("low");
    SceneObject& middle = Make<BoxCollider2D, Presses>("middle");
    SceneObject& picture = Make<Picture, Presses>("picture");
    picture.AddComponent<BoxCollider2D>();

    const struct {
        const char* what;
        std::function<void()> change;
        const char* heard;
    } cases[] = {
        {"a picture above colliders", [] {}, "picture down; picture up; picture click; "},
        {"a filter that lets the point through", [&] { picture.AddComponent<LeftHalfOnly>(); },
         "middle down; middle up; middle click; "},
        {"a disabled collider", [&] { middle.Get<BoxCollider2D>()->SetEnabled(false); },
         "low down; low up; low click; "},
        {"a target further in front",
         [&] {
             middle.Get<BoxCollider2D>()->SetEnabled(true), low.SetPosition({0, 0, -5});
         },
         "low down; low up; low click; "},
        {"a disabled handler", [&] { low.Get<Presses>()->SetEnabled(false); }, ""},
        {"an object switched off", [&] { low.SetActive(false); }, "middle down; middle up; middle click; "},
    };
    for (const auto& c : cases) {
        c.change();
        EXPECT_EQ(Click({10, 0}), c.heard) << c.what;
    }
}

TEST_F(PointerTest, APictureThatIsNoTargetLetsThroughInSpiteOfItsCollider) {
    Make<BoxCollider2D, Hovers>("slot");
    SceneObject& piece = Make<Picture, Hovers>("piece");
    piece.AddComponent<BoxCollider2D>();
    EXPECT_EQ(MoveTo({0, 0}), "piece enter; ");
    piece.Get<Picture>()->isTarget = false;
    EXPECT_EQ(Frame(), "piece exit; slot enter; ");
}

TEST_F(PointerTest, PressesGoToTheNearestAncestorThatHandlesThemAndToAllItsComponents) {
    SceneObject& button = Make<Picture, Presses, Presses, Hovers>("button");
    SceneObject& glow = Make<Picture, Hovers>("glow", {}, &button);
    EXPECT_EQ(MoveTo({0, 0}), "glow enter; button enter; ");
    EXPECT_EQ(Press(), "button down; button down; ");
    EXPECT_EQ(Release(), "button up; button up; button click; button click; ");
    glow.SetPosition({200, 0});
    EXPECT_EQ(Frame(), "glow exit; ") << "the button itself is still under the pointer";
}

TEST_F(PointerTest, APressIsHeardByAllThoughTheFirstPutsTheThingAway) {
    SceneObject& lid = Make<Picture, Presses, Presses>("lid");
    lid.Get<Presses>()->onDown = [&] { lid.SetActive(false); };
    MoveTo({});
    EXPECT_EQ(Press(), "lid down; lid down; ");
}

TEST_F(PointerTest, AClickNeedsTheSameTargetAtBothEnds) {
    Make<BoxCollider2D, Presses>("left", {-100, 0});
    Make<BoxCollider2D, Presses, Hovers>("right", {100, 0});
    MoveTo({-100, 0});
    EXPECT_EQ(Press(), "left down; ");
    EXPECT_EQ(MoveTo({100, 0}), "right enter; ") << "hovering goes on while the button is held";
    EXPECT_EQ(Release(), "left up; ");
}

TEST_F(PointerTest, ThePressStaysWithWhoTookIt) {
    SceneObject& layer = World::Get().Create("layer");
    SceneObject& home = Make<BoxCollider2D, Presses>("home");
    SceneObject& piece = Make<BoxCollider2D, Presses>("piece", {}, &home);
    piece.Get<Presses>()->onDown = [&] { piece.SetParent(&layer); };
    MoveTo({0, 0});
    EXPECT_EQ(Press(), "piece down; ");
    piece.SetPosition({300, 0});
    EXPECT_EQ(Release(), "piece up; ");
}

TEST_F(PointerTest, ATouchEntersBeforeAndLeavesAfterEverythingElse) {
    Make<BoxCollider2D, Presses, Hovers>("bell");
    input.BeginTouch(input.ToScreen({0, 0}));
    EXPECT_EQ(Frame(), "bell enter; bell down; ");
    EXPECT_EQ(input.Phase(), TouchPhase::Began);
    EXPECT_EQ(Frame(), "");
    EXPECT_EQ(input.Phase(), TouchPhase::Stationary);
    input.EndTouch();
    EXPECT_EQ(Frame(), "bell up; bell click; bell lift; ");
    EXPECT_EQ(Frame(), "");
    EXPECT_EQ(input.Position(), Vec2());
}

TEST_F(PointerTest, WhatIsHiddenUnderThePointerIsLeftAtTheNextUpdate) {
    SceneObject& shelf = Make<BoxCollider2D, Hovers>("shelf");
    SceneObject& jar = Make<BoxCollider2D, Hovers>("jar", {}, &shelf);
    MoveTo({0, 0});
    jar.SetActive(false);
    EXPECT_EQ(Frame(), "jar exit; ");
    World::Get().Destroy(shelf);
    Frame();
    EXPECT_EQ(Frame(), "");
    EXPECT_EQ(Pointer::Get().Hovered(), nullptr);
}

TEST_F(PointerTest, ADragIsNoClickAndCanBeEndedByCode) {
    SceneObject& list = Make<BoxCollider2D, Drags, Scrolls>("list");
    Make<BoxCollider2D, Presses>("row", {}, &list);
    MoveTo({0, 0});
    EXPECT_EQ(Press(), "row down; ");
    EXPECT_EQ(MoveTo({0, 4}), "") << "a hand is never quite still";
    EXPECT_EQ(MoveTo({0, 20}), "list begin; list drag; ");
    EXPECT_EQ(Frame(), "");
    EXPECT_EQ(Release(), "row up; list end; ");

    Press();
    MoveTo({0, -20});
    Pointer::Get().CancelDrag();
    EXPECT_EQ(MoveTo({0, 20}), "");
    EXPECT_EQ(Release(), "row up; ");

    input.TurnWheel(1);
    EXPECT_EQ(Frame(), "list scroll; ");
}

TEST_F(PointerTest, TheLockStopsWhatBeginsAndLetsEndWhatHasBegun) {
    SceneObject& list = Make<BoxCollider2D, Drags, Scrolls>("list");
    Make<BoxCollider2D, Presses, Hovers>("row", {}, &list);
    {
        const InputLock::Token token = lock.Take(this);
        EXPECT_EQ(MoveTo({0, 0}), "row enter; ");
        EXPECT_EQ(Press(), "");
        EXPECT_TRUE(input.IsHeld() && input.WasPressed());
        input.TurnWheel(1);
        EXPECT_EQ(Frame(), "");
    }
    EXPECT_EQ(Release(), "") << "a press it swallowed never becomes a click";

    Press();
    InputLock::Token token = lock.Take(this);
    EXPECT_EQ(MoveTo({0, 30}), "") << "no drag begins";
    EXPECT_EQ(Release(), "row up; ");
    token.Release();

    Press();
    EXPECT_EQ(MoveTo({0, 0}), "list begin; list drag; ");
    token = lock.Take(this);
    EXPECT_EQ(Release(), "row up; list end; ");
}

TEST_F(PointerTest, APressThatCameTooEarlyCanBeTakenUp) {
    SceneObject& board = World::Get().Create("board");
    SceneObject& piece = Make<BoxCollider2D, Presses>("piece", {}, &board);
    Make<BoxCollider2D, Presses>("elsewhere", {-200, 0});
    UnansweredPresses& presses = UnansweredPresses::Get();
    const auto isOnBoard = [&board](const UnansweredPress& press) {
        return press.hit->IsWithin(board) ? press.hit.Get() : nullptr;
    };
    const auto takeUp = [&](Vec2 pressed, int framesLater) {
        InputLock::Token token = lock.Take(this);
        std::string heard = Click(pressed);
        for (int i = 0; i < framesLater; ++i) heard += Frame();
        presses.TakeUp(0.5f, isOnBoard);
        token.Release();
        EXPECT_EQ(heard + TakeTrace(), "");
        presses.TakeUp(0.5f, isOnBoard);
        heard = TakeTrace();
        presses.TakeUp(0.5f, isOnBoard);
        EXPECT_EQ(TakeTrace(), "") << "once only";
        return heard;
    };
    EXPECT_EQ(takeUp({0, 0}, 1), "piece down; piece up; piece click; ");
    Click({0, 0});
    EXPECT_EQ(takeUp({0, 0}, 1), "") << "a double click";
    Frame();
    EXPECT_EQ(takeUp({-200, 0}, 1), "");
    EXPECT_EQ(takeUp({0, 0}, 6), "") << "forgotten";

    InputLock::Token token = lock.Take(this);
    Press();
    EXPECT_EQ(MoveTo({300, 0}), "");
    EXPECT_EQ(Release(), "");
    token.Release();
    presses.TakeUp(0.5f, isOnBoard);
    std::string repeated;
    for (int i = 0; i < 12; ++i) repeated += Frame();
    EXPECT_EQ(repeated, "piece down; piece up; ") << "a whole drag";
    EXPECT_EQ(Input::Get().Position(), Vec2(300, 0));

    MoveTo({0, 0});
    token = lock.Take(this);
    Press();
    token.Release();
    presses.TakeUp(0.5f, isOnBoard);
    EXPECT_EQ(TakeTrace(), "piece down; ") << "the button is still held";
    EXPECT_EQ(Release(), "piece up; piece click; ");

    for (int i = 0; i < 6; ++i) Frame();
    token = lock.Take(this);
    Click({0, 0});
    piece.Get<BoxCollider2D>()->SetEnabled(false);
    token.Release();
    presses.TakeUp(0.5f, isOnBoard);
    EXPECT_EQ(TakeTrace(), "") << "it can't be pressed any more";
}

TEST_F(PointerTest, APictureThatMovesUnderAHandAtRestIsNotDragged) {
    Make<BoxCollider2D, Presses, Drags>("button");
    MoveTo({0, 0});
    const InputLock::Token token = lock.Take(this);
    Press();
    Camera& camera = World::Get().Create("camera").AddComponent<Camera>();
    camera.Object().SetPosition({43, 0});
    Frame();
    Release();
    EXPECT_EQ(input.Position(), Vec2(43, 0));
    const auto last = UnansweredPresses::Get().Last();
    EXPECT_TRUE(last && !last->IsDrag());
}

TEST_F(PointerTest, ABoardTakesUpEachPressInTurn) {
    SceneObject& board = World::Get().Create("board");
    Make<BoxCollider2D>("ground", {300, 0}, &board);
    Make<BoxCollider2D, Presses>("dial", {}, &board);
    SceneObject& stone = Make<BoxCollider2D, Presses>("stone", {600, 0}, &board);
    const std::string dialHeard = "dial down; dial up; dial click; ";
    const auto heardAfter = [&](std::initializer_list<Vec2> presses) {
        for (int i = 0; i < 20; ++i) Frame();
        std::string heard = Click({0, 0});
        InputLock::Token token = lock.Take(this);
        for (const Vec2 place : presses) EXPECT_EQ(Click(place), "");
        token.Release();
        stone.SetPosition({300, 0});  // it has come to rest there
        for (int i = 0; i < 4; ++i) {
            UnansweredPresses::Get().TakeUpEach(1, [&board](const SceneObject& hit) { return hit.IsWithin(board); });
            heard += TakeTrace();
        }
        stone.SetPosition({600, 0});
        return heard;
    };
    EXPECT_EQ(heardAfter({{0, 0}, {0, 0}}), dialHeard + dialHeard + dialHeard);
    EXPECT_EQ(heardAfter({{300, 0}, {0, 0}}), dialHeard + "stone down; stone up; stone click; " + dialHeard);
}

TEST_F(PointerTest, ABoardTakesUpNoPressBeforeTheOneThatCameFirst) {
    SceneObject& board = World::Get().Create("board");
    Make<BoxCollider2D, Presses>("patch", {}, &board);
    Make<BoxCollider2D, Presses>("cloth", {300, 0}, &board);
    const auto takeUp = [&board] {
        UnansweredPresses::Get().TakeUpEach(1, [&board](const SceneObject& hit) { return hit.IsWithin(board); });
        return TakeTrace();
    };
    InputLock::Token token = lock.Take(this);
    Click({0, 0});
    MoveTo({300, 0});
    Press();
    token.Release();
    EXPECT_EQ(takeUp(), "") << "the next one is still held";
    Release();
    EXPECT_EQ(takeUp(), "patch down; patch up; patch click; ");
    EXPECT_EQ(takeUp(), "cloth down; cloth up; cloth click; ");
}

TEST_F(PointerTest, APressOnALightOfAPieceIsMeantForThePiece) {
    SceneObject& board = Make<BoxCollider2D, Presses>("board", {100, 0});
    SceneObject& piece = Make<BoxCollider2D, Presses>("piece", {100, 0}, &board);
    SceneObject& light = Make<BoxCollider2D>("light", {100, 0}, &piece);
    const auto heardWithout = [&](SceneObject& gone) {
        for (int i = 0; i < 20; ++i) Frame();
        InputLock::Token token = lock.Take(this);
        Click({100, 0});
        gone.SetActive(false);
        token.Release();
        UnansweredPresses::Get().TakeUpEach(1, [&board](const SceneObject& hit) { return hit.IsWithin(board); });
        gone.SetActive(true);
        return TakeTrace();
    };
    EXPECT_EQ(heardWithout(piece), "") << "what lies behind isn't meant";
    EXPECT_EQ(heardWithout(light), "piece down; piece up; piece click; ") << "it went out with the last move";
}

TEST_F(PointerTest, APressMayBeForgottenWhileItIsHeld) {
    Make<BoxCollider2D, Presses>("dial");
    InputLock::Token token = lock.Take(this);
    MoveTo({});
    Press();
    UnansweredPresses::Get().Forget();
    MoveTo({200, 0});
    EXPECT_EQ(Release(), "");
    token.Release();
    EXPECT_EQ(Click({}), "dial down; dial up; dial click; ");
}

TEST_F(PointerTest, WhoClicksThroughATalkMeansNothingBehindIt) {
    Make<BoxCollider2D, Presses>("door");
    SceneObject& line = Make<BoxCollider2D, Presses>("line");
    Click({0, 0});
    TakeTrace();
    line.SetActive(false);
    for (const Vec2 place : {Vec2{5, 0}, Vec2{45, 0}}) {
        for (int i = 0; i < 12; ++i) Frame();
        InputLock::Token token = lock.Take(this);
        Click(place);
        token.Release();
        UnansweredPresses::Get().TakeUp(0.5f);
        EXPECT_EQ(TakeTrace().empty(), place.x == 5) << "only who aims anew means it";
    }
}

// As a line that the next press anywhere ends: what lies above it has already heard of that press.
TEST_F(PointerTest, OnlyThePressThatACoverTookIsPassedOn) {
    Make<BoxCollider2D, Presses>("door", {45, 0});
    SceneObject& cover = Make<BoxCollider2D>("cover", {45, 0});
    Make<BoxCollider2D, Presses>("button", {-200, 0});
    const auto passOn = [&](Vec2 place) {
        Click(place);
        TakeTrace();
        UnansweredPresses::Get().PassOn(cover);
        UnansweredPresses::Get().TakeUp(0.5f);
        return TakeTrace();
    };
    EXPECT_EQ(passOn({-200, 0}), "");
    EXPECT_EQ(passOn({45, 0}), "door down; door up; door click; ");
}

TEST_F(PointerTest, WhatIsDrawnAboveTheShieldIsFreeOfTheLock) {
    Make<BoxCollider2D, Presses, Hovers>("scene");
    SceneObject& shield = Make<BoxCollider2D>("shield");
    lock.SetShield(&shield);
    Make<BoxCollider2D, Presses>("window", {60, 0});
    const InputLock::Token token = lock.Take(this);
    EXPECT_EQ(Click({60, 0}), "window down; window up; window click; ");
    EXPECT_EQ(MoveTo({-20, 0}), "scene enter; ");
    EXPECT_EQ(Click({-20, 0}), "");
    EXPECT_EQ(Pointer::Get().HitAt({-20, 0})->Name(), "scene");
}

TEST_F(PointerTest, HitsCanBeAskedForByCode) {
    SceneObject& low = Make<BoxCollider2D, Presses>("low");
    SceneObject& high = Make<Picture>("high");
    Pointer& pointer = Pointer::Get();
    EXPECT_EQ(pointer.HitAt({0, 0}), &high);
    EXPECT_EQ(pointer.HitAt({0, 0}, [&](const SceneObject& object) { return &object != &high; }), &low);
    EXPECT_EQ(pointer.HitAt({0, 70}), nullptr);
    EXPECT_EQ(pointer.AllHitsAt({0, 0}), (std::vector{&high, &low}));
    pointer.SetMaxHits(1);
    EXPECT_EQ(pointer.AllHitsAt({0, 0}), std::vector{&high});

    EXPECT_TRUE(pointer.Send(low, &IPointerDown::OnPointerDown));
    EXPECT_FALSE(pointer.Send(high, &IPointerDown::OnPointerDown));
    EXPECT_EQ(TakeTrace(), "low down; ");
}

// A mark lies over a piece and reaches over something that isn't on the board.
TEST_F(PointerTest, WhatIsOnlySeenOnABoardLeavesPressesToWhatIsPressed) {
    Make<BoxCollider2D, Presses>("room", {80, 0});
    SceneObject& board = World::Get().Create("board");
    PressedThrough::Make(board);
    Make<BoxCollider2D, Presses>("piece", {}, &board);
    SceneObject& mark = Make<Picture>("mark", {60, 0}, &board);
    EXPECT_EQ(Click({30, 0}), "piece down; piece up; piece click; ");
    EXPECT_EQ(Click({100, 0}), "");
    EXPECT_EQ(Pointer::Get().HitAt({30, 0}, [](const SceneObject&) { return true; }), &mark);

    SceneObject& page = Make<Picture>("page", {}, &board);
    EXPECT_EQ(Click({-30, -30}), "piece down; piece up; piece click; ");
    Make<BoxCollider2D, Presses>("cross", {50, 50}, &page);
    EXPECT_EQ(Click({-30, -30}), "") << "it is a surface now";
}

TEST_F(PointerTest, AQuickTapTakesTwoFrames) {
    Make<BoxCollider2D, Presses>("bell");
    input.MovePointer(input.ToScreen({0, 0}));
    input.PressPointer();
    input.ReleasePointer();
    input.MovePointer(input.ToScreen({500, 0}));
    EXPECT_EQ(Frame(), "bell down; ");
    EXPECT_TRUE(input.WasPressed() && input.IsHeld() && !input.WasReleased());
    EXPECT_EQ(Frame(), "bell up; bell click; ");
    EXPECT_EQ(input.Position(), Vec2());
    Frame();
    EXPECT_EQ(input.Position(), Vec2(500, 0));
}

TEST_F(PointerTest, APressEndsWithoutAClickWhenTheWindowIsLeft) {
    Make<BoxCollider2D, Presses>("bell");
    MoveTo({0, 0});
    Press();
    input.SetFocus(false);
    EXPECT_EQ(Frame(), "bell up; ");
    EXPECT_FALSE(input.IsHeld() || input.HasFocus());
}

TEST_F(PointerTest, TheFrameBesideThePictureIsNoPartOfIt) {
    Screen::Get().SetSize({1708, 768});
    Frame();
    Make<Picture, Presses>("wide", {-700, 0});
    EXPECT_EQ(Click({-680, 0}), "wide down; wide up; wide click; ");
    EXPECT_EQ(Click({-690, 0}), "");
}

TEST_F(PointerTest, KeysAndTextLastOneFrame) {
    input.PressKey({.key = Key::Enter, .alt = true});
    input.Type("a");
    input.Type("é");
    Frame();
    EXPECT_TRUE(input.WasAltEnterPressed() && input.WasPressed(Key::Enter));
    EXPECT_FALSE(input.WasPressed(Key::Back));
    EXPECT_EQ(input.Typed(), "aé");
    Frame();
    EXPECT_FALSE(input.WasPressed(Key::Enter));
    EXPECT_EQ(input.Typed(), "");
}

TEST(InputLock, IsHeldUntilEveryLockerHasLetGo) {
    Engine engine;
    InputLock& lock = InputLock::Get();
    std::string changes;
    const Subscription listening = lock.Changed.Listen([&](bool held) { changes += held ? "held " : "free "; });
    const int a = 0, b = 0;

    InputLock::Token first = lock.Take(&a), second = lock.Take(&a), other = lock.Take(&b);
    first.Release();
    EXPECT_FALSE(lock.IsHeldBy(&a)) << "one release ends all of a locker's tokens";
    EXPECT_TRUE(lock.IsHeld());
    first = lock.Take(&a);
    second.Release();
    EXPECT_TRUE(lock.IsHeldBy(&a)) << "a token of an ended hold is spent";
    second = first;
    first = {};
    EXPECT_TRUE(lock.IsHeldBy(&a)) << "its last token is still there";
    second = {};
    lock.Release(&a);
    EXPECT_EQ(changes, "held ");
    lock.Release(&b);
    EXPECT_EQ(changes, "held free ");
}
