#include "core/player_info.h"
#include "core/settings.h"
#include "hints/hint_animation_controller.h"
#include "hints/hint_controller.h"
#include "interface/skip_hint_timer_manager.h"
#include "inventory/inventory.h"
#include "scenes/actions/on_drop_event.h"
#include "scenes/gate_controllers.h"
#include "scenes/location_controller.h"
#include "scenes/zone_controller_base.h"
#include "tests/driver/give.h"
#include "tests/play/beginner.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <random>

namespace {

// Does what can be done in any order, goes back to where there is nothing left, and looks into close-ups and away
// again. So the hint button is asked in states to which hints alone never lead.
class Wanderer : public Beginner {
public:
    explicit Wanderer(unsigned seed) : _chance(seed) {}

    void Wander() {
        if (!Place().starts_with("rm_") || !LocationController::Current) return;
        std::vector<Ref<SceneObject>> targets;
        const ZoneControllerBase* zone = PlayerInfo::Instance->ActiveZone().Get();
        for (const auto& hintable : zone ? zone->Hintables() : LocationController::Current->GetIHintables())
            if (bool isReset; hintable && hintable->IsHintable())
                for (SceneObject* target : hintable->GetHintTarget(isReset)) targets.push_back(target);
        for (const GateToSceneController* gate : World::Get().FindAll<GateToSceneController>())
            targets.push_back(gate->Object());
        if (!targets.empty()) Do(targets[_chance() % targets.size()]);
    }

private:
    void Do(const Ref<SceneObject>& target) {
        const auto place = target ? PlaceToPress(*target) : std::nullopt;
        if (!place) return;
        const auto* drop = target->Get<OnDropEvent>();
        const SceneObject* item =
            drop && drop->InvObj() ? Inventory::Instance->FindObjectInInventory(drop->InvObj()->FileName()) : nullptr;
        if (const auto icon = item ? PlaceToPress(*item) : std::nullopt)
            Drag(*icon, *place);
        else
            Press(*place);
        Pause();
    }

    std::mt19937 _chance;
};

class HintsFromAnyState : public testing::TestWithParam<unsigned> {};

}  // namespace

TEST(Hints, LeadFromTheFirstEveningToTheEnd) {
    Beginner game;
    game.FollowHintsToTheEnd();
}

TEST(Hints, LeadToTheSameEndThroughThirtySuddenDeaths) {
    Beginner game(30);
    game.FollowHintsToTheEnd();
    EXPECT_EQ(game.KillsLeft(), 0);
}

// As long as something leads the player through a scene of its own, the hint is its.
TEST(Hints, AreAskedOfWhatLeadsThePlayerNow) {
    Play game("rm_quay");
    const auto marked = [&] {
        Settings::Instance->IntGamemodeOptions[INTOPTIONS::HINTTIME] = 1;
        game.Until("there is a hint", [] { return SkipHintTimerManager::IsHintLoaded(); });
        game.Press("buttons/hint").Wait(0.5f);
        const auto marks = World::Get().FindAll<HintAnimationController>();
        return marks.size() == 1 ? marks.front()->Object().Parent()->Name() : "";
    };
    const std::string next = marked();
    game.Wait(5);
    HintController::Instance->SetCustomHint("rm_quay", [&] { return std::vector{&game.Find("into_boat")}; });
    EXPECT_EQ(marked(), "into_boat");
    game.Restart();
    EXPECT_EQ(marked(), next) << "what led the player hasn't come back";
    game.Restart("rm_workshop");
    EXPECT_EQ(marked(), "");
    EXPECT_TRUE(game.IsShown("go_to_location")) << "it is to be continued elsewhere";
}

// Whoever has hung up the rope first can't ring the bells before the lamp has shown in which order.
TEST(Hints, LeadToTheLampWhileTheBellsWaitForIt) {
    Play game("rm_lighthouse");
    PlayerInfo::Instance->SetEventDone("use_rope");
    game.Restart().Wait(1).HearOut();
    Give(game, "inv_lens");
    Settings::Instance->IntGamemodeOptions[INTOPTIONS::HINTTIME] = 1;
    game.Until("there is a hint", [] { return SkipHintTimerManager::IsHintLoaded(); });
    game.Press("buttons/hint").Wait(0.5f).Screenshot("hint_to_lamp");
    std::vector<std::string> marked;
    for (const auto* mark : World::Get().FindAll<HintAnimationController>())
        marked.push_back(mark->Object().Parent()->Name());
    EXPECT_NE(std::ranges::find(marked, "use_lens_lamp"), marked.end()) << testing::PrintToString(marked);
}

TEST_P(HintsFromAnyState, LeadToTheEnd) {
    Wanderer game(GetParam());
    game.FollowHintsToTheEnd([&] { game.Wander(); });
}

INSTANTIATE_TEST_SUITE_P(Wanderers, HintsFromAnyState, testing::Values(1, 2, 3));
