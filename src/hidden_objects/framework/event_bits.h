#pragma once

#include "engine/base/list.h"

#include <map>
#include <string>
#include <vector>

// Which events of a scene are done. Event i of the list is bit i % 32 of the saved number i / 32, and the
// numbers are kept under the scene's name, each with its own ending.
class EventBits {
public:
    void Number(const std::vector<std::string>& events);  // each name once; none is done now

    // Names that were never numbered aren't done and can't be, which is reported.
    bool IsDone(const std::string& event) const;
    void Set(const std::string& event, bool isDone);

    void Load(const std::string& name);
    void Store(const std::string& name) const;  // and writes the player's file

private:
    const int* NumberOf(const std::string& event) const;

    std::map<std::string, int> _numbers;
    List<int> _bits;
};
