#pragma once

#include "engine/input/input_lock.h"
#include "interface/ui_request.h"

#include <string>

// Carries out the requests of one kind: at once, or by handing their Ending to whoever takes a while.
class InterfaceRequestHandler {
public:
    virtual ~InterfaceRequestHandler() = default;
    virtual std::string Execute(UIRequest& request) = 0;  // says what was wrong, if anything

protected:
    // The request's Ending, with the input locked until it is called or dropped.
    std::function<void()> EndingUnderLock(UIRequest& request) const {
        return [end = request.Ending(), lock = InputLock::Get().Take(this)]() mutable {
            end();
            lock.Release();
        };
    }
};
