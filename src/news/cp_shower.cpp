#include "news/cp_shower.h"

#include "core/analytics.h"
#include "core/firebase_analytics_initializer.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "news/template_view.h"

void CPShower::AddPromo(const std::string& placement, ATemplateView& view) { _promoGameObjects[placement] = &view; }

bool CPShower::TryShowPromo(const std::string& placement, std::function<void()> onClose) {
    if (IsShowing()) return false;
    const auto promo = _promoGameObjects.find(placement);
    if (promo == _promoGameObjects.end() || !promo->second) {
        const bool hasOthers = !_promoGameObjects.empty();
        Report::Note("Tried to show promo " + placement + ", but " +
                     (hasOthers ? "view instance is not exist!" : "none promo objects exist!"));
        return false;
    }
    const AdData& data = promo->second->Data();
    Analytics::Report(
        "OpenCrosspromo",
        {{"placement_id", placement}, {"ads_id", data.CrossPromoName}, {"crosspromo_id", data.ShortName()}});
    if (placement == "start_game") FirebaseAnalyticsInitializer::Report("start_game_open");
    _shown = promo->second;
    _shown->Show([self = Ref<CPShower>(this), onClose = std::move(onClose)] {
        if (self) self->_shown = nullptr;
        if (onClose) onClose();
    });
    return true;
}

void CPShower::HidePromo() {
    if (_shown) _shown->Close();
}

void CPShower::SendEndCrossPromoVideoReport() { Analytics::Report("EndCrosspromoVideo"); }

REGISTER_COMPONENT(CPShower);
