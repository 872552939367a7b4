#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_notes.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "tests/hidden_objects/hidden_scene.h"

#include <gtest/gtest.h>

namespace {

class Office : public HiddenScene {
public:
    Office() : HiddenScene("ho_tales") {}

    std::string OpenNote() const {
        return HOManager::CurrentOpenedNote ? HOManager::CurrentOpenedNote->BigNote()->Name() : "";
    }
    SceneObjects Hint() const { return Controller().GetHintInfo().GameObjectsForHint; }
    Office& Open(const char* note) {
        Press(note).Wait(0.7f);
        return *this;
    }
    Office& PressBeside() {
        Press(Vec2{-620, 40}).Wait(0.7f);
        return *this;
    }
};

}  // namespace

TEST(Tales, EndWithWhoeverIsInThem) {
    Office game;
    ASSERT_TRUE(game.FindEverything(1, [&] { return game.IsShown("bubble"); }));
    game.Wait(1).Screenshot("tales_7_popup").Screenshot("tales_7_popup_phone", 1707, 768);
}

TEST(Tales, BookHasPages) {
    Office game;
    game.Screenshot("tales_1");
    game.Open("book").Screenshot("tales_2_book");
    EXPECT_FALSE(game.IsShown("sheet/left"));
    game.Press("sheet/page_1/spoon").Press("sheet/page_1/feather").Press("sheet/page_1/scarf").Wait(1.5f);
    EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 3);
    EXPECT_EQ(game.Hint(), SceneObjects{game.Find("tales/sheet/right")});

    game.Press(Vec2{222, 72}).Wait(0.5f);
    EXPECT_EQ(game.OpenNote(), "tales") << "a press on the page finds nothing";
    game.Press("sheet/right").Wait(0.5f).Screenshot("tales_3_page_2");
    EXPECT_TRUE(game.IsShown("sheet/page_2/old_key"));
    EXPECT_FALSE(game.IsShown("sheet/page_1"));
    game.Press("sheet/right").Wait(0.5f).Screenshot("tales_4_page_3");
    EXPECT_FALSE(game.IsShown("sheet/right"));
    game.Press("page_3/socks").Press("page_3/four_leaf_clover").Press("page_3/butterfly").Wait(1.5f);
    EXPECT_EQ(game.Hint(), SceneObjects{game.Find("tales/sheet/left")});

    game.PressBeside();
    EXPECT_EQ(game.OpenNote(), "");
    EXPECT_TRUE(game.IsShown("book"));
    game.Screenshot("tales_1_phone", 1707, 768);
    game.Restart().Wait(1);
    game.Open("book").Screenshot("tales_2_book_phone", 1707, 768);
    EXPECT_TRUE(game.IsShown("sheet/page_1")) << "it opens at its beginning";
    EXPECT_EQ(game.Controller().GetCurrentCorrectClicksCount(), 6);
}

TEST(Tales, LetterHoldsAnotherOne) {
    Office game;
    game.Open("envelope").Screenshot("tales_5_letter").Screenshot("tales_5_letter_phone", 1707, 768);
    game.Open("slip").PressBeside().Wait(3);
    EXPECT_FALSE(game.IsShown("bubble")) << "it was closed before it was read";
    game.Open("slip").Screenshot("tales_6_slip").Wait(2.5f);
    EXPECT_TRUE(game.IsShown("bubble"));
    game.HearOut();
    EXPECT_EQ(game.OpenNote(), "own_tale");
    EXPECT_FALSE(game.IsShown("letter"));
    game.PressKey(Key::Escape).Wait(0.7f);
    EXPECT_EQ(game.OpenNote(), "letter") << "it lay below";
    game.Press("back/usable").Wait(0.7f);
    EXPECT_EQ(game.OpenNote(), "");
    EXPECT_TRUE(game.IsShown("envelope_open"));
    EXPECT_FALSE(game.IsShown("envelope"));

    game.Restart().Wait(1);
    EXPECT_TRUE(game.IsShown("envelope_open")) << "it has been read";
    game.Open("envelope_open").Open("slip").GoTo("rm_museum_landing");
    EXPECT_FALSE(HOManager::CurrentOpenedNote);
    game.GoTo("ho_tales").HearOut().Wait(1);
    EXPECT_FALSE(game.IsShown("own_tale")) << "every note begins shut";
}

// A hint closes a note with nothing left in it, and leads into the next one.
TEST(Tales, HintLeadsFromNoteToNote) {
    Office game;
    game.Open("envelope").Press("letter/sheet/ring").Wait(1.5f);
    EXPECT_EQ(game.Hint(), SceneObjects{game.Find("letter/sheet/slip")});
    game.Open("slip").Press("maple_leaf").Press("puzzle_piece").Wait(1.5f);
    game.Press("buttons/hint").Wait(1);
    EXPECT_EQ(game.OpenNote(), "");
    game.Press("buttons/hint").Wait(1).Screenshot("tales_8_hint");
}
