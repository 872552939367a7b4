#pragma once

#include "engine/ui/arranged.h"

// What may lie in a row that is turned to run down, and should be seen as always.
class StaysUpright final : public Arranged {
    BOOST_DESCRIBE_CLASS(StaysUpright, (Arranged), (), (), ())

public:
    bool Arrange() override;
};
