#include "core/helpers.h"
#include "engine/base/list.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui_rect.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/stages/stage_shell.h"

#include <algorithm>
#include <cmath>

namespace {

// A lever. Where it belongs it stays.
class InteractiveMoveSlidersSlider final : public Component {
    BOOST_DESCRIBE_CLASS(InteractiveMoveSlidersSlider, (Component), (), (),
                         (_slider, _sliderCanvasGroup, _defaultValue, _winValue, _shownWhenRight, _there,
                          _startDragSounds, _wrongDropSounds, _correctDropSounds))

public:
    Event<InteractiveMoveSlidersSlider&> OnPointerUpAction;

    Slider& Control() const { return *_slider; }
    float DefaultValue() const { return _defaultValue; }
    float WinValue() const { return _winValue; }
    bool IsRight() const { return _slider->Value() == _winValue; }
    void BeginWhereItStands() { _defaultValue = _slider->Value(); }  // it was moved before its turn
    std::vector<SceneObject*> Hint() const { return {&Ref(_slider->Handle())->Object(), _there.Get()}; }
    void Show(float value) const {
        _slider->SetValueWithoutNotify(value);
        CanvasGroup& group = _sliderCanvasGroup ? *_sliderCanvasGroup : CanvasGroup::Of(_slider->Object());
        group.SetBlocksRaycasts(!IsRight());
    }
    // Light that falls on something is seen there at once, not only when the lever is let go.
    void ShowLight(float reach) const {
        const bool isLit = IsRight() || std::abs(_slider->Value() - _winValue) < reach;
        for (const auto& object : _shownWhenRight) ShowIfSet(object, {}, isLit);
    }

protected:
    void OnStarted() override {  // its control may lie on another object
        _slider->OnTaken.Add(this, &InteractiveMoveSlidersSlider::OnTaken);
        _slider->OnLetGo.Add(this, &InteractiveMoveSlidersSlider::OnLetGo);
    }

private:
    void OnTaken() { Helpers::PlayRandomEffectSoundFromArray(_startDragSounds); }
    void OnLetGo() {
        OnPointerUpAction(*this);
        Helpers::PlayRandomEffectSoundFromArray(IsRight() ? _correctDropSounds : _wrongDropSounds);
    }

    Ref<Slider> _slider;
    Ref<CanvasGroup> _sliderCanvasGroup;  // its own if it isn't set
    float _defaultValue = 0, _winValue = 1;
    List<Ref<SceneObject>> _shownWhenRight;  // what its light falls on
    Ref<SceneObject> _there;                 // where the hint leads its handle
    List<Asset<AudioClip>> _startDragSounds, _wrongDropSounds, _correctDropSounds;
};

struct MovableItems {
    Ref<InteractiveMoveSlidersSlider> _dependsOnSlider;
    Ref<SceneObject> _itemTransform;
    float _minAngle = -180, _maxAngle = 180;

    void UpdatePosition() const {
        _itemTransform->SetLocalAngle(std::lerp(_minAngle, _maxAngle, _dependsOnSlider->Control().Value()));
    }
};
BOOST_DESCRIBE_STRUCT(MovableItems, (), (_dependsOnSlider, _itemTransform, _minAngle, _maxAngle))

struct InteractiveMoveSlidersState : IMgStageState {
    List<float> Values;
};
BOOST_DESCRIBE_STRUCT(InteractiveMoveSlidersState, (), (Values))

// Levers that turn things as they are moved. Each has its right place and snaps into it when it is let go nearby.
class InteractiveMoveSliders final : public StageShell<InteractiveMoveSlidersState> {
    BOOST_DESCRIBE_CLASS(InteractiveMoveSliders, (StageShell<InteractiveMoveSlidersState>), (), (),
                         (_sliders, _movableItems, _roundToWinValue))

public:
    void Init() override {
        for (const MovableItems& item : _movableItems) Appear(item._itemTransform);
        for (const auto& slider : _sliders) {
            slider->Control().SetRange(0, 1);
            slider->Show(slider->DefaultValue());  // it may be seen, and moved, before its turn
            slider->OnPointerUpAction.Add(this, &InteractiveMoveSliders::OnSliderFinishMove);
            _moves.push_back(slider->Control().OnValueChanged.Listen([this](float) { UpdateMovableItems(); }));
        }
    }
    InteractiveMoveSlidersState GetDefaultState() override {
        InteractiveMoveSlidersState state;
        for (const auto& slider : _sliders) state.Values.push_back(slider->DefaultValue());
        return state;
    }
    bool IsValid(const InteractiveMoveSlidersState& state) const override {
        return std::ranges::all_of(state.Values, [](float value) { return value >= 0 && value <= 1; });
    }
    void UpdateState(const InteractiveMoveSlidersState& state) override {
        for (std::size_t i = 0; i < _sliders.size(); ++i) _sliders[i]->Show(state.Values[i]);
        UpdateMovableItems();
    }
    bool CheckWin() override { return std::ranges::all_of(_sliders, &InteractiveMoveSlidersSlider::IsRight, Get); }
    std::vector<SceneObject*> GetHintObject() override {
        const auto next = std::ranges::find(_sliders, false, [](const auto& slider) { return slider->IsRight(); });
        return next == _sliders.end() ? std::vector<SceneObject*>() : (*next)->Hint();
    }

private:
    static InteractiveMoveSlidersSlider& Get(const Ref<InteractiveMoveSlidersSlider>& slider) { return *slider; }

    void UpdateMovableItems() {
        for (const MovableItems& item : _movableItems) item.UpdatePosition();
        for (const auto& slider : _sliders) slider->ShowLight(_roundToWinValue);
    }
    void OnSliderFinishMove(InteractiveMoveSlidersSlider& moved) {
        if (!IsUnderWay()) moved.BeginWhereItStands();
        if (!IsActiveStage()) return;
        for (std::size_t i = 0; i < _sliders.size(); ++i) {
            const float value = _sliders[i]->Control().Value(), win = _sliders[i]->WinValue();
            _state.Values[i] = std::abs(value - win) < _roundToWinValue ? win : value;
        }
        UpdateState(_state);
        RaiseStateUpdateEvent();
        Play(Settle());
    }
    static Routine Settle() { co_await Seconds(0.1f); }

    List<Ref<InteractiveMoveSlidersSlider>> _sliders;
    List<MovableItems> _movableItems;
    float _roundToWinValue = 0.05f;
    List<Subscription> _moves;
};

REGISTER_COMPONENT(InteractiveMoveSlidersSlider);
REGISTER_COMPONENT(InteractiveMoveSliders);

}  // namespace
