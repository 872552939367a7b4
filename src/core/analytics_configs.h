#pragma once

#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <string>

// By what names the services for events know the game, as content/AppsflyerConfig and content/DTDConfig say. Their keys
// are in no file of the game: the platform's doors bring them.

class AppsflyerConfig final : public Record {
    BOOST_DESCRIBE_CLASS(AppsflyerConfig, (Record), (), (), (appId, isDebug, getConversionData))

public:
    const std::string& AppId() const { return appId; }
    bool IsDebug() const { return isDebug; }
    bool GetConversionData() const { return getConversionData; }

private:
    std::string appId;
    bool isDebug = false;
    bool getConversionData = false;  // asks how the player came to the game
};

class DTDConfig final : public Record {
    BOOST_DESCRIBE_CLASS(DTDConfig, (Record), (), (), (androidAppId, isDebug))

public:
    const std::string& AndroidAppId() const { return androidAppId; }
    bool IsDebug() const { return isDebug; }

private:
    std::string androidAppId;
    bool isDebug = false;
};
