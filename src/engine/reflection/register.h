#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

// Makes a component usable from scene files, where it is named by its class, with its namespace where
// two share the name. The class lists its authored fields and the methods that events may call:
//
//     class Drawer : public Component {
//         BOOST_DESCRIBE_CLASS(Drawer, (Component), (Open), (), (_clip, _key))
//
//     REGISTER_COMPONENT(Drawer);   // at the end of drawer.cpp
#define REGISTER_COMPONENT(Type) static_assert(std::derived_from<Type, Component>)
