#include "bonus_room/bonus_room_controller.h"
#include "bonus_room/secret_room_manager.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/animation/animator.h"
#include "engine/assets/folders.h"
#include "engine/base/files.h"
#include "engine/drawing/draw_order.h"
#include "engine/drawing/screen.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "interface/achievements_controller.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"
#include "scenes/finds.h"
#include "tests/driver/play.h"
#include "tests/engine/author.h"
#include "tests/minigames/mini_game.h"
#include "tests/own_folder.h"
#include "tests/scenes/authored_place.h"

#include <gmock/gmock.h>

#include <fstream>

namespace {

class Room : private ErrorsFail, public Play {
public:
    using Play::Play;

    static void FindSome(const std::string& type, int count, FoundList::State state = FoundList::Found) {
        FoundList list(type);
        for (int i = 0; i < count; ++i) list.Set(i, state);
        list.Keep();
        SaverAdapter::Save();
    }
};

}  // namespace

TEST(BonusRoom, LooksLikeARoom) {
    Room game("rm_quay");
    game.HearOut();
    for (const auto type : {ACHIEVEMENTTYPE::ONEMGNOSKIP, ACHIEVEMENTTYPE::THREEMGNOSKIP, ACHIEVEMENTTYPE::ONEHONOHINT,
                            ACHIEVEMENTTYPE::FIRSTGETITEM, ACHIEVEMENTTYPE::ALLPUZZLES, ACHIEVEMENTTYPE::NOMISSCLICKHO})
        SaverAdapter::CommonPlayerSetInt(AchievementsController::KeyOf(type), 1);
    Room::FindSome("Collectibles", 13);
    Room::FindSome("SecretRoom", 12);
    Room::FindSome("SecretRoom", 7, FoundList::Seen);
    game.Restart("BonusRoom").Wait(1).Screenshot("bonus_room").Screenshot("bonus_room_wide", 1707, 768);
    SaverAdapter::CommonPlayerSetBool("replay_unlocked_mg_tiles", true);
    SaverAdapter::CommonPlayerSetInt("replay_timer_mg_tiles", 75);
    game.Press("play_again/puzzles")
        .Wait(0.5f)
        .Screenshot("bonus_room_puzzles")
        .Press("play_again/searches")
        .Wait(0.5f);
    game.Press("doors/awards").Wait(1.2f).Settle().Wait(0.5f).Screenshot("bonus_room_awards");
    game.Point({-200, 90}).Wait(0.5f).Screenshot("bonus_room_award_label").Press("way_out/back").Wait(0.5f).Settle();
    game.Press("doors/bottles").Wait(1.2f).Settle().Wait(0.5f).Screenshot("bonus_room_bottles");
    game.Point({56, 10}).Wait(1).Screenshot("bonus_room_where_to_look");
    game.Press("place_3/bottle/glass").Wait(0.1f);
    EXPECT_LT(game.Get<CanvasGroup>("near_by/papers").Alpha(), 1) << "it grows dark behind the letter";
    game.Settle().Wait(0.5f).Screenshot("bonus_room_letter").Screenshot("bonus_room_letter_wide", 1707, 768);
    EXPECT_THAT(game.Get<Text>("papers/letter/paper/text").GetText(), testing::HasSubstr("stamp"));
    game.Press({-560, 0}).Settle().Press("place_13/bottle/glass").Wait(1).Screenshot("bonus_room_message");
    game.Press("near_by/message/close")
        .Wait(0.2f)
        .Settle()
        .Press(game.Find("place_14/bottle/glass").Position())
        .Wait(1);
    EXPECT_FALSE(game.IsShown("near_by/message")) << "that one is still to be found";
    game.Press("way_out/back").Wait(0.5f).Settle().Press("doors/picture").Wait(1.2f).Settle().Wait(0.5f);
    game.Screenshot("bonus_room_picture").Screenshot("bonus_room_picture_wide", 1707, 768);
}

