#pragma once

#include "engine/reflection/field_types.h"

// For assets that are a described class, authored as a file of its own:
//
//     REGISTER_ASSET_LOADER(Skeleton, OpenJsonAsset<Skeleton>, ".json");
bool ReadJsonFile(const std::filesystem::path& file, const ValueType& type, void* value);

template <class T>
Asset<T> OpenJsonAsset(const std::string&, const std::filesystem::path& file) {
    auto asset = std::make_shared<T>();
    return ReadJsonFile(file, reflection::TypeOf<T>(), asset.get()) ? asset : nullptr;
}
