#include "interface/yields_to_speech.h"

#include "engine/base/clock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/graphic.h"
#include "engine/ui/ui_rect.h"
#include "interface/bbt_controller.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"

#include <algorithm>
#include <utility>

void YieldsToSpeech::OnUpdate() {
    constexpr float FadeSeconds = 0.15f;
    const bool isSeen = Object().Get<Graphic>();  // and doesn't only hold others
    const bool isCovered =
        isSeen && InterfaceController::IsLineToBeRead() &&
        InterfaceController::Bbt()->Object().Need<UiRect>().WorldBox().Overlaps(Object().Need<UiRect>().WorldBox());
    const bool isSpoken = DialogueEvents::IsDialogueActive() || isCovered;
    auto& group = CanvasGroup::Of(Object());
    const bool isOnItsWay = std::exchange(_place, Object().LocalPosition()) != Object().LocalPosition();
    group.SetBlocksRaycasts(!isSpoken && !isOnItsWay);
    const float step = Clock::Get().RealDelta() / FadeSeconds;
    group.SetAlpha(std::clamp(group.Alpha() + (isSpoken ? -step : step), 0.0f, 1.0f));
}

REGISTER_COMPONENT(YieldsToSpeech);
