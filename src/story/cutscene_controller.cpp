#include "story/cutscene_controller.h"

#include "core/camera_controller.h"
#include "core/helpers.h"
#include "core/localization.h"
#include "engine/animation/tween.h"
#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_rect.h"
#include "interface/dialogue_events.h"
#include "interface/game_task_controller.h"
#include "interface/interface_controller.h"
#include "kits/acting.h"
#include "kits/groups.h"
#include "kits/in_front.h"
#include "scenes/actions/executor.h"
#include "story/time_to_see.h"

#include <utility>

namespace {

constexpr float CutSceneFadeTime = 0.2f;

}  // namespace

// It isn't seen before it is told, though an author may have left it on.
void CutsceneController::OnCreated() {
    if (!_isShown) Object().SetActive(false);
}

void CutsceneController::Show(std::function<void()> onComplete) {
    if (_isShown) return;
    _isShown = true;
    _isEnding = false;
    _currentCutscene = this;
    _onComplete = std::move(onComplete);
    Object().SetActive(true);
    if (_skipButton) _skip = Appear(_skipButton)->OnClick.Listen([this] { Skip(); });
    for (const auto& text : {_textOutput, _textOutput2})
        if (text) Appear(text)->SetText("");
    if (_shade) CanvasGroup::Of(*_shade).SetAlpha(0);
    for (const Stage& stage : _stages) {
        if (!stage.Picture) continue;
        ShowGroupsOf(stage.Picture->Object(), Object());
        Appear(stage.Picture)->SetAlpha(0);
    }
    BringWordsInFront();
    InterfaceController::HideTaskBanner();
    _quiet = InterfaceController::KeepQuiet();
    _isInTalk = DialogueEvents::IsDialogueActive() && InterfaceController::GetActivePanel().empty();
    if (_isInTalk)
        _talkEnd = DialogueEvents::OnDialogueFinish.Listen([this] { PutInterfaceAway(); });  // it has just come back
    else
        PutInterfaceAway();
    StartRoutine(Play());
}

void CutsceneController::PutInterfaceAway() {
    _isInTalk = false;
    InterfaceController::MemoryzeState();
    InterfaceController::SetInterfaceVisibleRequest(false);
}

// The pictures that a scene adds come after what its prefab has.
void CutsceneController::BringWordsInFront() const {
    std::vector<SceneObject*> words, pictures;
    const auto add = [&words](const auto& part) {
        if (part) words.push_back(&ObjectOf(*part));
    };
    add(_shade), add(_textOutput), add(_textOutput2), add(_skipButton);
    for (const Stage& stage : _stages)
        if (stage.Picture)
            for (const Image* image : stage.Picture->Object().GetAllInChildren<Image>(Search::WithInactive))
                pictures.push_back(&image->Object());
    BringInFront(words, pictures);
}

Routine CutsceneController::Play() {
    {
        const InputLock::Token lock = InputLock::Get().Take(this);
        co_await Tween::Fade(&CanvasGroup::Of(Object()), 1, CutSceneFadeTime);
    }
    const Stage* former = nullptr;
    for (const Stage& stage : _stages) {
        if (former && former->Picture && former->Picture != stage.Picture)
            Tween::Fade(former->Picture, 0, CutSceneFadeTime);
        former = &stage;
        Begin(stage);
        const bool isToldMore = !stage.SubtitleKey.empty() || stage.Picture || stage.Voice;
        if (&stage == &_stages.back() && !isToldMore) _wayBack = InputLock::Get().TakeToPlay(&_wayBack);
        co_await See(stage);
    }
    Complete();
}

// Whoever has read a line goes on by a press, as in every talk.
Routine CutsceneController::See(const Stage& stage) {
    for (float seen = 0; seen < stage.Duration; seen += Clock::Get().Delta()) {
        co_await NextFrame();
        if (seen > TimeToSee && !stage.SubtitleKey.empty() && Input::Get().WasPressed()) co_return;
    }
}

bool CutsceneController::TakesHit(Vec2 position) const {
    const auto* skip = _skipButton ? _skipButton->Object().Get<UiRect>() : nullptr;
    return !InputLock::Get().IsHeldBy(&_wayBack) || (skip && skip->Contains(position));
}

void CutsceneController::Begin(const Stage& stage) {
    _tasks.push_back(Executor::Host(stage.Tasks.ExecuteTasks()));
    if (stage.Picture) Tween::Fade(stage.Picture, 1, CutSceneFadeTime);
    if (stage.Voice) AudioSystem::PlayVoice(stage.Voice, true);
    ShowSubtitle(stage.SubtitleKey);
}

void CutsceneController::ShowSubtitle(const std::string& key) {
    if (_shade) Tween::Fade(&CanvasGroup::Of(*_shade), key.empty() ? 0 : 1, CutSceneFadeTime);
    Ref<Text> next = _isOddText ? _textOutput : _textOutput2, last = _isOddText ? _textOutput2 : _textOutput;
    _isOddText = !_isOddText;
    if (!next) std::swap(next, last);  // there may be only one
    if (!next) return;
    next->SetText(key.empty() ? "" : LocalizationController::GetLocalizedString("Voiceovers", key));
    Helpers::SetColor(next, RGBA::Alpha, 0);
    Tween::Fade(next, 1, CutSceneFadeTime);
    if (last) Tween::Fade(last, 0, CutSceneFadeTime);
}

void CutsceneController::Skip() {
    if (!_isShown || _isEnding) return;
    StopAllRoutines();
    StopTasks();
    AudioSystem::StopAllVoices(false);
    for (const Stage& stage : _stages) stage.Tasks.SkipTasks();
    Complete();
}

void CutsceneController::SkipCurrentCutscene() {
    if (_currentCutscene) _currentCutscene->Skip();
}

void CutsceneController::StopTasks() {
    for (RoutineHandle& task : _tasks) task.Stop();
    _tasks.clear();
}

void CutsceneController::LoadTasks() const {
    for (const Stage& stage : _stages) stage.Tasks.Load();
}

void CutsceneController::Complete() {
    _isEnding = true;
    const auto close = [this, lock = InputLock::Get().Take(this)] { Close(); };
    Tween::Fade(&CanvasGroup::Of(Object()), 0, CutSceneFadeTime).TiedTo(this).OnComplete(close);
}

void CutsceneController::Close() {
    const auto onComplete = std::exchange(_onComplete, {});
    Object().SetActive(false);
    if (onComplete) onComplete();
}

namespace {

void ShowWholePlace() {
    Camera* const camera = CameraController::Instance ? CameraController::Instance->GetCamera() : nullptr;
    if (!camera) return;
    Tween::KillAllOf(camera);
    Tween::KillAllOf(&camera->Object());
    CameraController::Instance->ShowWhole();
}

}  // namespace

// Whichever way it ends, the place is seen as before.
void CutsceneController::OnDisabled() {
    if (!std::exchange(_isShown, false)) return;
    _currentCutscene = nullptr;
    _onComplete = {};
    _skip = _talkEnd = {};
    _wayBack.Release();
    _quiet.reset();
    ShowWholePlace();
    if (!_isInTalk) InterfaceController::RestoreState();
}

REGISTER_COMPONENT(CutsceneController);
