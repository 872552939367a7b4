/*
 * Lets a line or an answer depend on the state of the game. Each condition is a record that holds
 * its own settings and answers one yes-or-no question through CheckDependency, and a list of them
 * is judged by ArePassed. Nothing is remembered between two calls, so the answer follows the state
 * of the moment.
 */
#pragma once

#include "engine/reflection/record.h"
#include "story/characters_info_controller.h"

#include <memory>

// On what it depends whether a line is said or an answer offered.
class ADependency : public Record {
    BOOST_DESCRIBE_CLASS(ADependency, (Record), (), (), ())
public:
    virtual bool CheckDependency() const = 0;
};

using Dependencies = std::vector<std::unique_ptr<ADependency>>;
bool ArePassed(const Dependencies& dependencies);  // all of them; asks no further than the first that fails

struct DependencyCharacterRelationship final : ADependency {
    CHARACTERNAMES CharacterName = CHARACTERNAMES::ADRIAN;
    CHARACTERRELATIONSHIPS RelationshipName = CHARACTERRELATIONSHIPS::HIMSELF;
    // Inclusive: a value equal to MinValue passes.
    int MinValue = 0;
    bool CheckDependency() const override;
};
// The names given here are those in the files, and the short forms in dialogue_file.cpp map to
// them.
BOOST_DESCRIBE_STRUCT(DependencyCharacterRelationship, (ADependency), (CharacterName, RelationshipName, MinValue))

struct DependencyCharacterTrait final : ADependency {
    CHARACTERNAMES CharacterName = CHARACTERNAMES::ADRIAN;
    CHARACTERTRAITS TraitName = CHARACTERTRAITS::AGGRESSIVE;
    int MinValue = 0;
    bool CheckDependency() const override;
};
BOOST_DESCRIBE_STRUCT(DependencyCharacterTrait, (ADependency), (CharacterName, TraitName, MinValue))

struct DependencyIsEventDone final : ADependency {
    std::string EventName, LocationName;
    bool CheckDependency() const override;
};
BOOST_DESCRIBE_STRUCT(DependencyIsEventDone, (ADependency), (EventName, LocationName))

// What the answers given so far have counted up.
struct DependencyPlayerIntValue final : ADependency {
    enum class ComparisonType { Equal, NotEqual, Less, LessOrEqual, Greater, GreaterOrEqual };
    // A new comparison needs its name here and a case in CheckDependency, or it never holds.
    BOOST_DESCRIBE_NESTED_ENUM(ComparisonType, Equal, NotEqual, Less, LessOrEqual, Greater, GreaterOrEqual)

    std::string SaveKey;
    int Value = 0;
    // Left out, it means at least: counted "trust" than 2 holds from 2 upwards.
    ComparisonType Comparison = ComparisonType::GreaterOrEqual;
    bool CheckDependency() const override;
};
BOOST_DESCRIBE_STRUCT(DependencyPlayerIntValue, (ADependency), (SaveKey, Value, Comparison))
