#include "minigames/lost_coat/lost_coat.h"

#include "core/helpers.h"
#include "core/time_manager.h"
#include "engine/animation/animator.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "interface/pointer_enter_handler.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "scenes/actions/pointer_input.h"

// ---- the magnifying glass

void MgTracesExaminationStage1Item::SetColliderEnabled(bool isEnabled) {
    SetInputStepMethods::SetInput(Object(), isEnabled);
    if (!isEnabled) SetFocused(false);
}

void MgTracesExaminationStage1Item::SetOriginalTraceVisible(bool isVisible) {
    _revealing.Kill();  // it may still be on its way out
    if (isVisible) _revealableTrace->SetActive(true);
    _revealing = Tween::Fade(_revealableTrace->Get<Tintable>(), isVisible ? 1 : 0, 0.5f);
    if (!isVisible) _revealing.OnComplete([trace = _revealableTrace] { trace->SetActive(false); });
}

void MgTracesExaminationStage1Item::OnPointerEnter(const PointerEvent& event) {
    SetFocused(true);
    PointerEventsHandler::OnPointerEnter(event);
}

void MgTracesExaminationStage1Item::OnPointerExit(const PointerEvent& event) {
    SetFocused(false);
    PointerEventsHandler::OnPointerExit(event);
}

void MgTracesExaminationStage1Item::SetFocused(bool isFocused, float seconds) {
    _focusTween.Kill();
    if (_addEffect) _focusTween = FadeLight(_addEffect->Get<Tintable>(), isFocused, seconds);
}

void MgTracesExaminationStage1Controller::Init() {
    _presses = TellNumbers(_traces, &PointerEventsHandler::OnMouseClick, [this](int trace) { Press(trace); });
    for (const auto& trace : _traces) trace->SetFocused(false, 0);  // its light is only for the pointer
    PutAway(_traceRevealFX);
    Tween::Fade(_magnifyingGlass->Get<Tintable>(), 0, 0);
}

void MgTracesExaminationStage1Controller::BeginStage(Callback onComplete) {
    MgTracesExaminationOnceStage::BeginStage(std::move(onComplete));
    if (IsUnderWay()) EnableMagnifyingGlass();  // who left with its win comes back to its end
}

Routine MgTracesExaminationStage1Controller::Farewell() {
    DisableMagnifyingGlass();
    co_return;
}

void MgTracesExaminationStage1Controller::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible)
        EnableMagnifyingGlass();
    else
        DisableMagnifyingGlass();
    onComplete();
}

void MgTracesExaminationStage1Controller::EnableMagnifyingGlass() {
    Tween::Fade(_magnifyingGlass->Get<Tintable>(), 1, 0.25f);
    _magnifiedBackground->SetActive(true);
    _glassRoutine.Stop();
    _glassRoutine = StartRoutine(MoveGlass());
}

void MgTracesExaminationStage1Controller::DisableMagnifyingGlass() {
    Tween::Fade(_magnifyingGlass->Get<Tintable>(), 0, 0.25f);
    _magnifiedBackground->SetActive(false);
    _glassRoutine.Stop();
}

// It lies where the scene put it until the pointer moves: a finger hasn't been anywhere yet. What is enlarged moves the
// other way, so that the glass always shows what lies under its middle.
Routine MgTracesExaminationStage1Controller::MoveGlass() {
    const float backgroundMoveModifier = -0.5f * _magnifiedBackground->LocalScale().x;
    const Vec2 start = Helpers::GetMouseWorldPosition2D();
    bool hasMoved = false;
    for (;; co_await NextFrame()) {
        if (TimeManager::Pause()) continue;
        const Vec2 pointer = Helpers::GetMouseWorldPosition2D();
        hasMoved |= pointer != start;
        if (hasMoved) _magnifyingGlass->SetPosition(pointer);  // a close-up may still be opening around it
        const Vec2 middle = Object().Position(), place = _magnifyingGlass->Position();
        _magnifiedBackground->SetPosition(middle + (place - middle) * backgroundMoveModifier);
    }
}

