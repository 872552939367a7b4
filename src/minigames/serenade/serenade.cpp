#include "minigames/serenade/serenade.h"

#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "kits/touching.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/pointer_input.h"

#include <algorithm>

// Props pass over it.
void DropZoneUI::Init() { Area().SetTrigger(true); }

Collider2D& DropZoneUI::Area() const { return _collider ? *_collider : AreaOf(Object()); }

bool DropZoneUI::IsTouchedBy(const SceneObject& prop) const {
    return std::ranges::any_of(prop.GetAllInChildren<Collider2D>(),
                               [this](const Collider2D* own) { return own->Touches(Area()); });
}

namespace MG::MgDifferenberdhouses {

namespace {

// Shows what an event has brought about, or takes it back.
void RunSteps(bool isDone, bool isLoading, StepList& complete, StepList& reset, std::function<void()> onComplete) {
    if (isDone && isLoading) {
        Executor::Load(complete, nullptr);
        onComplete();
    } else if (!isDone && reset.empty()) {
        complete.Undo();
        onComplete();
    } else {
        Executor::Execute(isDone ? complete : reset, nullptr, std::move(onComplete));
    }
}

// While it happens the player waits, and it is half done. Then others hear of it.
constexpr float Happening = 0.5f;

template <class T>
void Happen(T& event, const StepList& steps, float& value) {
    value = Happening;
    const auto lock = std::make_shared<InputLock::Token>(InputLock::Get().Take(&event));
    Executor::Execute(steps, nullptr, [self = Ref<T>(event), lock, &value] {
        if (!self) return;
        value = 1;
        self->OnChangeValue(*self);
        lock->Release();
    });
}

// With its picture.
bool Covers(const SceneObject& seen, Vec2 place) {
    return Box::Around({}, SizeOf(seen)).Contains(seen.ToWorld().InversePoint(place));
}

}  // namespace

// ---- a prop

void DropEventUI::Init() {
    _home = PlaceAtRest();
    _target->Init();
}

void DropEventUI::SetInput(bool isOpen) { SetInputStepMethods::SetInput(Object(), isOpen); }

void DropEventUI::GoHome() {
    if (_currentLayer) Object().SetParent(_currentLayer.Get());
    Object().SetLocalPosition(_home);
}

void DropEventUI::OnPointerDown(const PointerEvent& event) {
    if (BaseDragNDrop::IsDragging()) return;
    _refusal.Complete();
    if (_shadow) _shadow->SetActive(false);
    PlayIfSet(_takenSound);
    DragObjectBase::OnPointerDown(event);
}

void DropEventUI::CheckBehavior() {
    if (!_target->IsTouchedBy(Object())) return Refuse();
    GoHome();
    Object().SetActive(false);
    Happen(*this, _onComplete, _value);
}

// It shakes its head, and so does whoever it was offered to. Who lays it down where it was has offered it to nobody.
void DropEventUI::Refuse() {
    constexpr float Degrees = 14, Time = 0.5f;
    const Vec2 offeredAt = Object().Position();
    PutBack();
    if (Covers(Object(), offeredAt)) return;
    PlayIfSet(_refusedSound);
    _refusal = Tween::PunchAngle(Object(), Degrees, Time);
    for (SceneObject* refuser : RefusersAt(offeredAt)) Tween::PunchAngle(*refuser, Degrees, Time);
}

std::vector<SceneObject*> DropEventUI::RefusersAt(Vec2 place) const {
    std::vector<SceneObject*> there;
    for (const auto& refuser : _refusers)
        if (refuser->IsActiveInHierarchy() && Covers(*refuser, place)) there.push_back(refuser.Get());
    return there;
}

bool DropEventUI::IsOfUseHere() { return _target->IsTouchedBy(Object()) || !RefusersAt(Object().Position()).empty(); }

void DropEventUI::PutBack() {
    GoHome();
    ShowIfSet(_shadow, {}, true);
}

// Whoever left while it happens sees the rest of it when he comes back.
void DropEventUI::SetValue(float newValue, std::function<void()> onComplete, bool isLoading) {
    if (isLoading && _value == Happening) return onComplete();
    if (BaseDragNDrop::IsDragging(*this)) BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    GoHome();
    const bool isDone = newValue > Done, hasChanged = newValue != _value;
    if (hasChanged) Object().SetActive(!isDone);  // else it may wait until another one's steps bring it
    if (hasChanged || Object().IsActive()) ShowIfSet(_shadow, {}, !isDone);
    if (!hasChanged) return onComplete();
    _value = newValue;
    RunSteps(isDone, isLoading, _onComplete, _resetSteps, std::move(onComplete));
}

// ---- what follows by itself

void ListenerEventUI::Init() {
    for (const ListenEvent& listen : _listen) {
        _listenEvents.push_back(&listen.Event->Need<IEventBase>());
        _listenEvents.back()->OnChangeValue.Add(this, &ListenerEventUI::Check);
    }
}

// Whoever left in the middle of it finds all that it waits for, but not itself: then it happens now. Where nothing need
// be done for it, it waits for a change.
void ListenerEventUI::OnAllLoaded() {
    if (std::ranges::any_of(_listen, [](const ListenEvent& listen) { return listen.Value != 0; })) Check();
}

void ListenerEventUI::Check() {
    if (!Object().IsActiveInHierarchy() || _value != 0) return;
    for (std::size_t i = 0; i < _listen.size(); ++i)
        if (_listenEvents[i]->GetValue() != _listen[i].Value) return;
    Happen(*this, _onComplete, _value);
}

void ListenerEventUI::SetValue(float newValue, std::function<void()> onComplete, bool isLoading) {
    if (newValue == _value || (isLoading && _value == Happening)) return onComplete();
    _value = newValue;
    RunSteps(newValue > Done, isLoading, _onComplete, _resetSteps, std::move(onComplete));
}

}  // namespace MG::MgDifferenberdhouses

REGISTER_COMPONENT(DropZoneUI);
REGISTER_COMPONENT(MG::MgDifferenberdhouses::DropEventUI);
REGISTER_COMPONENT(MG::MgDifferenberdhouses::ListenerEventUI);
