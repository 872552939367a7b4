#pragma once

#include <string>
#include <vector>

class SceneObject;

// What the hint button can point at.
class IHintable {
public:
    virtual std::string GetName();  // in the order of these names the hints come: the first one of the object
    virtual bool IsHintable() = 0;  // whether the player can do something about it now

    // What to point at; `isResetHint` becomes true if that is the thing itself and not the way to it.
    virtual std::vector<SceneObject*> GetHintTarget(bool& isResetHint) = 0;
    virtual std::vector<std::string> GetObjectsBlockedByThis() = 0;  // not to be hinted at before this is done

protected:
    ~IHintable() = default;

private:
    std::string _firstName;
};
