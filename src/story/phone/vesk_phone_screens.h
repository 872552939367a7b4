#pragma once

#include "engine/animation/tween.h"
#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/scroll_view.h"
#include "story/phone/vesk_phone_contacts_container.h"

#include <functional>

class Button;
class Graphic;
class Image;
class Text;
class VeskPhoneMessagesContainer;

// One of the things that the wireless can do. It is switched on while it is used, and tells when that is over.
class VeskPhoneCommonView : public Component {
    BOOST_DESCRIBE_CLASS(VeskPhoneCommonView, (Component), (), (), (_tutorialId, _tutorialTarget))

public:
    virtual void Initialize(std::function<void()> onComplete) { _onCompleteCallback = std::move(onComplete); }
    virtual void CloseWithoutNotify();
    virtual void Close();
    virtual SceneObject* GetHintObject() const = 0;  // what to press; none if there is nothing
    SceneObject* GetTutorialTarget() const { return _tutorialTarget.Get(); }
    bool TryStartTutorial() const;  // whether it had been read already

protected:
    std::string _tutorialId;
    Ref<SceneObject> _tutorialTarget;
    std::function<void()> _onCompleteCallback;
};

// Something has come in.
class VeskPhoneHomeScreenView final : public VeskPhoneCommonView {
    BOOST_DESCRIBE_CLASS(VeskPhoneHomeScreenView, (VeskPhoneCommonView), (), (), (_messagesButton))

public:
    void Initialize(std::function<void()> onComplete) override;
    void Show() { Object().SetActive(true); }
    SceneObject* GetHintObject() const override;

private:
    Ref<Button> _messagesButton;
};

// What it is lies in the place, and comes here to be read.
class VeskPhoneMessagesView final : public VeskPhoneCommonView {
    BOOST_DESCRIBE_CLASS(VeskPhoneMessagesView, (VeskPhoneCommonView), (), (),
                         (_contactName, _contactPhoto, _messagesContentView))

public:
    void Open(const std::string& contactId, SceneObject& messageObj);
    void CloseWithoutNotify() override;
    SceneObject* GetHintObject() const override;

private:
    Ref<Text> _contactName;
    Ref<Image> _contactPhoto;
    Ref<SceneObject> _messagesContentView;

    Ref<VeskPhoneMessagesContainer> _messagesContainer;
    Ref<SceneObject> _originalParent;
};

struct PhotoData {
    std::string Id;
    Asset<Sprite> Photo;
};
BOOST_DESCRIBE_STRUCT(PhotoData, (), (Id, Photo))

// A photograph, held beside what it shows.
class VeskPhoneComparisonView final : public VeskPhoneCommonView {
    BOOST_DESCRIBE_CLASS(VeskPhoneComparisonView, (VeskPhoneCommonView), (), (),
                         (_backButton, _photoImage, _phoneTransform, _photoDatas))

public:
    void Show(const std::string& photoId, Vec2 position);
    void CloseWithoutNotify() override;
    SceneObject* GetHintObject() const override;

private:
    Ref<Button> _backButton;
    Ref<Image> _photoImage;
    Ref<SceneObject> _phoneTransform;
    List<PhotoData> _photoDatas;
};

// One of those whom one can call.
class VeskPhoneContactsItem final : public Component {
    BOOST_DESCRIBE_CLASS(VeskPhoneContactsItem, (Component), (), (),
                         (_selfGraphic, _photoIcon, _nameText, _selfButton, _selection, _addPhoto))

public:
    std::string ID;

    void Initialize(const VeskPhoneContactsContainer::Contact& contact);
    void SetButtonCallback(std::function<void()> onClick);

private:
    Ref<Graphic> _selfGraphic;
    Ref<Image> _photoIcon;
    Ref<Text> _nameText;
    Ref<Button> _selfButton;
    Ref<SceneObject> _selection, _addPhoto;  // they shine for who is to be called
    Subscription _click;
};

// All of them; only who is to be called can be pressed.
class VeskPhoneContactsView final : public VeskPhoneCommonView {
    BOOST_DESCRIBE_CLASS(VeskPhoneContactsView, (VeskPhoneCommonView), (), (), (_scrollRect, _itemPrefab))

public:
    void Show(const std::string& contactId);
    void CloseWithoutNotify() override;
    SceneObject* GetHintObject() const override { return _targetContact.Get(); }

private:
    void ScrollToTarget();

    Ref<ScrollView> _scrollRect;
    Ref<SceneObject> _itemPrefab;

    List<Ref<VeskPhoneContactsItem>> _contactsItems;
    Ref<SceneObject> _targetContact;
};

// Who speaks, and for how long. What is said stands below, as in every talk.
class VeskPhoneDialogueCallView final : public VeskPhoneCommonView {
    BOOST_DESCRIBE_CLASS(VeskPhoneDialogueCallView, (VeskPhoneCommonView), (), (),
                         (_contactName, _timerText, _contactPhoto))

public:
    void Show(const std::string& contactId);
    void CloseWithoutNotify() override;
    void Close() override { CloseWithoutNotify(); }
    SceneObject* GetHintObject() const override { return nullptr; }

private:
    Routine CountSeconds();

    Ref<Text> _contactName, _timerText;
    Ref<Image> _contactPhoto;
    RoutineHandle _timer;
};

// What the wireless sees by its own lens.
class VeskPhonePhotographyView final : public VeskPhoneCommonView {
    BOOST_DESCRIBE_CLASS(VeskPhonePhotographyView, (VeskPhoneCommonView), (), (),
                         (_shotButton, _phoneTransform, _shotSfx))

public:
    void Initialize(std::function<void()> onComplete) override;
    void Show(Vec2 position);
    void Close() override;
    SceneObject* GetHintObject() const override;

private:
    Ref<Button> _shotButton;
    Ref<SceneObject> _phoneTransform;
    Asset<AudioClip> _shotSfx;
};

// It can keep a voice.
class VeskPhoneRecordingView final : public VeskPhoneCommonView {
    BOOST_DESCRIBE_CLASS(VeskPhoneRecordingView, (VeskPhoneCommonView), (), (),
                         (_contactNameText, _timerObject, _recordButton))

public:
    void Initialize(std::function<void()> onComplete) override;
    void Show(const std::string& contactId);
    SceneObject* GetHintObject() const override;

private:
    void Record();

    Ref<Text> _contactNameText;
    Ref<SceneObject> _timerObject;
    Ref<Button> _recordButton;
};
