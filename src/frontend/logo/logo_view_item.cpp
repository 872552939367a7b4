#include "frontend/logo/logo_view_item.h"

#include "core/saving/saver_adapter.h"
#include "engine/base/clock.h"
#include "engine/reflection/register.h"
#include "engine/sound/audio_clip.h"
#include "story/comics_controller.h"

Routine LogoViewItemBase::Process() {
    _isSkipped = false;
    for (float elapsed = 0; !_isSkipped && (ShowTime <= 0 || elapsed < ShowTime); elapsed += Clock::Get().Delta())
        co_await NextFrame();
}

Routine LogoViewItemComics::Process() {
    _comics->OnComplete.Add(this, &LogoViewItemComics::OnComicsCompleted);
    co_await LogoViewItemBase::Process();
    _comics->OnComplete.Remove(this, &LogoViewItemComics::OnComicsCompleted);
}

bool LogoViewItemComics::IsWanted() const { return !SaverAdapter::CommonHasKey("currentPlayer"); }

REGISTER_COMPONENT(LogoViewItemBase);
REGISTER_COMPONENT(LogoViewItemComics);
