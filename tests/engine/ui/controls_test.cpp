#include "engine/base/clock.h"
#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/carousel.h"
#include "engine/ui/raw_image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "engine/ui/text_field.h"
#include "engine/ui/toggle.h"
#include "engine/ui/ui_rect.h"
#include "tests/engine/author.h"

#include <gtest/gtest.h>

// Controls under a player's hand.
class Controls : public testing::Test {
protected:
    SceneObject& Add(const char* name, Vec2 place, Vec2 size, SceneObject* parent = nullptr) {
        SceneObject& object = World::Get().Create(name, parent);
        object.AddComponent<UiRect>().SetSizeDelta(size);
        object.AddComponent<EmptyGraphic>();
        object.SetLocalPosition(place);
        return object;
    }
    void Frame(int count = 1) {
        while (count-- > 0) engine.Frame(0.02f);
    }
    void Point(Vec2 world) {
        input.MovePointer(input.ToScreen(world));
        Frame();
    }
    void Press(Vec2 world) {
        Point(world);
        input.PressPointer();
        Frame();
    }
    void Release() {
        input.ReleasePointer();
        Frame();
    }
    void Click(Vec2 world) {
        Press(world);
        Release();
    }

    Engine engine;
    Input& input = Input::Get();
};

TEST_F(Controls, ButtonsTellOfClicksWhileTheyMayBePressed) {
    SceneObject& panel = Add("panel", {}, {300, 300});
    auto& group = panel.AddComponent<CanvasGroup>();
    SceneObject& object = Add("button", {}, {100, 40}, &panel);
    auto& button = object.AddComponent<Button>();
    int clicks = 0;
    const Subscription subscription = button.OnClick.Listen([&] { ++clicks; });

    struct Case {
        const char* what;
        std::function<void(bool)> change;
        Selectable::State state;
    };
    const Case cases[] = {
        {"not interactable", [&](bool on) { button.SetInteractable(!on); }, Selectable::State::Disabled},
        {"in a group that isn't", [&](bool on) { group.SetInteractable(!on); }, Selectable::State::Disabled},
        {"in a group that lets hits through", [&](bool on) { group.SetBlocksRaycasts(!on); },
         Selectable::State::Normal},
        {"whose picture is no target", [&](bool on) { object.Get<Graphic>()->SetRaycastTarget(!on); },
         Selectable::State::Normal},
        {"scaled to nothing",
         [&](bool on) {
             object.SetLocalScale(on ? Vec3{} : Vec3{1, 1, 1});
         },
         Selectable::State::Normal},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        clicks = 0;
        c.change(true);
        Click({10, 10});
        EXPECT_EQ(clicks, 0);
        EXPECT_EQ(button.GetState(), c.state);
        c.change(false);
        Click({10, 10});
        EXPECT_EQ(clicks, 1);
        EXPECT_EQ(button.GetState(), Selectable::State::Hovered);
    }
    group.SetAlpha(0);
    Press({10, 10});
    EXPECT_EQ(button.GetState(), Selectable::State::Pressed);
    Point({200, 10});
    Release();
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(button.GetState(), Selectable::State::Normal);
}

TEST_F(Controls, OneToggleOfAGroupIsOn) {
    auto& group = World::Get().Create("group").AddComponent<ToggleGroup>();
    std::vector<Toggle*> toggles;
    std::vector<Subscription> subscriptions;
    std::string heard;
    for (int i = 0; i < 3; ++i) {
        auto& toggle = Add("toggle", {i * 50.0f, 0}, {40, 40}).AddComponent<Toggle>();
        toggle.SetGroup(&group);
        subscriptions.push_back(toggle.OnValueChanged.Listen(
            [&heard, i](bool isOn) { heard += std::to_string(i) + (isOn ? "+ " : "- "); }));
        toggles.push_back(&toggle);
    }
    Click({0, 0});
    Click({50, 0});
    Click({50, 0});
    EXPECT_EQ(heard, "0+ 0- 1+ ");
    toggles[2]->SetOnWithoutNotify(true);
    EXPECT_EQ(group.Chosen(), toggles[2]);
    EXPECT_EQ(heard, "0+ 0- 1+ ");
}

