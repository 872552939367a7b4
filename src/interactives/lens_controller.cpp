#include "interactives/lens_controller.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/animation/tween.h"
#include "engine/content/instantiate.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "hints/hint_controller.h"
#include "interactives/interactive_lens.h"
#include "interface/bbt_controller.h"
#include "interface/game_task_controller.h"
#include "interface/interface_button_options.h"
#include "interface/interface_controller.h"
#include "interface/pointer_enter_handler.h"
#include "kits/sounds.h"
#include "scenes/actions/action_list.h"
#include "scenes/actions/executor.h"

namespace {

constexpr char TABLE_NAME[] = "bbt_features", LOW_MAGIC_BBT[] = "low_magic_bbt", INACTIVE_BBT[] = "inactive_bbt",
               LOCKER_BBT[] = "locker_bbt", MAGIC_VALUE_KEY[] = "lens_magic_value", RECEIVED_KEY[] = "LensReceived",
               LENS_TUTORIAL_NAME[] = "LensTutorial";

constexpr float PanelShown = 106, PanelHidden = -110, IconScale = 0.085f;

std::string GetSaveKey(const SceneObject& object) { return object.GetScene().Name() + "_" + object.Name(); }

void SaveDone(const std::string& key) {
    SaverAdapter::SetBool(key, true);
    SaverAdapter::Save();
}

void SetCustomHint(const std::string& scene, std::function<std::vector<SceneObject*>()> target) {
    if (HintController::Instance) HintController::Instance->SetCustomHint(scene, std::move(target));
}

}  // namespace

// ---- whose it is

void LensController::OnCreated() {
    StaticInstance::OnCreated();
    _startXposition = _iconBack->Object().LocalPosition().x;
}

void LensController::Load() {
    _isReceived = SaverAdapter::HasKey(RECEIVED_KEY);
    const float strip = _startXposition + (_isReceived ? _iconBack->Size().x : 0);
    _iconBack->Object().SetLocalPosition({strip, _iconBack->Object().LocalPosition().y});
    if (_isReceived) Appear(0);
    _magicValue = SaverAdapter::GetInt(MAGIC_VALUE_KEY);
    _cursorRoot->SetLocalAngle(static_cast<float>(_magicValue));
    InterfaceButtonOptions::LensOpen.Add(this, &LensController::Open);
    LensActivator::MagicValueChange.Add(this, &LensController::OnMagicValueChange);
    LensActivator::InteractiveStart.Add(this, &LensController::OnInteractiveStart);
    InteractiveLens::ChangeTask.Add(this, &LensController::OnChangeTask);
    _locker->OnMouseClick.Add(this, &LensController::OnLockerClick);
    PlayerInfo::OnCloseAllOpen.Add(this, &LensController::PutAwayAtOnce);
    GameTaskController::IsHeldBack.Add(this, &LensController::HoldTaskBack);
    _isLoaded = true;
}

void LensController::Unload() {
    PutAwayAtOnce();
    InterfaceButtonOptions::LensOpen.Remove(this, &LensController::Open);
    LensActivator::MagicValueChange.Remove(this, &LensController::OnMagicValueChange);
    LensActivator::InteractiveStart.Remove(this, &LensController::OnInteractiveStart);
    InteractiveLens::ChangeTask.Remove(this, &LensController::OnChangeTask);
    _locker->OnMouseClick.Remove(this, &LensController::OnLockerClick);
    PlayerInfo::OnCloseAllOpen.Remove(this, &LensController::PutAwayAtOnce);
    GameTaskController::IsHeldBack.Remove(this, &LensController::HoldTaskBack);
    _isLoaded = false;
}

void LensController::OnDestroyed() {
    if (_isLoaded) Unload();
    StaticInstance::OnDestroyed();
}

// ---- the lens is found

void LensController::Open(SceneObject* root) {
    _isReceived = true;
    SaveDone(RECEIVED_KEY);
    StartRoutine(Receive(Vec2(root->Position())));
}

// Where an author has made it invisible until then.
void LensController::Appear(float seconds) {
    for (const SceneObject* object : {&Object(), _cursorRoot.Get()})
        if (auto* group = object->Get<CanvasGroup>()) {
            Tween::Fade(Ref(group), 1, seconds);
            group->SetBlocksRaycasts(true);
        }
}

Routine LensController::Receive(Vec2 place) {
    constexpr float Speed = 600;
    const InputLock::Token lock = InputLock::Get().Take(this);
    _isBusy = true;
    _iconRoot->SetActive(true);
    _iconRoot->SetPosition(place);
    Appear(0.3f);
    co_await Tween::MoveLocal(_iconRoot, {}, 1).Ease(Ease::SineInOut);
    const float width = _iconBack->Size().x;
    co_await Tween::MoveLocalX(_iconBack->Object(), _startXposition + width, width / Speed).Ease(Ease::Linear);
    _isBusy = false;
}

