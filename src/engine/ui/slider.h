#pragma once

#include "engine/reflection/bound_event.h"
#include "engine/ui/selectable.h"

class Image;
class UiRect;

enum class SliderDirection { LeftToRight, RightToLeft, BottomToTop, TopToBottom };
BOOST_DESCRIBE_ENUM(SliderDirection, LeftToRight, RightToLeft, BottomToTop, TopToBottom)

// A number chosen by a handle on its way. The handle moves over the whole rectangle of its parent. What is
// filled follows it, by its size or, if its picture is a filled one, by the fill amount.
class Slider : public Selectable, public IPointerDrag {
    BOOST_DESCRIBE_CLASS(Slider, (Selectable), (SetValue, SetValueWithoutNotify, OnValueChanged), (),
                         (_value, _minValue, _maxValue, _wholeNumbers, _jumpsOnPress, _direction, _handle, _fill))

public:
    BoundEvent<float> OnValueChanged;
    Event<> OnTaken, OnLetGo;  // by the pointer

    float Value() const { return _value; }
    void SetValue(float value) { Set(value, true); }
    void SetValueWithoutNotify(float value) { Set(value, false); }
    float Part() const;  // 0 at the least value, 1 at the greatest
    void SetPart(float part) { SetValue(_minValue + part * (_maxValue - _minValue)); }

    float MinValue() const { return _minValue; }
    float MaxValue() const { return _maxValue; }
    void SetRange(float min, float max);
    void SetWholeNumbers(bool whole);
    void SetDirection(SliderDirection direction);
    UiRect* Handle() const;
    void SetHandle(UiRect* handle);

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnBeginDrag(const PointerEvent& event) override;
    void OnDrag(const PointerEvent&) override {}
    void OnEndDrag(const PointerEvent& event) override;

protected:
    void OnCreated() override;
    void OnEnabled() override { ShowValue(); }
    void OnUpdate() override;

private:
    bool IsUpright() const { return _direction >= SliderDirection::BottomToTop; }
    bool IsBackwards() const;
    void Set(float value, bool notify);
    void ShowValue();
    Image* PictureToFill() const;  // none: what is filled changes its size
    float PartAt(Vec2 world) const;
    void Follow(Vec2 pointer);

    float _value = 0, _minValue = 0, _maxValue = 1;
    bool _wholeNumbers = false;
    bool _jumpsOnPress = true;  // to the pointer; otherwise only the handle can be taken
    SliderDirection _direction = SliderDirection::LeftToRight;
    Ref<UiRect> _handle, _fill;

    bool _isHeld = false;
    bool _isOfPause = false;  // it was taken while the time stood still
    float _grip = 0;          // from the pointer to the handle's middle, as a part of the way
};
