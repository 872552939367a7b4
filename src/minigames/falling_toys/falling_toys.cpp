#include "minigames/falling_toys/falling_toys.h"

#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"

namespace {

constexpr float FADE_DURATION = 0.3f;

void Flash(const std::vector<Ref<Tintable>>& images) {
    for (const auto& image : images)
        Sequence().Append(Tween::Fade(image, 1, FADE_DURATION)).Append(Tween::Fade(image, 0, FADE_DURATION));
}

}  // namespace

// ---- a button

void MgSettingtrapClickObject::Init(int id, MgSettingtrapStage& mgManager) {
    _id = id;
    _mgManager = mgManager;
    for (const auto& images : {_correctClickFocusImages, _wrongClickFocusImages})
        for (const auto& image : images) Conceal(image);
}

void MgSettingtrapClickObject::OnClick() {
    if (!_mgManager->IsActiveStage() || _mgManager->CheckWin()) return;  // the bar may still be filling
    const bool isCorrect = _mgManager->IsCorrectClick(_id);
    if (isCorrect)
        _mgManager->OnCorrectClick(_id);
    else {
        _mgManager->DropObjects(_id);
        _mgManager->OnWrongClick();
    }
    Flash(isCorrect ? _correctClickFocusImages : _wrongClickFocusImages);
}

// ---- what falls

Tween MgSettingtrapFallingObject::Fall() {
    Object().SetLocalPosition(_startPosition);
    _way = Tween::MoveLocal(Object(), _endPosition, _duration);
    return _way.Ease(Ease::Linear).TiedTo(Object());
}

Tween MgSettingtrapFallingObject::Drop() {
    constexpr float Duration = 0.5f;
    _way.Kill();
    _way = Tween::MoveLocal(Object(), _endPosition, Duration);
    return _way.Ease(Ease::QuadIn).TiedTo(Object());
}

void MgSettingtrapFallingObject::Wait(bool isWaiting) { isWaiting ? _way.Pause() : _way.Resume(); }

bool MgSettingtrapFallingObject::IsReadyToRemove() const {
    return (Vec2(Object().LocalPosition()) - _startPosition).Length() >= _distanceFromStartToBecomeRemovable;
}

void MgSettingtrapFallingObject::ShakeHead() {
    constexpr float Duration = 1.6f, Degrees = 30, Shakes = 2;
    const auto lean = [this](float left) {
        Object().SetLocalAngle(Degrees * std::sqrt(left) * std::sin(2 * Pi * Shakes * left));
    };
    Tween::Range(this, 1, 0, Duration, lean).Ease(Ease::Linear);
}

Routine MgSettingtrapStage::Run() {
    for (;;) {
        co_await Seconds(_minTimeBetweenSpawning);
        if (!_areObjectsWaiting) SendObject(NextKind());
    }
}

int MgSettingtrapStage::NextKind() const {
    const int kinds = static_cast<int>(_fallingObjectPrefabs.size()), drawn = Random::Get().Range(0, kinds);
    if (!_wishIsOnItsWay) return drawn;
    for (const int wished : {_currentTaskId, _nextTaskId})
        if (_instantiatedObjects[wished].InTheAir().empty()) return wished;
    for (int i = 0; i < kinds; ++i) {  // two of a kind would lie over each other
        const int kind = (drawn + i) % kinds;
        const auto objects = _instantiatedObjects[kind].InTheAir();
        if (objects.empty() || objects.back()->IsReadyToRemove()) return kind;
    }
    return drawn;
}

// When the close-up was shut, whatever was in the air stopped there.
void MgSettingtrapStage::OnEnabled() {
    for (Falling& falling : _instantiatedObjects) falling.Clear();
    _areObjectsWaiting = false;
}

void MgSettingtrapStage::SendObject(int kind) {
    MgSettingtrapFallingObject& object =
        _instantiatedObjects[kind].Send(*_fallingObjectPrefabs[kind], *_fallingObjectsParent, {});
    CanvasGroup::Of(object.Object()).SetBlocksRaycasts(false);  // it falls past the buttons
    object.Fall().OnComplete([this, kind, &object] { _instantiatedObjects[kind].Remove(object); });
}

// While progress changes the board, nobody can see what to press.
void MgSettingtrapStage::LetObjectsWait(bool areWaiting) {
    if (!_objectsPlayAlong) return;
    _areObjectsWaiting = areWaiting;
    for (const Falling& falling : _instantiatedObjects)
        for (const auto& object : falling.InTheAir()) object->Wait(areWaiting);
}

