#pragma once

#include "engine/base/list.h"
#include "kits/base_drag_n_drop.h"
#include "kits/stages/stage_shell.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;

namespace MG::Studylegends {

// Something that has to be done. Others may be made of several such things.
class ICondition {
public:
    Event<> OnComplete;

    virtual void Init() = 0;
    virtual bool State() const = 0;
    virtual void SetState(bool isComplete) = 0;  // shows it at once
    virtual Routine Skip() = 0;

protected:
    ~ICondition() = default;
};

class PuzzlePiece;

// Where one piece belongs.
class PuzzleCell final : public DropZoneBase, public ICondition {
    BOOST_DESCRIBE_CLASS(PuzzleCell, (DropZoneBase), (SetPieceInput), (), (_image, _piece))

public:
    void Init() override {}
    bool State() const override { return _state; }
    void SetState(bool isComplete) override;
    Routine Skip() override;
    void Fill();
    void SetPieceInput(bool isOpen);  // or its piece counts nowhere

private:
    Ref<Tintable> _image;  // of what it is then
    Ref<PuzzlePiece> _piece;

    bool _state = false;
};

class PuzzlePiece final : public DragObjectBase {
    BOOST_DESCRIBE_CLASS(PuzzlePiece, (DragObjectBase), (SetInput, Hide), (), (_dropZone, _startDragSound, _dropSound))

public:
    void OnPointerDown(const PointerEvent& event) override;
    void CheckBehavior() override;
    void PutBack() override { GoHome(); }
    bool IsOfUseHere() override;
    void GoHome();  // if it is carried
    void Show(bool isThere);
    void SetInput(bool isOpen);
    void Hide();  // slowly

protected:
    void OnDisabled() override;

private:
    Ref<PuzzleCell> _dropZone;
    Asset<AudioClip> _startDragSound, _dropSound;
    bool _isCarried = false;
};

// Something to be pressed once.
class Button final : public PointerEventsHandler, public ICondition {
    BOOST_DESCRIBE_CLASS(Button, (PointerEventsHandler), (), (), (_steps))

public:
    void Init() override {}
    bool State() const override { return _state; }
    void SetState(bool isComplete) override;
    Routine Skip() override;
    void OnPointerClick(const PointerEvent& event) override;

private:
    StepList _steps;

    bool _state = false;
    RoutineHandle _running;  // its steps, which a reset breaks off
};

// Is complete when all is that it depends on.
class PuzzleMap final : public Component, public ICondition {
    BOOST_DESCRIBE_CLASS(PuzzleMap, (Component), (), (), (_dependenciesObject, _steps, _resetSteps))

public:
    void Init() override;
    bool State() const override { return _state; }
    void SetState(bool isComplete) override;
    Routine Skip() override;

private:
    void TryEndEvent();

    List<Ref<SceneObject>> _dependenciesObject;
    StepList _steps, _resetSteps;

    List<ICondition*> _dependencies;
    bool _state = false;
    RoutineHandle _running;
};

struct LegendsState : IMgStageState {
    List<bool> Cells;
};
BOOST_DESCRIBE_STRUCT(LegendsState, (), (Cells))

// Is won when all its conditions are complete, whatever they are made of.
class StudylegendsController final : public StageShell<LegendsState> {
    BOOST_DESCRIBE_CLASS(StudylegendsController, (StageShell<LegendsState>), (), (),
                         (_cellsObjects, _waitBeforeNextStageAfterSkip))

public:
    void Init() override;
    LegendsState GetDefaultState() override { return {{}, std::vector<bool>(_cells.size())}; }
    void UpdateState(const LegendsState& state) override;
    void PutBack() override;
    bool CheckWin() override;
    void SetVisibleForReset(bool, Callback onComplete) override { onComplete(); }
    Routine Skip(bool isChained) override;

protected:
    Routine Run() override;

private:
    void TryEndEvent(int condition);

    List<Ref<SceneObject>> _cellsObjects;
    float _waitBeforeNextStageAfterSkip = 0;

    List<ICondition*> _cells;
    List<Subscription> _hears;
};

}  // namespace MG::Studylegends
