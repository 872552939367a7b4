#include "story/phone/vesk_phone_screens.h"

#include "core/sound/audio_system.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/ui_rect.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "kits/sounds.h"
#include "story/phone/vesk_phone_messages_container.h"

#include <algorithm>
#include <utility>

namespace {

void ShowContact(const std::string& contactId, Text& name, Image& photo) {
    const auto contacts = VeskPhoneContactsContainer::GetContainer();
    const auto* contact = contacts ? (*contacts)[contactId] : nullptr;
    name.SetText(VeskPhoneContactsContainer::GetLocalizedName(contactId));
    photo.SetSprite(contact ? contact->Icon : nullptr);
    photo.SetEnabled(photo.GetSprite() != nullptr);
}

void PutAt(const Ref<SceneObject>& frame, Vec2 position) {
    frame->SetPosition({position.x, position.y, frame->Position().z});
}

// What lies beside a frame comes to its other side where the picture ends too soon.
void KeepInSight(SceneObject& button) {
    const auto* canvas = button.GetInParents<Canvas>();
    const auto *whole = canvas ? canvas->Object().Get<UiRect>() : nullptr, *rect = button.Get<UiRect>();
    if (!whole || !rect) return;
    const Box seen = whole->WorldBox(), box = rect->WorldBox();
    const Vec3 place = button.LocalPosition(), scale = button.LocalScale();
    if (box.min.x >= seen.min.x && box.max.x <= seen.max.x) return;
    button.SetLocalPosition({-place.x, place.y, place.z});
    button.SetLocalScale({-scale.x, scale.y, scale.z});
}

}  // namespace

// ---- what all have in common

void VeskPhoneCommonView::CloseWithoutNotify() { Object().SetActive(false); }

// Off before anybody hears of it, since what follows may need this very screen.
void VeskPhoneCommonView::Close() {
    CloseWithoutNotify();
    _onCompleteCallback();
}

bool VeskPhoneCommonView::TryStartTutorial() const {
    auto* tutorials = InterfaceController::Tutorials();
    if (_tutorialId.empty() || !tutorials || tutorials->IsTutorialRead(_tutorialId)) return true;
    InterfaceController::ShowTutorialRequest(_tutorialId);
    return false;
}

// ---- messages

void VeskPhoneHomeScreenView::Initialize(std::function<void()> onComplete) {
    VeskPhoneCommonView::Initialize(std::move(onComplete));
    _messagesButton->OnClick.Add(this, &VeskPhoneHomeScreenView::Close);
}

SceneObject* VeskPhoneHomeScreenView::GetHintObject() const { return &_messagesButton->Object(); }

void VeskPhoneMessagesView::Open(const std::string& contactId, SceneObject& messageObj) {
    ShowContact(contactId, *_contactName, *_contactPhoto);
    _messagesContainer = messageObj.Need<VeskPhoneMessagesContainer>();
    _messagesContainer->Initialize([this] { Close(); });
    _originalParent = messageObj.Parent();
    messageObj.SetParent(_messagesContentView.Get(), Keep::LocalPlace);
    messageObj.SetLocalPosition({});
    messageObj.SetLocalScale({1, 1, 1});
    messageObj.SetActive(true);
    Object().SetActive(true);
}

void VeskPhoneMessagesView::CloseWithoutNotify() {
    VeskPhoneCommonView::CloseWithoutNotify();
    if (!_messagesContainer) return;
    _messagesContainer->Release();
    SceneObject& message = _messagesContainer->Object();
    message.SetActive(false);
    message.SetParent(_originalParent.Get(), Keep::LocalPlace);
    if (!_originalParent) World::Get().MoveToScene(message, World::Get().ActiveScene());  // it goes with the place
    _messagesContainer = nullptr;
}

SceneObject* VeskPhoneMessagesView::GetHintObject() const {
    return _messagesContainer ? _messagesContainer->GetHintObject() : nullptr;
}

// ---- photographs

void VeskPhoneComparisonView::Show(const std::string& photoId, Vec2 position) {
    PutAt(_phoneTransform, position);
    const auto photo =
        std::find_if(_photoDatas.begin(), _photoDatas.end(), [&](const PhotoData& data) { return data.Id == photoId; });
    _photoImage->SetSprite(photo == _photoDatas.end() ? nullptr : photo->Photo);
    Object().SetActive(true);
    _backButton->Object().SetActive(true);
    _backButton->OnClick.Add(this, &VeskPhoneComparisonView::Close);
}

void VeskPhoneComparisonView::CloseWithoutNotify() {
    _backButton->OnClick.Remove(this, &VeskPhoneComparisonView::Close);
    _backButton->Object().SetActive(false);
    VeskPhoneCommonView::CloseWithoutNotify();
}

SceneObject* VeskPhoneComparisonView::GetHintObject() const { return &_backButton->Object(); }

void VeskPhonePhotographyView::Initialize(std::function<void()> onComplete) {
    VeskPhoneCommonView::Initialize(std::move(onComplete));
    _shotButton->OnClick.Add(this, &VeskPhonePhotographyView::Close);
}

