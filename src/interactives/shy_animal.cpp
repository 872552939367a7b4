#include "interactives/shy_animal.h"

#include "core/player_info.h"
#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/drawing/camera.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"

namespace {

constexpr float OnlyEyes = 0.62f, Whole = 1;
constexpr float PatienceWithView = 180, PatienceWithPointer = 1400;  // units a second
constexpr float NearPointer = 200;
constexpr float TimeToFlee = 0.25f;  // one quick glance is forgiven

}  // namespace

void ShyAnimal::OnEnabled() {
    _animal->SetActive(false);
    _lastView = View::Current().middle;
    StartRoutine(Live());
}

bool ShyAnimal::IsFriend() const { return _photograph && PlayerInfo::IsEventDone(*_photograph); }

Tween ShyAnimal::Rise(float part, float seconds) {
    return Tween::MoveLocalY(_animal, (part - 1) * _height, seconds).Ease(Ease::SineInOut).TiedTo(Object());
}

Routine ShyAnimal::Live() {
    while (!_places.empty()) {
        if (_animal->IsActive()) co_await Rise(0, 0.5f);
        _isOut = false;
        _animal->SetActive(false);
        co_await Seconds(_isWatched ? Random::Get().Range(0.5f, 1.2f) : Random::Get().Range(2.0f, 7.0f));

        const int count = static_cast<int>(_places.size());
        _place = _place < 0 ? Random::Get().Range(0, count) : (_place + Random::Get().Range(1, count)) % count;
        const Vec3 place = _places[_place];
        _hideout->SetLocalPosition(Vec2(place.x, place.y));
        _hideout->SetLocalAngle(place.z);
        _animal->SetLocalPosition(Vec2{0, -_height});
        _animal->SetActive(true);
        _isOut = true;
        co_await Rise(OnlyEyes, 0.7f);
        co_await Seconds(_isWatched ? 0.6f : Random::Get().Range(2.0f, 4.0f));
        if (!_isWatched && !IsFriend()) continue;
        co_await Rise(Whole, 0.8f);
        co_await Seconds(Random::Get().Range(6.0f, 9.0f));
        co_await Until{[this] { return !IsLookedAt(); }};  // it wouldn't leave in the middle of a photograph
    }
}

bool ShyAnimal::IsLookedAt() const {
    return _isWatched &&
           (View::Current().middle - Vec2(_hideout->Position())).Length() < _height * 1.5f * Object().Scale().y;
}

// ---- what it doesn't like

void ShyAnimal::OnUpdate() {
    if ((_target && _target->IsActive()) != _isWatched) {
        _isWatched = !_isWatched;
        _fright = 0;
        StopAllRoutines();
        StartRoutine(Live());
    }
    const Vec2 view = View::Current().middle;
    const float delta = Clock::Get().Delta();
    if (delta <= 0) return;
    _viewSpeed = (view - std::exchange(_lastView, view)).Length() / delta;
    _fright = IsFrightening() ? _fright + delta : std::max(0.0f, _fright - delta);
    if (!_isOut || IsFriend() || _fright < (_isWatched ? TimeToFlee : 0.01f)) return;
    StopAllRoutines();
    StartRoutine(Flee());
}

bool ShyAnimal::IsFrightening() const {
    if (_isWatched) return _viewSpeed > PatienceWithView && View::Current().World().Contains(_hideout->Position());
    const Input& input = Input::Get();
    return (input.Position() - Vec2(_hideout->Position())).Length() < NearPointer &&
           input.Delta().Length() > PatienceWithPointer * Clock::Get().Delta();
}

Routine ShyAnimal::Flee() {
    _isOut = false;
    _fright = 0;
    co_await Rise(0, 0.15f);
    _animal->SetActive(false);
    co_await Live();
}

void ShyAnimal::OnPointerDown(const PointerEvent&) {
    InterfaceController::ShowBbtRequest(Object().Name() + (IsFriend() ? "_friend" : ""));
    if (IsFriend()) return;
    StopAllRoutines();
    StartRoutine(Flee());
}

REGISTER_COMPONENT(ShyAnimal);
