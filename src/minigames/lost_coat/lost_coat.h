#pragma once

#include "engine/base/list.h"
#include "engine/input/pointer_events.h"
#include "kits/drag_drop_handler.h"
#include "kits/once_stage.h"
#include "kits/strand.h"
#include "scenes/pointer_events_handler.h"

class Animator;
class Button;
class Tintable;
class PointerEnterHandler;

struct MgTracesExaminationStageState : IMgStageState {
    List<int> TraceStates;  // found: 0 or 1; the slot of each item or -1; the arrow from each bubble: 0 or 1
};
BOOST_DESCRIBE_STRUCT(MgTracesExaminationStageState, (), (TraceStates))

// ---- the magnifying glass

// A trace that can be seen through the glass only, until it is found.
class MgTracesExaminationStage1Item final : public PointerEventsHandler {
    BOOST_DESCRIBE_CLASS(MgTracesExaminationStage1Item, (PointerEventsHandler), (), (), (_revealableTrace, _addEffect))

public:
    SceneObject& RevealableTrace() const { return *_revealableTrace; }
    void SetColliderEnabled(bool isEnabled);
    void SetOriginalTraceVisible(bool isVisible);
    void SetFocused(bool isFocused, float seconds = 0.5f);

    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;

private:
    Ref<SceneObject> _revealableTrace, _addEffect;  // any pictures; the second one may be missing
    Tween _focusTween, _revealing;
};

using MgTracesExaminationOnceStage =
    OnceStage<MgTracesExaminationStageState, &MgTracesExaminationStageState::TraceStates>;

class MgTracesExaminationStage1Controller final : public MgTracesExaminationOnceStage {
    BOOST_DESCRIBE_CLASS(MgTracesExaminationStage1Controller, (MgTracesExaminationOnceStage), (), (),
                         (_magnifyingGlass, _magnifiedBackground, _traces, _traceRevealFX, _traceRevealSFX))

public:
    void Init() override;
    void BeginStage(Callback onComplete) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    Routine Skip(bool isChained) override;

protected:
    int Count() const override { return static_cast<int>(_traces.size()); }
    Routine Do(int trace) override;
    void ShowDone(int trace, bool isDone) override { _traces[trace]->SetOriginalTraceVisible(isDone); }
    void ShowOpen(int trace, bool isOpen) override { _traces[trace]->SetColliderEnabled(isOpen); }
    Routine Farewell() override;

private:
    void EnableMagnifyingGlass();
    void DisableMagnifyingGlass();
    Routine MoveGlass();
    void RevealTrace(int trace);
    Routine ShowOverGlass(int trace);

    Ref<SceneObject> _magnifyingGlass;      // any picture or group
    Ref<SceneObject> _magnifiedBackground;  // twice as large; lies in the glass
    List<Ref<MgTracesExaminationStage1Item>> _traces;
    Ref<SceneObject> _traceRevealFX;
    Asset<AudioClip> _traceRevealSFX;

    List<Subscription> _presses;
    RoutineHandle _glassRoutine;
};

// ---- the slots

class MgTracesExaminationStage2Item final : public Component {
    BOOST_DESCRIBE_CLASS(MgTracesExaminationStage2Item, (Component), (), (),
                         (_itemRect, _targetRect, _itemShadow, _highlightFx, _pointerEnterHandler))

public:
    void Init() { _startPosition = _itemRect->Object().Position(); }
    Vec3 StartPosition() const { return _startPosition; }
    UiRect& ItemRect() const { return *_itemRect; }
    UiRect* TargetRect() const { return _targetRect.Get(); }  // its own slot; some belong nowhere
    void SetCorrectEffect(bool isCorrect);

private:
    Ref<UiRect> _itemRect, _targetRect;
    Ref<Tintable> _itemShadow;
    Ref<SceneObject> _highlightFx;
    Ref<PointerEnterHandler> _pointerEnterHandler;

    Vec3 _startPosition;
};

