#pragma once

#include <atomic>
#include <memory>
#include <optional>
#include <string>
#include <thread>

// What a download may be and take. A test on its own machine may allow another scheme; the game never does.
struct DownloadLimits {
    float seconds = 10;
    std::size_t bytes = 4 << 20;
    std::string scheme = "https";
};

// One file from the web, read on a thread of its own. Whoever lets go of it ends it at once.
class Download {
public:
    explicit Download(const std::string& address, const DownloadLimits& limits = {});
    ~Download();

    bool IsDone() const;  // while time is turned by hand it waits until that is so
    const std::optional<std::string>& Body() const { return _body; }  // none if it failed, or didn't keep to the limits
    const std::string& Problem() const { return _problem; }

private:
    struct Connection;
    void Work();

    std::unique_ptr<Connection> _connection;
    std::optional<std::string> _body;
    std::string _problem;
    std::atomic<bool> _isDone = false, _isUnwanted = false;
    std::thread _thread;
};
