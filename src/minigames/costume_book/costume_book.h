#pragma once

#include "engine/base/list.h"
#include "kits/own_place_stage.h"
#include "kits/pictures.h"
#include "scenes/pointer_events_handler.h"

class AudioClip;
class CanvasGroup;

namespace MiniGames::mmg_proof::Scripts {

// What is missing on one of the pages.
class MmgProofPiece final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MmgProofPiece, (SlotPiece), (), (), (_image))

private:
    Ref<SceneObject> _image;  // its picture; what is carried is looked through anyway
};

// The gap on a page.
class MmgProofSlot final : public DropZoneBase {
    BOOST_DESCRIBE_CLASS(MmgProofSlot, (DropZoneBase), (), (), (_item))

public:
    void SetItemState(bool isShown) const { ShowIfSet(_item, {}, isShown); }

private:
    Ref<SceneObject> _item;
};

// Opens a page. It flashes when it is pressed.
class MmgProofPhoneButton final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MmgProofPhoneButton, (PointerEventsHandler), (), (), (_add))

public:
    void OnPointerClick(const PointerEvent& event) override;

protected:
    void OnCreated() override;

private:
    Ref<SceneObject> _add;
};

struct PuzzleGroup {
    Ref<MmgProofPhoneButton> _button;
    Ref<MmgProofPiece> _piece;
    Ref<MmgProofSlot> _slot;
    Ref<CanvasGroup> _page;
};
BOOST_DESCRIBE_STRUCT(PuzzleGroup, (), (_button, _piece, _slot, _page))

struct MmgProofState : IMgStageState {
    List<int> PiecesIndexes;  // those still missing
};
BOOST_DESCRIBE_STRUCT(MmgProofState, (), (PiecesIndexes))

// A book with one gap a page. Who wants to fill it has to open the right page first.
class MmgProofStage final : public OwnPlaceStage<MmgProofState, MmgProofPiece, MmgProofSlot> {
    using Base = OwnPlaceStage<MmgProofState, MmgProofPiece, MmgProofSlot>;
    BOOST_DESCRIBE_CLASS(MmgProofStage, (Base), (), (),
                         (_phone, _puzzleGroups, _phoneButtonClickSound, _pieceClickSound, _onPiecePlaced))

public:
    using State = MmgProofState;

    void Init() override;
    State GetDefaultState() override { return {{}, InOrder(_puzzleGroups.size())}; }
    bool HasGrowingLists() const override { return true; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;

protected:
    Fading::Pieces FadingPieces() const override { return _phone ? Fading::Pieces{_phone} : Fading::Pieces(); }
    float FadeTime() const override { return FADE_TIME; }
    State GetSolvedState() const override { return {}; }
    const List<Ref<MmgProofPiece>>& Pieces() const override { return _pieces; }
    const List<Ref<MmgProofSlot>>& Slots() const override { return _slots; }
    bool IsPlaced(int piece) const override { return IndexOf(_state.PiecesIndexes, piece) == -1; }
    void SetPlaced(int piece, bool isPlaced) override;
    int FindSlot(int piece) override;
    bool IsHeldWhereTaken() const override { return false; }  // it shrinks in the hand
    void OnTaken(MmgProofPiece& piece) override;
    void Show(MmgProofPiece& piece, int slot) override;
    Routine Settle(MmgProofPiece& piece, int slot) override;

private:
    static constexpr float FLIGHT_TIME = 0.3f, FADE_TIME = 0.4f;

    Routine ChangePage(int page);

    Ref<SceneObject> _phone;  // what fades on a reset and on a skip; else the whole board
    List<PuzzleGroup> _puzzleGroups;
    Asset<AudioClip> _phoneButtonClickSound, _pieceClickSound, _onPiecePlaced;

    List<Ref<MmgProofPiece>> _pieces;
    List<Ref<MmgProofSlot>> _slots;
    int _currentPage = 0;
    List<Subscription> _presses;
};

}  // namespace MiniGames::mmg_proof::Scripts
