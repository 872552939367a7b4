#include "minigames/horn_to_ear/horn_to_ear.h"

#include "engine/content/instantiate.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/presses.h"

namespace MG::Doorbreaking {

namespace {

constexpr float TurnTime = 0.5f;

template <class One, class Other>
bool Meet(const One& one, const Other& other) {
    const auto* shape = one.Object().template GetInChildren<Collider2D>();
    const auto* otherShape = other.Object().template GetInChildren<Collider2D>();
    return one.GetSign() != other.GetSign() && shape && otherShape && shape->Touches(*otherShape);
}

void SwitchLamp(bool isGreen, const Ref<Tintable>& green, const Ref<Tintable>& red, float seconds) {
    if (green) FadeLight(green, isGreen, seconds).TiedTo(ObjectWith(*green));
    if (red) FadeLight(red, !isGreen, seconds).TiedTo(ObjectWith(*red));
}

}  // namespace

// ---- a plug and its wire

void MmgDoorbreakingWire::Draw() const {
    const Vec2 p0 = _point0->Position(), p1 = _point1->Position(), p2 = _point2->Position(), p3 = _point3->Position();
    std::vector<Vec2> points{p0};
    for (int i = 2; i < _numPoints; ++i) {
        const float t = static_cast<float>(i) / static_cast<float>(_numPoints), s = 1 - t;
        points.push_back(p0 * (s * s * s) + p1 * (3 * s * s * t) + p2 * (3 * s * t * t) + p3 * (t * t * t));
    }
    points.push_back(p3);
    Object().Need<LineRenderer>().SetPoints(std::move(points));
}

void MmgDoorbreakingDragObject::Raise(int layer) {
    auto* canvas = Object().Get<Canvas>();
    if (!canvas || _initialDragLayer) return;
    _initialDragLayer = {canvas->SortingOrder(), _wire ? _wire->SortingOrder() : 0};
    canvas->SetSortingOrder(layer);
    if (_wire) _wire->SetSortingOrder(layer - 1);
}

void MmgDoorbreakingDragObject::Lower() {
    Appear(_wire);
    if (!_initialDragLayer) return;
    const auto [own, wire] = *std::exchange(_initialDragLayer, {});
    Object().Need<Canvas>().SetSortingOrder(own);
    if (_wire) _wire->SetSortingOrder(wire);
}

// ---- the state

void MmgDoorbreakingStage::Init() {
    Base::Init();
    if (_connectionVfx) _connectionVfx->SetActive(false);  // only its copies are seen
    for (const RotatingObjectsInfo& info : _rotatingObjectsInfo) _connectors.push_back(info.RotatingObject);
    _presses = TellNumbers(_connectors, &PointerEventsHandler::OnMouseClick, [this](int connector) {
        if (IsActiveStage() && !BaseDragNDrop::IsDragging()) Play(Turn(connector));
    });
}

State MmgDoorbreakingStage::GetDefaultState() {
    State state{.DragObjectsConnections = std::vector<int>(_dragObjects.size(), -1)};
    for (const RotatingObjectsInfo& info : _rotatingObjectsInfo) state.Angles.push_back(info.StartAngle);
    return state;
}

State MmgDoorbreakingStage::GetSolvedState() const {
    State state;
    for (const RotatingObjectsInfo& info : _rotatingObjectsInfo) state.Angles.push_back(info.WinAngle);
    for (const auto& plug : _dragObjects)
        state.DragObjectsConnections.push_back(
            IndexOf(_connectors, plug->Connections()[plug->PositionIndexForSkip()].Get()));
    return state;
}

bool MmgDoorbreakingStage::IsValid(const State& state) const {
    std::vector<int> taken = state.DragObjectsConnections;
    std::erase(taken, -1);
    if (!IsArrangement(taken, static_cast<int>(_connectors.size()))) return false;
    for (std::size_t i = 0; i < _dragObjects.size(); ++i) {
        const int connector = state.DragObjectsConnections[i];
        if (connector != -1 && IndexOf(_dragObjects[i]->Connections(), _connectors[connector].Get()) == -1)
            return false;
    }
    return std::ranges::all_of(state.Angles, [](int angle) { return angle > -360 && angle < 360; });
}

void MmgDoorbreakingStage::UpdateState(const State& state) {
    _carried = -1;
    Base::UpdateState(state);
    for (std::size_t i = 0; i < _connectors.size(); ++i)
        _connectors[i]->Object().SetLocalAngle(static_cast<float>(state.Angles[i]));
    _isTurning.assign(_connectors.size(), false);
    UpdateContacts(0);
}

// A scene that is just opened wakes piece by piece: before that nothing touches.
Routine MmgDoorbreakingStage::Run() {
    UpdateContacts(0);
    co_return;
}

// ---- how far the current comes

std::vector<MmgDoorbreakingStage::Contact> MmgDoorbreakingStage::FindContacts() const {
    const auto find = [](const auto& piece, const Marks& marks) -> Contact {
        for (const auto& mark : marks)
            if (Meet(piece, *mark)) return {&piece.Object(), &mark->Object()};
        return {};
    };
    const auto findAny = [&](const Marks& marks, const Marks& others) -> Contact {
        for (const auto& mark : marks)
            if (const Contact contact = find(*mark, others); contact.one) return contact;
        return {};
    };

    std::vector<Contact> contacts(_connectors.size() + 1 + _dragObjects.size());
    Marks last{_beginSignObject}, reached = last;
    std::size_t next = 0;
    for (; next < _connectors.size() && !_isTurning[next]; ++next) {
        const Marks& own = _rotatingObjectsInfo[next].SignObjects;
        contacts[next] = findAny(last, own);
        if (!contacts[next].one) break;
        last = own;
        reached.insert(reached.end(), own.begin(), own.end());
    }
    if (next == _connectors.size()) {
        contacts[next] = findAny(last, {_endSignObject});
        reached.push_back(_endSignObject);
    }
    for (int plug = 0; plug < static_cast<int>(_dragObjects.size()); ++plug)
        if (SlotOf(plug) != -1 && plug != _carried)
            contacts[_connectors.size() + 1 + plug] = find(*_dragObjects[plug], reached);
    return contacts;
}

void MmgDoorbreakingStage::UpdateContacts(float seconds) {
    const std::vector<Contact> former = std::exchange(_contacts, FindContacts());
    for (std::size_t i = 0; i < _contacts.size(); ++i) {
        ShowContact(i, _contacts[i]);
        const bool isNew = _contacts[i].one && (i >= former.size() || !former[i].one);
        if (isNew && seconds > 0) PlayIfSet(_connectionVfxSound);
    }

    const auto highlight = [this](const MmgDoorbreakingSignObject& mark) {
        mark.Highlight(std::ranges::any_of(_contacts, [&](const Contact& contact) {
            return contact.one == &mark.Object() || contact.other == &mark.Object();
        }));
    };
    highlight(*_beginSignObject);
    highlight(*_endSignObject);
    for (std::size_t i = 0; i < _connectors.size(); ++i) {
        for (const auto& mark : _rotatingObjectsInfo[i].SignObjects) highlight(*mark);
        FadeLight(_rotatingObjectsInfo[i].RotatingObjectAdd, _contacts[i].one, seconds).TiedTo(Object());
    }
    for (int plug = 0; plug < static_cast<int>(_dragObjects.size()); ++plug)
        _dragObjects[plug]->Highlight(AreConnected({plug}));
    for (Lamp& lamp : _lamps) {
        lamp.IsSwitchedOn = AreConnected(lamp.ConnectedDragObjectsIndexes);
        SwitchLamp(lamp.IsSwitchedOn, lamp.GreenLamp, lamp.RedLamp, seconds);
    }
    const bool isThrough = _contacts[_connectors.size()].one;
    SwitchLamp(isThrough, _endGreenLamp, _endRedLamp, seconds);

    if (_state.IsWon || !AreConnected(InOrder(_dragObjects.size())) || (_isEndNeeded && !isThrough)) return;
    _state.IsWon = true;
    RaiseStateUpdateEvent();
}

void MmgDoorbreakingStage::ShowContact(std::size_t index, const Contact& contact) {
    if (!_connectionVfx) return;
    _connectionVfxObjects.resize(_contacts.size());
    Ref<SceneObject>& effect = _connectionVfxObjects[index];
    if (!effect && contact.one) effect = Instantiate(*_connectionVfx, &Object());
    if (!effect) return;
    if (contact.one) effect->SetPosition(Lerp(Vec2(contact.one->Position()), Vec2(contact.other->Position()), 0.5f));
    effect->SetActive(contact.one);
}

bool MmgDoorbreakingStage::AreConnected(const std::vector<int>& plugs) const {
    return std::ranges::all_of(plugs, [this](int plug) { return _contacts[_connectors.size() + 1 + plug].one; });
}

// ---- plugs

void MmgDoorbreakingStage::OnTaken(MmgDoorbreakingDragObject& piece) {
    PlayIfSet(_wireStartDragSound);
    piece.Raise(_dragLayer);
    _carried = IndexOf(_dragObjects, &piece);
    UpdateContacts(0.25f);
}

void MmgDoorbreakingStage::OnDropped(MmgDoorbreakingDragObject&) { _carried = -1; }

// Sockets beside which somebody else sits are passed over, unless the two trade places.
int MmgDoorbreakingStage::FindSlot(int piece) {
    const MmgDoorbreakingDragObject& plug = *_dragObjects[piece];
    for (int socket = 0; socket < static_cast<int>(plug.Connections().size()); ++socket) {
        const int connector = IndexOf(_connectors, plug.Connections()[socket].Get());
        const int other = IndexOf(_state.DragObjectsConnections, connector);
        const bool isFree = other == -1 || other == piece || MayTrade(piece, other);
        if (plug.DistanceTo(socket) < _minDropDistance && isFree) return connector;
    }
    return -1;
}

bool MmgDoorbreakingStage::MayTrade(int piece, int other) const {
    const int own = SlotOf(piece);
    return _plugsStay && (own == -1 || IndexOf(_dragObjects[other]->Connections(), _connectors[own].Get()) != -1);
}

void MmgDoorbreakingStage::Show(MmgDoorbreakingDragObject& piece, int slot) {
    piece.Lower();
    if (slot == -1) return Base::Show(piece, slot);
    PutOn(piece.Object(), piece.Socket(IndexOf(piece.Connections(), _connectors[slot].Get())));
}

Routine MmgDoorbreakingStage::Settle(MmgDoorbreakingDragObject& piece, int slot) {
    if (slot == -1) {
        co_await Fly(piece, slot, 0.3f);
    } else {
        PlayIfSet(_wireConnectionSound);
        Show(piece, slot);
    }
    UpdateContacts(0.25f);
}

// ---- connectors

// Whoever sits beside it goes home first, or hops until it stands still again.
Routine MmgDoorbreakingStage::Turn(int connector) {
    PlayIfSet(_rotationSound);
    if (const int plug = IndexOf(_state.DragObjectsConnections, connector); plug != -1 && _plugsStay) {
        SceneObject& piece = _dragObjects[plug]->Object();
        Tween::JumpLocal(piece, piece.LocalPosition(), 40, 1, TurnTime).TiedTo(Object());
    } else if (plug != -1) {
        Put(plug, -1);
        StartRoutine(SendHome(plug));
    }
    int& angle = _state.Angles[connector];
    angle = (angle + _angleStep) % 360;
    RaiseStateUpdateEvent();
    co_await Rotate(connector, angle);
    _isTurning[connector] = false;
    UpdateContacts(0.25f);
}

Tween MmgDoorbreakingStage::Rotate(int connector, int angle) {
    _isTurning[connector] = true;
    UpdateContacts(0.25f);
    return Tween::TurnLocal(_connectors[connector]->Object(), static_cast<float>(angle), TurnTime).TiedTo(Object());
}

Routine MmgDoorbreakingStage::TurnAll(std::vector<int> angles) {
    for (int plug = 0; plug < static_cast<int>(_dragObjects.size()); ++plug)
        if (SlotOf(plug) != -1) StartRoutine(SendHome(plug));
    Tween last;
    for (int i = 0; i < static_cast<int>(angles.size()); ++i) last = Rotate(i, angles[i]);
    co_await last;
}

REGISTER_COMPONENT(MmgDoorbreakingRotatingObject);
REGISTER_COMPONENT(MmgDoorbreakingSignObject);
REGISTER_COMPONENT(MmgDoorbreakingWire);
REGISTER_COMPONENT(MmgDoorbreakingDragObject);
REGISTER_COMPONENT(MmgDoorbreakingStage);

}  // namespace MG::Doorbreaking
