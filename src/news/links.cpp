#include "news/links.h"

#include "engine/base/report.h"
#include "engine/ports/ports.h"

void OpenNewsLink(const std::string& address) {
    if (address.starts_with("https://") || address.starts_with("http://"))
        Ports::Get().links->Open(address);
    else
        Report::Warning("The news have a link that isn't opened: " + address);
}
