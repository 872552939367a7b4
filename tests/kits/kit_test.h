#pragma once

#include "engine/content/tree_builder.h"
#include "engine/engine.h"
#include "engine/input/input.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/json.h"

#include <gtest/gtest.h>

// What the kits are tried out on: keeps a state and counts what a kit reports.
template <class T>
class Table : public Component {
    BOOST_DESCRIBE_CLASS(Table, (Component), (), (), ())

public:
    virtual void Init() {}
    virtual void UpdateState(const T&) = 0;
    virtual void PutBack() {}
    virtual bool CheckWin() = 0;

    void Begin(const T& state) {
        if (!std::exchange(_isReady, true)) Init();
        _state = state;
        UpdateState(_state);
    }
    const T& State() const { return _state; }
    int moves = 0, wins = 0, losses = 0;

protected:
    bool IsActiveStage() const { return true; }
    void RaiseStateUpdateEvent() { ++moves; }
    void OnStageFailed() { ++losses; }
    void CompleteIfWon() { wins += CheckWin(); }
    void Play(Routine move) { StartRoutine(Run(std::move(move))); }

    T _state;

private:
    Routine Run(Routine move) {
        const InputLock::Token lock = InputLock::Get().Take(this);
        co_await std::move(move);
        CompleteIfWon();
    }
    bool _isReady = false;
};

// A scene made from a few lines, in which the pointer does what it is told.
class KitTest : public testing::Test {
protected:
    void Lay(const std::string& objects) {
        std::string error;
        const Json json = Json::Parse(objects, error);
        ASSERT_EQ(error, "");
        Scene& scene = World::Get().AddScene("table");
        World::Get().SetActiveScene(scene);
        TreeBuilder builder(scene, "table");
        for (const Json& root : *json.AsList()) builder.Add(root);
        builder.ReadFields();
        World::Get().Wake(scene);
        Frames(1);
    }
    template <class T>
    static T& The(const char* name) {
        return *World::Get().Find(name)->Get<T>();
    }
    static Vec2 PlaceOf(const char* name) { return World::Get().Find(name)->Position(); }

    void Frames(int count) {
        while (count-- > 0) _engine.Frame(0.03f);
    }
    void Point(Vec2 place) {
        Input::Get().MovePointer(Input::Get().ToScreen(place));
        Frames(1);
    }
    void Press(Vec2 place) {
        Point(place);
        Input::Get().PressPointer();
        Frames(1);
    }
    void Release() {
        Input::Get().ReleasePointer();
        Frames(3);
    }
    void Drag(Vec2 from, Vec2 to) {
        Press(from);
        Frames(5);
        Point(to);
        Frames(1);
        Release();
    }

    Engine _engine;
};