// Items may lie in any slot. It is won when each slot holds its own.
class MgTracesExaminationStage2Controller final : public StageShell<MgTracesExaminationStageState>,
                                                  public IPointerDown {
    BOOST_DESCRIBE_CLASS(MgTracesExaminationStage2Controller, (StageShell<MgTracesExaminationStageState>), (), (),
                         (_stageCanvasGroup, _items, _beginDragSFX, _endDragSFX, _allowIncorrectDrop))

public:
    using State = MgTracesExaminationStageState;

    void Init() override;
    State GetDefaultState() override { return {.TraceStates = std::vector<int>(_items.size(), -1)}; }
    bool IsValid(const State& state) const override;
    void UpdateState(const State& state) override;
    void PutBack() override {
        if (_dragDropHandler.IsDragging()) UpdateState(_state);
    }
    bool CheckWin() override { return _snappedItems == _slotsCount; }
    Routine Skip(bool isChained) override;

    void OnPointerDown(const PointerEvent& event) override;

protected:
    float FadeTime() const override { return 1; }

private:
    void OnItemSnapped(UiRect& slot, int item);
    void OnItemReturned(int item);
    int OwnerOf(const UiRect& slot) const;
    Routine Rest();  // before it is won

    Ref<CanvasGroup> _stageCanvasGroup;  // its own unless another one is named
    List<Ref<MgTracesExaminationStage2Item>> _items;
    Asset<AudioClip> _beginDragSFX, _endDragSFX;
    bool _allowIncorrectDrop = true;

    Utilities::DragDropHandler<int> _dragDropHandler{true};
    List<Subscription> _hears;
    int _slotsCount = 0, _snappedItems = 0;
    bool _isSkipped = false;
};

// ---- the arrows

// Leads from one thing to another, or to the pointer.
class DraggableArrowUI final : public Strand {
    BOOST_DESCRIBE_CLASS(DraggableArrowUI, (Strand), (), (), (_removeArrowAudio))

public:
    bool IsSnapped() const { return _endTarget.Get(); }
    void Init();
    void Show(SceneObject& startTarget);
    void SnapTo(SceneObject& endTarget, float offset);
    void Unsnap();
    void Hide();
    void ForceHide();

    void Stretch(Vec2 from, Vec2 to) override;

private:
    void Fade(float alpha, float seconds);

    Asset<AudioClip> _removeArrowAudio;

    Ref<CanvasGroup> _canvasGroup;
    Ref<SceneObject> _startTarget, _endTarget;
    float _offset = 0;  // before the end
};

// Bubbles are joined in their order, each with the next one.
class MgTracesExaminationStage3Controller final : public StageShell<MgTracesExaminationStageState> {
    BOOST_DESCRIBE_CLASS(MgTracesExaminationStage3Controller, (StageShell<MgTracesExaminationStageState>), (), (),
                         (_stageCanvasGroup, _animator, _backButton, _arrows, _bubbles, _bubbleClickSFX))

public:
    using State = MgTracesExaminationStageState;

    void Init() override;
    State GetDefaultState() override { return {.TraceStates = std::vector<int>(_bubbles.size())}; }
    void UpdateState(const State& state) override;
    void BeginStage(Callback onComplete) override;
    void SetVisibleForReset(bool isVisible, Callback onComplete) override;
    bool CheckWin() override { return _connectedArrows == static_cast<int>(_arrows.size()) - 1; }
    Routine Skip(bool isChained) override;

protected:
    float FadeTime() const override { return 1; }

private:
    void OnBubbleClick(int bubble);
    void OnMouseEnterBubble(int bubble);
    void OnMouseExitBubble();
    void SnapArrow(int arrow, int target);
    void Connect(int arrow);
    void HideActiveArrow();
    void BeginAnimation();
    Routine WinAnimation();

    Ref<CanvasGroup> _stageCanvasGroup;  // likewise
    Ref<Animator> _animator;             // with the clips "Show" and "Win"; may be missing
    Ref<Button> _backButton;
    List<Ref<DraggableArrowUI>> _arrows;  // one from each bubble
    List<Ref<PointerEventsHandler>> _bubbles;
    Asset<AudioClip> _bubbleClickSFX;

    List<Subscription> _hears;
    int _arrowDragSourceIndex = -1;  // whose arrow follows the pointer
    int _connectedArrows = 0;
};
