#pragma once

#include "engine/base/list.h"
#include "hidden_objects/framework/marked_stage.h"

#include <set>

// The stage brings a panel of its own. It has a column for each task, in which slots lie on top of each other: one that
// is done slides away, and the next one is seen. First the things of the column are found in the scene. Then the panel
// has something to be dragged to its place there.
class ColumnsStage : public MarkedStage {
    BOOST_DESCRIBE_CLASS(ColumnsStage, (MarkedStage), (), (), (_customPanelObject))

public:
    void Init(StagedHOController& controller) override;
    void LoadStage() override;
    bool IsWin() const override;

    void TaskFound(SceneObject* taskGameObject, Callback functionEnd) override;
    void UpdateInputs() override;
    std::vector<std::string> GetIDListForSaveInBit() const override;

    // Each column counts once for all its things, and once for what it gives; twice for either alone.
    int GetTotalValueForCounter() const override { return 2 * static_cast<int>(_columns.size()); }
    int GetCurrentValueForCounter() const override;
    int GetTotalCorrectClicksCount() const override { return GetTotalValueForCounter(); }
    int GetCurrentCorrectClicksCount() const override { return GetCurrentValueForCounter(); }

protected:
    void ShowDoneTasks(bool isWithChangesInPanel) override;
    struct Column {
        List<SceneObjects> Subtasks;
        Ref<SceneObject> FindSlot;
        Ref<SceneObject> ItemSlot, Item, Zone, Completed;  // without a place there is nothing to be dragged
    };
    virtual std::vector<Column> MakeColumns() const = 0;
    const List<Column>& Columns() const { return _columns; }

    bool IsFound(const Ref<SceneObject>& object) const { return !object || IsEventDone(object->Name()); }
    bool IsSubtaskDone(const SceneObjects& things) const;
    bool IsSearched(int column) const;  // all its things are found

    // What the kinds do in their own way.
    virtual bool IsAwake(int /*column*/) const { return true; }          // its things can be found
    virtual SceneObjects WhatWakes(int /*column*/) const { return {}; }  // is done before that
    virtual bool MayItemsBeUsed() const { return true; }
    virtual std::vector<LabelsInCustomPanelInfo> Labels() const { return {}; }
    virtual std::string NameOf(int column, int subtask) const = 0;
    virtual void ShowFound(int column, int subtask, bool isInPanel) = 0;  // one more of its things
    virtual Routine ShowSubtaskDone(int /*column*/, int /*subtask*/) { co_return; }

    std::vector<HOToDo> WhatIsLeft() const override;
    std::vector<std::string> AvailableTasks() const override;
    void SetTaskLocked(const std::string&, TaskLock) override {}

    void SlideDown(const Ref<SceneObject>& slot);  // at once
    Routine Slide(Ref<SceneObject> slot);          // only once each, however many wait for it
    static void LoadEffectsOf(const Ref<SceneObject>& object);

private:
    bool IsItemOpen(int column) const;
    Routine Find(Ref<SceneObject> thing, int column, int subtask, Callback functionEnd);
    Routine Give(int column, Callback functionEnd);

    Ref<SceneObject> _customPanelObject;

    List<Column> _columns;
    std::set<const SceneObject*> _slidAway;
};
