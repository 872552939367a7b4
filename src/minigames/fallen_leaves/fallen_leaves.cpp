#include "minigames/fallen_leaves/fallen_leaves.h"

#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/sounds.h"
#include "scenes/actions/pointer_input.h"

// ---- points and prints

void MgCluesresearchPoint::SetClickable(bool isClickable) {
    if (_target)
        _target->SetActive(isClickable);
    else
        SetInputStepMethods::SetInput(Object(), isClickable);
}

void MgCluesresearchTrace::SetClickable(bool isClickable) {
    TakePresses(Object(), isClickable);
    ShowIfSet(_next, {}, isClickable);
}

SceneObject* MgCluesresearchBoard::In(const Table& table, Cell cell) {
    if (cell.column >= std::ssize(table) || cell.row >= std::ssize(table[cell.column])) return nullptr;
    return table[cell.column][cell.row].Get();
}

void MgCluesresearchBoard::Draw() {
    const Table& table = _points.empty() ? DefaultPosition : _points;
    if (table.empty()) return;
    DrawTable(static_cast<int>(table.size()), static_cast<int>(table[0].size()), [](Cell) { return '.'; });
    for (int column = 0; column < std::ssize(_points); ++column)
        for (int row = 0; row < std::ssize(_points[column]); ++row)
            if (SceneObject* point = In(_points, {column, row})) TakeTile({column, row}, '.', *point);
}

void MgCluesresearchBoard::Generate() {
    for (int i = 0; i < Size().Count(); ++i) {
        SceneObject* point = In(_points, Size().CellAt(i));
        _allPoints.emplace_back((point ? *point : Add(*_point, Size().CellAt(i))).Get<MgCluesresearchPoint>());
    }
    const std::vector<SceneObject*> drawn = _points.empty() ? LayOut() : std::vector<SceneObject*>(Size().Count());
    for (int i = 0; i < Size().Count(); ++i) {
        const Cell cell = Size().CellAt(i);
        SceneObject* pile = drawn[i] ? drawn[i] : In(_trashes, cell);
        if (const SceneObject* pattern = In(DefaultPosition, cell); pattern && !pile) pile = &Add(*pattern, cell);
        if (!pile) continue;
        _piles.emplace_back(pile);
        _startCells.push_back(cell);
    }
}

bool MgCluesresearchBoard::IsAsleep(Cell cell) const {
    return std::ranges::any_of(_sleepers, [this, at = Vec2(PlaceOf(cell))](const auto& sleeper) {
        return (Object().ToWorld().InversePoint(sleeper->Position()) - at).Length() < 40;
    });
}

// ---- the state

void MgCluesresearchStage::Init() {
    _board->Generate();
    for (const auto& point : _board->Points()) point->OnClick.Add(this, &MgCluesresearchStage::OnClickPoint);
    for (const auto& trace : _traces) {
        trace->OnClick.Add(this, &MgCluesresearchStage::ClickTrace);
        trace->SetAddVisible(false);  // the terrace may be in view before it is played
        trace->SetClickable(false);
    }
}

MgCluesresearchState MgCluesresearchStage::GetDefaultState() {
    State state{{}, {}, std::vector<bool>(_traces.size())};
    for (const Cell cell : _board->StartCells()) state.Trashes.push_back({cell.column, cell.row});
    return state;
}

bool MgCluesresearchStage::IsValid(const State& state) const {
    return std::all_of(state.Trashes.begin(), state.Trashes.end(), [this](const Position& at) {
        return _board->Size().Contains({at.X, at.Y});
    });
}

// The terrace that is played comes into view; one that is done makes room for the next.
void MgCluesresearchStage::UpdateState(const State& state) {
    if (_mainRoot) {
        const Vec2 view = SheetOf(*_mainRoot).origin, way = view - Vec2(Object().Position());
        _mainRoot->SetPosition(Vec2(_mainRoot->Position()) + way);
        if (CheckWin() && _isNeedToMoveDownOnWin) _mainRoot->SetPosition(PlaceOfNext());
    }

    Appear(_board);
    for (std::size_t i = 0; i < state.Trashes.size(); ++i) {
        _board->Trashes()[i]->SetActive(!PointsWinCheck() && !CheckWin());
        _board->Trashes()[i]->SetLocalPosition(
            _board->PlaceOf({state.Trashes[i].X, state.Trashes[i].Y}, *_board->Trashes()[i]));
    }
    SetTraces(PointsWinCheck() && !_autoClickTraces);
    RefreshTargets(0);
}

Vec2 MgCluesresearchStage::PlaceOfNext() const {
    return Vec2(_mainRoot->Position()) - _mainRoot->ToWorld().Direction({0, _stageOffset});
}

bool MgCluesresearchStage::PointsWinCheck() const {
    return std::all_of(_state.Trashes.begin(), _state.Trashes.end(),
                       [this](const Position& at) { return at == _state.Trashes.front(); });
}

bool MgCluesresearchStage::AreTracesFollowed() const {
    return std::find(_state.Traces.begin(), _state.Traces.end(), false) == _state.Traces.end();
}

// ---- sweeping

// Of each way only the nearest pile, with all leaves in it.
std::vector<int> MgCluesresearchStage::GetNearbyTrashes(Cell cell) const {
    std::vector<int> nearby;
    for (const Cell way : Grid::FourWays)
        for (Cell at = cell + way; _board->Size().Contains(at); at = at + way) {
            const std::size_t before = nearby.size();
            for (std::size_t i = 0; i < _state.Trashes.size(); ++i)
                if (_state.Trashes[i] == Position{at.column, at.row}) nearby.push_back(static_cast<int>(i));
            if (nearby.size() > before) break;
        }
    return nearby;
}

