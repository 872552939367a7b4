#pragma once

#include "engine/animation/tween.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <string>
#include <vector>

class Button;
class CanvasGroup;
class VeskPhoneCommonView;
class VeskPhoneComparisonView;
class VeskPhoneContactsView;
class VeskPhoneDialogueCallView;
class VeskPhoneHomeScreenView;
class VeskPhoneMessagesView;
class VeskPhonePhotographyView;
class VeskPhoneRecordingView;

// The wireless, held before the place: nothing of it, or one of its screens. Each tells when it is over; then the
// wireless fades away, and what was to follow follows.
class VeskPhoneView final : public Component {
    BOOST_DESCRIBE_CLASS(VeskPhoneView, (Component), (), (),
                         (_phoneCanvasGroup, _backButton, _backLocker, _homeScreen, _comparisonView, _photographyView,
                          _recordingView, _messagesView, _contactsView, _dialogueCallView))

public:
    using Action = std::function<void()>;

    void Initialize();
    bool IsOpened() const { return static_cast<bool>(_activeScreen); }

    void ShowHome(Action onComplete);
    void ShowMessage(const std::string& contactId, SceneObject& messageObj, Action onComplete);
    void ShowComparison(const std::string& photoId, Vec2 position, Action onComplete);
    void ShowContacts(const std::string& contactId, Action onComplete);
    void ShowPhotography(Vec2 position, Action onComplete);
    void ShowRecording(const std::string& contactId, Action onComplete);
    void ShowCall(const std::string& contactId);  // can't be touched: a talk goes on behind it
    void HideCall();

    void SetBackButtonClick(Action onClick);  // the button is there as long as it does something
    void ForceClose();                        // at once, and nothing follows

    SceneObject* GetHintObject() const;  // none where nothing is to be pressed
    SceneObject* GetTutorialTarget() const;

private:
    void SetActiveView(VeskPhoneCommonView& screen, Action onComplete);
    void OnScreenViewClose();
    void OnBackButtonClick();
    void Fade(float alpha);
    void Forget();

    Ref<CanvasGroup> _phoneCanvasGroup;
    Ref<Button> _backButton;
    Ref<SceneObject> _backLocker;  // keeps the place behind it out of reach
    Ref<VeskPhoneHomeScreenView> _homeScreen;
    Ref<VeskPhoneComparisonView> _comparisonView;
    Ref<VeskPhonePhotographyView> _photographyView;
    Ref<VeskPhoneRecordingView> _recordingView;
    Ref<VeskPhoneMessagesView> _messagesView;
    Ref<VeskPhoneContactsView> _contactsView;
    Ref<VeskPhoneDialogueCallView> _dialogueCallView;

    Ref<VeskPhoneCommonView> _activeScreen;
    Action _onCompleteCallback, _onBackButtonCallback;
    Tween _showHideTween;
};
