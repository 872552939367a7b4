#pragma once

#include "engine/reflection/class_info.h"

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
    // The namespace may be left out where only one class has the name. Otherwise `problem` says why.
    const NamedType* Find(std::string_view name, std::string& problem) const;
    const std::vector<NamedType>& All() const { return _types; }  // by name

private:
    std::vector<NamedType> _types;
};

std::string ReadableName(const std::type_info& type);
