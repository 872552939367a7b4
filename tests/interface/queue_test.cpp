#include "core/game_systems_manager.h"
#include "engine/base/report.h"
#include "engine/input/input_lock.h"
#include "interface/interface_controller.h"
#include "interface/tutorial_canvas.h"
#include "interface/tutorial_controller.h"
#include "scenes/replay.h"
#include "tests/driver/play.h"

#include <gtest/gtest.h>

namespace {

// Requests of every kind, which write down their end.
class Requests {
public:
    std::shared_ptr<UIRequest> Make(const std::string& name) {
        std::shared_ptr<UIRequest> request = MakeKind(name);
        const auto life = std::make_shared<char>();
        _lives.push_back(life);
        request->OnComplete = [this, name, life] { _ends += (_ends.empty() ? "" : ", ") + name; };
        return request;
    }
    const std::string& Ends() const { return _ends; }
    bool AreAllOver() const {
        return std::all_of(_lives.begin(), _lives.end(), [](const auto& life) { return life.expired(); });
    }

private:
    static std::shared_ptr<UIRequest> MakeKind(const std::string& name) {
        if (name == "bubble")
            return std::make_shared<UIRequestBbt>("ShowBbt", "bbt_default_wrong_drop", "bbt_features", true, false);
        if (name == "task") return std::make_shared<UIRequestString>("ShowNewTask", "find_odile");
        if (name == "film") return std::make_shared<UIRequestVideo>("PlayVideo", "unheard_of", false, 0, 0, nullptr);
        if (name == "win") return std::make_shared<UIRequest>("ShowHOWin");
        if (name == "scene") return std::make_shared<UIRequestGoToScene>("GoToScene", "rm_nowhere");
        if (name == "buttons") return std::make_shared<UIRequestBool>("ShowHideButtons", false);
        if (name == "hide") return std::make_shared<UIRequestPanel>("Panel", "", false);
        if (name == "tutorial")
            return std::make_shared<UIRequestGO>(
                "ShowTutorial", InterfaceController::Tutorials()->FindTutorial("HintTutorial")->Object());
        if (name == "wrong record") return std::make_shared<UIRequest>("ShowBbt");
        if (name == "wrong kind") return std::make_shared<UIRequest>("Sing");
        return std::make_shared<UIRequestPanel>("Panel", name, true);
    }

    std::vector<std::weak_ptr<char>> _lives;
    std::string _ends;
};

struct Case {
    std::string name;
    std::vector<std::string> asked;         // in one frame
    std::function<void(Play&)> disturbing;  // a moment later
    std::string ends;
};
void PrintTo(const Case& one, std::ostream* out) { *out << one.name; }

const auto Press = [](Play& game) { game.Press(Vec2{0, 300}).Wait(2).Press(Vec2{0, 300}); };
const auto Nothing = [](Play&) {};

const std::vector<Case> Cases = {
    // The first one begins at once, the others by their urgency.
    {"ByUrgency", {"bubble", "mgPanel", "task", "film"}, Press, "bubble, film, mgPanel, task"},
    {"OneAfterAnother",
     {"mgPanel", "buttons", "inventoryPanel", "hide"},
     Nothing,
     "mgPanel, buttons, inventoryPanel, hide"},
    {"Refused", {"scene", "win", "film", "mgPanel"}, Nothing, "scene, win, film, mgPanel"},
    {"Unknown", {"noPanel", "wrong kind", "bubble"}, Nothing, "wrong kind, bubble"},
    {"Failing", {"wrong record", "mgPanel"}, Nothing, "wrong record, mgPanel"},
    {"Overtaken",
     {"mgPanel", "bubble"},
     [](Play&) { InterfaceController::ForcedShowPanel("hoTaskPanel", true); },
     "mgPanel, bubble"},
    {"OvertakenByItself",
     {"hide", "bubble"},
     [](Play&) { InterfaceController::ForcedShowPanel("inventoryPanel", true); },
     "hide, bubble"},
    {"HiddenAtOnce", {"mgPanel", "bubble"}, [](Play&) { InterfaceController::HideImmediately(); }, "mgPanel, bubble"},
    {"HostIsGone",
     {"mgPanel", "bubble"},
     [](Play& game) { World::Get().DestroyNow(game.Find("inventoryPanel")); },
     "mgPanel, bubble"},
    {"BannerIsGone", {"task", "bubble"}, [](Play& game) { game.Find("task_banner").SetActive(false); }, "task, bubble"},
    {"TutorialIsGone",
     {"tutorial", "bubble"},
     [](Play& game) { World::Get().DestroyNow(game.Find("windows/HintTutorial")); },
     "tutorial, bubble"},
    {"TutorialIsRead",
     {"tutorial", "tutorial", "bubble"},
     [](Play& game) { game.Wait(1).Press("accept"); },
     "tutorial, tutorial, bubble"},
    {"Cleared",
     {"task", "mgPanel", "tutorial", "bubble"},
     [](Play&) { GameSystemsManager::Instance->UnloadSystems(); },
     ""},
};

}  // namespace

