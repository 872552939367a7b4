#include "frontend/next_story.h"

#include "core/editions.h"
#include "core/player_info.h"
#include "core/scene_transition.h"
#include "engine/animation/tween.h"
#include "engine/reflection/register.h"
#include "engine/ui/canvas_group.h"
#include "kits/sounds.h"

bool NextStory::IsThere() { return EditionManager::IsBonusContentAvailable() && !PlayerInfo::IsOver(LevelMode::bonus); }

// The menu needn't tell of it any more.
void NextStory::OnEnabled() {
    PlayerInfo::SetIsBonusLevelAvailable(true);
    for (const auto& group : {_picture, _lamp, _ways}) group->SetAlpha(0);
    _ways->SetBlocksRaycasts(false);
    StartRoutine(Show());
}

Routine NextStory::Show() {
    co_await Tween::Fade(_picture, 1, 1.2f);
    co_await Seconds(1.6f);
    PlayIfSet(_lampSound);
    co_await Tween::Fade(_lamp, 1, 0.5f);
    co_await Seconds(0.9f);
    _ways->SetBlocksRaycasts(true);
    co_await Tween::Fade(_ways, 1, 0.5f);
}

void NextStory::GoIn() {
    if (SceneTransition::IsLoadingInProgress()) return;
    PlayerInfo::Instance->IsStoryMode = true;
    PlayerInfo::SetCurrentLevelMode(LevelMode::bonus);
    SceneTransition::SwitchToScene("InitializationScene");
}

REGISTER_COMPONENT(NextStory);
