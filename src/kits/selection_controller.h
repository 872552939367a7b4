#pragma once

#include "engine/animation/tween.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "interface/resting_pointer.h"

#include <boost/describe/class.hpp>

class Tintable;

namespace MG {

// Fades a light in and out, and switches its object off while it can't be seen.
class FadingLight {
public:
    void Show(const Ref<Tintable>& light, bool isVisible);  // both may be called without a light
    void ShowAtOnce(const Ref<Tintable>& light, bool isVisible);

private:
    Tween _fade;
};

// A light on something that can be chosen: it shines while the pointer is over it, and stays while it is chosen.
class SelectionController final : public Component, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(SelectionController, (Component), (), (), (_selectionAdd))

public:
    bool IsSelected() const { return _isSelected; }
    void SetSelected(bool isSelected, bool useAnim);
    void LetGo(bool useAnim);  // it isn't selected any more, and won't shine if it comes under the resting pointer
    void SetSelectionVisible(bool isVisible);

    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;

protected:
    void OnCreated() override { _light.ShowAtOnce(_selectionAdd, _isSelected); }  // it may never be switched on
    void OnEnabled() override { SetSelectionVisible(_isSelected); }
    void OnDisabled() override;

private:
    Ref<Tintable> _selectionAdd;
    FadingLight _light;
    bool _isSelected = false;
    RestingPointer _letGo;
};

}  // namespace MG
