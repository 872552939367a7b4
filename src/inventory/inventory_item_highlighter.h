#pragma once

#include "engine/objects/component.h"

#include <boost/describe/class.hpp>

#include <string>

class IconController;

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
    IconController* Icon() const;  // none while the player has no complete one
    void Highlight(IconController* icon);

    Ref<IconController> _highlighted;
};
