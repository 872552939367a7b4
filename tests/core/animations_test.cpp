#include "core/delayed_execution.h"
#include "core/helpers.h"
#include "core/kept_objects.h"
#include "core/options/options_script.h"
#include "core/program_animations.h"
#include "core/spine_utils.h"
#include "core/time_manager.h"
#include "core/tween_path.h"
#include "core/waits.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input_lock.h"
#include "engine/objects/world.h"
#include "engine/ui/canvas_group.h"
#include "tests/engine/author.h"
#include "tests/engine/trace.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;
using testing::FloatEq;

namespace {

class AnimationsTest : public testing::Test {
protected:
    AnimationsTest() { TakeTrace(); }
    static std::function<void()> Note(std::string what) {
        return [what = std::move(what)] { s_trace += what + "; "; };
    }
    void Frames(int count, float delta = 0.25f) {
        for (int i = 0; i < count; ++i) engine.Frame(delta);
    }

    Engine engine;
    World& world = World::Get();
    SceneObject& object = world.Create("object");
    SpriteRenderer& sprite = object.AddComponent<SpriteRenderer>();
};

}  // namespace

TEST_F(AnimationsTest, FadesEvenlyAndEndsOnTheValue) {
    engine.Frame(0.3f);
    ProgramAnimationsManager::AnimateSpriteAlpha(sprite, 0, 1, 1, Note("end"));
    std::vector<float> seen = {sprite.GetColor().a};
    sprite.SetColor({1, 0, 0, 0.5f});
    for (int i = 0; i < 4; ++i) {
        engine.Frame(0.3f);
        seen.push_back(sprite.GetColor().a);
        EXPECT_EQ(TakeTrace(), i < 3 ? "" : "end; ");
    }
    EXPECT_THAT(seen, ElementsAre(FloatEq(0.3f), FloatEq(0.6f), FloatEq(0.9f), FloatEq(1.2f), 1));
    EXPECT_EQ(sprite.GetColor(), Color{}) << "the colour is the one from the start";

    ProgramAnimationsManager::AnimateLocalRotation(object, {}, {0, 0, 90}, 0, Note("at once"));
    EXPECT_EQ(TakeTrace(), "at once; ");
    EXPECT_EQ(object.LocalAngle(), 90);
}

TEST_F(AnimationsTest, TimersCountGameTimeAndLostTargetsAreSilent) {
    engine.Frame(0.25f);
    ProgramAnimationsManager::StartTimer(1, Note("timer"));
    ProgramAnimationsManager::AnimatePosition(object, {}, {5, 0}, 0.5f, Note("never"));
    ProgramAnimationsManager::AnimateGameObjectAlpha(object, 1, 0, 0.5f, Note("all faded"));
    world.DestroyNow(object);
    Clock::Get().SetScale(0);
    Frames(5);
    EXPECT_EQ(TakeTrace(), "");
    Clock::Get().SetScale(1);
    Frames(2);
    EXPECT_EQ(TakeTrace(), "all faded; ");
    Frames(2);
    EXPECT_EQ(TakeTrace(), "timer; ");

    ProgramAnimationsManager::StartTimer(0.5f, Note("never"));
    Frames(1);
    OptionsScript::OnGoToMainMenu();
    Frames(3);
    EXPECT_EQ(TakeTrace(), "") << "the player has left";
    ProgramAnimationsManager::StartTimer(0, Note("in the next game"));
    EXPECT_EQ(TakeTrace(), "in the next game; ");
}

TEST_F(AnimationsTest, ACanvasGroupFollowsOthersButEndsWhereItShould) {
    CanvasGroup& group = object.AddComponent<CanvasGroup>();
    engine.Frame(0.25f);
    ProgramAnimationsManager::AnimateCanvasGroupAlpha(group, 1, 0, 1);
    Frames(1);
    group.SetAlpha(1);
    Frames(1);
    EXPECT_EQ(group.Alpha(), 0.75f);
    Frames(2);
    EXPECT_EQ(group.Alpha(), 0);
}

