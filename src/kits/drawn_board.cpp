#include "kits/drawn_board.h"

#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "kits/acting.h"
#include "kits/needed.h"

namespace reflection {

class BoardOffsetType final : public ValueType {
    void Read(void* value, const Json& json, Reading& reading) const override {
        Vec2& way = static_cast<BoardOffset*>(value)->way;
        if (!json.AsInt() && !json.AsFloat()) return TypeOf<Vec2>().Read(&way, json, reading);
        TypeOf<float>().Read(&way.x, json, reading);
        way.y = way.x;
    }
    Json Write(const void* value) const override {
        return TypeOf<Vec2>().Write(&static_cast<const BoardOffset*>(value)->way);
    }
    void Copy(void* to, const void* from, const Twins&) const override {
        *static_cast<BoardOffset*>(to) = *static_cast<const BoardOffset*>(from);
    }
};

const ValueType& Find(Tag<BoardOffset>) {
    static const BoardOffsetType s_type;
    return s_type;
}

}  // namespace reflection

const Board& DrawnBoard::Signs() const {
    if (_signs) return *_signs;
    const_cast<DrawnBoard*>(this)->Draw();  // when it is first asked for, whoever was made before
    return _signs.emplace(Needed(_layout), Grid::ByColumns);
}

void DrawnBoard::DrawTable(int columns, int rows, const std::function<char(Cell)>& signAt) {
    _layout.assign(rows, std::string(columns, ' '));
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) _layout[row][column] = signAt({column, row});
}

void DrawnBoard::TakeTile(Cell cell, char sign, SceneObject& tile) {
    if (cell.column < 0 || cell.row < 0) return;
    _layout.resize(std::max<std::size_t>(_layout.size(), cell.row + 1));
    std::string& row = _layout[cell.row];
    row.resize(std::max<std::size_t>(row.size(), cell.column + 1), ' ');
    row[cell.column] = sign;
    _laidOut[{cell.column, cell.row}] = tile;
}

void DrawnBoard::TakeCells(const CellRows& cells, const std::function<char(Cell, const SceneObject&)>& signOf) {
    std::size_t columns = 0;
    for (const auto& row : cells) columns = std::max(columns, row.size());
    DrawTable(static_cast<int>(columns), static_cast<int>(cells.size()), [](Cell) { return ' '; });
    for (int row = 0; row < std::ssize(cells); ++row)
        for (int column = 0; column < std::ssize(cells[row]); ++column)
            if (const Ref<SceneObject>& tile = cells[row][column])
                TakeTile({column, row}, signOf({column, row}, *tile), *tile);
}

SceneObject* DrawnBoard::TakenTile(Cell cell) const {
    const auto tile = _laidOut.find({cell.column, cell.row});
    return tile == _laidOut.end() ? nullptr : tile->second.Get();
}

void DrawnBoard::LowerOddColumns() {
    if (_oddColumns == Vec2()) _oddColumns.y = -_offsetY.value_or(_offset.way.y) / 2;
}

// It may lie beside it.
static Vec2 SeenFrom(const SceneObject& sheet, const SceneObject& mark) {
    if (mark.Parent() == &sheet) return mark.LocalPosition();
    return sheet.ToWorld().InversePoint(mark.Position());
}

void DrawnBoard::Span(const SceneObject& upperLeft, const SceneObject& bottomLeft, const SceneObject& upperRight) {
    SceneObject& sheet = upperLeft.Parent() ? *upperLeft.Parent() : Object();
    if (&sheet != &Object()) _sheet = sheet;
    const Vec2 corner = SeenFrom(sheet, upperLeft);
    const float width = SeenFrom(sheet, upperRight).x - corner.x, height = corner.y - SeenFrom(sheet, bottomLeft).y;
    const Vec2 way{width / static_cast<float>(_layout[0].size()), height / static_cast<float>(_layout.size())};
    _offset = {way};
    _pivot = {{corner.x + way.x / 2, corner.y - way.y / 2}, nullptr};
}

Cell DrawnBoard::Find(char sign) const {
    const std::vector<int> cells = Signs().All(sign);
    return cells.empty() ? Cell{-1, -1} : Size().CellAt(cells.front());
}

Vec3 DrawnBoard::PlaceOf(Cell cell) const {
    Signs();
    if (const SceneObject* tile = TakenTile(cell)) return Object().ToWorld().InversePoint(tile->Position());
    const Vec2 shift = (cell.column % 2 ? _oddColumns : Vec2()) + (cell.row % 2 ? _oddRows : Vec2());
    const Vec2 first = _pivot.mark ? SeenFrom(Object(), *_pivot.mark) : _pivot.place;
    const Vec2 way{_offsetX.value_or(_offset.way.x), _offsetY.value_or(_offset.way.y)};
    const Vec2 place = first + Vec2{static_cast<float>(cell.column), -static_cast<float>(cell.row)} * way + shift;
    if (!_sheet) return place;
    return Object().ToWorld().InversePoint(_sheet->ToWorld().Point(place));
}

Vec3 DrawnBoard::PlaceOf(Cell cell, const SceneObject& thing) const {
    const Vec3 place = PlaceOf(cell);
    if (thing.Parent() == &Object()) return place;
    const Vec2 inWorld = Object().ToWorld().Point(place);
    return thing.Parent() ? Vec2(thing.Parent()->ToWorld().InversePoint(inWorld)) : inWorld;
}

const SceneObject* DrawnBoard::PatternAt(Cell cell) const {
    const auto pattern = _patterns.find({At(cell)});
    return pattern == _patterns.end() ? nullptr : pattern->second.Get();
}

SceneObject& DrawnBoard::Add(const SceneObject& pattern, Cell cell) {
    SceneObject& object = Instantiate(pattern, &Object());
    object.SetName(pattern.Name() + "_" + std::to_string(cell.column) + "_" + std::to_string(cell.row));
    object.SetLocalPosition(PlaceOf(cell));
    object.SetActive(true);  // its pattern may stand beside the board, switched off
    const bool isTile = std::ranges::any_of(_laidOut, [&](const auto& tile) { return tile.second.Get() == &pattern; });
    if (!isTile) PutAway(const_cast<SceneObject&>(pattern));
    return object;
}

std::vector<SceneObject*> DrawnBoard::LayOut() {
    std::vector<SceneObject*> things(Size().Count());
    for (int row = 0; row < Size().rows; ++row)
        for (int column = 0; column < Size().columns; ++column) {
            const Cell cell{column, row};
            if (SceneObject* tile = TakenTile(cell))
                things[Size().IndexOf(cell)] = tile;
            else if (const SceneObject* pattern = PatternAt(cell))
                things[Size().IndexOf(cell)] = &Add(*pattern, cell);
        }
    return things;
}

REGISTER_COMPONENT(DrawnBoard);
