#include "hidden_objects/universal/events/classic_event.h"

#include "engine/base/report.h"
#include "hidden_objects/framework/ho_manager.h"

#include <algorithm>

// ---- what it is made of

bool AUniversalHOStageClassicEvent::IsLocked() const {
    const Parts parts = AllParts();
    return std::any_of(parts.begin(), parts.end(), [](const auto* part) { return part->IsLocked(); });
}

bool AUniversalHOStageClassicEvent::IsLockedBy(const void* locker) const {
    const Parts parts = AllParts();
    return std::any_of(parts.begin(), parts.end(), [&](const auto* part) { return part->IsLockedBy(locker); });
}

bool AUniversalHOStageClassicEvent::IsHidden() const {
    const Parts parts = AllParts();
    return std::any_of(parts.begin(), parts.end(), [](const auto* part) { return part->IsHidden(); });
}

void AUniversalHOStageClassicEvent::Lock(const void*) {
    for (AUniversalHOLockedObject* part : AllParts()) part->Lock(this);
}

void AUniversalHOStageClassicEvent::Unlock(const void*) {
    for (AUniversalHOLockedObject* part : AllParts()) part->Unlock(this);
}

void AUniversalHOStageClassicEvent::UpdateInput() const {
    for (AUniversalHOLockedObject* part : AllParts()) part->UpdateInput();
}

void AUniversalHOStageClassicEvent::LockLockedEvents() {
    for (const auto& object : _lockedEvents)
        if (object) object->Lock(this);
}

void AUniversalHOStageClassicEvent::UnlockLockedEvents() {
    for (const auto& object : _lockedEvents)
        if (object) object->Unlock(this);
}

// ---- done

void AUniversalHOStageClassicEvent::SetCompletedInRuntime() {
    if (IsLocked() || _isCompleted) return Report::Warning("This HOEvent is locked or completed!");
    Complete();
    ShowCompleteEffects();
}

void AUniversalHOStageClassicEvent::Complete() {
    _isCompleted = true;
    UpdateInput();
    UnlockLockedEvents();
    OnDone();
}

void AUniversalHOStageClassicEvent::ShowCompleteEffects() {
    _completeEffectsList.Show(
        HOManager::EffectsHost(*this), [this] { OnComplete(); }, false,
        [this] {
            _isFullyCompleted = true;
            OnFullyComplete();
        });
}

void AUniversalHOStageClassicEvent::SetCompletedInLoad() {
    Complete();
    LoadCompleteEffects();
}

void AUniversalHOStageClassicEvent::LoadCompleteEffects() {
    _completeEffectsList.Load();
    _isFullyCompleted = true;
}

void AUniversalHOStageClassicEvent::EndWhatWasBrokenOff() {
    if (!_isCompleted || _isFullyCompleted) return;
    LoadCompleteEffects();
    OnFullyComplete();
}

// ---- hints

SceneObjects AUniversalHOStageClassicEvent::ObjectsOf(const Parts& parts) {
    SceneObjects objects;
    for (const AUniversalHOLockedObject* part : parts) objects.emplace_back(part->Object());
    return objects;
}

SceneObjects AUniversalHOStageClassicEvent::GetAllHintGameObjectsForChecking() const {
    return ObjectsOf(GetUniversalHOLockedObjectsForChecking());
}
