#include "engine/assets/assets.h"

#include "engine/assets/bulk.h"
#include "engine/assets/folders.h"
#include "engine/base/clock.h"
#include "engine/base/content_errors.h"
#include "engine/base/freed_memory.h"
#include "engine/base/report.h"
#include "engine/reflection/json.h"

#include <SDL_cpuinfo.h>

#include <algorithm>
#include <set>

namespace {

constexpr int PartForPictures = 16;  // of the machine's memory, one in so many
constexpr std::size_t MostForPictures = 150'000'000;

struct LoaderEntry {
    std::type_index type;
    std::vector<std::string> endings;
    Assets::Opener open;
};

std::vector<LoaderEntry>& Loaders() {
    static std::vector<LoaderEntry> loaders;
    return loaders;
}

bool IsFile(const std::filesystem::path& file) {
    std::error_code ignored;
    return std::filesystem::is_regular_file(file, ignored);
}

// Keys never lead out of the content folder.
bool IsKey(const std::string& key) {
    return !key.empty() && key.front() != '/' && key.find("..") == key.npos && key.find('\0') == key.npos;
}

}  // namespace

bool Assets::AddLoader(std::type_index type, std::vector<std::string> endings, Opener open) {
    Loaders().push_back({type, std::move(endings), open});
    return true;
}

Assets::Assets()
    : _memoryLimit(
          std::min(MostForPictures, static_cast<std::size_t>(SDL_GetSystemRAM()) * 1'000'000 / PartForPictures)) {
    freed_memory::KeepLittle();
    AddRoot(Folders::Content());
    AddRoot(Folders::Baked());
}

// Once the workers have been told to stop, what one of them still wants done isn't begun any more.
Assets::~Assets() {
    Lock lock(_mutex);
    for (std::jthread& worker : _workers) worker.request_stop();
    lock.unlock();
    for (std::jthread& worker : _workers) worker.join();
}

void Assets::AddRoot(std::filesystem::path folder) { _roots.insert(_roots.begin(), std::move(folder)); }

// ---- loading

void Assets::Tell(const std::string& problem) {
    if (!problem.empty()) Report::ContentError(problem);
}

std::shared_ptr<void> Assets::Load(const std::string& key, std::type_index type, std::string& problem) {
    Lock lock(_mutex);
    const Name name(key, type);
    const std::shared_ptr<Entry> entry = EntryOf(name);
    if (entry->state == Entry::State::Loading && entry->loader == std::this_thread::get_id()) {
        problem = "'" + key + "' needs itself";
        return nullptr;
    }
    Finish(*entry, name, lock);
    entry->usedInFrame = Clock::Get().Frame();
    problem = std::exchange(entry->problem, {});
    return entry->asset;
}

std::shared_ptr<void> Assets::Peek(const Name& name) {
    Lock lock(_mutex);
    const std::shared_ptr<Entry> entry = EntryOf(name);
    Finish(*entry, name, lock);
    entry->usedInFrame = Clock::Get().Frame();  // soon, and until then it is kept
    return entry->asset;
}

std::shared_ptr<Assets::Entry> Assets::EntryOf(const Name& name) {
    std::shared_ptr<Entry>& entry = _entries[name];
    if (!entry) entry = std::make_shared<Entry>();
    return entry;
}

// Who needs an asset first loads it, without the lock; others who need it meanwhile wait.
void Assets::Finish(Entry& entry, const Name& name, Lock& lock) {
    if (entry.state == Entry::State::Waiting) {
        entry.state = Entry::State::Loading;
        entry.loader = std::this_thread::get_id();
        lock.unlock();
        std::string problem;
        auto asset = Open(name, problem);
        lock.lock();
        entry.asset = std::move(asset);
        entry.problem = std::move(problem);
        entry.state = Entry::State::Done;
        _changed.notify_all();
    }
    _changed.wait(lock, [&] { return entry.state == Entry::State::Done; });
}

std::shared_ptr<void> Assets::Open(const Name& name, std::string& problem) const {
    const auto& [key, type] = name;
    const auto loader =
        std::find_if(Loaders().begin(), Loaders().end(), [&](const LoaderEntry& l) { return l.type == name.second; });
    if (loader == Loaders().end()) {
        problem = "nothing can load '" + key + "'";
        return nullptr;
    }
    for (const auto& root : _roots)
        for (const std::string& ending : loader->endings)
            if (const std::filesystem::path file = root / (key + ending); IsKey(key) && IsFile(file)) {
                const Report::Aside aside(problem);
                try {
                    return loader->open(key, file);
                } catch (const std::exception& e) {
                    Report::Error(file.string() + ": " + e.what());
                    return nullptr;
                }
            }
    problem = "there is no '" + key + "' in content/";
    return nullptr;
}

// ---- loading in the background

std::shared_ptr<Assets::Entry> Assets::Enqueue(Name name) {
    Lock lock(_mutex);
    const std::shared_ptr<Entry> entry = EntryOf(name);
    if (entry->state != Entry::State::Waiting) return entry;
    entry->askedInFrame = Clock::Get().Frame();
    lock.unlock();
    DoInBackground([this, name = std::move(name)] { Peek(name); });
    return entry;
}

