#include "scenes/makes_room.h"

#include "core/player_info.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "interface/screen_layout.h"
#include "scenes/zone_controller_base.h"

// Another screen gives everything its place anew; then they set out from there.
void MakesRoom::OnUpdate() {
    const bool isOpen = PlayerInfo::Instance && PlayerInfo::Instance->ActiveZone() && !ScreenLayout::IsWide();
    if (!isOpen && _steps.empty()) return;
    _steps.resize(_ways.size());
    for (std::size_t i = 0; i < _ways.size(); ++i) {
        UiRect& control = *_ways[i].control;
        Step& step = _steps[i];
        if (control.AnchoredPosition() != step.to) step.from = control.AnchoredPosition();
        step.to = step.from + _ways[i].way;
        control.SetAnchoredPosition(isOpen ? step.to : step.from);
    }
    if (!isOpen) _steps.clear();
}

REGISTER_COMPONENT(MakesRoom);
