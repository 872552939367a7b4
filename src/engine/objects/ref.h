#pragma once

#include "engine/objects/missing.h"

#include <concepts>
#include <cstdint>
#include <functional>
#include <type_traits>

// Whatever can die while others still point at it: scene objects and components.
// Each has a number of its own that is given back, one generation older, at its death.
class Mortal {
public:
    Mortal();
    virtual ~Mortal();
    Mortal(const Mortal&) = delete;
    Mortal& operator=(const Mortal&) = delete;

protected:
    void Die();  // from now on every Ref to this tests as absent; the memory may stay a while

private:
    template <class>
    friend class Ref;
    static bool Lives(std::uint32_t slot, std::uint32_t generation);

    std::uint32_t _slot, _generation;
};

// A reference to a scene object, a component or an interface of one. It never dangles: once its
// target is destroyed it tests as absent, and it compares equal to nullptr.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : _target(target) {
        if (!target) return;
        const Mortal* mortal;
        if constexpr (std::derived_from<T, Mortal>)
            mortal = target;
        else
            mortal = dynamic_cast<const Mortal*>(target);  // an interface is alive as long as its component
        _slot = mortal->_slot;
        _generation = mortal->_generation;
    }
    Ref(T& target) : Ref(&target) {}
    template <class U>
    requires std::convertible_to<U*, T*> Ref(const Ref<U>& other)
        : _target(other._target), _slot(other._slot), _generation(other._generation) {}

    T* Get() const { return _target && Mortal::Lives(_slot, _generation) ? _target : nullptr; }
    T* operator->() const { return Present(); }
    T& operator*() const { return *Present(); }
    explicit operator bool() const { return Get() != nullptr; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return a.Get() == nullptr; }

private:
    template <class>
    friend class Ref;

    // Most often a scene doesn't say what this points at.
    T* Present() const {
        T* target = Get();
        if (!target) [[unlikely]]
            ThrowUnset(this, __PRETTY_FUNCTION__, _target);
        return target;
    }

    T* _target = nullptr;
    std::uint32_t _slot = 0, _generation = 0;
};
