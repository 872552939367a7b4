#include "story/flashback_controller.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/base/random.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/raw_image.h"
#include "interface/video_controller.h"
#include "kits/groups.h"
#include "kits/pictures.h"
#include "scenes/actions/executor.h"
#include "scenes/actions/late_steps.h"

namespace {

constexpr float DriftTime = 5, DriftScale = 1.1f;

}  // namespace

// What is carried along remembers only once, wherever it is opened.
std::string FlashbackController::SeenKey() const {
    return _saveKey + Object().Name() + PlayerInfo::GetEventObjectSaveDestination(Object());
}

// Nothing else leads to what its end brings about.
static Routine MakeUpFor(Ref<SceneObject> end) {
    co_await Until{[] { return !SceneTransition::IsLoadingInProgress(); }};
    if (LateSteps::IsOwed(end.Get())) end->SetActive(true);
}

void FlashbackController::OnEnabled() {
    if (SaverAdapter::HasKey(SeenKey())) {
        Executor::Host(MakeUpFor(_winObject));
        return Leave();
    }
    if (_videoKeys.empty()) Report::Warning("array of videos in flashback controller not filled");
    if (_skipButton) _skip = _skipButton->OnClick.Listen([this] { OnSkipClick(); });
    if (VideoController::Instance)  // which may lie above
        _press = VideoController::Instance->OnPressed.Listen([this](const auto& event) { OnPointerClick(event); });
    LiftSkipButton();
    _currentFlashback = this;
    _isPlaying = true;
    ShowVideo(0);
}

// While the films run it is seen over them, on whatever canvas it stands.
void FlashbackController::LiftSkipButton() {
    if (!_skipButton || !VideoController::Instance) return;
    SceneObject& button = _skipButton->Object();
    ShowGroupsOf(button, Object());
    button.SetActive(true);
    const auto* films = VideoController::Instance->Object().GetInParents<Canvas>();
    const auto* around = button.GetInParents<Canvas>(Search::WithInactive);
    if (!films || (!_lift && around && around->GetSorting() > films->GetSorting())) return;
    if (!_lift) _lift = button.Get<Canvas>() ? button.Get<Canvas>() : &button.AddComponent<Canvas>();
    _lift->SetSortingOrder(films->SortingOrder() + 1);
    _lift->SetOverridesSorting(true);
}

void FlashbackController::LowerSkipButton() {
    if (_lift) _lift->SetOverridesSorting(false);
}

void FlashbackController::ShowVideo(std::size_t index) {
    if (index >= _videoKeys.size() || !_isPlaying || !VideoController::Instance) return End();
    _next = index + 1;
    const Ref<FlashbackController> self = this;
    VideoController::Instance->PlayClipWithSubtitles(
        _videoKeys[index],
        [self, index] {
            if (self && self->_currentFlashback == self) self->ShowVideo(index + 1);
        },
        [self] {
            if (self) self->_drift = self->StartRoutine(self->Drift());
        });
}

Routine FlashbackController::Drift() {
    SceneObject* const picture = &VideoController::Instance->Picture()->Object();
    while (true) {
        const Vec3 place{static_cast<float>(Random::Get().Range(-65, 65)),
                         static_cast<float>(Random::Get().Range(-34, 34))};
        _tweens[0] = Tween::Scale(picture, DriftScale, DriftTime).Ease(Ease::SineInOut);
        _tweens[1] = Tween::MoveLocal(picture, place, DriftTime).Ease(Ease::SineInOut);
        co_await _tweens[1];
    }
}

void FlashbackController::StopDrift() {
    if (!_drift.IsRunning()) return;
    _drift.Stop();
    for (Tween& tween : _tweens) tween.Kill();
    if (!VideoController::Instance) return;
    SceneObject& picture = VideoController::Instance->Picture()->Object();
    picture.SetLocalPosition({});
    picture.SetLocalScale({1, 1, 1});
}

void FlashbackController::OnPointerClick(const PointerEvent&) {
    if (!_isPlaying) return;
    AudioSystem::PlayEffectSound(CommonSounds::flashback_click);
    FinishVideo();
    const bool goesOn = _next < _videoKeys.size();  // then the place isn't seen in between
    if (goesOn && VideoController::Instance) VideoController::Instance->SetFaderActive();
}

void FlashbackController::OnSkipClick() {
    _isPlaying = false;
    FinishVideo();
}

void FlashbackController::SkipCurrentFlashback() {
    if (_currentFlashback) _currentFlashback->OnSkipClick();
}

void FlashbackController::FinishVideo() {
    StopDrift();
    if (VideoController::Instance) VideoController::Instance->SkipVideo(true);
}

void FlashbackController::End() {
    _isPlaying = false;
    _currentFlashback = nullptr;
    LowerSkipButton();
    SaverAdapter::SetBool(SeenKey(), true);
    SaverAdapter::Save();
    if (_winObject) _winObject->SetActive(true);
    Leave();
}

// What it was played on may lie over the whole place, which is pressed again now.
void FlashbackController::Leave() {
    if (_back) _back->SetActive(false);
    if (_skipButton) _skipButton->Object().SetActive(false);
    TakePresses(Object(), false);
}

// The player leaves in the middle, and will see it again.
void FlashbackController::OnDisabled() {
    if (_currentFlashback != this) return;
    _currentFlashback = nullptr;
    LowerSkipButton();
    FinishVideo();
}

REGISTER_COMPONENT(FlashbackController);
