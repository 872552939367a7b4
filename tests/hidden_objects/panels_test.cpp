#include "core/components/small_components.h"
#include "engine/base/report.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "hidden_objects/framework/item_panel_controller.h"
#include "hidden_objects/framework/mini_task_panel_controller.h"
#include "hidden_objects/framework/task_panel_controller.h"
#include "tests/hidden_objects/hidden_place.h"

namespace {

class HOPanelsTest : public HiddenPlace {
protected:
    HOPanelsTest() {
        WakeWithPanels();
        Words().Object().SetActive(true);
    }

    // Tasks "0", "1"... with so many things each.
    static std::vector<HOTask> Tasks(const std::vector<int>& counts) {
        std::vector<HOTask> tasks(counts.size());
        for (std::size_t i = 0; i < counts.size(); ++i) {
            tasks[i].TaskName = tasks[i].TaskNameLocalizedString = std::to_string(i);
            tasks[i].ListTaskGameObjects.resize(counts[i]);
        }
        return tasks;
    }
    std::vector<ItemPanelElementInfo> Pictures(const std::vector<int>& counts) {
        std::vector<ItemPanelElementInfo> elements;
        for (std::size_t i = 0; i < counts.size(); ++i) {
            const std::string name = std::to_string(i);
            elements.push_back(
                {name, counts[i],
                 Add("{ \"name\": \"picture" + name + "\", \"prefab\": \"hidden_objects/small_picture\" }")});
        }
        return elements;
    }
    static Vec2 PlaceOf(const std::string& name) { return Find(name).LocalPosition(); }
    static TaskPanelController& Words() { return *HOManager::Instance->TaskPanel; }
    static ItemPanelController& Row() { return *HOManager::Instance->ItemPanel; }
};

}  // namespace

TEST_F(HOPanelsTest, WordsStandInRows) {
    Get<UiRect>("root").SetSize({600, 200});
    Words().LoadTaskPanel("", Tasks({1, 1, 1, 1, 1}), "", {});
    const Vec2 places[] = {{-200, 50}, {0, 50}, {200, 50}, {-100, -50}, {100, -50}};
    for (int i = 0; i < 5; ++i) EXPECT_EQ(PlaceOf(std::to_string(i) + "LabelText"), places[i]) << i;
    Words().LoadTaskPanel("", {}, "", {});
    EXPECT_TRUE(Words().IsShown());
}

TEST_F(HOPanelsTest, WaitingWordsTakeThePlacesOfCompletedOnes) {
    Words().LoadTaskPanel("", Tasks(std::vector<int>(14, 1)), "", {});
    EXPECT_EQ(Words().GetAvailableTaskList().size(), 12u);
    const Vec2 place = PlaceOf("3LabelText");
    Words().CompleteTask("3");
    EXPECT_EQ(PlaceOf("12LabelText"), place);
    EXPECT_TRUE(Find("12LabelText").IsActive());
    EXPECT_EQ(Get<Text>("12LabelText").Size(), Get<Text>("3LabelText").Size());
    EXPECT_FALSE(Find("3LabelText").IsActive());
    Words().SetTaskCount("4", 0);
    Words().CompleteTask("5");
    EXPECT_TRUE(Find("5LabelText").IsActive()) << "nobody waits any more";
    Report::Capture reports;
    Words().CompleteTask("stranger");
    EXPECT_TRUE(reports.Has("Not found TaskPanelObject for task 'stranger' in TaskPanel!"));
}

// What waits for a place can't be found yet, so a panel that gets smaller must not be full of what is done.
TEST_F(HOPanelsTest, WhatIsLeftToDoKeepsItsPlaceInAnySize) {
    Get<UiRect>("root").SetSize({600, 200});
    Words().LoadTaskPanel("", Tasks(std::vector<int>(13, 1)), "", {});
    for (int i = 0; i < 11; ++i) Words().CompleteTask(std::to_string(i));
    Get<UiRect>("root").SetSize({100, 600});
    Wait(0.1f);
    for (const char* left : {"11LabelText", "12LabelText"}) EXPECT_TRUE(Find(left).IsActive()) << left;
}

TEST_F(HOPanelsTest, AListIsWrittenInOneSizeWithinItsCells) {
    for (const Vec2 panel : {Vec2{768, 74}, Vec2{112, 620}}) {
        Get<UiRect>("root").SetSize(panel);
        std::vector<HOTask> tasks = Tasks(std::vector<int>(9, 1));
        tasks[2].TaskNameLocalizedString = "Four-leaf clover";
        tasks[5].TaskNameLocalizedString = "Mantelpiece";
        Words().LoadTaskPanel("", tasks, "", {});
        Words().SetTaskLock("2");
        for (const HOTask& task : tasks) {
            const auto& name = Get<Text>(task.TaskName + "LabelText");
            const Vec2 wanted = name.PreferredSize(Get<UiRect>(task.TaskName + "LabelText").Size().x);
            EXPECT_EQ(name.Size(), Get<Text>("2LabelText").Size()) << task.TaskName;
            if (panel.x < panel.y) continue;
            EXPECT_NEAR(name.Bounds().Size().y + name.Margins().y, wanted.y, 1) << task.TaskName << " shrinks alone";
        }
        EXPECT_GE(Get<Text>("2LabelText").Size(), panel.x < panel.y ? 31 : 14) << "can be read";
    }
}