// ---- its dial

void LensController::OnMagicValueChange(SceneObject& activator, int value, const Ref<SceneObject>& backPrefab) {
    const std::string key = GetSaveKey(activator);
    if (!SaverAdapter::HasKey(key)) StartRoutine(ChangeMagicValue(key, value, backPrefab));
}

Routine LensController::ChangeMagicValue(std::string key, int value, Ref<SceneObject> backPrefab) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await Until{[this] { return !_isBusy; }};
    _isBusy = true;
    if (backPrefab) ShowInGlass(*backPrefab);
    co_await ShowLens();
    const auto* steps = _back ? _back->Get<ActionList>() : nullptr;
    if (steps) co_await Executor::Execute(steps->ActionSteps());
    co_await Tween::TurnLocal(_cursorRoot, static_cast<float>(value), 1);
    co_await HideLens();
    if (_back) World::Get().Destroy(*_back);
    SetMagicValue(value);
    SaveDone(key);
    _isBusy = false;
}

void LensController::ShowInGlass(SceneObject& backPrefab) {
    _back = Instantiate(backPrefab);
    _back->SetParent(_glass ? _glass.Get() : _lensRoot.Get(), Keep::LocalPlace);
    if (!_glass) _back->SetAsFirstSibling();  // below its rim
    _back->SetLocalPosition({});
    _back->SetActive(true);
}

void LensController::SetMagicValue(int value) {
    _magicValue = value;
    _cursorRoot->SetLocalAngle(static_cast<float>(value));
    SaverAdapter::SetInt(MAGIC_VALUE_KEY, value);
    SaverAdapter::Save();
}

// ---- there is something to look at

void LensController::OnInteractiveStart(InteractiveLens& interactive) {
    if (interactive.IsInteractiveWon()) return interactive.StepsBeforeHideLens().Show();
    StartRoutine(Offer(interactive));
}

// The lens may yet be found in this place, and whoever has just got it reads first what is said of it.
Routine LensController::Offer(Ref<InteractiveLens> interactive) {
    co_await Until{[this] { return _isReceived && !_isBusy && !InterfaceController::IsLineToBeRead(); }};
    if (!interactive || interactive == _interactive || interactive->IsInteractiveWon()) co_return;
    _interactive = interactive;
    if (SaverAdapter::HasKey(GetSaveKey(interactive->Object()))) {
        co_await Play();
        co_return;
    }
    _isActive = true;
    _locker->Object().SetActive(true);
    InitMasks();
    SetCustomHint(interactive->Object().GetScene().Name(), [this] { return std::vector{Icon()}; });
    co_await Beckon();
}

void LensController::InitMasks() {
    const std::array targets = {&_icon->Object(), InterfaceController::SettingsButton(),
                                InterfaceController::GetButton("hint")};
    for (std::size_t i = 0; i < _masks.size(); ++i) _masks[i]->Init(targets.at(i), {});
}

// A close-up may open just then, and hides the buttons: whoever is in there has to come out again.
void LensController::OnUpdate() {
    if (!_isActive) return;
    _locker->Object().SetActive(_icon->Object().IsActiveInHierarchy());
    for (const auto& mask : _masks)
        if (mask->HasLostTarget()) mask->Follow();
}

void LensController::OnLockerClick(PointerEventsHandler&) {
    if (InterfaceController::IsLineToBeRead()) return;  // that press has closed it
    InterfaceController::ShowBbtRequest(LOCKER_BBT, TABLE_NAME);
}

Routine LensController::Beckon() {
    while (_isActive) {
        co_await Tween::PunchScale(_iconRoot, {0.18f, 0.18f, 0}, 0.8f);
        co_await Seconds(2);
    }
}

void LensController::OnIconClick() {
    if (_isBusy) return;
    if (!_isActive && _interactive) return;  // the lens is out
    if (!_isActive)
        return InterfaceController::ShowBbtRequest(_magicValue > 0 ? INACTIVE_BBT : LOW_MAGIC_BBT, TABLE_NAME);
    if (!_interactive) return Report::Warning("Lens: interactive == null.");
    StartRoutine(TakeOut());
}

// If somebody is speaking, that press may have brought the next line.
Routine LensController::TakeOut() {
    co_await NextFrame();
    const BbtController* line = InterfaceController::Bbt();
    if (_isBusy || (line && line->IsToBeRead())) co_return;
    PlayIfSet(_clickSound);
    co_await Play();
}

