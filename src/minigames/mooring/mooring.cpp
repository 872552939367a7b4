#include "minigames/mooring/mooring.h"

#include "core/helpers.h"
#include "core/hidden_pointer.h"
#include "engine/animation/animation_clip.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/close_up.h"
#include "kits/needed.h"
#include "kits/track.h"

#include <algorithm>

// ---- ropes

LineRenderer& MysteriousLineLogic::Renderer() const {
    return _setRenderer ? *_setRenderer : Object().Need<LineRenderer>();
}

void MysteriousLineLogic::PullIn(float seconds) {
    StopMovement = true;
    const Vec2 end = End();
    Tween::Range(this, Start(), end, seconds, [this, end](Vec2 from) {
        Renderer().SetPoints({from, end});
    }).TiedTo(Object());
}

// ---- knots

void MysteriousDropPoint::Refuse() const {
    if (const auto clip = FirstClipOf(_splash)) Act(Appear(*_splash), clip->name);
}

void MysteriousKnot::Init(MgMysteriousSystemsStage& stage) {
    _controller = stage;
    _originalPosition = AuthoredWorld(Object()).InversePoint(Object().Position());
}

Vec2 MysteriousKnot::OriginalPosition() const { return AuthoredWorld(Object()).Point(_originalPosition); }

void MysteriousKnot::OnPointerDown(const PointerEvent&) {
    if (!_controller->IsActiveStage()) return;
    Helpers::PlayRandomEffectSoundFromArray(_setSounds);
    _flight.Kill();
    _controller->KnotTaken = true;
    _offset = Input::Get().Position() - Object().Position();
    _drag = StartRoutine(Carry());
}

// The next press puts it down, but not on another knot: a finger that drags that one means it. Who holds it can also
// let go.
Routine MysteriousKnot::Carry() {
    constexpr float Tremble = 10;
    const Input& input = Input::Get();
    const Vec2 start = input.Position();
    const HiddenPointer hidden;
    for (bool isPickedUp = false, hasMoved = false, isRefused = false;; co_await NextFrame()) {
        if (isPickedUp && input.WasPressed()) {
            Helpers::PlayRandomEffectSoundFromArray(_setSounds);
            isPickedUp = isRefused = IsOnAnother(input.Position());
            hasMoved = true;
        }
        const bool isBelowFinger = isRefused && input.IsTouch();
        if (isBelowFinger && UnansweredPresses::Get().IsLedAway()) {
            UnansweredPresses::Get().PutOff();
            break;
        }
        if (!isBelowFinger) Object().SetPosition(_controller->WithinField(input.Position() - _offset));
        hasMoved |= (input.Position() - start).Length() > Tremble;
        if (!isPickedUp && !input.IsHeld() && hasMoved) break;
        isPickedUp |= !input.IsHeld();
    }
    PutDown();
}

bool MysteriousKnot::IsOnAnother(Vec2 place) const {
    return Pointer::Get().HitAt(
        place, [this](const SceneObject& hit) { return &hit != &Object() && hit.Get<MysteriousKnot>(); });
}

void MysteriousKnot::PutDown() {
    Physics::Get().RefreshContacts();
    if (!_controller->KnotTaken) return;  // that sent it home
    if (_controller->IsTooNear(*this) || IsOnAnother(Position())) return GoHome();
    LetGo();
    _controller->SetKnotsPositions();
}

void MysteriousKnot::LetGo() {
    if (!_drag.IsRunning()) return;
    _drag.Stop();
    _controller->KnotTaken = false;
}

void MysteriousKnot::OnTriggerEnter(const Contact& contact) {
    const auto* area = contact.other.Object().Get<MysteriousDropPoint>();
    if (!area || area == _setDropPoint.Get() || _flight.IsActive()) return;
    if (!_controller->KnotTaken && !_controller->IsActiveStage()) return;
    area->Refuse();
    GoHome();
}

void MysteriousKnot::GoHome() {
    MoveToInitialPoint().OnComplete([this] { _controller->SetKnotsPositions(); });
}

Tween MysteriousKnot::MoveToInitialPoint() {
    PlayIfSet(_resetSound);
    return MoveToPoint(OriginalPosition());
}

Tween MysteriousKnot::MoveToPoint(Vec2 place) {
    LetGo();
    _flight.Kill();
    return _flight = Tween::Move(Object(), place, 0.5f).Ease(Ease::SineInOut).TiedTo(Object());
}

void MysteriousKnot::Lay(Vec2 place) {
    LetGo();
    _flight.Kill();
    Object().SetPosition(place);
}

// ---- the state

