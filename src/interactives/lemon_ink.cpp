#include "engine/base/clock.h"
#include "engine/base/list.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "engine/text/text.h"
#include "engine/ui/image.h"
#include "kits/stages/stage_shell.h"

namespace {

struct DragAndHoldState : IMgStageState {
    List<int> AreasState;  // 1: found
};
BOOST_DESCRIBE_STRUCT(DragAndHoldState, (), (AreasState))

// Something is held over a sheet. What is hidden on it appears where that stays long enough, and fades again if it
// goes on too soon.
class InteractiveDragAndHold final : public StageShell<DragAndHoldState> {
    BOOST_DESCRIBE_CLASS(InteractiveDragAndHold, (StageShell<DragAndHoldState>), (), (),
                         (_dragObject, _counterText, _waitOverZoneTime, _areasToHold, _hiddenImages, _onEnableEvents,
                          _greenIndicators, _distanceFromAreasForGreenIndicators))

public:
    void Init() override { _startPlace = _dragObject->LocalPosition(); }
    DragAndHoldState GetDefaultState() override { return {{}, std::vector<int>(_areasToHold.size())}; }
    bool IsValid(const DragAndHoldState& state) const override {
        return std::ranges::all_of(state.AreasState, [](int area) { return area == 0 || area == 1; });
    }
    void UpdateState(const DragAndHoldState& state) override {
        _shown.assign(state.AreasState.begin(), state.AreasState.end());
        for (int i = 0; i < Count(); ++i) ShowArea(i);
        _dragObject->SetLocalPosition(_startPlace);
        _wanted.reset();
        ShowCounter();
        ShowIndicators();
    }
    bool CheckWin() override { return NextHidden() == -1; }
    std::vector<SceneObject*> GetHintObject() override {
        return CheckWin() ? std::vector<SceneObject*>() : std::vector<SceneObject*>{_areasToHold[NextHidden()].Get()};
    }

protected:
    Routine Run() override {
        for (;; co_await NextFrame()) {
            Follow();
            ShowIndicators();
            for (int i = 0; i < Count(); ++i)
                if (!IsFound(i) && Warm(i)) SetFound(i);
        }
    }

private:
    int Count() const { return static_cast<int>(_areasToHold.size()); }
    bool IsFound(int area) const { return _state.AreasState[area] == 1; }
    int NextHidden() const {
        const auto hidden = std::ranges::find(_state.AreasState, 0);
        return hidden == _state.AreasState.end() ? -1 : static_cast<int>(hidden - _state.AreasState.begin());
    }
    float DistanceFrom(int area) const {
        return (Vec2(_areasToHold[area]->Position()) - Vec2(_dragObject->Position())).Length();
    }

    // It goes where the sheet is pressed, and stays there when it is let go.
    void Follow() {
        const Input& input = Input::Get();
        const SceneObject* pressed = input.WasPressed() ? Pointer::Get().HitAt(input.Position()) : nullptr;
        _isHeld = pressed ? pressed->IsWithin(Object()) : _isHeld && input.IsHeld();
        if (_isHeld) _wanted = input.Position();
        if (!_wanted) return;
        const float share = std::min(1.0f, 12 * Clock::Get().Delta());
        _dragObject->SetPosition(Lerp(Vec2(_dragObject->Position()), *_wanted, share));
    }

    bool Warm(int area) {
        constexpr float Reach = 62;
        const float step = Clock::Get().Delta() / _waitOverZoneTime;
        _shown[area] = std::clamp(_shown[area] + (DistanceFrom(area) < Reach ? step : -step), 0.0f, 1.0f);
        ShowArea(area);
        return _shown[area] == 1;
    }
    void ShowArea(int area) { Tween::Fade(_hiddenImages[area], _shown[area], 0); }

    void SetFound(int area) {
        _state.AreasState[area] = 1;
        RaiseStateUpdateEvent();
        ShowCounter();
        _onEnableEvents[area]->SetActive(true);
        CompleteIfWon();
    }

    void ShowCounter() {
        const auto found = std::ranges::count(_state.AreasState, 1);
        _counterText->SetText(std::to_string(found) + "/" + std::to_string(Count()));
    }
    // The nearer it is to something hidden, the more of them are on.
    void ShowIndicators() {
        for (std::size_t i = 0; i < _greenIndicators.size(); ++i) {
            bool isNear = false;
            for (int area = 0; area < Count(); ++area)
                isNear |= !IsFound(area) && DistanceFrom(area) < _distanceFromAreasForGreenIndicators[i];
            _greenIndicators[i]->SetActive(isNear);
        }
    }

    Ref<SceneObject> _dragObject;
    Ref<Text> _counterText;
    float _waitOverZoneTime = 2;
    List<Ref<SceneObject>> _areasToHold;
    List<Ref<Image>> _hiddenImages;          // what appears in each
    List<Ref<SceneObject>> _onEnableEvents;  // what happens then
    List<Ref<SceneObject>> _greenIndicators;
    List<float> _distanceFromAreasForGreenIndicators;

    Vec3 _startPlace;
    std::optional<Vec2> _wanted;  // where it is on its way to
    bool _isHeld = false;
    List<float> _shown;  // how much of each, from 0 to 1
};

REGISTER_COMPONENT(InteractiveDragAndHold);

}  // namespace
