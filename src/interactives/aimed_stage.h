#pragma once

#include "core/drag_drop_help_methods.h"
#include "core/time_manager.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"
#include "engine/physics/collider.h"
#include "engine/physics/physics.h"
#include "engine/ui/canvas_group.h"
#include "kits/places.h"
#include "kits/stages/stage_shell.h"
#include "kits/touching.h"
#include "scenes/actions/action_step.h"
#include "scenes/actions/on_enable_event.h"
#include "scenes/pointer_events_handler.h"

#include <algorithm>

struct AimedState : IMgStageState {
    List<int> AreasState;  // 1: done
};
BOOST_DESCRIBE_STRUCT(AimedState, (), (AreasState))

// A tool follows the pointer. Where it is let go it acts on the first area that it touches, and the event of that area
// says what follows. It is over when the last one has ended.
class AimedStage : public StageShell<AimedState>, public IPointerDown {
    BOOST_DESCRIBE_CLASS(AimedStage, (StageShell<AimedState>), (), (),
                         (_dragObject, _areasToClick, onEnableWithWinSteps, _dropSteps))

public:
    void Init() override {
        if (_dragObject) CanvasGroup::Of(*_dragObject).SetBlocksRaycasts(false);  // it lies under the pointer
    }
    AimedState GetDefaultState() override { return {.AreasState = List<int>(_areasToClick.size())}; }
    bool IsValid(const AimedState& state) const override {
        return std::ranges::all_of(state.AreasState, [](int area) { return area == 0 || area == 1; });
    }
    void UpdateState(const AimedState& state) override {
        PutBack();
        for (std::size_t i = 0; i < _areasToClick.size(); ++i)
            if (OnEnableEvent* event = EventOf(i); event && state.AreasState[i] == 0) {
                event->Object().SetActive(false);
                event->ActionSteps().Undo();
            }
        for (std::size_t i = 0; i < _areasToClick.size(); ++i) {
            if (OnEnableEvent* event = EventOf(i); event && state.AreasState[i] == 1) event->ActionSteps().Show();
            _areasToClick[i]->SetEnabled(state.AreasState[i] == 0);
        }
    }
    bool CheckWin() override { return Next() == -1; }
    std::vector<SceneObject*> GetHintObject() override {
        if (Next() == -1) return {};
        return {&_areasToClick[Next()]->Object()};
    }
    void PutBack() override { StopDrag(); }
    void OnPointerDown(const PointerEvent&) override {
        if (IsActiveStage()) StartDrag();
    }

protected:
    void StartDrag() {
        if (_dragCoroutine.IsRunning()) return;
        _dragObject->SetActive(true);
        _dragCoroutine = StartRoutine(DragDropHelpMethods::DragCoroutine(
            [this](DRAGTYPE) {
                if (!TimeManager::Pause()) MoveTool(DragDropHelpMethods::GetPointerPosition());
            },
            [this](DRAGTYPE) { CheckStopDrag(); }, DRAGTYPE::REALDRAG));
    }
    void StopDrag() { _dragCoroutine.Stop(); }
    virtual void MoveTool(Vec2 pointer) { _dragObject->SetPosition(pointer); }
    virtual void CloseOn(const SceneObject& /*area*/) {}  // on what the tool has touched
    virtual const StepList& StepsOfDrop() const { return _dropSteps; }

    int Next() const {
        const auto next = std::ranges::find(_state.AreasState, 0);
        return next == _state.AreasState.end() ? -1 : static_cast<int>(next - _state.AreasState.begin());
    }
    void Judge() override {}  // the last event does

    Ref<SceneObject> _dragObject;  // the tool; it has a collider

private:
    void CheckStopDrag() {
        if (!IsActiveStage()) return;
        for (const Collider2D* touched : Physics::Get().Overlapping(AreaOf(*_dragObject)))
            if (const int area = IndexOf(_areasToClick, touched); area != -1 && _state.AreasState[area] == 0) {
                CloseOn(touched->Object());
                Hit(area);
                break;
            }
        if (!StepsOfDrop().empty()) PlayOpen(ShowDrop());
    }
    Routine ShowDrop() { co_await RunSteps(StepsOfDrop()); }

