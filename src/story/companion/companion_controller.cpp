#include "story/companion/companion_controller.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "engine/animation/animator.h"
#include "engine/input/input_lock.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "hints/hint_controller.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"
#include "interface/inventory_panel_controller.h"
#include "interface/screen_layout.h"
#include "interface/ui_controller.h"
#include "inventory/inventory.h"
#include "scenes/notes/big_universal_note_controller.h"
#include "scenes/zone_controller_base.h"
#include "story/dialogue_manager.h"
#include "story/diary/diary_manager.h"

#include <algorithm>
#include <utility>

namespace Companion {

void CompanionActivator::OnCreated() { _saveKey = Object().Name() + "_" + Object().GetScene().Name(); }

// ---- as one of the game's systems

void CompanionController::Initialize() {
    if (_button) _button->OnClick.Add(this, &CompanionController::OnPress);
    if (!_place) _place = Looks();
    if (!_panel) _panel = InterfaceController::InventoryPanel();
    if (_panel) {
        _panelOffset = _place->LocalPosition().y - _panel->Object().LocalPosition().y;
        _panel->OnYChanged.Add(this, &CompanionController::MoveButtonOnYAxis);
    }
    _isInitialized = true;
}

void CompanionController::Load() {
    CompanionActivator::OnActive.Add(this, &CompanionController::Activate);
    CompanionActivator::OnTouched.Add(this, &CompanionController::OnPress);
    SceneTransition::OnSceneLoaded.Add(this, &CompanionController::OnChangeActiveScene);
    if (Inventory::Instance) Inventory::Instance->OnInventoryChange.Add(this, &CompanionController::Switch);
    _isLoaded = true;
}

void CompanionController::Unload() {
    CompanionActivator::OnActive.Remove(this, &CompanionController::Activate);
    CompanionActivator::OnTouched.Remove(this, &CompanionController::OnPress);
    SceneTransition::OnSceneLoaded.Remove(this, &CompanionController::OnChangeActiveScene);
    if (Inventory::Instance) Inventory::Instance->OnInventoryChange.Remove(this, &CompanionController::Switch);
    _joining.Stop();
    _currentDialogue = {};
    Looks().SetActive(false);
    _isLoaded = false;
}

// ---- coming along

void CompanionController::Activate(CompanionActivator& activator) {
    if (SaverAdapter::HasKey(activator.SaveKey())) return;
    if (activator.Type() == CompanionActivationType::newDialogue) {
        _currentDialogue = {activator.DialogueName(), activator.SaveKey()};
        SetCompanionActive(true);
    } else if (!IsReceived() && !_joining.IsRunning()) {
        if (!_button) ShowUnseen();
        _joining = StartRoutine(Open(activator.SaveKey()));
    }
}

// What lies on the button itself can only wait while that is on.
void CompanionController::ShowUnseen() {
    Object().Need<CanvasGroup>().SetAlpha(0);
    Object().SetActive(true);
}

// After the talk in which that was settled.
Routine CompanionController::Open(std::string saveKey) {
    co_await Until{[] {
        return !InputLock::Get().IsHeld() && !DialogueEvents::IsDialogueActive() && !InterfaceController::IsQuiet() &&
               !InterfaceController::IsRequestPerforming();
    }};
    const InputLock::Token lock = InputLock::Get().TakeToPlay(this);
    Looks().SetActive(true);
    const Ref<CanvasGroup> group = Looks().Get<CanvasGroup>();
    group->SetAlpha(0);
    Tween::Fade(group, 1, 0.3f);
    auto& animator = Looks().Need<Animator>();
    animator.Play(GET_ANIMATION_NAME);
    co_await Seconds(animator.FindClip(GET_ANIMATION_NAME)->length);
    SaverAdapter::SetBool(_companionName + "Received", true);
    SaverAdapter::SetBool(saveKey, true);
    SaverAdapter::Save();
    if (!_joinsBbtKey.empty()) InterfaceController::ShowBbtRequest(_joinsBbtKey, "bbt_features", false, {}, _face);
    if (!_currentDialogue.Name.empty()) SetCompanionActive(true);
}

// ---- having something to say

// The hint never points at a button that isn't there.
void CompanionController::SetCompanionActive(bool state) {
    auto& animator = Looks().Need<Animator>();
    animator.ResetTrigger(state ? "Inactive" : "Active");
    animator.SetTrigger(state ? "Active" : "Inactive");
    if (!HintController::Instance || (state && !Looks().IsActive())) return;
    const auto button = [this] { return std::vector{&Looks()}; };
    HintController::Instance->SetCustomHint(SceneTransition::CurrentSceneName(),
                                            state ? button : std::function<std::vector<SceneObject*>()>());
}

SceneObject& CompanionController::Looks() const { return _button ? _button->Object() : Object(); }

void CompanionController::OnPointerDown(const PointerEvent&) {
    if (!_button) OnPress();
}

void CompanionController::OnPress() {
    if (_currentDialogue.Name.empty())
        return InterfaceController::ShowBbtRequest(_inactiveBbtKey, "bbt_features", false, {}, _face);
    if (!DialogueManager::Instance->ActiveDialogueId().empty()) return;  // somebody else is about to speak
    if (!DiaryManager::Instance->TryClose()) return;
    if (const auto& note = PlayerInfo::Instance->ActiveNote) note->CloseNote();
    if (const auto& zone = PlayerInfo::Instance->ActiveZone()) zone->CloseZone();
    DialogueManager::Instance->StartDialogue(_currentDialogue.Name, false, -1);
    SaverAdapter::SetBool(_currentDialogue.SaveKey, true);
    SaverAdapter::Save();
    _currentDialogue = {};
    SetCompanionActive(false);
    for (CompanionActivator* other : World::Get().FindAll<CompanionActivator>())  // there may be more to say here
        if (other->Type() == CompanionActivationType::newDialogue) Activate(*other);
}

// ---- where and with whom

bool CompanionController::IsReceived() const { return SaverAdapter::HasKey(_companionName + "Received"); }

bool CompanionController::IsWantedBy(const std::string& inventoryName) const {
    return IsReceived() && PlayerInfo::Instance->IsStoryMode &&
           SceneKind::IsRoom(SceneTransition::CurrentSceneName()) &&
           std::ranges::count(_namesWithThisCompanion, inventoryName);
}

void CompanionController::Switch(const std::string& name, const std::string& newName) {
    if (name == newName) return;
    const bool isWanted = IsWantedBy(newName);
    if (isWanted) Looks().SetActive(true);
    Tween::Fade(Ref(Looks().Get<CanvasGroup>()), isWanted ? 1 : 0, 0.3f).OnComplete([this, isWanted] {
        Looks().SetActive(isWanted);
    });
}

// What was switched off has forgotten that it has something to say.
void CompanionController::OnUpdate() {
    const bool isSeen = Looks().IsActiveInHierarchy();
    if (!std::exchange(_isSeen, isSeen) && isSeen && !_currentDialogue.Name.empty()) SetCompanionActive(true);
}

void CompanionController::MoveButtonOnYAxis(bool state, float offsetY) {
    constexpr float Seconds = 0.3f;
    _moveTween.Kill();
    if (!state) return;
    Vec3 place = _place->LocalPosition();
    place.y = _panel->Object().LocalPosition().y + _panelOffset;
    const bool isElsewhere = ScreenLayout::IsWide() || ScreenLayout::IsNarrow();  // then it stays while the panel goes
    if (isElsewhere) place.y += std::max(offsetY, 0.f);
    _place->SetLocalPosition(place);
    if (isElsewhere) return;
    _moveTween = Tween::MoveLocalY(*_place, place.y + offsetY, Seconds).Ease(Ease::Linear).Unscaled();
}

// Whoever has gone elsewhere isn't called back for it.
void CompanionController::OnChangeActiveScene(const std::string& sceneName) {
    if (!_joining.IsRunning()) {
        Looks().SetActive(IsWantedBy(Inventory::Instance->CurrentInventoryName()));
        CanvasGroup::Of(Looks()).SetAlpha(1);
    }
    if (_currentDialogue.Name.empty() || _currentDialogue.SaveKey.find(sceneName) != std::string::npos) return;
    _currentDialogue = {};
    SetCompanionActive(false);
}

REGISTER_COMPONENT(CompanionActivator);
REGISTER_COMPONENT(CompanionController);

}  // namespace Companion
