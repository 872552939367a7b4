#include "engine/reflection/named_types.h"

#include "engine/reflection/reading.h"

#include <boost/core/demangle.hpp>

#include <algorithm>

namespace {

std::string_view ShortName(std::string_view name) {
    const auto colon = name.rfind("::");
    return colon == name.npos ? name : name.substr(colon + 2);
}

}  // namespace

NamedTypes& NamedTypes::Components() {
    static NamedTypes components;
    return components;
}

NamedTypes& NamedTypes::Records() {
    static NamedTypes records;
    return records;
}

bool NamedTypes::Add(NamedType type) {
    type.name = ReadableName(*type.type);
    const auto place =
        std::lower_bound(_types.begin(), _types.end(), type, [](auto& a, auto& b) { return a.name < b.name; });
    _types.insert(place, std::move(type));
    return true;
}

const NamedType* NamedTypes::Find(const std::type_info& type) const {
    const auto found = std::find_if(_types.begin(), _types.end(), [&](const auto& t) { return *t.type == type; });
    return found == _types.end() ? nullptr : &*found;
}

const NamedType* NamedTypes::Find(std::string_view name, std::string& problem) const {
    const NamedType* found = nullptr;
    std::string several;
    for (const NamedType& type : _types) {
        if (type.name == name) return &type;
        if (ShortName(type.name) != name) continue;
        several += (found ? " or " : "") + type.name;
        found = &type;
    }
    if (found && several == found->name) return found;

    problem = "'" + std::string(name) + "'";
    if (found) {
        problem += " could be " + several;
    } else {
        std::vector<std::string_view> names;
        for (const NamedType& type : _types) names.push_back(ShortName(type.name));
        problem += " is no known type" + NearestName(name, names);
    }
    return nullptr;
}

std::string ReadableName(const std::type_info& type) {
    std::string name = boost::core::demangle(type.name());
    const std::string unnamed = "(anonymous namespace)::";
    for (auto at = name.find(unnamed); at != name.npos; at = name.find(unnamed)) name.erase(at, unnamed.size());
    return name;
}
