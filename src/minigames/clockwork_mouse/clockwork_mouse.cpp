#include "minigames/clockwork_mouse/clockwork_mouse.h"

#include "engine/reflection/register.h"
#include "engine/ui/image.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <algorithm>
#include <cmath>

namespace MG::Findaway {

namespace {

constexpr float MoveSpeed = 200;  // a second

constexpr std::array<Cell, 4> Steps = {{{-1, 0}, {1, 0}, {0, -1}, {0, 1}}};

}  // namespace

// ---- the tracks

void MgFindawayObstacle::SetTriggered(bool isTriggered) {
    _ready->SetActive(!isTriggered);
    _sprung->SetActive(isTriggered);
}

Routine MgFindawayObstacle::TriggerEffect() {
    SetTriggered(true);
    co_await Tween::PunchScale(Object(), {0.35f, 0.35f, 0}, 0.5f).TiedTo(Object());
}

void MgFindawayTracks::Init() {
    const std::vector<SceneObject*> things = LayOut();
    for (int i = 0; i < static_cast<int>(things.size()); ++i) {
        if (!things[i]) continue;
        _obstacles.emplace_back(things[i]->Get<MgFindawayObstacle>());
        _obstacleCells.push_back(i);
    }
}

WaypointData MgFindawayTracks::GetNext(int waypoint, Direction direction) const {
    const Cell step = Steps[static_cast<int>(direction)];
    const char across = step.column ? '|' : '-';
    WaypointData link;
    for (Cell cell = Size().CellAt(waypoint) + step; At(cell) != ' ' && At(cell) != across; cell = cell + step) {
        const int index = Size().IndexOf(cell);
        if (At(cell) == 'x') link.Obstacle = IndexOf(_obstacleCells, index);
        if (At(cell) == 'o' || At(cell) == 'S' || At(cell) == 'F') {
            link.Waypoint = index;
            return link;
        }
    }
    return {};
}

std::vector<int> MgFindawayTracks::GetWay(int from, int onto) const {
    const auto links = [this](int waypoint) {
        std::vector<int> next;
        for (int i = 0; i < 4; ++i)
            if (const WaypointData link = GetNext(waypoint, static_cast<Direction>(i));
                link.Waypoint != -1 && link.Obstacle == -1)
                next.push_back(link.Waypoint);
        return next;
    };
    std::vector<int> orders;
    for (const int next : Reach(from, Size().Count(), links).WayTo(onto)) {
        for (int i = 0; i < 4; ++i)
            if (GetNext(from, static_cast<Direction>(i)).Waypoint == next) {
                orders.push_back(i);
                break;
            }
        from = next;
    }
    return orders;
}

// ---- where orders are written

void MgFindawayControlsView::Init() {
    if (!_presses.empty()) return;  // another stage has done it
    _presses = TellNumbers(_arrowBtns, &PointerEventsHandler::OnMouseClick, [this](int direction) {
        PlayIfSet(_arrowClickSfx);
        OnCommandAdd(direction);
    });
    _presses.push_back(_goBtn->OnMouseClick.Listen([this](PointerEventsHandler&) { OnGoClick(); }));
    _presses.push_back(
        _easyModeTgl->OnMouseClick.Listen([this](PointerEventsHandler&) { OnEasyModeToggle(!_isEasyMode); }));
}

void MgFindawayControlsView::SetMode(bool isEasy) {
    _isEasyMode = isEasy;
    _easyModeOn->SetActive(isEasy);
    CanvasGroup& go = CanvasGroup::Of(_goBtn->Object());  // it has nothing to say then
    go.SetAlpha(isEasy ? 0.4f : 1);
    go.SetBlocksRaycasts(!isEasy);
}

void MgFindawayControlsView::LoadCommands(const std::vector<int>& directions) {
    for (std::size_t i = 0; i < _commandImgs.size(); ++i) {
        _commandImgs[i]->Object().SetActive(i < directions.size());
        if (i < directions.size()) _commandImgs[i]->SetSprite(_directionSprites[directions[i]]);
    }
    ShowProgress(-1);
}

void MgFindawayControlsView::ShowProgress(int command) {
    for (int i = 0; i < MaxCommands(); ++i)
        _commandImgs[i]->Object().SetLocalScale(i == command ? Vec3{1.3f, 1.3f, 1} : Vec3{1, 1, 1});
}

// ---- the state

void MgFindawayStage::Init() {
    _controlsView->Init();
    _tracks->Init();
    _orders.push_back(_controlsView->OnCommandAdd.Listen([this](int direction) { AddCommand(direction); }));
    _orders.push_back(_controlsView->OnGoClick.Listen([this] {
        if (IsActiveStage()) Play(ProcessCommands(MoveSpeed));
    }));
    _orders.push_back(_controlsView->OnEasyModeToggle.Listen([this](bool isEasy) { ChangeMode(isEasy); }));
}

// The mode stays as it was chosen, for the next stage, too.
State MgFindawayStage::GetDefaultState() {
    const Mode mode = _controlsView->IsEasyMode() ? Mode::Easy : Mode::Hard;
    return {{}, static_cast<int>(mode), std::vector<bool>(_tracks->Obstacles().size()), {}, -1};
}

bool MgFindawayStage::IsValid(const State& state) const {
    const int count = static_cast<int>(state.Commands.size());
    return (state.Mode == 0 || state.Mode == 1) && count <= _controlsView->MaxCommands() &&
           state.CurrentCommand >= -1 && state.CurrentCommand < count &&
           std::ranges::all_of(state.Commands, [](int direction) { return direction >= 0 && direction < 4; });
}

int MgFindawayStage::CurrentWaypoint() const {
    int waypoint = _tracks->Start();
    for (int i = 0; i <= _state.CurrentCommand; ++i) {
        const WaypointData link = _tracks->GetNext(waypoint, static_cast<Direction>(_state.Commands[i]));
        if (link.Waypoint == -1 || link.Obstacle != -1) return _tracks->Start();  // nobody saves that
        waypoint = link.Waypoint;
    }
    return waypoint;
}

bool MgFindawayStage::CheckWin() {
    return _state.CurrentCommand + 1 == static_cast<int>(_state.Commands.size()) &&
           CurrentWaypoint() == _tracks->Goal();
}

void MgFindawayStage::UpdateState(const State& state) {
    const bool isEasy = state.Mode == static_cast<int>(Mode::Easy);
    if (!isEasy && !CheckWin()) _state.CurrentCommand = -1;  // what is written waits to be followed
    _playerMark->Object().SetLocalPosition(_tracks->PlaceOfWaypoint(CurrentWaypoint()));
    _playerMark->Object().SetLocalAngle(0);
    _playerMark->SetAlpha(1);
    for (std::size_t i = 0; i < state.Obstacles.size(); ++i) _tracks->Obstacles()[i]->SetTriggered(state.Obstacles[i]);
    if (IsUnderWay()) ShowOrders();
}

void MgFindawayStage::BeginStage(Callback onComplete) {
    ShowOrders();
    StageShell::BeginStage(std::move(onComplete));
}

void MgFindawayStage::ShowOrders() {
    _controlsView->LoadCommands(_state.Commands);
    _controlsView->SetMode(_state.Mode == static_cast<int>(Mode::Easy));
}

// ---- orders

void MgFindawayStage::AddCommand(int direction) {
    if (!IsActiveStage() || static_cast<int>(_state.Commands.size()) >= _controlsView->MaxCommands()) return;
    _state.Commands.push_back(direction);
    _controlsView->LoadCommands(_state.Commands);
    RaiseStateUpdateEvent();
    if (_state.Mode == static_cast<int>(Mode::Easy)) Play(ProcessCommands(MoveSpeed));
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

Routine MgFindawayStage::ProcessCommands(float speed) {
    while (_state.CurrentCommand + 1 < static_cast<int>(_state.Commands.size())) {
        const int next = _state.CurrentCommand + 1;
        const WaypointData link = _tracks->GetNext(CurrentWaypoint(), static_cast<Direction>(_state.Commands[next]));
        _controlsView->ShowProgress(next);
        if (link.Waypoint == -1 || link.Obstacle != -1) {
            if (link.Obstacle != -1) co_await MoveToObstacle(link, speed);
            ClearCommands();
            co_await ResetPlayerPosition();
            co_return;
        }
        _state.CurrentCommand = next;
        RaiseStateUpdateEvent();
        co_await MovePlayer(_tracks->PlaceOfWaypoint(link.Waypoint), speed);
    }
    _controlsView->ShowProgress(-1);
    if (CheckWin()) {
        PlayIfSet(_onCompleteSfx);
    } else if (_state.Mode == static_cast<int>(Mode::Hard) ||
               static_cast<int>(_state.Commands.size()) == _controlsView->MaxCommands()) {
        co_await Tween::PunchAngle(_playerMark->Object(), 20, 0.5f).TiedTo(Object());  // it has run down
        ClearCommands();
        co_await ResetPlayerPosition();
    }
}

Routine MgFindawayStage::MovePlayer(Vec2 place, float speed) {
    PlayIfSet(_playerMoveSfx);
    SceneObject& player = _playerMark->Object();
    const Vec2 way = place - player.LocalPosition();
    player.SetLocalAngle(std::atan2(way.y, way.x) * 180 / Pi - 90);
    co_await Tween::MoveLocal(player, place, way.Length() / speed).Ease(Ease::Linear).TiedTo(Object());
}

// One that has sprung before is only in the way.
Routine MgFindawayStage::MoveToObstacle(WaypointData link, float speed) {
    if (_state.Obstacles[link.Obstacle]) co_return;
    const Ref<MgFindawayObstacle> obstacle = _tracks->Obstacles()[link.Obstacle];
    const Vec2 from = _playerMark->Object().LocalPosition();
    co_await MovePlayer(from + (obstacle->Object().LocalPosition() - from) * 0.5f, speed);
    PlayIfSet(_obstacleSfx);
    co_await obstacle->TriggerEffect();
    _state.Obstacles[link.Obstacle] = true;
    RaiseStateUpdateEvent();
}

Routine MgFindawayStage::ResetPlayerPosition() {
    co_await Tween::Fade(_playerMark, 0, 0.25f).TiedTo(Object());
    _playerMark->Object().SetLocalPosition(_tracks->PlaceOfWaypoint(_tracks->Start()));
    _playerMark->Object().SetLocalAngle(0);
    co_await Tween::Fade(_playerMark, 1, 0.25f).TiedTo(Object());
}

Routine MgFindawayStage::Skip(bool isChained) {
    if (!isChained) {
        ClearCommands();
        co_await ResetPlayerPosition();
    }
    _state.Commands = _tracks->GetWay(_tracks->Start(), _tracks->Goal());
    RaiseStateUpdateEvent();
    co_await ProcessCommands(MoveSpeed * 2);
    CompleteIfWon();
}

}  // namespace MG::Findaway

REGISTER_COMPONENT(MG::Findaway::MgFindawayObstacle);
REGISTER_COMPONENT(MG::Findaway::MgFindawayTracks);
REGISTER_COMPONENT(MG::Findaway::MgFindawayControlsView);
REGISTER_COMPONENT(MG::Findaway::MgFindawayStage);
