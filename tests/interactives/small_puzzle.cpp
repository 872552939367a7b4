#include "tests/interactives/small_puzzle.h"

#include "core/saving/saver_adapter.h"
#include "engine/content/tree_builder.h"

#include <gtest/gtest.h>

SmallPuzzle::SmallPuzzle(const std::string& stage, const std::string& objects) : Play("rm_lamp_room") {
    HearOut();
    std::string error;
    const Json json = Json::Parse(R"([
        { "name": "intr_small", "components": [
          { "type": "UiRect", "_sizeDelta": [1366, 768] }, { "type": "Canvas", "_sortingOrder": 60 },
          { "type": "EmptyGraphic" }, { "type": "CanvasGroup" },
          { "type": "InteractiveWithState", "_winAction": "/win" }, )" +
                                      stage + R"( ], "children": [ )" + objects + R"( ] },
        { "name": "win", "active": false } ])",
                                  error);
    if (!error.empty()) ADD_FAILURE() << error;
    TreeBuilder builder(World::Get().ActiveScene(), "small");
    for (const Json& root : *json.AsList()) builder.Add(root);
    builder.ReadFields();
    World::Get().Wake(World::Get().ActiveScene());
    Settle();
}

std::string SmallPuzzle::Saved() const { return SaverAdapter::GetString("intr_small"); }

SmallPuzzle& SmallPuzzle::Reopen() {
    Find("intr_small").SetActive(false);
    Frames(2);
    Find("intr_small").SetActive(true);
    Settle();
    return *this;
}

std::string Thing(const std::string& name, Vec2 at, const std::string& more, const std::string& children) {
    return R"({ "name": ")" + name + R"(", "at": [)" + std::to_string(at.x) + ", " + std::to_string(at.y) +
           R"(], "components": [ { "type": "UiRect", "_sizeDelta": [80, 80] }, { "type": "Image", "_color": "#00000000" })" +
           more + R"( ], "children": [ )" + children + " ] }";
}
