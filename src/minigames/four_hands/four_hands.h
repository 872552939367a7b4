#pragma once

#include "core/simple_pool.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "kits/rounds_stage.h"
#include "kits/stages/fades_in.h"
#include "scenes/actions/action_step.h"
#include "scenes/pointer_events_handler.h"

#include <array>

namespace MiniGames::mg_sorcerersinterference::Scripts {

enum class ArrowType { Left, Right, DownLeft, DownRight };  // of the upper hands and of the lower ones
BOOST_DESCRIBE_ENUM(ArrowType, Left, Right, DownLeft, DownRight)

struct Turn {
    List<ArrowType> _turnSequence;     // in which the hands strike
    List<List<ArrowType>> _crossings;  // places whose hands trade them afterwards: it is the hands that count

    ArrowType PlaceOf(ArrowType hand, std::size_t crossings) const;  // after so many of them
};
BOOST_DESCRIBE_STRUCT(Turn, (), (_turnSequence, _crossings))

struct ClickArrow {
    Ref<Tintable> Arrow, ArrowHighlight;
    Scripts::ArrowType ArrowType = Scripts::ArrowType::Left;
};
BOOST_DESCRIBE_STRUCT(ClickArrow, (), (Arrow, ArrowHighlight, ArrowType))

// On each button.
class Arrow final : public Component {
    BOOST_DESCRIBE_CLASS(Arrow, (Component), (), (), (_arrowType))

public:
    ArrowType GetArrowType() const { return _arrowType; }

private:
    ArrowType _arrowType = ArrowType::Left;
};

// A place for one arrow of the answer, whose picture points to the upper right.
class Cell final : public Component {
    BOOST_DESCRIBE_CLASS(Cell, (Component), (), (), (_answerArrow))

public:
    void Show(ArrowType type);
    void Clear();

private:
    Ref<SceneObject> _answerArrow;
};

class AnswerCellChanger final : public Component {
    BOOST_DESCRIBE_CLASS(AnswerCellChanger, (Component), (), (), (_cell))

public:
    void CreateNewCells(const Turn& turn);
    void DeactivateCells();
    void DeactivateCellAnswers();
    void SetAnswerArrow(ArrowType type, int currentChoice) { _currentCells[currentChoice]->Show(type); }

protected:
    void OnCreated() override;

private:
    Ref<Cell> _cell;  // the pattern
    SimplePool<Cell> _cellPool{[this]() -> Cell& { return MakeCell(); }};
    List<Ref<Cell>> _currentCells;

    Cell& MakeCell();
};

struct InputController {
    List<Ref<PointerEventsHandler>> _arrows;  // the buttons; each bears an Arrow
};
BOOST_DESCRIBE_STRUCT(InputController, (), (_arrows))

// What is asked, and what it is answered with.
struct AnswerSelectionController {
    List<Turn> _turns;
    List<ClickArrow> _arrows;  // which light up
    InputController _input;
    Ref<AnswerCellChanger> _answerCellChanger;
    Asset<AudioClip> _clickSound, _wrongClickSound, _endOfTurnSound;
};
BOOST_DESCRIBE_STRUCT(AnswerSelectionController, (),
                      (_turns, _arrows, _input, _answerCellChanger, _clickSound, _wrongClickSound, _endOfTurnSound))

// Which animations tell what. Those of a turn and of the end have the same name for the sorcerer and his hands.
struct AnimationNames {
    std::string barlowStatic;
    std::string handLeftAttack, handRightAttack, handLeftDownAttack, handRightDownAttack;
    std::string handLeftStatic, handRightStatic, handLeftDownStatic, handRightDownStatic;
    std::string turnLoss, turnWin, winAnimStart, winAnim, stageTwoStatic;
};
BOOST_DESCRIBE_STRUCT(AnimationNames, (),
                      (barlowStatic, handLeftAttack, handRightAttack, handLeftDownAttack, handRightDownAttack,
                       handLeftStatic, handRightStatic, handLeftDownStatic, handRightDownStatic, turnLoss, turnWin,
                       winAnimStart, winAnim, stageTwoStatic))

struct State : IMgStageState {
    int CurrentTurn = 0;
    bool StageEnd = false;
};
BOOST_DESCRIBE_STRUCT(State, (), (CurrentTurn, StageEnd))

// A sorcerer's four hands strike one after another, and the player repeats after them: a little more each turn.
class SorcerersInterferenceStage final : public RoundsStage<State>, public IMgFadesIn {
    BOOST_DESCRIBE_CLASS(SorcerersInterferenceStage, (RoundsStage<State>), (), (),
                         (_progressBar, _answerSelection, _arrowHighlightSound, _crossingSound, _showAgain,
                          animationNames, _main, _handLeft, _handRight, _handLeftDown, _handRightDown,
                          _finalActionSteps))

public:
    void Init() override;
    State GetDefaultState() override { return {}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    bool CheckWin() override { return _state.StageEnd; }
    Routine Skip(bool isChained) override;
    void WaitUnseen() override {
        if (_canvasGroup) _canvasGroup->SetAlpha(0);
    }
    void SkipFarewell() override {
        ShowSteps(_finalActionSteps);
        Object().SetActive(false);
    }

protected:
    Routine Ask() override;
    Routine Reply(int answer) override;
    Routine Farewell() override;

private:
    struct Hand {
        Ref<SkeletonAnimator> skeleton;
        std::string attack, rest;
    };
    Hand HandOf(ArrowType type) const;
    Routine BringHandsHome();
    Routine Cross(const Turn& turn, std::size_t crossing);

    void OnArrowClick(PointerEventsHandler& button);
    void ShowAgain(PointerEventsHandler&);
    Routine SetArrowHighlightState(bool isLit, ArrowType type);
    float PlayAll(const std::string& animation);
    Routine PlayFinalAnimationSequence();

    Ref<Slider> _progressBar;
    AnswerSelectionController _answerSelection;
    Asset<AudioClip> _arrowHighlightSound, _crossingSound;
    Ref<PointerEventsHandler> _showAgain;  // whoever presses it sees the turn once more; may be missing
    AnimationNames animationNames;
    Ref<SkeletonAnimator> _main, _handLeft, _handRight, _handLeftDown, _handRightDown;
    StepList _finalActionSteps;

    List<ArrowType> _playerSequence;  // in the present turn
    std::array<Vec3, 4> _homes;       // of the hands
};

}  // namespace MiniGames::mg_sorcerersinterference::Scripts
