#pragma once

#include "engine/base/event.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

#include <boost/describe/class.hpp>

#include <array>
#include <string>
#include <vector>

class Button;
class CanvasGroup;
class Image;
class Text;
class TextField;

// The player's profiles: up to seven names, each with a save file of its own. One is always the current one,
// and choosing it loads its file.
class PlayerWindowsController final : public Component {
    BOOST_DESCRIBE_CLASS(
        PlayerWindowsController, (Component),
        (HidePlayersPanel, DeleteProfile, CancelAddingProfile, CheckCurrentPlayer, ShowCreateFirstProfileWindow), (),
        (_activePlayerView, _activePlayerFace, _newPlayerFace, _choosePlayerWindow, _playersPanel, _selectorLight,
         _acceptButton, _deleteProfileButton, _createPlayerWindow, playerNameInput, _OKButton, _cancelButton))

public:
    static constexpr int PROFILES_COUNT = 7;

    void Init();

    void SetCurrentPlayer(int playerIndex);
    void SelectProfile(int slotNumber);
    void CheckCurrentPlayer();  // asks for a name where there is none
    void ShowCreateProfileWindow(int slotIndex);
    void ShowCreateFirstProfileWindow() { ShowCreateProfileWindow(0); }
    void AwaitName();  // what is typed goes into the field, if the window for a new player is open
    void AddProfile(int slotIndex);
    void CancelAddingProfile();
    static bool IsProfileNameValid(const std::string& text);
    void SetPlayerName(int playerIndex, const std::string& playerName);

    void SetChoosePlayerWindowState(bool isShown);
    void HidePlayersPanel() { SetChoosePlayerWindowState(false); }
    void DeleteProfile();
    void OnInputNameValueChanged(const std::string& nameNew);
    void OnInputNameEnded(const std::string& name);

private:
    void ReadProfiles();
    void ListenToButtons();
    void TellAboutName(const std::string& key);
    void ProcessDeleteProfile();
    void TellOfEnd(const std::string& text);  // of a chapter
    int LowestProfile() const;                // -1: there is none
    void UpdatePanel();
    SceneObject* FaceIn(int slot) const;
    void ShowFaceOf(int slot, const Ref<Image>& place) const;
    static void SetWindowState(const Ref<CanvasGroup>& window, bool isShown);

    Ref<Text> _activePlayerView;
    Ref<Image> _activePlayerFace, _newPlayerFace;  // may be left out
    Ref<CanvasGroup> _choosePlayerWindow, _createPlayerWindow;
    Ref<SceneObject> _playersPanel, _selectorLight;
    Ref<Button> _acceptButton, _deleteProfileButton, _OKButton;
    Ref<Button> _cancelButton;  // there as long as there is somebody to return to
    Ref<TextField> playerNameInput;

    std::array<std::string, PROFILES_COUNT> _profiles;  // empty: a free slot
    int _currentPlayer = 0, _createProfileSlotIndex = 0;
    std::string _lastValidName;
    std::vector<Subscription> _listeners;
};

// Shows on its object the name that is being typed elsewhere.
class ChangeNameView final : public Component {
    BOOST_DESCRIBE_CLASS(ChangeNameView, (Component), (ChangeName), (), (userInput))

public:
    const Ref<TextField>& UserInput() const { return userInput; }
    void ChangeName(const std::string& newName);

private:
    Ref<TextField> userInput;
};
