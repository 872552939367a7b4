#pragma once

#include "engine/objects/missing.h"
#include "engine/objects/ref.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <vector>

// Keeps a handler subscribed for as long as it lives.
class [[nodiscard]] Subscription {
public:
    Subscription() = default;
    void End() { _life.reset(); }

private:
    template <class...>
    friend class Event;
    explicit Subscription(std::shared_ptr<void> life) : _life(std::move(life)) {}
    std::shared_ptr<void> _life;
};

// Something that happens and that others want to hear of. Handlers are called in the order in which
// they came. Raising works on the set as it stood at that moment: a handler may add and remove
// handlers, itself included, or destroy the event's owner. Handlers whose owner is gone stay silent; one that fails
// doesn't keep it from the others.
template <class... Args>
class Event {
public:
    using Handler = std::function<void(Args...)>;

    // For methods of scene components. The same method of the same owner counts once.
    template <class Owner, class Class>
    void Add(Owner* owner, void (Class::*method)(Args...)) {
        const Identity identity = IdentityOf(method);
        for (const Entry& entry : *_entries)
            if (entry.owner == owner && entry.identity == identity) return;
        Own().push_back({owner, identity, {}, [owner, method](Args... args) { (owner->*method)(args...); }});
    }
    template <class Owner, class Class>
    void Remove(Owner* owner, void (Class::*method)(Args...)) {
        const Identity identity = IdentityOf(method);
        std::erase_if(Own(), [&](const Entry& e) { return e.owner == owner && e.identity == identity; });
    }

    // For everything else.
    Subscription Listen(Handler handler) {
        auto life = std::make_shared<char>();
        Own().push_back({nullptr, {}, life, std::move(handler)});
        return Subscription(life);
    }

    void Clear() { _entries = std::make_shared<Entries>(); }
    bool IsEmpty() const { return std::none_of(_entries->begin(), _entries->end(), IsHeard); }

    void operator()(Args... args) const { Call(_entries, args...); }

    // The present set of handlers as one callback: later changes of the event do not touch it.
    Handler Snapshot() const {
        return [entries = _entries](Args... args) { Call(entries, args...); };
    }

private:
    using Identity = std::array<unsigned char, 2 * sizeof(void*)>;
    struct Entry {
        Ref<const Mortal> owner;
        Identity identity;
        std::weak_ptr<void> life;
        Handler call;
    };
    using Entries = std::vector<Entry>;

    template <class Method>
    static Identity IdentityOf(Method method) {
        static_assert(sizeof(method) <= sizeof(Identity));
        Identity identity{};
        std::memcpy(identity.data(), &method, sizeof(method));
        return identity;
    }
    static bool IsHeard(const Entry& entry) { return entry.owner || !entry.life.expired(); }
    static void Call(std::shared_ptr<const Entries> entries, Args... args) {
        for (const Entry& entry : *entries) try {
                if (IsHeard(entry)) entry.call(args...);
            } catch (...) {
                ReportFailure(entry.owner.Get(), "hearing of an event");
            }
    }

    // The list for changing: a copy when somebody is reading the present one.
    Entries& Own() {
        if (_entries.use_count() > 1) _entries = std::make_shared<Entries>(*_entries);
        std::erase_if(*_entries, [](const Entry& entry) { return !IsHeard(entry); });
        return *_entries;
    }

    std::shared_ptr<Entries> _entries = std::make_shared<Entries>();
};