// An author only writes them into the lists.
TEST(BonusRoom, HasAPlaceForLaterFindsAndNewMedals) {
    const OwnHome home{"later_finds"};
    const auto write = [&](const std::string& list, const std::string& old, const std::string& later) {
        std::string text = files::Read(Folders::Content() / list).value();
        std::ofstream(home.path / list) << text.replace(text.find(old), old.size(), later);
    };
    const std::string first = R"({ "_place": "rm_quay", "_localizationKey": "quay_1" })";
    write("Finds.json", "\n  ],", ",\n" + first + "\n  ],");
    write("Achievements.json", "art/awards/puzzle_1", "art/awards/pockets");

    Room game("BonusRoom", Play::Player::Experienced, home.path);
    const int count = FoundList("Collectibles").Length();
    Room::FindSome("Collectibles", count);
    game.Restart().Wait(1).Press("doors/awards").Wait(1.2f).Settle();
    EXPECT_EQ(game.Get<SpriteRenderer>("awards_wall/puzzle_1/medal").GetSprite(),
              Assets::Get().Load<Sprite>("art/awards/pockets"));
    game.Press("way_out/back").Wait(0.5f).Settle().Press("doors/bottles").Wait(1.2f).Settle();
    game.Screenshot("bonus_room_later_bottle").Press("place_" + std::to_string(count) + "/bottle/glass").Settle();
    EXPECT_THAT(game.Get<Text>("papers/letter/paper/text").GetText(), testing::HasSubstr("Is it dark where you are"));
}

TEST(BonusRoom, CelebratesANewAwardOnce) {
    Room game("rm_quay");
    game.HearOut();
    SaverAdapter::CommonPlayerSetInt(AchievementsController::KeyOf(ACHIEVEMENTTYPE::ONEMGNOSKIP), 1);
    SaverAdapter::Save();
    game.Restart("BonusRoom").Wait(1);
    for (const char* state : {"new_award", ""}) {
        game.Press("doors/awards").Wait(1.2f).Settle();
        EXPECT_EQ(game.Get<Animator>("awards_wall/puzzle_1").State(), state);
        game.Press("way_out/back").Wait(0.5f).Settle();
    }
    Room::FindSome("Collectibles", 1);
    for (const char* state : {"new_bottle", ""}) {
        game.Restart().Wait(1).Press("doors/bottles").Wait(1.2f).Settle();
        EXPECT_EQ(game.Get<Animator>("place_1/bottle/glass").State(), state);
    }
}

// A finger can't rest on an award and let it be read.
TEST(BonusRoom, TellsWhatAnAwardIsForAfterATouch) {
    Room game("BonusRoom");
    game.Wait(1).Press("doors/awards").Wait(1.2f).Settle();
    const Vec2 award = game.Find("awards_wall/puzzle_1").Position(),
               other = game.Find("awards_wall/puzzle_3").Position();
    for (const Vec2 place : {award, other}) {
        game.Touch(place).Wait(2);
        EXPECT_TRUE(game.IsShown("near_by/award"));
    }
    game.Touch({0, 360}).Wait(0.5f);
    EXPECT_FALSE(game.IsShown("near_by/award"));
    game.Touch(award).Wait(1).PressKey(Key::Back).Wait(1.2f).Settle();
    EXPECT_TRUE(game.IsShown("doors/awards"));
    EXPECT_FALSE(game.IsShown("near_by/award")) << "it is gone with the awards";
}

// It may hang on the wall itself, and be switched off with it.
TEST(BonusRoom, ShowsAnAwardsLabelOnlyBesideThePointer) {
    Room game("BonusRoom");
    SceneObject& label = game.Find("near_by/award");
    label.SetParent(&game.Find("awards_wall"));
    for (int visit = 0; visit < 2; ++visit) {
        game.Wait(1).Press("doors/awards").Point({0, 370}).Wait(1.2f).Settle();
        EXPECT_FALSE(label.IsActive());
        game.Point(game.Find("awards_wall/puzzle_1").Position()).Wait(1);
        EXPECT_TRUE(label.IsActive());
        game.PressKey(Key::Back).Wait(1.2f).Settle();
    }
}

