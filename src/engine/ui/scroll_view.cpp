#include "engine/ui/scroll_view.h"

#include "engine/base/clock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui_rect.h"

#include <array>

namespace {

constexpr float SlowingPerSecond = 0.135f;  // of a thrown content's speed, what is left after a second
constexpr float SlowEnough = 5;             // units a second, taken for rest
constexpr float SpringSeconds = 0.1f;
constexpr float WheelStep = 60;

constexpr std::array Axes{&Vec2::x, &Vec2::y};

// How far content must go to leave no gap in the view. What is smaller than the view rests at its start.
float WayInside(float from, float to, float low, float high, float wayToStart) {
    if (to - from <= high - low) return wayToStart;
    return from > low ? low - from : to < high ? high - to : 0;
}

// Pulled beyond its edge, the content follows the pointer less and less.
float Rubber(float way, float excess, float view) {
    const bool goesFurther = way * excess < 0;
    return goesFurther && view > 0 ? way * std::max(1 - 2 * std::abs(excess) / view, 0.1f) : way;
}

}  // namespace

// ---- where the content is

void ScrollView::SetContent(UiRect* content) { _content = content; }

void ScrollView::SetDirections(bool horizontal, bool vertical) {
    _horizontal = horizontal;
    _vertical = vertical;
}

Box ScrollView::View() const { return UiRect::BoxOf(Object()); }

Box ScrollView::ContentBox() const {
    const SceneObject& content = _content->Object();
    const Box own = _content->LocalBox();
    const Vec2 place = content.LocalPosition(), scale = content.LocalScale();
    return {place + own.min * scale, place + own.max * scale};
}

Vec2 ScrollView::Excess() const {
    if (!_content) return {};
    const Box view = View(), content = ContentBox();
    return Allowed({WayInside(content.min.x, content.max.x, view.min.x, view.max.x, view.min.x - content.min.x),
                    WayInside(content.min.y, content.max.y, view.min.y, view.max.y, view.max.y - content.max.y)});
}

Vec2 ScrollView::Range() const {
    if (!_content) return {};
    const Vec2 free = ContentBox().Size() - View().Size();
    return {std::max(free.x, 0.0f), std::max(free.y, 0.0f)};
}

Vec2 ScrollView::Part() const {
    if (!_content) return {};
    const Vec2 range = Range();
    const Box view = View(), content = ContentBox();
    return {range.x > 0 ? (view.min.x - content.min.x) / range.x : 0,
            range.y > 0 ? (content.max.y - view.max.y) / range.y : 0};
}

// ---- by code

void ScrollView::SetPart(Vec2 part) {
    if (!_content) return;
    Stop();
    const Vec2 way = (part - Part()) * Range();
    MoveContent(Allowed({-way.x, way.y}));
    TellOthers();
}

void ScrollView::ScrollBy(Vec2 way) {
    Stop();
    MoveContent(Allowed(way));
    MoveContent(Excess());
    TellOthers();
}

void ScrollView::Reveal(const UiRect& item) {
    const Affine& place = Object().ToWorld();
    if (place.IsFlat()) return;
    const Box seen = item.WorldBox(), view = View();
    const Vec2 min = place.InversePoint(seen.min), max = place.InversePoint(seen.max);
    const auto wayInto = [](float from, float to, float low, float high) {
        return from < low ? low - from : to > high ? std::max(high - to, low - from) : 0;
    };
    ScrollBy({wayInto(min.x, max.x, view.min.x, view.max.x), wayInto(min.y, max.y, view.min.y, view.max.y)});
}

Vec2 ScrollView::Allowed(Vec2 way) const { return {_horizontal ? way.x : 0, _vertical ? way.y : 0}; }

void ScrollView::MoveContent(Vec2 way) {
    if (!_content || way == Vec2{}) return;
    SceneObject& content = _content->Object();
    content.SetLocalPosition(content.LocalPosition() + Vec3(way));
}

// ---- by hand

void ScrollView::OnBeginDrag(const PointerEvent&) {
    _isDragged = true;
    Stop();
}

void ScrollView::OnDrag(const PointerEvent& event) {
    const Affine& place = Object().ToWorld();
    if (!_isDragged || !_content || place.IsFlat()) return;
    const Vec2 pulled = Allowed(place.InversePoint(event.position) - place.InversePoint(event.position - event.delta));
    const Vec2 excess = Excess(), view = View().Size();
    MoveContent({Rubber(pulled.x, excess.x, view.x), Rubber(pulled.y, excess.y, view.y)});

    const float seconds = Clock::Get().RealDelta();
    if (seconds > 0) _speed = Lerp(_speed, pulled / seconds, std::min(seconds * 10, 1.0f));
}

void ScrollView::OnEndDrag(const PointerEvent&) { _isDragged = false; }

void ScrollView::OnPointerScroll(const PointerEvent& event) {
    const float step = -event.delta.y * WheelStep;
    ScrollBy(_vertical ? Vec2{0, step} : Vec2{-step, 0});
}

// ---- by itself

void ScrollView::OnEnabled() {
    if (_verticalBar) _barMoves = _verticalBar->OnValueChanged.Listen([this](float) { FollowBar(); });
}

void ScrollView::OnDisabled() {
    _isDragged = false;
    Stop();
    _barMoves.End();
}

void ScrollView::OnLateUpdate() {
    if (!_content) return;
    if (!_isDragged) Settle(Clock::Get().RealDelta());
    if (_verticalBar) _verticalBar->Object().SetActive(Range().y > 0);
    TellOthers();
}

void ScrollView::Settle(float seconds) {
    const Vec2 excess = Excess();
    for (auto axis : Axes)
        if (excess.*axis != 0)
            Spring(excess.*axis, seconds, axis);
        else
            _speed.*axis = std::abs(_speed.*axis) < SlowEnough ? 0 : _speed.*axis * std::pow(SlowingPerSecond, seconds);
    MoveContent(_speed * seconds);
}

// Back to the edge without swinging over it.
void ScrollView::Spring(float excess, float seconds, float Vec2::*axis) {
    const float part = 1 - std::exp(-seconds / SpringSeconds);
    _speed.*axis = 0;
    Vec2 way;
    way.*axis = std::abs(excess) < 0.5f ? excess : excess * part;
    MoveContent(way);
}

void ScrollView::FollowBar() { SetPart({Part().x, _verticalBar->Part()}); }

void ScrollView::TellOthers() {
    const Vec2 part = Part();
    if (std::exchange(_lastPart, part) == part) return;
    if (const Ref<Slider>& bar = _verticalBar)
        bar->SetValueWithoutNotify(bar->MinValue() + part.y * (bar->MaxValue() - bar->MinValue()));
    OnScrolled(part);
}

REGISTER_COMPONENT(ScrollView);
