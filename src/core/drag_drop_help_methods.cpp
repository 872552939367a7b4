#include "core/drag_drop_help_methods.h"

#include "core/hidden_pointer.h"
#include "core/settings.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/objects/scene_object.h"

#include <optional>

namespace {

// In which a click turns into a pick-up; passes in a pause, too. Slow hands have longer in the calmest way to play.
constexpr float DecisionTime = 0.1f, CalmDecisionTime = 0.6f;
constexpr float GlideTime = 0.25f;       // to the place of the second click
constexpr float StillDistance = 5.477f;  // in pixels: a hand is never quite still
constexpr float FingersWidth = 23;       // in the world, some 2 mm on a phone: how far a calm finger trembles
constexpr float OwnReach = 50;           // in the world: so near the first click the second one takes hold of the thing

// The present drag. Each loop knows its own number and ends when a newer one has begun.
int s_newest = 0;
bool s_isUnheld = false;
bool s_isPointerShown = false;
bool s_isGliding = false;
Vec2 s_glidePosition;  // on the screen

bool HasMoved(Vec2 from) {
    const Input& input = Input::Get();
    if (input.IsTouch() && Settings::IsCalm())
        return input.IsHeld() && (input.Position() - input.ToWorld(from)).Length() > FingersWidth;
    if (input.IsTouch()) return input.Phase() == TouchPhase::Moved;
    return input.IsHeld() && (input.ScreenPosition() - from).Length() > StillDistance;
}

// What lies below must not hear of the second click.
void PickUp(DRAGTYPE& type, InputLock::Token& lock) {
    type = DRAGTYPE::LAZYDRAG;
    s_isUnheld = true;
    lock = InputLock::Get().Take(&lock);
}

// Decides within the frame that tells, so that no release is missed.
Routine Decide(DRAGTYPE& type, InputLock::Token& lock, const int own) {
    const Vec2 start = Input::Get().ScreenPosition();
    for (float left = Settings::IsCalm() ? CalmDecisionTime : DecisionTime; own == s_newest; co_await NextFrame()) {
        left -= Clock::Get().RealDelta();
        if (Input::Get().WasReleased()) co_return PickUp(type, lock);
        s_isUnheld = !Input::Get().IsHeld();  // what was driven out comes so
        if (HasMoved(start) || left <= 0 || s_isUnheld) break;
    }
    type = DRAGTYPE::REALDRAG;
}

// Closes in on the click along a soft curve, from where the pointer was last followed to.
Routine Glide(const DragDropHelpMethods::Callback& onUpdate, DRAGTYPE type, Vec2 from) {
    struct Ending {
        ~Ending() { s_isGliding = false; }
    } ending;
    const Vec2 to = Input::Get().ScreenPosition();
    s_glidePosition = from;
    s_isGliding = true;
    for (float left = GlideTime; left > 0.001f; left -= Clock::Get().RealDelta() + 0.001f) {
        co_await NextFrame();
        s_glidePosition = Lerp(to, s_glidePosition, left / GlideTime);
        onUpdate(type);
    }
}

}  // namespace

Routine DragDropHelpMethods::DragCoroutine(Callback onUpdate, Callback onCheckStop, DRAGTYPE dragType,
                                           bool showCursor) {
    const int own = ++s_newest;
    s_isUnheld = false;
    s_isPointerShown = showCursor;
    const Vec2 pressed = Input::Get().ScreenPosition();
    InputLock::Token lock;
    bool isReleased = false;                   // what is only held may be let go by then
    for (int frame = 0; frame < 2; ++frame) {  // in which the former drag ends
        co_await NextFrame();
        if (!Input::Get().WasReleased()) continue;
        if (dragType == DRAGTYPE::DEFAULT) PickUp(dragType, lock);
        isReleased = true;
    }

    const Vec2 start = Input::Get().ScreenPosition();
    if (dragType == DRAGTYPE::DEFAULT) co_await Decide(dragType, lock, own);
    if (dragType == DRAGTYPE::REALDRAG && own == s_newest) onUpdate(dragType);
    co_await NextFrame();

    std::optional<HiddenPointer> hidden;  // by what is held; what waits for the next click has to be aimed with it
    for (; own == s_newest; co_await NextFrame()) {
        const Input& input = Input::Get();
        if (dragType != DRAGTYPE::REALDRAG || s_isPointerShown)
            hidden.reset();
        else if (!hidden)
            hidden.emplace();
        const bool isOnIt = (input.Position() - input.ToWorld(pressed)).Length() < OwnReach;
        if (dragType == DRAGTYPE::LAZYDRAG && input.WasPressed() && isOnIt) {
            dragType = DRAGTYPE::REALDRAG;  // whoever first tapped a thing in vain now drags it
            isReleased = s_isUnheld = false;
            lock.Release();
        }
        if (dragType == DRAGTYPE::REALDRAG) onUpdate(dragType);
        if (dragType == DRAGTYPE::LAZYDRAG && (input.WasPressed() || input.WasReleased())) {
            co_await Glide(onUpdate, dragType, start);
            break;
        }
        if (dragType == DRAGTYPE::REALDRAG && (isReleased || input.WasReleased())) break;
    }
    if (own == s_newest) s_isUnheld = false;
    lock.Release();
    Pointer::Get().ForgetPress();  // it told where to drop
    if (onCheckStop) onCheckStop(dragType);
}

void DragDropHelpMethods::ShowPointer() { s_isPointerShown = true; }

bool DragDropHelpMethods::IsUnheld() { return s_isUnheld; }

Vec2 DragDropHelpMethods::GetPointerPosition() {
    const Input& input = Input::Get();
    return s_isGliding ? input.ToWorld(s_glidePosition) : input.Position();
}

bool DragDropHelpMethods::AreVectorsEqual(Vec2 vector1, Vec2 vector2) {
    return std::abs(vector1.x - vector2.x) < 1 && std::abs(vector1.y - vector2.y) < 1;
}

bool Vector2Extensions::PointInTriangle2D(Vec2 p, Vec2 t0, Vec2 t1, Vec2 t3) {
    const auto side = [p](Vec2 from, Vec2 to) {
        return (to.x - from.x) * (p.y - from.y) - (to.y - from.y) * (p.x - from.x);
    };
    const float a = side(t0, t1), b = side(t1, t3), c = side(t3, t0);
    return (a >= 0 && b >= 0 && c >= 0) || (a <= 0 && b <= 0 && c <= 0);
}
