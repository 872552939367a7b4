#pragma once

#include "engine/base/list.h"

#include <boost/describe/members.hpp>

#include <algorithm>
#include <vector>

// Gives the lists in a record, and those in them, the lengths that they have in a model: what is missing comes
// from there, what is too much goes. A list that is empty there may have any length. True if nothing had to change.
template <class T>
bool KeepLengths(const T&, T&) {
    return true;
}

template <class T>
requires boost::describe::has_describe_members<T>::value bool KeepLengths(const T& model, T& record);

template <class Element>
bool KeepLengths(const List<Element>& model, List<Element>& list);

template <class Element>
bool KeepLengths(const std::vector<Element>& model, std::vector<Element>& list) {
    if (model.empty()) return true;
    bool fits = list.size() == model.size();
    if (list.size() > model.size()) list.erase(list.begin() + model.size(), list.end());
    list.insert(list.end(), model.begin() + list.size(), model.end());
    if constexpr (!std::is_same_v<Element, bool>)
        for (std::size_t i = 0; i < list.size(); ++i) fits &= KeepLengths(model[i], list[i]);
    return fits;
}

template <class Element>
bool KeepLengths(const List<Element>& model, List<Element>& list) {
    return KeepLengths(static_cast<const std::vector<Element>&>(model), static_cast<std::vector<Element>&>(list));
}

template <class T>
requires boost::describe::has_describe_members<T>::value bool KeepLengths(const T& model, T& record) {
    bool fits = true;
    using Members =
        boost::describe::describe_members<T, boost::describe::mod_any_access | boost::describe::mod_inherited>;
    boost::mp11::mp_for_each<Members>(
        [&](auto member) { fits &= KeepLengths(model.*member.pointer, record.*member.pointer); });
    return fits;
}
