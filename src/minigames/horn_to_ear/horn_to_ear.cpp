#include "minigames/horn_to_ear/horn_to_ear.h"

#include "engine/reflection/register.h"
#include "kits/presses.h"

namespace MG::Doorbreaking {

namespace {

enum Side { Above, Right, Below, Left };

bool Meet(Sign one, Sign other) { return one != Sign::None && other != Sign::None && one != other; }

}  // namespace

// ---- the state

void MmgDoorbreakingStage::Init() {
    Base::Init();
    std::vector<Ref<PointerEventsHandler>> wheels;
    for (const RotatingObjectsInfo& wheel : _rotatingObjectsInfo) wheels.push_back(wheel.RotatingObject);
    _presses = TellNumbers(wheels, &PointerEventsHandler::OnMouseClick, [this](int wheel) {
        if (IsActiveStage() && !BaseDragNDrop::IsDragging()) Play(Turn(wheel));
    });
}

State MmgDoorbreakingStage::GetDefaultState() {
    State state{.DragObjectsConnections = std::vector<int>(_dragObjects.size(), -1)};
    for (const RotatingObjectsInfo& wheel : _rotatingObjectsInfo) state.Angles.push_back(wheel.StartAngle);
    return state;
}

State MmgDoorbreakingStage::GetSolvedState() const {
    State state{.DragObjectsConnections = _winSockets};
    for (const RotatingObjectsInfo& wheel : _rotatingObjectsInfo) state.Angles.push_back(wheel.WinAngle);
    return state;
}

bool MmgDoorbreakingStage::IsValid(const State& state) const {
    std::vector<int> sockets = state.DragObjectsConnections;
    std::erase(sockets, -1);
    return IsArrangement(sockets, static_cast<int>(_sockets.size())) &&
           std::ranges::all_of(state.Angles, [this](int angle) { return angle % _angleStep == 0; });
}

void MmgDoorbreakingStage::UpdateState(const State& state) {
    Base::UpdateState(state);
    for (std::size_t i = 0; i < _rotatingObjectsInfo.size(); ++i)
        _rotatingObjectsInfo[i].RotatingObject->Object().SetLocalAngle(static_cast<float>(state.Angles[i]));
    ShowCurrent(0);
}

// ---- how far the word comes

Sign MmgDoorbreakingStage::SignAt(int wheel, int side) const {
    const int turns = _state.Angles[wheel] / 90 % 4;  // against the clock
    return _rotatingObjectsInfo[wheel].Signs[(side + turns + 4) % 4];
}

int MmgDoorbreakingStage::Reached() const {
    Sign sign = _beginSign;
    for (int wheel = 0; wheel < static_cast<int>(_rotatingObjectsInfo.size()); ++wheel) {
        if (!Meet(sign, SignAt(wheel, Left))) return wheel;
        sign = SignAt(wheel, Right);
    }
    return static_cast<int>(_rotatingObjectsInfo.size());
}

bool MmgDoorbreakingStage::IsThrough() const {
    const int count = static_cast<int>(_rotatingObjectsInfo.size());
    return Reached() == count && Meet(SignAt(count - 1, Right), _endSign);
}

bool MmgDoorbreakingStage::IsConnected(int piece) const {
    if (SlotOf(piece) == -1) return false;
    const int wheel = _socketConnectors[SlotOf(piece)];
    return wheel < Reached() && Meet(_dragObjects[piece]->GetSign(), SignAt(wheel, Above));
}

bool MmgDoorbreakingStage::CheckWin() {
    const std::vector<int> pieces = InOrder(_dragObjects.size());
    return IsThrough() && std::ranges::all_of(pieces, [this](int piece) { return IsConnected(piece); });
}

void MmgDoorbreakingStage::ShowCurrent(float seconds) {
    const std::vector<int> pieces = InOrder(_dragObjects.size());
    const auto heard = std::ranges::count_if(pieces, [this](int piece) { return IsConnected(piece); });
    const int connected = Reached() + IsThrough() + static_cast<int>(heard);
    if (connected > std::exchange(_connected, connected) && seconds > 0) PlayIfSet(_connectionVfxSound);

    Tween::Fade(_endGreenLamp, IsThrough() ? 1 : 0, seconds).TiedTo(Object());
    for (int i = 0; i < static_cast<int>(_rotatingObjectsInfo.size()); ++i)
        Tween::Fade(_rotatingObjectsInfo[i].RotatingObjectAdd, i < Reached() ? 1 : 0, seconds).TiedTo(Object());
    for (int i = 0; i < static_cast<int>(_dragObjects.size()); ++i) _dragObjects[i]->ShowConnected(IsConnected(i));
}

// ---- play

void MmgDoorbreakingStage::OnTaken(MmgDoorbreakingDragObject& piece) {
    PlayIfSet(_wireStartDragSound);
    piece.ShowConnected(false);
}

Routine MmgDoorbreakingStage::Settle(MmgDoorbreakingDragObject& piece, int slot) {
    if (slot != -1) PlayIfSet(_wireConnectionSound);
    co_await Fly(piece, slot, slot == -1 ? 0.3f : 0.1f);
    ShowCurrent(0.25f);
}

// Whoever sits above it hops until it stands still again.
Routine MmgDoorbreakingStage::Turn(int wheel) {
    constexpr float TurnTime = 0.5f;
    int& angle = _state.Angles[wheel];
    angle = (angle + _angleStep) % 360;
    RaiseStateUpdateEvent();

    PlayIfSet(_rotationSound);
    for (int i = 0; i < static_cast<int>(_dragObjects.size()); ++i) {
        if (SlotOf(i) == -1 || _socketConnectors[SlotOf(i)] != wheel) continue;
        SceneObject& piece = _dragObjects[i]->Object();
        _dragObjects[i]->ShowConnected(false);
        Tween::JumpLocal(piece, piece.LocalPosition(), 40, 1, TurnTime).TiedTo(Object());
    }
    co_await Tween::TurnLocal(_rotatingObjectsInfo[wheel].RotatingObject->Object(), static_cast<float>(angle), TurnTime)
        .TiedTo(Object());
    ShowCurrent(0.25f);
}

REGISTER_COMPONENT(MmgDoorbreakingDragObject);
REGISTER_COMPONENT(MmgDoorbreakingStage);

}  // namespace MG::Doorbreaking