void VeskPhonePhotographyView::Show(Vec2 position) {
    Object().SetActive(true);
    PutAt(_phoneTransform, position);
    KeepInSight(_shotButton->Object());
    TryStartTutorial();
}

void VeskPhonePhotographyView::Close() {
    PlayIfSet(_shotSfx);
    VeskPhoneCommonView::Close();
}

SceneObject* VeskPhonePhotographyView::GetHintObject() const { return &_shotButton->Object(); }

// ---- calls

void VeskPhoneContactsItem::Initialize(const VeskPhoneContactsContainer::Contact& contact) {
    ID = contact.ID;
    _nameText->SetText(contact.GetLocalizedName());
    _photoIcon->SetSprite(contact.Icon);
    _selfGraphic->SetRaycastTarget(false);
    CanvasGroup::Of(Object()).SetAlpha(0.6f);  // nobody is waiting there
}

void VeskPhoneContactsItem::SetButtonCallback(std::function<void()> onClick) {
    _click = _selfButton->OnClick.Listen(std::move(onClick));
    CanvasGroup::Of(Object()).SetAlpha(1);
    for (const auto& shining : {_selection, _addPhoto}) shining->SetActive(true);
    _selfGraphic->SetRaycastTarget(true);
}

void VeskPhoneContactsView::Show(const std::string& contactId) {
    Object().SetActive(true);
    const auto contacts = VeskPhoneContactsContainer::GetContainer();
    for (const auto& contact : contacts->Contacts) {
        auto& item = *Instantiate(*_itemPrefab, &_scrollRect->Content()->Object()).Get<VeskPhoneContactsItem>();
        item.Object().SetActive(true);
        item.Initialize(contact);
        item.Object().SetName(contact.ID);
        _contactsItems.emplace_back(item);
        if (contact.ID != contactId) continue;
        item.SetButtonCallback([this] { Close(); });
        _targetContact = _tutorialTarget = item.Object();
    }
    ScrollToTarget();
    TryStartTutorial();
}

// The first one lies at the start of the list, the last one at its end, the others in proportion.
void VeskPhoneContactsView::ScrollToTarget() {
    SceneObject& content = _scrollRect->Content()->Object();
    if (auto* layout = content.Get<Layout>()) layout->Rebuild();
    if (!_targetContact) return;
    const auto heightOf = [](SceneObject& item) { return UiRect::BoxOf(item).Size().y; };
    const float way = heightOf(content) - heightOf(_contactsItems.back()->Object());
    const float above =
        UiRect::BoxOf(content).max.y - _targetContact->LocalPosition().y - heightOf(*_targetContact) / 2;
    _scrollRect->SetPart({0, way > 0 ? above / way : 0});
}

void VeskPhoneContactsView::CloseWithoutNotify() {
    VeskPhoneCommonView::CloseWithoutNotify();
    for (const auto& item : std::exchange(_contactsItems, {}))
        if (item) World::Get().Destroy(item->Object());
    _targetContact = _tutorialTarget = nullptr;
}

void VeskPhoneDialogueCallView::Show(const std::string& contactId) {
    ShowContact(contactId, *_contactName, *_contactPhoto);
    Object().SetActive(true);
    _timer = StartRoutine(CountSeconds());
}

Routine VeskPhoneDialogueCallView::CountSeconds() {
    const auto twoDigits = [](int number) { return std::to_string(100 + number % 60).substr(1); };
    for (int seconds = 0;; ++seconds) {
        _timerText->SetText(twoDigits(seconds / 60) + ":" + twoDigits(seconds));
        co_await Seconds(1);
    }
}

void VeskPhoneDialogueCallView::CloseWithoutNotify() {
    _timer.Stop();
    VeskPhoneCommonView::CloseWithoutNotify();
}

// ---- voices that are kept

void VeskPhoneRecordingView::Initialize(std::function<void()> onComplete) {
    VeskPhoneCommonView::Initialize(std::move(onComplete));
    _recordButton->OnClick.Add(this, &VeskPhoneRecordingView::Record);
}

void VeskPhoneRecordingView::Show(const std::string& contactId) {
    _timerObject->SetActive(false);
    _contactNameText->SetText(VeskPhoneContactsContainer::GetLocalizedName(contactId));
    Object().SetActive(true);
}

void VeskPhoneRecordingView::Record() {
    _timerObject->SetActive(true);
    Close();
}

SceneObject* VeskPhoneRecordingView::GetHintObject() const { return &_recordButton->Object(); }

REGISTER_COMPONENT(VeskPhoneHomeScreenView);
REGISTER_COMPONENT(VeskPhoneMessagesView);
REGISTER_COMPONENT(VeskPhoneComparisonView);
REGISTER_COMPONENT(VeskPhoneContactsItem);
REGISTER_COMPONENT(VeskPhoneContactsView);
REGISTER_COMPONENT(VeskPhoneDialogueCallView);
REGISTER_COMPONENT(VeskPhonePhotographyView);
REGISTER_COMPONENT(VeskPhoneRecordingView);
