#pragma once

#include "kits/drawn_board.h"

// A board that may also be written as a table of patterns, column by column. Where there is none, it has a hole.
class PatternTable : public DrawnBoard {
    BOOST_DESCRIBE_CLASS(PatternTable, (DrawnBoard), (), (), (Positions))

public:
    std::vector<SceneObject*> LayOut();  // those of the table, too

protected:
    virtual char SignOf(const SceneObject& pattern) const = 0;
    void Draw() override;
    const SceneObject* PatternIn(Cell cell) const;  // the table

private:
    List<List<Ref<SceneObject>>> Positions;
};
