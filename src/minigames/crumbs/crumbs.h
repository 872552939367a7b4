#pragma once

#include "engine/animation/pictured.h"
#include "engine/base/list.h"
#include "kits/figure_stage.h"
#include "scenes/actions/action_step.h"

class Animator;

// Somebody who follows the trail, and knows how to do three things.
class MgFollowTracesActor final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgFollowTracesActor, (PointerEventsHandler), (), (), (_actionIcons, _selectionImage))

public:
    const List<Asset<Sprite>>& Icons() const { return _actionIcons; }
    void SetSelected(bool isSelected) const;

private:
    List<Asset<Sprite>> _actionIcons;
    Ref<SceneObject> _selectionImage;  // seen while it is chosen; else it shows that like any piece
};

// A close view of what lies in the way may have a second picture, for once that is done with, and an ActionList that
// does so.
class MgFollowTracesView final : public Component {
    BOOST_DESCRIBE_CLASS(MgFollowTracesView, (Component), (), (), (_solved))

public:
    void ShowSolved(bool isSolved, float seconds);

private:
    Ref<CanvasGroup> _solved;
};

class MgFollowTracesSpot final : public OpenPlace {
    BOOST_DESCRIBE_CLASS(MgFollowTracesSpot, (OpenPlace), (), (),
                         (_selectionImage, _obstacle, _removeObstacleAnimation, _spotViewForWindow, _correctActor,
                          _correctIndex))

public:
    bool HasObstacle() const { return static_cast<bool>(_spotViewForWindow); }
    SceneObject& ViewForWindow() const { return *_spotViewForWindow; }
    bool IsCorrect(const MgFollowTracesActor& actor, int action) const {
        return _correctActor == &actor && _correctIndex == action;
    }
    void SetObstacleState(bool isCleared, bool needAnim);
    void SetOpen(bool isOpen, float seconds) override;

private:
    Ref<SceneObject> _selectionImage;           // a mark that takes no presses itself
    Ref<CanvasGroup> _obstacle;                 // only fades
    Ref<SceneObject> _removeObstacleAnimation;  // its first clip clears the way
    Ref<SceneObject> _spotViewForWindow;        // of what lies there, if anything does
    Ref<MgFollowTracesActor> _correctActor;
    int _correctIndex = 0;
};

struct ActionData {
    Ref<SceneObject> Button;
    Ref<Pictured> Icon;  // on it
};
BOOST_DESCRIBE_STRUCT(ActionData, (), (Button, Icon))

// Shows what is in the way, and what the chosen actor could do about it.
class MgFollowTracesSpotWindow final : public Component {
    BOOST_DESCRIBE_CLASS(MgFollowTracesSpotWindow, (Component), (), (),
                         (_canvasGroup, _closeBtn, _actions, _spotViewRoot, _incorrectClickSteps))

public:
    Event<int> OnAction;
    Event<> OnClose;

    void Init();
    void Open(const List<Asset<Sprite>>& icons, SceneObject& view);
    Routine ShowIncorrect();
    void UndoIncorrect() { _incorrectClickSteps.Undo(); }
    Routine Close();
    void CloseAtOnce();

private:
    Ref<CanvasGroup> _canvasGroup;
    Ref<SceneObject> _closeBtn;
    List<ActionData> _actions;
    Ref<SceneObject> _spotViewRoot;  // where views are shown; none: where they lie
    StepList _incorrectClickSteps;

    Ref<SceneObject> _view, _originalSpotOwner;
    List<Subscription> _presses;
};

struct MgFollowTracesState : IMgStageState {
    List<bool> SpotsObstacles;  // cleared ones
    List<int> ActorSpotIndex;
};
BOOST_DESCRIBE_STRUCT(MgFollowTracesState, (), (SpotsObstacles, ActorSpotIndex))

// Three trackers follow a trail to its end. Whatever lies in the way takes the right one, with the right idea.
class MgFollowTracesStageController final : public FigureStage<MgFollowTracesState> {
    BOOST_DESCRIBE_CLASS(MgFollowTracesStageController, (FigureStage<MgFollowTracesState>), (), (),
                         (_spots, _actors, _window, _culprit, _spotClickSfx, _selectActorSfx, _moveActorSfx))

public:
    using State = MgFollowTracesState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;
    bool IsLost() override { return false; }
    void OnReset() override;

protected:
    State GetSolvedState() const override;
    void ShowState(const State& state) override;
    int PickedAtFirst() const override { return 0; }
    bool KeepsPick() const override { return true; }
    void ShowPicked(int actor, bool isPicked) override;
    std::vector<int> TargetsOf(int actor) const override;
    Routine GoTo(int actor, int spot) override;

private:
    int LastSpot() const { return static_cast<int>(_spots.size()) - 1; }
    bool IsBlocked(int spot) const { return _spots[spot]->HasObstacle() && !_state.SpotsObstacles[spot]; }
    Vec3 SpotFor(int actor, int spot) const {  // as its parent sees it
        return PlaceOn(_spots[spot]->Object(), _actors[actor]->Object()).position;
    }
    Vec3 PlaceOf(int actor, int spot) const { return SpotFor(actor, spot) + _actorsOffset[actor]; }
    void OnActionClick(int action);
    void CloseWindow();
    Routine Clear(int actor, int spot);
    Routine Walk(int actor, int spot);

    List<Ref<MgFollowTracesSpot>> _spots;  // from the first to the last
    List<Ref<MgFollowTracesActor>> _actors;
    Ref<MgFollowTracesSpotWindow> _window;
    Ref<CanvasGroup> _culprit;  // found at the end of the trail
    Asset<AudioClip> _spotClickSfx, _selectActorSfx, _moveActorSfx;

    List<Vec3> _actorsOffset;  // from the spot on which it stands
    int _selectedSpot = -1;    // at which the window looks
};
