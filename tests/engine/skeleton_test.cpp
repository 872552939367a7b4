/*
 * Runs a SkeletonAnimator on a small hand-built skeleton and checks its events, its queue, its
 * mixing, the places of its bones and the skins it wears. The fixture's listeners write what they
 * hear into a shared trace, time moves on in quarter-second frames, and TakeTrace hands back what
 * was written since its last call. Where its result is dropped, it clears away events that the
 * next check is not about.
 */
#include "engine/animation/bone_follower.h"
#include "engine/base/report.h"
#include "engine/objects/world.h"
#include "tests/engine/author.h"
#include "tests/engine/trace.h"

#include <gtest/gtest.h>

namespace {

Curve Line(float from, float to) { return {{{0, from}, {1, to}}, CurveLine::Straight}; }

// An arm on a body, and two animations without any art.
Asset<Skeleton> Figure() {
    auto figure = std::make_shared<Skeleton>();
    // The arm's scale of 2 in x stretches what hangs on it: the hand's offset of 5 counts as 10,
    // so at rest the hand stands at x = 20 + 10 = 30 and y = 10.
    figure->bones = {{"body", "", {0, 10}}, {"arm", "body", {20, 0}, 0, {2, 1}}, {"hand", "arm", {5, 0}}};
    figure->slots = {{"hand", "hand", "open"}};
    figure->skins = {{"", {{"hand", "open"}, {"hand", "fist"}}}, {"glove", {{"hand", "open"}}}};
    // Turning the body by 90 degrees carries the arm from (20, 10) to (0, 30), the place that
    // tests below look for.
    figure->animations = {{"wave", 1, {{"body", BoneField::Angle, Line(0, 90)}}, {}, {{"hand", {{0.5f, "fist"}}}}},
                          {"idle", 0.5f},
                          {"blink", 0.25f}};
    return figure;
}

class SkeletonTest : public testing::Test {
protected:
    SkeletonTest() {
        TakeTrace();
        Author(figure, "_skeleton", Figure());
        heard = {figure.onStart.Listen(Note("starts")), figure.onComplete.Listen(Note("completes")),
                 figure.onInterrupt.Listen(Note("is interrupted")), figure.onEnd.Listen(Note("ends"))};
    }
    static std::function<void(TrackEntry&)> Note(const std::string& what) {
        // The text is captured by value, because the listener outlives the temporary string that
        // Note was given.
        return [what](TrackEntry& entry) { s_trace += entry.Name() + " " + what + "; "; };
    }
    void Frames(int count) {
        for (int i = 0; i < count; ++i) engine.Frame(0.25f);
    }

    Engine engine;
    SceneObject& object = World::Get().Create("figure");
    SkeletonAnimator& figure = object.AddComponent<SkeletonAnimator>();
    std::vector<Subscription> heard;
};

}  // namespace

TEST_F(SkeletonTest, TellsWhatHappensToAnAnimation) {
    figure.Play("idle", false);
    EXPECT_EQ(TakeTrace(), "idle starts; ");
    Frames(4);
    EXPECT_EQ(TakeTrace(), "idle completes; ") << "once, and it stays on its last frame";

    const auto blink = figure.Play("blink", true);
    EXPECT_EQ(TakeTrace(), "blink starts; ");
    // Blink lasts one frame, so two frames bring two rounds. The former animation ends with the
    // first frame after the change, not within Play.
    Frames(2);
    EXPECT_EQ(TakeTrace(), "idle ends; blink completes; blink completes; ");

    const auto wave = figure.Play("wave", false);
    Frames(1);
    TakeTrace();
    figure.Play("idle", false);
    EXPECT_EQ(TakeTrace(), "wave is interrupted; idle starts; ");
    Frames(1);
    EXPECT_EQ(TakeTrace(), "wave ends; ");
    EXPECT_FALSE(wave->IsComplete());
    EXPECT_TRUE(blink->IsComplete());
    figure.Clear();
    EXPECT_EQ(TakeTrace(), "idle is interrupted; idle ends; ");
}

TEST_F(SkeletonTest, QueuedOnesFollow) {
    // Each expected entry is one frame. A delay of 0 waits for the end of the half-second idle, or
    // of its round; 0.75 counts from its start and falls into the third frame; -0.25 counts back
    // from its end, 0.5 - 0.25 = 0.25, and cuts it off in the first.
    const struct {
        const char* what;
        bool firstLoops;
        float delay;
        const char* expected[4];
    } cases[] = {
        {"at the end", false, 0, {"", "idle completes; blink starts; ", "idle ends; blink completes; ", ""}},
        {"at the end of a round", true, 0, {"", "idle completes; blink starts; ", "idle ends; blink completes; ", ""}},
        {"after a delay", false, 0.75f, {"", "idle completes; ", "blink starts; ", "idle ends; blink completes; "}},
        {"before the end",
         false,
         -0.25f,
         {"idle is interrupted; blink starts; ", "idle ends; blink completes; ", "", ""}},
    };
    for (const auto& [what, firstLoops, delay, expected] : cases) {
        figure.Clear();
        figure.Play("idle", firstLoops);
        figure.Queue("blink", false, delay);
        TakeTrace();
        for (const char* now : expected) {
            Frames(1);
            EXPECT_EQ(TakeTrace(), now) << what;
        }
    }
}