Routine MgTracesExaminationStage1Controller::Do(int trace) {
    PlayIfSet(_traceRevealSFX);
    RevealTrace(trace);
    StartRoutine(ShowOverGlass(trace));
    if (CheckWin()) co_await Seconds(1);
}

// Or nobody would see that it has been found, until the glass moves on.
Routine MgTracesExaminationStage1Controller::ShowOverGlass(int trace) {
    SceneObject& mark = _traces[trace]->Object();
    const int order = mark.SiblingIndex();
    mark.SetAsLastSibling();
    constexpr float Away = 60;
    co_await Seconds(0.5f);  // by then it has come to the finger
    co_await Until{[&] { return Vec2(_magnifyingGlass->Position() - mark.Position()).Length() > Away; }};
    mark.SetSiblingIndex(order);
}

void MgTracesExaminationStage1Controller::RevealTrace(int trace) {
    _traces[trace]->SetOriginalTraceVisible(true);
    if (_traceRevealFX) {
        SceneObject& sparks = Instantiate(*_traceRevealFX, &_traces[trace]->RevealableTrace());
        sparks.SetLocalPosition({});  // its pattern may lie beside the board
        sparks.SetActive(true);
    }
    SetDone(trace);
}

Routine MgTracesExaminationStage1Controller::Skip(bool /*isChained*/) {
    for (int i = 0; i < Count(); ++i)
        if (!IsDone(i)) RevealTrace(i);
    PlayIfSet(_traceRevealSFX);
    co_await Seconds(2.5f);
    CompleteIfWon();
}

// ---- the slots

void MgTracesExaminationStage2Item::SetCorrectEffect(bool isCorrect) {
    ShowIfSet(_highlightFx, {}, isCorrect);
    FadeLight(_itemShadow, isCorrect, 0.2f);
    if (_pointerEnterHandler) _pointerEnterHandler->SetEnabled(!isCorrect);
}

void MgTracesExaminationStage2Controller::Init() {
    if (_stageCanvasGroup) _canvasGroup = _stageCanvasGroup;
    _dragDropHandler.OnItemSnappedToSlot.Add(this, &MgTracesExaminationStage2Controller::OnItemSnapped);
    _dragDropHandler.OnItemReturned.Add(this, &MgTracesExaminationStage2Controller::OnItemReturned);
    _hears.push_back(_dragDropHandler.OnDragBegin.Listen([this] { PlayIfSet(_beginDragSFX); }));
    _hears.push_back(_dragDropHandler.OnDragEnd.Listen([this] { PlayIfSet(_endDragSFX); }));
    for (const auto& item : _items) {
        item->Init();
        if (item->TargetRect()) ++_slotsCount;
    }
}

// No slot holds two items, and each belongs to somebody.
bool MgTracesExaminationStage2Controller::IsValid(const State& state) const {
    std::vector<int> owners = state.TraceStates;
    std::erase(owners, -1);
    return IsArrangement(owners, static_cast<int>(_items.size())) &&
           std::all_of(owners.begin(), owners.end(), [this](int owner) { return _items[owner]->TargetRect(); });
}

void MgTracesExaminationStage2Controller::UpdateState(const State& state) {
    _dragDropHandler.Clear();
    _snappedItems = 0;
    _isSkipped = false;
    const int count = static_cast<int>(_items.size());
    for (int i = 0; i < count; ++i) {
        MgTracesExaminationStage2Item& item = *_items[i];
        const bool isCorrect = state.TraceStates[i] == i;
        _dragDropHandler.AddItem(i, item.ItemRect(), item.TargetRect(), item.StartPosition(), !isCorrect);
        _snappedItems += isCorrect;
        item.SetCorrectEffect(isCorrect);
    }
    for (int i = 0; i < count; ++i) {
        const int owner = state.TraceStates[i];
        if (owner != -1) _dragDropHandler.SetUsedSlot(i, *Ref(_items[owner]->TargetRect()));
        const Vec3 place =
            owner == -1 ? _items[i]->StartPosition() : Ref(_items[owner]->TargetRect())->Object().Position();
        _items[i]->ItemRect().Object().SetPosition(Vec2(place));
    }
}

