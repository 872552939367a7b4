/*
 * Takes the player from scene to scene, while an installed logic does the loading. SwitchToScene
 * turns down what can't be done, notes the saved place, lets the old scene save itself, locks the
 * input and hands over to the logic. The logic's events come back through Install, which frees the
 * input and passes them on to the static events. If the scene doesn't open, the noted place is put
 * back. One host, made at first use and kept alive, holds the logic and the lock.
 */
#include "core/scene_transition.h"

#include "core/analytics.h"
#include "core/helpers.h"
#include "core/options/options_script.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_kind.h"
#include "core/scene_transition_fader.h"
#include "core/time_manager.h"
#include "engine/base/report.h"
#include "engine/content/scenes.h"
#include "engine/reflection/register.h"

#include <algorithm>
#include <map>
#include <optional>

namespace {

const std::string Menu = "InitializationScene", ExpeditionScene = "expeditionScene";

// Takes back what a journey writes down before it's known whether the place opens.
std::function<void()> RememberPlace() {
    // Without a player no place gets written, so there is nothing to take back, and OnStayed isn't
    // raised either.
    if (!PlayerInfo::Instance) return [] {};
    std::map<std::string, std::optional<std::string>> former;
    // The player's key is worked out now, so the way back writes to the same one later. A missing
    // key is noted as nullopt and deleted again, instead of being left with an empty text.
    for (const std::string& key : {PlayerInfo::Instance->CurrentSceneKey(), ExpeditionScene})
        former[key] = SaverAdapter::HasKey(key) ? std::optional(SaverAdapter::GetString(key)) : std::nullopt;
    return [former] {
        for (const auto& [key, value] : former)
            if (value)
                SaverAdapter::SetString(key, *value);
            else if (SaverAdapter::HasKey(key))
                SaverAdapter::DeleteKey(key);
        // This comes before Save, so that whatever the listeners put back is saved along with the
        // place.
        SceneTransition::OnStayed();
        SaverAdapter::Save();
    };
}

}  // namespace

SceneTransition& SceneTransition::Host() {
    static Ref<SceneTransition> s_host;
    if (!s_host) {
        SceneObject& object = World::Get().Create("SceneTransition");
        s_host = object.AddComponent<SceneTransition>();
        // The static questions use _logic without a check, so one has to be installed before
        // anybody gets the host.
        s_host->Install(std::make_shared<SceneTransitionLogicDefaultAsyncPreload>());
        World::Get().KeepAlive(object);
    }
    return *s_host;
}

void SceneTransition::SetLoadLogic(std::shared_ptr<ISceneTransitionLogic> logic) { Host().Install(std::move(logic)); }

void SceneTransition::Install(std::shared_ptr<ISceneTransitionLogic> logic) {
    // Clears the former logic's events, so that it can't report to this host any more.
    if (_logic) _logic->Dispose();
    _logic = std::move(logic);
    _begun = _logic->OnSceneLoadBegun.Listen([](const std::string& sceneName) { OnSceneLoadBegun(sceneName); });
    _loaded = _logic->OnSceneLoaded.Listen([this](const std::string& sceneName) {
        // The logic calls onComplete before this event. If that has begun another journey, the
        // lock already belongs to the new one and has to stay.
        if (!IsLoadingInProgress()) _lock.Release();  // it may already go on from there
        OnSceneLoaded(sceneName);
    });
}

// The very first scene came by another way.
std::string SceneTransition::CurrentSceneName() {
    const std::string name = Host()._logic->CurrentSceneName();
    return name.empty() ? World::Get().ActiveScene().Name() : name;
}

bool SceneTransition::IsMenuLocation(const std::string& sceneName) {
    const std::string names[] = {SceneTransitionFader::SceneName, "MainMenuPort", Menu, "BonusRoom", "ShopScreen"};
    return SceneKind::IsEnd(sceneName) || std::find(std::begin(names), std::end(names), sceneName) != std::end(names);
}

bool SceneTransition::IsPlayGoingOn() {
    // The listeners share this variable by reference; with no listener it stays false.
    bool isBusy = false;
    IsAnybodyBusy(isBusy);
    return isBusy;
}

bool SceneTransition::SwitchToScene(const std::string& wanted, std::function<void()> onComplete, bool doNotSave,
                                    std::function<void()> onFail) {
    if (IsLoadingInProgress()) {
        Report::Error("Loading new scene rejected - previous loading still in progress! " + wanted);
        return false;
    }
    std::string sceneName = wanted;
    if (sceneName == SceneKind::Outro && !Scenes::Exists(sceneName) && PlayerInfo::Instance)
        sceneName = PlayerInfo::Instance->FirstScene2Level;  // the story goes on in its second part
    SceneTransition& host = Host();
    if (!host._logic->HasScene(sceneName)) {
        Report::Error("There is no scene '" + sceneName + "' to go to");
        return false;
    }

    TimeManager::SetPause(false);  // or what still runs here would never end
    // It has to be noted before SaveWhatIsLeft overwrites the place. On failure the lock goes
    // before onFail is called, since onFail may start a journey that takes a lock of its own.
    const auto stay = [&host, stayWherePlayerWas = RememberPlace(), onFail = std::move(onFail)] {
        stayWherePlayerWas();
        host._lock.Release();
        if (onFail) onFail();
    };
    // The name may come back in lower case; the report and the loading below use it like that.
    SaveWhatIsLeft(sceneName, doNotSave);
    SendChangeLocationAnalytics(sceneName, CurrentSceneName());
    host._lock = InputLock::Get().Take(&host);
    host._logic->LoadScene(sceneName, std::move(onComplete), stay);
    if (sceneName == Menu) OptionsScript::OnGoToMainMenu();
    return true;
}

void SceneTransition::SaveWhatIsLeft(std::string& sceneName, bool doNotSave) {
    // Raised even without a player and with doNotSave, as both are looked at only afterwards.
    OnLeaving();
    PlayerInfo* player = PlayerInfo::Instance.Get();
    if (!player) return;
    player->ResetLocationVariables();
    // The room of an expedition is written down even if doNotSave is set.
    if (PlayerInfo::CurrentLevelMode() == LevelMode::expedition && SceneKind::IsRoom(sceneName)) {
        SaverAdapter::SetString(ExpeditionScene, sceneName);
        SaverAdapter::Save();
    }
    // Menu names contain capitals and are compared exactly, so they have to leave before the name
    // is put in lower case.
    if (doNotSave || IsMenuLocation(sceneName)) return;
    sceneName = Helpers::ToLower(sceneName);
    if (const std::string file = Scenes::FileNameOf(sceneName); SceneKind::IsPlayed(sceneName) && file != sceneName)
        Report::Error("scenes/" + file + ".json: this name must be in lower case");  // as it is saved
    player->SetCurrentScene(sceneName);
    OnGoingOn(sceneName);
}

void SceneTransition::SendChangeLocationAnalytics(const std::string& currentLocation,
                                                  const std::string& previousLocation) {
    Analytics::Report("ChangeLocation", {{"name_out", previousLocation}, {"name_input", currentLocation}});
}

REGISTER_COMPONENT(SceneTransition);
