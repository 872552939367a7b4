#pragma once

#include <string>
#include <string_view>
#include <vector>

class SceneObject;

// What a value that is being read needs to know of its surroundings, and where it complains.
class Reading {
public:
    virtual ~Reading() = default;

    // While it lives, complaints are about this member or element.
    class Inside {
    public:
        Inside(Reading& reading, std::string_view member) : _reading(reading) {
            reading._steps.push_back({member, -1});
        }
        Inside(Reading& reading, int index) : _reading(reading) { reading._steps.push_back({{}, index}); }
        ~Inside() { _reading._steps.pop_back(); }
        Inside(const Inside&) = delete;

    private:
        Reading& _reading;
    };

    // The value keeps what it had. `problem` reads as the end of "slots[2].color: ...".
    void Misfit(const std::string& problem) { Tell(Place(), problem); }
    void UnknownMember(std::string_view name, const std::vector<std::string_view>& known);

    // The object at a path, seen from the object that is being read. None if there is no such object.
    virtual SceneObject* FindObject(std::string_view) { return nullptr; }

protected:
    virtual void Tell(const std::string& place, const std::string& problem) = 0;
    virtual bool MindsUnknownMembers() const { return true; }

private:
    std::string Place() const;

    struct Step {
        std::string_view member;
        int index;
    };
    std::vector<Step> _steps;
};

// "; did you mean 'color'?", or nothing if no known name is near.
std::string NearestName(std::string_view name, const std::vector<std::string_view>& known);