TEST_F(AnimationsTest, PathsBendBetweenTwoPlaces) {
    const Vec3 a, b{10, 20, 5};
    EXPECT_THAT(TweenPathUtils::GetBezierPath(a, b, 0.7f, 3).points, ElementsAre(b, Vec3(7, 0), Vec3(10, 6)));
    EXPECT_THAT(TweenPathUtils::GetInvertBezierPath(a, b, 0.7f, 3).points, ElementsAre(b, Vec3(0, 14), Vec3(3, 20)));
    auto& path = object.AddComponent<TweenPathTransforms>();
    Author(path, "_points", std::vector<Ref<SceneObject>>{object, nullptr});
    object.SetPosition({3, 4});
    EXPECT_THAT(path.CreatePath().points, ElementsAre(Vec3(3, 4)));
}

TEST_F(AnimationsTest, TwoPiecesTradePlaces) {
    SceneObject& other = world.Create("other");
    other.SetPosition({8, 0});
    CommonAnimations::GetSwapItemsSequence(object, other, 1).OnComplete(Note("swapped"));
    Frames(2);
    EXPECT_FLOAT_EQ(object.LocalScale().x, 1.1f);
    Frames(2);
    EXPECT_EQ(object.Position(), (Vec3{8, 0}));
    EXPECT_EQ(other.Position(), (Vec3{0, 0}));
    EXPECT_EQ(object.LocalScale().x, 1);
    EXPECT_EQ(TakeTrace(), "swapped; ");
}

TEST_F(AnimationsTest, HelpersWaitFadeAndClearAway) {
    Helpers::DoAfterSeconds(sprite, Note("now"), 0);
    Helpers::DoAfterSeconds(sprite, Note("later"), 0.5f);
    EXPECT_EQ(TakeTrace(), "now; ");
    Frames(2);
    EXPECT_EQ(TakeTrace(), "later; ");
    Helpers::SetColor(sprite, RGBA::Green, 0);
    EXPECT_EQ(sprite.GetColor(), (Color{1, 0, 1, 1}));

    SpriteRendererExtensions::SetVisibleAnim(sprite, false, 0.25f);
    Frames(1);
    EXPECT_FALSE(object.IsActive());

    SceneObject& child = world.Create("child", &object);
    TransformExtensions::DestroyChildren(object);
    EXPECT_EQ(object.Children().size(), 1u) << "it counts until the end of the frame";
    Frames(1);
    EXPECT_TRUE(object.Children().empty());

    SceneObject& kept = world.Create("kept", &object);
    DontDestroyOnLoadObjectsHandler::Add(kept);
    DontDestroyOnLoadObjectsHandler::DestroyAll();
    EXPECT_TRUE(object.Children().empty());
    EXPECT_TRUE(DontDestroyOnLoadObjectsHandler::IndestructibleObjects().empty());
    (void)child;
}

