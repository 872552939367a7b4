#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/animation/tintable.h"
#include "engine/assets/assets.h"
#include "engine/drawing/sprite.h"
#include "engine/sound/audio_clip.h"

class Image;
class InteractiveLens;
class UiRect;

// The lens that is carried along, and its place among the buttons. Taken out, it follows the pointer, or is moved by a
// finger anywhere on the screen, so that nobody covers what they look at. It can be put away at any moment.
class LensController final : public StaticInstance<LensController>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(LensController, (StaticInstance<LensController>), (OnIconClick, PutAway), (),
                         (_icon, _iconRoot, _cursorRoot, _lensRoot, _glass, _panelRoot, _task, _clickSound))

public:
    bool IsReceived() const { return _isReceived; }
    bool HasSomethingToShow() const { return bool(_interactive); }  // in this place
    bool IsSeen(Vec2 position) const;                               // in the glass, now
    SceneObject* Icon() const { return _iconRoot.Get(); }

    void OnIconClick();
    void PutAway();

    // ---- as one of the game's systems

    void Load() override;
    void Unload() override;

protected:
    void OnDestroyed() override;
    void OnUpdate() override;

private:
    void Open(SceneObject* root);
    void OnMagicValueChange(SceneObject& activator, int value, const Ref<SceneObject>& backPrefab);
    void OnInteractiveStart(InteractiveLens& interactive);
    void OnChangeTask(InteractiveLens& interactive, const Asset<Sprite>& task);
    void OnInteractiveWon();
    void PutAwayAtOnce();

    Routine ReceiveFrom(Vec2 place);
    Routine ChangeMagicValue(std::string key, int value, Ref<SceneObject> backPrefab);
    Routine Beckon();
    Routine Begin();
    Routine End();
    Routine ShowLens();
    Routine HideLens();
    void SetMagicValue(int value);

    Ref<Image> _icon;
    Ref<SceneObject> _iconRoot, _cursorRoot;  // the button, and the pointer of its dial
    Ref<SceneObject> _lensRoot, _glass;       // the lens itself, and what lies in it
    Ref<UiRect> _panelRoot;                   // rises with what is looked for
    Ref<Image> _task;
    Asset<AudioClip> _clickSound;

    bool _isReceived = false;
    int _magicValue = 0;  // where the dial stands, in degrees
    Ref<InteractiveLens> _interactive;
    bool _isOut = false, _isBusy = false;
    bool _isCarried = false;  // by a finger that was put on the glass
    Ref<SceneObject> _back;   // what lies in the glass while the dial turns
    bool _areStepsDone = false;
    Vec2 _goal;
};
