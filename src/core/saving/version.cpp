#include "core/saving/version.h"

#include <charconv>
#include <vector>

Version::Version(std::string_view text) {
    text = text.substr(0, text.find(' '));
    std::vector<int> numbers;
    for (const char *at = text.data(), *end = at + text.size(); at < end; ++at) {
        int number = 0;
        const auto [next, error] = std::from_chars(at, end, number);
        // No field has been set yet, so a text that breaks off here, such as "1.x", leaves all
        // four at 0.
        if (error != std::errc() || (next != end && *next != '.')) return;
        numbers.push_back(number);
        at = next;
    }
    if (numbers.size() < 2 || numbers.size() > 4) return;
    Major = numbers[0];
    if (numbers.size() > 2) Minor = numbers[1];
    if (numbers.size() > 3) Patch = numbers[2];
    Build = numbers.back();
}

std::string Version::ToString() const {
    return std::to_string(Major) + '.' + std::to_string(Minor) + '.' + std::to_string(Patch) + '.' +
           std::to_string(Build);
}
