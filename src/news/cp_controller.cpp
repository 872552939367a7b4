#include "news/cp_controller.h"

#include "core/game_services.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/content/prefabs.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "news/cp_shower.h"

#include <algorithm>

namespace {

const std::string StartCountKey = "GameStartCount";

}  // namespace

void CPController::Initialize() {
    _start = SaverAdapter::CommonGetInt(StartCountKey) + 1;
    SaverAdapter::CommonSetInt(StartCountKey, _start);
    SaverAdapter::CommonSave();

    _loader = Object().Get<CPBundleLoader>();
    _shower = Object().Get<CPShower>();
    if (const auto config = Assets::Get().Load<PortConfig>("PortConfig"))
        _loader->SetServer(config->NewsServer(), config->CrossPromoGameId());
    StartRoutine(Update());
    _isInitialized = true;  // nobody waits for news
}

// ---- making ready

Routine CPController::Update() {
    co_await Until(&GameServices::IsInitialized);
    std::optional<std::string> manifest;
    co_await _loader->RequestManifest(manifest);
    while (!manifest) {
        Report::Note("Promo's manifest not loaded cause of network errors");
        co_await Seconds(RETRY_AFTER_FAIL_DELAY);
        co_await _loader->RequestManifest(manifest);
    }
    std::vector<AdData> promos;
    if (!_loader->TryParseAdvertisementJson(*manifest, promos))
        Report::Warning(
            "Promo's manifest not loaded cause of errors during parsing of Manifest.json! Can't proceed loading");
    for (const AdData& promo : promos) _promos[promo.Placement] = promo;
    std::ranges::stable_partition(promos, [](const AdData& promo) { return promo.Placement == "start_game"; });
    while (!promos.empty()) {
        std::vector<AdData> left;
        for (const AdData& promo : promos) {
            bool isReady = false;
            co_await Prepare(promo, isReady);
            if (!isReady) left.push_back(promo);
        }
        promos = std::move(left);
        if (!promos.empty()) co_await Seconds(RETRY_AFTER_FAIL_DELAY);
    }
    _isUpdateComplete = true;
    Report::Note("Updating templates and promo views completed");
}

Routine CPController::LoadTemplate(const AdData& promo) {
    Ref<SceneObject>& look = _templates[promo.Template];
    if (look) co_return;
    co_await _loader->LoadTemplateBundle(promo.Template, look);
    Report::Note("Template " + promo.Template +
                 (look ? " loaded successfully" : " was not loaded, skipped until next try"));
}

Routine CPController::Prepare(AdData promo, bool& isReady) {
    co_await LoadTemplate(promo);
    const Ref<SceneObject> look = _templates[promo.Template];
    if (!look) co_return;
    std::string positions;
    _loader->TakeRemoteValues(promo, positions);
    const SceneObject& window = _pageLook ? *_pageLook : *Prefabs::Get().Find("news/page");
    SceneObject& page = Instantiate(window, _promoInstancesRoot.Get());
    ATemplateView& view = *Instantiate(*look, page.FindChild("window/content")).Get<ATemplateView>();
    view.SetWindow(page, *page.FindChild("window/leave")->Get<Button>());
    const Ref<ATemplateView> kept = &view;
    co_await _loader->LoadPictures(view.Init(promo, positions), isReady);
    if (isReady && kept) {
        kept->OnPicturesLoaded();
        _shower->AddPromo(promo.Placement, *kept);
    } else if (kept) {
        World::Get().Destroy(page);
    }
    Report::Note("Promo data " + promo.Placement +
                 (isReady ? " loaded successfully" : " loading was not complete, skipped until next try"));
}

// ---- showing

bool CPController::MayHaveNews(const std::string& placement) const {
    return _loader->HasServer() || _loader->HasOwnNews(placement, _start);
}

bool CPController::TryShowPromo(const std::string& placement, std::function<void()> onClose) {
    const auto promo = _promos.find(placement);
    if (promo == _promos.end()) {
        Report::Note("Tried to show promo " + placement + ", but not found in manifest's promos list");
        return false;
    }
    if (!promo->second.IsFor(_start)) {
        Report::Note("Promo " + placement + " is ignored at start " + std::to_string(_start));
        return false;
    }
    return _shower->TryShowPromo(placement, std::move(onClose));
}

void CPController::HidePromo() { _shower->HidePromo(); }
bool CPController::IsShowing() const { return _shower->IsShowing(); }

REGISTER_COMPONENT(CPController);
