#include "minigames/way_home/way_home.h"

#include "engine/content/instantiate.h"
#include "engine/drawing/particle_system.h"
#include "engine/reflection/at_least_one_type.h"
#include "engine/reflection/register.h"
#include "engine/ui/ui_rect.h"
#include "interface/pointer_enter_handler.h"
#include "kits/acting.h"
#include "kits/pictures.h"
#include "kits/places.h"
#include "kits/presses.h"
#include "kits/sounds.h"
#include "kits/strand.h"
#include "scenes/actions/pointer_input.h"

#include <array>

// ---- the album

void MgAlbum1Stage1Item::SetClicked(bool isClicked, bool needAnim) {
    const float seconds = needAnim ? 0.5f : 0;
    FadeLight(_icon, !isClicked, seconds);
    FadeLight(_taskTargetIcon, isClicked, seconds);
    TakePresses(Object(), !isClicked);
}

void MgAlbum1Stage1Controller::Init() {
    _home = Object().LocalPosition();
    PutAway(_clickEffect);
    _presses = TellNumbers(_items, &PointerEventsHandler::OnMouseClick, [this](int item) { Press(item); });
}

void MgAlbum1Stage1Controller::UpdateState(const MgAlbum1StageState& state) {
    if (!CheckWin()) Object().SetLocalPosition(_home);  // the whole game may begin anew
    MgAlbum1OnceStage::UpdateState(state);
}

Routine MgAlbum1Stage1Controller::Do(int item) {
    ProcessBubbleClick(item);
    if (CheckWin()) co_await Seconds(0.5f);
}

void MgAlbum1Stage1Controller::ProcessBubbleClick(int item) {
    if (_clickEffect) {
        SceneObject& effect = Instantiate(_clickEffect->Object(), &Object());
        effect.SetPosition(_items[item]->Object().Position());
        effect.SetActive(true);
    }
    _items[item]->SetClicked(true, true);
    SetDone(item);
}

Routine MgAlbum1Stage1Controller::Skip(bool /*isChained*/) {
    for (int i = 0; i < Count(); ++i) {
        if (IsDone(i)) continue;
        ProcessBubbleClick(i);
        co_await Seconds(0.25f);
    }
    co_await Seconds(0.35f);
    CompleteIfWon();
}

Routine MgAlbum1Stage1Controller::Farewell() {
    Tween::MoveX(Object(), -512, 0.5f).TiedTo(Object());
    co_return;
}

// ---- the map

namespace {
void Tint(const PointerEventsHandler& tile, float alpha) {
    if (alpha > 0) Appear(tile.Object());
    const Ref<Tintable> picture = OwnPicture(tile.Object());
    picture->SetColor(picture->GetColor().WithAlpha(alpha));
}
}  // namespace

void MgAlbum1Stage2Controller::Init() {
    _presses = TellNumbers(_mapTiles, &PointerEventsHandler::OnMouseClick, [this](int tile) { Press(tile); });
    _grid = {_columnsCount, static_cast<int>(_mapTiles.size()) / _columnsCount, Grid::ByRows};
    _tileHighlightersGroup->SetBlocksRaycasts(false);  // they lie on the tiles
    PutAway(_road);
    HideWay();
}

void MgAlbum1Stage2Controller::HideWay() {
    for (const auto& light : {_targetHighlight, _taskPanelHighlighter}) Conceal(light);
    for (const auto& group : {_tileHighlightersGroup, _roadsGroup}) Tween::Fade(group, 0, 0);
}

bool MgAlbum1Stage2Controller::IsValid(const State& state) const {
    return IsArrangement(state.Steps, static_cast<int>(_mapTiles.size())) && IndexOf(state.Steps, TileAt(0)) == -1;
}

void MgAlbum1Stage2Controller::UpdateState(const State& state) {
    for (const auto& road : std::exchange(_usedRoads, {})) _roadsPool.Push(*road);
    _usedTiles.clear();
    _hasMistakes = false;
    for (const auto& tile : _mapTiles) Tint(*tile, 0);
    SetTileVisible(TileAt(_correctOrder.size() - 1), 1);
    SetTileUsed(TileAt(0), false);
    for (const int tile : state.Steps) SetTileUsed(tile, false);
    RefreshTargets(0);
    MoveTaskHighlighter(0);
}

void MgAlbum1Stage2Controller::BeginStage(Callback onComplete) {
    TargetStage::BeginStage([this, onComplete = std::move(onComplete)] {
        if (_targetHighlight) Tween::Fade(_targetHighlight, 1, 0.5f);
        Tween::Fade(_tileHighlightersGroup, 1, 0.5f);
        ShowIfSet({}, _roadsGroup, true);
        if (_taskPanelHighlighter) Tween::Fade(_taskPanelHighlighter, 1, 0);
        onComplete();
    });
}

int MgAlbum1Stage2Controller::TileAt(std::size_t step) const { return IndexOf(_mapTiles, _correctOrder[step].Get()); }

// ---- a step

std::vector<int> MgAlbum1Stage2Controller::FreeNeighbours(int tile) const {
    static constexpr std::array<Cell, 4> Ways = {{{-1, 0}, {1, 0}, {0, -1}, {0, 1}}};
    std::vector<int> free = _grid.Neighbours(_grid.CellAt(tile), Ways);
    std::erase_if(free, [this](int next) { return IndexOf(_usedTiles, next) != -1; });
    return free;
}

