#pragma once

#include "engine/assets/assets.h"
#include "engine/routines/routine.h"

#include <string>

// Loads one thing of the catalogue while play goes on, and keeps it until it is released.
template <class T>
class BasicAddressablesWrapper {
public:
    Routine Load(std::string name) {
        const Loading<T> loading = Assets::Get().LoadInBackground<T>(name);
        while (!loading.IsDone()) co_await NextFrame();
        handle = loading.Result();
    }
    const Asset<T>& Result() const { return handle; }
    void Release() { handle = nullptr; }

private:
    Asset<T> handle;
};