TEST_F(Controls, SlidersFollowThePointer) {
    SceneObject& object = Add("slider", {}, {200, 20});
    SceneObject& handle = Add("handle", {}, {20, 20}, &object);
    auto& slider = object.AddComponent<Slider>();
    slider.SetHandle(handle.Get<UiRect>());
    std::vector<float> heard;
    const Subscription subscription = slider.OnValueChanged.Listen([&](float value) { heard.push_back(value); });

    Press({50, 0});
    EXPECT_FLOAT_EQ(slider.Value(), 0.75f);
    EXPECT_FLOAT_EQ(handle.Position().x, 50);
    Point({53, 40});
    EXPECT_FLOAT_EQ(slider.Value(), 0.765f);
    Point({500, 0});
    Release();
    Point({0, 0});
    EXPECT_EQ(slider.Value(), 1);

    Press({95, 0});  // by the handle's edge: it does not jump
    EXPECT_EQ(slider.Value(), 1);
    Point({-5, 0});
    Release();
    EXPECT_FLOAT_EQ(slider.Value(), 0.5f);

    Press({0, 0});
    Clock::Get().SetScale(0);
    Point({50, 0});
    Release();
    EXPECT_FLOAT_EQ(slider.Value(), 0.5f) << "a pause lets go of it";
    Press({0, 0});
    Point({50, 0});
    Release();
    EXPECT_FLOAT_EQ(slider.Value(), 0.75f) << "but in the menu it can be moved";
    Clock::Get().SetScale(1);

    slider.SetRange(0, 10);
    slider.SetWholeNumbers(true);
    heard.clear();
    slider.SetValueWithoutNotify(7);
    slider.SetValue(7.2f);
    EXPECT_TRUE(heard.empty());
    slider.SetValue(20);
    EXPECT_EQ(heard, std::vector<float>{10});
    slider.SetDirection(SliderDirection::RightToLeft);
    Click({-40, 0});
    EXPECT_EQ(slider.Value(), 7);
}

// It may sound when it is pressed.
TEST_F(Controls, SlidersFollowAHandleThatHearsItsPress) {
    SceneObject& object = Add("slider", {}, {200, 20});
    SceneObject& handle = Add("handle", {}, {20, 20}, &object);
    handle.AddComponent<Button>();
    auto& slider = object.AddComponent<Slider>();
    slider.SetHandle(handle.Get<UiRect>());
    slider.SetValue(0.5f);
    int ends = 0;
    const Subscription subscription = slider.OnLetGo.Listen([&] { ++ends; });
    Press({5, 0});
    Point({45, 0});
    EXPECT_FLOAT_EQ(slider.Value(), 0.7f);
    Release();
    Point({95, 0});
    EXPECT_FLOAT_EQ(slider.Value(), 0.7f);
    EXPECT_EQ(ends, 1);
}

// Whether it was authored as stretched or by its size.
TEST_F(Controls, SlidersFillWhatFollowsThem) {
    for (const bool isStretched : {false, true}) {
        SceneObject& object = Add("slider", {}, {200, 20});
        SceneObject& fill = Add("fill", {}, {200, 10}, &object);
        if (isStretched) fill.Get<UiRect>()->Stretch();
        object.SetActive(false);
        auto& slider = object.AddComponent<Slider>();
        Author(slider, "_fill", Ref(fill.Get<UiRect>()));
        object.SetActive(true);
        for (const float value : {0.0f, 0.25f, 1.0f}) {
            slider.SetValue(value);
            EXPECT_FLOAT_EQ(fill.Get<UiRect>()->WorldBox().min.x, -100) << isStretched;
            EXPECT_FLOAT_EQ(fill.Get<UiRect>()->Size().x, 200 * value) << isStretched;
        }
    }
}

