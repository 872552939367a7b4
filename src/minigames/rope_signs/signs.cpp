
#include "minigames/rope_signs/signs.h"
#include "engine/base/list.h"

#include <algorithm>
#include <cstdlib>
#include <string_view>

namespace MG::Defense {

namespace {

constexpr int People = 5;

// For each of them, how it stands towards the next, the one after that…: first its column, then its row. Left, Right,
// Up, Down, Equal, Almost equal.
constexpr std::string_view Signs[][People] = {
    {"LU LU RU LU", "RD RD RU RD", "RU AU RD LU", "LU LD LU LD", "RD LD AD RD"},
    {"RU RU LU RU", "RD LD RD LD", "LE AU LD LU", "RU RD RU RE", "LD LU AD LD"},
    {"RU RU RD RU", "LU ED RD LD", "RD RD LD RD", "RU LU EU LU", "LD LU LU LD"},
};

bool Holds(char relation, int own, int other) {
    switch (relation) {
        case 'L':
        case 'U':
            return own < other;
        case 'R':
        case 'D':
            return own > other;
        case 'E':
            return own == other;
        default:
            return std::abs(own - other) <= 1;
    }
}

int Count(int sign, const std::vector<Spot>& people, int first, int way) {
    const auto at = [&](int step) { return people[((first + step * way) % People + People) % People]; };
    int count = 0;
    for (int i = 0; i < People; ++i)
        for (int k = 0; k < People - 1; ++k) {
            const Spot own = at(i), other = at(i + k + 1);
            const std::string_view relation = Signs[sign][i].substr(k * 3, 2);
            count += Holds(relation[0], own.column, other.column) && Holds(relation[1], own.row, other.row);
        }
    return count;
}

}  // namespace

int SignsCount() { return static_cast<int>(std::size(Signs)); }
int RelationsCount() { return People * (People - 1); }

int RightRelations(int sign, const std::vector<Spot>& people) {
    int best = 0;
    for (int first = 0; first < People; ++first)
        for (const int way : {1, -1}) best = std::max(best, Count(sign, people, first, way));
    return best;
}

const List<int>& CellsOf(int sign) {
    static const List<int> cells[] = {{33, 27, 62, 3, 70}, {23, 29, 46, 5, 70}, {3, 61, 47, 18, 34}};
    return cells[sign];
}

}  // namespace MG::Defense
