#include "minigames/ports/ports.h"

#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/input/pointer.h"
#include "engine/reflection/register.h"
#include "interface/interface_controller.h"
#include "kits/acting.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>

// ---- points

void MgLondonmapPoint::Init() {
    _shown.emplace(ObjectWith(*_activeImage));
    if (_addImage) FadeLight(_addImage, false, 0);  // until the pointer comes
    for (const auto& choice : _choices) _originalChoicesPosition.push_back(choice->Object().LocalPosition());
    _presses = TellNumbers(_choices, &PointerEventsHandler::OnMouseClick, [this](int choice) {
        SetImage(choice);
        OnChoiceClicked(*this, choice);
    });
}

void MgLondonmapPoint::SetImage(int choice) {
    _shown->Show(choice == -1 ? nullptr : _choices[choice]->Object().Need<Pictured>().GetSprite());
    SceneObject& image = ObjectWith(*_activeImage);  // it may have waited for this, empty
    image.SetActive(image.Need<Pictured>().GetSprite() || &image == &Object());
}

void MgLondonmapPoint::SetActive(bool isActive) { TakePresses(Object(), isActive); }

void MgLondonmapPoint::SetCurrentPoint(bool isCurrent) {
    _isCurrent = isCurrent;
    Highlight(isCurrent);
}

void MgLondonmapPoint::Highlight(bool isOn) { FadeLight(_addImage, isOn, 0.2f); }

void MgLondonmapPoint::OnPointerEnter(const PointerEvent& event) {
    PointerEventsHandler::OnPointerEnter(event);
    if (!_isCurrent) Highlight(true);
}

void MgLondonmapPoint::OnPointerExit(const PointerEvent& event) {
    PointerEventsHandler::OnPointerExit(event);
    if (!_isCurrent) Highlight(false);
}

// The fan lies over other points while it is open.
Routine MgLondonmapPoint::ShowChoices() {
    Object().SetAsLastSibling();
    return Spread(true);
}

Routine MgLondonmapPoint::HideChoices() { return Spread(false); }

Routine MgLondonmapPoint::Spread(bool isOpen) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    _choicesCanvasGroup->SetBlocksRaycasts(isOpen);
    for (std::size_t i = 0; i < _choices.size(); ++i) {
        const Vec2 open = _originalChoicesPosition[i];
        SceneObject& choice = _choices[i]->Object();
        const Vec2 closed = PlaceOn(Object(), choice).position;
        Appear(choice);
        TakePresses(choice, isOpen);
        choice.SetLocalPosition(isOpen ? closed : open);
        Tween::MoveLocal(choice, isOpen ? open : closed, _hideShowTime).TiedTo(Object());
    }
    co_await Tween::Fade(_choicesCanvasGroup, isOpen ? 1 : 0, _hideShowTime).TiedTo(Object());
}

void MgLondonmapPoint::CloseAtOnce() {
    _choicesCanvasGroup->SetAlpha(0);
    _choicesCanvasGroup->SetBlocksRaycasts(false);
}

void MgLondonmapPointsConnector::SetCurrentChoicesPoint(Ref<MgLondonmapPoint> point) {
    const Ref<MgLondonmapPoint> former = std::exchange(_choicesShownPoint, point);
    if (former == point) _choicesShownPoint = nullptr;
    if (former) StartRoutine(former->HideChoices());
    if (_choicesShownPoint) StartRoutine(point->ShowChoices());
}

bool MgLondonmapPointsConnector::HideShownChoices() {
    if (!_choicesShownPoint) return false;
    SetCurrentChoicesPoint(nullptr);
    return true;
}

// ---- the state

void MgLondonmapStage::Init() {
    _strand = Strand::Of(*_line);
    _strand->SetGap(_radius);
    for (const Relation& relation : _winRelations)
        if (relation.RelationLine) relation.RelationLine->SetBlocksRaycasts(false);  // it lies on its points
    for (const auto& point : _points) {
        point->Init();
        _hears.push_back(point->OnChoiceClicked.Listen(
            [this](MgLondonmapPoint& chosen, int choice) { OnChoiceClicked(chosen, choice); }));
    }
    Keep(_hears, TellNumbers(_points, &PointerEventsHandler::OnMouseClick, [this](int point) { OnPointClick(point); }));
    Keep(_hears, TellNumbers(_points, &PointerEventsHandler::OnMouseEnter,
                             [this](int point) { _over = _points[point], Lead(); }));
    Keep(_hears, TellNumbers(_points, &PointerEventsHandler::OnMouseExit, [this](int) { _over = nullptr, Lead(); }));
}

MgLondonmapState MgLondonmapStage::GetDefaultState() {
    State state;
    state.RelationsState.resize(_winRelations.size());
    state.PointsState.assign(_points.size(), _defaultPointState);
    return state;
}

MgLondonmapState MgLondonmapStage::GetSolvedState() const {
    State state;
    state.RelationsState.assign(_winRelations.size(), true);
    for (const auto& point : _points) state.PointsState.push_back(point->WinChoiceNum());
    return state;
}

bool MgLondonmapStage::IsValid(const State& state) const {
    for (std::size_t i = 0; i < _points.size(); ++i)
        if (state.PointsState[i] < -1 || state.PointsState[i] >= _points[i]->Count()) return false;
    return true;
}

