#include "frontend/logo/logo_view_item.h"

#include "engine/base/clock.h"
#include "engine/reflection/register.h"
#include "engine/sound/audio_clip.h"

Routine LogoViewItemBase::Process() {
    _isSkipped = false;
    for (float elapsed = 0; !_isSkipped && (ShowTime <= 0 || elapsed < ShowTime); elapsed += Clock::Get().Delta())
        co_await NextFrame();
}

REGISTER_COMPONENT(LogoViewItemBase);
