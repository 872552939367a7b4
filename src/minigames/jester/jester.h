#pragma once

#include "engine/animation/pictured.h"
#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/rounds_stage.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

class MgFightWithJesterClickItem final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgFightWithJesterClickItem, (PointerEventsHandler), (), (), (_image))

public:
    Pictured& GetImage() const { return *_image; }

private:
    Ref<Pictured> _image;
};

// One round: the picture to find, where it lies, and what lies beside it.
struct ClickGroup {
    Asset<Sprite> _task;
    List<Asset<Sprite>> _wrongItems;
    int _correctItemId = 0;
    StepList _correctSteps, _wrongSteps;
};
BOOST_DESCRIBE_STRUCT(ClickGroup, (), (_task, _wrongItems, _correctItemId, _correctSteps, _wrongSteps))

struct MgFightWithJesterState : IMgStageState {
    int CurrentSequenceElementIndex = 0, CurrentPlayerHealth = 0, CurrentEnemyHealth = 0;
};
BOOST_DESCRIBE_STRUCT(MgFightWithJesterState, (),
                      (CurrentSequenceElementIndex, CurrentPlayerHealth, CurrentEnemyHealth))

// A duel: a picture is shown, and the player looks for the very same one. Right or wrong, somebody loses a light,
// and the next picture comes. Whoever is left in the dark has lost.
class MgFightWithJesterStage final : public RoundsStage<MgFightWithJesterState> {
    BOOST_DESCRIBE_CLASS(MgFightWithJesterStage, (RoundsStage<MgFightWithJesterState>), (), (),
                         (_gameGroup, _playerProgressBar, _enemyProgressBar, _clickSequence, _clickItems, _task))

public:
    using State = MgFightWithJesterState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.CurrentEnemyHealth == 0; }
    bool IsLost() override { return _state.CurrentPlayerHealth == 0; }
    Routine Skip(bool isChained) override;

protected:
    Fading::Pieces FadingPieces() const override { return _gameGroup ? Fading::Pieces{_gameGroup} : Fading::Pieces(); }
    float FadeTime() const override { return 0.8f; }
    Routine Ask() override;
    Routine Reply(int answer) override;

private:
    int Full() const { return static_cast<int>(_clickSequence.size()); }
    void SetupCurrentSequenceElement();
    void ShowHealth();

    Ref<SceneObject> _gameGroup;  // what fades on a reset and on a skip; else the whole board
    Ref<Fillable> _playerProgressBar, _enemyProgressBar;
    List<ClickGroup> _clickSequence;
    List<Ref<MgFightWithJesterClickItem>> _clickItems;
    Ref<Pictured> _task;

    List<Subscription> _presses;
};
