#include "minigames/bells/bells.h"

#include "engine/reflection/register.h"
#include "kits/places.h"
#include "scenes/actions/executor.h"

#include <algorithm>

void MmgClicksInTheRightOrderObject::Init(MmgClicksInTheRightOrderStage& stage) {
    if (IndexOf(_stages, &stage) == -1) _stages.emplace_back(stage);
}

void MmgClicksInTheRightOrderObject::OnPointerClick(const PointerEvent&) {
    const auto present = std::ranges::find_if(_stages, [](const auto& stage) { return stage->IsUnderWay(); });
    if (present != _stages.end()) (*present)->OnObjectClick(*this);
}

void MmgClicksInTheRightOrderStage::Init() {
    for (const CorrectClick& click : _clicksInTheRightOrder)
        if (click.ObjToClick) click.ObjToClick->Init(*this);
}

bool MmgClicksInTheRightOrderStage::IsValid(const State& state) const {
    return state.ClicksCounter >= 0 && state.ClicksCounter <= Length();
}

void MmgClicksInTheRightOrderStage::UpdateState(const State& state) {
    for (int click = Length() - 1; click >= state.ClicksCounter; --click)
        _clicksInTheRightOrder[click].ActionSteps.Undo();
    StepList done = JoinSteps(_clicksInTheRightOrder, 0, state.ClicksCounter);
    Executor::Load(done, nullptr);
}

// Whoever knows the order needn't wait for each to have done.
void MmgClicksInTheRightOrderStage::OnObjectClick(const MmgClicksInTheRightOrderObject& clickedObject) {
    Wish([this, &clickedObject, isSecondHalf = Pointer::Get().IsSecondHalf()] {
        return Answer(clickedObject, isSecondHalf);
    });
}

bool MmgClicksInTheRightOrderStage::IsNext(const Component& thing) const {
    return _state.ClicksCounter < Length() && _clicksInTheRightOrder[_state.ClicksCounter].ObjToClick.Get() == &thing;
}

// It counts even if the close-up is shut before its steps have ended.
Routine MmgClicksInTheRightOrderStage::DoNext(const Component&) {
    const StepList& steps = _clicksInTheRightOrder[_state.ClicksCounter++].ActionSteps;
    RaiseStateUpdateEvent();
    co_await Executor::Execute(steps);
}

void MmgClicksInTheRightOrderStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    const auto undo = static_cast<std::size_t>(_state.ClicksCounter);
    if (isVisible || undo >= _wrongClicks.size())
        onComplete();
    else
        Executor::Execute(_wrongClicks[undo].ActionSteps, nullptr, std::move(onComplete));
}

Routine MmgClicksInTheRightOrderStage::Skip(bool) {
    const StepList left = JoinSteps(_clicksInTheRightOrder, _state.ClicksCounter, Length());
    _state = GetSolvedState();
    RaiseStateUpdateEvent();
    co_await Executor::Execute(left);
    CompleteIfWon();
}

REGISTER_COMPONENT(MmgClicksInTheRightOrderObject);
REGISTER_COMPONENT(MmgClicksInTheRightOrderStage);