bool MgAlbum1Stage2Controller::IsAtEdge(int tile) const {
    const Cell cell = _grid.CellAt(tile);
    return cell.column == 0 || cell.column == _grid.columns - 1 || cell.row == 0 || cell.row == _grid.rows - 1;
}

std::vector<int> MgAlbum1Stage2Controller::FindTargets() const {
    const int last = _usedTiles.back();
    const bool isOver = _hasMistakes ? IsAtEdge(last) : _usedTiles.size() == _correctOrder.size();
    return isOver ? std::vector<int>() : FreeNeighbours(last);
}

void MgAlbum1Stage2Controller::ShowTargets(const std::vector<int>& tiles, float /*seconds*/) {
    for (std::size_t i = 0; i < _tileHighlighters.size(); ++i) {
        SceneObject& highlighter = *_tileHighlighters[i];
        highlighter.SetActive(i < tiles.size());
        if (i < tiles.size())
            highlighter.SetLocalPosition(PlaceOn(_mapTiles[tiles[i]]->Object(), highlighter).position);
    }
    for (int i = 0; i < _grid.Count(); ++i)
        if (auto* hover = _mapTiles[i]->Object().Get<PointerEnterHandler>())
            hover->SetCursorType(IndexOf(tiles, i) == -1 ? CURSORTYPE::DEFAULT : CURSORTYPE::FINGER);
}

Routine MgAlbum1Stage2Controller::GoTo(int tile) {
    PlayIfSet(_tileClickSfx);
    SetTileUsed(tile, true);
    _state.Steps.push_back(tile);
    MoveTaskHighlighter(0.25f);
    co_return;
}

void MgAlbum1Stage2Controller::SetTileUsed(int tile, bool isAnimated) {
    SetTileVisible(tile, 1);
    if (!_usedTiles.empty()) DrawRoad(_usedTiles.back(), tile, isAnimated);
    _usedTiles.push_back(tile);
    for (const int next : FreeNeighbours(tile)) SetTileVisible(next, 0.5f);
    const std::size_t step = _usedTiles.size() - 1;
    _hasMistakes |= step >= _correctOrder.size() || TileAt(step) != tile;
}

// The target can always be seen.
void MgAlbum1Stage2Controller::SetTileVisible(int tile, float alpha) {
    const bool isTarget = tile == TileAt(_correctOrder.size() - 1);
    Tint(*_mapTiles[tile], isTarget ? 1 : alpha);
}

Strand& MgAlbum1Stage2Controller::MakeRoad() {
    Strand& road = Strand::Of(Instantiate(_road->Object(), _roadsGroup ? &_roadsGroup->Object() : &Object()));
    SetInputStepMethods::SetInput(road.Object(), false);
    road.Object().SetActive(true);
    return road;
}

void MgAlbum1Stage2Controller::DrawRoad(int from, int to, bool isAnimated) {
    if (!_road) return;
    Strand& road = _roadsPool.Pop();
    _usedRoads.emplace_back(road);
    const Vec2 start = _mapTiles[from]->Object().Position(), end = _mapTiles[to]->Object().Position();
    road.Stretch(start, isAnimated ? start : end);
    if (isAnimated)
        Tween::Range(road, start, end, 0.25f, [&road, start](Vec2 reached) {
            road.Stretch(start, reached);
        }).TiedTo(road);
}

void MgAlbum1Stage2Controller::MoveTaskHighlighter(float seconds) {
    if (!_taskPanelHighlighter || _taskPanelItems.empty()) return;
    const auto& task = _taskPanelItems[_state.Steps.size() % _taskPanelItems.size()];
    SceneObject& highlighter = ObjectWith(*_taskPanelHighlighter);
    Tween::MoveLocal(highlighter, PlaceOn(*task, highlighter).position, seconds);
}

void MgAlbum1Stage2Controller::Lose() {
    PlayIfSet(_failedSfx);
    OnStageFailed();
}

// ---- reset and skip

void MgAlbum1Stage2Controller::SetVisibleForReset(bool isVisible, Callback onComplete) {
    StartRoutine(FadeWay(isVisible, std::move(onComplete)));
}

Routine MgAlbum1Stage2Controller::FadeWay(bool isVisible, Callback onComplete) {
    constexpr float FadeTime = 0.5f;
    ShowIfSet({}, _roadsGroup, isVisible, FadeTime);
    Tween::Fade(_tileHighlightersGroup, isVisible ? 1 : 0, FadeTime);
    if (_taskPanelHighlighter) Tween::Fade(_taskPanelHighlighter, isVisible ? 1 : 0, FadeTime);
    co_await Seconds(FadeTime);
    if (onComplete) onComplete();
}

Routine MgAlbum1Stage2Controller::Skip(bool isChained) {
    if (!isChained) co_await FadeWay(false, {});
    ChangeTo(GetDefaultState());
    co_await FadeWay(true, {});
    for (std::size_t i = 1; i < _correctOrder.size(); ++i) {
        co_await GoTo(TileAt(i));
        RefreshTargets(0);
        RaiseStateUpdateEvent();
        co_await Seconds(0.25f);
    }
    CompleteIfWon();
}

REGISTER_COMPONENT(MgAlbum1Stage1Item);
REGISTER_COMPONENT(MgAlbum1Stage1Controller);
REGISTER_COMPONENT(MgAlbum1Stage2Controller);
