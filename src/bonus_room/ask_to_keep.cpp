#include "bonus_room/ask_to_keep.h"

#include "bonus_room/shop_windows.h"
#include "core/localization.h"
#include "engine/objects/world.h"
#include "interface/bonus_room_door.h"
#include "interface/interface_controller.h"
#include "interface/message_window_controller.h"

namespace {

std::string TextOf(const std::string& key) { return LocalizationController::GetLocalizedString("BonusRoom", key); }

template <class Window>
bool IsOpen() {
    return !World::Get().FindAll<Window>().empty();
}

Routine Tell(std::function<void()> tell) {
    co_await Until([] { return !IsOpen<MessageWindowController>() && !IsOpen<ShopMessageWindow>(); });
    tell();
}

}  // namespace

void TellOnceNothingIsAsked(std::function<void()> tell) {
    if (InterfaceController::Instance) InterfaceController::Instance->StartRoutine(Tell(std::move(tell)));
}

void AskToKeep(const std::string& question, const std::string& what, std::function<void(FileSaveSystem::Told)> save) {
    InterfaceController::OpenMessageWindow(
        TextOf(question), false,
        [what, save = std::move(save)] {
            InterfaceController::CloseMessageWindow();
            save([what](bool isSaved) {
                TellOnceNothingIsAsked([message = what + (isSaved ? "_saved" : "_not_saved")] {
                    if (!BonusRoomDoor::IsHere()) return;  // it may have taken longer than the player stayed
                    InterfaceController::OpenMessageWindow(TextOf(message), true);
                });
            });
        },
        [] { InterfaceController::CloseMessageWindow(); });
}
