#include "frontend/menu/player_windows_controller.h"

#include "core/analytics.h"
#include "core/player_info.h"
#include "core/saving/save_file.h"
#include "core/saving/saver_adapter.h"
#include "engine/animation/tween.h"
#include "engine/base/report.h"
#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/text/unicode.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/text_field.h"
#include "frontend/menu/menu_text.h"
#include "interface/closable.h"
#include "interface/interface_controller.h"
#include "interface/message_window_with_queue_controller.h"

#include <algorithm>

namespace {

constexpr float TweenTime = 0.25f;
const std::string CurrentPlayerKey = "currentPlayer";

std::string SlotKey(int slot) { return "saveSlot" + std::to_string(slot); }

// A file that nobody can be found for any more.
void RemoveWhatIsLeftIn(int slot) {
    try {
        SaverAdapter::LoadPlayerFile(slot);
    } catch (const CorruptedSaveException&) {  // it's kept aside
    }
    SaverAdapter::DeletePlayerFile();
}

}  // namespace

void PlayerWindowsController::Init() {
    ListenToButtons();
    PlayerInfo::OnChapterFinished.Add(this, &PlayerWindowsController::TellOfEnd);
    ReadProfiles();
    if (SaverAdapter::CommonHasKey(CurrentPlayerKey))
        SetCurrentPlayer(std::clamp(SaverAdapter::CommonGetInt(CurrentPlayerKey), 0, PROFILES_COUNT - 1));
    else if (const int lowest = LowestProfile(); lowest >= 0)
        SetCurrentPlayer(lowest);
    else
        ShowCreateProfileWindow(0);
    UpdatePanel();
}

void PlayerWindowsController::ListenToButtons() {
    playerNameInput->OnValueChanged.Add(this, &PlayerWindowsController::OnInputNameValueChanged);
    playerNameInput->OnEndEdit.Add(this, &PlayerWindowsController::OnInputNameEnded);
    _acceptButton->OnClick.Add(this, &PlayerWindowsController::HidePlayersPanel);
    _deleteProfileButton->OnClick.Add(this, &PlayerWindowsController::DeleteProfile);
    _cancelButton->OnClick.Add(this, &PlayerWindowsController::CancelAddingProfile);
    PressedByBackKey::AddTo(_acceptButton);
    PressedByBackKey::AddTo(_cancelButton);
    _listeners.push_back(_OKButton->OnClick.Listen([this] { AddProfile(_createProfileSlotIndex); }));
    for (int slot = 0; slot < static_cast<int>(_playersPanel->Children().size()); ++slot)
        if (Button* button = _playersPanel->Children()[slot]->Get<Button>())
            _listeners.push_back(button->OnClick.Listen([this, slot] { SelectProfile(slot); }));
}

void PlayerWindowsController::ReadProfiles() {
    for (int slot = 0; slot < PROFILES_COUNT; ++slot) _profiles[slot] = SaverAdapter::PlayerName(slot);
}

// ---- choosing

void PlayerWindowsController::SetCurrentPlayer(int playerIndex) {
    _currentPlayer = playerIndex;
    SaverAdapter::CommonSetInt(CurrentPlayerKey, playerIndex);
    SaverAdapter::CommonSave();
    try {
        PlayerInfo::Instance->LoadPlayer(playerIndex);
        if (SaverAdapter::IsPlayerFileFromCopy())
            MessageWindowWithQueueController::AddMessageInQueue(MenuText("menu_save_from_copy"), true);
    } catch (const CorruptedSaveException&) {
        Report::Warning("Player save file was corrupted!");
        const Ref<PlayerWindowsController> self = this;
        MessageWindowWithQueueController::AddMessageInQueue(MenuText("menu_corrupted_save_message"), true,
                                                            [self, playerIndex] {
                                                                if (!self || self->_currentPlayer != playerIndex)
                                                                    return;
                                                                SaverAdapter::DeletePlayerFile();
                                                                self->SetCurrentPlayer(playerIndex);
                                                            });
    }
}

void PlayerWindowsController::TellOfEnd(const std::string& text) {
    MessageWindowWithQueueController::AddMessageInQueue(MenuText(text), true);
}

void PlayerWindowsController::SelectProfile(int slotNumber) {
    if (slotNumber == _currentPlayer) return;
    if (_profiles.at(slotNumber).empty()) {
        ShowCreateProfileWindow(slotNumber);
        AwaitName();
    } else {
        SetCurrentPlayer(slotNumber);
    }
    UpdatePanel();
}

void PlayerWindowsController::UpdatePanel() {
    const std::string& current = _profiles[_currentPlayer];
    _activePlayerView->SetText(current.empty() ? MenuText("Player name") : current);
    const auto& slots = _playersPanel->Children();
    _selectorLight->SetParent(slots[_currentPlayer], Keep::LocalPlace);
    _selectorLight->SetAsFirstSibling();
    ShowFaceOf(_currentPlayer, _activePlayerFace);
    for (int slot = 0; slot < PROFILES_COUNT; ++slot) {
        if (Text* name = slots[slot]->GetInChildren<Text>(Search::WithInactive)) name->SetText(_profiles[slot]);
        if (SceneObject* face = FaceIn(slot))
            face->SetActive(!_profiles[slot].empty());
        else if (auto* picture = slots[slot]->Get<Image>())
            picture->SetEnabled(!_profiles[slot].empty());
    }
}

