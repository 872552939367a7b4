#include "minigames/young_ghost/young_ghost.h"

#include "engine/base/clock.h"
#include "engine/reflection/register.h"
#include "kits/presses.h"
#include "kits/sounds.h"

#include <cmath>
#include <utility>

namespace MG::Basementlabyrinth {

// ---- who is on patrol

void MgBasementlabyrinthEnemy::Init(const DrawnBoard& board) {
    const auto towards = [](int from, int onto) { return (onto > from) - (onto < from); };
    for (std::size_t i = 0; i < _corners.size(); ++i) {
        const auto [column, row] = _corners[(i + 1) % _corners.size()];
        for (Cell cell{_corners[i][0], _corners[i][1]}; cell != Cell{column, row};
             cell = cell + Cell{towards(cell.column, column), towards(cell.row, row)})
            _way.push_back(board.PlaceOf(cell));
    }
    _reach = 0.62f * (_way[1] - _way[0]).Length();
}

Vec2 MgBasementlabyrinthEnemy::PlaceAt(float animTime) const {
    const float cells = animTime / _secondsForACell;
    const std::size_t count = _way.size(), cell = static_cast<std::size_t>(cells);
    const Vec2 from = _way[cell % count], onto = _way[(cell + 1) % count];
    return from + (onto - from) * (cells - std::floor(cells));
}

void MgBasementlabyrinthEnemy::Show(float animTime) {
    _animTime = animTime;
    _body->SetLocalPosition(PlaceAt(animTime));
    _light->SetLocalPosition(LightAt(animTime));
    const float way = _light->LocalPosition().x - _body->LocalPosition().x;
    if (std::abs(way) > 1) _body->SetLocalScale({way < 0 ? -1.0f : 1.0f, 1, 1});
}

bool MgBasementlabyrinthEnemy::Touches(Vec2 place, float later) const {
    const float then = _animTime + later;
    return (PlaceAt(then) - place).Length() < _reach || (LightAt(then) - place).Length() < _reach;
}

// ---- the state

void MgBasementlabyrinthStage::Init() {
    for (const auto& enemy : _enemies) enemy->Init(*_board);
    for (int i = 0; i < static_cast<int>(_keysAndDoors.size()); ++i) {
        _keysAndDoors[i].Key->Object().SetLocalPosition(_board->PlaceOf(_board->Find(static_cast<char>('a' + i))));
        _keysAndDoors[i].Door->Object().SetLocalPosition(_board->PlaceOf(_board->Find(static_cast<char>('A' + i))));
    }
    _presses = TellNumbers(_arrows, &PointerEventsHandler::OnMouseClick, [this](int arrow) { OnArrowClick(arrow); });
}

State MgBasementlabyrinthStage::GetDefaultState() {
    const Cell start = _board->Find('S');
    return {{}, {start.column, start.row}, std::vector<int>(_keysAndDoors.size()), std::vector<float>(_enemies.size())};
}

State MgBasementlabyrinthStage::GetSolvedState() const {
    State state = _state;
    const Cell finish = _board->Find('F');
    state.CharPos = {finish.column, finish.row};
    state.KeysState.assign(_keysAndDoors.size(), 1);
    return state;
}

bool MgBasementlabyrinthStage::IsValid(const State& state) const {
    const char sign = _board->At({state.CharPos[0], state.CharPos[1]});
    return sign != '#' && sign != ' ' &&
           std::ranges::all_of(state.EnemiesAnimTime, [](float time) { return time >= 0; });
}

void MgBasementlabyrinthStage::UpdateState(const State& state) {
    _character->SetLocalPosition(_board->PlaceOf(CellNow()));
    Tween::Fade(_startled, 0, 0);
    _isCaught = false;
    for (std::size_t i = 0; i < _keysAndDoors.size(); ++i) {
        Tween::Fade(_keysAndDoors[i].Key, state.KeysState[i] ? 0 : 1, 0);
        Tween::Fade(_keysAndDoors[i].Door, state.KeysState[i] ? 0 : 1, 0);
    }
    for (std::size_t i = 0; i < _enemies.size(); ++i) _enemies[i]->Show(state.EnemiesAnimTime[i]);
}

// ---- on patrol

Routine MgBasementlabyrinthStage::Run() {
    while (true) {
        for (std::size_t i = 0; i < _enemies.size(); ++i) {
            float& time = _state.EnemiesAnimTime[i];
            time = std::fmod(time + Clock::Get().Delta(), _enemies[i]->RoundTime());
            _enemies[i]->Show(time);
            _isCaught |= _enemies[i]->Touches(_character->LocalPosition());
        }
        if (_isCaught) break;
        co_await NextFrame();
    }
    PlayIfSet(_caughtSound);
    Tween::Fade(_startled, 1, 0.1f);
    OnStageFailed();
}

// ---- a step

bool MgBasementlabyrinthStage::IsOpen(Cell cell) const {
    const char sign = _board->At(cell);
    const bool isDoor = sign >= 'A' && sign < static_cast<char>('A' + _keysAndDoors.size());
    return sign != '#' && sign != ' ' && (!isDoor || _state.KeysState[sign - 'A']);
}

void MgBasementlabyrinthStage::OnArrowClick(int direction) {
    if (IsActiveStage())
        Play(Walk(direction));
    else if (IsBusy())
        _next = direction;
}

// Whoever is in a hurry presses the next arrow before the step has ended.
Routine MgBasementlabyrinthStage::Walk(int direction) {
    constexpr std::array<Cell, 4> Ways = {{{0, -1}, {1, 0}, {0, 1}, {-1, 0}}};
    for (_next = -1; direction != -1 && !_isCaught && !CheckWin(); direction = std::exchange(_next, -1))
        if (const Cell onto = CellNow() + Ways[direction]; IsOpen(onto)) co_await StepOnto(onto);
}

Routine MgBasementlabyrinthStage::StepOnto(Cell onto) {
    PlayIfSet(_stepSound);
    const Vec3 from = _character->LocalPosition(), place = _board->PlaceOf(onto);
    co_await Tween::MoveLocal(*_character, place, _characterSpeed).Ease(Ease::Linear).TiedTo(Object());
    if (_isCaught) co_return;
    _state.CharPos = {onto.column, onto.row};
    const int key = _board->At(onto) - 'a';
    if (key >= 0 && key < static_cast<int>(_keysAndDoors.size()) && !_state.KeysState[key]) OnKeyFound(key);
    RaiseStateUpdateEvent();
    if (!CheckWin()) co_return;
    StopRun();  // nobody catches it any more: it is in the wall, and out on the other side
    co_await Tween::MoveLocal(*_character, place + (place - from), _characterSpeed * 2).TiedTo(Object());
}

void MgBasementlabyrinthStage::OnKeyFound(int key) {
    PlayIfSet(_keySound);
    _state.KeysState[key] = 1;
    Tween::Fade(_keysAndDoors[key].Key, 0, 0.2f);
    Tween::Fade(_keysAndDoors[key].Door, 0, 0.5f);
}

}  // namespace MG::Basementlabyrinth

REGISTER_COMPONENT(MG::Basementlabyrinth::MgBasementlabyrinthScheme);
REGISTER_COMPONENT(MG::Basementlabyrinth::MgBasementlabyrinthEnemy);
REGISTER_COMPONENT(MG::Basementlabyrinth::MgBasementlabyrinthStage);
