#pragma once

#include "engine/base/service.h"
#include "engine/objects/missing.h"
#include "engine/reflection/record.h"

#include <condition_variable>
#include <deque>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <typeindex>
#include <utility>
#include <vector>

// A picture, a sound, a font, a record...: loaded once for each key and shared by all who hold it.
// An empty one means that a scene names none, or that it is missing or damaged, which has been reported. Using it all
// the same ends the call, as with a Ref.
template <class T>
class Asset : public std::shared_ptr<T> {
    using Base = std::shared_ptr<T>;

public:
    using Base::Base;
    Asset() = default;
    Asset(const Base& other) : Base(other) {}
    Asset(Base&& other) noexcept : Base(std::move(other)) {}

    T* operator->() const { return Present(); }
    T& operator*() const { return *Present(); }

private:
    T* Present() const {
        if (!*this) [[unlikely]]
            ThrowUnset(this, __PRETTY_FUNCTION__);
        return this->get();
    }
};

template <class T>
class Loading;

// The catalogue of everything authored besides scenes. A key is the path below content/ without its
// ending: "art/quay/background". Usable from every thread.
class Assets : public Service<Assets> {
public:
    Assets();
    ~Assets();

    // Where files are looked for, the latest folder first. content/ is there from the start.
    void AddRoot(std::filesystem::path folder);
    const std::vector<std::filesystem::path>& Roots() const { return _roots; }

    template <class T>
    Asset<T> Load(const std::string& key) {
        std::string problem;
        const auto asset = Load<T>(key, problem);
        Tell(problem);
        return asset;
    }
    // For those who can tell more about a failure: `problem` says why, once, instead of a report.
    template <class T>
    Asset<T> Load(const std::string& key, std::string& problem) {
        if constexpr (std::derived_from<T, Record>) {
            const auto record = std::static_pointer_cast<Record>(Load(key, typeid(Record), problem));
            const auto asset = std::dynamic_pointer_cast<T>(record);
            if (record && !asset) problem = "'" + key + "' is a record of another kind";
            return asset;
        } else {
            return std::static_pointer_cast<T>(Load(key, typeid(T), problem));
        }
    }
    template <class T>
    Loading<T> LoadInBackground(const std::string& key) {
        return Loading<T>(key, Enqueue({key, Loading<T>::Kind()}));
    }

    // For those who only look ahead: whoever needs the asset later still hears what is wrong with it.
    template <class T>
    Asset<T> Peek(const std::string& key) {
        return std::static_pointer_cast<T>(Peek({key, typeid(T)}));
    }
    void Prefetch(const std::string& key);  // whatever sounds, pictures or the like the key stands for
    void DoInBackground(std::function<void()> work);
    bool IsBusy();  // in the background; while time is turned by hand it waits until that is done

    bool Exists(const std::string& key) const;
    // All keys of a folder, or of a list in content/labels.json, in alphabetical order.
    std::vector<std::string> KeysOf(const std::string& label);
    std::string KeyOf(const void* asset) const;  // empty if it isn't from here

    // Forgets what nobody else holds, the longest unused first, until all pictures together take less than the
    // limit. It happens little by little.
    void ReleaseUnused() { _isTidying = true; }
    void SetMemoryLimit(std::size_t bytes) { _memoryLimit = bytes; }
    void Tidy();  // once a frame

    using Opener = std::shared_ptr<void> (*)(const std::string& key, const std::filesystem::path& file);
    static bool AddLoader(std::type_index type, std::vector<std::string> endings, Opener open);

private:
    template <class>
    friend class Loading;
    using Name = std::pair<std::string, std::type_index>;
    struct Entry {
        enum class State { Waiting, Loading, Done } state = State::Waiting;
        std::thread::id loader;
        std::shared_ptr<void> asset;
        std::string problem;  // not told yet
        long askedInFrame = 0, usedInFrame = 0;
    };

    using Lock = std::unique_lock<std::mutex>;

    static void Tell(const std::string& problem);
    std::shared_ptr<void> Load(const std::string& key, std::type_index type, std::string& problem);
    std::shared_ptr<void> Peek(const Name& name);
    std::shared_ptr<Entry> EntryOf(const Name& name);
    void Finish(Entry& entry, const Name& name, Lock& lock);
    std::shared_ptr<void> Open(const Name& name, std::string& problem) const;
    std::shared_ptr<Entry> Enqueue(Name name);
    bool IsDone(Entry& entry, const Name& name);
    void Work(const std::stop_token& stop);

    std::vector<std::filesystem::path> _roots;
    std::size_t _memoryLimit;
    bool _isTidying = false;
    mutable std::mutex _mutex;  // guards all below
    std::condition_variable_any _changed;
    std::map<Name, std::shared_ptr<Entry>> _entries;
    std::deque<std::function<void()>> _queue;
    int _working = 0;
    std::vector<std::jthread> _workers;
};

// Something on its way. While time is turned by hand it takes one frame, however busy the machine is.
template <class T>
class Loading {
public:
    bool IsDone() const { return Assets::Get().IsDone(*_entry, {_key, Kind()}); }
    Asset<T> Result() const { return Assets::Get().Load<T>(_key); }  // waits if it isn't done

private:
    friend class Assets;
    static std::type_index Kind() {
        if constexpr (std::derived_from<T, Record>) return typeid(Record);
        return typeid(T);
    }
    Loading(std::string key, std::shared_ptr<Assets::Entry> entry) : _key(std::move(key)), _entry(std::move(entry)) {}

    std::string _key;
    std::shared_ptr<Assets::Entry> _entry;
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
