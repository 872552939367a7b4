#include "tests/frontend/newcomer.h"

#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/objects/scene_object.h"
#include "engine/objects/world.h"
#include "interface/video_controller.h"
#include "news/cp_controller.h"
#include "story/comics_controller.h"

std::string Newcomer::FirstPlace() { return PlayerInfo::Instance->FirstSceneStandartLevel; }

Newcomer& Newcomer::AwaitTheStory() {
    const SceneObject& story = Find("logos/story");
    Until("the story begins", [&] { return story.IsActiveInHierarchy() && story.FindChild("page"); });
    return *this;
}

Newcomer& Newcomer::SkipTheStory() {
    AwaitTheStory().Wait(0.6f).Press("story/skip");
    return LeaveTheNews();
}

Newcomer& Newcomer::LeaveTheNews() {
    if (!CPController::Instance->MayHaveNews("start_game")) return *this;
    Until("there are news, or the menu",
          [] { return CPController::Instance->IsShowing() || SceneTransition::CurrentSceneName() == "MainMenuPort"; });
    CPController::Instance->HidePromo();
    return *this;
}

void SkipTheIntro(Play& game) {
    if (!VideoController::Instance->IsPlaying()) return;
    game.Until("it can be skipped", [&] { return game.IsShown("story_film/screen/skip"); });
    game.Press("story_film/screen/skip").Wait(1);
}

Newcomer& Newcomer::ComeToTheMenu() {
    Wait(0.5f).Press("consent/box/accept");
    SkipTheStory().ComeTo("MainMenuPort").Settle();
    SkipTheIntro(*this);
    Wait(0.5f);
    return *this;
}

Newcomer& Newcomer::AddPlayer(const std::string& name) {
    Press("create/box/name").Type(name).Wait(0.2f).Press("create/box/ok").Wait(0.6f);
    return *this;
}

// Whose story it is may begin it with a comic.
Newcomer& Newcomer::BeginToPlay() {
    Press("main_menu/play").Wait(1).Press("modes/ok").ComeTo(FirstPlace()).Frames(2);
    const auto isToldInPictures = [] { return !World::Get().FindAll<ComicsController>().empty(); };
    for (int presses = 0; isToldInPictures() && presses < 90; ++presses) PressOn().Wait(0.5f);
    Settle();
    return *this;
}

Newcomer& Newcomer::GoOn(const std::string& scene) {
    Press("main_menu/play")
        .Wait(0.6f)
        .Press("play_choice/story/continue")
        .ComeTo(scene.empty() ? FirstPlace() : scene)
        .Settle();
    return *this;
}

Newcomer& Newcomer::LeaveForTheMenu() {
    Press("hud/menu").Wait(0.6f).Press("panel/menu").ComeTo("MainMenuPort").Settle().Wait(0.5f);
    return *this;
}

Newcomer& Newcomer::StartAgain() {
    Restart("first_scene");
    LeaveTheNews().ComeTo("MainMenuPort").Settle().Wait(1);
    return *this;
}
