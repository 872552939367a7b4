#include "minigames/bed_to_itself/bed_to_itself.h"

#include "core/helpers.h"
#include "engine/reflection/register.h"
#include "kits/presses.h"
#include "kits/sounds.h"

// ---- a bed

void MgLastpageObject::Show(bool isOpen, bool isFound) {
    Tween::KillAllOf(*_blanket);
    _blanket->SetLocalScale({1, isOpen ? 0.5f : 1, 1});
    _found->SetActive(isFound);
}

Tween MgLastpageObject::Open(bool isOpen) {
    return Tween::Scale(*_blanket, {1, isOpen ? 0.5f : 1, 1}, 0.3f).TiedTo(Object());
}

void MgLastpageObject::OnPairFound() {
    _found->SetActive(true);
    Tween::PunchScale(*_found, {0.5f, 0.5f}, 0.5f).TiedTo(Object());
}

// ---- the state

void MgLastpageStage::Init() {
    _presses = TellNumbers(_objectsToClick, &PointerEventsHandler::OnMouseClick, [this](int object) {
        if (_state.ObjectsState[object] == 0) Press(object);
    });
}

bool MgLastpageStage::IsValid(const State& state) const {
    const auto isState = [](int object) { return object == 0 || object == 1; };
    const int open = state.CurrentOpenObjectIndex;
    return std::ranges::all_of(state.ObjectsState, isState) && open >= -1 &&
           open < static_cast<int>(_objectsToClick.size()) && (open == -1 || state.ObjectsState[open] == 0);
}

MgLastpageState MgLastpageStage::GetSolvedState() const {
    return {.ObjectsState = std::vector<int>(_objectsToClick.size(), 1)};
}

void MgLastpageStage::ShowState(const State& state) {
    for (int i = 0; i < static_cast<int>(_objectsToClick.size()); ++i) {
        const bool isFound = state.ObjectsState[i] == 1;
        _objectsToClick[i]->Show(isFound || i == Picked() || CheckWin(), isFound && !_objectsToClick[i]->IsAlone());
    }
}

// ---- play

Routine MgLastpageStage::ShowPicked(int object, bool isPicked) {
    Helpers::PlayRandomEffectSoundFromArray(_clickAudios);
    co_await _objectsToClick[object]->Open(isPicked);
    RaiseStateUpdateEvent();
}

Routine MgLastpageStage::Exchange(int first, int second) {
    MgLastpageObject &one = *_objectsToClick[first], &other = *_objectsToClick[second];
    Helpers::PlayRandomEffectSoundFromArray(_clickAudios);
    co_await other.Open(true);
    const bool isPair = one.IsCorrectPair(other);
    co_await Seconds(isPair ? 0.1f : 1);  // in which one looks at the second, too
    if (!isPair) {
        PlayIfSet(_wrongPairAudio);
        one.Open(false);
        co_await other.Open(false);
        RaiseStateUpdateEvent();
        co_return;
    }
    PlayIfSet(_correctPairAudio);
    _state.ObjectsState[first] = _state.ObjectsState[second] = 1;
    RaiseStateUpdateEvent();
    one.OnPairFound();
    other.OnPairFound();
    if (!CheckWin()) co_return;
    co_await Seconds(0.5f);
    PlayIfSet(_lastAudio);
    for (const auto& last : _objectsToClick) last->Open(true);
    co_await Seconds(1.2f);
}

REGISTER_COMPONENT(MgLastpageObject);
REGISTER_COMPONENT(MgLastpageStage);