TEST_F(HOPanelsTest, WordsTellHowManyAreLeft) {
    const struct {
        TaskIndicators indicators;
        std::vector<std::string> texts;  // with three things left, two, one, none
    } cases[] = {{{}, {"0 x3", "0 x2", "0", "0"}},
                 {{.countsOfLastOnes = true}, {"0 x3", "0 x2", "0 x1", "0"}},
                 {{.counts = false}, {"0", "0", "0", "0"}}};
    for (const auto& [indicators, texts] : cases) {
        Words().LoadTaskPanel("", Tasks({3}), "", indicators);
        for (const std::string& text : texts) {
            EXPECT_EQ(Get<Text>("0LabelText").GetText(), text);
            Words().CompleteTask("0");
        }
    }
}

TEST_F(HOPanelsTest, ASceneCanBringItsOwnPanel) {
    SceneObject& home = Add(R"({ "name": "home", "children": [ { "name": "own", "scale": 0.5, "children": [
        { "name": "slot", "components": [ { "type": "UiRect", "_sizeDelta": [100, 80] } ] } ] } ] })");
    std::vector<LabelsInCustomPanelInfo> slots(1);
    slots[0].TaskList = Tasks({2, 1});
    slots[0].SlotGameObject = Find("slot");
    Words().LoadCustomPanel("", Find("own"), slots, "");
    EXPECT_NEAR(PlaceOf("0LabelText").y, 22, 0.5f);
    EXPECT_NEAR(PlaceOf("1LabelText").y, -13, 0.5f) << "some letters hang down below it";
    EXPECT_EQ(Get<Text>("0LabelText").GetText(), "0 x2");
    EXPECT_EQ(Find("own").LocalScale().x, 0.5f);
    Get<UiRect>("slot").SetSize({100, 160});
    Wait(0.1f);
    EXPECT_NEAR(PlaceOf("1LabelText").y, -27, 0.5f) << "they follow it";
    Words().ClearTaskPanel();
    EXPECT_EQ(Find("own").Parent(), &home);
    EXPECT_FALSE(Find("own").IsActive()) << "nobody wants to see it in the middle of the scene";
    EXPECT_TRUE(Find("slot").Children().empty());
}

// A phone's bar stands upright: there they lie one below the other, and what slides down isn't seen.
TEST_F(HOPanelsTest, TheColumnsOfAnyPanelLieWithinTheBar) {
    Add(R"({ "name": "own", "children": [
        { "name": "left", "at": [-200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [200, 80] } ] },
        { "name": "right", "at": [200, 0], "components": [ { "type": "UiRect", "_sizeDelta": [200, 80] } ] } ] })");
    Get<UiRect>("root").SetSize({112, 600});
    Words().LoadCustomPanel("", Find("own"), {}, "");
    const auto at = [this](const char* column) { return Vec2(Find(column).Position() - Find("root").Position()); };
    EXPECT_EQ(at("left"), (Vec2{0, 150}));
    EXPECT_EQ(at("right"), (Vec2{0, -150}));
    EXPECT_EQ(Find("left").Scale().x / Find("root").Scale().x, 0.5f);
    Get<UiRect>("root").SetSize({768, 74});
    Wait(0.1f);
    EXPECT_EQ(at("right"), (Vec2{200, 0}));
}

TEST_F(HOPanelsTest, PicturesArePagedAndLeave) {
    Row().LoadItemPanelWithoutCopy({}, Pictures({1, 1, 3, 1, 1, 1, 1, 1}), "", {});
    for (int i = 0; i < 6; ++i) EXPECT_EQ(PlaceOf("picture" + std::to_string(i)), Vec2(-250.f + 100 * i, 0));
    EXPECT_EQ(Find("picture6").LocalScale(), Vec3());
    for (int click = 0; click < 5; ++click) {
        Row().ArrowClick("right");
        Wait(0.4f);
    }
    EXPECT_EQ(PlaceOf("picture0"), (Vec2{-450, 0}));
    EXPECT_EQ(Row().GetAvailableTaskList().front(), "2");
    EXPECT_EQ(Get<Text>("2Counter").GetText(), "x3");
    Row().CompleteTask("7", true);
    EXPECT_EQ(Row().GetAvailableTaskList().front(), "1") << "the window stays full";
    EXPECT_EQ(Row().GetAvailableTaskList().size(), 6u);
}

