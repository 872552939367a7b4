#include "news/cp_controller.h"

#include "core/analytics.h"
#include "core/game_services.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"
#include "engine/content/instantiate.h"
#include "engine/reflection/register.h"
#include "engine/ui/button.h"
#include "services/firebase_remote_config_initializer.h"

#include <algorithm>

namespace {

const std::string StartCountKey = "GameStartCount";

// What a page says can be changed while the game is with its players.
void TakeRemoteValues(AdData& promo) {
    std::string text, problem;
    AdData changed;
    if (!FirebaseRemoteConfigInitializer::TryGetStringConfig(promo.Placement, text)) return;
    if (!AdData::TryRead(Json::Parse(text, problem), changed)) return;
    promo.CrossPromoName = changed.CrossPromoName;
    promo.AdditionalData = changed.AdditionalData;
}

}  // namespace

void CPController::Initialize() {
    _loader = CPBundleLoader::AsConfigured();
    StartRoutine(Update());
    _isInitialized = true;  // nobody waits for news
}

Routine CPController::Update() {
    co_await Until(&GameServices::IsInitialized);
    _start = SaverAdapter::CommonGetInt(StartCountKey) + 1;
    SaverAdapter::CommonSetInt(StartCountKey, _start);
    SaverAdapter::CommonSave();

    std::optional<std::string> manifest;
    co_await _loader.RequestManifest(manifest);
    while (!manifest) {
        co_await Seconds(RETRY_AFTER_FAIL_DELAY);
        co_await _loader.RequestManifest(manifest);
    }
    std::vector<AdData> promos;
    if (!AdData::TryParseAdvertisementJson(*manifest, promos)) Report::Warning("The list of news can't be read");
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
}

Routine CPController::Prepare(AdData promo, bool& isReady) {
    Ref<SceneObject>& look = _templates[promo.Template];
    if (!look) co_await _loader.LoadTemplateBundle(promo.Template, look);
    if (!look) co_return;
    TakeRemoteValues(promo);
    SceneObject& page = Instantiate(*_pageLook, _promoInstancesRoot.Get());
    page.FindChild("window/leave")->Need<Button>().OnClick.Add(this, &CPController::HidePromo);
    ATemplateView& view = *Instantiate(*look, page.FindChild("window/content")).Get<ATemplateView>();
    const Ref<SceneObject> kept = &page;
    co_await _loader.LoadPictures(view.Init(promo), isReady);
    if (isReady)
        _promos[promo.Placement] = &view;
    else if (kept)
        World::Get().Destroy(page);
}

bool CPController::TryShowPromo(const std::string& placement, std::function<void()> onClose) {
    const auto promo = _promos.find(placement);
    if (IsShowing() || promo == _promos.end() || !promo->second->Data().IsFor(_start)) return false;
    const AdData& data = promo->second->Data();
    Analytics::Report(
        "OpenCrosspromo",
        {{"placement_id", placement}, {"ads_id", data.CrossPromoName}, {"crosspromo_id", data.ShortName()}});
    if (placement == "start_game") Analytics::ReportOnly("start_game_open", {});
    _shown = promo->second->Object().Parent()->Parent()->Parent();
    _onClose = std::move(onClose);
    _shown->SetActive(true);
    return true;
}

void CPController::HidePromo() {
    if (!_shown) return;
    std::exchange(_shown, nullptr)->SetActive(false);
    if (const auto then = std::exchange(_onClose, {})) then();
}

REGISTER_COMPONENT(CPController);
