#include "story/characters_info_controller.h"

#include "core/player_info.h"
#include "core/saving/saver_adapter.h"
#include "engine/base/report.h"
#include "engine/reflection/register.h"
#include "engine/reflection/saved_record.h"
#include "interface/dialogue_events.h"
#include "interface/interface_controller.h"
#include "story/character_info_window_controller.h"
#include "story/dialogue_manager.h"

#include <algorithm>

namespace {

template <class Values>
bool FindAndChange(Values& values, const std::string& name, int amount) {
    using Key = typename Values::key_type;
    const auto entries = reflection::EntriesOf(boost::describe::describe_enumerators<Key>());
    const auto entry = std::find_if(entries.begin(), entries.end(), [&](const auto& e) { return e.name == name; });
    const auto value = entry == entries.end() ? values.end() : values.find(static_cast<Key>(entry->value));
    if (value == values.end()) return false;
    value->second = std::clamp(value->second + amount, 0, 10);
    return true;
}

template <class Values>
int ValueOf(const CharacterController* character, const Values& (CharacterController::*values)() const,
            typename Values::key_type key) {
    if (character)
        if (const auto value = (character->*values)().find(key); value != (character->*values)().end())
            return value->second;
    Report::Warning("CharactersInfoController: nothing is known about that");
    return 0;
}

// As profiles have it.
struct SavedCharacter {
    std::string Name;
    CharacterTraitsDictionary TraitsValues;
    CharacterRelationshipsDictionary RelationshipsValues;
};
BOOST_DESCRIBE_STRUCT(SavedCharacter, (), (Name, TraitsValues, RelationshipsValues))

}  // namespace

bool CharacterController::FindAndChangeInfo(const std::string& info, int amount) {
    return FindAndChange(_traitsValues, info, amount) || FindAndChange(_relationshipsValues, info, amount);
}

void CharactersInfoController::ChangeCharacterInfo(const std::string& characterName, const std::string& info,
                                                   int number) {
    if (!PlayerInfo::IsStory()) return;  // it has happened long ago
    const auto character = std::find_if(_present.begin(), _present.end(),
                                        [&](const CharacterController& one) { return one.Name() == characterName; });
    if (character == _present.end()) return;
    const bool isFirst = !SaverAdapter::HasKey(SAVE_KEY);
    character->FindAndChangeInfo(info, number);
    std::vector<SavedCharacter> saved;
    for (const CharacterController& one : _present)
        saved.push_back({one.Name(), one.TraitsValues(), one.RelationshipsValues()});
    SaverAdapter::SetString(SAVE_KEY, ToJson(saved));
    SaverAdapter::Save();
    if (isFirst && DialogueManager::IsDialogueActive())
        DialogueEvents::OnDialogueFinish.Add(this, &CharactersInfoController::ShowButton);
    else if (isFirst)
        ShowButton();
}

// Once the player has said something that counts. From then on it is the places' business.
void CharactersInfoController::ShowButton() {
    DialogueEvents::OnDialogueFinish.Remove(this, &CharactersInfoController::ShowButton);
    InterfaceController::SwitchInterfaceButtonRequest("characterInfoButton", true);
}

const CharacterController* CharactersInfoController::Find(CHARACTERNAMES name) const {
    const std::string wanted = reflection::TypeOf<CHARACTERNAMES>().WriteKey(&name);
    const auto character = std::find_if(_present.begin(), _present.end(),
                                        [&](const CharacterController& one) { return one.Name() == wanted; });
    return character == _present.end() ? nullptr : &*character;
}

int CharactersInfoController::GetValue(CHARACTERNAMES name, CHARACTERRELATIONSHIPS relationship) const {
    return ValueOf(Find(name), &CharacterController::RelationshipsValues, relationship);
}

int CharactersInfoController::GetValue(CHARACTERNAMES name, CHARACTERTRAITS trait) const {
    return ValueOf(Find(name), &CharacterController::TraitsValues, trait);
}

const CharacterController* CharactersInfoController::GetCharacter(int mapLevel) const {
    return mapLevel >= 0 && mapLevel < static_cast<int>(_present.size()) ? &_present[mapLevel] : nullptr;
}

// ---- as one of the game's systems

void CharactersInfoController::Initialize() {
    _charactersInfoCreator = Object().Get<CharactersInfoCreator>();
    if (_windowController) _windowController->Init(*this);
    _isInitialized = true;
}

void CharactersInfoController::Unload() {
    DialogueEvents::OnDialogueFinish.Remove(this, &CharactersInfoController::ShowButton);
    _isLoaded = false;
}

// What another player has changed doesn't carry over.
void CharactersInfoController::Load() {
    _present = _characters;
    if (SaverAdapter::HasKey(SAVE_KEY)) {
        std::vector<SavedCharacter> saved;
        const auto problems = FromJson(SaverAdapter::GetString(SAVE_KEY), saved);
        for (const std::string& problem : problems) Report::Warning("CharactersInfoController: " + problem);
        if (!saved.empty()) _present.clear();
        for (SavedCharacter& one : saved)
            _present.emplace_back(std::move(one.Name), std::move(one.TraitsValues), std::move(one.RelationshipsValues));
        ShowButton();
    }
    _isLoaded = true;
}

REGISTER_COMPONENT(CharactersInfoCreator);
REGISTER_COMPONENT(CharactersInfoController);
