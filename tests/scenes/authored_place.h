#pragma once

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/content/tree_builder.h"
#include "engine/engine.h"
#include "engine/objects/world.h"
#include "engine/ports/ports.h"
#include "engine/reflection/json.h"
#include "scenes/actions/executor.h"
#include "tests/core/failing_disk.h"

#include <gtest/gtest.h>

// A location of small scenes, written as authors write them. It sleeps until Wake.
class AuthoredPlace : public testing::Test {
protected:
    AuthoredPlace() {
        Ports::Get().SetDataFolder("saves");
        SaverAdapter::Restart();
        World::Get().Create("systems").AddComponent<Executor>();
        World::Get().Create("player").AddComponent<PlayerInfo>().LoadPlayer(0);
        PlayerInfo::SetCurrentLevelMode(LevelMode::standart);
        Enter("rm_hall");
    }
    ~AuthoredPlace() override { SaverAdapter::Restart(); }

    void Enter(const std::string& name) {
        if (_scene) World::Get().Unload(*_scene);
        _scene = &World::Get().AddScene(name);
        World::Get().SetActiveScene(*_scene);
    }
    SceneObject& Add(const std::string& json) {
        AddAll("[" + json + "]");
        return *_scene->Roots().back();
    }
    void AddAll(const std::string& json) {
        std::string error;
        const Json objects = Json::Parse(json, error);
        ASSERT_EQ(error, "");
        TreeBuilder builder(*_scene, _scene->Name());
        for (const Json& object : *objects.AsList()) builder.Add(object);
        builder.ReadFields();
    }
    void Wake() { World::Get().Wake(*_scene); }
    void Wait(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.1f) _engine.Frame(0.1f);
    }
    static SceneObject& Find(const std::string& name) { return *World::Get().Find(name, Search::WithInactive); }
    template <class T>
    static T& Get(const std::string& name) {
        return *Find(name).Get<T>();
    }

    FailingDisk _disk;  // outlives the engine, in whose last moment timers save
    Engine _engine;
    Scene* _scene = nullptr;
};
