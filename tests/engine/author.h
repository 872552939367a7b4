#pragma once

#include <boost/describe/members.hpp>
#include <boost/mp11/algorithm.hpp>

#include <string_view>

// Sets an authored field, as a scene would.
template <class Component, class Value>
void Author(Component& component, std::string_view field, Value value) {
    using Members = boost::describe::describe_members<Component, boost::describe::mod_any_access>;
    boost::mp11::mp_for_each<Members>([&](auto member) {
        if constexpr (std::is_assignable_v<decltype(component.*member.pointer), Value>)
            if (member.name == field) component.*member.pointer = std::move(value);
    });
}
