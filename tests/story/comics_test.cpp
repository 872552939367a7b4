#include "story/comics_controller.h"

#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "story/comics_replay.h"
#include "tests/scenes/authored_place.h"

namespace {

class ComicsTest : public AuthoredPlace {
protected:
    ComicsTest() {
        AddAll(R"([
            { "name": "comic", "components": [
              { "type": "CanvasGroup" },
              { "type": "ComicsController", "_frames": ["first", "second"], "_targets": ["/place"], "_winObject": "/win" } ],
              "children": [
                { "name": "first", "active": false, "at": [-500, 0], "components": [ { "type": "ComicsTask", "_type": "position", "_time": 2 } ] },
                { "name": "second", "components": [ { "type": "ComicsTask", "_type": "alpha", "_coversOthers": true } ] } ] },
            { "name": "place", "at": [100, 0] },
            { "name": "win", "active": false } ])");
        Wake();
        _listening = Get<ComicsController>("comic").OnComplete.Listen([this] { ++_ends; });
        Wait(0.2f);
    }

    void Tap() { Get<ComicsController>("comic").OnPointerClick({}); }
    auto Looks() { return std::pair(Find("first").Position().x, Get<CanvasGroup>("second").Alpha()); }

    int _ends = 0;
    Subscription _listening;
};

}  // namespace

TEST_F(ComicsTest, FramesComeByTapsOrByThemselves) {
    EXPECT_LT(Get<CanvasGroup>("comic").Alpha(), 1) << "the page fades in, though it was left on";
    Wait(5);
    EXPECT_EQ(Looks(), std::pair(-500.f, 0.f)) << "the first one waits for a tap";
    Tap();
    Wait(1.5f);
    EXPECT_EQ(Looks(), std::pair(100.f, 0.f));
    EXPECT_TRUE(Find("first").IsActive()) << "it had waited switched off";
    Wait(1.5f);
    EXPECT_EQ(Looks(), std::pair(100.f, 1.f)) << "the second one doesn't";
    EXPECT_FALSE(Find("first").IsActive()) << "it can't be seen any more";
    Wait(5);
    EXPECT_EQ(_ends, 0);
}

TEST_F(ComicsTest, EndsOnceAndCanBeShownAgain) {
    for (int tap = 0; tap < 5; ++tap) Tap();  // one for each frame, and some too many
    Wait(1);
    EXPECT_EQ(_ends, 1);
    EXPECT_TRUE(Find("win").IsActive());
    EXPECT_FALSE(Find("comic").IsActive());
    EXPECT_EQ(Looks(), std::pair(-500.f, 0.f));

    Find("comic").SetActive(true);
    Wait(0.2f);
    Tap();
    Wait(1.5f);
    EXPECT_EQ(Looks(), std::pair(100.f, 0.f));
}

TEST_F(AuthoredPlace, EndsAComicOnAPlainPage) {
    AddAll(R"([ { "name": "comic", "components": [ { "type": "ComicsController", "_frames": ["first"] } ],
                  "children": [ { "name": "first", "components": [ { "type": "ComicsTask" } ] } ] } ])");
    Wake();
    Wait(0.2f);
    for (int tap = 0; tap < 2; ++tap) Get<ComicsController>("comic").OnPointerClick({});
    Wait(1);
    EXPECT_FALSE(Find("comic").IsActive());
}

TEST_F(AuthoredPlace, HasItsComicsToldOverTheirList) {
    AddAll(R"([
        { "name": "near", "children": [
          { "name": "list", "components": [ { "type": "CanvasGroup" }, { "type": "ItemsListWindow", "_lotsContainer": ".", "_template": "../row" } ] },
          { "name": "row", "components": [ { "type": "Button" },
            { "type": "ComicsReplayWindowItem", "_txtName": "title", "_playBtn": "." } ],
            "children": [ { "name": "title", "components": [ { "type": "Text" } ] } ] } ] },
        { "name": "book", "components": [ { "type": "ComicsReplayController", "_listWindow": "/near/list",
            "_comicsDatas": [ ["opening", "story/opening_page"] ] } ] } ])");
    Wake();
    EXPECT_FALSE(Find("row").IsActive()) << "it is only a pattern";
    Get<ComicsReplayController>("book").Show();
    Get<Button>("row_1").OnClick();
    EXPECT_TRUE(Find("near").Children().back()->Get<ComicsController>());
}
