#include "kits/base_drag_n_drop.h"

#include "engine/base/clock.h"
#include "engine/drawing/camera.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "interface/pointer_enter_handler.h"
#include "kits/acting.h"
#include "kits/places.h"
#include "kits/touching.h"

#include <algorithm>
#include <cmath>

// ---- carrying

// A piece that is destroyed or switched off ends its routine, and with it its drag.
bool BaseDragNDrop::Start(Component& piece, ICarried& carried, int zPosition, bool showCursor) {
    if (IsDragging()) return false;
    s_zPosition = zPosition;
    s_wasUnheld = false;
    s_piece = piece;
    s_carried = &carried;
    s_onTop.emplace(piece.Object());
    s_way = Vec2(piece.Object().Position()) - DragDropHelpMethods::GetPointerPosition();
    s_wayLeft = 1;
    s_glidingSeconds = GlidingSeconds;
    s_aside = s_waitingAside = {};
    s_coroutine = piece.StartRoutine(
        DragDropHelpMethods::DragCoroutine(UpdateObjectPosition, StopDrag, DRAGTYPE::DEFAULT, showCursor));
    DragDropHelpMethods::GiveWay(IsAnotherAt, PutBack, IsInVainAt);
    s_fidgeting = piece.StartRoutine(Fidget(piece.Object()));
    return true;
}

bool BaseDragNDrop::IsAnotherAt(Vec2 place) {
    const SceneObject* hit = Pointer::Get().HitAt(place);
    const auto* other = hit ? hit->GetInParents<ICarried>() : nullptr;
    return other && other != s_carried && other->MayBeTaken();
}

bool BaseDragNDrop::IsInVainAt(Vec2 place) {
    bool isOfUse = true;
    if (s_piece) AsIfAt(place, s_piece->Object(), [&] { isOfUse = s_carried->IsOfUseHere(); });
    return !isOfUse;
}

void BaseDragNDrop::AsIfAt(Vec2 place, SceneObject& piece, const std::function<void()>& judge) {
    const Vec3 present = piece.Position();
    const auto moveTo = [&piece](Vec3 there) {
        piece.SetPosition(there);
        Physics::Get().RefreshContacts();
    };
    moveTo({place, present.z});
    judge();
    moveTo(present);
}

void BaseDragNDrop::PutBack() {
    if (s_piece) s_carried->PutBack();
    ForceDropWithNoCheckBehaviour();
}

// What was picked up by a tap, or driven out, is seen to wait for the next one.
Routine BaseDragNDrop::Fidget(Ref<SceneObject> piece) {
    while (!DragDropHelpMethods::IsUnheld()) co_await NextFrame();
    struct Look {
        Ref<SceneObject> piece;
        float angle;
        Vec3 scale;
        ~Look() {
            if (!piece) return;
            piece->SetLocalAngle(angle);
            piece->SetLocalScale(scale);
        }
    } look{piece, piece->LocalAngle(), piece->LocalScale()};
    for (float time = 0; DragDropHelpMethods::IsUnheld(); time += Clock::Get().RealDelta()) {
        piece->SetLocalAngle(look.angle + 7 * std::sin(time * 14));
        const float lifted = 0.15f * std::min(1.f, time / 0.12f);
        const float breath = 0.07f * std::sin(time * 7);  // a coin may turn as it likes, and nobody sees it
        piece->SetLocalScale(look.scale * (1 + lifted + breath));
        co_await NextFrame();
    }
}

bool BaseDragNDrop::StartDrag(DragObjectBase& obj, int zPosition) { return Start(obj, obj, zPosition, false); }

bool BaseDragNDrop::StartDrag(NotUIDragObjectBase& obj, bool showCursor) { return Start(obj, obj, 0, showCursor); }

void BaseDragNDrop::HoldAside(Vec2 way, float seconds) {
    s_aside = way;
    s_glidingSeconds = seconds;
}

void BaseDragNDrop::HoldWhereTaken() { s_aside = s_way; }

// Towards the middle of the picture, so that it doesn't leave it.
void BaseDragNDrop::WaitAside() {
    const auto* picture = s_piece ? s_piece->Object().Get<UiRect>() : nullptr;  // what is touched may be smaller
    const auto* area = s_piece ? s_piece->Object().Get<Collider2D>() : nullptr;
    if ((!picture && !area) || !Input::Get().IsTouch()) return;
    const Vec2 size = (picture ? picture->WorldBox() : area->Bounds()).Size();
    const float fromMiddle = s_piece->Object().Position().x - View::Current().World().Middle().x;
    s_waitingAside = {std::copysign(0.8f * size.x, -fromMiddle), 0.2f * size.y};
}

