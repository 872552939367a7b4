#include "story/diary/diary_manager.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/scene_transition.h"
#include "core/sound/audio_system.h"
#include "engine/animation/animator.h"
#include "engine/base/random.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/strings.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "interface/bbt_controller.h"
#include "interface/dialogue_events.h"
#include "interface/game_task_controller.h"
#include "interface/interface_controller.h"
#include "scenes/panel_back_button.h"

#include <deque>
#include <iterator>
#include <sstream>

namespace {

const std::string StateKey = "diaryState", UnreadKey = "diaryUnread", LockKey = "Conclusions_Open",
                  AskedKey = "Conclusions_Asked";

bool IsLocked() { return SaverAdapter::GetBool(LockKey); }

// What is still to be asked: whoever leaves before a calm moment comes is asked when they come back.
std::vector<std::string> Asked() {
    std::istringstream names(SaverAdapter::GetString(AskedKey));
    return {std::istream_iterator<std::string>(names), {}};
}

void SetAsked(const std::string& question, bool isAsked) {
    std::string names;
    for (const std::string& other : Asked())
        if (other != question) names += other + " ";
    if (isAsked) names += question;
    if (!names.empty())
        SaverAdapter::SetString(AskedKey, names);
    else if (SaverAdapter::HasKey(AskedKey))
        SaverAdapter::DeleteKey(AskedKey);
}

// Its text may also stand among those of the places.
void Say(const std::string& line) {
    const bool isOfNotebook = Strings::Get().Has(DiaryLines::Texts, line);
    if (!line.empty()) InterfaceController::ShowBbtRequest(line, isOfNotebook ? DiaryLines::Texts : "");
}

// Nobody talks, nothing moves, and what was said has been read.
bool IsCalm() {
    const BbtController* line = InterfaceController::Bbt();
    return !InputLock::Get().IsHeld() && !DialogueEvents::IsDialogueActive() &&
           !SceneTransition::IsLoadingInProgress() && !InterfaceController::IsRequestPerforming() &&
           InterfaceController::GetQueueSize() == 0 && !(line && line->IsToBeRead()) && PlayerInfo::Instance &&
           !PlayerInfo::Instance->ActiveNote;
}

bool HasHappened(const std::string& event) {
    const auto slash = event.find('/');
    return slash != std::string::npos && PlayerInfo::HasHappened(event.substr(0, slash), event.substr(slash + 1));
}

}  // namespace

// ---- as one of the game's systems

void DiaryManager::Initialize() {
    for (const auto& button : {_diaryUIButton, _diaryExitButton, _diaryInventoryExitButton})
        if (button) button->OnClick.Add(this, &DiaryManager::DiaryUIState);
    std::erase(_diaryLayers, nullptr);
    for (const auto& layer : _diaryLayers) {
        const DiaryName name = layer->SetName();
        if (Button* tab = layer->OpenButton())
            _tabs.push_back(tab->OnClick.Listen([this, name] { MoveTo(name, true); }));
        if (Button* tab = layer->CloseButton())
            _tabs.push_back(tab->OnClick.Listen([this, name] { MoveTo(name, false); }));
    }
    _isInitialized = true;
}

void DiaryManager::Load() {
    SceneTransition::OnSceneLoaded.Add(this, &DiaryManager::OnSceneLoaded);
    PlayerInfo::Instance->OnEventSaved.Add(this, &DiaryManager::WriteWhatHappened);
    PlayerInfo::OnCloseAllOpen.Add(this, &DiaryManager::CloseAtOnce);
    PanelBackButton::OnGoBack.Add(this, &DiaryManager::GoBack);
    DialogueEvents::OnDialogueStart.Add(this, &DiaryManager::CloseAtOnce);
    DialogueEvents::OnDialogueFinish.Add(this, &DiaryManager::GoOnConcluding);
    GameTaskController::IsHeldBack.Add(this, &DiaryManager::HoldBackTask);
    ShowAll();
    _isLoaded = true;
}

