#pragma once

#include "minigames/light_waves/wave_line.h"
#include "scenes/pointer_events_handler.h"

class Slider;

namespace MG::SubdueGhoul {

// What the player sets a number with.
class AValueControl : public Component {
    BOOST_DESCRIBE_CLASS(AValueControl, (Component), (), (), ())

public:
    Event<AValueControl&, float> OnValueChanged;  // by the player

    float Value() const { return _value; }
    virtual void Initialize(float min, float max, float value);
    virtual void SetInteractable(bool isInteractable) { _isInteractable = isInteractable; }
    virtual void SetValue(float value) { _value = GetSnappedValue(value); }
    virtual float GetSnappedValue(float value) const { return value; }

protected:
    float _minValue = 0, _maxValue = 1, _value = 0;
    bool _isInteractable = false;
};

// Two buttons: more and less. What would go too far is refused.
class ValueButtonsControl final : public AValueControl {
    BOOST_DESCRIBE_CLASS(ValueButtonsControl, (AValueControl), (), (),
                         (_addBtn, _subBtn, _clickAdd, _clickAddImage, _stepValue))

public:
    void Initialize(float min, float max, float value) override;

private:
    void Change(float step);

    Ref<PointerEventsHandler> _addBtn, _subBtn;
    Ref<Tintable> _clickAdd, _clickAddImage;  // either lights up with each change
    float _stepValue = 1;
    Flash _flash;
    Subscription _more, _less;
};

class ValueSliderControl final : public AValueControl {
    BOOST_DESCRIBE_CLASS(ValueSliderControl, (AValueControl), (), (), (_slider, _steps))

public:
    void Initialize(float min, float max, float value) override;
    void SetInteractable(bool isInteractable) override;
    void SetValue(float value) override;
    float GetSnappedValue(float value) const override;

private:
    void Change(float value);

    Ref<Slider> _slider;
    int _steps = 1;
};

}  // namespace MG::SubdueGhoul
