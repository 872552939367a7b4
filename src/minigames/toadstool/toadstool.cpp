#include "minigames/toadstool/toadstool.h"

#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"
#include "kits/track.h"

#include <algorithm>

namespace MG::Librarians {

namespace {
constexpr float SnapTime = 0.3f;
}

// ---- what lies on the board, and what takes it along

void ElementController::LieOn(SceneObject& board) {
    if (Object().Parent() != &board) Object().SetParent(&board);
    const auto isElement = [](const SceneObject& other) { return other.Get<ElementController>() != nullptr; };
    if (!_cover) _cover = CoverOf(Object(), isElement);
    if (*_cover) LieBelow(Object(), **_cover);
}

Tween ElementController::Fade(bool isShown) {
    return Tween::Fade(CanvasGroup::Of(Object()), isShown ? 1 : 0, SnapTime);
}

void Carrier::PickUp(const List<Ref<ElementController>>& elements) {
    if (_elementsParent) _elementsParent->SetActive(true);
    _connectedElements.clear();
    _onTop.clear();
    for (const Collider2D* collider : Physics::Get().Overlapping(AreaOf(Object()))) {
        auto* element = collider->Object().GetInParents<ElementController>();
        if (!element || IndexOf(elements, element) == -1 || IndexOf(_connectedElements, element) != -1) continue;
        _connectedElements.emplace_back(*element);
        element->Object().SetParent(_elementsParent.Get());
        _onTop.emplace_back(element->Object());
    }
}

void Carrier::SetDown(SceneObject& board) {
    for (const auto& element : _connectedElements) element->LieOn(board);
    _connectedElements.clear();
    _onTop.clear();
}

void Carrier::SetActive(bool isActive) {
    TakePressesBelow(Object(), isActive);
    AreaOf(Object()).SetEnabled(isActive);
}

void CircleController::Show(float angle) { Object().SetLocalAngle(angle); }
void CircleController::Grip(Vec2 pointer) { _grip = Object().Angle() - DirectionOf(pointer - Object().Position()); }
void CircleController::Follow(Vec2 pointer) {
    const Vec2 way = pointer - Object().Position();
    if (way != Vec2()) Object().SetAngle(DirectionOf(way) + _grip);
}
float CircleController::Nearest() const { return NearestAngle(Object().LocalAngle(), NumberOfElements); }
Tween CircleController::Go(float angle, float seconds) { return Tween::TurnLocal(Object(), angle, seconds); }

void StickController::Show(float x) { Object().SetLocalPosition({x, Object().LocalPosition().y}); }
void StickController::Follow(Vec2 pointer) {
    const Affine& board = Object().Parent()->ToWorld();
    const float way = board.InversePoint(pointer).x - board.InversePoint(_last).x;
    Show(std::clamp(Object().LocalPosition().x + way, _minXpoint, _maxXpoint));
    _last = pointer;
}
float StickController::Nearest() const {
    return _minXpoint +
           Step() * std::ceil((Object().LocalPosition().x - _minXpoint) / Step() - 0.5f);  // of two the first
}
// Out at the side of the knob; from its end back to the other.
float StickController::Next(Vec2 pointer) const {
    const float at = Object().Parent()->ToWorld().InversePoint(pointer).x;
    const float way = at > Object().LocalPosition().x ? Step() : -Step();
    const float x = Nearest() + way;
    return x > _maxXpoint + 1 ? _minXpoint : x < _minXpoint - 1 ? _maxXpoint : x;
}
Tween StickController::Go(float x, float seconds) { return Tween::MoveLocalX(Object(), x, seconds); }

// ---- the state

void MgLibrariansController::Init() {
    _carriers.assign(_circles.begin(), _circles.end());
    _carriers.insert(_carriers.end(), _sticks.begin(), _sticks.end());
    for (const auto& carrier : _carriers) {
        carrier->Init();
        carrier->OnPressed.Add(this, &MgLibrariansController::OnPressed);
    }
    for (const auto& element : _elements) {
        element->OnPressed.Add(this, &MgLibrariansController::PressBelow);
        element->LieOn(*_elementsRoot);  // places are kept as seen from there
    }
    for (const auto& circle : _circles) _state.CircleAngles.push_back(circle->Start());
    for (const auto& stick : _sticks) _state.StickCoordinates.push_back(stick->Start());
    Remember();
    _start = _state;
    _startAngles = _angles;
}

void MgLibrariansController::Remember() {
    _state.ElementX.clear();
    _state.ElementY.clear();
    _angles.clear();
    for (const auto& element : _elements) {
        const Vec2 place = element->Object().LocalPosition();
        _state.ElementX.push_back(place.x);
        _state.ElementY.push_back(place.y);
        _angles.push_back(element->Object().LocalAngle());
    }
}

float& MgLibrariansController::ValueOf(int carrier) {
    const int circles = static_cast<int>(_circles.size());
    return carrier < circles ? _state.CircleAngles[carrier] : _state.StickCoordinates[carrier - circles];
}

void MgLibrariansController::UpdateState(const State& state) {
    for (const auto& carrier : _carriers) Appear(carrier)->SetDown(*Appear(_elementsRoot));
    for (std::size_t i = 0; i < _circles.size(); ++i) _circles[i]->Show(state.CircleAngles[i]);
    for (std::size_t i = 0; i < _sticks.size(); ++i) _sticks[i]->Show(state.StickCoordinates[i]);
    for (std::size_t i = 0; i < _elements.size(); ++i) {
        Appear(_elements[i])->Object().SetLocalPosition({state.ElementX[i], state.ElementY[i]});
        _elements[i]->Object().SetLocalAngle(_angles[i]);
    }
}

bool MgLibrariansController::IsValid(const State& state) const {
    for (std::size_t i = 0; i < _elements.size(); ++i) {
        const Vec2 place = _elementsRoot->ToWorld().Point({state.ElementX[i], state.ElementY[i]});
        if (std::abs(place.x) >= 683 || std::abs(place.y) >= 384) return false;
    }
    return true;
}

bool MgLibrariansController::CheckWin() {
    constexpr float Near = 9;
    return std::ranges::all_of(_winPositions, [this](Vec2 place) {
        return std::ranges::any_of(_elements, [&](const auto& element) {
            const Vec2 way = element->Object().LocalPosition() - place;
            return std::abs(way.x) <= Near && std::abs(way.y) <= Near;
        });
    });
}

// ---- play

void MgLibrariansController::PressBelow() {
    const SceneObject* hit = Pointer::Get().HitAt(Input::Get().Position(), [](const SceneObject& object) {
        return object.GetInParents<Carrier>() && !object.GetInParents<ElementController>();
    });
    if (hit) OnPressed(*hit->GetInParents<Carrier>());
}

void MgLibrariansController::OnPressed(Carrier& carrier) {
    if (!IsActiveStage()) return;
    carrier.PickUp(_elements);
    carrier.Grip(Input::Get().Position());
    Hold(IndexOf(_carriers, &carrier));
}

// A mere press moves it on by one.
Routine MgLibrariansController::LetGo(int carrier) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    ValueOf(carrier) =
        WasOnlyPressed() ? _carriers[carrier]->Next(Input::Get().Position()) : _carriers[carrier]->Nearest();
    PlayIfSet(_moveSound);
    co_await _carriers[carrier]->Go(ValueOf(carrier), SnapTime).TiedTo(Object());
    _carriers[carrier]->SetDown(*_elementsRoot);
    Remember();
    RaiseStateUpdateEvent();
}

