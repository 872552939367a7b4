#include "frontend/logo/logo_view_item.h"

#include "core/game_services.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/clock.h"
#include "engine/base/report.h"
#include "engine/content/scenes.h"
#include "engine/objects/world.h"
#include "engine/reflection/register.h"
#include "engine/sound/audio_clip.h"
#include "news/cp_controller.h"
#include "story/comics_controller.h"

Routine LogoViewItemBase::Process() {
    _isSkipped = false;
    for (float elapsed = 0; !_isSkipped && (ShowTime <= 0 || elapsed < ShowTime); elapsed += Clock::Get().Delta())
        co_await NextFrame();
}

Routine LogoViewItemComics::Prepare() {
    if (_scene.empty()) co_return;
    const auto loading = Scenes::Get().LoadInBackground(_scene);
    while (!loading->IsReady()) co_await NextFrame();
    Scene* const scene = loading->Activate();
    if (!scene) co_return;
    const auto roots = scene->Roots();
    for (SceneObject* root : roots) {
        root->SetParent(&Object(), Keep::LocalPlace);
        root->SetAsFirstSibling();
    }
    World::Get().Unload(*scene);
    _comics = Object().GetInChildren<ComicsController>();
}

Routine LogoViewItemComics::Process() {
    if (!_comics) co_return;
    _comics->OnComplete.Add(this, &LogoViewItemComics::OnComicsCompleted);
    co_await LogoViewItemBase::Process();
    _comics->OnComplete.Remove(this, &LogoViewItemComics::OnComicsCompleted);
}

bool LogoViewItemComics::IsWanted() const {
    return !_isOnlyForNewPlayers || !SaverAdapter::CommonHasKey("currentPlayer");
}

bool LogoViewItemCrossPromo::IsWanted() const {
    return CPController::Instance && CPController::Instance->MayHaveNews("start_game");
}

Routine LogoViewItemCrossPromo::Process() {
    _startTimeShowLogo = Clock::Get().Now();
    co_await Until([this] { return IsCanShowLogos(); });
    Report::Note("Time: " + std::to_string(Clock::Get().Now() - _startTimeShowLogo));
    const float rest = ShowTime - static_cast<float>(Clock::Get().Now() - _startTimeShowLogo);
    if (rest > 0) co_await Seconds(rest);
    if (CPController::Instance->TryShowPromo("start_game"))
        co_await Until([] { return !CPController::Instance->IsShowing(); });
}

bool LogoViewItemCrossPromo::IsCanShowLogos() const {
    const CPController& news = *CPController::Instance;
    if (news.IsUpdateComplete() || (news.NeedsNetwork() && !GameServices::IsOnline())) return true;
    if (Clock::Get().Now() - _startTimeShowLogo <= _maxWaitTimeToLoad) return false;
    Report::Warning("Cross Promo Timeout");
    return true;
}

REGISTER_COMPONENT(LogoViewItemBase);
REGISTER_COMPONENT(LogoViewItemComics);
REGISTER_COMPONENT(LogoViewItemCrossPromo);
