#include "minigames/four_hands/four_hands.h"

#include "core/spine_utils.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/fade_look.h"
#include "kits/needed.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <algorithm>

namespace MiniGames::mg_sorcerersinterference::Scripts {

namespace {

constexpr float HighlightTime = 0.1f;
constexpr std::array Turned = {90.0f, 0.0f, 180.0f, -90.0f};  // an arrow to the upper right, by type

// It rests again afterwards. Tells how long it takes.
float PlayOnce(const Ref<SkeletonAnimator>& skeleton, const std::string& animation, const std::string& rest) {
    const auto entry = SpineUtils::TryPlayAnimation(skeleton, animation);
    if (!entry) return 0;
    SpineUtils::TryAddAnimation(skeleton, rest, true);
    return entry->Animation().length;
}

}  // namespace

// ---- cells

void Cell::Show(ArrowType type) {
    _answerArrow->SetActive(true);
    _answerArrow->SetLocalAngle(Turned[static_cast<int>(type)]);
}

void Cell::Clear() { _answerArrow->SetActive(false); }

void AnswerCellChanger::OnCreated() {
    if (_cell) _cell->Object().SetActive(false);  // only its copies are seen
}

Cell& AnswerCellChanger::MakeCell() { return Instantiate(_cell->Object(), &Object()).Need<Cell>(); }

void AnswerCellChanger::CreateNewCells(const Turn& turn) {
    DeactivateCells();
    Appear(Object());
    for (std::size_t i = 0; i < turn._turnSequence.size(); ++i) _currentCells.emplace_back(_cellPool.Pop());
    DeactivateCellAnswers();
}

void AnswerCellChanger::DeactivateCells() {
    for (; !_currentCells.empty(); _currentCells.pop_back()) _cellPool.Push(*_currentCells.back());
}

void AnswerCellChanger::DeactivateCellAnswers() {
    for (const auto& cell : _currentCells) cell->Clear();
}

// ---- the state

void SorcerersInterferenceStage::Init() {
    for (const auto& button : Needed(_answerSelection._input._arrows))
        button->OnMouseClick.Add(this, &SorcerersInterferenceStage::OnArrowClick);
    for (const ClickArrow& arrow : _answerSelection._arrows)  // also while somebody else is fought
        ObjectWith(*arrow.ArrowHighlight).SetActive(false);
}

bool SorcerersInterferenceStage::IsValid(const State& state) const {
    return state.CurrentTurn >= 0 && state.CurrentTurn < static_cast<int>(_answerSelection._turns.size());
}

void SorcerersInterferenceStage::UpdateState(const State& state) {
    for (const auto& figure : {_main, _handLeft, _handRight, _handLeftDown, _handRightDown}) Appear(figure);
    if (_canvasGroup) _canvasGroup->Object().SetActive(!state.StageEnd);
    state.StageEnd ? ShowSteps(_finalActionSteps) : _finalActionSteps.Undo();
    const int turns = static_cast<int>(_answerSelection._turns.size());
    Appear(_progressBar)->SetRange(0, static_cast<float>(turns));
    _progressBar->SetValue(static_cast<float>(state.StageEnd ? turns : state.CurrentTurn));
    _answerSelection._answerCellChanger->DeactivateCells();
    for (const ClickArrow& arrow : _answerSelection._arrows) {
        ShowIfSet(ObjectWith(*arrow.Arrow), {}, true);
        ObjectWith(*arrow.ArrowHighlight).SetActive(false);
    }
}

void SorcerersInterferenceStage::BeginStage(Callback onComplete) {
    RoundsStage::BeginStage(std::move(onComplete));
    if (_canvasGroup) Tween::Fade(_canvasGroup, 1, 0.5f).TiedTo(Object());
}

Routine SorcerersInterferenceStage::Farewell() {
    Object().SetActive(false);
    co_return;
}

// ---- a turn is shown

SorcerersInterferenceStage::Hand SorcerersInterferenceStage::HandOf(ArrowType type) const {
    const AnimationNames& names = animationNames;
    switch (type) {
        case ArrowType::Left:
            return {_handLeft, names.handLeftAttack, names.handLeftStatic};
        case ArrowType::Right:
            return {_handRight, names.handRightAttack, names.handRightStatic};
        case ArrowType::DownLeft:
            return {_handLeftDown, names.handLeftDownAttack, names.handLeftDownStatic};
        default:
            return {_handRightDown, names.handRightDownAttack, names.handRightDownStatic};
    }
}

Routine SorcerersInterferenceStage::Ask() {
    const Turn& turn = _answerSelection._turns[_state.CurrentTurn];
    PlayIfSet(_arrowHighlightSound);
    for (const ArrowType type : turn._turnSequence) {
        const Hand hand = HandOf(type);
        const float length = PlayOnce(hand.skeleton, hand.attack, hand.rest);
        StartRoutine(SetArrowHighlightState(true, type));
        co_await Seconds(length);
        co_await SetArrowHighlightState(false, type);
    }
    _playerSequence.clear();
    _answerSelection._answerCellChanger->CreateNewCells(turn);
}

// It is dark for a moment even if the same one comes twice.
Routine SorcerersInterferenceStage::SetArrowHighlightState(bool isLit, ArrowType type) {
    const List<ClickArrow>& arrows = _answerSelection._arrows;
    const auto arrow = std::ranges::find(arrows, type, &ClickArrow::ArrowType);
    if (arrow == arrows.end()) co_return;
    SceneObject& highlight = ObjectWith(*arrow->ArrowHighlight);
    SceneObject& picture = ObjectWith(*arrow->Arrow);
    if (isLit)
        ShowLook(highlight, picture);
    else
        picture.SetActive(true);
    co_await FadeLight(arrow->ArrowHighlight, isLit, HighlightTime).TiedTo(Object());
    if (!isLit) highlight.SetActive(false);
}

// ---- and repeated

void SorcerersInterferenceStage::OnArrowClick(PointerEventsHandler& button) {
    const auto& asked = _answerSelection._turns[_state.CurrentTurn]._turnSequence;
    if (!IsAsked()) return;
    Tween::PunchScale(button.Object(), {1, 1, 1}, HighlightTime);
    PlayIfSet(_answerSelection._clickSound);

    const ArrowType type = button.Object().Need<Arrow>().GetArrowType();
    const std::size_t place = _playerSequence.size();
    const bool isRight = asked[place] == type;
    _playerSequence.push_back(type);
    _answerSelection._answerCellChanger->SetAnswerArrow(type, static_cast<int>(place));
    if (!isRight || _playerSequence.size() == asked.size()) Answer(isRight);
}

float SorcerersInterferenceStage::PlayAll(const std::string& animation) {
    PlayOnce(_main, animation, animationNames.barlowStatic);
    float length = 0;
    for (const ArrowType type : {ArrowType::Left, ArrowType::Right, ArrowType::DownLeft, ArrowType::DownRight}) {
        const Hand hand = HandOf(type);
        length = PlayOnce(hand.skeleton, animation, hand.rest);
    }
    return length;
}

Routine SorcerersInterferenceStage::Reply(int isRight) {
    if (!isRight) {
        _answerSelection._answerCellChanger->DeactivateCellAnswers();
        PlayIfSet(_answerSelection._wrongClickSound);
        co_await Seconds(PlayAll(animationNames.turnLoss));
        co_return;
    }
    PlayIfSet(_answerSelection._endOfTurnSound);
    const int done = _state.CurrentTurn + 1;
    Tween::Value(_progressBar.Get(), &Slider::Value, &Slider::SetValue, static_cast<float>(done), 0.5f)
        .TiedTo(Object());
    if (done == static_cast<int>(_answerSelection._turns.size())) {
        co_await PlayFinalAnimationSequence();
        co_return;
    }
    co_await Seconds(0.1f);
    _answerSelection._answerCellChanger->DeactivateCells();
    _state.CurrentTurn = done;
    RaiseStateUpdateEvent();
    co_await Seconds(PlayAll(animationNames.turnWin));
}

// ---- the end

Routine SorcerersInterferenceStage::PlayFinalAnimationSequence() {
    if (_canvasGroup) {
        co_await Tween::Fade(_canvasGroup, 0, 0.5f).TiedTo(Object());
        _canvasGroup->Object().SetActive(false);
    }
    SpineUtils::TryPlayAnimation(_main, animationNames.winAnimStart);
    const auto attack = SpineUtils::TryAddAnimation(_main, animationNames.winAnim, true);
    RunSteps(_finalActionSteps);
    if (attack) co_await Seconds(attack->Animation().length);
    SpineUtils::TryPlayAnimation(_main, animationNames.stageTwoStatic);
    _state.StageEnd = true;
    RaiseStateUpdateEvent();
}

Routine SorcerersInterferenceStage::Skip(bool) {
    co_await PlayFinalAnimationSequence();
    OnStageCompleted();
}

REGISTER_COMPONENT(Arrow);
REGISTER_COMPONENT(Cell);
REGISTER_COMPONENT(AnswerCellChanger);
REGISTER_COMPONENT(SorcerersInterferenceStage);

}  // namespace MiniGames::mg_sorcerersinterference::Scripts
