#include "core/editions.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/assets/folders.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/pointer.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_notes.h"
#include "hidden_objects/pages/ho_pages_base.h"
#include "tests/hidden_objects/hidden_scene.h"
#include "tests/minigames/mini_game.h"

#include <gtest/gtest.h>

#include <algorithm>

// What every search of a whole scene must bear, now and later: one test for each ho_ scene there is.

namespace {

std::vector<std::string> AllSearches() {
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator(Folders::Content() / "scenes"))
        if (const std::string name = file.path().stem(); name.starts_with("ho_")) names.push_back(name);
    std::sort(names.begin(), names.end());
    return names;
}

class EverySearch : private ErrorsFail, public testing::TestWithParam<std::string> {
protected:
    const std::string& Name() const { return GetParam(); }
    int CountFound() const {
        return HOManager::CurrentHO() ? HOManager::CurrentHO()->GetCurrentCorrectClicksCount() : 0;
    }
    bool FindMore(unsigned seed, int count) {
        const int enough = CountFound() + count;
        return _game.FindEverything(seed, [&] { return !HOManager::CurrentHO() || CountFound() >= enough; });
    }
    void DoAsHintsSayUntil(const std::function<bool()>& isEnd) {
        for (int hints = 0; !isEnd() && hints < 150; ++hints) {
            _game.HearOut().Wait(0.5f);
            if (!isEnd()) _game.DoAsTheHintSays();
        }
    }

    // Each picture and text of the scene and its panels that is there to be seen.
    std::set<std::string> WhatIsSeen() const {
        std::set<std::string> seen;
        const auto add = [&](const auto& drawn, const std::string& text) {
            const std::string path = drawn.Object().Path();
            const bool isOfSearch = path.starts_with(Name()) || path.find("/ho") != path.npos;
            if (isOfSearch && drawn.IsEnabled() && drawn.GetColor().a > 0.05f) seen.insert(path + text);
        };
        for (const SpriteRenderer* sprite : World::Get().FindAll<SpriteRenderer>()) add(*sprite, "");
        for (const Image* image : World::Get().FindAll<Image>()) add(*image, "");
        for (const Text* text : World::Get().FindAll<Text>()) add(*text, ": " + text->GetText());
        return seen;
    }
    static std::string Difference(const std::set<std::string>& former, const std::set<std::string>& now) {
        std::string lines;
        for (const std::string& line : former) lines += now.contains(line) ? "" : "  gone: " + line + "\n";
        for (const std::string& line : now) lines += former.contains(line) ? "" : "  new: " + line + "\n";
        return lines;
    }

    HiddenScene _game{GetParam()};
};

INSTANTIATE_TEST_SUITE_P(Searches, EverySearch, testing::ValuesIn(AllSearches()),
                         [](const auto& search) { return search.param; });

}  // namespace

TEST_P(EverySearch, CanBeWonInAnyOrder) {
    _game.Wait(1).Screenshot(Name() + "_1").Screenshot(Name() + "_1_phone", 1707, 768);
    for (unsigned seed = 0; seed < 3; ++seed) {
        ASSERT_TRUE(_game.FindEverything(seed));
        _game.Wait(2).Press("win/box/ok").HearOut();
        EXPECT_TRUE(PlayerInfo::IsEventDone(Name(), "win_" + Name()));
        _game.BeginAnew(Name()).HearOut();
    }
}

TEST_P(EverySearch, CanBeWonByFinger) { EXPECT_TRUE(_game.ByFinger().FindEverything(7)); }

// Away for a walk or killed, while things still fly and fade: it is the same search afterwards.
TEST_P(EverySearch, GoesOnWhereItWasLeft) {
    const bool hasPages = !World::Get().FindAll<HOPagesBase>().empty() ||  // which aren't kept
                          !World::Get().FindAll<HOSmallNoteController>().empty();
    for (unsigned round = 0; round < 4 && FindMore(round, 2) && HOManager::CurrentHO(); ++round) {
        _game.Frames(static_cast<int>(round) * 3);
        if (round % 2 == 0) _game.HearOut().Wait(3);
        const auto left = WhatIsSeen();
        _game.GoTo("rm_quay").GoTo(Name()).HearOut().Wait(3);
        const auto back = WhatIsSeen();
        if (round % 2 == 0 && !hasPages) {
            EXPECT_EQ(Difference(left, back), "") << "after a walk";
        }
        const int found = CountFound();
        _game.Restart().Wait(3);
        EXPECT_EQ(CountFound(), found);
        EXPECT_EQ(Difference(back, WhatIsSeen()), "") << "after a new start";
        FindMore(round + 10, 1);
        _game.Restart().Wait(1);
    }
    _game.Screenshot(Name() + "_2");
    EXPECT_TRUE(_game.FindEverything(5));
}

TEST_P(EverySearch, IsWonByFollowingTheHints) {
    DoAsHintsSayUntil(HiddenScene::IsWon);
    EXPECT_TRUE(HiddenScene::IsWon());
}

// A press on nothing finds nothing, and costs the award for a clean search.
TEST_P(EverySearch, RemembersPressesInVain) {
    const SceneObject& nothing = _game.Find("BackMissClickArea");
    const auto isNothing = [&](Vec2 place) { return Pointer::Get().HitAt(place) == &nothing; };
    Vec2 place{-600, -250};
    while (!isNothing(place) && place.y < 250) place = place.x < 600 ? place + Vec2{20, 0} : Vec2{-600, place.y + 20};
    ASSERT_TRUE(isNothing(place));
    const int found = CountFound();
    _game.Press(place).Wait(0.15f);
    EXPECT_EQ(CountFound(), found);
    EXPECT_EQ(SaverAdapter::GetBool(Name() + "_missclicked"),
              EditionManager::CurrentEdition() != EditionType::StandardEdition);
}

// From the keepsake room: what the story has found is left alone, and only the time is kept.
TEST_P(EverySearch, CanBePlayedAgain) {
    const auto play = [&](bool isStory) {
        PlayerInfo::Instance->IsStoryMode = isStory;
        PlayerInfo::SetCurrentLevelMode(isStory ? LevelMode::standart : LevelMode::replayHO);
        _game.GoTo("rm_quay").GoTo(Name()).HearOut().Wait(1);
    };
    const int before = CountFound();
    FindMore(1, 2);
    if (_game.Wait(6).IsShown("win/box/ok")) _game.Press("win/box/ok").HearOut();  // a short one is won by that
    play(true);
    const int found = CountFound();
    play(false);
    EXPECT_EQ(CountFound(), before);
    const auto isTold = [&] { return _game.IsShown("message"); };
    DoAsHintsSayUntil(isTold);
    EXPECT_TRUE(isTold());
    EXPECT_GT(SaverAdapter::CommonPlayerGetInt("replay_timer_" + Name()), 0);
    play(true);
    EXPECT_EQ(CountFound(), found);
}
