#include "minigames/shy_bathers/shy_bathers.h"

#include "engine/reflection/register.h"
#include "kits/presses.h"

#include <algorithm>

namespace MG::Darktradition {

constexpr float TWEEN_TIME = 0.3f;

void MgDarktraditionClickableObject::SetLook(const Asset<Sprite>& look) { _image->SetSprite(look); }

void MgDarktraditionPane::Show(const Color& color, bool isHidden, float seconds) {
    Tween::Tint(_image, color, seconds).TiedTo(Object());
    Tween::Fade(_shadow, isHidden ? 0 : 1, seconds).TiedTo(Object());
}

// ---- the colours

int MgDarktraditionStage::MixtureAt(int pane, const std::vector<int>& blinds) const {
    const int column = blinds[pane % _columnsCount], row = blinds[_columnsCount + pane / _columnsCount];
    return column == row ? row : column + row + 2;
}

void MgDarktraditionStage::Show(const std::vector<int>& blinds, float seconds) {
    for (std::size_t i = 0; i < blinds.size(); ++i) _clickableObjects[i]->SetLook(_looks[blinds[i]]);
    for (int pane = 0; pane < static_cast<int>(_panes.size()); ++pane) {
        const int mixture = MixtureAt(pane, blinds);
        _panes[pane]->Show(_colorVariants[mixture], mixture == MixtureAt(pane, _winColorIndexes), seconds);
    }
}

// ---- the state

void MgDarktraditionStage::Init() {
    _presses =
        TellNumbers(_clickableObjects, &PointerEventsHandler::OnMouseClick, [this](int blind) { Press(blind, 1); });
}

bool MgDarktraditionStage::IsValid(const State& state) const {
    return std::ranges::all_of(state.ObjectsColor, [this](int value) { return value >= 0 && value < Count(0); });
}

void MgDarktraditionStage::UpdateState(const State& state) { Show(state.ObjectsColor, 0); }

// ---- play

Routine MgDarktraditionStage::ShowTurn(int blind, int steps) {
    _clicks.Play(_clickImageAudios);
    std::vector<int> blinds = _state.ObjectsColor;
    blinds[blind] = StepOver(blind, blinds[blind], steps);
    Show(blinds, TWEEN_TIME);  // the next press needn't wait
    co_return;
}

Routine MgDarktraditionStage::Travel(std::vector<int> blinds) {
    Show(blinds, TWEEN_TIME);
    co_await Seconds(TWEEN_TIME);
}

}  // namespace MG::Darktradition

REGISTER_COMPONENT(MG::Darktradition::MgDarktraditionClickableObject);
REGISTER_COMPONENT(MG::Darktradition::MgDarktraditionPane);
REGISTER_COMPONENT(MG::Darktradition::MgDarktraditionStage);
