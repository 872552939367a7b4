#pragma once

#include "core/sound/sound_list.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "engine/ui/canvas_group.h"

class MmgFingerpositionSmallAlphaNote;

// A note that can be read: the open one. A press folds it up again.
class MmgFingerpositionBigAlphaNote final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MmgFingerpositionBigAlphaNote, (Component), (), (), ())

public:
    void Init(MmgFingerpositionSmallAlphaNote* smallAlphaNote, float animationTime);
    void SetVisible(bool isVisible, bool isWithAnimation);
    void OnPointerDown(const PointerEvent&) override;

private:
    Ref<MmgFingerpositionSmallAlphaNote> _smallAlphaNote;
    float _animationTime = 0.3f;
};

// The same note as it lies about, folded. A press opens it.
class MmgFingerpositionSmallAlphaNote final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MmgFingerpositionSmallAlphaNote, (Component), (), (),
                         (_bigAlphaNote, _animationTime, _openSound, _closeSound))

public:
    void Open(bool isWithAnimation);
    void Close(bool isWithAnimation);
    void SetVisible(bool isVisible, bool isWithAnimation);
    void OnPointerDown(const PointerEvent&) override { Open(true); }

protected:
    void OnCreated() override;

private:
    void Show(bool isOpened, bool isWithAnimation);

    Ref<MmgFingerpositionBigAlphaNote> _bigAlphaNote;
    float _animationTime = 0.3f;
    SoundList _openSound, _closeSound;

    bool isOpened = false;
};
