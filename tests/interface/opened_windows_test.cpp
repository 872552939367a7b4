#include "engine/base/files.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"
#include "interface/items_list_window.h"
#include "interface/windows_factory.h"
#include "tests/kits/kit_test.h"
#include "tests/own_folder.h"

namespace {

class OpenedWindows : public KitTest {
protected:
    OpenedWindows() {
        files::Write(_folder / "prefabs/ui/windows/SomeWindow.json", R"({ "name": "some_window", "active": false,
            "components": [ { "type": "UiRect" }, { "type": "CanvasGroup" }, { "type": "SomeWindow" } ] })");
        Assets::Get().AddRoot(_folder);
        Lay(R"([ { "name": "windows", "components": [ { "type": "UiRect", "_sizeDelta": [800, 600] },
            { "type": "WindowsContainer" } ] } ])");
    }
    ~OpenedWindows() override { std::filesystem::remove_all(_folder); }

    const std::filesystem::path _folder = OwnFolder("opened_windows");
};

}  // namespace

TEST_F(OpenedWindows, AreOnesOfTheirKindUntilTheyAreClosed) {
    auto& container = The<WindowsContainer>("windows");
    WindowsFactory factory(container);
    WindowBase* const window = factory.Show<SomeWindow>();
    ASSERT_TRUE(window);
    Frames(10);
    EXPECT_EQ(window->Object().Parent(), &container.Object());
    EXPECT_EQ(window->Object().Need<UiRect>().Size(), Vec2(800, 600)) << "it fills its place";
    window->Hide();
    Frames(10);
    EXPECT_FALSE(window->Object().IsActive());
    EXPECT_EQ(factory.Show<SomeWindow>(), window) << "the same one comes back";

    auto& stranger = World::Get().Create("stranger").AddComponent<SomeWindow>();
    container.Add(stranger);
    EXPECT_FALSE(stranger.Object().Parent()) << "there is one already";
    factory.TryClose<SomeWindow>();
    EXPECT_FALSE(container.TryGetWindow(typeid(SomeWindow)));
    Frames(10);
    EXPECT_FALSE(World::Get().Find("some_window"));
    EXPECT_TRUE(factory.Show<SomeWindow>());
}

class PlainEntry final : public AItemsListWindowItemView {
    BOOST_DESCRIBE_CLASS(PlainEntry, (AItemsListWindowItemView), (), (), ())
};
REGISTER_COMPONENT(PlainEntry);

// A list needs no more than a group that fades.
TEST_F(OpenedWindows, ListsMayFadeByThemselves) {
    Lay(R"([ { "name": "entry", "components": [ { "type": "PlainEntry" } ] },
        { "name": "list", "active": false, "components": [ { "type": "CanvasGroup" }, { "type": "ItemsListWindow",
            "_canvasGroup": ".", "_lotsContainer": ".", "_template": "/entry", "_btnClose": "close" } ],
          "children": [ { "name": "close", "components": [ { "type": "Button" } ] } ] } ])");
    const SceneObject& list = *World::Get().Find("list", Search::WithInactive);
    const auto& group = list.Need<CanvasGroup>();
    int filled = 0;
    bool isHidden = false;
    list.Need<ItemsListWindow>().Show({2, [&](int, AItemsListWindowItemView&) { ++filled; }, [&] { isHidden = true; }});
    EXPECT_EQ(filled, 2);
    Frames(4);
    EXPECT_GT(group.Alpha(), 0);
    EXPECT_LT(group.Alpha(), 1);
    Frames(8);
    EXPECT_EQ(group.Alpha(), 1);
    The<Button>("close").OnClick();
    EXPECT_TRUE(isHidden);
    EXPECT_FALSE(group.BlocksRaycasts());
    Frames(12);
    EXPECT_FALSE(list.IsActive());
}
