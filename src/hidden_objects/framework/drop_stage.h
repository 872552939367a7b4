#pragma once

#include "engine/base/list.h"
#include "hidden_objects/framework/marked_stage.h"

// Things are brought to their places: from the scene, from the panel, or from the scene into the panel. Some must be
// found first. What a kind of stage calls its objects is up to its own records; here they are all drops.
//
// The thing carries a DraggableObject whose drop reports the place as found.
class DropStage : public MarkedStage {
    BOOST_DESCRIBE_CLASS(DropStage, (MarkedStage), (), (), ())

public:
    void Init(StagedHOController& controller) override;
    bool IsWin() const override;

    void TaskFound(SceneObject* taskGameObject, Callback functionEnd) override;
    void UpdateInputs() override;
    void UpdateLockedTaskIndication() override;  // a padlock may hold its picture, too

    int GetTotalValueForCounter() const override;  // what must be found first counts twice
    int GetCurrentValueForCounter() const override;
    int GetTotalCorrectClicksCount() const override { return GetTotalValueForCounter(); }
    int GetCurrentCorrectClicksCount() const override { return GetCurrentValueForCounter(); }
    std::vector<std::string> GetIDListForSaveInBit() const override;

protected:
    void ShowDoneTasks(bool isWithChangesInPanel) override;
    struct Drop {
        std::string TaskName;
        Ref<SceneObject> Item, Zone;
        Ref<SceneObject> Completed;    // seen when it is there
        Ref<SceneObject> Picture;      // on a panel of pictures; may be the thing itself, or its place
        Ref<SceneObject> Find, Light;  // to be found before, and what is seen where it was
        float PictureAlpha = 1;        // once it is found
    };
    virtual std::vector<Drop> Drops() const = 0;  // asked once

    enum class Shown { Names, Pictures, Count };
    virtual Shown HowTasksAreShown() const { return Shown::Pictures; }
    virtual float PauseAfterDrop() const { return 0; }
    virtual bool DoPadlocksHold() const { return true; }  // else they are only pictures, and ask for the place alone

    void LoadPanel(const ItemPanelSettings& settings = {});  // which has been shown
    void LoadSmallPanel(int cells);                          // shows and fills it
    std::vector<HOToDo> WhatIsLeft() const override;
    std::vector<std::string> AvailableTasks() const override;
    void SetTaskLocked(const std::string& taskName, TaskLock lock) override;

private:
    bool IsFound(const Drop& drop) const { return !drop.Find || IsEventDone(drop.Find->Name()) || IsDone(drop); }
    bool IsDone(const Drop& drop) const { return !drop.Zone || IsEventDone(drop.Zone->Name()); }
    bool IsOpen(const Drop& drop) const;
    void UpdateInputOfPlace(const Drop& drop) const;
    void UpdateInputOfThings(const Drop& drop) const;
    bool IsLeftToDo(const SceneObject& object) const;
    void Hide(SceneObject& object) const;
    void ShowWhetherFound(const Drop& drop) const;
    SceneObjects WhereToLook(const Drop& drop) const;
    Routine FlyToPanel(const Drop& drop, Callback functionEnd);
    Routine SettleDown(const Drop& drop, Callback functionEnd);
    void CompleteInPanel(const Drop& drop, bool isWithAnimation);
    void ShowCount();

    List<Drop> _drops;
};
