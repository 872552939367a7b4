#pragma once

#include "engine/assets/assets.h"
#include "engine/base/list.h"
#include "engine/drawing/sprite.h"
#include "engine/reflection/record.h"

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

// Whom one can reach by wireless, and what they have to say as the story goes on.
class VeskPhoneContactsContainer final : public Record {
    BOOST_DESCRIBE_CLASS(VeskPhoneContactsContainer, (Record), (Contacts), (), ())

public:
    static constexpr const char* CONTACTS_CONTAINER_KEY = "vesk-phone/contacts";

    // A talk that can be held from anywhere, once this event of that place is done.
    struct Call {
        std::string Talk, Event, Place;
    };
    struct Contact {
        std::string ID;
        Asset<Sprite> Icon;
        List<Call> Calls;  // in the order of the story: what has got old isn't told any more

        std::string GetLocalizedName() const { return VeskPhoneContactsContainer::GetLocalizedName(ID); }
        std::string News() const;  // the talk that waits there now; empty if there is nothing new
    };
    List<Contact> Contacts;

    const Contact* operator[](const std::string& contactId) const;  // none if nobody is called so
    const Contact* WhoSays(const std::string& talk) const;          // likewise
    std::vector<std::string> WithNews() const;                      // ids

    // It stays loaded as long as somebody holds it.
    static Asset<VeskPhoneContactsContainer> GetContainer();
    static std::string GetLocalizedName(const std::string& contactId);
};
BOOST_DESCRIBE_STRUCT(VeskPhoneContactsContainer::Call, (), (Talk, Event, Place))
BOOST_DESCRIBE_STRUCT(VeskPhoneContactsContainer::Contact, (), (ID, Icon, Calls))