void DiaryManager::Unload() {
    SceneTransition::OnSceneLoaded.Remove(this, &DiaryManager::OnSceneLoaded);
    if (PlayerInfo::Instance) PlayerInfo::Instance->OnEventSaved.Remove(this, &DiaryManager::WriteWhatHappened);
    PlayerInfo::OnCloseAllOpen.Remove(this, &DiaryManager::CloseAtOnce);
    PanelBackButton::OnGoBack.Remove(this, &DiaryManager::GoBack);
    DialogueEvents::OnDialogueStart.Remove(this, &DiaryManager::CloseAtOnce);
    DialogueEvents::OnDialogueFinish.Remove(this, &DiaryManager::GoOnConcluding);
    GameTaskController::IsHeldBack.Remove(this, &DiaryManager::HoldBackTask);
    StopAllRoutines();  // what waits for a calm moment would find one in the menu
    CloseAtOnce();
    _isLoaded = false;
}

// Another place may belong to another story, which has notes of its own.
void DiaryManager::OnSceneLoaded(const std::string& sceneName) {
    ShowAll();
    if (_diaryUiAnimator) _diaryUiAnimator->Play("static_folder");
    if (sceneName == "BonusRoom" || !PlayerInfo::Instance->IsStoryMode) return;
    WriteWhatHappened();
    for (const std::string& question : Asked()) AddNote(DiaryName::Conclusions, question);
    for (const std::string& event : PlayerInfo::EventsDone(sceneName))  // won before there was a notebook
        if (event.starts_with("win_") && Strings::Get().Has(DiaryLines::Texts, event)) AddNote(DiaryName::Janet, event);
    GoOnConcluding();
}

void DiaryManager::GoOnConcluding() {
    if (IsLocked()) ConclusionSequence();
}

void DiaryManager::ShowAll() {
    for (const auto& layer : _diaryLayers) layer->ShowNotes();
    ShowTabs();
    ShowButton();
}

// Nothing may lie over what is hidden, nor over the museum's boards, which are as large as the picture.
void DiaryManager::ShowButton() const {
    const std::string scene = SceneTransition::CurrentSceneName();
    const bool isThere = SaverAdapter::GetBool(StateKey) && PlayerInfo::Instance->IsStoryMode &&
                         (SceneKind::IsRoom(scene) ||
                          (SceneKind::IsGame(scene) && PlayerInfo::CurrentLevelMode() == LevelMode::standart));
    if (_diaryUIButton) _diaryUIButton->Object().SetActive(isThere);
    if (_unread) _unread->SetActive(SaverAdapter::HasKey(UnreadKey));
}

// ---- notes

// Once the notebook has been begun, all that has happened so far is in it: also what players did before it existed.
void DiaryManager::WriteWhatHappened(const std::string& justNow) {
    if (!PlayerInfo::Instance->IsStoryMode) return;
    std::deque<std::pair<DiaryLayer*, std::string>> news;  // the newest one last
    bool isBegun = SaverAdapter::GetBool(StateKey);
    for (const auto& layer : _diaryLayers)
        for (const auto& [note, own] : layer->SetObjects()) {
            if (own.event.empty() || layer->HasNote(note) || !HasHappened(own.event)) continue;
            if (!own.unless.empty() && HasHappened(own.unless)) continue;
            if (own.event.ends_with("/" + justNow))
                news.emplace_back(layer.Get(), note);
            else
                news.emplace_front(layer.Get(), note);
            isBegun = isBegun || own.begins;
        }
    if (!isBegun) return;
    Begin();
    for (const auto& [layer, note] : news) AddNote(layer->SetName(), note);
}

bool DiaryManager::Begin() {
    if (SaverAdapter::GetBool(StateKey)) return false;
    SaverAdapter::SetBool(StateKey, true);
    StartRoutine(SayWhatFor());
    return true;
}

// In the second story she has had it for a while.
Routine DiaryManager::SayWhatFor() const {
    if (PlayerInfo::CurrentLevelMode() != LevelMode::standart) co_return;
    co_await Until{[] { return IsCalm() && !InterfaceController::IsQuiet(); }};
    ShowButton();  // a talk in which it was begun has put back the buttons of before
    if (!_diaryOpen) Say(_initialBbt);
}

