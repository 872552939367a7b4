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

// Fetches what the news are made of. Nothing of it is kept on the disk.
class CPBundleLoader {
public:
    CPBundleLoader() = default;  // from the game itself
    CPBundleLoader(std::string server, std::string gameId, const DownloadLimits& limits = {})
        : _server(std::move(server)), _gameId(std::move(gameId)), _limits(limits) {}
    static CPBundleLoader AsConfigured();

    bool HasServer() const { return !_server.empty(); }

    // Each ends with nothing if that can't be had, or isn't what it should be.
    Routine RequestManifest(std::optional<std::string>& text) const;
    Routine LoadTemplateBundle(std::string id, Ref<SceneObject>& page) const;  // a pattern for copies
    Routine LoadPictures(std::vector<WantedPicture> wanted, bool& areAllThere) const;

private:
    Routine Fetch(std::string address, std::optional<std::string>& body) const;

    std::string _server, _gameId;
    DownloadLimits _limits;
};
