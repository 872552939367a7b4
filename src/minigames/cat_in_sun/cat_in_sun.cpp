#include "minigames/cat_in_sun/cat_in_sun.h"

#include "engine/drawing/line_renderer.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/bezier.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

// ---- mirrors

void MirrorController::SetT(float t) {
    using MiniGames::mg_fightwithghosts::Scripts::Bezier::CalculateBezierPoint;
    Object().SetLocalPosition(CalculateBezierPoint(point0->LocalPosition(), point1->LocalPosition(),
                                                   point2->LocalPosition(), point3->LocalPosition(), t));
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

bool Raycaster::Cast() {
    const float up = (Object().Angle() + 90) * Pi / 180;
    Vec2 place = Object().Position(), way{std::cos(up), std::sin(up)};
    std::vector<Vec2> points{place};
    const Collider2D* left = nullptr;  // the mirror that sent it on
    float rest = _length;
    bool isReached = false;
    for (int i = 0; i < _reflections && rest > 0; ++i) {
        const auto hit = Physics::Get().Cast(place, way, rest, [&](const Collider2D& collider) {
            return &collider != left && collider.Object().IsWithin(*_board);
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
    for (std::size_t i = 0; i < _mirrors.size(); ++i) _mirrors[i]->SetT(state.MirrorCoordinates[i]);
    Tween::Fade(_reached, CheckWin() ? 1 : 0, 0);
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
    PlayIfSet(_reachedSound);
    co_await Tween::Fade(_reached, 1, 0.4f).TiedTo(Object());
}

Routine MmgDirectray::Glide(State state) {
    const std::vector<float> from = _state.MirrorCoordinates, to = state.MirrorCoordinates;
    Tween::Fade(_reached, 0, 0);
    Tween glide = Tween::Range(this, 0.0f, 1, 0.8f, [this, from, to](float share) {
        for (std::size_t i = 0; i < _mirrors.size(); ++i) _mirrors[i]->SetT(Lerp(from[i], to[i], share));
    });
    co_await glide.TiedTo(Object());
}

REGISTER_COMPONENT(MirrorController);
REGISTER_COMPONENT(Raycaster);
REGISTER_COMPONENT(MmgDirectray);