TEST_F(SkeletonTest, ItsTimeCanBeReadAndSet) {
    const auto wave = figure.Play("wave", false);
    Frames(1);
    EXPECT_EQ(wave->Time(), 0.25f);
    wave->SetTime(wave->End());
    // Apply poses the bones without a frame. The entry counts as complete from here on, but the
    // event waits for a frame.
    figure.Apply();
    EXPECT_NEAR(figure.BonePosition("arm").y, 30, 1e-3f);
    EXPECT_TRUE(wave->IsComplete());
    TakeTrace();
    Frames(2);
    EXPECT_EQ(TakeTrace(), "wave completes; ");

    const auto loop = figure.Play("wave", true);
    // 2.5 s plus one frame at double speed, 0.25 * 2, makes 3: the third round is over, and the
    // time within the animation is back at 0.
    loop->SetTime(2.5f);
    loop->SetTimeScale(2);
    TakeTrace();
    Frames(1);
    EXPECT_EQ(TakeTrace(), "wave ends; wave completes; ") << "the former one and this one's third round";
    EXPECT_EQ(loop->AnimationTime(), 0);
    object.SetActive(false);
    Frames(3);
    EXPECT_EQ(loop->Time(), 3) << "it stands still while it is off";
}

TEST_F(SkeletonTest, MixesOnlyWhenAsked) {
    figure.Play("wave", false);
    Frames(4);
    const float raised = figure.BonePosition("arm").y;
    figure.Play("idle", true)->SetMixTime(0.5f);
    // Half of the mix has passed, so the arm is between 30 and 10. Idle moves no bone, and thus
    // the mix leads back to the setup pose.
    Frames(1);
    EXPECT_LT(figure.BonePosition("arm").y, raised);
    EXPECT_GT(figure.BonePosition("arm").y, 11);
    Frames(1);
    EXPECT_EQ(figure.BonePosition("arm").y, 10);
    figure.ShowSetupPose();
    EXPECT_EQ(figure.BonePosition("hand"), (Vec3{30, 10})) << "bones carry each other";
}

TEST_F(SkeletonTest, AListenerMayPlayTheNext) {
    // The entry's own listeners are called before the animator's, hence idle starts before blink
    // is noted as complete.
    const auto again = figure.Play("blink", false)->onComplete.Listen([&](TrackEntry&) { figure.Play("idle", false); });
    Frames(1);
    EXPECT_EQ(TakeTrace(), "blink starts; idle starts; blink completes; ");
    EXPECT_EQ(figure.Current()->Name(), "idle");
}

TEST_F(SkeletonTest, MissingOnesAreToldAndChangeNothing) {
    Report::Capture reports;
    figure.Play("idle", true);
    TakeTrace();
    EXPECT_EQ(figure.FindAnimation("fly"), nullptr);
    EXPECT_EQ(figure.Play("fly", false), nullptr);
    EXPECT_EQ(figure.Queue("fly", false), nullptr);
    EXPECT_EQ(TakeTrace(), "");
    EXPECT_EQ(reports.Count("has no animation 'fly'"), 2);
    EXPECT_EQ(figure.FindAnimation("wave")->length, 1);
    Author(figure, "_skeleton", Asset<Skeleton>());
    EXPECT_EQ(figure.Play("idle", false), nullptr);
}

TEST_F(SkeletonTest, NobodyGoesUnseenWithoutAWord) {
    const auto wears = [](std::vector<Skin> skins, std::vector<std::string> named) {
        SceneObject& other = World::Get().Create("other");
        // Switched off while its fields are filled in, so that it comes up with skeleton and skins
        // in place.
        other.SetActive(false);
        auto& dressed = other.AddComponent<SkeletonAnimator>();
        Author(dressed, "_skeleton", Asset<Skeleton>(std::make_shared<Skeleton>(Skeleton{.skins = std::move(skins)})));
        Author(dressed, "_skins", std::move(named));
        other.SetActive(true);
        return dressed.Skins();
    };
    Report::Capture reports;
    // A lone skin is worn without being named; with two, a report lists the choices.
    EXPECT_EQ(wears({{"hat"}}, {}), std::vector<std::string>{"hat"});
    EXPECT_TRUE(reports.Lines().empty());
    wears({{"hat"}, {"scarf"}}, {});
    EXPECT_TRUE(reports.Has("shows nothing without _skins; there are hat, scarf"));
    wears({{"hat"}}, {"hut"});
    EXPECT_TRUE(reports.Has("has no skin 'hut'"));
}

TEST_F(SkeletonTest, ThingsFollowItsBones) {
    SceneObject& cup = World::Get().Create("cup");
    cup.AddComponent<BoneFollower>().Follow(figure, "arm");
    figure.Play("wave", false);
    Frames(4);
    EXPECT_NEAR(cup.Position().x, 0, 1e-3f);
    EXPECT_NEAR(cup.Position().y, 30, 1e-3f);
    EXPECT_EQ(cup.Angle(), 0);
}

TEST(SkeletonPose, ShowsThePicturesOfItsSkins) {
    const auto figure = Figure();
    const auto shown = [&](const std::vector<std::string>& skins) {
        SkeletonPose pose;
        pose.Reset(*figure);
        pose.Finish(skins);
        return pose.Slots().front().picture;
    };
    // Addresses are compared, not contents. The nameless skin shows by default, glove replaces its
    // open hand, and an unknown skin changes nothing.
    EXPECT_EQ(shown({}), &figure->skins[0].pictures[0]);
    EXPECT_EQ(shown({"glove"}), &figure->skins[1].pictures[0]);
    EXPECT_EQ(shown({"hat"}), shown({}));
}
