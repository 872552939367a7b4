#pragma once

#include "engine/reflection/class_info.h"

#include <map>
#include <string>
#include <typeindex>
#include <unordered_map>

// The classes that content can name: one list for components, one for records.
struct NamedType {
    std::string name;  // with its namespace: "Casket::SlotController"
    const std::type_info* type;
    void* (*create)();  // a new Component or Record
    const ClassInfo& (*info)();
};

class NamedTypes {
public:
    static NamedTypes& Components();
    static NamedTypes& Records();

    bool Add(NamedType type);
    const NamedType* Find(const std::type_info& type) const;
    // The namespace may be left out. Of several classes of that name the one is meant whose fields these members are,
    // or else the one that all games share, or of which the least is left out. Where nothing tells, `problem` says so.
    const NamedType* Find(std::string_view name, const Json::Object& members, std::string& problem) const;
    bool IsNamed(const std::type_info& type, std::string_view name) const;

private:
    // Asked for every component of every scene, so no search may grow with the number of classes.
    std::multimap<std::string, NamedType, std::less<>> _types;  // by name
    std::multimap<std::string, const NamedType*, std::less<>> _withoutNamespace;
    std::unordered_map<std::type_index, const NamedType*> _byType;
};

std::string ReadableName(const std::type_info& type);
