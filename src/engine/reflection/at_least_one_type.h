#pragma once

#include "engine/base/at_least_one.h"
#include "engine/reflection/field_types.h"
#include "engine/reflection/reading.h"

namespace reflection {

class AtLeastOneType final : public ValueType {
    void Read(void* value, const Json& json, Reading& reading) const override {
        int& kept = static_cast<AtLeastOne*>(value)->value;
        int number = kept;
        TypeOf<int>().Read(&number, json, reading);
        if (number < 1) return reading.Misfit("this must be 1 or more, not " + std::to_string(number));
        kept = number;
    }
    Json Write(const void* value) const override { return std::int64_t{static_cast<const AtLeastOne*>(value)->value}; }
    void Copy(void* to, const void* from, const Twins&) const override {
        *static_cast<AtLeastOne*>(to) = *static_cast<const AtLeastOne*>(from);
    }
};

inline const ValueType& Find(Tag<AtLeastOne>) {
    static const AtLeastOneType s_type;
    return s_type;
}

}  // namespace reflection
