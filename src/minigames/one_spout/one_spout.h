#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "kits/slot_stage.h"

// A patient, or whatever else weighs something.
class DragObjectFightingthedragon final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(DragObjectFightingthedragon, (SlotPiece), (), (),
                         (_mass, _correctLights, _wrongLights, _startDragSound, _endDragDefaultSound,
                          _endDragWrongSound, _endDragCorrectSound))

public:
    float Mass() const { return _mass; }
    void ShowLights(bool isCorrect, bool isWrong);
    void PlayStart() const { _startDragSound.PlayRandomClip(); }
    void PlayDrop(bool isSeated, bool isCorrect) const;

private:
    float _mass = 1;
    List<Ref<SceneObject>> _correctLights, _wrongLights;
    SoundList _startDragSound, _endDragDefaultSound, _endDragWrongSound, _endDragCorrectSound;
};

// A seat on a spring.
class DropZoneFightingthedragon final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(DropZoneFightingthedragon, (DropZoneBase), (), (), (_spring, _correctLights, _wrongLights))

public:
    void Init() { _defaultPosition = Object().LocalPosition(); }
    void Carry(float mass, bool isWithAnimation);  // sinks under it
    void ShowLights(bool isCorrect, bool isWrong);

private:
    float _spring = 1;
    List<Ref<SceneObject>> _correctLights, _wrongLights;

    Vec3 _defaultPosition;
    Tween _sinking;
};

struct MmgFightingthedragonState : IMgStageState {
    List<int> FightingthedragonState;  // the zone of each object, or -1
};
BOOST_DESCRIBE_STRUCT(MmgFightingthedragonState, (), (FightingthedragonState))

// Whoever is heavy sinks deep. Each belongs on the seat that carries it just high enough.
class MmgFightingthedragonStage final
    : public SlotStage<MmgFightingthedragonState, DragObjectFightingthedragon, DropZoneFightingthedragon> {
    using Base = SlotStage<MmgFightingthedragonState, DragObjectFightingthedragon, DropZoneFightingthedragon>;
    BOOST_DESCRIBE_CLASS(MmgFightingthedragonStage, (Base), (), (),
                         (_isBlockObjectOnCorrectZone, dragObjectFightingthedragons, dropZoneFightingthedragons,
                          startState, winState))

public:
    using State = MmgFightingthedragonState;

    void Init() override;
    State GetDefaultState() override { return {{}, startState}; }
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.FightingthedragonState == winState; }

protected:
    State GetSolvedState() const override { return {{}, winState}; }
    const List<Ref<DragObjectFightingthedragon>>& Pieces() const override { return dragObjectFightingthedragons; }
    const List<Ref<DropZoneFightingthedragon>>& Slots() const override { return dropZoneFightingthedragons; }
    int SlotOf(int piece) const override { return _state.FightingthedragonState[piece]; }
    void Put(int piece, int slot) override { _state.FightingthedragonState[piece] = slot; }
    int SlotOnMiss(int piece) const override { return FreeAtHome(piece); }
    bool MayTake(int piece) const override { return !_isBlockObjectOnCorrectZone || !IsCorrect(piece); }
    void OnTaken(DragObjectFightingthedragon& piece) override;
    void Show(DragObjectFightingthedragon& piece, int slot) override;
    Routine Settle(DragObjectFightingthedragon& piece, int slot) override;

private:
    static constexpr float SETTLE_TIME = 0.2f, SINK_TIME = 0.5f, WIN_PAUSE = 1;

    bool IsCorrect(int piece) const { return SlotOf(piece) != -1 && SlotOf(piece) == winState[piece]; }
    void UpdateZones(bool isWithAnimation) const;

    bool _isBlockObjectOnCorrectZone = false;
    List<Ref<DragObjectFightingthedragon>> dragObjectFightingthedragons;
    List<Ref<DropZoneFightingthedragon>> dropZoneFightingthedragons;
    List<int> startState{-1, -1, -1}, winState{0, 1, 2};
};
