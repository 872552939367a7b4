#pragma once

#include "engine/objects/component.h"

#include <string>

// Says why a hint or a skip can't be had just now.
class SkipHintWindowController : public Component {
public:
    void Init() {}
    void SetText(const std::string& /*textType*/) {}
    void SetShown(bool /*isShown*/) {}
    void Show() {}
};
