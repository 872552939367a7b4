#include "engine/input/pointer.h"

#include "engine/base/clock.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/draw_order.h"
#include "engine/drawing/whole_screen.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pressed_through.h"
#include "engine/input/touchable.h"
#include "engine/input/unanswered_presses.h"
#include "engine/objects/missing.h"
#include "engine/physics/collider.h"
#include "engine/ui/selectable.h"

#include <algorithm>

namespace {

constexpr double DoubleClick = 0.3;

template <class Handler>
SceneObject* HandlerOf(SceneObject* hit) {
    for (SceneObject* object = hit; object; object = object->Parent())
        for (Component* component : object->Components())
            if (HasAny<Handler>(*component) && component->IsActiveAndEnabled()) return object;
    return nullptr;
}

std::vector<Ref<SceneObject>> WithAncestors(SceneObject* object) {
    std::vector<Ref<SceneObject>> chain;
    for (; object; object = object->Parent()) chain.push_back(object);
    return chain;
}

bool IsSameChain(const std::vector<Ref<SceneObject>>& chain, SceneObject* object) {
    for (const auto& link : chain) {
        if (!object || link != object) return false;
        object = object->Parent();
    }
    return !object;
}

bool TakesHit(const Component& component, const IHitFilter& filter, Vec2 world) {
    try {
        return filter.TakesHit(world);
    } catch (...) {
        ReportFailure(&component, "being asked whether it can be touched");
        return false;
    }
}

// Where the picture ends, its frame begins, which is no part of it.
bool IsInPicture(Vec2 world) {
    constexpr float Rounding = 0.1f;
    const Box picture = View::Current().World();
    return Box::Around(picture.Middle(), picture.Size() + Vec2{Rounding, Rounding}).Contains(world);
}

template <class... Interfaces>
bool HasAnyOn(const SceneObject& object) {
    return std::ranges::any_of(object.Components(), [](const Component* one) { return HasAny<Interfaces...>(*one); });
}

bool HearsPresses(const SceneObject& object) { return HasAnyOn<IPointerDown, IPointerClick, IPointerDrag>(object); }

bool HoldsWhatIsPressed(const SceneObject& object) {
    const auto holds = [](const SceneObject* child) { return HoldsWhatIsPressed(*child); };
    return HearsPresses(object) || std::ranges::any_of(object.Children(), holds);
}

// Whose part it is on its board: of the nearest thing that hears presses, or of the board itself. None elsewhere.
const SceneObject* OwnerOnBoard(const SceneObject& part) {
    const SceneObject* owner = nullptr;
    for (const SceneObject* object = &part; object; object = object->Parent()) {
        if (!owner && HearsPresses(*object)) owner = object;
        if (HasAnyOn<PressedThrough>(*object)) return owner ? owner : object;
    }
    return nullptr;
}

}  // namespace

// ---- a frame

void Pointer::Dispatch() {
    const Input& input = Input::Get();
    PointerEvent event = Now();
    SceneObject* hit = input.IsPointing() ? HitAt(event.position) : nullptr;
    event.hit = hit;

    Hover(hit, event);
    if (input.WasPressed()) {
        const bool isSecondHalf = HasJustHeard(event.position);
        const bool isTaken = FindTaker(event, isSecondHalf);
        UnansweredPresses::Get().Begin(hit, event.position, isSecondHalf, isTaken);
        if (isTaken) Begin(event);
    } else if (input.IsHeld() || input.WasReleased()) {
        Drag(event);
        if (input.WasReleased()) {
            UnansweredPresses::Get().End(event.position);
            End(event);
        }
    }
    if (input.Wheel() != 0) Scroll(event, input.Wheel());

    if (input.IsTouch() && input.WasReleased()) {
        event.isFingerLifted = true;
        Hover(nullptr, event);
    }
}

PointerEvent Pointer::Now() const {
    const Input& input = Input::Get();
    return {.position = input.Position(), .delta = input.Delta(), .hit = Hovered(), .pressed = _press.taker};
}

void Pointer::Hover(SceneObject* hit, PointerEvent event) {
    if (IsSameChain(_hovered, hit)) return;
    const auto former = std::exchange(_hovered, WithAncestors(hit));
    const auto present = _hovered;
    const auto isIn = [](const auto& chain, const auto& object) {
        return std::find(chain.begin(), chain.end(), object) != chain.end();
    };
    // What was hidden under the pointer hears of the exit, too, so that it does not wake up highlighted.
    for (const auto& object : former)
        if (object && !isIn(present, object)) Send(*object, &IPointerExit::OnPointerExit, event, Whom::HiddenToo);
    for (const auto& object : present)
        if (object && !isIn(former, object)) Send(*object, &IPointerEnter::OnPointerEnter, event);
}

