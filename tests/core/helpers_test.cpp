#include "core/bits.h"
#include "core/collections.h"
#include "core/log.h"
#include "core/simple_pool.h"
#include "core/singleton.h"
#include "core/time_texts.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/drawing/screen.h"
#include "engine/engine.h"
#include "engine/text/text.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

TEST(Bits, AreSetAndClearedWholeMasksAtATime) {
    EXPECT_LT(BitOperations::Add(0, Bits::GetBit(31)), 0);
    EXPECT_TRUE(BitOperations::Contains(Bits::GetBit(31), Bits::GetBit(31)));
    EXPECT_TRUE(BitOperations::Contains(0, 0));
    EXPECT_EQ(BitOperations::Remove(5, 7), 5);
    EXPECT_EQ(BitOperations::Remove(7, 5), 2);
}

TEST(TimerMethods, WritesTimesAsPlayersReadThem) {
    const std::map<int, std::string> texts = {{0, "00:00"},          {9, "00:09"},         {75, "01:15"},
                                              {3599, "59:59"},       {3600, "01:00:00"},   {86399, "23:59:59"},
                                              {86400, "1.00:00:00"}, {90061, "1.01:01:01"}};
    for (const auto& [seconds, text] : texts) EXPECT_EQ(TimerMethods::ConvertSecondsToTimeString(seconds), text);

    const std::map<std::string, std::string> formats = {
        {"mm\\:ss", "01:05"}, {"s\\s", "5s"}, {"d hh", "1 02"}, {"m", "1"}, {"\\", ""}};
    for (const auto& [format, text] : formats) EXPECT_EQ(TimerMethods::Format(93665, format), text) << format;
}

TEST(Collections, PickMoveAndWrap) {
    Engine engine;
    using namespace CollectionExtensions;
    const std::vector<int> five(5);
    for (const auto& [value, index] : std::map<int, int>{{7, 0}, {5, 0}, {4, 4}, {0, 0}, {-1, 4}})
        EXPECT_EQ(GetClampedIndex(five, value), index) << value;

    const auto moved = [](int first, int second) {
        std::vector<char> list = {'A', 'B', 'C', 'D'};
        Swap(list, first, second);
        return std::string(list.begin(), list.end());
    };
    EXPECT_EQ(moved(0, 2), "BACD");
    EXPECT_EQ(moved(2, 0), "CABD");
    EXPECT_EQ(moved(0, 4), "BCDA");
    EXPECT_EQ(moved(1, 1), "ABCD");

    std::map<char, int> picks;
    for (int i = 0; i < 1000; ++i) ++picks[GetRandomElementExcept<char>({'a', 'a', 'b', 'c'}, {'c'})];
    EXPECT_EQ(picks.size(), 2u);
    EXPECT_NEAR(picks['a'], 500, 100) << "a repeated element is no likelier";
}

TEST(Collections, ShuffleInFourWaysAndLoseNothing) {
    Engine engine;
    using namespace CollectionExtensions;
    std::vector<std::string> seen;
    for (void (*shuffle)(std::vector<char>&) :
         {&Shuffle<char>, &DurstenfeldShuffle<char>, &KnuthShuffle<char>, &LinqShuffle<char>}) {
        std::set<std::string> orders;
        for (int seed = 0; seed < 200; ++seed) {
            Random::Get().Seed(seed);
            std::vector<char> list = {'a', 'b', 'c'};
            shuffle(list);
            orders.emplace(list.begin(), list.end());
            if (seed == 7) seen.emplace_back(list.begin(), list.end());
        }
        EXPECT_EQ(orders, (std::set<std::string>{"abc", "acb", "bac", "bca", "cab", "cba"}));
    }
    EXPECT_EQ(seen[0], seen[1]) << "from the same draws";
    EXPECT_THROW(GetRingIndex(std::vector<int>(), 1), std::out_of_range);
}

