#include "minigames/crumbs/crumbs.h"

#include "engine/animation/animation_clip.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"
#include "scenes/actions/action_list.h"

#include <algorithm>

void MgFollowTracesView::ShowSolved(bool isSolved, float seconds) { ShowIfSet({}, _solved, isSolved, seconds); }

static void ShowAsSolved(const SceneObject& view, bool isSolved, float seconds) {
    if (auto* pictures = view.Get<MgFollowTracesView>()) pictures->ShowSolved(isSolved, seconds);
}

// ---- the trail

void MgFollowTracesActor::SetSelected(bool isSelected) const {
    if (_selectionImage) ShowIfSet({}, LookOfMark(*_selectionImage), isSelected, 0.5f);
}

void MgFollowTracesSpot::SetOpen(bool isOpen, float seconds) {
    OpenPlace::SetOpen(isOpen, seconds);
    if (_selectionImage) ShowIfSet({}, LookOfMark(*_selectionImage), isOpen, seconds);
}

void MgFollowTracesSpot::SetObstacleState(bool isCleared, bool needAnim) {
    ShowIfSet({}, _obstacle, !isCleared, needAnim ? 0.5f : 0);
    const auto clip = FirstClipOf(_removeObstacleAnimation);
    if (!clip) return;
    if (needAnim)
        Act(*_removeObstacleAnimation, clip->name);
    else
        clip->Sample(*Appear(_removeObstacleAnimation), isCleared ? clip->length : 0);
}

// ---- the window

void MgFollowTracesSpotWindow::Init() {
    std::vector<Ref<PointerEventsHandler>> buttons;
    for (const ActionData& action : _actions) buttons.emplace_back(PointerEventsHandler::Of(*action.Button));
    _presses = TellNumbers(buttons, &PointerEventsHandler::OnMouseClick, [this](int action) { OnAction(action); });
    _presses.push_back(PointerEventsHandler::Of(*_closeBtn).OnMouseClick.Listen([this](auto&) { OnClose(); }));
}

void MgFollowTracesSpotWindow::Open(const List<Asset<Sprite>>& icons, SceneObject& view) {
    _view = view;
    _originalSpotOwner = view.Parent();
    if (_spotViewRoot) view.SetParent(Appear(_spotViewRoot).Get(), Keep::LocalPlace);
    ShowAsSolved(view, false, 0);
    view.SetActive(true);
    for (std::size_t i = 0; i < _actions.size(); ++i) {
        if (!_actions[i].Icon) continue;
        const bool isKnown = i < icons.size();  // to this actor; another one may do more
        _actions[i].Button->SetActive(isKnown);
        ShowIfSet(ObjectWith(*_actions[i].Icon), {}, isKnown);
        if (isKnown) _actions[i].Icon->SetSprite(icons[i]);
    }
    Object().SetActive(true);
    Tween::Fade(_canvasGroup, 1, 0.5f).TiedTo(Object());
}

Routine MgFollowTracesSpotWindow::Close() {
    co_await Tween::Fade(_canvasGroup, 0, 0.5f);
    CloseAtOnce();
}

void MgFollowTracesSpotWindow::CloseAtOnce() {
    if (_view) {
        _view->SetActive(false);
        if (_spotViewRoot) _view->SetParent(_originalSpotOwner.Get(), Keep::LocalPlace);
    }
    _view = nullptr;
    Tween::Fade(_canvasGroup, 0, 0);
    Object().SetActive(false);
}

// ---- the state

void MgFollowTracesStageController::Init() {
    for (int i = 0; i < static_cast<int>(_actors.size()); ++i) {
        _actorsOffset.push_back(_actors[i]->Object().LocalPosition() - SpotFor(i, 0));
        _actors[i]->SetSelected(false);
    }
    for (const auto& spot : _spots)
        if (spot->HasObstacle()) spot->ViewForWindow().SetActive(false);  // an author may have left it on
    _window->Init();
    _window->OnAction.Add(this, &MgFollowTracesStageController::OnActionClick);
    _window->OnClose.Add(this, &MgFollowTracesStageController::CloseWindow);
    Gather(_actors, _spots);
}

MgFollowTracesState MgFollowTracesStageController::GetDefaultState() {
    return {{}, std::vector<bool>(_spots.size()), std::vector<int>(_actors.size())};
}

MgFollowTracesState MgFollowTracesStageController::GetSolvedState() const {
    return {{}, std::vector<bool>(_spots.size(), true), std::vector<int>(_actors.size(), LastSpot())};
}

bool MgFollowTracesStageController::IsValid(const State& state) const {
    return std::all_of(state.ActorSpotIndex.begin(), state.ActorSpotIndex.end(),
                       [this](int spot) { return spot >= 0 && spot <= LastSpot(); });
}

