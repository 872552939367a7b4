#pragma once

#include "engine/base/report.h"
#include "hidden_objects/framework/ho_stage_base.h"

// Where each thing of a stage stands, kept as six of its events for each: the bits of a number up to 63. Unknown is 0.
namespace KeptPlaces {

constexpr int Bits = 6;

inline std::vector<std::string> EventsOf(const std::string& thing) {
    std::vector<std::string> names;
    for (int bit = 0; bit < Bits; ++bit) names.push_back(thing + std::to_string(bit));
    return names;
}

inline int Get(const HOStageBase& stage, const std::string& thing) {
    int place = 0;
    for (int bit = 0; bit < Bits; ++bit) place |= stage.IsEventDone(thing + std::to_string(bit)) << bit;
    return place;
}

// All in one save: things that trade places must never be found on the same one.
inline void Set(HOStageBase& stage, const std::map<std::string, int>& places) {
    std::map<std::string, bool> events;
    for (const auto& [thing, place] : places) {
        if (place < 0 || place >= 1 << Bits) return Report::Warning("ID is too big for save in 6 bit!");
        for (int bit = 0; bit < Bits; ++bit) events[thing + std::to_string(bit)] = place >> bit & 1;
    }
    stage.SetEvents(events);
}

}  // namespace KeptPlaces
