#pragma once

#include "engine/objects/missing.h"

#include <utility>
#include <vector>

// A vector that throws where something is asked for that it doesn't have. What scenes author is held so, since
// they may list less than a class reckons with. Where speed counts, go through it with iterators.
template <class T>
class List : public std::vector<T> {
    using Base = std::vector<T>;

public:
    using Base::Base;
    List() = default;
    List(const Base& other) : Base(other) {}
    List(Base&& other) noexcept : Base(std::move(other)) {}

    typename Base::reference operator[](std::size_t index) { return Base::operator[](Checked(index)); }
    typename Base::const_reference operator[](std::size_t index) const { return Base::operator[](Checked(index)); }
    typename Base::reference front() { return (*this)[0]; }
    typename Base::const_reference front() const { return (*this)[0]; }
    typename Base::reference back() { return (*this)[this->size() - 1]; }
    typename Base::const_reference back() const { return (*this)[this->size() - 1]; }

private:
    std::size_t Checked(std::size_t index) const {
        if (index >= this->size()) [[unlikely]]
            ThrowBeyondList(this, this->size(), index);
        return index;
    }
};
