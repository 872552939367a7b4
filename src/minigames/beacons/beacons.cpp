#include "minigames/beacons/beacons.h"

#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/sounds.h"

namespace MG::Signaltodorian {

void MgSignaltodorianLightRay::SwitchRayImage(bool isLit, float seconds) {
    Tween::Fade(_image, isLit ? 1 : 0, seconds);
}

// ---- the state

void MgSignaltodorianStage::Init() {
    for (const MovingObject& object : _movingObjects) _objects.push_back(object.Object);
    _objects.push_back(_movingObjectInCenter.Object);
    Cycling::Init();
    Hear(_clickObjects, [this](int button) { OnObjectClick(button); });
}

State MgSignaltodorianStage::GetSolvedState() const {
    State state{.IsWon = true};
    for (int i = 0; i < static_cast<int>(_objects.size()); ++i) state.Positions.push_back(At(i).PositionForSkip);
    return state;
}

const MovingObject& MgSignaltodorianStage::At(int object) const {
    return object < static_cast<int>(_movingObjects.size()) ? _movingObjects[object] : _movingObjectInCenter;
}

void MgSignaltodorianStage::ShowState(const State& state) {
    Cycling::ShowState(state);
    _lit = ShowRays(0);
}

bool MgSignaltodorianStage::IsLit(const MgSignaltodorianLightRay& ray) const {
    return std::ranges::any_of(_boardCollider, [&](const auto& part) { return part->Contains(ray.End()); });
}

int MgSignaltodorianStage::ShowRays(float seconds) {
    int count = 0;
    for (int i = 0; i < static_cast<int>(_objects.size()); ++i) {
        bool areAllLit = true;
        for (const auto& ray : At(i).LightRays) {
            const bool isLit = IsLit(*ray);
            ray->SwitchRayImage(isLit, seconds);
            count += isLit ? 1 : 0;
            areAllLit &= isLit;
        }
        Tween::Fade(At(i).Content, areAllLit ? 1 : 0, seconds);
    }
    return count;
}

int MgSignaltodorianStage::CountRays() const {
    std::size_t all = _movingObjectInCenter.LightRays.size();
    for (const MovingObject& object : _movingObjects) all += object.LightRays.size();
    return static_cast<int>(all);
}

// ---- play

void MgSignaltodorianStage::OnObjectClick(int button) {
    if (!IsActiveStage()) return;
    PlayIfSet(_onClickSound);
    const int ring = static_cast<int>(_movingObjects.size());
    Cycle({ring, button, (button + 1) % ring});
}

// They are dark on their way.
Routine MgSignaltodorianStage::Travel(const std::vector<Move>& moves) {
    for (const Move& move : moves) {
        for (const auto& ray : At(move.piece).LightRays) ray->SwitchRayImage(false, 0.1f);
        Tween::Fade(At(move.piece).Content, 0, 0.1f);
    }
    co_await Cycling::Travel(moves);
    const int before = std::exchange(_lit, ShowRays(0.3f));
    if (_lit > before) PlayIfSet(_onConnectionAppearSound);
}

void MgSignaltodorianStage::Judge() {
    if (!CheckWin()) return;
    _state.IsWon = true;
    RaiseStateUpdateEvent();
    Complete();
}

}  // namespace MG::Signaltodorian

REGISTER_COMPONENT(MG::Signaltodorian::MgSignaltodorianLightRay);
REGISTER_COMPONENT(MG::Signaltodorian::MgSignaltodorianStage);
