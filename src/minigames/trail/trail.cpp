#include "minigames/trail/trail.h"

#include "engine/input/input.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "interface/interface_controller.h"
#include "kits/pictures.h"
#include "kits/selection_controller.h"
#include "kits/sounds.h"

namespace {

template <class T>
T& ComponentOf(SceneObject& object) {  // which gets one if it has none
    auto* component = object.Get<T>();
    return component ? *component : object.AddComponent<T>();
}

}  // namespace

Tween MgDeductionArrow::ChangeAlpha(float alpha, float seconds) {
    return Tween::Fade(CanvasGroup::Of(Object()), alpha, seconds).TiedTo(Object());
}

// Along its wider side, however it lies in the scene.
void MgDeductionArrow::Stretch(Vec2 from, Vec2 to) {
    Resize(Object(), {2 * _sizeDeltaY, _sizeDeltaY});
    Strand::Stretch(from, to);
}

// ---- the state

void MgDeductionStage::Init() {
    Keep(_hears, TellNumbers(_circles, &MgDeductionCircle::OnPress, [this](int circle) { Click(circle); }));
    Keep(_hears, TellNumbers(_circles, &PointerEventsHandler::OnMouseEnter, [this](int circle) { PointAt(circle); }));
    Keep(_hears, TellNumbers(_circles, &PointerEventsHandler::OnMouseExit, [this](int) { PointAt(-1); }));
}

bool MgDeductionStage::IsValid(const State& state) const {
    return state.CurrentIndex >= 0 && state.CurrentIndex <= Count();
}

void MgDeductionStage::UpdateState(const State& state) {
    for (int i = 0; i < Count(); ++i) {
        _arrows[i]->Object().SetActive(i < state.CurrentIndex);
        if (i < state.CurrentIndex) Lay(i);
    }
    BeginAt(End());
    _isLed = false;
}

// Whoever presses one circle after the other needn't press any of them twice.
int MgDeductionStage::End() const {
    return _state.CurrentIndex > 0 && _state.CurrentIndex < Count() ? _state.CurrentIndex : -1;
}

void MgDeductionStage::Lay(int arrow) {
    _arrows[arrow]->Object().SetActive(true);
    _arrows[arrow]->ChangeAlpha(1, 0);
    Stretch(arrow, arrow, arrow + 1);
}

// From rim to rim.
void MgDeductionStage::Stretch(int arrow, int from, int to) {
    float widths = 0;
    for (const int circle : {from, to})
        if (const auto* rect = _circles[circle]->Object().Get<UiRect>()) widths += rect->Size().x;
    _arrows[arrow]->SetGap(widths / 4);  // the mean of their radii
    _arrows[arrow]->Tie(_circles[from]->Object(), _circles[to]->Object());
}

// ---- play

void MgDeductionStage::Press(int circle) {
    if (!IsActiveStage()) return;
    PlayIfSet(_onCircleClickSound);
    _isLed = true;
    if (_from == -1) {
        BeginAt(circle);
        return Lead();
    }
    if (circle == End()) return;
    if (circle != _from && _from > _state.CurrentIndex) RunSteps(_onTooEarlySteps);
    if (_from != _state.CurrentIndex || circle != _from + 1) return Drop();
    Lay(_state.CurrentIndex++);
    BeginAt(End());
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

void MgDeductionStage::PointAt(int circle) {
    if (Input::Get().IsTouch() && !Input::Get().IsHeld()) return;  // a finger is lifted: where, is asked below
    const bool isNew = std::exchange(_over, circle) != circle;
    const bool isAtEnd = circle != -1 && circle == End();
    if (isNew && !isAtEnd && _isLed && IsActiveStage()) Lead();
}

void MgDeductionStage::BeginAt(int circle) {
    for (const int changed : {_from, circle})
        if (auto* light = changed == -1 ? nullptr : _circles[changed]->Object().Get<MG::SelectionController>())
            light->SetSelected(changed == circle, true);
    _from = circle;
}

void MgDeductionStage::Lead() {
    if (_from == -1) return;
    _arrows[_state.CurrentIndex]->Object().SetActive(true);
    _arrows[_state.CurrentIndex]->ChangeAlpha(1, 0);
    if (_over == -1 || _over == _from)
        _arrows[_state.CurrentIndex]->TieToPointer(_circles[_from]->Object());
    else
        Stretch(_state.CurrentIndex, _from, _over);
}

// Whoever presses beside the circles lets go, but not of the chain. An arrow can also be drawn in one go, from one to
// the next.
void MgDeductionStage::OnUpdate() {
    const Input& input = Input::Get();
    const int over = input.IsTouch() && input.WasReleased() ? std::exchange(_over, -1) : _over;
    if (_from == -1 || !IsActiveStage()) return;
    if (input.WasPressed()) {
        _isDrawn = over == _from;
        if (over == -1 && _from != End() && !InterfaceController::IsLineToBeRead()) Drop();
    } else if (input.WasReleased() && _isDrawn && over != _from) {
        over == -1 ? Drop() : Press(over);
    }
}

void MgDeductionStage::Drop() {
    BeginAt(End());
    PlayIfSet(_onArrowRemoveSound);
    Play(Remove(_state.CurrentIndex, _state.CurrentIndex));
}

Routine MgDeductionStage::Remove(int first, int last) {
    Tween fade;
    for (int i = first; i <= last; ++i) {
        _arrows[i]->Untie();
        fade = _arrows[i]->ChangeAlpha(0);
    }
    co_await fade;
    for (int i = first; i <= last; ++i) _arrows[i]->Object().SetActive(false);
}

// ---- reset and skip

std::optional<Routine> MgDeductionStage::JourneyTo(const State& state) {
    BeginAt(-1);
    return Remove(state.CurrentIndex, std::min(_state.CurrentIndex, Count() - 1));
}

Tween MgDeductionStage::Draw(int arrow, float seconds) {
    Lay(arrow);
    _arrows[arrow]->ChangeAlpha(0, 0);
    return _arrows[arrow]->ChangeAlpha(1, seconds);
}

Routine MgDeductionStage::Skip(bool) {
    BeginAt(-1);
    for (int first = _state.CurrentIndex; _state.CurrentIndex < Count();) {
        if (_state.CurrentIndex > first) co_await Seconds(1.5f);
        co_await Draw(_state.CurrentIndex++);
    }
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

// ---- with a manager that an author writes alone

void MgDeduction1Stage::Init() {
    const Ref<MgDeduction1> game = Object().GetInParents<MgDeduction1>(Search::WithInactive);
    for (const auto& circle : game->Circles()) _circles.emplace_back(ComponentOf<MgDeductionCircle>(*circle));
    for (const auto& arrow : game->Arrows()) _arrows.emplace_back(ComponentOf<MgDeductionArrow>(*arrow));
    _onArrowRemoveSound = game->RemoveArrowAudio();
    MgDeductionStage::Init();
}

Routine MgDeduction1Stage::Skip(bool) {
    const int first = _state.CurrentIndex;
    UpdateState(_state);
    BeginAt(-1);
    _state.CurrentIndex = Count();
    RaiseStateUpdateEvent();
    co_await Seconds(1.5f);
    for (int i = first; i < Count(); ++i) co_await Draw(i, 2.5f);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgDeductionCircle);
REGISTER_COMPONENT(MgDeductionArrow);
REGISTER_COMPONENT(MgDeductionStage);
REGISTER_COMPONENT(MgDeduction1Stage);
REGISTER_COMPONENT(MgDeduction1);
