#include "core/game_system.h"
#include "core/player_info.h"
#include "core/singleton.h"
#include "engine/animation/tween.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "inventory/inv_zone_controller.h"
#include "kits/interactive_manager.h"
#include "kits/pictures.h"
#include "kits/presses.h"

namespace CatsEyeRud {

// An eye that glimmers over a place as long as there is something in the dark that wants to be looked at.
class CatsEyeSystem final : public Singleton<CatsEyeSystem>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(CatsEyeSystem, (Singleton<CatsEyeSystem>), (EyeButtonClick), (),
                         (_openBtn, _closedBtn, _attentionImg))

public:
    Event<> OnEyeButtonClick;

    SceneObject& OpenButton() const { return _openBtn->Object(); }
    void ChangeBtnState(bool isOpen) {
        if (!_closedBtn) return;
        _closedBtn->SetActive(!isOpen);
        OpenButton().SetActive(isOpen);
        ShowIfSet(_attentionImg, {}, isOpen);
    }

    void Load() override {
        if (!_isLoaded) _openBtn->OnClick.Add(this, &CatsEyeSystem::EyeButtonClick);
        _isLoaded = true;
    }
    void Unload() override {
        if (_isLoaded) _openBtn->OnClick.Remove(this, &CatsEyeSystem::EyeButtonClick);
        _isLoaded = false;
    }
    void EyeButtonClick() {
        if (_clicks.IsNew(this)) OnEyeButtonClick();
    }

protected:
    void OnEnabled() override { Load(); }
    void OnDisabled() override { Unload(); }

private:
    Ref<Button> _openBtn;
    Ref<SceneObject> _closedBtn, _attentionImg;

    Clicks _clicks;
};

// What it is that wants to be looked at. A press on the eye begins what the place has made of it, and that ends with
// Win.
class CatsEyeInteractive final : public InteractiveManager {
    BOOST_DESCRIBE_CLASS(CatsEyeInteractive, (InteractiveManager), (ShadowFade, Win), (), (_shadow, _startObject))

public:
    std::vector<SceneObject*> GetHintObject() override { return {&CatsEyeSystem::Instance->OpenButton()}; }

    void ShadowFade() {
        if (_shadow) FadeLight(_shadow->Get<Tintable>(), false, 1);
    }
    void Win() {
        _lock.Release();
        LookAway();
        PlayerInfo::OnActiveZoneChanged.Remove(this, &CatsEyeInteractive::CheckInvZoneState);
    }

protected:
    void OnCreated() override { PlayerInfo::OnActiveZoneChanged.Add(this, &CatsEyeInteractive::CheckInvZoneState); }
    void OnDestroyed() override {
        PlayerInfo::OnActiveZoneChanged.Remove(this, &CatsEyeInteractive::CheckInvZoneState);
    }
    void OnEnabled() override {
        InteractiveManager::OnEnabled();
        if (IsInteractiveWon()) {
            if (_shadow) FadeLight(_shadow->Get<Tintable>(), false, 0);
            return;
        }
        CatsEyeSystem::Instance->ChangeBtnState(true);
        CatsEyeSystem::Instance->OnEyeButtonClick.Add(this, &CatsEyeInteractive::CatsEyeClick);
    }
    void OnDisabled() override {
        InteractiveManager::OnDisabled();
        _lock.Release();  // the player has left in the middle of it
        if (!IsInteractiveWon()) LookAway();
    }

private:
    // Nothing glimmers over what the player has taken out of the bag.
    void CheckInvZoneState() {
        Object().SetActive(!dynamic_cast<InvZoneController*>(PlayerInfo::Instance->ActiveZone().Get()));
    }
    void CatsEyeClick() {
        SceneObject& start = *_startObject;
        _lock = InputLock::Get().TakeToPlay(this);
        start.SetActive(true);
    }
    void LookAway() {
        CatsEyeSystem* const eye = CatsEyeSystem::Instance.Get();
        if (!eye) return;
        eye->OnEyeButtonClick.Remove(this, &CatsEyeInteractive::CatsEyeClick);
        eye->ChangeBtnState(!eye->OnEyeButtonClick.IsEmpty());  // something else may want to be looked at
    }

    Ref<SceneObject> _shadow, _startObject;
    InputLock::Token _lock;
};

REGISTER_COMPONENT(CatsEyeSystem);
REGISTER_COMPONENT(CatsEyeInteractive);

}  // namespace CatsEyeRud
