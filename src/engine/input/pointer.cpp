#include "engine/input/pointer.h"

#include "engine/base/clock.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/draw_order.h"
#include "engine/drawing/whole_screen.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pressed_through.h"
#include "engine/input/touchable.h"
#include "engine/objects/missing.h"
#include "engine/physics/collider.h"
#include "engine/ui/selectable.h"

#include <algorithm>

namespace {

constexpr float DragBegins = 10;  // units from the place of the press
constexpr float SamePlace = 30;
constexpr double DoubleClick = 0.3;

template <class Handler>
SceneObject* HandlerOf(SceneObject* hit) {
    for (SceneObject* object = hit; object; object = object->Parent())
        for (Component* component : object->Components())
            if (HasAny<Handler>(*component) && component->IsActiveAndEnabled()) return object;
    return nullptr;
}

bool IsHeard(SceneObject* hit) { return HandlerOf<IPointerDown>(hit) || HandlerOf<IPointerClick>(hit); }

// Whose part it is. Nobody if that has gone, too.
const SceneObject* OwnerOf(const SceneObject* part) {
    for (const SceneObject* object = part; object; object = object->Parent())
        for (const Component* component : object->Components())
            if (HasAny<IPointerDown, IPointerClick>(*component))
                return component->IsActiveAndEnabled() ? object : nullptr;
    return nullptr;
}

// A light may have gone out since it was pressed: the piece that bore it was meant.
SceneObject* WhatIsLeftOf(SceneObject& hit, Vec2 place) {
    const SceneObject* owner = OwnerOf(&hit);
    if (!owner) return &hit;
    const auto isPart = [owner](const SceneObject& object) { return object.IsWithin(*owner); };
    SceneObject* part = Pointer::Get().HitAt(place, isPart);
    if (!part) part = Pointer::Get().HitAt(owner->Position(), isPart);  // it may have moved on
    return part ? part : &hit;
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
        Begin(event, HasJustHeard(event.position));
    } else if (input.IsHeld() || input.WasReleased()) {
        Drag(event);
        if (input.WasReleased()) End(event);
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

void Pointer::Begin(PointerEvent event, bool isSecondHalf) {
    _press = {.place = event.position, .isSecondHalf = isSecondHalf};
    SceneObject* hit = event.hit.Get();
    _last.isClickedThrough = IsClickedThrough(event);
    _last.missed = _last.isClickedThrough ? _early.hit : nullptr;
    _last.former = std::exchange(_early, {});
    _earlier = {};
    if (!IsFree(hit)) {
        const EarlyPress early{.hit = event.hit,
                               .place = event.position,
                               .time = Clock::Get().Now(),
                               .isSecondHalf = isSecondHalf,
                               .through = _last.isClickedThrough ? _last.hit : nullptr};
        constexpr std::size_t Patience = 8;
        if (_waiting.size() == Patience) _waiting.erase(_waiting.begin());
        _waiting.push_back(early);
        _press.isWaiting = true;
        if (_last.isClickedThrough || isSecondHalf) return KeepFormer();
        _early = early;
        if ((event.position - _last.former.place).Length() >= SamePlace) _earlier = _last.former;
        return;
    }
    SceneObject* control = HandlerOf<Selectable>(hit);
    if (isSecondHalf && !IsMeantTwice(control)) return;

    SceneObject* down = HandlerOf<IPointerDown>(hit);
    _press.clicked = HandlerOf<IPointerClick>(hit);
    _press.dragged = HandlerOf<IPointerDrag>(hit);
    _press.taker = down ? down : _press.clicked ? _press.clicked.Get() : HandlerOf<IPointerUp>(hit);
    event.pressed = _press.taker;
    if (_press.taker)
        _heard = {control, control != nullptr, event.position, Clock::Get().RealNow()};
    else if (InputLock::Get().IsHeld())
        _early = {event.hit, event.position, Clock::Get().Now()};  // a curtain may lie over all: the next place opens
    if (down) Send(*down, &IPointerDown::OnPointerDown, event);
}

// It may have come early in a long frame, as the first half can cause one.
bool Pointer::HasJustHeard(Vec2 place) const {
    const Clock& clock = Clock::Get();
    const double since = clock.RealNow() - clock.RealDelta() - _heard.time;
    return _heard.time >= 0 && since <= DoubleClick && (place - _heard.place).Length() < SamePlace;
}

// Whoever clicks a control twice doesn't mean what it brings up or leaves free at its place, unless that is a part of
// it. Pieces that lie on each other may be taken as quickly as somebody can press.
bool Pointer::IsMeantTwice(const SceneObject* control) const {
    return control ? _heard.control && control->IsWithin(*_heard.control) : !_heard.wasControl;
}

// Presses at one place, the first ones on something that lay above, as on the lines of a talk. Pieces of a board only
// change places.
bool Pointer::IsClickedThrough(const PointerEvent& event) {
    const bool isSamePlace = (event.position - std::exchange(_last.place, event.position)).Length() < SamePlace;
    _last.cover = event.hit;
    const bool isPieceLikeIt = _last.hit && event.hit && _last.hit->IsActive() && event.hit->Parent() &&
                               _last.hit->Parent() == event.hit->Parent();
    if (isSamePlace && _last.hit && _last.hit != event.hit && !isPieceLikeIt) return true;
    _last.hit = event.hit;
    return false;
}

void Pointer::Drag(PointerEvent event) {
    if (!_press.isDragging) {
        if (_press.wasDragged || !_press.dragged || (event.position - _press.place).Length() < DragBegins) return;
        if (!IsFree(_press.dragged.Get())) return;
        _press.isDragging = _press.wasDragged = true;
        event.delta = event.position - _press.place;  // so that nothing of the way is lost
        Send(*_press.dragged, &IPointerDrag::OnBeginDrag, event);
    }
    if (_press.isDragging && _press.dragged && event.delta != Vec2{})
        Send(*_press.dragged, &IPointerDrag::OnDrag, event);
}

void Pointer::End(PointerEvent event) {
    if (_early.time >= 0 && (event.position - _early.place).Length() >= DragBegins) {
        _early.draggedTo = event.position;
        _early.time = Clock::Get().Now();
    }
    const bool isStillWaiting = _press.isWaiting && !_waiting.empty();  // it may have been forgotten meanwhile
    if (isStillWaiting && (event.position - _press.place).Length() >= DragBegins) {
        _waiting.back().draggedTo = event.position;
        _waiting.back().time = Clock::Get().Now();
    }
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

void Pointer::TakeUpPress(float seconds, const Filter& counts) {
    if (!_early.hit || !IsFree(_early.hit.Get())) return;
    const bool isTooOld = Clock::Get().Now() - _early.time > seconds;
    if (isTooOld || (counts && !counts(*_early.hit))) return;  // others may ask for it
    Begin(std::exchange(_early, {}));
}

// As if it came only now.
void Pointer::Begin(const EarlyPress& early) {
    const double now = Clock::Get().Now();
    std::erase_if(_waiting, [&early](const EarlyPress& press) { return press.time <= early.time; });
    if (!early.hit->IsActiveInHierarchy()) return;
    Input& input = Input::Get();
    const bool isStillHeld =
        input.IsHeld() && (_press.place - early.place).Length() < SamePlace;  // or it is another one
    const Vec2 to = early.draggedTo.value_or(isStillHeld ? input.Position() : early.place);
    if ((to - early.place).Length() >= DragBegins) {
        const bool isStillThere = HitAt(early.place) == early.hit;
        if (isStillThere) input.RepeatDrag(input.ToScreen(early.place), input.ToScreen(to));
        return;
    }
    // It may have moved on since, and where it is now nobody may press it.
    const auto isIt = [&early](const SceneObject& object) { return &object == early.hit.Get(); };
    if (!HitAt(early.place, isIt) && !HitAt(early.hit->Position(), isIt)) return;
    _last.hit = early.hit;
    PointerEvent event = Now();
    event.hit = early.hit;
    event.position = early.place;
    Begin(event, early.isSecondHalf);
    if (_press.taker) _heard.time -= now - early.time;  // the next one is no second half of it if that took long
    if (!isStillHeld) End(event);
}

void Pointer::TakeUpPresses(float seconds, const Filter& counts) {
    if (!_earlier.hit) return TakeUpPress(seconds, counts);
    if (!IsFree(_earlier.hit.Get()) || Input::Get().IsHeld()) return;  // the second one may become a drag
    const EarlyPress last = std::exchange(_early, std::exchange(_earlier, {}));
    TakeUpPress(seconds, counts);
    _earlier = std::exchange(_early, last);          // it is still there if it didn't count
    if (_earlier.hit) TakeUpPress(seconds, counts);  // and doesn't hold up the other one
}

void Pointer::TakeUpNextPress(float seconds, const Filter& counts) {
    const double now = Clock::Get().Now();
    std::erase_if(_waiting, [&](const EarlyPress& press) {
        const bool isFollowing = press.time < _takenUp;  // the move before it may take its time
        return now - std::max(press.time, _takenUp) > (isFollowing ? 3 * seconds : seconds);
    });
    const bool isHeldOne = _press.isWaiting && _waiting.size() == 1;
    if (Input::Get().IsHeld() && !isHeldOne) return;  // the present one may be, or become, a drag
    const auto isMeant = [&](EarlyPress& press) {
        if (press.through && !counts(*press.through)) return false;  // as the last line of a talk
        if (press.hit && !press.hit->IsActiveInHierarchy()) press.hit = WhatIsLeftOf(*press.hit, press.place);
        const bool isOneMore = (press.place - _heard.place).Length() < SamePlace;
        SceneObject* const present = HitAt(press.place);  // it may have come only now
        if (!IsHeard(press.hit.Get()) || (isOneMore && IsHeard(present) && counts(*present))) press.hit = present;
        return press.hit && IsFree(press.hit.Get()) && counts(*press.hit);
    };
    const auto next = std::ranges::find_if(_waiting, isMeant);
    if (next == _waiting.end()) return;
    const EarlyPress press = *next, last = _early;
    _takenUp = now;
    Begin(press);
    if (last.time > press.time) _early = last;
}

void Pointer::PassOn(const SceneObject& cover) {
    const bool wentToCover = _last.cover && _last.cover->IsWithin(cover);  // and not to what lies above it
    if (!wentToCover) return;
    SceneObject* behind = HitAt(_last.place, [&cover](const SceneObject& hit) { return !hit.IsWithin(cover); });
    const EarlyPress present{behind, _last.place, Clock::Get().Now()};
    if (IsHeard(behind) && !FillsPicture(*behind) && (!_last.isClickedThrough || IsMeantAgain(*behind))) {
        _early = present;
        return;
    }
    KeepFormer();
    const bool isStillPlayed = InputLock::Get().IsHeld();  // a door may be just opening there
    if (_early.time < 0 && !_last.isClickedThrough && isStillPlayed) _early = present;
}

// Who pressed a control, or something in a window that has closed since, didn't see what lies behind. But whoever had
// just closed the window meant that.
void Pointer::AimAnew(float seconds, const Successor& counts, const Filter& isCross) {
    const SceneObject* former = _early.hit.Get();
    if (_early.time < 0 || Clock::Get().Now() - _early.time > seconds) return;
    const auto isGone = [](const SceneObject& hit) { return hit.Parent() && !hit.Parent()->IsActiveInHierarchy(); };
    const auto hasClosed = [&](const Ref<SceneObject>& hit) { return hit && isGone(*hit) && isCross(*hit); };
    const bool isBehindWindow = hasClosed(_earlier.hit) || hasClosed(_last.hit);
    if (!isBehindWindow && former && (former->GetInParents<Selectable>(Search::WithInactive) || isGone(*former)))
        return;
    SceneObject* present = HitAt(_early.place);
    if (!present || present == former || (!isBehindWindow && !counts(former, *present))) return;
    _early.hit = present;
    _earlier = {};
}

void Pointer::ExcusePress(float seconds) {
    for (EarlyPress* press : {&_earlier, &_early})
        if (press->time >= 0) press->time += seconds;
    for (EarlyPress& press : _waiting) press.time += seconds;
}

void Pointer::ForgetPress() {
    _early = _earlier = {};
    _waiting.clear();
}

// As a bell that can be rung now, and couldn't be when somebody was told so, or that is to be rung once more. Or
// whatever didn't answer because somebody was about to speak.
bool Pointer::IsMeantAgain(const SceneObject& behind) const {
    const SceneObject* meant = _last.hit.Get();
    if (_last.missed == &behind) return true;
    if (!meant || meant == &behind) return false;
    constexpr float OneThing = 40;  // between the middles of its areas
    const bool hasTakenItsPlace = !meant->IsActive() && &meant->GetScene() == &behind.GetScene() &&
                                  (Vec2(meant->Position()) - Vec2(behind.Position())).Length() < OneThing;
    return hasTakenItsPlace || meant->IsWithin(behind) || behind.IsWithin(*meant);
}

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
