#include "story/phone/vesk_phone_view.h"

#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas_group.h"
#include "story/phone/vesk_phone_messages_container.h"
#include "story/phone/vesk_phone_screens.h"

#include <utility>

void VeskPhoneView::Initialize() {
    for (VeskPhoneCommonView* screen : std::initializer_list<VeskPhoneCommonView*>{
             _homeScreen.Get(), _comparisonView.Get(), _photographyView.Get(), _recordingView.Get(),
             _messagesView.Get(), _contactsView.Get(), _dialogueCallView.Get()}) {
        if (!screen) continue;
        screen->Initialize([this] { OnScreenViewClose(); });
        screen->Object().SetActive(false);  // only one is seen at a time
    }
    _backButton->OnClick.Add(this, &VeskPhoneView::OnBackButtonClick);
    Forget();
    _phoneCanvasGroup->SetAlpha(0);
}

// ---- its screens

void VeskPhoneView::ShowHome(Action onComplete) {
    SetActiveView(*_homeScreen, std::move(onComplete));
    _homeScreen->Show();
}

void VeskPhoneView::ShowMessage(const std::string& contactId, SceneObject& messageObj, Action onComplete) {
    _messagesView->Open(contactId, messageObj);  // first: if there is nothing to read, nobody is kept here
    SetActiveView(*_messagesView, std::move(onComplete));
    if (messageObj.Need<VeskPhoneMessagesContainer>().IsOnlyToBeRead())
        SetBackButtonClick([this] { _messagesView->Close(); });
}

void VeskPhoneView::ShowComparison(const std::string& photoId, Vec2 position, Action onComplete) {
    SetActiveView(*_comparisonView, std::move(onComplete));
    _comparisonView->Show(photoId, position);
}

void VeskPhoneView::ShowContacts(const std::string& contactId, Action onComplete) {
    SetActiveView(*_contactsView, std::move(onComplete));
    _contactsView->Show(contactId);
}

void VeskPhoneView::ShowPhotography(Vec2 position, Action onComplete) {
    SetActiveView(*_photographyView, std::move(onComplete));
    _photographyView->Show(position);
}

void VeskPhoneView::ShowRecording(const std::string& contactId, Action onComplete) {
    SetActiveView(*_recordingView, std::move(onComplete));
    _recordingView->Show(contactId);
}

void VeskPhoneView::ShowCall(const std::string& contactId) {
    SetActiveView(*_dialogueCallView, {});
    _dialogueCallView->Show(contactId);
    _phoneCanvasGroup->SetBlocksRaycasts(false);
}

void VeskPhoneView::HideCall() {
    if (_activeScreen != _dialogueCallView.Get()) return;
    _dialogueCallView->Close();
    OnScreenViewClose();
}

// ---- coming and going

void VeskPhoneView::SetActiveView(VeskPhoneCommonView& screen, Action onComplete) {
    _phoneCanvasGroup->SetBlocksRaycasts(true);
    Fade(1);
    _activeScreen = screen;
    _onCompleteCallback = std::move(onComplete);
    _backLocker->SetActive(true);
    SetBackButtonClick({});
}

void VeskPhoneView::OnScreenViewClose() {
    const Action next = std::exchange(_onCompleteCallback, {});
    Forget();
    Fade(0);
    if (next) next();
}

void VeskPhoneView::ForceClose() {
    if (!IsOpened()) return;
    _activeScreen->CloseWithoutNotify();
    _showHideTween.Kill();
    _phoneCanvasGroup->SetAlpha(0);
    Forget();
}

void VeskPhoneView::Forget() {
    _phoneCanvasGroup->SetBlocksRaycasts(false);
    _backLocker->SetActive(false);
    _activeScreen = nullptr;
    _onCompleteCallback = {};
    SetBackButtonClick({});
}

void VeskPhoneView::Fade(float alpha) {
    constexpr float FadeTime = 0.25f;
    _showHideTween.Kill();
    _showHideTween = Tween::Fade(_phoneCanvasGroup, alpha, FadeTime);
}

void VeskPhoneView::SetBackButtonClick(Action onClick) {
    _onBackButtonCallback = std::move(onClick);
    _backButton->Object().SetActive(static_cast<bool>(_onBackButtonCallback));
}

void VeskPhoneView::OnBackButtonClick() {
    if (const Action onClick = _onBackButtonCallback) onClick();
}

// ---- what points at it

SceneObject* VeskPhoneView::GetHintObject() const {
    SceneObject* const thing = _activeScreen ? _activeScreen->GetHintObject() : nullptr;
    return thing || !_onBackButtonCallback ? thing : &_backButton->Object();
}

SceneObject* VeskPhoneView::GetTutorialTarget() const {
    return _activeScreen ? _activeScreen->GetTutorialTarget() : nullptr;
}

REGISTER_COMPONENT(VeskPhoneView);
