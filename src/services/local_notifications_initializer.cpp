#include "services/local_notifications_initializer.h"

#include "core/game_services.h"
#include "engine/base/report.h"
#include "engine/ports/ports.h"
#include "engine/reflection/register.h"

namespace {

constexpr char CHANNEL_ID[] = "go_back_channel";
constexpr char CHANNEL_NAME[] = "Login reminder";
constexpr char CHANNEL_DESCRIPTION[] = "Notifies you that you have not logged into the game for a long time";
constexpr char NOTIFICATION_TITLE[] = "Go back!";
constexpr char NOTIFICATION_DESCRIPTION[] =
    "Explorer, it’s been so long since your last visit… Come back and play the available games!";
constexpr char Icon[] = "icon_0";
constexpr int DaysAfterStart[] = {3, 6, 9, 30, 60, 90};
constexpr int Hour = 19;

}  // namespace

void LocalNotificationsInitializer::OnStarted() {
    if (GameServices::IsInitialized())
        Initialize();
    else
        GameServices::OnInitialized.Add(this, &LocalNotificationsInitializer::Initialize);
}

void LocalNotificationsInitializer::Initialize() {
    using ports::Grant, ports::Permission;
    ports::Permissions& permissions = *Ports::Get().permissions;
    const Grant state = permissions.State(Permission::Notifications);
    if (state == Grant::Granted) return SetNotifications();
    if (state == Grant::Denied) return;
    const Ref<LocalNotificationsInitializer> self = this;
    permissions.Ask(Permission::Notifications, [self](Grant grant) {
        if (self && grant == Grant::Granted) self->SetNotifications();
    });
}

void LocalNotificationsInitializer::SetNotifications() {
    std::vector<ports::Reminder> reminders;
    for (const std::time_t time : TimesAfter(std::time(nullptr)))
        reminders.push_back({NOTIFICATION_TITLE, NOTIFICATION_DESCRIPTION, time, Icon});
    if (!Ports::Get().reminders->Plan({CHANNEL_ID, CHANNEL_NAME, CHANNEL_DESCRIPTION}, reminders))
        Report::Warning("The reminders couldn't be planned");
}

// In the evening, whatever daylight saving does until then.
std::vector<std::time_t> LocalNotificationsInitializer::TimesAfter(std::time_t now) {
    std::vector<std::time_t> times;
    for (const int days : DaysAfterStart) {
        std::tm day{};
        localtime_r(&now, &day);
        day.tm_mday += days;
        day.tm_hour = Hour;
        day.tm_min = day.tm_sec = 0;
        day.tm_isdst = -1;
        times.push_back(std::mktime(&day));
    }
    return times;
}

REGISTER_COMPONENT(LocalNotificationsInitializer);
