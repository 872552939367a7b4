#include "story/phone/vesk_phone_contacts_container.h"

#include "engine/reflection/register.h"
#include "story/phone/vesk_phone_manager.h"

#include <algorithm>

const VeskPhoneContactsContainer::Contact* VeskPhoneContactsContainer::operator[](const std::string& contactId) const {
    const auto contact =
        std::find_if(Contacts.begin(), Contacts.end(), [&](const auto& c) { return c.ID == contactId; });
    return contact == Contacts.end() ? nullptr : &*contact;
}

Asset<VeskPhoneContactsContainer> VeskPhoneContactsContainer::GetContainer() {
    return Assets::Get().Load<VeskPhoneContactsContainer>(CONTACTS_CONTAINER_KEY);
}

std::string VeskPhoneContactsContainer::GetLocalizedName(const std::string& contactId) {
    return VeskPhoneManager::GetLocalizedString(contactId);
}

REGISTER_RECORD(VeskPhoneContactsContainer);
