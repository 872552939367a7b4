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
    const NamedType& added = _types.emplace(type.name, type)->second;
    _withoutNamespace.emplace(ShortName(added.name), &added);
    _byType.emplace(*added.type, &added);
    return true;
}

const NamedType* NamedTypes::Find(const std::type_info& type) const {
    const auto found = _byType.find(type);
    return found == _byType.end() ? nullptr : found->second;
}

const NamedType* NamedTypes::Find(std::string_view name, std::string& problem) const {
    if (const auto exact = _types.find(name); exact != _types.end()) return &exact->second;
    // Under another namespace, too: whoever writes a scene needn't know where its class lies.
    const auto [first, end] = _withoutNamespace.equal_range(ShortName(name));
    if (first != end && std::next(first) == end) return first->second;
    // Of several the one that all games share.
    if (const auto shared = _types.find(ShortName(name)); shared != _types.end()) return &shared->second;

    problem = "'" + std::string(name) + "'";
    if (first != end) {
        std::vector<std::string> several;
        for (auto type = first; type != end; ++type) several.push_back(type->second->name);
        std::sort(several.begin(), several.end());
        problem += " could be " + several.front();
        for (std::size_t i = 1; i < several.size(); ++i) problem += " or " + several[i];
    } else {
        std::vector<std::string_view> names;
        for (const auto& [full, type] : _types) names.push_back(ShortName(full));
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
