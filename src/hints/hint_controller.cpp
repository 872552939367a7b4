#include "hints/hint_controller.h"

#include "core/saving/saver_adapter.h"
#include "core/sound/audio_system.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas.h"
#include "hints/dialog_go_to_location_controller.h"
#include "hints/hint_animation_controller.h"
#include "interface/interface_controller.h"
#include "interface/inventory_panel_controller.h"
#include "inventory/complex_icon_controller.h"
#include "inventory/inventory.h"
#include "scenes/actions/on_drop_event.h"

#include <algorithm>

namespace {

constexpr std::size_t MostPointers = 2;  // with more of them, the button waits
const std::string CustomHintKey = "customHint";

}  // namespace

// ---- life

void HintController::Init() {
    HintButton::Init();
    Instance = this;
    for (const auto& handler : _hints) handler->Init(*this);
}

void HintController::Load() {
    HintButton::Load();
    _customHint.Scene = SaverAdapter::GetString(CustomHintKey);
    if (_dialogGoToLocation) _dialogGoToLocation->Init();
}

void HintController::SetCustomHint(const std::string& sceneName,
                                   std::function<std::vector<SceneObject*>()> getHintTargetFunc,
                                   std::function<bool()> shouldHintDischarge) {
    const std::string scene = getHintTargetFunc ? sceneName : "";
    _customHint = {scene, std::move(getHintTargetFunc), std::move(shouldHintDischarge)};
    if (!scene.empty())
        SaverAdapter::SetString(CustomHintKey, scene);
    else if (SaverAdapter::HasKey(CustomHintKey))
        SaverAdapter::DeleteKey(CustomHintKey);
    SaverAdapter::Save();
}

// ---- a hint

bool HintController::ShowHint() {
    std::erase(_activeHints, nullptr);
    if (_activeHints.size() > MostPointers) return false;
    const auto handler = std::find_if(_hints.begin(), _hints.end(), [](const auto& one) { return one->Condition(); });
    return handler != _hints.end() && (*handler)->Behaviour();
}

bool HintController::ShowExpeditionHint() {
    const auto handler =
        std::find_if(_hints.begin(), _hints.end(), [](const auto& one) { return one->IsForExpeditions(); });
    return handler != _hints.end() && (*handler)->Behaviour();
}

bool HintController::CanPointAt(IHintable& hintable) {
    bool isResetHint = false;
    return !hintable.GetHintTarget(isResetHint).empty();
}

bool HintController::PointAt(IHintable& hintable) {
    bool isResetHint = false;
    for (SceneObject* target : hintable.GetHintTarget(isResetHint)) ShowAnimation(target);
    return isResetHint;
}

void HintController::ShowAnimation(SceneObject* target) {
    if (!target) return;
    const auto* drop = target->Get<OnDropEvent>();
    SceneObject* icon = target->Get<ComplexIconController>() ? target : nullptr;
    if (drop && drop->InvObj() && Inventory::Instance) {
        icon = Inventory::Instance->FindObjectInInventory(drop->InvObj()->FileName());
        if (!icon) return Report::Warning("Inventory does not contain invObject for this useEvent.");
    }
    if (icon) AddNewHint(*icon, _overInterface);
    const auto* interface = InterfaceController::Instance.Get();
    const bool isButton = interface && target->IsWithin(interface->Object());
    if (icon != target) AddNewHint(*target, isButton ? _overInterface : ChosenLayer);
    if (!icon) return StartAnimation();
    if (auto* bar = InterfaceController::InventoryPanel()) bar->CoroutinesHandler(false);
    Inventory::Instance->ScrollForHint(*icon, [self = Ref<HintController>(this)] {
        if (self) self->StartAnimation();
    });
}

void HintController::AddNewHint(SceneObject& target, int layer) {
    const auto isThere = [&](const auto& pointer) { return pointer && pointer->TargetName == target.Name(); };
    if (std::any_of(_activeHints.begin(), _activeHints.end(), isThere)) return;
    if (layer < 0) {
        const bool isOver = std::any_of(_hints.begin(), _hints.end(), [](const auto& handler) {
            return handler->LiesOverInterface() && handler->Condition();
        });
        const auto* canvas = target.GetInParents<Canvas>();
        const bool isInterface = canvas && canvas->SortingOrder() > _underInterface;
        layer = isOver || isInterface ? _overInterface : _underInterface;
    }
    SceneObject& copy = Instantiate(*_pointerPrefab);
    copy.SetPosition(target.Position());
    copy.SetParent(&target);
    auto* pointer = copy.Get<HintAnimationController>();
    pointer->TargetName = target.Name();
    pointer->SetLayer(layer - 1);
    pointer->OnAnimationEnd.Add(this, &HintController::RemoveEndedHint);
    _activeHints.push_back(pointer);
}

// An item and what wants it start together. One that is still to be seen from before is only told again.
void HintController::StartAnimation() {
    AudioSystem::PlayEffectSound(CommonSounds::hint);
    const std::vector<Ref<HintAnimationController>> pointers = _activeHints;
    const auto waits = [&](std::size_t i) {
        return i < pointers.size() && pointers[i] && !pointers[i]->Object().IsActive();
    };
    for (std::size_t i = 0; i < pointers.size(); ++i) {
        if (!pointers[i]) continue;
        const Vec2 place(pointers[i]->Object().Position());
        const bool isPair = waits(i) && waits(i + 1);
        pointers[i]->Object().SetActive(true);
        if (!isPair) {
            LogTarget(pointers[i]->TargetName, "");
            OnClickShowed(place);
            continue;
        }
        ++i;
        pointers[i]->Object().SetActive(true);
        LogTarget(pointers[i - 1]->TargetName, pointers[i]->TargetName);
        OnUseShowed(place, Vec2(pointers[i]->Object().Position()));
    }
    for (const auto& pointer : pointers)  // what was hidden meanwhile would keep its own for good
        if (pointer && !pointer->Object().IsActiveInHierarchy()) RemoveEndedHint(*pointer);
}

void HintController::RemoveEndedHint(HintAnimationController& pointer) {
    pointer.OnAnimationEnd.Remove(this, &HintController::RemoveEndedHint);
    std::erase(_activeHints, Ref<HintAnimationController>(&pointer));
    World::Get().Destroy(pointer.Object());
}

void HintController::ShowDialogueWindow(const std::string& locationName) {
    if (!_dialogGoToLocation) return;
    AudioSystem::PlayEffectSound(CommonSounds::hint);
    _dialogGoToLocation->ShowWindow(locationName);
    OnGoToLocation(Vec2(_dialogGoToLocation->Object().Position()));
}

REGISTER_COMPONENT(HintController);
