#include "core/drag_drop_help_methods.h"

#include "core/hidden_pointer.h"
#include "core/settings.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/unanswered_presses.h"
#include "engine/objects/ref.h"

#include <optional>

namespace {

// In which a click turns into a pick-up; passes in a pause, too. Slow hands have longer in the calmest way to play.
constexpr float DecisionTime = 0.1f, CalmDecisionTime = 0.6f;
constexpr float GlideTime = 0.25f;       // to the place of the second click
constexpr float StillDistance = 5.477f;  // in pixels: a hand is never quite still
constexpr float FingersWidth = 23;       // in the world, some 2 mm on a phone: how far a calm finger trembles
constexpr float OwnReach = 50;           // in the world: so near the first click the second one takes hold of the thing

// One thing on its way with the pointer. It ends when a newer one begins.
class Drag : public Mortal {
public:
    Drag(DragDropHelpMethods::Callback onUpdate, DRAGTYPE type, bool isPointerShown)
        : isPointerShown(isPointerShown), _onUpdate(std::move(onUpdate)), _type(type) {
        s_present = this;
    }

    static Drag* Present() { return s_present.Get(); }
    DRAGTYPE Type() const { return _type; }
    bool IsUnheld() const { return _isUnheld; }
    Vec2 Place() const { return _sentTo ? Input::Get().ToWorld(*_sentTo) : Input::Get().Position(); }

    // In this order.
    Routine Begin();
    Routine Decide();
    Routine WaitForClick();
    Routine Follow();
    void End(const DragDropHelpMethods::Callback& onCheckStop);

    bool isPointerShown;
    bool goesWithMouse = false;
    std::function<bool(Vec2)> isOtherAt;
    std::function<void()> putBack;
    std::function<bool(Vec2)> isInVainAt;
    std::function<bool(Vec2)> isForOthers;

private:
    bool IsPresent() const { return s_present == this; }
    float WayFromPress() const { return (Input::Get().Position() - Input::Get().ToWorld(_pressedAt)).Length(); }
    // So far from the press nobody taps, even if it is all the way there was, made before anybody looked.
    bool IsFar() const { return WayFromPress() > FingersWidth; }
    bool HasMoved(Vec2 since) const;
    bool IsClicked();
    bool GoesOn() const { return goesWithMouse && !Input::Get().IsTouch(); }  // after the click that has picked it up
    void PickUp();
    Routine SeeWhatIsMeant();
    Routine Glide();
    void Tell(const DragDropHelpMethods::Callback& callback);

    static inline Ref<Drag> s_present;

