#include "scenes/zone_controller_base.h"

#include "core/player_info.h"
#include "engine/objects/scene_object.h"
#include "engine/ui/button.h"
#include "scenes/location_events.h"
#include "scenes/notes/big_universal_note_controller.h"

#include <algorithm>

// ---- transitions

void ZoneControllerBase::HoldInput() { _inputLock = InputLock::Get().Take(this); }

// Whatever ends it early, the player's hands come free.
void ZoneControllerBase::Transit(Sequence animation, std::function<void()> onEnd) {
    _transition.Kill();
    _isTransitioning = true;
    const auto end = [this, onEnd = std::move(onEnd)] {
        _isTransitioning = false;
        _inputLock.Release();
        onEnd();
    };
    if (Object().IsActiveInHierarchy()) {
        _transition = animation.TiedTo(Ref<const SceneObject>(Object())).OnComplete(end);
    } else {
        animation.Kill();
        end();
    }
}

void ZoneControllerBase::BreakOffTransition() {
    _transition.Kill();
    _isTransitioning = false;
    _inputLock.Release();
}

void ZoneControllerBase::OnDisabled() { BreakOffTransition(); }

void ZoneControllerBase::CloseOnClick(Button* button) {
    if (!button) return;
    button->OnClick.Clear();
    button->OnClick.Add(this, &ZoneControllerBase::CloseWhatIsOnTop);
}

// A cross is seen beside the letter that lies open, and means that.
void ZoneControllerBase::CloseWhatIsOnTop() {
    if (PlayerInfo::Instance && PlayerInfo::Instance->ActiveNote)
        CloseActiveNote();
    else
        CloseZone();
}

// ---- what there is to do in it

bool ZoneControllerBase::DoesContainUndoneActions() const {
    return std::any_of(_actionsInZone.begin(), _actionsInZone.end(),
                       [](const Ref<SceneObject>& object) { return object && object->Tag() == "Action"; });
}

bool ZoneControllerBase::Contains(const SceneObject& action) const {
    return std::any_of(_actionsInZone.begin(), _actionsInZone.end(),
                       [&](const auto& object) { return object == &action; });
}

bool ZoneControllerBase::TakeOut(const SceneObject& action) {
    if (std::erase_if(_actionsInZone, [&](const auto& object) { return object == &action; }) == 0) return false;
    const auto hintable = std::find_if(_hintables.begin(), _hintables.end(), [&](const Ref<IHintable>& one) {
        return one && one->GetName() == action.Name();
    });
    if (hintable != _hintables.end()) _hintables.erase(hintable);
    return true;
}

void ZoneControllerBase::AddHintables(const std::vector<Ref<SceneObject>>& objects) {
    for (const auto& object : objects) {
        const auto all = object ? object->GetAll<IHintable>() : std::vector<IHintable*>();
        if (all.empty()) continue;  // only to be looked at
        IHintable* hintable = LocationEvents::GetPriorityIHintable(*object, all);
        if (hintable && std::find(_hintables.begin(), _hintables.end(), Ref<IHintable>(hintable)) == _hintables.end())
            _hintables.emplace_back(hintable);
    }
}

// ---- what else is open

ZoneControllerBase* ZoneControllerBase::ActiveZone() {
    return PlayerInfo::Instance ? PlayerInfo::Instance->ActiveZone().Get() : nullptr;
}

void ZoneControllerBase::CloseActiveNote() {
    if (PlayerInfo::Instance && PlayerInfo::Instance->ActiveNote) PlayerInfo::Instance->ActiveNote->CloseNote();
}