class QueueTest : public testing::TestWithParam<Case> {};

TEST_P(QueueTest, EveryRequestEndsOnce) {
    const Case& test = GetParam();
    Play game("rm_lighthouse", Play::Player::New);
    game.Until("the interface has settled", [] { return !InterfaceController::IsRequestPerforming(); }).HearOut();

    Requests requests;
    for (const std::string& name : test.asked) InterfaceController::AddRequest({requests.Make(name)});
    game.Frames(4);
    test.disturbing(game);
    game.Until("the queue is empty", [] { return !InterfaceController::IsRequestPerforming(); });
    if (InterfaceController::IsLineToBeRead()) game.HearOut().Wait(4);  // a task waits for that
    game.Wait(1);

    EXPECT_EQ(requests.Ends(), test.ends);
    EXPECT_TRUE(requests.AreAllOver());
    EXPECT_EQ(InterfaceController::GetQueueSize(), 0);
    EXPECT_FALSE(InputLock::Get().IsHeld());
    for (const char* problem : {"unheard_of", "rm_nowhere", "'Sing'", "noPanel", "failed on the request"})
        game.Warned(problem);
}

INSTANTIATE_TEST_SUITE_P(, QueueTest, testing::ValuesIn(Cases), [](const auto& info) { return info.param.name; });

TEST(Interface, NothingIsShownInTheMenu) {
    Play game("rm_lighthouse", Play::Player::New);
    game.Wait(1);
    const std::vector<std::string> parts = {"hud/menu", "hud/buttons", "task_banner", "bubble", "mgPanel"};
    InterfaceController::ShowNewTaskRequest("find_odile");
    InterfaceController::ShowPanelRequest("mgPanel");
    InterfaceController::ShowBbtRequest("bbt_default_wrong_drop");
    game.Wait(0.5f);
    GameSystemsManager::Instance->UnloadSystems();

    // What is on its way out still asks for things.
    int ended = 0;
    InterfaceController::ShowPanelRequest("mgPanel", [&] { ++ended; });
    InterfaceController::ForcedShowPanel("mgPanel", true, [&] { ++ended; });
    InterfaceController::SetInterfaceVisibleRequest(true);
    game.Wait(1);
    EXPECT_EQ(ended, 2);
    for (const std::string& part : parts) EXPECT_FALSE(game.IsShown(part)) << part;
    EXPECT_LT(game.Find("inventoryPanel").LocalPosition().y, -100);

    GameSystemsManager::Instance->LoadSystems();
    game.Wait(1);
    EXPECT_TRUE(game.IsShown("hud/menu"));
    EXPECT_EQ(game.Find("inventoryPanel").LocalPosition().y, 15);
}

TEST(Interface, ComesBackAsItWas) {
    Play game("rm_lighthouse", Play::Player::New);
    InterfaceController::ShowPanelWithButtonsRequest("mgPanel", {"skip", "map"}, SetButtonMode::Override, true);
    game.Wait(2);
    InterfaceController::MemoryzeState();
    InterfaceController::SetInterfaceVisibleRequest(false);
    game.Wait(2);
    EXPECT_EQ(InterfaceController::GetActivePanel(), "");
    InterfaceController::MemoryzeState();  // the first memory counts
    InterfaceController::RestoreState();
    game.Wait(2);
    EXPECT_TRUE(InterfaceController::IsPanelActive("mgPanel"));
    EXPECT_EQ(InterfaceController::GetActiveButtons(), (std::vector<std::string>{"map", "skip"}));
    EXPECT_TRUE(game.IsShown("hud/menu"));
}

