#pragma once

#include "engine/base/list.h"
#include "engine/drawing/draw_order.h"
#include "kits/places.h"
#include "kits/stages/stage_shell.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>
#include <optional>

class AudioClip;
class Button;
class Tintable;
class Text;

namespace MG::Kingdomhistory {

// A place with the object that hangs there at first. That is its first child, and has its light as a first child.
class MgKingdomhistoryObject final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgKingdomhistoryObject, (PointerEventsHandler), (), (), ())

public:
    void Init();
    SceneObject& MovableObj() const { return *_movableObj; }
    void SetRaycast(bool isOpen);
    void Highlight(float alpha, float seconds);  // its own object, wherever that is

private:
    Ref<SceneObject> _movableObj;
};

struct State : IMgStageState {
    List<int> ObjectsPositions;  // the object on each place; the empty one keeps the one that was taken there
    int MovingBackPosition = 0;  // the section that is seen
    int ObjInPlaceholder = -1, EmptyPlace = -1;
};
BOOST_DESCRIBE_STRUCT(State, (), (ObjectsPositions, MovingBackPosition, ObjInPlaceholder, EmptyPlace))

// A tall board is seen a section at a time. One object can be taken along: whatever it is hung up for is in the hand
// then, until the last one goes to where the first was taken.
class MgKingdomhistoryStage final : public StageShell<State> {
    using Shell = StageShell<State>;
    BOOST_DESCRIBE_CLASS(MgKingdomhistoryStage, (Shell), (), (),
                         (_indexOfBackPositions, _objectsPlaces, _winObjectsPlaces, _movingBack, _movingBackCoordinates,
                          _placeHolder, _counter, _arrowUp, _arrowDown, _dotsHighlighters, _moveObjectsAudio,
                          _arrowUpAudio, _arrowDownAudio, _correctPlaceAudio))

public:
    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    void PutBack() override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override;
    Fading::Pieces FadingPieces() const override;
    float FadeTime() const override { return 0.3f; }
    void Complete() override;
    Routine Farewell() override;

private:
    static constexpr float TWEEN_TIME = 0.5f;

    int Count() const { return static_cast<int>(_objectsPlaces.size()); }
    int Sections() const { return std::max(1, static_cast<int>(_movingBackCoordinates.size())); }
    bool IsRight(int place) const;
    bool IsEmpty(int place) const { return place == _state.EmptyPlace; }
    void ShowSection(float seconds);
    void UpdateCounter();
    void HandleButtonsInput();

    void OnObjectClick(int place);
    void Drop(int place);
    Routine Move(int place);
    int PlaceUnderPointer() const;  // -1: none
    Routine Trade(int from, int onto);
    void PullOut();
    void HangUp();
    Routine Scroll(int direction);

    List<int> _indexOfBackPositions;  // the section of each place
    List<Ref<MgKingdomhistoryObject>> _objectsPlaces;
    List<Ref<MgKingdomhistoryObject>> _winObjectsPlaces;  // whose object belongs on each place
    Ref<SceneObject> _movingBack;
    List<Vec2> _movingBackCoordinates;  // for each section
    Ref<SceneObject> _placeHolder;
    Ref<Text> _counter;
    Ref<Button> _arrowUp, _arrowDown;
    List<Ref<Tintable>> _dotsHighlighters;
    Asset<AudioClip> _moveObjectsAudio, _arrowUpAudio, _arrowDownAudio, _correctPlaceAudio;

    int _sectionAtReset = 0;  // the stage's own reset stays where the player is
    bool _wasSkipped = false;
    std::optional<OnTop> _pulledOut;  // of the hand, as long as it is dragged
    List<Subscription> _hears;
};

}  // namespace MG::Kingdomhistory
