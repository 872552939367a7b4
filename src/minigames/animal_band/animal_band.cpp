#include "minigames/animal_band/animal_band.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

namespace MG::Animals {

namespace {

Vec2 Turned(Vec2 arm, float degrees) {
    const float angle = degrees * Pi / 180;
    return {arm.x * std::cos(angle) - arm.y * std::sin(angle), arm.x * std::sin(angle) + arm.y * std::cos(angle)};
}

}  // namespace

void ElementController::SetAddVisible(bool isVisible, float seconds) { FadeLight(_add, isVisible, seconds); }

// ---- the state

void MgAnimalsController::Init() {
    // Holders that a scene has put into their gear stay where they are while it turns: only elements travel.
    for (const auto& gear : _gears)
        for (const auto& holder : gear->Holders())
            if (holder && holder->Object().Parent() == &gear->Object())
                holder->Object().SetParent(gear->Object().Parent());
    for (const auto& element : _elements) SitOnHolders(element->Object());
    Cycling::Init();
    Hear(_gears, [this](int gear) { PressGear(*_gears[gear]); });
    Hear(_buttons, [this](int button) { PressButton(*_buttons[button]); });
    for (const auto& gear : _gears) _startAngles.push_back(gear->Object().LocalAngle());
    _startElements.assign(_holders.size(), -1);
    for (int i = 0; i < static_cast<int>(_elements.size()); ++i)
        _startElements[HolderAt(_elements[i]->Object().Position())] = i;
}

// Whichever the scene names first, or the group of which.
void MgAnimalsController::SitOnHolders(SceneObject& element) const {
    for (const auto& holder : _holders) {
        SceneObject* group = holder->Object().Parent();
        if (group && element.Parent() && IsOver(*group, *element.Parent())) element.SetParent(group);
        LieAbove(element, holder->Object());
    }
}

State MgAnimalsController::GetSolvedState() const {
    State state = _state;
    for (int i = 0; i < static_cast<int>(_elements.size()); ++i)
        state.Elements[IndexOf(_holders, _elements[i]->TargetHolder().Get())] = i;
    return state;
}

void MgAnimalsController::ShowState(const State& state) {
    Cycling::ShowState(state);
    for (std::size_t i = 0; i < _gears.size(); ++i) _gears[i]->Object().SetLocalAngle(_startAngles[i]);
}

void MgAnimalsController::Light(int element, bool isRight, float seconds) {
    if (isRight && seconds > 0) PlayIfSet(_addSound);
    _elements[element]->SetAddVisible(isRight, seconds);
}

// ---- play

int MgAnimalsController::HolderAt(Vec2 place) const {
    const auto far = [&](const Ref<HolderController>& holder) {
        return (Vec2(holder->Object().Position()) - place).Length();
    };
    return static_cast<int>(std::ranges::min_element(_holders, {}, far) - _holders.begin());
}

void MgAnimalsController::PressGear(GearController& gear) {
    if (!IsActiveStage()) return;
    constexpr int Steps = 4;
    const Vec2 middle = gear.Object().Position();
    std::vector<Ride> rides;
    for (const auto& holder : gear.Holders()) {
        const Vec2 place = holder->Object().Position();
        Ride& ride = rides.emplace_back(Ride{HolderAt(place), {}, gear.RotationTime()});
        const Vec2 arm = place - middle;
        for (int i = 1; i <= Steps; ++i)
            ride.way.points.push_back(middle + Turned(arm, -gear.RotateAngle() * static_cast<float>(i) / Steps));
    }
    if (!SetOut(std::move(rides))) return;
    PlayIfSet(_gearSound);
    Tween::TurnThrough(gear.Object(), gear.Object().LocalAngle() - gear.RotateAngle(), gear.RotationTime())
        .TiedTo(Object());
}

void MgAnimalsController::PressButton(const ButtonController& button) {
    if (!IsActiveStage()) return;
    std::vector<Ride> rides;
    for (const auto& slider : button.Sliders()) {
        Ride& ride = rides.emplace_back(Ride{HolderAt(slider->Holder()->Object().Position()), {}, slider->MoveTime()});
        for (const auto& point : slider->WayPoints()) ride.way.points.push_back(point->Position());
        if (ride.way.points.empty()) ThrowBeyondList(&slider->WayPoints(), 0, 0);
    }
    if (SetOut(std::move(rides))) PlayIfSet(_railSound);
}

bool MgAnimalsController::SetOut(std::vector<Ride> rides) {
    std::vector<Move> moves;
    std::vector<int> after = _state.Elements;
    for (const Ride& ride : rides) {
        moves.push_back({_state.Elements[ride.from], HolderAt(ride.way.points.back())});
        PutPiece(after, moves.back().piece, moves.back().place);
    }
    if (!IsArrangement(after)) return false;
    _rides = std::move(rides);
    Send(std::move(moves));
    return true;
}

Routine MgAnimalsController::Travel(const std::vector<Move>& moves) {
    std::vector<Tween> rides;
    for (std::size_t i = 0; i < moves.size(); ++i) {
        SceneObject& element = _elements[moves[i].piece]->Object();
        element.SetAsLastSibling();
        rides.push_back(Tween::Follow(element, _rides[i].way, _rides[i].seconds).TiedTo(Object()));
    }
    for (const Tween& ride : rides) co_await ride;  // not all sliders are as fast
    for (const auto& [element, holder] : moves) Lay(element, holder);
}

}  // namespace MG::Animals

REGISTER_COMPONENT(MG::Animals::HolderController);
REGISTER_COMPONENT(MG::Animals::ElementController);
REGISTER_COMPONENT(MG::Animals::GearController);
REGISTER_COMPONENT(MG::Animals::SlideController);
REGISTER_COMPONENT(MG::Animals::ButtonController);
REGISTER_COMPONENT(MG::Animals::MgAnimalsController);
