#include "core/hidden_pointer.h"
#include "core/time_manager.h"
#include "engine/input/input.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "interactives/own_press.h"
#include "interactives/without_panel.h"
#include "interface/cursor_manager.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/stages/stage_shell.h"
#include "kits/touching.h"
#include "kits/words.h"
#include "scenes/actions/on_enable_event.h"

namespace Interactive::DragAndHold {

// Its first child is what is hidden there: that goes below the mask. Until it is found it grows while the area's
// collider is touched, and shrinks again if that is left too soon.
class InteractiveDragAndHoldArea final : public Component {
    BOOST_DESCRIBE_CLASS(InteractiveDragAndHoldArea, (Component), (), (), ())

public:
    void Init(SceneObject& sheet) {
        _hidden = Object().Children().at(0);
        if (_hidden->LocalScale().x == 0) _hidden->SetLocalScale({1, 1, 1});  // it may be laid out as it begins
        _hidden->SetParent(&sheet);
        _hidden->SetActive(true);
        _fullSize = _hidden->LocalScale();
    }
    void SetState(bool isFound) {  // found things are seen everywhere
        SceneObject& hidden = *_hidden;
        StopGrowing();
        hidden.SetLocalScale(isFound ? _fullSize : Vec3{0, 0, 1});
        Tween::Fade(OwnPicture(hidden), isFound ? 1 : 0, 0);
        if (auto* picture = hidden.Get<Graphic>()) picture->SetMaskable(!isFound);
        AreaOf(Object()).SetEnabled(!isFound);
    }
    void SetTouched(bool isTouched, float seconds) {
        if (isTouched == _isTouched) return;
        StopGrowing();
        _isTouched = isTouched;
        _alpha = Tween::Fade(OwnPicture(*_hidden), isTouched ? 1 : 0, seconds);
        _size = Tween::Scale(_hidden, isTouched ? _fullSize : Vec3{0, 0, 1}, seconds);
    }
    bool IsRevealed() const { return _isTouched && !_size.IsActive(); }

protected:
    void OnDisabled() override { StopGrowing(); }

private:
    void StopGrowing() {
        _isTouched = false;
        _alpha.Kill();
        _size.Kill();
    }

    Ref<SceneObject> _hidden;
    Vec3 _fullSize;
    bool _isTouched = false;
    Tween _alpha, _size;
};

struct DragAndHoldState : IMgStageState {
    List<int> AreasState;  // 1: found
};
BOOST_DESCRIBE_STRUCT(DragAndHoldState, (), (AreasState))

// A spot is held over a sheet. What is hidden there shows only inside it, and is found where it stays long enough.
class InteractiveDragAndHold final : public StageShell<DragAndHoldState> {
    BOOST_DESCRIBE_CLASS(InteractiveDragAndHold, (StageShell<DragAndHoldState>), (), (),
                         (_mask, _dragObject, _shadowObject, _counterText, _waitOverZoneTime, _areasToHold,
                          _onEnableEvents, _greenIndicators, _distanceFromAreasForGreenIndicators))

public:
    void Init() override {
        for (const auto& object : {_mask, _shadowObject}) Appear(object);
        _start = _dragObject->LocalPosition();
        _shadowObjectStartPosition = Object().ToWorld().InversePoint(_shadowObject->Position());
        for (const auto& area : _areasToHold) area->Init(*_shadowObject);
    }
    DragAndHoldState GetDefaultState() override { return {.AreasState = List<int>(_areasToHold.size())}; }
    bool IsValid(const DragAndHoldState& state) const override {
        return std::ranges::all_of(state.AreasState, [](int area) { return area == 0 || area == 1; });
    }
    void UpdateState(const DragAndHoldState& state) override {
        PutBack();
        _wasLed = false;
        ShowSpot(!CheckWin());
        _dragObject->SetLocalPosition(_start);
        MoveSpot(_dragObject->Position());
        for (std::size_t i = 0; i < _areasToHold.size(); ++i)
            if (const auto event = EventOf(i); event && state.AreasState[i] == 0) {
                event->Object().SetActive(false);
                event->ActionSteps().Undo();
            }
        for (std::size_t i = 0; i < _areasToHold.size(); ++i) {
            _areasToHold[i]->SetState(state.AreasState[i] == 1);
            if (const auto event = EventOf(i); event && state.AreasState[i] == 1) event->ActionSteps().Show();
        }
        ShowCounter();
        ShowIndicators();
    }
    bool CheckWin() override { return NextHidden() == -1; }
    std::vector<SceneObject*> GetHintObject() override {
        if (CheckWin()) return {};
        return {&_areasToHold[NextHidden()]->Object()};
    }
    void PutBack() override {
        _isHeld = false;
        _hidden.reset();
    }

protected:
    Routine Run() override {
        if (!_withoutPanel) _withoutPanel.emplace();
        for (;;) {
            co_await NextFrame();  // the press that has opened the puzzle isn't meant for it
            if (TimeManager::Pause()) continue;
            Follow();
            ShowIndicators();
            if (!_wasLed) continue;  // it may begin on something
            const std::vector<Collider2D*> touched = Physics::Get().Overlapping(AreaOf(*_dragObject));
            for (int i = 0; i < static_cast<int>(_areasToHold.size()); ++i) {
                if (_state.AreasState[i] == 1) continue;
                const Collider2D* area = &AreaOf(_areasToHold[i]->Object());
                _areasToHold[i]->SetTouched(std::ranges::find(touched, area) != touched.end(), _waitOverZoneTime);
                if (_areasToHold[i]->IsRevealed()) SetFound(i);
            }
        }
    }
    void Complete() override {
        PutBack();
        ShowSpot(false);
        _withoutPanel.reset();  // it may lie in the place itself, where things carried are needed again
        StageShell::Complete();
    }
    void OnDisabled() override {
        PutBack();
        _withoutPanel.reset();
        StageShell::OnDisabled();
    }

private:
    int NextHidden() const {
        const auto hidden = std::ranges::find(_state.AreasState, 0);
        return hidden == _state.AreasState.end() ? -1 : static_cast<int>(hidden - _state.AreasState.begin());
    }

