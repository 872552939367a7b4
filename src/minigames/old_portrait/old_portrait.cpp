#include "minigames/old_portrait/old_portrait.h"

#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "hints/hint_controller.h"
#include "kits/pictures.h"
#include "kits/presses.h"

// ---- what is clicked

// Whoever sees the mark clicks that, also where it is wider than what it lies on.
void ElementControllerState2::ShowAdd(bool isVisible) {
    SceneObject& mark = ObjectWith(*_add);
    if (isVisible && mark.IsWithin(Object()))
        TakePresses(mark, true);
    else
        LeavePresses(mark);
    Tween::Fade(_add, isVisible ? 1 : 0, 0);
}

void ElementControllerState2::SetInput(bool isOpen) { TakePressesBelow(Object(), isOpen); }

void ElementControllerState2Sequential::SetRemoveObjects(bool isVisible, float seconds) {
    for (const auto& image : _removedImages) {
        LeavePresses(ObjectWith(*image));  // it may lie over what comes next
        Tween::Fade(image, isVisible ? 1 : 0, seconds);
    }
}

// ---- in any order

void MgCulpritinterrogationState2::Init() {
    _clicks = TellNumbers(_elemtnts, &ElementControllerState2::OnClick, [this](int element) { Press(element); });
}

Routine MgCulpritinterrogationState2::Do(int element) {
    Remove(element);
    SetDone(element);
    co_return;
}

Routine MgCulpritinterrogationState2::Skip(bool) {
    for (int i = 0; i < Count(); ++i)
        if (!IsDone(i)) Remove(i);
    _state = GetSolvedState();
    _state.IsSkipped = true;
    RaiseStateUpdateEvent();
    ShowAllOpen();
    CompleteIfWon();
    co_await NextFrame();
}

void MgCulpritinterrogationState2::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible) OfferHint();
    OnceStage::SetVisibleForReset(isVisible, std::move(onComplete));
}

// ---- the hint

void MgCulpritinterrogationState2::OfferHint() {
    if (HintController::Instance)
        HintController::Instance->SetCustomHint(Object().GetScene().Name(), [this] { return CustomHint(); });
}

std::vector<SceneObject*> MgCulpritinterrogationState2::CustomHint() const {
    for (int i = 0; i < Count(); ++i)
        if (!IsDone(i)) return {&Element(i).Object()};
    return {};
}

void MgCulpritinterrogationState2::OnDisabled() {
    OnceStage::OnDisabled();
    if (HintController::Instance) HintController::Instance->SetCustomHint("", {});
}

// ---- one after another

void MgCulpritinterrogationState2Sequential::BeginStage(Callback onComplete) {
    OfferHint();
    MgCulpritinterrogationState2::BeginStage(std::move(onComplete));
}

void MgCulpritinterrogationState2Sequential::ShowDone(int element, bool isDone) {
    Element(element).SetRemoveObjects(!isDone, 0);
}

void MgCulpritinterrogationState2Sequential::ShowOpen(int element, bool isOpen) {
    Element(element).ShowAdd(isOpen);
    Element(element).SetInput(isOpen);
}

void MgCulpritinterrogationState2Sequential::Remove(int element) { Element(element).SetRemoveObjects(false, 0.3f); }

REGISTER_COMPONENT(ElementControllerState2);
REGISTER_COMPONENT(ElementControllerState2Sequential);
REGISTER_COMPONENT(MgCulpritinterrogationState2);
REGISTER_COMPONENT(MgCulpritinterrogationState2Sequential);
