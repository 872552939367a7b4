#include "core/apps_flyer_object_installer.h"

#include "core/analytics_configs.h"
#include "core/game_services.h"
#include "engine/assets/assets.h"
#include "engine/base/report.h"

#include <algorithm>

namespace {

const std::string* Find(const ports::Properties& data, const char* key) {
    const auto found = std::find_if(data.begin(), data.end(), [&](const auto& entry) { return entry.first == key; });
    return found == data.end() ? nullptr : &found->second;
}

}  // namespace

void AppsFlyerObjectInstaller::Install() {
    const auto config = Assets::Get().Load<AppsflyerConfig>("AppsflyerConfig");
    if (!config) return;
    GameServices::Ask("Nobody can say how the player came here", [&] {
        Ports::Get().attribution->Start({config->AppId(), config->IsDebug()});
        if (config->GetConversionData()) Ports::Get().attribution->Ask(&OnConversionDataSuccess);
    });
}

void AppsFlyerObjectInstaller::OnConversionDataSuccess(const ports::Properties& conversionData) {
    const std::string* status = Find(conversionData, "af_status");
    if (!status) return Report::Error("Error: af_status not found.");
    if (const std::string* campaign = Find(conversionData, "campaign")) MediaSourceFullName = *campaign;
    MediaSource = *status;
    IsMediaSourceGet = true;
    OnMediaSourceGet();
}
