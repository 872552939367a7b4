#include "minigames/rainy_day/rainy_day.h"

#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <algorithm>
#include <optional>

// ---- the state

void MgNegotiationStage::Init() {
    const auto listen = [this](const Ref<PointerEventsHandler>& to, void (MgNegotiationStage::*press)(int), int with) {
        _presses.push_back(to->OnMouseClick.Listen([=, this](PointerEventsHandler&) { (this->*press)(with); }));
    };
    for (int i = 0; i < static_cast<int>(_buttons.size()); ++i) {
        listen(_buttons[i].Input, &MgNegotiationStage::OnButtonClick, i);
        _presses.push_back(_buttons[i].Input->OnEndMouseDrag.Listen([=, this](PointerEventsHandler& button) {
            const bool isTakenThere =
                IsOverScales(Input::Get().Position()) && !IsOverScales(button.Object().Position());
            if (isTakenThere) OnButtonClick(i);  // else it was let go of
        }));
    }
    if (_leftArrow) listen(_leftArrow, &MgNegotiationStage::OnArrowClick, -1);
    if (_rightArrow) listen(_rightArrow, &MgNegotiationStage::OnArrowClick, 1);
    OnStageFailed.Add(this, &MgNegotiationStage::FailAnim);
    if (_failSparcles) _failSparcles->SetActive(false);
    if (_platform) _defaultPlatformPosition = _platform->LocalPosition();
    _firstPlace = _buttons.front().Input->Object().LocalPosition();
}

MgNegotiationState MgNegotiationStage::GetDefaultState() {
    return {.ScalesState = _beginState, .ButtonsState = std::vector<bool>(_buttons.size(), true)};
}

// A game that was left in the moment when it was lost begins anew.
bool MgNegotiationStage::IsValid(const State& state) const {
    return std::ranges::all_of(state.ScalesState, [this](int value) { return value <= _maxScalesValue; });
}

// The order of the presses may take it below zero for a while.
float MgNegotiationStage::FillFor(int value) const { return _scalesFillAmounts[std::clamp(value, 0, _maxScalesValue)]; }

void MgNegotiationStage::UpdateState(const State& state) {
    _currentButtonsCount = 0;
    for (std::size_t i = 0; i < _buttons.size(); ++i) {
        SceneObject& button = _buttons[i].Input->Object();
        button.SetActive(state.ButtonsState[i]);
        CanvasGroup::Of(button).Restore();
        if (!state.ButtonsState[i]) continue;
        const int number = _currentButtonsCount++;
        if (!_staysInPlace) button.SetLocalPosition({PlaceInRow(button, number), button.LocalPosition().y});
    }
    const float pushed = _distanceBetweenButtons * static_cast<float>(state.PlatformState);
    if (_platform) _platform->SetLocalPosition(_defaultPlatformPosition - Vec3(pushed, 0));
    UpdateArrowsInput();
    ShowScales();
}

// Seen from its own parent. The platform, which may be smaller, moves by the same distance.
float MgNegotiationStage::PlaceInRow(const SceneObject& button, int number) const {
    const Vec2 shift(_distanceBetweenButtons * static_cast<float>(number), 0);
    const Vec2 place = _buttons.front().Input->Object().Parent()->ToWorld().Point(_firstPlace) +
                       _platform->Parent()->ToWorld().Direction(shift);
    return button.Parent()->ToWorld().InversePoint(place).x;
}

void MgNegotiationStage::ShowScales() {
    for (std::size_t i = 0; i < _scales.size(); ++i) FillTo(_scales[i], FillFor(_state.ScalesState[i]), 0);
}

void MgNegotiationStage::UpdateArrowsInput() {
    const auto open = [](const Ref<PointerEventsHandler>& arrow, bool isOpen) {
        TakePresses(arrow->Object(), isOpen);
        Tween::Fade(CanvasGroup::Of(arrow->Object()), isOpen ? 1 : 0.35f, 0);  // its own colour stays
    };
    if (_leftArrow) open(_leftArrow, _state.PlatformState > 0);
    if (_rightArrow) open(_rightArrow, _state.PlatformState < _currentButtonsCount - _visibleButtons);
}

// ---- play

void MgNegotiationStage::OnArrowClick(int direction) {
    if (!IsActiveStage()) return;
    PlayIfSet(_clickArrowSound);
    Play(PushPlatform(direction));
}

