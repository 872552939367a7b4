/*
 * Carries out the things a stage can do around its play: fades, moves, switches, authored steps
 * and spoken lines. Execute reports completion even when its object is absent, or the sequence
 * would wait for good. Fades, moves and switches store how things were before their first change;
 * Undo takes that memory out, so it works once and a later change stores anew.
 */
#include "kits/stages/stage_tasks.h"

#include "core/sound/audio_system.h"
#include "core/spine_utils.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "kits/acting.h"
#include "scenes/actions/late_steps.h"

#include <algorithm>

// ---- MgStageTaskFade

// Where the stage has faded by itself there is nothing to be taken back.
void MgStageTaskFade::Remember(bool isVisible) {
    if (!isVisible && _canvasGroup->Alpha() == 0) return;
    // Only the first change counts: a group at 0.5 that is shown and later hidden still goes back
    // to 0.5.
    if (!_before) _before = {_canvasGroup->Alpha(), _canvasGroup->BlocksRaycasts()};
}

void MgStageTaskFade::Undo() {
    const auto before = std::exchange(_before, std::nullopt);
    if (!before || !_canvasGroup) return;
    Tween::Fade(_canvasGroup, before->alpha, 0);
    _canvasGroup->SetBlocksRaycasts(before->blocksRaycasts);
}

void MgStageTaskFade::Show(bool isVisible) {
    if (!_canvasGroup) return;
    Remember(isVisible);
    _canvasGroup->SetBlocksRaycasts(isVisible);
    Tween::Fade(_canvasGroup, isVisible ? 1 : 0, 0);
}

void MgStageTaskFade::Execute(Callback onComplete) {
    if (!_canvasGroup) return onComplete();
    Remember(_isVisible);
    _inputLock = InputLock::Get().Take(this);
    // Switched as the fade starts, so a group on its way out no longer catches presses.
    _canvasGroup->SetBlocksRaycasts(_isVisible);
    _tween = Tween::Fade(_canvasGroup, _isVisible ? 1 : 0, _duration).OnComplete([this, onComplete] {
        // Let go first, since the rest of the sequence may run inside onComplete.
        _inputLock.Release();
        onComplete();
    });
}

void MgStageTaskFade::Kill() {
    _tween.Kill();
    // Otherwise only completion releases the lock, and a fade broken off doesn't get there.
    _inputLock.Release();
}

// An invisible group that is still to be faded in would catch presses meant for what lies behind
// it. Execute or Show turns its raycasts on again.
void MgStageTaskFade::LeavePressesUntilThen() {
    if (_canvasGroup && _isVisible && _canvasGroup->Alpha() == 0) _canvasGroup->SetBlocksRaycasts(false);
}

// ---- MgStageTaskMoveTransform

bool MgStageTaskMoveTransform::Prepare() {
    if (!_object || !_target) return false;
    // Taken before the parent changes, and not again on a second run, when the object may already
    // be at the target.
    if (!_home) {
        _home.emplace(*_object);
        _order = _object->SiblingIndex();
    }
    if (_needParentToTarget) _object->SetParent(_target.Get());
    return true;
}

void MgStageTaskMoveTransform::Execute(Callback onComplete) {
    if (!Prepare()) return onComplete();
    _tween = Tween::Move(_object, _target->Position(), _duration).OnComplete(std::move(onComplete));
}

void MgStageTaskMoveTransform::Load() {
    if (Prepare()) _object->SetPosition(_target->Position());
}

void MgStageTaskMoveTransform::Undo() {
    const auto home = std::exchange(_home, std::nullopt);
    if (!home || !_object) return;
    // The index counts among the children of a parent, so the old parent has to be back before it
    // is set.
    if (_object->Parent() != home->holder.Get()) {
        _object->SetParent(home->holder.Get());
        _object->SetSiblingIndex(_order);
    }
    PutOn(*_object, home->place);
}

// ---- MgStageTaskSetActive

void MgStageTaskSetActive::Switch(bool isActive) {
    if (!_target) return;
    if (!_before) _before = _target->IsActive();
    _target->SetActive(isActive);
}

void MgStageTaskSetActive::Undo() {
    // The first test asks whether anything was stored, not what: a stored false still switches the
    // target off.
    if (const auto before = std::exchange(_before, std::nullopt); before && _target) _target->SetActive(*before);
}

void MgStageTaskSetActive::Execute(Callback onComplete) {
    Load();
    onComplete();
}

// ---- MgStageTaskSteps

