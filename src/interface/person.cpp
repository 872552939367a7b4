#include "interface/person.h"

#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float BreathTime = 3.6f, BreathHeight = 1.6f;
constexpr float BlinkTime = 0.22f, LidsHeight = 46;  // raised lids lie hidden behind the forehead
constexpr float NodTime = 0.7f, NodAngle = 4, NodDepth = 5;
constexpr float GazeWay = 4, TurnWay = 3, TurnAngle = 1.6f;

// The same way in the same time, however long the frames are.
void Follow(float& value, float target, float quickness, float delta) {
    value += (target - value) * (1 - std::exp(-quickness * delta));
}

}  // namespace

void Person::OnCreated() {
    const auto find = [this](const char* name, Ref<SceneObject>& part, Vec3& place) {
        part = Object().FindChild(name);
        if (!part) return Report::Warning(Object().Path() + ": Person: there is no '" + name + "'");
        place = part->LocalPosition();
    };
    find("body", _body, _bodyPlace);
    find("head", _head, _headPlace);
    find("head/eyes", _eyes, _eyesPlace);
    find("head/lids", _lids, _lidsPlace);
    _breath = Random::Get().Range(0.0f, BreathTime);
    ShowFace(_face);
    _untilBlink = Random::Get().Range(0.5f, 4.0f);
}

SceneObject* Person::FindFace(const std::string& name) const {
    SceneObject* const face = _head ? _head->FindChild(name) : nullptr;
    return face == _eyes.Get() || face == _lids.Get() ? nullptr : face;
}

void Person::ShowFace(const std::string& name) {
    SceneObject* const face = FindFace(name);
    if (!face) return Report::Warning(Object().Path() + ": Person: there is no face '" + name + "'");
    if (face->IsActive()) return;
    for (SceneObject* other : _head->Children())
        if (other != _eyes.Get() && other != _lids.Get()) other->SetActive(other == face);
    _untilBlink = 0;  // faces change behind closed eyes
}

void Person::OnUpdate() {
    if (!_body || !_head || !_eyes || !_lids) return;
    const float delta = Clock::Get().Delta();
    _breath = std::fmod(_breath + delta, BreathTime);
    LookAbout(delta);
    Blink(delta);
    MoveHead(delta);
}

void Person::LookAbout(float delta) {
    _untilTurn -= delta;
    if (_untilTurn > 0) return;
    const bool wasAttentive = _attention > 0.5f;
    _attention = wasAttentive ? Random::Get().Range(-1.0f, 0.2f) : Random::Get().Range(0.8f, 1.0f);
    _untilTurn = wasAttentive ? Random::Get().Range(0.7f, 1.8f) : Random::Get().Range(3.0f, 7.0f);
    if (Random::Get().Range(0, 2) == 0) _untilBlink = 0;
}

void Person::Blink(float delta) {
    _untilBlink -= delta;
    const float closed = std::min(1.5f * std::sin(Pi * std::clamp(-_untilBlink / BlinkTime, 0.0f, 1.0f)), 1.0f);
    _lids->SetLocalPosition(_lidsPlace + Vec3{0, LidsHeight * (1 - closed)});
    if (_untilBlink < -BlinkTime) _untilBlink = Random::Get().Range(1.8f, 5.5f);
}

// The eyes go first, the head comes after them.
void Person::MoveHead(float delta) {
    const float side = _looksLeft ? -1.0f : 1.0f;
    Follow(_gaze, _attention, 16, delta);
    Follow(_turn, _attention, 3.5f, delta);
    _nod += delta;
    const float nod = _nod < NodTime ? std::abs(std::sin(2 * Pi * _nod / NodTime)) * (1 - _nod / NodTime) : 0;
    const float breath = BreathHeight * std::sin(2 * Pi * _breath / BreathTime);
    _body->SetLocalPosition(_bodyPlace + Vec3{0, breath * 0.6f});
    _head->SetLocalPosition(_headPlace + Vec3{side * TurnWay * _turn, breath - NodDepth * nod});
    _head->SetLocalAngle(-side * (TurnAngle * _turn + NodAngle * nod));
    _eyes->SetLocalPosition(_eyesPlace + Vec3{side * GazeWay * (_gaze - 0.6f), 0});
}

REGISTER_COMPONENT(Person);
