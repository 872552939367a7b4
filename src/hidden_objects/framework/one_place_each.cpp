#include "hidden_objects/framework/one_place_each.h"

#include "engine/base/report.h"

#include <algorithm>

std::vector<int> OnePlaceEach(std::vector<int> places, const std::string& stage) {
    std::vector<bool> taken(places.size());
    std::vector<int*> late;
    for (int& place : places) {
        if (place < 0 || place >= static_cast<int>(taken.size()) || taken[place])
            late.push_back(&place);
        else
            taken[place] = true;
    }
    if (!late.empty()) Report::Error(stage + ": each thing must begin on a place of its own");
    for (int* place : late) {
        const auto free = std::find(taken.begin(), taken.end(), false);
        *place = static_cast<int>(free - taken.begin());
        *free = true;
    }
    return places;
}
