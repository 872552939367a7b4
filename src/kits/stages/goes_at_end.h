#pragma once

// For stages that make room for the next one once they are solved. Whoever comes back later finds them gone, too.
struct IMgGoesAtItsEnd {
    virtual bool GoesAtItsEnd() const { return true; }

protected:
    ~IMgGoesAtItsEnd() = default;
};
