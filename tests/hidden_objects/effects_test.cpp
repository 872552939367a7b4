#include "engine/base/report.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input_lock.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/event_bits.h"
#include "hidden_objects/framework/hide_effect_kinds.h"
#include "hidden_objects/framework/item_click_events.h"
#include "hidden_objects/framework/task_counters.h"
#include "tests/engine/author.h"
#include "tests/hidden_objects/hidden_place.h"

namespace {

class HOEffectsTest : public HiddenPlace {
protected:
    static AdditionalHideEffectsList TwoFades(bool areWithLock) {
        AdditionalHideEffectsList list;
        for (const char* name : {"a", "b"}) {
            auto fade = std::make_unique<AdditionalHideEffectAlphaAnimation>();
            Author(*fade, "_mode", AlphaAnimationMode::Hide);
            Author(*fade, "_isWithLock", areWithLock);
            Author(*fade, "_animationTime", 0.4f);
            Author(*fade, "_spriteRenderers", std::vector<Ref<SpriteRenderer>>{Find(name).Get<SpriteRenderer>()});
            list.Add(std::move(fade));
        }
        return list;
    }
    static float Alpha(const char* name) { return Get<SpriteRenderer>(name).GetColor().a; }
};

}  // namespace

TEST_F(HOEffectsTest, PlayOneAfterAnotherUnderLock) {
    AddAll(R"([ { "name": "a", "components": [ { "type": "SpriteRenderer" } ] },
                { "name": "b", "components": [ { "type": "SpriteRenderer" } ] } ])");
    WakeWithPanels();
    const auto list = TwoFades(true);
    std::string heard;
    list.Show(
        *HOManager::Instance, [&] { heard += "end "; }, true, [&] { heard += "all"; });
    EXPECT_TRUE(InputLock::Get().IsHeld());
    Wait(0.3f);
    EXPECT_LT(Alpha("a"), 1);
    EXPECT_EQ(Alpha("b"), 1);
    Wait(1);
    EXPECT_EQ(heard, "end all");
    EXPECT_EQ(Alpha("b"), 0);
    EXPECT_FALSE(InputLock::Get().IsHeld());

    AdditionalHideEffectsList().Show(
        *HOManager::Instance, [&] { heard += " end"; }, true, [&] { heard += " at once"; });
    EXPECT_EQ(heard, "end all end at once");
}

TEST_F(HOEffectsTest, TheLockFallsWithTheHost) {
    AddAll(R"([ { "name": "a", "components": [ { "type": "SpriteRenderer" } ] },
                { "name": "b", "components": [ { "type": "SpriteRenderer" } ] } ])");
    WakeWithPanels();
    const auto list = TwoFades(true);
    list.Show(Get<SpriteRenderer>("a"), {}, true, [] { FAIL() << "nobody is left to hear of it"; });
    Wait(0.2f);
    Find("a").SetActive(false);
    Wait(0.2f);
    EXPECT_FALSE(InputLock::Get().IsHeld());
}

TEST_F(HOEffectsTest, LeaveThePressesToWhatLiesBelow) {
    AddAll(R"([ { "name": "a", "active": false, "components": [ { "type": "Image" } ] } ])");
    WakeWithPanels();
    auto glow = std::make_unique<AdditionalHideEffectAlphaAnimation>();
    Author(*glow, "_images", std::vector<Ref<Tintable>>{Find("a").Get<Image>()});
    AdditionalHideEffectsList list;
    list.Add(std::move(glow));
    list.Prepare();
    EXPECT_FALSE(Get<Image>("a").IsRaycastTarget());
    list.Load();
    EXPECT_TRUE(Find("a").IsActive()) << "it may have waited for that";
}

TEST_F(HOEffectsTest, CountersTakeEachSenderOnce) {
    AddAll(
        R"([ { "name": "bar", "components": [ { "type": "HOProgressBarController", "ProgressBarIndicators": [ "/l1", "/l2", "/l3" ], "Value": 1 } ] },
                { "name": "l1" }, { "name": "l2" }, { "name": "l3" } ])");
    WakeWithPanels();
    auto& bar = Get<HOProgressBarController>("bar");
    const int sender = 0, other = 0;
    bar.IncrementValue(&sender);
    bar.IncrementValue(&sender);
    EXPECT_TRUE(Find("l2").IsActive());
    EXPECT_FALSE(Find("l3").IsActive());
    bar.SetValue(&other, 7);
    EXPECT_TRUE(Find("l3").IsActive());
}

// As when a lid is opened again and again.
TEST_F(HOEffectsTest, CountWheneverTheyArePlayed) {
    AddAll(
        R"([ { "name": "mouse", "active": false }, { "name": "counter", "components": [ { "type": "HOActionsByCounter",
                  "_actionsByCounter": [ { "Count": 2, "ActionSteps": [ { "PUTONLOCATION": "/mouse" } ] } ] } ] } ])");
    WakeWithPanels();
    AdditionalHideEffectActionsByCounter effect;
    effect.hOActionsByCounter = Get<HOActionsByCounter>("counter");
    effect.ShowEffect({}, {});
    effect.SetLastState();
    EXPECT_FALSE(Find("mouse").IsActive()) << "it was only shown again";
    effect.ShowEffect({}, {});
    EXPECT_TRUE(Find("mouse").IsActive());
}

TEST_F(HOEffectsTest, EventsArePackedByThirtyTwo) {
    std::vector<std::string> names;
    for (int i = 0; i < 33; ++i) names.push_back("event" + std::to_string(i));
    EventBits events;
    events.Number(names);
    events.Set("event31", true);
    events.Set("event32", true);
    events.Store("ho_test");
    EXPECT_EQ(static_cast<unsigned>(SaverAdapter::GetInt("ho_test_0")), 1u << 31);
    EXPECT_EQ(SaverAdapter::GetInt("ho_test_1"), 1);

    EventBits again;
    again.Number(names);
    again.Load("ho_test");
    EXPECT_TRUE(again.IsDone("event31") && again.IsDone("event32"));
    again.Set("event32", false);
    EXPECT_FALSE(again.IsDone("event32"));

    Report::Capture reports;
    EXPECT_FALSE(again.IsDone("stranger"));
    again.Number({"twin", "twin"});
    EXPECT_EQ(reports.Lines().size(), 2u);
}
