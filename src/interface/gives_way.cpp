#include "interface/gives_way.h"

#include "core/player_info.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "engine/drawing/drawable.h"
#include "engine/input/pointer.h"
#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "engine/physics/collider.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "interface/bbt_controller.h"
#include "interface/interface_controller.h"

#include <algorithm>

namespace {

bool IsPressed(const SceneObject& object) {
    return object.GetInParents<IPointerDown>() || object.GetInParents<IPointerClick>() ||
           object.GetInParents<IPointerDrag>();
}

}  // namespace

bool IsMeantForWhatLiesBelow(Vec2 place) {
    static bool isAsking = false;  // who asks what lies below isn't there meanwhile
    if (isAsking) return true;
    struct Asking {
        Asking() { isAsking = true; }
        ~Asking() { isAsking = false; }  // also if what lies below lacks something, and throws
    } asking;
    // What is being said takes each press, and passes it on.
    const BbtController* speech = InterfaceController::Bbt();
    const SceneObject* below = Pointer::Get().HitAt(
        place, [speech](const SceneObject& hit) { return !speech || !hit.IsWithin(speech->Object()); });
    return below && IsPressed(*below) && !Pointer::Get().FillsPicture(*below);
}

// A search shows things that it asks for later. What was found is no longer seen.
static std::vector<const Collider2D*> ToBeFoundLater() {
    if (!SceneKind::IsSearch(SceneTransition::CurrentSceneName())) return {};
    std::vector<const Collider2D*> later;
    for (const Collider2D* area : World::Get().FindAll<Collider2D>()) {
        const auto* picture = area->Object().Get<Drawable>();
        if (!area->IsEnabled() && picture && picture->IsEnabled() && IsPressed(area->Object())) later.push_back(area);
    }
    return later;
}

float NeededPart(const Box& box, const SceneObject& notice) {
    constexpr int Columns = 16, Rows = 4;
    std::vector<Box> texts;
    for (const Text* text : World::Get().FindAll<Text>()) {
        const Box ink = text->Object().ToWorld().BoundsOf(text->Bounds());
        if (ink.Overlaps(box) && !text->Object().IsWithin(notice) && CanvasGroup::AlphaOf(text->Object()) > 0)
            texts.push_back(ink);
    }
    const std::vector<const Collider2D*> later = ToBeFoundLater();
    const auto isBelow = [&notice](const SceneObject& hit) { return !hit.IsWithin(notice); };
    int needed = 0;
    for (int i = 0; i < Columns * Rows; ++i) {
        const Vec2 part{(i % Columns + 0.5f) / Columns, (i / Columns + 0.5f) / Rows};
        const Vec2 place = box.min + box.Size() * part;
        const SceneObject* below = Pointer::Get().HitAt(place, isBelow);
        const bool isRead =
            std::any_of(texts.begin(), texts.end(), [&](const Box& text) { return text.Contains(place); });
        const bool isLookedFor =
            std::any_of(later.begin(), later.end(), [&](const auto* area) { return area->Contains(place); });
        needed += isRead || isLookedFor || (below && IsPressed(*below) && !Pointer::Get().FillsPicture(*below));
    }
    return static_cast<float>(needed) / (Columns * Rows);
}

Ref<ZoneControllerBase> PresentCloseUp() { return PlayerInfo::Instance ? PlayerInfo::Instance->ActiveZone() : nullptr; }
