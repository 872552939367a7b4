#pragma once

#include "engine/base/list.h"
#include "interface/pointer_enter_handler.h"
#include "kits/exchange_stage.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "scenes/pointer_events_handler.h"

enum class ItemType { Pick, Patch };  // a half that lies about, or the gap that it fits
BOOST_DESCRIBE_ENUM(ItemType, Pick, Patch)

class MgRoadFromBranchesItem final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgRoadFromBranchesItem, (PointerEventsHandler), (), (),
                         (_itemType, _pointerEnterHandler, _pickImage, _outline, _fade))

public:
    void Init() { _home = PlaceOf(Object()); }
    void SetPickState(bool isUsable);  // at once
    void SetOutlineState(bool isShown) { ShowIfSet(_outline, nullptr, isShown); }
    const SceneObject& Patch() const { return _fade ? *_fade : Object(); }

private:
    ItemType _itemType = ItemType::Pick;
    Ref<PointerEnterHandler> _pointerEnterHandler;
    Ref<SceneObject> _pickImage, _outline;  // of a half
    Ref<SceneObject> _fade;                 // of a gap: how it looks when it is filled; may be missing

    Place _home;
};

// What is heard of a choice.
class MgRoadFromBranchesPickController final : public Component {
    BOOST_DESCRIBE_CLASS(MgRoadFromBranchesPickController, (Component), (), (), (_firstClickAudio, _secondClickAudio))

public:
    const Asset<AudioClip>& FirstClickAudio() const { return _firstClickAudio; }
    const Asset<AudioClip>& SecondClickAudio() const { return _secondClickAudio; }

private:
    Asset<AudioClip> _firstClickAudio, _secondClickAudio;
};

struct ItemsInfo {
    Ref<MgRoadFromBranchesItem> PickItem, PatchItem;
};
BOOST_DESCRIBE_STRUCT(ItemsInfo, (), (PickItem, PatchItem))

struct MgRoadFromBranchesState : IMgStageState {
    List<bool> PatchItemsInfo;  // which gaps are filled
};
BOOST_DESCRIBE_STRUCT(MgRoadFromBranchesState, (), (PatchItemsInfo))

// A half is pressed, then the gap where it belongs.
class MgRoadFromBranchesStage final : public ExchangeStage<MgRoadFromBranchesState> {
    BOOST_DESCRIBE_CLASS(MgRoadFromBranchesStage, (ExchangeStage<MgRoadFromBranchesState>), (), (),
                         (_itemsInfo, _pickController, _correctAudio))

public:
    using State = MgRoadFromBranchesState;

    void Init() override;
    State GetDefaultState() override { return {.PatchItemsInfo = std::vector<bool>(Count())}; }
    bool CheckWin() override { return std::ranges::count(_state.PatchItemsInfo, false) == 0; }
    Routine Skip(bool isChained) override;

protected:
    State GetSolvedState() const override { return {.PatchItemsInfo = std::vector<bool>(Count(), true)}; }
    void ShowState(const State& state) override;
    bool MayExchange(int half, int gap) const override { return gap == half + Count(); }
    Routine ShowPicked(int half, bool isPicked) override;
    Routine Exchange(int half, int gap) override;

private:
    void LayOn(int gap);  // the picked half; a wrong one plays its clip, if it has any
    Routine DeactivateAllItems();
    int Count() const { return static_cast<int>(_itemsInfo.size()); }  // gaps are counted behind the halves

    List<ItemsInfo> _itemsInfo;
    Ref<MgRoadFromBranchesPickController> _pickController;
    Asset<AudioClip> _correctAudio;  // otherwise that of the second click

    List<Subscription> _presses;
};
