#pragma once

#include "engine/base/list.h"
#include "kits/exchange_stage.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;

// Somebody in bed, under a blanket.
class MgLastpageObject final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgLastpageObject, (PointerEventsHandler), (), (), (_pair, _blanket, _found))

public:
    bool IsCorrectPair(const MgLastpageObject& other) const { return _pair.Get() == &other; }
    bool IsAlone() const { return !_pair; }
    void Show(bool isOpen, bool isFound);  // at once
    Tween Open(bool isOpen);
    void OnPairFound();

private:
    Ref<MgLastpageObject> _pair;  // none for whoever is left over
    Ref<SceneObject> _blanket, _found;
};

struct MgLastpageState : IMgStageState {
    List<int> ObjectsState;  // 1: found
    int CurrentOpenObjectIndex = -1;
};
BOOST_DESCRIBE_STRUCT(MgLastpageState, (), (ObjectsState, CurrentOpenObjectIndex))

// Two are looked at, at a time. Who belong together stay awake. Of an odd number one is left over, which is as it
// should be.
class MgLastpageStage final : public ExchangeStage<MgLastpageState> {
    BOOST_DESCRIBE_CLASS(MgLastpageStage, (ExchangeStage<MgLastpageState>), (), (),
                         (_objectsToClick, _clickAudios, _wrongPairAudio, _correctPairAudio, _lastAudio))

public:
    using State = MgLastpageState;

    void Init() override;
    State GetDefaultState() override { return {.ObjectsState = std::vector<int>(_objectsToClick.size())}; }
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return CountLeft() <= static_cast<std::ptrdiff_t>(_objectsToClick.size() % 2); }

protected:
    State GetSolvedState() const override;
    void ShowState(const State& state) override;
    Routine ShowPicked(int object, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    int Picked() const override { return _state.CurrentOpenObjectIndex; }
    void Pick(int object) override { _state.CurrentOpenObjectIndex = object; }

private:
    std::ptrdiff_t CountLeft() const { return std::ranges::count(_state.ObjectsState, 0); }

    List<Ref<MgLastpageObject>> _objectsToClick;
    List<Asset<AudioClip>> _clickAudios;
    Asset<AudioClip> _wrongPairAudio, _correctPairAudio, _lastAudio;

    List<Subscription> _presses;
};
