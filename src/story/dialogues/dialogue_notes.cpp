#include "story/dialogues/dialogue_notes.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "scenes/actions/on_enable_event.h"
#include "story/dialogue_manager.h"

void DialogueBigUniversalNoteController::Init() {
    if (_wasInited) return;
    BigUniversalNoteController::Init();
    if (ConvertToGetAfterReading() && OnNoteGetAction())
        OnNoteGetAction()->OnEnableEventComplete.Add(this, &DialogueBigUniversalNoteController::Complete);
    else
        BigUniversalNoteController::OnClose().Add(this, &DialogueBigUniversalNoteController::Complete);
}

BigNotesBackscreenController* DialogueBigUniversalNoteController::GetInterfaceBackScreen() const {
    return DialogueManager::Instance ? DialogueManager::Instance->GetNotesBackScreen() : nullptr;
}

void DialogueSmallUniversalNoteController::Init() {
    if (_wasInited) return;
    SmallUniversalNoteController::Init();
    auto* const note = dynamic_cast<DialogueBigUniversalNoteController*>(_bigNote.Get());
    if (!note) return Report::Error(Object().Path() + ": its big note isn't made for talks");
    note->OnOpen().Add(this, &DialogueSmallUniversalNoteController::Hide);
    note->OnNoteCompleted.Add(this, &DialogueSmallUniversalNoteController::Close);
}

REGISTER_COMPONENT(DialogueBigUniversalNoteController);
REGISTER_COMPONENT(DialogueSmallUniversalNoteController);
