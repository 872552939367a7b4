#include "core/scene_transition.h"

#include "core/analytics.h"
#include "core/options/options_script.h"
#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "core/scene_transition_fader.h"
#include "core/time_manager.h"
#include "engine/assets/assets.h"
#include "engine/base/report.h"
#include "engine/content/scenes.h"
#include "engine/input/input_lock.h"
#include "engine/reflection/register.h"

#include <algorithm>
#include <map>
#include <optional>

namespace {

const std::string Menu = "InitializationScene", FaderScene = "SceneTransitionFader",
                  ExpeditionScene = "expeditionScene";

// Nobody comes back to these: they are never the scene to go on in.
bool IsMenuLocation(const std::string& name) {
    const std::string names[] = {FaderScene, "MainMenuPort", Menu, "BonusRoom", "ShopScreen", "rm_outro", "rm_credits"};
    return std::find(std::begin(names), std::end(names), name) != std::end(names);
}

std::string LowerCase(std::string text) {
    std::transform(text.begin(), text.end(), text.begin(), [](unsigned char c) { return std::tolower(c); });
    return text;
}

// Takes back what a journey writes down before it's known whether the place opens.
std::function<void()> RememberPlace() {
    if (!PlayerInfo::Instance) return [] {};
    std::map<std::string, std::optional<std::string>> former;
    for (const std::string& key : {PlayerInfo::Instance->CurrentSceneKey(), ExpeditionScene})
        former[key] = SaverAdapter::HasKey(key) ? std::optional(SaverAdapter::GetString(key)) : std::nullopt;
    return [former] {
        for (const auto& [key, value] : former)
            if (value)
                SaverAdapter::SetString(key, *value);
            else if (SaverAdapter::HasKey(key))
                SaverAdapter::DeleteKey(key);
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
        World::Get().KeepAlive(object);
    }
    return *s_host;
}

bool SceneTransition::IsLoadingInProgress() { return Host()._isLoading; }

// The very first scene came by another way.
std::string SceneTransition::CurrentSceneName() {
    const std::string& name = Host()._currentSceneName;
    return name.empty() ? World::Get().ActiveScene().Name() : name;
}

bool SceneTransition::IsPlayGoingOn() {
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
    if (sceneName == "rm_outro" && !Scenes::Exists(sceneName) && PlayerInfo::Instance)
        sceneName = PlayerInfo::Instance->FirstScene2Level;  // the story goes on in its second part
    if (!Scenes::Exists(sceneName)) {
        Report::Error("There is no scene '" + sceneName + "' to go to");
        return false;
    }

    TimeManager::SetPause(false);  // or what still runs here would never end
    SceneTransition& host = Host();
    Change change{sceneName, CurrentSceneName(), RememberPlace(), std::move(onComplete), std::move(onFail)};
    SaveWhatIsLeft(change.sceneName, doNotSave);
    SendChangeLocationAnalytics(change.sceneName, change.formerName);
    host._isLoading = true;
    if (sceneName == Menu) OptionsScript::OnGoToMainMenu();
    host.StartRoutine(host.Run(std::move(change)));
    return true;
}

void SceneTransition::SaveWhatIsLeft(std::string& sceneName, bool doNotSave) {
    OnLeaving();
    PlayerInfo* player = PlayerInfo::Instance.Get();
    if (!player) return;
    player->ResetLocationVariables();
    if (PlayerInfo::CurrentLevelMode() == LevelMode::expedition && sceneName.starts_with("rm_")) {
        SaverAdapter::SetString(ExpeditionScene, sceneName);
        SaverAdapter::Save();
    }
    if (doNotSave || IsMenuLocation(sceneName)) return;
    sceneName = LowerCase(sceneName);
    player->SetCurrentScene(sceneName);
    OnGoingOn(sceneName);
}

void SceneTransition::SendChangeLocationAnalytics(const std::string& currentLocation,
                                                  const std::string& previousLocation) {
    Analytics::Report("ChangeLocation", {{"name_out", previousLocation}, {"name_input", currentLocation}});
}

Routine SceneTransition::Run(Change change) {
    World& world = World::Get();
    InputLock::Token lock = InputLock::Get().Take(this);
    std::optional<TimeManager::Journey> journey(std::in_place);
    const bool isMenu = change.sceneName == Menu || change.formerName == Menu;

    Scene* faderScene = Scenes::Get().Load(FaderScene);
    auto next = Scenes::Get().LoadInBackground(change.sceneName);
    if (const auto fader = SceneTransitionFader::Instance) {
        fader->SetSortingOrder(isMenu ? 200 : 115);
        co_await fader->SetFaderVisible(true);
    }
    _isCovered = true;
    OnCovered();
    if (IsPlayGoingOn()) {
        constexpr float Haste = 30;  // nobody sees what is still waited for
        journey->SetPace(Haste);
        co_await Until([] { return !IsPlayGoingOn(); });
        journey->SetPace(1);
    }
    co_await Until([&] { return next->IsReady(); });

    const bool hasFailed = !next->GetScene();  // told by the loader
    if (!hasFailed) {
        OnSceneLoadBegun(change.sceneName);
        Scene& former = world.ActiveScene();
        const auto scenes = world.Scenes();
        if (std::find(scenes.begin(), scenes.end(), &former) != scenes.end()) world.Unload(former);
        co_await NextFrame();
        _currentSceneName = change.sceneName;
        world.SetActiveScene(*next->GetScene());  // whatever it creates on arrival belongs to it
        _isCovered = false;                       // what it tells on arrival is meant to be read
        next->Activate();
    } else {
        change.stayWherePlayerWas();
    }

    _isCovered = false;
    if (const auto fader = SceneTransitionFader::Instance) co_await fader->SetFaderVisible(false);
    if (faderScene) world.Unload(*faderScene);
    journey.reset();
    _isLoading = false;
    const auto& call = hasFailed ? change.onFail : change.onComplete;
    if (call) call();
    lock.Release();
    if (hasFailed) co_return;
    OnSceneLoaded(_currentSceneName);
    next.reset();
    Assets::Get().ReleaseUnused();
}

REGISTER_COMPONENT(SceneTransition);
