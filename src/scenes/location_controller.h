#pragma once

#include "engine/base/event.h"
#include "engine/base/list.h"
#include "scenes/actions/action_step.h"
#include "scenes/actions/hintable.h"
#include "scenes/area_controller.h"
#include "scenes/late_answers.h"

class CollectiblesPuzzlesController;

// The location that the player is in. The objects listed here are what there is to do. Their names and
// order are written down at the first visit and are what all progress in the location refers to.
class LocationController final : public AreaController {
    BOOST_DESCRIBE_CLASS(LocationController, (AreaController), (), (),
                         (_areaEvents, _areaMmgs, _areaMhos, _areaInteractives, _locationCollectibles, _gatesRoot,
                          _videoFader, _executeForExpedition))

public:
    static inline Ref<LocationController> Current;
    static bool IsReady();  // the present scene has one, and it has loaded
    static inline Event<const std::string&> OnLocationPreLoad, OnLocationLoaded;
    static inline Event<CollectiblesPuzzlesController&> OnCollectibleGet;

    // What there is to do.
    const Objects& AreaEvents() const { return _areaEvents; }
    const Objects& AreaMmgs() const { return _areaMmgs; }
    const Objects& AreaMhos() const { return _areaMhos; }
    const Objects& AreaInteractives() const { return _areaInteractives; }
    Objects GetAllActiveObjects() const override;  // all of these, in this order
    Objects GetActiveEvents() const { return _areaEvents; }
    List<Ref<IHintable>> GetIHintables() const override { return _allHintableObjects; }
    static bool IsActionActive(const SceneObject& action);
    SceneObject* GetObject(const std::string& objectName) const;

    // The ways out.
    SceneObject* GatesRoot() const { return _gatesRoot.Get(); }
    bool IsGatesRootActive() const;
    void SetActiveGatesRoot(bool isActive);

    // What lies about to be found: all there is, or what is listed.
    const Objects& LocationCollectibles() const { return _locationCollectibles; }
    Objects GetCollectibleObjects() const;  // those still there
    bool HasCollectibles() const { return !GetCollectibleObjects().empty(); }
    static bool HasActiveCollectibles(const std::string& locationName);
    void OnGetCollectible();
    void LeaveReplay();

    // As the player leaves: what is still to do here.
    void SaveActiveEvents();
    void SaveActiveCollectibles();

    void LoadAreaSpecific(std::function<void()> onComplete) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    int CreationOrder() const override { return 100; }

private:
    void SaveWhatIsLeft();
    void StoryLoad();
    void ReplayLoad();
    void ExpeditionLoad();
    void InitHOs();
    void AddWayBackToBonusRoom();

    void SaveEventList();
    void SaveDependencies() const;

    Objects _areaEvents, _areaMmgs, _areaMhos, _areaInteractives, _locationCollectibles;
    Ref<SceneObject> _gatesRoot, _videoFader;
    StepList _executeForExpedition;

    List<Ref<IHintable>> _allHintableObjects;
    List<Subscription> _collectibleClicks;
    LateAnswers _lateAnswers;
};
