#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "hidden_objects/universal/places_stage.h"

class UniversalHOStageSwapObject;
class UniversalHOStageSwapCell;

// Every place has its thing, but not its own. Two that are pressed trade places.
class UniversalHOStageSwap final : public AUniversalHOPlacesStage {
    BOOST_DESCRIBE_CLASS(UniversalHOStageSwap, (AUniversalHOPlacesStage), (), (),
                         (_swapObjects, _swapCells, _swapAnimationTime))

public:
    using SwapObject = UniversalHOStageSwapObject;
    using SwapCell = UniversalHOStageSwapCell;

    void ForgetWhatIsMissing() override { ForgetPairsWithGaps(_swapObjects, _swapCells); }
    UniversalHOHintAction GetHintAction() override;
    void OnSwapObjectClick(SwapObject& swapObject);

protected:
    void InitStage() override;
    void StartStage() override;
    void WinStage(Callback functionEnd) override;
    PlacesState GetDefaultState() const override;
    int CountPlaces() const override { return static_cast<int>(_swapObjects.size()); }

private:
    int IndexOf(const SwapObject& swapObject) const;
    SwapCell& CellOf(int thing) const { return *_swapCells[PlaceOf(thing)]; }
    void StandAtOnce();
    void Pick(int thing, bool isPicked, float seconds) const;
    Routine Swap(int first, int second);

    List<Ref<SwapObject>> _swapObjects;
    List<Ref<SwapCell>> _swapCells;  // as many
    float _swapAnimationTime = 0.3f;

    int _selectedSwapObject = Nowhere;
};

// A thing or its place, which also shows that it is picked.
class AUniversalHOSwapPart : public AUniversalHOPlacePart {
    BOOST_DESCRIBE_CLASS(AUniversalHOSwapPart, (AUniversalHOPlacePart), (), (), (_selectLights))

public:
    void UpdateSelectLights(bool isVisible, float seconds) const { Fade(_selectLights, isVisible, seconds); }

private:
    Lights _selectLights;
};

class UniversalHOStageSwapCell final : public AUniversalHOSwapPart {
    BOOST_DESCRIBE_CLASS(UniversalHOStageSwapCell, (AUniversalHOSwapPart), (), (), ())
};

class UniversalHOStageSwapObject final : public AUniversalHOSwapPart, public IPointerDown {
    BOOST_DESCRIBE_CLASS(UniversalHOStageSwapObject, (AUniversalHOSwapPart), (), (), (_startCell, _winCell))

public:
    UniversalHOStageSwapCell* StartCell() const { return _startCell.Get(); }
    UniversalHOStageSwapCell* WinCell() const { return _winCell.Get(); }

    void Init(UniversalHOStageSwap& stage);
    void SetInput(bool isInput) const;
    void OnPointerDown(const PointerEvent&) override { _universalHOStageSwap->OnSwapObjectClick(*this); }

private:
    Ref<UniversalHOStageSwapCell> _startCell, _winCell;
    Ref<UniversalHOStageSwap> _universalHOStageSwap;
};
