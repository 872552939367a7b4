#pragma once

#include "engine/base/list.h"
#include "interface/achievement_data.h"

// What there is to find in the places, as content/Finds.json lists it. A find's place in its list is its number in
// every save: new ones come last. Those of places that this version doesn't have yet don't count.
class FindsContainer final : public Record {
    BOOST_DESCRIBE_CLASS(FindsContainer, (Record), (Collectibles, SecretRoom), (), ())

public:
    List<CollectibleData> Collectibles;  // bottles with messages
    List<std::string> SecretRoom;        // pieces of the torn picture: only where each lies
};

// How far a player is with one kind of find, "Collectibles" or "SecretRoom". It lasts beyond the story: begun anew, it
// goes on. A list from an older version simply has nothing yet of what came later.
class FoundList {
public:
    enum State { NotFound, Found, Seen };  // or placed, for pieces of the picture

    explicit FoundList(std::string type, int length = 0);  // at least so long, whatever content/Finds.json lists

    int Length() const { return static_cast<int>(_places.size()); }
    bool Has(int id) const { return id >= 0 && id < Length(); }
    State operator[](int id) const { return _states[id]; }
    void Set(int id, State state);
    void Keep() const;  // until the profile is saved

    int CountFound() const;
    int CountSeen() const;
    int CountAll() const;
    bool IsComplete() const { return CountFound() == CountAll(); }
    bool HasAnyLeftIn(const std::string& place) const;
    int FirstIn(const std::string& place) const;  // -1 if nothing lies there

    static Asset<FindsContainer> Container();

private:
    int CountIf(bool (*counts)(State)) const;

    std::string _type;
    List<std::string> _places;
    List<State> _states;
};
