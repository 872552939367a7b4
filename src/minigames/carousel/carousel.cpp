#include "minigames/carousel/carousel.h"

#include "engine/base/clock.h"
#include "engine/base/geometry.h"
#include "engine/base/random.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "scenes/actions/executor.h"

// ---- a lap

void MgBattlewithghostsneararchLap::Init(float tweenDuration) {
    _tweenDuration = tweenDuration;
    for (const auto& circle : {_innerCircle, _outerCircle}) circle->SetActive(true);
    for (int i = 0; i < static_cast<int>(_outerCircle->Children().size()); ++i) {
        const SceneObject& outer = *_outerCircle->Children().at(i);
        const SceneObject& inner = *_innerCircle->Children().at(i);
        _items.push_back({OwnPicture(outer), OwnPicture(*outer.Children().at(1)), OwnPicture(*inner.Children().at(0))});
        for (const auto& light : {_items[i].WrongItemAdd, _items[i].CorrectPairAdd})
            ShowIfSet(ObjectWith(*light), {}, true);
    }
    if (_progressBar) _progressBar->Init(ItemsCount(), _tweenDuration);
}

void MgBattlewithghostsneararchLap::OnItemClick(SceneObject& clickedItem) {
    for (int i = 0; i < ItemsCount(); ++i)
        if (&ObjectWith(*_items[i].ItemToClick) == &clickedItem) OnItemPressed(i);
}

void MgBattlewithghostsneararchLap::UpdateState(const std::vector<int>& state) {
    for (int i = 0; i < ItemsCount(); ++i) {
        const MgBattlewithghostsneararchItem& item = _items[i];
        Tween::Fade(item.ItemToClick, 1, 0);
        ObjectWith(*item.ItemToClick).SetActive(!state[i]);
        FadeLight(item.WrongItemAdd, false, 0);
        FadeLight(item.CorrectPairAdd, state[i], 0);
    }
    _progressValue = static_cast<int>(std::count(state.begin(), state.end(), 1));
    ShowProgress(false);
}

void MgBattlewithghostsneararchLap::ShowProgress(bool isAnimated) {
    if (_progressBar) _progressBar->SetProgress(_progressValue, isAnimated);
}

// Anywhere, but so that they meet well away from where angles start over: they are compared as plain numbers.
void MgBattlewithghostsneararchLap::SetStartAngles(float possibleGap) {
    const float meeting = Random::Get().Range(possibleGap, 180 - possibleGap);
    const float apart = Random::Get().Range(0.0f, 180.0f);
    _innerCircle->SetLocalAngle(meeting - apart);
    _outerCircle->SetLocalAngle(meeting + apart);
}

void MgBattlewithghostsneararchLap::Rotate(float degrees) {
    _innerCircle->SetLocalAngle(_innerCircle->LocalAngle() + degrees);
    _outerCircle->SetLocalAngle(_outerCircle->LocalAngle() - degrees);
}

float MgBattlewithghostsneararchLap::Apart() const {
    return std::abs(std::remainder(_innerCircle->LocalAngle() - _outerCircle->LocalAngle(), 360.0f));
}

bool MgBattlewithghostsneararchLap::IsLinedUp(float possibleGap) const {
    return std::abs(_innerCircle->LocalAngle() - _outerCircle->LocalAngle()) <= possibleGap;
}

void MgBattlewithghostsneararchLap::LoadLapAsFinished() {
    UpdateState(std::vector<int>(ItemsCount(), 1));
    Object().SetActive(true);
    Executor::Load(_lapWinSteps, nullptr);
}

void MgBattlewithghostsneararchLap::Reset() {
    _progressValue = 0;
    ShowProgress(false);
    _lapWinSteps.Undo();
    _lapResetSteps.Show();
}

Routine MgBattlewithghostsneararchLap::Appear() {
    auto& group = CanvasGroup::Of(Object());
    group.SetAlpha(0);
    Object().SetActive(true);
    co_await Tween::Fade(&group, group.OwnAlpha(), _tweenDuration).TiedTo(Object());
}

Routine MgBattlewithghostsneararchLap::ShowWrong(int item) {
    co_await Tween::Fade(_items[item].WrongItemAdd, 1, _tweenDuration).TiedTo(Object());
    co_await Tween::Fade(_items[item].WrongItemAdd, 0, _tweenDuration).TiedTo(Object());
}

Routine MgBattlewithghostsneararchLap::ShowFound(int item) {
    ++_progressValue;
    ShowProgress(true);
    Tween::Fade(_items[item].CorrectPairAdd, 1, _tweenDuration).TiedTo(Object());
    co_await Tween::Fade(_items[item].ItemToClick, 0, _tweenDuration).TiedTo(Object());
    ObjectWith(*_items[item].ItemToClick).SetActive(false);
}

