#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"

#include <boost/describe/enum.hpp>

#include <deque>
#include <string>
#include <vector>

class Button;
class VeskPhoneInteractive;
class VeskPhoneView;

// Tobias' wireless. Places give it something to do: a call comes in, a photograph is wanted. It rings until its button
// is pressed, and what was done is never asked for again. While it lies open, nobody travels.
//
// A call is a talk, and talks go on by themselves after a break. So it is the talk that tells when its call begins and
// ends, whoever began it.
class VeskPhoneManager final : public Singleton<VeskPhoneManager>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(VeskPhoneManager, (Singleton<VeskPhoneManager>), (), (),
                         (_phoneView, _phoneButton, _fxObject, _recordingIcon, _activatePhoneSfx, _openPhoneSfx,
                          _openPhonePhotoSfx, _closePhoneSfx))

public:
    static constexpr const char* PHONE_STATE_KEY = "phone_state";

    enum class ActionType {
        Recording,
        Photography,
        CallIncoming,
        CallOutcoming,
        MessageIncoming,
        MessageOutcoming,
        Comparison,
        ClickPhoneButton,
        VideoCallIncoming,  // one sees who it is without the wireless
        VideoCallOutcoming
    };
    BOOST_DESCRIBE_NESTED_ENUM(ActionType, Recording, Photography, CallIncoming, CallOutcoming, MessageIncoming,
                               MessageOutcoming, Comparison, ClickPhoneButton, VideoCallIncoming, VideoCallOutcoming)

    enum class ButtonState { Default, NotAvailable };
    BOOST_DESCRIBE_NESTED_ENUM(ButtonState, Default, NotAvailable)

    struct Task {
        std::string Id;
        ActionType Type = ActionType::CallIncoming;
        std::string String1;         // the contact, or the photograph to compare
        std::string String2;         // the talk of a call
        Ref<SceneObject> Transform;  // what is photographed or compared, or the message
    };
    struct State {
        VeskPhoneManager::ButtonState ButtonState = ButtonState::Default;
        List<std::string> CompletedTasks;
    };

    bool IsActive() const;  // something is to be done on it, or it lies open
    void AddTasks(const std::vector<Task>& tasks, VeskPhoneInteractive& forWhom);
    void TakeBackTasks(const VeskPhoneInteractive& ofWhom);
    void SetButtonState(ButtonState state);

    std::vector<SceneObject*> GetHintObject() const;
    SceneObject* GetTutorialTarget() const;
    static std::string GetLocalizedString(const std::string& key);

    void Initialize() override;
    void Load() override;
    void Unload() override;

private:
    bool IsOwned() const { return _state.ButtonState != ButtonState::NotAvailable; }  // by the player, by now
    void TryStartNextTask();
    Routine Ring();
    bool IsInOtherCloseUp() const;
    void ShowTaskBBT() const;
    void StopRinging();
    void OnButtonClick();
    void OpenPhone();
    void StartCallDialogue();
    void OnTalkBegun();
    void OnTalkFinished();
    static bool IsTalkOver(const Task& task);
    void EndCurrentTask();
    void FinishInteractive();
    void DropTasks();
    void OnSceneLoadBegun(const std::string& sceneName);
    void UpdateButtonState(const std::string& sceneName) const;
    void SaveState() const;

    Ref<VeskPhoneView> _phoneView;
    Ref<Button> _phoneButton;
    Ref<SceneObject> _fxObject, _recordingIcon;
    Asset<AudioClip> _activatePhoneSfx, _openPhoneSfx, _openPhonePhotoSfx, _closePhoneSfx;

    State _state;
    std::deque<Task> _tasks;                        // the first one waits to be done, or is being done
    List<Ref<VeskPhoneInteractive>> _interactives;  // won as soon as no task is left
    RoutineHandle _ringing;
};
BOOST_DESCRIBE_STRUCT(VeskPhoneManager::Task, (), (Id, Type, String1, String2, Transform))
BOOST_DESCRIBE_STRUCT(VeskPhoneManager::State, (), (ButtonState, CompletedTasks))
