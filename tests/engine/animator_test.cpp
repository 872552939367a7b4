#include "engine/animation/animator.h"
#include "engine/assets/assets.h"
#include "engine/objects/world.h"

#include "engine/animation/clip_player.h"
#include "engine/animation/skeleton.h"
#include "engine/base/files.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "tests/engine/author.h"
#include "tests/engine/trace.h"
#include "tests/own_folder.h"

#include <gtest/gtest.h>

namespace {

using Clips = std::vector<Asset<AnimationClip>>;

ClipTrack Straight(std::string path, ClipField field, float from, float to) {
    return {std::move(path), field, {{{0, from}, {1, to}}, CurveLine::Straight}};
}

Asset<AnimationClip> Clip(const std::string& name, bool isLooping, std::vector<ClipTrack> tracks) {
    return std::make_shared<AnimationClip>(name, 1, isLooping, std::move(tracks));
}

class SmallBell : public Component {
    BOOST_DESCRIBE_CLASS(SmallBell, (Component), (Ring, Hide), (), ())
public:
    void Ring() { s_trace += "ring; "; }
    void Hide() { Object().SetActive(false); }
};
REGISTER_COMPONENT(SmallBell);

class AnimatorTest : public testing::Test {
protected:
    AnimatorTest() {
        const Clips clips = {Clip("idle", true, {Straight("lid", ClipField::Angle, 0, 40)}),
                             Clip("open", false, {Straight("", ClipField::X, 0, 8)}),
                             Clip("close", false, {Straight("", ClipField::X, 8, 0)})};
        Author(animator, "_clips", clips);
        Author(animator, "_start", std::string("idle"));
        Author(animator, "_parameters", std::vector<AnimatorParameter>{{"Open", false, true}, {"IsLocked"}});
        Author(animator, "_transitions",
               std::vector<AnimatorTransition>{{"idle", "open", "Open"}, {"open", "close", "IsLocked", true, true}});
        chest.SetActive(true);
    }
    static SceneObject& Sleeping(const std::string& name) {
        SceneObject& object = World::Get().Create(name);
        object.SetActive(false);
        return object;
    }
    float X() const { return chest.LocalPosition().x; }

    Engine engine;
    SceneObject& chest = Sleeping("chest");
    SceneObject& lid = World::Get().Create("lid", &chest);
    Animator& animator = chest.AddComponent<Animator>();
};

}  // namespace

TEST_F(AnimatorTest, FollowsTriggersAndBools) {
    engine.Frame(0.25f);
    EXPECT_EQ(lid.LocalAngle(), 10);
    engine.Frame(1);
    EXPECT_EQ(lid.LocalAngle(), 10) << "it loops";
    animator.SetTrigger("Open");
    engine.Frame(0.25f);
    EXPECT_EQ(animator.State(), "open");
    EXPECT_FALSE(animator.GetBool("Open")) << "a trigger is used up";
    EXPECT_EQ(X(), 2);
    animator.SetBool("IsLocked", true);
    engine.Frame(0.5f);
    EXPECT_EQ(X(), 6) << "waits for the end of the clip";
    engine.Frame(0.5f);
    EXPECT_EQ(X(), 8);
    engine.Frame(0.5f);
    EXPECT_EQ(animator.State(), "close");
    EXPECT_EQ(X(), 4);
}

TEST_F(AnimatorTest, PlaysFromAnyPlaceAndByHand) {
    animator.PlayFrom("open", 0.5f);
    animator.Advance(0);
    EXPECT_EQ(X(), 4);
    animator.Advance(0.25f);
    EXPECT_EQ(X(), 6);
    animator.SetSpeed(0);
    engine.Frame(0.25f);
    EXPECT_EQ(X(), 6);
    animator.PlayFrom("open", 1);
    animator.Advance(0);
    EXPECT_EQ(X(), 8);
    chest.SetLocalPosition({100, 0});
    engine.Frame(0.25f);
    EXPECT_EQ(X(), 100) << "what has ended lets go";
}

