#pragma once

#include "engine/assets/assets.h"
#include "interface/pointer_enter_handler.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class Tintable;

// A piece of a picture that has been cut up. It shines under the pointer and while it is chosen.
class PictureTile : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(PictureTile, (PointerEventsHandler), (), (),
                         (_image, _pointerEnterHandler, _selectionAdd, _selectOnHoverSfx))

public:
    void SetVisible(bool isVisible, bool useAnim);  // what can't be seen can't be pressed
    void SetInteractive(bool isInteractive);
    void SetSelected(bool isSelected, bool useAnim);

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override;

private:
    void SetSelectionVisible(bool isVisible, float duration);
    SceneObject& Picture() const { return _image ? *_image : Object(); }

    Ref<SceneObject> _image;                        // unless it is its own
    Ref<PointerEnterHandler> _pointerEnterHandler;  // may be left out
    Ref<Tintable> _selectionAdd;
    Asset<AudioClip> _selectOnHoverSfx;

    bool _isSelected = false, _isInteractive = true;
};
