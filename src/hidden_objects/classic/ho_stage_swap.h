#pragma once

#include "engine/base/list.h"
#include "hidden_objects/framework/ho_stage_base.h"
#include "hidden_objects/framework/stage_panel.h"

struct HOTaskSwap {
    std::string TaskName;
    int DefaultPositionID = -1;  // where it stands at first, counted from 1
    Ref<SceneObject> TaskGameObject;
    Ref<SceneObject> SelectGameObject;   // seen while what stands on its place is picked
    Ref<SceneObject> CorrectGameObject;  // while it stands right
    Ref<SceneObject> WrongGameObject;    // while something else stands on its place
};
BOOST_DESCRIBE_STRUCT(HOTaskSwap, (),
                      (TaskName, DefaultPositionID, TaskGameObject, SelectGameObject, CorrectGameObject,
                       WrongGameObject))

// Things have changed places. The scene is authored as it was; the player presses two, and they trade.
class HOStageSwap final : public HOStageBase {
    BOOST_DESCRIBE_CLASS(HOStageSwap, (HOStageBase), (TaskList), (), (_animationTime))

public:
    List<HOTaskSwap> TaskList;

    void Init(StagedHOController& controller) override;
    void LoadStage() override;
    void CompletePreviousTasks(bool isWithChangesInPanel) override;
    bool IsWin() const override { return CountRight() == Count(); }

    void TaskFound(SceneObject*, Callback functionEnd) override { functionEnd(); }
    void UpdateInputs() override;
    HOHint GetHintInfo() override;  // a thing and its place, or the place of what is picked

    int GetTotalValueForCounter() const override { return Count(); }
    int GetCurrentValueForCounter() const override { return CountRight(); }
    int GetTotalCorrectClicksCount() const override { return Count(); }
    int GetCurrentCorrectClicksCount() const override { return CountRight(); }
    std::vector<std::string> GetIDListForSaveInBit() const override;

private:
    int Count() const { return static_cast<int>(TaskList.size()); }
    int CountRight() const;
    bool IsRight(int thing) const { return PlaceOf(thing) == thing; }
    int PlaceOf(int thing) const;  // all counted from 0
    void Press(int thing);
    Routine Trade(int first, int second);
    bool ShowWhetherRight(int thing);
    static void Show(const Ref<SceneObject>& object, bool isVisible);

    float _animationTime = 0.3f;

    StagePanel _panel;
    List<Vec3> _places;
    List<int> _firstPlaces;  // of the things, while nothing is saved
    List<Subscription> _presses;
    int _picked = -1;
};