// Who takes the press. Nobody, while the input lock keeps it off.
bool Pointer::FindTaker(const PointerEvent& event, bool isSecondHalf) {
    _press = {.place = event.position, .isSecondHalf = isSecondHalf};
    SceneObject* hit = event.hit.Get();
    if (!IsFree(hit) || (isSecondHalf && !IsMeantTwice(HandlerOf<Selectable>(hit)))) return false;
    SceneObject* down = HandlerOf<IPointerDown>(hit);
    _press.clicked = HandlerOf<IPointerClick>(hit);
    _press.dragged = HandlerOf<IPointerDrag>(hit);
    _press.taker = down ? down : _press.clicked ? _press.clicked.Get() : HandlerOf<IPointerUp>(hit);
    return _press.taker != nullptr;
}

void Pointer::Begin(PointerEvent event, double age) {
    SceneObject* control = HandlerOf<Selectable>(event.hit.Get());
    _heard = {control, control != nullptr, event.position, Clock::Get().RealNow() - age};
    event.pressed = _press.taker;
    Send(*_press.taker, &IPointerDown::OnPointerDown, event);
}

// It may have come early in a long frame, as the first half can cause one.
bool Pointer::HasJustHeard(Vec2 place) const {
    const Clock& clock = Clock::Get();
    const double since = clock.RealNow() - clock.RealDelta() - _heard.time;
    return since <= DoubleClick && HasLastHeardAt(place);
}

bool Pointer::HasLastHeardAt(Vec2 place) const { return _heard.time >= 0 && IsSamePlace(place, _heard.place); }

// Whoever clicks a control twice doesn't mean what it brings up or leaves free at its place, unless that is a part of
// it. Pieces that lie on each other may be taken as quickly as somebody can press.
bool Pointer::IsMeantTwice(const SceneObject* control) const {
    return control ? _heard.control && control->IsWithin(*_heard.control) : !_heard.wasControl;
}

void Pointer::Drag(PointerEvent event) {
    if (!_press.isDragging) {
        if (_press.wasDragged || !_press.dragged || !IsDrag(_press.place, event.position)) return;
        if (!IsFree(_press.dragged.Get())) return;
        _press.isDragging = _press.wasDragged = true;
        event.delta = event.position - _press.place;  // so that nothing of the way is lost
        Send(*_press.dragged, &IPointerDrag::OnBeginDrag, event);
    }
    if (_press.isDragging && _press.dragged && event.delta != Vec2{})
        Send(*_press.dragged, &IPointerDrag::OnDrag, event);
}

void Pointer::End(PointerEvent event) {
    const Ref<SceneObject> taker = _press.taker, clicked = _press.clicked;
    if (taker) Send(*taker, &IPointerUp::OnPointerUp, event);
    SceneObject* hit = event.hit.Get();
    const bool isMeant = !_press.wasDragged && Input::Get().HasFocus();
    if (isMeant && clicked && IsFree(hit) && clicked == HandlerOf<IPointerClick>(hit))
        Send(*clicked, &IPointerClick::OnPointerClick, event);
    const Press ended = std::exchange(_press, {});
    if (ended.isDragging && ended.dragged) Send(*ended.dragged, &IPointerDrag::OnEndDrag, event);
}

void Pointer::Scroll(PointerEvent event, float wheel) {
    SceneObject* scrolled = HandlerOf<IPointerScroll>(event.hit.Get());
    if (!scrolled || !IsFree(event.hit.Get())) return;
    event.delta = {0, wheel};
    Send(*scrolled, &IPointerScroll::OnPointerScroll, event);
}

void Pointer::Answer(const UnansweredPress& press) {
    PointerEvent event = Now();
    event.hit = press.hit;
    event.position = press.place;
    if (FindTaker(event, press.isSecondHalf)) Begin(event, Clock::Get().Now() - press.time);
    if (!Input::Get().IsHeld()) End(event);
}

bool Pointer::IsHeard(SceneObject* hit) { return HandlerOf<IPointerDown>(hit) || HandlerOf<IPointerClick>(hit); }

