#include "minigames/clockwork_mouse/clockwork_mouse.h"

#include "core/own_size.h"
#include "engine/animation/animation_clip.h"
#include "engine/animation/skeleton_animator.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/ui/toggle.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

namespace MG::Findaway {

namespace {

constexpr float MoveSpeed = 200;  // a second

constexpr std::array<Cell, 4> Steps = {{{-1, 0}, {1, 0}, {0, -1}, {0, 1}}};

bool IsCrossing(char sign) { return sign == 'o' || sign == 'S' || sign == 'F'; }

}  // namespace

// ---- the tracks

void MgFindawayObstacle::ShowPicture(bool isTriggered) {
    ShowIfSet(_ready, {}, !isTriggered);
    ShowIfSet(_sprung, {}, isTriggered);
}

void MgFindawayObstacle::SetTriggered(bool isTriggered) {
    ShowPicture(isTriggered);
    if (const auto clip = FirstClipOf(_animation)) clip->Sample(*Appear(_animation), isTriggered ? clip->length : 0);
    if (!_skeleton) return;
    Appear(_skeleton);
    if (isTriggered && _skeleton->FindAnimation(_activatedStaticAnimName)) {
        _skeleton->Play(_activatedStaticAnimName, true);
    } else if (const auto springing = _skeleton->Play(_activationAnimName, false)) {
        springing->SetTime(isTriggered ? springing->End() : 0);
        springing->SetTimeScale(0);
    }
    _skeleton->Apply();
}

Routine MgFindawayObstacle::TriggerEffect() {
    ShowPicture(true);
    float duration = 0;
    if (const auto clip = FirstClipOf(_animation)) duration = Act(*_animation, clip->name);
    if (_skeleton)
        if (const auto springing = Appear(_skeleton)->Play(_activationAnimName, false))
            duration = std::max(duration, springing->End());
    if (duration > 0)
        co_await Seconds(duration);
    else
        co_await Tween::PunchScale(Object(), {0.35f, 0.35f, 0}, 0.5f).TiedTo(Object());
    if (_skeleton && !_activatedStaticAnimName.empty()) _skeleton->Play(_activatedStaticAnimName, true);
}

const WaypointData* MgFindawayWaypoint::GetNext(Direction direction) const {
    const auto link = std::ranges::find(_connectedWaypoints, direction, &WaypointData::Direction);
    return link == _connectedWaypoints.end() ? nullptr : &*link;
}

void MgFindawayTracks::Generate() {
    if (!_waypoints.empty()) return;
    const List<SceneObject*> things = LayOut();
    List<Ref<MgFindawayWaypoint>> crossings(things.size());
    for (int i = 0; i < Size().Count(); ++i) {
        const Cell cell = Size().CellAt(i);
        if (things[i]) _obstacles.emplace_back(things[i]->Get<MgFindawayObstacle>());
        if (!IsCrossing(At(cell))) continue;
        SceneObject& crossing = World::Get().Create("crossing", &Object());
        crossing.SetLocalPosition(PlaceOf(cell));
        crossings[i] = crossing.AddComponent<MgFindawayWaypoint>();
        _waypoints.insert(At(cell) == 'S' ? _waypoints.begin() : _waypoints.end(), crossings[i]);
    }
    const Ref<MgFindawayWaypoint> goal = crossings[Size().IndexOf(Find('F'))];
    std::erase(_waypoints, goal);
    _waypoints.push_back(goal);

    for (int i = 0; i < Size().Count(); ++i)
        for (int way = 0; way < 4 && crossings[i]; ++way) {
            const Cell step = Steps[way];
            const char across = step.column ? '|' : '-';
            WaypointData link{static_cast<Direction>(way), {}, {}};
            Cell cell = Size().CellAt(i) + step;
            for (; At(cell) != ' ' && At(cell) != across && !IsCrossing(At(cell)); cell = cell + step)
                if (SceneObject* thing = things[Size().IndexOf(cell)]) link.Obstacle = thing->Get<MgFindawayObstacle>();
            if (!IsCrossing(At(cell))) continue;
            link.Waypoint = crossings[Size().IndexOf(cell)];
            crossings[i]->Connect(std::move(link));
        }
}

// ---- where orders are written

void MgFindawayControlsView::Init() {
    if (!_presses.empty()) return;  // another stage has done it
    if (_key) _keyDefaultPosition = _key->LocalPosition();
    const std::array arrows = {_leftBtn, _rightBtn, _upBtn, _downBtn};
    for (int i = 0; i < static_cast<int>(arrows.size()); ++i)
        _presses.push_back(PointerEventsHandler::Of(*arrows[i]).OnMouseClick.Listen([this, i](auto&) {
            PlayIfSet(_arrowClickSfx);
            OnCommandAdd(i);
        }));
    _presses.push_back(PointerEventsHandler::Of(*_goBtn).OnMouseClick.Listen([this](auto&) { OnGoClick(); }));
    if (auto* toggle = _easyModeTgl ? _easyModeTgl->Get<Toggle>() : nullptr) {
        _isEasyMode = toggle->IsOn();
        _presses.push_back(toggle->OnValueChanged.Listen([this](bool isOn) { OnEasyModeToggle(isOn); }));
    } else if (_easyModeTgl) {
        _presses.push_back(PointerEventsHandler::Of(*_easyModeTgl).OnMouseClick.Listen([this](auto&) {
            OnEasyModeToggle(!_isEasyMode);
        }));
    }
    PutAway(_commandImg);
    for (int i = 0; _commandsContainer && i < MaxCommands; ++i)
        _commandImgs.emplace_back(Instantiate(*_commandImg, Appear(_commandsContainer).Get()));
}

const Asset<Sprite>& MgFindawayControlsView::SpriteOf(int direction) const {
    return *std::array{&_leftDirSprite, &_rigthDirSprite, &_upDirSprite, &_downDirSprite}[direction];
}

void MgFindawayControlsView::SetMode(bool isEasy) {
    _isEasyMode = isEasy;
    if (auto* toggle = _easyModeTgl ? _easyModeTgl->Get<Toggle>() : nullptr) toggle->SetOnWithoutNotify(isEasy);
    ShowIfSet(_easyModeOn, {}, isEasy);
    CanvasGroup& go = CanvasGroup::Of(*_goBtn);  // it has nothing to say then
    go.SetAlpha(isEasy ? 0.4f : 1);
    go.SetBlocksRaycasts(!isEasy);
}

void MgFindawayControlsView::SetVisible(bool isVisible) {
    _visibilityTween.Kill();
    if (!_canvasGroup) _canvasGroup = CanvasGroup::Of(Object());
    _visibilityTween = Tween::Fade(_canvasGroup, isVisible ? 1 : 0, 0.5f).TiedTo(Object());
}

void MgFindawayControlsView::Nudge(int direction) {
    if (!_key) return;
    _keyTween.Complete();
    const Cell step = Steps[direction];
    const Vec3 there = _keyDefaultPosition + Vec3{20.0f * step.column, -20.0f * step.row};
    _keyTween = Sequence()
                    .Append(Tween::MoveLocal(_key, there, 0.25f))
                    .Append(Tween::MoveLocal(_key, _keyDefaultPosition, 0.15f))
                    .TiedTo(Object());
}

void MgFindawayControlsView::OnDisabled() {
    if (_key && !_presses.empty()) _key->SetLocalPosition(_keyDefaultPosition);
}

void MgFindawayControlsView::LoadCommands(const std::vector<int>& directions) {
    for (std::size_t i = 0; i < _commandImgs.size(); ++i) {
        _commandImgs[i]->SetActive(i < directions.size());
        if (i < directions.size()) _commandImgs[i]->Need<Pictured>().SetSprite(SpriteOf(directions[i]));
    }
    ShowProgress(-1);
}

void MgFindawayControlsView::ShowProgress(int command) {
    for (int i = 0; i < static_cast<int>(_commandImgs.size()); ++i) {
        SceneObject& sign = *_commandImgs[i];
        sign.SetLocalScale(OwnSize(sign) * (i == command ? 1.3f : 1));
    }
}

// ---- the state

void MgFindawayStage::Init() {
    if (_stageCanvasGroup) _canvasGroup = _stageCanvasGroup;
    LetPressesThrough(_fader);
    if (_fader) _fader->SetAlpha(0);
    _controlsView->Init();
    if (_tracks) {
        _tracks->Generate();
        _waypoints = _tracks->Waypoints();
        _obstacles = _tracks->Obstacles();
    }
    _orders.push_back(_controlsView->OnCommandAdd.Listen([this](int direction) { AddCommand(direction); }));
    _orders.push_back(_controlsView->OnGoClick.Listen([this] {
        if (IsActiveStage()) Play(ProcessCommands());
    }));
    _orders.push_back(_controlsView->OnEasyModeToggle.Listen([this](bool isEasy) { ChangeMode(isEasy); }));
    _playerAngle = _playerMark->Object().LocalAngle();
}

// The mode stays as it was chosen, for the next stage, too.
State MgFindawayStage::GetDefaultState() {
    const Mode mode = _controlsView->IsEasyMode() ? Mode::Easy : Mode::Hard;
    return {{}, static_cast<int>(mode), std::vector<bool>(_obstacles.size()), {}, -1};
}

bool MgFindawayStage::IsValid(const State& state) const {
    const int count = static_cast<int>(state.Commands.size());
    return (state.Mode == 0 || state.Mode == 1) && count <= MgFindawayControlsView::MaxCommands &&
           state.CurrentCommand >= -1 && state.CurrentCommand < count &&
           std::ranges::all_of(state.Commands, [](int direction) { return direction >= 0 && direction < 4; });
}

MgFindawayWaypoint& MgFindawayStage::CurrentWaypoint() const {
    MgFindawayWaypoint* waypoint = _waypoints.front().Get();
    for (int i = 0; i <= _state.CurrentCommand; ++i) {
        const WaypointData* link = waypoint->GetNext(static_cast<Direction>(_state.Commands[i]));
        if (!link || link->Obstacle) break;
        waypoint = &*link->Waypoint;
    }
    return *waypoint;
}

bool MgFindawayStage::CheckWin() {
    return _state.CurrentCommand + 1 == static_cast<int>(_state.Commands.size()) &&
           &CurrentWaypoint() == _waypoints.back().Get();
}

// They may have been saved with other tracks.
void MgFindawayStage::DropImpossibleCommands() {
    const MgFindawayWaypoint* waypoint = _waypoints.front().Get();
    for (int i = 0; i <= _state.CurrentCommand; ++i) {
        const WaypointData* link = waypoint->GetNext(static_cast<Direction>(_state.Commands[i]));
        if (link && !link->Obstacle) {
            waypoint = &*link->Waypoint;
            continue;
        }
        Report::Warning(link ? "Restored move to obstacle step, something goes wrong!"
                             : "Not found next point to restore, something goes wrong!");
        _state.Commands.clear();
        _state.CurrentCommand = -1;
    }
}

void MgFindawayStage::UpdateState(const State& state) {
    const bool isEasy = state.Mode == static_cast<int>(Mode::Easy);
    if (!isEasy && !CheckWin()) _state.CurrentCommand = -1;  // what is written waits to be followed
    DropImpossibleCommands();
    _playerMark->Object().SetPosition(CurrentWaypoint().Object().Position());
    _playerMark->Object().SetLocalAngle(_playerAngle);
    Tween::Fade(_playerMark, 1, 0);
    for (std::size_t i = 0; i < state.Obstacles.size(); ++i) _obstacles[i]->SetTriggered(state.Obstacles[i]);
    if (IsUnderWay()) ShowOrders();
}

void MgFindawayStage::BeginStage(Callback onComplete) {
    _controlsView->Object().SetLocalPosition(
        {_controlsPosition.x, _controlsPosition.y, _controlsView->Object().LocalPosition().z});
    ShowOrders();
    StageShell::BeginStage(std::move(onComplete));
}

void MgFindawayStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (!_fader) return StageShell::SetVisibleForReset(isVisible, std::move(onComplete));
    Tween::Fade(_fader, isVisible ? 0 : 1, 0.5f).TiedTo(Object()).OnComplete(std::move(onComplete));
}

