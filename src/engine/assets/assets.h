#pragma once

#include "engine/base/service.h"

#include <functional>
#include <memory>
#include <string>
#include <typeindex>

// A picture, a sound, a font, a record...: loaded once for each key and shared by all who hold it.
// An empty one means that it is missing or damaged, which has been reported.
template <class T>
using Asset = std::shared_ptr<T>;

// The catalogue of everything authored besides scenes. A key is the path below content/ without its
// ending: "art/quay/background".
class Assets : public Service<Assets> {
public:
    template <class T>
    Asset<T> Load(const std::string& key) {
        return std::static_pointer_cast<T>(Load(key, typeid(T)));
    }

private:
    std::shared_ptr<void> Load(const std::string& key, std::type_index type);
};
