#include "frontend/app_rating.h"

#include "core/analytics.h"
#include "core/application.h"
#include "engine/base/report.h"
#include "engine/objects/scene_object.h"
#include "engine/ports/ports.h"
#include "engine/reflection/register.h"

namespace {

const std::string StorePage = "https://play.google.com/store/apps/details?id=";

}  // namespace

void AppRating::OnEnabled() {
    if (_isHiddenWithoutStore && !Ports::Get().review->IsAvailable()) Object().SetActive(false);
}

void AppRating::RateAndReview() {
    StartRoutine(RatePopup());
    Analytics::Report("RateUsOpen");
}

// The options may have paused the game. Whether the store asks at all is up to the store.
Routine AppRating::RatePopup() {
    co_await RealSeconds(1.2f);
    Ports::Get().review->Ask([](bool wasShown) {
        if (!wasShown) Report::Warning("The store didn't ask for a rating");
    });
}

void AppRating::DirectlyOpen() {
    Ports::Get().links->Open(StorePage + ApplicationIdentifierHandler::ApplicationIdentifier());
}

REGISTER_COMPONENT(AppRating);
