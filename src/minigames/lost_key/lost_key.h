#pragma once

#include "engine/base/list.h"
#include "engine/content/strings.h"
#include "engine/input/pointer_events.h"
#include "kits/stages/stage_shell.h"

#include <array>

class Button;
class Fillable;
class Text;

namespace MG::PaulTrips {

// A place on the map that can be visited.
class MgPaulTripsDot final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgPaulTripsDot, (Component), (), (), (_disabledDotImage))

public:
    Event<int> OnDotClick;

    void Init(int id, float tweenDuration);
    Tween SetDotState(bool isInteractable, bool isAnimated);
    void OnPointerDown(const PointerEvent&) override { OnDotClick(_id); }

private:
    Ref<Tintable> _disabledDotImage;

    int _id = 0;
    Ref<CanvasGroup> _canvasGroup;
    float _tweenDuration = 0;
};

// A line in the notebook, which can be struck out and circled.
class MgPaulTripsNotetext final : public Component, public IPointerDown, public IPointerEnter, public IPointerExit {
    BOOST_DESCRIBE_CLASS(MgPaulTripsNotetext, (Component), (), (), (_strikeLine, _selectCircle))

public:
    Event<int> OnNoteTextClick;

    void Init(int id, float tweenDuration);
    const std::string& GetText() const;
    Tween SetText(const std::string& text, bool isTextVisible, bool isInteractable, bool isAnimated);
    Tween StrikeText(bool toStrike, bool isInteractable, bool isAnimated);
    Tween CircleText(bool toCircle, bool isAnimated);
    void SetTextInteractable(bool isInteractable) { _canvasGroup->SetBlocksRaycasts(isInteractable); }

    void OnPointerDown(const PointerEvent&) override { OnNoteTextClick(_id); }
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;

private:
    Tween Draw(const Ref<Fillable>& stroke, bool isDrawn, bool isAnimated) const;

    Ref<Fillable> _strikeLine, _selectCircle;

    Ref<Text> _text;
    Ref<CanvasGroup> _canvasGroup;
    float _tweenDuration = 0;
    int _id = 0;
};

// The three stages share map and notebook. The later ones find the lines by what is written in them.
using Lines = List<Ref<MgPaulTripsNotetext>>;
struct Address {
    LocalizedString text;  // without a table the entry is to be read itself
};
using Addresses = List<Address>;

// ---- every place is visited, and noted

struct Stage1State : IMgStageState {
    List<int> Dots;  // 1: visited
    List<int> DotsClickedOrder;
    List<bool> Buttons;  // whether the map can be moved left, up, right, down
};
BOOST_DESCRIBE_STRUCT(Stage1State, (), (Dots, DotsClickedOrder, Buttons))

class MgPaulTripsStage1 final : public StageShell<Stage1State> {
    BOOST_DESCRIBE_CLASS(MgPaulTripsStage1, (StageShell<Stage1State>), (OnArrowClick), (),
                         (_map, _mapMoveSpeed, _dots, _addresses, _noteTexts, _mapXAxisMoveDelta, _mapYAxisMoveDelta,
                          _leftArrow, _upArrow, _rightArrow, _downArrow, _onArrowClickSound, _onDotClickSound))

public:
    using State = Stage1State;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

    void OnArrowClick(const std::string& direction);  // LEFT, UP, RIGHT or DOWN; in the later stages, too

private:
    void OnDotClick(int index);
    Routine MoveMap(Tween move);
    Routine Visit(int index);
    std::array<Ref<Button>, 4> Arrows() const;
    void ShowArrows();
    std::string Note(std::size_t line, int dot) const;

    Ref<SceneObject> _map;
    float _mapMoveSpeed = 1;  // in seconds
    List<Ref<MgPaulTripsDot>> _dots;
    Addresses _addresses;
    Lines _noteTexts;
    float _mapXAxisMoveDelta = 0, _mapYAxisMoveDelta = 0;
    Ref<Button> _leftArrow, _upArrow, _rightArrow, _downArrow;
    Asset<AudioClip> _onArrowClickSound, _onDotClickSound;

    Vec2 _defaultMapCoordinates;
    std::vector<Subscription> _presses;
};

// ---- what can't be is struck out

struct Stage2State : IMgStageState {
    List<int> NoteTextsState;  // 1: struck out
};
BOOST_DESCRIBE_STRUCT(Stage2State, (), (NoteTextsState))

class MgPaulTripsStage2 final : public StageShell<Stage2State> {
    BOOST_DESCRIBE_CLASS(MgPaulTripsStage2, (StageShell<Stage2State>), (), (),
                         (_addressesToStrike, _noteTexts, _textStrikeSound))

public:
    using State = Stage2State;

    void Init() override;
    State GetDefaultState() override { return {.NoteTextsState = std::vector<int>(_noteTexts.size())}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    Routine Skip(bool isChained) override;

private:
    void OnNoteTextClick(int index);
    Routine Strike(int index);

    Addresses _addressesToStrike;
    Lines _noteTexts;
    Asset<AudioClip> _textStrikeSound;
};

// ---- the right one is found among those that are left

struct Stage3State : IMgStageState {
    bool IsWon = false;
};
BOOST_DESCRIBE_STRUCT(Stage3State, (), (IsWon))

class MgPaulTripsStage3 final : public StageShell<Stage3State> {
    BOOST_DESCRIBE_CLASS(MgPaulTripsStage3, (StageShell<Stage3State>), (), (),
                         (_dots, _addresses, _noteTexts, _addressesLeftAfterPreviousStages,
                          _localizationKeysFromNotesTable, _addressToFind, _onDotClickSound))

public:
    using State = Stage3State;

    void Init() override;
    State GetDefaultState() override { return {}; }
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    bool CheckWin() override { return _state.IsWon; }
    Routine Skip(bool isChained) override;

protected:
    void OnUpdate() override;
    void OnDisabled() override;

private:
    void OnDotClick(int index);
    int FindLeft(std::size_t dot) const;  // its address among those that are left, or -1
    void ShowNote(const std::string& key);
    Routine Find();
    void HideNote();

    List<Ref<MgPaulTripsDot>> _dots;
    Addresses _addresses;
    Lines _noteTexts;
    Addresses _addressesLeftAfterPreviousStages;
    List<std::string> _localizationKeysFromNotesTable;  // for each of those
    Address _addressToFind;
    Asset<AudioClip> _onDotClickSound;

    bool _isPopupShown = false;
    std::vector<int> _askedInVain;  // their lines are struck out until the notebook is shown anew
};

}  // namespace MG::PaulTrips