TEST_F(AnimationsTest, WaitsMayTakeNoFrameAndHoldTheInput) {
    sprite.StartRoutine(WaitForSecondsHelper::WaitRoutineWithCallback(-1, Note("at once")));
    EXPECT_EQ(TakeTrace(), "at once; ");
    const RoutineHandle wait = sprite.StartRoutine(WaitForFrames(2, true));
    EXPECT_TRUE(InputLock::Get().IsHeld());
    Frames(1);
    EXPECT_TRUE(wait.IsRunning());
    Frames(1);
    EXPECT_FALSE(wait.IsRunning());
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(AnimationsTest, DelaysEndWithTheirOwnerOrOutliveEverything) {
    using namespace ObjectDelayExecute;
    DelayedExecute(sprite, Note("a"), 0.5f).OnComplete(Note("b"));
    Frames(2);
    EXPECT_EQ(TakeTrace(), "a; b; ") << "each waits from when it is called";

    SceneObject &lamp = world.Create("lamp"), &bell = world.Create("bell");
    lamp.SetActive(false);
    SetActiveFor(lamp, sprite, 0.5f);
    const Task later = SetAsyncActiveAfter(bell, 0.5f, false);
    EXPECT_TRUE(lamp.IsActive());
    const ObjectCallback orphan(&sprite, 0.25f);
    object.SetActive(false);
    TimeManager::SetPause(true);
    Frames(2);
    EXPECT_TRUE(lamp.IsActive()) << "its owner is gone";
    EXPECT_FALSE(bell.IsActive()) << "not even a pause holds it up";
    EXPECT_FALSE(later.IsRunning());

    world.DestroyNow(object);
    orphan.OnComplete(Note("all the same"));
    Frames(1);
    EXPECT_EQ(TakeTrace(), "all the same; ");
    DelayedExecuteAsync(Note("at once"), 0.0009f);
    EXPECT_EQ(TakeTrace(), "at once; ");
    TimeManager::SetPause(false);
}

TEST_F(AnimationsTest, ACopiedComponentHasAllThatWasAuthored) {
    auto& painted = world.Create("painted").AddComponent<SpriteRenderer>();
    painted.SetSortingOrder(7);
    const auto& copy = dynamic_cast<SpriteRenderer&>(Helpers::CopyComponent(painted, object));
    EXPECT_EQ(copy.SortingOrder(), 7);
    EXPECT_EQ(&copy.Object(), &object);
}

TEST_F(AnimationsTest, WarnsOfTurnsThatNobodyWouldSee) {
    Report::Capture reports;
    ProgramAnimationsManager::AnimateLocalRotation(object, {0, 0, 0}, {0, 0, 90}, 0, {});
    EXPECT_EQ(reports.Lines(), std::vector<std::string>());
    EXPECT_EQ(object.LocalAngle(), 90);
    ProgramAnimationsManager::AnimateLocalRotation(object, {0, 0, 0}, {0, 180, 0}, 0, {});
    EXPECT_TRUE(reports.Has("turns things about z only"));
}

namespace {

class SpineTest : public AnimationsTest {
protected:
    SpineTest() {
        auto skeleton = std::make_shared<Skeleton>();
        skeleton->animations = {{"talk", 0.5f}, {"rest", 0.5f}};
        skeleton->skins = {{"hat"}, {"scarf"}};
        Author(figure, "_skeleton", Asset<Skeleton>(skeleton));
    }
    void Wait(const SkeletonAnimator::Entry& entry) {
        SpineUtils::WaitAnimationComplete(entry, sprite, figure.Object(), Note("complete"));
    }

    SkeletonAnimator& figure = world.Create("figure").AddComponent<SkeletonAnimator>();
};

}  // namespace

TEST_F(SpineTest, WaitingEndsOnceHoweverItEnds) {
    Report::Capture reports;
    Wait(SpineUtils::TryPlayAnimation(figure, "talk"));
    Frames(2);
    EXPECT_EQ(TakeTrace(), "");
    Frames(1);
    EXPECT_EQ(TakeTrace(), "complete; ");
    EXPECT_TRUE(reports.Lines().empty());

    Wait(SpineUtils::TryPlayAnimation(figure, "talk"));
    SpineUtils::TryPlayAnimation(figure, "rest");
    EXPECT_EQ(TakeTrace(), "complete; ");
    EXPECT_TRUE(reports.Has("Animation was interrupted!"));

    Wait(SpineUtils::TryPlayAnimation(figure, "talk"));
    world.DestroyNow(figure.Object());
    Frames(3);
    EXPECT_EQ(TakeTrace(), "complete; ");
    EXPECT_TRUE(reports.Has("cause Obj was destroyed!"));
}

TEST_F(SpineTest, ShowsStillPicturesAndTellsWhatIsMissing) {
    Report::Capture reports;
    EXPECT_TRUE(SpineUtils::SampleAnimationAtStartEnd(figure, "talk", false));
    EXPECT_TRUE(figure.Current()->IsComplete());
    EXPECT_TRUE(SpineUtils::SampleAnimationAtStartEnd(figure, "talk", true));
    EXPECT_EQ(figure.Current()->Time(), 0);
    EXPECT_FALSE(SpineUtils::TryPlayAnimation(figure, "sing"));
    EXPECT_TRUE(reports.Has("Requested animation not found! sing"));
    EXPECT_FALSE(SpineUtils::TryAddAnimation(nullptr, "talk"));
    EXPECT_TRUE(reports.Has("no skeleton component is assigned"));
    EXPECT_EQ(figure.Current()->Name(), "talk");
}

TEST_F(SpineTest, SkinsComeAndGoWithAnimations) {
    auto& enabler = figure.Object().AddComponent<SpineSkinsOnPlayEnabler>();
    Author(enabler, "_animsToSkinData",
           std::vector<AnimationSkinPair>{{"talk", "hat", "scarf"}, {"talk", "scarf", ""}});
    SpineUtils::TryPlayAnimation(figure, "talk");
    EXPECT_THAT(figure.Skins(), ElementsAre("hat"));
    Frames(2);
    EXPECT_THAT(figure.Skins(), ElementsAre("hat")) << "only the first pair counts";
}
