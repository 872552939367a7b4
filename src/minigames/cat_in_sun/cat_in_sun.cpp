#include "minigames/cat_in_sun/cat_in_sun.h"

#include "engine/drawing/line_renderer.h"
#include "engine/input/input_lock.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/bezier.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

// ---- mirrors

void MirrorController::SetT(float t) {
    using MiniGames::mg_fightwithghosts::Scripts::Bezier::CalculateBezierPoint;
    const auto placeOf = [this](const SceneObject& point) { return PlaceOn(point, Object()).position; };
    Object().SetLocalPosition(
        CalculateBezierPoint(placeOf(*point0), placeOf(*point1), placeOf(*point2), placeOf(*point3), t));
}

float MirrorController::TNear(Vec2 pointer) const {
    const Vec2 first = point0->Position(), last = point3->Position();
    const float toFirst = (pointer - first).Length(), toLast = (pointer - last).Length();
    const float length = (last - first).Length();
    if (toFirst > toLast && toFirst > length) return 1;
    if (toLast > length) return 0;
    return toFirst / (toFirst + toLast);
}

// ---- the ray

// Other names are those of layers, and all colliders lie in one.
void Raycaster::OnCreated() {
    if (std::ranges::count(_layerDetection, "Finish") == 0) _layerDetection.clear();
}

bool Raycaster::Cast() {
    const float up = (Object().Angle() + 90) * Pi / 180;
    Vec2 place = Object().Position(), way{std::cos(up), std::sin(up)};
    std::vector<Vec2> points{place};
    const Collider2D* left = nullptr;  // the mirror that sent it on
    float rest = _length;
    bool isReached = false;
    for (int i = 0; i < _reflections && rest > 0; ++i) {
        const auto hit = Physics::Get().Cast(place, way, rest, [&](const Collider2D& collider) {
            return &collider != left && IsMet(collider.Object());
        });
        points.push_back(place = hit ? hit->point : place + way * rest);
        if (!hit) break;
        rest -= hit->distance;
        left = hit->collider;
        isReached = left->Object().Tag() == "Finish";
        if (left->Object().Tag() != "Respawn") break;
        way = way - hit->normal * (2 * (way.x * hit->normal.x + way.y * hit->normal.y));
    }
    for (LineRenderer* line : Object().GetAll<LineRenderer>()) line->SetPoints(points);
    return isReached;
}

bool Raycaster::IsMet(const SceneObject& object) const {
    const bool isDetected = _layerDetection.empty() || std::ranges::count(_layerDetection, object.Tag()) > 0;
    return isDetected && (!_board || object.IsWithin(*_board));
}

void Raycaster::SetVisible(bool isVisible) {
    for (LineRenderer* line : Object().GetAll<LineRenderer>()) line->SetEnabled(isVisible);
}

// ---- the state

void MmgDirectray::Init() {
    for (const auto& mirror : _mirrors) mirror->OnTaken.Add(this, &MmgDirectray::Take);
}

MmgDirectrayState MmgDirectray::GetDefaultState() {
    State state;
    for (const auto& mirror : _mirrors) state.MirrorCoordinates.push_back(mirror->StartT());
    return state;
}

MmgDirectrayState MmgDirectray::GetSolvedState() const {
    State state;
    for (const auto& mirror : _mirrors) state.MirrorCoordinates.push_back(mirror->WinPositionT());
    return state;
}

bool MmgDirectray::IsValid(const State& state) const {
    return std::ranges::all_of(state.MirrorCoordinates, [](float t) { return t >= 0 && t <= 1; });
}

void MmgDirectray::UpdateState(const State& state) {
    _isWon = false;
    for (std::size_t i = 0; i < _mirrors.size(); ++i) _mirrors[i]->SetT(state.MirrorCoordinates[i]);
    FadeLight(_reached, CheckWin(), 0);
}

// ---- play

void MmgDirectray::Take(MirrorController& mirror) {
    if (!IsActiveStage()) return;
    PlayIfSet(_takeSound);
    Hold(IndexOf(_mirrors, &mirror));
}

// It is let go as soon as the light is there.
void MmgDirectray::Follow(int mirror, Vec2 pointer) {
    if (CheckWin()) return;
    const float t = _state.MirrorCoordinates[mirror] = _mirrors[mirror]->TNear(pointer);
    _mirrors[mirror]->SetT(t);
    if (CheckWin()) PutBack();
}

Routine MmgDirectray::LetGo(int /*mirror*/) {
    RaiseStateUpdateEvent();
    if (!CheckWin()) co_return;
    _isWon = true;
    PlayIfSet(_reachedSound);
    FadeLight(_reached, true, 0.4f).TiedTo(Object());
    co_await GlideToWin();
}

// Each as far as it has to, and all at the same pace.
Routine MmgDirectray::GlideToWin() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    const std::vector<float> from = _state.MirrorCoordinates, to = GetSolvedState().MirrorCoordinates;
    float longest = 0;
    for (std::size_t i = 0; i < from.size(); ++i) longest = std::max(longest, std::abs(to[i] - from[i]));
    Tween glide = Tween::Range(this, 0.0f, longest, longest, [this, from, to](float way) {
        for (std::size_t i = 0; i < from.size(); ++i)
            _mirrors[i]->SetT(from[i] + std::clamp(to[i] - from[i], -way, way));
    });
    co_await glide.Ease(Ease::Linear).TiedTo(Object());
    _state = GetSolvedState();
    RaiseStateUpdateEvent();
}

// ---- resets and skips

void MmgDirectray::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (!isVisible) _raycaster->SetVisible(false);
    HoldStage::SetVisibleForReset(isVisible, [this, isVisible, onComplete = std::move(onComplete)] {
        if (isVisible) _raycaster->SetVisible(true);
        onComplete();
    });
}

Routine MmgDirectray::Skip(bool /*isChained*/) {
    co_await GlideToWin();
    UpdateState(_state);
    CompleteIfWon();
}

REGISTER_COMPONENT(MirrorController);
REGISTER_COMPONENT(Raycaster);
REGISTER_COMPONENT(MmgDirectray);
