#include "minigames/supper_call/supper_call.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

namespace MiniGames::mmg_portalsetup::Scripts {

void MmgPortalSetupLens::ShowLight(bool isLit, float seconds) {
    Tween::Fade(_lightAdd, isLit ? 1 : 0, seconds);
    Tween::Fade(_reflectedRay, isLit ? 1 : 0, seconds);
}

// ---- the state

void MmgPortalSetupStage::Init() {
    for (const LensGroup& group : _lensSequence) {
        _lenses.push_back(group._lens);
        _startAngles.push_back(static_cast<int>(std::nearbyint(group._lens->RotationPoint().LocalAngle())) % 360);
    }
    _presses = TellNumbers(_lenses, &PointerEventsHandler::OnMouseClick, [this](int lens) {
        if (IsActiveStage()) Play(MakeRotation(lens));
    });
}

State MmgPortalSetupStage::GetDefaultState() {
    State state;
    for (const int angle : _startAngles) state.LensInfos.push_back({angle, angle});
    return state;
}

State MmgPortalSetupStage::GetSolvedState() const {
    State state = _state;
    for (std::size_t i = 0; i < _lenses.size(); ++i) state.LensInfos[i].CurrentAngle = _lensSequence[i]._correctAngle;
    return state;
}

bool MmgPortalSetupStage::IsValid(const State& state) const {
    for (std::size_t i = 0; i < _lenses.size(); ++i)
        if (IndexOf(_lensSequence[i]._rotationAngles, state.LensInfos[i].CurrentAngle) == -1) return false;
    return true;
}

void MmgPortalSetupStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _lenses.size(); ++i)
        _lenses[i]->RotationPoint().SetLocalAngle(static_cast<float>(state.LensInfos[i].CurrentAngle));
    ShowChain(0);
}

std::vector<int> MmgPortalSetupStage::Chain() const {
    const int goal = static_cast<int>(_lensSequence.size());
    std::vector<int> chain{0};
    for (;;) {
        const LensGroup& lens = _lensSequence[chain.back()];
        const int next = lens._sees[IndexOf(lens._rotationAngles, _state.LensInfos[chain.back()].CurrentAngle)];
        if (std::ranges::count(chain, next) || (next == goal && static_cast<int>(chain.size()) < goal)) return chain;
        chain.push_back(next);
        if (next == goal) return chain;
    }
}

// The light wakes whoever it comes to, and he tells what he has understood.
void MmgPortalSetupStage::ShowChain(float seconds) {
    const std::vector<int> chain = Chain();
    for (int i = 0; i < static_cast<int>(_lenses.size()); ++i) {
        const bool isLit = std::ranges::count(chain, i) > 0;
        _lenses[i]->ShowLight(isLit, seconds);
        const bool isHeard = i < static_cast<int>(std::min(chain.size(), _lenses.size()));
        if (isHeard) _says[i]->Object().SetLocalPosition(_lenses[chain[i]]->Object().LocalPosition() + _sayOffset);
        Tween::Fade(_says[i], isHeard ? 1 : 0, seconds);
    }
    Tween::Fade(_goal, CheckWin() ? 1 : 0, seconds);
}

// ---- play

Routine MmgPortalSetupStage::MakeRotation(int lens) {
    const std::size_t before = Chain().size();
    PlayIfSet(_lensClick);
    const std::vector<int>& stops = _lensSequence[lens]._rotationAngles;
    int& angle = _state.LensInfos[lens].CurrentAngle;
    angle = stops[(IndexOf(stops, angle) + 1) % static_cast<int>(stops.size())];
    RaiseStateUpdateEvent();
    Tween::TurnLocal(_lenses[lens]->RotationPoint(), static_cast<float>(angle), 0.15f).TiedTo(Object());
    ShowChain(0.3f);  // whoever presses again needn't wait
    if (Chain().size() <= before) co_return;
    PlayIfSet(_reachedSound);
    if (CheckWin()) co_await Seconds(TWEEN_TIME);
}

}  // namespace MiniGames::mmg_portalsetup::Scripts

REGISTER_COMPONENT(MiniGames::mmg_portalsetup::Scripts::MmgPortalSetupLens);
REGISTER_COMPONENT(MiniGames::mmg_portalsetup::Scripts::MmgPortalSetupStage);