Vec3 BaseDragNDrop::GetMousePos() {
    const Vec2 pointer = DragDropHelpMethods::GetPointerPosition();
    return {pointer.x, pointer.y, static_cast<float>(s_zPosition)};
}

// Where it is sent by a tap it goes exactly.
void BaseDragNDrop::UpdateObjectPosition(DRAGTYPE type) {
    if (!s_piece) return;
    s_wasUnheld |= DragDropHelpMethods::IsUnheld();
    s_wayLeft = std::max(0.f, s_wayLeft - Clock::Get().RealDelta() / s_glidingSeconds);
    const Vec3 pointer = GetMousePos();
    const bool isWaiting = s_waitingAside != Vec2() && !Input::Get().IsHeld() && !Input::Get().WasReleased();
    const Vec2 aside = isWaiting ? s_waitingAside : s_aside;
    const Vec2 way = Lerp(type == DRAGTYPE::REALDRAG ? aside : Vec2(), s_way, s_wayLeft);
    s_piece->Object().SetPosition({pointer.x + way.x, pointer.y + way.y, pointer.z});
}

void BaseDragNDrop::ForceDrop() {
    if (!IsDragging()) return;
    s_coroutine.Stop();
    StopDrag();
}

// The piece still counts as dragged while it decides, so nothing else can be picked up by that.
void BaseDragNDrop::StopDrag(DRAGTYPE type) {
    s_fidgeting.Stop();
    if (type == DRAGTYPE::REALDRAG && s_wasUnheld) {  // a quick click was ahead of it
        s_wayLeft = 0;
        UpdateObjectPosition(type);
    }
    Physics::Get().RefreshContacts();
    if (auto* hover = s_piece ? s_piece->Object().Get<PointerEnterHandler>() : nullptr) hover->LetGo();
    if (s_piece) s_carried->CheckBehavior();
    ForceDropWithNoCheckBehaviour();
}

void BaseDragNDrop::ForceDropWithNoCheckBehaviour() {
    s_coroutine.Stop();
    s_fidgeting.Stop();
    s_piece = nullptr;
    s_onTop.reset();
    s_zPosition = 0;
}

// ---- pieces

void DragObjectBase::OnCreated() { HearOfAreasBelow(Object()); }

void DragObjectBase::OnPointerDown(const PointerEvent&) {
    if (BaseDragNDrop::IsDragging()) return;
    if (_startPosition == Vec3{}) _startPosition = PlaceAtRest();
    if (_dragLayer) {
        if (!_currentLayer) _currentLayer = Object().Parent();  // or it would stay up there
        Object().SetParent(Appear(_dragLayer).Get());
    }
    BaseDragNDrop::StartDrag(*this);
}

Vec3 DragObjectBase::PlaceAtRest() const {
    const Home home(Object());
    return (_currentLayer ? home.SeenFrom(_currentLayer.Get()) : home.place).position;
}

// A zone that has no collider of its own may have it below it. What lies in the zone isn't the zone.
static DropZoneBase* ZoneOf(const Collider2D& touched) {
    for (const SceneObject* object = &touched.Object(); object; object = object->Parent()) {
        if (auto* zone = object->Get<DropZoneBase>())
            return object == &touched.Object() || !object->Get<Collider2D>() ? zone : nullptr;
        if (object->Get<DragObjectBase>()) return nullptr;
    }
    return nullptr;
}

void DragObjectBase::OnTriggerEnter(const Contact& contact) {
    auto* zone = ZoneOf(contact.other);
    if (zone && std::find(_intersections.begin(), _intersections.end(), zone) == _intersections.end())
        _intersections.emplace_back(zone);
}

void DragObjectBase::OnTriggerExit(const Contact& contact) { std::erase(_intersections, ZoneOf(contact.other)); }

std::vector<DropZoneBase*> DragObjectBase::Intersections() const {
    std::vector<DropZoneBase*> zones;
    for (const auto& zone : _intersections)
        if (zone) zones.push_back(zone.Get());
    return zones;
}

REGISTER_COMPONENT(DropZoneBase);
