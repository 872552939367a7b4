#include "minigames/speaking_tube/speaking_tube.h"

#include "core/player_info.h"
#include "core/spine_utils.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "scenes/actions/on_enable_event.h"

namespace MiniGames::mg_vedovurudsstory::Scripts {

namespace {

constexpr float TweenTime = 0.5f;

void Show(const Ref<CanvasGroup>& group, bool isShown) {
    group->Object().SetActive(isShown);
    group->SetAlpha(isShown ? 1 : 0);
}

}  // namespace

void MgVedovurudsStorySwapItem::ShowPicked(bool isPicked) { ShowIfSet(_clickLight, {}, isPicked); }

void MgVedovurudsStorySwapItem::ShowRight(bool isRight) {
    for (const auto& plain : {_outLine, _light}) ShowIfSet(plain, {}, !isRight);
    for (const auto& right : {_correctOutLine, _correctLight}) ShowIfSet(right, {}, isRight);
}

// ---- the state

void MgVedovurudsStoryStage::Init() {
    Landing::Init();
    IsSkippableInChain = false;  // each tale by itself
    for (const auto& item : Pieces()) _flyFrom.push_back(::PlaceOf(item->Object()));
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
    state.ItemsCount = static_cast<int>(Pieces().size());
    return state;
}

MgVedovurudsStoryState MgVedovurudsStoryStage::GetSolvedState() const {
    State state = Landing::GetSolvedState();
    state.IsStoryTold = state.IsSwapItemSet = true;
    return state;
}

void MgVedovurudsStoryStage::ShowState(const State& state) {
    Object().SetActive(true);
    Appear(_main);
    Landing::ShowState(state);
    _dialogueTranscription->Stop();  // it may have been broken off
    Show(_dialoguePanel, false);
    Show(_swapElements, state.IsSwapItemSet && (IsUnderWay() || !CheckWin()));  // they have faded out since
}

// ---- the tale

Routine MgVedovurudsStoryStage::Run() {
    if (IsTelling()) {
        _dialoguePanel->Object().SetActive(true);
        _dialogueTranscription->SetDialogueIndex(0);
        _dialogueTranscription->PlayDialogue();
        co_await Tween::Fade(_dialoguePanel, 1, TweenTime).TiedTo(Object());
    } else if (!_state.IsSwapItemSet) {
        Play(MoveToStartPositions());
    }
}

void MgVedovurudsStoryStage::PlayStoryAnimation(int dialogue) {
    StartRoutine(LockWithDelayedUnlock());
    _speaking = StartRoutine(Speak(AnimationNames().VedovurudLipSyncs[dialogue]));
}

Routine MgVedovurudsStoryStage::Speak(std::string animation) {
    const auto speech = SpineUtils::TryPlayAnimation(_main, animation);
    if (speech) co_await Seconds(speech->Animation().length);
    SpineUtils::TryPlayAnimation(_main, AnimationNames().vedovurudStatic, true);
}

void MgVedovurudsStoryStage::StopStoryAnimation() {
    _speaking.Stop();
    SpineUtils::TryPlayAnimation(_main, AnimationNames().vedovurudStatic, true);
}

Routine MgVedovurudsStoryStage::LockWithDelayedUnlock() {
    const InputLock::Token lock = InputLock::Get().Take(&_listening);
    co_await Seconds(_dialogueTranscription->GetDialogueLineLockTime());
}

void MgVedovurudsStoryStage::SetStoryTold(int /*dialogue*/) {
    if (!IsTelling()) return;
    _state.IsStoryTold = true;
    RaiseStateUpdateEvent();
    Play(SetUpSwapItems());
}

Routine MgVedovurudsStoryStage::SetUpSwapItems() {
    co_await Tween::Fade(_dialoguePanel, 0, TweenTime).TiedTo(Object());
    Show(_dialoguePanel, false);
    co_await MoveToStartPositions();
}

Routine MgVedovurudsStoryStage::MoveToStartPositions() {
    Show(_swapElements, true);
    PlayIfSet(_flySound);
    Tween last;
    for (int i = 0; i < static_cast<int>(Pieces().size()); ++i) {
        SceneObject& item = Pieces()[i]->Object();
        PutOn(item, _flyFrom[i]);
        last = SendTo(item, Spot(PlaceOf(i), item), TravelTime()).TiedTo(Object());
    }
    co_await last;
    _state.IsSwapItemSet = true;
    RaiseStateUpdateEvent();
}

// ---- skips and the end

bool MgVedovurudsStoryStage::AsksToBeHeardOut() const {
    if (!IsTelling() || _isSkippableOnDialog) return false;
    if (!_blockSkipBbtKey.empty()) InterfaceController::ShowBbtRequest(_blockSkipBbtKey);
    return true;
}

// A tale that is broken off leaves nothing to be put right, and what it was about may be seen beside the items.
Routine MgVedovurudsStoryStage::Skip(bool isChained) {
    if (!IsTelling()) co_return co_await Landing::Skip(isChained);
    _dialogueTranscription->Stop();
    for (int i = 0; i < static_cast<int>(Pieces().size()); ++i) ShowRight(i, true);
    co_await Tween::Fade(_dialoguePanel, 0, TweenTime).TiedTo(Object());
    Show(_dialoguePanel, false);
    _state = GetSolvedState();
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

Routine MgVedovurudsStoryStage::FadeItems() { co_await Tween::Fade(_swapElements, 0, TweenTime).TiedTo(Object()); }

Routine MgVedovurudsStoryFirstStage::Farewell() {
    if (_lookTime > 0) co_await Seconds(_lookTime);
    co_await FadeItems();
}

void MgVedovurudsStorySecondStage::Init() {
    MgVedovurudsStoryStage::Init();
    if (_onEnableEvent) _onEnableEvent->OnEnableEventComplete.Add(this, &MgVedovurudsStorySecondStage::UnLock);
}

Routine MgVedovurudsStorySecondStage::PlayGiveRingAnimation() {
    _lock = InputLock::Get().Take(&_lock);
    co_await FadeItems();
    const auto ring = SpineUtils::TryPlayAnimation(_main, _secondStageAnimationNames.give_queenssignetring);
    if (ring) co_await Seconds(ring->Animation().length);
    StopStoryAnimation();
    OnStageCompleted();
    if (!_onEnableEvent || PlayerInfo::CurrentLevelMode() == LevelMode::replayMG) UnLock();
}

void MgVedovurudsStorySecondStage::OnDisabled() {
    MgVedovurudsStoryStage::OnDisabled();
    UnLock();
}

// ---- the manager

void MgVedovurudsStoryStagedManager::SkipMg() {
    if (!RefusesSkip()) MgStagedManager::SkipMg();
}

void MgVedovurudsStoryStagedManager::ResetMg() {
    if (Tale() && Tale()->IsTelling())
        Tale()->AsksToBeHeardOut();
    else
        MgStagedManager::ResetMg();
}

// The other tales are told, or wait for their turn.
void MgVedovurudsStoryStagedManager::LoadGame() {
    for (const auto& tale : _stages.Stages())
        if (tale != &_stages.Current()) tale->Object().SetActive(false);
    MgStagedManager::LoadGame();
}

// What has been told is put away for the next tale.
void MgVedovurudsStoryStagedManager::GoToNextStage() {
    SceneObject& told = _stages.Current().Object();
    MgStagedManager::GoToNextStage();
    if (&_stages.Current().Object() != &told) told.SetActive(false);
}

}  // namespace MiniGames::mg_vedovurudsstory::Scripts

REGISTER_COMPONENT(MiniGames::mg_vedovurudsstory::Scripts::MgVedovurudsStorySwapItem);
REGISTER_COMPONENT(MiniGames::mg_vedovurudsstory::Scripts::MgVedovurudsStoryContainer);
REGISTER_COMPONENT(MiniGames::mg_vedovurudsstory::Scripts::MgVedovurudsStorySwapController);
REGISTER_COMPONENT(MiniGames::mg_vedovurudsstory::Scripts::MgVedovurudsStoryFirstStage);
REGISTER_COMPONENT(MiniGames::mg_vedovurudsstory::Scripts::MgVedovurudsStorySecondStage);
REGISTER_COMPONENT(MiniGames::mg_vedovurudsstory::Scripts::MgVedovurudsStoryStagedManager);