TEST_F(AnimatorTest, ForgetsWhileItIsOff) {
    animator.SetBool("IsLocked", true);
    animator.PlayFrom("open", 0.5f);
    engine.Frame(0);
    chest.SetActive(false);
    animator.SetTrigger("Open");
    animator.Play("close");
    engine.Frame(0.25f);
    EXPECT_EQ(X(), 8) << "nothing stays half done";
    chest.SetActive(true);
    EXPECT_EQ(animator.State(), "idle");
    EXPECT_FALSE(animator.GetBool("IsLocked"));
    EXPECT_FALSE(animator.GetBool("Open"));

    animator.PlayFrom("open", 0.5f);
    engine.Frame(0);
    animator.ResetToDefaults();
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(animator.State(), "idle");
}

TEST_F(AnimatorTest, SamplesOntoInactiveObjects) {
    chest.SetActive(false);
    const auto clip = animator.FindClip("open");
    clip->Sample(chest, clip->length);
    EXPECT_EQ(X(), 8);
    animator.FindClip("idle")->Sample(chest, 0.5f);
    EXPECT_EQ(lid.LocalAngle(), 20);
}

TEST_F(AnimatorTest, ToldOfWhatIsMissing) {
    Report::Capture reports;
    EXPECT_EQ(animator.FindClip("fly"), nullptr);
    animator.Play("fly");
    animator.SetTrigger("Fly");
    EXPECT_EQ(animator.State(), "idle");
    EXPECT_TRUE(reports.Has("has no clip 'fly'"));
    EXPECT_TRUE(reports.Has("has no parameter 'Fly'"));
    EXPECT_FALSE(animator.HasParameter("Fly"));
    World::Get().DestroyNow(lid);
    animator.Play("idle");
    EXPECT_TRUE(reports.Has("moves 'lid'"));
    engine.Frame(0.25f);
}

TEST_F(AnimatorTest, SingleClipsNeedOnlyAPlayer) {
    SceneObject& flag = World::Get().Create("flag");
    auto& player = flag.AddComponent<ClipPlayer>();
    Author(player, "_clips", Clips{Clip("wave", false, {Straight("", ClipField::Y, 0, 4)})});
    EXPECT_FALSE(player.IsPlaying());
    player.Play();
    engine.Frame(0.5f);
    EXPECT_EQ(flag.LocalPosition().y, 2);
    engine.Frame(0.5f);
    EXPECT_EQ(flag.LocalPosition().y, 4);
    EXPECT_FALSE(player.IsPlaying());
}

TEST_F(AnimatorTest, ClipsCallMethodsOfTheObject) {
    Report::Capture reports;
    const auto strike = std::make_shared<AnimationClip>(
        "strike", 1, true, std::vector<ClipTrack>{},
        std::vector<ClipEvent>{{0, "Ring"}, {0.5f, "Ring"}, {0.5f, "Sing"}, {1.5f, "Ring"}});
    const auto vanish = std::make_shared<AnimationClip>("vanish", 1, false, std::vector<ClipTrack>{},
                                                        std::vector<ClipEvent>{{0.5f, "Hide"}, {0.5f, "Ring"}});
    chest.AddComponent<SmallBell>();
    Author(animator, "_clips", Clips{strike, vanish});
    TakeTrace();
    animator.Play("strike");
    for (const char* now : {"ring; ", "ring; ", "", "ring; ", "", "ring; "}) {
        engine.Frame(0.25f);
        EXPECT_EQ(TakeTrace(), now);
    }
    EXPECT_EQ(reports.Count("calls 'Sing', which nothing on"), 2);
    animator.Play("vanish");
    engine.Frame(0.75f);
    EXPECT_FALSE(chest.IsActive());
    EXPECT_EQ(animator.State(), "");
}