// The camera and a choice hide it and show it again; talks, films and games played again put it back as it was. One may
// follow another at once, or begin before the other has ended.
TEST(Interface, ComesBackWhoeverHasHiddenIt) {
    for (const int frames : {0, 1, 3, 8, 20, 60}) {
        Play game("rm_lighthouse");
        game.Wait(2).HearOut();
        InterfaceController::SetInterfaceVisibleRequest(false);
        for (const bool isCameraUp : {true, false}) {
            game.Frames(frames);
            InterfaceController::MemoryzeState();
            InterfaceController::SetInterfaceVisibleRequest(false);
            game.Frames(frames);
            if (isCameraUp) InterfaceController::SetInterfaceVisibleRequest(true);
            game.Frames(frames);
            InterfaceController::RestoreState();
        }
        game.Wait(5);
        EXPECT_TRUE(game.IsShown("hud/menu")) << frames;
        EXPECT_TRUE(game.IsShown("hud/buttons")) << frames;
        EXPECT_TRUE(InterfaceController::IsPanelActive("inventoryPanel")) << frames;
    }
}

// The first task may be given just before a talk, or in it.
TEST(Interface, ComesBackWithWhatTheStoryHasGivenMeanwhile) {
    for (const bool isBefore : {true, false}) {
        Play game("rm_lighthouse");
        game.Wait(2).HearOut();
        ASSERT_FALSE(game.IsShown("buttons/task"));
        if (isBefore) InterfaceController::ShowNewTaskRequest("find_odile");
        InterfaceController::MemoryzeState();
        InterfaceController::SetInterfaceVisibleRequest(false);
        if (!isBefore) InterfaceController::ShowNewTaskRequest("find_odile");
        game.Wait(6);
        InterfaceController::RestoreState();
        game.Wait(2);
        EXPECT_TRUE(game.IsShown("buttons/task")) << isBefore;
    }
}

// What is won in a close-up may begin a film at once, while the game's panel still leaves. Films can be skipped as
// soon.
TEST(Interface, ComesBackWithTheButtonsThatWereOnTheirWay) {
    Play game("rm_lighthouse");
    game.Wait(2).HearOut();
    for (const int frames : {0, 3, 8, 20})
        for (const bool isGame : {true, false}) {
            InterfaceController::ShowPanelRequest(isGame ? "mgPanel" : "inventoryPanel");
            game.Frames(frames);
            InterfaceController::MemoryzeState();
            InterfaceController::HideImmediately();
            game.Wait(1);
            InterfaceController::RestoreState();
            game.Wait(2);
            EXPECT_EQ(game.IsShown("buttons/skip"), isGame) << frames;
            EXPECT_EQ(game.IsShown("buttons/hint"), !isGame) << frames;
        }
    ASSERT_FALSE(game.IsShown("buttons/task"));
    InterfaceController::HidePanelRequest();
    InterfaceController::SwitchInterfaceButtonRequest("task", true);
    InterfaceController::MemoryzeState();
    InterfaceController::RestoreState();
    game.Wait(2);
    EXPECT_TRUE(game.IsShown("buttons/task"));
}

// There may be a film in it.
TEST(Interface, ComesBackAsTheStoryHadItAfterAGameIsPlayedAgain) {
    Play game("rm_lighthouse");
    game.Wait(2).HearOut();
    const std::vector<std::string> ofStory = InterfaceController::GetActiveButtons();
    Replay::Begin("mg_codewheels");
    game.ComeTo("mg_codewheels").Wait(2);
    const std::vector<std::string> ofGame = InterfaceController::GetActiveButtons();
    InterfaceController::MemoryzeState();
    InterfaceController::SetInterfaceVisibleRequest(false);
    game.Wait(1);
    InterfaceController::RestoreState();
    game.Wait(2);
    EXPECT_TRUE(InterfaceController::IsPanelActive("mgPanel"));
    EXPECT_EQ(InterfaceController::GetActiveButtons(), ofGame);
    Replay::Leave();
    game.ComeTo("rm_lighthouse").Wait(2);
    EXPECT_TRUE(InterfaceController::IsPanelActive("inventoryPanel"));
    EXPECT_EQ(InterfaceController::GetActiveButtons(), ofStory);
}