TEST(BonusRoom, IsReachedFromAFindAndLeadsBackIntoPlay) {
    Room game("rm_workshop");
    game.HearOut()
        .Press("piece_5")
        .Wait(1.2f)
        .Press("bottle_6")
        .Wait(0.9f)
        .Screenshot("find_1_told")
        .Screenshot("find_1_told_wide", 1707, 768)
        .Press("piece_counter/slot")
        .ComeTo("BonusRoom")
        .Settle();
    EXPECT_TRUE(game.IsShown("picture_table/table")) << "it opens where the find belongs";
    game.Screenshot("find_2_in_the_bonus_room").Press("way_out/back");
    game.ComeTo("rm_workshop").Settle().Wait(1).Screenshot("find_3_back");
    EXPECT_TRUE(game.IsShown("buttons/hint"));
    EXPECT_EQ(InterfaceController::GetActivePanel(), "inventoryPanel");
    EXPECT_FALSE(game.IsShown("piece_5"));

    game.Press("bottle_5").Until("its message comes", [&] { return game.IsShown("find_messages/message_1"); });
    game.Wait(2).Press("find_messages/message_1").ComeTo("BonusRoom").Settle();
    EXPECT_TRUE(game.IsShown("bottle_window/window"));
    game.Quit();
    game.Restart("rm_workshop").HearOut();
    EXPECT_EQ(FoundList("Collectibles").CountFound(), 2);
    game.Press("buttons/map").Wait(1).Press("kept/awards").ComeTo("BonusRoom").Settle();
    EXPECT_TRUE(game.IsShown("awards_wall/wall"));
}

TEST(BonusRoom, AnswersWhoeverPressesAsSoonAsItCanBeSeen) {
    Room game("rm_quay");
    SceneTransition::SwitchToScene("BonusRoom");
    game.Until("it can be seen", [] { return SceneTransition::CurrentSceneName() == "BonusRoom"; }).Frames(2);
    ASSERT_TRUE(InputLock::Get().IsHeld());
    game.Press(Vec2(game.Find("doors/awards").Position()));
    game.Until("the awards are there", [&] { return game.IsShown("awards_wall/wall"); }).Frames(2);
    ASSERT_TRUE(InputLock::Get().IsHeld());
    game.Press(Vec2(game.Find("way_out/back").Position()));
    game.Until("they are left again", [&] { return game.IsShown("doors/awards"); });
}

TEST(BonusRoom, AnswersWhoeverClosesAMessageAsItOpens) {
    Room game("BonusRoom");
    Room::FindSome("Collectibles", 13);
    game.Wait(1).Press("doors/bottles").Wait(1.2f).Settle().Press("place_13/bottle/glass").Wait(0.3f);
    ASSERT_TRUE(InputLock::Get().IsHeld());
    game.Press("near_by/message/close").Wait(1.2f);
    EXPECT_FALSE(game.IsShown("near_by/message"));
}

TEST(BonusRoom, IsReachedAfterATalkThatOutlastedTheLastMessage) {
    Room game("rm_workshop");
    game.HearOut().Press("piece_5").Wait(1);
    DialogueEvents::OnDialogueStart();
    game.Wait(6);
    DialogueEvents::OnDialogueFinish();
    InterfaceController::ShowPuzzlePanel(1);
    game.Wait(1).Press("piece_counter/slot").ComeTo("BonusRoom");
}

TEST(BonusRoom, IsWhereAnAwardLeadsFromItsShop) {
    Room game("BonusRoom");
    PlayerInfo::Instance->IsStoryMode = false;
    game.Wait(1).Press("doors/shop").ComeTo("ShopScreen").Settle();
    BonusRoomDoor::Open(BONUSROOMMODE::ACHIEVEMENTS);
    game.ComeTo("BonusRoom").Settle();
    EXPECT_TRUE(game.IsShown("awards_wall/wall"));
    game.Press("way_out/back").Wait(1.2f).Settle();
    EXPECT_TRUE(game.IsShown("doors/shop"));
}