// Every slot may have a face of its own.
SceneObject* PlayerWindowsController::FaceIn(int slot) const {
    return _playersPanel->Children()[slot]->FindChild("face");
}

void PlayerWindowsController::ShowFaceOf(int slot, const Ref<Image>& place) const {
    const SceneObject* face = FaceIn(slot);
    if (place && face) place->SetSprite(face->Get<Image>()->GetSprite());
}

// ---- making a new one

void PlayerWindowsController::CheckCurrentPlayer() {
    if (_profiles[_currentPlayer].empty()) SetWindowState(_createPlayerWindow, true);
}

void PlayerWindowsController::ShowCreateProfileWindow(int slotIndex) {
    _createProfileSlotIndex = slotIndex;
    playerNameInput->SetText("");
    ShowFaceOf(slotIndex, _newPlayerFace);
    _cancelButton->Object().SetActive(LowestProfile() >= 0);
    Analytics::Report("ShowWindowName");
    SetWindowState(_createPlayerWindow, true);
}

void PlayerWindowsController::AwaitName() {
    if (_createPlayerWindow->BlocksRaycasts()) playerNameInput->Focus();
}

bool PlayerWindowsController::IsProfileNameValid(const std::string& text) { return unicode::IsWord(text); }

// Other characters than those of words never stay in the field. A tablet's keyboard writes a space after each word.
void PlayerWindowsController::OnInputNameValueChanged(const std::string& nameNew) {
    if (nameNew == _lastValidName) return;
    const std::string word = nameNew.substr(0, nameNew.find_last_not_of(' ') + 1);
    if (word.empty() || IsProfileNameValid(word)) _lastValidName = word;
    if (nameNew != _lastValidName) playerNameInput->SetText(std::string(_lastValidName));
}

// Enter says the same as the button; turning to something else says nothing.
void PlayerWindowsController::OnInputNameEnded(const std::string&) {
    if (Input::Get().WasPressed(Key::Enter)) AddProfile(_createProfileSlotIndex);
}

void PlayerWindowsController::AddProfile(int slotIndex) {
    const std::string name = playerNameInput->GetText();
    if (!IsProfileNameValid(name)) return TellAboutName("Enter name");
    const auto isTaken = [&](const std::string& other) { return unicode::EqualIgnoringCase(other, name); };
    if (std::any_of(_profiles.begin(), _profiles.end(), isTaken)) return TellAboutName("Player exists");

    RemoveWhatIsLeftIn(slotIndex);
    SetPlayerName(slotIndex, name);
    SetCurrentPlayer(slotIndex);
    SetWindowState(_createPlayerWindow, false);
    UpdatePanel();
    Analytics::Report("EnterName");
}

void PlayerWindowsController::SetPlayerName(int playerIndex, const std::string& playerName) {
    _profiles.at(playerIndex) = playerName;
    SaverAdapter::CommonSetString(SlotKey(playerIndex), playerName);
}

void PlayerWindowsController::TellAboutName(const std::string& key) {
    InterfaceController::OpenMessageWindow(MenuText(key), true, [self = Ref<PlayerWindowsController>(this)] {
        InterfaceController::CloseMessageWindow();
        if (self) self->AwaitName();
    });
}

void PlayerWindowsController::CancelAddingProfile() { SetWindowState(_createPlayerWindow, false); }

// ---- deleting

void PlayerWindowsController::DeleteProfile() {
    const Ref<PlayerWindowsController> self = this;
    InterfaceController::OpenMessageWindow(
        MenuText("Delete profile"), false,
        [self] {
            InterfaceController::CloseMessageWindow();
            if (self) self->ProcessDeleteProfile();
        },
        [] { InterfaceController::CloseMessageWindow(); });
}

void PlayerWindowsController::ProcessDeleteProfile() {
    _profiles[_currentPlayer].clear();
    SaverAdapter::DeletePlayerFile();
    SaverAdapter::CommonDeleteKey(SlotKey(_currentPlayer));
    if (const int lowest = LowestProfile(); lowest >= 0) {
        SetCurrentPlayer(lowest);
    } else {
        SaverAdapter::CommonDeleteKey(CurrentPlayerKey);
        SaverAdapter::CommonSave();
        _currentPlayer = 0;
        ShowCreateProfileWindow(0);
        AwaitName();
    }
    UpdatePanel();
}

int PlayerWindowsController::LowestProfile() const {
    const auto first = std::find_if(_profiles.begin(), _profiles.end(), [](const auto& name) { return !name.empty(); });
    return first == _profiles.end() ? -1 : static_cast<int>(first - _profiles.begin());
}

// ---- windows

void PlayerWindowsController::SetChoosePlayerWindowState(bool isShown) { SetWindowState(_choosePlayerWindow, isShown); }

void PlayerWindowsController::SetWindowState(const Ref<CanvasGroup>& window, bool isShown) {
    window->SetBlocksRaycasts(isShown);
    Tween::Fade(window, isShown ? 1 : 0, TweenTime);
}

void ChangeNameView::ChangeName(const std::string& newName) {
    Object().Get<Text>()->SetText(newName.empty() ? "Player" : newName);
}

REGISTER_COMPONENT(PlayerWindowsController);
REGISTER_COMPONENT(ChangeNameView);
