#pragma once

#include "engine/base/service.h"

#include <memory>
#include <string>
#include <vector>

class Scene;

// A scene that comes while the game goes on. It is built asleep and held until it is activated.
class SceneLoading {
public:
    explicit SceneLoading(std::string name);
    ~SceneLoading();

    float Progress() const;  // 0.9 when all is there and only sleeps, 1 when it is awake
    bool IsReady() const { return Progress() >= 0.9f; }
    Scene* GetScene() const;  // asleep until it is activated; none before it is ready or if it can't be read
    Scene* Activate();        // does what is left to do and wakes it; none if it can't be read

private:
    friend class Scenes;
    struct Work;
    void GoOn(float seconds);  // works for about so long

    std::unique_ptr<Work> _work;
};

// The scenes in content/scenes/, each loaded beside those that are there already. Capitals don't matter
// in the names given here; the loaded scene has the name of its file.
class Scenes : public Service<Scenes> {
public:
    static std::string FileNameOf(const std::string& name);  // empty if there is no such scene
    static bool Exists(const std::string& name) { return !FileNameOf(name).empty(); }

    Scene* Load(const std::string& name);  // awake when it comes; none if it can't be read
    std::shared_ptr<SceneLoading> LoadInBackground(const std::string& name);  // or the one already held

    void Advance();  // once a frame

private:
    std::vector<std::weak_ptr<SceneLoading>> _loadings;
    std::vector<std::string> _fileNames;
};
