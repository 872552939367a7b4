#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

// Writes into the text beside it how many coins the player has.
class CoinCounter final : public Component {
    BOOST_DESCRIBE_CLASS(CoinCounter, (Component), (), (), ())

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Show(int count);
};
