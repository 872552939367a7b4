#pragma once

#include "scenes/notes/small_universal_note_controller.h"

class CollectiblesMechanicsBase;
class Text;

// A find on its shelf that opens as a note.
class CollectiblesNoteController final : public SmallUniversalNoteController {
    BOOST_DESCRIBE_CLASS(CollectiblesNoteController, (SmallUniversalNoteController), (), (), ())

public:
    void Init() override;
    void ChangeSmallNoteState(bool toShow, std::function<void()> onComplete = {}) override;

private:
    Ref<CollectiblesMechanicsBase> _collectiblesMechanicsBase;
};

// What it says. The bonus room knows which one is open, and closes it before it shows something else.
class CollectiblesBigNoteController final : public BigUniversalNoteController {
    BOOST_DESCRIBE_CLASS(CollectiblesBigNoteController, (BigUniversalNoteController), (), (), (_text))

public:
    void Init() override;
    void ChangeBigNoteState(bool toOpen, std::function<void()> onComplete = {}) override;
    BigNotesBackscreenController* GetInterfaceBackScreen() const override;

protected:
    Asset<AudioClip> SoundOf(const CustomAnimation& animation, bool /*toShow*/) const override {
        return animation.Sound;
    }

private:
    Ref<Text> _text;  // gets the find's own words
};
