#pragma once

#include <string>
#include <string_view>
#include <vector>

class SceneObject;

// The way into a value, through its members and elements: "slots[2].color".
class FieldWay {
public:
    virtual ~FieldWay() = default;

    // While it lives, everything is about this member or element.
    class Inside {
    public:
        Inside(FieldWay& way, std::string_view member) : _way(way) { way._steps.push_back({member, -1}); }
        Inside(FieldWay& way, int index) : _way(way) { way._steps.push_back({{}, index}); }
        ~Inside() { _way._steps.pop_back(); }
        Inside(const Inside&) = delete;

    private:
        FieldWay& _way;
    };

protected:
    std::string Place() const;

private:
    struct Step {
        std::string_view member;
        int index;
    };
    std::vector<Step> _steps;
};

// What a value that is being read needs to know of its surroundings, and where it complains.
class Reading : public FieldWay {
public:
    // The value keeps what it had. `problem` reads as the end of "slots[2].color: ...".
    void Misfit(const std::string& problem) { Tell(Place(), problem); }
    void UnknownMember(std::string_view name, const std::vector<std::string_view>& known);

    // The object at a path, seen from the object that is being read. None if there is no such object.
    virtual SceneObject* FindObject(std::string_view) { return nullptr; }

protected:
    virtual void Tell(const std::string& place, const std::string& problem) = 0;
    virtual bool MindsUnknownMembers() const { return true; }
};

// "; did you mean 'color'?", or nothing if no known name is near.
std::string NearestName(std::string_view name, const std::vector<std::string_view>& known);