void MgFindawayStage::SetOpen(bool isOpen) {
    StageShell::SetOpen(isOpen);
    _controlsView->SetVisible(isOpen);
}

void MgFindawayStage::OnDisabled() {
    StopPlayerMoveSfx();
    if (_fader) _fader->SetAlpha(0);
    StageShell::OnDisabled();
}

void MgFindawayStage::ShowOrders() {
    _controlsView->LoadCommands(_state.Commands);
    _controlsView->SetMode(_state.Mode == static_cast<int>(Mode::Easy));
}

// ---- orders

void MgFindawayStage::AddCommand(int direction) {
    if (!IsActiveStage() || static_cast<int>(_state.Commands.size()) >= MgFindawayControlsView::MaxCommands) return;
    _state.Commands.push_back(direction);
    _controlsView->LoadCommands(_state.Commands);
    _controlsView->Nudge(direction);
    RaiseStateUpdateEvent();
    if (_state.Mode == static_cast<int>(Mode::Easy)) Play(ProcessCommands());
}

void MgFindawayStage::ChangeMode(bool isEasy) {
    if (!IsActiveStage()) return;
    _state.Mode = static_cast<int>(isEasy ? Mode::Easy : Mode::Hard);
    _controlsView->SetMode(isEasy);
    ClearCommands();
    Play(ResetPlayerPosition());
}