void DiaryManager::AddNote(DiaryName diaryName, const std::string& text) {
    if (PlayerInfo::IsStory()) StartRoutine(Add(diaryName, text));  // else it was written long ago
}

Routine DiaryManager::Add(DiaryName name, std::string text) {
    const bool isConclusion = name == DiaryName::Conclusions;
    DiaryLayer* const layer = GetDiary(name);
    if (!layer) co_return Report::Warning("The notebook has no tab " + KeyOf(name));
    if (isConclusion && !layer->HasNote(text)) {
        SetAsked(text, true);
        SaverAdapter::Save();
        co_await Until{[this] { return IsCalm() && !_diaryOpen; }};  // nor is anything else asked
        SetAsked(text, false);
    }
    if (layer->HasNote(text)) co_return;
    if (Begin()) WriteWhatHappened();
    SaverAdapter::SetString(UnreadKey, KeyOf(name));
    layer->AddNote(text);
    ShowTabs();
    ShowButton();
    if (isConclusion) co_return ConclusionSequence();
    if (_diaryUiAnimator && _diaryUiAnimator->IsActiveAndEnabled()) _diaryUiAnimator->Play("open_folder");
}

void DiaryManager::MoveToDiary(SceneObject* object) {
    if (!object) return Report::Warning("Can't move to the diary. The object has been destroyed or is null");
    if (_diaryUiAnimator && _diaryUiAnimator->IsActiveAndEnabled()) _diaryUiAnimator->Play("new_note");
    AudioSystem::PlayEffectSound(CommonSounds::get_inv_sfx);
    object->SetActive(true);
    if (_pickUpEffect) Instantiate(*_pickUpEffect, object).SetActive(true);
    StartRoutine(Fly(object));
}

Routine DiaryManager::Fly(Ref<SceneObject> object) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    co_await Tween::Scale(object, object->LocalScale() * 0.8f, 0.2f);
    if (object && _diaryUIButton) {
        Tween::Scale(object, object->LocalScale() * 0.25f, 1).Ease(Ease::SineIn);
        co_await Tween::Move(object, _diaryUIButton->Object().Position(), 1).Ease(Ease::SineInOut);
    }
    if (object) World::Get().Destroy(*object);
}

// ---- the window

void DiaryManager::DiaryUIState() {
    if (_clicks.IsNew(this)) Toggle();
}

void DiaryManager::Toggle() {
    if (_diaryOpen && IsLocked()) return Say(_conclusionLockBbt);
    SetDiaryState(!_diaryOpen);
}

void DiaryManager::SetDiaryState(bool state) {
    if (_diaryOpen == state) return;
    if (state) WriteWhatHappened();
    if (const auto& sound = state ? _diaryOpenSound : _diaryClosedSound) AudioSystem::PlayRealTime(sound);
    if (!state) return CloseAtOnce();
    InterfaceController::HideTaskBanner();
    _diaryOpen = true;
    _quiet = InterfaceController::KeepQuiet();
    _paper.emplace();
    if (_diaryUI) _diaryUI->SetActive(true);
    _isMapUsable = _mapButton && _mapButton->IsInteractable();
    if (_mapButton) _mapButton->SetInteractable(false);
    TurnToNews();
    if (!IsLocked()) StartTutorial();  // it would cover what is asked there
}

void DiaryManager::CloseAtOnce() {
    if (!std::exchange(_diaryOpen, false)) return;
    _quiet.reset();
    _paper.reset();
    if (_diaryUI) _diaryUI->SetActive(false);
    if (_mapButton) _mapButton->SetInteractable(_isMapUsable);
}

