#pragma once

#include "core/game_system.h"
#include "engine/base/list.h"
#include "scenes/area_controller.h"

class Button;
class ComplexIconController;
class InvZoneController;

// The close-ups of the items that the player carries, each a prefab in content/prefabs/inv_zones/ that is called
// as its item. They come and go with their items and travel with the player. What has been done in them is shown
// again as in a location.
class InvZonesInstancesController final : public AreaController, public IGameSystem {
    BOOST_DESCRIBE_CLASS(InvZonesInstancesController, (AreaController), (), (), (_fader, _closeButton))

public:
    static inline Ref<InvZonesInstancesController> Instance;

    const List<Ref<InvZoneController>>& InvZones() const { return _invZones; }
    void CreateNewInvZone(ComplexIconController& icon, std::function<void()> onComplete = {});
    void DeleteInvZone(const std::string& itemName);  // an open one closes first
    void DeleteAllZones();                            // at once

    void CheckItemToUseAndUpdatePlus(const std::string& invItemName);  // it can be used from now on
    List<Ref<IHintable>> GetIHintables() const override;
    Objects GetAllActiveObjects() const override;
    Objects GetAllMmgs() const;  // the mini-games in them

    void Initialize() override;
    void Load() override;
    void Unload() override;
    void LoadAreaSpecific(std::function<void()> onComplete) override;

private:
    Routine CreateWhenRead(Ref<ComplexIconController> icon, std::function<void()> onComplete);
    void Create(ComplexIconController& icon);
    Routine DestroyWhenEmptied(Ref<InvZoneController> zone);
    void OnPlusSettingsChanged();

    Ref<SceneObject> _fader;  // shared by all close-ups, as is the button
    Ref<Button> _closeButton;

    List<Ref<InvZoneController>> _invZones;
    List<Ref<InvZoneController>> _leavingZones;  // whose items are gone
    bool _isPlusSettingOn = false;
};
