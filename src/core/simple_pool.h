#pragma once

#include "engine/objects/world.h"

#include <functional>
#include <utility>
#include <vector>

// Components that are switched off and kept instead of being destroyed and made anew.
template <class T>
class SimplePool {
public:
    explicit SimplePool(std::function<T&()> createNew) : _createNewFunc(std::move(createNew)) {}

    T& Pop() {
        T* item = nullptr;
        while (!item && !_items.empty()) {  // some may have gone with their scene
            item = _items.back().Get();
            _items.pop_back();
        }
        if (!item) item = &_createNewFunc();
        item->Object().SetActive(true);
        return *item;
    }

    void Push(T& item) {
        item.Object().SetActive(false);
        _items.push_back(&item);
    }

    void Clear() {
        for (const Ref<T>& item : std::exchange(_items, {}))
            if (item) World::Get().Destroy(*item);
    }

private:
    std::function<T&()> _createNewFunc;
    std::vector<Ref<T>> _items;
};