void MgTracesExaminationStage2Controller::OnPointerDown(const PointerEvent& event) {
    if (IsActiveStage()) _dragDropHandler.OnPointerDown(event);
}

int MgTracesExaminationStage2Controller::OwnerOf(const UiRect& slot) const {
    const auto owns = [&slot](const auto& item) { return item->TargetRect() == &slot; };
    return static_cast<int>(std::find_if(_items.begin(), _items.end(), owns) - _items.begin());
}

void MgTracesExaminationStage2Controller::OnItemSnapped(UiRect& slot, int item) {
    const int owner = OwnerOf(slot);
    const bool isCorrect = owner == item;
    if (!isCorrect && !_allowIncorrectDrop) return _dragDropHandler.SnapItemToOriginalPosition(item, 0.25f);
    _state.TraceStates[item] = owner;
    RaiseStateUpdateEvent();
    _items[item]->SetCorrectEffect(isCorrect);
    if (!isCorrect) return;
    ++_snappedItems;
    if (CheckWin()) Play(Rest());
}

void MgTracesExaminationStage2Controller::OnItemReturned(int item) {
    if (_state.TraceStates[item] == -1) return;
    _state.TraceStates[item] = -1;
    RaiseStateUpdateEvent();
}

Routine MgTracesExaminationStage2Controller::Rest() { co_await Seconds(_isSkipped ? 2 : 0.5f); }

Routine MgTracesExaminationStage2Controller::Skip(bool isChained) {
    if (!isChained) {
        SetVisibleForReset(false, [] {});
        co_await Seconds(FadeTime());
    }
    ChangeTo(GetDefaultState());
    SetVisibleForReset(true, [] {});
    SetOpen(false);
    co_await Seconds(FadeTime());
    _isSkipped = true;
    _dragDropHandler.SnapAllToTargets(1);
}

// ---- the arrows

void DraggableArrowUI::Init() {
    _canvasGroup = CanvasGroup::Of(Object());
    _canvasGroup->SetAlpha(0);
    _canvasGroup->SetBlocksRaycasts(false);  // it may wait on a bubble
}

void DraggableArrowUI::Show(SceneObject& startTarget) {
    _startTarget = startTarget;
    Unsnap();
    Fade(1, 0.25f);
}

void DraggableArrowUI::SnapTo(SceneObject& endTarget, float offset) {
    _endTarget = endTarget;
    _offset = offset;
    Tie(*_startTarget, endTarget);
}

void DraggableArrowUI::Unsnap() {
    _endTarget = nullptr;
    _offset = 0;
    TieToPointer(*_startTarget);
}

void DraggableArrowUI::Hide() {
    PlayIfSet(_removeArrowAudio);
    Fade(0, 0.25f);
    Untie();
}

void DraggableArrowUI::ForceHide() {
    Fade(0, 0);
    Untie();
    _endTarget = nullptr;
}

void DraggableArrowUI::Fade(float alpha, float seconds) {
    Tween::KillAllOf(_canvasGroup);
    Tween::Fade(_canvasGroup, alpha, seconds);
}

void DraggableArrowUI::Stretch(Vec2 from, Vec2 to) {
    const Vec2 way = to - from;
    const float length = way.Length(), offset = _offset * BoardScale();
    Strand::Stretch(from, length > offset ? from + way * ((length - offset) / length) : from);
}

void MgTracesExaminationStage3Controller::Init() {
    if (_stageCanvasGroup) _canvasGroup = _stageCanvasGroup;
    for (const auto& arrow : _arrows) arrow->Init();
    _hears = TellNumbers(_bubbles, &PointerEventsHandler::OnMouseClick, [this](int bubble) { OnBubbleClick(bubble); });
    Keep(_hears, TellNumbers(_bubbles, &PointerEventsHandler::OnMouseEnter,
                             [this](int bubble) { OnMouseEnterBubble(bubble); }));
    Keep(_hears, TellNumbers(_bubbles, &PointerEventsHandler::OnMouseExit, [this](int) { OnMouseExitBubble(); }));
    if (_backButton) Appear(_backButton)->OnClick.Add(this, &MgTracesExaminationStage3Controller::HideActiveArrow);
}

