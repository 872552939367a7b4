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
constexpr std::array Hands = {ArrowType::Left, ArrowType::Right, ArrowType::DownLeft, ArrowType::DownRight};
constexpr std::array Turned = {90.0f, 0.0f, 180.0f, -90.0f};  // an arrow to the upper right, by type

// It rests again afterwards. Tells how long it takes.
float PlayOnce(const Ref<SkeletonAnimator>& skeleton, const std::string& animation, const std::string& rest) {
    const auto entry = SpineUtils::TryPlayAnimation(skeleton, animation);
    if (!entry) return 0;
    SpineUtils::TryAddAnimation(skeleton, rest, true);
    return entry->Animation().length;
}

constexpr int IsWrong = 0, IsRight = 1, WantsToSeeItAgain = 2;

}  // namespace

ArrowType Turn::PlaceOf(ArrowType hand, std::size_t crossings) const {
    ArrowType place = hand;
    for (std::size_t i = 0; i < crossings; ++i) {
        const List<ArrowType>& pair = _crossings[i];
        if (place == pair.front())
            place = pair.back();
        else if (place == pair.back())
            place = pair.front();
    }
    return place;
}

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
    if (_showAgain) _showAgain->OnMouseClick.Add(this, &SorcerersInterferenceStage::ShowAgain);
    for (const ArrowType hand : Hands) _homes[static_cast<int>(hand)] = HandOf(hand).skeleton->Object().LocalPosition();
    for (const ClickArrow& arrow : _answerSelection._arrows)  // also while somebody else is fought
        ObjectWith(*arrow.ArrowHighlight).SetActive(false);
}

bool SorcerersInterferenceStage::IsValid(const State& state) const {
    return state.CurrentTurn >= 0 && state.CurrentTurn < static_cast<int>(_answerSelection._turns.size());
}

void SorcerersInterferenceStage::UpdateState(const State& state) {
    for (const auto& figure : {_main, _handLeft, _handRight, _handLeftDown, _handRightDown}) Appear(figure);
    for (const ArrowType hand : Hands) HandOf(hand).skeleton->Object().SetLocalPosition(_homes[static_cast<int>(hand)]);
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
    co_await BringHandsHome();
    PlayIfSet(_arrowHighlightSound);
    for (const ArrowType type : turn._turnSequence) {
        const Hand hand = HandOf(type);
        const float length = PlayOnce(hand.skeleton, hand.attack, hand.rest);
        StartRoutine(SetArrowHighlightState(true, type));
        co_await Seconds(length);
        co_await SetArrowHighlightState(false, type);
    }
    for (std::size_t i = 0; i < turn._crossings.size(); ++i) co_await Cross(turn, i);
    _playerSequence.clear();
    _answerSelection._answerCellChanger->CreateNewCells(turn);
}

Routine SorcerersInterferenceStage::BringHandsHome() {
    constexpr float Seconds = 0.4f;
    Tween last;
    for (const ArrowType type : Hands) {
        SceneObject& hand = HandOf(type).skeleton->Object();
        const Vec3 home = _homes[static_cast<int>(type)];
        if ((hand.LocalPosition() - home).Length() > 1)
            last = Tween::MoveLocal(hand, home, Seconds).Ease(Ease::SineInOut).TiedTo(Object());
    }
    co_await last;
}

// In a bow, so that they pass each other.
Routine SorcerersInterferenceStage::Cross(const Turn& turn, std::size_t crossing) {
    constexpr float Seconds = 0.7f, Bend = 0.28f;
    PlayIfSet(_crossingSound);
    Tween last;
    for (const ArrowType type : Hands) {
        const Vec3 from = _homes[static_cast<int>(turn.PlaceOf(type, crossing))];
        const Vec3 to = _homes[static_cast<int>(turn.PlaceOf(type, crossing + 1))], way = to - from;
        if (way == Vec3()) continue;
        const Path path{.points = {from + way * 0.5f + Vec3{-way.y, way.x, 0} * Bend, to}};
        last =
            Tween::FollowLocal(HandOf(type).skeleton->Object(), path, Seconds).Ease(Ease::SineInOut).TiedTo(Object());
    }
    co_await last;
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
    if (!IsAsked()) return;
    const Turn& turn = _answerSelection._turns[_state.CurrentTurn];
    Tween::PunchScale(button.Object(), {1, 1, 1}, HighlightTime);
    PlayIfSet(_answerSelection._clickSound);

    const ArrowType type = button.Object().Need<Arrow>().GetArrowType();
    const std::size_t place = _playerSequence.size();
    const bool isRight = turn.PlaceOf(turn._turnSequence[place], turn._crossings.size()) == type;
    _playerSequence.push_back(type);
    _answerSelection._answerCellChanger->SetAnswerArrow(type, static_cast<int>(place));
    if (!isRight || _playerSequence.size() == turn._turnSequence.size()) Answer(isRight ? IsRight : IsWrong);
}

void SorcerersInterferenceStage::ShowAgain(PointerEventsHandler&) { Answer(WantsToSeeItAgain); }

float SorcerersInterferenceStage::PlayAll(const std::string& animation) {
    PlayOnce(_main, animation, animationNames.barlowStatic);
    float length = 0;
    for (const ArrowType type : Hands) {
        const Hand hand = HandOf(type);
        length = PlayOnce(hand.skeleton, animation, hand.rest);
    }
    return length;
}

Routine SorcerersInterferenceStage::Reply(int answer) {
    if (answer != IsRight) _answerSelection._answerCellChanger->DeactivateCellAnswers();
    if (answer == WantsToSeeItAgain) co_return;
    if (answer == IsWrong) {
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
