#pragma once

#include "engine/assets/assets.h"
#include "engine/ports/download.h"
#include "engine/routines/routine.h"
#include "news/template_view.h"

#include <boost/describe/class.hpp>

#include <optional>

// Where the news come from.
class PortConfig final : public Record {
    BOOST_DESCRIBE_CLASS(PortConfig, (Record), (), (), (_crossPromoGameId, _newsServer))

public:
    const std::string& CrossPromoGameId() const { return _crossPromoGameId; }
    const std::string& NewsServer() const { return _newsServer; }

private:
    std::string _crossPromoGameId;
    std::string _newsServer;  // "https://…/"; without one they come from content/promo
};

// Fetches what the news are made of: from a server or, without one, from the game itself. Nothing of it is kept on the
// disk.
class CPBundleLoader final : public Component {
    BOOST_DESCRIBE_CLASS(CPBundleLoader, (Component), (), (), (manifestTimeOut, isUseRemoteConfigOverride))

public:
    void SetServer(std::string server, std::string gameId, const DownloadLimits& limits = {});
    bool HasServer() const { return !_server.empty(); }

    static bool MoregamesIsActive() { return s_isMoregamesActive; }  // the news tell of our other games
    bool TryParseAdvertisementJson(const std::string& text, std::vector<AdData>& promos) const;
    bool HasOwnNews(const std::string& placement, int start) const;  // in the game itself

    // What a page says, and where its parts lie, can be changed while the game is with its players.
    void TakeRemoteValues(AdData& promo, std::string& positions) const;

    // Each ends with nothing if that can't be had, or isn't what it should be.
    Routine RequestManifest(std::optional<std::string>& text) const;
    Routine LoadTemplateBundle(std::string id, Ref<SceneObject>& page) const;  // a pattern for copies
    Routine LoadPictures(std::vector<WantedPicture> wanted, bool& areAllThere) const;

private:
    Routine Fetch(std::string address, float seconds, std::optional<std::string>& body) const;

    int manifestTimeOut = 3;  // seconds
    bool isUseRemoteConfigOverride = true;

    std::string _server, _gameId;
    DownloadLimits _limits;
    static inline bool s_isMoregamesActive = false;
};