    OnEnableEvent* EventOf(std::size_t area) const {  // null: nothing follows
        return area < onEnableWithWinSteps.size() ? onEnableWithWinSteps[area].Get() : nullptr;
    }
    void Hit(int area) {
        _areasToClick[area]->SetEnabled(false);
        _state.AreasState[area] = 1;
        RaiseStateUpdateEvent();  // before the event, which may end at once
        OnEnableEvent* event = EventOf(area);
        if (event) {
            _ends.push_back(event->OnEnableEventComplete.Listen([this, event] { End(*event); }));
            event->Object().SetActive(true);
        } else if (CheckWin()) {
            Complete();
        }
    }
    void End(const OnEnableEvent& event) {
        if (event.Object().Tag() != "Action") event.Object().SetActive(false);  // or it would happen again next time
        if (IsUnderWay() && CheckWin()) Complete();
    }

    List<Ref<Collider2D>> _areasToClick;
    List<Ref<OnEnableEvent>> onEnableWithWinSteps;  // of each area that has one
    StepList _dropSteps;                            // each time it is let go, wherever that is

    RoutineHandle _dragCoroutine;
    List<Subscription> _ends;
};

// One that is only carried over a board, and acts nowhere else.
class AimedOverBackscreen : public AimedStage {
    BOOST_DESCRIBE_CLASS(AimedOverBackscreen, (AimedStage), (OnEnterOnBackscreen, OnExitFromBackscreen), (),
                         (_dragBackscreen))

public:
    void Init() override {
        AimedStage::Init();
        auto& board = PointerEventsHandler::Of(*_dragBackscreen);
        _enters = board.OnMouseEnter.Listen([this](PointerEventsHandler&) {
            _isEntered = true;
            OnEnterOnBackscreen();
        });
        _leaves = board.OnMouseExit.Listen([this](PointerEventsHandler&) {
            _isEntered = false;
            OnExitFromBackscreen();
        });
    }
    void UpdateState(const AimedState& state) override {
        AimedStage::UpdateState(state);
        _dragBackscreen->SetActive(!CheckWin());
    }
    void PutBack() override {
        AimedStage::PutBack();
        _dragObject->SetActive(false);
    }

    void OnEnterOnBackscreen() {  // who comes back with the button down has given it up
        if (IsActiveStage() && (!Input::Get().IsHeld() || Input::Get().WasPressed())) StartDrag();
    }
    void OnExitFromBackscreen() {
        const Input& input = Input::Get();
        if (IsOver(input.Position())) return;
        if (!input.IsTouch() || input.IsHeld()) PutBack();  // a finger that is lifted acts
    }

protected:
    void OnUpdate() override {  // the board may lie beside the stage, which hears of no press there
        if (_isEntered && Input::Get().WasPressed()) OnEnterOnBackscreen();
        if (_dragObject->IsActive() && !_isEntered) OnExitFromBackscreen();
    }
    void MoveTool(Vec2 pointer) override {
        if (IsOver(pointer))
            AimedStage::MoveTool(pointer);
        else
            PutBack();
    }
    void Complete() override {
        _dragBackscreen->SetActive(false);
        PutBack();
        AimedStage::Complete();
    }

private:
    bool IsOver(Vec2 pointer) const {  // other things may lie on it
        const auto isBoard = [this](const SceneObject& hit) { return hit.IsWithin(*_dragBackscreen); };
        return Pointer::Get().HitAt(pointer, isBoard);
    }

    Ref<SceneObject> _dragBackscreen;
    bool _isEntered = false;
    Subscription _enters, _leaves;
};