TEST(BonusRoom, AnswersNothingBesideAnOpenWindow) {
    Room game("BonusRoom");
    for (const float width : {1366.f, 1707.f})
        for (const char* window : {"doors/choices", "doors/tell_again"}) {
            Screen::Get().SetSize({width, 768});
            game.Wait(1).Press(window).Wait(1);
            for (const char* beside : {"way_out/back", "play_again/music"})
                EXPECT_FALSE(game.PlaceToPress(game.Find(beside))) << beside << " after " << window;
            game.PressKey(Key::Escape);
        }
}

TEST(BonusRoom, IsLeftForTheMenuStepByStep) {
    Room game("BonusRoom");
    game.Wait(1).Press("doors/bottles").Wait(1.2f).Settle().Press("way_out/back").Wait(1.2f).Settle();
    EXPECT_TRUE(game.IsShown("doors/bottles"));
    game.Press("way_out/back").ComeTo("MainMenuPort").Settle();
}

TEST(SecretRoom, KeepsItsPiecesWhateverHappens) {
    Room game("BonusRoom");
    Room::FindSome("SecretRoom", 12);
    game.Wait(1).Press("doors/picture").Wait(1.2f).Settle();
    const auto placeOf = [&](int piece) { return Vec2(game.Find("pieces/piece_" + std::to_string(piece)).Position()); };
    const auto iconOf = [&](int piece) { return Vec2(game.Find("found/piece_" + std::to_string(piece)).Position()); };
    const auto placed = [] { return FoundList("SecretRoom").CountSeen(); };

    game.Drag(iconOf(1), placeOf(1) + Vec2{55, 0}).Wait(0.3f);
    EXPECT_EQ(placed(), 0) << "too far away: it goes back";
    EXPECT_TRUE(game.IsShown("found/piece_1/found"));
    game.Drag(iconOf(1), placeOf(1) + Vec2{40, 0}).Wait(0.3f);
    EXPECT_EQ(placed(), 1);
    const Vec2 goal = placeOf(2);
    game.Press(iconOf(2)).Wait(0.3f).Point(goal + Vec2{0, 90}).Frames(2);
    EXPECT_NEAR(placeOf(2).y, goal.y + 90, 1) << "picked up by a press, it goes with the mouse";
    game.Press(goal).Wait(0.6f);
    EXPECT_EQ(placed(), 2) << "and is put down by the next one";

    game.Point(iconOf(3)).Hold().Frames(10).Point(game.Find("way_out/back").Position()).Frames(3);
    EXPECT_FALSE(game.IsShown("pieces/piece_3")) << "one sees what one is about to press";
    game.Point(placeOf(3) + Vec2{200, 0}).Frames(3);
    EXPECT_TRUE(game.IsShown("pieces/piece_3"));  // killed with a piece in the hand
    game.Restart().Wait(1).Press("doors/picture").Wait(1.2f).Settle();
    EXPECT_TRUE(game.IsShown("pieces/piece_1"));
    EXPECT_TRUE(game.IsShown("found/piece_3/found"));
    PlayerInfo::Instance->LoadPlayer(1);
    EXPECT_EQ(FoundList("SecretRoom").CountFound(), 0) << "another player has another picture";
    PlayerInfo::Instance->LoadPlayer(0);
    EXPECT_EQ(placed(), 2);
    for (int piece = 3; piece <= 12; ++piece) game.Drag(iconOf(piece), placeOf(piece)).Wait(0.3f);
    EXPECT_EQ(placed(), 12);
    game.Wait(0.6f).Screenshot("picture_whole").Press("way_out/back").Wait(1.2f).Settle();
    EXPECT_FALSE(game.IsShown("picture_table/whole")) << "it stays on its table";
    game.Press("doors/picture").Wait(1.2f).Settle().Press("whole/again").Wait(0.6f).Settle();
    EXPECT_EQ(placed(), 0);
    EXPECT_EQ(FoundList("SecretRoom").CountFound(), 12) << "they stay found";
    EXPECT_FALSE(game.IsShown("whole/again"));
}

