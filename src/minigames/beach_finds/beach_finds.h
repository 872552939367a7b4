#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "kits/cut_to_length.h"
#include "kits/slot_stage.h"
#include "minigames/framework/staged_manager.h"
#include "scenes/actions/action_step.h"

class DragObjectEvidence final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(DragObjectEvidence, (SlotPiece), (), (),
                         (_correctLights, _wrongLights, _startDragSound, _correctDropSounds, _wrongDropSounds))

public:
    void PlayStart() const { _startDragSound.PlayRandomClip(); }
    void PlayDrop(bool isCorrect) const { (isCorrect ? _correctDropSounds : _wrongDropSounds).PlayRandomClip(); }
    void ShowLights(bool isPlaced, bool isCorrect) const;

private:
    List<Ref<SceneObject>> _correctLights, _wrongLights;
    SoundList _startDragSound, _correctDropSounds, _wrongDropSounds;
};

// A cushion with a label.
class DropZoneEvidence final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(DropZoneEvidence, (DropZoneBase), (), (), (_currectLight, _wrongLight))

public:
    void ShowLights(bool isTaken, bool isCorrect);

private:
    Ref<SceneObject> _currectLight, _wrongLight;  // each may be missing
};

struct MmgEvidenceState : IMgStageState {
    List<int> EvidenceState;  // the piece on each zone, or -1
};
BOOST_DESCRIBE_STRUCT(MmgEvidenceState, (), (EvidenceState))

// Finds are laid on the cushions whose labels speak of them.
class MmgEvidenceStage final : public SlotStage<MmgEvidenceState, DragObjectEvidence, DropZoneEvidence> {
    using Base = SlotStage<MmgEvidenceState, DragObjectEvidence, DropZoneEvidence>;
    BOOST_DESCRIBE_CLASS(MmgEvidenceStage, (Base), (StartCheckWin), (),
                         (_canvasGroupZone, dragObjectEvidences, dropZoneEvidences, _wrongDropSteps,
                          _dragObjectDropType, _isBlockInCorrectPosition, startState, winState, _progressBarObject))

public:
    using State = MmgEvidenceState;
    enum class ObjectDropType { AttachToParentOfDropZone, AttachToDropZone };
    BOOST_DESCRIBE_NESTED_ENUM(ObjectDropType, AttachToParentOfDropZone, AttachToDropZone)

    void Init() override {
        Base::Init();
        CutToLengthOf(startState, winState);
        for (const auto& piece : dragObjectEvidences) piece->ShowLights(false, false);
        for (const auto& zone : dropZoneEvidences) zone->ShowLights(false, false);
    }
    State GetDefaultState() override { return {{}, startState}; }
    void UpdateState(const State& state) override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override { return _state.EvidenceState == GetSolvedState().EvidenceState; }
    void LoadInLastState();  // solved, without a word to anybody
    void StartCheckWin() { CompleteIfWon(); }
    void SkipFarewell() override;

protected:
    State GetSolvedState() const override { return {{}, winState}; }
    const List<Ref<DragObjectEvidence>>& Pieces() const override { return dragObjectEvidences; }
    const List<Ref<DropZoneEvidence>>& Slots() const override { return dropZoneEvidences; }
    int SlotOf(int piece) const override { return IndexOf(_state.EvidenceState, piece); }
    void Put(int piece, int slot) override { PutPiece(_state.EvidenceState, piece, slot); }
    int SlotOnMiss(int piece) const override { return OwnIfTouched(piece); }
    bool MayTake(int piece) const override { return !_isBlockInCorrectPosition || !IsCorrect(piece); }
    bool MayDriveOut(int piece, int) const override { return MayTake(piece); }
    void OnTaken(DragObjectEvidence& piece) override;
    void Show(DragObjectEvidence& piece, int slot) override;
    Routine Settle(DragObjectEvidence& piece, int slot) override;
    Routine Farewell() override;

private:
    bool IsCorrect(int piece) const;

    List<Ref<DragObjectEvidence>> dragObjectEvidences;
    List<Ref<DropZoneEvidence>> dropZoneEvidences;
    StepList _wrongDropSteps;
    ObjectDropType _dragObjectDropType =
        ObjectDropType::AttachToParentOfDropZone;  // whose child a placed piece becomes
    bool _isBlockInCorrectPosition = true;
    List<int> startState{-1, -1, -1}, winState{0, 1, 2};
    Ref<SceneObject> _progressBarObject;  // shown once the stage is solved; may be missing
    Ref<CanvasGroup> _canvasGroupZone;    // for the clips of an author
};

// What has been sorted already stays in sight.
class MmgEvidenceManager final : public MgStagedManager {
    BOOST_DESCRIBE_CLASS(MmgEvidenceManager, (MgStagedManager), (), (), (_panelCanvasGroup))

protected:
    void LoadGame() override;
    void Win() override;
    void OnPreCloseZone() override;

private:
    Ref<CanvasGroup> _panelCanvasGroup;  // there while the game runs
};

// Turns while certain pieces lie on certain zones, or until they do.
class MmgEvidenceRotatingObject final : public Component {
    BOOST_DESCRIBE_CLASS(MmgEvidenceRotatingObject, (Component), (), (),
                         (_angleSpeed, _isRotatingWithConditions, _parentConditions))

public:
    struct ParentCondition {
        Ref<SceneObject> Parent, Child;
    };

protected:
    void OnUpdate() override;

private:
    float _angleSpeed = 90;
    bool _isRotatingWithConditions = true;
    List<ParentCondition> _parentConditions;
};
BOOST_DESCRIBE_STRUCT(MmgEvidenceRotatingObject::ParentCondition, (), (Parent, Child))
