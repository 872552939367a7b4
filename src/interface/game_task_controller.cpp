#include "interface/game_task_controller.h"

#include "core/localization.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/ui_rect.h"
#include "interface/interface_controller.h"
#include "interface/open_paper.h"
#include "interface/tutorial_canvas.h"

namespace {

constexpr float Speed = 600, StaySeconds = 2, ReadSeconds = 1;

const std::string SaveKey = "GlobalTask";

}  // namespace

void GameTaskSkipButton::SetInput(bool state) {
    if (auto* image = Object().Get<Image>()) image->SetRaycastTarget(state);
}

void GameTaskController::Init() {
    _hideDestinationX = Object().LocalPosition().x;
    if (_button) _button->OnSkip.Add(this, &GameTaskController::Skip);
    Object().SetActive(false);
}

void GameTaskController::Load() {
    const std::string taskId = SaverAdapter::GetString(SaveKey);
    InterfaceController::SwitchInterfaceButtonRequest("task", !taskId.empty());
    if (!taskId.empty()) SetTexts("CurrentTask", taskId);
}

std::string GameTaskController::GetCurrentTaskString() {
    const std::string taskId = SaverAdapter::GetString(SaveKey);
    return taskId.empty() ? "" : LocalizationController::GetLocalizedString("GlobalTasks", taskId);
}

void GameTaskController::SetTexts(const std::string& titleKey, const std::string& taskId) {
    if (_title) _title->SetText(LocalizationController::GetLocalizedString("Interface", titleKey));
    if (_text && !taskId.empty()) _text->SetText(LocalizationController::GetLocalizedString("GlobalTasks", taskId));
}

void GameTaskController::ShowNewTask(const std::string& taskId, std::function<void()> onComplete, bool isWaitedFor) {
    InterfaceController::SwitchInterfaceButtonRequest("task", true);
    if (SaverAdapter::GetString(SaveKey) == taskId) {
        if (onComplete) onComplete();
        return OnTaskHidden();
    }
    SaverAdapter::SetString(SaveKey, taskId);
    SaverAdapter::Save();
    SetTexts("NewTask", taskId);
    _closeUp = PresentCloseUp();
    _place = SceneTransition::CurrentSceneName();
    _begunAt = Clock::Get().Now();
    const auto former = std::exchange(_onComplete, std::move(onComplete));
    if (_isCoroutineRunning && former) former();  // that task won't be told any more
    _isWaitedFor = isWaitedFor && !_isCoroutineRunning;
    Run(_onComplete);
}

void GameTaskController::OnButtonClick() {
    _isAskedFor = true;
    Run({});
}

// ---- the banner

bool GameTaskController::IsWaitedForHere() const {
    return _isWaitedFor && SceneTransition::CurrentSceneName() == _place;
}

// It lies over no board, over nothing that is being read, and over no close-up that was opened since.
bool GameTaskController::IsOutOfPlace() const {
    if (IsWaitedForHere()) return false;
    const Ref<ZoneControllerBase> closeUp = PresentCloseUp();
    return SceneKind::IsBoard(SceneTransition::CurrentSceneName()) || OpenPaper::HasComeSince(0) ||
           (closeUp && closeUp != _closeUp);
}

// Who has been elsewhere for long is busy with it, or with something better.
bool GameTaskController::IsOldNews() const {
    constexpr double Fresh = 60;
    return !_isAskedFor && SceneTransition::CurrentSceneName() != _place && Clock::Get().Now() - _begunAt > Fresh;
}

// What is just being played may be the very thing that the task asks for, and bring the next one.
bool GameTaskController::IsAnythingElseGoingOn() const {
    if (InterfaceController::IsLineToBeRead() || TutorialCanvas::IsTipShown()) return true;
    if (IsWaitedForHere()) return false;
    bool isHeldBack = IsOutOfPlace() || InputLock::Get().IsHeld();
    IsHeldBack(isHeldBack);
    return isHeldBack;
}

void GameTaskController::Run(const std::function<void()>& onComplete) {
    Object().SetActive(true);
    if (!_isCoroutineRunning)
        StartRoutine(ShowBanner());
    else if (onComplete)
        onComplete();
}

Routine GameTaskController::ShowBanner() {
    _isCoroutineRunning = true;
    constexpr float ALineMayComeWithIt = 0.25f;
    for (float quiet = 0; quiet < ALineMayComeWithIt && !_isAskedFor; co_await NextFrame()) {
        const bool isHeldBack = IsAnythingElseGoingOn();
        quiet = isHeldBack ? 0 : quiet + Clock::Get().RealDelta();
        if (isHeldBack) OnOthersGoOn();
    }
    if (IsOldNews()) {
        Object().SetActive(false);
        co_return;
    }
    if (_button) _button->SetInput(true);
    if (AudioSystem::Instance) AudioSystem::Instance->PlayEffectSound(CommonSounds::global_task);
    co_await Slide(ShowDestinationX());
    for (float stayed = 0; stayed < StaySeconds && !_mustSkip && (_isAskedFor || !IsOutOfPlace());) {
        if (!_isAskedFor && stayed >= ReadSeconds && InterfaceController::IsLineToBeRead())
            break;  // it may lie over that
        if (!_isPause) stayed += Clock::Get().RealDelta();
        Object().SetLocalPosition({ShowDestinationX(), Object().LocalPosition().y});  // the screen may have changed
        co_await NextFrame();
    }
    if (!_mustSkip) co_await Slide(_hideDestinationX);
    Object().SetActive(false);
}

float GameTaskController::ShowDestinationX() const { return _hideDestinationX - UiRect::BoxOf(Object()).Size().x; }

// A press ends the slide, not more.
Routine GameTaskController::Slide(float toX) {
    const float fromX = Object().LocalPosition().x;
    const float way = std::abs(toX - fromX);
    for (float gone = 0; gone < way && !std::exchange(_mustSkip, false);) {
        gone = std::min(way, gone + Speed * Clock::Get().RealDelta());
        Object().SetLocalPosition({fromX + std::copysign(gone, toX - fromX), Object().LocalPosition().y});
        co_await NextFrame();
    }
    Object().SetLocalPosition({toX, Object().LocalPosition().y});
}

void GameTaskController::OnUpdate() {
    if (Input::Get().WasPressed()) OnOthersGoOn();
}

// However it came to its end.
void GameTaskController::OnDisabled() {
    if (!std::exchange(_isCoroutineRunning, false)) return;
    Object().SetLocalPosition({_hideDestinationX, Object().LocalPosition().y});
    _mustSkip = _isPause = _isAskedFor = _isWaitedFor = false;
    SetTexts("CurrentTask", "");
    if (_button) _button->SetInput(false);
    if (_onComplete) _onComplete();
    OnTaskHidden();
}

REGISTER_COMPONENT(GameTaskSkipButton);
REGISTER_COMPONENT(GameTaskController);
