#include "minigames/nested_boxes/nested_boxes.h"

#include "engine/reflection/register.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "scenes/actions/executor.h"

RoutineHandle ClickObjectCleansingsnakesandyourself::ExecuteCompleteSteps() {
    return Executor::Execute(_completeSteps, Object());
}

void ClickObjectCleansingsnakesandyourself::LoadCompleteSteps() { Executor::Load(_completeSteps, nullptr); }

void MmgCleansingsnakesandyourselfStage::Init() {
    _presses = TellNumbers(_clickObjectCleansingsnakesandyourselfs, &ClickObjectCleansingsnakesandyourself::OnPressed,
                           [this](int object) { Press(object); });
}

bool MmgCleansingsnakesandyourselfStage::WaitsFor(int object, int other) const {
    const auto& objects = _clickObjectCleansingsnakesandyourselfs;
    return IndexOf(objects[other]->BlockClickObjects(), objects[object].Get()) >= 0;
}

void MmgCleansingsnakesandyourselfStage::ShowDone(int object, bool isDone) {
    ClickObjectCleansingsnakesandyourself& shown = *_clickObjectCleansingsnakesandyourselfs[object];
    isDone ? shown.LoadCompleteSteps() : shown.UndoCompleteSteps();
}

void MmgCleansingsnakesandyourselfStage::ShowOpen(int object, bool isOpen) {
    _clickObjectCleansingsnakesandyourselfs[object]->Object().SetActive(isOpen);
}

Routine MmgCleansingsnakesandyourselfStage::Do(int object) {
    co_await _clickObjectCleansingsnakesandyourselfs[object]->ExecuteCompleteSteps();
    SetDone(object);
}

void MmgCleansingsnakesandyourselfStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible)
        Executor::Execute(_resetSteps, Object(), std::move(onComplete));
    else
        onComplete();
}

Routine MmgCleansingsnakesandyourselfStage::Skip(bool) {
    ChangeTo(GetSolvedState());
    CompleteIfWon();
    co_await NextFrame();
}

std::vector<SceneObject*> MmgCleansingsnakesandyourselfStage::GetHintObject() {
    for (int i = 0; i < Count(); ++i)
        if (IsOpen(i)) return {&_clickObjectCleansingsnakesandyourselfs[i]->Object()};
    return {};
}

REGISTER_COMPONENT(ClickObjectCleansingsnakesandyourself);
REGISTER_COMPONENT(MmgCleansingsnakesandyourselfStage);