// ---- the state

void MgSettingtrapStage::Init() {
    _isProgressEventExecuted.resize(_progressEvents.size());
    _instantiatedObjects.resize(_clickCircles.size());
    for (const auto& pattern : _fallingObjectPrefabs) pattern->Object().SetActive(false);  // only copies fall
    _progressBarStartValue = TopInset();
    _nextTaskId = Random::Get().Range(0, static_cast<int>(_taskImages.size()));
}

bool MgSettingtrapStage::IsValid(const State& state) const {
    return state.ClicksCounter >= 0 && state.ClicksCounter <= _numberOfNeededClicks;
}

void MgSettingtrapStage::UpdateState(const State& state) {
    for (int i = 0; i < static_cast<int>(_clickCircles.size()); ++i)
        _clickCircles[i]->Init(i, *this);  // whose they are now
    _barMotion.Kill();
    _taskChange.Kill();
    Appear(_fallingObjectsParent);
    _progressBar->Object().SetActive(true);
    ShowProgressBar(TopInsetOf(state.ClicksCounter));
    DrawWish();
    for (int i = 0; i < static_cast<int>(_taskImages.size()); ++i) FadeLight(_taskImages[i], IsWished(i), 0);
    if (!_addProgressEvents) return;
    for (std::size_t i = 0; i < _progressEvents.size(); ++i) {
        _isProgressEventExecuted[i] = state.ClicksCounter >= _progressEvents[i].NumberOfCorrectClicks;
        if (!_isProgressEventExecuted[i]) _progressEvents[i].Steps.Undo();
    }
    for (std::size_t i = 0; i < _progressEvents.size(); ++i)
        if (_isProgressEventExecuted[i]) _progressEvents[i].Steps.Show();
}

// ---- the bar

float MgSettingtrapStage::TopInsetOf(int clicks) const {
    return _progressBarStartValue * static_cast<float>(_numberOfNeededClicks - clicks) /
           static_cast<float>(_numberOfNeededClicks);
}

void MgSettingtrapStage::ShowProgressBar(float topInset) { _progressBar->SetPadding({0, 0, 0, topInset}); }

// The newest target wins.
Tween MgSettingtrapStage::MoveProgressBar(int clicks) {
    constexpr float Speed = 100;
    const float from = TopInset(), to = TopInsetOf(clicks);
    _barMotion.Kill();
    _barMotion =
        Tween::Range(this, from, to, std::abs(to - from) / Speed, [this](float inset) { ShowProgressBar(inset); });
    return _barMotion.Ease(Ease::Linear).TiedTo(Object());
}

// ---- a press

bool MgSettingtrapStage::IsCorrectClick(int id) {
    PlayIfSet(_clickAudio);
    return id == _currentTaskId && _state.ClicksCounter < _numberOfNeededClicks;
}

void MgSettingtrapStage::OnCorrectClick(int id) {
    const int before = _state.ClicksCounter;
    bool isAnyCaught = false;
    for (const auto& object : _instantiatedObjects[id].InTheAir()) {
        if (!object->IsReadyToRemove()) continue;
        isAnyCaught = true;
        _instantiatedObjects[id].FadeOut(*object, FADE_DURATION);
        if (_state.ClicksCounter < _numberOfNeededClicks) ++_state.ClicksCounter;
    }
    if (!isAnyCaught) {  // they aren't down yet
        for (const auto& object : _instantiatedObjects[id].InTheAir())
            if (_objectsPlayAlong) object->ShakeHead();
        RunSteps(_stepsOnEarlyClick);
        return;
    }
    if (_state.ClicksCounter != before) {
        RaiseStateUpdateEvent();
        MoveProgressBar(_state.ClicksCounter).OnComplete([this] { CompleteIfWon(); });
    }
    SetNewTask();
}

void MgSettingtrapStage::SetNewTask() {
    DrawWish();
    _taskChange.Kill();
    Sequence change;
    for (const auto& image : _taskImages) change.Join(Tween::Fade(image, 0, FADE_DURATION));
    if (!CheckWin()) change.Append(Tween::Fade(_taskImages[_currentTaskId], 1, FADE_DURATION));
    _taskChange = change;
    ExecuteProgressEvent();
}

