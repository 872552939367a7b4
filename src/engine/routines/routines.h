#pragma once

#include "engine/base/service.h"
#include "engine/objects/ref.h"
#include "engine/routines/routine.h"

#include <vector>

class Component;

// Runs all started routines, in the order in which they were started.
class Routines : public Service<Routines> {
public:
    ~Routines();

    RoutineHandle Start(Component& host, Routine routine);
    void StopAllOf(Component& host);

    void Resume(routines::Phase phase);
    int Count() const;

private:
    friend class RoutineHandle;
    static void RunSlice(routines::Run& run);
    static void End(routines::Run& run);

    std::vector<std::shared_ptr<routines::Run>> _runs;
    int _depth = 0;
};
