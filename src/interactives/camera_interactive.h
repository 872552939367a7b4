#pragma once

#include "core/hidden_pointer.h"
#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "interactives/camera_manager.h"
#include "kits/interactive_manager.h"
#include "scenes/pointer_events_handler.h"

#include <optional>

// Something in a place is to be photographed. Through the camera the place is seen from near: the further the pointer
// is from the middle, the faster the view goes there, while a finger draws the picture along. This is the older camera,
// which keeps no photographs.
class CameraInteractive : public InteractiveManager {
    BOOST_DESCRIBE_CLASS(CameraInteractive, (InteractiveManager),
                         (TakeUp, StartInteractive, SwitchFocusState, OnCameraClick, OnExitClick, Exit, Win), (),
                         (_targetObject, _focusImage, _focusImageTriggered, _needle, _viewfinder, _startObject,
                          _exitObject, _winSpineAnim, _moveSpeed, _moveTime, _maxStep, _opening))

public:
    SceneObject* Target() const { return _targetObject.Get(); }
    void TakeUp() { Manager()->OnStartInteractive(); }
    void StartInteractive();  // the camera has been opened
    void SwitchFocusState(bool isTriggered);
    void OnCameraClick();  // the shutter
    void OnExitClick();
    void Exit();  // it has been closed, without a photograph
    void Win();   // or with one
    bool CheckWin() const { return _isTriggered; }
    bool IsUp() const { return _isUp; }

    bool IsHintable() override;
    std::vector<SceneObject*> GetHintTarget(bool& isResetHint) override;
    std::vector<SceneObject*> GetHintObject() override { return {}; }  // looking is all there is to do

protected:
    void OnEnabled() override {}  // it is open only while the camera is up
    void OnStarted() override;
    void OnDisabled() override;
    void OnDestroyed() override;

    virtual Ref<CameraManager> Manager() const { return CameraManager::Instance; }
    virtual void Keep() {}  // the photograph
    void ShowTarget(bool isShown) const;

    Ref<SceneObject> _viewfinder;  // it is there only while the camera is up; it may be left out

private:
    void OnCameraButtonClick();
    bool IsFramed() const;
    Routine Pan();
    void LookAt(Vec2 place, Vec2 seen) const;  // as far as the picture goes
    void ShowWhereItIs() const;
    void Close();
    void PutAwayView() const;

    Ref<SceneObject> _targetObject;                      // has a collider; it is there only while the camera is up
    Ref<SceneObject> _focusImage, _focusImageTriggered;  // the frame in the middle; the other one while it is in it
    Ref<SceneObject> _needle;                            // turns to it; it may be left out
    Ref<SceneObject> _startObject, _exitObject;          // their steps open and close the camera
    Ref<SceneObject> _winSpineAnim;                      // the photograph comes out
    float _moveSpeed = 100;                              // the furthest that counts, from the middle
    float _moveTime = 3;                                 // in which the view would come to rest there
    float _maxStep = 50;                                 // so far from the edges of the picture it stops
    Vec2 _opening{1366, 768};                            // what the viewfinder leaves free of a screen as large

    bool _isUp = false, _isTriggered = false;
    bool _isTaken = false;  // the photograph, which comes out
    std::optional<HiddenPointer> _hidden;
    List<Ref<SceneObject>> _particles;  // hidden meanwhile
};

// Where the player presses to take a photograph. Two quick presses put the camera away.
class CameraObelCanvas final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(CameraObelCanvas, (PointerEventsHandler), (), (), ())

public:
    Event<> OnSingleClick, OnDoubleClick;

    void OnPointerClick(const PointerEvent& event) override;

protected:
    void OnDisabled() override { _tap = 0; }

private:
    Routine WaitForSecond();

    int _tap = 0;
};

// With the player's own camera, whose photographs go into the album.
class CameraObelInteractive final : public CameraInteractive {
    BOOST_DESCRIBE_CLASS(CameraObelInteractive, (CameraInteractive), (OpenAlbum), (), (_canvas))

public:
    static std::string KeyOf(const std::string& room) { return room + "_camera_interactive"; }
    void OpenAlbum() { CameraObelManager::Instance->OnAlbumButtonClick(); }
    bool IsHintable() override;

protected:
    void OnStarted() override;
    Ref<CameraManager> Manager() const override { return CameraObelManager::Instance; }
    void Keep() override;

private:
    Ref<CameraObelCanvas> _canvas;
};
