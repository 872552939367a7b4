#include "interface/yields_to_speech.h"

#include "engine/base/clock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/ui_rect.h"
#include "interface/bbt_controller.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"

#include <algorithm>

void YieldsToSpeech::OnUpdate() {
    constexpr float FadeSeconds = 0.15f;
    const Box bubble =
        InterfaceController::IsLineToBeRead() ? InterfaceController::Bbt()->Object().Need<UiRect>().WorldBox() : Box();
    const bool isSpoken = DialogueEvents::IsDialogueActive() || bubble.Overlaps(Object().Need<UiRect>().WorldBox());
    auto& group = CanvasGroup::Of(Object());
    const float step = Clock::Get().RealDelta() / FadeSeconds;
    group.SetAlpha(std::clamp(group.Alpha() + (isSpoken ? -step : step), 0.0f, 1.0f));
}

REGISTER_COMPONENT(YieldsToSpeech);
