#include "kits/puzzle_piece.h"

#include "engine/input/input_lock.h"
#include "engine/physics/collider.h"
#include "engine/reflection/register.h"
#include "kits/pictures.h"

void APuzzleBase::Init() { _selfCollider = Object().Get<Collider2D>(); }

bool APuzzleBase::IsPlaced() const { return _selfCollider && !_selfCollider->IsEnabled(); }

void APuzzleBase::SetClickable(bool isClickable) {
    if (_selfCollider) _selfCollider->SetEnabled(isClickable);
}

void APuzzleBase::OnPointerDown(const PointerEvent& event) {
    if (HasStage())
        SlotPiece::OnPointerDown(event);
    else if (!_dragCoroutine.IsRunning())
        BeginDrag();
}

void APuzzleBase::BeginDrag() {
    _dragStart = Object().Position();
    _onTop.emplace(Object());
    _dragCoroutine = StartRoutine(DragDropHelpMethods::DragCoroutine(
        [this](DRAGTYPE type) { UpdateDragPosition(type); }, [this](DRAGTYPE) { EndDrag(); }));
    OnBeginDrag(*this);
}

void APuzzleBase::UpdateDragPosition(DRAGTYPE) { Object().SetPosition(DragDropHelpMethods::GetPointerPosition()); }

void APuzzleBase::EndDrag() {
    _dragCoroutine.Stop();
    _onTop.reset();
    const bool isRight = _targetCollider && _targetCollider->Bounds().Contains(Object().Position());
    if (isRight)
        ProcessCorrectDrop();
    else
        StartRoutine(WrongDropCoroutine());
    OnEndDrag(*this, isRight);
}

Routine APuzzleBase::WrongDropCoroutine() {
    if (!_needSnapBackOnWrongDrop) co_return;
    const InputLock::Token lock = InputLock::Get().Take(this);
    const OnTop onTop(Object());
    co_await Tween::Move(Object(), _dragStart, 0.25f);
}

void APuzzleBase::MoveToTarget(std::function<void()> onComplete, float time) {
    if (_targetCollider)
        Tween::Move(Object(), _targetCollider->Object().Position(), time).OnComplete(std::move(onComplete));
}

// ---- PuzzleImage

void PuzzleImage::SetClickable(bool isClickable) {
    APuzzleBase::SetClickable(isClickable);
    TakePresses(Object(), isClickable);
}

void PuzzleImage::BeginDrag() {
    Object().SetAsLastSibling();
    APuzzleBase::BeginDrag();
}

bool PuzzleImage::TakesHit(Vec2 position) const { return !_selfCollider || _selfCollider->Contains(position); }

REGISTER_COMPONENT(PuzzleImage);
