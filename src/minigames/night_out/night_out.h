#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/once_stage.h"
#include "scenes/pointer_events_handler.h"

class Text;

// Where something differs: a place on one of the two pictures.
class MgInvitationZone final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgInvitationZone, (PointerEventsHandler), (), (), (_emptyGraphic, _correctImage))

public:
    void SetZoneState(bool isOpen);

private:
    Ref<SceneObject> _emptyGraphic;  // takes its presses
    Ref<SceneObject> _correctImage;  // the mark when it is found
};

struct ZoneGroups {
    List<Ref<MgInvitationZone>> _zones;  // of one difference
};
BOOST_DESCRIBE_STRUCT(ZoneGroups, (), (_zones))

struct MgInvitationState : IMgStageState {
    List<bool> ClickedGroups;
};
BOOST_DESCRIBE_STRUCT(MgInvitationState, (), (ClickedGroups))

// Two pictures, not quite alike. A press beside all differences only sparkles.
class MgInvitationStage final : public OnceStage<MgInvitationState, &MgInvitationState::ClickedGroups> {
    BOOST_DESCRIBE_CLASS(MgInvitationStage, (OnceStage), (), (),
                         (_gameGroup, _zoneGroups, _differencesLeft, _redSparkle, _back, _foundSound, _missedSound))

public:
    using State = MgInvitationState;

    void Init() override;
    void UpdateState(const State& state) override;
    Routine Skip(bool isChained) override;

protected:
    int Count() const override { return static_cast<int>(_zoneGroups.size()); }
    Routine Do(int group) override;
    void ShowDone(int group, bool isDone) override;

private:
    void UpdateDifferencesLeftText();
    void OnBackClick(PointerEventsHandler&);
    Routine WrongClickAnimation();

    Ref<CanvasGroup> _gameGroup;  // its own unless another one is named
    List<ZoneGroups> _zoneGroups;
    Ref<Text> _differencesLeft;
    Ref<SceneObject> _redSparkle;
    Ref<PointerEventsHandler> _back;
    Asset<AudioClip> _foundSound, _missedSound;

    List<Subscription> _presses;
};
