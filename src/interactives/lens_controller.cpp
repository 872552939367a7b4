#include "interactives/lens_controller.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/time_manager.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/content/instantiate.h"
#include "engine/drawing/camera.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "interactives/interactive_lens.h"
#include "interface/interface_button_options.h"
#include "interface/interface_controller.h"
#include "kits/sounds.h"
#include "scenes/actions/action_list.h"
#include "scenes/actions/executor.h"

namespace {

constexpr char TABLE_NAME[] = "bbt_features", LOW_MAGIC_BBT[] = "low_magic_bbt", INACTIVE_BBT[] = "inactive_bbt",
               MAGIC_VALUE_KEY[] = "lens_magic_value", RECEIVED_KEY[] = "LensReceived";

constexpr float PanelShown = 106, PanelHidden = -110, IconScale = 0.085f, Radius = 150;

std::string GetSaveKey(const SceneObject& object) { return object.GetScene().Name() + "_" + object.Name(); }

void SaveDone(const std::string& key) {
    SaverAdapter::SetBool(key, true);
    SaverAdapter::Save();
}

}  // namespace

// ---- whose it is

void LensController::Load() {
    _isReceived = SaverAdapter::HasKey(RECEIVED_KEY);
    _magicValue = SaverAdapter::GetInt(MAGIC_VALUE_KEY);
    _cursorRoot->SetLocalAngle(static_cast<float>(_magicValue));
    InterfaceButtonOptions::LensOpen.Add(this, &LensController::Open);
    LensActivator::MagicValueChange.Add(this, &LensController::OnMagicValueChange);
    LensActivator::InteractiveStart.Add(this, &LensController::OnInteractiveStart);
    InteractiveLens::ChangeTask.Add(this, &LensController::OnChangeTask);
    PlayerInfo::OnCloseAllOpen.Add(this, &LensController::PutAwayAtOnce);
    _isLoaded = true;
}

void LensController::Unload() {
    _isOut = false;  // the whole interface goes
    PutAwayAtOnce();
    InterfaceButtonOptions::LensOpen.Remove(this, &LensController::Open);
    LensActivator::MagicValueChange.Remove(this, &LensController::OnMagicValueChange);
    LensActivator::InteractiveStart.Remove(this, &LensController::OnInteractiveStart);
    InteractiveLens::ChangeTask.Remove(this, &LensController::OnChangeTask);
    PlayerInfo::OnCloseAllOpen.Remove(this, &LensController::PutAwayAtOnce);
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
    StartRoutine(ReceiveFrom(Vec2(root->Position())));
}

Routine LensController::ReceiveFrom(Vec2 place) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    _isBusy = true;
    _iconRoot->SetActive(true);
    _iconRoot->SetPosition(place);
    co_await Tween::MoveLocal(_iconRoot, {}, 1).Ease(Ease::SineInOut);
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
    _back = Instantiate(*backPrefab);
    _back->SetParent(_glass.Get(), Keep::LocalPlace);
    co_await ShowLens();
    const auto* steps = _back->Get<ActionList>();
    _areStepsDone = false;
    Executor::Execute(steps ? steps->ActionSteps() : StepList(), nullptr, [self = Ref<LensController>(this)] {
        if (self) self->_areStepsDone = true;
    });
    co_await Until{[this] { return _areStepsDone; }};
    co_await Tween::TurnLocal(_cursorRoot, static_cast<float>(value), 1);
    co_await HideLens();
    World::Get().Destroy(*_back);
    SetMagicValue(value);
    SaveDone(key);
    if (_interactive) StartRoutine(Beckon());
}

void LensController::SetMagicValue(int value) {
    _magicValue = value;
    _cursorRoot->SetLocalAngle(static_cast<float>(value));
    SaverAdapter::SetInt(MAGIC_VALUE_KEY, value);
}

// ---- there is something to look at

void LensController::OnInteractiveStart(InteractiveLens& interactive) {
    _interactive = &interactive;
    if (_isReceived) StartRoutine(Beckon());
}

// Until it has been taken out here once.
Routine LensController::Beckon() {
    const Ref<InteractiveLens> offered = _interactive;
    while (offered && offered == _interactive && !SaverAdapter::HasKey(GetSaveKey(offered->Object()))) {
        co_await Tween::PunchScale(_iconRoot, {0.18f, 0.18f, 0}, 0.8f);
        co_await Seconds(3);
    }
}

void LensController::OnIconClick() {
    if (_isBusy) return;
    if (_isOut) return PutAway();
    if (!_interactive)
        return InterfaceController::ShowBbtRequest(_magicValue > 0 ? INACTIVE_BBT : LOW_MAGIC_BBT, TABLE_NAME);
    PlayIfSet(_clickSound);
    StartRoutine(Begin());
}

