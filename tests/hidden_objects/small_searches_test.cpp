#include "core/player_info.h"
#include "engine/text/text.h"
#include "hidden_objects/framework/draggable_object.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/universal/mini_ho_controller.h"
#include "interface/bbt_controller.h"
#include "interface/interface_controller.h"
#include "museum/exhibit.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>

namespace {

struct SmallSearch {
    std::string room, name;
    friend std::ostream& operator<<(std::ostream& out, const SmallSearch& search) { return out << search.name; }
};

// Those that are played in a close-up of a museum room.
class SmallSearches : public testing::TestWithParam<SmallSearch> {
protected:
    void Open() { _game.HearOut().Press("mho_" + GetParam().name).Settle().Wait(1); }
    void Close() { _game.Press("zz_" + GetParam().name + "/close").Settle().Wait(1); }
    std::set<std::string> WhatIsDone() const {
        std::set<std::string> done;
        for (const auto& stage : dynamic_cast<MiniHOController&>(_game.Controller()).Stages)
            for (const std::string& event : stage->GetIDListForSaveInBit())
                if (_game.Controller().IsEventDone(event)) done.insert(event);
        return done;
    }
    std::size_t CountEvents() const {
        std::size_t events = 0;
        for (const auto& stage : dynamic_cast<MiniHOController&>(_game.Controller()).Stages)
            events += stage->GetIDListForSaveInBit().size();
        return events;
    }
    void Show(const std::string& when) {
        const std::string name = GetParam().name + "_" + when;
        _game.Screenshot(name).Screenshot(name + "_wide", 1707, 768);
    }

    HiddenScene _game{GetParam().room};
};

INSTANTIATE_TEST_SUITE_P(Museum, SmallSearches,
                         testing::Values(SmallSearch{"rm_locksmith", "tools"}, SmallSearch{"rm_card_room", "cards"},
                                         SmallSearch{"rm_marble_works", "marbles"}, SmallSearch{"rm_toy_loft", "toys"},
                                         SmallSearch{"rm_paper_cabinet", "herbarium"}),
                         [](const auto& search) { return search.param.name; });

}  // namespace

TEST_P(SmallSearches, CanBeWonInAnyOrder) {
    const auto& [room, name] = GetParam();
    for (unsigned seed = 0; seed < 12; ++seed) {
        Open();
        if (seed == 0) Show("1");
        ASSERT_TRUE(_game.FindEverything(seed));
        if (seed == 0) Show("3");
        _game.Wait(2);
        if (_game.IsShown("win/box/ok")) _game.Press("win/box/ok");  // or it was heard out with what was said last
        _game.Settle().Wait(1);
        EXPECT_FALSE(HOManager::CurrentHO());
        EXPECT_FALSE(_game.IsShown("zz_" + name)) << "there is nothing left to do in it";
        _game.HearOut();
        EXPECT_TRUE(_game.Get<Exhibit>("mho_" + name).IsAwake());
        if (seed == 0) _game.Screenshot(name + "_4_awake").Press("mho_" + name).Wait(0.5f);
        EXPECT_FALSE(_game.IsShown("zz_" + name));
        _game.BeginAnew(room);
    }
}

TEST_P(SmallSearches, AreWonByHintsAlone) {
    Open();
    for (int hints = 0; !HiddenScene::IsWon(); ++hints) {
        ASSERT_LT(hints, 80);
        _game.DoAsTheHintSays();
        _game.Settle().Wait(0.7f);
    }
}

