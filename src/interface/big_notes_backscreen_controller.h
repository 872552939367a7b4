#pragma once

#include "engine/animation/tween.h"
#include "engine/objects/component.h"
#include "interface/open_paper.h"

#include <boost/describe/class.hpp>

class Button;
class PointerEnterHandler;

// Lies behind an open note: it darkens everything else and takes the presses beside the paper. The interface has one,
// so have talks and the bonus room.
class BigNotesBackscreenController final : public Component, public IPutAwayByAnyPress {
    BOOST_DESCRIBE_CLASS(BigNotesBackscreenController, (Component), (), (), ())

public:
    static constexpr float FadeSeconds = 0.4f;

    void Init();
    void LetFade() { _fades = true; }  // instead of being there and gone at once
    void Unload();                     // the note that lies on it goes, too

    void Appear();
    void LetPressesThrough();  // the note is on its way back
    void Disappear(bool forGood);
    bool Fades() const { return _fades; }

    ::Button* Button() const { return _button.Get(); }
    ::PointerEnterHandler* PointerEnterHandler() const { return _pointerEnterHandler.Get(); }

    Ref<Component> CurrentOpenFullscreenNote;

protected:
    void OnDisabled() override;

private:
    bool _fades = false;

    Ref<::Button> _button;
    Ref<::PointerEnterHandler> _pointerEnterHandler;
    Tween _fading;
};
