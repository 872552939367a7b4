#pragma once

#include "scenes/notes/small_universal_note_controller.h"

// Notes that somebody hands over in a talk. They lie on its own backscreen, and once read they are done with: the talk
// remembers that, and not the place.

class DialogueBigUniversalNoteController final : public BigUniversalNoteController {
    BOOST_DESCRIBE_CLASS(DialogueBigUniversalNoteController, (BigUniversalNoteController), (), (), ())

public:
    Event<> OnNoteCompleted;  // it has been put down, or what it turns into is the player's

    void Init() override;
    BigNotesBackscreenController* GetInterfaceBackScreen() const override;

private:
    void Complete() { OnNoteCompleted(); }
};

class DialogueSmallUniversalNoteController final : public SmallUniversalNoteController {
    BOOST_DESCRIBE_CLASS(DialogueSmallUniversalNoteController, (SmallUniversalNoteController), (), (), ())

public:
    Event<> OnClose;

    void Init() override;
    void CheckAndHandleRemoveOrReplacement() override {}
    void SaveRemovement() override { Hide(); }

private:
    void Hide() { Object().SetActive(false); }
    void Close() { OnClose(); }
};
