#include "tests/interface/readable.h"

#include "engine/drawing/camera.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/mask.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/ui_rect.h"
#include "interface/inventory_panel_controller.h"
#include "interface/letterbox.h"
#include "interface/person.h"
#include "story/comics_controller.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <optional>

namespace {

struct Area {
    const SceneObject* object;
    Box box;
};

Box ToWorld(const SceneObject& object, const Box& local) {
    const Vec2 a = object.ToWorld().Point(local.min), b = object.ToWorld().Point(local.max);
    return {{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)}};
}

// Without the room that each line keeps above and below its letters, which neighbours may share.
Box InkOf(const Text& text) {
    std::optional<Box> ink;
    for (const Letter& letter : text.Letters())
        if (letter.isVisible) ink = ink ? ink->Including(letter.box.min).Including(letter.box.max) : letter.box;
    return ink.value_or(text.Bounds());
}

bool Holds(const Box& outer, const Box& inner) { return outer.Contains(inner.min) && outer.Contains(inner.max); }

const Image* PaperOf(const SceneObject& object) {
    for (const SceneObject* above = object.Parent(); above; above = above->Parent())
        if (const auto* image = above->Get<Image>(); image && image->GetSprite()) return image;
    return nullptr;
}

// Many are only there for presses.
bool IsDrawn(const Button& button) {
    const auto* image = button.Object().Get<Image>();
    return image && image->GetSprite();
}

// A finger has some room around what is drawn.
Box SeenOf(const Button& button) {
    const Box room = button.Object().Need<UiRect>().WorldBox();
    return Box::Around(room.Middle(), room.Size() * 0.7f);
}

// What lies further down in a long list is read once it has been drawn up.
bool IsStillBelow(const SceneObject& object, const Box& box) {
    const auto* list = object.GetInParents<ScrollView>();
    return list && box.min.y < ToWorld(list->Object(), UiRect::BoxOf(list->Object())).min.y;
}

}  // namespace

void ExpectReadable(const SceneObject& window) {
    const Box screen = View::Current().WorldOnScreen();
    std::vector<Area> areas;
    for (const Text* text : window.GetAllInChildren<Text>()) {
        if (text->GetText().empty()) continue;
        const Box box = ToWorld(text->Object(), text->Bounds());
        if (IsStillBelow(text->Object(), box)) continue;
        areas.push_back({&text->Object(), ToWorld(text->Object(), InkOf(*text))});
        EXPECT_TRUE(Holds(screen, box)) << text->Object().Path() << " leaves the screen";
        const Image* paper = PaperOf(text->Object());
        const Box room = paper ? ToWorld(paper->Object(), paper->LocalBox()) : screen;
        EXPECT_TRUE(Holds(room, box)) << text->Object().Path() << " leaves its paper";
    }
    for (const Button* button : window.GetAllInChildren<Button>()) {
        const SceneObject& object = button->Object();
        if (object.ToWorld().IsFlat()) continue;
        areas.push_back({&object, ToWorld(object, UiRect::BoxOf(object))});
        const Box seen = SeenOf(*button);
        if (!IsDrawn(*button) || IsStillBelow(object, seen) || !seen.Overlaps(screen)) continue;
        EXPECT_TRUE(Holds(screen, seen)) << object.Path() << " leaves the screen";
    }

    for (std::size_t i = 0; i < areas.size(); ++i)
        for (std::size_t j = 0; j < i; ++j) {
            const Area &a = areas[i], &b = areas[j];
            if (a.object->IsWithin(*b.object) || b.object->IsWithin(*a.object)) continue;
            EXPECT_FALSE(a.box.Overlaps(b.box)) << a.object->Path() << " lies over " << b.object->Path();
        }
}

