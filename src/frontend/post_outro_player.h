#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <functional>
#include <string>

// The film after the credits, one for each kind of edition.
class PostOutroPlayer final : public Component {
    BOOST_DESCRIBE_CLASS(PostOutroPlayer, (Component), (), (), (_outroSE, _outroCE))

public:
    void PlayVideo(std::function<void()> onComplete) const;

private:
    std::string _outroSE, _outroCE;
};
