#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/image.h"

#include <algorithm>

namespace MG::MgTraps {

// One of the two buttons of a wheel.
class DirectionButton final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(DirectionButton, (Component), (), (), (_enableOnStart, _clickSound))

public:
    Event<DirectionButton&> OnMouseClick;

    void Init() { SetInput(_enableOnStart); }
    void SetInput(bool state);
    void OnPointerClick(const PointerEvent&) override;

private:
    bool _enableOnStart = true;
    Asset<AudioClip> _clickSound;
};

struct InternalSettings {
    Ref<SceneObject> Slider;              // moves in the window
    Ref<SceneObject> Top, Bottom;         // its two halves, the second one right below the first
    List<Ref<SceneObject>> PlaceHolders;  // two on each, from top to bottom; the window shows the first one
};
BOOST_DESCRIBE_STRUCT(InternalSettings, (), (Slider, Top, Bottom, PlaceHolders))

// A wheel with symbols on its rim, of which one shows. However many there are, four pictures do: whichever half can't
// be seen is put where the next symbol comes from.
class Scroller final : public Component {
    BOOST_DESCRIBE_CLASS(Scroller, (Component), (), (),
                         (_internalSettings, _upButton, _downButton, _images, _startIndex, _winIndex))

public:
    static constexpr float SCROLL_TIME = 0.3f;

    Event<Scroller&, int> OnPress;  // up is a step back, down a step on

    void Init();
    void SetInput(bool state);
    int Count() const {
        return std::max(1, static_cast<int>(_images.size()));
    }  // without any it tells so when it shows
    int StartIndex() const { return NormalizeValue(_startIndex); }
    int WinIndex() const { return NormalizeValue(_winIndex); }
    int NormalizeValue(int index) const { return std::clamp(index, 0, Count() - 1); }

    void SetValue(int index);
    Routine Scroll(int steps);  // one, from what it shows; the new value is to be set then

private:
    void PressUp(DirectionButton&) { OnPress(*this, -1); }
    void PressDown(DirectionButton&) { OnPress(*this, 1); }
    void SetNewSprite(int holder, int index);

    InternalSettings _internalSettings;
    Ref<DirectionButton> _upButton, _downButton;
    List<Asset<Sprite>> _images;
    int _startIndex = 0, _winIndex = 0;

    int _currentIndex = 0;
    float _offset = 0;                                           // from one half to the other
    float _sliderHeight = 0, _topHeight = 0, _bottomHeight = 0;  // at rest
};

}  // namespace MG::MgTraps
