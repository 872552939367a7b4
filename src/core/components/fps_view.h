#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

class Text;

// Writes how many frames a second are shown: often enough to be watched, seldom enough to be read.
class FpsView final : public Component {
    BOOST_DESCRIBE_CLASS(FpsView, (Component), (), (), (fpsText, updateTextDelay, minFramesToUpdate))

protected:
    void OnUpdate() override;

private:
    Ref<Text> fpsText;
    float updateTextDelay = 0.1f;
    int minFramesToUpdate = 10;

    float _time = 0;  // since the number was last written
    int _frames = 0;
    int _framesPerSecond = 0;
};
