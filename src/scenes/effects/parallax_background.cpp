#include "scenes/effects/parallax_background.h"

#include "core/helpers.h"
#include "engine/base/clock.h"
#include "engine/drawing/screen.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"

void ParallaxBackground::OnStarted() {
    std::erase_if(_levels, [](const ParallaxLevel& level) { return !level._transform; });
    for (ParallaxLevel& level : _levels) level.StartOffset = level._transform->Position();
}

void ParallaxBackground::OnUpdate() {
    const Vec2 way = Helpers::GetPointerPosition() - Screen::Get().Size() / 2;
    const float pace = Input::Get().IsTouch() ? std::min(4 * Clock::Get().Delta(), 1.0f) : 1;  // fingers jump
    _way = Lerp(_way, way, pace);
    for (const ParallaxLevel& level : _levels) {
        if (!level._transform) continue;
        const Vec2 now = level._transform->Position(), moved = level.StartOffset + _way * level._factorScale;
        level._transform->SetPosition({_changeDirection == ChangeDirection::Y ? now.x : moved.x,
                                       _changeDirection == ChangeDirection::X ? now.y : moved.y});
    }
}

REGISTER_COMPONENT(ParallaxBackground);
