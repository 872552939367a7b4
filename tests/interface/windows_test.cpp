#include "engine/text/text.h"
#include "interface/game_task_controller.h"
#include "interface/interface_controller.h"
#include "tests/driver/play.h"
#include "tests/interface/readable.h"

#include <gtest/gtest.h>

// Each window with the longest text that it has to hold, on every shape of screen.

namespace {

std::string Words(std::size_t letters) {
    const std::string words =
        "Nine days the water has stood at the third step, and nobody in the harbour wants to say aloud what all of "
        "them "
        "think: that Odile knew, that she took the glass gear out of the great clock with her own hands, and that the "
        "sea is waiting for something behind the lighthouse. Whoever puts the clock together again must know what they "
        "are letting in. Think well before you go on, for what has been done here can't be undone any more, ever.";
    return words.substr(0, words.rfind(' ', letters));
}

struct Window {
    std::string name, object;
    std::function<void(Play&)> open;
};
void PrintTo(const Window& window, std::ostream* out) { *out << window.name; }

void Write(Play& game, const std::string& text, std::size_t letters) { game.Get<Text>(text).SetText(Words(letters)); }

const std::vector<Window> Windows = {
    {"question", "message",
     [](Play& game) {
         InterfaceController::OpenMessageWindow(Words(420), false);
         game.Wait(0.6f);
     }},
    {"notice", "message",
     [](Play& game) {
         InterfaceController::OpenMessageWindow(Words(30), true);
         game.Wait(0.6f);
     }},
    {"bubble", "bubble",
     [](Play& game) {
         InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
         Write(game, "bubble/text", 220);
         game.Wait(0.6f);
     }},
    {"task", "task_banner",
     [](Play& game) {
         InterfaceController::ShowNewTaskRequest("find_odile");
         game.HearOut().Wait(1);
         Write(game, "task_banner/text", 120);
         game.Wait(0.8f);
     }},
    {"label", "labels",
     [](Play& game) {
         InterfaceController::ShowPopup(Words(50), Vec2{0, 380});
         game.Wait(0.3f);
     }},
    {"mini_game", "mgPanel",
     [](Play& game) {
         InterfaceController::ShowPanelWithButtonsRequest("mgPanel", {"skip"}, SetButtonMode::Override, true);
         Write(game, "mgPanel/root/info", 200);
         game.Wait(1.5f);
     }},
    {"tutorial", "windows",
     [](Play& game) {
         InterfaceController::ShowTutorialRequest("HintTutorial");
         game.Wait(1);
         Write(game, "HintTutorial/box/text", 230);
     }},
    {"pause", "pause", [](Play& game) { game.Find("pause/shade").SetActive(true); }},
};

}  // namespace

class WindowsTest : public testing::TestWithParam<Window> {};

TEST_P(WindowsTest, HoldsItsLongestText) {
    const Window& window = GetParam();
    Play game("rm_lighthouse", Play::Player::New);
    game.Wait(1);
    window.open(game);
    const SceneObject& object = game.Find(window.object);
    struct Shape {
        const char* name;
        int width;
    };
    for (const Shape& shape : {Shape{"", 1366}, Shape{"_tablet", 1024}, Shape{"_phone", 1707}}) {
        SCOPED_TRACE(shape.width);
        game.Screenshot("interface_" + window.name + shape.name, shape.width, 768);
        EXPECT_TRUE(object.IsActiveInHierarchy());
        ExpectReadable(object);
    }
}

INSTANTIATE_TEST_SUITE_P(, WindowsTest, testing::ValuesIn(Windows), [](const auto& info) { return info.param.name; });
