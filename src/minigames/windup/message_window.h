#pragma once

#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"
#include "engine/ui/canvas_group.h"

#include <boost/describe/class.hpp>

#include <functional>

namespace MG::PastTwo {

// A last word. A press closes it; after a skip, when nobody presses anything, it closes by itself.
class MessageWindowController final : public Component, public IPointerClick {
    BOOST_DESCRIBE_CLASS(MessageWindowController, (Component), (), (), (_alpha))

public:
    void Show(bool isLock, std::function<void()> onClose);
    void Hide();
    void OnPointerClick(const PointerEvent&) override { Hide(); }

protected:
    void OnDisabled() override;

private:
    void SetOpen(bool isOpen);

    Ref<CanvasGroup> _alpha;
    std::function<void()> _onClose;
};

}  // namespace MG::PastTwo