void MgTracesExaminationStage3Controller::UpdateState(const State& state) {
    Appear(_animator);
    _arrowDragSourceIndex = -1;
    _connectedArrows = 0;
    for (int i = 0; i < static_cast<int>(_arrows.size()); ++i) {
        _arrows[i]->ForceHide();
        if (!state.TraceStates[i] || i + 1 == static_cast<int>(_bubbles.size())) continue;
        _arrows[i]->Show(_bubbles[i]->Object());
        SnapArrow(i, i + 1);
        ++_connectedArrows;
    }
}

void MgTracesExaminationStage3Controller::BeginStage(Callback onComplete) {
    StageShell::BeginStage(std::move(onComplete));
    if (IsUnderWay()) BeginAnimation();  // likewise
}

void MgTracesExaminationStage3Controller::SetVisibleForReset(bool isVisible, Callback onComplete) {
    StageShell::SetVisibleForReset(isVisible, std::move(onComplete));
    if (isVisible) BeginAnimation();
}

void MgTracesExaminationStage3Controller::BeginAnimation() {
    Object().SetActive(true);
    if (_animator) _animator->Play("Show");
}

void MgTracesExaminationStage3Controller::OnBubbleClick(int bubble) {
    if (!IsActiveStage()) return;
    PlayIfSet(_bubbleClickSFX);
    const int source = _arrowDragSourceIndex;
    if (source == -1) {
        if (_arrows[bubble]->IsSnapped()) return;
        _arrows[bubble]->Show(_bubbles[bubble]->Object());
        _arrowDragSourceIndex = bubble;
    } else if (bubble != source + 1) {
        HideActiveArrow();
    } else {
        _arrowDragSourceIndex = -1;
        Connect(source);
        if (CheckWin()) StartRoutine(WinAnimation());
    }
}

void MgTracesExaminationStage3Controller::Connect(int arrow) {
    SnapArrow(arrow, arrow + 1);
    ++_connectedArrows;
    _state.TraceStates[arrow] = 1;
    RaiseStateUpdateEvent();
}

void MgTracesExaminationStage3Controller::SnapArrow(int arrow, int target) {
    SceneObject& bubble = _bubbles[target]->Object();
    _arrows[arrow]->SnapTo(bubble, SizeOf(bubble).x / 2);
}

void MgTracesExaminationStage3Controller::OnMouseEnterBubble(int bubble) {
    if (_arrowDragSourceIndex != -1 && _arrowDragSourceIndex != bubble) SnapArrow(_arrowDragSourceIndex, bubble);
}

void MgTracesExaminationStage3Controller::OnMouseExitBubble() {
    if (_arrowDragSourceIndex != -1) _arrows[_arrowDragSourceIndex]->Unsnap();
}

void MgTracesExaminationStage3Controller::HideActiveArrow() {
    if (_arrowDragSourceIndex == -1) return;
    DraggableArrowUI& arrow = *_arrows[_arrowDragSourceIndex];
    _arrowDragSourceIndex = -1;
    arrow.Unsnap();
    arrow.Hide();
}

Routine MgTracesExaminationStage3Controller::WinAnimation() {
    if (_animator) _animator->Play("Win");
    co_await Seconds(2);
    CompleteIfWon();
}

Routine MgTracesExaminationStage3Controller::Skip(bool isChained) {
    if (!isChained) {
        EndStage([] {});
        co_await Seconds(1);
    }
    ChangeTo(GetDefaultState());
    BeginStage([] {});
    for (int i = 0; i + 1 < static_cast<int>(_bubbles.size()); ++i) {
        _arrows[i]->Show(_bubbles[i]->Object());
        Connect(i);
    }
    co_await Seconds(1);
    co_await WinAnimation();
}

REGISTER_COMPONENT(MgTracesExaminationStage1Item);
REGISTER_COMPONENT(MgTracesExaminationStage1Controller);
REGISTER_COMPONENT(MgTracesExaminationStage2Item);
REGISTER_COMPONENT(MgTracesExaminationStage2Controller);
REGISTER_COMPONENT(DraggableArrowUI);
REGISTER_COMPONENT(MgTracesExaminationStage3Controller);
