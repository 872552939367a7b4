#include "hidden_objects/framework/lifted_thing.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/item_panel_controller.h"

void LiftedThing::Lift(SceneObject& object, int higher) {
    _object = object;
    _parent = object.Parent();
    _siblingIndex = object.SiblingIndex();
    _localScale = object.LocalScale();
    _localAngle = object.LocalAngle();
    _isPicture = object.GetInChildren<Image>(Search::WithInactive);
    _orders.clear();
    if (_isPicture) return object.SetParent(HOManager::Instance->ItemPanel->Object().Parent());
    for (SpriteRenderer* sprite : object.GetAllInChildren<SpriteRenderer>(Search::WithInactive)) {
        _orders.emplace_back(sprite, sprite->SortingOrder());
        sprite->SetSortingOrder(sprite->SortingOrder() + higher);
    }
}

void LiftedThing::LookLike(const Vec3& localScale, float localAngle) const {
    _object->SetLocalScale(localScale);
    _object->SetLocalAngle(localAngle);
}

void LiftedThing::PutDown(bool withOrders) {
    if (_isPicture && _object) {
        _object->SetParent(_parent.Get());
        _object->SetSiblingIndex(_siblingIndex);  // something may lie over it
    }
    if (_object) LookLike(_localScale, _localAngle);
    for (const auto& [sprite, order] : _orders)
        if (sprite && withOrders) sprite->SetSortingOrder(order);
    _orders.clear();
}

void GivesWhatLiesHere::Tell(SceneObject& place, std::function<SceneObject*()> whatLiesHere) {
    auto* gives = place.Get<GivesWhatLiesHere>();
    (gives ? *gives : place.AddComponent<GivesWhatLiesHere>())._whatLiesHere = std::move(whatLiesHere);
}

void GivesWhatLiesHere::OnPointerDown(const PointerEvent& event) {
    if (SceneObject* thing = _whatLiesHere ? _whatLiesHere() : nullptr)
        Pointer::Send(*thing, &IPointerDown::OnPointerDown, event);
}

REGISTER_COMPONENT(GivesWhatLiesHere);
