#include "minigames/draught/draught.h"

#include "core/own_size.h"
#include "engine/animation/animator.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/acting.h"
#include "kits/needed.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"

#include <algorithm>

namespace MG::Snakecatch {

// ---- where it wants to go

namespace {

std::array<int, 6> Neighbours(int index, int columns) {
    const bool isOdd = index / columns % 2 == 1;
    const std::array<int, 6> offsets = isOdd ? std::array{-1, 1, -(columns + 1), -columns, columns - 1, columns}
                                             : std::array{-1, 1, -columns, -columns + 1, columns, columns + 1};
    std::array<int, 6> neighbours{};
    for (int i = 0; i < 6; ++i) neighbours[i] = index + offsets[i];
    return neighbours;
}

}  // namespace

std::vector<int> GetBestWay(const std::vector<cellType>& map, int columns, int figurine) {
    const int count = static_cast<int>(map.size()), far = count;
    const auto isExit = [&](int cell) { return map[cell] == cellType::win || map[cell] == cellType::lose; };
    std::vector<int> cost(count, far);
    cost[figurine] = 0;

    const auto findExit = [&] {
        for (int steps = 0; steps < far; ++steps)
            for (int cell = 0; cell < count; ++cell) {
                if (cost[cell] != steps) continue;
                for (const int next : Neighbours(cell, columns)) {
                    if (next < 0 || next >= count) continue;
                    if (cost[next] == far && (isExit(next) || map[next] == cellType::empty)) cost[next] = steps + 1;
                    if (isExit(next)) return next;
                }
            }
        return -1;
    };
    const int exit = findExit();
    if (exit == -1) return {};

    // Back from the exit, always to the cell that is reached soonest.
    std::vector<int> way = {exit};
    while (way.back() != figurine) {
        int nearest = way.back();
        for (const int next : Neighbours(way.back(), columns))
            if (next >= 0 && next < count && cost[next] < cost[nearest]) nearest = next;
        way.push_back(nearest);
    }
    std::ranges::reverse(way);
    return way;
}

// ---- the floor

void CellController::SetLayer(int layer) {
    for (const auto& sprite : _sprites) sprite->SetSortingOrder(sprite->SortingOrder() + layer);
}

Routine ActiveCellController::PlayAnimation(std::string name) {
    auto* animator = Object().Get<Animator>();
    const auto clip = animator ? animator->FindClip(name) : nullptr;
    if (!clip) co_return;
    animator->Play(name);
    co_await Seconds(clip->length);
}

void ActiveCellController::ShowEnd(const std::string& name) {
    auto* animator = Object().Get<Animator>();
    if (!animator || !animator->FindClip(name)) return;
    animator->PlayFrom(name, 1);
    animator->Advance(0);
}

SceneObject* ActiveCellController::ThingFor(int number) const {
    return _things.empty() ? nullptr : _things[number % _things.size()].Get();
}

void ActiveCellController::ShowThing(const SceneObject* thing) {
    for (const auto& one : _things) one->SetActive(one.Get() == thing);
}

Routine ActiveCellController::BlockCell(int number) {
    SceneObject* thing = ThingFor(number);
    if (!thing) return PlayAnimation(_blockCellAnimationName);
    ShowThing(thing);
    constexpr float Time = 0.35f;
    const Vec3 size = OwnSize(*thing);
    thing->SetLocalScale(size * 1.5f);
    Tween::Scale(*thing, size, Time).Ease(Ease::BounceOut).TiedTo(Object());
    return [](float seconds) -> Routine { co_await Seconds(seconds); }(Time);
}

void ActiveCellController::Reset(bool isBlocked, int number, bool wasFigurines) {
    ShowThing(isBlocked ? ThingFor(number) : nullptr);
    if (auto* animator = Object().Get<Animator>()) animator->ResetToDefaults();
    if (wasFigurines) ShowEnd(_exitFirurineAnimationName);
    if (isBlocked) ShowEnd(_blockCellAnimationName);
}

void ActiveCellController::SetOnTheWay(bool isOnTheWay, float seconds) { ShowIfSet({}, _step, isOnTheWay, seconds); }

// ---- the state

void SnakecatchController::Init() {
    if (_board)
        TakeDrawnBoard();
    else
        TakeMap();
    _presses = TellNumbers<ActiveCellController, PointerEventsHandler>(_cells, &PointerEventsHandler::OnMouseClick,
                                                                       [this](int cell) { Press(cell); });
}

void SnakecatchController::TakeDrawnBoard() {
    const Grid& drawn = _board->Size();
    const std::vector<SceneObject*> cells = _board->LayOut();
    _columns = drawn.columns;
    for (int i = 0; i < drawn.Count(); ++i) {
        const Cell cell{i % _columns, i / _columns};
        SceneObject* object = cells[drawn.IndexOf(cell)];
        _cells.emplace_back(object ? object->Get<ActiveCellController>() : nullptr);
        const char sign = _board->At(cell);
        _types.push_back(sign == 'W'   ? cellType::win
                         : sign == 'L' ? cellType::lose
                         : sign == '#' ? cellType::obstacle
                                       : cellType::empty);
        if (sign == 'S') _start = i;
    }
}

void SnakecatchController::TakeMap() {
    for (int i = 0; i < std::ssize(Needed(_map)); ++i) {
        CellController& cell = *_map[i];
        if (setLayersAutomatically) cell.SetLayer(i);
        if (cell.Type() == cellType::figurine) _start = i;
        _cells.emplace_back(dynamic_cast<ActiveCellController*>(&cell));
        _types.push_back(IndexOf(_winCells, &cell) != -1     ? cellType::win
                         : IndexOf(_loseCells, &cell) != -1  ? cellType::lose
                         : cell.Type() == cellType::figurine ? cellType::empty
                                                             : cell.Type());
    }
}

Vec3 SnakecatchController::PlaceFor(const SceneObject& thing, int cell) const {
    if (_board) return _board->PlaceOf({cell % _columns, cell / _columns}, thing);
    const Vec2 place = PlaceOn(_map[cell]->Object(), thing).position;
    return {place.x, place.y, thing.LocalPosition().z};
}

bool SnakecatchController::IsValid(const State& state) const {
    std::vector<int> taken = state.BlocedCellIndexes;
    taken.push_back(state.FigurineIndex);
    return IsArrangement(taken, static_cast<int>(_cells.size())) && _types[state.FigurineIndex] != cellType::obstacle &&
           std::ranges::all_of(state.BlocedCellIndexes, [this](int cell) { return static_cast<bool>(_cells[cell]); });
}

State SnakecatchController::GetSolvedState() const {
    State state = _state;
    List<int> exits;
    for (int i = 0; i < static_cast<int>(_cells.size()); ++i)
        if (_types[i] == cellType::win) exits.push_back(i);
    state.FigurineIndex = exits[exits.size() / 2];
    std::erase(state.BlocedCellIndexes, state.FigurineIndex);
    return state;
}

void SnakecatchController::UpdateState(const State& state) {
    _isOffended = false;
    Appear(_board);
    for (int i = 0; i < static_cast<int>(_cells.size()); ++i)
        if (_cells[i]) _cells[i]->Reset(IndexOf(state.BlocedCellIndexes, i) != -1, i, i == _start);
    if (_cells[state.FigurineIndex]) StartRoutine(_cells[state.FigurineIndex]->EnterFigurine());
    if (_figurine) {
        _figurine->SetActive(true);
        _figurine->SetLocalPosition(PlaceFor(*_figurine, state.FigurineIndex));
        _figurine->SetLocalScale(OwnSize(*_figurine));
    }
    RefreshTargets(0);
}

// ---- what it has in mind is shown

std::vector<int> SnakecatchController::WayOfFigurine() const {
    std::vector<cellType> map;
    for (int i = 0; i < static_cast<int>(_cells.size()); ++i)
        map.push_back(IndexOf(_state.BlocedCellIndexes, i) != -1 ? cellType::blocked : _types[i]);
    return GetBestWay(map, _columns, _state.FigurineIndex);
}

std::vector<int> SnakecatchController::FindTargets() const {
    std::vector<int> cells;
    for (int i = 0; i < static_cast<int>(_cells.size()); ++i)
        if (_cells[i] && IndexOf(_state.BlocedCellIndexes, i) == -1) cells.push_back(i);
    return cells;
}

void SnakecatchController::ShowTargets(const std::vector<int>& cells, float seconds) {
    for (int i = 0; i < static_cast<int>(_cells.size()); ++i)
        if (_cells[i]) _cells[i]->SetOpen(IndexOf(cells, i) != -1, seconds);
    LookAhead(seconds);
}

void SnakecatchController::LookAhead(float seconds) {
    const bool isOnItsWay = !_isOffended && _types[_state.FigurineIndex] == cellType::empty;
    const std::vector<int> way = isOnItsWay ? WayOfFigurine() : std::vector<int>();
    for (int i = 0; i < static_cast<int>(_cells.size()); ++i)
        if (_cells[i]) _cells[i]->SetOnTheWay(IndexOf(way, i) > 0, seconds);
    if (_aim) _aim->SetActive(!way.empty());
    if (way.empty()) return;
    if (_aim) _aim->SetLocalPosition(PlaceFor(*_aim, way.back()));
    if (!_figurine) return;
    const float ahead = PlaceFor(*_figurine, way[1]).x - PlaceFor(*_figurine, way[0]).x;
    const Vec3 size = OwnSize(*_figurine);
    _figurine->SetLocalScale({ahead < 0 ? -size.x : size.x, size.y, size.z});
}

// ---- a turn

Routine SnakecatchController::GoTo(int cell) {
    const State before = _state;
    _isOffended = cell == _state.FigurineIndex;  // it is ticklish
    if (_isOffended) co_return;
    const List<Asset<AudioClip>>& own = _cells[cell]->ClickSounds();
    _clicks.Play(own.empty() ? _clickSounds : own);
    _state.BlocedCellIndexes.push_back(cell);
    const std::vector<int> way = WayOfFigurine();
    LookAhead(0.2f);
    co_await _cells[cell]->BlockCell(cell);
    _isOffended = way.empty();  // shut in
    if (_isOffended) {
        _state = before;
        co_return;
    }

    PlayIfSet(_stepSound);
    if (_cells[way[0]]) co_await _cells[way[0]]->ExitFigurine();
    _state.FigurineIndex = way[1];
    if (_figurine) co_await Tween::JumpLocal(*_figurine, PlaceFor(*_figurine, way[1]), 16, 1, 0.35f).TiedTo(Object());
    if (_cells[way[1]]) co_await _cells[way[1]]->EnterFigurine();
}

void SnakecatchController::Lose() { StartRoutine(Fail()); }

Routine SnakecatchController::Fail() {
    const InputLock::Token lock = InputLock::Get().Take(&_isOffended);
    PlayIfSet(_loseSound);
    auto* animator = Object().Get<Animator>();
    if (const auto clip = animator ? animator->FindClip(_loseAnimationName) : nullptr) {
        animator->Play(_loseAnimationName);
        co_await Seconds(clip->length);
    }
    if (_figurine && _isOffended) co_await Tween::PunchAngle(*_figurine, 25, 0.9f).TiedTo(Object());
    if (_figurine && !_isOffended) co_await Tween::Scale(*_figurine, 0, 0.6f).TiedTo(Object());  // out and away
    OnStageFailed();
}

}  // namespace MG::Snakecatch

REGISTER_COMPONENT(MG::Snakecatch::CellController);
REGISTER_COMPONENT(MG::Snakecatch::ActiveCellController);
REGISTER_COMPONENT(MG::Snakecatch::SnakecatchController);
