#pragma once

// A whole number that something is divided by, as the columns of a board. Scenes can't make it less.
struct AtLeastOne {
    AtLeastOne(int number = 1) : value(number) {}
    operator int() const { return value; }
    int value;
};
