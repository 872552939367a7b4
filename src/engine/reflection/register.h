#pragma once

#include "engine/reflection/field_types.h"
#include "engine/reflection/named_types.h"

// Makes a component usable from scene files, where it is named by its class, with its namespace where
// two share the name. The class lists its authored fields and the methods that events may call:
//
//     class Drawer : public Component {
//         BOOST_DESCRIBE_CLASS(Drawer, (Component), (Open), (), (_clip, _key))
//
//     REGISTER_COMPONENT(Drawer);   // at the end of drawer.cpp
//
// Headers need only <boost/describe/class.hpp>.
#define REGISTER_COMPONENT(Type) REFLECTION_REGISTER(Type, Component, NamedTypes::Components(), __COUNTER__)

// The same for the records of record.h.
#define REGISTER_RECORD(Type) REFLECTION_REGISTER(Type, Record, NamedTypes::Records(), __COUNTER__)

#define REFLECTION_REGISTER(Type, Base, types, number) REFLECTION_REGISTER_AT(Type, Base, types, number)
#define REFLECTION_REGISTER_AT(Type, Base, types, number)                                               \
    static_assert(std::derived_from<Type, Base>);                                                       \
    static_assert(reflection::IsDescribed<Type>, "list its authored fields with BOOST_DESCRIBE_CLASS"); \
    [[maybe_unused]] static const bool s_isRegistered##number =                                         \
        types.Add({{},                                                                                  \
                   &typeid(Type),                                                                       \
                   [] { return static_cast<void*>(static_cast<Base*>(new Type)); },                     \
                   &reflection::ClassOf<Type>})