void Assets::DoInBackground(std::function<void()> work) {
    static const std::size_t enough = std::clamp(std::thread::hardware_concurrency(), 2u, 8u) - 1;
    const Lock lock(_mutex);
    if (!_workers.empty() && _workers.front().get_stop_token().stop_requested()) return;
    _queue.push_back(std::move(work));
    _changed.notify_all();
    if (_workers.size() < std::min(enough, _queue.size()))
        _workers.emplace_back([this](const std::stop_token& stop) { Work(stop); });
}

void Assets::Work(const std::stop_token& stop) {
    Lock lock(_mutex);
    while (_changed.wait(lock, stop, [&] { return !_queue.empty(); }) && !stop.stop_requested()) {
        std::function<void()> work = std::move(_queue.front());
        _queue.pop_front();
        ++_working;
        lock.unlock();
        try {
            work();
        } catch (const std::exception& error) {
            Report::Error(std::string("Work in the background has failed: ") + error.what());
        }
        work = {};  // what it holds may take long to free
        lock.lock();
        --_working;
        _changed.notify_all();
    }
}

bool Assets::IsBusy() {
    Lock lock(_mutex);
    const auto isIdle = [this] { return _working == 0 && _queue.empty(); };
    if (!Clock::Get().IsLive()) _changed.wait(lock, isIdle);
    return !isIdle();
}

bool Assets::IsDone(Entry& entry, const Name& name) {
    Lock lock(_mutex);
    if (!Clock::Get().IsLive()) {
        if (Clock::Get().Frame() <= entry.askedInFrame) return false;
        Finish(entry, name, lock);
    }
    return entry.state == Entry::State::Done;
}

void Assets::Prefetch(const std::string& key) {
    if (!IsKey(key)) return;
    DoInBackground([this, key] {
        for (const LoaderEntry& loader : Loaders())
            for (const std::string& ending : loader.endings)
                if (ending != ".json" && std::any_of(_roots.begin(), _roots.end(),
                                                     [&](const auto& root) { return IsFile(root / (key + ending)); }))
                    Peek({key, loader.type});
    });
}

// ---- looking things up

bool Assets::Exists(const std::string& key) const {
    if (!IsKey(key)) return false;
    for (const LoaderEntry& loader : Loaders())
        for (const std::string& ending : loader.endings)
            for (const auto& root : _roots)
                if (IsFile(root / (key + ending))) return true;
    return false;
}

std::vector<std::string> Assets::KeysOf(const std::string& label) {
    std::set<std::string> keys;
    for (const auto& root : _roots) {
        std::error_code ignored;
        for (const auto& file : std::filesystem::directory_iterator(root / label, ignored))
            if (file.is_regular_file(ignored)) keys.insert(label + "/" + file.path().stem().string());
    }
    if (const Asset<Json> labels = Exists("labels") ? Load<Json>("labels") : nullptr)
        if (const Json* list = labels->Find(label); list && list->AsList())
            for (const Json& key : *list->AsList())
                if (key.AsText()) keys.insert(*key.AsText());
    return {keys.begin(), keys.end()};
}

std::string Assets::KeyOf(const void* asset) const {
    const std::lock_guard lock(_mutex);
    for (const auto& [name, entry] : _entries)
        if (asset && entry->asset.get() == asset) return name.first;
    return {};
}

// Some in each frame, and freed on another thread, since to give back the memory of a large picture takes its time.
// What goes may have held others, so it goes on until nothing more is found. What was asked for only just now may be
// for a place that comes; it waits until it is older, or whoever hurries from place to place would fill the memory.
void Assets::Tidy() {
    constexpr std::size_t AtOnce = 32;
    constexpr long JustNow = 60;  // frames
    if (!_isTidying) return;
    _isTidying = Bulk::All() > _memoryLimit;
    if (!_isTidying) return;
    Lock lock(_mutex);
    using Unused = std::map<Name, std::shared_ptr<Entry>>::iterator;
    std::vector<Unused> unused;
    bool isAnyNew = false;
    for (auto entry = _entries.begin(); entry != _entries.end(); ++entry) {
        if (entry->second.use_count() != 1 || entry->second->asset.use_count() != 1) continue;
        if (entry->second->usedInFrame < Clock::Get().Frame() - JustNow)
            unused.push_back(entry);
        else
            isAnyNew = true;
    }
    const auto end = unused.begin() + static_cast<std::ptrdiff_t>(std::min(AtOnce, unused.size()));
    std::partial_sort(unused.begin(), end, unused.end(),
                      [](const Unused& a, const Unused& b) { return a->second->usedInFrame < b->second->usedInFrame; });
    std::vector<std::shared_ptr<Entry>> released;
    for (auto entry = unused.begin(); entry != end; ++entry) {
        released.push_back(std::move((*entry)->second));
        _entries.erase(*entry);
    }
    lock.unlock();
    _isTidying = isAnyNew || !released.empty();
    if (!released.empty()) DoInBackground([released = std::move(released)] {});
}
