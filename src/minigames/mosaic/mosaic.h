#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/exchange_stage.h"

class Tintable;
class MgFloormosaicStage;

class MgFloormosaicSlot final : public Component {
    BOOST_DESCRIBE_CLASS(MgFloormosaicSlot, (Component), (), (), (_colorID))

public:
    int ColorID() const { return _colorID; }

private:
    int _colorID = -1;
};

class MgFloormosaicItem final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgFloormosaicItem, (Component), (), (),
                         (_colorID, _startSlot, _winSlotForSkip, _isInversedSelectLights, _selectLights))

public:
    static constexpr float MOVE_ANIMATION_TIME = 0.5f, LIGHTS_ANIMATION_TIME = 0.1f;

    int ColorID() const { return _colorID; }
    const Ref<MgFloormosaicSlot>& StartSlot() const { return _startSlot; }
    const Ref<MgFloormosaicSlot>& WinSlotForSkip() const { return _winSlotForSkip; }

    void Init(MgFloormosaicStage& stage) { _stage = stage; }
    void OnPointerDown(const PointerEvent& event) override;
    void UpdateSelectLights(bool isVisible, bool isWithAnimation);

private:
    int _colorID = -1;
    Ref<MgFloormosaicSlot> _startSlot, _winSlotForSkip;
    bool _isInversedSelectLights = false;  // lit while it is not selected
    List<Ref<Tintable>> _selectLights;

    Ref<MgFloormosaicStage> _stage;
};

struct MgFloormosaicState : IMgStageState {
    List<int> FloormosaicState;  // the slot of each item
};
BOOST_DESCRIBE_STRUCT(MgFloormosaicState, (), (FloormosaicState))

// Tiles of a floor trade places until each lies on its own colour.
class MgFloormosaicStage final : public ExchangeStage<MgFloormosaicState> {
    BOOST_DESCRIBE_CLASS(MgFloormosaicStage, (ExchangeStage<MgFloormosaicState>), (), (), (_items, _slots))

public:
    using State = MgFloormosaicState;

    void OnItemClick(const MgFloormosaicItem& item);

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    void ShowState(const State& state) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;

private:
    State StateBy(const Ref<MgFloormosaicSlot>& (MgFloormosaicItem::*slot)() const) const;
    SceneObject& PlaceOf(int item) const { return _slots[_state.FloormosaicState[item]]->Object(); }

    List<Ref<MgFloormosaicItem>> _items;
    List<Ref<MgFloormosaicSlot>> _slots;
};
