#include "engine/content/scenes.h"

#include "engine/base/clock.h"
#include "engine/base/content_errors.h"
#include "engine/content/prefetch.h"
#include "engine/content/tree_builder.h"
#include "engine/drawing/renderer.h"
#include "engine/reflection/reading.h"

#include <algorithm>
#include <chrono>
#include <optional>
#include <span>

namespace {

constexpr float SecondsPerFrame = 0.004f;

char Lower(unsigned char c) { return static_cast<char>(std::tolower(c)); }

std::vector<std::string> ReadFileNames() {
    std::vector<std::string> names;
    for (const std::string& key : Assets::Get().KeysOf("scenes")) names.push_back(key.substr(key.find('/') + 1));
    return names;
}

}  // namespace

// ---- one scene on its way

struct SceneLoading::Work {
    std::string name;
    std::optional<Loading<Json>> text;
    Asset<Json> json;
    Scene* scene = nullptr;
    std::optional<TreeBuilder> builder;
    std::size_t builtRoots = 0;
    bool hasFailed = false, isBuilt = false, isAwake = false;

    std::span<const Json> Roots() const {
        if (const Json::List* list = json->AsList()) return *list;
        return {json.get(), 1};
    }
    void Begin() {
        json = text->Result();
        hasFailed = !json;
        if (hasFailed) return;
        PrefetchFilesOf(json);
        scene = &World::Get().AddScene(name);
        builder.emplace(*scene, "scenes/" + name + ".json");
    }
    // One small piece of work.
    void Step() {
        if (!json)
            Begin();
        else if (builtRoots < Roots().size())
            builder->Add(Roots()[builtRoots++], nullptr);
        else
            isBuilt = builder->ReadFields(1);
    }
};

SceneLoading::SceneLoading(std::string name) : _work(std::make_unique<Work>()) {
    _work->name = Scenes::FileNameOf(name);
    if (_work->name.empty()) {
        const std::vector<std::string> known = ReadFileNames();
        Report::ContentError("There is no scene '" + name + "'" + NearestName(name, {known.begin(), known.end()}));
        _work->hasFailed = true;
        return;
    }
    _work->text = Assets::Get().LoadInBackground<Json>("scenes/" + _work->name);
}

// A scene that nobody activated goes again.
SceneLoading::~SceneLoading() {
    if (_work->scene && !_work->isAwake && World::Exists()) World::Get().Unload(*_work->scene);
}

float SceneLoading::Progress() const {
    if (_work->isAwake) return 1;
    if (_work->isBuilt || _work->hasFailed) return 0.9f;
    if (!_work->json) return 0;
    return 0.2f + 0.6f * static_cast<float>(_work->builtRoots) / static_cast<float>(_work->Roots().size() + 1);
}

Scene* SceneLoading::GetScene() const { return IsReady() ? _work->scene : nullptr; }

void SceneLoading::GoOn(float seconds) {
    const auto start = std::chrono::steady_clock::now();
    const auto isOver = [&] {
        const std::chrono::duration<float> spent = std::chrono::steady_clock::now() - start;
        return Clock::Get().IsLive() && spent.count() > seconds;
    };
    if (!_work->json && !_work->hasFailed) {
        if (!_work->text->IsDone()) return;
        _work->Begin();
    }
    if (Assets::Get().IsBusy()) return;  // never wait for a picture
    if (Renderer::Exists() && Renderer::Get().IsCopying()) return;
    while (!IsReady() && !isOver()) _work->Step();
}

Scene* SceneLoading::Activate() {
    while (!IsReady()) _work->Step();
    if (_work->hasFailed || _work->isAwake) return _work->scene;
    _work->isAwake = true;
    World::Get().Wake(*_work->scene);
    return _work->scene;
}

// ---- all scenes

// A place asks for many of them as it is built, so the folder isn't read each time. Only while time is turned by hand
// can scenes be added, so a name that isn't known may have come since.
std::string Scenes::FileNameOf(const std::string& name) {
    std::vector<std::string>& known = Get()._fileNames;
    const auto find = [&] {
        const auto file = std::ranges::find_if(
            known, [&](const std::string& file) { return std::ranges::equal(file, name, {}, Lower, Lower); });
        return file == known.end() ? std::string() : *file;
    };
    const std::string file = find();
    if (!file.empty() || (!known.empty() && Clock::Get().IsLive())) return file;
    known = ReadFileNames();
    return find();
}

Scene* Scenes::Load(const std::string& name) { return SceneLoading(name).Activate(); }

std::shared_ptr<SceneLoading> Scenes::LoadInBackground(const std::string& name) {
    for (const auto& known : _loadings)
        if (const auto loading = known.lock(); loading && loading->Progress() < 1)
            if (loading->_work->name == FileNameOf(name)) return loading;
    const auto loading = std::make_shared<SceneLoading>(name);
    _loadings.push_back(loading);
    return loading;
}

void Scenes::Advance() {
    std::erase_if(_loadings, [](const auto& loading) { return loading.expired() || loading.lock()->Progress() == 1; });
    const auto next = std::find_if(_loadings.begin(), _loadings.end(),
                                   [](const auto& loading) { return !loading.lock()->IsReady(); });
    if (next != _loadings.end()) next->lock()->GoOn(SecondsPerFrame);
}
