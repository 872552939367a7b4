#include "tests/minigames/small_game.h"

#include "core/saving/saver_adapter.h"
#include "engine/content/tree_builder.h"
#include "minigames/framework/staged_manager.h"
#include "scenes/zz_controller.h"

#include <gtest/gtest.h>

SmallGame::SmallGame(const std::string& stages, const std::string& manager, bool isActive) : MiniGame("mg_tin_hearts") {
    const std::string name = Manager().MgName();
    World::Get().DestroyNow(Manager().Object());
    SaverAdapter::DeleteKey(name);

    std::string error;
    const Json game =
        Json::Parse(R"({ "name": "game", "active": )" + std::string(isActive ? "true" : "false") +
                        R"(, "components": [ { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "Canvas" }, )" +
                        (manager.starts_with('{') ? manager : R"({ "type": ")" + manager + R"(" })") +
                        R"( ], "children": )" + stages + "}",
                    error);
    if (!error.empty()) ADD_FAILURE() << error;
    Scene& scene = World::Get().AddScene(name);  // a scene that is awake already would wake it piece by piece
    TreeBuilder builder(scene, name);
    builder.Add(game);
    builder.ReadFields();
    World::Get().SetActiveScene(scene);  // or things elsewhere would be found by the same names
    World::Get().Wake(scene);
    Settle();
}

void SmallGame::WinBy(const std::vector<std::string>& things) {
    for (const std::string& thing : things) {
        EXPECT_FALSE(IsWon()) << "before " << thing;
        Press(thing).Wait(0.5f).Settle();
    }
    Wait(0.5f);
    EXPECT_TRUE(IsWon());
}

GameInCloseUp::GameInCloseUp(const std::string& stages)
    : SmallGame(stages, R"({ "type": "ZZController" }, { "type": "MgStagedManager" })", false) {
    Open();
}

GameInCloseUp& GameInCloseUp::Open() {
    Get<ZZController>("game").OpenZone();
    Wait(1);
    return *this;
}

GameInCloseUp& GameInCloseUp::Shut() {
    Get<ZZController>("game").CloseZone();
    Wait(1);
    return *this;
}

std::string Stage(const std::string& component, const std::string& children) {
    return "[" +
           Thing("stage", {},
                 R"({ "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "CanvasGroup" }, )" + component,
                 children) +
           "]";
}

std::string Bound(const std::string& stage, const std::string& method, const std::string& argument) {
    return R"({ "type": "Button", "OnClick": [ { "target": "/game/stage:)" + stage + R"(", "method": ")" + method +
           "\"" + (argument.empty() ? "" : R"(, "argument": )" + argument) + " } ] }";
}

std::string Mark(const std::string& name, Vec2 at) {
    return Thing(name, at, R"({ "type": "UiRect", "_sizeDelta": [160, 90] }, { "type": "Image" })");
}
