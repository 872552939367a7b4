#include "story/comics_controller.h"

#include "core/analytics.h"
#include "core/localization.h"
#include "core/sound/audio_system.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/sound/audio_clip.h"
#include "engine/text/text.h"
#include "engine/ui/canvas_group.h"
#include "interface/interface_controller.h"
#include "kits/acting.h"

namespace {

constexpr float FrameFadeTime = 0.5f, SlideTime = 1, SubtitleTime = 0.3f;

}  // namespace

// ---- a frame

void ComicsTask::Remember() {
    if (std::exchange(_isRemembered, true)) return;
    _wasActive = Object().IsActive();
    _startPosition = Object().Position();
    if (_type == ComicsTaskType::alpha) {  // an author may have left it to be seen
        CanvasGroup& group = CanvasGroup::Of(Object());
        if (group.Alpha() == 1) group.SetAlpha(0);
    }
    if (const auto* group = Object().Get<CanvasGroup>()) _startAlpha = group->Alpha();
}

void ComicsTask::Reset() {
    auto* const group = Object().Get<CanvasGroup>();
    Tween::KillAllOf(&Object());
    Object().SetActive(_wasActive);
    Object().SetPosition(_startPosition);
    if (!group) return;
    Tween::KillAllOf(group);
    group->SetAlpha(_startAlpha);
}

// ---- the page

void ComicsController::OnEnabled() {
    _quiet = InterfaceController::KeepQuiet();
    CanvasGroup::Of(Object()).SetAlpha(0);  // it fades in, however it was left
    if (currentEvent == 0 && _subtitleCanvasGroup) {
        Tween::KillAllOf(_subtitleCanvasGroup);
        _subtitleCanvasGroup->SetAlpha(0);
        if (_subtitle) _subtitle->SetText("");
    }
    StartRoutine(Begin());
}

Routine ComicsController::Begin() {
    co_await EndOfFrame();
    for (const auto& frame : _frames)
        if (frame) frame->Remember();
    _isStarted = true;
    _isEnding = false;
    AwaitNextFrame(_time);
    if (AudioSystem* const audio = AudioSystem::Instance.Get()) {
        if (_music) audio->PlayMusic(_music, true);
        if (_specialEffects) AudioSystem::PlayEffectSound(_specialEffects);
        if (_environment) AudioSystem::PlayEnvironmentSound(_environment, true);
    }
    Tween::Fade(&CanvasGroup::Of(Object()), 1, FrameFadeTime);
    CommonAnalyticsEvents::StartCutSceneReport(Object().Name());
}

void ComicsController::AwaitNextFrame(float seconds) {
    _frameTimer.Stop();
    if (seconds > 0) _frameTimer = StartRoutine(ShowNextFrameAfter(seconds));
}

Routine ComicsController::ShowNextFrameAfter(float seconds) {
    co_await Seconds(seconds);
    ShowNextFrame();
}

void ComicsController::ShowNextFrame() {
    if (!_isStarted || _isEnding) return;
    if (currentEvent >= _frames.size()) {
        _isEnding = true;
        _frameTimer.Stop();
        Tween::Fade(&CanvasGroup::Of(Object()), 0, FrameFadeTime).TiedTo(this).OnComplete([this] { End(); });
        return;
    }
    const std::size_t index = currentEvent++;
    const ComicsTask* const frame = _frames[index].Get();
    if (!frame) return AwaitNextFrame(0.01f);
    ShowSubtitle(frame->SubKey());
    if (frame->Sound()) AudioSystem::PlayEffectSound(frame->Sound());
    Appear(frame->Object());
    if (frame->Type() == ComicsTaskType::alpha) {
        Tween::Fade(frame->Object().Get<CanvasGroup>(), 1, FrameFadeTime).TiedTo(this).OnComplete([this, index] {
            if (_frames[index] && _frames[index]->CoversOthers()) HideThoseBefore(index);
        });
    } else if (index < _targets.size() && _targets[index]) {
        Tween::Move(&frame->Object(), _targets[index]->Position(), SlideTime).Snapping();
    }
    AwaitNextFrame(frame->Time());
}

void ComicsController::HideThoseBefore(std::size_t index) {
    for (std::size_t before = 0; before < index; ++before)
        if (_frames[before]) _frames[before]->Object().SetActive(false);
}

void ComicsController::ShowSubtitle(const std::string& key) {
    if (!_subtitle || !_subtitleCanvasGroup) return;
    Tween::KillAllOf(_subtitleCanvasGroup);
    if (key.empty()) {
        Tween::Fade(_subtitleCanvasGroup, 0, SubtitleTime).OnComplete([text = _subtitle] { text->SetText(""); });
    } else {
        Appear(_subtitle);
        _subtitle->SetText(LocalizationController::GetLocalizedString("Voiceovers", key));
        Tween::Fade(_subtitleCanvasGroup, 1, SubtitleTime);
    }
}

void ComicsController::End() {
    if (_winObject) _winObject->SetActive(true);
    Object().SetActive(false);
    currentEvent = 0;
    for (const auto& frame : _frames)
        if (frame) frame->Reset();
    if (AudioSystem::Instance) AudioSystem::Instance->ResumeAutoplayMusic();
    OnComplete();
}

void ComicsController::OnDisabled() {
    _quiet.reset();
    if (!std::exchange(_isStarted, false)) return;
    if (AudioSystem* const audio = AudioSystem::Instance.Get()) {
        if (_music) audio->StopMusic(_music);
        if (_specialEffects) AudioSystem::StopAllEffects();
        if (_environment) audio->StopAllEnvironments();
    }
    CommonAnalyticsEvents::EndCutSceneReport(Object().Name(), false);
}

void ComicsController::Load() { Object().SetActive(false); }

REGISTER_COMPONENT(ComicsTask);
REGISTER_COMPONENT(ComicsController);
