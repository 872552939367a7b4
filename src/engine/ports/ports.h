#pragma once

#include "engine/base/event.h"
#include "engine/base/service.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

// The game's doors to the world outside, each no wider than the game needs. Behind each stands a local
// default that does on this computer what can be done there and says so where it can't; a platform or a
// test puts its own behind it. Answers may come within the call or frames later, or never: callers that
// must go on set themselves a limit.
namespace ports {

class Links {
public:
    virtual ~Links() = default;
    virtual bool Open(const std::string& address) = 0;  // of the web, or to write to
};

struct Reminder {
    std::string title, text;
    long long time;    // seconds since 1970
    std::string icon;  // of the package's pictures
};

struct ReminderChannel {  // what the player can switch off in the system's settings
    std::string id, name, description;
};

class Reminders {
public:
    virtual ~Reminders() = default;
    virtual bool Plan(const ReminderChannel& channel,
                      const std::vector<Reminder>& reminders) = 0;  // instead of its former ones
};

enum class Permission { Notifications, Gallery };
enum class Grant { Granted, Denied, MustAsk };

class Permissions {
public:
    virtual ~Permissions() = default;
    virtual Grant State(Permission permission) = 0;
    virtual void Ask(Permission permission, std::function<void(Grant)> then) = 0;
    virtual void OpenSettings() = 0;  // where a player changes their mind
};

enum class Media { Picture, Music };

class Gallery {
public:
    virtual ~Gallery() = default;
    // Tells where the file lies now: nowhere if it couldn't be kept. Any text makes a fit file name.
    virtual void Keep(Media media, const std::string& fileName, const std::string& bytes,
                      std::function<void(const std::filesystem::path&)> then) = 0;
};

class StoreReview {
public:
    virtual ~StoreReview() = default;
    virtual bool IsAvailable() = 0;
    virtual void Ask(std::function<void(bool wasShown)> then) = 0;
};

using Properties = std::vector<std::pair<std::string, std::string>>;

struct Account {  // how a service knows the game; its keys are the platform's own business
    std::string appId;
    bool isDebug = false;
};

class Analytics {
public:
    virtual ~Analytics() = default;
    virtual void Start(const Account&) {}
    virtual void SetConsent(bool given) = 0;  // nothing is kept or sent without it
    virtual void Report(const std::string& event, const Properties& properties) = 0;
};

// A second service for events, whose parameters have names of its own.
class EventLog {
public:
    virtual ~EventLog() = default;
    virtual void Start(const std::string& userId, const Properties& ofUser) = 0;
    virtual void Report(const std::string& event, const Properties& parameters) = 0;
};

class Attribution {
public:
    virtual ~Attribution() = default;
    virtual void Start(const Account&) {}
    virtual void Report(const std::string& /*event*/, const Properties&) {}
    virtual void Ask(std::function<void(const Properties&)> then) = 0;  // how the player came to the game
};

class SocialNetwork {
public:
    virtual ~SocialNetwork() = default;
    virtual void Activate(std::function<void(bool succeeded)> then) = 0;  // the game has come up
    virtual void Report(const std::string& event) = 0;
};

class RemoteConfiguration {
public:
    virtual ~RemoteConfiguration() = default;
    virtual void Fetch(std::function<void(bool succeeded)> then) = 0;
    virtual std::string Text(const std::string& key) = 0;  // empty if there is none
};

class Push {
public:
    virtual ~Push() = default;
    virtual void Register(std::function<void(const std::string& address)> then) = 0;  // empty: no push here
    Event<const Properties&> Received, ReceivedInvisible;
    Event<const Properties&, const std::string&> Opened;  // and by which of its buttons
    Event<const std::string&> Failed;                     // to register, and why
};

class Device {
public:
    virtual ~Device() = default;
    virtual std::string Id() = 0;  // made up at the first question and forgotten with the player's data
    virtual std::string Model() = 0;
    virtual std::string System() = 0;
    virtual bool IsOnline() = 0;
};

}  // namespace ports

class Ports : public Service<Ports> {
public:
    Ports();
    ~Ports();

    // Where the game keeps everything of its own. A test sets another before anything is read.
    const std::filesystem::path& DataFolder() const { return _dataFolder; }
    void SetDataFolder(std::filesystem::path folder) { _dataFolder = std::move(folder); }

    std::unique_ptr<ports::Links> links;
    std::unique_ptr<ports::Reminders> reminders;
    std::unique_ptr<ports::Permissions> permissions;
    std::unique_ptr<ports::Gallery> gallery;
    std::unique_ptr<ports::StoreReview> review;
    std::unique_ptr<ports::Analytics> analytics;
    std::unique_ptr<ports::EventLog> eventLog;
    std::unique_ptr<ports::Attribution> attribution;
    std::unique_ptr<ports::SocialNetwork> socialNetwork;
    std::unique_ptr<ports::RemoteConfiguration> configuration;
    std::unique_ptr<ports::Push> push, messaging;  // of two services
    std::unique_ptr<ports::Device> device;

    Event<> OnClosed;  // the game ends: whoever keeps files in memory forgets them

private:
    std::filesystem::path _dataFolder;
};
