#include "minigames/windup/map_piece.h"

#include "core/own_size.h"
#include "engine/animation/tween.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "interface/pointer_enter_handler.h"
#include "kits/places.h"

namespace MG::PastTwo {

void MapPiceController::Init() {
    _collider = Object().Need<Collider2D>();
    Tween::Fade(_lockSprite, _isLocked ? 1 : 0, 0);
    if (auto* hover = Object().Get<PointerEnterHandler>(); hover && _isLocked) hover->SetEnabled(false);
}

// ---- how it is carried

void MapPiceController::Lift() {
    if (!std::exchange(_isLifted, true)) Raise(_plusLayerWhileDrag);
    Tween::Scale(Object(), OwnSize(Object()) * 1.05f, 0.15f);
}

void MapPiceController::Lay() {
    if (std::exchange(_isLifted, false)) Raise(-_plusLayerWhileDrag);
    Tween::Scale(Object(), OwnSize(Object()), 0);
    if (_currentCondidate) _currentCondidate->Select(false);
    _currentCondidate = nullptr;
}

void MapPiceController::Raise(int layers) {
    for (const auto& sprite : _sprites) sprite->SetSortingOrder(sprite->SortingOrder() + layers);
}

void MapPiceController::Select(bool state) { FadeSprites(state ? 0.5f : 1, 0.3f); }

// A find that was taken from the piece stays away.
void MapPiceController::FadeSprites(float alpha, float seconds) {
    for (const auto& sprite : _sprites)
        if (sprite->Object().IsActive()) Tween::Fade(sprite, alpha, seconds);
}

void MapPiceController::SetVisible(bool state, float seconds) {
    FadeSprites(state ? 1 : 0, seconds);
    if (_lockSprite && _isLocked) Tween::Fade(_lockSprite, state ? 1 : 0, seconds);
}

// ---- with which one it would trade places

void MapPiceController::OnTriggerEnter(const Contact& contact) {
    auto* piece = contact.other.Object().Get<MapPiceController>();
    if (piece && !piece->_isLocked && IndexOf(_intersections, piece) == -1) _intersections.emplace_back(*piece);
}

void MapPiceController::OnTriggerExit(const Contact& contact) {
    if (auto* piece = contact.other.Object().Get<MapPiceController>()) std::erase(_intersections, piece);
}

// Nearer than its own slot: a piece that has hardly been moved goes home.
MapPiceController* MapPiceController::Nearest() const {
    const auto wayTo = [this](const SceneObject& object) {
        return std::trunc((object.Position() - Object().Position()).Length());
    };
    MapPiceController* nearest = nullptr;
    float way = wayTo(*Object().Parent());
    for (const auto& piece : _intersections)
        if (piece && wayTo(piece->Object()) < way) {
            nearest = piece.Get();
            way = wayTo(piece->Object());
        }
    return nearest;
}

Routine MapPiceController::CheckCondidate() {
    for (;; co_await NextFrame()) {
        MapPiceController* nearest = Nearest();
        if (nearest == _currentCondidate.Get()) continue;
        if (_currentCondidate) _currentCondidate->Select(false);
        _currentCondidate = nearest;
        if (nearest) nearest->Select(true);
    }
}

}  // namespace MG::PastTwo

REGISTER_COMPONENT(MG::PastTwo::MapPiceController);
