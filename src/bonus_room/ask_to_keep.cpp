#include "bonus_room/ask_to_keep.h"

#include "core/localization.h"
#include "interface/bonus_room_door.h"
#include "interface/interface_controller.h"

namespace {

std::string TextOf(const std::string& key) { return LocalizationController::GetLocalizedString("BonusRoom", key); }

}  // namespace

void AskToKeep(const std::string& question, const std::string& what, std::function<void(FileSaveSystem::Told)> save) {
    InterfaceController::OpenMessageWindow(
        TextOf(question), false,
        [what, save = std::move(save)] {
            InterfaceController::CloseMessageWindow();
            save([what](bool isSaved) {
                if (!BonusRoomDoor::IsHere()) return;  // it may have taken longer than the player stayed
                InterfaceController::OpenMessageWindow(TextOf(what + (isSaved ? "_saved" : "_not_saved")), true);
            });
        },
        [] { InterfaceController::CloseMessageWindow(); });
}
