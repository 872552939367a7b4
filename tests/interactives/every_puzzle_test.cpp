#include "core/drag_drop_help_methods.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/input/pointer_events.h"
#include "kits/base_drag_n_drop.h"
#include "kits/interactive_manager.h"
#include "kits/stages/stage_controller_base.h"
#include "scenes/zz_controller.h"
#include "tests/driver/forged.h"
#include "tests/driver/scenes_with.h"
#include "tests/minigames/look.h"
#include "tests/play/beginner.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <random>

namespace {

struct Puzzle {
    std::string room, name;
    friend std::ostream& operator<<(std::ostream& out, const Puzzle& puzzle) { return out << puzzle.name; }
};

std::vector<Puzzle> AllPuzzles() {
    std::vector<Puzzle> all;
    for (const auto& [room, prefab] : UsesOf("interactives/"))
        all.push_back({room, prefab.substr(prefab.find('/') + 1)});
    return all;
}

// The puzzles inside places. Whoever has one needs no test for what all of them must bear.
class EveryPuzzle : public testing::TestWithParam<Puzzle>, protected Beginner {
protected:
    // A tool hung elsewhere, something was chosen or open, a sequence begun, a piece stood on its head.
    static bool IsLeftInTheMiddle() {
        const auto puzzles = {"two_grabs",   "lemon_ink",   "tide_table",  "organs",
                              "lost_gloves", "heavy_light", "hollow_tiles"};
        return std::ranges::count(puzzles, GetParam().name) > 0;
    }

    // What the hint marks lies below a guest, who gets up first, or is a table that takes back whatever is dropped.
    static bool IsGoalCovered() { return GetParam().name == "dinner_party" || GetParam().name == "mouse_scales"; }

    EveryPuzzle() : Beginner(0, GetParam().room) { HearOut(); }

    InteractiveManager& Manager() const {
        return *World::Get().Find("intr_" + GetParam().name, Search::WithInactive)->Get<InteractiveManager>();
    }
    bool IsWon() const { return Manager().IsInteractiveWon(); }
    Look Looks() { return {*this, Manager().Object()}; }
    std::string Saved() const { return SaverAdapter::GetString("intr_" + GetParam().name); }

    void Load(const std::string& saved) {
        SaverAdapter::SetString("intr_" + GetParam().name, saved);
        Manager().Object().SetActive(false);
        Manager().Object().SetActive(true);
        Frames(3);
    }

    // As if the story had led there.
    void Open() {
        const auto* zone = dynamic_cast<ZZController*>(Manager().HintableRoot());
        if (!zone || zone->Object().IsActiveInHierarchy()) return;
        if (IsShown("cats_eye/open")) Press("cats_eye/open").Wait(3).HearOut();
        for (SceneObject* way = zone->Gate(); way; way = way->Parent()) way->SetActive(true);
        Press(zone->Gate()->Name()).Settle().Wait(2);
    }
    // Presses or drags something, right or wrong.
    void TryAnything(std::mt19937& chance) {
        std::vector<Vec2> places;
        for (Component* component : Manager().Object().GetAllInChildren<Component>())
            if (dynamic_cast<IPointerDown*>(component) || dynamic_cast<IPointerClick*>(component))
                if (const auto place = PlaceToPress(component->Object())) places.push_back(*place);
        if (places.empty()) return;
        const Vec2 from = places[chance() % places.size()], to = places[chance() % places.size()];
        if (chance() % 2 == 0)
            Press(from).Frames(3);
        else
            Drag(from, to).Frames(3);
        const auto isInHand = [] { return DragDropHelpMethods::IsUnheld() || BaseDragNDrop::IsDragging(); };
        for (int i = 0; i < 2 && isInHand(); ++i) Press(to).Frames(12);  // or what lay there is by now
        Pause();
    }
    void Close() {
        if (const auto* zone = Manager().HintableRoot()) Press(zone->Object().Name() + "/close").Settle().Wait(1);
    }
};

INSTANTIATE_TEST_SUITE_P(Interactives, EveryPuzzle, testing::ValuesIn(AllPuzzles()),
                         [](const auto& puzzle) { return puzzle.param.name; });

}  // namespace

