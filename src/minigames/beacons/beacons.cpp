#include "minigames/beacons/beacons.h"

#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

namespace MG::Signaltodorian {

bool MgSignaltodorianLightRay::Touches(const Collider2D& board) const {
    return _end ? board.Contains(_end->Position()) : board.Touches(Object().Need<Collider2D>());
}

void MgSignaltodorianLightRay::SwitchRayImage(bool isLit, float seconds) {
    Tween::Fade(_image ? _image : OwnPicture(Object()), isLit ? 1 : 0, seconds);
}

// ---- the state

void MgSignaltodorianStage::Init() {
    for (const MovingObject& object : _movingObjects) _objects.push_back(object.Object);
    _objects.push_back(_movingObjectInCenter.Object);
    for (int i = 0; i < static_cast<int>(_objects.size()); ++i) {
        Appear(_objects[i]);
        for (const auto& ray : At(i).LightRays) Appear(ray);
    }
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
    const auto board = _boardCollider->GetAllInChildren<Collider2D>();
    return std::ranges::any_of(board, [&](const Collider2D* part) { return ray.Touches(*part); });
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
        if (At(i).Content) FadeLight(At(i).Content, areAllLit, seconds);
    }
    return count;
}

void MgSignaltodorianStage::HideRays(int object, float seconds) {
    for (const auto& ray : At(object).LightRays) ray->SwitchRayImage(false, seconds);
    if (At(object).Content) FadeLight(At(object).Content, false, seconds);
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
    const int centre = static_cast<int>(_movingObjects.size()), next = button + 1;
    Cycle({centre, button, next < std::ssize(_clickObjects) ? next : 0});
}

// They are dark on their way, so whatever is lit there lights up anew.
Routine MgSignaltodorianStage::Travel(const std::vector<Move>& moves) {
    for (const Move& move : moves) HideRays(move.piece, 0.1f);
    co_await Cycling::Travel(moves);
    _lit = ShowRays(0.3f);
    const bool lightsUp = std::ranges::any_of(moves, [this](const Move& move) {
        return std::ranges::any_of(At(move.piece).LightRays, [this](const auto& ray) { return IsLit(*ray); });
    });
    if (lightsUp) PlayIfSet(_onConnectionAppearSound);
}

void MgSignaltodorianStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    for (int i = 0; i < std::ssize(_objects); ++i) HideRays(i, 0);
    Cycling::SetVisibleForReset(isVisible, [this, isVisible, onComplete = std::move(onComplete)] {
        if (isVisible && ShowRays(0.3f) > 0) PlayIfSet(_onConnectionAppearSound);
        onComplete();
    });
}

void MgSignaltodorianStage::Judge() {
    if (!CheckWin()) return;
    _state.IsWon = true;
    RaiseStateUpdateEvent();
    Complete();
}

}  // namespace MG::Signaltodorian

REGISTER_COMPONENT(MG::Signaltodorian::MgSignaltodorianLightRay);
REGISTER_COMPONENT(MG::Signaltodorian::MgSignaltodorianClickObject);
REGISTER_COMPONENT(MG::Signaltodorian::MgSignaltodorianStage);
