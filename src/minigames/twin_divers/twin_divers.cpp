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

// How far a row can still go: -1 is to the left.
int MgReleaseFirstStage::FreeCells(int row, int way) const {
    const int first = static_cast<int>(_layout[row].find('#')), last = static_cast<int>(_layout[row].rfind('#'));
    const int end = static_cast<int>(_layout[row].size()) - 1;
    return way < 0 ? first + _state.Rows[row] : end - last - _state.Rows[row];
}

bool MgReleaseFirstStage::IsValid(const State& state) const {
    for (int row = 0; row <= Last(); ++row) {
        const int first = static_cast<int>(_layout[row].find('#')), last = static_cast<int>(_layout[row].rfind('#'));
        if (state.Rows[row] < -first || last + state.Rows[row] >= static_cast<int>(_layout[row].size())) return false;
    }
    return state.AxeY >= -1 && state.AxeY <= Last();
}

// Each row goes to the end at which everybody can pass.
MgReleaseState MgReleaseFirstStage::GetSolvedState() const {
    State state = _state;
    for (int row = 0; row <= Last(); ++row)
        for (const int way : {-1, 1}) {
            const int slid = _state.Rows[row] + way * FreeCells(row, way);
            const bool isOpen = std::ranges::none_of(_axeColumns, [&](int column) {
                const int cell = column - slid;
                return cell >= 0 && cell < static_cast<int>(_layout[row].size()) && _layout[row][cell] == '#';
            });
            if (isOpen) state.Rows[row] = slid;
        }
    state.AxeY = Last();
    return state;
}

Vec3 MgReleaseFirstStage::PlaceOfAxe(int axe, int level) const {
    const int under = level == Last() ? 1 : 0;  // in the water at last
    return _axeStarts[axe] + Vec3{0, -_scaler * static_cast<float>(level + 1 + under)};
}

void MgReleaseFirstStage::UpdateState(const State& state) {
    _wishes.Clear();
    _levels.assign(_setAxes.size(), state.AxeY);
    for (std::size_t i = 0; i < _setAxes.size(); ++i) {
        Tween::KillAllOf(*_setAxes[i]);
        _setAxes[i]->SetLocalPosition(PlaceOfAxe(static_cast<int>(i), state.AxeY));
    }
    for (std::size_t i = 0; i < _setRows.size(); ++i) {
        Tween::KillAllOf(*_setRows[i]);
        _setRows[i]->SetLocalPosition(_rowStarts[i] + Vec3{_scaler * static_cast<float>(state.Rows[i]), 0});
    }
    SetButtons(0);
}

// ---- play

void MgReleaseFirstStage::MoveRow(int row, int way) {
    if (!IsUnderWay()) return;
    _wishes.Add([this, row, way] { return Slide(row, way); });
    if (IsActiveStage()) Play(_wishes.Follow([this] { return CheckWin(); }));
}

int MgReleaseFirstStage::LevelOf(int axe) const {
    int level = _state.AxeY;
    while (level < Last() && !IsBusyCell(_axeColumns[axe], level + 1)) ++level;
    return level;
}

Routine MgReleaseFirstStage::Slide(int row, int way) {
    const int cells = row > _state.AxeY ? way * FreeCells(row, way) : 0;
    if (cells == 0) co_return;
    PlayIfSet(_slide);
    _state.Rows[row] += cells;
    co_await Tween::MoveLocalX(_setRows[row], _rowStarts[row].x + _scaler * static_cast<float>(_state.Rows[row]), 0.4f)
        .TiedTo(Object());
    Tween longest;
    int most = 0;
    for (int axe = 0; axe < static_cast<int>(_setAxes.size()); ++axe) {
        _levels[axe] = LevelOf(axe);
        const int fall = _levels[axe] - _state.AxeY;
        if (fall == 0) continue;
        const float seconds = 0.25f + 0.1f * static_cast<float>(fall);
        const Tween drop = Tween::MoveLocal(_setAxes[axe], PlaceOfAxe(axe, _levels[axe]), seconds)
                               .Ease(Ease::BounceOut)
                               .TiedTo(Object());
        if (fall > most) most = fall, longest = drop;
    }
    if (most > 0) PlayIfSet(_axeFall);
    const bool areLevel = std::ranges::count(_levels, _levels.front()) == static_cast<int>(_levels.size());
    if (!areLevel) co_return co_await ClimbUp(row, cells, longest);
    _state.AxeY = _levels.front();
    RaiseStateUpdateEvent();
    SetButtons(0.2f);
    co_await longest;
    if (CheckWin()) PlayIfSet(_splash);
}

// Somebody has fallen deeper than the others: this one move doesn't count, nor what was to follow it.
Routine MgReleaseFirstStage::ClimbUp(int row, int cells, Tween fall) {
    _state.Rows[row] -= cells;
    _wishes.Clear();
    co_await fall;
    co_await Seconds(0.8f);  // so that it is seen who stands where
    PlayIfSet(_apart);
    constexpr float Climb = 0.5f;
    for (int axe = 0; axe < static_cast<int>(_setAxes.size()); ++axe)
        Tween::MoveLocal(_setAxes[axe], PlaceOfAxe(axe, _state.AxeY), Climb).TiedTo(Object());
    co_await Seconds(Climb);
    PlayIfSet(_slide);
    co_await Tween::MoveLocalX(_setRows[row], _rowStarts[row].x + _scaler * static_cast<float>(_state.Rows[row]), 0.4f)
        .TiedTo(Object());
}

// Only where a row can still go.
void MgReleaseFirstStage::SetButtons(float seconds) {
    for (int row = 0; row <= Last(); ++row) {
        _leftButtons[row]->SetVisible(row > _state.AxeY && FreeCells(row, -1) > 0, seconds);
        _rightButtons[row]->SetVisible(row > _state.AxeY && FreeCells(row, 1) > 0, seconds);
    }
}

REGISTER_COMPONENT(MgReleaseFirstStage);