TEST_F(Controls, ContentIsScrolledWithinItsEdges) {
    SceneObject& object = Add("view", {}, {100, 100});
    SceneObject& content = Add("content", {0, -100}, {100, 300}, &object);
    SceneObject& item = Add("item", {0, -100}, {100, 50}, &content);
    auto& button = item.AddComponent<Button>();
    int clicks = 0;
    const Subscription subscription = button.OnClick.Listen([&] { ++clicks; });
    auto& view = object.AddComponent<ScrollView>();
    view.SetContent(content.Get<UiRect>());
    Frame();
    EXPECT_EQ(view.Part(), (Vec2{0, 0}));

    view.Reveal(*item.Get<UiRect>());
    EXPECT_EQ(content.LocalPosition().y, 75);
    Press({0, 0});  // a drag that begins on a button is no click
    Point({0, 20});
    Point({0, 25});
    EXPECT_TRUE(view.IsDragged());
    EXPECT_EQ(content.LocalPosition().y, 100);
    Point({0, 40});
    EXPECT_GT(content.LocalPosition().y, 100);
    Release();
    Frame(100);
    EXPECT_NEAR(content.LocalPosition().y, 100, 0.01f);
    EXPECT_EQ(clicks, 0);

    input.TurnWheel(1);
    Frame();
    EXPECT_EQ(content.LocalPosition().y, 40);
    view.SetPart({0, 0.5f});
    EXPECT_NEAR(content.LocalPosition().y, 0, 0.01f);
    view.ScrollBy({500, 500});
    EXPECT_EQ(content.LocalPosition().x, 0);
    EXPECT_NEAR(content.LocalPosition().y, 100, 0.01f);
}

TEST_F(Controls, TextIsWrittenIntoTheFieldThatWasPressed) {
    SceneObject& object = Add("field", {}, {200, 40});
    auto& label = World::Get().Create("label", &object).AddComponent<Text>();
    auto& field = object.AddComponent<TextField>();
    field.SetLabel(&label);
    field.SetCharacterLimit(6);
    std::string heard;
    const Subscription subscription =
        field.OnValueChanged.Listen([&](const std::string& text) { heard += text + ";"; });

    input.Type("lost");
    Frame();
    EXPECT_EQ(field.GetText(), "");
    Click({0, 0});
    struct Case {
        const char* typed;
        std::vector<KeyPress> keys;
        const char* text;
    };
    const Case cases[] = {
        {"Zoë", {}, "Zoë"},
        {"", {{Key::Backspace}}, "Zo"},
        {"\u00e9\u00e9", {{Key::Home}, {Key::Delete}}, "o\u00e9\u00e9"},
        {"<b>", {}, "<b>o\u00e9\u00e9"},
        {"more", {}, "<b>o\u00e9\u00e9"},
        {"", {{.key = Key::Left, .shift = true}, {.key = Key::Left, .shift = true}, {Key::Delete}}, "<o\u00e9\u00e9"},
        {"", {{.key = Key::A, .control = true}}, "<o\u00e9\u00e9"},
        {"Ines", {}, "Ines"},
    };
    for (const Case& c : cases) {
        if (*c.typed) input.Type(c.typed);
        for (const KeyPress& key : c.keys) input.PressKey(key);
        Frame();
        EXPECT_EQ(field.GetText(), c.text);
        EXPECT_EQ(label.GetText(), c.text);
    }
    Click({300, 300});
    input.Type("!");
    Frame();
    EXPECT_EQ(field.GetText(), "Ines");

    heard.clear();
    field.SetText("Odile Marlow");
    field.SetText("Odile ");
    field.SetTextWithoutNotify("");
    EXPECT_EQ(heard, "Odile ;");
}

TEST_F(Controls, ACarouselRestsOnWholePages) {
    SceneObject& object = Add("carousel", {}, {100, 100});
    SceneObject& content = Add("content", {100, 0}, {300, 100}, &object);
    for (float x : {-100.0f, 0.0f, 100.0f}) Add("page", {x, 0}, {100, 100}, &content);
    auto& carousel = object.AddComponent<Carousel>();
    carousel.SetContent(content.Get<UiRect>());
    carousel.SetDirections(true, false);
    std::vector<int> heard;
    const Subscription subscription = carousel.OnPageChanged.Listen([&](int page) { heard.push_back(page); });

    Press({40, 0});
    for (float x : {25.0f, 10.0f, -15.0f}) Point({x, 0});
    Release();
    Frame(100);
    EXPECT_NEAR(content.LocalPosition().x, 0, 0.01f);
    carousel.ShowPage(7);
    Frame(100);
    EXPECT_NEAR(content.LocalPosition().x, -100, 0.01f);
    EXPECT_EQ(heard, (std::vector<int>{1, 2}));
}