// It opens where something new stands, and what was seen once is no news, even if the game ends now.
void DiaryManager::TurnToNews() {
    const std::string unread = SaverAdapter::GetString(UnreadKey);
    if (unread.empty()) return;
    SaverAdapter::DeleteKey(UnreadKey);
    SaverAdapter::Save();
    if (_unread) _unread->SetActive(false);
    for (const auto& layer : _diaryLayers)
        if (KeyOf(layer->SetName()) == unread) {
            ShowTabs();
            MoveTo(layer->SetName(), true);
            layer->MoveLastAvailable();
        }
}

void DiaryManager::StartTutorial() const { InterfaceController::ShowTutorialRequest("InsideDiarySystemTutorial"); }

void DiaryManager::GoBack(bool& isClosing) {
    if (!_diaryOpen) return;
    isClosing = true;
    Toggle();
}

void DiaryManager::HoldBackTask(bool& isHeldBack) { isHeldBack = isHeldBack || _diaryOpen; }

std::vector<SceneObject*> DiaryManager::DiaryHint() const {
    for (const auto& layer : _diaryLayers)
        for (const auto& page : layer->DiaryPages())
            if (page->Object().IsActiveInHierarchy()) return page->GetHintObject();
    return {};
}

// ---- tabs

DiaryLayer* DiaryManager::GetDiary(DiaryName name) const {
    for (const auto& layer : _diaryLayers)
        if (layer && layer->SetName() == name) return layer.Get();
    return nullptr;
}

// All of them to the right of the book, as long as none has been turned over.
void DiaryManager::ShowTabs() {
    DiaryLayer* open = nullptr;
    for (const auto& layer : _diaryLayers) {
        layer->ShowTab(layer->IsUsed(), false);
        if (!open && layer->Object().IsActive() && layer->IsUsed()) open = layer.Get();
    }
    const auto used = std::ranges::find_if(_diaryLayers, [](const auto& layer) { return layer->IsUsed(); });
    if (!open && used != _diaryLayers.end()) open = used->Get();  // all may have waited for this
    if (!open) return;
    for (const auto& layer : _diaryLayers) layer->Object().SetActive(layer.Get() == open);  // or all were left on
    Turn(open->SetName(), true);
}

void DiaryManager::MoveTo(DiaryName lastElement, bool openTill) {
    const int sounds = static_cast<int>(_pageSwitchSound.size());
    if (const auto& any = sounds ? _pageSwitchSound[Random::Get().Range(0, sounds)] : nullptr)
        AudioSystem::PlayRealTime(any);
    if (!Turn(lastElement, openTill)) return;
    HideAllDiaries();
    GetDiary(lastElement)->Object().SetActive(true);
}

// False if that tab isn't there yet.
bool DiaryManager::Turn(DiaryName lastElement, bool openTill) {
    std::vector<Ref<DiaryLayer>> way = _diaryLayers;
    if (!openTill) std::ranges::reverse(way);
    for (const auto& layer : way) {
        if (!layer->IsUsed()) continue;
        const bool isThere = layer->SetName() == lastElement;
        if (isThere && openTill) return true;
        layer->ShowTab(!openTill, openTill);
        if (isThere) return true;
    }
    return false;
}

void DiaryManager::HideAllDiaries() const {
    for (const auto& layer : _diaryLayers) layer->Object().SetActive(false);
}

// ---- conclusions

void DiaryManager::ConclusionSequence() {
    DiaryLayer* const conclusions = GetDiary(DiaryName::Conclusions);
    if (!conclusions) return;
    SaverAdapter::SetBool(LockKey, true);
    SaverAdapter::Save();
    SetDiaryState(true);
    ShowTabs();
    MoveTo(DiaryName::Conclusions, true);
    conclusions->MoveLastAvailable();
    Say(_conclusionBbt);
}

void DiaryManager::UnlockExit() {
    if (!IsLocked()) return;
    SaverAdapter::SetBool(LockKey, false);
    SaverAdapter::Save();
}

void DiaryManager::ShowConclusionBbt(bool isCorrect) const { Say(isCorrect ? _correctBbt : _incorrectBbt); }
void DiaryManager::ShowHintBbt() const { Say(_hintBbt); }

REGISTER_COMPONENT(DiaryManager);
