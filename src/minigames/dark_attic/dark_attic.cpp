#include "minigames/dark_attic/dark_attic.h"

#include "engine/content/instantiate.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/sounds.h"

#include <algorithm>
#include <utility>

namespace MG::Atticrenovation {

namespace {
constexpr float EachTile = 0.1f;  // for light on its way
}

void MgAtticrenovationTile::SetLit(bool isLit, float seconds, float delay) {
    if (_dark) FadeLight(_dark, !isLit, seconds).Delay(delay);
}

void MgAtticrenovationBoard::Draw() {
    if (!CustomCellDrawing.empty())
        DrawTable(static_cast<int>(CustomCellDrawing.size()), static_cast<int>(CustomCellDrawing[0].size()),
                  [&](Cell cell) { return CustomCellDrawing[cell.column][cell.row] ? '#' : '.'; });
}

std::vector<std::pair<Cell, SceneObject*>> MgAtticrenovationBoard::Tiles() {
    std::vector<std::pair<Cell, SceneObject*>> tiles;
    for (int column = 0; column < std::ssize(_tiles); ++column)
        for (int row = 0; row < std::ssize(_tiles[column]); ++row)
            tiles.emplace_back(Cell{column, row}, _tiles[column][row].Get());
    if (!_tiles.empty()) return tiles;
    const std::vector<SceneObject*> drawn = LayOut();
    for (int i = 0; i < std::ssize(drawn); ++i) tiles.emplace_back(Size().CellAt(i), drawn[i]);
    return tiles;
}

// ---- the state

void MgAtticrenovationStage::Init() {
    PutAway(_lightImage);
    for (const auto& [cell, tile] : _board->Tiles()) {
        if (!tile) continue;
        _tiles.emplace_back(tile);
        _cells.push_back(cell);
    }
    _lights.resize(_dragables.size());
    Base::Init();
}

int MgAtticrenovationStage::SlotOf(int lamp) const {
    const Position place = _state.Positions[lamp];
    const auto cell = std::ranges::find(_cells, Cell{place.X, place.Y});
    return cell == _cells.end() ? -1 : static_cast<int>(cell - _cells.begin());
}

void MgAtticrenovationStage::Put(int lamp, int tile) {
    _state.Positions[lamp] = tile == -1 ? Position{} : Position{_cells[tile].column, _cells[tile].row};
}

bool MgAtticrenovationStage::IsValid(const State& state) const {
    for (std::size_t i = 0; i < state.Positions.size(); ++i) {
        const Position place = state.Positions[i];
        if (place == Position{}) continue;
        if (std::ranges::find(_cells, Cell{place.X, place.Y}) == _cells.end()) return false;
        if (std::count(state.Positions.begin(), state.Positions.end(), place) > 1) return false;
    }
    return true;
}

void MgAtticrenovationStage::UpdateState(const State& state) {
    Appear(_board);
    Base::UpdateState(state);
    for (int tile = 0; tile < static_cast<int>(_tiles.size()); ++tile) SetLit(tile, false, 0);
    for (int lamp = 0; lamp < static_cast<int>(_dragables.size()); ++lamp) {
        TakeLight(lamp, 0);
        SpreadLight(lamp, 0);
    }
}

bool MgAtticrenovationStage::CheckWin() {
    const std::vector<char> lit = GetLitTiles();
    return std::ranges::find(lit, false) == lit.end();
}

// ---- play

void MgAtticrenovationStage::OnTaken(MgAtticrenovationDragable& lamp) {
    PlayIfSet(_startDragAudio);
    TakeLight(IndexOf(_dragables, &lamp), 0.2f);
}

void MgAtticrenovationStage::OnDropped(MgAtticrenovationDragable&) { PlayIfSet(_dropAudio); }

Routine MgAtticrenovationStage::Settle(MgAtticrenovationDragable& lamp, int tile) {
    const Place to = tile == -1 ? lamp.Home() : PlaceOn(*_tiles[tile], lamp.Object());
    co_await Fly(lamp, tile, (Vec2(to.position) - Vec2(lamp.Object().LocalPosition())).Length() / _speed);
    co_await Seconds(SpreadLight(IndexOf(_dragables, &lamp), EachTile));
}

// The lamps go back in the dark, so that everybody sees them find their places.
Routine MgAtticrenovationStage::Skip(bool /*isChained*/) {
    co_await Tween::Fade(Board(), 0, FadeTime());
    _state = GetDefaultState();
    UpdateState(_state);
    co_await Tween::Fade(Board(), 1, FadeTime());
    _state = GetSolvedState();
    std::vector<RoutineHandle> lamps;
    for (int lamp = 0; lamp < static_cast<int>(_dragables.size()); ++lamp) lamps.push_back(StartRoutine(Shine(lamp)));
    for (const RoutineHandle& lamp : lamps) co_await lamp;
    RaiseStateUpdateEvent();
    CompleteIfWon();
}

Routine MgAtticrenovationStage::Shine(int lamp) {
    co_await Fly(*_dragables[lamp], SlotOf(lamp), 0.4f);
    co_await Seconds(SpreadLight(lamp, EachTile));
}

// ---- the light

std::array<std::vector<int>, 4> MgAtticrenovationStage::GetVisibleTiles(int lamp) const {
    static constexpr std::array<Cell, 4> Ways{{{-1, 0}, {1, 0}, {0, -1}, {0, 1}}};
    std::array<std::vector<int>, 4> runs;
    const int own = SlotOf(lamp);
    for (std::size_t way = 0; own != -1 && way < Ways.size(); ++way) {
        for (Cell cell = _cells[own];; cell = cell + Ways[way]) {
            const auto tile = std::ranges::find(_cells, cell);
            if (tile == _cells.end()) break;
            runs[way].push_back(static_cast<int>(tile - _cells.begin()));
        }
    }
    return runs;
}

std::vector<char> MgAtticrenovationStage::GetLitTiles(int exceptLamp) const {
    std::vector<char> lit(_tiles.size());
    for (int lamp = 0; lamp < static_cast<int>(_dragables.size()); ++lamp) {
        if (lamp == exceptLamp) continue;
        for (const std::vector<int>& run : GetVisibleTiles(lamp))
            for (const int tile : run) lit[tile] = true;
    }
    return lit;
}

float MgAtticrenovationStage::SpreadLight(int lamp, float secondsForEach) {
    static constexpr std::array<std::pair<FillMethod, int>, 4> Wipes{{{FillMethod::Horizontal, 1},
                                                                      {FillMethod::Horizontal, 0},
                                                                      {FillMethod::Vertical, 0},
                                                                      {FillMethod::Vertical, 1}}};
    const std::array<std::vector<int>, 4> runs = GetVisibleTiles(lamp);
    float longest = 0;
    for (std::size_t way = 0; way < runs.size(); ++way) {
        float time = 0;
        for (const int tile : runs[way]) {
            SceneObject& light = Instantiate(*_lightImage, _tiles[tile].Get());
            Appear(light);
            const Ref<Tintable> look = OwnPicture(light);  // its pattern may lie there unseen
            if (look && look->GetColor().a == 0) look->SetColor(look->GetColor().WithAlpha(1));
            auto& picture = light.Need<Fillable>();
            picture.SetFill(Wipes[way].first, Wipes[way].second);
            picture.SetFillAmount(0);
            FillTo(picture, 1, secondsForEach).Ease(Ease::Linear).Delay(time);
            _lights[lamp].emplace_back(light);
            SetLit(tile, true, secondsForEach, time);
            time += secondsForEach;
        }
        longest = std::max(longest, time);
    }
    return longest;
}

// What no other lamp lights is dark again.
void MgAtticrenovationStage::TakeLight(int lamp, float seconds) {
    for (const auto& light : std::exchange(_lights[lamp], {}))
        Tween::Fade(OwnPicture(*light), 0, seconds).OnComplete([light] { World::Get().Destroy(*light); });
    const std::vector<char> lit = GetLitTiles(lamp);
    for (int tile = 0; tile < static_cast<int>(_tiles.size()); ++tile)
        if (!lit[tile]) SetLit(tile, false, seconds);
}

void MgAtticrenovationStage::SetLit(int tile, bool isLit, float seconds, float delay) const {
    if (auto* cover = _tiles[tile]->Get<MgAtticrenovationTile>()) cover->SetLit(isLit, seconds, delay);
}

}  // namespace MG::Atticrenovation

REGISTER_COMPONENT(MG::Atticrenovation::MgAtticrenovationTile);
REGISTER_COMPONENT(MG::Atticrenovation::MgAtticrenovationDragable);
REGISTER_COMPONENT(MG::Atticrenovation::MgAtticrenovationBoard);
REGISTER_COMPONENT(MG::Atticrenovation::MgAtticrenovationStage);
