#include "minigames/kind_monster/kind_monster.h"

#include "core/helpers.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"
#include "kits/presses.h"
#include "kits/raised.h"

namespace MG::Sandstormghosts {

void MgBreakWitchsProtectionHexagon::SetUsed(bool isUsed) { TakePresses(Object(), !isUsed); }

// ---- the state

void MgBreakWitchsProtectionStage::Init() {
    const auto press = [this](int hexagon) { Press(hexagon); };
    _presses = TellNumbers(_hexagons, &PointerEventsHandler::OnMouseClick, press);
    Keep(_presses, TellNumbers(_hexagons, &PointerEventsHandler::OnBeginMouseDrag, press));  // it knows the way
}

MgBreakWitchsProtectionState MgBreakWitchsProtectionStage::GetSolvedState() const {
    State state = WithAll(false);
    for (const int hexagon : _winHexagons) state.HexagonsState[hexagon] = true;
    return state;
}

void MgBreakWitchsProtectionStage::ShowDone(int hexagon, bool isDone) {
    const auto& piece = _hexagons[hexagon];
    piece->Object().SetLocalPosition(isDone ? piece->CenterPos() : piece->StartPos());
}

void MgBreakWitchsProtectionStage::ShowOpen(int hexagon, bool isOpen) {
    _hexagons[hexagon]->SetUsed(!isOpen);
    ShowIfSet(_spoilt, nullptr, IsSpoilt());
}

bool MgBreakWitchsProtectionStage::IsSpoilt() const {
    const State solved = GetSolvedState();
    for (int i = 0; i < Count(); ++i)
        if (IsDone(i) && !solved.HexagonsState[i]) return true;
    return false;
}

// ---- play

Routine MgBreakWitchsProtectionStage::Do(int hexagon) {
    constexpr float MoveTime = 0.5f;
    Helpers::PlayRandomEffectSoundFromArray(_hexClickSfx);
    const auto& piece = _hexagons[hexagon];
    RaiseAmong(piece->Object(),
               [](const SceneObject& other) { return other.Get<MgBreakWitchsProtectionHexagon>() != nullptr; });
    co_await Tween::MoveLocal(piece->Object(), piece->CenterPos(), MoveTime).TiedTo(Object());
    SetDone(hexagon);
}

// All go back, and the right ones come one after another.
Routine MgBreakWitchsProtectionStage::Skip(bool) {
    constexpr float MoveTime = 0.25f;
    for (const auto& piece : _hexagons) Tween::MoveLocal(piece->Object(), piece->StartPos(), MoveTime).TiedTo(Object());
    co_await Seconds(0.3f);
    for (const int hexagon : _winHexagons) {
        const auto& piece = _hexagons[hexagon];
        co_await Tween::MoveLocal(piece->Object(), piece->CenterPos(), MoveTime).TiedTo(Object());
    }
    ChangeTo(GetSolvedState());
    CompleteIfWon();
}

REGISTER_COMPONENT(MgBreakWitchsProtectionHexagon);
REGISTER_COMPONENT(MgBreakWitchsProtectionStage);

}  // namespace MG::Sandstormghosts
