#include "hidden_objects/universal/events/sequence_event.h"

#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "hidden_objects/framework/ho_manager.h"

#include <algorithm>

using ThingsInOrder = UniversalHOStageClassicEventSequence;

void ThingsInOrder::Init() {
    if (std::erase(_objects, nullptr) > 0) Report::Error(Object().Path() + " lists things that aren't there");
    for (const auto& object : _objects) object->Init(*this);
}

AUniversalHOStageClassicEvent::Parts ThingsInOrder::AllParts() const {
    Parts parts;
    for (const auto& object : _objects)
        if (object) parts.push_back(object.Get());
    return parts;
}

bool ThingsInOrder::IsOwn(const SequenceObject* object) const {
    return std::find(_objects.begin(), _objects.end(), object) != _objects.end();
}

bool ThingsInOrder::IsSelected(const SequenceObject* object) {
    return std::find(_selectedObjects.begin(), _selectedObjects.end(), object) != _selectedObjects.end();
}

void ThingsInOrder::SetCompletedInLoad() {
    if (!_isShowDeselectionEffectsAfterComplete)
        for (const auto& object : _objects) object->LoadSelectionEffects();
    AUniversalHOStageClassicEvent::SetCompletedInLoad();
}

// ---- picked

void ThingsInOrder::OnSelectObject(SequenceObject& object) {
    if (IsSelected(&object)) return DeselectInaciveSelectedObject(object, true);
    _selectedObjects.emplace_back(object);
    object.ShowSelectionEffects([this] { CheckCurrentSelectedObjects(); });
}

void ThingsInOrder::CheckCurrentSelectedObjects() {
    const auto isForeign = [this](const auto& object) { return !IsOwn(object.Get()); };
    const bool isMixed = std::any_of(_selectedObjects.begin(), _selectedObjects.end(), isForeign);
    if (_sequenceMode == SequenceModeEnum::Fake && !isMixed && _selectedObjects.size() <= 1) return;
    if (isMixed || !IsInOrder())
        ShowDeselectionEffectsForSelectedObjects();
    else if (_selectedObjects.size() == _objects.size())
        CompleteEvent();
}

bool ThingsInOrder::IsInOrder() const {
    return _sequenceMode == SequenceModeEnum::NonStrict ||
           (_sequenceMode == SequenceModeEnum::Strict &&
            std::equal(_selectedObjects.begin(), _selectedObjects.end(), _objects.begin()));
}

void ThingsInOrder::CompleteEvent() {
    if (_isShowDeselectionEffectsAfterComplete)
        return ShowDeselectionEffectsForSelectedObjects([this] { SetCompletedInRuntime(); });
    _selectedObjects.clear();  // they go on looking picked
    SetCompletedInRuntime();
}

void ThingsInOrder::ShowDeselectionEffectsForSelectedObjects(const std::function<void()>& then) {
    const Objects objects = std::exchange(_selectedObjects, {});
    const auto left = std::make_shared<std::size_t>(objects.size());
    for (const auto& object : objects)
        if (object)
            object->ShowDeselectionEffects([left, then] {
                if (--*left == 0 && then) then();
            });
}

void ThingsInOrder::DeselectInaciveSelectedObject(SequenceObject& object, bool isWithAnimation) {
    if (!IsSelected(&object)) return;
    std::erase(_selectedObjects, &object);
    if (isWithAnimation)
        object.ShowDeselectionEffects({});
    else
        object.LoadDeselectionEffects();
}

// ---- hints

// What is picked already must lead on, or the player has to let go of it first; of what leads astray everybody does.
bool ThingsInOrder::IsAvailableForHint() const {
    if (_sequenceMode == SequenceModeEnum::Fake || !AUniversalHOStageClassicEvent::IsAvailableForHint()) return false;
    const auto isFake = [](const auto& object) { return object && object->IsFake(); };
    return _selectedObjects.empty() || IsOwn(_selectedObjects.front().Get()) ||
           std::any_of(_selectedObjects.begin(), _selectedObjects.end(), isFake);
}

SceneObjects ThingsInOrder::GetRemainingHintGameObjectsForChecking() const {
    SceneObjects remaining;
    for (const auto& object : _objects) {
        const bool isEnough = _sequenceMode == SequenceModeEnum::Strict && !remaining.empty();
        if (object && !isEnough && !IsSelected(object.Get())) remaining.emplace_back(object->Object());
    }
    return _sequenceMode == SequenceModeEnum::Fake ? SceneObjects{} : remaining;
}

// ---- the things

void UniversalHOStageClassicEventSequenceObject::Init(ThingsInOrder& event) {
    _universalHOStageClassicEventSequence = event;
    LoadDeselectionEffects();
}

void UniversalHOStageClassicEventSequenceObject::UpdateInput() {
    const auto& event = _universalHOStageClassicEventSequence;
    SetInput(!IsLocked() && !IsHidden() && !(event && event->IsCompleted()));
}

void UniversalHOStageClassicEventSequenceObject::SetHiddenState(bool isHidden) {
    AUniversalHOLockedObject::SetHiddenState(isHidden);
    if (isHidden && _isDeselectAfterHide) ThingsInOrder::DeselectInaciveSelectedObject(*this, true);
}

void UniversalHOStageClassicEventSequenceObject::OnDisabled() {
    ThingsInOrder::DeselectInaciveSelectedObject(*this, false);
}

bool UniversalHOStageClassicEventSequenceObject::IsFake() const {
    const auto& event = _universalHOStageClassicEventSequence;
    return event && event->SequenceMode() == ThingsInOrder::SequenceModeEnum::Fake;
}

void UniversalHOStageClassicEventSequenceObject::ShowSelectionEffects(std::function<void()> then) const {
    _selectionEffects.Show(HOManager::EffectsHost(*_universalHOStageClassicEventSequence), {}, true, std::move(then));
}

void UniversalHOStageClassicEventSequenceObject::ShowDeselectionEffects(std::function<void()> then) const {
    _deselectionEffects.Show(HOManager::EffectsHost(*_universalHOStageClassicEventSequence), {}, true, std::move(then));
}

void UniversalHOStageClassicEventSequenceObject::OnPointerDown(const PointerEvent&) {
    if (_universalHOStageClassicEventSequence)
        _universalHOStageClassicEventSequence->OnSelectObject(*this);
    else
        Report::Warning("Object with name \"" + Object().Name() +
                        "\" - _universalHOStageClassicEventSequence is null!");
}

REGISTER_COMPONENT(UniversalHOStageClassicEventSequence);
REGISTER_COMPONENT(UniversalHOStageClassicEventSequenceObject);