void MgStageTaskSteps::Execute(Callback onComplete) {
    // Shared, so that each copy of the callback releases the same lock.
    const auto lock = std::make_shared<InputLock::Token>(_needLock ? InputLock::Get().Take(this) : InputLock::Token());
    LateSteps::Run(_steps, nullptr, [lock, onComplete] {
        lock->Release();
        onComplete();
    });
}

void MgStageTaskSteps::Load() { _steps.Show(); }

void UndoTaskSteps(const MgStageTasks& tasks) {
    for (const auto& task : tasks)
        if (auto* steps = dynamic_cast<MgStageTaskSteps*>(task.get())) steps->Undo();
}

// Backwards, as a later task may have stored what an earlier one left. If one switches an object
// off and the next switches it on, they stored on and off; undone from the end, the object is off,
// then on as at first. Forwards it would stay off.
void UndoTasks(const MgStageTasks& tasks) {
    std::for_each(tasks.rbegin(), tasks.rend(), [](const auto& task) {
        if (auto* undone = dynamic_cast<IUndoneTask*>(task.get())) undone->Undo();
    });
}

// ---- MgStageTaskCanvasGroupInput

void MgStageTaskCanvasGroupInput::Switch(bool isEnabled) {
    if (!_target) return;
    if (!_before) _before = _target->BlocksRaycasts();
    _target->SetBlocksRaycasts(isEnabled);
}

void MgStageTaskCanvasGroupInput::Undo() {
    if (const auto before = std::exchange(_before, std::nullopt); before && _target)
        _target->SetBlocksRaycasts(*before);
}

void MgStageTaskCanvasGroupInput::Execute(Callback onComplete) {
    Load();
    onComplete();
}

// ---- MgStageTaskCharacterDialogue

void MgStageTaskCharacterDialogue::Execute(Callback onComplete) {
    _coroutine = Executor::Host(Speak(std::move(onComplete)));
}

Routine MgStageTaskCharacterDialogue::Speak(Callback onComplete) {
    InputLock::Token lock = InputLock::Get().Take(this);
    co_await Until([] {  // behind a tutorial nobody listens, and the press that closes it is none of theirs
        return !InterfaceController::IsRequestPerforming() && InterfaceController::GetQueueSize() == 0 &&
               !Input::Get().IsHeld();
    });
    for (const CharacterLine& line : _dialogueLines) {
        const float duration = Begin(line);
        // Without AutoPlayNext only a release ends the line. With it, a voice of 3.5 seconds gives
        // way after that time, or earlier on a release.
        for (float passed = 0; !line.AutoPlayNext || passed < duration; passed += Clock::Get().Delta()) {
            // The frame passes before the release is asked for, or the one that ended a line would
            // end the next as well.
            co_await NextFrame();
            if (Input::Get().WasReleased()) break;
        }
    }
    InterfaceController::HideBbt();
    // As a local the lock would last until the routine ends, and so through all that onComplete
    // starts.
    lock.Release();
    onComplete();
}

float MgStageTaskCharacterDialogue::Begin(const CharacterLine& line) {
    if (line.IsLipsync()) {
        SpineUtils::TryPlayAnimation(Appear(_skeleton), line.AnimationName);
        SpineUtils::TryAddAnimation(_skeleton, _staticAnimationName, true);
    }
    InterfaceController::ShowBbtRequest(line.SpeechText.entry, line.SpeechText.table, true);
    // Without a voice to measure, a line counts as 2 seconds long.
    if (!line.Voice) return 2;
    _lastPlayedVoice = line.Voice;
    if (AudioSystem::Instance) AudioSystem::Instance->PlayVoice(line.Voice, true);
    return line.Voice->Length();
}

void MgStageTaskCharacterDialogue::Kill() {
    // A routine that has run to its end has hidden its line itself.
    if (_coroutine.IsRunning()) {
        _coroutine.Stop();
        InterfaceController::HideBbt();
    }
    // Asked apart from the routine: a release moves on without stopping the voice, so the last one
    // may still sound after the routine is over.
    if (const auto voice = std::exchange(_lastPlayedVoice, nullptr); voice && AudioSystem::Instance)
        AudioSystem::Instance->StopVoice(voice);
}

REGISTER_RECORD(MgStageTaskFade);
REGISTER_RECORD(MgStageTaskMoveTransform);
REGISTER_RECORD(MgStageTaskSetActive);
REGISTER_RECORD(MgStageTaskSteps);
REGISTER_RECORD(MgStageTaskCanvasGroupInput);
REGISTER_RECORD(MgStageTaskCharacterDialogue);
