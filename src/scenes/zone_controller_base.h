#pragma once

#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "engine/input/input_lock.h"
#include "engine/objects/component.h"
#include "engine/reflection/bound_event.h"
#include "scenes/actions/hintable.h"

#include <boost/describe/class.hpp>

#include <vector>

class Button;

// A close-up panel that opens over the location. It holds the events that can be played inside it; those
// that are done are taken out of the list.
class ZoneControllerBase : public Component {
    BOOST_DESCRIBE_CLASS(ZoneControllerBase, (Component), (OpenZone, CloseZone), (),
                         (_fader, _btnClose, _actionsInZone, _onPreOpen, _onOpen, _onPreClose, _onClose))

public:
    static constexpr float TWEEN_DURATION = 0.5f, TARGET_FADER_ALPHA = 0.7f;

    virtual void Init() = 0;  // once, before anything else is asked of it
    virtual void OpenZone() = 0;
    virtual void CloseZone() = 0;
    bool IsTransitioning() const { return _isTransitioning; }
    void HoldInput();  // until the present or next transition is over

    // The event object has been done: in play, or while its state is shown again on arrival.
    virtual void RemoveActionFromList(SceneObject& action, bool forceRemove = false) = 0;
    virtual void RemoveActionFromListInLoadingMode(SceneObject& action, bool forceRemove = false) = 0;
    virtual void NotifyAboutEventExecution(SceneObject& /*action*/) {}  // its steps begin
    virtual void UpdatePlusActivity() {}  // whether a mark tells that there is something to do in it
    const List<Ref<SceneObject>>& ActionsInZone() const { return _actionsInZone; }
    bool DoesContainUndoneActions() const;
    const List<Ref<IHintable>>& Hintables() const { return _hintables; }

    SceneObject* Fader() const { return _fader.Get(); }
    Button* BtnClose() const { return _btnClose.Get(); }
    BoundEvent<>& OnPreOpen() { return _onPreOpen; }
    BoundEvent<>& OnOpen() { return _onOpen; }
    BoundEvent<>& OnPreClose() { return _onPreClose; }
    BoundEvent<>& OnClose() { return _onClose; }

protected:
    void OnDisabled() override;

    void Transit(Sequence animation, std::function<void()> onEnd);
    void BreakOffTransition();
    void CloseOnClick(Button* button);
    void AddHintables(const std::vector<Ref<SceneObject>>& objects);
    bool TakeOut(const SceneObject& action);  // with its hintable; false if it isn't there
    bool Contains(const SceneObject& action) const;

    static ZoneControllerBase* ActiveZone();
    static void CloseActiveNote();

    Ref<SceneObject> _fader;
    Ref<Button> _btnClose;
    List<Ref<SceneObject>> _actionsInZone;
    BoundEvent<> _onPreOpen, _onOpen, _onPreClose, _onClose;

    bool _isTransitioning = false, _wasInited = false;
    List<Ref<IHintable>> _hintables;

private:
    void CloseWhatIsOnTop();

    Tween _transition;
    InputLock::Token _inputLock;
};