TEST(Collections, ForgetKeysThatAreGone) {
    Engine engine;
    SceneObject& tree = World::Get().Create("tree");
    std::vector<std::pair<Ref<SceneObject>, int>> ages = {{tree, 90}, {World::Get().Create("house"), 40}};
    DictionaryExtensions::RemoveNullKeys(ages);
    EXPECT_EQ(ages.size(), 2u);
    World::Get().DestroyNow(tree);
    EXPECT_TRUE(DictionaryExtensions::HasNullKeys(ages));
    DictionaryExtensions::RemoveNullKeys(ages);
    EXPECT_EQ(ages.size(), 1u);
}

struct Door {
    std::string Open(int) { return Log::AddCallerName(); }
};

TEST(Log, IsSilentForPlayersAndWritesParametersAsJson) {
    Engine engine;
    Report::Capture reports;
    Log::SetLevel(Log::LogLevel::None);
    Log::Error(Log::LogType::Developer, "heard by nobody");
    EXPECT_EQ(reports.Lines(), std::vector<std::string>());
    EXPECT_TRUE(Log::IsInvalidLogLevel(Log::LogLevel::Error, Log::LogType::Developer));

    const std::vector<Json> b = {"b"}, none;
    EXPECT_EQ(Log::Format("a {0}", b), "a \"b\"");
    EXPECT_EQ(Log::Format("a {0}"), "a null");
    EXPECT_EQ(Log::Format("a {0}", none), "a {0}");
    EXPECT_EQ(Log::Format("{0}", std::vector<Json>{std::string(1500, 'x')}).size(), 1000u);
    EXPECT_EQ(Log::GetFormattedString(std::vector<Json>{1, nullptr, true}), " 1; null; true;");
    EXPECT_EQ(Door().Open(1), "<b>[Door]</b> ");
}

class Bubble : public Component {};

TEST(SimplePool, GivesTheLastOneBackAndForgetsTheDead) {
    Engine engine;
    World& world = World::Get();
    SimplePool<Bubble> pool([&]() -> Bubble& { return world.Create("bubble").AddComponent<Bubble>(); });
    Bubble &first = pool.Pop(), &second = pool.Pop();
    pool.Push(first);
    pool.Push(second);
    EXPECT_FALSE(second.Object().IsActive());
    EXPECT_EQ(&pool.Pop(), &second);
    EXPECT_TRUE(second.Object().IsActive());
    world.DestroyNow(first.Object());
    EXPECT_TRUE(pool.Pop().Object().IsActiveInHierarchy());
}

class OnlyOne : public Singleton<OnlyOne> {};
class Lasting : public PersistentSingleton<Lasting> {};

TEST(Singletons, TheFirstOneCountsUntilItGoes) {
    Engine engine;
    World& world = World::Get();
    auto& first = world.Create("first").AddComponent<OnlyOne>();
    auto& second = world.Create("second").AddComponent<OnlyOne>();
    EXPECT_EQ(OnlyOne::Instance, &first);
    world.DestroyNow(second.Object());
    EXPECT_EQ(OnlyOne::Instance, &first);
    world.DestroyNow(first.Object());
    EXPECT_FALSE(OnlyOne::Instance);

    Scene& scene = world.AddScene("first_scene");
    world.Wake(scene);
    world.Create("lasting", scene).AddComponent<Lasting>();
    world.Unload(scene);
    EXPECT_TRUE(Lasting::Instance);
}

TEST(FpsView, CountsWithoutHurry) {
    struct Case {
        int refreshRate;
        float frame;
        int framesUntilTold;
        const char* told;
    };
    for (const Case& one :
         {Case{60, 1 / 16.0f, 10, "16"}, Case{60, 1 / 256.0f, 26, "256"}, Case{240, 1 / 16.0f, 10, "16"}}) {
        Engine engine;
        Screen::Get().SetRefreshRate(one.refreshRate);
        const Text& number = *Instantiate(*Prefabs::Get().Find("front/fps")).GetInChildren<Text>();
        for (int i = 1; i < one.framesUntilTold; ++i) engine.Frame(one.frame);
        EXPECT_EQ(number.GetText(), "") << one.told;
        engine.Frame(one.frame);
        engine.Frame(one.frame);
        EXPECT_EQ(number.GetText(), one.told);
    }
}
