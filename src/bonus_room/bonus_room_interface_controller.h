#pragma once

#include "core/only_instance.h"
#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"

#include <string>

class BigNotesBackscreenController;
class CollectiblesMechanicsBase;
class CollectiblesZoneController;

// What the things kept in the bonus room share: their labels, the close-up, what stands behind a big note.
class BonusRoomInterfaceController final : public OnlyInstance<BonusRoomInterfaceController> {
    BOOST_DESCRIBE_CLASS(BonusRoomInterfaceController, (OnlyInstance<BonusRoomInterfaceController>), (), (),
                         (_collectiblesZones, _collectiblesNotesBackScreen))

public:
    CollectiblesZoneController* CollectiblesZones() const { return _collectiblesZones.Get(); }
    BigNotesBackscreenController* CollectiblesNotesBackScreen() const { return _collectiblesNotesBackScreen.Get(); }

    static void ShowCollectiblesPopup(const std::string& title, const std::string& description,
                                      const SceneObject& target);
    static void HideCollectiblesPopup();
    void ShowCollectiblesZone(const std::string& name, const std::string& description, const Asset<Sprite>& picture,
                              CollectiblesMechanicsBase& collectible) const;

protected:
    void OnCreated() override;

private:
    Ref<CollectiblesZoneController> _collectiblesZones;
    Ref<BigNotesBackscreenController> _collectiblesNotesBackScreen;
};
