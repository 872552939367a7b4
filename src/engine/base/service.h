#pragma once

#include <cassert>

// The one living instance of an engine service, reached as Clock::Get().
// A newer instance takes over until it goes, so that every test can build an engine of its own.
template <class T>
class Service {
public:
    static T& Get() {
        assert(s_current && "this service needs a running Engine");
        return static_cast<T&>(*s_current);
    }
    static bool Exists() { return s_current != nullptr; }

    Service(const Service&) = delete;
    Service& operator=(const Service&) = delete;

protected:
    Service() : _former(s_current) { s_current = this; }
    ~Service() { s_current = _former; }

private:
    static inline Service* s_current = nullptr;
    Service* _former;
};