bool Pointer::FillsPicture(const SceneObject& object) {
    const auto isIt = [&object](const SceneObject& hit) { return &hit == &object; };
    const Box picture = View::Current().World();
    const Vec2 inset = picture.Size() * 0.01f;
    return HitAt(picture.min + inset, isIt) && HitAt(picture.max - inset, isIt);
}

void Pointer::CancelDrag() {
    _press.isDragging = false;
    _press.wasDragged = true;
}

// ---- what lies under a point

SceneObject* Pointer::HitAt(Vec2 world, const Filter& filter) {
    FindTouches();
    SceneObject* mark = nullptr;
    const SceneObject* owner = nullptr;  // of the mark
    for (const Touch& touch : _touches) {
        SceneObject& hit = *touch.object;
        if (!IsHit(touch, world) || (filter && !filter(hit))) continue;
        if (filter) return &hit;
        const SceneObject* present = OwnerOnBoard(hit);
        if (mark && present != owner) return present && present->IsWithin(*owner) ? &hit : mark;
        if (!present || touch.area->IsCover() || HoldsWhatIsPressed(hit)) return mark ? mark : &hit;
        if (!mark) mark = &hit;
        owner = present;
    }
    return mark;
}

std::vector<SceneObject*> Pointer::AllHitsAt(Vec2 world) {
    FindTouches();
    std::vector<SceneObject*> hits;
    for (const Touch& touch : _touches) {
        if (_maxHits > 0 && static_cast<int>(hits.size()) == _maxHits) break;
        const bool isKnown = !hits.empty() && hits.back() == touch.object;
        if (!isKnown && IsHit(touch, world)) hits.push_back(touch.object);
    }
    return hits;
}

bool Pointer::IsHovered(const SceneObject& object) const {
    return std::any_of(_hovered.begin(), _hovered.end(), [&](const auto& link) { return link == &object; });
}

void Pointer::FindTouches() {
    DrawOrder& order = DrawOrder::Get();
    if (std::exchange(_orderVersion, order.Version()) == order.Version()) return;
    const auto& objects = order.BackToFront();

    _touches.clear();
    for (auto object = objects.rbegin(); object != objects.rend(); ++object) {
        const auto first = static_cast<std::ptrdiff_t>(_touches.size());
        bool hasPicture = false;
        for (Component* component : (*object)->Components()) {
            if (!HasAny<ITouchable>(*component)) continue;
            hasPicture |= !HasAny<Collider2D>(*component);
            _touches.push_back({*object, component, dynamic_cast<const ITouchable*>(component)});
        }
        if (hasPicture)
            _touches.erase(std::remove_if(_touches.begin() + first, _touches.end(),
                                          [](const Touch& t) { return HasAny<Collider2D>(*t.component); }),
                           _touches.end());
    }
}

bool Pointer::IsHit(const Touch& touch, Vec2 world) const {
    if (!touch.component->IsActiveAndEnabled() || !touch.area->Contains(world)) return false;
    if (touch.object == InputLock::Get().Shield()) return false;
    if (!IsInPicture(world) && !touch.object->GetInParents<WholeScreen>()) return false;
    bool isLast = false;
    for (const SceneObject* object = touch.object; object && !isLast; object = object->Parent())
        for (Component* component : object->Components()) {
            if (!HasAny<IHitFilter>(*component) || !component->IsActiveAndEnabled()) continue;
            const auto& filter = dynamic_cast<const IHitFilter&>(*component);
            if (!TakesHit(*component, filter, world)) return false;
            isLast |= filter.IsLast();
        }
    return true;
}

bool Pointer::IsFree(const SceneObject* hit) const {
    const InputLock& lock = InputLock::Get();
    if (!lock.IsHeld()) return true;
    if (!hit) return false;
    if (lock.IsHeldToPlay() && IsPressedMeanwhile(*hit)) return true;
    if (!lock.Shield()) return false;
    const auto& objects = DrawOrder::Get().BackToFront();
    const auto shield = std::find(objects.begin(), objects.end(), lock.Shield());
    return shield != objects.end() && std::find(shield + 1, objects.end(), hit) != objects.end();
}

bool Pointer::IsPressedMeanwhile(const SceneObject& hit) {
    const auto* answering = hit.GetInParents<IPressedMeanwhile>();
    return answering && answering->IsPressedMeanwhile();
}
