#pragma once

#include "engine/animation/tintable.h"
#include "engine/animation/tween.h"
#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "interactives/without_panel.h"
#include "kits/interactive_manager.h"
#include "scenes/actions/action_step.h"

#include <boost/describe/enum.hpp>

#include <optional>

class CanvasGroup;

// Something that can be pressed in the lens. Once it has been found it can't be any more.
class InteractiveLensButton final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(InteractiveLensButton, (Component), (), (), (_rightAdd, _wrongAdd, _stepsWhenFound))

public:
    Event<InteractiveLensButton&> OnClicked;

    void Init();      // nobody has pressed it yet
    void SetRigth();  // as it looks once it has been found
    void RightSelect(std::function<void()> onComplete = {});
    void WrongSelect();

    void OnPointerDown(const PointerEvent&) override { OnClicked(*this); }

private:
    Ref<Tintable> _rightAdd, _wrongAdd;  // appear over it
    StepList _stepsWhenFound;
    Tween _flash;
};

struct InteractiveLensStruct {
    Ref<InteractiveLensButton> Button;
    Asset<Sprite> Task;  // tells what to look for
};
BOOST_DESCRIBE_STRUCT(InteractiveLensStruct, (), (Button, Task))

// What the lens shows in a place: things to find one after another.
class InteractiveLens final : public InteractiveManager {
    BOOST_DESCRIBE_CLASS(InteractiveLens, (InteractiveManager), (), (),
                         (_rightTasks, _allTasks, _stepsBeforeHideLens, _rightClickSound, _wrongClickSound, _cGroup))

public:
    Event<> OnComplete;
    static inline Event<InteractiveLens&, const Asset<Sprite>&> ChangeTask;

    const StepList& StepsBeforeHideLens() const { return _stepsBeforeHideLens; }
    void SwitchActive(bool isActive);
    bool CheckWin() const { return _nextObjectToClick >= static_cast<int>(_rightTasks.size()); }

    bool IsHintable() override;  // once the player has the lens
    std::vector<SceneObject*> GetHintTarget(bool& isResetHint) override;
    std::vector<SceneObject*> GetHintObject() override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void ClickNumber(InteractiveLensButton& button);
    void Win();

    List<InteractiveLensStruct> _rightTasks;
    List<Ref<InteractiveLensButton>> _allTasks;  // decoys, too
    StepList _stepsBeforeHideLens;
    Asset<AudioClip> _rightClickSound, _wrongClickSound;
    Ref<CanvasGroup> _cGroup;  // its own unless another one is named

    int _nextObjectToClick = 0;
    std::optional<WithoutPanel> _withoutPanel;
};

enum class LensEventType { magicValueChange, interactive };
BOOST_DESCRIBE_ENUM(LensEventType, magicValueChange, interactive)

// Tells the lens, as soon as the place is there, that something here concerns it.
class LensActivator final : public Component {
    BOOST_DESCRIBE_CLASS(LensActivator, (Component), (), (), (_type, _magicValue, _backPrefab, _interactive))

public:
    static inline Event<SceneObject&, int, const Ref<SceneObject>&> MagicValueChange;
    static inline Event<InteractiveLens&> InteractiveStart;

protected:
    void OnEnabled() override { StartRoutine(WaitForLoadRoutine()); }

private:
    Routine WaitForLoadRoutine();

    LensEventType _type = LensEventType::interactive;
    int _magicValue = 0;           // how far the dial turns, in degrees
    Ref<SceneObject> _backPrefab;  // what the glass shows meanwhile, with its steps; it may be left out
    Ref<InteractiveLens> _interactive;
};