void MgFindawayStage::ClearCommands() {
    _state.Commands.clear();
    _state.CurrentCommand = -1;
    _controlsView->LoadCommands({});
    RaiseStateUpdateEvent();
}

Routine MgFindawayStage::ProcessCommands() {
    while (_state.CurrentCommand + 1 < static_cast<int>(_state.Commands.size())) {
        const int next = _state.CurrentCommand + 1;
        const WaypointData* link = CurrentWaypoint().GetNext(static_cast<Direction>(_state.Commands[next]));
        _controlsView->ShowProgress(next);
        if (!link || link->Obstacle) {
            if (link) co_await MoveToObstacle(*link);
            StopPlayerMoveSfx();
            ClearCommands();
            co_await ResetPlayerPosition();
            co_return;
        }
        _state.CurrentCommand = next;
        RaiseStateUpdateEvent();
        co_await MovePlayer(link->Waypoint->Object().Position());
    }
    StopPlayerMoveSfx();
    _controlsView->ShowProgress(-1);
    if (CheckWin()) {
        PlayIfSet(_onCompleteSfx);
    } else if (_state.Mode == static_cast<int>(Mode::Hard) ||
               static_cast<int>(_state.Commands.size()) == MgFindawayControlsView::MaxCommands) {
        co_await Tween::PunchAngle(_playerMark->Object(), 20, 0.5f).TiedTo(Object());  // it has run down
        ClearCommands();
        co_await ResetPlayerPosition();
    }
}

