#include "story/phone/vesk_phone_contacts_container.h"

#include "core/player_info.h"
#include "engine/reflection/register.h"
#include "story/dialogue_manager.h"
#include "story/dialogues/runtime_dialogue.h"
#include "story/phone/vesk_phone_manager.h"

#include <algorithm>

std::string VeskPhoneContactsContainer::Contact::News() const {
    const auto isTrue = [](const Call& call) {
        return call.Event.empty() || PlayerInfo::HasHappened(call.Place, call.Event);
    };
    const auto newest = std::find_if(Calls.rbegin(), Calls.rend(), isTrue);
    if (newest == Calls.rend()) return "";
    const bool isTold = DialogueManager::Instance &&
                        DialogueManager::Instance->IsDialogueCompleted(newest->Talk, GetDialogueSceneName(true));
    return isTold ? "" : newest->Talk;
}

const VeskPhoneContactsContainer::Contact* VeskPhoneContactsContainer::operator[](const std::string& contactId) const {
    const auto contact =
        std::find_if(Contacts.begin(), Contacts.end(), [&](const auto& c) { return c.ID == contactId; });
    return contact == Contacts.end() ? nullptr : &*contact;
}

const VeskPhoneContactsContainer::Contact* VeskPhoneContactsContainer::WhoSays(const std::string& talk) const {
    for (const Contact& contact : Contacts)
        for (const Call& call : contact.Calls)
            if (call.Talk == talk) return &contact;
    return nullptr;
}

std::vector<std::string> VeskPhoneContactsContainer::WithNews() const {
    std::vector<std::string> ids;
    for (const Contact& contact : Contacts)
        if (!contact.News().empty()) ids.push_back(contact.ID);
    return ids;
}

Asset<VeskPhoneContactsContainer> VeskPhoneContactsContainer::GetContainer() {
    return Assets::Get().Load<VeskPhoneContactsContainer>(CONTACTS_CONTAINER_KEY);
}

std::string VeskPhoneContactsContainer::GetLocalizedName(const std::string& contactId) {
    return VeskPhoneManager::GetLocalizedString(contactId);
}

REGISTER_RECORD(VeskPhoneContactsContainer);