void MgFollowTracesStageController::ShowState(const State& state) {
    for (std::size_t i = 0; i < _spots.size(); ++i) {
        _spots[i]->SetObstacleState(state.SpotsObstacles[i], false);
        if (!state.SpotsObstacles[i] || !_spots[i]->HasObstacle()) continue;
        if (const auto* actions = _spots[i]->ViewForWindow().Get<ActionList>()) actions->ActionSteps().Show();
    }
    for (int i = 0; i < static_cast<int>(_actors.size()); ++i)
        _actors[i]->Object().SetLocalPosition(PlaceOf(i, state.ActorSpotIndex[i]));
    ShowIfSet({}, _culprit, CheckWin());
    _window->CloseAtOnce();
}

bool MgFollowTracesStageController::CheckWin() { return IndexOf(_state.ActorSpotIndex, LastSpot()) != -1; }

// ---- play

void MgFollowTracesStageController::ShowPicked(int actor, bool isPicked) {
    FigureStage::ShowPicked(actor, isPicked);
    _actors[actor]->SetSelected(isPicked);
    if (isPicked && IsUnderWay()) PlayIfSet(_selectActorSfx);
}

// As far as the first thing that still lies in the way, and that, too.
std::vector<int> MgFollowTracesStageController::TargetsOf(int /*actor*/) const {
    std::vector<int> spots;
    for (int i = 0; i <= LastSpot(); ++i) {
        spots.push_back(i);
        if (IsBlocked(i)) break;
    }
    return spots;
}

Routine MgFollowTracesStageController::GoTo(int actor, int spot) {
    PlayIfSet(_spotClickSfx);
    if (!IsBlocked(spot)) {
        co_await Walk(actor, spot);
        co_return;
    }
    StartRoutine(Walk(actor, _state.ActorSpotIndex[actor]));
    _selectedSpot = spot;
    _window->Open(_actors[actor]->Icons(), _spots[spot]->ViewForWindow());
}

void MgFollowTracesStageController::OnActionClick(int action) {
    if (!IsActiveStage()) return;
    if (_spots[_selectedSpot]->IsCorrect(*_actors[Picked()], action))
        Play(Clear(Picked(), _selectedSpot));
    else
        Play(ShowIncorrect());
}

Routine MgFollowTracesStageController::ShowIncorrect() { co_await RunSteps(_window->IncorrectClickSteps()); }

void MgFollowTracesStageController::CloseWindow() {
    if (IsActiveStage()) Play(_window->Close());
}

Routine MgFollowTracesStageController::Clear(int actor, int spot) {
    const SceneObject& view = _spots[spot]->ViewForWindow();
    _state.SpotsObstacles[spot] = true;
    RaiseStateUpdateEvent();
    ShowAsSolved(view, true, 0.5f);
    if (const auto* actions = view.Get<ActionList>()) co_await RunSteps(actions->ActionSteps());
    co_await _window->Close();
    _spots[spot]->SetObstacleState(true, true);
    co_await Walk(actor, spot);
    RefreshTargets(0.2f);
}

// From spot to spot, in either direction.
Routine MgFollowTracesStageController::Walk(int actor, int spot) {
    const int from = _state.ActorSpotIndex[actor], step = spot > from ? 1 : -1;
    if (from == spot) {  // it may have been carried
        co_await ::Slide(_actors[actor]->Object(), Place{PlaceOf(actor, spot)}, 0.2f);
        co_return;
    }
    _state.ActorSpotIndex[actor] = spot;
    RaiseStateUpdateEvent();
    PlayIfSet(_moveActorSfx);
    for (const auto& other : _actors) LieAbove(_actors[actor]->Object(), other->Object());
    for (const auto& passed : _spots) LieAbove(_actors[actor]->Object(), passed->Object());
    for (int next = from; next != spot;) {
        next += step;
        co_await Tween::MoveLocal(_actors[actor]->Object(), PlaceOf(actor, next), 0.3f)
            .Ease(Ease::Linear)
            .TiedTo(Object());
    }
    if (spot == LastSpot() && _culprit) co_await Tween::Fade(_culprit, 1, 0.6f).TiedTo(Object());
}

// Whatever was cleared away lies there again, also when it is seen closely.
void MgFollowTracesStageController::OnReset() {
    for (std::size_t i = 0; i < _spots.size(); ++i) {
        if (!_state.SpotsObstacles[i] || !_spots[i]->HasObstacle()) continue;
        if (const auto* actions = _spots[i]->ViewForWindow().Get<ActionList>()) actions->ActionSteps().Undo();
    }
}

REGISTER_COMPONENT(MgFollowTracesActor);
REGISTER_COMPONENT(MgFollowTracesView);
REGISTER_COMPONENT(MgFollowTracesSpot);
REGISTER_COMPONENT(MgFollowTracesSpotWindow);
REGISTER_COMPONENT(MgFollowTracesStageController);
