#include "minigames/speaking_tube/speaking_tube.h"

#include "core/spine_utils.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"

namespace {

constexpr float TweenTime = 0.5f;

void Show(const Ref<CanvasGroup>& group, bool isShown) {
    group->Object().SetActive(isShown);
    group->SetAlpha(isShown ? 1 : 0);
}

}  // namespace

// ---- the state

void MgVedovurudsStoryStage::Init() {
    Landing::Init();
    _dialogueTranscription->Init();
    _dialogueTranscription->OnDialogueLineStart.Add(this, &MgVedovurudsStoryStage::PlayStoryAnimation);
    _dialogueTranscription->OnDialogueLineEnd.Add(this, &MgVedovurudsStoryStage::StopStoryAnimation);
    _dialogueTranscription->OnDialogueEnd.Add(this, &MgVedovurudsStoryStage::SetStoryTold);
}

// Nobody has to hear it again for a reset.
MgVedovurudsStoryState MgVedovurudsStoryStage::GetDefaultState() {
    State state = Landing::GetDefaultState();
    state.IsStoryTold = _state.IsStoryTold;
    state.IsSwapItemSet = _state.IsSwapItemSet;
    return state;
}

MgVedovurudsStoryState MgVedovurudsStoryStage::GetSolvedState() const {
    State state = Landing::GetSolvedState();
    state.IsStoryTold = state.IsSwapItemSet = true;
    return state;
}

void MgVedovurudsStoryStage::ShowState(const State& state) {
    Landing::ShowState(state);
    _dialogueTranscription->Stop();
    StopStoryAnimation();  // it may have been broken off
    Show(_dialoguePanel, false);
    Show(_swapElements, state.IsSwapItemSet);
}

// ---- the tale

Routine MgVedovurudsStoryStage::Run() {
    if (!_state.IsStoryTold) {
        _dialoguePanel->Object().SetActive(true);
        _dialogueTranscription->PlayDialogue();
        co_await Tween::Fade(_dialoguePanel, 1, TweenTime).TiedTo(Object());
    } else if (!_state.IsSwapItemSet) {
        Play(MoveToStartPositions());
    }
}

void MgVedovurudsStoryStage::PlayStoryAnimation() {
    StartRoutine(LockWhileItBegins());
    SpineUtils::TryPlayAnimation(_main, _vedovurudLipSync, true);
}

void MgVedovurudsStoryStage::StopStoryAnimation() { SpineUtils::TryPlayAnimation(_main, _vedovurudStatic, true); }

Routine MgVedovurudsStoryStage::LockWhileItBegins() {
    const InputLock::Token lock = InputLock::Get().Take(&_listening);
    co_await Seconds(_dialogueTranscription->GetDialogueLineLockTime());
}

void MgVedovurudsStoryStage::SetStoryTold() {
    if (_state.IsStoryTold) return;
    _state.IsStoryTold = true;
    RaiseStateUpdateEvent();
    Play(SetUpSwapItems());
}

Routine MgVedovurudsStoryStage::SetUpSwapItems() {
    co_await Tween::Fade(_dialoguePanel, 0, TweenTime).TiedTo(Object());
    Show(_dialoguePanel, false);
    co_await MoveToStartPositions();
}

// One after another they fall out of the tube and to where it said they were.
Routine MgVedovurudsStoryStage::MoveToStartPositions() {
    Show(_swapElements, true);
    for (const auto& item : Pieces()) item->Object().SetActive(false);
    for (int i = 0; i < static_cast<int>(Pieces().size()); ++i) {
        SceneObject& item = Pieces()[i]->Object();
        item.SetActive(true);
        item.SetPosition(_mouth->Position());
        item.SetLocalScale(Vec3{0.2f, 0.2f, 1});
        Tween::Scale(item, 1, TravelTime()).TiedTo(item);
        PlayIfSet(_fallSound);
        SendTo(item, Spot(PlaceOf(i), item), TravelTime());
        co_await Seconds(i + 1 == static_cast<int>(Pieces().size()) ? TravelTime() : 0.25f);
    }
    _state.IsSwapItemSet = true;
    RaiseStateUpdateEvent();
}

// ---- the end

Routine MgVedovurudsStoryStage::HangUp() {
    const InputLock::Token lock = InputLock::Get().Take(&_listening);
    if (const auto* ring = _main ? _main->FindAnimation(_giveRing) : nullptr) {
        SpineUtils::TryPlayAnimation(_main, _giveRing);
        co_await Seconds(ring->length);
        StopStoryAnimation();
    }
    OnStageCompleted();
}

REGISTER_COMPONENT(MgVedovurudsStoryStage);
