#pragma once

#include <compare>
#include <string>
#include <string_view>

// "1.2.3.4"; of three numbers the last one is the build, of two the second.
struct Version {
    int Major = 0, Minor = 0, Patch = 0, Build = 0;

    Version() = default;
    explicit Version(std::string_view text);  // up to the first blank; all 0 if it isn't one
    std::string ToString() const;

    friend auto operator<=>(const Version&, const Version&) = default;
};
