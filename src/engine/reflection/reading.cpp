/*
 * Keeps track of where in a nested value the reader stands and turns complaints about unknown
 * fields into messages with a suggestion. The steps that Inside pushes and pops are joined to a
 * path only when a problem is told. The suggestion comes from comparing the unknown name with each
 * known one by edit distance.
 */
#include "engine/reflection/reading.h"

#include <algorithm>
#include <cctype>
#include <numeric>
#include <utility>

std::string FieldWay::Place() const {
    std::string place;
    for (const Step& step : _steps) {
        if (step.index >= 0)
            place += "[" + std::to_string(step.index) + "]";
        else
            place.append(place.empty() ? "" : ".").append(step.member);
    }
    return place;
}

void Reading::UnknownMember(std::string_view name, const std::vector<std::string_view>& known) {
    if (!MindsUnknownMembers()) return;
    // Puts the unknown name itself at the end of the place that Misfit tells.
    const Inside inside(*this, name);
    Misfit("there is no such field" + NearestName(name, known));
}

namespace {

// How many letters must be added, dropped or changed; capitals and underscores count for nothing.
std::size_t Distance(std::string_view a, std::string_view b) {
    const auto plain = [](std::string_view text) {
        std::string letters;
        for (const unsigned char c : text)
            if (c != '_') letters += static_cast<char>(std::tolower(c));
        return letters;
    };
    const std::string from = plain(a), to = plain(b);
    std::vector<std::size_t> row(to.size() + 1);
    std::iota(row.begin(), row.end(), 0);
    for (std::size_t i = 0; i < from.size(); ++i) {
        // One row of the table is enough: diagonal keeps the value up and to the left, which
        // writing row[j + 1] would lose.
        std::size_t diagonal = std::exchange(row[0], i + 1);
        for (std::size_t j = 0; j < to.size(); ++j) {
            const std::size_t changed = diagonal + (from[i] != to[j]);
            diagonal = row[j + 1];
            row[j + 1] = std::min({changed, row[j] + 1, diagonal + 1});
        }
    }
    return row.back();
}

}  // namespace

std::string NearestName(std::string_view name, const std::vector<std::string_view>& known) {
    std::string_view nearest;
    // One more than the changes allowed: 2 letters allow one, 3 to 8 allow two, 12 allow four. On
    // a tie the earlier known name wins.
    std::size_t least = std::max<std::size_t>(name.size() < 3 ? 1 : 2, name.size() / 3) + 1;
    if (name.size() > 100) return {};
    for (const std::string_view candidate : known)
        if (const std::size_t distance = Distance(name, candidate); distance < least) {
            least = distance;
            nearest = candidate;
        }
    return nearest.empty() ? "" : "; did you mean '" + std::string(nearest) + "'?";
}
