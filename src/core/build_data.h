#pragma once

#include "engine/assets/assets.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <string>

// How the running game was built, as content/BuildData says.
struct BuildData : Record {
    BOOST_DESCRIBE_CLASS(BuildData, (Record), (LastBuildTime, ScriptingBackend, RepositoryVersion, BuildNumber), (), ())

    std::string LastBuildTime, ScriptingBackend, RepositoryVersion;
    std::string BuildNumber = "0";

    static const BuildData& Instance();  // its defaults if the record is missing, which is reported
};
