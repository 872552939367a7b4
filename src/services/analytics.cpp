#include "services/analytics.h"

#include "core/saving/saver_adapter.h"

void Analytics::Report(const std::string& eventName, ports::Analytics::Properties properties) {
    properties.emplace_back("session", std::to_string(SaverAdapter::CommonGetInt("session_count")));
    Ports::Get().analytics->Report(eventName, properties);
}
