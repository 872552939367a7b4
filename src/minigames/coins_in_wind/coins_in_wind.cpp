#include "minigames/coins_in_wind/coins_in_wind.h"

#include "engine/base/random.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/close_up.h"
#include "kits/in_front.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

namespace MiniGames::mg_coindistribution::Scripts {

float MgCoinDistributionAim::GetSize() const { return SizeOf(*_image).y; }

void MgCoinDistributionAim::Show() {
    Object().SetActive(true);
    Appear(_image);
}

// ---- the state

void MgCoinDistributionStage::Init() {
    for (int i = 0; i < static_cast<int>(_sliders.size()); ++i)
        _hears.push_back(_sliders[i]->OnValueChanged.Listen([this, i](float) { OnSliderValueChanged(i); }));
    _backInput->OnMouseClick.Add(this, &MgCoinDistributionStage::CheckClick);

    std::vector<Ref<SceneObject>> onField = {_aim->Object(), _coin, _nextMark};
    for (const TargetGroup& group : _targetGroups) onField.push_back(group.Target);
    for (const auto& thing : onField) {
        if (!thing || thing == &_backInput->Object()) continue;
        CanvasGroup::Of(*thing).SetBlocksRaycasts(false);  // it is never what is pressed
    }
    BringInFront(onField, std::vector{_backInput});
    if (_coin) _coinPlace = _coin->LocalPosition();
}

State MgCoinDistributionStage::GetDefaultState() {
    const Vec2 corner = AuthoredWorld(Object()).InversePoint(_backInput->Object().ToWorld().Point(Reach() * -1));
    return {.AimPosition = {corner.x, corner.y}};
}

bool MgCoinDistributionStage::IsValid(const State& state) const {
    return state.CurrentTarget >= 0 && state.CurrentTarget <= TargetCount();
}

void MgCoinDistributionStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _sliders.size(); ++i) _sliders[i]->SetValueWithoutNotify(state.SlidersValue[i]);
    _aim->Show();
    _aim->Object().SetPosition(AuthoredWorld(Object()).Point({state.AimPosition.XPos, state.AimPosition.YPos}));
    if (_coin) _coin->SetActive(false);
    for (int i = TargetCount() - 1; i >= state.CurrentTarget; --i) _targetGroups[i].EndSteps.Undo();
    for (int i = 0; i < state.CurrentTarget; ++i) _targetGroups[i].EndSteps.Show(Object());
    MarkNext();
    if (!CheckWin()) UpdateWindValue();
}

// ---- aiming

Vec2 MgCoinDistributionStage::Reach() const {
    return (SizeOf(_backInput->Object()) - Vec2{_aim->GetSize(), _aim->GetSize()}) / 2;
}

void MgCoinDistributionStage::OnSliderValueChanged(int slider) {
    const Affine& field = _backInput->Object().ToWorld();
    const Vec2 reach = Reach();
    const auto along = [&](int own, float farthest) {
        const float part = _sliders[own]->Value() + _sliders[Both]->Value();
        return std::clamp(2 * part - 1, -1.0f, 1.0f) * farthest;
    };
    Vec2 place = field.InversePoint(_aim->Object().Position());
    if (slider != Side) place.y = along(Height, reach.y);
    if (slider != Height) place.x = along(Side, reach.x);
    place = field.Point(place);
    _aim->Object().SetPosition(place);
    _state.SlidersValue[slider] = _sliders[slider]->Value();
    place = AuthoredWorld(Object()).InversePoint(place);
    _state.AimPosition = {place.x, place.y};
    RaiseStateUpdateEvent();
}

// ---- the wind

