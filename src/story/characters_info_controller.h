#pragma once

#include "core/game_system.h"
#include "core/singleton.h"
#include "engine/base/list.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <map>
#include <string>

class CharacterInfoWindowController;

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
struct CharacterController {
    std::string Name;
    CharacterTraitsDictionary TraitsValues;
    CharacterRelationshipsDictionary RelationshipsValues;

    bool FindAndChangeInfo(const std::string& info, int amount);  // false if it has nothing of that name
};
BOOST_DESCRIBE_STRUCT(CharacterController, (), (Name, TraitsValues, RelationshipsValues))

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

    void Initialize() override;
    void Load() override;
    void Unload() override;

private:
    const CharacterController* Find(CHARACTERNAMES name) const;
    void ShowButton();  // once the player has said something that counts

    Ref<CharacterInfoWindowController> _windowController;
    List<CharacterController> _characters;  // as they are when the story begins, one for each level of the map

    List<CharacterController> _present;
};