TEST_P(EveryPuzzle, IsWonByItsHintsWithBreaksInTheMiddle) {
    const auto& [room, name] = GetParam();
    Open();
    Screenshot("puzzle_" + name + "_1_wide", 1707, 768).Screenshot("puzzle_" + name + "_1").HearOut();
    for (int steps = 0; !IsWon(); ++steps) {
        ASSERT_LT(steps, 80) << "the hints go round in circles";
        AllowHelp();
        ASSERT_TRUE(FollowHint()) << "after " << steps << " steps";
        if (IsWon() || steps > 1) continue;
        const std::string saved = Saved();
        const Look left = Looks();
        if (steps == 0)
            Close();
        else
            Restart(room).HearOut();
        Open();
        HearOut();
        EXPECT_EQ(Saved(), saved) << "it goes on where the player left it";
        const std::string differences = Looks().DifferencesFrom(left);
        EXPECT_TRUE(saved.empty() || IsLeftInTheMiddle() || differences.empty()) << differences;
        if (steps == 1) Screenshot("puzzle_" + name + "_2");
    }
    for (auto* stage : Manager().Object().GetAllInChildren<AMgStageControllerBase>(Search::WithInactive))
        EXPECT_TRUE(stage->GetHintObject().empty()) << "it is won although something is still wrong";
    Wait(1).Screenshot("puzzle_" + name + "_3_won").HearOut();
    Restart(room).Wait(1).HearOut();
    EXPECT_TRUE(IsWon());
    EXPECT_FALSE(Manager().IsHintable());
}

// Another seed makes others: GTEST_RANDOM_SEED=7 ./test -R AnyMistake
TEST_P(EveryPuzzle, IsWonByItsHintsAfterAnyMistake) {
    if (IsGoalCovered()) return;
    std::mt19937 chance(static_cast<unsigned>(GTEST_FLAG_GET(random_seed)));
    Open();
    for (int steps = 0; !IsWon(); ++steps) {
        ASSERT_LT(steps, 80) << "the hints go round in circles";
        if (steps < 12) TryAnything(chance);
        if (IsWon()) break;
        AllowHelp();
        ASSERT_TRUE(FollowHint()) << "after " << steps << " steps";
    }
}

TEST_P(EveryPuzzle, BeginsAnewIfWhatWasSavedCantBeUsed) {
    for (const char* saved : {"", "[3", "{}", R"({ "CurrentStageIndex": 9, "_serializedStageStates": [ "", "{}" ] })",
                              R"({ "_serializedStageStates": [ "", "", "" ] })"}) {
        SaverAdapter::SetString("intr_" + GetParam().name, saved);
        Warned("what was saved of intr_" + GetParam().name);
        SaverAdapter::Save();
        Restart(GetParam().room).HearOut();
        Open();
        HearOut();
        EXPECT_TRUE(IsWon() || !Manager().GetHintObject().empty()) << "after '" << saved << "'";
    }
}

// The game may end between a move and what follows from it. What it saved until then leads to the win, too.
TEST_P(EveryPuzzle, GoesOnFromWhateverIsInItsSave) {
    Open();
    std::vector<std::string> saves;
    std::vector<Subscription> listening;
    for (auto* stage : Manager().Object().GetAllInChildren<AMgStageControllerBase>(Search::WithInactive))
        listening.push_back(stage->OnStateUpdate.Listen([&](const std::string&) { saves.push_back(Saved()); }));
    for (int steps = 0; !IsWon() && steps < 80; ++steps) {
        AllowHelp();
        ASSERT_TRUE(FollowHint());
    }
    listening.clear();
    if (saves.size() > 1)
        for (const std::string& forged : Forged(saves[1])) saves.push_back(forged);
    Warned("what was saved of intr_" + GetParam().name);
    for (const std::string& saved : saves) {
        if (IsWon()) {
            BeginAnew(GetParam().room).HearOut();
            Open();
        }
        Load(saved);
        Until("it goes on after " + saved, [&] { return IsWon() || !Manager().GetHintObject().empty(); });
    }
}

TEST(Interactives, GiveBackToTheOneThatWasOpenBefore) {
    Play game("rm_museum_bedroom");
    game.HearOut();
    const Ref<InteractiveManager>& active = PlayerInfo::Instance->ActiveInteractive;
    const InteractiveManager* door = active.Get();
    ASSERT_TRUE(door);
    SceneObject &second = World::Get().Create("intr_second", game.Find("last_door").GetScene()),
                &third = World::Get().Create("intr_third", second.GetScene());
    second.AddComponent<InteractiveDummy>();
    third.AddComponent<InteractiveDummy>();
    EXPECT_EQ(active->Object().Name(), "intr_third");
    second.SetActive(false);
    EXPECT_EQ(active->Object().Name(), "intr_third") << "closing another one changes nothing";
    third.SetActive(false);
    EXPECT_EQ(active.Get(), door);
}
