#pragma once

#include "core/player_info.h"
#include "engine/base/list.h"
#include "interface/inventory_object_data.h"
#include "scenes/zone_controller_base.h"

class Animator;
class CanvasGroup;
class ComplexIconController;
class Image;

// The close-up of an item in the inventory, which is called like the item. It is kept when the scene
// changes. When the last thing in it is done, the item is used up.
class InvZoneController final : public ZoneControllerBase, public ICarriedPlace {
    BOOST_DESCRIBE_CLASS(InvZoneController, (ZoneControllerBase), (), (), (_extraZoneEvents))

public:
    void Init() override;
    void OpenZone() override;
    void CloseZone() override;
    void InstantClose();  // without animation
    const std::string& PlaceName() const override { return Object().Name(); }
    void RemoveActionFromList(SceneObject& action, bool forceRemove = false) override;
    void RemoveActionFromListInLoadingMode(SceneObject& action, bool forceRemove = false) override;

    void SetFaderAndCloseButton(SceneObject& fader, Button& closeButton);  // which all these zones share
    const List<Ref<SceneObject>>& ExtraZoneEvents() const { return _extraZoneEvents; }

    // The mark on the item's icon: a plus when something can be done inside, a loupe when it leads elsewhere.
    void GetInvAnimatorAndCheckGate(ComplexIconController& iconController);
    void UpdatePlusActivity() override;
    void ResetPlusTrigger(const std::string& trigger);
    void CheckItemToUseAndUpdatePlus(const std::string& invItemName);
    bool IsItCurrentlyGate() const { return _isItCurrentlyGate; }
    void SetIsItCurrentlyGate(bool isGate) { _isItCurrentlyGate = isGate; }

    // What runs just now, with all that it picks up by itself.
    void NotifyAboutEventExecution(SceneObject& action) override;
    bool IsEventInExecution(SceneObject& object);

private:
    void Animate(bool isOpening);
    void HasClosed();
    void CloseIfOpen();
    bool IsOnlyTakingLeft() const;
    bool IsNoteLeft() const;
    static bool IsToBeRead(const SceneObject& object);
    static Routine TakeWhatIsLeft(Ref<InvZoneController> zone);
    void DeleteItem();
    bool CanAnythingBeDone() const;
    static bool CanBeDone(const SceneObject& object);

    List<Ref<SceneObject>> _extraZoneEvents;

    Ref<Animator> _animator;  // the icon's
    List<Asset<InventoryObjectData>> _itemsToUseInZone;
    List<Ref<SceneObject>> _actionsInExecution;
    bool _isItCurrentlyGate = false;
};
