#pragma once

#include "engine/input/input.h"
#include "engine/text/text.h"
#include "hidden_objects/framework/ho_manager.h"
#include "tests/driver/written_things.h"
#include "tests/scenes/authored_place.h"

// A small scene with the panels that hidden-object scenes need.
class HiddenPlace : public AuthoredPlace {
protected:
    void WakeWithPanels() {
        AddAll(R"([
            { "name": "words", "prefab": "hidden_objects/task_panel" },
            { "name": "pictures", "prefab": "hidden_objects/item_panel" },
            { "name": "hub", "prefab": "hidden_objects/hidden_objects",
              "components": [ { "type": "HOManager", "TaskPanel": "/words", "ItemPanel": "/pictures" } ] } ])");
        Wake();
        HOManager::Instance->Initialize();
        Wait(0.1f);
    }

    // Something of 40 by 40 that can be pressed and dragged. Its further components say what for.
    static std::string Prop(const std::string& name, float x, const std::string& components) {
        return Thing(
            name, {x, 0},
            R"({ "type": "CanvasGroup" }, { "type": "BoxCollider2D", "_size": [40, 40], "_isTrigger": true })" +
                (components.empty() ? "" : "," + components));
    }

    static Color ColorOfTask(const std::string& task) { return Get<Text>(task + "LabelText").GetColor(); }
    static bool IsLocked(const std::string& task) {
        return ColorOfTask(task) == (Color{0x46 / 255.f, 0x57 / 255.f, 0x5a / 255.f, 1});
    }

    void Point(Vec2 place) {
        Input::Get().MovePointer(Input::Get().ToScreen(place));
        _engine.Frame(0.03f);
    }
    void Hold(Vec2 place) {
        Point(place);
        Input::Get().PressPointer();
        for (int i = 0; i < 4; ++i) _engine.Frame(0.03f);
    }
    void Release() {
        Input::Get().ReleasePointer();
        _engine.Frame(0.03f);
    }
};
