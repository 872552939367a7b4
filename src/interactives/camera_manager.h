#pragma once

#include "core/singleton.h"
#include "engine/base/event.h"

// The camera's button. It is there wherever something can be photographed. This is the older camera, which isn't
// carried along but stands where it is needed.
class CameraManager : public Component {
    BOOST_DESCRIBE_CLASS(CameraManager, (Component), (OnStartInteractive), (), (_cameraButton))

public:
    static inline Ref<CameraManager> Instance;

    Event<> OnCameraButtonClick;

    SceneObject* CameraButton() const { return _cameraButton.Get(); }
    virtual void SetCameraButtonActive(bool isActive);
    bool IsAvailable() const { return _isAvailable; }

    void OnStartInteractive();  // the button is pressed
    static void OnEndInteractive();

protected:
    void OnCreated() override { Instance = this; }

    Ref<SceneObject> _cameraButton;
    bool _isAvailable = false;
};

// The camera that the player carries. Where there is nothing to photograph it is shut, and opens its album instead.
class CameraObelManager final : public CameraManager {
    BOOST_DESCRIBE_CLASS(CameraObelManager, (CameraManager), (OnAlbumButtonClick), (),
                         (_receivedIn, _receivedBy, _cameraBlocked, _albumView))

public:
    static inline Ref<CameraObelManager> Instance;

    bool IsReceived() const { return _isReceived; }
    void SetCameraButtonActive(bool isActive) override;
    void OnAlbumButtonClick();

protected:
    void OnCreated() override;

private:
    void OnLocationLoaded(const std::string& name);
    void Open(SceneObject* root);

    std::string _receivedIn, _receivedBy;  // a place, and the event there that brings it
    Ref<SceneObject> _cameraBlocked, _albumView;
    bool _isReceived = false;
};
