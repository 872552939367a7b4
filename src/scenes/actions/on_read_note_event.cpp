#include "scenes/actions/on_read_note_event.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "scenes/actions/executor.h"

void OnReadNoteEvent::ExecuteActionSteps() {
    if (!IsDone()) Executor::Execute(_actionSteps, Object());
}

void OnReadNoteEvent::ReplaceSmallNote(int alpha) {
    SceneObject* next = _replaceSmallNoteAfterFirstRead.Get();
    if (!next) return;
    if (auto* image = next->Get<Image>()) {
        image->SetColor(Color().WithAlpha(static_cast<float>(alpha)));
        image->SetRaycastTarget(true);
    }
    for (auto* sprite : next->GetAllInChildren<SpriteRenderer>(Search::WithInactive))
        sprite->SetColor(sprite->GetColor().WithAlpha(static_cast<float>(alpha)));
    Object().SetActive(false);
    next->SetActive(true);
}

void OnReadNoteEvent::Load() {
    ReplaceSmallNote(1);
    Executor::Load(_actionSteps, Object());
}

bool OnReadNoteEvent::IsInputActive() const {
    const auto* image = Object().Get<Image>();
    return Object().IsActive() && image && image->IsRaycastTarget();
}

bool OnReadNoteEvent::IsHintable() { return IsInputActive() && IsHintableWith(HintWay::Item::Found); }

REGISTER_COMPONENT(OnReadNoteEvent);
