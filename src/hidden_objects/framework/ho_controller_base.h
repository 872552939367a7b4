#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "hidden_objects/framework/ho_task.h"

class HOZoneComponent;

enum class HOWINTYPE { WithDialogWindow, WithoutDialogWindow };
BOOST_DESCRIBE_ENUM(HOWINTYPE, WithDialogWindow, WithoutDialogWindow)

// At the root of every hidden-object scene: its name, and what winning it means. How it is played is up to the
// classes derived from this.
class HOControllerBase : public Component {
    BOOST_DESCRIBE_CLASS(HOControllerBase, (Component), (WinType, WinItemIcon, WinItemPrefab, WinObject), (), ())

public:
    HOWINTYPE WinType = HOWINTYPE::WithDialogWindow;
    Asset<Sprite> WinItemIcon;       // what the win window shows...
    Ref<SceneObject> WinItemPrefab;  // ...or a copy of this
    Ref<SceneObject> WinObject;      // the event of the win, switched on when the player has confirmed it

    const std::string& HOName() const { return _hOName; }  // of its saved state, its texts and its awards

    virtual bool IsWholeScene() const = 0;  // and not inside a close-up

    // Another search begins in a close-up within its own, and later that is closed again.
    virtual void StepAside() {}
    virtual void GoOn() {}

    // What the player does, and what has changed around them.
    virtual void TaskFound(SceneObject* spriteName) = 0;  // none: something else than a thing, as the end of a talk
    virtual void MarkExecute(const std::string& markName) = 0;
    virtual void UpdateInputs() = 0;
    virtual void UpdateLockedTaskIndication() = 0;
    virtual HOHint GetHintInfo() = 0;

    // The close-ups and notes that its things lie in.
    const List<Ref<HOZoneComponent>>& ChildZonesOfScene() const { return childZonesOfScene; }
    HOZoneComponent* GetTopZoneForGameObject(const SceneObjects& gameObjects) const;  // the outermost that holds all
    HOZoneComponent* GetZoneInView() const;                                           // which the player looks into
    static HOZoneComponent* GetOpenNote();
    void CloseZones(bool isNoteClosed, bool isCloseUpClosed, std::function<void()> then);  // once the note is gone

    // Kept by what flies or fades away after a find. Scenes whose stages don't wait for that by themselves ask
    // before they go on.
    std::shared_ptr<const bool> HoldNextStage();
    bool IsNextStageHeld() const { return !_holdOfNextStage.expired(); }

    virtual void PreWin() {}
    virtual void Win();
    void ShowHOWin();
    virtual void PressWinOkButton();

    virtual bool IsEventDone(const std::string& eventName) const = 0;
    virtual void SetEventDone(const std::string& eventName) = 0;
    virtual void SetEventUndone(const std::string& eventName) = 0;

    virtual int GetTotalValueForCounter(bool isForOnlyCurrentStage) const = 0;
    virtual int GetCurrentValueForCounter(bool isForOnlyCurrentStage) const = 0;
    virtual int GetTotalCorrectClicksCount() const = 0;
    virtual int GetCurrentCorrectClicksCount() const = 0;

protected:
    void SendCompleteHoReport() const;

    std::string _hOName;
    List<Ref<HOZoneComponent>> childZonesOfScene;

private:
    std::weak_ptr<const bool> _holdOfNextStage;
};
