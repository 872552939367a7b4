#pragma once

#include "core/sound/sound_list.h"
#include "engine/base/list.h"
#include "kits/base_drag_n_drop.h"
#include "kits/loose_stage.h"
#include "kits/stages/fades_in.h"

class Tintable;
class UiRect;

namespace MG::SnatchyNote {

class DragObjectPuzzleMG final : public LoosePiece, public IPointerDown, public IPointerUp {
    BOOST_DESCRIBE_CLASS(DragObjectPuzzleMG, (LoosePiece), (), (),
                         (_startCoordinates, clickSounds, startRotation, _focusImage, _topLeftCorner,
                          _bottomRightCorner))

public:
    void Init();
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;
    void PlayClick() const { clickSounds.PlayRandomClip(); }
    void ResetPosition();
    void LieIn(SceneObject& slot);
    void Rotate() { TurnTo(Turns() - 1, 0.15f); }  // to the left
    void SetClickable(bool isClickable);
    bool MayFollowTo(Vec2 pointer) const;

private:
    Vec3 _startCoordinates;  // its own place if left out
    SoundList clickSounds;
    float startRotation = 0;                              // to the left, in quarters of a turn
    Ref<SceneObject> _focusImage;                         // while it is pressed; may be missing
    Ref<SceneObject> _topLeftCorner, _bottomRightCorner;  // beyond which it stays behind; may be missing

    Ref<SceneObject> _startLayer;
};

class DropZonePuzzleMG final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(DropZonePuzzleMG, (DropZoneBase), (), (), (_objectToWaitingFor))

public:
    DragObjectPuzzleMG* ObjectToWaitingFor() const { return _objectToWaitingFor.Get(); }

private:
    Ref<DragObjectPuzzleMG> _objectToWaitingFor;
};

struct State : IMgStageState {
    List<bool> completionPuzzleSLots;
};
BOOST_DESCRIBE_STRUCT(State, (), (completionPuzzleSLots))

// The scraps of a note. A tap turns one; let go upright over its own place it stays there. Loose ones aren't saved.
class MmgSnatchyNotesStage final : public LooseStage<State, DragObjectPuzzleMG>, public IMgFadesIn {
    using Base = LooseStage<State, DragObjectPuzzleMG>;
    BOOST_DESCRIBE_CLASS(MmgSnatchyNotesStage, (Base), (), (), (PuzzlePieces, PuzzleSlots, canvasGroup))

public:
    void Init() override;
    State GetDefaultState() override { return {.completionPuzzleSLots = std::vector<bool>(PuzzleSlots.size())}; }
    void UpdateState(const State& state) override;
    bool CheckWin() override;
    void BeginStage(Callback onComplete) override;
    Routine Skip(bool isChained) override;
    void WaitUnseen() override { Board().SetAlpha(0); }
    void SkipFarewell() override { Board().SetAlpha(0); }

protected:
    State GetSolvedState() const override {
        return {.completionPuzzleSLots = std::vector<bool>(PuzzleSlots.size(), true)};
    }
    const List<Ref<DragObjectPuzzleMG>>& Pieces() const override { return PuzzlePieces; }
    bool IsPlaced(int piece) const override {
        const int slot = SlotFor(piece);
        return slot != -1 && _state.completionPuzzleSLots[slot];
    }
    void Tap(int piece) override { PuzzlePieces[piece]->Rotate(); }
    void Drop(int piece) override;
    bool MayFollowTo(int piece, Vec2 pointer) const override { return PuzzlePieces[piece]->MayFollowTo(pointer); }
    Routine Farewell() override;

private:
    int SlotFor(int piece) const;  // -1: it belongs nowhere
    Routine Join(int slot);

    List<Ref<DragObjectPuzzleMG>> PuzzlePieces;
    List<Ref<DropZonePuzzleMG>> PuzzleSlots;
    Ref<CanvasGroup> canvasGroup;  // its own unless another one is named
};

// What is hidden in a paper comes out while it is over the light.
class HeldToLight final : public Component {
    BOOST_DESCRIBE_CLASS(HeldToLight, (Component), (), (), (_light, _hidden))

protected:
    void OnUpdate() override;

private:
    Ref<UiRect> _light;
    Ref<Tintable> _hidden;
};

}  // namespace MG::SnatchyNote