void MgLondonmapStage::UpdateState(const State& state) {
    for (std::size_t i = 0; i < _points.size(); ++i) {
        _points[i]->SetImage(state.PointsState[i]);
        _points[i]->CloseAtOnce();
    }
    for (std::size_t i = 0; i < _winRelations.size(); ++i) {
        Tween::Fade(_winRelations[i].RelationLine, state.RelationsState[i] ? 1 : 0, 0);
        for (const auto& point : _winRelations[i].Points) point->SetActive(!state.RelationsState[i]);
    }
    _pointsConnector->Forget();
    StopDrag();
}

bool MgLondonmapStage::CheckWin() {
    return std::find(_state.RelationsState.begin(), _state.RelationsState.end(), false) == _state.RelationsState.end();
}

// ---- play

void MgLondonmapStage::OnPointClick(int point) {
    if (!IsActiveStage()) return;
    PlayIfSet(_clickSfx);
    const Ref<MgLondonmapPoint> former = std::exchange(_pressed, _points[point]);
    if (TryToJoin(_currentPoint, *_pressed) || TryToJoin(former, *_pressed)) return;
    if (_currentPoint) _clicked = _pressed;
    Lead();
    _pointsConnector->SetCurrentChoicesPoint(_pressed);
}

// Whoever has chosen at all points first only presses two of them, and needn't choose again.
bool MgLondonmapStage::TryToJoin(Ref<MgLondonmapPoint> first, MgLondonmapPoint& second) {
    const int relation = first ? GetRelationId(*first, second) : -1;
    if (relation == -1 || !IsRight(*first) || !IsRight(second)) return false;
    _pointsConnector->HideShownChoices();
    MakeRelation(relation);
    RaiseStateUpdateEvent();
    CompleteIfWon();
    return true;
}

void MgLondonmapStage::OnChoiceClicked(MgLondonmapPoint& point, int choice) {
    PlayIfSet(_clickSfx);
    _pointsConnector->HideShownChoices();
    _clicked = nullptr;

    _state.PointsState[IndexOf(_points, &point)] = choice;
    if (TryToJoin(_currentPoint, point)) return;
    if (_currentPoint != &point) StartLineAt(point);
    RaiseStateUpdateEvent();
    CompleteIfWon();  // where nothing is to be joined
}

int MgLondonmapStage::GetRelationId(const MgLondonmapPoint& first, const MgLondonmapPoint& second) const {
    for (std::size_t i = 0; i < _winRelations.size(); ++i) {
        const auto& points = _winRelations[i].Points;
        if ((points[0] == &first && points[1] == &second) || (points[0] == &second && points[1] == &first))
            return static_cast<int>(i);
    }
    return -1;
}

bool MgLondonmapStage::IsRight(const MgLondonmapPoint& point) const {
    return _state.PointsState[IndexOf(_points, &point)] == point.WinChoiceNum();
}

void MgLondonmapStage::MakeRelation(int relation) {
    const Relation& made = _winRelations[relation];
    _state.RelationsState[relation] = true;
    for (const auto& point : made.Points) point->SetActive(false);
    StopDrag();
    Tween::Fade(made.RelationLine, 1, 0);
    PlayIfSet(_setLineSfx);
    if (made.BbtKey.empty()) return;
    const Ref<SceneObject> route = made.RelationLine ? &made.RelationLine->Object() : nullptr;
    InterfaceController::ShowBbtRequest(made.BbtKey, "", false, {}, "", route);  // beside it, not over the next ports
}

// ---- the line

void MgLondonmapStage::StartLineAt(MgLondonmapPoint& point) {
    if (_currentPoint) _currentPoint->SetCurrentPoint(false);
    _currentPoint = point;
    point.SetCurrentPoint(true);
    _line->SetActive(true);
    Lead();
}

void MgLondonmapStage::Lead() {
    if (!_currentPoint) return;
    const Ref<MgLondonmapPoint> end = _clicked ? _clicked : _over;
    if (end && end != _currentPoint)
        _strand->Tie(_currentPoint->Object(), end->Object());
    else
        _strand->TieToPointer(_currentPoint->Object());
}

// A press on the empty map closes the fan, and the next one drops the line. One that closes a remark does no more.
void MgLondonmapStage::OnUpdate() {
    if (!_currentPoint || _over || !IsActiveStage() || InputLock::Get().IsHeld()) return;
    if (!Input::Get().WasPressed() || InterfaceController::IsLineToBeRead()) return;
    const SceneObject* hit = Pointer::Get().HitAt(Input::Get().Position());
    if (hit && hit->GetInParents<MgLondonmapChoice>()) return;
    if (!_pointsConnector->HideShownChoices()) StopDrag();
}

void MgLondonmapStage::StopDrag() {
    if (_currentPoint) _currentPoint->SetCurrentPoint(false);
    _currentPoint = _clicked = _pressed = nullptr;
    _line->SetActive(false);
    if (auto* look = _line->Get<CanvasGroup>()) look->Restore();
}

REGISTER_COMPONENT(MgLondonmapChoice);
REGISTER_COMPONENT(MgLondonmapPoint);
REGISTER_COMPONENT(MgLondonmapPointsConnector);
REGISTER_COMPONENT(MgLondonmapStage);
