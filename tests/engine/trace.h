#pragma once

#include "engine/engine.h"
#include "engine/objects/world.h"

#include <string>
#include <utility>

// Components of a test write down what happens to them, in order.
inline std::string s_trace;

inline std::string TakeTrace() { return std::exchange(s_trace, {}); }

class Tracer : public Component {
public:
    std::function<void()> onCreated, onEnabled, onDisabled;

protected:
    void OnCreated() override { Note("created", onCreated); }
    void OnEnabled() override { Note("enabled", onEnabled); }
    void OnStarted() override { Note("started", {}); }
    void OnDisabled() override { Note("disabled", onDisabled); }
    void OnDestroyed() override { Note("destroyed", {}); }

private:
    void Note(const std::string& moment, const std::function<void()>& then) {
        s_trace += Object().Name() + " " + moment + "; ";
        if (then) then();
    }
};