void MgLibrariansController::Complete() {
    HoldStage::Complete();
    SetActive(false);
}

void MgLibrariansController::SetActive(bool isActive) {
    for (const auto& carrier : _carriers) carrier->SetActive(isActive);
}

// Each thing vanishes and comes back at its place, while wheels and rods go home.
Routine MgLibrariansController::Skip(bool /*isChained*/) {
    SetActive(false);
    for (const auto& element : _elements) element->Fade(false);
    co_await Seconds(SnapTime);
    State state = _start;
    _angles = _startAngles;
    for (std::size_t i = 0; i < _elements.size(); ++i) {
        state.ElementX[i] = _winPositions[i].x;
        state.ElementY[i] = _winPositions[i].y;
        _elements[i]->Object().SetLocalPosition(_winPositions[i]);
        _elements[i]->Object().SetLocalAngle(_angles[i]);
    }
    _state = state;
    RaiseStateUpdateEvent();
    for (std::size_t i = 0; i < _carriers.size(); ++i) _carriers[i]->Go(_carriers[i]->Start(), SnapTime);
    for (const auto& element : _elements) element->Fade(true);
    co_await Seconds(SnapTime);
    CompleteIfWon();
}

}  // namespace MG::Librarians

REGISTER_COMPONENT(MG::Librarians::ElementController);
REGISTER_COMPONENT(MG::Librarians::CircleController);
REGISTER_COMPONENT(MG::Librarians::StickController);
REGISTER_COMPONENT(MG::Librarians::MgLibrariansController);
