#include "core/start_report.h"

#include "core/analytics.h"
#include "core/application.h"
#include "core/apps_flyer_object_installer.h"
#include "core/build_data.h"
#include "core/firebase_analytics_initializer.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/clock.h"
#include "engine/drawing/screen.h"

#include <arpa/inet.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <cstdlib>

namespace {

// Of this device in its own network; empty if there is none. Nothing is asked over the network.
std::string OwnAddress() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return "";
    std::string address;
    for (const ifaddrs* one = all; one && address.empty(); one = one->ifa_next) {
        if (!one->ifa_addr || one->ifa_addr->sa_family != AF_INET || one->ifa_flags & IFF_LOOPBACK) continue;
        char text[INET_ADDRSTRLEN] = "";
        inet_ntop(AF_INET, &reinterpret_cast<const sockaddr_in*>(one->ifa_addr)->sin_addr, text, sizeof text);
        address = text;
    }
    freeifaddrs(all);
    return address;
}

// "GB" of "en_GB.UTF-8".
std::string CountryCode() {
    const char* language = std::getenv("LANG");
    const std::string locale = language ? language : "";
    const std::size_t line = locale.find('_');
    return line == locale.npos ? "" : locale.substr(line + 1, 2);
}

std::string ScreenText() {
    const Vec2 size = Screen::Get().Size();
    return std::to_string(static_cast<int>(size.x)) + " x " + std::to_string(static_cast<int>(size.y)) + " @ " +
           std::to_string(Screen::Get().RefreshRate()) + "Hz";
}

}  // namespace

Routine ReportStart() {
    for (float waited = 0; !AppsFlyerObjectInstaller::IsMediaSourceGet && waited < 1;
         waited += Clock::Get().RealDelta())
        co_await NextFrame();

    ports::Device& device = *Ports::Get().device;
    Analytics::Report("StartGame", {{"ip", OwnAddress()},
                                    {"country_code", CountryCode()},
                                    {"media_source", AppsFlyerObjectInstaller::MediaSource},
                                    {"firebase_id", device.Id()},
                                    {"appsflyer_id", device.Id()},
                                    {"game_version", Application::Version() + " " + BuildData::Instance().BuildNumber},
                                    {"screen", ScreenText()},
                                    {"os_version", device.System()},
                                    {"media_source_fullname", AppsFlyerObjectInstaller::MediaSourceFullName}});
    if (SaverAdapter::CommonHasKey("FirstTimeOpen")) co_return;
    Analytics::Report("FirstOpen");
    FirebaseAnalyticsInitializer::Report("first_open");
    Ports::Get().socialNetwork->Report("first_open");
    SaverAdapter::CommonSetBool("FirstTimeOpen", true);
    SaverAdapter::CommonSave();
}
