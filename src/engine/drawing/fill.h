#pragma once

#include "engine/drawing/mesh.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

// How a picture appears bit by bit. The origin is counted as follows:
//   Horizontal: left, right              Radial90: the corners, from the lower left with the clock
//   Vertical: bottom, top                Radial180: the middles of the edges: bottom, left, top, right
//                                        Radial360: where the hand starts: bottom, right, top, left
enum class FillMethod { None, Horizontal, Vertical, Radial90, Radial180, Radial360 };
BOOST_DESCRIBE_ENUM(FillMethod, None, Horizontal, Vertical, Radial90, Radial180, Radial360)

struct Fill {
    FillMethod method = FillMethod::None;
    int origin = 0;
    float amount = 1;
    bool isClockwise = true;
};

// Cuts off the triangles what is not filled yet. The box is the whole picture.
void CutToFill(Mesh& mesh, const Box& box, const Fill& fill);

// Whatever shows its picture so: a bar may stand in the interface or in the scene.
class Fillable {
    BOOST_DESCRIBE_CLASS(Fillable, (), (SetFillAmount), (), (_fillMethod, _fillOrigin, _fillAmount, _fillClockwise))

public:
    virtual ~Fillable() = default;

    float FillAmount() const { return _fillAmount; }
    void SetFillAmount(float amount) { _fillAmount = std::clamp(amount, 0.0f, 1.0f); }
    FillMethod GetFillMethod() const { return _fillMethod; }
    void SetFillOrigin(int origin) { _fillOrigin = origin; }
    void SetFill(FillMethod method, int origin = 0, bool isClockwise = true);

protected:
    void Cut(Mesh& mesh, const Box& box) const;  // off what isn't filled yet

private:
    FillMethod _fillMethod = FillMethod::None;
    int _fillOrigin = 0;
    float _fillAmount = 1;
    bool _fillClockwise = true;
};
