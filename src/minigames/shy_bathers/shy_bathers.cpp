#include "minigames/shy_bathers/shy_bathers.h"

#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/presses.h"

#include <algorithm>

namespace MG::Darktradition {

constexpr float TWEEN_TIME = 0.3f;

Tween MgDarktraditionClickableObject::SetColor(const Color& color, float seconds) {
    return Tween::Tint(OwnPicture(Object()), color, seconds).TiedTo(Object());
}

void MgDarktraditionClickableObject::SetSign(const Asset<Sprite>& sign) {
    if (!_sign) return;
    ShowIfSet(_sign, {}, !!sign);
    _sign->Need<Pictured>().SetSprite(sign);
}

void MgDarktraditionPane::Show(const Color& color, bool isHidden, float seconds) {
    Tween::Tint(_image, color, seconds).TiedTo(Object());
    FadeLight(_shadow, !isHidden, seconds).TiedTo(Object());
}

// ---- the colours

int MgDarktraditionStage::MixtureAt(int pane, const List<int>& colors) const {
    const auto [low, high] = std::minmax(colors[pane % _columnsCount], colors[_columnsCount + pane / _columnsCount]);
    if (low == high || low == -1) return high;
    const int count = Count(0);
    return count + low * (2 * count - low - 1) / 2 + high - low - 1;
}

Tween MgDarktraditionStage::Dye(int picture, int value, float seconds) {
    if (!_signs.empty()) _clickableObjects[picture]->SetSign(value == -1 ? Asset<Sprite>() : _signs[value]);
    return _clickableObjects[picture]->SetColor(ColorOf(value), seconds);
}

void MgDarktraditionStage::Show(const List<int>& colors, float seconds) {
    for (int i = 0; i < static_cast<int>(colors.size()); ++i) Dye(i, colors[i], seconds);
    for (int pane = 0; pane < static_cast<int>(_panes.size()); ++pane) {
        const int mixture = MixtureAt(pane, colors);
        const Color color = mixture < Count(0) ? ColorOf(mixture) : _mixedColors[mixture - Count(0)];
        _panes[pane]->Show(color, mixture == MixtureAt(pane, _winColorIndexes), seconds);
    }
}

// ---- the state

void MgDarktraditionStage::Init() {
    _presses =
        TellNumbers(_clickableObjects, &PointerEventsHandler::OnMouseClick, [this](int picture) { Press(picture, 1); });
    if (!_optionalCheckColorsButton) return;
    _presses.push_back(_optionalCheckColorsButton->OnClick.Listen([this] {
        if (IsActiveStage()) Play(HintCorrectColors());
    }));
}

bool MgDarktraditionStage::IsValid(const State& state) const {
    return std::ranges::all_of(state.ObjectsColor, [this](int value) { return value >= -1 && value < Count(0); });
}

void MgDarktraditionStage::UpdateState(const State& state) {
    Show(state.ObjectsColor, 0);
    ShowButton(!CheckWin());
}

void MgDarktraditionStage::ShowButton(bool isShown) {
    if (_optionalCheckColorsButton) _optionalCheckColorsButton->Object().SetActive(isShown);
}

// ---- play

Routine MgDarktraditionStage::ShowTurn(int picture, int steps) {
    _clicks.Play(_clickImageAudios);
    List<int> colors = _state.ObjectsColor;
    colors[picture] = StepOver(picture, colors[picture], steps);
    Show(colors, TWEEN_TIME);  // the next press needn't wait
    co_return;
}

Routine MgDarktraditionStage::HintCorrectColors() {
    for (const bool isRight : {true, false}) {
        Tween last;
        for (int i = 0; i < static_cast<int>(_clickableObjects.size()); ++i)
            if (const int color = Value(i), right = _winColorIndexes[i]; color != right)
                last = Dye(i, isRight ? right : color, TWEEN_TIME);
        co_await last;
        if (isRight) co_await Seconds(2);
    }
}

void MgDarktraditionStage::Complete() {
    ShowButton(false);
    OnStageCompleted();
}

Routine MgDarktraditionStage::Travel(List<int> colors) {
    Show(colors, TWEEN_TIME);
    co_await Seconds(TWEEN_TIME);
}

}  // namespace MG::Darktradition

REGISTER_COMPONENT(MG::Darktradition::MgDarktraditionClickableObject);
REGISTER_COMPONENT(MG::Darktradition::MgDarktraditionPane);
REGISTER_COMPONENT(MG::Darktradition::MgDarktraditionStage);
