#pragma once

#include <regex>
#include <string>
#include <vector>

// Saves are old, damaged, or written by somebody who was curious: this one with each of its numbers changed.
inline std::vector<std::string> Forged(const std::string& saved) {
    static const std::regex Number(R"([:,\[](-?[0-9][0-9.e+-]*)(?=[,\]}]))");
    std::vector<std::string> forged;
    for (std::sregex_iterator match(saved.begin(), saved.end(), Number), end; match != end; ++match)
        for (const char* foreign : {"77777", "-5"})
            forged.push_back(std::string(saved).replace(match->position(1), match->length(1), foreign));
    return forged;
}
