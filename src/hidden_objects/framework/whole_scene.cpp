#include "hidden_objects/framework/whole_scene.h"

#include "core/analytics.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/sound/audio_system.h"
#include "engine/base/clock.h"
#include "engine/drawing/sorting_group.h"
#include "engine/physics/collider.h"
#include "hidden_objects/framework/ho_controller_base.h"
#include "hidden_objects/framework/ho_manager.h"
#include "hidden_objects/framework/ho_miss_clicks.h"
#include "interface/achievements_controller.h"
#include "interface/tutorial_canvas.h"
#include "scenes/replay.h"
#include "scenes/zz_controller.h"

#include <limits>

namespace {

constexpr float TooLong = 301;  // for the awards: it wasn't finished in time, or not in one go

// What no thing of the scene catches was pressed in vain.
void AddMissClickAreas(Scene& scene) {
    static const std::string Name = "BackMissClickArea";
    if (!World::Get().Find(Name)) {
        SceneObject& area = World::Get().Create(Name, scene);
        area.SetLocalPosition({0, 0, 101});
        area.AddComponent<SortingGroup>().SetSortingOrder(std::numeric_limits<int>::min());  // behind all things
        area.AddComponent<BoxCollider2D>().SetSize({1366, 768});
        area.AddComponent<HOMissClickArea>();
    }
    for (const ZZController* closeUp : World::Get().FindAll<ZZController>(Search::WithInactive))
        if (!closeUp->Object().Get<HOMissClickArea>()) closeUp->Object().AddComponent<HOMissClickArea>();
}

}  // namespace

// ---- the beginning

void WholeScene::Init(HOControllerBase& scene) {
    _scene = scene;
    for (ZZController* closeUp : World::Get().FindAll<ZZController>(Search::WithInactive)) {
        closeUp->OnOpen().Add(&scene, &HOControllerBase::UpdateLockedTaskIndication);
        closeUp->OnClose().Add(&scene, &HOControllerBase::UpdateLockedTaskIndication);
    }
    AddMissClickAreas(scene.Object().GetScene());
}

void WholeScene::Begin(bool areWaysClosed) {
    HOManager::SetCurrentHO(_scene.Get());
    if (PlayerInfo::IsStory() && areWaysClosed) _closedWays.Close();
    _startTime = Clock::Get().Now();
    _endTime.reset();
}

void WholeScene::AskForHint() const { AchievementsController::CheckHintSkipAchievement(_scene->HOName(), true); }

void WholeScene::FindQuickly() const {
    if (!PlayerInfo::IsStory()) return;
    TutorialCanvas::FindOut("HOTaskListTutorial");
    AchievementsController::CheckFastItemFoundHOAchievements();
}

// ---- the end

float WholeScene::SecondsPlayed() const {
    return static_cast<float>(_endTime.value_or(Clock::Get().Now()) - _startTime);
}

void WholeScene::PreWin() {
    _endTime = Clock::Get().Now();
    if (!PlayerInfo::IsStory()) return;
    AchievementsController::CheckHintSkipAchievement(_scene->HOName(), false);
    AchievementsController::CheckTimeAchievement(_scene->HOName(), SecondsPlayed());
}

void WholeScene::UnlockReplay() const {
    SaverAdapter::CommonPlayerSetBool("replay_unlocked_" + _scene->HOName(), true);
    SaverAdapter::Save();
}

void WholeScene::ShowTimes() const { Replay::ShowTimes(_scene->HOName(), SecondsPlayed()); }

void WholeScene::HasConfirmed() {
    if (!PlayerInfo::IsStory()) return;
    AchievementsController::GiveHintSkipAchievement(_scene->HOName());
    AchievementsController::GiveTimeAchievements(_scene->HOName());
    AchievementsController::GiveHONoMissclickAchievement(_scene->HOName());
    _closedWays.Open();
}

void WholeScene::Close(bool areVoicesStopped) {
    if (PlayerInfo::IsStory())
        AchievementsController::CheckTimeAchievement(_scene->HOName(), TooLong);  // the first time counts
    if (HOManager::CurrentHO() == _scene.Get()) {
        HOManager::SetCurrentHO(nullptr);
        HOManager::InvokeOnHoClose();
    }
    if (areVoicesStopped) AudioSystem::StopAllVoices(false);
}