TEST_F(AnimatorTest, BehavioursActWhenTheirStateBegins) {
    struct Shout : StateBehaviour {
        void OnStateEntered(Animator& animator) override { s_trace += animator.State() + "!; "; }
    };
    std::vector<std::unique_ptr<StateBehaviour>> behaviours;
    behaviours.push_back(std::make_unique<Shout>());
    Author<StateBehaviour>(*behaviours.front(), "_state", std::string("open"));
    Author(animator, "_behaviours", std::move(behaviours));
    TakeTrace();
    animator.Play("idle");
    animator.SetTrigger("Open");
    engine.Frame(0.25f);
    EXPECT_EQ(TakeTrace(), "open!; ");
}

TEST(AnimationFiles, AreReadAndTellTheirFaults) {
    Engine engine;
    Report::Capture reports;
    const std::filesystem::path folder = OwnFolder("animation_files");
    files::Write(folder / "clips/nod.json", R"({"isLooping": true, "tracks": [
        {"path": "head", "field": "Angle", "curve": {"keys": [[0, 0], [2, 10]], "line": "Straight"}}]})");
    files::Write(folder / "clips/bad.json", R"({"tracks": [{"field": "Angel"}]})");
    files::Write(folder / "clips/cut.json", R"({"tracks": [)");
    files::Write(folder / "skeletons/clock.json", R"({"animations": [{"name": "strike", "length": 1.5}]})");
    Assets::Get().AddRoot(folder);

    const auto nod = Assets::Get().Load<AnimationClip>("clips/nod");
    EXPECT_EQ(nod->name, "nod");
    EXPECT_EQ(nod->length, 2);
    EXPECT_EQ(std::get<float>(nod->tracks.front().At(1)), 5);
    EXPECT_EQ(Assets::Get().Load<Skeleton>("skeletons/clock")->FindAnimation("strike")->length, 1.5f);
    EXPECT_TRUE(reports.Lines().empty());

    EXPECT_NE(Assets::Get().Load<AnimationClip>("clips/bad"), nullptr);
    EXPECT_TRUE(reports.Has("bad.json: tracks[0].field: "));
    EXPECT_EQ(Assets::Get().Load<AnimationClip>("clips/cut"), nullptr);
    EXPECT_TRUE(reports.Has("cut.json"));
    EXPECT_EQ(Assets::Get().Load<AnimationClip>("clips/none"), nullptr);
    EXPECT_TRUE(reports.Has("clips/none"));
    std::filesystem::remove_all(folder);
}

TEST(Curve, FollowsKeysSlopesAndWraps) {
    const std::vector<CurveKey> keys = {{0, 0, 0, 2}, {1, 1, 0, 0}, {3, 5, 2, 2}};
    const struct {
        CurveLine line;
        CurveWrap wrap;
        float time, value;
    } cases[] = {
        {CurveLine::Smooth, CurveWrap::Once, 0.5f, 0.75f},      {CurveLine::Straight, CurveWrap::Once, 0.5f, 0.5f},
        {CurveLine::Steps, CurveWrap::Once, 0.5f, 0},           {CurveLine::Steps, CurveWrap::Once, 1, 1},
        {CurveLine::Straight, CurveWrap::Once, 2, 3},           {CurveLine::Straight, CurveWrap::Once, 7, 5},
        {CurveLine::Straight, CurveWrap::Once, -2, 0},          {CurveLine::Straight, CurveWrap::Loop, 3.5f, 0.5f},
        {CurveLine::Straight, CurveWrap::Loop, -0.5f, 4},       {CurveLine::Straight, CurveWrap::PingPong, 4, 3},
        {CurveLine::Straight, CurveWrap::PingPong, 6.5f, 0.5f}, {CurveLine::Straight, CurveWrap::PingPong, -1, 1},
    };
    for (const auto& [line, wrap, time, value] : cases)
        EXPECT_FLOAT_EQ((Curve{keys, line, wrap, wrap}.At(time)), value) << time;
    EXPECT_EQ(Curve{}.At(1), 0);
}
