#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "scenes/zone_controller_base.h"

class CanvasGroup;
class Image;
class NestedZoneController;

// A close-up of a part of the location. It comes out of its gate, and goes back there. When its last action
// is done it closes by itself, and its gate goes.
class ZZController : public ZoneControllerBase, public IHitFilter {
    BOOST_DESCRIBE_CLASS(ZZController, (ZoneControllerBase), (), (), (_nestedZones, _gate, _openPosition))

public:
    static constexpr float JUMP_POWER = 150;

    void Init() override;
    void OpenZone() override;
    void CloseZone() override;
    void RemoveActionFromList(SceneObject& action, bool forceRemove = false) override;
    void RemoveActionFromListInLoadingMode(SceneObject& action, bool forceRemove = false) override;

    static Ref<ZoneControllerBase> OnTop();  // of the open ones; none if all are closed
    NestedZoneController* GetOpenedNestedZone() const;
    SceneObject* Gate() const { return _gate.Get(); }
    Vec2 AuthoredPlace() const { return _openPosition; }  // as scenes and saves know it, with its full size
    void CheckGateOnLoad();

    virtual void SetActiveZone(const Ref<ZoneControllerBase>& zone);
    virtual void HandleZoneSwitch();  // as it closes: whoever took over its place opens

    bool TakesHit(Vec2) const override { return !_isAlmostGone; }

protected:
    void OnCreated() override;
    void OnDisabled() override;

private:
    void Animate(bool isOpening);
    float OpenSize() const;
    Vec2 OpenPosition() const;
    void LieOpen();
    void FollowScreen();
    void SetAlmostGone(bool isAlmostGone);
    void HasOpened();
    void HasClosed();
    void CloseAfterLastAction();
    void HandleGate();
    Image* FaderImage() const;

    List<Ref<NestedZoneController>> _nestedZones;
    Ref<SceneObject> _gate;
    Vec2 _openPosition{0, 45};

    bool _isClosing = false, _isAlmostGone = false;
    Subscription _waitingForOther;
};

// A close-up that opens from a gate inside another one, which stays the active zone meanwhile.
class NestedZoneController final : public ZZController {
    BOOST_DESCRIBE_CLASS(NestedZoneController, (ZZController), (), (), (_mainZone))

public:
    void InitNestedZone(ZZController& mainZone);
    void OpenZone() override;
    void CloseAtOnce();

    bool IsZoneAvailable();
    SceneObject* GetTheNearestAvailableGate();  // on the way to this zone from where the player is

    void SetActiveZone(const Ref<ZoneControllerBase>&) override {}
    void HandleZoneSwitch() override {}

private:
    ZZController* MainZone();

    Ref<ZZController> _mainZone;
};
