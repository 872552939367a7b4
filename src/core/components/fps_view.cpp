#include "core/components/fps_view.h"

#include "engine/base/clock.h"
#include "engine/drawing/screen.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"

void FpsView::OnUpdate() {
    ++_frames;
    _time += Clock::Get().RealDelta();
    if (_time < updateTextDelay) return;
    const int enough =
        std::clamp(Screen::Get().RefreshRate() / 6, minFramesToUpdate, _framesPerSecond + minFramesToUpdate);
    if (_frames < enough) return;
    _framesPerSecond = static_cast<int>(static_cast<float>(_frames) / _time);
    fpsText->SetText(std::to_string(_framesPerSecond));
    _time = 0;
    _frames = 0;
}

REGISTER_COMPONENT(FpsView);
