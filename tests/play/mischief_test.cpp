#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/base/random.h"
#include "tests/play/beginner.h"

#include <gtest/gtest.h>

#include <array>
#include <random>

namespace {

// Presses and drags anywhere and at any time, and finds the way to the end all the same.
class Restless : public Beginner {
public:
    explicit Restless(unsigned seed) : _chance(seed) { Random::Get().Seed(seed); }

    void MakeMischief(int moves) {
        for (int i = 0; i < moves && IsInGame(); ++i) MakeOne();
        CalmDown();
    }

private:
    bool IsInGame() const { return Place() != "rm_outro" && Place() != "MainMenuPort"; }

    void MakeOne() {
        switch (_chance() % 12) {
            case 0:
                Drag(Anywhere(), Anywhere());
                break;
            case 1:
                Point(Anywhere()).Hold().Point(Anywhere()).Release();
                break;  // a flick
            case 2: {
                const Vec2 place = Anywhere();
                Press(place).Press(place);
                break;
            }
            case 3:
                Wait(static_cast<float>(_chance() % 20) / 10);
                break;
            case 4:
            case 5:
            case 6:
                PressAny(AnyButton());
                break;
            case 7:
                if (_chance() % 16 == 0) ComeBack();  // it dies in the middle of whatever is going on
                break;
            default:
                Press(Anywhere());
        }
    }

    std::string_view AnyButton() {
        static constexpr std::array Buttons = {"hint", "skip", "map", "menu", "task", "back", "close", "diary", "go"};
        return Buttons[_chance() % Buttons.size()];
    }

    // Half the time on the interface, where the buttons are.
    Vec2 Anywhere() {
        const Vec2 place{static_cast<float>(_chance() % 1024) - 512, static_cast<float>(_chance() % 768) - 384};
        return _chance() % 3 ? place : Vec2{place.x, place.y > 0 ? 340.f : -330.f};
    }

    // What a player does who wants to go on: closes whatever lies over the game.
    void CalmDown() {
        if (Place() == "rm_outro") return;
        Wait(0.5f).Press(Vec2{0, 200}).Wait(1);  // puts down what is carried
        Until("the way is over", [] { return !SceneTransition::IsLoadingInProgress(); });
        HearOut().Wait(3).HearOut();
        if (Place() == "MainMenuPort") ComeBack();
        for (int tries = 0; Place() != "rm_outro" && !CanGoOn(); ++tries) {
            if (tries == 20) {
                Screenshot("mischief");
                FAIL() << "nothing leads back into the game: see screenshots/mischief.png";
            }
            for (const char* button : {"no", "cancel", "ok", "close", "continue", "back"})
                if (PressAny(button)) break;
            HearOut().Wait(2);
        }
    }
    bool CanGoOn() const { return PlaceToPress(Find("buttons/hint")) || PlaceToPress(Find("buttons/skip")); }
    bool PressAny(std::string_view name) {
        for (const Component* component : World::Get().FindAll<Component>()) {
            if (component->Object().Name() != name) continue;
            if (const auto place = PlaceToPress(component->Object())) {
                Press(*place);
                return true;
            }
        }
        return false;
    }

    void ComeBack() { Restart(std::string(PlayerInfo::Instance->GetCurrentScene())); }

    std::mt19937 _chance;
};

class Mischief : public testing::TestWithParam<unsigned> {};

}  // namespace

TEST_P(Mischief, NeverBarsTheWayToTheEnd) {
    Restless game(GetParam());
    game.FollowHintsToTheEnd([&] { game.MakeMischief(8); });
}

INSTANTIATE_TEST_SUITE_P(Any, Mischief, testing::Values(2, 10));