void MgCoinDistributionStage::UpdateWindValue() {
    _windValue = Random::Get().Range(_minWindValue, _maxWindValue);
    SceneObject& bar = *ObjectWith(*_windBarFill).Parent();
    bool isToTheRight = std::abs(bar.LocalAngle() - 180) > 1;
    const int direction = _targetGroups[_state.CurrentTarget]._windDirection;
    if (std::abs(direction) <= 1) {  // otherwise it blows as before
        isToTheRight = direction == 0 ? !isToTheRight : direction > 0;
        bar.SetLocalAngle(isToTheRight ? 0 : 180);
        _currentWindCoef = (isToTheRight ? -_windValue : _windValue) * _maxTargetOffset;
    }
    FillTo(_windBarFill, _windValue, 0);
    SetWindAnimation(isToTheRight);
}

void MgCoinDistributionStage::SetWindAnimation(bool isToTheRight) {
    if (_windAnimations.empty()) return;
    const auto count = static_cast<float>(_windAnimations.size());
    const float range = _maxWindValue - _minWindValue;
    const float band = range > 0 ? (_windValue - _minWindValue) / range * count : 0;
    const WindAnimations& wind = _windAnimations[static_cast<int>(std::clamp(band, 0.0f, count - 1))];
    RunSteps(isToTheRight ? wind.RightWindAnimations : wind.LeftWindAnimations);
}

// ---- one after another

void MgCoinDistributionStage::MarkNext() {
    if (!_nextMark) return;
    const Ref<SceneObject> next = CheckWin() ? nullptr : _targetGroups[_state.CurrentTarget].Target;
    _nextMark->SetActive(next != nullptr);
    if (next) _nextMark->SetPosition(next->Position());
}

// The wind is seen before it blows, unless it turns only with the throw.
void MgCoinDistributionStage::ShowNext() {
    MarkNext();
    if (CheckWin()) return;
    const TargetGroup& next = _targetGroups[_state.CurrentTarget];
    if (!next._isBeginClick && next._windDirection != 0) UpdateWindValue();
}

// ---- a throw

void MgCoinDistributionStage::CheckClick(PointerEventsHandler&) {
    if (!IsActiveStage() || CheckWin()) return;
    Play(_targetGroups[_state.CurrentTarget]._isBeginClick ? EndTarget() : Throw());
}

// The coin comes down where the wind takes it; it counts if that is near enough.
Routine MgCoinDistributionStage::Throw() {
    constexpr float Near = 50;
    UpdateWindValue();
    const Vec2 landing = Vec2(_aim->Object().Position()) - Object().ToWorld().Direction({_currentWindCoef, 0});
    const Vec2 target = _targetGroups[_state.CurrentTarget].Target->Position();
    const bool isHit = (landing - target).Length() < Near * Object().Scale().y;
    if (_coin) co_await Fly(landing, isHit);
    if (isHit) co_await EndTarget();
}

Routine MgCoinDistributionStage::Fly(Vec2 landing, bool isHit) {
    constexpr float FlightTime = 0.8f, Height = 150;
    PlayIfSet(_throwSound);
    _coin->SetLocalPosition(_coinPlace);
    _coin->SetActive(true);
    const Vec2 place = SheetOf(*_coin).InversePoint(landing);
    co_await Tween::JumpLocal(_coin, place, Height, 1, FlightTime).TiedTo(Object());
    if (!isHit) {
        PlayIfSet(_missSound);
        co_await Seconds(0.4f);  // to see where it went
    }
    _coin->SetActive(false);
}

Routine MgCoinDistributionStage::EndTarget() {
    const StepList& steps = _targetGroups[_state.CurrentTarget].EndSteps;
    ++_state.CurrentTarget;
    RaiseStateUpdateEvent();
    co_await RunSteps(steps);
    ShowNext();
}

Routine MgCoinDistributionStage::Skip(bool /*isChained*/) {
    _state.CurrentTarget = TargetCount();
    RaiseStateUpdateEvent();
    UpdateState(_state);
    CompleteIfWon();
    co_return;
}

}  // namespace MiniGames::mg_coindistribution::Scripts

REGISTER_COMPONENT(MiniGames::mg_coindistribution::Scripts::MgCoinDistributionAim);
REGISTER_COMPONENT(MiniGames::mg_coindistribution::Scripts::MgCoinDistributionStage);
