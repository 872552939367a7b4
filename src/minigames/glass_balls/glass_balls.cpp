#include "minigames/glass_balls/glass_balls.h"

#include "core/localization.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "kits/pictures.h"
#include "kits/touching.h"

#include <algorithm>

// ---- a thing

void DragObjectDemonicball::ShowInZone(bool isInZone) {
    for (const auto& view : _defaultViews) view->SetActive(!isInZone);
    for (const auto& view : _inZoneViews) view->SetActive(isInZone);
}

void DragObjectDemonicball::SetInput(bool isOpen) {
    TakePressesBelow(Object(), isOpen);
    for (Collider2D* collider : Object().GetAllInChildren<Collider2D>(Search::WithInactive))
        collider->SetEnabled(isOpen);
}

std::string DragObjectDemonicball::GetTitleName() const {
    return _titleName.IsEmpty() ? "None"
                                : LocalizationController::GetLocalizedString(_titleName.table, _titleName.entry);
}

// ---- the state

bool MgDemonicballStage::IsValid(const State& state) const {
    std::vector<int> zones = state.DemonicballState;
    std::erase(zones, -1);
    return IsArrangement(zones, static_cast<int>(dropZoneDemonicballs.size()));
}

std::vector<const DragObjectDemonicball*> MgDemonicballStage::GetObjectsListInSlot(const Slot& slot) const {
    std::vector<const DragObjectDemonicball*> objects;
    for (const auto& zone : slot.DropZones) {
        const int piece = IndexOf(_state.DemonicballState, IndexOf(dropZoneDemonicballs, zone.Get()));
        if (piece != -1 && dragObjectDemonicballs[piece].Get() != _carried.Get())
            objects.push_back(dragObjectDemonicballs[piece].Get());
    }
    return objects;
}

const MgDemonicballStage::CorrectDragObjectsSet* MgDemonicballStage::SetIn(const Slot& slot) const {
    if (!IsSlotFull(slot)) return nullptr;
    const auto objects = GetObjectsListInSlot(slot);
    const auto set = std::find_if(_correctDragObjectsSet.begin(), _correctDragObjectsSet.end(), [&](const auto& one) {
        return std::all_of(objects.begin(), objects.end(),
                           [&](const auto* object) { return IndexOf(one.DragObjects, object) != -1; });
    });
    return set == _correctDragObjectsSet.end() ? nullptr : &*set;
}

bool MgDemonicballStage::IsDropZoneHaveCorrectObject(const DropZoneDemonicball& zone) const {
    return std::any_of(_slots.begin(), _slots.end(),
                       [&](const Slot& slot) { return IndexOf(slot.DropZones, &zone) != -1 && IsSlotCorrect(slot); });
}

bool MgDemonicballStage::IsInCorrectSlot(int piece) const {
    const int zone = SlotOf(piece);
    return zone != -1 && IsDropZoneHaveCorrectObject(*dropZoneDemonicballs[zone]);
}

bool MgDemonicballStage::CheckWin() {
    return std::all_of(_slots.begin(), _slots.end(), [this](const Slot& slot) { return IsSlotCorrect(slot); });
}

// ---- play

void MgDemonicballStage::UpdateState(const State& state) {
    _carried = nullptr;
    Base::UpdateState(state);
    UpdateSlots();
}

// A ball takes a thing wherever there is room in it, unless that is laid right on another one.
int MgDemonicballStage::FindSlot(int piece) {
    const int touched = FirstTouched(piece);
    const auto isFree = [this](int zone) { return IndexOf(_state.DemonicballState, zone) == -1; };
    if (touched == -1 || isFree(touched)) return touched;
    const Box room = AreaOf(dropZoneDemonicballs[touched]->Object()).Bounds();
    const Vec2 place = dragObjectDemonicballs[piece]->Object().Position();
    if ((place - room.Middle()).Length() < std::min(room.Size().x, room.Size().y) / 2) return touched;
    for (const Slot& slot : _slots) {
        if (IndexOf(slot.DropZones, dropZoneDemonicballs[touched].Get()) == -1) continue;
        for (const auto& zone : slot.DropZones)
            if (const int index = IndexOf(dropZoneDemonicballs, zone.Get()); isFree(index) && IsOpen(index, piece))
                return index;
    }
    return touched;
}

void MgDemonicballStage::OnTaken(DragObjectDemonicball& piece) {
    _carried = piece;
    piece.PlayStart();
    piece.ShowInZone(false);
    UpdateSlots();
}

void MgDemonicballStage::OnDropped(DragObjectDemonicball&) { _carried = nullptr; }

void MgDemonicballStage::Show(DragObjectDemonicball& piece, int slot) {
    Base::Show(piece, slot);
    piece.ShowInZone(slot != -1);
}

Routine MgDemonicballStage::Settle(DragObjectDemonicball& piece, int slot) {
    Show(piece, slot);
    UpdateSlots();
    piece.PlayDrop(IsInCorrectSlot(IndexOf(dragObjectDemonicballs, &piece)));
    co_return;
}

// What lies in a ball that is right stays there.
void MgDemonicballStage::UpdateSlots() const {
    for (const Slot& slot : _slots) {
        const CorrectDragObjectsSet* set = SetIn(slot);
        const bool isFull = IsSlotFull(slot), isCorrect = set;
        for (const auto& light : slot.CorrectIndicatorGameObjects) ShowIfSet(light, {}, isCorrect);
        for (const auto& light : slot.WrongIndicatorGameObjects) ShowIfSet(light, {}, isFull && !isCorrect);
        std::string names;
        for (const auto* object : GetObjectsListInSlot(slot))
            names += (names.empty() ? "" : "+") + object->GetTitleName();
        if (set && !set->Common.IsEmpty())
            names = LocalizationController::GetLocalizedString(set->Common.table, set->Common.entry);
        if (!slot.TitleWithNamesText) continue;
        ShowIfSet(slot.TitleWithNamesText->Object(), {}, true);
        slot.TitleWithNamesText->SetText(names);
    }
    for (int i = 0; i < static_cast<int>(dragObjectDemonicballs.size()); ++i)
        dragObjectDemonicballs[i]->SetInput(!IsInCorrectSlot(i));
}

REGISTER_COMPONENT(DragObjectDemonicball);
REGISTER_COMPONENT(DropZoneDemonicball);
REGISTER_COMPONENT(MgDemonicballStage);
