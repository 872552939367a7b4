#include "minigames/rope_signs/signs.h"

#include <algorithm>
#include <cstdlib>
#include <string_view>

namespace MG::Defense {

namespace {

// Left, Right, Up, Down, Equal, Almost equal.
constexpr std::string_view Letters = "LRUDEA";
constexpr std::string_view Signs[][5] = {
    {"LU LU RU LU", "RD RD RU RD", "RU AU RD LU", "LU LD LU LD", "RD LD AD RD"},
    {"RU RU LU RU", "RD LD RD LD", "LE AU LD LU", "RU RD RU RE", "LD LU AD LD"},
    {"RU RU RD RU", "LU ED RD LD", "RD RD LD RD", "RU LU EU LU", "LD LU LU LD"},
};

bool Holds(DOTPOSITION relation, int own, int other) {
    switch (relation) {
        case DOTPOSITION::LEFT:
        case DOTPOSITION::UP:
            return own < other;
        case DOTPOSITION::RIGHT:
        case DOTPOSITION::DOWN:
            return own > other;
        case DOTPOSITION::EQUAL:
            return own == other;
        default:
            return std::abs(own - other) <= 1;
    }
}

}  // namespace

WinPositions WinPositions::Usual() {
    WinPositions usual;
    usual.SkipCellIndexes = {{33, 27, 62, 3, 70}, {23, 29, 46, 5, 70}, {3, 61, 47, 18, 34}};
    const auto read = [](char letter) { return static_cast<DOTPOSITION>(Letters.find(letter)); };
    for (const auto& sign : Signs) {
        auto& people = usual.Combinations.emplace_back();
        for (const std::string_view relations : sign) {
            people.emplace_back();
            for (std::size_t i = 0; i < relations.size(); i += 3)
                people.back().push_back({read(relations[i]), read(relations[i + 1])});
        }
    }
    return usual;
}

int WinPositions::RelationsCount(int sign) const {
    const int people = static_cast<int>(Combinations[sign].size());
    return people * (people - 1);
}

int WinPositions::RightRelations(int sign, const std::vector<Spot>& people) const {
    const auto& relations = Combinations[sign];
    const int size = static_cast<int>(people.size());
    int best = 0;
    for (int first = 0; first < size; ++first)
        for (const int way : {1, -1}) {
            const auto at = [&](int step) { return people[((first + step * way) % size + size) % size]; };
            int count = 0;
            for (int i = 0; i < size; ++i)
                for (int k = 0; k < size - 1; ++k) {
                    const auto [across, down] = relations[i][k];
                    const Spot own = at(i), other = at(i + k + 1);
                    count += Holds(across, own.column, other.column) && Holds(down, own.row, other.row);
                }
            best = std::max(best, count);
        }
    return best;
}

}  // namespace MG::Defense
