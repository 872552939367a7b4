#pragma once

#include "kits/drawn_board.h"

// A board that may also be written as a table of numbers, column by column, between corners that its scene marks.
class TableBoard : public DrawnBoard {
    BOOST_DESCRIBE_CLASS(TableBoard, (DrawnBoard), (), (),
                         (Scheme, UpperLeftCorner, BottomLeftCorner, UpperRightCorner, BottomRightCorner))

protected:
    virtual char SignOf(int kind) const = 0;
    void Draw() override;

private:
    List<List<int>> Scheme;
    Ref<SceneObject> UpperLeftCorner, BottomLeftCorner, UpperRightCorner, BottomRightCorner;
};
