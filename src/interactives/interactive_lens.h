#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/input/pointer_events.h"
#include "engine/sound/audio_clip.h"
#include "kits/interactive_manager.h"
#include "scenes/actions/action_step.h"

#include <boost/describe/enum.hpp>

class SpriteRenderer;

// Something that was painted over. It can be pressed where the lens shows it, and tells what there is to it: the text
// of its own name, among those of the room.
class InteractiveLensButton final : public Component, public IPointerClick, public IHitFilter {
    BOOST_DESCRIBE_CLASS(InteractiveLensButton, (Component), (), (), (_rightAdd, _wrongAdd))

public:
    Event<InteractiveLensButton&> OnClicked;

    void SetRigth();  // as it looks once it has been found
    void RightSelect(std::function<void()> onComplete = {});
    void WrongSelect();

    void OnPointerClick(const PointerEvent&) override { OnClicked(*this); }
    bool TakesHit(Vec2 position) const override;

private:
    Ref<SpriteRenderer> _rightAdd, _wrongAdd;
};

struct InteractiveLensStruct {
    Ref<InteractiveLensButton> Button;
    Asset<Sprite> Task;  // tells what to look for
};
BOOST_DESCRIBE_STRUCT(InteractiveLensStruct, (), (Button, Task))

// What the lens shows in a room: things to find one after another. It is there while the lens is out.
class InteractiveLens final : public InteractiveManager {
    BOOST_DESCRIBE_CLASS(InteractiveLens, (InteractiveManager), (), (),
                         (_rightTasks, _allFound, _stepsBeforeHideLens, _rightClickSound, _wrongClickSound))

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
    void TellTask();

    List<InteractiveLensStruct> _rightTasks;
    Asset<Sprite> _allFound;  // in place of a task, for whoever looks again
    StepList _stepsBeforeHideLens;
    Asset<AudioClip> _rightClickSound, _wrongClickSound;

    int _nextObjectToClick = 0;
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
    Ref<SceneObject> _backPrefab;  // what the glass shows meanwhile, with its steps
    Ref<InteractiveLens> _interactive;
};