TEST(SecretRoom, IsWithinReachOnATablet) {
    Room game("BonusRoom");
    Screen::Get().SetSize({1024, 768});
    for (const auto state : {FoundList::Found, FoundList::Seen}) {
        Room::FindSome("SecretRoom", 12, state);
        game.Wait(1).Press("doors/picture").Wait(1.2f).Settle().Screenshot("picture_on_a_tablet", 1024, 768);
        for (int piece = 1; piece <= 12; ++piece)
            EXPECT_TRUE(game.PlaceToPress(game.Find("found/piece_" + std::to_string(piece)))) << piece;
        game.Press("way_out/back").Wait(1.2f).Settle();
    }
    game.Press("doors/picture").Wait(1.2f).Settle().Press("whole/again").Wait(0.6f).Settle();
    EXPECT_FALSE(game.IsShown("whole/again"));
}

TEST(SecretRoom, IsWholeWithAllPiecesOfItsPicture) {
    Room game("BonusRoom");
    for (const char* last : {"pieces/piece_12", "found/piece_12"}) World::Get().DestroyNow(game.Find(last));
    Room::FindSome("SecretRoom", 11, FoundList::Seen);
    game.Wait(1).Press("doors/picture").Wait(1.2f).Settle();
    EXPECT_TRUE(game.IsShown("whole/again"));
    game.Press("whole/again").Wait(0.6f).Settle();
    EXPECT_TRUE(game.IsShown("found/piece_11/found"));
    EXPECT_FALSE(game.IsShown("whole/again"));
}

// What a scene leaves out is left out, as a sound.
TEST(SecretRoom, TakesPiecesOfAnyKindAndSize) {
    Room game("BonusRoom");
    Room::FindSome("SecretRoom", 1);
    World::Get().DestroyNow(*game.Find("pieces/piece_1").Get<SpriteRenderer>());
    game.Find("picture_table/pieces").SetLocalScale({0.5f, 0.5f, 1});
    Author(game.Get<SecretRoomManager>("picture_table"), "_placedSound", Asset<AudioClip>());
    game.Wait(1).Press("doors/picture").Wait(1.2f).Settle();
    const Vec2 place = game.Find("pieces/piece_1").Position();
    game.Drag(game.Find("found/piece_1").Position(), place + Vec2{40, 0}).Wait(0.3f);
    EXPECT_EQ(FoundList("SecretRoom").CountSeen(), 1);
}

using SecretRoomOnACanvas = AuthoredPlace;

TEST_F(SecretRoomOnACanvas, ShowsWhatIsCarriedAboveAllElse) {
    AddAll(R"([ { "name": "table", "components": [ { "type": "UiRect" }, { "type": "Canvas" },
        { "type": "SecretRoomManager", "_puzzles": "pieces", "_icons": "icons", "_resetAndSaveObject": "whole",
          "_resetButton": "whole", "_saveButton": "whole" } ], "children": [
        { "name": "pieces", "children": [
          { "name": "carried", "components": [ { "type": "UiRect" }, { "type": "Image" } ] },
          { "name": "placed", "components": [ { "type": "UiRect" }, { "type": "Image" } ] } ] },
        { "name": "icons", "children": [
          { "name": "icon", "children": [ { "name": "not_found" }, { "name": "found" }, { "name": "in_place" } ] },
          { "name": "other", "children": [ { "name": "not_found" }, { "name": "found" }, { "name": "in_place" } ] } ] },
        { "name": "whole", "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" }, { "type": "Button" } ] }
      ] } ])");
    SaverAdapter::CommonPlayerSetString("SecretRoom", "[1,2]");
    Wake();
    Get<SecretRoomManager>("table").ClickPuzzle(&Find("icon"));
    Wait(0.3f);
    EXPECT_EQ(DrawOrder::Get().BackToFront().back(), &Find("carried"));
    EXPECT_FALSE(Get<Image>("carried").IsRaycastTarget()) << "the way out can be pressed through it";
}
