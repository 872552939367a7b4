#include "tests/interactives/small_puzzle.h"

#include "core/saving/saver_adapter.h"
#include "engine/content/tree_builder.h"
#include "tests/driver/written_things.h"

#include <gtest/gtest.h>

SmallPuzzle::SmallPuzzle(const std::string& stage, const std::string& objects, Player player)
    : Play("rm_lamp_room", player) {
    HearOut();
    const bool isWhole = stage.find("_winAction") != stage.npos;
    const std::string manager = isWhole ? "" : R"({ "type": "InteractiveWithState", "_winAction": "/won_small" }, )";
    std::string error;
    const Json json = Json::Parse(R"([
        { "name": "intr_small", "components": [
          { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "Canvas", "_sortingOrder": 60 },
          { "type": "EmptyGraphic" }, { "type": "CanvasGroup" }, )" +
                                      manager + stage + R"( ], "children": [ )" + objects + R"( ] },
        { "name": "won_small", "active": false } ])",
                                  error);
    if (!error.empty()) ADD_FAILURE() << error;
    Scene& scene = World::Get().AddScene("small");
    TreeBuilder builder(scene, "small");
    for (const Json& root : *json.AsList()) builder.Add(root);
    builder.ReadFields();
    World::Get().Wake(scene);
    HearOut();
}

std::string SmallPuzzle::Saved() const { return SaverAdapter::GetString("intr_small"); }

SmallPuzzle& SmallPuzzle::Reopen() {
    Find("intr_small").SetActive(false);
    Frames(2);
    Find("intr_small").SetActive(true);
    Settle();
    return *this;
}

std::string Patch(const std::string& name, Vec2 at, const std::string& more, const std::string& children) {
    return Thing(name, at,
                 R"({ "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image", "_color": "#00000000" })" + more,
                 children);
}

std::string Touched(float width, float height) {
    return R"(, { "type": "BoxCollider2D", "_isTrigger": true, "_size": [)" + std::to_string(width) + ", " +
           std::to_string(height) + "] }";
}
