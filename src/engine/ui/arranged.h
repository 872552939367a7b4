#pragma once

#include "engine/base/service.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <vector>

// A component of the interface whose place or size follows from others: canvases before the camera, rows,
// grids. Once a frame, behind all logic and before drawing, what has changed is brought into shape.
class Arranged : public Component {
    BOOST_DESCRIBE_CLASS(Arranged, (Component), (), (), ())

public:
    virtual bool Arrange() = 0;  // does it now; false if there was nothing to do

protected:
    void OnEnabled() override;
};

class Arrangement : public Service<Arrangement> {
public:
    void Update();

private:
    friend class Arranged;
    std::vector<Ref<Arranged>> _arranged;  // in the order in which they were switched on: outer ones first
};
