#pragma once

#include "engine/base/service.h"

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

// A picture, a sound, a font, a record...: loaded once for each key and shared by all who hold it.
// An empty one means that it is missing or damaged, which has been reported.
template <class T>
using Asset = std::shared_ptr<T>;

// The catalogue of everything authored besides scenes. A key is the path below content/ without its
// ending: "art/quay/background".
class Assets : public Service<Assets> {
public:
    Assets();
    void AddRoot(std::filesystem::path folder);  // is searched before those that are there already
    const std::vector<std::filesystem::path>& Roots() const { return _roots; }

    template <class T>
    Asset<T> Load(const std::string& key) {
        return std::static_pointer_cast<T>(Load(key, typeid(T)));
    }
    // For those who can tell more about a failure: `problem` says why, once, instead of a report.
    template <class T>
    Asset<T> Load(const std::string& key, std::string& problem) {
        return std::static_pointer_cast<T>(Load(key, typeid(T), problem));
    }
    std::string KeyOf(const void* asset) const;  // empty if it isn't from here

    void ReleaseUnused();  // forgets what nobody else holds

    using Loader = std::shared_ptr<void> (*)(const std::string& key, const std::filesystem::path& file);
    static bool AddLoader(std::type_index type, std::vector<std::string> endings, Loader load);

private:
    struct Entry {
        std::shared_ptr<void> asset;
        std::string problem;  // not told yet
    };

    std::shared_ptr<void> Load(const std::string& key, std::type_index type);
    std::shared_ptr<void> Load(const std::string& key, std::type_index type, std::string& problem);
    Entry Read(const std::string& key, std::type_index type) const;

    std::vector<std::filesystem::path> _roots;
    std::map<std::pair<std::string, std::type_index>, Entry> _entries;
};

// At the end of a type's source, with what makes one from its key and file, or reports why not and gives
// none. It may run on any thread.
//
//     REGISTER_ASSET_LOADER(Texture, Texture::Open, ".png", ".svg");
#define REGISTER_ASSET_LOADER(Type, open, ...)                                                                     \
    [[maybe_unused]] static const bool s_loads##Type =                                                             \
        Assets::AddLoader(typeid(Type), {__VA_ARGS__},                                                             \
                          [](const std::string& key, const std::filesystem::path& file) -> std::shared_ptr<void> { \
                              return open(key, file);                                                              \
                          })
