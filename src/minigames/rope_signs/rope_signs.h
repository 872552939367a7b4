#pragma once

#include "engine/base/list.h"
#include "engine/ui/image.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"

namespace MG::Defense {

class MgDefenseDotController final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgDefenseDotController, (SlotPiece), (), (), ())
};

struct MgDefenseStateController : IMgStageState {
    List<int> State;  // the cell of each dot
    int Stage = 0;    // signs that are made
};
BOOST_DESCRIBE_STRUCT(MgDefenseStateController, (), (State, Stage))

// Five dots on one rope are moved over a field until they make a sign, and then the next one.
class MgDefense final : public SlotStage<MgDefenseStateController, MgDefenseDotController, SceneObject> {
    using Base = SlotStage<MgDefenseStateController, MgDefenseDotController, SceneObject>;
    BOOST_DESCRIBE_CLASS(MgDefense, (Base), (), (),
                         (_startDragDotAudio, _dropDotAudio, _signAudio, _attackAudio, _topLeftCorner,
                          _bottomRightCorner, _rowsCounter, _columnsCounter, _cell, _dots, _symbols, _symbolsLights,
                          _progressBar, _reader))

public:
    void Init() override;
    MgDefenseStateController GetDefaultState() override;
    void UpdateState(const MgDefenseStateController& state) override;
    bool IsValid(const MgDefenseStateController& state) const override;
    bool CheckWin() override;

protected:
    MgDefenseStateController GetSolvedState() const override;
    const List<Ref<MgDefenseDotController>>& Pieces() const override { return _dots; }
    const List<Ref<SceneObject>>& Slots() const override { return _cells; }
    int SlotOf(int piece) const override { return _state.State[piece]; }
    void Put(int piece, int slot) override { _state.State[piece] = slot; }
    int FindSlot(int piece) override;
    void OnTaken(MgDefenseDotController& dot) override;
    void OnDropped(MgDefenseDotController&) override { PlayIfSet(_dropDotAudio); }
    void HasMoved() override;
    Routine Settle(MgDefenseDotController& dot, int slot) override;

private:
    Box Field() const;
    float Success(const MgDefenseStateController& state) const;  // how near they are to its sign, from 0 to 1
    float Journey() const;                                       // how much has been read of all signs
    void ShowSigns(float seconds) const;

    Asset<AudioClip> _startDragDotAudio, _dropDotAudio, _signAudio, _attackAudio;
    Ref<SceneObject> _topLeftCorner, _bottomRightCorner;
    int _rowsCounter = 7, _columnsCounter = 11;
    Ref<SceneObject> _cell;                   // a pattern
    List<Ref<MgDefenseDotController>> _dots;  // in their order on the rope
    List<Ref<Image>> _symbols, _symbolsLights;
    Ref<Image> _progressBar;
    Ref<SceneObject> _reader;  // goes along with the bar's end

    List<Ref<SceneObject>> _cells;
    int _attackCountdown = 5;  // moves without a sign until a wave comes
};

}  // namespace MG::Defense
