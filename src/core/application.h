#pragma once

#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <string>

// What the game's package says about itself.
namespace Application {

std::string Version();  // "1.0.0"

}  // namespace Application

// The name by which stores know the game, as content/ApplicationIdentifier says.
class ApplicationIdentifierHandler final : public Record {
    BOOST_DESCRIBE_CLASS(ApplicationIdentifierHandler, (Record), (), (), (applicationIdentifier))

public:
    static std::string ApplicationIdentifier();  // empty if the record is missing, which is reported

private:
    std::string applicationIdentifier;
};
