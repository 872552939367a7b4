#include "tests/interface/readable.h"

#include "engine/drawing/camera.h"
#include "engine/objects/scene_object.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/ui_rect.h"

#include <gtest/gtest.h>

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
    for (const Button* button : window.GetAllInChildren<Button>())
        if (!button->Object().ToWorld().IsFlat())
            areas.push_back({&button->Object(), ToWorld(button->Object(), UiRect::BoxOf(button->Object()))});

    for (std::size_t i = 0; i < areas.size(); ++i)
        for (std::size_t j = 0; j < i; ++j) {
            const Area &a = areas[i], &b = areas[j];
            if (a.object->IsWithin(*b.object) || b.object->IsWithin(*a.object)) continue;
            EXPECT_FALSE(a.box.Overlaps(b.box)) << a.object->Path() << " lies over " << b.object->Path();
        }
}
