#include "core/scene_transition_logic.h"

#include "core/scene_transition.h"
#include "core/scene_transition_fader.h"
#include "core/time_manager.h"
#include "engine/assets/assets.h"
#include "engine/base/clock.h"
#include "engine/base/freed_memory.h"
#include "engine/content/scenes.h"
#include "engine/input/pointer.h"
#include "engine/input/unanswered_presses.h"
#include "engine/objects/world.h"

#include <algorithm>
#include <optional>

namespace {

const std::string SystemsScene = "InitializationScene";

// What the start has left behind. Whoever wants new memory meanwhile waits, which nobody sees behind the cover of the
// first journey; later ones leave too little for that.
Routine GiveBackMemory() {
    static bool s_isDone = false;
    if (!Clock::Get().IsLive() || std::exchange(s_isDone, true)) co_return;
    Assets::Get().DoInBackground(freed_memory::GiveBack);
    do co_await NextFrame();
    while (Assets::Get().IsBusy());
}

// In menus and the like, what was pressed while something faded counts afterwards. Places have LateAnswers for that.
void AnswerWhatWasPressedSince(double seenSince) {
    constexpr double AMoment = 1.5;
    UnansweredPresses::Get().TakeUp(AMoment, [seenSince](const UnansweredPress& press) -> SceneObject* {
        if (press.time < seenSince) return nullptr;
        return press.hit ? press.hit.Get() : Pointer::Get().HitAt(press.place);  // through the cover
    });
}

}  // namespace

bool ISceneTransitionLogic::HasScene(const std::string& sceneName) const { return Scenes::Exists(sceneName); }

void ISceneTransitionLogic::Dispose() {
    OnSceneLoadBegun.Clear();
    OnSceneLoaded.Clear();
}

// ---- behind the fader

void SceneTransitionLogicBehindFader::LoadScene(const std::string& sceneName, std::function<void()> onComplete,
                                                std::function<void()> onFail) {
    _isLoading = true;
    const auto ways = std::make_shared<Ways>(std::move(onComplete), std::move(onFail));
    SceneTransition::Host().StartRoutine(Run(shared_from_this(), sceneName, ways));
}

// It holds itself: whoever hears of the end may install another logic.
Routine SceneTransitionLogicBehindFader::Run(std::shared_ptr<ISceneTransitionLogic>, std::string sceneName,
                                             std::shared_ptr<Ways> ways) {
    std::optional<TimeManager::Journey> journey(std::in_place);
    const bool isMenu = sceneName == SystemsScene || SceneTransition::CurrentSceneName() == SystemsScene;
    Scene* faderScene = Scenes::Get().Load(SceneTransitionFader::SceneName);
    Prepare(sceneName);
    if (const auto fader = SceneTransitionFader::Instance) {
        fader->SetSortingOrder(isMenu ? 200 : 115);
        co_await fader->SetFaderVisible(true);
    }
    _isCovered = true;
    SceneTransition::OnCovered();
    if (SceneTransition::IsPlayGoingOn()) {
        constexpr float Haste = 30;  // nobody sees what is still waited for
        journey->SetPace(Haste);
        co_await Until([] { return !SceneTransition::IsPlayGoingOn(); });
        journey->SetPace(1);
    }

    _arrivedAt.clear();
    Routine exchange = Exchange(sceneName);
    co_await std::move(exchange);
    const bool hasArrived = _arrivedAt == sceneName;

    _isCovered = false;
    const double seenSince = Clock::Get().Now();
    if (const auto fader = SceneTransitionFader::Instance) co_await fader->SetFaderVisible(false);
    if (faderScene) World::Get().Unload(*faderScene);
    journey.reset();
    _isLoading = false;
    if (const auto& call = hasArrived ? ways->onComplete : ways->onFail) call();
    if (!hasArrived) co_return;
    OnSceneLoaded(_currentSceneName);
    Assets::Get().ReleaseUnused();
    if (!SceneTransition::IsMenuLocation(sceneName)) co_return;
    co_await NextFrame();  // by then the cover has gone
    for (; !_isLoading && _currentSceneName == sceneName; co_await NextFrame()) AnswerWhatWasPressedSince(seenSince);
}

void SceneTransitionLogicBehindFader::LeaveFormer(const std::string& sceneName) {
    OnSceneLoadBegun(sceneName);
    Scene& former = World::Get().ActiveScene();
    const auto scenes = World::Get().Scenes();
    if (std::find(scenes.begin(), scenes.end(), &former) != scenes.end()) World::Get().Unload(former);
}

void SceneTransitionLogicBehindFader::Arrive(const std::string& sceneName, SceneLoading& next) {
    _currentSceneName = _arrivedAt = sceneName;
    World::Get().SetActiveScene(*next.GetScene());  // whatever it creates on arrival belongs to it
    _isCovered = false;                             // what it tells on arrival is meant to be read
    next.Activate();
}

// ---- built in advance

void SceneTransitionLogicDefaultAsyncPreload::Prepare(const std::string& sceneName) {
    _next = Scenes::Get().LoadInBackground(sceneName);
}

Routine SceneTransitionLogicDefaultAsyncPreload::Exchange(std::string sceneName) {
    const auto next = std::exchange(_next, nullptr);
    co_await Until([&next] { return next->IsReady(); });
    if (!next->GetScene()) co_return;  // told by the loader
    co_await GiveBackMemory();
    LeaveFormer(sceneName);
    co_await NextFrame();
    Arrive(sceneName, *next);
}

// ---- one after the other

Routine SceneTransitionLogicDefaultAsync::Exchange(std::string sceneName) {
    const std::vector<std::string> places = {sceneName, SceneTransition::CurrentSceneName()};  // or back again
    LeaveFormer(sceneName);
    co_await NextFrame();
    for (const std::string& place : places) {
        const auto next = Scenes::Get().LoadInBackground(KeyOf(place));
        co_await Until([&next] { return next->IsReady(); });
        if (!next->GetScene()) continue;
        Arrive(place, *next);
        break;
    }
}

SceneTransitionLogicCatalog::SceneTransitionLogicCatalog() {
    for (const std::string& key : Assets::Get().KeysOf("scenes"))
        _keys[key.substr(key.rfind('/') + 1)] = key.substr(key.find('/') + 1);
}

bool SceneTransitionLogicCatalog::HasScene(const std::string& sceneName) const {
    return Scenes::Exists(KeyOf(sceneName));
}

std::string SceneTransitionLogicCatalog::KeyOf(const std::string& sceneName) const {
    const auto key = _keys.find(sceneName);
    return key == _keys.end() ? sceneName : key->second;
}
