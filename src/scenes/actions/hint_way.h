#pragma once

#include <string>
#include <vector>

class BigUniversalNoteController;
class SceneObject;
class ZoneControllerBase;

// How the player gets to an event that may lie in a close-up: through the close-up's gate, or by opening the
// item that it belongs to. What lies on a note is reached by opening that.
class HintWay {
public:
    enum class Item { Found, Complete };  // how much of that item there must be

    explicit HintWay(const SceneObject& event);

    ZoneControllerBase* Zone() const { return _zone; }  // none: the event lies in the location itself
    bool IsOpen(Item item) const;
    std::vector<SceneObject*> NextThing(Item item) const;  // to press on the way

    static SceneObject* FindItem(const std::string& name, Item item);

    // "use_key_door" uses "inv_key" or "inv_key_door": no name says how many of its words are the item's.
    static std::vector<std::string> ItemsFor(const std::string& use);

private:
    bool IsInside() const;  // the player has come as far as there

    ZoneControllerBase* _zone;
    BigUniversalNoteController* _closedNote;
};
