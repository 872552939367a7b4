#include "minigames/focus/handles.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/needed.h"
#include "kits/places.h"

void MgTrackerDragable::SetValue(float value) {
    _value = value;
    Show(value);
}

Vec2 MgTrackerDragable::OnBoard(Vec2 place) const { return Object().Parent()->ToWorld().InversePoint(place); }

// ---- in a slot

void MgTrackerDragableWithCurve::Init(const DragableProperties& properties) {
    constexpr float Corner = 36;
    std::vector<Vec2> points;
    for (const auto& point : Needed(properties.CurvePositions)) points.push_back(PlaceOn(*point, Object()).position);
    _track = Track(std::move(points), Corner);
}

float MgTrackerDragableWithCurve::ValueAt(Vec2 pointer) const { return _track.Lead(Value(), OnBoard(pointer)); }

void MgTrackerDragableWithCurve::Show(float value) { Object().SetLocalPosition(_track.At(value)); }

// ---- round an eye

void MgTrackerDragableWithEyes::Init(const DragableProperties& properties) {
    _type = properties.Type;
    _distanceFromCenter = (Vec2(Object().LocalPosition()) - OnBoard(_center->Position())).Length();
    std::tie(_minAngle, _maxAngle) =
        std::minmax({AngleOf(properties.BottomPosition->Position()), AngleOf(properties.TopPosition->Position())});
}

float MgTrackerDragableWithEyes::AngleOf(Vec2 place) const {
    const float angle = DirectionOf(OnBoard(place) - OnBoard(_center->Position()));
    return angle < 0 ? angle + 360 : angle;
}

// Beyond its arc it stays where it is.
float MgTrackerDragableWithEyes::ValueAt(Vec2 pointer) const {
    const float angle = AngleOf(pointer);
    return angle < _minAngle || angle > _maxAngle ? Value() : (angle - _minAngle) / (_maxAngle - _minAngle);
}

void MgTrackerDragableWithEyes::Show(float value) {
    const float angle = Lerp(_minAngle, _maxAngle, value) * Pi / 180;
    const Vec2 way{std::cos(angle), std::sin(angle)};
    Object().SetLocalPosition(OnBoard(_center->Position()) + way * _distanceFromCenter);
    SetPupil(value);
}

void MgTrackerDragableWithEyes::SetPupil(float value) {
    if (!_pupil) return;
    const float look = Lerp(_minMax.x, _minMax.y, 1 - value);
    const Vec3 place = Appear(_pupil)->LocalPosition(), scale = _pupil->LocalScale();
    switch (_type) {
        case DRAGABLETYPE::X:
            return _pupil->SetLocalPosition({look, place.y});
        case DRAGABLETYPE::Y:
            return _pupil->SetLocalPosition({place.x, look});
        case DRAGABLETYPE::Scale:
            return _pupil->SetLocalScale({look, scale.y, scale.z});
    }
}

// ---- a lever

void MgTrackerDragableWithRotation::Init(const DragableProperties& properties) {
    _minLean = LeanTo(properties.BottomPosition->Position());
    _maxLean = LeanTo(properties.TopPosition->Position());
}

float MgTrackerDragableWithRotation::LeanTo(Vec2 place) const {
    const Vec2 way = OnBoard(place) - Object().LocalPosition();
    return std::sin(std::atan2(way.x, way.y) / 2);
}

float MgTrackerDragableWithRotation::ValueAt(Vec2 pointer) const {
    return std::clamp((LeanTo(pointer) - _minLean) / (_maxLean - _minLean), 0.0f, 1.0f);
}

void MgTrackerDragableWithRotation::Show(float value) {
    Object().SetLocalAngle(-2 * std::asin(Lerp(_minLean, _maxLean, value)) * 180 / Pi);
}

REGISTER_COMPONENT(MgTrackerDragableWithCurve);
REGISTER_COMPONENT(MgTrackerDragableWithEyes);
REGISTER_COMPONENT(MgTrackerDragableWithRotation);
