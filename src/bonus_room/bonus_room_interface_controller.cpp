#include "bonus_room/bonus_room_interface_controller.h"

#include "bonus_room/collectibles_zone_controller.h"
#include "engine/reflection/register.h"
#include "interface/big_notes_backscreen_controller.h"
#include "interface/interface_controller.h"

void BonusRoomInterfaceController::OnCreated() {
    OnlyInstance::OnCreated();
    if (Instance != this) return;
    if (_collectiblesNotesBackScreen) {
        _collectiblesNotesBackScreen->Init();
        _collectiblesNotesBackScreen->LetFade();
    }
    if (_collectiblesZones) _collectiblesZones->Init();
}

void BonusRoomInterfaceController::ShowCollectiblesPopup(const std::string& title, const std::string& description,
                                                         const SceneObject& target) {
    const std::string text = "<size=26>" + title + "</size>";
    InterfaceController::ShowPopup(description.empty() ? text : text + "\n" + description, target);
}

void BonusRoomInterfaceController::HideCollectiblesPopup() { InterfaceController::HidePopup(); }

void BonusRoomInterfaceController::ShowCollectiblesZone(const std::string& name, const std::string& description,
                                                        const Asset<Sprite>& picture,
                                                        CollectiblesMechanicsBase& collectible) const {
    _collectiblesZones->Open(name, description, picture, collectible);
}

REGISTER_COMPONENT(BonusRoomInterfaceController);
