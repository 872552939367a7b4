#include "minigames/twin_divers/twin_divers.h"

#include "engine/reflection/register.h"

#include <algorithm>

// ---- the state

void MgReleaseFirstStage::Init() {
    for (const auto& axe : _setAxes) _axeStarts.push_back(axe->LocalPosition());
    for (const auto& row : _setRows) _rowStarts.push_back(row->LocalPosition());
    const auto press = &PointerEventsHandler::OnMouseClick;
    Keep(_presses, TellNumbers(_leftButtons, press, [this](int row) { MoveRow(row, -1); }));
    Keep(_presses, TellNumbers(_rightButtons, press, [this](int row) { MoveRow(row, 1); }));
}

bool MgReleaseFirstStage::IsBusyCell(int column, int row) const {
    const int cell = column - _state.Rows[row];
    return cell >= 0 && cell < static_cast<int>(_layout[row].size()) && _layout[row][cell] == '#';
}

// The first and the last one. A row without any is like a full one: nothing of it can be slid.
static std::pair<int, int> BlocksOf(const std::string& row) {
    const std::size_t first = row.find('#');
    if (first == std::string::npos) return {0, static_cast<int>(row.size()) - 1};
    return {static_cast<int>(first), static_cast<int>(row.rfind('#'))};
}

// How far a row can still go: -1 is to the left.
int MgReleaseFirstStage::FreeCells(int row, int way) const {
    const auto [first, last] = BlocksOf(_layout[row]);
    const int end = static_cast<int>(_layout[row].size()) - 1;
    return way < 0 ? first + _state.Rows[row] : end - last - _state.Rows[row];
}

bool MgReleaseFirstStage::IsValid(const State& state) const {
    for (int row = 0; row <= Last(); ++row) {
        const auto [first, last] = BlocksOf(_layout[row]);
        if (state.Rows[row] < -first || last + state.Rows[row] >= static_cast<int>(_layout[row].size())) return false;
    }
    return state.AxeY >= -1 && state.AxeY <= Last();
}

Vec3 MgReleaseFirstStage::PlaceOfAxe(int axe, int level) const {
    return _axeStarts[axe] + Vec3{0, -_scaler * static_cast<float>(level + 1)};
}

Vec3 MgReleaseFirstStage::PlaceOfRow(int row, const State& state) const {
    return _rowStarts[row] + Vec3{_scaler * static_cast<float>(state.Rows[row]), 0};
}

void MgReleaseFirstStage::UpdateState(const State& state) {
    _falling = 0;
    _isSliding = false;
    _wishes.Clear();
    _levels.assign(_setAxes.size(), state.AxeY);
    for (int i = 0; i < static_cast<int>(_setAxes.size()); ++i) {
        Tween::KillAllOf(*_setAxes[i]);
        _setAxes[i]->SetLocalPosition(PlaceOfAxe(i, state.AxeY == Last() ? Last() + 1 : state.AxeY));
    }
    for (int i = 0; i <= Last(); ++i) {
        Tween::KillAllOf(*_setRows[i]);
        _setRows[i]->SetLocalPosition(PlaceOfRow(i, state));
    }
}

// ---- play

// What is pressed during a slide comes after it.
void MgReleaseFirstStage::MoveRow(int row, int way) {
    if (!IsUnderWay()) return;
    _wishes.Add([this, row, way] { return Slide(row, way); });
    if (!_isSliding) PlayOpen(SlideAll());
}

Routine MgReleaseFirstStage::SlideAll() {
    _isSliding = true;
    co_await _wishes.Follow([this] { return CheckWin(); });
    _isSliding = false;
}

int MgReleaseFirstStage::LevelOf(int axe) const {
    int level = _levels[axe];
    while (level < Last() && !IsBusyCell(_axeColumns[axe], level + 1)) ++level;
    return level;
}

// Rows that somebody has passed are locked. Others can be slid while they fall.
Routine MgReleaseFirstStage::Slide(int row, int way) {
    const bool isPassed = std::ranges::any_of(_levels, [row](int level) { return level >= row; });
    const int cells = isPassed ? 0 : FreeCells(row, way);
    if (cells == 0) co_return;
    PlayIfSet(way < 0 ? _leftButton : _rightButton);
    _state.Rows[row] += way * cells;
    co_await Tween::MoveLocal(_setRows[row], PlaceOfRow(row, _state), 1).TiedTo(Object());
    const int before = _falling;
    for (int axe = 0; axe < static_cast<int>(_setAxes.size()); ++axe)
        if (LevelOf(axe) != _levels[axe]) PlayOpen(Fall(axe));
    if (_falling > before) PlayIfSet(_axeFall);
    if (_falling == 0) RaiseStateUpdateEvent();
}

Routine MgReleaseFirstStage::Fall(int axe) {
    ++_falling;
    _levels[axe] = LevelOf(axe);
    co_await Tween::MoveLocal(_setAxes[axe], PlaceOfAxe(axe, _levels[axe]), 1).Ease(Ease::BounceOut).TiedTo(Object());
    --_falling;
    CheckAxes();
}

void MgReleaseFirstStage::CheckAxes() {
    if (std::ranges::count(_levels, _levels.front()) < static_cast<int>(_levels.size())) {
        PlayIfSet(_apart);
        return OnStageFailed();
    }
    if (_falling > 0) return;
    _state.AxeY = _levels.front();
    RaiseStateUpdateEvent();
}

Routine MgReleaseFirstStage::Farewell() {
    constexpr float Time = 1;
    for (int i = 0; i < static_cast<int>(_setAxes.size()); ++i)
        Tween::MoveLocal(_setAxes[i], PlaceOfAxe(i, Last() + 1), Time).TiedTo(Object());
    co_await Seconds(Time);
    PlayIfSet(_splash);
}

// ---- reset and skip

Routine MgReleaseFirstStage::Travel(State state) {
    constexpr float Time = 1;
    for (int i = 0; i < static_cast<int>(_setAxes.size()); ++i)
        Tween::MoveLocal(_setAxes[i], PlaceOfAxe(i, state.AxeY), Time).TiedTo(Object());
    for (int i = 0; i <= Last(); ++i) Tween::MoveLocal(_setRows[i], PlaceOfRow(i, state), Time).TiedTo(Object());
    co_await Seconds(Time);
}

// They fall through whatever is in their way.
Routine MgReleaseFirstStage::Skip(bool /*isChained*/) {
    _state.AxeY = Last();
    RaiseStateUpdateEvent();
    co_await Travel(_state);
    PlayIfSet(_axeFall);
    CompleteIfWon();
}

REGISTER_COMPONENT(MgReleaseFirstStage);
