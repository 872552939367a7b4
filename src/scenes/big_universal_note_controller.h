#pragma once

#include "core/player_info.h"

// The close-up of a note.
class BigUniversalNoteController : public Component {
public:
    void CloseNote() {}                        // also when the player leaves
    bool HasActions() const { return false; }  // there is something to do with it
    SceneObject* GetHint(bool& /*isResetHint*/) const { return nullptr; }

protected:
    void OnEnabled() override { PlayerInfo::OnCloseAllOpen.Add(this, &BigUniversalNoteController::CloseNote); }
};
