#include "kits/open_place.h"

#include "engine/physics/collider.h"
#include "engine/reflection/made_where_wanted.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/graphic.h"
#include "kits/pictures.h"
#include "scenes/actions/pointer_input.h"

OpenPlace& OpenPlace::Of(SceneObject& object) {
    auto* place = object.Get<OpenPlace>();
    return place ? *place : object.AddComponent<OpenPlace>();
}

void OpenPlace::BeItsOwnMark() {
    if (_mark) return;
    _mark = LookOfMark(Object());
    _mark->SetAlpha(0);
}

void OpenPlace::SetOpen(bool isOpen, float seconds) {
    if (!_mark) {
        auto* area = Object().Get<Collider2D>();
        auto* picture = Object().Get<Graphic>();
        if (area && picture)
            picture->SetRaycastTarget(isOpen);  // others may want to know what the collider touches
        else if (area)
            area->SetEnabled(isOpen);
        return;
    }
    _mark->SetBlocksRaycasts(isOpen);
    _fade.Kill();
    _fade = Tween::Fade(_mark, isOpen ? 1 : 0, seconds);
}

void OpenPlace::SetOpen(PointerEventsHandler& place, bool isOpen, float seconds) {
    if (auto* marked = dynamic_cast<OpenPlace*>(&place))
        marked->SetOpen(isOpen, seconds);
    else
        SetInputStepMethods::SetInput(place.Object(), isOpen);
}

REGISTER_COMPONENT(OpenPlace);
[[maybe_unused]] static const bool s_isPlaceMade = MakeWhereWanted<OpenPlace>();