TEST_F(HOPanelsTest, PicturesStayWhereTheyAreIfAllAreInView) {
    Row().LoadItemPanelWithoutCopy({}, Pictures({1, 1, 1, 1}), "", {});
    const Vec2 third = PlaceOf("picture2");
    Row().CompleteTask("0", true);
    Row().CompleteTask("3", true);
    Wait(0.4f);
    EXPECT_EQ(PlaceOf("picture2"), third);
    EXPECT_EQ(Row().GetAvailableTaskList(), (std::vector<std::string>{"1", "2"}));
}

TEST_F(HOPanelsTest, PicturesCanFillUp) {
    auto elements = Pictures({4});
    elements[0].CounterMode = ItemPanelElementCounterMode::FillImage;
    elements[0].FillImage = Find("picture0").Get<Image>();
    Row().LoadItemPanelWithoutCopy({}, elements, "", {});
    for (const float amount : {0.f, 0.25f, 0.5f, 0.75f, 1.f}) {
        EXPECT_EQ(Get<Fillable>("picture0").FillAmount(), amount);
        if (amount < 1) Row().CompleteTask("0", false);
    }
    EXPECT_TRUE(Row().HasTask("0"));
}

TEST_F(HOPanelsTest, TheSmallPanelGivesThePicturesBack) {
    auto& small = *HOManager::Instance->MiniTaskPanel;
    SceneObject& home = Add(R"({ "name": "home" })");
    SceneObject& place =
        Add(R"({ "name": "place", "components": [ { "type": "UiRect", "_sizeDelta": [100, 328] } ] })");
    small.Show({.PanelPositionRoot = place});
    small.LoadItemPanelWithoutCopy(Pictures({1, 2, 1, 1}), &home, {});
    EXPECT_EQ(PlaceOf("picture0"), (Vec2{0, 100}));
    EXPECT_EQ(PlaceOf("picture2"), (Vec2{0, -100}));
    small.CompleteTask("0", false);
    EXPECT_EQ(small.GetAvailableTaskList(), (std::vector<std::string>{"1", "2", "3"}));
    small.Hide();
    small.Show({.PanelPositionRoot = place});  // changed its mind
    Wait(1);
    EXPECT_TRUE(small.HasTask("1"));
    small.Hide();
    Wait(1);
    EXPECT_FALSE(small.IsShown());
    EXPECT_EQ(Find("picture1").Parent(), &home);
    EXPECT_FALSE(Find("picture1").FindChild("1Counter"));
    EXPECT_EQ(Find("picture3").LocalScale(), (Vec3{1, 1, 1}));
}

// Whatever the stage before wanted.
TEST_F(HOPanelsTest, TheSmallPanelHasItsPaperUnlessItIsUnwanted) {
    auto& small = *HOManager::Instance->MiniTaskPanel;
    SceneObject& place =
        Add(R"({ "name": "place", "components": [ { "type": "UiRect", "_sizeDelta": [100, 328] } ] })");
    const auto font = std::make_shared<FontSettings>();
    for (const bool hasPaper : {true, false, true}) {
        small.Show({.ShowPanelBackground = hasPaper, .PanelPositionRoot = place, .FontSettings = font});
        EXPECT_EQ(Get<Tintable>("back").GetColor().a, hasPaper);
        small.Hide();
    }
}

TEST_F(HOPanelsTest, ASmallPanelHasItsOwnSizeWhereItsPlaceHasNone) {
    auto& small = *HOManager::Instance->MiniTaskPanel;
    const auto sizeAt = [&](const std::string& place) {
        small.Show({.PanelPositionRoot = Add(place)});
        return Get<UiRect>("back").Size();
    };
    EXPECT_EQ(sizeAt(R"({ "name": "spot" })"), small.Object().Need<UiRect>().Size());
    EXPECT_EQ(sizeAt(R"({ "name": "strip", "components": [ { "type": "UiRect", "_sizeDelta": [400, 50] } ] })"),
              (Vec2{400, 50}));
}

TEST_F(HOPanelsTest, MarksStandUprightOnATurnedPicture) {
    auto elements = Pictures({1, 1});
    elements[1].TaskItemPanelObject->SetLocalAngle(90);
    Row().LoadItemPanelWithoutCopy({}, elements, "", {});
    const auto markOf = [](const std::string& task) -> SceneObject& { return Find(task + "LockSprite"); };
    const Vec2 usual = markOf("0").Position() - Find("picture0").Position();
    const Vec2 onTurned = markOf("1").Position() - Find("picture1").Position();
    EXPECT_LT((onTurned - usual).Length(), 0.1f);
    EXPECT_NEAR(std::remainder(markOf("1").Angle(), 360.f), 0, 0.1f);
}
