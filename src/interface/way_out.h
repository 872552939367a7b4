#pragma once

#include <string>

// Something of a place that leads to another scene.
class IWayOut {
public:
    virtual const std::string& SceneName() const = 0;

protected:
    ~IWayOut() = default;
};