// Empty ones between at least two piles, where nobody sleeps.
std::vector<int> MgCluesresearchStage::FindTargets() const {
    std::vector<int> places;
    if (AreTracesFollowed()) return places;
    for (int i = 0; i < _board->Size().Count(); ++i) {
        const Cell cell = _board->Size().CellAt(i);
        const std::vector<int> nearby = GetNearbyTrashes(cell);
        const bool isTaken = std::find(_state.Trashes.begin(), _state.Trashes.end(), Position{cell.column, cell.row}) !=
                             _state.Trashes.end();
        const bool areSeveral = std::any_of(nearby.begin(), nearby.end(), [&](int pile) {
            return _state.Trashes[pile] != _state.Trashes[nearby.front()];
        });
        if (!isTaken && areSeveral && !_board->IsAsleep(cell)) places.push_back(i);
    }
    return places;
}

void MgCluesresearchStage::ShowTargets(const std::vector<int>& places, float) {
    const auto& points = _board->Points();
    for (int i = 0; i < static_cast<int>(points.size()); ++i) points[i]->SetClickable(IndexOf(places, i) != -1);
}

void MgCluesresearchStage::OnClickPoint(MgCluesresearchPoint& point) { Press(IndexOf(_board->Points(), &point)); }

Routine MgCluesresearchStage::GoTo(int place) {
    _setLeavesAudio.PlayRandomClip();
    const Cell cell = _board->Size().CellAt(place);
    const std::vector<int> nearby = GetNearbyTrashes(cell);
    Sequence sweep;
    for (const int pile : nearby) {
        SceneObject& leaves = *_board->Trashes()[pile];
        const Vec3 onto = _board->PlaceOf(cell, leaves);
        sweep.Join(Tween::MoveLocal(leaves, onto, (Vec2(onto) - Vec2(leaves.LocalPosition())).Length() / _speed));
    }
    co_await sweep.TiedTo(Object());

    for (const int pile : nearby) _state.Trashes[pile] = {cell.column, cell.row};
    RaiseStateUpdateEvent();
    if (!PointsWinCheck()) {
        if (FindTargets().empty()) co_await Shudder();
        co_return;
    }
    co_await SendLeavesOff();
    SetTraces(!_autoClickTraces);
    if (_autoClickTraces) co_await FollowAll();
}

// They don't come together any more.
Routine MgCluesresearchStage::Shudder() {
    PlayIfSet(_stuckAudio);
    Sequence shudder;
    for (const auto& leaves : _board->Trashes()) shudder.Join(Tween::PunchPosition(leaves, {14, 0}, 0.5f));
    co_await shudder.TiedTo(Object());
}

Routine MgCluesresearchStage::SendLeavesOff() {
    for (const auto& leaves : _board->Trashes()) {
        PlayIfSet(_leavesOutAudio);
        Tween::MoveY(leaves, leaves->Position().y - 768, 1).Ease(Ease::QuadIn).TiedTo(Object());
    }
    co_await Seconds(1);
    for (const auto& leaves : _board->Trashes()) leaves->SetActive(false);
}

// ---- following the prints

// The next one can be pressed.
void MgCluesresearchStage::SetTraces(bool activate) {
    for (std::size_t i = 0; i < _traces.size(); ++i) {
        _traces[i]->SetAddVisible(_state.Traces[i]);
        _traces[i]->SetClickable(activate && !_state.Traces[i]);
        activate &= _state.Traces[i];
    }
}

void MgCluesresearchStage::ClickTrace(MgCluesresearchTrace& trace) {
    if (!IsActiveStage()) return;
    Follow(IndexOf(_traces, &trace));
    if (CheckWin()) Play(Win());
}

void MgCluesresearchStage::Follow(int trace) {
    _traceClicksAudio.PlayRandomClip();
    _state.Traces[trace] = true;
    RaiseStateUpdateEvent();
    SetTraces(!_autoClickTraces);
}

Routine MgCluesresearchStage::FollowAll() {
    for (std::size_t i = 0; i < _traces.size(); ++i) {
        if (_state.Traces[i]) continue;
        co_await Seconds(0.25f);
        Follow(static_cast<int>(i));
    }
    co_await Win();
}

// Somebody left while they were followed.
Routine MgCluesresearchStage::Run() {
    if (_autoClickTraces && PointsWinCheck()) Play(FollowAll());
    co_return;
}

Routine MgCluesresearchStage::Win() {
    if (_mainRoot && _isNeedToMoveDownOnWin) {
        PlayIfSet(_nextStageAudio);
        co_await Tween::Move(_mainRoot, PlaceOfNext(), 0.5f).TiedTo(Object());
    }
}

Routine MgCluesresearchStage::Skip(bool /*isChained*/) {
    _state.Traces.assign(_traces.size(), true);
    RaiseStateUpdateEvent();
    RefreshTargets(0);
    if (!PointsWinCheck()) co_await SendLeavesOff();
    SetTraces(true);
    co_await Win();
    CompleteIfWon();
}

REGISTER_COMPONENT(MgCluesresearchPoint);
REGISTER_COMPONENT(MgCluesresearchTrace);
REGISTER_COMPONENT(MgCluesresearchBoard);
REGISTER_COMPONENT(MgCluesresearchStage);