    const DragDropHelpMethods::Callback _onUpdate;
    DRAGTYPE _type;
    const Vec2 _pressedAt = Input::Get().ScreenPosition();
    bool _isReleased = false, _isUnheld = false, _hasGivenWay = false, _isPressForOthers = false;
    std::optional<Vec2> _sentTo;  // on the screen, by the second click
    InputLock::Token _lock;
};

// Takes two frames, in which the former one ends. What is only held may be let go by then.
Routine Drag::Begin() {
    if (_type == DRAGTYPE::LAZYDRAG) PickUp();
    for (int frame = 0; frame < 2; ++frame) {
        co_await NextFrame();
        if (!Input::Get().WasReleased()) continue;
        _isReleased = true;
        if (_type == DRAGTYPE::DEFAULT && !IsFar()) PickUp();
    }
}

// Within the frame that tells, so that no release is missed.
Routine Drag::Decide() {
    const Vec2 start = Input::Get().ScreenPosition();
    for (float left = Settings::IsCalm() ? CalmDecisionTime : DecisionTime; IsPresent(); co_await NextFrame()) {
        left -= Clock::Get().RealDelta();
        _isReleased |= Input::Get().WasReleased();
        if (_isReleased && !IsFar()) co_return PickUp();
        _isUnheld = !_isReleased && !Input::Get().IsHeld();  // what was driven out comes so
        if (_isUnheld || HasMoved(start) || left <= 0) break;
    }
    _type = DRAGTYPE::REALDRAG;
}

bool Drag::HasMoved(Vec2 since) const {
    const Input& input = Input::Get();
    if (IsFar()) return true;
    if (input.IsTouch()) return !Settings::IsCalm() && input.Phase() == TouchPhase::Moved;
    return (input.ScreenPosition() - since).Length() > StillDistance;
}

// What lies below must not hear of the second click.
void Drag::PickUp() {
    _type = DRAGTYPE::LAZYDRAG;
    _isUnheld = true;
    _lock = InputLock::Get().Take(this);
}

// Whoever first tapped a thing in vain, and presses it again, drags it.
Routine Drag::WaitForClick() {
    const Input& input = Input::Get();
    do {
        co_await NextFrame();
        if (!IsPresent()) co_return;
    } while (!GoesOn() && !IsClicked());
    if (!GoesOn() && (input.WasReleased() || WayFromPress() >= OwnReach)) {
        co_await SeeWhatIsMeant();
        if (!_hasGivenWay) co_await Glide();
        co_return;
    }
    _type = DRAGTYPE::REALDRAG;
    _isReleased = false;
    _isUnheld = GoesOn();
    _lock.Release();
}

bool Drag::IsClicked() {
    const Input& input = Input::Get();
    if (input.WasPressed()) _isPressForOthers = isForOthers && isForOthers(input.Position());
    if (_isPressForOthers || (!input.WasPressed() && !input.WasReleased())) return false;
    UnansweredPresses::Get().Forget();  // it tells where to go, and nothing else
    return true;
}

// A tap on another thing sends this one there, if that is of any use. Else it was meant for the other one, and so was a
// press that becomes a drag.
Routine Drag::SeeWhatIsMeant() {
    Input& input = Input::Get();
    if (!input.WasPressed() || !isOtherAt || !isOtherAt(input.Position())) co_return;
    const Vec2 press = input.ScreenPosition();
    const auto hasMoved = [&] { return (input.Position() - input.ToWorld(press)).Length() > FingersWidth; };
    while (input.IsHeld() && IsPresent() && !hasMoved()) co_await NextFrame();
    const bool isDrag = hasMoved();
    if (!IsPresent() || (!isDrag && !(isInVainAt && isInVainAt(input.ToWorld(press))))) co_return;
    _hasGivenWay = true;
    _lock.Release();
    input.RepeatDrag(press, isDrag ? input.ScreenPosition() : press);
    putBack();
}

// Closes in on the click along a soft curve. There it stays, wherever the pointer goes on to.
Routine Drag::Glide() {
    const Vec2 click = Input::Get().ScreenPosition();
    _sentTo = _pressedAt;
    for (float left = GlideTime; left > 0.001f; left -= Clock::Get().RealDelta() + 0.001f) {
        co_await NextFrame();
        _sentTo = Lerp(click, *_sentTo, left / GlideTime);
        Tell(_onUpdate);
    }
}

// The mouse pointer is hidden by what is held; what waits for the next click has to be aimed with it.
Routine Drag::Follow() {
    std::optional<HiddenPointer> hidden;
    for (; IsPresent(); co_await NextFrame()) {
        if (isPointerShown)
            hidden.reset();
        else if (!hidden)
            hidden.emplace();
        if (_isUnheld && Input::Get().IsTouch()) co_await SeeWhatIsMeant();  // a mouse has it at its tip
        if (_hasGivenWay) co_return;
        Tell(_onUpdate);
        if (_isReleased || Input::Get().WasReleased()) break;
    }
    UnansweredPresses::Get().Forget();
}

void Drag::End(const DragDropHelpMethods::Callback& onCheckStop) {
    _isUnheld = false;
    if (_hasGivenWay) return;
    _lock.Release();
    if (onCheckStop) Tell(onCheckStop);
}

// Who hears of a drag asks for its place, even if a newer one has begun meanwhile.
void Drag::Tell(const DragDropHelpMethods::Callback& callback) {
    const Ref<Drag> present = std::exchange(s_present, this);
    callback(_type);
    if (IsPresent()) s_present = present;  // else that has begun the next one
}

}  // namespace

Routine DragDropHelpMethods::DragCoroutine(Callback onUpdate, Callback onCheckStop, DRAGTYPE dragType,
                                           bool showCursor) {
    Drag drag(std::move(onUpdate), dragType, showCursor);
    co_await drag.Begin();
    if (drag.Type() == DRAGTYPE::DEFAULT) co_await drag.Decide();
    if (drag.Type() == DRAGTYPE::LAZYDRAG) co_await drag.WaitForClick();
    if (drag.Type() == DRAGTYPE::REALDRAG) co_await drag.Follow();
    drag.End(onCheckStop);
}

void DragDropHelpMethods::ShowPointer() {
    if (Drag* drag = Drag::Present()) drag->isPointerShown = true;
}

void DragDropHelpMethods::GoWithMouse() {
    if (Drag* drag = Drag::Present()) drag->goesWithMouse = true;
}

void DragDropHelpMethods::GiveWay(std::function<bool(Vec2 place)> isOtherAt, std::function<void()> putBack,
                                  std::function<bool(Vec2 place)> isInVainAt) {
    Drag* drag = Drag::Present();
    if (!drag) return;
    drag->isOtherAt = std::move(isOtherAt);
    drag->putBack = std::move(putBack);
    drag->isInVainAt = std::move(isInVainAt);
}

void DragDropHelpMethods::LeaveToOthers(std::function<bool(Vec2 place)> isForOthers) {
    if (Drag* drag = Drag::Present()) drag->isForOthers = std::move(isForOthers);
}

bool DragDropHelpMethods::IsUnheld() { return Drag::Present() && Drag::Present()->IsUnheld(); }

Vec2 DragDropHelpMethods::GetPointerPosition() {
    return Drag::Present() ? Drag::Present()->Place() : Input::Get().Position();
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
