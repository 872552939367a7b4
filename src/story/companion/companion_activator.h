#pragma once

#include "engine/base/event.h"
#include "engine/input/pointer_events.h"
#include "engine/objects/component.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <string>

namespace Companion {

enum class CompanionActivationType { newDialogue, getCompanion };
BOOST_DESCRIBE_ENUM(CompanionActivationType, newDialogue, getCompanion)

// Switched on in a place, it tells the companion what there is to do: to come along, or to have something to say. Where
// they are seen there, too, a press on them is one on their button.
class CompanionActivator final : public Component, public IPointerDown {
    BOOST_DESCRIBE_CLASS(CompanionActivator, (Component), (), (), (_type, _dialogueName))

public:
    static inline Event<CompanionActivator&> OnActive;
    static inline Event<> OnTouched;

    CompanionActivationType Type() const { return _type; }
    const std::string& DialogueName() const { return _dialogueName; }
    const std::string& SaveKey() const { return _saveKey; }  // once it is there, all is done
    void OnPointerDown(const PointerEvent&) override { OnTouched(); }

protected:
    void OnCreated() override;
    void OnEnabled() override { OnActive(*this); }

private:
    CompanionActivationType _type = CompanionActivationType::newDialogue;
    std::string _dialogueName;

    std::string _saveKey;
};

}  // namespace Companion
