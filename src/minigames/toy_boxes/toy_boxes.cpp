#include "minigames/toy_boxes/toy_boxes.h"

#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"

#include <algorithm>

// ---- a box

void MmgRestorePaintingsContainer::SetImageSprite(bool isCorrect) {
    Appear(Object());
    Appear(_swapItemBase);
    Appear(_painting)->Need<Pictured>().SetSprite(isCorrect ? _colorPainting : _noColorPainting);
    TakePresses(*_painting, !isCorrect);
    if (_patch) Appear(_patch)->Need<Pictured>().SetSprite(isCorrect ? _colorPatch : _noColorPatch);
}

void MmgRestorePaintingsContainer::Greet() {
    if (_patch && _jumpsForJoy) Tween::JumpLocal(_patch, _patch->LocalPosition(), 26, 2, 0.7f);
}

void MmgRestorePaintingSwapItem::SetTouchable(bool isTouchable) const {
    TakePresses(_image ? *_image : Object(), isTouchable);
}

// ---- the state

void MmgRestorePaintingsStage::Init() {
    for (const SwapContainer& one : _swapContainers) {
        _items.push_back(one.SwapItem);
        _items.back()->SetDragLayer(_tempParent);
        _containers.push_back(one.Container);
    }
    Base::Init();
    List<Ref<SceneObject>> places;
    for (const auto& box : _containers) places.emplace_back(box->SwapItemBase());
    _boxesDifferInSize = DifferInSize(places);
}

MmgRestorePaintingsState MmgRestorePaintingsStage::GetDefaultState() {
    State state;
    for (const SwapContainer& one : _swapContainers)
        state.SwapItemInfos.push_back({one.CorrectIndex, static_cast<int>(state.SwapItemInfos.size())});
    return state;
}

MmgRestorePaintingsState MmgRestorePaintingsStage::GetSolvedState() const {
    State state = _state;
    for (State::SwapItemInfo& item : state.SwapItemInfos) item.CurrentIndex = item.CorrectIndex;
    return state;
}

bool MmgRestorePaintingsStage::IsValid(const State& state) const {
    std::vector<int> places;
    for (std::size_t i = 0; i < state.SwapItemInfos.size(); ++i) {
        if (state.SwapItemInfos[i].CorrectIndex != _swapContainers[i].CorrectIndex) return false;
        places.push_back(state.SwapItemInfos[i].CurrentIndex);
    }
    return IsArrangement(places);
}

bool MmgRestorePaintingsStage::IsRight(int piece) const {
    return _state.SwapItemInfos[piece].CurrentIndex == _state.SwapItemInfos[piece].CorrectIndex;
}

bool MmgRestorePaintingsStage::CheckWin() {
    for (int i = 0; i < static_cast<int>(_items.size()); ++i)
        if (!IsRight(i)) return false;
    return true;
}

// ---- play

void MmgRestorePaintingsStage::OnTaken(MmgRestorePaintingSwapItem& piece) {
    _carried = piece;
    piece.SetTouchable(false);  // it would be taken for the box from which it comes
    if (SlotOf(IndexOf(_items, &piece)) == _lastLaid) _lastLaid = -1;
    PlayIfSet(_startDragSound);
}

// Who was driven out would hide the one that has just been laid down, and is held beside it until the hand moves on.
void MmgRestorePaintingsStage::OnUpdate() {
    constexpr float Reach = 130;
    if (_lastLaid == -1 || !_carried || !BaseDragNDrop::IsDragging(*_carried)) return;
    const float scale = Object().Scale().y;
    const Vec2 way = BaseDragNDrop::GetMousePos() - _containers[_lastLaid]->SwapItemBase().Position();
    const float nearness = std::clamp(1.5f - 1.5f * way.Length() / (Reach * scale), 0.f, 1.f);
    BaseDragNDrop::HoldAside(Vec2{-72, 72} * (scale * nearness));
    if (nearness == 0) _lastLaid = -1;
}

void MmgRestorePaintingsStage::Show(MmgRestorePaintingSwapItem& piece, int slot) {
    const bool isRight = IsRight(IndexOf(_items, &piece));
    piece.RestIn(_containers[slot]->SwapItemBase());
    PutOn(piece.Object(), _containers[slot]->SwapItemBase());
    piece.Object().SetLocalAngle(piece.Home().angle);
    if (_boxesDifferInSize) piece.Object().SetLocalScale(SizeIn(_containers[slot]->SwapItemBase(), piece.Object()));
    piece.SetTouchable(!isRight);
    _containers[slot]->SetImageSprite(isRight);
}

// The drop that wins is silent: it only brings the last one to where the state has it already.
Routine MmgRestorePaintingsStage::Settle(MmgRestorePaintingSwapItem& piece, int slot) {
    if (_hasChanged || !CheckWin()) PlayIfSet(_endDragSound);
    Show(piece, slot);
    _lastLaid = slot;
    if (IsRight(IndexOf(_items, &piece))) _containers[slot]->Greet();
    co_return;
}

REGISTER_COMPONENT(MmgRestorePaintingsContainer);
REGISTER_COMPONENT(MmgRestorePaintingSwapItem);
REGISTER_COMPONENT(MmgRestorePaintingsStage);
