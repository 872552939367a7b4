#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/sound/audio_clip.h"
#include "interface/tutorial_controller.h"
#include "scenes/pointer_events_handler.h"

class Image;
class InteractiveLens;
class UiRect;

// The lens that is carried along, and its place among the buttons. Where a place has something to show in it, it flies
// to the middle and stays there until all of that has been found.
//
// The first time the player has to take it out: a lock lies over the place, with gaps where it, the menu and the hint
// can be pressed. Later it comes by itself.
class LensController final : public StaticInstance<LensController>, public IGameSystem, public IPointerDown {
    BOOST_DESCRIBE_CLASS(LensController, (StaticInstance<LensController>), (OnIconClick), (),
                         (_locker, _masks, _icon, _lens, _task, _lensRoot, _glass, _panelRoot, _cursorRoot, _iconBack,
                          _iconRoot, _clickSound))

public:
    bool IsReceived() const { return _isReceived; }
    bool HasSomethingToShow() const { return bool(_interactive); }  // in this place
    SceneObject* Icon() const { return _iconRoot.Get(); }

    void OnIconClick();
    void OnPointerDown(const PointerEvent&) override { OnIconClick(); }  // where it lies on the icon itself

    // ---- as one of the game's systems

    void Load() override;
    void Unload() override;

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    void OnUpdate() override;

private:
    void Open(SceneObject* root);
    void OnMagicValueChange(SceneObject& activator, int value, const Ref<SceneObject>& backPrefab);
    void OnInteractiveStart(InteractiveLens& interactive);
    void OnLockerClick(PointerEventsHandler&);
    void OnChangeTask(InteractiveLens& interactive, const Asset<Sprite>& task);
    void OnInteractiveWon();
    void PutAwayAtOnce();

    void Appear(float seconds);
    Routine Receive(Vec2 place);
    Routine ChangeMagicValue(std::string key, int value, Ref<SceneObject> backPrefab);
    void ShowInGlass(SceneObject& backPrefab);
    void SetMagicValue(int value);
    Routine Offer(Ref<InteractiveLens> interactive);
    void InitMasks();
    void SetHovered(bool isHovered) const;  // whether the icon lights up under the pointer
    Routine Beckon();
    Routine TakeOut();
    Routine Play();
    Routine End();

    void HoldTaskBack(bool& isHeldBack);
    void ShowDial(bool isShown, float seconds) const;
    Routine ShowLens();
    Routine HideLens();
    Routine ShowPanel();
    Routine HidePanel();

    Ref<PointerEventsHandler> _locker;
    List<Ref<MaskClickHandler>> _masks;  // over the lens, the menu and the hint
    Ref<Image> _icon, _lens;             // on its button, and large
    Ref<Image> _task;
    Ref<SceneObject> _lensRoot;
    Ref<SceneObject> _glass;  // what is seen in it lies here; without it in the lens itself
    Ref<UiRect> _panelRoot;   // rises with what is looked for
    Ref<SceneObject> _cursorRoot;
    Ref<UiRect> _iconBack;  // slides out from behind the icon when the player gets the lens
    Ref<SceneObject> _iconRoot;
    Asset<AudioClip> _clickSound;

    bool _isReceived = false;
    int _magicValue = 0;  // where the dial stands, in degrees
    float _startXposition = 0;
    Ref<InteractiveLens> _interactive;
    bool _isActive = false;  // it waits for the first press
    bool _isBusy = false;
    Ref<SceneObject> _back;  // what lies in the glass while the dial turns
};
