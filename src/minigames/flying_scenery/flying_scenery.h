#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "engine/drawing/draw_order.h"
#include "kits/hold_stage.h"
#include "kits/places.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class Tintable;

namespace MG::Newvision {

struct Part {
    Ref<SceneObject> SmallPart;  // on the strip
    Ref<SceneObject> BigPart;    // on the stage, where it lies in the scene
    Ref<Tintable> OptionalAdditionalEffect;
    Ref<SceneObject> Mark;  // on the small one while the big one hangs; may be left out
};
BOOST_DESCRIBE_STRUCT(Part, (), (SmallPart, BigPart, OptionalAdditionalEffect, Mark))

struct YValues {
    float MinRopeY = 0, MaxRopeY = 1, MinMiniPartsY = 0, MaxMiniPartsY = 1;
};
BOOST_DESCRIBE_STRUCT(YValues, (), (MinRopeY, MaxRopeY, MinMiniPartsY, MaxMiniPartsY))

// Whoever pulls it down sends the strip up.
class MgNewvisionRope final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgNewvisionRope, (Component), (), (), ())

public:
    Event<> OnTaken;

    void Init(SceneObject& miniParts, const YValues& yValues);
    float PositionOf(Vec2 pointer) const;  // seen from its parent
    void SetPosition(float newRopeY);
    void OnPointerDown(const PointerEvent&) override { OnTaken(); }

private:
    Ref<SceneObject> _miniParts;
    YValues _yValues;
};

struct State : IMgStageState {
    List<int> PartsOrder;  // those on the stage, from the back to the front
    float RopeY = 0;
};
BOOST_DESCRIBE_STRUCT(State, (), (PartsOrder, RopeY))

// Scenery comes down from above, each piece in front of the last one. Pressed again it goes up from wherever it hangs.
// Who drags its small picture onto the stage has pressed it, too. The strip can also be pulled by its pictures, or
// turned by the wheel; the rope goes with it.
class MgNewvisionStage final : public HoldStage<State>, public IPointerScroll {
    BOOST_DESCRIBE_CLASS(MgNewvisionStage, (HoldStage<State>), (), (),
                         (_moveTime, _partsInWinOrder, _partsYOffset, _rope, _miniParts, _yValues, _onRopeClickSound,
                          _onPictureClickSound, _onBigPictureMoveSounds, _protestSound))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, {}, _yValues.MinRopeY}; }
    bool HasGrowingLists() const override { return true; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    bool CheckWin() override { return _state.PartsOrder == InOrder(_partsInWinOrder.size()); }
    void OnPointerScroll(const PointerEvent& event) override;

protected:
    State GetSolvedState() const override { return {{}, InOrder(_partsInWinOrder.size()), _state.RopeY}; }
    std::optional<Routine> JourneyTo(const State& state) override { return Restack(state); }
    void Follow(int rope, Vec2 pointer) override;
    Routine LetGo(int rope) override;
    void PutBack() override;

private:
    void ListenTo(int part);
    void OnSmallPartClick(int part);
    void Carry(int part);
    void Drop(int part);
    bool IsOnStage(int part, Vec2 pointer) const;
    Routine Lower(int part);
    Routine Protest();
    Routine Lift(int part);
    Routine Restack(State state);
    Tween MoveBigPart(int part, bool isIn);
    Tween ShowEffect(int part, bool isSeen, float seconds);
    void ShowMark(int part) const;
    void PutOnTop(int part) const;
    void SetRope(float y) const;
    bool IsOnStrip(Vec2 pointer) const;
    void PullStrip(float way);  // in the world
    void SaveRope();

    float _moveTime = 0.8f;
    List<Part> _partsInWinOrder;
    float _partsYOffset = 630;
    Ref<MgNewvisionRope> _rope;
    Ref<SceneObject> _miniParts;
    YValues _yValues;
    Asset<AudioClip> _onRopeClickSound, _onPictureClickSound;
    SoundList _onBigPictureMoveSounds;
    Asset<AudioClip> _protestSound;  // when all hang, of somebody who is hidden; may be left out

    List<float> _sceneY;  // of each part that hangs on the stage
    Ref<const SceneObject> _frame;
    float _ropeY = 0, _yOffset = 0;
    bool _isTaken = false;      // the rope, since this very moment
    Ref<SceneObject> _carried;  // a picture of a small part, on its way to the stage
    std::optional<OnTop> _onTop;
    List<Subscription> _presses;
};

}  // namespace MG::Newvision