void MgMysteriousSystemsStage::Init() {
    for (const auto& knot : Needed(_knots)) knot->Init(*this);
    std::vector<Ref<Tintable>> all(_visualLines.begin(), _visualLines.end());
    for (const auto& line : Needed(_lines)) all.emplace_back(line->Renderer());
    for (const auto& knot : _knots) all.emplace_back(knot->Look());
    all.push_back(_connectionKnot);
    for (const auto& picture : all) {
        const float alpha = picture ? picture->GetColor().a : 0;
        _looks.push_back({picture, alpha > 0 ? alpha : 1});  // it may have waited in a colour that can't be seen
    }
    const auto* own = Object().Get<UiRect>();
    const auto isInside = [own](const auto& knot) { return own->Contains(knot->OriginalPosition()); };
    if (own && std::ranges::all_of(_knots, isInside)) _field = own;
}

MgMysteriousSystemsState MgMysteriousSystemsStage::StateBy(Vec2 (MysteriousKnot::*place)() const) const {
    State state;
    for (const auto& knot : _knots) {
        const Vec2 at = AuthoredWorld(Object()).InversePoint(((*knot).*place)());
        state.Knots.push_back({at.x, at.y});
    }
    return state;
}

Vec2 MgMysteriousSystemsStage::PlaceOf(const KnotPosition& knot) const {
    return AuthoredWorld(Object()).Point({knot.X, knot.Y});
}

bool MgMysteriousSystemsStage::IsValid(const State& state) const {
    return std::ranges::all_of(state.Knots, [this](const KnotPosition& knot) {
        const Vec2 place = PlaceOf(knot);
        return (WithinField(place) - place).Length() < 1;
    });
}

void MgMysteriousSystemsStage::UpdateState(const State& state) {
    KnotTaken = false;
    FadeAll(1, 0);
    for (std::size_t i = 0; i < _knots.size(); ++i) _knots[i]->Lay(PlaceOf(state.Knots[i]));
    for (const auto& line : _lines) {
        line->StopMovement = false;
        line->SetPositions();
    }
    CheckWin();
}

bool MgMysteriousSystemsStage::CheckWin() {
    bool isTangled = false;
    for (const auto& line : _lines) {
        const bool crosses = CrossesAny(*line);
        line->Renderer().SetSprite(crosses ? _ropeRedMaterial : _ropeGreenMaterial);
        isTangled |= crosses;
    }
    return !isTangled;
}

bool MgMysteriousSystemsStage::CrossesAny(const MysteriousLineLogic& line) const {
    return std::any_of(_lines.begin(), _lines.end(), [&](const Ref<MysteriousLineLogic>& other) {
        return other != &line &&
               LineIntersection(line.Start(), line.End(), other->Start(), other->End(), _knotPositionTolerance);
    });
}

// ---- play

Vec2 MgMysteriousSystemsStage::WithinField(Vec2 place) const { return _field ? _field->ClosestPoint(place) : place; }

void MgMysteriousSystemsStage::SetKnotsPositions() {
    _state = StateBy(&MysteriousKnot::Position);
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

bool MgMysteriousSystemsStage::IsTooNear(const MysteriousKnot& knot) const {
    return std::ranges::any_of(_knots, [&](const Ref<MysteriousKnot>& other) {
        return other != &knot && (other->Position() - knot.Position()).Length() < _leastDistance * Object().Scale().x;
    });
}

std::optional<Routine> MgMysteriousSystemsStage::JourneyTo(const State& state) { return MoveKnots(state); }

Routine MgMysteriousSystemsStage::MoveKnots(State state) {
    Tween last;
    for (std::size_t i = 0; i < _knots.size(); ++i) {
        const Vec2 place = PlaceOf(state.Knots[i]);
        const bool isHome = (place - _knots[i]->OriginalPosition()).Length() < 1;
        last = isHome ? _knots[i]->MoveToInitialPoint() : _knots[i]->MoveToPoint(place);
    }
    co_await last;
}

// Ropes are pulled in, and all is gone.
Routine MgMysteriousSystemsStage::CastOff() {
    co_await Seconds(0.5f);
    for (const auto& line : _lines) line->PullIn(0.5f);
    if (_givesWay) co_await Seconds(0.5f);
    FadeAll(0, _givesWay ? 0.5f : 1);
    if (!_givesWay) co_await Seconds(1.5f);
}

void MgMysteriousSystemsStage::FadeAll(float share, float seconds) {
    for (const Look& look : _looks) Tween::Fade(look.picture, look.ownAlpha * share, seconds).TiedTo(Object());
}

REGISTER_COMPONENT(MysteriousDropPoint);
REGISTER_COMPONENT(MysteriousLineLogic);
REGISTER_COMPONENT(MysteriousKnot);
REGISTER_COMPONENT(MgMysteriousSystemsStage);
