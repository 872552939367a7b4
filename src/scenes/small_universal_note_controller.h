#pragma once

#include "engine/objects/component.h"
#include "scenes/big_universal_note_controller.h"

#include <functional>

// A note lying in a location; a press opens it.
class SmallUniversalNoteController : public Component {
public:
    const Ref<BigUniversalNoteController>& BigNote() const { return _bigNote; }
    bool MustBeAddedToLocationController() const { return false; }
    void Autoget(const std::function<void()>& onComplete) {  // taken without being opened
        if (onComplete) onComplete();
    }
    bool ShouldPlusBeActive() const { return false; }  // there is something to do with it

private:
    Ref<BigUniversalNoteController> _bigNote;
};