Routine LensController::Begin() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    InterfaceController::MemoryzeState();
    InterfaceController::ShowPanelWithButtonsRequest("", {"hint"}, SetButtonMode::Override, true);
    co_await ShowLens();
    if (!_interactive) co_return;
    _interactive->OnComplete.Add(this, &LensController::OnInteractiveWon);
    _interactive->SwitchActive(true);
    SaveDone(GetSaveKey(_interactive->Object()));
    _panelRoot->Object().SetActive(true);
    co_await Tween::MoveAnchored(_panelRoot, {0, PanelShown}, 0.35f);
}

Routine LensController::ShowLens() {
    _isBusy = true;
    _lensRoot->SetActive(true);
    _lensRoot->SetPosition(_iconRoot->Position());
    _lensRoot->SetLocalScale({IconScale, IconScale, 1});
    _goal = View::Current().middle;
    Tween::Fade(_icon.Get(), 0.35f, 0.2f);
    Tween::Scale(_lensRoot, 1, 0.5f);
    co_await Tween::Move(_lensRoot, Vec3(_goal), 0.5f);
    _isOut = true;
    _isBusy = false;
}

// ---- it is looked through

bool LensController::IsSeen(Vec2 position) const {
    return _isOut && (!Input::Get().IsTouch() || (position - Vec2(_lensRoot->Position())).Length() < Radius);
}

void LensController::OnUpdate() {
    if (!_isOut || _isBusy || TimeManager::Pause()) return;
    const Input& input = Input::Get();
    if (input.IsTouch()) {
        if (input.WasPressed()) _isCarried = IsSeen(input.Position());
        if (input.IsHeld()) _goal = _isCarried ? _goal + input.Delta() : input.Position();
    } else if (input.Delta() != Vec2{}) {
        _goal = input.Position();
    }
    const Box view = View::Current().World();
    _goal = {std::clamp(_goal.x, view.min.x, view.max.x), std::clamp(_goal.y, view.min.y, view.max.y)};
    const Vec2 place(_lensRoot->Position());
    _lensRoot->SetPosition(place + (_goal - place) * (1 - std::exp(-25 * Clock::Get().Delta())));
}

void LensController::OnChangeTask(InteractiveLens& interactive, const Asset<Sprite>& task) {
    if (&interactive != _interactive.Get())
        return Report::Warning("LensController: not active interactiveLens trying to change task.");
    Tween::KillAllOf(_task.Get());
    Tween::Fade(_task.Get(), 0, 0.3f).OnComplete([this, task] {
        _task->SetSprite(task);
        if (task) Tween::Fade(_task.Get(), 1, 0.3f);
    });
}

void LensController::OnInteractiveWon() {
    _interactive->OnComplete.Remove(this, &LensController::OnInteractiveWon);
    if (_interactive->StepsBeforeHideLens().empty()) return PutAway();
    Executor::Execute(_interactive->StepsBeforeHideLens(), Object(), [self = Ref<LensController>(this)] {
        if (self) self->PutAway();
    });
}

// ---- it is put away

void LensController::PutAway() {
    if (_isOut && !_isBusy) StartRoutine(End());
}

Routine LensController::End() {
    const InputLock::Token lock = InputLock::Get().Take(this);
    if (_interactive) {
        _interactive->OnComplete.Remove(this, &LensController::OnInteractiveWon);
        _interactive->SwitchActive(false);
    }
    Tween::MoveAnchored(_panelRoot, {0, PanelHidden}, 0.35f);
    co_await HideLens();
    _panelRoot->Object().SetActive(false);
    InterfaceController::RestoreState();
}

Routine LensController::HideLens() {
    _isOut = false;
    _isBusy = true;
    Tween::Scale(_lensRoot, IconScale, 0.45f);
    co_await Tween::Move(_lensRoot, _iconRoot->Position(), 0.45f);
    Tween::Fade(_icon.Get(), 1, 0.2f);
    _lensRoot->SetActive(false);
    _isBusy = false;
}

// The place goes, and with it whatever there was to see.
void LensController::PutAwayAtOnce() {
    StopAllRoutines();
    if (_isOut) InterfaceController::RestoreState();
    _isOut = _isBusy = false;
    _interactive = nullptr;
    if (_back) World::Get().Destroy(*_back);
    _lensRoot->SetActive(false);
    _iconRoot->SetLocalPosition({});
    _iconRoot->SetLocalScale({1, 1, 1});
    _icon->SetColor({1, 1, 1, 1});
    _panelRoot->SetAnchoredPosition({0, PanelHidden});
    _panelRoot->Object().SetActive(false);
}

REGISTER_COMPONENT(LensController);