Routine MgNegotiationStage::PushPlatform(int direction) {
    const float to = _platform->LocalPosition().x - _distanceBetweenButtons * static_cast<float>(direction);
    co_await Tween::MoveLocalX(_platform, to, _animationDuration).TiedTo(Object());
    _state.PlatformState += direction;
    RaiseStateUpdateEvent();
    UpdateArrowsInput();
}

// Or between them, where it would lie across both.
bool MgNegotiationStage::IsOverScales(Vec2 place) const {
    constexpr float WithRims = 1.2f;
    std::optional<Box> all;
    for (const auto& scale : _scales) {
        const SceneObject& seen = ObjectWith(*scale);
        const Box box = seen.ToWorld().BoundsOf(Box::Around({}, SizeOf(seen)));
        all = all.value_or(box).Including(box.min).Including(box.max);
    }
    return all && Box::Around(all->Middle(), all->Size() * WithRims).Contains(place);
}

void MgNegotiationStage::OnButtonClick(int buttonId) {
    if (!IsActiveStage()) return;
    PlayIfSet(_clickSound);
    Play(PressButton(buttonId));
}

Routine MgNegotiationStage::PressButton(int buttonId) {
    co_await AnimScalesAndButtons(buttonId);
    _state.ButtonsState[buttonId] = false;
    --_currentButtonsCount;
    const std::vector<int>& relations = _buttons[buttonId].Relations;
    for (std::size_t i = 0; i < relations.size(); ++i) {
        int& value = _state.ScalesState[i];
        value += relations[i];
        if (!IsOverflowing(i)) value = std::min(value, _maxScalesValue);
    }
    ShowScales();
    UpdateArrowsInput();
    RaiseStateUpdateEvent();
    if (CheckFail()) OnStageFailed();
}

void MgNegotiationStage::CloseUp(int gone) {
    for (int i = 0, number = 0; i < static_cast<int>(_buttons.size()); ++i) {
        if (!_state.ButtonsState[i] || i == gone) continue;
        SceneObject& other = _buttons[i].Input->Object();
        Tween::MoveLocalX(other, PlaceInRow(other, number++), _animationDuration).TiedTo(Object());
    }
}

// The button goes, the later ones close up, and the scales change that can.
Routine MgNegotiationStage::AnimScalesAndButtons(int buttonId) {
    const Ref<SceneObject> pressed = _buttons[buttonId].Input->Object();
    Tween::Fade(CanvasGroup::Of(*pressed), 0, 0.1f).TiedTo(Object()).OnComplete([pressed] {
        pressed->SetActive(false);
    });
    if (!_staysInPlace) CloseUp(buttonId);
    const std::vector<int>& relations = _buttons[buttonId].Relations;
    for (std::size_t i = 0; i < relations.size(); ++i)
        if (const int value = _state.ScalesState[i] + relations[i]; value <= _maxScalesValue)
            FillTo(_scales[i], FillFor(value), _animationDuration).TiedTo(Object());
    co_await Seconds(_animationDuration);
}

Routine MgNegotiationStage::Skip(bool /*isChained*/) {
    _currentButtonsCount = 0;
    OnStageCompleted();
    co_await NextFrame();
}

// ---- what runs over

bool MgNegotiationStage::IsOverflowing(std::size_t scale) const {
    return std::find(_overflowingScales.begin(), _overflowingScales.end(), scale) != _overflowingScales.end();
}

bool MgNegotiationStage::CheckFail() const {
    return std::any_of(_overflowingScales.begin(), _overflowingScales.end(),
                       [this](int scale) { return _state.ScalesState[scale] > _maxScalesValue; });
}

void MgNegotiationStage::FailAnim() {
    if (_failSparcles) StartRoutine(Animate(Act(*_failSparcles, "fail")));
}

Routine MgNegotiationStage::Animate(float animationLength) {
    const InputLock::Token lock = InputLock::Get().Take(_failSparcles.Get());
    co_await Seconds(animationLength);
    _failSparcles->SetActive(false);
}

void MgNegotiationStage::OnDisabled() {
    if (_failSparcles) _failSparcles->SetActive(false);
    StageShell::OnDisabled();
}

REGISTER_COMPONENT(MgNegotiationStage);
