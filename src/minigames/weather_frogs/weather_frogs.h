#pragma once

#include "engine/animation/animator.h"
#include "engine/base/list.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"

namespace MG::MgDemining {

class Piece final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(Piece, (SlotPiece), (), (), (_value, _startDragSound, _dropSound))

public:
    int Value() const { return _value; }
    void PlayStart() const { PlayIfSet(_startDragSound); }
    void PlayDrop() const { PlayIfSet(_dropSound); }
    Routine HideOverInterface();  // while it is carried

private:
    int _value = 1;
    Asset<AudioClip> _startDragSound, _dropSound;
};

class Holder final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(Holder, (DropZoneBase), (), (), ())
};

// Is right when what lies in its holders comes to one sum. Its animator gets the trigger "activate" then, and
// "deactivate" when that is over.
class Listener final : public Component {
    BOOST_DESCRIBE_CLASS(Listener, (Component), (), (), (_targetValue, _holders, _float, _step))

public:
    const List<Ref<Holder>>& Holders() const { return _holders; }
    bool IsCorrectValue() const { return _isCorrect; }
    int TargetValue() const { return _targetValue; }
    bool UpdateValues(int sum, float seconds);  // whether it has become right, or isn't any more

protected:
    void OnDisabled() override { _isCorrect = false; }  // its animator forgets, too

private:
    int _targetValue = 0;
    List<Ref<Holder>> _holders;
    Ref<SceneObject> _float;  // may rise with the sum, so much for each one, and is at height 0 when it is right
    float _step = 12;

    bool _isCorrect = false;
    Tween _rising;
};

struct State : IMgStageState {
    List<int> StageMap;  // the value of the piece in each holder, 0 for none
};
BOOST_DESCRIBE_STRUCT(State, (), (StageMap))

// Pieces trade places until each of the listeners, which share holders, has neither too much nor too little.
class MgDemining final : public SlotStage<State, Piece, Holder> {
    using Base = SlotStage<State, Piece, Holder>;
    BOOST_DESCRIBE_CLASS(MgDemining, (Base), (), (),
                         (_winPosition, _listeners, _dragLayer, _onEnableListener, _onDisableListener))

public:
    void Init() override;
    State GetDefaultState() override { return {{}, _startPosition}; }
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;

protected:
    float FadeTime() const override { return 0.3f; }
    State GetSolvedState() const override { return {{}, _winPosition}; }
    const List<Ref<Piece>>& Pieces() const override { return _pieces; }
    const List<Ref<Holder>>& Slots() const override { return _holders; }
    int SlotOf(int piece) const override { return IndexOf(_state.StageMap, _pieces[piece]->Value()); }
    void Put(int piece, int slot) override;
    int FindSlot(int piece) override { return NearestTouched(piece); }
    void OnTaken(Piece& piece) override;
    void OnDropped(Piece& piece) override;
    bool MayDriveOut(int, int) const override { return true; }
    void Show(Piece& piece, int slot) override;
    Routine Settle(Piece& piece, int slot) override;

private:
    static constexpr float FLIGHT_TIME = 0.25f, RISE_TIME = 0.5f;

    int GetSumm(const Listener& listener) const;
    void Check(float seconds);

    List<int> _winPosition;
    List<Ref<Listener>> _listeners;
    Ref<SceneObject> _dragLayer;  // where a piece is while it is carried
    Asset<AudioClip> _onEnableListener, _onDisableListener;

    List<Ref<Holder>> _holders;            // each once, as the listeners name them
    List<Ref<const SceneObject>> _covers;  // what lies over the piece in each of them
    List<Ref<Piece>> _pieces;              // that lie in them when the game begins
    List<int> _startPosition;
    int _lifted = 0;  // the value that counts nowhere
};

}  // namespace MG::MgDemining