    // It goes where the sheet is pressed, and stays there when it is let go.
    void Follow() {
        const Input& input = Input::Get();
        _isHeld = input.WasPressed() ? IsPressedFor(Object()) : _isHeld && input.IsHeld();
        if (!_isHeld) return _hidden.reset();
        _wasLed = true;
        if (!_hidden) _hidden.emplace();
        ShowSpot(!CursorManager::Instance || !CursorManager::Instance->IsOverInterface);
        MoveSpot(input.Position());
    }
    void ShowSpot(bool isThere) {  // what it has brought to light stays
        _dragObject->SetActive(isThere);
        if (auto* picture = _mask->Get<Drawable>()) picture->SetEnabled(isThere);
    }
    void MoveSpot(Vec2 place) {
        _mask->SetPosition(place);
        _dragObject->SetPosition(place);
        _shadowObject->SetPosition(Object().ToWorld().Point(_shadowObjectStartPosition));
    }

    void SetFound(int area) {
        _state.AreasState[area] = 1;
        _areasToHold[area]->SetState(true);
        RaiseStateUpdateEvent();
        ShowCounter();
        ShowIndicators();  // it may have been the last one
        if (const auto event = EventOf(area)) event->Object().SetActive(true);
        CompleteIfWon();
    }
    Ref<OnEnableEvent> EventOf(std::size_t area) const {
        return area < _onEnableEvents.size() ? _onEnableEvents[area] : nullptr;
    }
    void ShowCounter() {
        if (!_counterText) return;
        const auto found = std::ranges::count(_state.AreasState, 1);
        ShowWords(_counterText, std::to_string(found) + "/" + std::to_string(_areasToHold.size()));
    }
    // The nearer it is to something hidden, the more of them are on.
    void ShowIndicators() {
        const std::size_t count = std::min(_greenIndicators.size(), _distanceFromAreasForGreenIndicators.size());
        for (std::size_t i = 0; i < count; ++i) {
            const float near = _distanceFromAreasForGreenIndicators[i] * Object().Scale().y;
            bool isNear = false;
            for (std::size_t area = 0; area < _areasToHold.size(); ++area) {
                const Vec2 way(_areasToHold[area]->Object().Position() - _dragObject->Position());
                isNear |= _state.AreasState[area] == 0 && way.Length() < near;
            }
            ShowIfSet(_greenIndicators[i], {}, isNear);
        }
    }

    Ref<SceneObject> _mask;          // the spot; what is hidden lies below it
    Ref<SceneObject> _dragObject;    // carried with it; its collider touches the areas
    Ref<SceneObject> _shadowObject;  // below the mask, but it stays where it is
    Ref<Text> _counterText;
    float _waitOverZoneTime = 2;
    List<Ref<InteractiveDragAndHoldArea>> _areasToHold;
    List<Ref<OnEnableEvent>> _onEnableEvents;  // of each area that has one
    List<Ref<SceneObject>> _greenIndicators;
    List<float> _distanceFromAreasForGreenIndicators;

    Vec3 _start, _shadowObjectStartPosition;
    bool _isHeld = false, _wasLed = false;
    std::optional<HiddenPointer> _hidden;
    std::optional<WithoutPanel> _withoutPanel;
};

REGISTER_COMPONENT(InteractiveDragAndHoldArea);
REGISTER_COMPONENT(InteractiveDragAndHold);

}  // namespace Interactive::DragAndHold
