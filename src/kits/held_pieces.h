#pragma once

#include "engine/base/list.h"
#include "kits/pictures.h"
#include "kits/swap_stage.h"

class AudioClip;

// Every slot and every piece has two marks, which have to agree.
struct PieceMarks {
    int first = 0, second = 0;

    bool operator==(const PieceMarks&) const = default;
    bool IsKin(const PieceMarks& other) const { return first == other.first || second == other.second; }
};

class HeldPiece : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(HeldPiece, (PointerEventsHandler), (), (), (_highlightRing, _chosen, _sizeWhenRight))

public:
    virtual PieceMarks Marks() const = 0;

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;

    void Init() {
        _layer = Object().Parent();
        _size = _initialScale = Object().LocalScale().x;
    }
    void ShowRing(bool isShown) const { ShowIfSet(_highlightRing, {}, isShown); }
    void ShowChosen(bool isChosen) const { ShowIfSet(_chosen, {}, isChosen); }
    void ShowRight(bool isRight);
    void LieIn(float slotSize);  // 1: as large as where it lies in the scene
    void ScaleEffect();

private:
    Ref<SceneObject> _highlightRing;  // shown while the pointer is over it or its slot
    Ref<SceneObject> _chosen;         // may mark the chosen one
    float _sizeWhenRight = 1;         // it may fill its place

    // As seen from where it lies in the scene, whatever layer it travels on.
    float Size() const { return Object().LocalScale().x / ShareOfLayer(); }
    void SetSize(float size) { Object().SetLocalScale(Vec3(1, 1, 1) * (size * ShareOfLayer())); }
    float ShareOfLayer() const { return _layer->Scale().x / Object().Parent()->Scale().x; }
    Tween GrowTo(float size, float seconds) {
        return Tween::Value(this, &HeldPiece::Size, &HeldPiece::SetSize, size, seconds);
    }

    void FillSlot();

    Ref<SceneObject> _layer;
    float _initialScale = 1, _slotSize = 1, _size = 1;
    bool _isRight = false;
    Tween _growing;
};

// It hears of the pointer itself where its piece doesn't.
class HoldingSlot : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(HoldingSlot, (PointerEventsHandler), (), (), (_heldPiece, _correctPiece, _initialPiece))

public:
    virtual PieceMarks Marks() const = 0;

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;

    const HeldPiece* Held() const { return _heldPiece.Get(); }
    const HeldPiece* Correct() const { return _correctPiece.Get(); }
    const HeldPiece* Initial() const { return _initialPiece ? _initialPiece.Get() : _heldPiece.Get(); }
    void Hold(const Ref<HeldPiece>& piece) { _heldPiece = piece; }
    bool IsSolved() const { return _heldPiece->Marks() == Marks(); }

private:
    Ref<HeldPiece> _heldPiece;     // in the scene: at first
    Ref<HeldPiece> _correctPiece;  // where a skip brings one of several that fit; may be missing
    Ref<HeldPiece> _initialPiece;  // at first, if that isn't the held one
};

struct PiecePlacement : IMgStageState {
    List<int> piecePlacement;  // the piece on each slot; empty: as at first
};
BOOST_DESCRIBE_STRUCT(PiecePlacement, (), (piecePlacement))

namespace MiniGames::mmg_curiosities::Scripts {

// Shows something while every slot of its group is solved.
class TypeCompleteObserver final : public Component {
    BOOST_DESCRIBE_CLASS(TypeCompleteObserver, (Component), (), (),
                         (_setSlots, _highLightObject, _blockDisable, _sound))

public:
    void CheckSlots(bool isQuiet);

private:
    List<Ref<HoldingSlot>> _setSlots;
    Ref<SceneObject> _highLightObject;
    bool _blockDisable = false;  // what was shown once stays
    Asset<AudioClip> _sound;
};

}  // namespace MiniGames::mmg_curiosities::Scripts

// Slots hold pieces, two of which trade places, until all marks agree.
class HeldPiecesStage : public SwapStage<PiecePlacement, HeldPiece> {
    using Swapping = SwapStage<PiecePlacement, HeldPiece>;
    BOOST_DESCRIBE_CLASS(HeldPiecesStage, (Swapping), (), (), ())

public:
    void Init() override;
    PiecePlacement GetDefaultState() override { return {}; }
    bool IsValid(const PiecePlacement& state) const override;
    bool CheckWin() override;

protected:
    virtual const List<Ref<HoldingSlot>>& Slots() const = 0;
    virtual const Asset<AudioClip>& SelectSound() const = 0;
    virtual const Asset<AudioClip>& SwapSound() const = 0;

    // A slot answers for its piece.
    List<Ref<PointerEventsHandler>> Handlers() const override;
    int PieceOf(int handler) const override {
        const int slots = static_cast<int>(Slots().size());
        return handler < slots ? PieceOn(handler) : handler - slots;
    }

    PiecePlacement GetSolvedState() const override;
    Place Spot(int place, const SceneObject& piece) const override {
        return {PlaceOn(Slots()[place]->Object(), piece).position, OwnAngle(piece)};
    }
    int PlaceIn(const PiecePlacement& state, int piece) const override;
    void Put(int piece, int place) override;
    bool IsRight(int piece) const override { return Slots()[PlaceOf(piece)]->Marks() == Pieces()[piece]->Marks(); }
    void ShowRight(int piece, bool isRight) override { Pieces()[piece]->ShowRight(isRight); }
    float TravelTime() const override { return 1; }
    Routine Travel(const std::vector<Move>& moves) override;
    void Click(int piece) override;

    void ShowState(const PiecePlacement& state) override;
    Routine ShowPicked(int piece, bool isPicked) override;
    Routine Exchange(int first, int second) override;

private:
    void HoldPieces();
    void CheckGroups(bool isQuiet);

    List<int> _start;  // the piece on each slot
};
