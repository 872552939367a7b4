#pragma once

#include "engine/base/list.h"
#include "kits/own_place_stage.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

class Button;
class CanvasGroup;
class Tintable;
class SkeletonAnimator;

namespace MiniGames::mg_dogassembling::Scripts {

struct PuzzlePieceInfo {
    int CurrentAngle = 0;  // 0 to 359; 0 is upright
    bool IsPlaced = false;
};
BOOST_DESCRIBE_STRUCT(PuzzlePieceInfo, (), (CurrentAngle, IsPlaced))

class MgDogAssemblingPuzzlePiece final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MgDogAssemblingPuzzlePiece, (SlotPiece), (), (), (_image, _parent))

public:
    Ref<Tintable> Picture() const { return _image ? _image : OwnPicture(Object()); }

private:
    Ref<Tintable> _image;      // none: its own
    Ref<SceneObject> _parent;  // in which it lies at home
};

// Where a bone belongs on the dog.
class MgDogAssemblingBaseZone final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(MgDogAssemblingBaseZone, (DropZoneBase), (), (), ())
};

struct BoneDependency {
    Ref<MgDogAssemblingPuzzlePiece> PuzzlePiece;
    Ref<Tintable> Bone;  // seen on the dog once the piece is placed
    Ref<MgDogAssemblingBaseZone> Zone;
};
BOOST_DESCRIBE_STRUCT(BoneDependency, (), (PuzzlePiece, Bone, Zone))

struct State : IMgStageState {
    bool IsStartAnimationPlayed = false;
    int CorrectChoicesCount = 0;
    List<Scripts::PuzzlePieceInfo> PuzzlePieceInfo;
};
BOOST_DESCRIBE_STRUCT(State, (), (IsStartAnimationPlayed, CorrectChoicesCount, PuzzlePieceInfo))

// Two arrows turn all loose bones together. Only one that stands upright can be taken and brought to its place.
class MgDogAssemblingStage final : public OwnPlaceStage<State, MgDogAssemblingPuzzlePiece, MgDogAssemblingBaseZone> {
    using Base = OwnPlaceStage<State, MgDogAssemblingPuzzlePiece, MgDogAssemblingBaseZone>;
    BOOST_DESCRIBE_CLASS(MgDogAssemblingStage, (Base), (), (),
                         (_puzzleGroup, _dog, _collar, _boneDependencies, _leftButton, _rightButton, _main, _startAnim,
                          _arrowClickSound, _pieceClickSound, _piecePlacedSound, _leaningAlpha))

public:
    static constexpr float TWEEN_TIME_LONG = 0.5f, TWEEN_TIME_SHORT = 0.2f;
    static constexpr int ROTATION_ANGLE = 60;

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    Routine Skip(bool) override;

protected:
    State GetSolvedState() const override;
    const List<Ref<MgDogAssemblingPuzzlePiece>>& Pieces() const override { return _pieces; }
    const List<Ref<MgDogAssemblingBaseZone>>& Slots() const override { return _zones; }
    bool IsPlaced(int piece) const override { return _state.PuzzlePieceInfo[piece].IsPlaced; }
    void SetPlaced(int piece, bool isPlaced) override;
    bool MayTake(int piece) const override {
        return !IsPlaced(piece) && _state.PuzzlePieceInfo[piece].CurrentAngle == 0;
    }
    int FindSlot(int piece) override { return UnderPointer(piece); }
    bool IsHeldWhereTaken() const override { return false; }
    void OnTaken(MgDogAssemblingPuzzlePiece&) override {
        DragDropHelpMethods::ShowPointer();
        HoldPiece(true);
    }
    void OnDropped(MgDogAssemblingPuzzlePiece&) override { HoldPiece(false); }
    float FlightTime() const override { return TWEEN_TIME_LONG; }
    void Show(MgDogAssemblingPuzzlePiece& piece, int slot) override;
    Routine Settle(MgDogAssemblingPuzzlePiece& piece, int slot) override;
    Fading::Pieces FadingPieces() const override {
        if (!_dog) return {};
        return {Ref<SceneObject>(_dog->Object()), Ref<SceneObject>(_puzzleGroup->Object())};
    }
    Routine Farewell() override;

private:
    void HoldPiece(bool isHeld);
    Tween ShowWhetherUpright(int piece, float seconds);
    void SetButtonsState(bool isOn);
    void TurnLeft() { Turn(-ROTATION_ANGLE); }
    void TurnRight() { Turn(ROTATION_ANGLE); }
    void Turn(int angle) {
        if (IsActiveStage()) Play(RotateAllParts(angle));
    }
    Routine RotateAllParts(int angle);
    Routine PlayStart(Callback onComplete);

    Ref<CanvasGroup> _puzzleGroup, _dog;
    Ref<Tintable> _collar;  // goes when the dog is whole
    List<BoneDependency> _boneDependencies;
    Ref<Button> _leftButton, _rightButton;
    Ref<SkeletonAnimator> _main;  // how it fell apart, seen once; may be missing
    std::string _startAnim;
    Asset<AudioClip> _arrowClickSound, _pieceClickSound, _piecePlacedSound;
    float _leaningAlpha = 1;  // of those that can't be taken yet

    List<Ref<MgDogAssemblingPuzzlePiece>> _pieces;
    List<Ref<MgDogAssemblingBaseZone>> _zones;
    bool _isStartAnimationPlayed = false;
};

}  // namespace MiniGames::mg_dogassembling::Scripts
