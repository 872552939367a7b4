#include "minigames/tin_hearts/tin_hearts.h"

#include "engine/base/clock.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "interface/cursor_manager.h"
#include "kits/acting.h"
#include "kits/presses.h"

#include <cmath>

namespace {

constexpr float FlightTime = 0.5f, TravelTime = 1;

}  // namespace

void MmgTerribleToysHeart::Shine(bool isAtHome) {
    if (!_highlightImage) return;
    const Ref<CanvasGroup> group = CanvasGroup::Of(*_highlightImage);
    Tween::KillAllOf(group);
    Tween::Fade(group, isAtHome ? group->OwnAlpha() : 0, isAtHome ? 0.3f : 0.1f);
}

// ---- the state

void MmgTerribleToysFirstStage::Init() {
    for (const auto& heart : _setHearts) {
        if (!_hearts) break;
        heart->Object().SetParent(Appear(_hearts).Get());
        heart->SetDragLayer(_hearts->Parent());
    }
    Base::Init();
    _presses = TellNumbers(_heartSlots, &MmgTerribleToysSlot::OnPress, [this](int slot) {
        if (const int heart = _state.slotHearts[slot]; heart != -1) Take(*_setHearts[heart]);
    });
}

MmgTerribleToysState MmgTerribleToysFirstStage::GetDefaultState() {
    State state;
    for (const auto& slot : _heartSlots) state.slotHearts.push_back(IndexOf(_setHearts, slot->InitialHeart()));
    return state;
}

MmgTerribleToysState MmgTerribleToysFirstStage::GetSolvedState() const {
    State state;
    for (const auto& slot : _heartSlots) state.slotHearts.push_back(IndexOf(_setHearts, slot->CorrectHeart()));
    return state;
}

// ---- play

void MmgTerribleToysFirstStage::OnTaken(MmgTerribleToysHeart& heart) {
    heart.Shine(false);
    DragDropHelpMethods::GoWithMouse();
    const auto isOtherAt = [this, taken = IndexOf(_setHearts, &heart)](Vec2 place) {
        const int other = HeartAt(place);
        return other != -1 && other != taken;
    };
    DragDropHelpMethods::GiveWay(isOtherAt, [this] { PutBack(); });
    if (!Input::Get().IsTouch()) heart.StartRoutine(LieBesideMouse(heart));
    PlayIfSet(_takeSound);
}

// Who has only pressed sees what lies in the chest now, and what is in the hand. It comes along as soon as the mouse
// moves.
Routine MmgTerribleToysFirstStage::LieBesideMouse(MmgTerribleToysHeart& heart) {
    constexpr float StillDistance = 6, ComingTime = 0.1f;  // in pixels: a hand is never quite still
    const Vec2 size = SizeOf(heart.Object());
    const float fromMiddle = heart.Object().Position().x - Object().Position().x;
    const Vec2 beside{std::copysign(0.85f * size.x, -fromMiddle), 0.25f * size.y};
    const Vec2 mouse = Input::Get().ScreenPosition();
    BaseDragNDrop::HoldAside(beside);
    const auto isCarried = [&heart] { return BaseDragNDrop::IsDragging(heart); };
    while (isCarried() && (Input::Get().ScreenPosition() - mouse).Length() < StillDistance) co_await NextFrame();
    for (float left = ComingTime; isCarried() && left > 0; co_await NextFrame()) {
        left -= Clock::Get().RealDelta();
        BaseDragNDrop::HoldAside(beside * std::max(0.f, left / ComingTime));
    }
}

// Wherever its chest is pressed.
int MmgTerribleToysFirstStage::HeartAt(Vec2 place) const {
    const SceneObject* hit = Pointer::Get().HitAt(place);
    for (std::size_t slot = 0; hit && slot < _heartSlots.size(); ++slot) {
        const int heart = _state.slotHearts[slot];
        if (hit->IsWithin(_heartSlots[slot]->Object())) return heart;
        if (heart != -1 && hit->IsWithin(_setHearts[heart]->Object())) return heart;
    }
    return -1;
}

// Who carries one without holding it may look about. The interface is no place to keep it, though.
bool MmgTerribleToysFirstStage::StaysInHand(int /*heart*/) const {
    return BaseDragNDrop::WasUnheld() && !(CursorManager::Instance && CursorManager::Instance->IsOverInterface);
}

void MmgTerribleToysFirstStage::ShowLight(MmgTerribleToysHeart& heart, int slot) const {
    heart.HighlightImage(_heartSlots[slot]->CorrectHeart() == &heart);
}

void MmgTerribleToysFirstStage::Show(MmgTerribleToysHeart& heart, int slot) {
    Base::Show(heart, slot);
    heart.Shine(true);
    ShowLight(heart, slot);
}

Routine MmgTerribleToysFirstStage::Settle(MmgTerribleToysHeart& heart, int slot) {
    ShowLight(heart, slot);
    if (_heartSlots[slot]->CorrectHeart() == &heart) PlayIfSet(_correctSound);
    return Fly(heart, slot, FlightTime);
}

Routine MmgTerribleToysFirstStage::Travel(std::vector<int> hearts) {
    BaseDragNDrop::ForceDropWithNoCheckBehaviour();
    Tween last;
    for (std::size_t i = 0; i < hearts.size(); ++i) {
        MmgTerribleToysHeart& heart = *_setHearts[hearts[i]];
        heart.Lay();
        heart.Shine(false);
        last = SendTo(heart.Object(), PlaceIn(heart, static_cast<int>(i)), TravelTime);
    }
    co_await last;
}

REGISTER_COMPONENT(MmgTerribleToysSlot);
REGISTER_COMPONENT(MmgTerribleToysHeart);
REGISTER_COMPONENT(MmgTerribleToysFirstStage);
