#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/arrange_stage.h"
#include "kits/pictures.h"

class AudioClip;

class MmgMainCharactersFigure final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MmgMainCharactersFigure, (Component), (), (), (_addObj))

public:
    Event<MmgMainCharactersFigure&> OnFigureClick;

    void SetSelected(bool isSelected) { ShowIfSet(_addObj, nullptr, isSelected); }
    void OnPointerClick(const PointerEvent&) override { OnFigureClick(*this); }

private:
    Ref<SceneObject> _addObj;  // shown while it is selected
};

struct MmgMainCharactersState : IMgStageState {
    List<int> Positions;  // the point on which each figure stands
};
BOOST_DESCRIBE_STRUCT(MmgMainCharactersState, (), (Positions))

// Figures trade places until each stands on its own.
class MmgMainCharactersStage final : public ArrangeStage<MmgMainCharactersState, MmgMainCharactersFigure> {
    using Arranging = ArrangeStage<MmgMainCharactersState, MmgMainCharactersFigure>;
    BOOST_DESCRIBE_CLASS(MmgMainCharactersStage, (Arranging), (), (),
                         (_figures, _points, _startPositions, _winPositions, _selectAudio, _unselectAudiu, _swapAudio))

public:
    using State = MmgMainCharactersState;

    void Init() override;
    State GetDefaultState() override { return {.Positions = _startPositions}; }
    bool IsValid(const State& state) const override;

protected:
    float SkipFadeTime() const override { return 0.3f; }
    State GetSolvedState() const override { return {.Positions = _winPositions}; }
    const List<Ref<MmgMainCharactersFigure>>& Pieces() const override { return _figures; }
    Place Spot(int place, const SceneObject& figure) const override { return {_points[place], figure.LocalAngle()}; }
    int PlaceOf(int piece) const override { return _state.Positions[piece]; }
    void Put(int piece, int place) override { _state.Positions[piece] = place; }
    bool IsRight(int piece) const override { return PlaceOf(piece) == _winPositions[piece]; }

    void Lay(int piece, int place) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;

private:
    void OnFigureClick(MmgMainCharactersFigure& figure);

    List<Ref<MmgMainCharactersFigure>> _figures;
    List<Vec2> _points;                        // some may be free
    List<int> _startPositions, _winPositions;  // the point of each figure
    Asset<AudioClip> _selectAudio, _unselectAudiu, _swapAudio;
};
