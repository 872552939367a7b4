#pragma once

#include "engine/base/list.h"
#include "engine/sound/audio_clip.h"
#include "engine/ui/canvas_group.h"
#include "kits/exchange_stage.h"
#include "kits/meter.h"
#include "scenes/actions/action_step.h"

// One half of a pair. Its steps say what is seen of it.
class MgLastpageObject final : public Component {
    BOOST_DESCRIBE_CLASS(MgLastpageObject, (Component), (), (),
                         (_pair, _clickSteps, _onPairFoundSteps, _onWrongPairFoundSteps, _resetSteps))

public:
    bool IsCorrectPair(const MgLastpageObject& other) const { return _pair.Get() == &other; }
    void SetInput(bool isOpen) { CanvasGroup::Of(Object()).SetBlocksRaycasts(isOpen); }

    const StepList& ClickSteps() const { return _clickSteps; }
    const StepList& OnPairFoundSteps() const { return _onPairFoundSteps; }
    const StepList& OnWrongPairFoundSteps() const { return _onWrongPairFoundSteps; }
    const StepList& ResetSteps() const { return _resetSteps; }

private:
    Ref<MgLastpageObject> _pair;  // none for whoever is left over
    StepList _clickSteps, _onPairFoundSteps, _onWrongPairFoundSteps, _resetSteps;
};

struct MgLastpageState : IMgStageState {
    List<int> ObjectsState;  // 1: found
    int CurrentOpenObjectIndex = -1;
};
BOOST_DESCRIBE_STRUCT(MgLastpageState, (), (ObjectsState, CurrentOpenObjectIndex))

// Two are looked at, at a time. Who belong together stay open. Of an odd number one is left over, which is as it
// should be.
class MgLastpageStage final : public ExchangeStage<MgLastpageState> {
    BOOST_DESCRIBE_CLASS(MgLastpageStage, (ExchangeStage<MgLastpageState>), (OnObjectClick), (),
                         (_objectsToClick, _progressBar, _clickAudios, _wrongPairAudio, _correctPairAudio))

public:
    using State = MgLastpageState;

    void OnObjectClick(MgLastpageObject& clickedObj);

    void Init() override;
    State GetDefaultState() override { return {.ObjectsState = std::vector<int>(_objectsToClick.size())}; }
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return CountLeft() <= static_cast<std::ptrdiff_t>(_objectsToClick.size() % 2); }
    Routine Skip(bool isChained) override;

protected:
    void ShowState(const State& state) override;
    Routine ShowPicked(int object, bool isPicked) override;
    Routine Exchange(int first, int second) override;
    int Picked() const override { return _state.CurrentOpenObjectIndex; }
    void Pick(int object) override { _state.CurrentOpenObjectIndex = object; }
    std::optional<Routine> JourneyTo(const State&) override { return CloseAll(); }

private:
    using Steps = const StepList& (MgLastpageObject::*)() const;
    Routine RunAll(const std::vector<int>& objects, Steps steps);  // at the same time
    Routine CloseAll();

    std::ptrdiff_t CountLeft() const { return std::ranges::count(_state.ObjectsState, 0); }
    void ShowProgress(bool isAnimated);

    List<Ref<MgLastpageObject>> _objectsToClick;
    Ref<MgProgressBar> _progressBar;
    List<Asset<AudioClip>> _clickAudios;
    Asset<AudioClip> _wrongPairAudio, _correctPairAudio;
};
