#include "minigames/glow_worms/glow_worms.h"

#include "engine/base/report.h"
#include "engine/reflection/either_type.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/places.h"
#include "kits/sounds.h"
#include "scenes/actions/pointer_input.h"

// ---- the turf

void MgPoweroflightTile::SetOpen(bool isOpen) {
    if (_open)
        _open->SetActive(isOpen);
    else
        SetInputStepMethods::SetInput(Object(), isOpen);
}

namespace reflection {

static bool IsTable(const Json& json) {
    const auto* rows = json.AsList();
    return rows && !rows->empty() && rows->front().AsList();
}

const ValueType& Find(Tag<WantedFigures>) {
    static const EitherType s_type(&WantedFigures::rows, &WantedFigures::table, IsTable);
    return s_type;
}

}  // namespace reflection

void MgPoweroflightBoard::Draw() {
    if (!DefaultPosition.empty())
        DrawTable(static_cast<int>(DefaultPosition.size()), static_cast<int>(DefaultPosition[0].size()),
                  [](Cell) { return '.'; });
    for (const auto& tile : _tiles) TakeTile({tile->X, tile->Y}, '.', tile->Object());
}

void MgPoweroflightBoard::Generate() {
    for (int i = 0; i < Size().Count(); ++i) {
        SceneObject* taken = TakenTile(Size().CellAt(i));
        _all.emplace_back((taken ? *taken : Add(*_tile, Size().CellAt(i))).Get<MgPoweroflightTile>());
    }
    for (int i = 0; i < std::ssize(_figures); ++i) _figures[i]->Id = i;
    if (!_figures.empty()) return;
    const std::vector<SceneObject*> things = DefaultPosition.empty() ? LayOut() : std::vector<SceneObject*>();
    for (int row = 0; row < Size().rows; ++row)
        for (int column = 0; column < Size().columns; ++column) {
            const SceneObject* pattern = DefaultPosition.empty() ? nullptr : DefaultPosition[column][row].Get();
            SceneObject* thing = pattern          ? &Add(*pattern, {column, row})
                                 : things.empty() ? nullptr
                                                  : things[Size().IndexOf({column, row})];
            if (!thing) continue;
            _figures.emplace_back(thing->Get<MgPoweroflightFigure>());
            _figures.back()->DefaultX = column;
            _figures.back()->DefaultY = row;
            _figures.back()->Id = static_cast<int>(_figures.size()) - 1;
        }
}

int MgPoweroflightBoard::WantedType(Cell cell) const {
    if (!WinPositions.table.empty()) {
        const Ref<SceneObject>& wanted = WinPositions.table[cell.column][cell.row];
        return wanted ? wanted->Get<MgPoweroflightFigure>()->Type : -1;
    }
    const char sign = WinPositions.rows[cell.row][cell.column];
    return sign >= '0' && sign <= '9' ? sign - '0' : -1;
}

// ---- the window

void MgPoweroflightWindow::Show(std::function<void()> callBackFunc) {
    _onClose = std::move(callBackFunc);
    Object().SetActive(true);
    if (!_canvasGroup) _canvasGroup = CanvasGroup::Of(Object());
    _canvasGroup->SetAlpha(0);
    _canvasGroup->SetInteractable(true);  // it may have waited closed
    _canvasGroup->SetBlocksRaycasts(true);
    Tween::Fade(_canvasGroup, 1, 0.3f).TiedTo(Object());
}

void MgPoweroflightWindow::Hide() {
    if (!_onClose) return;
    Tween::Fade(_canvasGroup, 0, 0.3f).TiedTo(Object()).OnComplete([this, onClose = std::exchange(_onClose, {})] {
        Object().SetActive(false);
        onClose();
    });
}

void MgPoweroflightWindow::OnDisabled() { _onClose = {}; }

// ---- the state

void MgPoweroflightStage::Init() {
    _board->Generate();
    for (const auto& tile : _board->Tiles()) tile->OnClick.Add(this, &MgPoweroflightStage::OnClickTile);
    for (const auto& figure : _board->Figures()) {
        if (figure->Type != _mainTypeId) continue;
        if (_mainfigure) Report::Warning("not only one figure main on board!!!!!!!!! check figure");
        if (!_mainfigure) _mainfigure = figure;
    }
    Appear(_mainRoot);
    for (const auto& tile : _board->Tiles()) LieAbove(*_mainRoot, tile->Object());
    for (const auto& figure : _board->Figures()) LieAbove(*_mainRoot, figure->Object());
}

MgPoweroflightState MgPoweroflightStage::GetDefaultState() {
    const Grid& size = _board->Size();
    State state{{}, List<List<int>>(size.columns, List<int>(size.rows, _emptyValue))};
    for (const auto& figure : _board->Figures()) state.Map[figure->DefaultX][figure->DefaultY] = figure->Id;
    return state;
}

// Those of a type take its places in their own order.
MgPoweroflightState MgPoweroflightStage::GetSolvedState() const {
    State state = _state;
    std::vector<bool> isPlaced(_board->Figures().size());
    for (int i = 0; i < _board->Size().Count(); ++i) {
        const Cell cell = _board->Size().CellAt(i);
        int& id = state.Map[cell.column][cell.row] = _emptyValue;
        const int type = _board->WantedType(cell);
        for (const auto& figure : _board->Figures())
            if (id == _emptyValue && figure->Type == type && !isPlaced[figure->Id]) isPlaced[id = figure->Id] = true;
    }
    return state;
}