Routine MgBattlewithghostsneararchLap::PlayWinSteps() { co_await Executor::Execute(_lapWinSteps); }

// ---- the state

void MgBattlewithghostsneararchStage::Init() {
    for (const auto& lap : _laps) {
        lap->Init(TWEEN_DURATION);
        lap->OnItemPressed.Add(this, &MgBattlewithghostsneararchStage::OnItemClick);
    }
}

bool MgBattlewithghostsneararchStage::IsValid(const State& state) const {
    if (state.CurrentLapIndex < 0 || state.CurrentLapIndex > Count()) return false;
    const int lap = std::min(state.CurrentLapIndex, Count() - 1);
    return static_cast<int>(state.CurrentLapItems.size()) == _laps[lap]->ItemsCount();
}

void MgBattlewithghostsneararchStage::UpdateState(const State& state) {
    for (int i = 0; i < Count(); ++i) {
        MgBattlewithghostsneararchLap& lap = *_laps[i];
        if (i < state.CurrentLapIndex) {
            lap.LoadLapAsFinished();
            continue;
        }
        lap.Object().SetActive(i == state.CurrentLapIndex);
        if (i > state.CurrentLapIndex) continue;
        CanvasGroup::Of(lap.Object()).Restore();
        lap.UpdateState(state.CurrentLapItems);
        lap.SetStartAngles(_possibleGap);
    }
}

// What the laps so far have left behind; the first one is shown next.
void MgBattlewithghostsneararchStage::OnReset() {
    for (int i = 0; i <= std::min(_state.CurrentLapIndex, Count() - 1); ++i) _laps[i]->Reset();
}

// ---- play

// Each lap turns the other way than the one before it, until everything in it is found.
Routine MgBattlewithghostsneararchStage::Run() {
    for (; !CheckWin(); co_await NextFrame()) {
        const int lap = _state.CurrentLapIndex;
        if (IsAllFound()) continue;
        _laps[lap]->Rotate((lap % 2 ? -360 : 360) * Haste(*_laps[lap]) * Clock::Get().Delta() / _fullCircleTime);
    }
}

// As carousels do, it slows down for whoever wants to get on.
float MgBattlewithghostsneararchStage::Haste(const MgBattlewithghostsneararchLap& lap) const {
    const float away = std::clamp(lap.Apart() / _possibleGap - 1, 0.0f, 1.0f);
    return Lerp(1 / _slowness, 1, away);
}

void MgBattlewithghostsneararchStage::OnItemClick(int item) {
    if (IsActiveStage()) Play(Click(item));
}

Routine MgBattlewithghostsneararchStage::Click(int item) {
    MgBattlewithghostsneararchLap& lap = *_laps[_state.CurrentLapIndex];
    if (!lap.IsLinedUp(_possibleGap)) {
        PlayIfSet(_wrongClickAudio);
        co_await lap.ShowWrong(item);
        _state.CurrentLapItems = NewLap(_state.CurrentLapIndex);
        RaiseStateUpdateEvent();
        lap.UpdateState(_state.CurrentLapItems);
        co_return;
    }
    PlayIfSet(_correctClickAudio);
    co_await lap.ShowFound(item);
    _state.CurrentLapItems[item] = 1;
    if (IsAllFound())
        co_await SetNextLap();
    else
        RaiseStateUpdateEvent();
}

Routine MgBattlewithghostsneararchStage::SetNextLap() {
    MgBattlewithghostsneararchLap& finished = *_laps[_state.CurrentLapIndex++];
    if (!CheckWin()) _state.CurrentLapItems = NewLap(_state.CurrentLapIndex);
    RaiseStateUpdateEvent();
    co_await finished.PlayWinSteps();
    if (CheckWin()) co_return;
    MgBattlewithghostsneararchLap& next = *_laps[_state.CurrentLapIndex];
    next.UpdateState(_state.CurrentLapItems);
    next.SetStartAngles(_possibleGap);
    co_await next.Appear();
}

Routine MgBattlewithghostsneararchStage::Skip(bool) {
    const int current = _state.CurrentLapIndex;
    _state = {.CurrentLapItems = std::vector<int>(_laps.back()->ItemsCount(), 1), .CurrentLapIndex = Count()};
    RaiseStateUpdateEvent();
    for (int i = current; i < Count(); ++i) {  // on each of them all are seen to ride
        _laps[i]->UpdateState(std::vector<int>(_laps[i]->ItemsCount(), 1));
        if (i > current) co_await _laps[i]->Appear();
        co_await _laps[i]->PlayWinSteps();
    }
    CompleteIfWon();
}

REGISTER_COMPONENT(MgBattlewithghostsneararchLap);
REGISTER_COMPONENT(MgBattlewithghostsneararchStage);
