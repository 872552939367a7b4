#pragma once

#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "kits/slot_stage.h"
#include "kits/sounds.h"

// The front of a toy box, grey until it has its own patch, and the toys that look out of it.
class MmgRestorePaintingsContainer final : public Component {
    BOOST_DESCRIBE_CLASS(MmgRestorePaintingsContainer, (Component), (), (),
                         (_swapItemBase, _painting, _colorPainting, _noColorPainting, _patch, _colorPatch,
                          _noColorPatch, _jumpsForJoy))

public:
    SceneObject& SwapItemBase() const { return *_swapItemBase; }
    void SetImageSprite(bool isCorrect);
    void Greet();  // the toys are glad

private:
    Ref<SceneObject> _swapItemBase;  // holds the patch that lies on it
    Ref<SceneObject> _painting, _patch;
    bool _jumpsForJoy = false;  // the latter, when its colours are back
    Asset<Sprite> _colorPainting, _noColorPainting, _colorPatch, _noColorPatch;
};

class MmgRestorePaintingSwapItem final : public SlotPiece {
    BOOST_DESCRIBE_CLASS(MmgRestorePaintingSwapItem, (SlotPiece), (), (), (_image))

public:
    void SetTouchable(bool isTouchable) const;

private:
    Ref<SceneObject> _image;  // its own unless another one is named
};

struct MmgRestorePaintingsState : IMgStageState {
    struct SwapItemInfo {
        int CorrectIndex = 0, CurrentIndex = 0;
    };
    List<SwapItemInfo> SwapItemInfos;
};
BOOST_DESCRIBE_STRUCT(MmgRestorePaintingsState::SwapItemInfo, (), (CorrectIndex, CurrentIndex))
BOOST_DESCRIBE_STRUCT(MmgRestorePaintingsState, (), (SwapItemInfos))

// Patches were cut out of painted boxes and lie on the wrong ones. With its own a box gets its colours back.
class MmgRestorePaintingsStage final
    : public SlotStage<MmgRestorePaintingsState, MmgRestorePaintingSwapItem, MmgRestorePaintingsContainer> {
    using Base = SlotStage<MmgRestorePaintingsState, MmgRestorePaintingSwapItem, MmgRestorePaintingsContainer>;
    BOOST_DESCRIBE_CLASS(MmgRestorePaintingsStage, (Base), (), (),
                         (_paintings, _swapContainers, _tempParent, _startDragSound, _endDragSound))

public:
    using State = MmgRestorePaintingsState;

    struct SwapContainer {
        Ref<MmgRestorePaintingSwapItem> SwapItem;  // that lies on it at first
        Ref<MmgRestorePaintingsContainer> Container;
        int CorrectIndex = 0;  // where that item belongs
    };

    void Init() override;
    State GetDefaultState() override;
    bool IsValid(const State& state) const override;
    bool CheckWin() override;

protected:
    State GetSolvedState() const override;
    Fading::Pieces FadingPieces() const override { return _paintings ? Fading::Pieces{_paintings} : Fading::Pieces(); }
    float FadeTime() const override { return 0.8f; }

    const List<Ref<MmgRestorePaintingSwapItem>>& Pieces() const override { return _items; }
    const List<Ref<MmgRestorePaintingsContainer>>& Slots() const override { return _containers; }
    int SlotOf(int piece) const override { return _state.SwapItemInfos[piece].CurrentIndex; }
    void Put(int piece, int slot) override {
        _state.SwapItemInfos[piece].CurrentIndex = slot;
        _hasChanged = true;
    }
    int FindSlot(int piece) override { return UnderPointer(piece); }
    bool MayTake(int piece) const override { return !IsRight(piece); }
    bool MayDriveOut(int piece, int) const override { return !IsRight(piece); }
    void Show(MmgRestorePaintingSwapItem& piece, int slot) override;
    Routine Settle(MmgRestorePaintingSwapItem& piece, int slot) override;
    bool IsCarriedOn(int) const override { return true; }  // even where it has come to lie right by that
    void OnTaken(MmgRestorePaintingSwapItem& piece) override;
    void OnDropped(MmgRestorePaintingSwapItem&) override {
        _carried = nullptr;
        _hasChanged = false;
    }
    void OnUpdate() override;

private:
    bool IsRight(int piece) const;

    Ref<SceneObject> _paintings;  // what fades on a reset and on a skip; else the whole board
    List<SwapContainer> _swapContainers;
    Ref<SceneObject> _tempParent;  // holds the patch in the hand, above all else
    Asset<AudioClip> _startDragSound, _endDragSound;

    List<Ref<MmgRestorePaintingSwapItem>> _items;
    List<Ref<MmgRestorePaintingsContainer>> _containers;
    bool _boxesDifferInSize = false;
    Ref<MmgRestorePaintingSwapItem> _carried;
    int _lastLaid = -1;        // the container where a patch has just been laid down
    bool _hasChanged = false;  // the state, by the last drop
};
BOOST_DESCRIBE_STRUCT(MmgRestorePaintingsStage::SwapContainer, (), (SwapItem, Container, CorrectIndex))
