#pragma once

#include "engine/base/list.h"
#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

// How the hint button looks.
struct HintModeStruct {
    Ref<SceneObject> HintAnimationObject, HintHardmodeObject;  // with hints, and where there are none
    List<Ref<SceneObject>> HintAdditionalChargingAnimations;
};
BOOST_DESCRIBE_STRUCT(HintModeStruct, (), (HintAnimationObject, HintHardmodeObject, HintAdditionalChargingAnimations))

// The hint button: how it looks, and that it fills again. What it points at is up to those who know the places.
class HintButton : public Component {
    BOOST_DESCRIBE_CLASS(HintButton, (Component), (), (), (_mode))

public:
    static inline Ref<HintButton> Current;

    virtual void Init() { Current = this; }
    virtual void Load();
    void UnLoad();
    virtual bool ShowHint() = 0;  // whether it is spent with that
    const HintModeStruct& HintMode() const { return _mode; }

protected:
    void OnEnabled() override;

private:
    void OnSettingsChange();
    void ShowWhetherHintsAreOn(bool areOn);

    HintModeStruct _mode;
    bool _isHintSettingOn = true;
};
