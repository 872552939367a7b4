#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

class OnDropEvent;

// Standing beside an OnDropEvent, it lights up the icon of the item that belongs there, for as long as the
// player could put it there.
class InventoryItemHighlighter final : public Component {
    BOOST_DESCRIBE_CLASS(InventoryItemHighlighter, (Component), (), (), ())

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnAddToInventory(const std::string&) { Update(); }
    void Update();
    bool CanBeUsedNow() const;
    void Highlight(bool state);

    bool _isHighlighted = false;
};
