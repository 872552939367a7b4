#include "bonus_room/bonus_room_controller.h"

#include "bonus_room/collectibles_zone_controller.h"
#include "core/analytics.h"
#include "core/options/options_script.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition.h"
#include "engine/animation/tween.h"
#include "engine/content/scenes.h"
#include "engine/drawing/camera.h"
#include "engine/input/input_lock.h"
#include "engine/input/unanswered_presses.h"
#include "engine/objects/scene_object.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "interface/interface_of_place.h"
#include "scenes/finds.h"
#include "scenes/notes/big_universal_note_controller.h"

namespace {

constexpr float FadeSeconds = 0.5f;

}  // namespace

// ---- the player comes

void BonusRoomController::OnCreated() {
    OnlyInstance::OnCreated();
    if (Instance != this) return;
    if (_screenSaver) _screenSaver->Object().SetActive(false);
    using Handler = void (BonusRoomController::*)();
    const std::pair<Ref<Button>, Handler> buttons[] = {{_wallpapers, &BonusRoomController::OnWallpaperButton},
                                                       {_music, &BonusRoomController::OnMusicButton},
                                                       {_bonusChapter, &BonusRoomController::OnBonusChapterButton},
                                                       {_puzzles, &BonusRoomController::OnPuzzlesButton},
                                                       {_hops, &BonusRoomController::OnHOPsButton},
                                                       {_expidition, &BonusRoomController::OnExpeditionButton},
                                                       {_achievements, &BonusRoomController::OnAchievementsButton},
                                                       {_collectibles, &BonusRoomController::OnCollectiblesButton},
                                                       {_secretRoom, &BonusRoomController::OnSecretRoomButton},
                                                       {_shop, &BonusRoomController::OnShopButton},
                                                       {_exit, &BonusRoomController::OnButtonExit}};
    for (const auto& [button, handler] : buttons)
        if (button) button->OnClick.Add(this, handler);
    OnWanted.Add(this, &BonusRoomController::Open);
    SelectMode(LoadingMode);
    const bool isFromShop = FormerScene == "ShopScreen" && !PlayerInfo::IsStory();  // and not out of play
    if (isFromShop) LoadingMode = BONUSROOMMODE::DEFAULT;
    if (LoadingMode == BONUSROOMMODE::DEFAULT) ShowWhereThePlayerWas();
}

void BonusRoomController::ShowWhereThePlayerWas() {
    if (Mode == LevelMode::replayMG)
        OnPuzzlesButton();
    else if (Mode == LevelMode::replayHO)
        OnHOPsButton();
    else if (Mode == LevelMode::expedition)
        OnExpeditionButton();
    else
        OnBonusChapterButton();
}

// ---- what can be played again

void BonusRoomController::TurnOffAllPreviews() {
    for (const auto& preview : _preView) preview->Object().SetActive(false);
}

void BonusRoomController::ShowPreview(BONUSROOMPREVIEWID id) {
    TurnOffAllPreviews();
    const auto preview =
        std::find_if(_preView.begin(), _preView.end(), [&](const auto& one) { return one->ID() == id; });
    if (preview != _preView.end()) (*preview)->Object().SetActive(true);
}

// ---- what is looked at from near by

BONUSROOMMODE BonusRoomController::OpenMode() const {
    for (const auto& [mode, root] : _modes)
        if (root && root->IsActive()) return mode;
    return BONUSROOMMODE::DEFAULT;
}

void BonusRoomController::Open(BONUSROOMMODE mode) {
    if (mode != OpenMode()) StartRoutine(ChangeSubRoom(mode, true));
}

void BonusRoomController::SelectMode(BONUSROOMMODE id) {
    s_shown = id;
    for (const auto& [mode, root] : _modes)
        if (root) root->SetActive(false);
    if (const auto chosen = _modes.find(id); chosen != _modes.end() && chosen->second) chosen->second->SetActive(true);
    if (Camera* camera = Camera::Main())  // what is looked at from near by fills the whole width
        camera->SetKeepsWidth(OpenMode() != BONUSROOMMODE::DEFAULT);
}

Routine BonusRoomController::ChangeSubRoom(BONUSROOMMODE mode, bool isVisible) {
    const InputLock::Token lock = InputLock::Get().Take(this);
    if (openZone) openZone->Close();
    if (openNote) openNote->CloseNote();
    co_await Tween::Fade(_fader, 1, FadeSeconds).Ease(Ease::Linear);
    SelectMode(isVisible ? mode : BONUSROOMMODE::DEFAULT);
    UnansweredPresses::Get().Forget();  // they were meant for what has gone
    if (!isVisible && mode == BONUSROOMMODE::SECRETROOM) SendPuzzleCollectedReport();
    co_await Tween::Fade(_fader, 0, FadeSeconds).Ease(Ease::Linear);
}

void BonusRoomController::SendPuzzleCollectedReport() {
    Analytics::Report("PuzzleCollected",
                      {{"puzzle_completed_id", std::to_string(FoundList("SecretRoom").CountSeen())}});
}

// ---- the ways out

void BonusRoomController::OnShopButton() { SceneTransition::SwitchToScene("ShopScreen", {}, true); }

void BonusRoomController::OnButtonExit() {
    if (LoadingMode != BONUSROOMMODE::DEFAULT)
        GoBackIntoPlay();
    else if (const BONUSROOMMODE open = OpenMode(); open != BONUSROOMMODE::DEFAULT)
        StartRoutine(ChangeSubRoom(open, false));
    else
        GoToMenu();
}

// No save knows what is only played again.
void BonusRoomController::GoBackIntoPlay() {
    const LevelMode mode = PlayerInfo::CurrentLevelMode();
    const bool isReplay = mode == LevelMode::replayMG || mode == LevelMode::replayHO;
    const std::string place = isReplay                        ? FormerScene
                              : mode == LevelMode::expedition ? SaverAdapter::GetString("expeditionScene")
                                                              : PlayerInfo::Instance->GetCurrentScene();
    if (!Scenes::Exists(place)) return GoToMenu();
    if (SceneTransition::SwitchToScene(place, {}, isReplay)) ShowInterfaceOf(place);
}

void BonusRoomController::GoToMenu() {
    if (!SceneTransition::SwitchToScene("MainMenuPort")) return;
    PlayerInfo::Instance->IsStoryMode = true;
    OptionsScript::OnGoToMainMenu();
}

// How the player came counts for one visit.
void BonusRoomController::OnDestroyed() {
    if (Instance != this) return;
    OnlyInstance::OnDestroyed();
    LoadingMode = BONUSROOMMODE::DEFAULT;
    Mode = LevelMode::none;
    openZone = nullptr;
    openNote = nullptr;
}

REGISTER_COMPONENT(BonusRoomController);
