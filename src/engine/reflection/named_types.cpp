#include "engine/reflection/named_types.h"

#include "engine/reflection/reading.h"

#include <boost/core/demangle.hpp>

#include <algorithm>

namespace {

std::string_view ShortName(std::string_view name) { return name.substr(name.find_last_of(":.+") + 1); }

// Dots do as well between the parts of a whole name, and a plus before a nested class.
std::string WholeName(std::string_view name) {
    std::string whole(name);
    for (auto at = whole.find_first_of(".+"); at != whole.npos; at = whole.find_first_of(".+"))
        whole.replace(at, 1, "::");
    return whole;
}

std::ptrdiff_t CountFields(const NamedType& type, const Json::Object& members) {
    const std::vector<std::string_view> fields = type.info().FieldNames();
    return std::ranges::count_if(
        members, [&](const Json::Member& member) { return std::ranges::find(fields, member.first) != fields.end(); });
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

const NamedType* NamedTypes::Find(std::string_view name, const Json::Object& members, std::string& problem) const {
    const std::string_view shortName = ShortName(name);
    const auto exact = _types.find(WholeName(name));
    if (exact != _types.end() && shortName != name) return &exact->second;
    // Under another namespace, too: whoever writes a scene needn't know where its class lies.
    const auto [first, end] = _withoutNamespace.equal_range(shortName);
    if (first != end && std::next(first) == end) return first->second;

    struct Candidate {
        const NamedType* type;
        std::ptrdiff_t written, all;  // of its fields
        bool operator<(const Candidate& other) const {
            return std::pair(-written, all) < std::pair(-other.written, other.all);
        }
    };
    std::vector<Candidate> likeliest;
    for (auto type = first; type != end; ++type)
        likeliest.push_back(
            {type->second, CountFields(*type->second, members), std::ssize(type->second->info().FieldNames())});
    std::sort(likeliest.begin(), likeliest.end());
    if (first != end && likeliest[0].written > likeliest[1].written) return likeliest[0].type;
    if (const auto shared = _types.find(shortName); shared != _types.end()) return &shared->second;
    if (first != end && likeliest[0].all < likeliest[1].all) return likeliest[0].type;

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

bool NamedTypes::IsNamed(const std::type_info& type, std::string_view name) const {
    const NamedType* found = Find(type);
    const std::string whole = WholeName(name);
    const bool isWhole = ShortName(name) != name && _types.contains(whole);
    return found && (isWhole ? found->name == whole : ShortName(found->name) == ShortName(name));
}

std::string ReadableName(const std::type_info& type) {
    std::string name = boost::core::demangle(type.name());
    const std::string unnamed = "(anonymous namespace)::";
    for (auto at = name.find(unnamed); at != name.npos; at = name.find(unnamed)) name.erase(at, unnamed.size());
    return name;
}
