#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

// Whom one can reach by wireless.
class VeskPhoneContactsContainer final : public Record {
    BOOST_DESCRIBE_CLASS(VeskPhoneContactsContainer, (Record), (Contacts), (), ())

public:
    static constexpr const char* CONTACTS_CONTAINER_KEY = "vesk-phone/contacts";

    struct Contact {
        std::string ID;
        Asset<Sprite> Icon;

        std::string GetLocalizedName() const { return VeskPhoneContactsContainer::GetLocalizedName(ID); }
    };
    List<Contact> Contacts;

    const Contact* operator[](const std::string& contactId) const;  // none if nobody is called so

    // It stays loaded as long as somebody holds it.
    static Asset<VeskPhoneContactsContainer> GetContainer();
    static std::string GetLocalizedName(const std::string& contactId);
};
BOOST_DESCRIBE_STRUCT(VeskPhoneContactsContainer::Contact, (), (ID, Icon))
