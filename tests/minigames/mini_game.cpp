#include "tests/minigames/mini_game.h"

#include "core/saving/saver_adapter.h"
#include "engine/input/pointer_events.h"

#include <gtest/gtest.h>

MgStagedManager& MiniGame::Manager() const {
    const auto managers = World::Get().FindAll<MgStagedManager>(Search::WithInactive);
    if (managers.size() != 1) throw std::runtime_error("the scene has no mini-game, or several");
    return *managers.front();
}

bool MiniGame::IsWon() const {
    return World::Get().FindAll<MgStagedManager>(Search::WithInactive).empty() || Manager().IsMgWon();
}

std::string MiniGame::Saved() const { return SaverAdapter::GetString(Manager().MgName()); }

MiniGame& MiniGame::Skip() {
    Manager().SkipMg();
    Settle();
    return *this;
}

MiniGame& MiniGame::Reset() {
    Manager().ResetMg();
    Settle();
    return *this;
}

MiniGame& MiniGame::CloseAndReopen() {
    SceneObject& game = Manager().Object();
    game.SetActive(false);
    Frames(2);
    game.SetActive(true);
    Settle();
    return *this;
}

MiniGame& MiniGame::MakeAnyMove() {
    const std::string before = Saved();
    const SceneObject* pressed = nullptr;  // once, however many of its components listen
    for (int round = 0; round < 2; ++round)
        for (const Component* component : Manager().Object().GetAllInChildren<Component>()) {
            if (!dynamic_cast<const IPointerDown*>(component) && !dynamic_cast<const IPointerClick*>(component))
                continue;
            if (std::exchange(pressed, &component->Object()) == &component->Object()) continue;
            if (const auto place = PlaceToPress(component->Object())) Press(*place).Settle();
            if (Saved() != before) return *this;
        }
    ADD_FAILURE() << "nothing that can be pressed changes the game";
    return *this;
}
