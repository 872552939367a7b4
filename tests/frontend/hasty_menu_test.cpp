#include "core/scene_transition.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "engine/ui/button.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

#include <random>

namespace {

// Presses whatever can be pressed before the game begins, twice, and without waiting for anything.
class Hasty : public Play {
public:
    explicit Hasty(unsigned seed) : Play("first_scene"), _chance(seed) {}

    void PressAround(int times) {
        while (times-- > 0) {
            if (Input::Get().IsQuitWanted() || IsInGame()) Restart();
            const std::vector<Vec2> places = PlacesOfButtons();
            if (!places.empty()) {
                const Vec2 place = places[_chance() % places.size()];
                Press(place).Press(place);
            }
            if (_chance() % 4 == 0) Type(std::string(1, static_cast<char>('a' + _chance() % 26)));
            Frames(static_cast<int>(_chance() % 12));
        }
    }

    // Closes whatever is open, as somebody does who wants to play now.
    void FindTheMenu() {
        for (int tries = 0; !FindButton("play"); ++tries) {
            if (tries == 40) {
                Screenshot("hasty_menu");
                FAIL() << "nothing leads back to the menu: see screenshots/hasty_menu.png";
            }
            if (Input::Get().IsQuitWanted() || IsInGame()) Restart();
            for (const char* name : {"accept", "skip", "leave", "no", "ok", "close", "back"}) {
                const auto place = FindButton(name);
                if (!place) continue;
                if (IsNameWanted()) Press("create/box/name").Type("Ada" + std::to_string(tries));
                Press(*place);
                break;
            }
            Wait(0.7f);
        }
    }

    void BeginToPlay() {
        Press(*FindButton("play")).Wait(1);
        const auto goOn = FindButton("continue");
        Press(goOn ? *goOn : FindButton("ok").value());
        Until("the first place is there", [] { return IsInGame() && !SceneTransition::IsLoadingInProgress(); });
    }

private:
    static bool IsInGame() { return SceneTransition::CurrentSceneName().starts_with("rm_quay"); }

    bool IsNameWanted() const { return World::Get().Find("create") && PlaceToPress(Find("create/box/name")); }

    std::vector<Vec2> PlacesOfButtons() const {
        std::vector<Vec2> places;
        for (const Button* button : World::Get().FindAll<Button>())
            if (const auto place = PlaceToPress(button->Object())) places.push_back(*place);
        return places;
    }
    std::optional<Vec2> FindButton(std::string_view name) const {
        for (const Button* button : World::Get().FindAll<Button>())
            if (button->Object().Name() == name)
                if (const auto place = PlaceToPress(button->Object())) return place;
        return {};
    }

    std::mt19937 _chance;
};

class HastyMenu : public testing::TestWithParam<unsigned> {};

}  // namespace

TEST_P(HastyMenu, AlwaysLetsThePlayerBegin) {
    Hasty game(GetParam());
    for (int round = 0; round < 4 && !HasFatalFailure(); ++round) {
        game.PressAround(40);
        game.FindTheMenu();
    }
    if (!HasFatalFailure()) game.BeginToPlay();
}

INSTANTIATE_TEST_SUITE_P(Any, HastyMenu, testing::Values(5, 10, 28));
