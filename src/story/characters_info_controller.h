#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/base/list.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <map>
#include <string>

class CharacterInfoWindowController;

using CharacterInfoDictionary = std::map<std::string, std::string>;

// Saves know all of these by their names, so they stay; what players read stands in the table "CharacterInfo".
enum class CHARACTERNAMES { ADRIAN };  // Tobias Crane
BOOST_DESCRIBE_ENUM(CHARACTERNAMES, ADRIAN)
enum class CHARACTERTRAITS { AGGRESSIVE, PEACEFUL, RATIONAL, EMOTIONAL };
BOOST_DESCRIBE_ENUM(CHARACTERTRAITS, AGGRESSIVE, PEACEFUL, RATIONAL, EMOTIONAL)
enum class CHARACTERRELATIONSHIPS { HIMSELF, IRIS };  // how he gets on with himself, and with Ines
BOOST_DESCRIBE_ENUM(CHARACTERRELATIONSHIPS, HIMSELF, IRIS)

using CharacterTraitsDictionary = std::map<CHARACTERTRAITS, int>;
using CharacterRelationshipsDictionary = std::map<CHARACTERRELATIONSHIPS, int>;

// What somebody is like, and what they think of others, each from 0 to 10.
class CharacterController {
    BOOST_DESCRIBE_CLASS(CharacterController, (), (), (), (_name, _traitsValues, _relationshipsValues))

public:
    CharacterController() = default;
    CharacterController(std::string name, CharacterTraitsDictionary traits,
                        CharacterRelationshipsDictionary relationships)
        : _name(std::move(name)), _traitsValues(std::move(traits)), _relationshipsValues(std::move(relationships)) {}

    const std::string& Name() const { return _name; }
    const CharacterTraitsDictionary& TraitsValues() const { return _traitsValues; }
    const CharacterRelationshipsDictionary& RelationshipsValues() const { return _relationshipsValues; }
    bool FindAndChangeInfo(const std::string& info, int amount);  // false if it has nothing of that name

private:
    std::string _name;
    CharacterTraitsDictionary _traitsValues;
    CharacterRelationshipsDictionary _relationshipsValues;
};

// Which entries of the table "CharacterInfo" stand for them. It lies beside the controller.
class CharactersInfoCreator final : public Component {
    BOOST_DESCRIBE_CLASS(CharactersInfoCreator, (Component), (), (), (_traits, _relationships, _characters))

public:
    const CharacterInfoDictionary& Traits() const { return _traits; }
    const CharacterInfoDictionary& Relationships() const { return _relationships; }
    const CharacterInfoDictionary& Characters() const { return _characters; }

private:
    CharacterInfoDictionary _traits, _relationships, _characters;  // by their names
};

// Keeps those numbers for each story. What the player says changes them, and talks ask for them.
class CharactersInfoController final : public StaticInstance<CharactersInfoController>, public IGameSystem {
    BOOST_DESCRIBE_CLASS(CharactersInfoController, (StaticInstance<CharactersInfoController>), (), (),
                         (_windowController, _characters))

public:
    static constexpr const char* SAVE_KEY = "charactersInfo";

    void ChangeCharacterInfo(const std::string& characterName, const std::string& info, int number);
    int GetValue(CHARACTERNAMES name, CHARACTERRELATIONSHIPS relationship) const;
    int GetValue(CHARACTERNAMES name, CHARACTERTRAITS trait) const;
    const CharacterController* GetCharacter(int mapLevel) const;  // of that story; none if nobody is told about there
    const CharactersInfoCreator& Texts() const { return *_charactersInfoCreator; }

    void Initialize() override;
    void Load() override;
    void Unload() override;

private:
    const CharacterController* Find(CHARACTERNAMES name) const;
    void ShowButton();

    Ref<CharactersInfoCreator> _charactersInfoCreator;
    Ref<CharacterInfoWindowController> _windowController;
    List<CharacterController> _characters;  // as they are when the story begins, one for each level of the map

    List<CharacterController> _present;
};
