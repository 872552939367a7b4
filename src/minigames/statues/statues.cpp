#include "minigames/statues/statues.h"

#include "core/own_size.h"
#include "engine/drawing/drawable.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/places.h"
#include "kits/sounds.h"

#include <map>

namespace {

constexpr float TWEEN_DURATION = 0.5f;

}  // namespace

// ---- the terrace

// What was drawn below all that stands there, as a floor, stays below.
void MmgBloodyaltarStage::Init() {
    const SceneObject* board = _figures.empty() ? nullptr : _figures.front()->Parent();
    const auto stands = [this](const SceneObject* thing) {
        return IndexOf(_figures, thing) != -1 || IndexOf(_obstacles, thing) != -1;
    };
    for (int i = 0; board && !stands(board->Children()[i]); ++i)
        if (board->Children()[i]->GetInChildren<Drawable>(Search::WithInactive)) _lowest = i + 1;
}

std::vector<int> MmgBloodyaltarStage::Flat(const std::vector<BoardPosition>& cells) {
    std::vector<int> positions;
    for (const BoardPosition& cell : cells) positions.insert(positions.end(), {cell.X, cell.Y});
    return positions;
}

Cell MmgBloodyaltarStage::CellOf(const List<int>& positions, int figure) {
    return {positions[2 * figure], positions[2 * figure + 1]};
}

bool MmgBloodyaltarStage::IsOpen(Cell cell) const {
    const auto isThere = [cell](const BoardPosition& obstacle) { return Cell{obstacle.X, obstacle.Y} == cell; };
    return Grid{_columnsCount, _rowsCount}.Contains(cell) &&
           std::none_of(_obstaclesPositions.begin(), _obstaclesPositions.end(), isThere);
}

// It may be slanted: cells follow its edges.
Vec3 MmgBloodyaltarStage::PlaceOf(Cell cell) const {
    const float across = (static_cast<float>(cell.column) + 0.5f) / static_cast<float>(_columnsCount);
    const float up = (static_cast<float>(cell.row) + 0.5f) / static_cast<float>(_rowsCount);
    const Vec2 bottom = Lerp(_bottomLeftCorner->LocalPosition(), _bottomRightCorner->LocalPosition(), across);
    const Vec2 top = Lerp(_topLeftCorner->LocalPosition(), _topRightCorner->LocalPosition(), across);
    return Lerp(bottom, top, up);
}

// The corners may be marked on a floor that lies elsewhere in the tree.
Vec3 MmgBloodyaltarStage::PlaceFor(const SceneObject& figure, Cell cell) const {
    return Home({PlaceOf(cell)}, _bottomLeftCorner->Parent()).For(figure).position;
}

// ---- the state

bool MmgBloodyaltarStage::IsValid(const State& state) const {
    for (int i = 0; i < static_cast<int>(_figures.size()); ++i) {
        if (!IsOpen(CellOf(state.Positions, i))) return false;
        for (int j = 0; j < i; ++j)
            if (CellOf(state.Positions, i) == CellOf(state.Positions, j)) return false;
    }
    return true;
}

void MmgBloodyaltarStage::UpdateState(const State& state) {
    SetFiguresObstaclesLayers(state.Positions);
    for (int i = 0; i < static_cast<int>(_figures.size()); ++i) {
        Appear(_figures[i])->SetLocalPosition(PlaceFor(*_figures[i], CellOf(state.Positions, i)));
        _figures[i]->SetLocalScale(OwnSize(*_figures[i]));
    }
}

// Those lower on the board stand before the others.
void MmgBloodyaltarStage::SetFiguresObstaclesLayers(const List<int>& positions) {
    std::multimap<float, SceneObject*, std::greater<>> standing;
    for (std::size_t i = 0; i < _figures.size(); ++i)
        standing.emplace(PlaceOf(CellOf(positions, static_cast<int>(i))).y, _figures[i].Get());
    for (std::size_t i = 0; i < _obstacles.size(); ++i)
        standing.emplace(PlaceOf({_obstaclesPositions[i].X, _obstaclesPositions[i].Y}).y, _obstacles[i].Get());
    int index = _lowest;
    for (const auto& [height, thing] : standing)
        if (thing) thing->SetSiblingIndex(index++);  // an obstacle may have no picture
}

// ---- play

void MmgBloodyaltarStage::OnArrowClick(const std::string& direction) {
    static const std::map<std::string, Cell> steps = {
        {"up", {0, 1}}, {"down", {0, -1}}, {"left", {-1, 0}}, {"right", {1, 0}}};
    const auto step = steps.find(direction);
    if (!IsActiveStage() || step == steps.end()) return;
    const std::vector<int> positions = Moved(step->second);
    if (positions != _state.Positions) Play(MoveFigures(positions));
}

// Two that want to go to one cell are sent back one by one, until nobody is in anybody's way.
std::vector<int> MmgBloodyaltarStage::Moved(Cell step) const {
    const int count = static_cast<int>(_figures.size());
    std::vector<Cell> from, onto;
    for (int i = 0; i < count; ++i) {
        from.push_back(CellOf(_state.Positions, i));
        onto.push_back(IsOpen(from[i] + step) ? from[i] + step : from[i]);
    }
    const auto sendOneBack = [&] {
        for (int i = 0; i < count; ++i)
            for (int j = i + 1; j < count; ++j)
                if (onto[i] == onto[j]) {
                    const int back = onto[i] == from[i] ? j : i;
                    onto[back] = from[back];
                    return true;
                }
        return false;
    };
    while (sendOneBack()) {
    }
    std::vector<int> positions;
    for (const Cell cell : onto) positions.insert(positions.end(), {cell.column, cell.row});
    return positions;
}

Routine MmgBloodyaltarStage::MoveFigures(List<int> positions) {
    SetFiguresObstaclesLayers(positions);
    PlayIfSet(_moveFiguresAudio);
    for (int i = 0; i < static_cast<int>(_figures.size()); ++i)
        Tween::MoveLocal(_figures[i], PlaceFor(*_figures[i], CellOf(positions, i)), TWEEN_DURATION).TiedTo(Object());
    co_await Seconds(TWEEN_DURATION);
    _state.Positions = std::move(positions);
    RaiseStateUpdateEvent();
}

// ---- reset and skip

Tween MmgBloodyaltarStage::ScaleFigures(float scale) {
    Sequence all;
    for (const auto& figure : _figures)
        all.Join(Tween::Scale(figure, OwnSize(*figure) * scale, TWEEN_DURATION).Ease(Ease::QuadOut));
    return all.TiedTo(Object());
}

void MmgBloodyaltarStage::SetVisibleForReset(bool isVisible, Callback onComplete) {
    if (isVisible)
        for (const auto& figure : _figures) figure->SetLocalScale({0, 0, 1});
    ScaleFigures(isVisible ? 1 : 0).OnComplete(std::move(onComplete));
}

Routine MmgBloodyaltarStage::Skip(bool /*isChained*/) {
    _state.Positions = Flat(_destinations);
    RaiseStateUpdateEvent();
    co_await ScaleFigures(0);
    UpdateState(_state);
    for (const auto& figure : _figures) figure->SetLocalScale({0, 0, 1});
    co_await ScaleFigures(1);
    CompleteIfWon();
}

REGISTER_COMPONENT(MmgBloodyaltarStage);