// The next one is known beforehand, so that it can be on its way.
void MgSettingtrapStage::DrawWish() {
    std::vector<int> kinds;
    for (int kind = 0; kind < static_cast<int>(_taskImages.size()); ++kind)
        if (!_wishesTakeTurns || (kind != _currentTaskId && kind != _nextTaskId)) kinds.push_back(kind);
    _currentTaskId = _nextTaskId;
    _nextTaskId = kinds[Random::Get().Range(0, static_cast<int>(kinds.size()))];
}

void MgSettingtrapStage::DropObjects(int id) {
    if (!_objectsPlayAlong) return;
    for (const auto& object : _instantiatedObjects[id].InTheAir())
        if (object->IsReadyToRemove())
            object->Drop().OnComplete([this, id, object] { _instantiatedObjects[id].Remove(*object); });
}

void MgSettingtrapStage::OnWrongClick() {
    ++_state.WrongClicksCounter;
    RunSteps(_stepsOnEachWrongClick);
    if (_state.WrongClicksCounter >= _numberOfWrongClicks) {
        _state.WrongClicksCounter = 0;
        const int before = _state.ClicksCounter;
        _state.ClicksCounter = std::max(0, before - _clicksToMinusFromProgress);
        LosePieces(before);
        MoveProgressBar(_state.ClicksCounter);
        StartRoutine(ResetProgressEvents(false));
    }
    RaiseStateUpdateEvent();
}

void MgSettingtrapStage::LosePieces(int before) {
    for (int i = _state.ClicksCounter; i < std::min(before, static_cast<int>(_lostPieces.size())); ++i)
        _lostPieces[i]->Play();
}

// ---- what progress brings about

// One for each new task; a further one waits for the next.
void MgSettingtrapStage::ExecuteProgressEvent() {
    if (!_addProgressEvents) return;
    for (std::size_t i = 0; i < _progressEvents.size(); ++i) {
        if (_isProgressEventExecuted[i] || _progressEvents[i].NumberOfCorrectClicks > _state.ClicksCounter) continue;
        _isProgressEventExecuted[i] = true;
        auto lock = std::make_shared<InputLock::Token>(InputLock::Get().Take(this));
        LetObjectsWait(true);
        Executor::Execute(_progressEvents[i].Steps, nullptr, [self = Ref<MgSettingtrapStage>(this), lock] {
            lock->Release();
            if (self) self->LetObjectsWait(false);
        });
        return;
    }
}

// The last one first.
Routine MgSettingtrapStage::ResetProgressEvents(bool forceResetAll) {
    if (!_addProgressEvents) co_return;
    for (int i = static_cast<int>(_progressEvents.size()) - 1; i >= 0; --i) {
        const bool isUndone = forceResetAll || _state.ClicksCounter < _progressEvents[i].NumberOfCorrectClicks;
        if (!_isProgressEventExecuted[i] || !isUndone) continue;
        _isProgressEventExecuted[i] = false;
        LetObjectsWait(true);
        co_await Executor::Execute(_progressEvents[i].ResetSteps);
        _progressEvents[i].Steps.Undo();
        LetObjectsWait(false);
    }
}

Routine MgSettingtrapStage::Empty() {
    co_await MoveProgressBar(0);
    co_await ResetProgressEvents(true);
}

Routine MgSettingtrapStage::Farewell() {
    if (!_endsEmpty) co_return;
    for (Falling& falling : _instantiatedObjects)
        for (const auto& toy : falling.InTheAir()) falling.FadeOut(*toy, 0.2f);
    co_return;
}

Routine MgSettingtrapStage::Skip(bool) {
    _state.ClicksCounter = _numberOfNeededClicks;
    RaiseStateUpdateEvent();
    _taskChange.Kill();
    for (const auto& image : _taskImages) FadeLight(image, false, FADE_DURATION);
    for (std::size_t i = 0; _addProgressEvents && i < _progressEvents.size(); ++i) {
        if (_isProgressEventExecuted[i]) continue;
        co_await MoveProgressBar(_progressEvents[i].NumberOfCorrectClicks);
        _isProgressEventExecuted[i] = true;
        co_await Executor::Execute(_progressEvents[i].Steps);
    }
    co_await MoveProgressBar(_numberOfNeededClicks);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgSettingtrapClickObject);
REGISTER_COMPONENT(MgSettingtrapFallingObject);
REGISTER_COMPONENT(MgSettingtrapStage);
