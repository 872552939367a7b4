#pragma once

#include "engine/reflection/bound_event.h"
#include "engine/ui/selectable.h"

#include <vector>

class Toggle;

// Of its toggles at most one is on, and a click on that one leaves it so.
class ToggleGroup final : public Component {
    BOOST_DESCRIBE_CLASS(ToggleGroup, (Component), (SwitchAllOff), (), ())

public:
    Toggle* Chosen() const;
    void SwitchAllOff();

private:
    friend class Toggle;
    void Join(Toggle& toggle);
    void HasChosen(const Toggle& toggle, bool notify);

    std::vector<Ref<Toggle>> _toggles;
};

// A switch that a click turns on and off.
class Toggle : public Selectable, public IPointerClick {
    BOOST_DESCRIBE_CLASS(Toggle, (Selectable), (SetOn, SetOnWithoutNotify, OnValueChanged), (),
                         (_isOn, _group, _onGraphic, _offGraphic))

public:
    BoundEvent<bool> OnValueChanged;

    bool IsOn() const { return _isOn; }
    void SetOn(bool isOn) { Set(isOn, true); }
    void SetOnWithoutNotify(bool isOn) { Set(isOn, false); }
    void SetGroup(ToggleGroup* group);

    void OnPointerClick(const PointerEvent&) override;

protected:
    void OnEnabled() override;

private:
    friend class ToggleGroup;
    void Set(bool isOn, bool notify);
    void ShowValue();

    bool _isOn = false;
    Ref<ToggleGroup> _group;
    Ref<Graphic> _onGraphic, _offGraphic;  // seen only while it is on, or off
};
