#pragma once

#include "engine/base/list.h"
#include "hidden_objects/framework/ho_stage_base.h"
#include "hidden_objects/framework/stage_panel.h"

class DraggableObjectForStageCorrelate;

struct HOTaskCorrelate {
    std::string TaskName;
    Ref<SceneObject> DropItemGameObjects, DropZoneGameObjects;  // a thing, and the place where it belongs
    Ref<SceneObject> CorrectGameObjects;                        // seen while it lies there
    Ref<SceneObject> WrongGameObjects;                          // seen while something else does
    Ref<SceneObject> ItemPanelGameObjects;
};
BOOST_DESCRIBE_STRUCT(HOTaskCorrelate, (),
                      (TaskName, DropItemGameObjects, DropZoneGameObjects, CorrectGameObjects, WrongGameObjects,
                       ItemPanelGameObjects))

// Each thing belongs to one place and may lie on any. What is driven out of its place by another thing is in the
// player's hand at once.
class HOStageCorrelate final : public HOStageBase {
public:
    enum class PanelMode { TaskPanel = 1, ItemPanel = 2, BigTextCounter = 3 };
    BOOST_DESCRIBE_NESTED_ENUM(PanelMode, TaskPanel, ItemPanel, BigTextCounter)

private:
    BOOST_DESCRIBE_CLASS(HOStageCorrelate, (HOStageBase), (TaskList), (), (_panelMode, _itemPanelCustomParameters))

public:
    List<HOTaskCorrelate> TaskList;

    void Init(StagedHOController& controller) override;
    void LoadStage() override;
    void CompletePreviousTasks(bool isWithChangesInPanel) override;
    bool IsWin() const override { return CountRight() == Count(); }

    void TaskFound(SceneObject* taskGameObject, Callback functionEnd) override;
    void UpdateInputs() override;
    void UpdateLockedTaskIndication() override;
    HOHint GetHintInfo() override;

    int GetTotalValueForCounter() const override { return Count(); }
    int GetCurrentValueForCounter() const override { return CountRight(); }
    int GetTotalCorrectClicksCount() const override { return Count(); }
    int GetCurrentCorrectClicksCount() const override { return CountRight(); }
    std::vector<std::string> GetIDListForSaveInBit() const override;

private:
    static constexpr int Nowhere = -1;

    int Count() const { return static_cast<int>(TaskList.size()); }
    int CountRight() const;
    bool IsRight(int thing) const { return PlaceOf(thing) == thing; }
    int PlaceOf(int thing) const;
    int ThingOn(int place) const;
    DraggableObjectForStageCorrelate* Draggable(int thing) const;

    void LieWhereItWas(int thing) const;  // as it is saved; nowhere: it stays
    void Lift(int thing);
    void Drop(int thing);
    void HasArrived(int thing, int place);
    void TakeNoInput(int thing, int place) const;

    static bool IsInView();
    bool IsOffered(const HOTaskCorrelate& task) const;
    void CompleteInPanel(const HOTaskCorrelate& task, bool isWithAnimation);
    void UpdateBigText();

    PanelMode _panelMode = PanelMode::BigTextCounter;
    ItemPanelSettings _itemPanelCustomParameters;

    StagePanel _panel;
};
