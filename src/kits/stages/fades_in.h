#pragma once

// For stages whose board comes into view as they begin. Until then it isn't seen, however the scene has left it: it may
// lie over the board of the stage before.
struct IMgFadesIn {
    virtual void WaitUnseen() = 0;

protected:
    ~IMgFadesIn() = default;
};
