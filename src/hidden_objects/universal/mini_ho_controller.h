#pragma once

#include "engine/base/event.h"
#include "engine/input/pointer_events.h"
#include "hidden_objects/framework/staged_ho_controller.h"
#include "interface/tutorial_target.h"
#include "scenes/actions/hintable.h"

using MiniHOStageBase = HOStageBase;

// A small hidden-object scene inside a close-up, played in place. Closed in the middle, it goes on where it was left
// when it is opened again.
class MiniHOController final : public StagedHOController, public IHintable, public ITutorialPlace {
    BOOST_DESCRIBE_CLASS(MiniHOController, (StagedHOController),
                         (EventsBeforeStartMiniHO, Stages, miniPanelRoot, TryLoad, TryClose), (), ())

public:
    SceneObjects EventsBeforeStartMiniHO;
    StagedHOController::Stages Stages;
    Ref<SceneObject> miniPanelRoot;  // where the panel lies meanwhile; what is to be found, for tutorials

    void TryLoad();  // opens it unless it is open, won, or not its turn
    void TryClose();
    bool IsMiniHOActive() const;

    void PressWinOkButton() override;

    // Small scenes have no counter.
    int GetTotalValueForCounter(bool) const override { return -1; }
    int GetCurrentValueForCounter(bool) const override { return -1; }
    int GetTotalCorrectClicksCount() const override { return -1; }
    int GetCurrentCorrectClicksCount() const override { return -1; }

    bool IsWholeScene() const override { return false; }
    void StepAside() override { Close(); }
    void GoOn() override { TryLoad(); }
    SceneObject* TutorialPlace() const override { return miniPanelRoot.Get(); }

    bool IsHintable() override;
    std::vector<SceneObject*> GetHintTarget(bool& isResetHint) override;  // the way to the close-up that it is in
    std::vector<std::string> GetObjectsBlockedByThis() override { return {}; }

protected:
    const StagedHOController::Stages& AllStages() const override { return Stages; }

    void OnCreated() override;
    void OnDisabled() override;

private:
    void Load();
    void Close();
};

// Opens one when its object is pressed.
class OnMiniHOLoadClickEvent final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(OnMiniHOLoadClickEvent, (Component), (MiniHOController), (), ())

public:
    Ref<::MiniHOController> MiniHOController;
    void OnPointerDown(const PointerEvent&) override { MiniHOController->TryLoad(); }
};

// Opens one when its object appears, or as soon as what has to be done before is done.
class OnMiniHOLoadOnEnableEvent final : public Component {
    BOOST_DESCRIBE_CLASS(OnMiniHOLoadOnEnableEvent, (Component), (MiniHOController), (), ())

public:
    Ref<::MiniHOController> MiniHOController;

protected:
    void OnEnabled() override;
    void OnDisabled() override { _untilItsTurn.End(); }

private:
    Subscription _untilItsTurn;
};