// ---- it is looked through

void LensController::SetHovered(bool isHovered) const {
    if (auto* hover = _icon->Object().Get<PointerEnterHandler>()) hover->SetEnabled(isHovered);
}

Routine LensController::Play() {
    _isBusy = true;
    SetHovered(false);
    SetCustomHint("", {});
    ShowDial(false, 0.2f);
    co_await ShowLens();
    co_await ShowPanel();
    _isActive = _isBusy = false;
    _locker->Object().SetActive(false);
    if (!_interactive) co_return;
    SaveDone(GetSaveKey(_interactive->Object()));
    _interactive->OnComplete.Add(this, &LensController::OnInteractiveWon);
    _interactive->SwitchActive(true);
    InterfaceController::ShowTutorialRequest(LENS_TUTORIAL_NAME);
}

void LensController::OnChangeTask(InteractiveLens& interactive, const Asset<Sprite>& task) {
    if (&interactive != _interactive.Get())
        return Report::Warning("LensController: not active interactiveLens trying to change task.");
    Tween::Fade(_task, 0, 0.3f).OnComplete([this, task] {
        _task->SetSprite(task);
        Tween::Fade(_task, 1, 0.3f);
    });
}

void LensController::OnInteractiveWon() {
    _interactive->OnComplete.Remove(this, &LensController::OnInteractiveWon);
    StartRoutine(End());
}

Routine LensController::End() {
    _isBusy = true;
    if (!_interactive->StepsBeforeHideLens().empty())
        co_await Executor::Execute(_interactive->StepsBeforeHideLens(), Object());
    co_await HidePanel();
    if (_interactive) _interactive->SwitchActive(false);
    _interactive = nullptr;
    SetHovered(true);
    co_await HideLens();
    ShowDial(true, 0.2f);
    _isBusy = false;
}

// ---- how it comes and goes

void LensController::HoldTaskBack(bool& isHeldBack) { isHeldBack |= _lensRoot->IsActive(); }

// Beside an empty place there is nothing that it could tell.
void LensController::ShowDial(bool isShown, float seconds) const {
    for (SceneObject* part : {&_iconBack->Object(), _cursorRoot.Get()})
        if (!_icon->Object().IsWithin(*part)) Tween::Fade(Ref(&CanvasGroup::Of(*part)), isShown ? 1 : 0, seconds);
}

Routine LensController::ShowLens() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    Tween::KillAllOf(_lensRoot);
    _lensRoot->SetActive(true);
    _lensRoot->SetPosition(_icon->Object().Position());
    _lensRoot->SetLocalScale({IconScale, IconScale, 1});
    Tween::Fade(_icon, 0, 0.2f);
    Tween::Fade(_lens, 1, 0.2f);
    Tween::Scale(_lensRoot, 1, 1.35f);
    const auto* canvas = _lensRoot->GetInParents<Canvas>();  // in whose middle it is looked through
    co_await Tween::Move(_lensRoot, canvas ? canvas->Object().Position() : Vec3(), 1);
}

Routine LensController::HideLens() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    Tween::Scale(_lensRoot, IconScale, 1.3f).OnComplete([this] {
        Tween::Fade(_icon, 1, 0.2f);
        Tween::Fade(_lens, 0, 0.2f).OnComplete([this] { _lensRoot->SetActive(false); });
    });
    co_await Tween::Move(_lensRoot, _icon->Object().Position(), 1);
}

Routine LensController::ShowPanel() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    _panelRoot->Object().SetActive(true);
    co_await Tween::MoveAnchored(_panelRoot, {0, PanelShown}, 0.35f);
}

Routine LensController::HidePanel() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    Tween::Fade(_task, 0, 0.3f);
    co_await Tween::MoveAnchored(_panelRoot, {0, PanelHidden}, 0.35f);
    _panelRoot->Object().SetActive(false);
}

// The place goes, and with it whatever there was to see.
void LensController::PutAwayAtOnce() {
    StopAllRoutines();
    Tween::KillAllOf(_lensRoot);
    _isActive = _isBusy = false;
    SetHovered(true);
    _interactive = nullptr;
    if (_back) World::Get().Destroy(*_back);
    _locker->Object().SetActive(false);
    _lensRoot->SetActive(false);
    _iconRoot->SetLocalPosition({});
    _iconRoot->SetLocalScale({1, 1, 1});
    Tween::Fade(_icon, 1, 0);
    if (_isReceived) ShowDial(true, 0);
    _panelRoot->SetAnchoredPosition({0, PanelHidden});
    _panelRoot->Object().SetActive(false);
}

REGISTER_COMPONENT(LensController);
