#include "engine/ui/button.h"
#include "hidden_objects/framework/ho_notes.h"
#include "hidden_objects/framework/ho_zone_component.h"
#include "tests/hidden_objects/hidden_place.h"

namespace {

// One note lies on the sheet of another, three deep; the last one has pages.
class NotesInSearches : public HiddenPlace {
protected:
    void SetUp() override {
        AddAll(R"([
            { "name": "a", "prefab": "hidden_objects/small_note", "components": [
              { "type": "HOSmallNoteController", "_bigNote": "/big_a", "childNotes": [ "/big_a/sheet/b" ] } ] },
            { "name": "big_a", "prefab": "hidden_objects/big_note", "overrides": { "sheet": { "children": [
              { "name": "b", "prefab": "hidden_objects/small_note", "components": [
                { "type": "HOSmallNoteController", "_bigNote": "/big_b", "childNotes": [ "/big_b/sheet/c" ] } ] } ] } } },
            { "name": "big_b", "prefab": "hidden_objects/big_note", "overrides": { "sheet": { "children": [
              { "name": "c", "prefab": "hidden_objects/small_note", "components": [
                { "type": "HOSmallNoteController", "_bigNote": "/big_c" } ] } ] } } },
            { "name": "big_c", "prefab": "hidden_objects/big_note", "overrides": { "sheet": { "components": [
              { "type": "HOBigNoteController", "PagesList": [ { "GameObjectsOnPage": [ "one" ] }, { "GameObjectsOnPage": [ "two" ] } ] } ],
              "children": [ { "name": "one" }, { "name": "two" } ] } } } ])");
        WakeWithPanels();
    }
    void Press(const char* note) {
        Get<HOSmallNoteController>(note).OnPointerDown({});
        Wait(0.6f);
    }
    void PressSheet(const char* note) {
        Get<HOSmallNoteController>(note).Sheet()->OnPointerDown({});
        Wait(0.6f);
    }
    // The sheets that can be seen, which is the open one.
    static std::string Seen() {
        std::string seen;
        for (const char* note : {"a", "b", "c"})
            if (Find(std::string("big_") + note).IsActive()) seen += note;
        const HOSmallNoteController* open = HOManager::CurrentOpenedNote.Get();
        EXPECT_EQ(seen, open ? open->Object().Name() : "");
        return seen;
    }
};

}  // namespace

TEST_F(NotesInSearches, CloseOneByOne) {
    for (const char* note : {"a", "b", "c"}) {
        Press(note);
        EXPECT_EQ(Seen(), note);
    }
    for (const char* left : {"b", "a", ""}) {
        HOManager::CurrentOpenedNote->CloseNote({}, false);
        Wait(0.6f);
        EXPECT_EQ(Seen(), left);
    }
}

TEST_F(NotesInSearches, CloseAllAtOnce) {
    Press("a");
    Press("b");
    int closed = 0;
    const auto close = [&] { HOManager::CurrentOpenedNote->CloseNote([&] { ++closed; }, true); };
    close();
    Wait(0.6f);
    EXPECT_EQ(Seen(), "");
    EXPECT_EQ(closed, 1);
}

TEST_F(NotesInSearches, CloseByAButton) {
    SceneObject& button = Add(R"({ "name": "button", "components": [
        { "type": "Button", "OnClick": [ { "target": "/big_a/sheet:HOBigNoteController", "method": "CloseNote" } ] } ] })");
    Press("a");
    button.Get<Button>()->OnPointerClick({});
    Wait(0.6f);
    EXPECT_EQ(Seen(), "");
}

TEST_F(NotesInSearches, CloseByWhateverTheSceneLaysBeside) {
    const SceneObject& ribbon = Add(R"({ "name": "ribbon", "components": [
        { "type": "HOBigNoteBackZone", "HOBigNoteController": "/big_a/sheet" } ] })");
    Press("a");
    ribbon.Get<HOBigNoteBackZone>()->OnPointerDown({});
    Wait(0.6f);
    EXPECT_EQ(Seen(), "");
}

TEST_F(NotesInSearches, HoldWhatLiesOnTheLastOfThem) {
    const auto outermost = HOManager::AddAndInitAndReturnWithounParentHOZones();
    ASSERT_EQ(outermost.size(), 1u);
    EXPECT_TRUE(outermost[0]->IsGameObjectsInThisZoneAndChildZones({Find("one")}));
}

// Without arrows a press turns the page, and at the end closes the note.
TEST_F(NotesInSearches, TurnTheirPages) {
    Press("a");
    Press("b");
    for (int time = 0; time < 2; ++time) {
        Press("c");
        EXPECT_TRUE(Find("one").IsActive());
        PressSheet("c");
        EXPECT_FALSE(Find("one").IsActive());
        EXPECT_TRUE(Find("two").IsActive());
        PressSheet("c");
        EXPECT_EQ(Seen(), "b");
    }
}
