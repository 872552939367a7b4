#pragma once

#include "engine/base/list.h"
#include "engine/ui/canvas_group.h"
#include "kits/ordered_stage.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class Image;
struct Sprite;

namespace MG::Mansionowner {

// A patch of the coat.
class MmgMansionownerObject final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgMansionownerObject, (PointerEventsHandler), (), (), (_canvasGroup))

public:
    void Show(bool isColored, float seconds);

private:
    Ref<CanvasGroup> _canvasGroup;  // its cloth
};

struct MmgMansionownerState : IMgStageState {
    List<int> PicturePartsState;  // 1: it is sewn on
    int CurrentColor = 0;
};
BOOST_DESCRIBE_STRUCT(MmgMansionownerState, (), (PicturePartsState, CurrentColor))

// Each patch wants a cloth of its own, and whoever wears the coat feels every wrong stitch.
class MmgMansionownerStage final : public OrderedStage<MmgMansionownerState> {
    BOOST_DESCRIBE_CLASS(MmgMansionownerStage, (OrderedStage<MmgMansionownerState>), (), (),
                         (_pictureParts, _winColorIndexes, _colors, _colorLights, _thread, _threadSprites, _hurt, _glad,
                          _sewSound, _hurtSound))

public:
    using State = MmgMansionownerState;

    void Init() override;
    State GetDefaultState() override { return WithAll(0, 0); }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override { return WithAll(1, _state.CurrentColor); }
    bool IsNext(const Component& part) const override;
    Routine DoNext(const Component& part) override;
    Routine Miss(const Component& part) override;

private:
    State WithAll(int value, int color) const { return {{}, std::vector<int>(_pictureParts.size(), value), color}; }
    void ChangeThreadColor(int index);
    void ShowColor();
    Routine Prick(const Component& part, int stitches);

    List<Ref<MmgMansionownerObject>> _pictureParts;
    List<int> _winColorIndexes;  // of each part
    List<Ref<PointerEventsHandler>> _colors;
    List<Ref<Image>> _colorLights;
    Ref<SceneObject> _thread;            // with its needle
    List<Asset<Sprite>> _threadSprites;  // of each colour
    Ref<Image> _hurt, _glad;             // faces over the usual one
    Asset<AudioClip> _sewSound, _hurtSound;

    List<Subscription> _presses;
    Vec3 _threadHome;
};

}  // namespace MG::Mansionowner