bool MgPoweroflightStage::IsValid(const State& state) const {
    std::vector<int> ids;
    for (const auto& column : state.Map)
        for (const int id : column)
            if (id != _emptyValue) ids.push_back(id);
    return ids.size() == _board->Figures().size() && IsArrangement(ids);
}

void MgPoweroflightStage::UpdateState(const State&) {
    Appear(_board);
    if (_window) _window->Object().SetActive(false);  // what it told is over
    for (int i = 0; i < _board->Size().Count(); ++i) {
        const Cell cell = _board->Size().CellAt(i);
        if (At(cell) == _emptyValue) continue;
        SceneObject& figure = _board->Figures()[At(cell)]->Object();
        figure.SetParent(&_board->Object());
        figure.SetLocalPosition(_board->PlaceOf(cell));
    }
    _mainRoot->SetLocalPosition(_board->PlaceOf(MainCell(), *_mainRoot));
    RefreshTargets(0);
}

Cell MgPoweroflightStage::MainCell() const {
    for (int i = 0; i < _board->Size().Count(); ++i)
        if (At(_board->Size().CellAt(i)) == _mainfigure->Id) return _board->Size().CellAt(i);
    return {};
}

bool MgPoweroflightStage::IsWanted(const Layout& map) const {
    for (int i = 0; i < _board->Size().Count(); ++i) {
        const Cell cell = _board->Size().CellAt(i);
        const int id = map.empty() ? _emptyValue : map[cell.column][cell.row];
        if ((id == _emptyValue ? -1 : _board->Figures()[id]->Type) != _board->WantedType(cell)) return false;
    }
    return true;
}

// All have met, but in another figure than the wanted one, wherever they are now.
bool MgPoweroflightStage::IsLost() {
    const std::vector<Cell> group = GetAllAttachedFigures();
    const Cell main = group.front();
    return group.size() == _board->Figures().size() &&
           !IsWanted(Shifted(group, {_mainfigure->DefaultX - main.column, _mainfigure->DefaultY - main.row}));
}

// ---- play

std::vector<int> MgPoweroflightStage::FindTargets() const {
    return _board->Size().Neighbours(MainCell(), Grid::FourWays);
}

void MgPoweroflightStage::ShowTargets(const std::vector<int>& places, float) {
    const auto& tiles = _board->Tiles();
    for (int i = 0; i < static_cast<int>(tiles.size()); ++i) tiles[i]->SetOpen(IndexOf(places, i) != -1);
}

void MgPoweroflightStage::OnClickTile(MgPoweroflightTile& tile) { Press(IndexOf(_board->Tiles(), &tile)); }

// The first one and whoever is linked to it by neighbours.
std::vector<Cell> MgPoweroflightStage::GetAllAttachedFigures() const {
    std::vector<Cell> group = {MainCell()};
    for (std::size_t i = 0; i < group.size(); ++i)
        for (const int neighbour : _board->Size().Neighbours(group[i], Grid::FourWays)) {
            const Cell cell = _board->Size().CellAt(neighbour);
            if (At(cell) != _emptyValue && std::find(group.begin(), group.end(), cell) == group.end())
                group.push_back(cell);
        }
    return group;
}

MgPoweroflightStage::Layout MgPoweroflightStage::Shifted(const std::vector<Cell>& group, Cell step) const {
    Layout map = _state.Map;
    for (const Cell cell : group) map[cell.column][cell.row] = _emptyValue;
    for (const Cell cell : group) {
        const Cell onto = cell + step;
        if (!_board->Size().Contains(onto)) return {};
        map[onto.column][onto.row] = At(cell);
    }
    return map;
}

Routine MgPoweroflightStage::GoTo(int place) {
    const Cell main = MainCell(), onto = _board->Size().CellAt(place);
    const Cell step{onto.column - main.column, onto.row - main.row};
    const std::vector<Cell> group = GetAllAttachedFigures();
    for (const Cell cell : group) _board->Figures()[At(cell)]->Object().SetParent(_mainRoot.Get());

    const Layout map = Shifted(group, step);
    if (map.empty()) {  // somebody would fall off the edge
        PlayIfSet(_idleClickAudio);
        const Vec2 punch{10.0f * static_cast<float>(step.column), -10.0f * static_cast<float>(step.row)};
        co_await Tween::PunchPosition(_mainRoot, punch, 1, {.vibrato = 5, .elasticity = 0.7f}).TiedTo(Object());
        co_return;
    }
    PlayIfSet(_clickAudio);
    co_await Tween::MoveLocal(_mainRoot, _board->PlaceOf(onto, *_mainRoot), 0.4f).TiedTo(Object());
    _state.Map = map;
}

void MgPoweroflightStage::Lose() {
    PlayIfSet(_failAudio);
    if (_window)
        _window->Show([this] { OnStageFailed(); });
    else
        OnStageFailed();
}

REGISTER_COMPONENT(MgPoweroflightFigure);
REGISTER_COMPONENT(MgPoweroflightTile);
REGISTER_COMPONENT(MgPoweroflightBoard);
REGISTER_COMPONENT(MgPoweroflightWindow);
REGISTER_COMPONENT(MgPoweroflightStage);
