#pragma once

#include "engine/reflection/field_types.h"

// Described records as JSON text: members in declared order, enums as numbers, tables keyed by an enum by
// its names. What is missing in a text keeps what the record has, what is surplus is ignored.

std::string WriteRecord(const ValueType& type, const void* record);
std::vector<std::string> ReadRecord(const ValueType& type, void* record, std::string_view text);

template <class T>
std::string ToJson(const T& record) {
    return WriteRecord(reflection::TypeOf<T>(), &record);
}

// Gives what did not fit, member by member; nothing if all did.
template <class T>
std::vector<std::string> FromJson(std::string_view text, T& record) {
    return ReadRecord(reflection::TypeOf<T>(), &record, text);
}
