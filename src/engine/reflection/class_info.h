#pragma once

#include "engine/reflection/value_type.h"

#include <cstddef>
#include <memory>
#include <span>
#include <string_view>
#include <typeinfo>
#include <vector>

// The fields and methods that a class lists in BOOST_DESCRIBE_CLASS or BOOST_DESCRIBE_STRUCT, as data.

struct Field {
    const char* name;
    std::ptrdiff_t offset;
    const ValueType& (*type)();
};

// The argument of a method that a scene can bind to an event.
struct Argument {
    const std::type_info* typeInfo;
    const ValueType& (*type)();  // null: no scene can give it
    std::shared_ptr<void> (*create)();
};

struct Method {
    const char* name;
    const Argument* argument;                          // null: it takes none
    void (*call)(void* object, const void* argument);  // null: it takes more than a scene can give
};

struct ClassInfo {
    struct Base {
        const ClassInfo& (*info)();
        void* (*toBase)(void*);
    };
    std::span<const Base> bases;
    std::span<const Field> fields;
    std::span<const Method> methods;

    // The most derived one of that name. `object` moves to the base that has the member.
    const Field* FindField(std::string_view name, void*& object) const;
    const Method* FindMethod(std::string_view name, void*& object) const;
    std::vector<std::string_view> FieldNames() const;  // bases first, in declared order
    std::vector<std::string_view> MethodNames() const;

    void ReadMember(void* object, const Json::Member& member, Reading& reading) const;
    void Write(const void* object, Json::Object& members) const;
    void Copy(void* to, const void* from, const Twins& twins) const;
    void Show(const void* object, FieldVisitor& visitor) const;
};
