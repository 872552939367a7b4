#pragma once

#include "core/drag_drop_help_methods.h"
#include "core/helpers.h"
#include "engine/base/event.h"
#include "engine/base/list.h"
#include "engine/base/report.h"
#include "engine/drawing/draw_order.h"
#include "engine/input/pointer_events.h"
#include "engine/ui/ui_rect.h"

#include <optional>

namespace Utilities {

// Lets the player drag rectangles of the interface into slots, for owners that keep their own state: they hand
// on the press and hear what came of it. Each item is known by what its owner calls it, T.
template <class T>
class DragDropHandler {
public:
    struct DragDropData {
        T Data;
        Ref<UiRect> Item, TargetSlot, UsedSlot;  // slots may be none
        Vec3 DefaultPosition;
        bool IsDraggable = true;
        Tween MoveTween;
    };

    Event<UiRect&, T> OnItemSnappedToSlot;
    Event<T> OnItemReturned;         // the player has let it go beside all free slots
    Event<> OnDragBegin, OnDragEnd;  // the end comes before the drop is judged

    explicit DragDropHandler(bool canSnapToNontarget) : _canSnapToNontarget(canSnapToNontarget) {}
    virtual ~DragDropHandler() { _dragCoroutine.Stop(); }

    // ---- the items

    void Clear() {
        _dragCoroutine.Stop();
        _onTop.reset();
        for (DragDropData& item : _draggableItems) item.MoveTween.Kill();
        _draggableItems.clear();
        _freeSlots.clear();
    }
    void AddItem(T data, UiRect& item, UiRect* targetSlot, Vec2 defaultPosition, bool isDraggable) {
        _draggableItems.push_back({data, item, targetSlot, nullptr, defaultPosition, isDraggable, {}});
        if (targetSlot) _freeSlots.push_back(*targetSlot);
    }
    DragDropData* GetDragDropItem(const T& data) {
        for (DragDropData& item : _draggableItems)
            if (item.Data == data) return &item;
        Report::Warning("Tried to get drag drop item, not found");
        return nullptr;
    }
    void SetDraggable(const T& data, bool isDraggable) {
        if (DragDropData* item = GetDragDropItem(data)) item->IsDraggable = isDraggable;
    }
    void SetUsedSlot(const T& data, UiRect& slot) {
        if (DragDropData* item = GetDragDropItem(data)) Use(*item, slot);
    }

    // ---- a drag

    bool IsDragging() const { return _dragCoroutine.IsRunning(); }

    // Only the first item in reach is taken, even when others lie over it.
    virtual void OnPointerDown(const PointerEvent&) {
        if (_dragCoroutine.IsRunning()) return;
        const Vec3 pointer = Helpers::GetMouseWorldPosition();
        for (std::size_t i = 0; i < _draggableItems.size(); ++i) {
            DragDropData& item = _draggableItems[i];
            if (!item.IsDraggable || !item.Item) continue;
            const Vec3 place = item.Item->Object().Position();
            if (Vec2(pointer - place).Length() > WidthOf(*item.Item) * 0.5f) continue;
            item.MoveTween.Kill();
            OnDragBegin();
            item.Item->Object().SetAsLastSibling();
            _onTop.emplace(item.Item->Object());
            _clickOffset = pointer - place;
            _dragItem = i;
            // On the item, so that it ends with it.
            _dragCoroutine = item.Item->StartRoutine(DragDropHelpMethods::DragCoroutine(
                [this](DRAGTYPE type) { UpdateObjectPosition(type); }, [this](DRAGTYPE type) { CheckStopDrag(type); }));
            return;
        }
    }
    void UpdateObjectPosition(DRAGTYPE) {
        Dragged().Item->Object().SetPosition(Helpers::GetMouseWorldPosition() - _clickOffset);
    }
    void CheckStopDrag(DRAGTYPE) {
        _onTop.reset();
        OnDragEnd();
        _dragCoroutine.Stop();
        if (_dragItem >= _draggableItems.size()) return;  // the owner has cleared them
        DragDropData& item = Dragged();
        if (UiRect* slot = FindSlot(item))
            SnapItemToSlot(item, *slot, SnapTime);
        else {
            SendHome(item, SnapTime);
            OnItemReturned(item.Data);
        }
    }
    bool IsInRadius(const UiRect& item, const UiRect* target) const {
        return target && (item.Object().Position() - target->Object().Position()).Length() <=
                             WidthOf(*target) * _slotSnapDistanceMultiplier;
    }

    // ---- moves

    // In its own slot it stays; from another one it can be taken again.
    void SnapItemToSlot(DragDropData& item, UiRect& target, float moveTime) {
        item.MoveTween = Tween::Move(item.Item->Object(), target.Object().Position(), moveTime);
        item.IsDraggable = item.TargetSlot.Get() != &target;
        FreeUsedSlot(item);
        Use(item, target);
        OnItemSnappedToSlot(target, item.Data);
    }
    void SnapItemToOriginalPosition(const T& data, float moveTime) {
        DragDropData* item = GetDragDropItem(data);
        if (!item) return;
        SendHome(*item, moveTime);
        item->IsDraggable = true;
    }
    void SnapAllToTargets(float moveTime) {
        for (std::size_t i = 0; i < _draggableItems.size(); ++i)
            if (_draggableItems[i].TargetSlot)
                SnapItemToSlot(_draggableItems[i], *_draggableItems[i].TargetSlot, moveTime);
    }
    void FreeUsedSlot(DragDropData& item) {
        if (item.UsedSlot) _freeSlots.push_back(item.UsedSlot);
        item.UsedSlot = nullptr;
    }

private:
    static constexpr float SnapTime = 0.25f;
    static float WidthOf(const UiRect& rect) { return rect.Size().x * rect.Object().Scale().x; }  // in the world

    DragDropData& Dragged() { return _draggableItems[_dragItem]; }
    UiRect* FindSlot(const DragDropData& item) const {
        if (!_canSnapToNontarget)
            return IsInRadius(*item.Item, item.TargetSlot.Get()) ? item.TargetSlot.Get() : nullptr;
        for (const auto& slot : _freeSlots)
            if (IsInRadius(*item.Item, slot.Get())) return slot.Get();
        return nullptr;
    }
    void Use(DragDropData& item, UiRect& slot) {
        item.UsedSlot = slot;
        std::erase_if(_freeSlots, [&](const auto& free) { return free.Get() == &slot; });
    }
    void SendHome(DragDropData& item, float moveTime) {
        FreeUsedSlot(item);
        item.MoveTween = Tween::Move(item.Item->Object(), item.DefaultPosition, moveTime);
    }

    float _slotSnapDistanceMultiplier = 0.5f;  // how far a slot reaches, as a part of its width
    List<DragDropData> _draggableItems;
    List<Ref<UiRect>> _freeSlots;
    bool _canSnapToNontarget;

    Vec3 _clickOffset;
    std::size_t _dragItem = 0;
    RoutineHandle _dragCoroutine;
    std::optional<OnTop> _onTop;  // what is dragged
};

}  // namespace Utilities