namespace {

bool IsSeen(const SceneObject& object) { return CanvasGroup::AlphaOf(object) > 0; }

Box Common(const Box& a, const Box& b) {
    return {{std::max(a.min.x, b.min.x), std::max(a.min.y, b.min.y)},
            {std::min(a.max.x, b.max.x), std::min(a.max.y, b.max.y)}};
}

// As much of it as its window shows. The layers of a head leave room for any hat.
Box FaceOf(const Person& person) {
    constexpr Vec2 Filled{0.45f, 0.6f};
    const Box layer = person.Object().FindChild("head")->GetAllInChildren<SpriteRenderer>().back()->Bounds();
    const Box face = Box::Around(layer.Middle(), layer.Size() * Filled);
    const auto* window = person.Object().GetInParents<Mask>();
    return window ? Common(face, window->Object().Need<UiRect>().WorldBox()) : face;
}

int OrderOf(const SceneObject& object) {
    int order = 0;
    for (const SceneObject* above = &object; above; above = above->Parent())
        if (const auto* canvas = above->Get<Canvas>()) order = canvas->SortingOrder();
    return order;
}

bool LiesOnPaper(const Box& text, const SceneObject& shown) {
    return std::ranges::any_of(shown.GetAllInChildren<Image>(), [&](const Image* image) {
        return image->Type() == SpriteFill::Sliced && Holds(image->Object().Need<UiRect>().WorldBox(), text);
    });
}

std::vector<Area> WhatIsShown(const SceneObject& shown) {
    std::vector<Area> areas;
    for (const Text* text : shown.GetAllInChildren<Text>())
        if (const Box ink = ToWorld(text->Object(), InkOf(*text));
            !text->GetText().empty() && text->GetColor().a > 0 && !IsStillBelow(text->Object(), ink))
            areas.push_back({&text->Object(), ink});
    for (const Person* person : shown.GetAllInChildren<Person>())
        if (person->Object().FindChild("head")) areas.push_back({&person->Object(), FaceOf(*person)});
    for (const ComicsTask* frame : shown.GetAllInChildren<ComicsTask>())
        if (frame->Type() == ComicsTaskType::position)
            areas.push_back({&frame->Object(), frame->Object().Need<UiRect>().WorldBox()});
    for (const Button* button : shown.GetAllInChildren<Button>())
        if (IsDrawn(*button)) areas.push_back({&button->Object(), SeenOf(*button)});
    const Box screen = View::Current().WorldOnScreen();  // beside it waits what hasn't come yet
    std::erase_if(areas, [&](const Area& area) { return !IsSeen(*area.object) || !area.box.Overlaps(screen); });
    return areas;
}

std::vector<Area> WhatLiesOverIt(const SceneObject& shown) {
    std::vector<Area> areas;
    for (const Button* button : World::Get().FindAll<Button>())
        if (const SceneObject& object = button->Object(); World::Get().IsKept(object) && !object.IsWithin(shown) &&
                                                          !shown.IsWithin(object) && object.Get<Image>() &&
                                                          IsSeen(object) && OrderOf(object) >= OrderOf(shown))
            areas.push_back({&object, object.Need<UiRect>().WorldBox()});
    for (const auto* bag : World::Get().FindAll<InventoryPanelController>())
        if (IsSeen(bag->Object()) && OrderOf(bag->Object()) >= OrderOf(shown))
            areas.push_back({&bag->Object(), bag->Object().Need<UiRect>().WorldBox()});
    return areas;
}

}  // namespace

void ExpectWhole(const SceneObject& shown) {
    const Box screen = View::Current().WorldOnScreen();
    const std::vector<Area> above = WhatLiesOverIt(shown);
    std::vector<Area> frames;
    for (const Letterbox* letterbox : World::Get().FindAll<Letterbox>())
        for (const SceneObject* frame : letterbox->Object().Children())
            if (frame->Get<Image>() && frame->IsActive()) frames.push_back({frame, frame->Need<UiRect>().WorldBox()});
    for (const auto& [object, box] : WhatIsShown(shown)) {
        EXPECT_TRUE(Holds(screen, box)) << object->Path() << " leaves the screen";
        for (const Area& other : above)
            EXPECT_FALSE(box.Overlaps(other.box)) << other.object->Path() << " lies over " << object->Path();
        if (!object->Get<Text>() || LiesOnPaper(box, shown)) continue;
        for (const Area& frame : frames)
            EXPECT_FALSE(box.Overlaps(frame.box)) << object->Path() << " lies on " << frame.object->Path();
    }
}
