#include "cheater/buttons.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/toggle.h"
#include "tests/scenes/authored_place.h"

#include <gmock/gmock.h>

using namespace Cheater;

namespace {

class DevelopersPanel : public AuthoredPlace {
protected:
    CheaterEventButtonSetter& EventButton(const std::string& event, CheaterEventButtonSetter* previous) {
        Add(R"({ "name": "new", "components": [ { "type": "Image" }, { "type": "CheaterEventButtonSetter",
            "_tooltip": "label" } ], "children": [ { "name": "label", "components": [ { "type": "Text" } ] } ] })");
        Wake();
        auto& button = Get<CheaterEventButtonSetter>("new");
        button.SetParams(Colours, &Get<Toggle>("single"), previous);
        button.SetName(event + "/rm_hall");
        return button;
    }
    static Color ColourOf(const std::string& event) { return Get<Image>(event).GetColor(); }

    const ColorTable Colours{{0, 0, 0, 1}, {1, 0, 0, 1}, {0, 1, 0, 1}, {0, 0, 1, 1}, {1, 1, 0, 1}};
};

}  // namespace

TEST_F(DevelopersPanel, IsGoneBeforeAPlayerSeesIt) {
    Add(R"({ "name": "panel", "components": [ { "type": "CheaterController", "_cheaterView": "view" } ],
        "children": [ { "name": "view", "components": [ { "type": "CheaterView" } ] } ] })");
    Wake();
    Wait(0.1f);
    EXPECT_FALSE(World::Get().Find("panel", Search::WithInactive));
    EXPECT_FALSE(World::Get().Find("view", Search::WithInactive));
}

TEST_F(DevelopersPanel, ShowsWhichEventsComeBeforeAnother) {
    Add(R"({ "name": "single", "components": [ { "type": "Toggle", "_isOn": false } ] })");
    SaverAdapter::CommonPlayerSetString("rm_hall_events", R"(["use_oil"])");
    PlayerInfo::Instance->SetEventDone("use_oil", "rm_hall");
    CheaterEventButtonSetter* last = nullptr;
    for (const char* event : {"get_oil", "use_oil", "clk_door", "zz_drawer"}) last = &EventButton(event, last);
    EXPECT_EQ(ColourOf("get_oil"), Colours.GetColor);
    EXPECT_FALSE(Find("use_oil").IsActive()) << "it is done";
    EXPECT_EQ(ColourOf("clk_door"), Colours.ClkColor);
    EXPECT_EQ(ColourOf("zz_drawer"), Colours.EnableColor);
    EXPECT_EQ(Find("clk_door").FindChild("label")->Need<Text>().GetText(), "clk_door");

    last->SetSelected(true);
    EXPECT_EQ(ColourOf("get_oil"), Colours.GetColor.WithAlpha(0.5f));
    last->SetSelected(false);
    EXPECT_EQ(ColourOf("get_oil"), Colours.GetColor);
    Get<Toggle>("single").SetOn(true);
    last->SetSelected(true);
    EXPECT_EQ(ColourOf("zz_drawer"), Colours.EnableColor.WithAlpha(0.5f));
    EXPECT_EQ(ColourOf("get_oil"), Colours.GetColor);
}

TEST_F(DevelopersPanel, ListsSaves) {
    Add(R"({ "name": "row", "components": [ { "type": "QuickSaveView", "_name": "name", "_loadButton": "load",
            "_deleteButton": "delete" } ], "children": [
        { "name": "name", "components": [ { "type": "Text" } ] },
        { "name": "load", "components": [ { "type": "Button" } ] },
        { "name": "delete", "components": [ { "type": "Button" } ] } ] })");
    Wake();
    std::vector<std::string> wanted;
    auto& row = Get<QuickSaveView>("row");
    for (const char* save : {"before the lens", "after it"})  // rows are used again
        row.SetUp(
            save, [&](QuickSaveView& one) { wanted.push_back("load " + one.Name()); },
            [&](QuickSaveView& one) { wanted.push_back("delete " + one.Name()); });
    Get<Button>("load").OnClick();
    Get<Button>("delete").OnClick();
    EXPECT_THAT(wanted, testing::ElementsAre("load after it", "delete after it"));
}
