#include "engine/ui/slider.h"

#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"

// ---- the value

float Slider::Part() const { return _maxValue == _minValue ? 0 : (_value - _minValue) / (_maxValue - _minValue); }

void Slider::SetRange(float min, float max) {
    _minValue = min;
    _maxValue = max;
    Set(_value, true);
    ShowValue();
}

void Slider::SetWholeNumbers(bool whole) {
    _wholeNumbers = whole;
    Set(_value, true);
}

void Slider::Set(float value, bool notify) {
    if (_wholeNumbers) value = std::round(value);
    value = std::clamp(value, std::min(_minValue, _maxValue), std::max(_minValue, _maxValue));
    if (std::exchange(_value, value) == value) return;
    ShowValue();
    if (notify) OnValueChanged(value);
}

// ---- how it looks

// What is filled may have been laid out by its size alone, as it is when all is full. Then it is stretched now.
void Slider::OnCreated() {
    Selectable::OnCreated();
    if (!_fill || PictureToFill()) return;
    const Vec2 min = _fill->AnchorMin(), max = _fill->AnchorMax(), size = _fill->Size();
    if (IsUpright() ? min.y != max.y : min.x != max.x) return;
    const Vec3 place = _fill->Object().LocalPosition();
    _fill->SetAnchors(IsUpright() ? Vec2{min.x, 0} : Vec2{0, min.y}, IsUpright() ? Vec2{max.x, 1} : Vec2{1, max.y});
    _fill->SetSize(size);
    _fill->Object().SetLocalPosition(place);
}

bool Slider::IsBackwards() const {
    return _direction == SliderDirection::RightToLeft || _direction == SliderDirection::TopToBottom;
}

void Slider::SetDirection(SliderDirection direction) {
    _direction = direction;
    ShowValue();
}

UiRect* Slider::Handle() const { return _handle.Get(); }

void Slider::SetHandle(UiRect* handle) {
    _handle = handle;
    ShowValue();
}

void Slider::ShowValue() {
    const float part = IsBackwards() ? 1 - Part() : Part();
    const auto along = [this](Vec2 anchor, float place) {
        return IsUpright() ? Vec2{anchor.x, place} : Vec2{place, anchor.y};
    };
    if (_handle) _handle->SetAnchors(along(_handle->AnchorMin(), part), along(_handle->AnchorMax(), part));
    if (Image* picture = PictureToFill())
        picture->SetFillAmount(Part());
    else if (_fill)
        _fill->SetAnchors(along(_fill->AnchorMin(), IsBackwards() ? part : 0),
                          along(_fill->AnchorMax(), IsBackwards() ? 1 : part));
}

Image* Slider::PictureToFill() const {
    auto* image = _fill ? _fill->Object().Get<Image>() : nullptr;
    return image && image->GetFillMethod() != FillMethod::None ? image : nullptr;
}

// ---- the player's hand

static bool IsPause() { return Clock::Get().Scale() == 0; }

float Slider::PartAt(Vec2 world) const {
    const SceneObject& way = _handle && _handle->Object().Parent() ? *_handle->Object().Parent() : Object();
    const Box box = UiRect::BoxOf(way);
    const Vec2 place = way.ToWorld().InversePoint(world) - box.min, size = box.Size();
    const float length = IsUpright() ? size.y : size.x;
    const float part = length > 0 ? (IsUpright() ? place.y : place.x) / length : 0;
    return IsBackwards() ? 1 - part : part;
}

void Slider::OnPointerDown(const PointerEvent& event) {
    Selectable::OnPointerDown(event);
    const bool isOnHandle = _handle && _handle->Contains(event.position);
    _isHeld = IsInteractable() && (isOnHandle || _jumpsOnPress);
    _isOfPause = IsPause();
    _grip = isOnHandle ? Part() - PartAt(event.position) : 0;
    Follow(event.position);
    OnTaken();
}

void Slider::OnPointerUp(const PointerEvent& event) {
    Selectable::OnPointerUp(event);
    Follow(event.position);
    _isHeld = false;
    OnLetGo();
}

// The drag is the slider's, not that of what it lies on, even if something on its handle hears the press itself.
void Slider::OnBeginDrag(const PointerEvent& event) {
    if (IsPressed()) return;
    PointerEvent press = event;
    press.position -= event.delta;
    OnPointerDown(press);
}

void Slider::OnEndDrag(const PointerEvent& event) {
    if (IsPressed()) OnPointerUp(event);
}

// From the first step on, without waiting until that counts as a drag. A pause lets go of it.
void Slider::OnUpdate() {
    _isHeld = _isHeld && IsPressed() && IsInteractable() && _isOfPause == IsPause();
    Follow(Input::Get().Position());
}

void Slider::Follow(Vec2 pointer) {
    if (_isHeld) SetPart(PartAt(pointer) + _grip);
}

REGISTER_COMPONENT(Slider);
