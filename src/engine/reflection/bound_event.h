#pragma once

#include "engine/base/event.h"

#include <string_view>
#include <tuple>

struct Argument;
struct Method;
class SceneObject;

// How a value is held until it is handed to a method: pointers into the scene as Ref, the rest as it is.
template <class A>
struct Kept {
    using Type = std::remove_cvref_t<A>;
    static A Unwrap(Type& kept) { return static_cast<A>(kept); }
};
template <class T>
requires std::is_polymorphic_v<T>
struct Kept<T*> {
    using Type = Ref<T>;
    static T* Unwrap(Type& kept) { return kept.Get(); }
};
template <std::derived_from<Mortal> T>
struct Kept<T&> {
    using Type = Ref<T>;
    static T& Unwrap(Type& kept) { return *kept; }
};

// A method of something in the scene that an event calls, as the scene says.
struct BoundCall {
    Ref<Mortal> target;  // a scene object or a component
    const Method* method;
    std::shared_ptr<void> argument;  // none: the event's own value, or nothing
    const Argument* own = nullptr;   // what the event's value is, where it must be converted first

    SceneObject* Object() const;  // the target or the one it belongs to; none if it is gone
};

class BoundCalls {
public:
    const std::vector<BoundCall>& Calls() const { return *_calls; }
    void SetCalls(std::vector<BoundCall> calls);

protected:
    static void Raise(const std::vector<BoundCall>& calls, const void* ownValue);

    std::shared_ptr<const std::vector<BoundCall>> _calls = std::make_shared<std::vector<BoundCall>>();
};

// An event whose handlers come from two sides: the scene binds methods to it, in a list of
//
//     { "target": "../door", "method": "Open", "argument": 3 }
//
// and code adds listeners, as to any Event. Clear removes only the latter. Without an "argument" a method
// gets the event's own first value. The scene's calls come first.
template <class... Args>
class BoundEvent : public BoundCalls {
public:
    template <class Owner, class Class>
    void Add(Owner* owner, void (Class::*method)(Args...)) {
        _listeners.Add(owner, method);
    }
    template <class Owner, class Class>
    void Remove(Owner* owner, void (Class::*method)(Args...)) {
        _listeners.Remove(owner, method);
    }
    Subscription Listen(typename Event<Args...>::Handler handler) { return _listeners.Listen(std::move(handler)); }
    void Clear() { _listeners.Clear(); }
    bool IsEmpty() const { return _calls->empty() && _listeners.IsEmpty(); }

    void operator()(Args... args) const {
        const auto calls = _calls;
        const auto listeners = _listeners;
        if constexpr (sizeof...(Args) > 0) {
            const typename Kept<std::tuple_element_t<0, std::tuple<Args...>>>::Type value(
                std::get<0>(std::tie(args...)));
            Raise(*calls, &value);
        } else {
            Raise(*calls, nullptr);
        }
        listeners(args...);
    }

private:
    Event<Args...> _listeners;
};