TEST_P(SmallSearches, TakeNothingWrong) {
    Open();
    const bool isOfPairs = World::Get().FindAll<DraggableObject>(Search::WithInactive).empty();
    ASSERT_TRUE(_game.FindEverything(
        1, [&] { return WhatIsDone().size() >= 3 && (isOfPairs || !_game.WhatCanBeDragged().empty()); }));
    _game.Settle().Wait(1.5f);  // the last one may still be rolling home
    const auto done = WhatIsDone();
    const std::vector<SceneObject*> dragged = _game.WhatCanBeDragged();
    for (const SceneObject* thing : dragged) {
        const Vec2 place = thing->Position();
        for (const SceneObject* other : dragged)
            if (other->Get<DraggableObject>()->DropZone() != thing->Get<DraggableObject>()->DropZone())
                _game.Drag(place, other->Get<DraggableObject>()->DropZone()->Position()).Settle().Wait(1);
        EXPECT_LT((Vec2(thing->Position()) - place).Length(), 1) << thing->Name() << " doesn't come back";
    }
    const std::vector<SceneObject*> pressed = _game.WhatCanBePressed();
    if (isOfPairs)  // none of which lies on one page
        for (const SceneObject* thing : pressed)
            if (const auto place = _game.PlaceToPress(*thing)) _game.Press(*place).Settle().Wait(1);
    EXPECT_EQ(WhatIsDone(), done);
    EXPECT_EQ(_game.WhatCanBePressed(), pressed);
    EXPECT_EQ(_game.WhatCanBeDragged(), dragged);
}

TEST_P(SmallSearches, GiveBackWhatIsHeldWhileTheyAreShut) {
    Open();
    ASSERT_TRUE(_game.FindEverything(4, [&] { return !_game.WhatCanBeDragged().empty() || HiddenScene::IsWon(); }));
    _game.Settle().Wait(1);
    const auto dragged = _game.WhatCanBeDragged();
    if (dragged.empty()) return;  // pairs are only pressed
    const Vec2 place = dragged[0]->Position();
    _game.Point(*_game.PlaceToPress(*dragged[0])).Hold().Frames(4).Point(place + Vec2{60, 40}).Frames(2);
    _game.PressKey(Key::Escape).Frames(3).Release().Settle().Wait(1);
    EXPECT_FALSE(HOManager::CurrentHO());
    Open();
    EXPECT_LT((Vec2(dragged[0]->Position()) - place).Length(), 1) << dragged[0]->Name() << " doesn't come back";
}

TEST_P(SmallSearches, LoseNothingWhenTheGameDiesInTheMiddleOfAFind) {
    Open();
    for (const std::size_t count : {std::size_t(2), CountEvents()}) {
        ASSERT_TRUE(_game.FindEverything(3, [&] { return WhatIsDone().size() >= count; }));
        const auto done = WhatIsDone();
        _game.Restart();
        Open();
        EXPECT_EQ(WhatIsDone(), done);
    }
    _game.Wait(1);
    EXPECT_TRUE(HiddenScene::IsWon()) << "everything was done, but the end was never seen";
}

// The close-up is left in the middle, and then the game.
TEST_P(SmallSearches, GoOnWhereTheyWereLeft) {
    Open();
    ASSERT_TRUE(_game.FindEverything(1, [&] { return WhatIsDone().size() >= 3; }));
    _game.Settle().Wait(1);
    Show("2");
    const auto done = WhatIsDone();
    Close();
    EXPECT_FALSE(HOManager::CurrentHO());
    Open();
    EXPECT_EQ(WhatIsDone(), done);
    _game.Restart();
    Open();
    EXPECT_EQ(WhatIsDone(), done);
    Show("2_back");
    EXPECT_TRUE(_game.FindEverything(2));
}

// The list moves up just as a hand comes back for the next marble.
TEST(MarblesSearch, GivesWhatIsPressedWhileItsListMovesUp) {
    for (const bool isWhereItLay : {true, false})
        for (int late = 0; late < 4; ++late) {
            HiddenScene game("rm_marble_works");
            game.HearOut().Press("mho_marbles").Settle().Wait(1);
            game.Press("tray/wave").Settle().Wait(1.2f).Press("tray/heart").Settle().Wait(1.2f);
            const Vec2 first = game.Find("wave_drawn").Position(), second = game.Find("heart_drawn").Position();
            game.Drag("wave_drawn", "runs/wave_gate").Until("the list moves up", [&] {
                return Vec2(game.Find("heart_drawn").Position()) != second;
            });
            game.Frames(late).Drag(isWhereItLay ? second : first, game.Find("runs/heart_gate").Position());
            game.Settle().Wait(1.5f);
            EXPECT_TRUE(game.Controller().IsEventDone("runs_heart_gate")) << late << " frames late, " << isWhereItLay;
        }
}

