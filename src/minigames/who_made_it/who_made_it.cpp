#include "minigames/who_made_it/who_made_it.h"

#include "engine/animation/clip_player.h"
#include "engine/reflection/register.h"
#include "kits/raised.h"
#include "kits/sounds.h"

void MgRoadFromBranchesItem::SetPickState(bool isUsable) {
    Tween::KillAllOf(Object());
    PutOn(Object(), _home);
    Object().SetActive(true);
    if (_pointerEnterHandler) _pointerEnterHandler->SetCursorType(isUsable ? CURSORTYPE::FINGER : CURSORTYPE::DEFAULT);
    if (_itemType == ItemType::Patch) return ShowIfSet(_fade, nullptr, !isUsable);
    ShowIfSet(_pickImage, nullptr, isUsable);
    ShowIfSet(_outline, nullptr, false);
}

// ---- the state

void MgRoadFromBranchesStage::Init() {
    for (int i = 0; i < Count(); ++i) {
        _itemsInfo[i].PickItem->Init();
        _itemsInfo[i].PatchItem->Init();
        _presses.push_back(_itemsInfo[i].PickItem->OnMouseClick.Listen([this, i](PointerEventsHandler&) {
            if (!_state.PatchItemsInfo[i]) Press(i);
        }));
        _presses.push_back(_itemsInfo[i].PatchItem->OnMouseClick.Listen([this, i](PointerEventsHandler&) {
            if (!_state.PatchItemsInfo[i] && Picked() != -1) LayOn(i);
        }));
    }
}

void MgRoadFromBranchesStage::ShowState(const State& state) {
    for (int i = 0; i < Count(); ++i) {
        _itemsInfo[i].PickItem->SetPickState(!state.PatchItemsInfo[i]);
        _itemsInfo[i].PatchItem->SetPickState(!state.PatchItemsInfo[i]);
        if (!CheckWin()) continue;
        _itemsInfo[i].PickItem->Object().SetActive(false);
        _itemsInfo[i].PatchItem->Object().SetActive(false);
    }
}

// ---- play

void MgRoadFromBranchesStage::LayOn(int gap) {
    const int half = Picked();
    Press(Count() + gap);
    if (half == gap || HasPicked()) return;
    if (auto* offence = _itemsInfo[half].PickItem->Object().Get<ClipPlayer>()) offence->Play();
}

Routine MgRoadFromBranchesStage::ShowPicked(int half, bool isPicked) {
    PlayIfSet(isPicked ? _pickController->FirstClickAudio() : _pickController->SecondClickAudio());
    SceneObject& object = _itemsInfo[half].PickItem->Object();
    _itemsInfo[half].PickItem->SetOutlineState(isPicked);
    const auto isItem = [](const SceneObject& other) { return other.Get<MgRoadFromBranchesItem>() != nullptr; };
    if (isPicked) RaiseAmong(object, isItem);
    co_return;
}

Routine MgRoadFromBranchesStage::Exchange(int half, int /*gap*/) {
    MgRoadFromBranchesItem &pick = *_itemsInfo[half].PickItem, &patch = *_itemsInfo[half].PatchItem;
    _state.PatchItemsInfo[half] = true;
    RaiseStateUpdateEvent();
    pick.SetOutlineState(false);
    co_await SendTo(pick.Object(), patch.Patch(), 0.4f);
    PlayIfSet(_correctAudio ? _correctAudio : _pickController->SecondClickAudio());
    pick.SetPickState(false);
    patch.SetPickState(false);
    co_await Seconds(0.2f);
    if (CheckWin()) co_await DeactivateAllItems();
}

// ---- the end

// Each pair hops once more, and off it goes.
Routine MgRoadFromBranchesStage::DeactivateAllItems() {
    constexpr float HopSeconds = 0.4f;
    for (const ItemsInfo& info : _itemsInfo) {
        info.PickItem->Object().SetActive(false);
        SceneObject& patch = info.PatchItem->Object();
        Tween::JumpLocal(patch, patch.LocalPosition(), 40, 1, HopSeconds).TiedTo(Object()).OnComplete([&patch] {
            patch.SetActive(false);
        });
        co_await Seconds(0.1f);
    }
    co_await Seconds(HopSeconds);
}

Routine MgRoadFromBranchesStage::Skip(bool) {
    _state = GetSolvedState();
    RaiseStateUpdateEvent();
    for (const ItemsInfo& info : _itemsInfo) {
        info.PickItem->SetPickState(false);
        info.PatchItem->SetPickState(false);
    }
    co_await DeactivateAllItems();
    CompleteIfWon();
}

REGISTER_COMPONENT(MgRoadFromBranchesItem);
REGISTER_COMPONENT(MgRoadFromBranchesPickController);
REGISTER_COMPONENT(MgRoadFromBranchesStage);
