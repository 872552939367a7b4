#pragma once

#include "engine/base/list.h"
#include "kits/hold_stage.h"
#include "kits/needed.h"
#include "minigames/focus/handles.h"
#include "minigames/framework/staged_manager.h"

// A layer of the picture, and how far each value moves it: by 100 units, or by its size.
struct ImageProperties {
    Ref<SceneObject> ImageT;
    float XDelta = 0, YDelta = 0, ScaleDelta = 0;
};
BOOST_DESCRIBE_STRUCT(ImageProperties, (), (ImageT, XDelta, YDelta, ScaleDelta))

struct MgTrackerState : IMgStageState {
    List<float> Values;
};
BOOST_DESCRIBE_STRUCT(MgTrackerState, (), (Values))

// Leads through them as any other manager does.
class MgTracker final : public MgStagedManager {
    BOOST_DESCRIBE_CLASS(MgTracker, (MgStagedManager), (), (), ())
};

// Handles move the layers of a picture until they lie on each other, as the scene has them.
class MgTrackerStage final : public HoldStage<MgTrackerState> {
    BOOST_DESCRIBE_CLASS(MgTrackerStage, (HoldStage<MgTrackerState>), (), (),
                         (_dragables, _images, _winValues, _winDelta, _startDragDotAudio, _dropDotAudio))

public:
    using State = MgTrackerState;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override { return {{}, Needed(_winValues)}; }
    void Follow(int handle, Vec2 pointer) override;
    SceneObject* Swells(int handle) const override { return &_dragables[handle].Dragable->Object(); }
    bool GoesBack() const override { return true; }
    Routine LetGo(int handle) override;
    void Complete() override;

private:
    struct Layer {  // as it is while all values are 0
        Vec2 position;
        float scale = 1;
    };

    void OnStartDrag(MgTrackerDragable& handle);
    void ShowImages(const State& state);

    List<DragableProperties> _dragables;
    List<ImageProperties> _images;
    List<float> _winValues;
    float _winDelta = 0.15f;
    Asset<AudioClip> _startDragDotAudio, _dropDotAudio;

    List<Layer> _nullLayers;
};