Routine MgFindawayStage::MovePlayer(Vec3 place) {
    if (_playerMoveSfx && !_isMoveHeard) AudioSystem::PlayEffectSound(_playerMoveSfx, true);
    _isMoveHeard = true;
    SceneObject& player = _playerMark->Object();
    const Vec2 way = place - player.Position();
    if (_facesItsWay) player.SetAngle(std::atan2(way.y, way.x) * 180 / Pi - 90);
    const float speed = MoveSpeed * Object().Scale().y;
    co_await Tween::Move(player, place, way.Length() / speed).Ease(Ease::Linear).TiedTo(Object());
}

void MgFindawayStage::StopPlayerMoveSfx() {
    if (_playerMoveSfx && _isMoveHeard) AudioSystem::StopEffect(_playerMoveSfx);
    _isMoveHeard = false;
}

// Half the way to where the obstacle is. One that has sprung before is only in the way.
Routine MgFindawayStage::MoveToObstacle(WaypointData link) {
    const int obstacle = IndexOf(_obstacles, link.Obstacle.Get());
    if (_state.Obstacles[obstacle]) co_return;
    const Vec3 from = _playerMark->Object().Position();
    const Vec2 way = link.Waypoint->Object().Position() - from, there = link.Obstacle->Object().Position() - from;
    const float length = way.Length();
    const float share = length > 0 ? (there.x * way.x + there.y * way.y) / (length * length) : 0;
    co_await MovePlayer(from + way * (0.5f * share));
    PlayIfSet(_obstacleSfx);
    co_await link.Obstacle->TriggerEffect();
    _state.Obstacles[obstacle] = true;
    RaiseStateUpdateEvent();
}

Routine MgFindawayStage::ResetPlayerPosition() {
    co_await Tween::Fade(_playerMark, 0, 0.25f).TiedTo(Object());
    _playerMark->Object().SetPosition(_waypoints.front()->Object().Position());
    _playerMark->Object().SetLocalAngle(_playerAngle);
    co_await Tween::Fade(_playerMark, 1, 0.25f).TiedTo(Object());
}

List<int> MgFindawayStage::FindWay() const {
    struct Arrival {
        const MgFindawayWaypoint* waypoint;
        List<int> orders;
    };
    std::vector<Arrival> arrivals{{_waypoints.front().Get(), {}}};
    for (std::size_t i = 0; i < arrivals.size(); ++i) {
        const Arrival here = arrivals[i];
        if (here.waypoint == _waypoints.back().Get()) return here.orders;
        for (const WaypointData& link : here.waypoint->Links()) {
            if (link.Obstacle || !link.Waypoint) continue;
            if (std::ranges::count(arrivals, link.Waypoint.Get(), &Arrival::waypoint)) continue;
            arrivals.push_back({link.Waypoint.Get(), here.orders});
            arrivals.back().orders.push_back(static_cast<int>(link.Direction));
        }
    }
    return {};
}

Routine MgFindawayStage::Skip(bool isChained) {
    if (!isChained) {
        StopPlayerMoveSfx();
        ClearCommands();
        co_await ResetPlayerPosition();
    }
    _state.Commands = FindWay();
    if (!_commandsToPlayOnSkip.empty()) {
        _state.Commands.clear();
        for (const Direction direction : _commandsToPlayOnSkip) _state.Commands.push_back(static_cast<int>(direction));
    }
    RaiseStateUpdateEvent();
    co_await ProcessCommands();
    CompleteIfWon();
}

}  // namespace MG::Findaway

REGISTER_COMPONENT(MG::Findaway::MgFindawayObstacle);
REGISTER_COMPONENT(MG::Findaway::MgFindawayWaypoint);
REGISTER_COMPONENT(MG::Findaway::MgFindawayTracks);
REGISTER_COMPONENT(MG::Findaway::MgFindawayControlsView);
REGISTER_COMPONENT(MG::Findaway::MgFindawayStage);
