#pragma once

#include "engine/base/list.h"
#include "engine/objects/component.h"
#include "kits/board.h"
#include "kits/marked_place.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <map>
#include <optional>

class ValueType;

// From cell to cell, across and down; scenes may write one number for both.
struct BoardOffset {
    Vec2 way{100, 100};
};

namespace reflection {

template <class T>
struct Tag;
const ValueType& Find(Tag<BoardOffset>);

}  // namespace reflection

// A board that its scene draws as text. What stands on a cell is a copy of the pattern of its sign, if it has one:
//
//     "_layout": ["o.o", "BoE"], "_pivot": [-100, 50], "_offset": [100, 100],
//     "_patterns": { "o": "prefab:minigames/frog_leaf", … }
//
// Hexagons lie between each other: there every other column is shifted, or every other row.
//
// Cells may lie in the scene, too, named row by row; where there is none, the board has a hole.
using CellRows = List<List<Ref<SceneObject>>>;

class DrawnBoard : public Component {
    BOOST_DESCRIBE_CLASS(DrawnBoard, (Component), (), (),
                         (_layout, _rowsCount, _columnsCount, _pivot, _offset, _offsetX, _offsetY, _oddColumns,
                          _oddRows, _patterns))

public:
    const Grid& Size() const { return Signs().Cells(); }
    char At(Cell cell) const { return Signs().At(cell); }     // ' ' beside the board
    Cell Find(char sign) const;                               // the only one, or none of the board
    Vec3 PlaceOf(Cell cell) const;                            // seen from the board
    Vec3 PlaceOf(Cell cell, const SceneObject& thing) const;  // seen from whatever the thing lies in

    void TakeCells(const CellRows& cells, const std::function<char(Cell, const SceneObject&)>& signOf);

    const SceneObject* PatternAt(Cell cell) const;  // none: its sign has none
    SceneObject& Add(const SceneObject& pattern, Cell cell);
    std::vector<SceneObject*> LayOut();  // by the cell's index; those in front cover those behind

protected:
    // For boards that can be written otherwise, too.
    virtual void Draw() {}
    void DrawTable(int columns, int rows, const std::function<char(Cell)>& signAt);
    void TakeTile(Cell cell, char sign, SceneObject& tile);  // that lies in the scene already
    SceneObject* TakenTile(Cell cell) const;                 // none: it has to be made
    void LowerOddColumns();                                  // by half a cell, if the scene doesn't shift them
    void Span(const SceneObject& upperLeft, const SceneObject& bottomLeft, const SceneObject& upperRight);

private:
    const Board& Signs() const;

    List<std::string> _layout;              // row by row
    int _rowsCount = 0, _columnsCount = 0;  // which the layout or the cells tell anyway
    MarkedPlace _pivot;                     // its first cell
    BoardOffset _offset;
    std::optional<float> _offsetX, _offsetY;  // or each by itself
    Vec2 _oddColumns, _oddRows;               // how far the second, the fourth… are shifted
    std::map<std::string, Ref<SceneObject>> _patterns;

    Ref<SceneObject> _sheet;  // on which the corners lie, if not on the board: it may be turned
    std::map<std::pair<int, int>, Ref<SceneObject>> _laidOut;  // in the scene, by column and row
    mutable std::optional<Board> _signs;
};