TEST(MarblesSearch, OpensTheMenuThatIsPressedAsItsListBeginsToMove) {
    HiddenScene game("rm_marble_works");
    game.HearOut().Press("mho_marbles").Settle().Wait(1);
    game.Press("tray/wave").Settle().Wait(1.2f).Press("tray/heart").Settle().Wait(1.2f);
    const Vec2 second = game.Find("heart_drawn").Position();
    game.Drag("wave_drawn", "runs/wave_gate").Point(game.Find("hud/menu").Position()).Hold();
    game.Until("the list moves up", [&] { return Vec2(game.Find("heart_drawn").Position()) != second; });
    game.Release().Wait(1);
    EXPECT_TRUE(game.IsShown("panel/menu"));
}

// Whoever lets go anywhere over the right gutter, or above the one who waits there, has meant it.
TEST(MarblesSearch, TakesAMarbleAllAlongItsGutter) {
    for (const std::string where : {"runs/wave_run", "runs/whale"}) {
        HiddenScene game("rm_marble_works");
        game.HearOut().Press("mho_marbles").Settle().Wait(1).HearOut();
        game.Press("tray/wave").Settle().Wait(1.2f);
        game.Drag("wave_drawn", "runs/cockerel").Settle().Wait(1.5f);
        EXPECT_FALSE(game.Controller().IsEventDone("runs_wave_gate")) << "he waits for something else";
        game.Drag("wave_drawn", where).Settle().Wait(1.5f);
        EXPECT_TRUE(game.Controller().IsEventDone("runs_wave_gate")) << where;
    }
}

TEST(MarblesSearch, SaysWhoStillWaitsToWhoeverComesBack) {
    HiddenScene game("rm_marble_works");
    const auto isTold = [&](const std::string& words) {
        game.Wait(1);
        return InterfaceController::Bbt()->IsToBeRead() &&
               game.Get<Text>("bubble/text").GetText().find(words) != std::string::npos;
    };
    const auto open = [&] { game.HearOut().Press("mho_marbles").Settle(); };
    open();
    EXPECT_TRUE(isTold("the end of each gutter"));
    const auto haveAllTheirs = [&] {
        return std::ranges::all_of(std::array{"wave", "heart", "star", "sun", "leaf", "moon"}, [&](const char* marble) {
            return game.Controller().IsEventDone("runs_" + std::string(marble) + "_gate");
        });
    };
    ASSERT_TRUE(game.FindEverything(1, haveAllTheirs));
    game.Until("the frog is heard", [&] { return isTold("a button"); });
    game.HearOut().Press("zz_marbles/close").Settle();
    open();
    EXPECT_TRUE(isTold("a button"));
    game.Restart();
    open();
    EXPECT_TRUE(isTold("a button"));
}

// Whatever is picked up keeps its angle, or it would give its place away.
TEST(ToysSearch, HangsUpOnlyTheOneWhoseKeyIsWhereTheShadowHasIt) {
    HiddenScene game("rm_toy_loft");
    const auto open = [&] { game.HearOut().Press("mho_toys").Settle().Wait(1).HearOut().Wait(1).HearOut(); };
    open();
    for (const std::string name : {"kite_first", "kite_second", "kite_third", "kite"}) {
        const SceneObject& kite = game.Find("drawer_1/" + name);
        const float angle = kite.Angle(), size = kite.Scale().x;
        game.Press("drawer_1/" + name).Wait(0.3f);
        EXPECT_LT(std::abs(std::remainder(kite.Angle() - angle, 360)), 10) << name;
        EXPECT_GT(kite.Scale().x, size) << name << " isn't seen to be picked up";
        game.Press("kite_peg").Wait(1);
        EXPECT_EQ(InterfaceController::Bbt()->IsToBeRead(), name != "kite") << name << " is answered, if it is wrong";
        game.HearOut();
        EXPECT_EQ(game.Controller().IsEventDone("drawers_kite_peg"), name == "kite") << name;
        EXPECT_EQ(kite.Get<Image>()->IsEnabled(), name != "kite") << name << " is back in its drawer, if it is wrong";
    }
    EXPECT_TRUE(game.IsShown("kite_there/lamp"));
    game.Restart();
    open();
    EXPECT_TRUE(game.Get<Image>("drawer_1/kite_first").IsEnabled()) << "it comes back";
    EXPECT_FALSE(game.Get<Image>("drawer_1/kite").IsEnabled());
}
